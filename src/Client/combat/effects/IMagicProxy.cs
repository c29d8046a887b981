/*
 * Lets Magic treat attacker and target alike: it asks them for position and state, and tells them
 * of hits, rim light and animations.
 */
namespace Client;

/// <summary>What a skill effect starts from or aims at: an avatar or a place.</summary>
public interface IMagicProxy
{
    Vector3 getPos();
    Vector3 getVec3Dir();
    void onMagicHit();
    void onMagicHitTarget(uint skillId, IMagicProxy? target);
    void onStiffOrHang(uint effect, float effectPara);
    Transform? getTransformForPos();
    Transform? getTransformForDir();
    Transform? getBindBone(string bindName);
    void stopSkillAnimation();
    /// <summary>
    /// Magic passes its uuid with the light and again with power 0 when it dies, so both calls name
    /// the same effect.
    /// </summary>
    void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD);
    bool isMainRole();
    bool isDeath();
    bool isModCreated();
    float getBodyHeight();
    ulong getTempId();
    void playRecoil(Vector3 targetPos);
    void PlayAnimation(string aniName, bool corssFade);
    uint getFightSoulId();
}
