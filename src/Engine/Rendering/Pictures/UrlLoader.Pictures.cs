namespace Engine;

public sealed partial class UrlLoader
{
    Texture? texture;

    /// <summary>From PNG or JPEG; null when it is neither. The same one at each call.</summary>
    public Texture? Texture => Done && Error == null ? texture ??= Engine.Texture.Decode(Bytes, Url) : null;
}
