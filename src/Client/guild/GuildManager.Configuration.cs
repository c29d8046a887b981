/*
 * Loads the guild rules from the guild configuration and asks for the first page of guilds once
 * the guild function opens. onLoadConfig walks the sections, gives baseInfo to ReadRules, takes
 * two messages from warehouse and then registers the handler for opened functions.
 */
using System.Xml;

namespace Client;

// The rules of guilds.
public sealed partial class GuildManager
{
    public int createNeedMoney, createNeedItem, guildMaxLevel;
    /// <summary>Stands where a guild has written none.</summary>
    public string defaultNotice = "";
    /// <summary>What the warehouse takes.</summary>
    public int donateNeedRank, donateNeedMinQuality, donateNeedMaxQuality;
    public int warehouseGridNum, setNoteNeedGuildLevel, setNodeFreeCount, setNoteCost;
    public uint[] exchangeItems = [];
    public CommonOptVo? mallCloseOptVo;
    public string memberClearWarehouseMsg1 = "", memberClearWarehouseMsg2 = "";

    [LuaHidden]
    public void onLoadConfig()
    {
        foreach (var section in ConfigXml.ParseRoot(ConfigStreams.ReadText("stream/xml/guildConfig"), "Config").Elements())
            if (section.Name == "baseInfo") ReadRules(section);
            else if (section.Name == "warehouse")
                (memberClearWarehouseMsg1, memberClearWarehouseMsg2) =
                    (section.Need("memberClearWarehouseMsg1").InnerText, section.Need("memberClearWarehouseMsg2").InnerText);
        EventManager.getInstance().Add("EVENTFUNCTIONOPEN", onEventFunctionInit);
    }

    void ReadRules(XmlElement rules)
    {
        createNeedItem = rules.Int("createNeedItem");
        createNeedMoney = rules.Int("createNeedMoney");
        guildMaxLevel = rules.Int("maxGuildLevel");
        // Needs at least three numbers joined by hyphens: "2-3-5" means rank 2 and qualities from
        // 3 to 5. Fewer make the next line throw, and further ones are ignored.
        int[] taken = [.. rules.GetAttribute("warehousecond").Split('-').Select(int.Parse)];
        (donateNeedRank, donateNeedMinQuality, donateNeedMaxQuality) = (taken[0], taken[1], taken[2]);
        warehouseGridNum = rules.Int("warehousenum");
        setNoteNeedGuildLevel = rules.Int("setnoteneedlev");
        setNodeFreeCount = rules.Int("setnotefreecount");
        setNoteCost = rules.IntIfPresent("setnotecost");
        // An empty entry becomes 0 instead of being dropped, so the others keep their places:
        // "101;;103" gives 101, 0, 103. A missing attribute gives a single 0.
        exchangeItems = [.. rules.GetAttribute("exchangeItems").Split(';').Select(item => item.Length == 0 ? 0 : uint.Parse(item))];
        // The document writes a line break as a backslash and an n, which are turned into a real
        // one here.
        defaultNotice = rules.InnerText.Replace("\\n", "\n", StringComparison.Ordinal);
        mallCloseOptVo = rules.Children("buyCreateGuildItemOpt").FirstOrDefault() is { } operation ? new(operation) : null;
    }

    bool onEventFunctionInit(string eventName, object? function)
    {
        // A null or non-numeric argument fails to parse and is passed over, as is the id of
        // another function.
        if (int.TryParse(function?.ToString(), out var id) && id == (int)FunctionOpenID.Guild) requestGuildList(1);
        return true;
    }
}
