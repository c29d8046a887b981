using System.Xml;

namespace Client;

/// <summary>A main task with its steps.</summary>
[LuaVisible]
public sealed class TaskCfg : IStreamRecord
{
    public uint id;
    public string name = "";
    public int startLevel;
    public int endLevel;
    public List<SubTaskCfg> subTaskCfgs = [];

    /// <summary>Before a task is accepted it has no step yet, and shows its first one. Rows that stand for no task have one for each level, or none.</summary>
    public SubTaskCfg? getSubTaskCfg(uint subTask) =>
        subTaskCfgs.Find(step => step.id == subTask) ?? (subTask == 0 && startLevel > 0 ? subTaskCfgs.FirstOrDefault() : null);

    [LuaHidden]
    public void ReadXml(XmlElement xml)
    {
        Fields(new(xml));
        subTaskCfgs.AddRange(xml.Children("subTask").Records<SubTaskCfg>((step, element) => step.ReadXml(element)));
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref name, xml => xml.NeedText("name"));
        s.Field(ref startLevel, xml => xml.IntOr("startlv"));
        s.Field(ref endLevel, xml => xml.IntOr("endlv"));
        s.All(subTaskCfgs);
    }
}

/// <summary>One step of a main task: what is to be done, and how the client treats it.</summary>
[LuaVisible]
public sealed class SubTaskCfg : IStreamRecord
{
    public uint id;
    public string name = "";
    public int startLevel;
    public int endLevel;
    /// <summary>As soon as it can be accepted, the player stops doing other tasks by himself.</summary>
    public bool needStopMove;
    public bool needClickHide;
    /// <summary>Without it the player goes no further by himself once the step is done.</summary>
    public bool finishCommit = true;
    public string showAwdProp = "";
    /// <summary>0: never begun without a click.</summary>
    public int needAutoDoTask = 1;
    public string chapter = "";
    public string chapterName = "";
    public string acceptSoundStr = "";
    public string finishSoundStr = "";
    public bool isAutoRecv;
    public int nextCanRecvLevel = 1;
    public TaskNpcCfg? npcCfg;
    public TaskStateCfg? state0;
    /// <summary>Holds while the step can be accepted.</summary>
    public TaskStateCfg? state1;
    /// <summary>Holds once the step can be handed in.</summary>
    public TaskStateCfg? state2;
    public bool isShowChallengeTaskUI;

    [LuaHidden]
    public void ReadXml(XmlElement xml)
    {
        Fields(new(xml));
        if (xml["npc"] is { } npc) (npcCfg = new()).Fields(new(npc));
        state0 = State("state0");
        state1 = State("state1");
        state2 = State("state2");

        TaskStateCfg? State(string child)
        {
            if (xml[child] is not { } element) return null;
            var state = new TaskStateCfg();
            state.Fields(new(element));
            return state;
        }
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref name, xml => xml.NeedText("name"));
        s.Field(ref startLevel, xml => xml.IntOr("startlv"));
        s.Field(ref endLevel, xml => xml.IntOr("endlv"));
        s.Field(ref needStopMove, "needStopMove");
        s.Field(ref needClickHide, "needClickHide");
        s.Field(ref finishCommit, xml => !xml.HasAttribute("finishCommit") || xml.IsOne("finishCommit"));
        s.Field(ref showAwdProp, "showPropId");
        s.Field(ref needAutoDoTask, xml => xml.IntOr("needAutoDoTask", 1));
        s.Field(ref chapter, "chapter");
        s.Field(ref chapterName, "chapterName");
        s.Field(ref acceptSoundStr, "acceptSound");
        s.Field(ref finishSoundStr, "finishSound");
        s.Field(ref isAutoRecv, "isAutoRecv");
        s.Field(ref nextCanRecvLevel, xml => xml.IntOr("nextCanRecvLevel", 1));
        // All marks stand before the parts that they announce.
        bool npc = npcCfg != null, first = state0 != null, second = state1 != null, third = state2 != null;
        s.Field(ref npc);
        s.Field(ref first);
        s.Field(ref second);
        s.Field(ref third);
        if (npc) s.Record(ref npcCfg);
        if (first) s.Record(ref state0);
        if (second) s.Record(ref state1);
        if (third) s.Record(ref state2);
        s.Field(ref isShowChallengeTaskUI, "showChallengeTaskUI");
    }

    /// <summary>What is heard when the step is accepted or finished; null when nothing is.</summary>
    public List<TaskChangeSoundVo>? getTaskChangeSoundList(bool isAccept)
    {
        string sounds = isAccept ? acceptSoundStr : finishSoundStr;
        return sounds.Length == 0 ? null : [.. sounds.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(TaskChangeSoundVo.Read)];
    }
}

/// <summary>A sound that follows a step of a task.</summary>
[LuaVisible]
public record struct TaskChangeSoundVo
{
    /// <summary>One for all, or one for each job.</summary>
    public int[] soundIdArr;
    public float delayTime;
    public int playSoundId;
    public float playStartTime;
    public int showNpcChatId;

    /// <summary>"id-id:milliseconds:chat"; delays are whole seconds.</summary>
    [LuaHidden]
    public static TaskChangeSoundVo Read(string text)
    {
        string[] parts = text.Split(':');
        return new()
        {
            soundIdArr = [.. parts[0].Split('-').Select(ConfigXml.Int)],
            delayTime = parts.Length > 1 ? ConfigXml.Int(parts[1]) / 1000 : 0,
            showNpcChatId = parts.Length > 2 ? ConfigXml.Int(parts[2]) : 0,
        };
    }
}

/// <summary>Mark-up, turned into what is shown and what is to be done when it is first needed.</summary>
[LuaVisible]
public abstract class TaskMarkup
{
    public string guideTipsText = "";
    public string content = "";
    bool converted;
    string text = "";
    Dictionary<string, string>? parameters;

    /// <summary>What the mark-up's "goto" asks for; null without one.</summary>
    public Dictionary<string, string>? commandParams
    {
        get
        {
            Convert();
            return parameters;
        }
    }

    protected string Text
    {
        get
        {
            Convert();
            return text;
        }
    }

    /// <summary>Mark-up may stand in a document as text or as elements.</summary>
    protected static string MarkupOf(XmlElement xml) => xml.ChildNodes.OfType<XmlElement>().Any() ? xml.InnerXml : xml.InnerText;

    void Convert()
    {
        if (converted) return;
        converted = true;
        text = TaskXmlParser.toKernaRichTextFmt(content, ref parameters);
    }
}

/// <summary>Whom or what a step is about.</summary>
[LuaVisible]
public sealed class TaskNpcCfg : TaskMarkup, IStreamRecord
{
    /// <summary>A name, or the kind of the goal: "enterDungeon" or the wording of 4170 or 4171.</summary>
    public string npcname = "";
    public uint npcid;
    /// <summary>How many are wanted, or which power, activity or level.</summary>
    public uint npcnum;

    public string npcContent => Text;

    public void Fields(StreamFields s)
    {
        s.Field(ref npcname, "name");
        s.Field(ref npcid, xml => xml.UIntOr("id"));
        s.Field(ref npcnum, xml => xml.UIntOr("num"));
        s.Field(ref guideTipsText, "guideTips");
        s.Field(ref content, MarkupOf);
    }
}

[LuaVisible]
public sealed class TaskStateCfg : TaskMarkup, IStreamRecord
{
    public string contentText => Text;

    public void Fields(StreamFields s)
    {
        s.Field(ref guideTipsText, "guideTips");
        s.Field(ref content, MarkupOf);
    }
}
