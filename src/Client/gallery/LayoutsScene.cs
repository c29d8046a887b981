/*
 * Lays out one page with four examples of automatic layout: RowLayout, ColumnLayout, GridLayout,
 * and a column whose height SizeFitter takes from its text. Build sets up the containers and their
 * children once; the layout components then do the placing.
 */
namespace Client;

/// <summary>A row, a column, a grid and a panel that follows its text.</summary>
public sealed class LayoutsScene : UiScene
{
    protected override void Build()
    {
        AddText(Canvas, "Layouts", 30, 20, 400, 50, 36);

        var row = AddPanel(Canvas, 30, 90, 700, 80, Panel).Owner.AddComponent<RowLayout>();
        (row.Spacing, row.Padding, row.ControlWidth, row.ControlHeight, row.StretchHeight) = (10, new(10), true, true, true);
        for (int i = 1; i <= 4; i++)
        {
            // The four ask for the same 60 and differ only in flexible width, 1 to 4, so their
            // unequal widths come from sharing the room left over.
            var size = AddPanel(row.Node, 0, 0, 10, 10, Accent * (0.5f + i * 0.12f)).Owner.AddComponent<LayoutSize>();
            (size.PreferredWidth, size.FlexibleWidth) = (60, i);
        }

        var column = AddPanel(Canvas, 30, 190, 200, 400, Panel).Owner.AddComponent<ColumnLayout>();
        (column.Spacing, column.Padding, column.Align) = (8, new(12), Align.Top);
        // This column doesn't control sizes, so the widths stay as given, from 170 down to 70.
        for (int i = 0; i < 6; i++) AddPanel(column.Node, 0, 0, 170 - i * 20, 50, Accent);

        var grid = AddPanel(Canvas, 250, 190, 480, 400, Panel).Owner.AddComponent<GridLayout>();
        (grid.Cell, grid.Spacing, grid.Padding, grid.Columns) = (new(82), new(10), new(12), 5);
        for (int i = 0; i < 18; i++)
        {
            // Made without a size because the grid gives it one; the text's 82 repeats the grid's
            // cell and must change with it.
            var cell = AddPanel(grid.Node, 0, 0, 0, 0, Accent);
            AddText(cell.Node, i.ToString(), 0, 0, 82, 82, 24, Align.Center);
        }

        var box = AddPanel(Canvas, 750, 90, 350, 100, Panel).Owner.AddComponent<ColumnLayout>();
        (box.Padding, box.ControlWidth, box.ControlHeight) = (new(16), true, true);
        box.Owner.AddComponent<SizeFitter>().Vertical = FitMode.Preferred;
        AddText(box.Node, "This panel is as high as its text needs. 面板的高度随文字变化。\n\nOne more line.", 0, 0, 0, 0, 22);
    }
}
