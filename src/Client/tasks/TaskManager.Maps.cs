namespace Client;

// A map has come, and with it what was held back meanwhile.
public sealed partial class TaskManager
{
    /// <summary>Answers that arrived while a scene was loading.</summary>
    [LuaHidden] public readonly List<BaseRespond> cacheMsgList = [];
    DelayExecute? changeMapDelayExecute;

    public float GetSpace() => 0;

    public void Update()
    {
        if (cacheMsgList.Count == 0 || DataManager.getInstance().m_isSceneLoading || curMapDisibleDoTask()) return;
        BaseRespond[] held = [.. cacheMsgList];
        cacheMsgList.Clear();
        foreach (var respond in held) TaskService.getInstance().doTaskServerCmd(respond);
    }

    bool onLoadSceneComplete(string eventName, object? param)
    {
        if (GameMain.getInstance().currMapVo is not { } map) return false;
        onMapLoadFinish();
        onChallengeTaskDone(map.mapId);
        return true;
    }

    void onMapLoadFinish()
    {
        const int dungeon = 2, forgetsTasks = 1;
        var game = GameMain.getInstance();
        if (game.currMapVo == null) return;
        UIManager.getInstance().Close(UINameDict.VisitNpc);
        UIManager.getInstance().HideSomePopFrame();
        if (game.oldMapVo is { } old && GameTblManager.getInstance().getMapBaseConfig(old.mapId) is { } row
            && (row.mapType == dungeon || row.checkMapSpecialMark(forgetsTasks))) return;
        if (autoDoTaskData.mainId != 0) (changeMapDelayExecute ??= new(1, checkAutoTaskOnChangeMap)).Execute();
    }

    // Who comes back from a challenge sees what it has brought, once.
    void onChallengeTaskDone(uint mapId)
    {
        if (GameMain.getInstance().oldMapVo is not { } old || getTaskVoByType(TaskType.TaskType_Challenge) is not { } challenge
            || getSubTaskCfg(challenge.mainId, challenge.subId)?.npcCfg?.commandParams is not { } command || !Number(command, "mapid", out uint arena)) return;
        if (arena != mapId && arena == old.mapId && challenge.state >= TaskState.TaskState_CanDone && IsNewOffer(challenge)) UIManager.getInstance().Show(UINameDict.TaskChallengeUI, challenge);
    }

    bool onEnterMirrorMap(string eventName, object? data)
    {
        if (GameMain.getInstance().currMapVo?.isStaticMap() == true) Self?.StopAutoAttackTarget();
        // Whoever has gone his own way comes here for himself.
        if (isFollowing()) place = Place.EnteringMirrorMap;
        onMapLoadFinish();
        return true;
    }

    /// <summary>A wheel that was left unturned is offered again.</summary>
    public void enterGame()
    {
        if (dailyTaskData is { } daily) OfferWheel(daily);
    }

    /// <summary>True when a wheel waits for the player. No task leads on then, nor a ferry on the way to one.</summary>
    internal bool OfferWheel(stRetHeroTaskDataUserCmd daily)
    {
        var ui = UIManager.getInstance();
        if (daily is { turnTableType: (byte)ETaskTurnTableType.MoneyTurbTable, curLoop: MAX_DAILYTASK_LOOPNUM })
        {
            Self?.ForgetTalk();
            ui.Show(UINameDict.DailyTaskTurnTable, TurnTableType.DAILY_TASK);
            return true;
        }
        if (daily is not { turnTableType: (byte)ETaskTurnTableType.PropTurnTable, curLoop: MAX_PROPTURNTABLE_LOOPNUM } || !(Self?.level >= bountyTurnTableOpenLv)) return false;
        Self?.ForgetTalk();
        ui.Show(UINameDict.BountyTurnTableUI);
        return true;
    }
}
