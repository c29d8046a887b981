/*
 * Turns the arenaMapInfo section into the arena's map configuration and returns true; any other
 * section returns false.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    bool ReadArenaGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "arenaMapInfo": ArenaPkManager.getInstance().arenaMapCfgVo = new ArenaMapCfgVo(section); return true;
            default: return false;
        }
    }
}
