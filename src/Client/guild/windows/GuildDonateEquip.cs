/*
 * Shows the pieces of the player's bag that may go into the guild's warehouse. Init makes the
 * cells and one render parameter that they share; Show and each warehouse update then go through
 * setDonateEquipList, which has setCanDonateEquip pick the pieces and matches the cells to them.
 * Nothing is kept between two fillings but the cells, so the list follows the bag as it stands at
 * that moment.
 */
namespace Client;

/// <summary>What of the bag the guild's warehouse takes. The item's own tooltip gives it.</summary>
public sealed class GuildDonateEquip : UIControllerBase
{
    const int CellsAtFirst = 30, Equipment = 1;

    RenderListCreater? donateEquipList;
    ItemRenderParam? equipRenderParam;

    public override void Init()
    {
        base.Init();
        donateEquipList = this.Part<RenderListCreater>("equipList/Viewport/Content");
        registerBtnClick("CloseButton", _ => Close());
        equipRenderParam = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        equipRenderParam.CanOperate = true;
        equipRenderParam.iconEffectLayer = "PopUI";
        if (this.Part("equipList") is { } list) equipRenderParam.clipRect = UIMiscUtils.getUIClipRect(list, UICanvasType.PopupCanvas);
        donateEquipList?.PreCreateRenderList(CellsAtFirst, equipRenderParam);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_WAREHOUSE_ITEM, onUpdateWarehouseItem);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        regestMonseButtonDownClose([this.Part("frameImage")?.Transform]);
        setDonateEquipList();
    }

    // The tooltip that gives the piece lies outside.
    public override void onClickRegestTransformCallBack()
    {
        var ui = UIManager.getInstance();
        if (!ui.IsShow(UINameDict.EquipToolTips) && !ui.IsShow(UINameDict.ItemToolTips)) Close();
    }

    bool onUpdateWarehouseItem(string eventName, object? data)
    {
        setDonateEquipList();
        return true;
    }

    void setDonateEquipList()
    {
        if (!donateEquipList.Alive()) return;
        var pieces = new List<PropVo>();
        setCanDonateEquip(pieces);
        // Cells past the last piece are hidden, not destroyed. With 30 cells and 12 pieces, cells
        // 12 to 29 are hidden and 0 to 11 are filled.
        for (var i = pieces.Count; i < donateEquipList.GetCreateRenderLength(); i++) donateEquipList.setRenderActive(i, false);
        for (var i = 0; i < pieces.Count; i++) donateEquipList.CreateOrUpdateRender(pieces[i], i, equipRenderParam);
    }

    /// <summary>
    /// Appends to the given list without clearing it, so the caller hands in an empty one. A null
    /// bag counts as empty. Both quality bounds are included, and a null item or one without
    /// epicProp fails the pattern.
    /// </summary>
    public static void setCanDonateEquip(List<PropVo> list)
    {
        var rules = GuildManager.getInstance();
        foreach (var item in PropManager.getInstance().getPropListByGridType((uint)GridType.GRIDTYPE_COMMON, false)?.Values ?? Enumerable.Empty<PropVo>())
            if (item is { addLevel: <= 0, isBind: not 1, epicProp.jiPinStar: not 0 }
                && GameTblManager.getInstance().getPropBaseVo(item.propId) is { propType: Equipment } row
                && row.rankLv >= rules.donateNeedRank && row.qualityLv >= rules.donateNeedMinQuality && row.qualityLv <= rules.donateNeedMaxQuality)
                list.Add(item);
    }
}
