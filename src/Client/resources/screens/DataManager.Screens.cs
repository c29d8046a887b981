/*
 * Holds what the loading screens show: picture groups by kind, info entries by id, and two
 * switches that LoadingImg sets from the start-up flags. ReadScreenConfig fills the tables from
 * XML sections; before that the lookups find nothing and return null. Picture groups are then
 * chosen by zone time or player level, and info entries by the current map.
 */
using System.Xml;

namespace Client;

// Pictures and texts of the loading screens.
public sealed partial class DataManager
{
    public Dictionary<LoadIngImagType, List<LoadIng>> loadingDic = [];
    readonly Dictionary<int, LoadingInfo> loadingInfoDict = [];
    bool useSpecialBgImage;
    bool showWelcome;

    void initLoadingLoadConfing(XmlElement section)
    {
        foreach (var child in section.Children("imagegroup"))
        {
            var images = new LoadIng
            {
                type = (LoadIngImagType)child.Int("type"),
                startVal = child.Int("startVal"),
                endVal = child.Int("endVal"),
                imagePath = StrSplitUtils.strSplByStr(child.GetAttribute("imagePath"), ';'),
            };
            // Groups keep the order of the XML, which decides between overlapping ranges.
            if (!loadingDic.TryGetValue(images.type, out var list)) loadingDic.Add(images.type, list = []);
            list.Add(images);
        }
    }

    public void setUseSpecialBgImage(bool value) => useSpecialBgImage = value;
    public bool UseSpecialBgImage() => useSpecialBgImage;
    public void setShowWelcome(bool value) => showWelcome = value;
    public bool IsShowWelcome() => showWelcome;
    /// <summary>
    /// The stored list itself, not a copy; null for a kind without groups.
    /// </summary>
    public List<LoadIng>? getLoadIngList(LoadIngImagType type) => loadingDic.GetValueOrDefault(type);

    /// <summary>The entry 0 stands for every map without one of its own.</summary>
    public LoadingInfo? getCurrentMapLoadingInfo() =>
        World.getInstance().getCurrentMapConfig() is { } map && loadingInfoDict.TryGetValue(map.loadingId, out var info)
            ? info : loadingInfoDict.GetValueOrDefault(0);

    public LoadIng? getLoadIngByServiceOpTime() => LoadingPictures(LoadIngImagType.ZONETIME, getZoneTime());
    public LoadIng? getLoadIngByPlayerLv() => LoadingPictures(LoadIngImagType.LEVEL, GameMain.getInstance().m_SelfPlayer.level);

    /// <summary>
    /// The first match wins and both ends count: with groups 1 to 30 and 30 to 60, the value 30
    /// gets the first. Null when no range holds the value.
    /// </summary>
    LoadIng? LoadingPictures(LoadIngImagType type, int value) =>
        getLoadIngList(type)?.Find(images => images.startVal <= value && value <= images.endVal);

    /// <summary>
    /// False means that the section is neither of these two and nothing was read from it.
    /// </summary>
    bool ReadScreenConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "loadingImg": initLoadingLoadConfing(section); return true;
            case "LoadingInfo":
                loadingInfoDict.Refill(section.Elements().Select(xml => new LoadingInfo(xml)), info => info.id);
                return true;
            default: return false;
        }
    }
}
