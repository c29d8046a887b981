/*
 * Keeps two lists of names from the configuration, and answers whether a window or a map is on
 * them.
 */
using System.Xml;

namespace Client;

// What hides on which map.
public sealed partial class DataManager
{
    public string[]? autoAniHideMaps;
    public string[]? changeMapHidePop;

    public bool isChangeMapHide(string UIName) => Holds(changeMapHidePop, UIName);
    public bool isAutoAniHideMaps(string mapid) => Holds(autoAniHideMaps, mapid);

    /// <summary>
    /// The result tells the caller whether the section was one of these; the names within it are
    /// separated by semicolons.
    /// </summary>
    bool ReadUIGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "changeMapHidePop": changeMapHidePop = section.GetAttribute("popName").Split(';'); return true;
            case "autoAniHideMaps": autoAniHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            default: return false;
        }
    }
}
