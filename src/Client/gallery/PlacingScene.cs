/*
 * Tries out five layout components on one page, one in each Add method that Fill calls after the
 * background. The methods share nothing but the root, and set a component's data before asking it
 * to lay out. Buttons then change the number of children or the data and, where the component
 * needs it, ask again.
 */
namespace Client;

/// <summary>Children on an arc, at points of their own, in a row that depends on their number, and grids that grow.</summary>
public sealed class PlacingScene : InterfaceScene
{
    protected override void Fill(RectNode root)
    {
        AddPanel(root, "back", 0, 0, 1100, 610, Paper);
        AddArc(root);
        AddRow(root);
        AddPoints(root);
        AddGrowing(root);
        AddPool(root);
    }

    void AddArc(RectNode root)
    {
        AddText(root, "On an arc: press one to hide it", -270, 275, 500, 30);
        var slots = Box(root, "slots", -280, 20, 10, 10);
        // Center lies where slots lies, and the target 200 above it is its child, so both move
        // together.
        var center = Box(root, "center", -280, 20, 10, 10);
        var arc = slots.Owner.AddComponent<ChildSlerpLayoutCom>();
        (arc.startEZ, arc.endEZ, arc.centerPoint, arc.targetPoint) = (70, -70, center, Box(center, "target", 0, 200, 10, 10));
        for (var i = 0; i < 7; i++)
        {
            var slot = AddButton(slots, $"{i + 1}", 0, 0, 54, 54);
            // Slot is declared inside the loop, so each handler hides its own button; the arc is
            // laid out after that, from the new state.
            slot.OnClick.Add(() =>
            {
                slot.Owner.Active = false;
                arc.ChildSlerpLayout(null);
            });
        }
        arc.ChildSlerpLayout(null);
        AddButton(root, "All", -280, 120, 90, 36).OnClick.Add(() =>
        {
            // All are shown again before the one layout, so that it counts the full seven.
            foreach (var slot in slots.Children) slot.Owner.Active = true;
            arc.ChildSlerpLayout(null);
        });
    }

    void AddRow(RectNode root)
    {
        AddText(root, "Spread by their number", -270, 20, 500, 30);
        var row = AddPanel(root, "row", -280, -40, 500, 70, Color.White);
        for (var i = 0; i < 5; i++) AddPanel(row.Transform, $"item{i}", 0, 0, 60, 50, Accent);
        var layout = row.Owner.AddComponent<ItemListLayout>();
        // Five pairs of start and spacing, for the counts 1 to 5 that the buttons pass to setData.
        // They are added before init.
        foreach (var (start, spacing) in new[] { (-60, 0), (-140, 100), (-180, 60), (-210, 40), (-230, 30) })
            layout.ItemListLayoutParamList.Add(new() { starX = start, spacing = spacing });
        layout.init();
        layout.setData(3);
        for (var i = 1; i <= 5; i++)
        {
            // The loop variable is shared by all the handlers and would be 6 in each of them by
            // the time one is pressed.
            var count = i;
            AddButton(root, $"{i}", -400 + i * 40, -95, 36, 30).OnClick.Add(() => layout.setData(count));
        }
    }

    void AddPoints(RectNode root)
    {
        AddText(root, "At points of their own", -270, -135, 500, 30);
        var area = AddPanel(root, "points", -280, -220, 500, 130, Color.White);
        var layout = area.Owner.AddComponent<IrregularLayoutCom>();
        for (var i = 0; i < 9; i++)
        {
            AddPanel(area.Transform, "star", 0, 0, 30, 30, Accent);
            // One point for each star, 55 apart from x = -220 to 220 on a wave; onLayout is called
            // once both are complete.
            layout.localPoints.Add(new(i * 55 - 220, MathF.Sin(i * 0.8f) * 40));
        }
        layout.onLayout();
    }

    void AddGrowing(RectNode root)
    {
        AddText(root, "Grows with its children", 140, 275, 280, 30);
        var grid = AddPanel(root, "grid", 110, 255, 230, 10, Color.White);
        // With the pivot on the top edge the panel keeps its top and grows downwards.
        grid.Node.Pivot = new(0.5f, 1);
        var cells = grid.Owner.AddComponent<GridLayout>();
        (cells.Cell, cells.Spacing, cells.Columns) = (new(50), new(8), 4);
        grid.Owner.AddComponent<GirdGroupUpdateSize>();
        for (var i = 0; i < 6; i++) AddPanel(grid.Transform, "cell", 0, 0, 50, 50, Accent);
        AddButton(root, "One more", 110, -270, 150, 36).OnClick.Add(() =>
        {
            // Stops at 32 cells, eight rows of four: 8 * 50 + 7 * 8 = 456 high, which still ends
            // above the button.
            if (grid.Transform.ChildCount < 32) AddPanel(grid.Transform, "cell", 0, 0, 50, 50, Accent);
        });
    }

    void AddPool(RectNode root)
    {
        var status = AddText(root, "Buttons in rows: press one", 395, 275, 280, 30);
        var content = Box(root, "pool", 390, 0, 280, 500);
        // The pattern for the pool's cells; its text has to be the first child, because the labels
        // are set through Child(0) below.
        var button = AddPanel(content, "cell", 0, 0, 80, 50, Accent).Owner.AddComponent<Button_Data>();
        AddText(button.Transform, "", 0, 0, 80, 50, 18, Align.Center, Color.White);
        var cell = (RectNode)content.Child(0);
        (cell.AnchorMin, cell.AnchorMax, cell.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        (content.Pivot, content.AnchoredPosition) = (Vector2.UnitY, new(250, 250));
        var pool = content.Owner.AddComponent<LayoutPool>();
        pool.contentRectTransform = content;
        // The 280 and the 80 by 50 repeat the width of the box and the size of the cell, so they
        // must change together.
        pool.Init(content, 280, 80, 50, 12, true);
        pool.UpdateByDataSize(17);
        // Gives as many texts as the size announced just before, 17; the third is "3 × 3 = 9".
        pool.Refresh([.. Enumerable.Range(1, 17).Select(i => $"{i} × {i} = {i * i}")]);
        // Runs after the pool has been filled, so that the cells are there to be numbered.
        for (var i = 0; i < content.ChildCount; i++) content.Child(i).Child(0).GetComponent<Text>()!.Value = $"{i + 1}";
        pool.AddEventListener(pressed => status.Value = $"{pressed.GetComponent<Button_Data>()!.data}");
    }
}
