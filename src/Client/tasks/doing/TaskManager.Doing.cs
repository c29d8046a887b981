/*
 * Carries out the next step of a task. doTaskCommand is the gate: it checks the player's state and
 * the map, reads the task's parameters through TaskXmlParser and hands them to Act, which walks,
 * opens a window or sends a request. DOTaskByType and DOTaskByMainIdAndSubId find or build a task
 * and then pass through the same gate. The click flag travels along the whole way: without a click
 * only walking steps and the equipment window go ahead, and most hints stay silent. The commands
 * for finishing and for daily operations are single objects that are refilled, have their buffer
 * cleared and are then sent.
 */
using System.Globalization;

namespace Client;

// Does what a task's configuration names for its present state.
public sealed partial class TaskManager
{
    const uint PlayerFrame = 13;

    /// <summary>The question where an NPC is; whoever handles the answer takes it.</summary>
    [LuaHidden] public rqNpcCoordUserCmd? npcCoordUserCmd;
    readonly rqFinishTaskCmd finishTaskCmd = new();
    readonly rqHeroTaskUserCmd heroTaskUserCmd = new();
    /// <summary>
    /// Set while the player is asked about handing in silver, and null again once he has confirmed.
    /// </summary>
    rqCommitScoreObjCmd? commitScoreObjCmd;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static EventManager Events => EventManager.getInstance();

    static bool IsLoop(uint taskType) => taskType is (uint)TaskType.TaskType_Guild or (uint)TaskType.TASK_TYPE_DAILY_HERO;
    public bool isMirrorTask(uint taskType) => IsLoop(taskType);

    /// <summary>The player clicked the task, or it goes on by itself.</summary>
    public void doTaskCommand(TaskSubVo? taskVo, bool isClickDoTask)
    {
        // Passing this check also proves that the task, the player and his mainData are there,
        // which the code below relies on without asking again.
        if (ReasonAgainst(taskVo) is { } reason)
        {
            ShowDebugInPhone.HangleUserLog(reason);
            return;
        }
        // In a dungeon nothing goes on by itself. A click on the task that leads to this very map
        // starts the fight, and a click on another one only brings a hint.
        if (World.getInstance().dungeonState == 1)
        {
            ShowDebugInPhone.HangleUserLog("GameMain.getInstance().isInDungeonMap is true");
            if (!isClickDoTask) return;
            if (LeadsHere(taskVo!)) Self!.StartAutoAttackTarget("doTaskCommand");
            else UIManager.getInstance().ShowHintMsg(TaskTexts.LeaveDungeonFirst);
            return;
        }
        bool isKept = IsKeptInMirrorMap(taskVo!);
        if (isKept) ShowDebugInPhone.HangleUserLog("GameMain.getInstance().isInMirrorMap is true");
        if (isKept || curMapDisibleDoTask())
        {
            if (isClickDoTask) UIManager.getInstance().ShowHintMsg(TaskTexts.LeavePlaceFirst);
            return;
        }
        // A task without parameters has no step to perform. A click on one that can be done still
        // follows it and sends the player to pick up what lies about.
        if (TaskXmlParser.getTaskCommandParams(taskVo!) is not { Count: > 0 } command)
        {
            if (!isClickDoTask || taskVo!.state != TaskState.TaskState_CanDone || MustStay(0, true)) return;
            // Only what somebody has left is still missing.
            Follow(taskVo);
            new ScriptManager("sceneMapDropManager").Call("go_and_take");
            return;
        }
        // A step is about to begin, so an interrupted task run is taken up again first.
        if (taskBreakState) Resume();
        // All three numbers are required; if one is missing or unreadable, nothing is done.
        if (!Number(command, "action", out uint action) || !Number(command, "id", out uint id) || !Number(command, "mapid", out uint mapId)) return;
        Act((TaskActionType)action, id, mapId, command, taskVo!, isClickDoTask);
        if (!isClickDoTask) return;
        if (action != (uint)TaskActionType.ACTION_FINISH_TASK) Events.Send(TaskEvent.ON_CLICK_ODTASK, taskVo);
        // A window named by uiparm opens in addition to the action, and gets the task only if it
        // is one of those that work on a task.
        if (command.GetValueOrDefault("uiparm") is { Length: > 0 } window) UIManager.getInstance().Show(window, IsAboutTask(window) ? taskVo : null);
    }

    string? ReasonAgainst(TaskSubVo? taskVo)
    {
        // The null checks stand before the stun, which ends the method early with no objection;
        // callers may then still use the task and mainData.
        if (taskVo == null) return "taskVo is null";
        if (Self?.mainData == null) return "m_SelfPlayer.mainData is null";
        if (ArenaPkManager.IsInArenaScene) return "ArenaPkManager.IsInArenaScene is true";
        // A walk waits for the end of a stun.
        if (StateManager.getInstance().IsStunned) return null;
        if (!StateManager.getInstance().canMoveOperator(true)) return "canMoveOperator is false";
        if (!StateManager.getInstance().canAttackOperator(true, 0)) return "canAttackOperator is false";
        return null;
    }

    // In the copy of a map only the followed task goes on, and no loop.
    bool IsKeptInMirrorMap(TaskSubVo taskVo)
    {
        if (!GameMain.getInstance().isInMirrorMap) return false;
        if (IsLoop(autoDoTaskData.taskType)) return true;
        // Types are compared, not ids. While type 1 is followed, a task of type 2 with action 4 is
        // held back, but with action 10 it passes, since finishing needs no walk.
        return taskVo.taskType != autoDoTaskData.taskType && ActionOf(taskVo) != TaskActionType.ACTION_FINISH_TASK;
    }

    /// <summary>
    /// Null when the task has no parameters or its action is no number; the comparisons in LeadsTo
    /// and LeadsHere are then false.
    /// </summary>
    internal static TaskActionType? ActionOf(TaskSubVo taskVo) =>
        TaskXmlParser.getTaskCommandParams(taskVo) is { } command && Number(command, "action", out uint action) ? (TaskActionType)action : null;

    /// <summary>The task's next step is to go and see this person.</summary>
    internal static bool LeadsTo(TaskSubVo taskVo, uint npcId) =>
        npcId != 0 && ActionOf(taskVo) is <= TaskActionType.ACTION_FIND_NPC && NpcOf(taskVo) == npcId;

    // 0 for nobody.
    static uint NpcOf(TaskSubVo taskVo) => TaskXmlParser.getTaskCommandParams(taskVo) is { } command && Number(command, "id", out uint id) ? id : 0;

    /// <summary>
    /// An action that was found proves that there are parameters, so they are used without a null
    /// check. With no current map the answer is false.
    /// </summary>
    static bool LeadsHere(TaskSubVo taskVo) =>
        ActionOf(taskVo) is TaskActionType.ACTION_ENTER_DUNGEON or TaskActionType.ACTION_ENTER_MONSTERTOWER
        && Number(TaskXmlParser.getTaskCommandParams(taskVo)!, "mapid", out uint mapId) && mapId == GameMain.getInstance().currMapVo?.mapId;

    void Act(TaskActionType action, uint id, uint mapId, Dictionary<string, string> command, TaskSubVo taskVo, bool clicked)
    {
        var ui = UIManager.getInstance();
        // Handled before the rest, because the line after this block closes that same window for
        // other actions.
        if (action == TaskActionType.ACTION_COMMIT_EQUIP)
        {
            // Every map tells of it again, and it opens by itself only once, also for whoever had another way before him.
            if (!clicked)
            {
                Resume();
                // Remembers this task as the followed one when the window opens by itself.
                autoDoTaskData.FillData(taskVo);
            }
            ui.Show(UINameDict.CommitTaskEquip, taskVo);
            return;
        }
        if (ui.IsShow(UINameDict.CommitTaskEquip)) ui.Close(UINameDict.CommitTaskEquip);
        // Actions 0 to 4 and 8 lead to somebody or something on a map and may start without a
        // click. The move event tells only of clicks.
        if (action is <= TaskActionType.ACTION_FIND_NPC or TaskActionType.ACTION_COLLECT_ITEM)
        {
            if (MustStay(id, clicked)) return;
            WalkTo(id, mapId, taskVo, clicked);
            if (clicked) Events.Send(MoveEvent.CLICK_MOVE_LINK);
            return;
        }
        // From here on things open, are entered or are handed in, which is left to the player's
        // own click.
        if (!clicked) return;
        switch (action)
        {
            case TaskActionType.ACTION_ENTER_DUNGEON:
                ShowDebugInPhone.HangleUserLog("DoTask and EnterDungeon ");
                // The task is followed before the request goes out, so it is already the current
                // one when the dungeon opens.
                Follow(taskVo);
                dungeons.Call("RequestEnterDungeon", id, 0);
                break;
            case TaskActionType.ACTION_OPENUI:
                Open(id, mapId, command, taskVo);
                break;
            case TaskActionType.ACTION_ENTER_MONSTERTOWER:
                Follow(taskVo);
                dungeons.Call("requestEnterMonsterTower");
                break;
            case TaskActionType.ACTION_FINISH_TASK:
                sendFinishTaskCmd(taskVo);
                break;
            // Without a readable amount in parm the case doesn't match, and no question is asked.
            case TaskActionType.ACTION_COMMIT_SCOREOBJ when Number(command, "parm", out uint amount):
                AskToCommit(taskVo, amount);
                break;
        }
    }

    /// <summary>
    /// False, with 0 as the value, for a missing key, an empty text or a negative number: "4" gives
    /// 4, "-1" gives false. The invariant culture keeps the result independent of the player's
    /// system.
    /// </summary>
    static bool Number(Dictionary<string, string> command, string key, out uint value) =>
        uint.TryParse(command.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    // A guest would walk off as soon as he gets down, and whoever has his hands full can't fight.
    static bool MustStay(uint npcId, bool clicked)
    {
        if (MainPlayer.IsMoveDisableByState(EMoveDisabledState.FOLLOW))
        {
            if (clicked) Self!.TellWayDown();
            return true;
        }
        // Full hands matter only if the target is a monster. An id without a row counts as none,
        // and the walk is allowed.
        if (!Self!.moveBrickState || GameTblManager.getInstance().getNpcBaseCfgData(npcId)?.isMonster() != true) return false;
        UIManager.getInstance().ShowHintMsg(TaskTexts.PutLoadDownFirst);
        return true;
    }

    void WalkTo(uint npcId, uint mapId, TaskSubVo taskVo, bool clicked)
    {
        Follow(taskVo);
        Events.Send(TaskEvent.DO_TASK, taskVo);
        // A click on the task of the person already talking turns the page of the open dialogue,
        // and no walk begins.
        if (clicked && UIManager.getInstance().getUICountollerBase(UINameDict.VisitNpc) is VisitNpc talk && talk.GoOnWith(npcId)) return;
        // Nobody suitable was found here, so the server is asked for the place. TestExecuteTask
        // takes this way even when there is a target.
        if (AutoFindTarget.getTargetNpc(npcId) is not { } target || MainPlayer.TestExecuteTask)
        {
            AskWhereIs(npcId, mapId, taskVo);
            return;
        }
        // A target without a row is treated as one to fight, as null differs from false. The walk
        // then ends in an attack, otherwise at the NPC.
        bool fights = target.npcCfg?.isMonster() != false;
        var move = AutoMoveVo.getAutoMoveTo(fights ? AutoMoveType.MOVE_TYPE_END_ATTACK : AutoMoveType.MOVE_TYPE_BY_NPCID, target.getPos(), npcId,
            pNeedSaveTarget: true, pUserManualMoveClear: true);
        // The running attack is stopped only if MoveToTarget returns true; a refused move leaves
        // it going.
        if (Self!.MoveToTarget(move, "doTaskCommand")) Self!.StopAutoAttackTarget();
        UIManager.getInstance().setInitiative(true, false);
    }

    // The answer lets the player walk there, or to somebody who brings him over.
    void AskWhereIs(uint npcId, uint mapId, TaskSubVo taskVo)
    {
        // On another map the way there is begun first, and the question about the NPC's place is
        // sent in both cases.
        if (GameMain.getInstance().currMapVo is { } map && map.mapId != mapId) LeadToMap(mapId);
        // A new object for each question, kept in the field so that the handler of the answer can
        // see what was asked.
        npcCoordUserCmd = new()
        {
            taskMainId = taskVo.mainId,
            taskSubId = (byte)taskVo.subId,
            npcid = npcId,
            mapid = mapId,
            countryid = Self!.mainData!.country,
        };
        npcCoordUserCmd.SendCmd();
    }

    static bool IsAboutTask(string window) => window is UINameDict.CommitTaskEquip or UINameDict.TaskChallengeUI;

    /// <summary>
    /// For this action Act passes the command's mapid as the tab. A window named in parm takes
    /// precedence, and id and tab are then not used.
    /// </summary>
    static void Open(uint id, uint tab, Dictionary<string, string> command, TaskSubVo taskVo)
    {
        var ui = UIManager.getInstance();
        if (command.GetValueOrDefault("parm") is { Length: > 0 } window)
        {
            // The shop needs both the item and the toggle. They are written to the shared
            // GuidQuickBuyManager before Show, so that the window finds them when it opens.
            if (window == UINameDict.UIMall && command.GetValueOrDefault("currPropId") is { Length: > 0 } && command.GetValueOrDefault("toggleId") is { Length: > 0 } toggle)
            {
                var shop = GuidQuickBuyManager.getInstance();
                Number(command, "currPropId", out shop.currPropId);
                ConfigXml.TryInt(toggle, out shop.toggleId);
            }
            ui.Show(window, IsAboutTask(window) ? taskVo : null);
            return;
        }
        ConfigXml.TryInt(command.GetValueOrDefault("subTabId") ?? "", out int subTab);
        // The player's frame takes the tab as the third argument: id 13 with mapid 2 calls (13, 0,
        // 2), while id 5 with mapid 2 and subTabId 1 calls (5, 2, 1).
        if (id == PlayerFrame) ui.ShowMainFrame((int)id, 0, (int)tab);
        else ui.ShowMainFrame((int)id, (int)tab, subTab);
    }

    public void sendFinishTaskCmd(TaskSubVo taskVo)
    {
        (finishTaskCmd.taskId, finishTaskCmd.taskSubId) = (taskVo.mainId, taskVo.subId);
        finishTaskCmd.ClearBuffer();
        finishTaskCmd.SendCmd();
    }

    void AskToCommit(TaskSubVo taskVo, uint amount)
    {
        commitScoreObjCmd = new() { taskId = taskVo.mainId, taskSubId = taskVo.subId };
        // The command is filled before the question appears. The holds condition turns false as
        // soon as the command is gone or the task is no longer in the list.
        UIManager.Ask(string.Format(TaskTexts.HandInSilver, UIMiscUtils.numberFormat(amount, true)), () => onCommitMoneyClick(amount),
            holds: () => commitScoreObjCmd is { } asked && GetSubTaskVo(asked.taskId, asked.taskSubId) != null);
    }

    void onCommitMoneyClick(uint amount)
    {
        // The silver is counted at the moment of the answer, since it may have changed since the
        // question; missing player data counts as 0.
        if ((Self?.mainData?.bindMoney ?? 0) < amount) UIManager.getInstance().ShowHintMsg(TaskTexts.SilverMissing);
        else commitScoreObjCmd?.SendCmd();
        // Cleared whether or not it was sent, so a second confirmation sends nothing and the
        // question no longer holds.
        commitScoreObjCmd = null;
    }

    /// <summary>Operations of the daily loop: 1 finishes a task for gold and 2 all, 5 accepts one, 6 turns the wheel, 7 takes what it gave.</summary>
    public void sendDailyOptCmd(byte optType, byte cost, uint taskId)
    {
        (heroTaskUserCmd.opt, heroTaskUserCmd.cost, heroTaskUserCmd.taskId) = (optType, cost, taskId);
        heroTaskUserCmd.ClearBuffer();
        heroTaskUserCmd.SendCmd();
    }

    /// <summary>
    /// Does the present task of a type; a loop that hasn't begun is accepted first. What waits for a click is never begun without one,
    /// and whoever has gone his own way isn't led back by a window that closes.
    /// </summary>
    public void DOTaskByType(uint taskType, bool isClickDoTask)
    {
        // Type 0 stands for no task.
        if (taskType == 0 || (!isClickDoTask && HasLeft)) return;
        // A task already held goes before one still to be accepted. If there is neither,
        // doTaskCommand receives null and logs it.
        var task = getTaskVoByType(taskType) ?? FirstOfLoop(taskType);
        // A task without a configuration row isn't held back here, because null is not 0.
        if (!isClickDoTask && task != null && getSubTaskCfg(task.mainId, task.subId)?.needAutoDoTask == 0) return;
        doTaskCommand(task, isClickDoTask);
    }

    TaskSubVo? FirstOfLoop(uint taskType)
    {
        // A daily loop offers its first task only while curLoop is 0; a guild task is offered
        // whenever one can be received. Other types give 0 and so null.
        uint id = (TaskType)taskType switch
        {
            TaskType.TASK_TYPE_DAILY_HERO when dailyTaskData is { curLoop: 0 } daily => daily.taskData.taskId,
            TaskType.TaskType_Guild => canRecvGuildTaskData?.taskData.taskId ?? 0,
            _ => 0,
        };
        return id == 0 ? null : Receivable(id, 1, taskType);
    }

    /// <summary>
    /// Built on the client and marked as receivable; it isn't added to the list of held tasks.
    /// </summary>
    static TaskSubVo Receivable(uint mainId, uint subId, uint taskType) => new() { mainId = mainId, subId = subId, taskType = taskType, isCanRevTask = true };

    public void DOTaskByMainIdAndSubId(uint mid, uint sid, uint taskType)
    {
        // Counts as a click, so hints, windows and requests are allowed. A 0 in either id does
        // nothing.
        if (mid != 0 && sid != 0) doTaskCommand(Receivable(mid, sid, taskType), true);
    }

    /// <summary>
    /// A map without a configuration counts as forbidden, as null differs from false.
    /// </summary>
    public bool curMapDisibleDoTask() => World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)EMapOptMark.DisableDoTask) != false;

    /// <summary>
    /// Needs the task window to be showing, and refuses while a daily task is followed in the copy
    /// of a map.
    /// </summary>
    public bool canDoTaskInDungeon() =>
        (autoDoTaskData.taskType != (uint)TaskType.TASK_TYPE_DAILY_HERO || !GameMain.getInstance().isInMirrorMap) && UIManager.getInstance().IsShow(UINameDict.Task);
}
