/*
 * Reads chat settings from configuration sections; each reader returns true if it knew the
 * section's name and took it, and false otherwise.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public Dictionary<string, string> systemChatColor = [];
    public List<int> needClearSpriteAssetIDs = [];

    bool ReadChatConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "chatSysColor":
                // Add throws on a label that is already there, so the old entries must go before a
                // second reading.
                systemChatColor.Clear();
                foreach (var child in section.Elements()) systemChatColor.Add(child.GetAttribute("label"), child.GetAttribute("colour"));
                return true;
            default: return false;
        }
    }

    bool ReadChatGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "ChatNeedClearSAIDs": needClearSpriteAssetIDs = GameConfigUtils.getSuccessRate(section.InnerText, ','); return true;
            default: return false;
        }
    }
}
