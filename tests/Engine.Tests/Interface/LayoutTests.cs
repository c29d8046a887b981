/*
 * Checks where rows, columns, grids and size fitters put their children and how large they make
 * them. Parent supplies equal children, and Places turns their rectangles into text to compare.
 * Layout runs either within a frame through Steps or at once through Layout.Now.
 */
namespace Engine.Tests;

public sealed class LayoutTests : InterfaceTest
{
    /// <summary>
    /// Writes each active child as left,top:width x height, measured from the parent's upper left
    /// corner. A 30x20 child at (-75, 36) in a 200x100 parent gives -75 - 15 + 100 = 10 and 50 - 36
    /// - 10 = 4. This holds for parents whose pivot is in the middle.
    /// </summary>
    static string Places(RectNode parent) => string.Join(' ', Enumerable.Range(0, parent.ChildCount).Select(i => (RectNode)parent.Child(i)).Where(c => c.Owner.Active)
        .Select(c => FormattableString.Invariant($"{c.LocalPosition.X + c.Rect.X + parent.Size.X / 2},{parent.Size.Y / 2 - c.LocalPosition.Y - c.Rect.YMax}:{c.Size.X}x{c.Size.Y}")));

    RectNode Parent(int children, float width = 200, float height = 100)
    {
        var parent = Node("parent", null, 0, 0, width, height);
        for (int i = 0; i < children; i++) Node($"child{i}", parent, 0, 0, 30, 20);
        return parent;
    }

    [Fact]
    public void Rows_and_columns_place_their_children()
    {
        var parent = Parent(3);
        var row = parent.Owner.AddComponent<RowLayout>();
        (row.Spacing, row.Padding) = (5, new(10, 0, 0, 4));
        Steps(1);
        Assert.Equal("10,4:30x20 45,4:30x20 80,4:30x20", Places(parent));

        // Inactive children take no room. Two of 30 with a gap of 5 make 65, centred in the 190
        // right of the padding: 10 + 62.5 = 72.5.
        parent.Child(1).Owner.Active = false;
        row.Align = Align.Center;
        Steps(1);
        Assert.Equal("72.5,42:30x20 107.5,42:30x20", Places(parent));

        // A disabled layout leaves positions alone. The child keeps its anchor in the upper left
        // corner, so half of it sticks out.
        row.Enabled = false;
        parent.Child(1).Owner.Active = true;
        ((RectNode)parent.Child(0)).AnchoredPosition = default;
        Steps(1);
        Assert.Equal("-15,-10:30x20", Places(parent).Split(' ')[0]);

        // Of the 190 two gaps of 5 are taken off, and 180 shared by three makes 60.
        row.Enabled = true;
        row.Align = Align.TopLeft;
        (row.ControlWidth, row.StretchWidth) = (true, true);
        Steps(1);
        Assert.Equal("10,4:60x20 75,4:60x20 140,4:60x20", Places(parent));
    }

    /// <summary>
    /// With neither number given, as many columns as fit are used: four cells of 40 with gaps of 10
    /// need 190 of the 200. Two rows for five children make three columns.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0,0:40x30 50,0:40x30 100,0:40x30 150,0:40x30 0,40:40x30")]
    [InlineData(2, 0, "0,0:40x30 50,0:40x30 0,40:40x30 50,40:40x30 0,80:40x30")]
    [InlineData(0, 2, "0,0:40x30 50,0:40x30 100,0:40x30 0,40:40x30 50,40:40x30")]
    public void Grids_fill_row_after_row(int columns, int rows, string places)
    {
        var parent = Parent(5);
        var grid = parent.Owner.AddComponent<GridLayout>();
        (grid.Cell, grid.Spacing, grid.Columns, grid.Rows) = (new(40, 30), new(10), columns, rows);
        Layout.Now(parent);
        Assert.Equal(places, Places(parent));
    }

    /// <summary>
    /// The height of the text depends on the width the column gives it, so one call must settle
    /// widths before heights. A later change of the text is picked up by the next frame without a
    /// call.
    /// </summary>
    [Fact]
    public void A_panel_grows_with_its_text_in_one_go()
    {
        var panel = Node("panel", null, 0, 0, 100, 10);
        var column = panel.Owner.AddComponent<ColumnLayout>();
        (column.ControlHeight, column.ControlWidth, column.StretchWidth, column.Padding) = (true, true, true, new(10));
        panel.Owner.AddComponent<SizeFitter>().Vertical = FitMode.Preferred;
        var text = PutText("text", panel, "one two three four", 10, 10);
        var line = Put<LayoutSize>("line", panel, 0, 0, 5, 5);
        line.PreferredHeight = 7;

        Layout.Now(panel);
        // 80 wide: "one two " and "three", "four".
        Assert.Equal(10 + 60 + 7 + 10, panel.Size.Y);
        Assert.Equal(new(80, 60), text.Node.Size);

        text.Value = "one";
        Steps(1);
        Assert.Equal(10 + 20 + 7 + 10, panel.Size.Y);
    }

    sealed class Broken : UiComponent, ILayoutElement
    {
        public void MeasureWidth() => throw new InvalidOperationException("wanted");
        public float MinWidth => 0;
        public float PreferredWidth => 0;
        public float FlexibleWidth => 0;
        public float MinHeight => 0;
        public float PreferredHeight => 0;
        public float FlexibleHeight => 0;
        public int LayoutPriority => 0;
    }

    /// <summary>
    /// The failing layout is put on the canvas first. The other must still move its child to the
    /// left edge, where half the width of 40 gives 20.
    /// </summary>
    [Fact]
    public void A_layout_that_fails_leaves_the_others_their_places()
    {
        var broken = Put<RowLayout>("broken", null, 0, 0, 200, 100);
        Add<Broken>("child", broken.Transform);
        var row = Put<RowLayout>("row", null, 0, 0, 200, 100);
        var child = Node("child", row.Transform, 50, 0, 40, 20);
        Steps(1);
        Assert.Equal(20, child.AnchoredPosition.X);
    }
}
