namespace Client;

public sealed partial class ScenePlayerManager
{
    [NotBuilt] public void onExecuteAttack(AttackCmdVo cmd) { }
}
