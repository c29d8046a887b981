/*
 * Holds one set of follow-camera values, filled from an XML element or a binary stream. Fields
 * lists them in one fixed order, which streams depend on.
 */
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
    /// <summary>
    /// Only the value 1 counts as yes, here and in isNeedSkillCamera.
    /// </summary>
    public int isNeedLookAtPlayer;
    public int isNeedSkillCamera;
    /// <summary>
    /// With zero or less, setCameraConfig uses 60 degrees instead.
    /// </summary>
    public float fieldOfView;

    public CameraConfig() { }

    [LuaHidden]
    public CameraConfig(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref distance, "distance");
        s.Field(ref targetHeight, "targetHeight");
        s.Field(ref cameraPitchAngle, "cameraPitchAngle");
        s.Field(ref cameraAngle, "cameraAngle");
        s.Field(ref time, "time");
        s.Field(ref isNeedLookAtPlayer, xml => xml.IntOr("isNeedLookAtPlayer"));
        s.Field(ref isNeedSkillCamera, xml => xml.IntOr("isNeedSkillCamera"));
        s.Field(ref fieldOfView, xml => xml.FloatOr("fieldOfView"));
    }
}
