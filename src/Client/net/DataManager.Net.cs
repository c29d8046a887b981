/*
 * Holds the network settings and fills them from XML sections. Each reader picks its case by the
 * section's name and returns true when it has read one, false for a name that it does not know.
 * The two collections are emptied before they are filled, so a section read again replaces the
 * earlier values.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public HashSet<int> battleServerDisableSendCmd = [];
    internal Dictionary<ENetExpandDataType, NetExpandDataConfig> netExpandDataConfigDict = [];
    /// <summary>Seconds for which the client tries to reconnect.</summary>
    public int SysReConnectTime = 10;
    public bool enableGameLostFocusRepairNet;

    public NetExpandDataConfig? getNetExpandDataConfig(ENetExpandDataType type) => netExpandDataConfigDict.GetValueOrDefault(type);

    bool ReadNetConfig(XmlElement section)
    {
        switch (section.Name)
        {
            // Commands that the client must not send while it is on the battle server.
            case "BattleServerDisableSendCmd":
                battleServerDisableSendCmd.Clear();
                // The same key as GET_MESSAGE_KEY, which the check before sending uses: Cmd 5 with
                // Para 70 gives 5070.
                foreach (var child in section.Elements()) battleServerDisableSendCmd.Add(child.Int("Cmd") * 1000 + child.Int("Para"));
                return true;
            case "netExpandDataConfig":
                netExpandDataConfigDict.Clear();
                foreach (var child in section.Elements())
                {
                    var config = new NetExpandDataConfig();
                    config.LoadXmlConfig(child);
                    // Add throws when a section names the same type twice.
                    netExpandDataConfigDict.Add((ENetExpandDataType)child.Int("type"), config);
                }
                return true;
            default: return false;
        }
    }

    bool ReadNetGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "ReConnect": SysReConnectTime = section.Int("SysReConnectTime"); return true;
            case "EnableGameLostFocusRepairNet": enableGameLostFocusRepairNet = section.InnerText == "1"; return true;
            default: return false;
        }
    }
}
