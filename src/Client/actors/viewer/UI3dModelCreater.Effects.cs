/*
 * Lets the effect system treat the viewer as an avatar, by implementing IMagicProxy. PlaySkill and
 * playMagic pass the viewer as both source and target, and positions, directions and bones are
 * then answered from the present body. Members that only matter in a fight do nothing or return
 * fixed values. Without a body, positions are zero and transforms null.
 */
namespace Client;

// Skills and effects play on the model as they do on an avatar.
public sealed partial class UI3dModelCreater
{
    Magic? currMagic;

    public void PlaySkill(uint skillId)
    {
        if (GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is not { } row)
        {
            EngineLog.Warning("不存在的技能id" + skillId);
            return;
        }
        // A skill without effect data plays neither animation nor effect.
        if (row.effectData is not { } effect) return;
        avatarAni.OrNull()?.PlaySkillAnimation(effect, false);
        currMagic = MagicManager.getInstance().PlayEffect(effect, this, this, 0, EngineConfig.ui3dLayerId, isMainPlayerMagic: isMainPlayer);
    }

    public void playMagic(int magicId)
    {
        if (DataManager.getInstance().GetMagicDataById(magicId) is { } effect)
            currMagic = MagicManager.getInstance().PlayEffect(effect, this, this, 0, _layerId, isMainPlayerMagic: isMainPlayer);
    }

    public void destroyCurMagic()
    {
        // currMagic holds just the effect started last, so one started earlier isn't ended by this
        // call.
        currMagic?.die();
        currMagic = null;
    }

    public Vector3 getPos() => Body?.Transform.Position ?? default;
    public Vector3 getVec3Dir() => Body?.Transform.Forward ?? default;
    public Transform? getTransformForPos() => Body?.Transform;
    public Transform? getTransformForDir() => Body?.Transform;
    /// <summary>
    /// Find takes a path from the body's root, so a bone deeper down needs its full path.
    /// </summary>
    public Transform? getBindBone(string bindName) => string.IsNullOrEmpty(bindName) ? null : Body?.Transform.Find(bindName).OrNull();
    public void stopSkillAnimation() => avatarAni.OrNull()?.stopSkillLoopAnimation();
    /// <summary>
    /// The cross-fade flag has no influence: the call goes to the one-argument version, which plays
    /// the clip once without looping.
    /// </summary>
    public void PlayAnimation(string aniName, bool corssFade) => PlayAnimation(aniName);
    public bool isModCreated() => true;
    public bool isMainRole() => false;
    public bool isDeath() => false;
    public float getBodyHeight() => 0;
    public ulong getTempId() => 0;
    public uint getFightSoulId() => 0;
    public void onMagicHit() { }
    public void onMagicHitTarget(uint skillId, IMagicProxy? target) { }
    public void onStiffOrHang(uint effect, float effectPara) { }
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    public void playRecoil(Vector3 targetPos) { }
}
