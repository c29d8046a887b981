/*
 * Holds configuration entries as plain records that are filled in one of two ways. Most can be
 * read from an XML element, and all have Fields, which hands their fields one by one to a
 * StreamFields. That object may wrap a reader or a writer, so the same method loads and saves, and
 * the order of its calls is the layout of the stream. If a field is added, moved or given another
 * type, streams written before no longer match and have to be written again. The XML readers take
 * values by name, so their order is free.
 */
using System.Xml;

namespace Client;

/// <summary>The names of one attribute. <see cref="attrKey"/> is the attribute's field in property records.</summary>
[LuaVisible]
public sealed class AttributeCfgVo : IStreamRecord
{
    public string attrKey = "";
    public int attrType;
    public string name = "";
    public string fullName = "";
    /// <summary>1 when values are hundredths of a percent.</summary>
    public int isPercent;

    /// <summary>
    /// Needed because the XML constructor takes away the implicit one; it gives an empty record for
    /// Fields to fill.
    /// </summary>
    public AttributeCfgVo() { }

    [LuaHidden]
    public AttributeCfgVo(XmlElement xml)
    {
        attrKey = xml.GetAttribute("key");
        name = xml.GetAttribute("name");
        fullName = xml.GetAttribute("fullName");
        attrType = xml.Int("attrType");
        isPercent = xml.IntIfPresent("isPercent");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // The stream has attrType second, although the XML constructor reads it fourth; only the
        // order here binds the stream.
        s.Field(ref attrKey);
        s.Field(ref attrType);
        s.Field(ref name);
        s.Field(ref fullName);
        s.Field(ref isPercent);
    }
}

/// <summary>One warship grade.</summary>
[LuaVisible]
public sealed class WarShipConfig : IStreamRecord
{
    public byte rank;
    public string name = "";
    public uint avatarId;
    public float startSpeed;
    public float wheelSpeed;
    public string runTrackRes = "";
    public string titleFormat = "";

    public WarShipConfig() { }

    [LuaHidden]
    public WarShipConfig(XmlElement xml)
    {
        rank = xml.Byte("rank");
        name = xml.GetAttribute("name");
        avatarId = xml.UInt("avatarId");
        startSpeed = xml.Float("startSpeed");
        wheelSpeed = xml.Float("wheelSpeed");
        runTrackRes = xml.GetAttribute("runTrackRes");
        // The title is the text of a child element, not an attribute like the values above, so the
        // element has to be present in the XML.
        titleFormat = xml.Need("titleFormat").InnerText;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref rank);
        s.Field(ref name);
        s.Field(ref avatarId);
        s.Field(ref startSpeed);
        s.Field(ref wheelSpeed);
        s.Field(ref runTrackRes);
        s.Field(ref titleFormat);
    }
}

/// <summary>
/// Pairs a skill with a rank, held as a byte like WarShipConfig.rank. It has no XML reader, so its
/// values come through Fields.
/// </summary>
[LuaVisible]
public sealed class WarShipSkillConfig : IStreamRecord
{
    public uint skillId;
    public byte needRank;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref skillId);
        s.Field(ref needRank);
    }
}

/// <summary>The skills that a ship transformation brings.</summary>
[LuaVisible]
public sealed class ShipHHSkillConfig : IStreamRecord
{
    public uint huanhuaId;
    public uint[] skillsArr = [];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref huanhuaId);
        // The array goes in by ref because its length is fixed: reading another number of skills
        // takes a new array, which replaces the empty one.
        s.All(ref skillsArr, (ref skill) => s.Field(ref skill));
    }
}

/// <summary>One suggestion of the quick level-up window.</summary>
[LuaVisible]
public sealed class QuickLevelUpCfgVo : IStreamRecord
{
    public string itemName = "";
    public string desc = "";
    public string iconPath = "";
    public string typeIconPath = "";
    public bool isRecommend;
    public string promptName = "";
    public int funId;
    public int chapterId;
    /// <summary>
    /// Null until one of the two readers has run, so code that uses a fresh record has to allow for
    /// that.
    /// </summary>
    public CommonOptVo? opt;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        itemName = xml.GetAttribute("name");
        desc = xml.GetAttribute("desc");
        iconPath = xml.GetAttribute("iconPath");
        typeIconPath = xml.GetAttribute("typeIconPath");
        // Only 1 recommends the entry; 0, 2 or any other number reads as false.
        isRecommend = xml.Int("isRecommend") == 1;
        promptName = xml.GetAttribute("promptName");
        funId = xml.Int("funId");
        chapterId = xml.Int("chapterId");
        // The option is a nested element with a reader of its own, not an attribute, and a new
        // object is made at each reading.
        opt = new CommonOptVo(xml.Need("opt"));
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref itemName);
        s.Field(ref desc);
        s.Field(ref iconPath);
        s.Field(ref typeIconPath);
        s.Field(ref isRecommend);
        s.Field(ref promptName);
        s.Field(ref funId);
        s.Field(ref chapterId);
        s.Record(ref opt);
    }
}

/// <summary>A job: where its clips lie and what its figure wears without equipment.</summary>
[LuaVisible]
public sealed class JobConfigVo : IStreamRecord
{
    public int jobId;
    public int skillHitEffect;
    public string typePreStr = "";
    public string aniPath = "";
    public string replaceAniPath = "";
    public string fishingAniPath = "";
    public uint defaultWeapon;
    public uint defaultWing;
    public uint moveBrickModelId;
    public uint marryModelId;
    public bool isMan;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        jobId = xml.IntOrZero("jobId");
        skillHitEffect = xml.IntOrZero("skillHitEffect");
        // The four texts come from child elements, while the numbers around them are attributes of
        // the job element itself.
        typePreStr = xml.Need("typePreStr").InnerText;
        aniPath = xml.Need("aniPath").InnerText;
        replaceAniPath = xml.Need("replaceAniPath").InnerText;
        fishingAniPath = xml.Need("fishingAniPath").InnerText;
        defaultWeapon = xml.UIntOrZero("defaultWeapon");
        defaultWing = xml.UIntOrZero("defaultWing");
        // The two model ids are attributes of the child "jobModel", so they are read from that
        // element; isMan below belongs to the job element again.
        var models = xml.Need("jobModel");
        moveBrickModelId = models.UIntOrZero("moveBrickModelId");
        marryModelId = models.UIntOrZero("marryModelId");
        isMan = xml.IsOne("isMan");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref jobId);
        s.Field(ref skillHitEffect);
        s.Field(ref typePreStr);
        s.Field(ref aniPath);
        s.Field(ref replaceAniPath);
        s.Field(ref fishingAniPath);
        s.Field(ref defaultWeapon);
        s.Field(ref defaultWing);
        s.Field(ref moveBrickModelId);
        s.Field(ref marryModelId);
        s.Field(ref isMan);
    }
}

/// <summary>What a character in a state may do, and the effect that shows it.</summary>
[LuaVisible]
public sealed class StateCfgVo : IStreamRecord
{
    public int stateID;
    public int magicID;
    /// <summary>
    /// Moving and attacking are allowed unless the configuration says otherwise, so both start at
    /// 1, while the two morph marks start at 0. The XML reader repeats these defaults and must be
    /// kept in step.
    /// </summary>
    public byte isCanMove = 1;
    public byte isCanAttack = 1;
    public byte isMorphState;
    public byte needProcessMorphState;
    public string specialAttackTips = "";
    public string specialMoveTips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        stateID = xml.Int("stateID");
        magicID = xml.Int("magicID");
        // An absent attribute gives the second argument, so an element with only isCanAttack="0"
        // yields isCanMove 1, isCanAttack 0 and both morph marks 0. The default is written each
        // time, so a record that is read again keeps no flag from before.
        isCanMove = Flag("isCanMove", 1);
        isCanAttack = Flag("isCanAttack", 1);
        isMorphState = Flag("isMorphState", 0);
        needProcessMorphState = Flag("needProcessMorphState", 0);
        specialAttackTips = xml.GetAttribute("specialAttackTips");
        specialMoveTips = xml.GetAttribute("specialMoveTips");

        byte Flag(string name, byte otherwise) => xml.HasAttribute(name) ? xml.Byte(name) : otherwise;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref stateID);
        s.Field(ref magicID);
        s.Field(ref isCanMove);
        s.Field(ref isCanAttack);
        s.Field(ref isMorphState);
        s.Field(ref needProcessMorphState);
        s.Field(ref specialAttackTips);
        s.Field(ref specialMoveTips);
    }
}

/// <summary>What a state forbids, and what the player is told then.</summary>
[LuaVisible]
public sealed class StateLimitVo : IStreamRecord
{
    public int state;
    /// <summary>
    /// A list, so limits keep their written order and a number given twice is held twice.
    /// </summary>
    public readonly List<int> limitList = [];
    public string tips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        state = xml.Int("state");
        limitList.Clear();
        // The numbers are separated by ",": "2,5" adds 2 and then 5. Split returns at least one
        // part, so an absent attribute still passes one empty text to ConfigXml.Int.
        foreach (var limit in xml.GetAttribute("limit").Split(',')) limitList.Add(ConfigXml.Int(limit));
        tips = xml.GetAttribute("tips");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref state);
        // The list is readonly and passed without ref, so its contents are exchanged and the list
        // object stays the same.
        s.All(limitList, (ref limit) => s.Field(ref limit));
        s.Field(ref tips);
    }
}

/// <summary>The item that changes a name: what it costs and where it is sold.</summary>
[LuaVisible]
public sealed class RenameVo : IStreamRecord
{
    public uint propId;
    public int sellPrice;
    public int mallTabId;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        // The XML names are shorter than the fields: "id" becomes propId and "price" becomes
        // sellPrice. In the stream mallTabId comes last, not first.
        mallTabId = xml.Int("mallTabId");
        propId = xml.UInt("id");
        sellPrice = xml.Int("price");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref propId);
        s.Field(ref sellPrice);
        s.Field(ref mallTabId);
    }
}

public sealed partial class DataManager
{
    /// <summary>The agreement documents of one kind, each for certain publishers.</summary>
    public sealed class GameProtocolCfg : IStreamRecord
    {
        public int type;
        public readonly List<ProtocolFileInfo> protocolFileList = [];

        public void LoadXmlConfig(XmlElement xml)
        {
            type = xml.Int("type");
            // Clearing first lets the same record be read again without doubling its files.
            protocolFileList.Clear();
            foreach (var child in xml.Children("protocolFile"))
            {
                var file = new ProtocolFileInfo();
                file.LoadXmlConfig(child);
                protocolFileList.Add(file);
            }
        }

        public void Fields(StreamFields s)
        {
            s.Field(ref type);
            // No lambda is needed here, unlike for lists of numbers, because each ProtocolFileInfo
            // is a stream record with its own Fields.
            s.All(protocolFileList);
        }
    }

    public sealed class ProtocolFileInfo : IStreamRecord
    {
        public string fileName = "";
        /// <summary>
        /// A set, so an id listed twice counts once and the order in the text is lost.
        /// </summary>
        public readonly HashSet<uint> IdSet = [];

        public void LoadXmlConfig(XmlElement xml)
        {
            fileName = xml.GetAttribute("fileName");
            IdSet.Clear();
            // Ids are separated by ";" here, not by "," as in StateLimitVo.limit.
            IdSet.AddUInts(xml.GetAttribute("Id"), ';');
        }

        public void Fields(StreamFields s)
        {
            s.Field(ref fileName);
            s.All(IdSet, (ref id) => s.Field(ref id));
        }
    }
}
