namespace Client;

/// <summary>All grass of a map, in blocks row by row.</summary>
public sealed class GrassData : DataAsset
{
    static GrassData() => Register<GrassData>();

    /// <summary>How many blocks lie beside each other.</summary>
    public int BlockXMax;
    public int BlockYMax;
    public List<Texture?> GrassTextures = [];
    public List<GrassBlock> BlockList = [];
}

[Serializable]
public sealed class GrassBlock
{
    public List<GrassItem> GrassItems = [];
}

/// <summary>One tuft.</summary>
[Serializable]
public sealed class GrassItem
{
    public Matrix4x4 TransformMatrix = Matrix4x4.Identity;
    public Color ColorInfo = Color.White;
    public Vector4 UV0Offset;
    /// <summary>One of the map's grass textures.</summary>
    public string TextureName = "";
    /// <summary>Scale and offset of its patch in the light map.</summary>
    public Vector4 LightmapOffset;
}
