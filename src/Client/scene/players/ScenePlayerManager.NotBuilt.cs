namespace Client;

public sealed partial class ScenePlayerManager
{
    [NotBuilt] public void onExecuteAttack(AttackCmdVo cmd) { }
    [NotBuilt] void onAttackResult(rtMagicUserCmd hit) { }
    [NotBuilt] void onTargetHpChange(stSceneTargetHpChange change) { }
    [NotBuilt] public bool showMultipleHurt(AttackVo result, GameAvatar hurter, int hitEffect) => false;
    [NotBuilt] public void showBloodEffect(stEffectMagicUser effect, int magicType) { }
    [NotBuilt] public void showAttackRetCodeMsg(int code) { }
    [NotBuilt] public bool needLockAttackDir(GameAvatar? avatar) => false;
}
