namespace Client;

/// <summary>How a role model of one job stands in a window.</summary>
[LuaVisible, Serializable]
public sealed class JobModelParam
{
    public Vector3 modelScale = Vector3.One;
    public Vector3 weaponScale = Vector3.One;
    public Vector3 startRotation;
    public Vector3 offestPos;
}
