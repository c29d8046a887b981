/*
 * Describes a marriage ring at one level. EquipDataManager.ReadRings creates it with its level,
 * calls fromXML for each element of that level and sets the rank at the end. Fields then moves the
 * finished values through the binary stream in a fixed order and sums up the ring's own attributes
 * in gameBasePropertyVo.
 */
using System.Xml;

namespace Client;

/// <summary>One level of the marriage ring. Two elements of the document fill it: what it costs and gives, and what both partners get.</summary>
[LuaVisible]
public sealed class MarriageRingVo : IStreamRecord
{
    public int level;
    public int needbless;
    public int quality;
    public int rank;
    public int bless;
    /// <summary>
    /// Never left null here, because Fields passes a field inside it by reference.
    /// </summary>
    public PropVo matVo = new();
    public int nedmatNum;
    public int maxhp;
    public int pdamage;
    public int pdef;
    public int puncture;
    /// <summary>
    /// Null until Fields has run.
    /// </summary>
    public GameBasePropertyVo? gameBasePropertyVo;
    public int mxhp_rank;
    public int damage_rank;
    public int defence_rank;
    public int puncture_rank;

    [LuaHidden]
    public void fromXML(XmlElement xml)
    {
        // Each element sets its own group of fields, so the two may come in either order.
        switch (xml.Name)
        {
            case "prop":
                needbless = xml.Int("needbless");
                quality = xml.Int("quality");
                bless = xml.Int("bless");
                matVo = new PropVo { propId = xml.UInt("objID") };
                nedmatNum = xml.Int("objNum");
                maxhp = xml.Int("maxhp");
                pdamage = xml.Int("pdam");
                pdef = xml.Int("pdef");
                puncture = xml.Int("puncture");
                break;
            case "publicringlevprop":
                mxhp_rank = xml.Int("maxhp_r");
                damage_rank = xml.Int("pdam_r");
                defence_rank = xml.Int("pdef_r");
                puncture_rank = xml.Int("puncture_r");
                break;
        }
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level);
        s.Field(ref needbless);
        s.Field(ref quality);
        s.Field(ref rank);
        s.Field(ref bless);
        // The material travels as its id alone; the amount needed is in nedmatNum.
        s.Field(ref matVo._propId);
        s.Field(ref nedmatNum);
        s.Field(ref maxhp);
        s.Field(ref pdamage);
        s.Field(ref pdef);
        s.Field(ref puncture);
        s.Field(ref mxhp_rank);
        s.Field(ref damage_rank);
        s.Field(ref defence_rank);
        s.Field(ref puncture_rank);
        // Derived after the values above are in place and not streamed itself. The _rank values
        // are not part of it.
        gameBasePropertyVo = new() { mxhp = (uint)maxhp, damage = (uint)pdamage, defence = (uint)pdef, puncture = (uint)puncture };
    }
}
