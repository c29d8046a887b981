/*
 * Keeps task figures and reads the task sections of the global settings. ReadTaskGlobals picks a
 * section by its name and returns false for one it doesn't know, so the caller can tell that it
 * wasn't handled here.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public int baoJiDianTaskNum;
    public int baoJiDianTaskMaxNum;

    public bool bossKillTaskIsCompelete { get; set; }

    bool ReadTaskGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "baojidian": baoJiDianTaskMaxNum = section.IntOrZero("taskMaxNum"); return true;
            // Section names are matched exactly as spelt here, so they can change only together
            // with the data.
            case "marraigeCfg": TaskManager.MARRIAGE_NPCID = section.UInt("npcId"); return true;
            default: return false;
        }
    }
}
