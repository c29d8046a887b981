/*
 * Builds two scrolling panels whose content is sized by its children. AddScroll gives a panel its
 * mask, content node and ScrollView; Fill then adds a line layout and a SizeFitter to the content
 * and puts the items in. At the end the layout is run at once, so that the long list can be set to
 * its middle.
 */
namespace Client;

/// <summary>A long list with 300 rows beside a wide one, both to be dragged and wheeled.</summary>
public sealed class ListScene : InterfaceScene
{
    protected override void Fill(RectNode root)
    {
        var list = AddPanel(root, "list", -280, 0, 500, 580, Paper);
        var rows = AddScroll(list.Node, vertical: true);
        var column = rows.Owner.AddComponent<ColumnLayout>();
        (column.Spacing, column.Padding, column.ControlWidth, column.StretchWidth) = (4, new(8), true, true);
        // Makes the content as high as its rows: 300 of 54, 299 gaps of 4 and 16 of padding come
        // to 17412.
        rows.Owner.AddComponent<SizeFitter>().Vertical = FitMode.Preferred;
        for (int i = 0; i < 300; i++)
        {
            var row = AddPanel(rows, $"row{i}", 0, 0, 100, 54, i % 2 == 0 ? Color.White : new(0.9f, 0.93f, 1));
            AddPanel(row.Transform, "icon", -200, 0, 40, 40, new(0.3f + i % 7 * 0.1f, 0.5f, 0.8f - i % 5 * 0.12f));
            AddText(row.Transform, $"Row {i + 1} <color=#3060C0>第{i + 1}行</color>", 30, 0, 400, 40);
            row.Owner.AddComponent<Button>();
        }

        var strip = AddPanel(root, "strip", 280, 180, 500, 180, Paper);
        var items = AddScroll(strip.Node, vertical: false);
        var line = items.Owner.AddComponent<RowLayout>();
        (line.Spacing, line.Padding, line.Align) = (8, new(8), Align.Left);
        // Here the width follows the items: 40 of 120, 39 gaps of 8 and 16 of padding come to
        // 5128.
        items.Owner.AddComponent<SizeFitter>().Horizontal = FitMode.Preferred;
        for (int i = 0; i < 40; i++) AddText(AddPanel(items, "item", 0, 0, 120, 150, Accent).Transform, $"{i + 1}", 0, 0, 100, 100, 40, Align.Center, Color.White);

        var readout = AddText(root, "", 280, 40, 500, 30);
        // AddScroll returns the content, so the ScrollView is fetched from the panel it was added
        // to.
        var scroll = list.Owner.GetComponent<ScrollView>()!;
        scroll.OnChanged.Add(p => readout.Value = $"Position {p.Y:0.000}");
        // Must come before the position is set. Until the layout has run, the content is only 100
        // high, less than its view, and there is no range to take the middle of.
        Layout.Now(root);
        scroll.VerticalPosition = 0.5f;
    }

    static RectNode AddScroll(RectNode view, bool vertical)
    {
        view.Owner.AddComponent<RectMask>().Padding = new(6);
        // A vertical content spans the view's top edge and grows down; a horizontal one spans the
        // left edge and grows right.
        var content = Box(view, "content", 0, 0, 0, 0);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = vertical ? (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1)) : (default, new(0, 1), new(0, 0.5f));
        // The 0 makes the content as wide, or as high, as the view it is anchored across. The 100
        // is only a starting length that the caller's SizeFitter replaces.
        content.SizeDelta = vertical ? new(0, 100) : new(100, 0);
        content.AnchoredPosition = default;
        var scroll = view.Owner.AddComponent<ScrollView>();
        (scroll.Content, scroll.Vertical, scroll.Horizontal) = (content, vertical, !vertical);
        return content;
    }
}
