using System.Xml;

namespace Client;

/// <summary>What the camera does during one skill or at the death of one boss.</summary>
[LuaVisible]
public sealed class SkillCameraConfig
{
    public uint skillType;
    public uint skillId;
    /// <summary>Seconds after the start between which the game slows down to <see cref="perNum"/>, and recovers.</summary>
    public float startChangeTime, startChangeEndTime, recoverChangeTime, recoverChangeEndTime;
    public float perNum;
    public readonly List<SkillCameraConfigVo> skillCameralist = [];

    public SkillCameraConfig() { }

    [LuaHidden]
    public SkillCameraConfig(XmlElement xml)
    {
        skillType = xml.UInt("type");
        skillId = xml.UInt("id");
        startChangeTime = xml.FloatOr("startChangeTime");
        startChangeEndTime = xml.FloatOr("startChangeEndTime");
        recoverChangeTime = xml.FloatOr("recoverChangeTime");
        recoverChangeEndTime = xml.FloatOr("recoverChangeEndTime");
        perNum = xml.FloatOr("perNum");
        foreach (var item in xml.Children("item")) skillCameralist.Add(new SkillCameraConfigVo(item));
    }
}

/// <summary>One stage: the distance changes with a speed and an acceleration, and the pitch turns to an angle.</summary>
[LuaVisible]
public sealed class SkillCameraConfigVo
{
    public const float KeepPitch = -1;

    public float speed;
    public float costTime;
    public float resistance;
    /// <summary>-1 leaves the pitch alone, 0 returns to the one before the skill.</summary>
    public float cameraPitchAngle = KeepPitch;

    public SkillCameraConfigVo() { }

    [LuaHidden]
    public SkillCameraConfigVo(XmlElement xml)
    {
        speed = xml.Float("speed");
        costTime = xml.Float("costTime");
        resistance = xml.Float("resistance");
        cameraPitchAngle = xml.FloatOr("cameraPitchAngle", KeepPitch);
    }
}

/// <summary>The figures of one stage, as somebody tries them out.</summary>
public sealed class skillTestVo
{
    public float speed, costTime, resistance, cameraPitchAngle;
}
