/*
 * Holds configuration records that are filled from XML elements and carried through a compact
 * binary form. The usual path is XML into a record, serialize into a BinaryWriter, and later
 * unSerialize from a BinaryReader into an empty record. The binary form has no field names, tags
 * or version, so each serialize and unSerialize pair must agree on the order and width of the
 * fields; a mismatch shifts all that follows in the stream. Lists go out as a count followed by
 * their items. Records share no state with each other, and those that hold others pass the same
 * writer or reader down to them.
 */
using System.Xml;

namespace Client;

/// <summary>The names of one attribute. <see cref="attrKey"/> is the attribute's field in property records.</summary>
[LuaVisible]
public sealed class AttributeCfgVo
{
    public string attrKey = "";
    public int attrType;
    public string name = "";
    public string fullName = "";
    /// <summary>1 when values are hundredths of a percent.</summary>
    public int isPercent;

    /// <summary>
    /// Needed beside the XML constructor, which would otherwise suppress the implicit one: a record
    /// has to exist empty before unSerialize can fill it.
    /// </summary>
    public AttributeCfgVo() { }

    [LuaHidden]
    public AttributeCfgVo(XmlElement xml)
    {
        // The XML name is "key", not attrKey. GetAttribute returns an empty string for an absent
        // attribute, so the text fields here don't become null.
        attrKey = xml.GetAttribute("key");
        name = xml.GetAttribute("name");
        fullName = xml.GetAttribute("fullName");
        attrType = xml.Int("attrType");
        isPercent = xml.IntIfPresent("isPercent");
    }

    /// <summary>
    /// Each string goes out with its own length prefix, so texts of any length can stand between
    /// the numbers. Null is not allowed, because BinaryWriter rejects a null string; the empty
    /// initial values keep a fresh record writable.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(attrKey);
        bw.Write(attrType);
        bw.Write(name);
        bw.Write(fullName);
        bw.Write(isPercent);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        attrKey = br.ReadString();
        attrType = br.ReadInt32();
        name = br.ReadString();
        fullName = br.ReadString();
        isPercent = br.ReadInt32();
    }
}

/// <summary>One warship grade.</summary>
[LuaVisible]
public sealed class WarShipConfig
{
    /// <summary>
    /// The type decides the stored width: a byte takes one byte in the stream. Widening it to int
    /// would make Write emit four, so ReadByte in unSerialize would have to change with it.
    /// </summary>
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
        // Comes from a child element and not from an attribute like its neighbours. InnerText
        // joins the text of the element and of everything nested in it.
        titleFormat = xml.Need("titleFormat").InnerText;
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(rank);
        bw.Write(name);
        bw.Write(avatarId);
        bw.Write(startSpeed);
        bw.Write(wheelSpeed);
        bw.Write(runTrackRes);
        bw.Write(titleFormat);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        rank = br.ReadByte();
        name = br.ReadString();
        avatarId = br.ReadUInt32();
        startSpeed = br.ReadSingle();
        wheelSpeed = br.ReadSingle();
        runTrackRes = br.ReadString();
        titleFormat = br.ReadString();
    }
}

/// <summary>
/// Ties a skill to a rank. It has only the binary form, always five bytes: four for skillId and one
/// for needRank.
/// </summary>
[LuaVisible]
public sealed class WarShipSkillConfig
{
    public uint skillId;
    public byte needRank;

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(skillId);
        bw.Write(needRank);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        skillId = br.ReadUInt32();
        needRank = br.ReadByte();
    }
}

/// <summary>The skills that a ship transformation brings.</summary>
[LuaVisible]
public sealed class ShipHHSkillConfig
{
    public uint huanhuaId;
    public uint[] skillsArr = [];

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(huanhuaId);
        // The length goes first so that the reader knows where the array ends. With two skills the
        // record takes 16 bytes: 4 for huanhuaId, 4 for the length and 8 for the skills.
        bw.Write(skillsArr.Length);
        foreach (uint skill in skillsArr) bw.Write(skill);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        huanhuaId = br.ReadUInt32();
        // The helper has to find the layout written above, a count and then the values. It yields
        // a list, which the next line copies into an array of exactly that size.
        DataSerializeUtils.unSerialize(br, out List<uint> skills);
        skillsArr = [.. skills];
    }
}

/// <summary>One suggestion of the quick level-up window.</summary>
[LuaVisible]
public sealed class QuickLevelUpCfgVo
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
    /// Null until readFromXml, unSerialize or a caller sets it; serialize needs it set.
    /// </summary>
    public CommonOptVo? opt;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        itemName = xml.GetAttribute("name");
        desc = xml.GetAttribute("desc");
        iconPath = xml.GetAttribute("iconPath");
        typeIconPath = xml.GetAttribute("typeIconPath");
        // Only the value 1 counts as true; 0 and 2 both give false.
        isRecommend = xml.Int("isRecommend") == 1;
        promptName = xml.GetAttribute("promptName");
        funId = xml.Int("funId");
        chapterId = xml.Int("chapterId");
        // The option is a nested "opt" element and builds itself from that, so its own attributes
        // are not read here.
        opt = new CommonOptVo(xml.Need("opt"));
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(itemName);
        bw.Write(desc);
        bw.Write(iconPath);
        bw.Write(typeIconPath);
        bw.Write(isRecommend);
        bw.Write(promptName);
        bw.Write(funId);
        bw.Write(chapterId);
        // Writes the nested option in place, as the tail of this record. The null-forgiving mark
        // only silences the compiler: a record whose opt was not set throws here, after the other
        // fields have already been written.
        opt!.serialize(bw);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        itemName = br.ReadString();
        desc = br.ReadString();
        iconPath = br.ReadString();
        typeIconPath = br.ReadString();
        isRecommend = br.ReadBoolean();
        promptName = br.ReadString();
        funId = br.ReadInt32();
        chapterId = br.ReadInt32();
        // Starts from a new object, so reading into a used record doesn't alter an option that
        // someone else may still hold.
        opt = new CommonOptVo();
        opt.unSerialize(br);
    }
}

/// <summary>A job: where its clips lie and what its figure wears without equipment.</summary>
[LuaVisible]
public sealed class JobConfigVo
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
        // This and the three paths below are child elements, while the numbers above are read from
        // the job element itself.
        typePreStr = xml.Need("typePreStr").InnerText;
        aniPath = xml.Need("aniPath").InnerText;
        replaceAniPath = xml.Need("replaceAniPath").InnerText;
        fishingAniPath = xml.Need("fishingAniPath").InnerText;
        defaultWeapon = xml.UIntOrZero("defaultWeapon");
        defaultWing = xml.UIntOrZero("defaultWing");
        // The two model ids sit one level deeper, on the "jobModel" element, so it is looked up
        // once and used for both.
        var models = xml.Need("jobModel");
        moveBrickModelId = models.UIntOrZero("moveBrickModelId");
        marryModelId = models.UIntOrZero("marryModelId");
        isMan = xml.IsOne("isMan");
    }

    /// <summary>
    /// Stores the record flat: the nesting under "jobModel" exists only in the XML. The bool at the
    /// end takes one byte.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(jobId);
        bw.Write(skillHitEffect);
        bw.Write(typePreStr);
        bw.Write(aniPath);
        bw.Write(replaceAniPath);
        bw.Write(fishingAniPath);
        bw.Write(defaultWeapon);
        bw.Write(defaultWing);
        bw.Write(moveBrickModelId);
        bw.Write(marryModelId);
        bw.Write(isMan);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        jobId = br.ReadInt32();
        skillHitEffect = br.ReadInt32();
        typePreStr = br.ReadString();
        aniPath = br.ReadString();
        replaceAniPath = br.ReadString();
        fishingAniPath = br.ReadString();
        defaultWeapon = br.ReadUInt32();
        defaultWing = br.ReadUInt32();
        moveBrickModelId = br.ReadUInt32();
        marryModelId = br.ReadUInt32();
        isMan = br.ReadBoolean();
    }
}

/// <summary>What a character in a state may do, and the effect that shows it.</summary>
[LuaVisible]
public sealed class StateCfgVo
{
    public int stateID;
    public int magicID;
    /// <summary>
    /// Moving and attacking are allowed unless the configuration says otherwise, so both flags
    /// start at 1 while the morph flags start at 0. fromXml repeats these defaults and must be kept
    /// in step with them.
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
        isCanMove = Flag("isCanMove", 1);
        isCanAttack = Flag("isCanAttack", 1);
        isMorphState = Flag("isMorphState", 0);
        needProcessMorphState = Flag("needProcessMorphState", 0);
        specialAttackTips = xml.GetAttribute("specialAttackTips");
        specialMoveTips = xml.GetAttribute("specialMoveTips");

        // Decides by presence, not by value: isCanMove="0" gives 0, a missing isCanMove gives 1.
        // An attribute that is present but empty doesn't fall back; it goes to xml.Byte. On a
        // second read of the same record, a missing attribute sets the default again and doesn't
        // keep the earlier value.
        byte Flag(string name, byte otherwise) => xml.HasAttribute(name) ? xml.Byte(name) : otherwise;
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(stateID);
        bw.Write(magicID);
        bw.Write(isCanMove);
        bw.Write(isCanAttack);
        bw.Write(isMorphState);
        bw.Write(needProcessMorphState);
        bw.Write(specialAttackTips);
        bw.Write(specialMoveTips);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        stateID = br.ReadInt32();
        magicID = br.ReadInt32();
        isCanMove = br.ReadByte();
        isCanAttack = br.ReadByte();
        isMorphState = br.ReadByte();
        needProcessMorphState = br.ReadByte();
        specialAttackTips = br.ReadString();
        specialMoveTips = br.ReadString();
    }
}

/// <summary>What a state forbids, and what the player is told then.</summary>
[LuaVisible]
public sealed class StateLimitVo
{
    public int state;
    /// <summary>
    /// The list object stays the same for the life of the record; only its contents change. Both
    /// readers therefore clear it first, or a second read would append to the old limits.
    /// </summary>
    public readonly List<int> limitList = [];
    public string tips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        state = xml.Int("state");
        limitList.Clear();
        // "3,5,8" adds 3, 5 and 8 in that order, and duplicates stay. Split returns one empty
        // piece for an absent or empty attribute, so ConfigXml.Int is called once even then.
        foreach (var limit in xml.GetAttribute("limit").Split(',')) limitList.Add(ConfigXml.Int(limit));
        tips = xml.GetAttribute("tips");
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(state);
        DataSerializeUtils.serialize(limitList, bw);
        bw.Write(tips);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        state = br.ReadInt32();
        limitList.Clear();
        // The count is read once, in the loop's initializer, and then runs down; zero or a
        // negative count reads no items. The helper used in serialize must write this same form,
        // an int count and then int values.
        for (int count = br.ReadInt32(); count > 0; count--) limitList.Add(br.ReadInt32());
        tips = br.ReadString();
    }
}

/// <summary>The item that changes a name: what it costs and where it is sold.</summary>
[LuaVisible]
public sealed class RenameVo
{
    public uint propId;
    public int sellPrice;
    public int mallTabId;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        // Two XML names differ from the fields: "id" fills propId and "price" fills sellPrice. The
        // order of these reads is free, unlike the order in serialize and unSerialize.
        mallTabId = xml.Int("mallTabId");
        propId = xml.UInt("id");
        sellPrice = xml.Int("price");
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(propId);
        bw.Write(sellPrice);
        bw.Write(mallTabId);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        propId = br.ReadUInt32();
        sellPrice = br.ReadInt32();
        mallTabId = br.ReadInt32();
    }
}

public sealed partial class DataManager
{
    /// <summary>The agreement documents of one kind, each for certain publishers.</summary>
    public sealed class GameProtocolCfg
    {
        public int type;
        public readonly List<ProtocolFileInfo> protocolFileList = [];

        public void LoadXmlConfig(XmlElement xml)
        {
            type = xml.Int("type");
            // Makes a second load replace the documents and not add to them.
            protocolFileList.Clear();
            // Each "protocolFile" child becomes a new entry, kept in the order in which Children
            // yields them.
            foreach (var child in xml.Children("protocolFile"))
            {
                var file = new ProtocolFileInfo();
                file.LoadXmlConfig(child);
                protocolFileList.Add(file);
            }
        }

        public void serialize(BinaryWriter bw)
        {
            bw.Write(type);
            bw.Write(protocolFileList.Count);
            foreach (var file in protocolFileList) file.serialize(bw);
        }

        public void unSerialize(BinaryReader br)
        {
            type = br.ReadInt32();
            protocolFileList.Clear();
            // Reads as many entries as the count that serialize wrote. Each entry consumes exactly
            // its own bytes, which leaves the reader at the start of the next one.
            for (int count = br.ReadInt32(); count > 0; count--)
            {
                var file = new ProtocolFileInfo();
                file.unSerialize(br);
                protocolFileList.Add(file);
            }
        }
    }

    /// <summary>
    /// One document with the set of ids it applies to. GameProtocolCfg creates these and passes its
    /// own reader or writer on to them.
    /// </summary>
    public sealed class ProtocolFileInfo
    {
        public string fileName = "";
        /// <summary>
        /// A set, so an id listed twice is held, counted and written once.
        /// </summary>
        public readonly HashSet<uint> IdSet = [];

        public void LoadXmlConfig(XmlElement xml)
        {
            fileName = xml.GetAttribute("fileName");
            IdSet.Clear();
            // The ids are separated by semicolons here, not by commas as in the limits of
            // StateLimitVo.
            IdSet.AddUInts(xml.GetAttribute("Id"), ';');
        }

        public void serialize(BinaryWriter bw)
        {
            bw.Write(fileName);
            bw.Write(IdSet.Count);
            // A HashSet promises no particular order, so equal sets may produce different bytes.
            // The reader rebuilds the same set either way.
            foreach (uint id in IdSet) bw.Write(id);
        }

        public void unSerialize(BinaryReader br)
        {
            fileName = br.ReadString();
            IdSet.Clear();
            for (int count = br.ReadInt32(); count > 0; count--) IdSet.Add(br.ReadUInt32());
        }
    }
}
