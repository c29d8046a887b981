/*
 * Answers two calls without acting: attacks are ignored, locking is refused.
 */
namespace Client;

public sealed partial class ScenePlayerManager
{
    [NotBuilt] public void onExecuteAttack(AttackCmdVo cmd) { }
    [NotBuilt] public bool needLockAttackDir(GameAvatar? avatar) => false;
}
