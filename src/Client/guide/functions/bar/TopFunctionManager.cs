namespace Client;

/// <summary>Which buttons the function bar has. It outlives the bar's window, which makes the objects.</summary>
[LuaVisible]
public sealed partial class TopFunctionManager : IGameDataManager
{
    const int FightToken = 168;

    static TopFunctionManager? _instance;

    /// <summary>Added by an opened function, a trigger or a script.</summary>
    [LuaHidden] public readonly List<ButtonData> topFunctionBtns = [];
    /// <summary>Those that were open when a window of the bar was built.</summary>
    readonly Dictionary<int, ButtonData> activityBtnDict = [];
    /// <summary>Buttons that stand inside the group of another one, and so never on the bar itself.</summary>
    readonly HashSet<int> activityChildBtnDict = [];

    /// <summary>A <see cref="TopFunction.EHideMode"/>.</summary>
    public int hideMode;
    /// <summary>The scripts have told which functions are open.</summary>
    bool gameFunInit;
    /// <summary>The bar was asked for before that.</summary>
    bool showMark;
    [LuaHidden] public TopBtnChildGroupCom? childBtnGroupCom;

    public static TopFunctionManager getInstance() => _instance ??= new();

    TopFunctionManager()
    {
        DataManager.getInstance().addGameDataManager(this);
        var events = EventManager.getInstance();
        events.Add(UIEvent.CHANGETOPFUN_HIDE_MODE, (_, mode) =>
        {
            hideMode = ConfigXml.Int(mode?.ToString() ?? "0");
            return true;
        });
        events.Add("EVENTFUNCTIONINIT", (_, _) => onFunctionInit());
        events.Add("EVENTFUNCTIONOPEN", (_, function) => onFunctionOpen(function));
    }

    /// <summary>Opens the bar as soon as the opened functions are known.</summary>
    [LuaHidden]
    public void OpenTopFunction()
    {
        if (gameFunInit) UIManager.getInstance().Show(UINameDict.TopFunction);
        else showMark = true;
    }

    bool onFunctionInit()
    {
        gameFunInit = true;
        if (!showMark) return true;
        showMark = false;
        OpenTopFunction();
        return true;
    }

    bool onFunctionOpen(object? function)
    {
        if (!gameFunInit || !ConfigXml.TryInt(function?.ToString() ?? "", out var id)) return true;
        foreach (var button in m_buttonDict.Values)
            if (button.funID == id && !activityBtnDict.ContainsKey(button.id)) addTopFunBtn(button);
        return true;
    }

    static bool IsHidden(ButtonData button) => button.iosVerfiyingDisable && AppConst.iosVerfiying;

    /// <summary>The open buttons that a new window of the bar places.</summary>
    [LuaHidden]
    public List<ButtonData> getActivityButtonList()
    {
        foreach (var button in m_buttonDict.Values)
            if (!activityChildBtnDict.Contains(button.id) && DataManager.getInstance().isFunctionOpen(button.funID) && !IsHidden(button))
                activityBtnDict.TryAdd(button.id, button);
        return [.. activityBtnDict.Values];
    }

    [LuaHidden] public List<ButtonData> getAllButtonList() => [.. m_buttonDict.Values.Where(button => !IsHidden(button))];
    [LuaHidden] public bool hasTopFunBtn(ButtonData button) => topFunctionBtns.Contains(button);

    public void addTopFunBtn(int id)
    {
        if (getButtonData(id) is { } button) addTopFunBtn(button);
    }

    public void addTopFunBtn(ButtonData button)
    {
        if (button is { childIsShowIconWay: 1, isHaveChildBtn: true } && TopBtnChildGroupCom.getShowChildNum(button) == 0) return;
        if (topFunctionBtns.Contains(button) || activityChildBtnDict.Contains(button.id)) return;
        topFunctionBtns.Add(button);
        EventManager.getInstance().Send(UIEvent.TRIGGER_ADDTOPFUNBTN, button);
    }

    public void removeTopFunBtn(int id)
    {
        if (getButtonData(id) is { } button) removeTopFunBtn(button);
    }

    public void removeTopFunBtn(ButtonData button)
    {
        topFunctionBtns.Remove(button);
        EventManager.getInstance().Send(UIEvent.TRIGGER_DElTOPFUNBTN, button);
    }

    /// <summary>The words below a button that has a label, also when it comes only later.</summary>
    public void setBtnTxtStr(int id, string text)
    {
        if (getButtonData(id) is not { isShowlabel: true } button) return;
        button.Label = text;
        EventManager.getInstance().Send("onUpdateTopBtnShowLbl", new TopBtnComShowLblVo { buttonData = button, str = text });
    }

    [LuaHidden] public void ShowChildBtnGroup(TopBtnCom parent) => childBtnGroupCom.OrNull()?.Show(parent);

    [LuaHidden] public bool IsChildBtnGroupOpen => childBtnGroupCom is { Gone: false, Owner.Active: true };

    [LuaHidden]
    public void HideChildBtnGroup()
    {
        if (IsChildBtnGroupOpen) childBtnGroupCom!.Close("HideChildBtnGroup");
    }

    [LuaHidden]
    public void TriggerEventHandler(AutoTriggerVo trigger)
    {
        if (trigger.type == (int)EAutoTriggerType.INSIDE_ACTIVATE) onChildButtonActiveChange(trigger);
        if (trigger.type != (int)EAutoTriggerType.SHOW_FUNCTION_BTN || trigger.btnId == 0) return;
        if (getButtonData(trigger.btnId) is not { } button)
            Util.LogError($"AutoTrigger 触发显示游戏按钮的配置未发现! 检查autoTrigger.xml, GameConfig.xml TriggerId:{trigger.triggerId}, GameBtnId:{trigger.btnId}");
        else if (!trigger.isTrigger)
            removeTopFunBtn(button);
        else if (isCanAddTopFunBtn(button))
            addTopFunBtn(button);
    }

    static void onChildButtonActiveChange(AutoTriggerVo trigger) => EventManager.getInstance().Send(UIEvent.TOPFUNCTION_SUBBTN_CHANGE, trigger);

    static bool isCanAddTopFunBtn(ButtonData button) =>
        button.id != FightToken || new ScriptManager("fightTokenManager").Number("isOpen") is null or 1;

    /// <summary>Takes the buttons that now stand inside a group off the bar.</summary>
    [LuaHidden]
    public void onAddChildButtonList(List<ChildButtonData> children)
    {
        foreach (var child in children)
            if (child.btnID != 0 && activityChildBtnDict.Add(child.btnID)) removeTopFunBtn(child.btnID);
    }

    [LuaHidden] public bool onChildBtnDictContains(ButtonData button) => activityChildBtnDict.Contains(button.id);

    [LuaHidden]
    public void onClearGameData()
    {
        topFunctionBtns.Clear();
        activityBtnDict.Clear();
        (gameFunInit, showMark, hideMode) = (false, false, 0);
    }
}

/// <summary>The words below a button of the bar have changed.</summary>
public sealed class TopBtnComShowLblVo
{
    public required ButtonData buttonData;
    public required string str;
}
