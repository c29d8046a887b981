namespace Client;

/// <summary>Shows a piece of grass at its best, around its own object.</summary>
public sealed class GpuGrassTest : Component
{
    const int Best = 2;

    public GrassData? GrassDataInfo;
    public GrassInstance? GrassInstanceObj;

    public override void OnFirstFrame()
    {
        if (!GrassInstanceObj.Alive()) return;
        GrassInstanceObj.SetGrassLevel(Best);
        if (GrassDataInfo.Alive()) GrassInstanceObj.SetMapGrassData(GrassDataInfo);
    }

    public override void OnFrame()
    {
        var at = Transform.Position;
        if (GrassInstanceObj.Alive()) GrassInstanceObj.SetRolePosition(at.X, at.Y, at.Z);
    }
}
