/*
 * Parses the task document into TaskManager's collections and writes three streams from them: one
 * task list for each edition and the general configuration. Read walks the document and hands each
 * section it knows to its record or dictionary. The task lists go out first, because writing them
 * yields the offsets that the configuration stream carries and by which Find later jumps to a
 * single task.
 */
using System.Xml;

namespace Client;

// Turns the document in which tasks are written into the streams that the client reads.
public sealed partial class TaskManager
{
    [LuaHidden]
    public void serializeConfig(string xmlText)
    {
        loadTaskXml(xmlText);
        serializeTaskList(TaskList, taskCfgs, taskCatalogueDict_android);
        serializeTaskList(ReviewTaskList, iosTaskCfgs, taskCatalogueDict_ios);
        ConfigStreams.Write(Config, bw => ConfigFields(new(bw)));
    }

    static void serializeTaskList(string configName, Dictionary<uint, TaskCfg> configList, Dictionary<uint, long> catalogueDict) => ConfigStreams.Write(configName, bw =>
    {
        // Offsets of an earlier run would point into a stream that is now replaced.
        catalogueDict.Clear();
        bw.Write(configList.Count);
        foreach (var task in configList.Values)
        {
            // Noted before the task is written, so it marks the task's first byte, where Find sets
            // the reader. The count ahead takes four bytes, so the first task lies four past the
            // start.
            catalogueDict[task.id] = bw.BaseStream.Position;
            task.serialize(bw);
        }
    });

    void loadTaskXml(string xmlText)
    {
        taskCfgs.Clear();
        iosTaskCfgs.Clear();
        challengeTaskDic.Clear();
        taskExtraCfgDict.Clear();
        taskTypeNameDict.Clear();
        Read(ConfigXml.Parse(xmlText));
    }

    // Sections may stand at any depth.
    void Read(XmlElement xml)
    {
        // A known section is not searched for further sections; only elements with other names are
        // descended into.
        switch (xml.Name)
        {
            case "base":
                ReadBase(xml);
                break;
            case "dungeonTask":
                dTaskNpcCfgDict.Clear();
                // "10-1-305;10-2-306" gives an NPC two entries. A piece without exactly three
                // parts still makes an entry, but its dungeon is 0, which means nowhere. A
                // repeated npcId makes Add throw.
                foreach (var npc in xml.Elements()) dTaskNpcCfgDict.Add(npc.UInt("npcId"), [.. npc.GetAttribute("dungeon").Split(';').Select(Dungeon)]);
                break;
            case "task":
                Add(taskCfgs);
                break;
            case "task_ios":
                Add(iosTaskCfgs);
                break;
            case "challengeTask":
                var challenge = new ChallengeTaskCfg();
                challenge.ReadXml(xml);
                challengeTaskDic.Add(challenge.id, challenge);
                break;
            case "taskExtraCfg":
                var extra = new TaskExtraCfg();
                extra.readFromXml(xml);
                taskExtraCfgDict.Add(KeyOf(extra.taskId, extra.taskSubId), extra);
                break;
            case "bountyTurnTable":
                bountyTurnTableOpenLv = xml.Int("openLv");
                bountyTurnTableAutoDrawTime = xml.Int("autoDrawTime");
                bountyTurnTableCloseUITime = xml.Int("closeUITime");
                bountyTaskList.Clear();
                bountyTaskList.AddRange(xml.Elements().Records<BountyTaskVo>((row, element) => row.readFromXml(element)));
                break;
            case "taskTypeName":
                taskTypeNameDict.Add(xml.UInt("type"), xml.InnerText);
                break;
            default:
                foreach (var child in xml.ChildNodes.OfType<XmlElement>()) Read(child);
                break;
        }

        void Add(Dictionary<uint, TaskCfg> tasks)
        {
            var task = new TaskCfg();
            task.ReadXml(xml);
            // An id that occurs twice within one edition throws and ends the conversion, but the
            // same id may stand in both editions, as each has its own dictionary.
            tasks.Add(task.id, task);
        }

        static DungeonTaskNpcCfg Dungeon(string text)
        {
            var dungeon = new DungeonTaskNpcCfg();
            dungeon.parseString(text);
            return dungeon;
        }
    }

    void ReadBase(XmlElement xml)
    {
        // The default for checkDailyTaskLevel when the document names none: levels below 999 then
        // count as below the limit.
        const int Always = 999;
        // "2000-2999" sets both ends of the branch ids. A missing attribute or a single number
        // throws, so a document with a base section must give the range.
        if (xml.GetAttribute("branchTask").Split('-') is not [var first, var last]) throw new FormatException("\"branchTask\" is the first and the last id of a branch");
        (branchTaskStartId, branchTaskEndId) = (ConfigXml.UInt(first), ConfigXml.UInt(last));
        dailyTaskOpenLv = xml.IntOr("dailyTaskOpenLv");
        checkDailyTaskLevel = xml.IntOr("DTaskCompDoMTaskLevel", Always);
        wysjLimitLevel = xml.IntOr("wysjLimitLevel");
        needHideTaskTypes = [.. xml.GetAttribute("hideTaskTypes").Split(',').Select(ConfigXml.Int)];
    }
}
