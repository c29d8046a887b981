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
    public void readFromXml(XmlElement xml)
    {
        jobId = xml.IntOrZero("jobId");
        skillHitEffect = xml.IntOrZero("skillHitEffect");
        typePreStr = xml.Need("typePreStr").InnerText;
        aniPath = xml.Need("aniPath").InnerText;
        replaceAniPath = xml.Need("replaceAniPath").InnerText;
        fishingAniPath = xml.Need("fishingAniPath").InnerText;
        defaultWeapon = xml.UIntOrZero("defaultWeapon");
        defaultWing = xml.UIntOrZero("defaultWing");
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
