namespace Client;

/// <summary>Shows the grass of the map that it stands on, in the chosen quality, and lets it give way to the own player's feet.</summary>
public sealed class MapGrass : Component
{
    GrassInstance grass = null!;

    public GrassData? GrassDataInfo;

    public override void OnFirstFrame()
    {
        grass = Owner.GetOrAdd<GrassInstance>();
        grass.IsDebug = false;
        if (GrassDataInfo.Alive()) grass.SetMapGrassData(GrassDataInfo);
    }

    public override void OnFrame()
    {
        grass.RenderCamera = Camera.Main;
        if (grass.GrassLevel != EngineConfig.grassLevel) grass.SetGrassLevel(EngineConfig.grassLevel);
        if (CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull() is not { } player) return;
        var at = player.Position;
        grass.SetRolePosition(at.X, at.Y, at.Z);
    }
}
