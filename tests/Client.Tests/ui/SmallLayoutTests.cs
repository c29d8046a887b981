/*
 * Checks the small layout components by the places and sizes they give their children. Make<T>
 * builds a 500 by 200 object from a template, with optional extra parts and numbered items, and
 * Places writes the rounded coordinates of the active children as one string. Each test then feeds
 * the layout data and compares that string or the resulting size.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class SmallLayoutTests : WindowTest
{
    /// <summary>
    /// The extra parts are written before the component under test, so a GridLayout is already
    /// listed when the component that relies on it follows.
    /// </summary>
    T Make<T>(int children, string more = "", string parts = "") where T : Component => ObjectTemplate.Parse($"""
        <object name="made" size="500,200">{parts}<{typeof(T).Name} {more}/>
          {string.Concat(Enumerable.Range(0, children).Select(i => $"<object name=\"item{i}\" size=\"80,40\"><Image/><Button/></object>"))}
        </object>
        """).Create<T>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));

    static string Places(Component layout, int axis = 0) =>
        string.Join(' ', layout.Transform.Children.Where(c => c.Owner.Active).Select(c => MathF.Round(axis == 0 ? c.LocalPosition.X : c.LocalPosition.Y)));

    [Fact]
    public void A_row_stands_by_the_number_of_its_items()
    {
        var row = Make<ItemListLayout>(4);
        row.ItemListLayoutParamList.AddRange([new(), new(), new() { starX = -130 }]);
        row.init();
        row.setData(3);
        Assert.Equal("-50 40 130", Places(row));
        // Nine is more than the four items there are and the three parameter entries, so all four
        // are shown from the same start, 90 apart.
        row.setData(9);
        Assert.Equal("-50 40 130 220", Places(row));
        // Zero hides the items but does not replace the stored count, which stays at 9.
        row.setData(0);
        Assert.Equal("", Places(row));
        Assert.Equal(9, row.curNum);
    }

    /// <summary>
    /// The slot distance comes from all five children, (60 + 60) / 4 = 30 degrees, and does not
    /// widen when some are hidden. Those shown are centred on 0, so three stand at 30, 0 and -30.
    /// </summary>
    [Theory]
    [InlineData(5, "60 30 0 -30 -60")]
    [InlineData(3, "30 0 -30")]
    [InlineData(1, "0")]
    public void Slots_on_an_arc_stay_in_its_middle(int shown, string angles)
    {
        var arc = Make<ChildSlerpLayoutCom>(5);
        var center = new SceneObject("center", typeof(RectNode)).Transform;
        var target = new SceneObject("target", typeof(RectNode)).Transform;
        target.SetParent(center, false);
        target.LocalPosition = new(0, 100, 0);
        (arc.startEZ, arc.endEZ, arc.centerPoint, arc.targetPoint) = (60, -60, center, target);
        for (var i = shown; i < 5; i++) arc.Transform.Child(i).Owner.Active = false;
        arc.ChildSlerpLayout(null);
        // Angles are measured from straight up, positive to the left. Adding 0f turns a negative
        // zero into zero, which would otherwise be written as "-0".
        Assert.Equal(angles, string.Join(' ', arc.Transform.Children.Where(c => c.Owner.Active).Select(c => MathF.Round(MathF.Atan2(-c.Position.X, c.Position.Y) * 180 / MathF.PI) + 0f)));
    }

    [Fact]
    public void Children_stand_at_their_points()
    {
        var layout = Make<IrregularLayoutCom>(3);
        layout.localPoints = [new(10, 5), new(20, -5)];
        layout.onLayout();
        // There are three children but two points, so the third stays at 0.
        Assert.Equal(("10 20 0", "5 -5 0"), (Places(layout), Places(layout, 1)));
    }

    /// <summary>
    /// Seven children in three columns need three rows, 3 * 100 + 2 * 10 = 320, and the component
    /// adds 10. A height that is already larger is kept.
    /// </summary>
    [Theory]
    [InlineData(200, 330)]
    [InlineData(400, 400)]
    public void A_grid_grows_with_its_children(float height, float grown)
    {
        var grid = Make<GirdGroupUpdateSize>(7, "", "<GridLayout Cell=\"80,100\" Spacing=\"10,10\" Columns=\"3\"/>");
        ((RectNode)grid.Transform).Height = height;
        Steps(2);
        Assert.Equal(grown, ((RectNode)grid.Transform).Height);
    }

    [Fact]
    public void A_pool_of_buttons_shows_as_many_as_there_are_data()
    {
        var pool = Make<LayoutPool>(1);
        var content = pool.contentRectTransform = (RectNode)pool.Transform;
        var pressed = new List<string>();
        // The listener is added while the pool has a single cell, yet it must also reach cells
        // created later, such as number 7 pressed below.
        pool.AddEventListener(cell => pressed.Add($"{cell.Transform.SiblingIndex}"));
        pool.UpdateByDataSize(5);
        // The pool keeps 12 cells for 5 data and deactivates the rest. The active ones fill two
        // columns, at 6 and 312.
        Assert.Equal((12, 5, 618), (content.ChildCount, content.Children.Count(c => c.Owner.Active), (int)content.Height));
        Assert.Equal("6 312 6 312 6", Places(pool));
        pool.UpdateByDataSize(8);
        Assert.Equal(8, content.Children.Count(c => c.Owner.Active));
        content.Child(7).GetComponent<Button>()!.Click();
        Assert.Equal(["7"], pressed);
        Assert.Empty(Complaints);
    }

    sealed class GemCell : ModuleBaseItemRender<string>;

    sealed class Gems : ModuleItemAdapter<GemCell, string>;

    [Fact]
    public void A_typed_list_gives_each_cell_its_element()
    {
        var gems = Make<Gems>(0, "", "<GridLayout Cell=\"100,100\" Spacing=\"10,10\" Columns=\"4\"/>");
        gems.ItemPrefab = ObjectTemplate.Parse("<object name=\"gem\" size=\"100,100\"/>");
        var clicked = "";
        gems.SetClickFun((data, cell) => clicked = $"{data} {cell.Name}");
        // Nine elements in four columns make three rows, 3 * 100 + 2 * 10 = 320. The shorter list
        // below needs one row, and the height falls back to the initial 200, not to 100.
        gems.setListData(["a", "b", "c", "d", "e", "f", "g", "h", "i"]);
        Assert.Equal(new Vector2(500, 320), ((RectNode)gems.Transform).Size);
        gems.setListData(["x", "y"]);
        Assert.Equal(new Vector2(500, 200), ((RectNode)gems.Transform).Size);
        // Cells left over from the longer list remain, but their data is cleared.
        Assert.Equal(("x", null), (gems.getItemIndex(0)!.itemData, gems.getItemIndex(2)!.itemData));
        gems.getItemIndex(1)!.OnPointerClick(new());
        Assert.Equal("y gem(Clone)1", clicked);
        // An index beyond the list is ignored and creates no cell.
        gems.updateListData("z", 99);
        Assert.Null(gems.getTransFrom(9));
    }
}
