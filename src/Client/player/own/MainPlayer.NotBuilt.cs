namespace Client;

public partial class MainPlayer
{
    [NotBuilt] public override void PlaySkill(uint skillId, IMagicProxy? target, int realAttackType, byte battle, ulong attTempID) => base.PlaySkill(skillId, target, realAttackType, battle, attTempID);
    /// <summary>One of the own effects has reached somebody; tells the server where the client decides that.</summary>
    [NotBuilt] public override void onMagicHitTarget(uint skillId, IMagicProxy? target) => base.onMagicHitTarget(skillId, target);
    [NotBuilt] public void sendMagicHitCmd(GameAvatar? target, uint skillId, bool useTempSkill) { }
    [NotBuilt] public void playRoleSkillYell() { }
    /// <summary>Dead or stiff. The name says the opposite of what it tells.</summary>
    [NotBuilt] public bool IsCanControl => false;
}
