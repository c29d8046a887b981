/*
 * Runs the warehouse page: setShowItemList gathers the exchange offers and the stored pieces that
 * pass the filters, and onItemRender draws that list into the cells. Filter changes, warehouse
 * events and the switch of mode rebuild the list first and redraw the cells after it. In destroy
 * mode clicks collect pieces for one common command; the choice is kept by warehouse index,
 * because a cell can be drawn again for another piece. The static IsDestroyState is shared with
 * GuildWarehouseItemRender, whose clicks depend on it. OnShow starts watching the warehouse, and
 * hiding or closing ends it.
 */
using System.Text;

namespace Client;

/// <summary>The page of the guild's warehouse: what it holds, who gave and took what, and the ways to do so.</summary>
[LuaVisible]
public sealed class GuildWarehouse : UIFrameElementBase
{
    /// <summary>
    /// FirstExchange starts the made-up indexes of the exchange offers, so the third offer gets
    /// 1000 + 2 = 1002. Ring and Bracelet are values of pos that IsPlain leaves out.
    /// </summary>
    const int FirstExchange = 1000, FilterOffset = 3, Ring = 2, Bracelet = 5, FewFreeSlots = 9;
    const byte DestroyChosen = 2, MemberClear = 3;
    const double FirstWeek = 7;

    /// <summary>Pieces are being chosen for all at once.</summary>
    public static bool IsDestroyState { get; private set; }

    static string[]? rankNames, qualityNames;

    InlineText? warehouseLog;
    Toggle? jobCheck;
    Dropdown? equipRankCheck, equipQualityCheck;
    ScrollList? equipItemList;
    Text? scoreText, btnLabel1, btnLabel2, jobLabel;
    SceneObject? batchProcessBtn, memberClearBtn, girlImg;
    /// <summary>
    /// Warehouse indexes of the chosen pieces, in the order of choosing. This list is what gets
    /// sent; the marks on the cells merely follow it.
    /// </summary>
    readonly List<uint> destroyItemIndexList = [];
    /// <summary>
    /// The cells that show a mark now, kept so that cancelSelectState can take the marks off
    /// without a redraw.
    /// </summary>
    readonly List<GuildWarehouseItemRender> selectItemRenderList = [];
    /// <summary>
    /// A cell's index is a position in this list: offers first, then stored pieces.
    /// </summary>
    readonly List<GuildWarehouseItemInfo> showItemList = [];
    ItemRenderParam? defaultParam;
    float logContentMinHeight;

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();
    static bool Manages => Guilds.canChangeGuildData(GuildManager.GuildOptType.WAREHOUSE);

    public static string[] rankNameArr => rankNames ??= GuildTexts.Ranks;

    /// <summary>All but the first take the word for "and below".</summary>
    public static string[] qualityNameArr => qualityNames ??= GuildTexts.Qualities;

    public bool IsDonateEquipUIOpen => UI.IsShow(UINameDict.GuildDonateEquip);
    public void closeDonateEquipWin() => UI.Show(UINameDict.GuildDonateEquip);

    public override void Init()
    {
        base.Init();
        warehouseLog = this.Part<InlineText>("Scroll View/Viewport/Content");
        logContentMinHeight = this.Part<RectNode>("Scroll View")?.Height ?? 0;
        warehouseLog?.OnHrefClick = (_, key, _) => onPropLinkClick(key);
        jobCheck = this.Part<Toggle>("checkBox");
        jobLabel = this.Part<Text>("checkBox/Label");
        equipRankCheck = this.Part<Dropdown>("equipRank");
        equipQualityCheck = this.Part<Dropdown>("equipQuality");
        scoreText = this.Part<Text>("scoreText");
        batchProcessBtn = this.Part("batchProcessBtn");
        btnLabel1 = this.Part<Text>("batchProcessBtn/Label");
        btnLabel2 = this.Part<Text>("donateEquipBtn/Label");
        memberClearBtn = this.Part("memberClearBtn");
        girlImg = this.Part("Girl");
        jobCheck?.OnChanged.Add(_ => Refilter());
        equipRankCheck?.OnChanged.Add(_ => Refilter());
        equipQualityCheck?.OnChanged.Add(_ => Refilter());
        registerBtnClick("batchProcessBtn", _ => onBatchProcessBtnClick());
        registerBtnClick("memberClearBtn", _ => onMemberClearBtnClick());
        registerBtnClick("donateEquipBtn", _ => onDonateEquipBtnClick());
        equipItemList = this.Part<ScrollList>("equipList");
        defaultParam = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, true);
        defaultParam.CanOperate = true;
        if (!equipItemList.Alive()) return;
        defaultParam.clipRect = UIMiscUtils.getUIClipRect(equipItemList.Owner, UICanvasType.PopupCanvas);
        equipItemList.onItemRender = onItemRender;
        // The count stays fixed at one cell for each grid and offer, so 100 grids and 3 offers
        // make 103 cells. Filtering doesn't change it; cells past the end of showItemList are
        // drawn empty.
        equipItemList.SetChildCount(Guilds.warehouseGridNum + Guilds.exchangeItems.Length, false);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_WAREHOUSE_ITEM, onUpdateWarehouseItem);
        registEventListen(GuildEvent.UPDATE_WAREHOUSE_OPTLOG, (_, _) => setWarehouseLog(true));
        registEventListen(GuildEvent.UPDATE_GUILD_CONTRIBUTE, (_, _) => setWarehouseScore());
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        Guilds.isWarehouseUIOpen = true;
        Guilds.updateWarehouseBetterEquipPrompt();
        Guilds.watchOrQuitWarehouse(true);
        // Must come before the calls below, since the filters, the list and the button labels all
        // read it.
        IsDestroyState = false;
        setDropDownList();
        setWarehouseScore();
        setWarehouseLog(false);
        setShowItemList();
        equipItemList.OrNull()?.ReBuild();
        batchProcessBtn.OrNull()?.Active = Manages;
        setOptBtnState();
    }

    public override void OnHide()
    {
        base.OnHide();
        resetData();
        cancelSelectState();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        resetData();
    }

    /// <summary>
    /// Undoes what OnShow began, both on hiding and on closing the main frame. The open question
    /// goes too, as the choice it asks about has just been cleared.
    /// </summary>
    void resetData()
    {
        IsDestroyState = false;
        Guilds.isWarehouseUIOpen = false;
        Guilds.watchOrQuitWarehouse(false);
        destroyItemIndexList.Clear();
        UI.Close(UINameDict.GuildDonateEquip);
        UI.HideOwnQuestion();
    }

    /// <summary>
    /// Puts the three filters back to their first state, as the options and the meaning of the
    /// check box change with the mode. It doesn't rebuild the list; both callers do that
    /// afterwards.
    /// </summary>
    void setDropDownList()
    {
        var below = IsDestroyState ? GuildTexts.AndBelow : "";
        Fill(equipRankCheck, rankNameArr);
        Fill(equipQualityCheck, [qualityNameArr[0], .. qualityNameArr[1..].Select(name => string.Format(name, below))]);
        jobCheck.OrNull()?.SetQuietly(false);
        jobLabel.OrNull()?.Value = IsDestroyState ? GuildTexts.PlainPieces : GuildTexts.MyJob;
    }

    /// <summary>
    /// Needs at least one option, because options[0] becomes the caption.
    /// </summary>
    static void Fill(Dropdown? list, string[] options)
    {
        if (!list.Alive()) return;
        list.ClearOptions();
        list.AddOptions(options);
        list.SetQuietly(0);
        list.Caption?.Value = options[0];
    }

    /// <summary>
    /// Drops the old choice first, so the plain pieces added below can't be in it twice. They are
    /// taken from the freshly filtered list, and the redraw comes last because onItemRender reads
    /// the marks from the choice.
    /// </summary>
    void Refilter()
    {
        if (IsDestroyState) cancelSelectState();
        setShowItemList();
        // What comes later isn't chosen by itself, nor what was left out.
        if (IsDestroyState && jobCheck.OrNull()?.On == true) destroyItemIndexList.AddRange(showItemList.Where(IsPlain).Select(item => item.index));
        equipItemList.OrNull()?.UpdateAllChild();
    }

    /// <summary>
    /// Decides what the check box picks in destroy mode: stored pieces with at most one star that
    /// are neither ring nor bracelet and not forged. A piece without epicProp counts as having no
    /// stars.
    /// </summary>
    static bool IsPlain(GuildWarehouseItemInfo item) => !item.isClientExchangeItem && (item.propVo.epicProp?.jiPinStar ?? 0) <= 1
        && GameTblManager.getInstance().getPropBaseVo(item.propVo.propId)?.pos is not (Ring or Bracelet)
        && !PropManager.getInstance().isForged(item.propVo);

    bool Redraw()
    {
        setShowItemList();
        equipItemList.OrNull()?.UpdateAllChild();
        return true;
    }

    /// <summary>
    /// Compares showItemList, which still holds the former state, with the new warehouse list, so
    /// the redraw has to come last. If index 12 held thisId 501 and now holds 777 or nothing, 12
    /// leaves the choice.
    /// </summary>
    bool onUpdateWarehouseItem(string eventName, object? data)
    {
        // Another piece in the place of a chosen one isn't chosen.
        destroyItemIndexList.RemoveAll(index => showItemList.Find(shown => shown.index == index)?.propVo.thisId
            != Guilds.warehouseItemList?.FirstOrDefault(item => item.index == index)?.propVo.thisId);
        return Redraw();
    }

    /// <summary>
    /// Turns a dropdown position into a table value, where 0 means no filter: position 0 or a
    /// missing list gives 0, position 1 gives 1 + 3 = 4.
    /// </summary>
    static int Filter(Dropdown? list) => list.Alive() && list.Value >= 1 ? list.Value + FilterOffset : 0;

    void setShowItemList()
    {
        showItemList.Clear();
        for (var i = 0; i < Guilds.exchangeItems.Length; i++)
        {
            // Empty entries are skipped, but the others keep the index of their place in
            // exchangeItems.
            if (Guilds.exchangeItems[i] == 0) continue;
            var offer = new PropVo { propId = Guilds.exchangeItems[i] };
            offer.propPos.gridType = (uint)GridType.GRIDTYPE_GUILD_WAREHOUSE;
            showItemList.Add(new() { isClientExchangeItem = true, index = (uint)(FirstExchange + i), propVo = offer });
        }
        var (rank, quality, mine) = (Filter(equipRankCheck), Filter(equipQualityCheck), jobCheck.Alive() && jobCheck.On);
        var job = mine ? GameMain.getInstance().m_SelfPlayer.getJob(true) : 0;
        foreach (var item in Guilds.warehouseItemList ?? [])
        {
            // A piece without a row in the table can't be filtered and isn't shown.
            if (GameTblManager.getInstance().getPropBaseVo(item.propVo.propId) is not { } row) continue;
            // Rank must match exactly. Quality must match too, except in destroy mode, where it is
            // an upper limit: with 5 chosen, qualities 4 and 5 both stay, while otherwise 4 is
            // left out.
            if (rank != 0 && row.rankLv != rank || quality != 0 && (IsDestroyState ? row.qualityLv > quality : row.qualityLv != quality)) continue;
            // In destroy mode the check box stands for plain pieces, not for the player's job, so
            // the job doesn't filter there.
            if (!IsDestroyState && !row.canWearByJob(job)) continue;
            showItemList.Add(item);
        }
        onRefreshMemberClearBtnState();
    }

    void onItemRender(int index, Transform cell)
    {
        if (cell.GetComponent<GuildWarehouseItemRender>() is not { } render) return;
        var item = index < showItemList.Count ? showItemList[index] : null;
        render.AddClickEventListen(onItemClick);
        render.SetData(index, item, defaultParam);
        render.setSelectImage("UITexture/common/FrameImage/checkMark.png");
        // Has to follow SetData, which takes the mark off when it draws a piece.
        Mark(render, IsDestroyState && item != null && destroyItemIndexList.Contains(item.index));
    }

    /// <summary>
    /// Removing before adding keeps a cell in the list once at most, however often it is drawn.
    /// </summary>
    void Mark(GuildWarehouseItemRender render, bool chosen)
    {
        render.setSelectImageState(chosen);
        selectItemRenderList.Remove(render);
        if (chosen) selectItemRenderList.Add(render);
    }

    void onItemClick(SceneObject cell)
    {
        if (!IsDestroyState || cell.GetComponent<GuildWarehouseItemRender>() is not { itemInfo: { isClientExchangeItem: false } item } render) return;
        // The cell has already flipped its mark before calling this, so the state read here is the
        // new one and must not be flipped again.
        var chosen = render.isWarehouseItemSelect();
        destroyItemIndexList.Remove(item.index);
        if (chosen) destroyItemIndexList.Add(item.index);
        Mark(render, chosen);
    }

    void cancelSelectState()
    {
        foreach (var render in selectItemRenderList)
            if (render.Alive()) render.setSelectImageState(false);
        selectItemRenderList.Clear();
        destroyItemIndexList.Clear();
    }

    void onBatchProcessBtnClick()
    {
        // The button's visibility was set in OnShow, and the right may have changed since then.
        if (!Manages) return;
        IsDestroyState = !IsDestroyState;
        // Leaving the mode by this button gives up the choice without destroying anything.
        if (!IsDestroyState) cancelSelectState();
        setDropDownList();
        Redraw();
        setOptBtnState();
    }

    void setOptBtnState()
    {
        btnLabel1.OrNull()?.Value = IsDestroyState ? GuildTexts.Done : GuildTexts.Select;
        btnLabel2.OrNull()?.Value = IsDestroyState ? GuildTexts.Destroy : GuildTexts.Give;
    }

    void onDonateEquipBtnClick()
    {
        if (!IsDestroyState) UI.Show(UINameDict.GuildDonateEquip);
        else if (destroyItemIndexList.Count == 0) GuildManager.Refuse(GuildTexts.NothingSelected);
        else
        {
            // A copy of the choice at the time of asking. The question holds while the current
            // choice is the same, in the same order, so a yes can't apply to pieces picked or
            // dropped later.
            var asked = destroyItemIndexList.ToArray();
            UIManager.Ask(GuildTexts.DestroySelected, onConfirmDestroyClick, holds: () => destroyItemIndexList.SequenceEqual(asked));
        }
    }

    void onConfirmDestroyClick()
    {
        // Exchange offers can't be among these indexes, because onItemClick and IsPlain both leave
        // them out.
        Guilds.sendWarehouseOptCmd(DestroyChosen, 0, null, [.. destroyItemIndexList.Select(index => (ushort)index)]);
        destroyItemIndexList.Clear();
    }

    void onRefreshMemberClearBtnState()
    {
        // With 100 grids and 92 pieces this gives 101 - 92 = 9, so the button appears; with 91 it
        // gives 10 and the button stays hidden. A list that hasn't come counts as empty.
        var free = Guilds.warehouseGridNum + 1 - (Guilds.warehouseItemList?.Length ?? 0);
        memberClearBtn.OrNull()?.Active = !Manages && free <= FewFreeSlots;
    }

    /// <summary>
    /// Up to and including day 7 the first message is asked. The question holds while the button is
    /// active, so it lapses when the warehouse has enough room again.
    /// </summary>
    void onMemberClearBtnClick() =>
        UIManager.Ask(TimeUtils.openDay() <= FirstWeek ? Guilds.memberClearWarehouseMsg1 : Guilds.memberClearWarehouseMsg2,
            () => Guilds.sendWarehouseOptCmd(MemberClear, 0, null, null), dark: true, holds: () => memberClearBtn.OrNull()?.Active == true);

    bool setWarehouseScore()
    {
        // Until the server has told, there is none.
        scoreText.OrNull()?.Value = string.Format(GuildTexts.WarehousePoints, Guilds.curWarehouseScore == uint.MaxValue ? 0 : Guilds.curWarehouseScore);
        return true;
    }

    bool setWarehouseLog(bool isUpdate)
    {
        if (!warehouseLog.Alive()) return true;
        var lines = new StringBuilder();
        // Entries are numbered from 1, and the number goes into the link. An entry that can't be
        // formatted still takes a line, so the text is empty just when there are no entries.
        for (var i = 0; i < (Guilds.warehouseLogList?.Length ?? 0); i++) lines.Append(getFormatLogStr(i + 1, Guilds.warehouseLogList![i])).Append('\n');
        warehouseLog.Value = lines.ToString();
        // Opening the page leaves the picture as it is; an update of the log decides whether it
        // shows.
        if (isUpdate) girlImg.OrNull()?.Active = lines.Length == 0;
        // Measured after the text is set, and at least as high as the scroll view.
        warehouseLog.Node.SizeDelta = new(warehouseLog.Node.SizeDelta.X, Math.Max(warehouseLog.PreferredHeight, logContentMinHeight));
        return true;
    }

    public static string getFormatLogStr(int number, GuildWarehouseLogInfo? entry)
    {
        if (entry == null || GameTblManager.getInstance().getPropBaseVo(entry.propVo.propId) is not { } row) return "";
        // Kinds above 3 get no wording, and a quality outside the colour table is drawn white.
        var deed = entry.optType <= 3 ? GuildTexts.Deeds[entry.optType] : "";
        var colour = row.qualityLv >= 0 && row.qualityLv < PropDict.qualityColor.Length ? PropDict.qualityColor[row.qualityLv] : "ffffff";
        return $"[{TimeUtils.GetDateTime(entry.time):MM - dd HH: mm}]<color=#6cdce0>{UIMiscUtils.getRoleShowName(entry.name)}</color>{deed}"
            + $"[hyperlk_{number}#<color=#{colour}>{row.name}</color>]";
    }

    void onPropLinkClick(string key)
    {
        const int itemTips = 2;
        // Takes the number back out of the link: hyperlk_3 gives 3 and opens entry 2 of the array.
        // Keys that don't parse or lie outside the present log are ignored.
        if (int.TryParse(key.Replace("hyperlk_", ""), out var number) && number >= 1 && number <= (Guilds.warehouseLogList?.Length ?? 0))
            ToolTipsManager.getInstance().showToolTips(itemTips, Guilds.warehouseLogList![number - 1].propVo, true);
    }
}
