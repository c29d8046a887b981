namespace Client;

/// <summary>
/// Gives the scenery around the camera, and between it and the player and whom he fights, another material, which lets a tree that hides the
/// view fade as a whole. It costs more, so all else keeps the usual one.
/// </summary>
public sealed class NearScenery : Component
{
    const float Reach = 6.5f, Beside = 3.5f, FightReach = 12, FightPace = 16;
    const int FramesBetweenLooks = 6;

    readonly List<(MeshRenderer Piece, Bounds Around)> pieces = [];

    Vector3 fight;

    public Material? Usual { get; set; }
    public Material? Near { get; set; }

    public override void OnFirstFrame()
    {
        // Floors hide nobody, and show through walls that fade.
        foreach (var root in Scenes.Roots)
            foreach (var piece in root.FindAllBelow<MeshRenderer>(true))
                if (piece.SharedMaterial == Usual && piece.Owner.Layer != Layers.Of("Terrain") && piece.Owner.FindAbove<SightFade>() == null)
                    pieces.Add((piece, new(piece.Bounds.Center, piece.Bounds.Size + new Vector3(2 * Beside))));
    }

    public override void OnAfterFrame()
    {
        var player = CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull();
        if (player != null)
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
        foreach (var (piece, around) in pieces)
        {
            bool near = Vector3.Distance(eye, Vector3.Clamp(eye, around.Min, around.Max)) < Reach
                || player != null && (around.Crosses(eye, player.Position) || around.Crosses(eye, fight));
            var wanted = near ? Near : Usual;
            if (piece.SharedMaterial != wanted) piece.SharedMaterial = wanted;
        }
    }
}
