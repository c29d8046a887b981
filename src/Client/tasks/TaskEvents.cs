/*
 * Names the events for task changes and for visits to NPCs. Events are matched by the string, so
 * sender and listener have to share it. Some values don't follow their constant's name, such as
 * "UpdateTakState" or "OnClickTaskItem", so a literal used in place of a constant has to copy the
 * value exactly.
 */
namespace Client;

/// <summary>
/// The compiler copies constants into the assemblies that use them, so after a change those have to
/// be built again.
/// </summary>
public static class TaskEvent
{
    public const string UPDATE_ADDMAINTASK = "AddMainTask";
    public const string UPDATE_FINISHMAINTASK = "FinishMainTask";
    public const string UPDATE_TASK = "UpdateTask";
    public const string DELETE_SUB_TASK = "DeleteSubTask";
    public const string DELETE_MAIN_TASK = "DeleteMainTask";
    public const string UPDATE_DAILY_TASK = "UpdateDailyTask";
    public const string START_MONEYTABLE_TURN = "StartTurnTable";
    public const string UPDATE_SUBTASK_STATE = "UpdateTakState";
    public const string DO_TASK = "DoTask";
    public const string UPDATE_GUILDTASK_DATA = "UpadteGuildTaskData";
    public const string UPDATE_CANRECV_GUILDTASK = "UpdateCanRecvGuildTask";
    public const string DOTASK_STATE_CHANGE = "OnDoTaskStateChange";
    public const string ON_CLICK_ODTASK = "OnClickTaskItem";
    public const string ON_TASK_STATECHANGE = "OnTaskStateChange";
    public const string ON_BRANCHTASK_STATECHANGE = "OnBranchTaskStateChange";
    public const string DELETE_WARSHIPSUB_TASK = "DeleteWarshipSubTask";
    public const string UPDATE_BAOJIDIAN_TASK = "UpdateBaoJiDianTask";
}

public static partial class UIEvent
{
    public const string VISITNPC_SHOW = "VISITNPC_SHOW";
    public const string VISITNPC_ANSWER = "VISITNPC_ANSWER";
}
