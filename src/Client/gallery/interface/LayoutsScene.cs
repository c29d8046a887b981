/*
 * Shows how layout components place and size their children, so most children are made at 0, 0 and
 * moved later. Rows, a column and a grid come first, then panels whose height follows their text,
 * then nested masks and fade groups. Fill builds it all once, and Shade supplies the colours that
 * tell items apart.
 */
namespace Client;

/// <summary>Rows, columns, grids, panels that grow with their content, masks and fade groups.</summary>
public sealed class LayoutsScene : InterfaceScene
{
    protected override void Fill(RectNode root)
    {
        AddPanel(root, "back", 0, 0, 1100, 610, Paper);
        AddText(root, "Row, stretched row, column, grid", -260, 275, 540, 30);

        var row = AddPanel(root, "row", -380, 220, 300, 60, Color.White).Owner.AddComponent<RowLayout>();
        (row.Spacing, row.Padding, row.Align) = (8, new(10), Align.Center);
        // The items keep their own widths, 40 to 64. With three gaps of 8 they take 232 of the 280
        // inside the padding, so centring leaves 24 at each side.
        for (int i = 0; i < 4; i++) AddPanel(row.Transform, "item", 0, 0, 40 + i * 8, 40, Shade(i));

        var stretched = AddPanel(root, "stretched", -380, 150, 300, 60, Color.White).Owner.AddComponent<RowLayout>();
        (stretched.Spacing, stretched.Padding, stretched.ControlWidth, stretched.ControlHeight, stretched.StretchWidth, stretched.StretchHeight) = (8, new(10), true, true, true, true);
        // The layout controls the sizes, so 10 by 10 is only a start. Flexible widths of 1 to 4
        // share the spare width in that ratio.
        for (int i = 0; i < 4; i++) AddPanel(stretched.Transform, "item", 0, 0, 10, 10, Shade(i)).Owner.AddComponent<LayoutSize>().FlexibleWidth = i + 1;

        var column = AddPanel(root, "column", -130, 170, 160, 170, Color.White).Owner.AddComponent<ColumnLayout>();
        (column.Spacing, column.Padding, column.Align) = (6, new(10), Align.BottomRight);
        // Four items and three gaps take 122 of 150, so aligning to the bottom right leaves 28
        // free at the top.
        for (int i = 0; i < 4; i++) AddPanel(column.Transform, "item", 0, 0, 50 + i * 20, 26, Shade(i));

        var grid = AddPanel(root, "grid", -280, -30, 500, 190, Color.White).Owner.AddComponent<GridLayout>();
        (grid.Cell, grid.Spacing, grid.Padding, grid.Columns) = (new(52, 52), new(6), new(10), 8);
        // Eight columns make rows of 8, 8 and 5. Three rows of 52 with two gaps of 6 need 168 of
        // the 170 inside the padding.
        for (int i = 0; i < 21; i++)
        {
            var cell = AddPanel(grid.Transform, "cell", 0, 0, 1, 1, Shade(i));
            AddText(cell.Transform, $"{i + 1}", 0, 0, 50, 50, 18, Align.Center, Color.White);
        }

        AddText(root, "Panels grow with their text 随文字变大", 290, 275, 500, 30);
        string[] texts = ["Short 短", "A longer text that wraps over a few lines inside of its panel, however many they are.",
            "中文段落也会自动换行，并且把面板撑高。面板的高度由内容决定，宽度固定。"];
        for (int i = 0; i < 3; i++)
        {
            var panel = AddPanel(root, "panel", 120 + i * 170, 240, 160, 10, Color.White);
            // With the pivot at the top edge the panel grows downwards, and all three keep their
            // tops in line at y 240.
            panel.Node.Pivot = new(0.5f, 1);
            var inside = panel.Owner.AddComponent<ColumnLayout>();
            (inside.Padding, inside.ControlWidth, inside.ControlHeight, inside.StretchWidth) = (new(12), true, true, true);
            // Only the height follows the content. The width stays 160, which leaves 136 for the
            // text to wrap in.
            panel.Owner.AddComponent<SizeFitter>().Vertical = FitMode.Preferred;
            AddText(panel.Transform, texts[i], 0, 0, 10, 10, 18, Align.TopLeft);
        }

        AddText(root, "Nested masks, fade groups", 290, 20, 500, 30);
        var outer = AddPanel(root, "outer", 130, -90, 180, 160, Color.White);
        outer.Owner.AddComponent<RectMask>();
        // Reaches 20 past the right edge of the outer mask: its centre is at 30 and half its width
        // is 80, against 90.
        var inner = AddPanel(outer.Transform, "inner", 30, 25, 160, 110, new(0.8f, 0.85f, 0.95f));
        inner.Owner.AddComponent<RectMask>();
        // The lower 15 units lie outside the inner mask: the panel reaches down to -70, the mask
        // to -55.
        AddPanel(inner.Transform, "content", 10, -35, 120, 70, Accent);
        AddText(inner.Transform, "Both masks cut this", 12, 28, 160, 30).HorizontalOverflow = HorizontalOverflow.Overflow;
        for (int i = 0; i < 3; i++)
        {
            var faded = AddPanel(root, "faded", 310 + i * 90, -90, 80, 160, Color.White);
            // Alphas 1, 0.65 and 0.3, matching the labels below. The group fades the panel along
            // with its children.
            faded.Owner.AddComponent<FadeGroup>().Alpha = 1 - i * 0.35f;
            AddPanel(faded.Transform, "content", 0, 30, 60, 60, Accent);
            AddText(faded.Transform, $"{100 - i * 35} %", 0, -40, 80, 30, 18, Align.Center);
        }
    }

    /// <summary>
    /// The channels cycle by 5, 3 and 4, so the first 60 colours all differ. Shade(5) gives 0.25,
    /// 0.34, 0.73.
    /// </summary>
    static Color Shade(int i) => new(0.25f + i % 5 * 0.1f, 0.5f - i % 3 * 0.08f, 0.85f - i % 4 * 0.12f);
}
