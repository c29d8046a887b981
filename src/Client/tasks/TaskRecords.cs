/*
 * Defines the task records exchanged with the server and the states derived from them. Each record
 * lists its fields once, in Fields, which serves both reading and writing, so the order of the
 * calls there is the wire layout and must not change on one side alone. Where text of variable
 * length ends a record, a size sent earlier tells how many bytes are left for it. TaskSubVo also
 * works out its state from its objectives, and can be compared, refilled and copied for those who
 * keep a task.
 */
namespace Client;

/// <summary>
/// The order of the values counts: TaskService compares them with &lt; and &gt;=, so CanDone and
/// Done both pass as finished and None lies below Doing.
/// </summary>
public enum TaskState { TaskState_None = 0, TaskState_Doing = 1, TaskState_CanDone = 2, TaskState_Done = 3 }

public enum TaskType
{
    TaskType_Main = 1, TaskType_Branch = 3, TaskType_Guild = 4, TASK_TYPE_DAILY_HERO = 6, TaskType_ShiShen = 13,
    TaskType_Reincarnate = 15, TaskType_Challenge = 16, TaskType_Warship = 17, TaskType_WarshipDayTask = 18,
    TaskType_kuaFuDayTask = 19, TaskType_JobNirvana = 20, TaskType_RelicsTask = 22,
    /// <summary>A row of the client alone.</summary>
    TaskType_Client_kuaFuDayTask = 999,
}

/// <summary>A main task.</summary>
[LuaVisible]
public sealed partial class TaskVo : IWireRecord
{
    public uint id;
    public uint level;
    public uint type;
    public uint state;
    public uint times;
    public uint color;
    public string name = "";
    public string? taskDesc;
    /// <summary>The player may accept it but has not yet.</summary>
    public bool isCanRevTask;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // color is a uint here but takes one byte on the wire. isCanRevTask isn't part of the
        // layout, so reading leaves it untouched.
        w.Num(ref id); w.Num(ref level); w.Num(ref type); w.Num(ref state); w.Num(ref times); w.U8(ref color); w.Text(ref name, 32);
        // These are the values for writing: no pairs, and a size made of the two bytes of the pair
        // count plus the text. When reading, the next line overwrites both.
        ushort size = (ushort)(2 + Wire.BytesOf(taskDesc)), pairs = 0;
        w.Num(ref size); w.Num(ref pairs);
        for (int i = 0; i < pairs; i++) { w.Zero32(); w.Zero32(); }
        // The size counts the pair count and eight bytes for each pair. A size of 30 with 2 pairs
        // leaves 30 - 2 - 16 = 12 bytes of text.
        w.Rest(ref taskDesc, size - 2 - 8 * pairs);
    }
}

/// <summary>An objective: how much is wanted, and how much is done. Nothing wanted means no objective.</summary>
public struct TaskStateInfo : IWireRecord
{
    public uint state;
    public uint operate;

    public readonly bool isSameAs(TaskStateInfo other) => state == other.state && operate == other.operate;

    public void Fields(Wire w) { w.Num(ref state); w.Num(ref operate); }
}

public struct TaskNpcItemVo : IWireRecord
{
    public ushort npcId;
    public ushort race;
    public ushort mapId;

    public void Fields(Wire w) { w.Num(ref npcId); w.Num(ref race); w.Num(ref mapId); }
}

/// <summary>Rewards, NPCs and text lines of a sub-task.</summary>
public sealed partial class TaskSubElementVo : IWireRecord
{
    public uint elementExp;
    public uint elementMoney;
    public uint elementNum;
    /// <summary>Item id to count.</summary>
    public Dictionary<uint, uint> elementDict = [];
    public ushort npcNum;
    public List<TaskNpcItemVo> npcDict = [];
    public string[]? descArr;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // The lines travel as one text with '|' between them, so a line that contains '|' would
        // come back as two.
        string? text = descArr is null ? null : string.Join('|', descArr);
        // The 12 are exp and money with 4 bytes each and the two counts with 2 each. Two items,
        // one NPC and 20 bytes of text make 12 + 16 + 6 + 20 = 54.
        ushort size = (ushort)(12 + 8 * elementDict.Count + 6 * npcDict.Count + Wire.BytesOf(text));
        // When writing, the counts must be set from the collections before they are sent; when
        // reading, they come from the buffer and say how many entries follow.
        if (w.Writing) (elementNum, npcNum) = ((uint)elementDict.Count, (ushort)npcDict.Count);
        w.Num(ref size); w.Num(ref elementExp); w.Num(ref elementMoney); w.U16(ref elementNum);
        w.Map(elementDict, (int)elementNum, repeats: true);
        w.Num(ref npcNum);
        w.List(npcDict, npcNum);
        // Reverses the sum above: 54 - 6 - 16 - 12 = 20 bytes of text. It uses the counts that
        // were sent, not the size of the collections.
        w.Rest(ref text, size - 6 * npcNum - 8 * (int)elementNum - 12);
        if (!w.Writing) descArr = text?.Split('|');
    }
}

/// <summary>A sub-task; main and sub id together identify it.</summary>
[LuaVisible]
public sealed partial class TaskSubVo : IWireRecord
{
    const int MAX_TASK_STATE_NUM = TaskManager.MAX_TASK_STATE_NUM;

    public uint mainId;
    public uint subId;
    public uint npcMaxNum;
    /// <summary>
    /// The elements are structs in an array, so progress can be written into an element in place.
    /// </summary>
    public TaskStateInfo[]? stateInfoList;
    public string name = "";
    public TaskSubElementVo? subElementVo;
    public TaskState state;
    public bool isCanRevTask;
    public uint taskType;
    public int canRecvTaskNum;
    /// <summary>The last news took something away again.</summary>
    public bool hasLost;
    public bool isHideGuideTips;
    public int hideTipsStateMark;
    TaskCfg? _mainTaskCfg;

    /// <summary>
    /// Looked up at first use and then kept; a null result isn't kept, so the next call looks
    /// again.
    /// </summary>
    public TaskCfg? mainTaskCfg => _mainTaskCfg ??= TaskManager.getInstance().getMainTaskCfg(mainId);

    public TaskState getState() => state;

    /// <summary>
    /// Needs at least one objective. A record made with new has none until it is read or filled,
    /// and then this throws.
    /// </summary>
    public uint getKillNum() => stateInfoList![0].operate;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref mainId); w.Num(ref subId); w.U8(ref npcMaxNum);
        // The array must exist at its fixed length before it is read, since Array fills the one it
        // is given.
        if (!w.Writing) (stateInfoList, subElementVo) = (new TaskStateInfo[MAX_TASK_STATE_NUM], new TaskSubElementVo());
        w.Array(stateInfoList!);
        w.Text(ref name, 32);
        w.Record(ref subElementVo);
        // The state isn't sent; it follows from the objectives just read.
        UpdateState();
    }

    /// <summary>
    /// The first objective still in progress settles the result. Done means that no objective wants
    /// anything: 3 of 5 gives Doing, 5 of 5 gives CanDone, and a target of 0 gives Done.
    /// </summary>
    public void UpdateState()
    {
        int without = 0;
        for (int i = 0; i < MAX_TASK_STATE_NUM; i++)
        {
            TaskState one = getItemState(stateInfoList![i].state, stateInfoList[i].operate);
            if (one == TaskState.TaskState_Doing)
            {
                state = one;
                return;
            }
            if (one == TaskState.TaskState_Done) without++;
        }
        state = without == MAX_TASK_STATE_NUM ? TaskState.TaskState_Done : TaskState.TaskState_CanDone;
    }

    /// <summary>
    /// A target of 0 has to be tested first, because no progress is below 0 and it would otherwise
    /// come out as CanDone.
    /// </summary>
    public TaskState getItemState(uint target, uint progress) =>
        target == 0 ? TaskState.TaskState_Done : progress < target ? TaskState.TaskState_Doing : TaskState.TaskState_CanDone;

    /// <summary>Takes over what is shown, so that one record object can stay while its content changes.</summary>
    public void FillData(TaskSubVo? other)
    {
        // Copies the array, so later progress of the other record doesn't reach this one. This
        // runs before the null check: filling from null drops the objectives and leaves the other
        // fields alone.
        stateInfoList = other?.stateInfoList is { Length: > 0 } list ? [.. list] : null;
        if (other is null) return;
        // Goes along with mainId; otherwise the configuration cached for the previous task would
        // be returned for the new id.
        _mainTaskCfg = other._mainTaskCfg;
        mainId = other.mainId;
        subId = other.subId;
        npcMaxNum = other.npcMaxNum;
        name = other.name;
        isCanRevTask = other.isCanRevTask;
        state = other.state;
        taskType = other.taskType;
        canRecvTaskNum = other.canRecvTaskNum;
    }

    /// <summary>For whoever keeps it: the one that was handed over may be filled with another task.</summary>
    [LuaHidden]
    public TaskSubVo Copy()
    {
        // FillData doesn't take subElementVo, so it is set here, and both records then share that
        // object. hasLost and the tip marks start afresh in the copy.
        var copy = new TaskSubVo { subElementVo = subElementVo };
        copy.FillData(this);
        return copy;
    }

    [LuaHidden] public bool IsStep(uint main, uint sub) => (mainId, subId) == (main, sub);

    public bool isSameTaskVo(TaskSubVo? other)
    {
        if (other is null || mainId != other.mainId || subId != other.subId || npcMaxNum != other.npcMaxNum || name != other.name
            || isCanRevTask != other.isCanRevTask || canRecvTaskNum != other.canRecvTaskNum || state != other.state
            || taskType != other.taskType) return false;
        // With at least one side null, this is true only if both are null.
        if (stateInfoList is null || other.stateInfoList is null) return stateInfoList == other.stateInfoList;
        return stateInfoList.AsSpan().SequenceEqual(other.stateInfoList);
    }
}

/// <summary>One task of the daily or guild loop.</summary>
public sealed partial class LoopTaskVo : IWireRecord
{
    public uint taskId;
    public byte color;
    public ulong exp;
    public uint money;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref taskId); w.Num(ref color); w.Num(ref exp); w.Num(ref money); }
}
