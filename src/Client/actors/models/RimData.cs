namespace Client;

/// <summary>A model's rim light before the first effect changed it, and the effect that did so last.</summary>
public sealed class RimData
{
    public Color rimColor;
    public Vector4 rimPower;
    public Vector4 rimMask;
    public uint magicUUID;
}
