/*
 * Keeps the list of ways to become stronger and shows it as a popup menu. A prompt-mark event
 * names a condition; Refresh updates that condition's bit in its way, Rebuild filters and sorts
 * the ways into showMenuList, and Tell announces whether any remain. The ways and their bits live
 * in DataManager's changeStrongDic, not here. Init has to supply the scene nodes before showMenu
 * can display anything; showMenu then sets the flags, fills the rows and places the popup, and a
 * press outside hides it.
 */
namespace Client;

/// <summary>The list of ways to become stronger: each is offered while one of its red-dot conditions is lit.</summary>
[LuaVisible]
public sealed class ChangeSrongerManager : IGameDataManager
{
    public const int DEFAULT_MENU_WIDTH = 129;
    const int showItemNum = 4, MostInShortList = 3, LaterDays = 8;
    const int FirstRecharge = 49, LowVip = 50, LimitedOffer = 51, DailyReward = 52;

    static ChangeSrongerManager? instance;

    RectNode? popMenu, itemRender, popList, flagForm, dayFlagForm, limitbuyFlagForm;
    ScrollView? popScrollList;
    /// <summary>
    /// The clones that Fill made. They outlive a mere hiding of the menu and are destroyed at the
    /// next Fill or by clearPopupMenu.
    /// </summary>
    readonly List<SceneObject> renderList = [];
    float h, contentHeight, flagH, dayflagH;
    bool needShowStrongerBtn = true;
    List<changeStrongerVo> showMenuList = [];

    /// <summary>The button that opens it: a press there is no press outside.</summary>
    public Transform? btnTrans { get; set; }
    public bool isShowEffect { get; set; } = true;

    public static ChangeSrongerManager getInstance() => instance ??= new ChangeSrongerManager();

    static DataManager Data => DataManager.getInstance();
    static EventManager Events => EventManager.getInstance();
    static MainPlayer? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    ChangeSrongerManager()
    {
        Data.addGameDataManager(this);
        Events.Add(GameEvent.UPDATE_PROMPTMARK, onUpdatePromptMark);
        // Bits from before the connection was lost may be stale, so they are all cleared and read
        // again before listeners are told.
        Events.Add(NetEvent.RECONNECT_SUCCEED, (_, _) =>
        {
            clear();
            RefreshAll();
            Tell();
            return false;
        });
        // Conditions may have been lit before anybody asked.
        RefreshAll();
    }

    [LuaHidden]
    public void Init(SceneObject menu)
    {
        popMenu = menu.Part<RectNode>("popMenu");
        itemRender = menu.Part<RectNode>("popMenu/item");
        popScrollList = menu.Part<ScrollView>("popMenu/popList");
        popList = menu.Part<RectNode>("popMenu/popList/Viewport/content");
        flagForm = menu.Part<RectNode>("popMenu/flag");
        dayFlagForm = menu.Part<RectNode>("popMenu/dayCharge");
        limitbuyFlagForm = menu.Part<RectNode>("popMenu/limitBuyCharge");
        h = itemRender?.Height ?? 0;
        // The resting heights of the flags are taken once. showMenu subtracts from these and not
        // from the current position, so repeated openings do not push the flags further down.
        flagH = flagForm?.LocalPosition.Y ?? 0;
        dayflagH = dayFlagForm?.LocalPosition.Y ?? 0;
        // The row template is switched off as well, which is why Fill has to activate each clone.
        foreach (var part in new[] { itemRender, flagForm, dayFlagForm, limitbuyFlagForm, popMenu }) Show(part, false);
        GameMain.onUIClickCallBack += onPressed;
    }

    static void Show(RectNode? part, bool shown) => part.OrNull()?.Owner.Active = shown;

    /// <summary>
    /// Without a player the level is null, the comparison is false and the menu counts as closed to
    /// him.
    /// </summary>
    public bool isOpen() => needShowStrongerBtn && Own?.level >= Data.changeStrongerOpenLv;
    public bool isHavaChangeNum() => showMenuList.Count > 0;

    public void onClearGameData() => clear();

    /// <summary>
    /// Empties bits and list together but sends no event; a caller that wants listeners to know
    /// calls Tell afterwards.
    /// </summary>
    public void clear()
    {
        foreach (var way in Data.changeStrongDic.Values) way.bitState.clearAllState();
        showMenuList = [];
    }

    bool onUpdatePromptMark(string eventName, object? condition)
    {
        // A payload that is no string, or a condition that Refresh turns down, leaves the list as
        // it is and tells nobody.
        if (condition is string name && Refresh(name))
        {
            Rebuild();
            Tell();
        }
        return false;
    }

    void RefreshAll()
    {
        foreach (var condition in Data.changeConditionStrDic.Keys) Refresh(condition);
        Rebuild();
    }

    /// <summary>
    /// Returns whether the bit was written, not whether it changed. The list is stale until Rebuild
    /// runs, which lets RefreshAll go through all conditions and sort once.
    /// </summary>
    bool Refresh(string condition)
    {
        if (!Data.changeConditionStrDic.TryGetValue(condition, out var id) || !Data.changeStrongDic.TryGetValue(id, out var way)) return false;
        // Below the required reincarnation level the bit keeps its old state. While there is no
        // player data yet, this check is passed over.
        if (way.reincarnateLevel > 0 && Own?.mainData is { } own && own.reincarnationeLevel < way.reincarnateLevel) return false;
        // The bit number is the place in promptName plus one: for ["a", "b"], condition "b" has
        // bit 2. Reordering promptName therefore moves the bits.
        way.bitState.setState(GamePromptMarkManager.getInstance().IsLit(condition), 1 + Array.IndexOf(way.promptName, condition));
        return true;
    }

    /// <summary>
    /// A lower priotity comes first and the id settles ties, so the order is stable. A funcative of
    /// 0 needs no open function.
    /// </summary>
    void Rebuild() => showMenuList =
    [
        .. Data.changeStrongDic.Values.Where(way => way.bitState.isUse() && (way.funcative == 0 || Data.isFunctionOpen(way.funcative)))
            .OrderBy(way => way.priotity).ThenBy(way => way.id),
    ];

    void Tell() => Events.Send(GameEvent.UPDATE_CHANGSTRONG, isHavaChangeNum() ? 1 : 0);

    public void setStrongerBtnShowState(bool state)
    {
        if (needShowStrongerBtn == state) return;
        needShowStrongerBtn = state;
        Events.Send(GameEvent.UPDATE_CHANGSTRONGBTN_STATE);
    }

    /// <summary>The way that a recharge would open now.</summary>
    public changeStrongerVo? getSpecialVo()
    {
        const int offer = 14, laterFunction = 1200, firstWeek = 7, vip = 4;
        // The first case that holds wins, so the order is the precedence. A player who has
        // recharged, has VIP level 4 and gets no limited offer reaches the last case, which needs
        // function 1200 and at least day 8.
        var id = !Data.hasCharge() ? FirstRecharge
            : GameMain.getInstance().getSelfVipLv() < vip ? LowVip
            : AutoTriggerManager.getInstance().checkAutoTrigger(offer, false) && !Data.hasDayChargeCompelete() ? LimitedOffer
            : Data.isFunctionOpen(laterFunction) && TimeUtils.openDay() > firstWeek ? DailyReward : 0;
        return Data.changeStrongDic.GetValueOrDefault(id);
    }

    public List<changeStrongerVo> getTopThreeList()
    {
        // The special way takes the first place without being looked up in showMenuList. The
        // others follow in list order, and the cut to three comes last, so it can only push out
        // the later ones.
        List<changeStrongerVo> list = getSpecialVo() is { } special ? [special] : [];
        list.AddRange(showMenuList.Where(way => way.needReliveShow));
        return list[..Math.Min(list.Count, MostInShortList)];
    }

    [LuaHidden] public bool IsMenuOpen => popMenu.Alive() && popMenu.Owner.Active;

    /// <summary>Opens it below a point, or above with another direction than 0; an open one closes.</summary>
    public void showMenu(Vector3 btnPos, int width, int dir)
    {
        // The window manager brings the template.
        if (UIManager.getInstance().m_changeStrongerMenuUI == null || !popMenu.Alive()) return;
        if (IsMenuOpen)
        {
            hidePopMenu();
            return;
        }
        ShowFlags();
        // Fill has to run before showPopupMenu, which takes the popup's height from the
        // contentHeight computed there.
        var shown = Fill();
        // One row needs no shift, and each further visible row lowers the flags by 23: four rows
        // give 69.
        var lower = shown < 2 ? 0 : 23 * shown - 23;
        Put(flagForm, flagH - lower);
        Put(dayFlagForm, dayflagH - lower);
        Put(limitbuyFlagForm, dayflagH - lower);
        showPopupMenu(btnPos, dir);
    }

    static void Put(RectNode? flag, float y) => flag.OrNull()?.LocalPosition = new(0, y, 0);

    void ShowFlags()
    {
        // The three conditions exclude one another, so at most one flag is visible: one before any
        // recharge, one up to day 7 and one from day 8 on.
        var (recharged, later) = (Data.hasCharge(), TimeUtils.openDay() >= LaterDays);
        Show(flagForm, !recharged);
        Show(dayFlagForm, recharged && !later && !Data.hasDayChargeCompelete());
        Show(limitbuyFlagForm, recharged && later && !Data.isDailyChargeGetFinish());
    }

    /// <summary>
    /// Replaces all rows and returns how many are visible without scrolling, at most four, which
    /// showMenu needs for placing the flags. Without a template or list node it returns 0.
    /// </summary>
    int Fill()
    {
        const int overhang = 28;
        foreach (var old in renderList) Objects.Destroy(old);
        renderList.Clear();
        contentHeight = 0;
        if (!itemRender.Alive() || !popList.Alive()) return 0;
        var count = Math.Min(showMenuList.Count, Data.maxChangeShow);
        for (var i = 0; i < count; i++)
        {
            var way = showMenuList[i];
            var entry = Objects.Clone(itemRender.Owner, popList);
            entry.Active = true;
            // The name carries the id, from which onEntryClick finds the way again.
            entry.Name = way.id.ToString();
            entry.Part<Text>("Text")?.Value = way.name;
            EventTriggerListener.Get(entry).onClick = onEntryClick;
            renderList.Add(entry);
            // Only the first four rows add to the height, with a gap of 10 between neighbours:
            // four rows give 4 * h + 30.
            if (i < showItemNum) contentHeight += h + (i > 0 ? 10 : 0);
        }
        popScrollList.OrNull()?.Vertical = count > showItemNum;
        // Beyond four rows the content is moved by 28 for each surplus row: six rows give -56.
        popList.LocalPosition = new(0, count > showItemNum ? (showItemNum - count) * overhang : 0, 0);
        return Math.Min(count, showItemNum);
    }

    void onEntryClick(SceneObject entry)
    {
        if (int.TryParse(entry.Name, out var id) && Data.changeStrongDic.GetValueOrDefault(id) is { } way) Events.Send(GameOptEvent.EXECUTEOPTEVENT, way.commonOpt);
        hidePopMenu();
    }

    public void showPopupMenu(Vector3 btnPos, int dir)
    {
        const int margin = 25, aside = 40;
        if (!popMenu.Alive() || popMenu.Parent is not RectNode all) return;
        popMenu.Height = contentHeight + margin;
        // With a camera on the canvas the button's position is converted to screen coordinates;
        // without one it is used as it is.
        var at = UIManager.getInstance().GetParentCanvas((int)UICanvasType.TopPopupCanvas)?.ShownBy is { } camera ? camera.WorldToScreen(btnPos) : btnPos;
        var (size, half) = (all.Size, popMenu.Size / 2);
        var x = size.X * (at.X - aside) / Screen.Width;
        var y = size.Y * (at.Y + margin) / Screen.Height - size.Y;
        if ((int)size.X / (int)size.Y == Screen.Width / Screen.Height) x -= half.X;
        // Keeps the popup inside its parent vertically: for a parent 720 high and a menu 200 high,
        // y stays between -620 and -100.
        y = Math.Clamp(dir == 0 ? y - half.Y : y + half.Y, half.Y - size.Y, -half.Y);
        popMenu.AnchoredPosition = new(Math.Clamp(x, half.X, size.X - half.X), y + (AppConst.isPzGame() ? 50 : 0));
        popMenu.Owner.Active = true;
    }

    void onPressed()
    {
        if (!popMenu.Alive() || !popMenu.Owner.Active) return;
        // The opening button counts as inside, because hiding the menu here could make the
        // button's own showMenu find it closed and open it again.
        foreach (var inside in new[] { popMenu, flagForm, btnTrans })
            if (inside.Alive() && inside.Owner.ActiveInScene && UIManager.getInstance().IsPointerOverUIObject(inside, null)) return;
        hidePopMenu();
    }

    public void hidePopMenu()
    {
        if (!popMenu.Alive() || !popMenu.Owner.Active) return;
        // The state is changed before the event goes out, so listeners already see the menu as
        // closed.
        popMenu.Owner.Active = false;
        isShowEffect = true;
        Events.Send(GameEvent.UPDATE_CHANGSTRONGPOPCLOSE);
    }

    /// <summary>
    /// Unlike hidePopMenu, this destroys the rows as well and sends no event.
    /// </summary>
    public void clearPopupMenu()
    {
        foreach (var entry in renderList) Objects.Destroy(entry);
        renderList.Clear();
        Show(popMenu, false);
    }
}
