/*
 * Builds small scroll views from markup, plays drags, button calls or a run of frames on them, and
 * compares positions, scales and events with numbers worked out from the sizes. Each test starts
 * with View, which returns the component under test, and many then use Content to reach the node
 * that scrolls. Most drags are played by calling the handlers and moving the content between them;
 * only the carousel gets pointer input, through Swipe. Motions go on only while Steps plays
 * frames, so the frame counts decide whether a test looks at the middle of a motion or at its end.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What windows add to a scroll view: pages, snapping, pulling, a carousel, entrances, clipped particles.</summary>
[Collection("Game")]
public class ScrollingTests : WindowTest
{
    /// <summary>
    /// Carries no position of its own: the tests move the content themselves between the begin and
    /// the end of a drag.
    /// </summary>
    static readonly PointerEvent drag = new();

    /// <summary>A view of 400 × 300 over children of one size.</summary>
    T View<T>(int children, Vector2 size, bool vertical = false, string more = "", string line = "") where T : Component
    {
        // Without attributes in line the content gets no layout at all, which is a case of its own
        // for components that switch the layout off and on.
        var layout = line.Length > 0 ? $"""<{(vertical ? "ColumnLayout" : "RowLayout")} {line}/>""" : "";
        var parts = string.Concat(Enumerable.Range(0, children).Select(i => $"""<object name="c{i}" size="{size.X},{size.Y}"/>"""));
        // Spacing is not counted: 12 children of 100 give 1200 even when a layout puts 10 between
        // them. A test that needs the true end must set the width itself.
        var whole = vertical ? new Vector2(400, children * size.Y) : new(children * size.X, 300);
        var made = ObjectTemplate.Parse($"""
            <object name="view" size="400,300"> <Image/> <RectMask/> <ScrollView Content="#content" Vertical="{vertical}" Horizontal="{!vertical}"/> <{typeof(T).Name} {more}/>
              <object name="content" anchor="0,1" pivot="0,1" size="{whole.X},{whole.Y}">{layout}{parts}</object>
            </object>
            """).Create<T>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));
        Steps(1);
        return made;
    }

    static RectNode Content(Component view) => view.GetComponent<ScrollView>()!.Content!;

    [Theory]
    [InlineData(0, 0.45f, 1)]
    [InlineData(0, 0.5f, 1)]
    [InlineData(0, 0.52f, 2)]
    [InlineData(1, 0.6f, 3)]
    public void A_drag_ends_at_the_nearest_page(float sensitivity, float at, int page)
    {
        var pages = View<ScrollRectHelper>(4, new(400, 300), more: $"sensitivity=\"{sensitivity}\"");
        pages.doRefresh(1);
        var view = pages.GetComponent<ScrollView>()!;
        // Page p of n stands at p / (n - 1), so page 1 of 4 is at 1/3.
        Assert.Equal(1 / 3f, view.HorizontalPosition, 0.001f);
        pages.OnBeginDrag(drag);
        // Set between the two handlers, as a drag would leave it. From page 1, 0.45 and the
        // midpoint 0.5 fall back to 1, and 0.52 goes on to 2 at 0.667. With sensitivity 1 a drag
        // to 0.6 passes the nearest page, 2, and ends at 3.
        view.HorizontalPosition = at;
        pages.OnEndDrag(drag);
        Steps(50);
        Assert.Equal(page, pages.currentPageIndex);
        Assert.Equal(page / 3f, view.HorizontalPosition, 0.001f);
    }

    [Fact]
    public void Buttons_turn_pages_up_to_the_last()
    {
        var pages = View<ScrollRectHelper>(3, new(400, 300));
        var turned = new List<int>();
        pages.OnPageChangeg = turned.Add;
        pages.doRefresh(1);
        // From page 1 the second turn to the right and the third to the left find no page. They
        // must not be reported, so five turns give three entries.
        foreach (var turn in new[] { pages.onRightBtn, pages.onRightBtn, pages.onLeftBtn, pages.onLeftBtn, pages.onLeftBtn }) turn();
        Assert.Equal([2, 1, 0], turned);
        // A single page is an edge case, as n - 1 is zero and there is nowhere to turn.
        var alone = View<ScrollRectHelper>(1, new(400, 300));
        alone.doRefresh(0);
        alone.onRightBtn();
        Assert.Equal(0, alone.currentPageIndex);
    }

    [Fact]
    public void A_strip_comes_to_rest_at_an_item()
    {
        var strip = View<ScrollViewControl>(12, new(100, 90), more: "moveStopRevisePos=\"true\" moveSpeed=\"0.2\"", line: "Spacing=\"10\"");
        var content = Content(strip);
        // Twelve items of 100 with eleven gaps of 10 make 1310, which the width from View lacks.
        content.Width = 12 * 110 - 10;
        // Items begin every 110, so 215 / 110 = 1.95 is nearest to item 2, whose resting place is
        // -220.
        content.AnchoredPosition = new(-215, 0);
        Steps(2);
        Assert.Equal(2, strip.GetCurrentIndex());
        strip.OnEndDrag(drag);
        Steps(15);
        Assert.Equal(-220, content.AnchoredPosition.X, 0.1f);
        // An index past the end stops where the right edge of the content meets that of the view:
        // 1310 - 400 = 910.
        strip.index = 99;
        Steps(15);
        Assert.Equal(-(12 * 110 - 10 - 400), content.AnchoredPosition.X);
        strip.SetShowIndex(4, true, true);
        // Item 4 begins at 440, so at -220 it stands 220 from the left edge of the view, with
        // items 2 and 3 before it. Both calls below and above take effect without a frame in
        // between.
        Assert.Equal(-220, content.AnchoredPosition.X);
        strip.SetShowTransform(content.Child(1), true);
        Assert.Equal(0, content.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(10, -120, "onScrollRectRefChange 0")]
    [InlineData(10, -80, "")]
    [InlineData(10, 320, "onScrollRectRefChange 1")]
    [InlineData(2, 150, "")]
    public void A_list_that_is_pulled_far_enough_asks_for_more_once_it_is_back(int rows, float pulledTo, string asked)
    {
        var list = View<ScrollRectRefresh>(rows, new(400, 50), vertical: true);
        Record("onScrollRectRefChange");
        list.OnBeginDrag(drag);
        // Ten rows of 50 in a view of 300 can scroll from 0 to 200, so -120 and 320 are both 120
        // too far, while -80 is not enough. Two rows do not fill the view, and pulling them up
        // asks for nothing.
        Content(list).AnchoredPosition = new(0, pulledTo);
        list.OnEndDrag(drag);
        Steps(2);
        // The request must wait until the list has sprung back, so nothing may have been told two
        // frames after the release.
        Assert.Empty(Events);
        Steps(60);
        Assert.Equal(asked, string.Join(' ', Events));
    }

    [Fact]
    public void A_carousel_turns_by_time_and_by_swipe()
    {
        var carousel = View<ScrollRollCom>(3, new(400, 300), more: "inervalTime=\"1\"");
        carousel.Play();
        Assert.Equal("0", Shown(carousel));
        // Long enough for one turn at an interval of 1, too short for two.
        Steps(46);
        Assert.Equal("1", Shown(carousel));
        // A swipe of 160 to the left shows the next page and one of 160 to the right the one
        // before; the last swipe, of 149, is too short to turn. Each takes three frames, which
        // keeps the timed turn from coming in between.
        Swipe(500, 340);
        Assert.Equal("2", Shown(carousel));
        Swipe(340, 500);
        Assert.Equal("1", Shown(carousel));
        Swipe(340, 489);
        Assert.Equal("1", Shown(carousel));
    }

    /// <summary>
    /// Lists the index of each active child, so a second page left visible would show up as "0 1"
    /// and fail the comparison.
    /// </summary>
    static string Shown(Component view) => string.Join(' ', Enumerable.Range(0, Content(view).ChildCount).Where(i => Content(view).Child(i).Owner.Active));

    void Swipe(float from, float to)
    {
        // Press, move and release each get a frame of their own, so that the carousel sees them as
        // separate states of the pointer.
        Input.FeedPointer(new(from, 300));
        Input.FeedButton(0, true);
        Steps(1);
        Input.FeedPointer(new(to, 300));
        Steps(1);
        Input.FeedButton(0, false);
        Steps(1);
    }

    [Fact]
    public void Rows_slide_in_one_after_another_and_the_layout_takes_over_again()
    {
        var list = View<ScrollListItemShowEffCom>(8, new(400, 90), vertical: true, "effectShowType=\"Move\" moveType=\"2\" offset=\"200\"", line: "Spacing=\"10\"");
        var content = Content(list);
        list.moveStartPos = content.Child(0).LocalPosition;
        // Read before the entrance starts, since playing it moves the rows.
        var places = content.Children.Select(c => c.LocalPosition).ToArray();
        list.PlayShowEffect();
        Assert.Equal(places[2].Y - 200, content.Child(2).LocalPosition.Y, 0.01f);
        // An enabled layout could put the rows back in their places while they slide.
        Assert.False(content.GetComponent<ColumnLayout>()!.Enabled);
        Steps(16);
        Assert.Equal(places[1], content.Child(1).LocalPosition);
        // After 16 frames row 1 has arrived while row 2 is still on its way, which shows that they
        // start one after another.
        Assert.NotEqual(places[2], content.Child(2).LocalPosition);
        Steps(30);
        Assert.Equal(places, content.Children.Select(c => c.LocalPosition));
        list.effectShowType = EShowEffectTime.Scale;
        list.rePlayShowEffect();
        // Rows 1 to 3 start at scale 0. Row 4 begins 400 down in a view of 300, so it takes no
        // part and keeps its scale of 1.
        Assert.Equal("0001", string.Concat(content.Children.Skip(1).Take(4).Select(c => c.LocalScale.Y)));
        Steps(60);
        Assert.All(content.Children, c => Assert.Equal(Vector3.One, c.LocalScale));
    }

    [Fact]
    public void The_layout_comes_back_also_where_only_half_a_row_is_out_of_view()
    {
        // Rows begin every 85, so the last spans 255 to 335 and the view of 300 cuts it. The
        // layout must still come back when such a row is done.
        var list = View<ScrollListItemShowEffCom>(4, new(400, 80), vertical: true, "effectShowType=\"Move\" moveType=\"2\"", line: "Spacing=\"5\"");
        list.PlayShowEffect();
        Steps(60);
        Assert.True(Content(list).GetComponent<ColumnLayout>()!.Enabled);
    }

    [Fact]
    public void Rows_without_a_layout_keep_their_places_however_often_they_drop()
    {
        var list = View<DungeonTabAni>(2, new(400, 40), vertical: true, "axial=\"Y\" posY=\"-100\"");
        var places = Content(list).Children.Select(c => c.LocalPosition).ToArray();
        list.play();
        Steps(4);
        // The second play begins in the middle of the first drop. If it took the positions of that
        // moment as the places, the rows would end too low.
        list.play();
        Steps(30);
        Assert.Equal(places, Content(list).Children.Select(c => c.LocalPosition));
    }

    [Fact]
    public void Tabs_drop_into_their_places()
    {
        var list = View<DungeonTabAni>(3, new(400, 40), vertical: true, "axial=\"Y\" posY=\"-100\"", line: "Spacing=\"5\"");
        var content = Content(list);
        list.play();
        // Each tab starts 100 below its place, as posY says: the first at -105 for a place at -5.
        Assert.Equal([-105, -145, -185], content.Children.Select(c => (int)MathF.Round(c.LocalPosition.Y)));
        Steps(12);
        // After 12 frames the first tab has landed, while the third still waits at its start.
        Assert.Equal((-5, -185), (content.Child(0).LocalPosition.Y, content.Child(2).LocalPosition.Y));
        Steps(20);
        Assert.True(content.GetComponent<ColumnLayout>()!.Enabled);
    }

    [Fact]
    public void Particles_of_a_group_are_cut_to_the_mask_above()
    {
        var group = View<GroupClipRectCom>(1, new(400, 300));
        var sparks = new SceneObject("sparks").AddComponent<SpriteRenderer>();
        sparks.SharedMaterial = new("Engine/Sprite");
        sparks.Transform.SetParent(group.Transform, false);
        Steps(2);
        AssertCut();
        // Moves what the view hangs in, not the view itself, so the clip range has to follow
        // changes further up as well.
        group.Transform.Parent!.LocalPosition += new Vector3(50, 20, 0);
        Steps(1);
        AssertCut();

        // The expected rectangle is worked out anew at each call, so the second check compares
        // with the mask where it then is.
        void AssertCut() => Assert.Equal(UIMiscUtils.getUIClipRect(group.Owner, UICanvasType.PopupCanvas).getVector(), sparks.Material!.GetVector("_ClipRange0"));
    }
}
