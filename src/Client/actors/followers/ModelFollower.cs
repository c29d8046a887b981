/*
 * Answers as the source of a magic effect out of the model in attendant, which a subclass loads
 * and releases. Until it is loaded, and after it is gone, transforms are null and positions and
 * directions are default, so callers have to expect both. The wish to be visible is kept apart
 * from the model and applied when there is one.
 */
namespace Client;

/// <summary>A component that carries a model of its own beside an avatar. Effects can start from the model.</summary>
public abstract class ModelFollower : Component, IMagicProxy
{
    /// <summary>The owner.</summary>
    public GameAvatar? avatar;
    public string aniName = "idle";

    protected AvatarAssetGameObjectProxy? attendant;
    protected bool followVisible = true;
    /// <summary>
    /// Kept from the load call until the callback, which hands it to setAttendant.
    /// </summary>
    protected float modScale;

    protected SceneObject? Attendant => attendant?.getInstObj().OrNull();

    public Transform? getAttendantTransform() => Attendant?.Transform;

    public void setFollowVisible(bool visible)
    {
        // Stored even without a model; the subclasses apply it again once theirs is created.
        followVisible = visible;
        updateFollowVisible();
    }

    protected virtual void updateFollowVisible()
    {
        if (Attendant is { } model && model.Active != followVisible) model.Active = followVisible;
    }

    public Vector3 getPos() => getAttendantTransform()?.Position ?? default;
    public Vector3 getVec3Dir() => getAttendantTransform()?.Forward ?? default;
    public Transform? getTransformForPos() => getAttendantTransform();
    public Transform? getTransformForDir() => getAttendantTransform();
    public Transform? getBindBone(string bindName) => UIMiscUtils.findChildTransform(getAttendantTransform(), bindName);
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }

    // It can't be hit and has no clips for fights.
    [LuaHidden] public void onMagicHit() { }
    [LuaHidden] public void onMagicHitTarget(uint skillId, IMagicProxy? target) { }
    [LuaHidden] public void onStiffOrHang(uint effect, float effectPara) { }
    [LuaHidden] public void stopSkillAnimation() { }
    [LuaHidden] public void playRecoil(Vector3 targetPos) { }
    [LuaHidden] public void PlayAnimation(string aniName, bool corssFade) { }
    [LuaHidden] public bool isMainRole() => false;
    [LuaHidden] public bool isDeath() => false;
    /// <summary>
    /// The constant answers don't depend on the model: this is true even while it is still loading,
    /// and isMainRole is false even beside the own player.
    /// </summary>
    [LuaHidden] public bool isModCreated() => true;
    [LuaHidden] public float getBodyHeight() => 0;
    [LuaHidden] public ulong getTempId() => 0;
    [LuaHidden] public uint getFightSoulId() => 0;
}
