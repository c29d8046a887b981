namespace Client;

// An NPC answers a visit, and the server says where somebody is.
public sealed partial class TaskService
{
    /// <summary>The direction in which the NPC looked before it turned to the player, until the log has got it.</summary>
    (Transform? Npc, Vector3 Before)? turned;

    /// <summary>The NPC visited last; 0 for none.</summary>
    public ulong oldVisitNpcTempId { get; set; }

    bool onLoadSceneGameComplete(string eventName, object? data)
    {
        oldVisitNpcTempId = 0;
        return true;
    }

    void onVisitNpc(stVisitNpcUserCmd message)
    {
        const float again = 0.3f;
        if (message.szScript.Contains("this:PlaySound") || ArenaPkManager.IsInArenaScene) return;
        if (GameTblManager.getInstance().getNpcBaseCfgData(message.npcBaseId)?.isFunctionNpc() == false) return;
        Self?.StopMoveAndAttack("TaskService - onVisitNpc", true, false);
        var npc = SceneNpcManager.getInstance().getNpcByTempId(message.npcTempId)?.getTransformForDir().OrNull();
        if (message.npcTempId == oldVisitNpcTempId)
        {
            // One may have come from another side this time.
            if (npc != null) LookAtSelf(npc);
            // Whoever has gone meanwhile says nothing any more.
            Tweens.Delay(again, () =>
            {
                if (message.npcTempId == oldVisitNpcTempId) showVisitNpcUI(message);
            });
            return;
        }
        showVisitNpcUI(message);
        oldVisitNpcTempId = message.npcTempId;
        if (npc == null) return;
        turned = (npc, npc.Euler);
        LookAtSelf(npc);
    }

    static void LookAtSelf(Transform npc)
    {
        const float turning = 0.2f;
        if (Self is not { } self) return;
        Tweens.Kill(npc);
        Tweens.LookAt(npc, self.getPos() with { Y = npc.Position.Y }, turning, true);
    }

    public void showVisitNpcUI(stVisitNpcUserCmd visit)
    {
        const int marriageLevel = 40;
        if (FunctionGuideModel.getInstance().HoldsPlayer()) return;
        var talk = TaskLuaParser.GetNpcTalkVo(visit.szScript);
        if (visit.npcBaseId == TaskManager.MARRIAGE_NPCID && Self?.level > marriageLevel)
        {
            if (string.IsNullOrEmpty(talk?.btnStr)) Windows.Show(UINameDict.VisitMarriageNpc);
            else Windows.Show(UINameDict.VisitNpc, visit);
            return;
        }
        if (talk == null || new ScriptManager("luaTaskManager").Is("showVisitNpcUI", visit.npcBaseId, talk.btnStr)) return;
        Windows.Show(UINameDict.VisitNpc, visit);
    }

    // While a scene loads nobody can walk yet.
    void onTaskService(BaseRespond message)
    {
        if (DataManager.getInstance().m_isSceneLoading) Tasks.cacheMsgList.Add(message);
        else doTaskServerCmd(message);
    }

    [LuaHidden]
    public void doTaskServerCmd(BaseRespond message)
    {
        if (message is stRetNpcCoordUserCmd place) onGetNpcPositionInfo(place);
    }

    void onGetNpcPositionInfo(stRetNpcCoordUserCmd place)
    {
        if (Tasks.taskBreakState || GameMain.getInstance().currMapVo is not { } map || Self is not { } self) return;
        // Whoever has gone his own way meanwhile isn't called back, and keeps the target that he has chosen.
        if (Tasks.npcCoordUserCmd != null && Tasks.HasLeft)
        {
            Tasks.npcCoordUserCmd = null;
            // The fight that he had before the task is over. One that he has begun since then goes on.
            if (self.getAutoAttackState() is AutoAttackTarget.EAutoAttackState.TempStopAuto or AutoAttackTarget.EAutoAttackState.GoPathTempStopAuto) self.StopAutoAttackTarget();
            return;
        }
        World.getInstance().clearSelectAvatar();
        if (place.mapId != 0 && place.mapId != map.mapId && place.mapId != DataManager.getInstance().iosVerfiyingRealMapId) return;
        var question = Tasks.npcCoordUserCmd;
        Tasks.npcCoordUserCmd = null;
        if (MainPlayer.TestExecuteTask && question != null && question.npcid != place.npcId)
            EngineLog.Error($"{question.getString()} 任务配置错误, 服务器返回NPCID:{place.npcId}");
        var there = new Vector3(MapLoader.gridToPos3DX(place.x), 0, MapLoader.gridToPos3DY(place.y));
        var move = AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, there, place.npcId, pNeedSaveTarget: true, pUserManualMoveClear: true);
        if (self.MoveToTarget(move, "onGetNpcPositionInfo")) self.StopAutoAttackTarget();
        Windows.setInitiative(true, false);
    }

    /// <summary>Tells the user's log how the NPC stood that was turned last.</summary>
    public void DumpRecoverNpcDirInfo()
    {
        if (turned is not { } last) return;
        Windows.AddUserLogInPhone($"dump lastVisitNpc:{(last.Npc.OrNull() is { } npc ? $"{npc.Name} " : "null ")}{last.Before}");
        turned = null;
    }
}
