/*
 * Holds the small records that accompany tasks: challenges, dungeon entries of NPCs, reward marks
 * and the rows of the wheel. Each is filled once from the written document, by ReadXml,
 * readFromXml or parseString, and afterwards travels through Fields. TaskManager keeps them in its
 * collections and calls Fields both to write the stream and to read it, so the order of the fields
 * is the format: after a change there, the streams have to be written anew.
 */
using System.Xml;
using System.Xml.Linq;

namespace Client;

/// <summary>What a challenge wants, says and gives.</summary>
[LuaVisible]
public sealed class ChallengeTaskCfg : IStreamRecord
{
    public uint id;
    public string name = "";
    public uint npcid;
    /// <summary>1 wants a level and 2 fighting power.</summary>
    public int type;
    public ulong value;
    public string des = "";
    public string des2 = "";
    public string des3 = "";
    public List<PropVo>? rewardList;
    public ModeBaseVo? modelBaseVo;

    [LuaHidden]
    public void ReadXml(XmlElement xml)
    {
        id = xml.UInt("id");
        name = xml.NeedText("name");
        type = xml.Int("cType");
        // A missing attribute reads as an empty string, on which Parse throws, so every challenge
        // must state its value.
        value = ulong.Parse(xml.GetAttribute("value"));
        if (xml.GetAttribute("items") is { Length: > 0 } items) rewardList = GameConfigUtils.getPropVecFromStr(items, ';', ':');
        des = xml["des"]?.InnerText ?? "";
        des2 = xml["des2"]?.InnerText ?? "";
        des3 = xml["des3"]?.InnerText ?? "";
        if (xml["modelBase"] is { } model) (modelBaseVo = new()).fromXMLElement(XElement.Parse(model.OuterXml));
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref name);
        s.Field(ref npcid);
        s.Field(ref type);
        s.Field(ref value);
        s.Field(ref des);
        s.Field(ref des2);
        s.Field(ref des3);
        // A slot may still be null while reading, hence the new item. The id passes through a
        // local: reading stores the new id back, writing stores the same one.
        s.Optional(ref rewardList, items => s.All(items, (ref item) =>
        {
            item ??= new();
            uint propId = item.propId;
            s.Field(ref propId);
            s.Field(ref item._num);
            item.propId = propId;
        }));
        s.Optional(ref modelBaseVo);
    }
}

/// <summary>The dungeon into which an NPC lets those who have a step of a task.</summary>
[LuaVisible]
public sealed class DungeonTaskNpcCfg : IStreamRecord
{
    public uint taskId;
    public uint taskSubId;
    public int dungeonId;

    /// <summary>"task-step-dungeon"; any other number of parts says nothing.</summary>
    public void parseString(string text)
    {
        // "10-2-305" gives task 10, step 2 and dungeon 305. With "10-2" the three fields keep
        // their values, which are 0 in a new record.
        if (text.Split('-') is not [var task, var step, var dungeon]) return;
        taskId = ConfigXml.UInt(task);
        taskSubId = ConfigXml.UInt(step);
        dungeonId = ConfigXml.Int(dungeon);
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref taskId);
        s.Field(ref taskSubId);
        s.Field(ref dungeonId);
    }
}

/// <summary>The mark that the reward of a step carries.</summary>
[LuaVisible]
public sealed class TaskExtraCfg : IStreamRecord
{
    public uint taskId;
    public uint taskSubId;
    public int awdMark;

    /// <summary>
    /// Here one field list serves the document too: the names in Fields are its attributes, while
    /// the stream goes by their order.
    /// </summary>
    [LuaHidden]
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    public void Fields(StreamFields s)
    {
        s.Field(ref taskId, "taskId");
        s.Field(ref taskSubId, "taskSubId");
        s.Field(ref awdMark, "awdMark");
    }
}

/// <summary>What the wheel of the daily loop holds for a range of levels.</summary>
[LuaVisible]
public sealed class BountyTaskVo : IStreamRecord
{
    public uint buttonLv;
    /// <summary>
    /// getBountyTurnTablePropList takes the first row whose topLv reaches the level, so rows must
    /// rise. With 1-50 and 51-80, level 51 gets the second row, and so does level 90, as the last.
    /// </summary>
    public uint topLv;
    /// <summary>In the order of the wheel's slots.</summary>
    public List<PropVo> propList = [];

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        if (xml.GetAttribute("lv").Split('-') is [var lowest, var highest, ..]) (buttonLv, topLv) = (ConfigXml.UInt(lowest), ConfigXml.UInt(highest));
        propList.Clear();
        foreach (string item in xml.GetAttribute("propList").Split(',')) propList.Add(new() { propId = ConfigXml.UInt(item) });
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref buttonLv);
        s.Field(ref topLv);
        // Only the id is stored, since readFromXml sets nothing else on these items.
        s.All(propList, (ref item) =>
        {
            item ??= new();
            uint propId = item.propId;
            s.Field(ref propId);
            item.propId = propId;
        });
    }
}
