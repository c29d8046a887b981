namespace Client;

/// <summary>Draws the pictures of one asset for all texts below the <see cref="InlineManager"/>, which hands it the mesh.</summary>
public sealed class SpriteGraphic : Graphic
{
    public SpriteAsset? m_spriteAsset;

    /// <summary>Has come back since it was drawn last.</summary>
    internal bool dirty;

    public override Texture? MainTexture => m_spriteAsset?.texSource;
    protected override bool BuildsMesh => false;

    public override void OnEnabled() => dirty = true;
}
