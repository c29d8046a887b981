/*
 * Returns a new AutoMoveVo for every call, never null, whatever the arguments are.
 */
namespace Client;

public partial class AutoMoveVo
{
    [NotBuilt] public static AutoMoveVo getAutoMoveToGameAvatar(AutoMoveType type, Vector3 pos, GameAvatar? avatar, object? delayAttackVo = null, bool executeTargetOperation = true, bool needSaveTarget = false, bool userManualMoveClear = false) => new();
}
