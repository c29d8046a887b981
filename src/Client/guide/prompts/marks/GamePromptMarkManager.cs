/*
 * Keeps a number for each condition name and turns changes of these numbers into dots on windows.
 * When a window or a frame page opens, Mark looks up its dots by the window's name and gives each
 * node found a GamePromptMarkCom. setConditionValue then sends UpdatePromptMark, and the
 * components answer by asking IsLit. Registered managers each get an agent, to which the
 * constructor's listeners pass on changes of items, money and functions. The singleton is created,
 * and its listeners are attached, on the first call of getInstance.
 */
namespace Client;

/// <summary>
/// Red dots. Features and scripts store a number under the name of a condition; the configuration says which nodes of which
/// windows show a dot from which number on.
/// </summary>
[LuaVisible]
public sealed partial class GamePromptMarkManager : IGameDataManager
{
    public const string UpdatePromptMark = "UpdatePromptMark";

    static GamePromptMarkManager? _instance;

    readonly Dictionary<string, int> conditionValueDict = [];
    readonly Dictionary<IGamePromptMarkMgr, GamePromptMarkAgent> gamePromptMarkMgrDict = [];

    public static GamePromptMarkManager getInstance() => _instance ??= new GamePromptMarkManager();

    GamePromptMarkManager()
    {
        DataManager.getInstance().addGameDataManager(this);
        var events = EventManager.getInstance();
        events.Add(UIEvent.WIN_OPEN, (_, name) => Mark(UIManager.getInstance().getUICountollerBase(name as string ?? "")?.Transform));
        events.Add(UIEvent.FRAMEELEMENT_OPEN, (_, page) => Mark((page as UIFrameEventVo)?.transform));
        Tell(PropEvent.UPDATE_BAG_ITEM, (agent, item) => agent.onPropUpdate(item));
        Tell(PropEvent.DELETE_PROP, (agent, item) => agent.onPropUpdate(item));
        Tell(RoleEvent.MAINUSER_UPDATE_MONEY, (agent, _) => agent.Expire());
        Tell(RoleEvent.MAINUSER_UPDATE_GOLD, (agent, _) => agent.Expire());
        Tell("EVENTFUNCTIONOPEN", (agent, function) => agent.onEventFunctionInit(function));
        Tell(GameOptEvent.AUTO_FUNEXECUTE_STOP, (agent, _) => agent.onAutoFunExecuteStop());
    }

    void Tell(string eventName, Action<GamePromptMarkAgent, object?> action) => EventManager.getInstance().Add(eventName, (_, data) =>
    {
        // Goes over a copy, because an action that registers another manager would change the
        // dictionary during the loop and make the enumeration throw.
        foreach (var agent in gamePromptMarkMgrDict.Values.ToArray()) action(agent, data);
        return true;
    });

    public void enterGame() { }

    [LuaHidden] public void onClearGameData() => conditionValueDict.Clear();

    public int getConditionValue(string conditionName) => conditionValueDict.GetValueOrDefault(conditionName);

    public void setConditionValue(string conditionName, int value)
    {
        // An unknown name counts as 0, so setting it to 0 neither stores nor sends anything.
        if (getConditionValue(conditionName) == value) return;
        conditionValueDict[conditionName] = value;
        EventManager.getInstance().Send(UpdatePromptMark, conditionName);
    }

    /// <summary>
    /// Zero stays dark even where the limit is 0. With a limit of 5, the value 4 is dark and 5 is
    /// lit; a name without configuration has limit 0 and lights from 1 on.
    /// </summary>
    [LuaHidden]
    public bool IsLit(string conditionName) => getConditionValue(conditionName) is not 0 and var value && value >= getLimitValueToShow(conditionName);

    /// <summary>From now on its values are worked out anew whenever something changes that they depend on.</summary>
    [LuaHidden]
    public void addIGamePromptMarkMgr(IGamePromptMarkMgr manager)
    {
        // A second registration keeps the agent that is already there.
        if (!gamePromptMarkMgrDict.ContainsKey(manager)) gamePromptMarkMgrDict[manager] = new(manager);
    }

    /// <summary>
    /// Nodes that are not found are passed over. A window that opens again reuses its components,
    /// and if two dots name the same node, the later configuration replaces the earlier one.
    /// </summary>
    bool Mark(Transform? window)
    {
        if (!window.Alive()) return true;
        foreach (var dot in getPromptMarkCfg(window.Name) ?? [])
            if (window.Find(dot.uiControlName).OrNull()?.Owner is { } node) node.GetOrAdd<GamePromptMarkCom>().setConditionInfo(dot);
        return true;
    }

    /// <summary>A dot on a node that no configuration knows. The names stand between commas.</summary>
    public void addDynamicLuaPromptMarkCom(Transform? transform, string uiName, string uiControlName, string conditionStr, float offsetX, float offsetY)
    {
        if (!transform.Alive()) return;
        var mark = transform.Owner.GetOrAdd<GamePromptMarkCom>();
        // Repeated calls with the same names end here, so new offsets alone do not reach the mark.
        if (mark.getCurConditionStr() == conditionStr) return;
        // Split does not trim: "A, B" gives "A" and " B", and the latter does not match a value
        // stored under "B".
        mark.setConditionInfo(new()
        {
            uiName = uiName,
            uiControlName = uiControlName,
            conditionStr = conditionStr,
            conditionArr = conditionStr.Split(','),
            offsetX = offsetX,
            offsetY = offsetY,
        });
    }
}
