/*
 * Checks a list that shows up to thousands of items with a few cells that it uses again and again.
 * List builds one from a template, and its onItemRender writes the name of the item into the cell
 * and notes the index in drawn. The tests move the content by hand or through the list, let it
 * update, and read the active cells, each named after its item and placed according to it.
 */
using System.Numerics;
using Engine;
using Xunit;
using static Allocation;

namespace Client.Tests;

[Collection("Game")]
public class ScrollListTests : WindowTest
{
    /// <summary>
    /// 5000 names are the most that List can serve, since the renderer looks them up by index.
    /// </summary>
    static readonly string[] names = [.. Enumerable.Range(0, 5000).Select(i => $"Row {i}")];

    /// <summary>
    /// Indices in the order of drawing, with repeats, so that its length counts the draws.
    /// </summary>
    readonly List<int> drawn = [];

    /// <summary>A view of 500 × 400 with cells of 100 × 120, two to a line.</summary>
    ScrollList List(int count, string more = "")
    {
        // The text in more goes into the ScrollList element as further attributes, such as
        // rowSpace="10".
        var list = ObjectTemplate.Parse($"""
            <object name="list" size="500,400"> <Image/> <RectMask/> <ScrollView Content="#content" Vertical="true"/>
              <ScrollList item="#cell" maxPerLine="2" {more}/>
              <object name="content" size="500,400"/>
              <object name="cell" size="100,120" active="false"> <Image/> <object name="text" size="100,30"><Text/></object> </object>
            </object>
            """).Create<ScrollList>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));
        list.onItemRender = (index, cell) =>
        {
            drawn.Add(index);
            cell.Child(0).GetComponent<Text>()!.Value = names[index];
        };
        list.SetChildCount(count, true);
        Steps(2);
        return list;
    }

    static RectNode Content(ScrollList list) => list.GetComponent<ScrollView>()!.Content!;
    /// <summary>
    /// Sorted as numbers, because as text "10" would come before "2".
    /// </summary>
    static string Shown(ScrollList list) => string.Join(' ', Content(list).Children.Where(c => c.Owner.Active).Select(c => c.Name).Order(Comparer<string>.Create((a, b) => int.Parse(a) - int.Parse(b))));

    /// <summary>
    /// 3 items make 2 lines of 120, so the height is 240; 5000 make 2500 lines and 300,000.
    /// Scrolled by 250, two whole lines are gone and item 4 comes first. Ten cells are five lines,
    /// as many as a view of 400 can touch at once.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "", 0)]
    [InlineData(3, 0, "0 1 2", 240)]
    [InlineData(5000, 0, "0 1 2 3 4 5 6 7 8 9", 300_000)]
    [InlineData(5000, 250, "4 5 6 7 8 9 10 11 12 13", 300_000)]
    public void A_handful_of_cells_shows_any_number_of_items(int count, float scrolled, string shown, float height)
    {
        var list = List(count);
        Content(list).AnchoredPosition = new(0, scrolled);
        Steps(2);
        Assert.Equal(shown, Shown(list));
        Assert.Equal(height, Content(list).Height);
        Assert.InRange(Content(list).ChildCount, 0, 10);
        foreach (var cell in Content(list).Children.Where(c => c.Owner.Active).Cast<RectNode>())
        {
            var index = int.Parse(cell.Name);
            Assert.Equal(names[index], cell.Child(0).GetComponent<Text>()!.Value);
            Assert.Equal(new Vector2(index % 2 * 100, index / 2 * -120), cell.AnchoredPosition);
        }
    }

    /// <summary>
    /// The numbers x and y give the direction in which the content moves while scrolling: up for a
    /// vertical list, to the left for a horizontal one. The margin of 300 exceeds two cells.
    /// </summary>
    [Theory]
    [InlineData("rowSpace=\"4\" marginTop=\"40\"", 0, 1)]
    [InlineData("rowSpace=\"4\" marginTop=\"300\"", 0, 1)]
    [InlineData("rowSpace=\"10\" marginTop=\"2\"", 0, 1)]
    [InlineData("columuSpace=\"4\" marginLeft=\"40\" arrangement=\"Horizontal\"", -1, 0)]
    [InlineData("columuSpace=\"4\" marginLeft=\"300\" arrangement=\"Horizontal\"", -1, 0)]
    public void Whatever_is_in_view_is_shown(string layout, int x, int y)
    {
        var list = List(100, layout);
        var (content, view) = (Content(list), list.ViewPort);
        // Also while it is pulled beyond its beginning.
        for (var scrolled = -60; scrolled < 900; scrolled += 7)
        {
            content.AnchoredPosition = new Vector2(x, y) * scrolled;
            // Updates directly instead of taking a step, so that each offset is checked at once.
            list.UpdateRectItem(list.GetCurLineIndex(), false);
            var shown = content.Children.Where(cell => cell.Owner.Active).Select(cell => ((RectNode)cell).AnchoredPosition).ToHashSet();
            for (var index = 0; index < 100; index++)
            {
                var place = PlaceOf(index);
                // Distance from the upper left corner of the view, counted downwards. With
                // rowSpace 4 and marginTop 40, item 2 stands at Y -164; scrolled by 101 its top is
                // at 63.
                var (left, top) = (place.X + content.AnchoredPosition.X, -place.Y - content.AnchoredPosition.Y);
                // A cell counts as in view as soon as any part of it is; one that only touches the
                // edge does not.
                if (left > -100 && left < view.X && top > -120 && top < view.Y) Assert.True(shown.Contains(place), $"{index} at {scrolled}");
            }
        }

        // Works out the place independently of the list. A horizontal list swaps the axes: lines
        // run to the right and the places within a line go down.
        Vector2 PlaceOf(int index)
        {
            var (line, place) = Math.DivRem(index, list.MaxPerLine);
            return y == 1 ? new(place * 100, -list.marginTop - line * (120 + list.rowSpace)) : new(list.marginLeft + line * (100 + list.columuSpace), -place * 120);
        }
    }

    [Fact]
    public void The_view_goes_to_any_line_and_stays_inside_when_items_go()
    {
        var list = List(100, "rowSpace=\"10\"");
        var moved = 0;
        list.onValueChange = () => moved++;
        list.moveToIndex(7);
        Steps(2);
        Assert.Equal((14, 24), (list.getViewStarIndex(), list.getViewEndIndex()));
        // moveToIndex raises no onValueChange.
        Assert.Equal(0, moved);
        list.BackBottom();
        Steps(2);
        Assert.NotNull(list.getTransFormByIndex(99));
        Assert.Null(list.getTransFormByIndex(0));
        // The view stands at the end of 100 items when 90 of them go, so it must be pulled back.
        list.SetChildCount(10, false);
        Steps(2);
        // Five lines of 130 without the last gap are 640 high; less the view of 400, the content
        // can be scrolled by 240 at most.
        Assert.Equal(5 * 130 - 10 - 400, Content(list).AnchoredPosition.Y, 0.1f);
        Assert.NotNull(list.getTransFormByIndex(9));
        list.BackTop();
        // One beyond the 130 of a line, so the first line has left the view and item 2 comes
        // first.
        Content(list).AnchoredPosition = new(0, 131);
        Steps(2);
        Assert.Equal(1, moved);
        Assert.Equal(2, list.getViewStarIndex());
    }

    [Fact]
    public void Many_wishes_to_draw_anew_are_one()
    {
        var list = List(4);
        drawn.Clear();
        list.UpdateAllChild();
        Delayed(5);
        // Comes 5 frames after the first wish and before that was carried out, so both end in one
        // drawing.
        list.UpdateAllChild();
        Delayed(10);
        Assert.Equal([0, 1, 2, 3], drawn);
        list.UpdateChild(2);
        // Item 4 does not exist among 4 items and is passed over, while UpdateChild(2) draws at
        // once.
        list.UpdateChild(4);
        Assert.Equal([0, 1, 2, 3, 2], drawn);
        list.UpdateAllChild();
        // The wish is still waiting when the list is destroyed, and must then draw nothing: the
        // count stays at 4 + 1.
        Objects.Destroy(list.Owner);
        Delayed(20);
        Assert.Equal(5, drawn.Count);
    }

    void Delayed(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Steps(1);
            AutoTriggerManager.getInstance().Update();
        }
    }

    [Fact]
    public void Scrolling_leaves_no_garbage()
    {
        var list = List(5000);
        // Room set aside beforehand, so that growth of this record is not counted against the
        // list.
        drawn.Capacity = 1_000_000;
        // 50 frames of 6000 each, which is 50 lines at a time, so the cells get new items in each
        // frame. The limit of 299,600 is the full height less the view.
        void EndToEnd()
        {
            // The engine looks for missing pictures, which this test lacks, in every 64th frame.
            for (var y = 0; y < 299_600; y += 6000)
            {
                Content(list).AnchoredPosition = new(0, y);
                Run.Step(FrameSeconds);
            }
        }
        // A first run, so that what is allocated only once is done before the measured one.
        EndToEnd();
        AllocatesNothing(EndToEnd);
    }
}
