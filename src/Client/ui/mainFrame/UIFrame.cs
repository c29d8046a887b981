namespace Client;

/// <summary>
/// The window that shows most features as tabs: one frame at a time, with a page for each tab. A frame that is opened over another
/// leads back to it when it closes.
/// </summary>
public sealed partial class UIFrame : UIControllerBase
{
    /// <summary>Templates are on their way; the window manager opens no other frame meanwhile.</summary>
    [LuaVisible] public static bool isLoading;
    [LuaVisible] public int curIndex;
    [LuaVisible] public int showFrameId;

    int uiID = -1;
    UIFrameVo? frameVo;
    /// <summary>Frame, tab and what the page makes of the rest. It is changed in place, since the window manager brings the frame back with it.</summary>
    object? frameData;
    int[]? _openParam;
    /// <summary>The tab to return to from an overlay tab.</summary>
    int waiteRevertIndex = -1;

    [LuaVisible] public int getCurrTabIndex() => curIndex;
    [LuaVisible] public int getFraneID() => uiID;
    [LuaVisible] public bool hasElement(int idx) => frameVo != null && idx < frameVo.elementList.Count;
    [LuaVisible] public bool isElementOpen(int idx) => ElementAt(idx) is { } element && isFunOpen(element);

    UIFrameElementVo? ElementAt(int idx) => frameVo != null && idx >= 0 && idx < frameVo.elementList.Count ? frameVo.elementList[idx] : null;

    T? Part<T>(string path) where T : class => Util.Get<T>(this, path);
    SceneObject? Part(string path) => Util.Child(Owner, path);

    public override void Init()
    {
        base.Init();
        u_content = Part<RectNode>("content");
        Part<Button>("titleGroup/closeBtn")?.OnClick.Add(onCloseBtnClick);
        InitTabs();
        InitTitle();
    }

    public override void onAddEventListen()
    {
        Hear(updateUserMoney, RoleEvent.MAINUSER_UPDATE_GOLD, RoleEvent.MAINUSER_UPDATE_MONEY);
        Hear(setGuildContribute, GuildEvent.UPDATE_GUILD_CONTRIBUTE);
        Hear(closeUIFrame, HorseEvent.EVENT_CLOSE_UIFRAME);
        Hear(updateOfflineHookData, "EVENT_GUAJIPROFITCHANGE");
        Hear(justOnlyPlayUIAni, "EVENT_DOTITLEANDTAB_ANI");
        Hear(updateHiddenValue, "Update_feCostNum", PropEvent.UPDATE_HIDDEN_EQUIP_BAG, PropEvent.UPDATE_PROP_NUM, PropEvent.DELETE_PROP);
        Hear(() => needDelayClose = true, "NeedDelayColseFrame");
        Hear(onRealCloseBtnClick, "ColseFrame");
        registEventListen(RoleEvent.MAINUSER_UPDATE_HONOUR, (_, _) => updateHonourValue());
        HearData(data => selecteTable(int.Parse(data.ToString()!)), UIEvent.CHANGE_UIFRAME_TAB);
        registEventListen(UIEvent.SET_FRAMETITLEBG_STATE, updateTitleBgVisible);
        HearData(data => SetActive(titleGroup?.Owner, data is true), UIEvent.SET_FRAMETITLE_VISIBLE);
        HearData(data => SetActive(tabGroup?.Owner, data is true), UIEvent.SET_FRAMETAB_VISIBLE);
        registEventListen(UIEvent.MODELSPEIC_BGIMG, updateModelSpeicBGIMG);
    }

    void Hear(Action action, params ReadOnlySpan<string> events)
    {
        foreach (var name in events)
            registEventListen(name, (_, _) =>
            {
                action();
                return true;
            });
    }

    void HearData(Action<object> action, string name) => registEventListen(name, (_, data) =>
    {
        if (data != null) action(data);
        return true;
    });

    /// <summary>The window isn't visible yet; it will be when the first page's template is there.</summary>
    public override void Show(object? data)
    {
        base.Show(data);
        AddEventListen();
        CancelClosing();
        SetActive(tabGroup?.Owner, true);
        frameData = data;
        LoadUIResList(data);
        initOfflineHookData();
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        bool wasClosing = CancelClosing();
        SetActive(tabGroup?.Owner, true);
        SetActive(titleGroup?.Owner, true);
        _speicBgImage = "";
        initOfflineHookData();
        needDelayClose = false;
        if (data is not int[] { Length: >= 2 } wanted) return;
        AddEventListen();
        _openParam = wanted;
        var (id, index) = (wanted[0], Math.Max(wanted[1], 0));
        if (id != uiID || wasClosing)
        {
            if (!revertMark && !wasClosing && frameData is int[] shown && shown[0] != id) addFramemHistoryData(shown);
            revertMark = false;
            frameData = data;
            curIndex = 0;
            waiteRevertIndex = -1;
            LoadUIResList(data);
            EventManager.getInstance().Send(UIEvent.WIN_OPEN, UINameDict.UIFrame);
        }
        else if (index != curIndex)
        {
            setTabPos(index);
            selecteTable(index);
        }
        else if (u_loadObjectUIElementList.TryGetValue(index, out var page))
        {
            // It may still be on its way, and shows with this then.
            page.setUIElementInfo(this, wanted);
            page.getUIFrameElementBase().OrNull()?.OnUpdate(data);
        }
        else
        {
            Util.LogError($"uiID:{uiID} Tab:{curIndex}lost!!!");
        }
    }

    public override void OnEnabled()
    {
        base.OnEnabled();
        refreshBgImage();
    }

    public override void OnDisabled()
    {
        base.OnDisabled();
        HideBackground();
    }

    public override void onClose()
    {
        base.onClose();
        CancelClosing();
        waiteRevertIndex = -1;
        ResetTabs();
        ResetTitle();
        HideBackground();
        var experience = ExpFloatWordMgr.getInstance();
        experience.onClearGameData();
        experience.disEnable = false;
        clearElement();
        m_historyData.Clear();
        needDelayClose = revertMark = false;
        frameData = null;
    }

    static void HideBackground() => EventManager.getInstance().Send(UIEvent.HIDE_BGIMG);
}
