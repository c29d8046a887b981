/*
 * Gives effects a place and a direction where no character is involved, as in the rehearsal in
 * MagicManager. Both are whatever the creator has set; the other queries answer with fixed neutral
 * values, and the notifications do nothing.
 */
namespace Client;

/// <summary>A bare point of the scene as the source or target of effects.</summary>
public sealed class SceneMagicProxy : IMagicProxy
{
    public Vector3 pos { get; set; }
    public Vector3 dir { get; set; }

    public Vector3 getPos() => pos;
    public Vector3 getVec3Dir() => dir;
    public bool isModCreated() => true;
    public bool isMainRole() => false;
    public bool isDeath() => false;
    public float getBodyHeight() => 0;
    public ulong getTempId() => 0;
    public uint getFightSoulId() => 0;
    /// <summary>
    /// Null, as there is no transform to follow: position and direction come from getPos and
    /// getVec3Dir alone.
    /// </summary>
    public Transform? getTransformForPos() => null;
    public Transform? getTransformForDir() => null;
    public Transform? getBindBone(string bindName) => null;
    public void onMagicHit() { }
    public void onMagicHitTarget(uint skillId, IMagicProxy? target) { }
    public void onStiffOrHang(uint effect, float effectPara) { }
    public void stopSkillAnimation() { }
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    public void playRecoil(Vector3 targetPos) { }
    public void PlayAnimation(string aniName, bool corssFade) { }
}
