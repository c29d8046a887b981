namespace Client;

/// <summary>Gives the renderers of a template that is placed at run time their places in the scene's light maps.</summary>
public sealed class PreDataLightmap : Component
{
    [Serializable]
    public sealed class RendererInfo
    {
        public Renderer? renderer;
        /// <summary>−1 is none.</summary>
        public int lightmapIndex;
        /// <summary>Scale and offset of its patch.</summary>
        public Vector4 lightmapOffsetScale;
    }

    public List<RendererInfo> m_RendererInfo = [];

    public override void OnCreated() => LoadLightmap();

    public void LoadLightmap()
    {
        foreach (var info in m_RendererInfo)
            if (info.renderer.Alive()) (info.renderer.LightMapIndex, info.renderer.LightMapScaleOffset) = (info.lightmapIndex, info.lightmapOffsetScale);
    }

    /// <summary>Keeps what the renderers have now.</summary>
    public void saveLightMapInfo()
    {
        m_RendererInfo.Clear();
        foreach (var renderer in Owner.FindAllBelow<MeshRenderer>(true))
            if (renderer.LightMapIndex != -1)
                m_RendererInfo.Add(new() { renderer = renderer, lightmapIndex = renderer.LightMapIndex, lightmapOffsetScale = renderer.LightMapScaleOffset });
    }

    /// <summary>Lights everything as the ground is lit on which it stands.</summary>
    public void GetTerrainLightMap(TerrainSettings? terrain)
    {
        if (!terrain.Alive() || terrain.Owner.GetComponent<Renderer>() is not { } ground) return;
        foreach (var renderer in Owner.FindAllBelow<MeshRenderer>(true)) (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (ground.LightMapIndex, ground.LightMapScaleOffset);
        saveLightMapInfo();
    }
}
