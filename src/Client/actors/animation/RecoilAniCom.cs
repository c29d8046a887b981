/*
 * Borrows an avatar's model for one run of the recoil clip. playRecoilAni places this node under
 * the avatar's direction node and hangs the model below the animator; OnFrame waits for the clip's
 * end, and finish puts the model back. A non-null recoilTarget marks a run in progress.
 */
namespace Client;

/// <summary>Carries an avatar's model through a knock-back, and hands it back at the end.</summary>
public sealed class RecoilAniCom : Component
{
    const string Clip = "RecoilAni";

    GameAvatar? recoilTarget;
    /// <summary>Its transform carries the model.</summary>
    public Animator? animator;

    /// <summary>The body is thrown back from the point that it faces.</summary>
    public void playRecoilAni(GameAvatar gameAvatar, Vector3 targetPos)
    {
        if (animator == null || gameAvatar.getTransformForDir() is not { } facing || gameAvatar.assetGameObject?.getTransform() is not { } model) return;
        // An unfinished run ends first, since recoilTarget is about to be overwritten.
        finish();
        recoilTarget = gameAvatar;
        if (Transform.Parent != facing) Transform.SetParent(facing, false);
        Transform.LocalPosition = default;
        // The target is taken at the node's own height, so the node turns sideways without
        // tilting.
        Transform.LookAt(targetPos with { Y = Transform.Position.Y });
        model.SetParent(animator.Transform, true);
        Enabled = animator.Enabled = true;
        animator.Play(Clip, -1, 0);
        animator.Advance(0);
    }

    public override void OnFrame()
    {
        if (recoilTarget != null && (animator == null || animator.Current().Time >= 1)) finish();
    }

    public void finish()
    {
        if (recoilTarget is not { } target) return;
        // Cleared before the early returns below, so a repeated call stops at the first check.
        recoilTarget = null;
        Enabled = false;
        if (animator == null) return;
        animator.Enabled = false;
        if (animator.Transform.ChildCount == 0 || target.getTransformForDir() is not { } facing) return;
        var model = animator.Transform.Child(0);
        model.SetParent(facing, false);
        model.LocalPosition = default;
        model.LocalRotation = Quaternion.Identity;
    }
}
