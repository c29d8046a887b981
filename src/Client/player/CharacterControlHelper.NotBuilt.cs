/*
 * Carries the callbacks for a character's animation and movement. The move calls store nothing, so
 * getMoveTarget and getCurrentMoveType answer with default values whatever was set before.
 */
namespace Client;

public partial class CharacterControlHelper : Component
{
    [NotBuilt] public Action<PMoveState>? onAni;
    [NotBuilt] public Action? onMoveUpdate, onMoveStop, onMoveFinish;

    [NotBuilt] public void setTargetTrans(GameAvatar? target) { }
    [NotBuilt] public void setMoveTarget(Vector3 des, ECharacterControlMoveType pLocker) { }
    [NotBuilt] public void stopMove() { }
    [NotBuilt] public void ClearTarget() { }
    [NotBuilt] public ECharacterControlMoveType getCurrentMoveType() => default;
    [NotBuilt] public Vector3 getMoveTarget() => default;
}
