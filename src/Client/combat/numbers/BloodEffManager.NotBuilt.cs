namespace Client;

public partial class BloodEffManager : BasicFloatManager
{
    [NotBuilt] public void ShowHurtBlood(AttackVo? attackVo, GameAvatar? hurtAvatar, Vector3 startPos, float addHeight, int hitEffectId, bool isMainPlayer) { }
    /// <summary>Gives the result back to its pool.</summary>
    [NotBuilt] public void ShowMultipleBlood(List<SplitBloodVo> steps, AttackVo attackVo, GameAvatar? hurtAvatar, int hitEffectId, bool isMainPlayer) { }
    /// <summary>Such a text belongs over the attacker.</summary>
    public static bool isAttackerHurt(int type) => (ShowBloodType)type is ShowBloodType.SHOWTYPE_RESBOUND or ShowBloodType.SHOWTYPE_SNAPHP;
}
