namespace Client;

/// <summary>
/// Gives the scenery around the camera another material, which lets a tree that hides the view fade as a whole. It costs more, so what is far
/// keeps the usual one.
/// </summary>
public sealed class NearScenery : Component
{
    const float Reach = 10, FightReach = 12, FightPace = 16;
    const int FramesBetweenLooks = 6;

    readonly List<(MeshRenderer Piece, Bounds Space)> pieces = [];

    Vector3 fight;

    public Material? Usual { get; set; }
    public Material? Near { get; set; }

    public override void OnFirstFrame()
    {
        // Floors hide nobody, and show through walls that fade.
        foreach (var root in Scenes.Roots)
            foreach (var piece in root.FindAllBelow<MeshRenderer>(true))
                if (piece.SharedMaterial == Usual && piece.Owner.Layer != Layers.Of("Terrain") && piece.Owner.FindAbove<SightFade>() == null) pieces.Add((piece, piece.Bounds));
    }

    public override void OnAfterFrame()
    {
        if (CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull() is { } player)
        {
            Shader.SetGlobal("_RolePosition", new Vector4(player.Position, 1));
            var target = World.getInstance().curSelAvatar?.getPos() ?? player.Position;
            if (Vector3.Distance(target, player.Position) > FightReach) target = player.Position;
            // Slowly, so that no tree vanishes at once.
            fight = Vector3.Distance(fight, player.Position) > 2 * FightReach ? target : Geo.MoveToward(fight, target, FightPace * GameTime.Delta);
            Shader.SetGlobal("_FightPosition", new Vector4(fight, 1));
        }
        if (GameTime.Frame % FramesBetweenLooks != 0 || Camera.Main is not { } camera) return;
        var eye = camera.Transform.Position;
        foreach (var (piece, space) in pieces)
        {
            var wanted = Vector3.Distance(eye, Vector3.Clamp(eye, space.Min, space.Max)) < Reach ? Near : Usual;
            if (piece.SharedMaterial != wanted) piece.SharedMaterial = wanted;
        }
    }
}
