/*
 * Sits on a projectile's object and passes each role or NPC that touches it to the MagicTrajectory
 * given to setTrajectoryInfo; after null was given, touches do nothing.
 */
namespace Client;

/// <summary>Tells a projectile's effect whom it touches.</summary>
public sealed class TrajectoryCom : Component
{
    MagicTrajectory? trajectoryEffect;

    public void setTrajectoryInfo(MagicTrajectory? effect)
    {
        trajectoryEffect = effect;
        Owner.GetOrAdd<TouchBody>();
    }

    public override void OnTouchEnter(SceneObject other)
    {
        if (trajectoryEffect == null || other.Tag is not (World.TAG_Role or World.TAG_Npc)) return;
        if (other.GetComponent<AvatarAnimation>()?.gameAvatar is { } avatar) trajectoryEffect.OnEffectTouch(avatar);
    }
}
