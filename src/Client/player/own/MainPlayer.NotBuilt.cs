namespace Client;

public partial class MainPlayer
{
    [NotBuilt] public override void PlaySkill(uint skillId, IMagicProxy? target, int realAttackType, byte battle, ulong attTempID) => base.PlaySkill(skillId, target, realAttackType, battle, attTempID);
    [NotBuilt] public void sendMagicHitCmd(GameAvatar? target, uint skillId, bool useTempSkill) { }
    [NotBuilt] public bool IsCanControl => false;
}
