/*
 * Defines the messages about guild tasks and the guild's turntable, replies as well as requests.
 * Each constructor sets the pair of Cmd and Para that identifies its message, and Fields lists the
 * content in wire order. They share Cmd 32, so Para tells them apart.
 */
namespace Client;

public sealed class stRetGuildTaskDataUserCmd : BaseRespond
{
    public uint taskNum;
    public List<GuildTaskData> taskData = [];

    public stRetGuildTaskDataUserCmd() => (Cmd, Para) = (32, 101);

    /// <summary>
    /// The count stands before the list and has to be known before List can run. taskNum takes what
    /// Count32 returns, so a value set beforehand is lost.
    /// </summary>
    public override void Fields(Wire w) { taskNum = (uint)w.Count32(taskData.Count); w.List(taskData, (int)taskNum); }
}

[LuaVisible]
public sealed class stGuildTaskDataCmd : BaseRespond
{
    public uint curLoop, leftTurnTime;
    public byte isLoopFinish;
    public uint num;
    public List<GuildTaskData> taskData = [];

    public stGuildTaskDataCmd() => (Cmd, Para) = (32, 103);

    public override void Fields(Wire w)
    {
        // Three numbers come before the count here.
        w.Num(ref curLoop); w.Num(ref leftTurnTime); w.Num(ref isLoopFinish); num = (uint)w.Count32(taskData.Count);
        w.List(taskData, (int)num);
    }
}

public sealed class stGuildTurnTableRewardCmd : AutoParsRespond
{
    public uint contribute;

    public stGuildTurnTableRewardCmd() => (Cmd, Para) = (32, 169);

    public override void Fields(Wire w) => w.Num(ref contribute);
}

public sealed class rqStartGuildTurnTableUserCmd : BaseRequest
{
    public uint score;

    public rqStartGuildTurnTableUserCmd() => (Cmd, Para) = (32, 170);

    public override void Fields(Wire w) => w.Num(ref score);
}

public sealed class rqQuickFinishGuildTaskCmd : BaseRequest
{
    public uint taskId, taskSubId;

    public rqQuickFinishGuildTaskCmd() => (Cmd, Para) = (32, 172);

    public override void Fields(Wire w) { w.Num(ref taskId); w.Num(ref taskSubId); }
}

public sealed class rqOneKeyFinishGuildTaskCmd : BaseRequest
{
    /// <summary>
    /// Adds no fields: the pair alone is the request.
    /// </summary>
    public rqOneKeyFinishGuildTaskCmd() => (Cmd, Para) = (32, 178);
}
