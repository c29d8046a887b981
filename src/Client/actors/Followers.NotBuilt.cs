/*
 * Declares companion, pet and effect components whose marked methods have empty bodies or give
 * back a fixed value. A setOwner, load or add call here stores nothing, so the getters do not
 * depend on what was called before them. Their results come from constants, from the component's
 * own Transform or, in PlayerPet, from the constructor argument. The types are partial and do not
 * call one another in these bodies.
 */
namespace Client;

/// <summary>Carries a model that circles its owner.</summary>
public partial class AvatarFollowObj : Component, IMagicProxy
{
    [NotBuilt] public void setOwner(GameAvatar? avatar) { }
    [NotBuilt] public void setFollowMasterDir(bool follow) { }
    [NotBuilt] public void setFollowInfoByModeBaseVo(ModeBaseVo row) { }
    [NotBuilt] public void loadFollowRes(string resPath, float scale) { }
    [NotBuilt] public void loadChildrenFollowRes(ChildrenFabaoModelVo layout, float scale, int count) { }
    [NotBuilt] public void removeFollowRes() { }
    [NotBuilt] public void setFollowVisible(bool visible) { }
    /// <summary>
    /// Null is an ordinary answer here, so a caller has to test it before reading a position from
    /// the result.
    /// </summary>
    [NotBuilt] public Transform? getAttendantTransform() => null;
    /// <summary>
    /// Read from the component's own Transform at each call, so the value follows its latest
    /// position even when no owner was set.
    /// </summary>
    [NotBuilt] public Vector3 getPos() => Transform.Position;
    [NotBuilt] public Vector3 getVec3Dir() => Transform.Forward;
    [NotBuilt] public void onMagicHit() { }
    [NotBuilt] public void onMagicHitTarget(uint skillId, IMagicProxy? target) { }
    [NotBuilt] public void onStiffOrHang(uint effect, float effectPara) { }
    /// <summary>
    /// Hands out the live Transform and not a copy of its values, so a caller that writes to it
    /// moves the component itself. getTransformForDir gives the same object, while getBindBone
    /// gives null for any name.
    /// </summary>
    [NotBuilt] public Transform? getTransformForPos() => Transform;
    [NotBuilt] public Transform? getTransformForDir() => Transform;
    [NotBuilt] public Transform? getBindBone(string bindName) => null;
    [NotBuilt] public void stopSkillAnimation() { }
    [NotBuilt] public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    [NotBuilt] public bool isMainRole() => false;
    [NotBuilt] public bool isDeath() => false;
    [NotBuilt] public bool isModCreated() => false;
    [NotBuilt] public float getBodyHeight() => 0;
    [NotBuilt] public ulong getTempId() => 0;
    [NotBuilt] public void playRecoil(Vector3 targetPos) { }
    [NotBuilt] public void PlayAnimation(string aniName, bool corssFade) { }
    [NotBuilt] public uint getFightSoulId() => 0;
}

/// <summary>Carries a model that walks behind its owner.</summary>
public partial class AvatarFollow : Component
{
    [NotBuilt] public void setOwner(GameAvatar? avatar) { }
    [NotBuilt] public void setFollowVisible(bool visible) { }
    [NotBuilt] public Transform? getAttendantTransform() => null;
    [NotBuilt] public void loadFollowRes(string resPath, float pModScale) { }
    [NotBuilt] public void removeFollowRes() { }
}

/// <summary>Moves a pet behind its master.</summary>
public partial class FollowMove : AvatarMoveBase
{
}

/// <summary>The pets of one player.</summary>
public partial class PlayerPet(ulong masterID)
{
    /// <summary>
    /// The id comes from the primary constructor: new PlayerPet(7) answers 7 here.
    /// </summary>
    [NotBuilt] public ulong getMasterID() => masterID;
    [NotBuilt] public void addPetElement(GameAvatar avatar, PetType type) { }
    /// <summary>
    /// Null for any type, also right after addPetElement, so callers must be ready for a player
    /// without that pet.
    /// </summary>
    [NotBuilt] public GameAvatar? getPetElement(PetType type) => null;
    [NotBuilt] public void removePetElement(PetType type) { }
    [NotBuilt] public void setActive(bool active) { }
}

/// <summary>Lets the speech bubble of a pet follow it.</summary>
public partial class FaBaoBubbleCom : Component
{
    [NotBuilt] public void setOwner(GameAvatar? avatar) { }
}

/// <summary>Throws a killed monster away.</summary>
public partial class DeathCastEffct : Component
{
    [NotBuilt] public void killTweenPlay() { }
}
