/*
 * Holds the configuration records for warship grades, for the skills that ranks open and for the
 * skills of ship forms. A record lists its fields once, in Fields, and StreamFields carries them
 * in that order, so reordering them changes the stored layout. WarShipConfig also names its
 * fields, which lets its constructor fill it from an XML element with the same list.
 */
using System.Xml;

namespace Client;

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
        // In XML this is the inner text of a nested titleFormat element, so it gets its own reader
        // instead of a name.
        s.Field(ref titleFormat, xml => xml.Need("titleFormat").InnerText);
    }
}

[LuaVisible]
public sealed class WarShipSkillConfig : IStreamRecord
{
    public uint skillId;
    /// <summary>
    /// The rank that opens the skill; the skill bar shows it on the button of the next skill to
    /// come.
    /// </summary>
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
        s.All(ref skillsArr, (ref skill) => s.Field(ref skill));
    }
}
