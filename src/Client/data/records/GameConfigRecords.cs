/*
 * Describes each configuration record once, in a Fields method that hands its fields one by one to
 * a StreamFields. The XML constructors and the read methods wrap the element in a StreamFields and
 * call Fields; other code can reach the same method through IStreamRecord. Fields go by ref so
 * that the StreamFields can set them. A name or a function after the field says where its value
 * lies in the XML. A stream has only the order of the calls to go by, so moving, adding or
 * removing one changes the stored layout.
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

    public AttributeCfgVo() { }

    /// <summary>
    /// The field initializers run before Fields does, so the texts are already non-null when they
    /// are passed by ref.
    /// </summary>
    [LuaHidden]
    public AttributeCfgVo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref attrKey, "key");
        s.Field(ref attrType, "attrType");
        s.Field(ref name, "name");
        s.Field(ref fullName, "fullName");
        // A function replaces the plain attribute name where the value needs a reading of its own,
        // here one for an attribute that may be missing.
        s.Field(ref isPercent, xml => xml.IntIfPresent("isPercent"));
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
    public WarShipConfig(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref rank, "rank");
        s.Field(ref name, "name");
        s.Field(ref avatarId, "avatarId");
        s.Field(ref startSpeed, "startSpeed");
        s.Field(ref wheelSpeed, "wheelSpeed");
        s.Field(ref runTrackRes, "runTrackRes");
        // The text lies in a child element and not in an attribute, which a plain name could not
        // express.
        s.Field(ref titleFormat, xml => xml.Need("titleFormat").InnerText);
    }
}

/// <summary>
/// Ties a skill to a rank. Its fields carry no XML names, so only their order identifies them.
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
        // The array goes by ref because its length is fixed: reading a different number of skills
        // takes a new array. The function describes a single element and is applied to each in
        // turn.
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
    public CommonOptVo? opt;

    [LuaHidden]
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref itemName, "name");
        s.Field(ref desc, "desc");
        s.Field(ref iconPath, "iconPath");
        s.Field(ref typeIconPath, "typeIconPath");
        // Compares with 1 itself, so 1 gives true while 0 and 2 give false.
        s.Field(ref isRecommend, xml => xml.Int("isRecommend") == 1);
        s.Field(ref promptName, "promptName");
        s.Field(ref funId, "funId");
        s.Field(ref chapterId, "chapterId");
        // The nested option is passed by ref because it may be null and has to be created. For XML
        // the function builds it from the "opt" child element.
        s.Record(ref opt, xml => new CommonOptVo(xml.Need("opt")));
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
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref jobId, xml => xml.IntOrZero("jobId"));
        s.Field(ref skillHitEffect, xml => xml.IntOrZero("skillHitEffect"));
        s.Field(ref typePreStr, xml => xml.Need("typePreStr").InnerText);
        s.Field(ref aniPath, xml => xml.Need("aniPath").InnerText);
        s.Field(ref replaceAniPath, xml => xml.Need("replaceAniPath").InnerText);
        s.Field(ref fishingAniPath, xml => xml.Need("fishingAniPath").InnerText);
        s.Field(ref defaultWeapon, xml => xml.UIntOrZero("defaultWeapon"));
        s.Field(ref defaultWing, xml => xml.UIntOrZero("defaultWing"));
        // This and the next call each look up "jobModel" again, because each function receives
        // only the job element and shares nothing with the others.
        s.Field(ref moveBrickModelId, xml => xml.Need("jobModel").UIntOrZero("moveBrickModelId"));
        s.Field(ref marryModelId, xml => xml.Need("jobModel").UIntOrZero("marryModelId"));
        s.Field(ref isMan, "isMan");
    }
}

/// <summary>What a character in a state may do, and the effect that shows it.</summary>
[LuaVisible]
public sealed class StateCfgVo : IStreamRecord
{
    public int stateID;
    public int magicID;
    public byte isCanMove = 1;
    public byte isCanAttack = 1;
    public byte isMorphState;
    public byte needProcessMorphState;
    public string specialAttackTips = "";
    public string specialMoveTips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref stateID, "stateID");
        s.Field(ref magicID, "magicID");
        // A missing attribute means allowed: without isCanMove the field becomes 1, and with
        // isCanMove="0" it becomes 0. The second argument must match the field's initial value
        // above. The two morph flags below pass none.
        s.Field(ref isCanMove, xml => xml.ByteIfPresent("isCanMove", 1));
        s.Field(ref isCanAttack, xml => xml.ByteIfPresent("isCanAttack", 1));
        s.Field(ref isMorphState, xml => xml.ByteIfPresent("isMorphState"));
        s.Field(ref needProcessMorphState, xml => xml.ByteIfPresent("needProcessMorphState"));
        s.Field(ref specialAttackTips, "specialAttackTips");
        s.Field(ref specialMoveTips, "specialMoveTips");
    }
}

/// <summary>What a state forbids, and what the player is told then.</summary>
[LuaVisible]
public sealed class StateLimitVo : IStreamRecord
{
    public int state;
    /// <summary>
    /// Readonly, so it can't go by ref; the list is filled in place, and its object stays the same
    /// across reads.
    /// </summary>
    public readonly List<int> limitList = [];
    public string tips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref state, "state");
        // "3,5,8" yields 3, 5 and 8. Select converts lazily, so a piece is parsed only when All
        // takes it. An absent or empty attribute still yields one empty piece for ConfigXml.Int.
        s.All(limitList, (ref limit) => s.Field(ref limit), xml => xml.GetAttribute("limit").Split(',').Select(ConfigXml.Int));
        s.Field(ref tips, "tips");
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
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // The XML calls this "id" and the next field "price"; only mallTabId has the same name in
        // both places.
        s.Field(ref propId, "id");
        s.Field(ref sellPrice, "price");
        s.Field(ref mallTabId, "mallTabId");
    }
}

public sealed partial class DataManager
{
    /// <summary>The agreement documents of one kind, each for certain publishers.</summary>
    public sealed class GameProtocolCfg : IStreamRecord
    {
        public int type;
        public readonly List<ProtocolFileInfo> protocolFileList = [];

        public void LoadXmlConfig(XmlElement xml) => Fields(new(xml));

        public void Fields(StreamFields s)
        {
            s.Field(ref type, "type");
            // Needs no element function, because the entries are records with a Fields method of
            // their own; the name picks the child elements.
            s.All(protocolFileList, "protocolFile");
        }
    }

    /// <summary>
    /// One document with the ids it applies to, read as part of the list in GameProtocolCfg.
    /// </summary>
    public sealed class ProtocolFileInfo : IStreamRecord
    {
        public string fileName = "";
        public readonly HashSet<uint> IdSet = [];

        public void Fields(StreamFields s)
        {
            s.Field(ref fileName, "fileName");
            // Ids are separated by semicolons, so "4;9;4" gives three pieces but a set of two. The
            // set's order is not fixed and must not be relied on.
            s.All(IdSet, (ref id) => s.Field(ref id), xml => xml.GetAttribute("Id").Split(';').Select(ConfigXml.UInt));
        }
    }
}
