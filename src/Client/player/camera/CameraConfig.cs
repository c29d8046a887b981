using System.Xml;

namespace Client;

/// <summary>One numbered set of follow-camera values.</summary>
[LuaVisible]
public sealed class CameraConfig : IStreamRecord
{
    public int id;
    public float distance;
    public float targetHeight;
    public float cameraPitchAngle;
    public float cameraAngle;
    public float time;
    public int isNeedLookAtPlayer;
    public int isNeedSkillCamera;
    public float fieldOfView;

    public CameraConfig() { }

    [LuaHidden]
    public CameraConfig(XmlElement xml)
    {
        id = xml.Int("id");
        distance = xml.Float("distance");
        targetHeight = xml.Float("targetHeight");
        cameraPitchAngle = xml.Float("cameraPitchAngle");
        cameraAngle = xml.Float("cameraAngle");
        time = xml.Float("time");
        isNeedLookAtPlayer = xml.IntOr("isNeedLookAtPlayer");
        isNeedSkillCamera = xml.IntOr("isNeedSkillCamera");
        fieldOfView = xml.FloatOr("fieldOfView");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref distance);
        s.Field(ref targetHeight);
        s.Field(ref cameraPitchAngle);
        s.Field(ref cameraAngle);
        s.Field(ref time);
        s.Field(ref isNeedLookAtPlayer);
        s.Field(ref isNeedSkillCamera);
        s.Field(ref fieldOfView);
    }
}
