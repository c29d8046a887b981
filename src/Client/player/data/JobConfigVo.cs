/*
 * Holds the settings of one job as a stream record. readFromXml wraps the element in a
 * StreamFields and passes it to Fields, which binds each member together with the way to read it
 * from XML.
 */
using System.Xml;

namespace Client;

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
        // The type prefix and the three paths are the inner text of child elements fetched with
        // Need, while the numbers are read with methods that fall back to zero.
        s.Field(ref typePreStr, xml => xml.Need("typePreStr").InnerText);
        s.Field(ref aniPath, xml => xml.Need("aniPath").InnerText);
        s.Field(ref replaceAniPath, xml => xml.Need("replaceAniPath").InnerText);
        s.Field(ref fishingAniPath, xml => xml.Need("fishingAniPath").InnerText);
        s.Field(ref defaultWeapon, xml => xml.UIntOrZero("defaultWeapon"));
        s.Field(ref defaultWing, xml => xml.UIntOrZero("defaultWing"));
        // Both model ids lie in the child element jobModel, not on the job's own element.
        s.Field(ref moveBrickModelId, xml => xml.Need("jobModel").UIntOrZero("moveBrickModelId"));
        s.Field(ref marryModelId, xml => xml.Need("jobModel").UIntOrZero("marryModelId"));
        s.Field(ref isMan, "isMan");
    }
}
