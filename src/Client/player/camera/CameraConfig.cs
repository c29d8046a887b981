using System.Xml;

namespace Client;

/// <summary>One numbered set of follow-camera values.</summary>
[LuaVisible]
public sealed class CameraConfig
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
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(distance);
        bw.Write(targetHeight);
        bw.Write(cameraPitchAngle);
        bw.Write(cameraAngle);
        bw.Write(time);
        bw.Write(isNeedLookAtPlayer);
        bw.Write(isNeedSkillCamera);
        bw.Write(fieldOfView);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        distance = br.ReadSingle();
        targetHeight = br.ReadSingle();
        cameraPitchAngle = br.ReadSingle();
        cameraAngle = br.ReadSingle();
        time = br.ReadSingle();
        isNeedLookAtPlayer = br.ReadInt32();
        isNeedSkillCamera = br.ReadInt32();
        fieldOfView = br.ReadSingle();
    }
}
