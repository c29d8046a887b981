/*
 * Fills a scroll view with sixty rows under a mask and shows the scroll position beside it.
 */
namespace Client;

/// <summary>A masked list that scrolls by dragging and with the wheel.</summary>
public sealed class ListScene : UiScene
{
    protected override void Build()
    {
        AddText(Canvas, "Scroll list", 30, 20, 400, 50, 36);
        var view = AddPanel(Canvas, 30, 90, 500, 500, Panel).Owner.AddComponent<ScrollView>();
        view.Owner.AddComponent<RectMask>();
        // The height of 100 is only a start: the fitter raises it to what the rows need, 60 * 56 +
        // 59 * 8 + 2 * 10 = 3852, far beyond the view's 500.
        var rows = Add<ColumnLayout>(view.Node, "Rows", 0, 0, 500, 100);
        (rows.Spacing, rows.Padding) = (8, new(10));
        rows.Owner.AddComponent<SizeFitter>().Vertical = FitMode.Preferred;
        for (int i = 1; i <= 60; i++)
        {
            var row = AddPanel(rows.Node, 0, 0, 480, 56, Dark);
            AddText(row.Node, $"Row {i} 第{i}行", 60, 0, 300, 56, 22, Align.Left);
            AddPanel(row.Node, 10, 10, 36, 36, Color.Lerp(Accent, Color.Cyan, i / 60f));
        }
        (view.Content, view.Vertical) = (rows.Node, true);
        var place = AddText(Canvas, "", 560, 90, 400, 40, 22);
        // Subscribed before the position is set below, so that change can reach the label too.
        view.OnChanged.Add(p => place.Value = $"at {p.Y:0.000}");
        // Zero is the end of the list, so the 0.7 below starts nearer the top.
        AddButton(Canvas, "To the end", 560, 140, 160, 44, () => view.VerticalPosition = 0);
        view.VerticalPosition = 0.7f;
    }
}
