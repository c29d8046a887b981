namespace Client;

/// <summary>The windows whose steps the server counts.</summary>
[LuaVisible]
public static class EventTrackingUIType
{
    public const int RechargeFirstTips = 1;
    public const int RechargeFirst = 2;
    public const int TaskChallengeUI = 3;
    public const int CampSelecte = 40;
    public const int RechargeFirst_1 = 200;
    public const int RechargeFirst_2 = 201;
}

/// <summary>Tells the server how far a player gets in some windows, each step of a window once in a run.</summary>
[LuaVisible]
public sealed class EventTrackingManager
{
    static EventTrackingManager? instance;

    readonly Dictionary<uint, int> flagIndexDic = [];
    readonly Dictionary<uint, HashSet<int>> hashDic = [];

    public static EventTrackingManager getInstance() => instance ??= new();

    public void rqUIOptAccCollect(uint uiID, byte step)
    {
        EngineLog.Info($"请求埋点信息{uiID} -- {step}");
        new rqUIOptAccCollectUserCmd { uiID = uiID, step = step }.SendCmd();
    }

    /// <summary>Reports the step at the index, unless this index of the window was reported before. One set beforehand replaces the index.</summary>
    public void onRqUIOptAccCollect(uint uiId, List<byte>? stepList, int index)
    {
        if (flagIndexDic.Remove(uiId, out var preset)) index = preset;
        if (stepList is not { Count: > 0 }) return;
        if (!hashDic.TryGetValue(uiId, out var reported)) hashDic.Add(uiId, reported = []);
        if (reported.Add(index)) rqUIOptAccCollect(uiId, stepList[index > 0 && index < stepList.Count ? index : 0]);
    }

    /// <summary>Sets the index of the window's next report; the first one set counts.</summary>
    public void setEventTrackingMsgIndex(uint uiId, int index) => flagIndexDic.TryAdd(uiId, index);

    public int getEventTrackingMsg(uint uiId) => flagIndexDic.GetValueOrDefault(uiId, -1);
    public HashSet<int>? getHashSet(uint uiid) => hashDic.GetValueOrDefault(uiid);
}

/// <summary>Reports the clicks on its button.</summary>
[LuaVisible]
public sealed class EventTrackingCom : Component
{
    /// <summary>Every click, not only the first one.</summary>
    public bool isAlwaysRq;
    public uint UiId;
    public byte flagIdx;
    public List<byte> StepList = [];

    [LuaHidden]
    public override void OnCreated() => GetComponent<Button>()?.OnClick.Add(onReport);

    public void onReport()
    {
        var manager = EventTrackingManager.getInstance();
        if (!isAlwaysRq) manager.onRqUIOptAccCollect(UiId, StepList, flagIdx);
        else if (StepList.Count > 0) manager.rqUIOptAccCollect(UiId, StepList[flagIdx < StepList.Count ? flagIdx : 0]);
    }
}
