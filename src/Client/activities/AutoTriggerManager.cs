namespace Client;

/// <summary>Turns the configured triggers on and off as time, level and place allow. It also hosts the delayed and repeating calls of the client.</summary>
public sealed partial class AutoTriggerManager : IUpdate, IGameDataManager
{
    public delegate void TriggerEventHandler(AutoTriggerVo trigger);

    /// <summary>Evaluated in one second out of so many.</summary>
    const int Interval = 10;
    const string Config = "AutoTrigger";

    static AutoTriggerManager? instance;

    readonly List<AutoTriggerVo> triggerList = [];
    /// <summary>Kinds of activities that are over before their time.</summary>
    readonly Dictionary<int, bool> activeCloseCacheDict = [];

    /// <summary>Told of every trigger that has turned on or off.</summary>
    public event TriggerEventHandler? triggerEvent;

    public static AutoTriggerManager getInstance() => instance ??= new();

    AutoTriggerManager()
    {
        DataManager.getInstance().addGameDataManager(this);
        EventManager.getInstance().Add(WorldEventName.mainRoleCreatedEvent, onDataChangeTryTrigger);
        EventManager.getInstance().Add(SceneEvent.SERVER_SYN_TIME, onDataChangeTryTrigger);
        triggerEvent += TopFunctionManager.getInstance().TriggerEventHandler;
    }

    public float GetSpace() => 0;

    public void Update()
    {
        UpdateCalls(GameTime.Now);
        if ((int)GameTime.UnscaledNow % Interval == 0 && GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME) tryTrigger();
    }

    public void onLoadConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/" + Config);
        Fields(new(br));
    }

    public void serializeGameConfig(string text)
    {
        triggerList.Clear();
        triggerList.AddRange(ConfigXml.Parse(text).Children("trigger").Records<AutoTriggerVo>((trigger, xml) => trigger.Fields(new(xml))));
        ConfigStreams.Write(Config, bw => Fields(new(bw)));
    }

    void Fields(StreamFields s)
    {
        var present = true;
        s.Field(ref present);
        if (present) s.All(triggerList);
        else triggerList.Clear();
    }

    bool onDataChangeTryTrigger(string eventName, object? data)
    {
        tryTrigger();
        return true;
    }

    public void tryTrigger()
    {
        // The first time sync comes before the player: what opens then would be swept away by the map, and the marks are the role's.
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { mainData: not null }) return;
        for (int i = 0; i < triggerList.Count; i++)
        {
            var trigger = triggerList[i];
            if (checkCondition(trigger) == trigger.isTrigger) continue;
            trigger.isTrigger = !trigger.isTrigger;
            triggerExecute(trigger);
        }
    }

    bool checkCondition(AutoTriggerVo trigger)
    {
        if (trigger.triggerOnce && trigger.isTriggerd()) return false;
        if (trigger.condition?.checkSelfCondition() == false) return false;
        if (trigger.actAvanceType != -1 && activeCloseCacheDict.GetValueOrDefault(trigger.actAvanceType)) return false;
        return trigger.checkTime?.check() == true;
    }

    void triggerExecute(AutoTriggerVo trigger)
    {
        if (trigger.isTrigger) trigger.makeTriggerd();
        if ((trigger.isTrigger ? trigger.opt : trigger.timeOutOpt) is { } operation) EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, operation);
        triggerEvent?.Invoke(trigger);
    }

    /// <summary>Whether the trigger's conditions are met now; no trigger at all always is.</summary>
    public bool checkAutoTrigger(int triggerId, bool needDebug)
    {
        if (triggerId < 1) return true;
        var log = UIManager.getInstance();
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { mainData: not null })
        {
            log.AddUserLogInPhone(ActivityTexts.NoOwnPlayer);
            return false;
        }
        if (needDebug) log.AddUserLogInPhone(string.Format(ActivityTexts.GameState, GameStateMgr.getInstance().m_gameCurState));
        return triggerList.Find(trigger => trigger.triggerId == triggerId) is { } found && checkCondition(found);
    }

    /// <summary>Ends an activity before its time, or lets it go on.</summary>
    public void setActiveCloseCacheDict(int actAvanceType, bool value) => activeCloseCacheDict[actAvanceType] = value;

    public void clearActiveCloseCaeshDict() => activeCloseCacheDict.Clear();

    public string getDebugString() => $"{triggerList.Count}/{delayExecuteList.Count}/{delDelayExecuteList.Count}";

    /// <summary>For the next role everything turns on anew.</summary>
    public void onClearGameData()
    {
        foreach (var trigger in triggerList) (trigger.isTrigger, trigger.triggerMark) = (false, null);
        clearActiveCloseCaeshDict();
    }
}
