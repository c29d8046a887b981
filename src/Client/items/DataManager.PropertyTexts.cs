/*
 * Turns attribute values into texts, builds equipment from configured texts and works out levels
 * and rewards from experience. Attributes picks the fields of a record that have a configured
 * attribute, a name and a positive value; getVaildObj and getMutilePropetyNameStr build on it,
 * while getVaildValue walks the fields itself. Both dictionary methods hand their result to a
 * script before they return it. The experience methods read the own player from GameMain and the
 * row of a level from getRoleExpBaseVo.
 */
using System.Reflection;

namespace Client;

/// <summary>Attribute values as texts, equipment built from configured texts, and arithmetic of experience.</summary>
public sealed partial class DataManager
{
    /// <summary>
    /// The loop in getCanLvUpNumByExp includes this level, so a player who stands on it can still
    /// be counted one level up.
    /// </summary>
    const int HighestLevel = 500;
    const uint ExperienceItem = 100141;
    const int ExperienceType = 22;
    const int EpicAttributes = 9;
    const int TenThousandsText = 3802;

    public string getPropName(string str, bool isfullName) => NameOf(GetAttributeCfgVo(str), isfullName);

    /// <summary>Display name → value; the scripts may add to it.</summary>
    public Dictionary<string, string> getVaildValue(GameBasePropertyVo record, bool isfullName)
    {
        var texts = new Dictionary<string, string>();
        foreach (var field in record.Fields)
        {
            string name = getPropName(field.Name, isfullName);
            if (name.Length == 0) continue;
            double value = Convert.ToDouble(field.Get(record));
            // Fields with "_rank" in their name hold hundredths of a percent: 1250 becomes
            // "12.5%". Display names must differ among the positive fields, since Add throws on a
            // repeated key.
            if (value > 0) texts.Add(name, field.Name.Contains("_rank") ? $"{value / 100}%" : value.ToString());
        }
        CallLuaDataManagerFunction("luaPowerCalculator", "getVaildValue", [texts, record, isfullName]);
        return texts;
    }

    /// <summary>Attribute key → value; the scripts may add to it.</summary>
    public Dictionary<string, object> getVaildObj(GameBasePropertyVo? record, bool isfullName)
    {
        var values = new Dictionary<string, object>();
        // Percent values go in as float and the rest in the type of their field, so readers must
        // expect mixed types. Nothing is divided by 100 here, unlike in the texts.
        foreach (var (field, attribute, value) in Attributes(record, isfullName))
            values.Add(field.Name, attribute.isPercent == 1 ? Convert.ToSingle(value) : value);
        CallLuaDataManagerFunction("luaPowerCalculator", "getVaildObj", [values, record, isfullName]);
        return values;
    }

    /// <summary>"name+value " for each attribute that has one.</summary>
    public string getMutilePropetyNameStr(GameBasePropertyVo? record, bool isfullName) =>
        string.Concat(Attributes(record, isfullName).Select(entry =>
            $"{NameOf(entry.Attribute, isfullName)}+{(entry.Attribute.isPercent == 1 ? $"{Convert.ToSingle(entry.Value) / 100}%" : entry.Value)} "));

    public string getProetyValueNameStr(int type, bool isfullName, uint value) =>
        GetAttributeCfgVo(type) is { } attribute ? $"{NameOf(attribute, isfullName)} +{ValueText(attribute, value)}" : "";

    public string getProetyValueNameStrAndColor(int type, bool isfullName, uint value, string vColor) =>
        GetAttributeCfgVo(type) is { } attribute
            ? NameOf(attribute, isfullName) + UIMiscUtils.getHtmlColorTxt(vColor, $" +{ValueText(attribute, value)}") : "";

    /// <summary>The value with the range in which it may lie.</summary>
    public string getProetyValueNamePersenStr(int type, bool isfullName, uint value, uint max, uint minPerson, uint maxPerson)
    {
        if (GetAttributeCfgVo(type) is not { } attribute) return "";
        // The two bounds are percentages of max. With max 2000, minPerson 50 and maxPerson 100
        // they are 100000 and 200000, shown as 1000 - 2000, or as 10% - 20% for a percent
        // attribute, whose values are themselves hundredths. The whole-number division drops the
        // remainder, and unchecked lets a too large product wrap instead of throwing.
        uint low = unchecked(max * minPerson), high = unchecked(max * maxPerson);
        string inner = attribute.isPercent == 1
            ? $"{value / 100f}% ({low / 10000f}% - {high / 10000f}%)" : $"{value} ({low / 100} - {high / 100})";
        return $"{NameOf(attribute, isfullName)} +{inner}";
    }

    /// <summary>
    /// The limit itself stays a plain number: 100000 is printed in full, while 250000 puts "25.00"
    /// into the configured text.
    /// </summary>
    public static string getNumSimpleStr(float num) =>
        num > 100000 ? string.Format(PrefabTextDatabase.getText(TenThousandsText), (num / 10000).ToString("f2")) : num.ToString();

    /// <summary>A new object of the same class with the same values in its public fields.</summary>
    [LuaHidden]
    public static object? CloneType(object? obj)
    {
        if (obj == null || obj.GetType().IsValueType) return obj;
        // The class needs a public constructor without parameters, or this throws.
        object copy = Activator.CreateInstance(obj.GetType())!;
        // The copy is shallow: lists and other objects in the fields are shared with the source.
        // Private fields keep what the constructor gave them.
        foreach (var field in obj.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(copy, field.GetValue(obj));
        return copy;
    }

    /// <summary>The item id of a piece of equipment. Weapons carry their job, armour one of two groups of jobs.</summary>
    public static uint GetBuildEquipID(int equipType, int job, int pos, int rank, int quality)
    {
        int jobPart = 0;
        if (equipType == 1)
        {
            // Job 0 stands for the job of the own player. Other equipment types ignore the job.
            if (job == 0) job = GameMain.getInstance().m_SelfPlayer.getJob();
            if (pos is >= 7 and <= 12) jobPart = job switch { 1 or 3 => 100000, 2 or 4 => 200000, _ => 0 };
            else if (pos == 1) jobPart = job * 100000;
        }
        // Each part has its own decimal places: type 1, job 3, position 8, rank 5 and quality 4
        // give 1108054. Quality has a single digit, so 10 is written as 0; otherwise it would
        // carry into the rank.
        return (uint)unchecked(equipType * 1000000 + pos * 1000 + rank * 10 + (quality == 10 ? 0 : quality) + jobPart);
    }

    /// <summary>From "type:position:job:quality:rank:recommended star:star:attributes:suit level:tg level"; the end may be missing.</summary>
    public static PropVo? buildEquipObject(string buildStr)
    {
        var parts = StrSplitUtils.strSplByStr(buildStr, ':');
        // Type, position, job, quality and rank are required; from the sixth piece on, Number
        // reads a missing one as 0.
        if (parts == null || parts.Length < 5) return null;
        int Number(int index) => index < parts.Length ? ConfigXml.Int(parts[index]) : 0;
        int type = Number(0), pos = Number(1), quality = Number(3), recommended = Number(5);
        var epic = new EpicPropVo { isClientRecommend = recommended > 0 };
        var item = new DynamicPropVo { epicProp = epic };
        item.setDynamicPropVo(type, Number(2), pos, Number(4), quality);
        // A recommended star wins: the star and attributes given in the text are then not read.
        // Without one, the text needs both a positive star and the attributes piece.
        if (recommended > 0)
        {
            epic.jiPinStar = recommended;
            epic.propertyList = EquipDataManager.getInstance().getRecommendJPProperty(type, pos, quality, recommended);
        }
        else if (parts.Length > 7 && Number(6) > 0)
        {
            epic.jiPinStar = Number(6);
            var attributes = parts[7].Split(';');
            // Adds exactly nine entries: missing ones are filled with empty objects, and those
            // beyond the ninth are dropped.
            for (int i = 0; i < EpicAttributes; i++) epic.propertyList.Add(i < attributes.Length ? EpicAttribute(attributes[i]) : new ObjRandomPropVo());
        }
        if (parts.Length > 8) item.suitLevel = Number(8);
        if (parts.Length > 9) item.tgLevel = (short)Number(9);
        return item;
    }

    /// <summary>The sum of the levels of all gems in the worn equipment.</summary>
    public int getEquipGemLevel()
    {
        int sum = 0;
        // A missing list, an item without gem data and gem data without a list each add nothing.
        foreach (var item in PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_EQUIP) ?? [])
            foreach (var gem in item.equipGemVo?.gemList ?? []) sum += gem.level;
        return sum;
    }

    /// <summary>How many levels this much more experience brings.</summary>
    public uint getCanLvUpNumByExp(ulong exp)
    {
        var player = GameMain.getInstance().m_SelfPlayer;
        if (exp == 0 || player.level > HighestLevel) return 0;
        // The experience already owned counts too. With 80 owned, 150 gained and rows that ask
        // 100, 120 and 140, the total of 230 pays for two levels and leaves 10.
        ulong total = (player.mainData?.exp ?? 0) + exp;
        uint levels = 0;
        for (uint level = player.level; level <= HighestLevel; level++)
        {
            // A level without a row is passed over; it costs nothing and is not counted.
            if (getRoleExpBaseVo(level) is not { } row) continue;
            if (total < row.lvUpExp) break;
            total -= row.lvUpExp;
            levels++;
        }
        return levels;
    }

    /// <summary>How often this much experience is needed for the next level; 0 when the own experience suffices.</summary>
    public int getLvUpCostNumByExp(ulong exp)
    {
        var player = GameMain.getInstance().m_SelfPlayer;
        ulong own = player.mainData?.exp ?? 0;
        // Rounds up: with 1000 needed, 100 owned and 400 each time, 900 / 400 = 2.25 gives 3.
        // Comparing own with the need first keeps the subtraction from going below zero.
        return exp == 0 || getRoleExpBaseVo(player.level) is not { } row || own >= row.lvUpExp ? 0 : (int)MathF.Ceiling((float)(row.lvUpExp - own) / exp);
    }

    /// <summary>The count of a reward; experience depends on the own player's level.</summary>
    public ulong getDynamicnum(uint propId, ulong num, int exprate)
    {
        if (exprate <= 0) return num;
        // Either the fixed item id or the item type marks experience; testing the id first spares
        // the table lookup.
        if (propId != ExperienceItem && GameTblManager.getInstance().getPropBaseVo(propId)?.propType != ExperienceType) return num;
        // The count is replaced, not multiplied: rate 3 with a rewardExp of 500 gives 1500
        // whatever num was. Without player data or a row for the level, num stays.
        return GameMain.getInstance()?.m_SelfPlayer is { mainData: not null } player && getRoleExpBaseVo(player.level) is { } row
            ? (ulong)exprate * row.rewardExp : num;
    }

    /// <summary>
    /// Runs lazily, reading each field as the caller asks for the next entry. A null record yields
    /// nothing.
    /// </summary>
    IEnumerable<(PropertyField Field, AttributeCfgVo Attribute, object Value)> Attributes(GameBasePropertyVo? record, bool isfullName)
    {
        foreach (var field in record?.Fields ?? [])
            if (GetAttributeCfgVo(field.Name) is { } attribute && NameOf(attribute, isfullName).Length > 0
                && field.Get(record!) is var value && Convert.ToInt64(value) > 0)
                yield return (field, attribute, value);
    }

    static string NameOf(AttributeCfgVo? attribute, bool isfullName) => (isfullName ? attribute?.fullName : attribute?.name) ?? "";

    static string ValueText(AttributeCfgVo attribute, uint value) => attribute.isPercent == 1 ? $"{value / 100f}%" : value.ToString();

    static ObjRandomPropVo EpicAttribute(string text)
    {
        // "3-250-10" gives type 3, value 250 and extra value 10. The second piece must be there,
        // while a missing third counts as 0.
        var parts = text.Split('-');
        return new ObjRandomPropVo
        {
            pType = ConfigXml.Int(parts[0]),
            pValue = ConfigXml.UInt(parts[1]),
            extrValue = parts.Length > 2 ? ConfigXml.UInt(parts[2]) : 0,
        };
    }
}
