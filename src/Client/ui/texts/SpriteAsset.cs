namespace Client;

/// <summary>Small pictures for texts, all in one texture. Texts name the asset by its number.</summary>
public sealed class SpriteAsset : DataAsset
{
    static SpriteAsset() => Register<SpriteAsset>();

    /// <summary>1 or more.</summary>
    public int ID;
    /// <summary>None of its pictures moves.</summary>
    public bool _IsStatic;
    public Texture? texSource;
    public List<SpriteInforGroup> listSpriteGroup = [];
}

/// <summary>A picture with its name; with several frames it moves.</summary>
[Serializable]
public sealed class SpriteInforGroup
{
    public string tag = "";
    public List<SpriteInfor> listSpriteInfor = [];
    /// <summary>A multiple of the height.</summary>
    public float width = 1;
    public float size = 24;
}

[Serializable]
public sealed class SpriteInfor
{
    /// <summary>Texture coordinates of the corners, round from the upper left one.</summary>
    public Vector2[] uv = new Vector2[4];
}
