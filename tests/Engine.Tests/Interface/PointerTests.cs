/*
 * Checks which objects the pointer hits and which events they get, in what order, for clicks,
 * drags, scrolling and guarded questions. Listen and button handlers write to the log, and Taken
 * reads and empties it, so each comparison covers what happened since the last one. The pointer
 * keeps its place between steps, so a Press without a Point before it goes where the last one
 * ended.
 */
namespace Engine.Tests;

public sealed class PointerTests : InterfaceTest
{
    readonly List<string> log = [];

    /// <summary>
    /// The kinds given here also decide who handles what: an object that doesn't listen to drags
    /// leaves them to its parents.
    /// </summary>
    PointerHooks Listen(SceneObject target, params PointerKind[] kinds)
    {
        var hooks = target.AddComponent<PointerHooks>();
        foreach (var kind in kinds) hooks.Add(kind, _ => log.Add($"{target.Name}.{kind}"));
        return hooks;
    }

    string Taken()
    {
        var taken = string.Join(' ', log);
        log.Clear();
        return taken;
    }

    [Fact]
    public void A_window_tells_what_the_pointer_does()
    {
        // A list of 200 × 100 with rows of 40, in a mask that is itself half covered by another mask.
        var window = Put<Image>("window", null, 0, 0, 400, 300);
        window.Owner.AddComponent<RectMask>();
        var list = Put<Image>("list", window.Transform, 0, 0, 200, 100);
        list.Owner.AddComponent<RectMask>();
        var rows = Node("rows", list.Transform, 0, -50, 200, 200);
        var scroll = list.Owner.AddComponent<ScrollView>();
        (scroll.Content, scroll.Vertical, scroll.Inertia) = (rows, true, false);
        rows.Owner.AddComponent<ColumnLayout>();
        var group = rows.Owner.AddComponent<ToggleGroup>();
        var toggles = new Toggle[5];
        for (int i = 0; i < 5; i++)
        {
            toggles[i] = Put<Image>($"row{i}", rows, 0, 0, 200, 40).Owner.AddComponent<Toggle>();
            toggles[i].Group = group;
            // The loop variable is shared by all handlers and would be 5 by the time they run, so
            // each gets its own copy.
            int row = i;
            toggles[i].OnChanged.Add(on => log.Add($"row{row}={on}"));
        }
        toggles[0].SetQuietly(true);
        var button = Put<Image>("button", window.Transform, 0, 120, 100, 40).Owner.AddComponent<Button>();
        button.OnClick.Add(() => log.Add("click"));
        Listen(button.Owner, PointerKind.Enter, PointerKind.Exit, PointerKind.Down, PointerKind.Up);
        // The rows reach from 50 down to -150 and the list shows 50 to -50. So row0 lies at 50 to
        // 10, row1 at 10 to -30, and row2 is cut off at -50.
        Settle();

        Click(0, 120);
        Assert.Equal("button.Enter button.Down button.Up click", Taken());

        // Pressed on the button, released elsewhere.
        Press(true);
        // The press belongs to the button, so it still hears Up after the pointer has left, but
        // there is no click.
        Point(150, -120);
        Press(false);
        Assert.Equal("button.Down button.Exit button.Up", Taken());

        // The row below the list's edge is clipped, the window lies there.
        Click(0, -60);
        Assert.Equal("", Taken());
        Assert.Equal("window", PointerHub.Current.Cast(new(568, 260))[0].Object.Name);

        Click(0, -10);
        Assert.Equal("row0=False row1=True", Taken());
        // row1 is already on, and its group doesn't let the last toggle go off, so a second click
        // changes nothing.
        Click(0, -10);
        Assert.Equal("", Taken());

        // A drag scrolls and takes the click away.
        Point(0, -10);
        Press(true);
        // The first move of 30 only starts the drag. Scrolling counts from there, so the second
        // one moves the rows by 20, from -50 to -30. That puts row2 at -10 to -50, where the next
        // click finds it.
        Point(0, 20);
        Point(0, 40);
        Press(false);
        Assert.Equal("", Taken());
        Assert.Equal(-30, rows.AnchoredPosition.Y, 0.01f);
        Click(0, -20);
        Assert.Equal("row1=False row2=True", Taken());
    }

    [Fact]
    public void A_button_that_shrinks_away_from_a_resting_pointer_is_pressed_all_the_same()
    {
        var window = Put<Image>("window", null, 0, 0, 400, 300);
        var button = Put<Image>("button", window.Transform, 0, 0, 200, 40).Owner;
        button.AddComponent<Button>().OnClick.Add(() => log.Add("click"));
        button.AddComponent<PointerHooks>().Add(PointerKind.Down, _ => button.Transform.LocalScale = new(0.9f));
        Steps(1);
        // The button's right edge is at 100 and goes to 90 when pressed, so the resting pointer at
        // 95 is outside on release. The click counts nevertheless.
        Click(95, 0);
        Assert.Equal("click", Taken());

        // Not so when something came between.
        button.Transform.LocalScale = Vector3.One;
        Point(95, 0);
        Press(true);
        Put<Image>("cover", null, 0, 0, 400, 300);
        Steps(1);
        Press(false);
        Assert.Equal("", Taken());
    }

    /// <summary>
    /// An image that gives way lies in front of everything, yet a press on the button behind it
    /// goes to the button. The image then hears just the click, before the button's own handler.
    /// Where no button lies behind, it hears both Down and Click, even over a picture. At 48 the
    /// button has shrunk to 45 by the time of release and is clicked all the same.
    /// </summary>
    [Fact]
    public void What_gives_way_hears_a_click_on_the_button_behind_it_and_every_press_elsewhere()
    {
        var button = PutButton("sell", 0, 0).Owner;
        Listen(button, PointerKind.Down, PointerKind.Up);
        button.GetOrAdd<PointerHooks>().Add(PointerKind.Down, _ => button.Transform.LocalScale = new(0.9f));
        button.GetOrAdd<PointerHooks>().Add(PointerKind.Up, _ => button.Transform.LocalScale = Vector3.One);
        Put<Image>("picture", null, 200, 0, 100, 40);
        var around = Put<Image>("around", null, 0, 0, 600, 300);
        around.GivesWay = true;
        Listen(around.Owner, PointerKind.Down, PointerKind.Click);
        Steps(1);
        foreach (var (x, heard) in new[] { (0, "sell.Down sell.Up around.Click sell"), (48, "sell.Down sell.Up around.Click sell"), (200, "around.Down around.Click"), (-200, "around.Down around.Click") })
        {
            Click(x, 0);
            Assert.Equal(heard, Taken());
        }

        // A swipe that begins beside the button.
        Point(200, 0);
        Press(true);
        // The end of the swipe lies on the button, but the press began beside it, so the image
        // keeps the whole press and the button hears nothing.
        Point(0, 0);
        Press(false);
        Assert.Equal("around.Down around.Click", Taken());

        // It comes while the button is held.
        around.Owner.Active = false;
        Point(0, 0);
        Press(true);
        // It hears the click although it wasn't there for the press.
        around.Owner.Active = true;
        Press(false);
        Assert.Equal("sell.Down sell.Up around.Click sell", Taken());

        // The cover doesn't give way, so neither the button nor the image behind it hears
        // anything.
        Put<Image>("cover", null, 0, 0, 100, 100);
        Click(0, 0);
        Assert.Equal("", Taken());
    }

    Button PutButton(string name, float x, float y)
    {
        var button = Put<Image>(name, null, x, y, 100, 40).Owner.AddComponent<Button>();
        button.OnClick.Add(() => log.Add(name));
        return button;
    }

    /// <summary>
    /// Runs frames of equal length until the time is up. The small remainder keeps rounding errors
    /// from adding a frame: 0.2 seconds are 10 frames at 50 a second and 2 at 10.
    /// </summary>
    void Wait(float seconds, int framesPerSecond = 50)
    {
        for (float left = seconds; left > 0.001f; left -= 1f / framesPerSecond) Run.Step(1f / framesPerSecond);
    }

    /// <summary>
    /// Runs at two frame rates because the waiting is measured in seconds, not frames. The steps
    /// build on each other: who is open, when the last press was and what was counted carry over
    /// from one to the next.
    /// </summary>
    [Theory]
    [InlineData(50)]
    [InlineData(10)]
    public void What_asks_waits_until_it_can_be_seen_and_all_else_hears_every_press(int framesPerSecond)
    {
        int onGround = 0;
        // Counts presses that no part of the interface holds back, as a game behind it would see
        // them. What a guard swallows may not show up here either.
        Runtime.Current.AddStage(FrameStage.Tweens, () => onGround += Input.ButtonDown(0) && !PointerHub.Current.IsOver(Input.PointerPosition) ? 1 : 0);
        var sell = PutButton("sell", 0, 0);
        var yes = PutButton("yes", 0, 0);
        var other = PutButton("other", 200, 0);
        // "yes" lies above "sell" in the same place and asks a question that can come and go
        // without a press.
        yes.Owner.AddComponent<PressGuard>().GoesByItself = true;
        yes.Owner.Active = false;
        Wait(2);

        // As fast as one likes on all that asks nothing.
        Press(0.2f, 4);
        Assert.Equal("sell sell sell sell", Taken());

        // The second half of a double click answers nothing that the first one has opened, and reaches nothing below what it has closed.
        sell.OnClick.Add(() => yes.Owner.Active = true);
        yes.OnClick.Add(() => yes.Owner.Active = false);
        Press(0.2f, 2);
        Assert.Equal("sell", Taken());
        Press(0.2f, 3);
        Assert.Equal("yes", Taken());
        // Elsewhere nobody waits.
        other.OnClick.Add(() => yes.Owner.Active = true);
        Press(0.2f, 1, 200);
        Press(0.2f, 1);
        Assert.Equal("other yes", Taken());
        sell.Owner.Active = false;
        Press(0.2f, 1, 0, 100);
        // This is the one press beside all buttons. That the count is 1 also proves that none of
        // the swallowed presses before it fell through to the ground.
        Assert.Equal(1, onGround);

        // What has come by itself can be answered after half a second, and after a whole one by a hand that was pressing anyway.
        Wait(2);
        yes.Owner.Active = true;
        // These come 0, 0.2, 0.4 and 0.6 seconds after the opening, so the last alone is past the
        // half second.
        Press(0.2f, 4);
        Assert.Equal("yes", Taken());
        Wait(2);
        // Presses just before the opening mark a hand that was already at it. The next four, up to
        // 0.6 seconds, are then ignored, and one of the three from 0.8 to 1.2 answers.
        Press(0.2f, 3);
        yes.Owner.Active = true;
        Press(0.2f, 4);
        Assert.Equal("", Taken());
        Press(0.2f, 3);
        Assert.Equal("yes", Taken());

        // The ground behind it is free after half a second, after a whole one for a hand that presses on there, and at once around it.
        onGround = 0;
        Wait(2);
        yes.Owner.Active = true;
        Wait(2);
        yes.Owner.Active = false;
        Press(0.2f, 1, 0, 100);
        Assert.Equal(1, onGround);
        // These fall 0.2 to 0.8 seconds after the closing, and as the hand goes on pressing, a
        // whole second must pass. With the wait below, the next press comes after 1.1 seconds and
        // counts.
        Press(0.2f, 4);
        Assert.Equal(1, onGround);
        Wait(0.1f);
        Press(0.2f, 1);
        Assert.Equal(2, onGround);

        // The next question in the same view is a new one, for a key that stands for a press as well.
        yes.OnClick.Clear();
        yes.OnClick.Add(() =>
        {
            log.Add("first");
            PressGuard.Renew(yes.Owner);
        });
        yes.Owner.Active = true;
        Wait(2);
        log.Clear();
        Press(0.2f, 1);
        Assert.Equal("first", Taken());
        // The handler has renewed the guard 0.2 seconds ago, so a key is refused. After 0.6 more
        // the half second is over.
        Assert.False(PressGuard.TakesKey(yes.Owner));
        Wait(0.6f);
        Assert.True(PressGuard.TakesKey(yes.Owner));

        // Whoever has pressed during a long frame hasn't seen what it brought.
        PressGuard.Renew(yes.Owner);
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        // The frame lasts longer than any waiting time, but the press was fed before it ran. It
        // must be judged by what could be seen then, so it answers nothing.
        Run.Step(1.5f);
        Wait(0.1f);
        Assert.Equal("", Taken());
        Press(0.2f, 1);
        Assert.Equal("first", Taken());

        // Down and up are fed before the same frame, as a quick tap would arrive at a low frame
        // rate. The pause afterwards is part of the call, so the next press comes that much later.
        void Press(float every, int times, float x = 0, float y = 0)
        {
            for (int i = 0; i < times; i++)
            {
                Input.FeedPointer(new(x + 568, y + 320));
                Input.FeedButton(0, true);
                Input.FeedButton(0, false);
                Wait(every, framesPerSecond);
            }
        }
    }

    /// <summary>
    /// What counts is the state at the moment of the press for Waiting, but at release for
    /// Interactable. So ending the wait under a held finger gives no click, while unlocking under
    /// it does.
    /// </summary>
    [Fact]
    public void A_press_on_what_still_waits_is_no_click_however_late_the_finger_is_lifted()
    {
        var button = PutButton("pay", 0, 0);
        Steps(1);
        button.Waiting = true;
        Point(0, 0);
        Press(true);
        button.Waiting = false;
        Press(false);
        Assert.Equal("", Taken());
        Click(0, 0);
        Assert.Equal("pay", Taken());

        // What was only locked takes the press under which it opens.
        button.Interactable = false;
        Press(true);
        button.Interactable = true;
        Press(false);
        Assert.Equal("pay", Taken());
    }

    [Fact]
    public void A_press_stops_a_gliding_list_and_means_none_of_its_rows()
    {
        var list = Put<Image>("list", null, 0, 0, 200, 200);
        var rows = Node("rows", list.Transform, 0, -1900, 200, 4000);
        var scroll = list.Owner.AddComponent<ScrollView>();
        (scroll.Content, scroll.Vertical, scroll.Inertia) = (rows, true, true);
        Put<Image>("row", rows, 0, 0, 200, 4000).Owner.AddComponent<Button>().OnClick.Add(() => log.Add("row"));
        Settle();
        Point(0, -50);
        Press(true);
        // Small steps upwards give the list a speed at release, so that it goes on gliding. The
        // next click stops it and is used up by that. The one after it finds the list at rest and
        // reaches the row, which fills all of the content.
        for (int y = -40; y <= 60; y += 10) Point(0, y);
        Press(false);
        Steps(3);
        var before = rows.AnchoredPosition.Y;
        Steps(1);
        Assert.True(rows.AnchoredPosition.Y > before);
        Click(0, 0);
        before = rows.AnchoredPosition.Y;
        Steps(5);
        Assert.Equal(before, rows.AnchoredPosition.Y);
        Assert.Equal("", Taken());
        Click(0, 0);
        Assert.Equal("row", Taken());
    }

    /// <summary>
    /// The front image listens to no drag, so the image behind it as parent gets it. Three units
    /// aren't yet a drag, ten are. Its beginning ends the press on the front image, with Up and
    /// without a click. On release Drop comes before EndDrag, here both to the same image, as the
    /// pointer is still over it.
    /// </summary>
    [Fact]
    public void Drag_goes_to_the_nearest_that_handles_it()
    {
        var back = Put<Image>("back", null, 0, 0, 300, 300);
        Listen(back.Owner, PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag, PointerKind.Drop);
        var front = Put<Image>("front", back.Transform, 0, 0, 100, 100);
        Listen(front.Owner, PointerKind.Down, PointerKind.Up, PointerKind.Click);

        Point(0, 0);
        Press(true);
        Point(3, 0);
        Assert.Equal("front.Down", Taken());
        Point(10, 0);
        Assert.Equal("back.BeginDrag front.Up back.Drag", Taken());
        Point(60, 0);
        Press(false);
        Assert.Equal("back.Drag back.Drop back.EndDrag", Taken());
    }

    [Fact]
    public void What_vanishes_during_a_press_gets_neither_up_nor_click()
    {
        var image = Put<Image>("image", null, 0, 0, 100, 100);
        Listen(image.Owner, PointerKind.Down, PointerKind.Up, PointerKind.Click, PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag);
        Point(0, 0);
        Press(true);
        // The press is dropped together with its object: the later release finds nobody to tell.
        image.Owner.Active = false;
        Press(false);
        Assert.Equal("image.Down", Taken());

        image.Owner.Active = true;
        Press(true);
        Point(20, 0);
        image.Owner.Active = false;
        Point(30, 0);
        Press(false);
        // Compares the beginning only and so leaves open whether EndDrag follows.
        Assert.StartsWith("image.Down image.BeginDrag image.Drag", Taken());
        Assert.False(PointerHub.Current.IsOver(new(568, 320)));
    }

    /// <summary>
    /// The canvas with the higher order comes first, and within a canvas the later sibling. Changes
    /// count at once, without a frame between. Being invisible doesn't prevent hits: the group at
    /// alpha 0 is still hit until its TakesHits is off. A filter on the object itself can refuse as
    /// well.
    /// </summary>
    [Fact]
    public void Hits_go_from_the_top_down_over_all_canvases()
    {
        var low = Put<Image>("low", null, 0, 0, 100, 100);
        var high = Put<Image>("high", null, 0, 0, 100, 100);
        var other = Add<Canvas>("Other", null);
        other.Camera = Camera;
        other.SortingOrder = 5;
        Put<Image>("top", other.Transform, 0, 0, 100, 100);
        string Hits() => string.Join(' ', PointerHub.Current.Cast(new(568, 320)).Select(h => h.Object.Name));

        Assert.Equal("top high low", Hits());
        low.Transform.SetAsLast();
        Assert.Equal("top low high", Hits());
        high.TakesHits = false;
        Assert.Equal("top low", Hits());
        var group = other.Owner.AddComponent<FadeGroup>();
        group.Alpha = 0;
        Assert.Equal("top low", Hits());
        group.TakesHits = false;
        Assert.Equal("low", Hits());
        low.Owner.AddComponent<Hole>();
        Assert.Equal("", Hits());
    }

    /// <summary>
    /// Without an order of its own the nested canvas keeps its place in the tree, below the later
    /// sibling. With order 1 it rises above it, though its parent doesn't.
    /// </summary>
    [Fact]
    public void A_nested_canvas_may_have_its_own_order()
    {
        var outer = Put<Image>("outer", null, 0, 0, 50, 50);
        outer.Owner.AddComponent<RectMask>();
        var nested = Put<Canvas>("nested", outer.Transform, 0, 0, 100, 100);
        Put<Image>("inner", nested.Transform, 0, 0, 100, 100);
        Put<Image>("later", null, 0, 0, 100, 100);
        string Hits(float x = 0) => string.Join(' ', PointerHub.Current.Cast(new(568 + x, 320)).Select(h => h.Object.Name));

        Assert.Equal("later inner outer", Hits());
        nested.OwnOrder = true;
        nested.SortingOrder = 1;
        Assert.Equal("inner later outer", Hits());
        // The mask around it still clips.
        Assert.Equal("later", Hits(40));
        // Switching off the canvas takes its content out of the hits, while the image around it
        // stays.
        nested.Enabled = false;
        Assert.Equal("later outer", Hits());
        nested.Enabled = true;
        outer.Owner.Active = false;
        Assert.Equal("later", Hits());
    }

    /// <summary>
    /// Refuses every point, so its object can't be hit although it's still there.
    /// </summary>
    sealed class Hole : Component, IHitFilter
    {
        public bool AcceptsHit(Vector2 point, Camera? camera) => false;
    }

    [Fact]
    public void A_throwing_handler_leaves_the_others_their_event()
    {
        var image = Put<Image>("image", null, 0, 0, 100, 100);
        // Added before the listening one, so the exception comes first. It may neither keep the
        // second handler from its event nor leave the frame and end the test.
        image.Owner.AddComponent<PointerHooks>().Add(PointerKind.Click, _ => throw new InvalidOperationException("no"));
        Listen(image.Owner, PointerKind.Click);
        Click(0, 0);
        Assert.Equal("image.Click", Taken());
    }
}
