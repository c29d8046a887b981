/*
 * Handles attack results, health changes and effects with empty bodies, so nothing shows, and
 * showMultipleHurt always answers that no split took place.
 */
namespace Client;

// What attack results show on the avatars.
public sealed partial class ScenePlayerManager
{
    [NotBuilt] void onAttackResult(rtMagicUserCmd hit) { }
    [NotBuilt] void onTargetHpChange(stSceneTargetHpChange change) { }
    [NotBuilt] public bool showMultipleHurt(AttackVo result, GameAvatar hurter, int hitEffect) => false;
    [NotBuilt] public void showBloodEffect(stEffectMagicUser effect, int magicType) { }
    [NotBuilt] public void showAttackRetCodeMsg(int code) { }
}
