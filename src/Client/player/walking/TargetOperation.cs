/*
 * Chooses the act that follows a finished walk. targetOperate stores the walk's data and runs
 * doOperation, which selects a target and then casts, fights, visits, gathers or waits. A wait
 * registers onNpcCreated, which runs doOperation again with the same stored data once the wanted
 * NPC appears. A visit fills the one shared visitNpcCmd and sends it at once, or from onUIClose
 * when the last window has gone. Both handlers are dropped at the start of a new walk, so an old
 * wait can't act on it.
 */
namespace Client;

/// <summary>What the own player does at the end of an automatic walk: cast, fight, talk, gather, or wait for whom it came to see.</summary>
public sealed partial class TargetOperation
{
    const int GuildTasks = 4;

    /// <summary>
    /// Reused for all visits. Its npcTempId also marks a talk that is still to be sent: SendVisit
    /// sets it back to 0, and onUIClose sends only when it isn't 0.
    /// </summary>
    readonly rqVisitNpcUserCmd visitNpcCmd = new();
    /// <summary>
    /// Outlives the walk, because onNpcCreated compares its targetNpcId and then repeats
    /// doOperation with it. Clear leaves it in place.
    /// </summary>
    AutoMoveVo? autoMoveInfo;

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;
    static EventManager Events => EventManager.getInstance();

    // The selected NPC that the walk has reached.
    static SceneMonster? Selected => World.getInstance().curSelAvatar is SceneMonster { npcData: not null } monster ? monster : null;

    public void targetOperate(AutoMoveVo moveVo)
    {
        Clear();
        autoMoveInfo = moveVo;
        doOperation();
    }

    /// <summary>Nobody is waited for any longer, and no talk waits for the windows to close.</summary>
    public void Clear()
    {
        Events.Rem(SceneEvent.SCENE_ADD_NPC, onNpcCreated);
        Events.Rem(UIEvent.WIN_CLOSE, onUIClose);
    }

    void doOperation()
    {
        if (autoMoveInfo is not { } move) return;
        // A delayed attack goes before all else and leaves the selected target as it was.
        if (move.delayAttackVo is { } attack)
        {
            SkillManager.getInstance().execAttack(attack, 0);
            return;
        }
        // Selecting comes before the next exit, so a walk to a bare position changes the selection
        // too.
        Select(move);
        if (move.MoveType == AutoMoveType.MOVE_TYPE_BY_POS) return;
        // The walk's own id wins, else the selected NPC's base id counts: id 0 with an NPC of base
        // id 50 selected gives 50, and with nothing selected 0.
        uint kind = move.targetNpcId != 0 ? move.targetNpcId : Selected?.npcData?.baseId ?? 0;
        // Somebody else has got the plant to which the player was on his way.
        if (kind == 0 && !move.isEndAttack()) return;
        // An id without a table row is treated like a monster, so below this block the target has
        // a row and is no monster.
        if (move.isEndAttack() || RowOf(kind) is not { } row || row.isMonster())
        {
            // Whoever comes for his task to a monster that is down fights nobody else in its place.
            bool down = TaskManager.getInstance().Wants(kind) && AutoFindTarget.getTargetNpc(kind) == null;
            // Told on both outcomes, with false as well as true.
            TaskManager.getInstance().WaitForMonster(down);
            if (down) Self.StopMoveAndAttack("TargetOperation - waitForMonster", true, false);
            else Fight();
            return;
        }
        if (Selected is not { } npc)
        {
            // onNpcCreated recognises the newcomer by this id, so a wait needs one.
            if (move.targetNpcId != 0) WaitForTarget();
            return;
        }
        // In the arena a function NPC isn't visited. It falls through to the tests below and is
        // fought unless it is also a resource NPC.
        if (npc.npcCfg?.isFunctionNpc() == true && !ArenaPkManager.IsInArenaScene) Visit(npc.npcData!);
        else if (npc.npcCfg?.isResourceNpc() == true) Gather(npc.npcData!);
        else Fight();
    }

    void WaitForTarget()
    {
        Self.StopMoveAndAttack("TargetOperation - waiteTargetNpc", true, false);
        Events.Add(SceneEvent.SCENE_ADD_NPC, onNpcCreated);
    }

    static NpcBaseCfgData? RowOf(uint npcId) => GameTblManager.getInstance().getNpcBaseCfgData(npcId);
    static void Fight() => Self.StartAutoAttackTarget("TargetOperation");

    /// <summary>
    /// An avatar named by the walk comes first, then what AutoFindTarget finds for the id. If
    /// neither exists, the old selection is dropped unless targetIsVisitNpc holds for that id.
    /// </summary>
    static void Select(AutoMoveVo move)
    {
        var world = World.getInstance();
        if (move.targetGameAvatar is { } target)
        {
            if (!isSameSceneTarget(target)) world.setSelectAvatar(target, true);
        }
        else if (AutoFindTarget.getTargetNpc(move.targetNpcId) is { } nearest) world.setSelectAvatar(nearest, true);
        else if (!SceneMonster.targetIsVisitNpc(move.targetNpcId)) world.clearSelectAvatar();
    }

    /// <summary>
    /// Compares base ids, not single NPCs: with one of base id 50 selected, another of base id 50
    /// leaves the selection alone.
    /// </summary>
    static bool isSameSceneTarget(GameAvatar target) =>
        target is SceneMonster { npcData: { } wanted } && Selected?.npcData is { } selected && wanted.baseId == selected.baseId;

    bool onNpcCreated(string eventName, object? data)
    {
        if (data is not SceneMonster { npcData: { } npc } || npc.baseId != autoMoveInfo?.targetNpcId) return false;
        // Clear must come before doOperation, which may register a new handler for the next wait
        // or for closing windows. Clearing afterwards would remove that one.
        Clear();
        doOperation();
        return true;
    }

    void Visit(NpcVo npc)
    {
        Self.StopMoveAndAttack("TargetOperation - visitFunctionNpc", true, false);
        // A brick NPC ends the visit before the command is touched.
        if (isRobBrickNpc(npc.baseId)) return;
        visitNpcCmd.npcTempId = npc.tempID;
        var tasks = TaskManager.getInstance();
        // The task depends on how the visit began. Without a click it is the automatic task. A
        // click on the guild task NPC, with no guild task held and one on offer, sends the offered
        // id with sub id 1. Other clicks send 0 and 0.
        if (!TaskManager.IsClickVisitNpc) (visitNpcCmd.taskId, visitNpcCmd.taskSubId) = (tasks.autoDoTaskData.mainId, (byte)tasks.autoDoTaskData.subId);
        else if (npc.baseId == TaskManager.GUILD_TASK_NPC && tasks.getTaskVoByType(GuildTasks) == null && tasks.canRecvGuildTaskData is { taskData.taskId: not 0 } offered)
            (visitNpcCmd.taskId, visitNpcCmd.taskSubId) = (offered.taskData.taskId, 1);
        else (visitNpcCmd.taskId, visitNpcCmd.taskSubId) = (0, 0);
        // The click counts for one visit, and is reset only after the choice above has read it.
        TaskManager.IsClickVisitNpc = false;
        // A talk waits until nothing covers the scene.
        if (UIManager.getInstance().GetCanvasActiveUIs().Count > 0) Events.Add(UIEvent.WIN_CLOSE, onUIClose);
        else SendVisit();
    }

    void SendVisit()
    {
        Util.Log($"visitNpcCmd.taskId : {visitNpcCmd.taskId},visitNpcCmd.taskSubId:{visitNpcCmd.taskSubId}");
        visitNpcCmd.SendCmd();
        visitNpcCmd.ClearBuffer();
        visitNpcCmd.npcTempId = 0;
    }

    bool onUIClose(string eventName, object? data)
    {
        // Stays registered while another window is still open.
        if (UIManager.getInstance().GetCanvasActiveUIs().Count > 0) return true;
        Events.Rem(UIEvent.WIN_CLOSE, onUIClose);
        if (visitNpcCmd.npcTempId != 0) SendVisit();
        return true;
    }

    void Gather(NpcVo npc)
    {
        // A gathering in progress is left alone, and the click flag is kept.
        if (Self.isGathering())
        {
            UIManager.getInstance().ShowHintMsg(PlayerTexts.YouAreGathering);
            return;
        }
        if (isRobBrickNpc(npc.baseId)) return;
        if (npcCanCollection(npc.baseId))
        {
            var data = DataManager.getInstance();
            // Listed NPCs skip the window: the script gets the base id, then collecting starts
            // with the NPC's tempID.
            if (!data.dontShowCollectUINpcIdList.Contains(npc.baseId))
                UIManager.getInstance().Show(UINameDict.CollectionUI, new CollectionInfo { npcVo = npc, autoCollection = true });
            else
            {
                new ScriptManager("guildActiceResourceManager").Call("setPeaceGatheringNpcId", npc.baseId);
                Self.StartCollect(npc.tempID);
            }
        }
        // Only a click goes on to the halt, even where the script has forbidden gathering.
        if (!TaskManager.IsClickVisitNpc) return;
        TaskManager.IsClickVisitNpc = false;
        Self.StopMoveAndAttack("TargetOperation - visitResourceNpc0", true, false);
    }

    /// <summary>
    /// Compared with false, so only a clear no from the script forbids gathering.
    /// </summary>
    static bool npcCanCollection(uint npcId) => new ScriptManager("luaSceneManager").Truth("npcCanCollection", npcId) != false;

    // Where bricks are taken and brought there is no talk.
    static bool isRobBrickNpc(uint npcId)
    {
        var bricks = new ScriptManager("allianceRobBrickManager");
        int kind = bricks.Int("isRobBrickNpc", npcId);
        bool carries = Self.moveBrickState;
        if (kind == 1 && !carries) bricks.Call("acceptMoveBrick");
        if (kind == 2 && carries) bricks.Call("compeleteMoveBrick");
        // True for kinds 1 to 3 even when nothing was called: kind 1 while already carrying does
        // nothing, yet still keeps the caller from talking or gathering.
        return kind is 1 or 2 or 3;
    }
}
