namespace Client;

/// <summary>Shows the grass of the map that it stands on, in the chosen quality, and lets it give way to the own player's feet.</summary>
public sealed class MapGrass : Component
{
    public GrassData? GrassDataInfo;
    /// <summary>On an object that is still inactive: parts of the grass may come later than the scene.</summary>
    public GrassInstance? GrassInstanceObj;

    public override void OnFrame()
    {
        if (!GrassInstanceObj.Alive() || !GrassDataInfo.Alive()) return;
        var grass = GrassInstanceObj;
        if (!grass.Owner.Active && !Begin(grass, GrassDataInfo)) return;
        grass.RenderCamera = Camera.Main;
        if (grass.GrassLevel != EngineConfig.grassLevel) grass.SetGrassLevel(EngineConfig.grassLevel);
        if (CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull() is not { } player) return;
        var at = player.Position;
        grass.SetRolePosition(at.X, at.Y, at.Z);
    }

    static bool Begin(GrassInstance grass, GrassData data)
    {
        if (!grass._CurMesh.Alive() || grass._GrassMaterialList.Exists(m => !m.Alive()) || data.GrassTextures.Exists(t => !t.Alive())) return false;
        grass.Owner.Active = true;
        grass.IsDebug = false;
        grass.SetMapGrassData(data);
        return true;
    }
}
