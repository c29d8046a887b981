/*
 * Tests item cells from a single one up to grids, slots, rows of rewards and items that fly to a
 * target. Cells are drawn by a script and lent from a pool: a UIItemPrefabCom asks for one,
 * SetData fills it, and when its owner is destroyed the cell goes back and serves again. The small
 * builders at the top make the parts on the popup canvas and Click calls the handler of a cell
 * directly. Destruction takes effect with the next step, so tests call Steps before they look at
 * what is left.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Item cells with their script and pictures, in lists, slots and rows of rewards.</summary>
[Collection("Game")]
public class ItemCellTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    const uint Bread = 1001, Card = 3001, Helmet = 1107014;

    /// <summary>
    /// One object for all cells of a test. Cells keep the reference, so a later change acts on them
    /// at once; xUnit makes a new instance of the class, and so new options, for each test.
    /// </summary>
    readonly ItemRenderParam options = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.PopupCanvas, false);

    Transform Canvas => ui.GetParentTransform((int)UICanvasType.PopupCanvas)!;

    static PropVo Item(uint id, uint count = 1)
    {
        var item = new PropVo { propId = id };
        item.setNum(count);
        return item;
    }

    /// <summary>
    /// The parts are put on the made object itself, so T has to be one of them.
    /// </summary>
    T Made<T>(string parts) where T : Component => ObjectTemplate.Parse($"""<object name="made" size="300,72">{parts}</object>""").Create<T>(Canvas);

    UIItemRender Cell(PropVo? item)
    {
        var cell = Made<UIItemPrefabCom>("<UIItemPrefabCom/>").getItemRender()!;
        cell.SetData(0, item, options);
        return cell;
    }

    RenderListCreater Grid() => Made<RenderListCreater>("""<GridLayout Cell="72,72" Spacing="8,8" Columns="4"/><RenderListCreater RenderPrefab="@Assets/Resources/Prefab/UI/UIItemBase"/>""");

    /// <summary>
    /// Joins the path of the icon, the path of the background and the written count, so that one
    /// comparison covers all three.
    /// </summary>
    static string Pictured(UIItemRender cell) =>
        $"{UIResManager.getInstance().getImageSpriteResPath(cell.icon)} {UIResManager.getInstance().getImageSpriteResPath(Util.Get<Image>(cell, "gridBg"))} {Util.Get<Text>(cell, "itemInfoGroup/numTxt_parant/num")!.Value}";

    [Fact]
    public void A_cell_shows_icon_quality_and_count_and_takes_other_items()
    {
        var cell = Cell(Item(Bread, 12));
        Assert.Equal("UITexture/Icons/Item/bread.png UITexture/gamebase1/qualityGrid_1.png 12", Pictured(cell));
        Assert.Equal(Bread, cell.getPropID());
        cell.SetData(0, Item(Card), options);
        Steps(2);
        // The text ends with a space because a count of 1 isn't written.
        Assert.Equal("UITexture/Icons/Item/card.png UITexture/gamebase1/qualityGrid_3.png ", Pictured(cell));
        Assert.Equal("quality3", cell.qualityEffectObject!.Name);
        // The effect has to be drawn one above its canvas, or the pictures of the cell would cover
        // it.
        Assert.All(cell.qualityEffectObject.FindAllBelow<Renderer>(), r => Assert.Equal(ui.GetParentCanvas(5)!.SortingOrder + 1, r.SortingOrder));
        cell.SetData(0, Item(Helmet), options);
        Steps(2);
        // A single child means that the effect of the card has gone and hasn't piled up below the
        // new one.
        Assert.Equal("quality4", Assert.Single(cell.icon!.Transform.Children).Name);
        cell.Clear();
        Steps(1);
        Assert.Empty(cell.icon.Transform.Children);
        Assert.Equal(0u, cell.getPropID());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_cell_that_comes_from_another_window_is_as_new()
    {
        var place = Made<UIItemPrefabCom>("<UIItemPrefabCom/>");
        var cell = place.getItemRender()!;
        // Describes each graphic of the cell, hidden ones included. Whatever a setter changes here
        // has to be undone when the cell is lent again.
        string Looks() => string.Join('\n', cell.Owner.FindAllBelow<Graphic>(true).Select(part => $"{part.Owner.Name} {part.Owner.Active} {part.Color} {part.TakesHits} "
            + $"{((RectNode)part.Transform).Size} {part.Transform.LocalScale} {(part as Text)?.FontSize} {(part as Image)?.ShownSprite?.Texture?.Name}"));
        cell.SetData(0, Item(Bread, 12), options);
        Steps(2);
        var before = Looks();
        cell.setNumTextVisible(false);
        cell.setIconVisible(false);
        cell.setGridBgVisible(false);
        cell.setGridBgImage("UITexture/gamebase1/qualityGrid_5.png");
        cell.setGridBgRaycast(true);
        cell.clearGridBgAlpha();
        cell.setNumTextSize(9);
        cell.setIconSize(new(20, 20));
        cell.setScale(0.5f);
        cell.setSelectImage("UITexture/common/FrameImage/checkMark.png");
        cell.setSpecialSelcet(true);
        cell.setGrayState(true);
        // Destroying the place gives the cell back; the cell itself lives on.
        Objects.Destroy(place.Owner);
        Steps(1);
        // It must be the same object, otherwise the comparison of looks would only tell something
        // about a new cell.
        Assert.Same(cell, Cell(Item(Bread, 12)));
        Steps(2);
        Assert.Equal(before, Looks());
    }

    [Fact]
    public void A_grid_keeps_a_cell_for_each_index_and_knows_the_selected_one()
    {
        var grid = Grid();
        var clicks = new List<string>();
        grid.SetClickFun((index, data) => clicks.Add($"{index} {((PropVo)data!).propId}"));
        PropVo[] items = [.. Enumerable.Range(0, 9).Select(i => Item(i % 2 == 0 ? Bread : Card))];
        grid.CreateRenderList([.. items], options, -1);
        // Nine cells in four columns make three rows of 72 with two gaps of 8, so 232.
        Assert.Equal(3 * 80 - 8, ((RectNode)grid.Transform).Height);
        grid.setSelectRender(1);
        Click(grid.GetRenderByIndex(2)!);
        // Only the real click is reported, not the selection made by code before it. Index 2 is
        // even and so holds bread.
        Assert.Equal(["2 1001"], clicks);
        Assert.False(((UIItemRender)grid.GetRenderCompent(1)!).isSelect());
        Assert.Same(grid.GetRenderByIndex(2), grid.CurrSelectRender);

        grid.CreateRenderList([.. items.Take(5)], options, 4);
        // The four cells that are too many are hidden and kept, so the length stays at nine.
        Assert.Equal("111100000", string.Concat(Enumerable.Range(0, 9).Select(i => grid.GetRenderByIndex(i)!.Active ? 1 : 0)));
        Assert.Equal(9, grid.GetCreateRenderLength());

        // Whoever destroyed a cell on his own gets a new one with the next data.
        Objects.Destroy(grid.GetRenderByIndex(2));
        grid.UpdateRenderData(2, items[0]);
        grid.clearSelectRender();
        grid.setSelectRender(2);
        // Updating doesn't make the destroyed cell anew, so there is nothing to select at this
        // index. CreateOrUpdateRender below does make one.
        Assert.Null(grid.CurrSelectRender);
        grid.CreateOrUpdateRender(items[1], 2, options);
        Assert.Equal(Card, ((UIItemRender)grid.GetRenderCompent(2)!).getPropID());

        // A gap in the numbers hides no cell from the list.
        grid.DestroyRenderByIndex(0);
        grid.CreateRenderList([.. items.Take(3)], options, -1);
        grid.DestroyRenderByIndex(0);
        grid.CreateRenderList([], options, -1);
        // A destroyed cell can remain among the children until the next step, hence the question
        // for Gone.
        Assert.DoesNotContain(grid.Transform.Children, c => c.Owner.Active && !c.Owner.Gone);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_slot_tells_whether_enough_is_there_also_below_a_hidden_page()
    {
        // Everything is set while the page is hidden. The slot has to remember listener, item and
        // number until it is shown.
        var page = new SceneObject("page", typeof(RectNode)) { Active = false };
        page.Transform.SetParent(Canvas, false);
        var slot = ObjectTemplate.Parse("""<object name="slot" size="72,72"><UIBaseItemRender/></object>""").Create<UIBaseItemRender>(page.Transform);
        SceneObject? clicked = null;
        slot.AddClickEventListen(cell => clicked = cell);
        slot.isShowNum(true);
        slot.SetData(0, Item(Bread), null, 2);
        page.Active = true;
        Steps(1);
        var cell = slot.getUIItemRender()!;
        // Counted is what the player owns, here 0 of the 2 needed, and not the number in the item;
        // too few are written in red.
        Assert.Equal("<color=#ff0000ff>0/2</color>", Util.Get<Text>(cell, "itemInfoGroup/numTxt_parant/num")!.Value);
        // Being shown late must not have made a second cell.
        Assert.Single(slot.Transform.Children);
        Click(cell.Owner);
        Assert.Same(cell.Owner, clicked);
        Assert.False(slot.refreshNumEnough());
        Assert.Equal(Bread, cell.getPropID());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Scripts_fill_lists_with_tables()
    {
        var grid = Grid();
        // Lua tables count from 1 and the list from 0, so index 2 means the third item. The third
        // argument comes as nothing, as true and as a number, and each form has to find its
        // overload.
        var script = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText("""
            return function(list, options, cell, clicked)
                local function item(id)
                    local made = PropVo()
                    made.propId = id
                    return made
                end
                list.RenderPrefab = ObjectTemplate.Of(cell)
                list:SetClickFun(function(index, data) clicked:Add(index .. " " .. data.propId) end)
                list:CreateRenderList({ item(1001), item(1002) }, options)
                list:CreateRenderList({ item(1003) }, options, true)
                list:CreateRenderList({ item(1001), item(1003), item(3001) }, options, 3)
                return list:GetCreateRenderLength(), list:GetRenderCompentData(2).propId, list:GetRenderCompent(1):getPropID()
            end
            """)[0]!;
        var clicked = new List<string>();
        // Lua gives whole numbers back as long, hence the L.
        Assert.Equal([3L, 3001L, 1003L], script.Call(grid, options, Cell(null).Owner, clicked));
        Click(grid.GetRenderByIndex(1)!);
        Assert.Equal(["1 1003"], clicked);
        Assert.Empty(Errors);
    }

    static void Click(SceneObject cell) => cell.GetComponent<IPointerClick>()!.OnPointerClick(new PointerEvent());

    [Fact]
    public void While_the_warehouse_is_open_a_single_click_waits_for_a_second()
    {
        var cell = Cell(Item(Bread));
        var clicks = 0;
        cell.AddClickEventListen(_ => clicks++);
        Click(cell.Owner);
        Assert.Equal(1, clicks);
        DataManager.IsWarehouseOpen = true;
        Click(cell.Owner);
        // Two clicks 9 steps apart count as a double click, and neither is reported as a single
        // one.
        Steps(9);
        Click(cell.Owner);
        Steps(30);
        Assert.Equal(1, clicks);
        Click(cell.Owner);
        // After 20 steps the waiting is over, so these two are single clicks: 1 + 2 = 3.
        Steps(20);
        Click(cell.Owner);
        Steps(20);
        Assert.Equal(3, clicks);
        // With this option a click is told at once, even while the warehouse is open.
        options.respondClick = true;
        Click(cell.Owner);
        Assert.Equal(4, clicks);
        object? wanted = null;
        cell.AddBuyLinkEventListen(data => wanted = data);
        // In this state a click goes to the listener for buying, with the data of the cell.
        cell.setAddState(true);
        Click(cell.Owner);
        Assert.Same(cell.BaseData, wanted);
    }

    [Fact]
    public void Cells_of_slots_that_are_gone_serve_again()
    {
        var cells = Enumerable.Range(0, 12).Select(_ => Cell(Item(Bread))).ToArray();
        foreach (var cell in cells) Objects.Destroy(cell.Transform.Parent!.Owner);
        Steps(1);
        // The pool takes back ten cells; the other two of the twelve are destroyed.
        Assert.Equal(10, cells.Count(cell => cell.Alive()));
        Assert.Contains(Cell(Item(Card)), cells);
        // One of the ten has just been lent again.
        Assert.Equal(9, SceneObject.Find("GameItemPool", true)!.Transform.ChildCount);
    }

    [Theory]
    [InlineData(FlayType.MOVE_SCALE, 0.2f)]
    [InlineData(FlayType.MOVE_SCALE1, 1f)]
    [InlineData(FlayType.JUST_MOVE, 1f)]
    [InlineData(FlayType.JUST_BAG_MOVE, 1f)]
    public void An_item_flies_and_tells_its_end_once(FlayType type, float scale)
    {
        var arrived = 0;
        var target = Canvas.PointToWorld(new(200, -100, 0));
        UIMiscUtils.setPropFlay(Item(Bread), Canvas.Position, target, 0.5f, (int)type, _ => arrived++, Ease.InQuart, 0);
        // Starts the flight right away, so that the flying cell can be found in the next line.
        PropFlyManager.getInstance().Update();
        var flying = ui.GetParentTransform((int)UICanvasType.TopPopupCanvas)!.Find("UIItemBase(Clone)")!;
        Vector3 place = default, size = default;
        // Keeps place and size from before each step, because the cell is gone as soon as it
        // arrives.
        for (var i = 0; i < 40 && arrived == 0; i++)
        {
            (place, size) = (flying.Position, flying.LocalScale);
            Steps(1);
        }
        Assert.Equal(1, arrived);
        // The last place seen is one step before the end, and InQuart is fastest there, so a
        // quarter of the way is allowed.
        Assert.InRange(Vector3.Distance(place, target), 0, Vector3.Distance(Canvas.Position, target) * 0.25f);
        Assert.Equal(scale, size.X, 0.2f);
        Assert.False(flying.Alive());
        // Goes on after the arrival to catch a second report.
        Steps(20);
        Assert.Equal(1, arrived);
    }

    [Fact]
    public void Rewards_pop_in_one_after_another()
    {
        var done = 0;
        EventManager.getInstance().Add("CreatePropListComplete", (_, _) =>
        {
            done++;
            return false;
        });
        var row = Made<CreateAniPropList>("<RowLayout Spacing=\"8\"/><CreateAniPropList/>");
        row.createRenderList([Item(Bread), "no item", new ShowPropBase { propId = Card, num = 2 }, Item(Helmet)], options);
        var seen = new List<int>();
        for (var i = 0; i < 40; i++)
        {
            Steps(1);
            var shown = row.Transform.Children.Count(c => c.Find("render")!.Owner.Active);
            // Notes only changes of the count, so [1, 2, 3] means that no two rewards came in the
            // same step.
            if (seen.LastOrDefault() != shown) seen.Add(shown);
        }
        Assert.Equal([1, 2, 3], seen);
        Assert.Equal(1, done);
        // "no item" is neither shown nor given a place, so the card moves up to index 1.
        Assert.Equal(Card, row.getItemRender(1)!.getPropID());
        Assert.Equal(3 * 84 + 2 * 8, row.getWidth());
        row.needPlayAni = false;
        row.setPropList([Item(Helmet)]);
        // Without the animation the end is told within the call, before any step.
        Assert.Equal(2, done);
        // The two cells that are too many are hidden, not removed.
        Assert.Equal([true, false, false], row.Transform.Children.Select(c => c.Owner.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_is_missing_costs_a_line()
    {
        // Replaces the script of the cells by one that fails whenever it is given an item.
        UIManager.getInstance().luaUIManager!.Set("GetUIItemRender", GameLuaClient.GetMainLuaState()!.DoText("return function() return { setItemInfo = function() error('broken') end } end")[0]);
        for (var i = 0; i < 20; i++) Cell(Item(Bread));
        // Twenty cells fail in the same way, but the failure is written down once, so a broken
        // script can't flood the log.
        Assert.Single(Errors);
        Complaints.Clear();
        var cell = Cell(Item(Bread));
        Complaints.Clear();
        cell.curQualityEffectName = "nowhere";
        for (var i = 0; i < 5; i++) cell.getQualityEffectObj("nowhere");
        Steps(3);
        Assert.InRange(Errors.Count(), 0, 1);
        Assert.Null(cell.qualityEffectObject);
        Complaints.Clear();
        // The same holds for a missing picture: five attempts, one message.
        for (var i = 0; i < 5; i++) UIResManager.getInstance().changeImgSprite(cell.icon, "UITexture/Icons/nowhere.png", false);
        Assert.Single(Errors);
    }

    [Fact]
    public void The_page_of_items_works()
    {
        Open("ItemCells");
        Assert.Equal("<color=#e0e9e8>Bread</color>", Word("ItemCells", "chosen/name"));
        Click(Node("ItemCells", "list/cells").Transform.Child(3).Owner);
        Assert.Equal("Gives you a new name.", Word("ItemCells", "chosen/about"));
        Assert.Equal("Rename card", Word("ItemCells", "row/Text"));
        // Pressed one after another without a step between them, so their effects run at the same
        // time.
        foreach (var button in new[] { "fly", "light", "gray", "fewer", "open" }) Press("ItemCells", button);
        Steps(60);
        Assert.Equal(32, Node("ItemCells", "list/cells").Transform.Children.Count(c => c.Owner.Active));
        ui.Close("ItemCells");
        Steps(3);
        Assert.Empty(Errors);
    }
}
