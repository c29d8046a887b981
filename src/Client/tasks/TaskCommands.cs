/*
 * Defines the messages of command group 32, which carry tasks, NPC visits, daily loops and their
 * rewards between client and server. The constructors set the Cmd and Para that tell messages
 * apart. A Fields method describes a layout once for both directions: Wire fills the fields when
 * it reads and takes their values when it writes. The order of the calls and the width of each
 * field are therefore the format itself and have to match the other side. Lists carry their count
 * before their items, and TaskAwards does this work for the two reward messages.
 */
namespace Client;

/// <summary>The own player speaks to an NPC.</summary>
public sealed class rqVisitNpcUserCmd : BaseRequest
{
    public ulong npcTempId;
    public uint taskId;
    /// <summary>
    /// A single byte here, while several other messages carry a sub task id as uint; ids above 255
    /// don't fit.
    /// </summary>
    public byte taskSubId;

    public rqVisitNpcUserCmd() => (Cmd, Para) = (32, 1);

    public override void Fields(Wire w) { w.Num(ref npcTempId); w.Num(ref taskId); w.Num(ref taskSubId); }
}

public sealed class stVisitNpcUserCmd : BaseRespond
{
    public ulong npcTempId;
    public uint npcBaseId;
    /// <summary>
    /// Goes back to the server with the player's choice in stDialogSelectScriptUserCmd, which gives
    /// it the same size of 16.
    /// </summary>
    public string step = "";
    public string szScript = "";

    public stVisitNpcUserCmd() => (Cmd, Para) = (32, 2);

    public override void Fields(Wire w)
    {
        // The script's length in bytes travels as a 32-bit count. It is an argument of Text and so
        // is evaluated first, which puts it on the wire before the script.
        w.Num(ref npcTempId); w.Num(ref npcBaseId); w.Text(ref step, 16); w.Text(ref szScript, w.Count32(Wire.BytesOf(szScript)));
    }
}

/// <summary>The answer to an NPC, with the step that the visit gave.</summary>
public sealed class stDialogSelectScriptUserCmd : BaseRequest
{
    public ulong dwNpcTempID;
    public string step = "";
    public uint dwChose, option;

    public stDialogSelectScriptUserCmd() => (Cmd, Para) = (32, 3);

    public override void Fields(Wire w) { w.Num(ref dwNpcTempID); w.Text(ref step, 16); w.Num(ref dwChose); w.Num(ref option); }
}

public sealed class stAddRoleTaskScriptUserCmd : BaseRespond
{
    /// <summary>
    /// Created up front because Fields fills this object and doesn't replace it.
    /// </summary>
    public TaskVo mainTaskVo = new();

    public stAddRoleTaskScriptUserCmd() => (Cmd, Para) = (32, 5);

    /// <summary>
    /// The whole layout is that of TaskVo, so a change there changes this message as well.
    /// </summary>
    public override void Fields(Wire w) => mainTaskVo.Fields(w);
}

/// <summary>
/// Needs only the main id; removing a single sub task takes the pair of ids in
/// stDelRoleTaskElementCmd.
/// </summary>
public sealed class stDelRoleTaskScriptUserCmd : BaseRespond
{
    public uint mainTaskId;

    public stDelRoleTaskScriptUserCmd() => (Cmd, Para) = (32, 6);

    public override void Fields(Wire w) => w.Num(ref mainTaskId);
}

public sealed class stAddRoleTaskElementScriptUserCmd : BaseRespond
{
    public TaskSubVo subTaskVo = new();

    public stAddRoleTaskElementScriptUserCmd() => (Cmd, Para) = (32, 7);

    public override void Fields(Wire w) => subTaskVo.Fields(w);
}

public sealed class stDelRoleTaskElementCmd : BaseRespond
{
    public uint mainTaskId, subTaskId;

    public stDelRoleTaskElementCmd() => (Cmd, Para) = (32, 8);

    public override void Fields(Wire w) { w.Num(ref mainTaskId); w.Num(ref subTaskId); }
}

public sealed class stAddRoleTaskListScriptUserCmd : BaseRespond
{
    public uint num;
    public TaskVo[] taskList = [];

    public stAddRoleTaskListScriptUserCmd() => (Cmd, Para) = (32, 31);

    /// <summary>
    /// Count32 gives the array's length when writing and the received count when reading, and
    /// NewArray goes on with that many tasks. The 57 belongs to TaskVo and has to agree with
    /// stRetCanRevRoleTaskListUserCmd.
    /// </summary>
    public override void Fields(Wire w) { num = (uint)w.Count32(taskList.Length); taskList = w.NewArray(taskList, num, 57); }
}

public sealed class stAddRoleTaskElementListScriptUserCmd : BaseRespond
{
    public ushort num;
    public TaskSubVo[] taskList = [];

    public stAddRoleTaskElementListScriptUserCmd() => (Cmd, Para) = (32, 32);

    /// <summary>
    /// The count has 16 bits here, against 32 in the list of main tasks. The 63 goes with TaskSubVo
    /// as it does in stRetCanRevRoleTaskElementListUserCmd.
    /// </summary>
    public override void Fields(Wire w) { num = (ushort)w.Count16(taskList.Length); taskList = w.NewArray(taskList, num, 63); }
}

public sealed class stRefreshOperateRoleTaskElementScriptUserCmd : BaseRespond
{
    public uint mainTaskId, subTaskId, operate;
    public byte index;

    public stRefreshOperateRoleTaskElementScriptUserCmd() => (Cmd, Para) = (32, 34);

    public override void Fields(Wire w) { w.Num(ref mainTaskId); w.Num(ref subTaskId); w.Num(ref operate); w.Num(ref index); }
}

public sealed class stUpdateNpcTaskStateList : AutoParsRespond
{
    public byte size;
    public List<NpcTaskStateVo> npcTaskStateList = [];

    public stUpdateNpcTaskStateList() => (Cmd, Para) = (32, 35);

    /// <summary>
    /// The count is a single byte, so one message holds at most 255 states.
    /// </summary>
    public override void Fields(Wire w) { size = (byte)w.Count8(npcTaskStateList.Count); w.List(npcTaskStateList, size); }
}

public sealed class stUpdateNpcTaskState : AutoParsRespond
{
    public NpcTaskStateVo npcTaskStateVo = new();

    public stUpdateNpcTaskState() => (Cmd, Para) = (32, 36);

    public override void Fields(Wire w) => npcTaskStateVo.Fields(w);
}

/// <summary>The own player gathers a resource.</summary>
public sealed class rqVisitStaticNpcUserCmd : BaseRequest
{
    public ulong npcTempId;

    public rqVisitStaticNpcUserCmd() => (Cmd, Para) = (32, 54);

    public override void Fields(Wire w) => w.Num(ref npcTempId);
}

public sealed class stRetCanRevRoleTaskListUserCmd : BaseRespond
{
    public TaskVo[] taskList = [];

    public stRetCanRevRoleTaskListUserCmd() => (Cmd, Para) = (32, 56);

    public override void Fields(Wire w)
    {
        // The layout equals that of stAddRoleTaskListScriptUserCmd. What sets these tasks apart is
        // the flag, which is put on each of them after they have been carried.
        taskList = w.NewArray(taskList, w.Count32(taskList.Length), 57); foreach (TaskVo task in taskList) task.isCanRevTask = true;
    }
}

public sealed class stRetCanRevRoleTaskElementListUserCmd : BaseRespond
{
    public TaskSubVo[] taskList = [];

    public stRetCanRevRoleTaskElementListUserCmd() => (Cmd, Para) = (32, 57);

    public override void Fields(Wire w)
    {
        // Starts as the array's length for writing; when reading, Num overwrites it before the
        // array is made. The count is a signed 16-bit number in this message.
        short count = (short)taskList.Length;
        w.Num(ref count);
        taskList = w.NewArray(taskList, count, 63);
        foreach (TaskSubVo task in taskList) task.isCanRevTask = true;
    }
}

public sealed class stNotifyMoveToNpcUserCmd : BaseRespond
{
    public uint npcId;
    public byte countryId;
    public uint delaymsec, mapId, sceneId;
    public ushort x, y;
    public byte act;

    public stNotifyMoveToNpcUserCmd() => (Cmd, Para) = (32, 58);

    /// <summary>
    /// Differs from stRetNpcCoordUserCmd by delaymsec, which stands between the country and the
    /// map, so the two layouts can't be exchanged.
    /// </summary>
    public override void Fields(Wire w)
    {
        w.Num(ref npcId); w.Num(ref countryId); w.Num(ref delaymsec); w.Num(ref mapId); w.Num(ref sceneId); w.Num(ref x);
        w.Num(ref y); w.Num(ref act);
    }
}

public sealed class rqNpcCoordUserCmd : BaseRequest
{
    public uint taskMainId;
    public byte taskSubId;
    public uint npcid;
    public byte countryid;
    public uint mapid;

    public rqNpcCoordUserCmd() => (Cmd, Para) = (32, 60);

    public override void Fields(Wire w)
    {
        w.Num(ref taskMainId); w.Num(ref taskSubId); w.Num(ref npcid); w.Num(ref countryid); w.Num(ref mapid);
    }

    public string getString() => $"taskMainId:{taskMainId} taskSubId{taskSubId} npcid{npcid} countryid{countryid} mapid{mapid}";
}

public sealed class stRetNpcCoordUserCmd : BaseRespond
{
    public uint npcId;
    public byte countryId;
    public uint mapId, sceneId;
    public ushort x, y;
    public byte act;

    public stRetNpcCoordUserCmd() => (Cmd, Para) = (32, 61);

    public override void Fields(Wire w)
    {
        w.Num(ref npcId); w.Num(ref countryId); w.Num(ref mapId); w.Num(ref sceneId); w.Num(ref x); w.Num(ref y); w.Num(ref act);
    }
}

public sealed class stClientOpenUICmd : AutoParsRespond
{
    public uint uiID, tabID;
    public string popUIName = "";

    public stClientOpenUICmd() => (Cmd, Para) = (32, 72);

    public override void Fields(Wire w) { w.Num(ref uiID); w.Num(ref tabID); w.Text(ref popUIName, 125); }
}

/// <summary>Asks to be brought to a place; type 2 leads back to the town.</summary>
public sealed class stReqTransToCoordUserCmd : BaseRequest
{
    /// <summary>
    /// Coordinates are 32 bits wide here, while the messages that bring an NPC's place hold them as
    /// ushort.
    /// </summary>
    public uint type, countryId, mapId, x, y;

    public stReqTransToCoordUserCmd() => (Cmd, Para) = (32, 73);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref countryId); w.Num(ref mapId); w.Num(ref x); w.Num(ref y); }
}

/// <summary>
/// The state of the daily loop. TaskManager.OfferWheel compares turnTableType and curLoop to see
/// whether a wheel waits to be turned.
/// </summary>
[LuaVisible]
public sealed class stRetHeroTaskDataUserCmd : BaseRespond
{
    public int curLoop;
    public ushort dailyTurnTableTimes;
    public byte turnTableType;
    public LoopTaskVo taskData = new();

    public stRetHeroTaskDataUserCmd() => (Cmd, Para) = (32, 115);

    public override void Fields(Wire w)
    {
        w.Num(ref curLoop); w.Num(ref dailyTurnTableTimes); w.Num(ref turnTableType); taskData.Fields(w);
    }
}

public sealed class rqHeroTaskUserCmd : BaseRequest
{
    public byte opt, cost;
    public uint taskId;

    public rqHeroTaskUserCmd() => (Cmd, Para) = (32, 116);

    public override void Fields(Wire w) { w.Num(ref opt); w.Num(ref cost); w.Num(ref taskId); }
}

/// <summary>A task of the daily loop is done.</summary>
public sealed class stFinishHeroTaskUserCmd : BaseRespond
{
    public int money, exp;
    public PropVo[] awardItemList = [];

    public stFinishHeroTaskUserCmd() => (Cmd, Para) = (32, 118);

    public override void Fields(Wire w)
    {
        // Holds the array's length for writing and is overwritten when reading. It travels as a
        // full int after money and exp, so it is handled here and then passed on.
        int count = awardItemList.Length;
        w.Num(ref money); w.Num(ref exp); w.Num(ref count);
        awardItemList = TaskAwards.Fields(w, awardItemList, count, wideCounts: false);
    }
}

public sealed class stTurnTableRewardCmd : AutoParsRespond
{
    public ushort dailyTurnTableTimes;
    public byte turnTableType;
    public uint data;

    public stTurnTableRewardCmd() => (Cmd, Para) = (32, 148);

    public override void Fields(Wire w) { w.Num(ref dailyTurnTableTimes); w.Num(ref turnTableType); w.Num(ref data); }
}

public sealed class rqFinishTaskCmd : BaseRequest
{
    public uint taskId, taskSubId;

    public rqFinishTaskCmd() => (Cmd, Para) = (32, 164);

    public override void Fields(Wire w) { w.Num(ref taskId); w.Num(ref taskSubId); }
}

public sealed class rqCommitTaskEquipUserCmd : BaseRequest
{
    public uint taskId, subTaskId, equipThisId;

    public rqCommitTaskEquipUserCmd() => (Cmd, Para) = (32, 171);

    public override void Fields(Wire w) { w.Num(ref taskId); w.Num(ref subTaskId); w.Num(ref equipThisId); }
}

/// <summary>
/// Has the same fields as rqFinishTaskCmd; only Para tells the two apart.
/// </summary>
public sealed class rqCommitScoreObjCmd : BaseRequest
{
    public uint taskId, taskSubId;

    public rqCommitScoreObjCmd() => (Cmd, Para) = (32, 174);

    public override void Fields(Wire w) { w.Num(ref taskId); w.Num(ref taskSubId); }
}

public sealed class rqGetRwdChallengeTaskUserCmd : BaseRequest
{
    public uint taskId;

    public rqGetRwdChallengeTaskUserCmd() => (Cmd, Para) = (32, 175);

    public override void Fields(Wire w) => w.Num(ref taskId);
}

/// <summary>All that a loop finished at once brings.</summary>
public sealed class stOneKeyFinishTaskRewardUserCmd : BaseRespond
{
    public byte taskType;
    public PropVo[] awardItemList = [];

    public stOneKeyFinishTaskRewardUserCmd() => (Cmd, Para) = (32, 179);

    public override void Fields(Wire w)
    {
        w.Num(ref taskType);
        // The one-byte count is evaluated before the call, so it lies between taskType and the
        // items and allows at most 255 of them.
        awardItemList = TaskAwards.Fields(w, awardItemList, w.Count8(awardItemList.Length), wideCounts: true);
    }
}

/// <summary>Award items travel as id and count alone.</summary>
static class TaskAwards
{
    /// <summary>
    /// The caller has carried the count already. When reading, the result is a new array that the
    /// caller must store; when writing, it is the one passed in.
    /// </summary>
    public static PropVo[] Fields(Wire w, PropVo[] items, int count, bool wideCounts)
    {
        // Fit gets the bytes that one item takes: 4 for the id plus 8 for a ulong amount makes 12,
        // plus 4 for a uint amount makes 8. A change to the item's layout has to change these
        // numbers too.
        if (!w.Writing) items = new PropVo[w.Fit(count, wideCounts ? 12 : 8)];
        foreach (ref PropVo item in items.AsSpan())
        {
            // A new array holds nulls. The loop variable is a ref, so this puts the new item into
            // the array itself.
            item ??= new PropVo();
            // The values travel through locals, which are filled from the item for writing and
            // stored back into it below in both directions.
            uint id = item.propId, shortNum = item.num;
            ulong num = item._num;
            w.Num(ref id);
            // Only one of the two amounts travels. The narrow one is widened afterwards so that
            // setNum gets a ulong either way; amounts above 4294967295 fit only the wide form.
            if (wideCounts) w.Num(ref num);
            else { w.Num(ref shortNum); num = shortNum; }
            item.propId = id;
            item.setNum(num);
        }
        return items;
    }
}

public sealed class rtXSvrTaskStatusUserCmd : AutoParsRespond
{
    public byte finishTimes;

    public rtXSvrTaskStatusUserCmd() => (Cmd, Para) = (32, 180);

    public override void Fields(Wire w) => w.Num(ref finishTimes);
}

public sealed class stTaskGotoNpcCmd : AutoParsRespond
{
    public uint npcId, timeout, raceId, x, y;
    /// <summary>
    /// The map comes as a name here, not as an id as in stNotifyMoveToNpcUserCmd.
    /// </summary>
    public string mapName = "";
    public byte action;

    public override void Fields(Wire w)
    {
        w.Num(ref npcId); w.Num(ref timeout); w.Num(ref raceId); w.Num(ref x); w.Num(ref y); w.Text(ref mapName, 33);
        w.Num(ref action);
    }
}
