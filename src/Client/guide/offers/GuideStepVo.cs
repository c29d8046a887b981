/*
 * Reads a guide step from XML and indexes its offered items by item id. The GuideStepVo
 * constructor turns each "prop" child that has a propId into a GuidePropCfgVo, and
 * addGuidePropCfgVo files that one object under each id that its Items() yields. EntriesOf then
 * hands out one of the four dictionaries by GuideUseType. The dictionaries share their entry
 * objects, so a change made through one of them is seen through the others.
 */
using System.Xml;

namespace Client;

/// <summary>Which entries of a step are meant.</summary>
[LuaVisible]
public enum GuideUseType
{
    GUIDEUSE_NO,
    GUIDEUSE_TOTAL_PROP,
    GUIDEUSE_NORMAL_PROP,
    GUIDEUSE_ROLELV_PROP,
    GUIDEUSE_TIMER_PROP,
}

/// <summary>How one kind of offer behaves, and the items that it is made for.</summary>
[LuaVisible]
public sealed class GuideStepVo
{
    public int id;
    /// <summary>A higher one shows first.</summary>
    public int priority;
    public int delayAutoClickTime;
    public int minLv;
    public int maxLv;

    /// <summary>
    /// propVec takes each id that is added, while normalVec and lvPropVec divide them by whether
    /// the entry has a level range. When two entries name the same id, the later one replaces the
    /// earlier in each dictionary that it is written to.
    /// </summary>
    [LuaHidden] public readonly Dictionary<uint, GuidePropCfgVo> propVec = [];
    [LuaHidden] public readonly Dictionary<uint, GuidePropCfgVo> normalVec = [];
    [LuaHidden] public readonly Dictionary<uint, GuidePropCfgVo> lvPropVec = [];
    [LuaHidden] public readonly Dictionary<uint, GuidePropCfgVo> timeOverPorpVec = [];

    public GuideStepVo() { }

    internal GuideStepVo(XmlElement xml)
    {
        id = xml.Int("id");
        priority = xml.IntOrZero("priority");
        delayAutoClickTime = xml.IntOrZero("delayAutoClickTime");
        minLv = xml.IntOrZero("minlevel");
        maxLv = xml.IntOrZero("maxlevel");
        foreach (var item in xml.Children("prop"))
            if (item.GetAttribute("propId").Length > 0) addGuidePropCfgVo(new(item));
    }

    [LuaHidden]
    public void addGuidePropCfgVo(GuidePropCfgVo entry)
    {
        // An entry with propIds "100,200-202" and lvCheck "10-20" lands in propVec and lvPropVec
        // under 100, 200, 201 and 202, and in timeOverPorpVec too if it has thresholds.
        foreach (uint item in entry.Items())
        {
            propVec[item] = entry;
            (entry.lvCheck.Length >= 2 ? lvPropVec : normalVec)[item] = entry;
            if (entry.guideTimeList != null) timeOverPorpVec[item] = entry;
        }
    }

    /// <summary>
    /// GUIDEUSE_NO and values outside the enum give null rather than an empty dictionary, so a
    /// caller has to test for it.
    /// </summary>
    internal Dictionary<uint, GuidePropCfgVo>? EntriesOf(GuideUseType use) => use switch
    {
        GuideUseType.GUIDEUSE_TOTAL_PROP => propVec,
        GuideUseType.GUIDEUSE_NORMAL_PROP => normalVec,
        GuideUseType.GUIDEUSE_ROLELV_PROP => lvPropVec,
        GuideUseType.GUIDEUSE_TIMER_PROP => timeOverPorpVec,
        _ => null,
    };
}

/// <summary>Items that are offered, and to whom.</summary>
[LuaVisible]
public sealed class GuidePropCfgVo
{
    public string propIds = "";
    public string param = "", des = "";
    public int unitCost;
    public bool repeatShow;
    public int minlevel, maxlevel;
    public int timeShowMinLv, timeShowMaxLv;
    /// <summary>The levels at which the item is offered anew: from, to.</summary>
    [LuaHidden] public string[] lvCheck = [];
    public int delayAutoClickTime;
    /// <summary>The player has to hold so many.</summary>
    public int needNum = 1;
    public int playEffect;
    public string destStr = "", url = "";
    [LuaHidden] public List<GuideOverVo>? guideTimeList;
    public CommonOptVo? commonOptVo;
    public bool justRewadGuide;

    public GuidePropCfgVo() { }

    internal GuidePropCfgVo(XmlElement xml)
    {
        propIds = xml.GetAttribute("propId");
        unitCost = xml.IntOrZero("unitCost");
        minlevel = xml.IntOrZero("minlevel");
        maxlevel = xml.IntOrZero("maxlevel");
        timeShowMinLv = xml.IntOrZero("timeShowMinLv");
        timeShowMaxLv = xml.IntOrZero("timeShowMaxLv");
        // "30-50" becomes two strings. A missing attribute reads as an empty string and leaves an
        // empty array, which makes the entry a normal one in addGuidePropCfgVo.
        lvCheck = xml.GetAttribute("lvCheck").Split('-', StringSplitOptions.RemoveEmptyEntries);
        delayAutoClickTime = xml.IntOrZero("delayAutoClickTime");
        // Read only when present, so that the default of 1 survives a missing attribute.
        if (xml.HasAttribute("needNum")) needNum = xml.Int("needNum");
        playEffect = xml.IntOrZero("playEffect");
        destStr = xml.GetAttribute("destStr");
        justRewadGuide = xml.IntOrZero("justRewadGuide") == 1;
        // The list is made at the first "over" child, so null means that there are no thresholds.
        // Document order matters, because ThresholdOf returns the first match: with 100 before
        // 500, a stored value of 50 finds the 100 entry and 300 finds the 500 entry.
        foreach (var threshold in xml.Children("over")) (guideTimeList ??= []).Add(new() { overTime = threshold.UInt("overTime"), des = threshold.GetAttribute("des") });
        if (xml["opt"] is { } operation) commonOptVo = new(operation);
    }

    /// <summary>"100,200-202" are four.</summary>
    internal IEnumerable<uint> Items()
    {
        foreach (string part in propIds.Split(','))
        {
            // Without a dash the array has one element, which is both first and last, so the loop
            // yields it once. A range whose end lies below its start yields nothing.
            string[] ends = part.Split('-');
            uint last = ConfigXml.UInt(ends[^1]);
            for (uint item = ConfigXml.UInt(ends[0]); item <= last; item++) yield return item;
        }
    }

    /// <summary>
    /// Both bounds belong to the range: "30-50" accepts 30 and 50 but not 51. An entry without two
    /// bounds is for no level here.
    /// </summary>
    internal bool IsForLevel(int level) => lvCheck.Length >= 2 && ConfigXml.Int(lvCheck[0]) <= level && level <= ConfigXml.Int(lvCheck[1]);

    /// <summary>The first threshold that an item has fallen below.</summary>
    internal GuideOverVo? ThresholdOf(PropVo item) => guideTimeList?.Find(threshold => threshold.overTime > item.curBottleExp);
}

/// <summary>An item whose stored value is below this one is offered for renewal.</summary>
[LuaVisible]
public sealed class GuideOverVo
{
    /// <summary>
    /// The comparison is strict: a stored value equal to this one does not count as below it.
    /// </summary>
    public uint overTime;
    public string des = "";
}
