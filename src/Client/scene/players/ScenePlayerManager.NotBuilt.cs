namespace Client;

public sealed partial class ScenePlayerManager
{
    [NotBuilt] public void onExecuteAttack(AttackCmdVo cmd) { }
    [NotBuilt] void onAttackResult(rtMagicUserCmd hit) { }
    [NotBuilt] void onTargetHpChange(stSceneTargetHpChange change) { }
    [NotBuilt] public void showBloodEffect(stEffectMagicUser effect, int magicType) { }
}
