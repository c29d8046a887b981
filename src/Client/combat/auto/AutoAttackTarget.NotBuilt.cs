/*
 * Answers questions about automatic fighting with fixed values: the state reads StopAuto, the type
 * ATTACK and the fixed position zero, whatever the setters were given, since their bodies are
 * empty.
 */
namespace Client;

public partial class AutoAttackTarget : Component
{
    [NotBuilt] public void setAutoAttackState(EAutoAttackState state) { }
    [NotBuilt] public EAutoAttackState getAutoAttackState() => EAutoAttackState.StopAuto;
    [NotBuilt] public void setAutoAttackType(EAutoAttackType type) { }
    [NotBuilt] public EAutoAttackType getAutoAttackType() => EAutoAttackType.ATTACK;
    [NotBuilt] public Vector2 getAttackFixedPos() => default;
    [NotBuilt] public static void setCurMapAttackTargetInfo(int moveType, int gridX, int gridY, uint targetNpcId) { }
    [NotBuilt] public static void clearCurMapAttackTargetInfo() { }
}
