/*
 * Checks that overlay controls react where the layout puts them, and that presses on them are kept
 * from the input below. Each test feeds pointer, key, text or wheel input and then runs a step, in
 * which OnOverlay declares the controls and learns what was pressed. Layout counts y from the top
 * and the pointer from the bottom, so tests convert with 640 - y.
 */
namespace Engine.Tests;

public class OverlayTests : EngineTest
{
    sealed class Menu : Component
    {
        public readonly List<string> Pressed = [];
        public bool On;
        public string Name = "ab";
        public Vector2 Scroll;

        public override void OnOverlay()
        {
            // Declared heights add up from the top: First covers 0 to 50, the row 50 to 100, the
            // toggle 100 to 140, the text field 140 to 180 and the scroll view 180 to 280.
            if (Overlay.Button("First", 100, 50)) Pressed.Add("first");
            Overlay.BeginRow();
            if (Overlay.Button("Left", 100, 50)) Pressed.Add("left");
            Overlay.FlexibleSpace();
            if (Overlay.Button("Right", 100, 50)) Pressed.Add("right");
            Overlay.EndRow();
            On = Overlay.Toggle(On, "Toggle", 130, 40);
            Name = Overlay.TextField(Name, 300, 40);
            Scroll = Overlay.BeginScroll(Scroll, 200, 100);
            for (int i = 0; i < 10; i++) if (Overlay.Button($"{i}", 100, 46)) Pressed.Add($"{i}");
            Overlay.EndScroll();
            if (Overlay.Button(new Rect(500, 300, 50, 50), "Placed")) Pressed.Add("placed");
        }
    }

    /// <summary>
    /// Press and release get a step each, so that both are seen as separate events.
    /// </summary>
    void Click(float x, float y)
    {
        Input.FeedPointer(new(x, 640 - y));
        Input.FeedButton(0, true);
        Run.Step(0.02f);
        Input.FeedButton(0, false);
        Run.Step(0.02f);
    }

    [Fact]
    public void Controls_answer_where_they_stand()
    {
        var menu = new SceneObject("Menu").AddComponent<Menu>();
        Run.Step(0.02f);
        Click(50, 25);
        Click(50, 75);
        Click(1100, 75);
        // Falls into the flexible space between Left and Right, and must press nothing.
        Click(600, 75);
        Click(525, 325);
        Assert.Equal(["first", "left", "right", "placed"], menu.Pressed);
        Click(20, 120);
        Assert.True(menu.On);
        Click(50, 170);
        // The click before gave the field focus. "ab" becomes "abcé", and Backspace takes the last
        // letter away.
        Input.FeedText("cé");
        Run.Step(0.02f);
        Input.FeedKey(KeyCode.Backspace, true);
        Run.Step(0.02f);
        Assert.Equal("abc", menu.Name);

        menu.Pressed.Clear();
        Click(50, 210);
        Input.FeedWheel(-5);
        Run.Step(0.02f);
        Click(50, 210);
        // The last one stands at the lower edge, and nothing behind it.
        Input.FeedWheel(-50);
        Run.Step(0.02f);
        Click(50, 270);
        Assert.Equal(["0", "4", "9"], menu.Pressed);
    }

    sealed class Late : Component
    {
        int calls;
        public bool Pressed;

        public override void OnOverlay()
        {
            // A list that turns up between measuring and drawing.
            if (calls++ % 2 == 1)
            {
                Overlay.BeginScroll(default, 200, 100);
                Overlay.EndScroll();
            }
            // The extra list would push this button down by 100 if it took up room; the click at y
            // = 25 expects it still at the top.
            Pressed |= Overlay.Button("Below", 100, 50);
        }
    }

    [Fact]
    public void What_was_not_measured_hides_nothing_after_it()
    {
        var late = new SceneObject("Late").AddComponent<Late>();
        Run.Step(0.02f);
        Click(50, 25);
        Assert.True(late.Pressed);
    }

    [Fact]
    public void A_press_on_the_overlay_reaches_nothing_below()
    {
        new SceneObject("Menu").AddComponent<Menu>();
        Run.Step(0.02f);
        Assert.Equal((false, false, false), Below(50, 25));
        Assert.Equal((true, true, true), Below(50, 500));

        (bool Pressed, bool Touched, bool Released) Below(float x, float y)
        {
            // Each value is read right after the step that causes it: press and touch after the
            // first, release after the second.
            Input.FeedPointer(new(x, 640 - y));
            Input.FeedButton(0, true);
            Run.Step(0.02f);
            var (pressed, touched) = (Input.ButtonDown(0), Input.TouchCount > 0);
            Input.FeedButton(0, false);
            Run.Step(0.02f);
            return (pressed, touched, Input.ButtonUp(0));
        }
    }
}
