using System.Xml;

namespace Client;

/// <summary>A role clip that is loaded on demand: one clip file for each job.</summary>
[LuaVisible]
public sealed class RoleAniCfgVo : IStreamRecord
{
    public string aniName = "";
    public string aniClipFileNameStr = "";
    public string[]? aniClipFileNameArr;

    public string getAniClipName(int job) => job == 0 ? "" : aniClipFileNameArr![job - 1];

    public string getAniClipFilePath(int job) =>
        job < 1 || aniClipFileNameArr == null || job > aniClipFileNameArr.Length
            ? "" : DataManager.getInstance().getJobConfig(job)?.replaceAniPath + aniClipFileNameArr[job - 1];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref aniName);
        s.Field(ref aniClipFileNameStr);
        aniClipFileNameArr = aniClipFileNameStr.Split(';');
    }
}

/// <summary>Slows or speeds a role's display clip between two frames.</summary>
[LuaVisible]
public sealed class AniSetTimeScaleVo
{
    public string aniName = "";
    public float startAniFrame;
    public float endAniFrame;
    public float timeScaleVal = 1;
    public int job;
}

/// <summary>Clips that a mount's rider plays in place of the usual ones.</summary>
[LuaVisible]
public sealed class HorseModelReplaceAniVo : IStreamRecord
{
    public uint id;
    public uint modeId;
    public uint flag;

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref modeId, xml => xml.UIntOrZero("modeId"));
        s.Field(ref flag, xml => xml.UIntOrZero("flag"));
    }
}

/// <summary>Clips that a body id plays in place of its job's.</summary>
[LuaVisible]
public sealed class PlayBaseModelReplaceAniVo : IStreamRecord
{
    public uint id;
    public uint flag;
    public uint replaceId;
    public int job;

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, xml => xml.UIntOrZero("id"));
        s.Field(ref flag, xml => xml.UIntOrZero("flag"));
        s.Field(ref replaceId, xml => xml.UIntOrZero("replaceId"));
        s.Field(ref job, xml => xml.IntOrZero("job"));
    }
}

/// <summary>Clips that a shifted player plays, by model name.</summary>
[LuaVisible]
public sealed class PlayShiftBaseModelReplaceAniVo
{
    public string modelName = "";
    public uint flag;
    public uint replaceId;
    public string typePreStr = "";
    public string path = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        modelName = xml.GetAttribute("modelName");
        typePreStr = xml.GetAttribute("typePreStr");
        path = xml.GetAttribute("path");
        flag = xml.UIntOrZero("flag");
        replaceId = xml.UIntOrZero("replaceId");
    }
}
