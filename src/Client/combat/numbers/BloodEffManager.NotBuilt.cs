namespace Client;

public partial class BloodEffManager : BasicFloatManager
{
    [NotBuilt] public void ShowHurtBlood(AttackVo attackVo, GameAvatar? hurtAvatar, Vector3 startPos, float addHeight, int hitEffectId, bool isMainPlayer) { }
}
