/*
 * Checks after each frame whether the house hides the view and moves its opacity towards the
 * wanted value, switching the walls' shape off while it should be faded. The boxes are measured
 * once in the first frame, so the tests don't depend on the shape being enabled.
 */
namespace Client;

/// <summary>Fades a whole house while it stands between the camera and the own player, or right before the camera. One clicks through it then.</summary>
public sealed class SightFade : Component
{
    const float Faded = 0.1f, PerSecond = 4, Near = 5.2f, Body = 1.2f;

    readonly AlphaFadeHelper fade = new();
    Shape? walls;
    Bounds space, roofed;
    float alpha = 1;

    public override void OnFirstFrame()
    {
        walls = Owner.FindBelow<BoxShape>();
        if (walls == null) return;
        space = walls.Bounds;
        // The roof reaches beyond the walls.
        roofed = Bounds.FromMinMax(space.Min - new Vector3(0.5f, 0, 0.5f), space.Max + new Vector3(0.5f, 2, 0.5f));
        // Only the height of the mesh's top is taken, so a tall roof raises the box without
        // widening it.
        if (Owner.GetComponent<MeshRenderer>() is { } looks) roofed.Encapsulate(roofed.Center with { Y = looks.Bounds.Max.Y });
        fade.attachObject(Owner);
    }

    public override void OnAfterFrame()
    {
        if (walls == null || Camera.Main is not { } camera) return;
        float wanted = Hides(camera.Transform.Position) ? Faded : 1;
        if (wanted == alpha) return;
        if (alpha == 1) fade.fadeOut(0, 0)?.Kill();
        // From 1 to 0.1 at 4 per second takes about 0.23 seconds; a change of view midway turns
        // back from the current alpha.
        alpha = Geo.MoveToward(alpha, wanted, PerSecond * GameTime.Delta);
        fade.setAlpha(alpha);
        if (alpha == 1) fade.onFadeInComplete();
        walls.Enabled = wanted == 1;
    }

    bool Hides(Vector3 eye)
    {
        var nearest = Vector3.Clamp(eye, space.Min, space.Max);
        if (Vector3.Distance(eye, nearest) < Near) return true;
        return CameraManager.getInstance().GetCameraFollowTargetCom()?.target.OrNull() is { } player && roofed.Crosses(eye, player.Position + new Vector3(0, Body, 0));
    }
}
