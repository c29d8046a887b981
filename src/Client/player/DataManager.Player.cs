/*
 * Keeps the own role's settings: jobs, job names, renaming, jump values and control keys.
 * ReadPlayerConfig and ReadPlayerGlobals each take one XML section, pick the target by its element
 * name, and return true when they have read it or false when the name is not theirs. The getters
 * read what these two have filled in, so the sections must be loaded first.
 */
using System.Xml;

namespace Client;

// The own role: job, name, jumping, keys.
public sealed partial class DataManager
{
    public RenameVo renameCfg = new();
    readonly Dictionary<int, JobConfigVo> jobConfigDict = [];
    public Dictionary<int, string> jobNameConfigDict = [];
    public HashSet<int> pcControlKeyCode = [];
    public int costJumpValue;
    public int maxJumpValue;
    public bool m_isNewCreatePlay;
    public int crossServerMarriageNeedDay;

    public uint onLineEnterLv { get; set; }
    /// <summary>
    /// An unknown job gives null instead of an exception.
    /// </summary>
    public JobConfigVo? getJobConfig(int job) => jobConfigDict.GetValueOrDefault(job);
    public int getJobCount() => jobConfigDict.Count;
    public RoleExpBaseVo? getRoleExpBaseVo(uint lv) => GameTblManager.getInstance().getRoleExpBaseVo(lv);
    public void submitNewbieEvent(ESubmitType type, uint param) => new submitNewbieEventUserCmd { type = (byte)type, param = param }.SendCmd();

    public string getNobilityName(int nobility) => new ScriptManager("nobilityManager").Text("getTitleName", nobility);

    bool ReadPlayerConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "JobConfig": jobConfigDict.Refill(section, (job, xml) => job.readFromXml(xml), job => job.jobId); return true;
            case "JobNameConfig":
                // Add throws on a key that is already present, so a second load needs an empty
                // dictionary. The ids within one section must be unique for the same reason.
                jobNameConfigDict.Clear();
                foreach (var child in section.Elements()) jobNameConfigDict.Add(child.Int("id"), child.GetAttribute("text"));
                return true;
            default: return false;
        }
    }

    bool ReadPlayerGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "RenameCfg": renameCfg.readFromXml(section); return true;
            case "jumpValue":
                costJumpValue = section.Int("costXingliValue");
                maxJumpValue = section.Int("maxXingliValue");
                return true;
            case "ControlKeyCode":
                // Replaces the earlier keys instead of adding to them.
                pcControlKeyCode.Clear();
                // Pieces that are not integers are skipped and repeats merge in the set: "32,x,32"
                // leaves just 32.
                foreach (var piece in section.InnerText.Split(','))
                    if (ConfigXml.TryInt(piece, out int key)) pcControlKeyCode.Add(key);
                return true;
            default: return false;
        }
    }
}
