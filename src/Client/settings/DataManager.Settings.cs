/*
 * Passes the section of default settings on to SettingDataBase and answers false for a section of
 * another name.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public static bool IsStoreShortcutOpt;

    bool ReadSettingGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "defultSetting": SettingDataBase.getInstance().setDefaultValue(section); return true;
            default: return false;
        }
    }
}
