namespace Client;

/// <summary>Draws the pictures of one asset for all texts below the <see cref="InlineManager"/>, which knows them.</summary>
public sealed class SpriteGraphic : Graphic
{
    public SpriteAsset? m_spriteAsset;

    /// <summary>Has come back since it was drawn last.</summary>
    internal bool dirty;
    internal Action<MeshBuilder>? Fill;

    public override Texture? MainTexture => m_spriteAsset?.texSource;

    public override void OnEnabled() => dirty = true;
    protected override void OnBuildMesh(MeshBuilder mesh) => Fill?.Invoke(mesh);
}
