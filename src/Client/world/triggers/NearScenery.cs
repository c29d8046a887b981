namespace Client;

/// <summary>
/// Gives the scenery around the camera another material, which lets a tree that hides the view fade as a whole. It costs more, so what is far
/// keeps the usual one.
/// </summary>
public sealed class NearScenery : Component
{
    const float Reach = 10;
    const int FramesBetweenLooks = 6;

    readonly List<(MeshRenderer Piece, Bounds Space)> pieces = [];

    public Material? Usual { get; set; }
    public Material? Near { get; set; }

    public override void OnFirstFrame()
    {
        foreach (var root in Scenes.Roots)
            foreach (var piece in root.FindAllBelow<MeshRenderer>(true))
                if (piece.SharedMaterial == Usual && piece.Owner.FindAbove<SightFade>() == null) pieces.Add((piece, piece.Bounds));
    }

    public override void OnAfterFrame()
    {
        if (CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull() is { } player) Shader.SetGlobal("_RolePosition", new Vector4(player.Position, 1));
        if (GameTime.Frame % FramesBetweenLooks != 0 || Camera.Main is not { } camera) return;
        var eye = camera.Transform.Position;
        foreach (var (piece, space) in pieces)
        {
            var wanted = Vector3.Distance(eye, Vector3.Clamp(eye, space.Min, space.Max)) < Reach ? Near : Usual;
            if (piece.SharedMaterial != wanted) piece.SharedMaterial = wanted;
        }
    }
}
