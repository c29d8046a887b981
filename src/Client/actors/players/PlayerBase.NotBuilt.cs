/*
 * Gives PlayerBase its base class GameAvatar, the two delegate types for changes of role and area,
 * and a wide set of members for callers to use. The methods marked NotBuilt have empty bodies or
 * fixed answers, so calling one changes no state of the player. Most answers are neutral, such as
 * null, 0, false or empty text, but isInAbsoluteArea and mapCanRideHorse say true, and getFaqiObj
 * and getChildrenHorseObj return the player. What is kept here lies in the fields and in roleVo,
 * much of which ForgetRole resets.
 */
namespace Client;

/// <summary>
/// The handler is given the player, so one handler can serve several of them.
/// </summary>
public delegate void OnRoleVoChange(PlayerBase player);
public delegate void OnAreaChange(PlayerBase player);

public partial class PlayerBase : GameAvatar
{
    /// <summary>
    /// ForgetRole sets this to null, so whoever listens must subscribe again after Clear or
    /// ResetData.
    /// </summary>
    [NotBuilt] public OnRoleVoChange? roleVoChangeCall;
    [NotBuilt] public OnAreaChange? roleAreaChangeCall;
    /// <summary>
    /// Null until a role is assigned and again after ForgetRole, so readers test it first: getName
    /// returns empty text and OnCreate drops the body. Assigning it raises no event by itself.
    /// </summary>
    [NotBuilt] public RoleVo? roleVo { get; set; }
    /// <summary>
    /// One of the three is enough for InActivityBody. Setting a flag changes nothing on screen
    /// until refreshSculpt or a new load chooses the model again.
    /// </summary>
    [NotBuilt] public bool moveBrickState, invadeBombState, invadeBombSkillState;
    [NotBuilt] public uint belongMonsterId;
    [NotBuilt] public int weight;
    /// <summary>
    /// 0 stands for no passenger; ForgetRole clears it together with the references below.
    /// </summary>
    [NotBuilt] public ulong curPassngerId;
    [NotBuilt] public PlayerBase? passenger, mainDriver;
    [NotBuilt] public int curAvatarResType => 0;
    [NotBuilt] public virtual void setRoleVo(RoleVo? newRoleVo) { }
    [NotBuilt] public RoleVo? getRoleVo() => null;
    [NotBuilt] public string getRoleName() => "";
    [NotBuilt] public ushort getJob(bool isUseMainJob) => 0;
    [NotBuilt] public bool IsJobNirvana() => false;
    [NotBuilt] public string GetJobName() => "";
    [NotBuilt] public int getReincarnateLevel() => 0;
    [NotBuilt] public EFollowType getFollowType() => EFollowType.None;
    [NotBuilt] public bool checkFollowState(EFollowType state) => false;
    [NotBuilt] public bool checkFollowState(int state) => false;
    /// <summary>
    /// OnInitBodyResLoad asks this before it plays the gathering, and DestroyCurrectAssetGameObject
    /// before it ends a looping attack clip.
    /// </summary>
    [NotBuilt] public bool IsHaveState(StateDict state) => false;
    [NotBuilt] public bool isInAbsoluteArea() => true;
    /// <summary>
    /// chectAvatarGameNode calls this on each pass, after the nodes exist and before ADD_PLAYER
    /// goes out.
    /// </summary>
    [NotBuilt] public void updateArea() { }
    [NotBuilt] public SceneObject? getHideObj() => null;
    [NotBuilt] public GameAvatar? getPetGameAvatar(PetType petType) => null;
    [NotBuilt] public void onEnable() { }
    [NotBuilt] public void UpdateRun() { }
    [NotBuilt] public void playGather(bool force) { }
    [NotBuilt] public void checkRunSoundPlayCom() { }
    [NotBuilt] public virtual void setAvatarFollowObjVisible(bool visible) { }
    [NotBuilt] public virtual void setPlyaerPartsActive(EPlyaerParts parts, bool active) { }
    [NotBuilt] public virtual void OnInitBodyResLoad(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual ulong getMasterID() => 0;
    [NotBuilt] public virtual bool isPlayEnterMapEffect() => false;
    [NotBuilt] public virtual void onFollowStateChange() { }
    [NotBuilt] public virtual string getAlianceFeatStr() => "";
    [NotBuilt] public virtual void onCreateHorse(AssetGameObjectProxy proxy) { }
    /// <summary>
    /// replacePlayerBaseAni hands this to the animation as its switch callback, so the signature
    /// must keep fitting; the state being left comes first.
    /// </summary>
    [NotBuilt] public virtual void onAniSwitchState(LoopAnimationState lastState, LoopAnimationState curAniState) { }
    [NotBuilt] public virtual void checkPlayHorseState() { }
    [NotBuilt] public virtual void onHorseChange(bool attach) { }
    [NotBuilt] public virtual void attachWeapon() { }
    [NotBuilt] public virtual void attachWing() { }
    [NotBuilt] public virtual void onCreateWing(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual void onCreateFightSoul(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual void onCreateMKEffect(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual void playRun(bool force) { }
    [NotBuilt] public virtual void UpdatePlayerBaseInfo(bool isUpdatePos) { }
    [NotBuilt] public virtual bool canRideOrDownHorse() => false;
    [NotBuilt] public virtual void transGridPos(float x, float y) { }
    [NotBuilt] public virtual bool hasPassengerSeat() => false;
    [NotBuilt] public virtual void setMainDriver(PlayerBase? value) { }
    /// <summary>
    /// DetachCompanions calls this and the two below without checking, so an override must bear
    /// having nothing attached. A morph into a body outside the character folder also calls it, and
    /// detacChildrenHorse too.
    /// </summary>
    [NotBuilt] public virtual void detachFabao() { }
    [NotBuilt] public virtual void detachEquipGuard() { }
    [NotBuilt] public virtual void detacChildrenHorse() { }
    /// <summary>
    /// An override that returns true makes OnCreate use onBodyResLoaded in place of the base's
    /// creation step.
    /// </summary>
    [NotBuilt] public virtual bool isArenaPlayer() => false;
    [NotBuilt] public virtual void onChangeMorphModelFinish(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual int getRunSoundID() => 0;
    [NotBuilt] public virtual void refreshGuildBattleSideImg() { }
    [NotBuilt] public virtual void onCreateHorseDecorateEffect(AssetGameObjectProxy proxy) { }
    [NotBuilt] public bool attachHorse(bool immediately) => false;
    [NotBuilt] public void onRefreshHorse() { }
    [NotBuilt] public void detachHorse(bool immediately) { }
    [NotBuilt] public void destroyHorse() { }
    [NotBuilt] public void SetRideState(bool isRide) { }
    [NotBuilt] public bool isRideHorse() => false;
    [NotBuilt] public bool isRideState() => false;
    /// <summary>
    /// Being true, this test alone keeps nobody from riding.
    /// </summary>
    [NotBuilt] public bool mapCanRideHorse() => true;
    [NotBuilt] public bool hasAngeryBodyState() => false;
    [NotBuilt] public void playHorseAni(string ani) { }
    [NotBuilt] public void setFollowInfo(rtFreshHumanPocketMapScreenUserCmd recv) { }
    /// <summary>
    /// Runs from refreshSculpt when no new body is needed, and from onChangeBodyFinish after
    /// cleanOldCatch has zeroed the worn ids.
    /// </summary>
    [NotBuilt] public void reshEquip() { }
    [NotBuilt] public void detachWeapon() { }
    [NotBuilt] public void detachWing() { }
    [NotBuilt] public void attachFightSoul() { }
    [NotBuilt] public void detachFightSoul() { }
    [NotBuilt] public void setShipTrackActive(bool active) { }
    [NotBuilt] public void attachFabao(uint id) { }
    /// <summary>
    /// Returns the player, so callers get a target that isn't null.
    /// </summary>
    [NotBuilt] public IMagicProxy getFaqiObj() => this;
    [NotBuilt] public Transform? getFaBaoTransform() => null;
    [NotBuilt] public void onFaBaoAttack(SkillCfgVo skillCfgVo, IMagicProxy? hurter) { }
    [NotBuilt] public void attachEquipGuard() { }
    [NotBuilt] public void attachChildrenHorse() { }
    [NotBuilt] public IMagicProxy getChildrenHorseObj() => this;
    /// <summary>
    /// Null, unlike the object above, so a caller has to check the transform separately.
    /// </summary>
    [NotBuilt] public Transform? getChildrenHorseTransform() => null;
    [NotBuilt] public bool assetGameObjectProxyAttchBone(AssetGameObjectProxy proxy, string boneName) => false;
    [NotBuilt] public void updateObjectLayerInfo(SceneObject? target) { }
    /// <summary>
    /// Accepts null, because onChangeBodyFinish passes Model as it is.
    /// </summary>
    [NotBuilt] public static void disableCollider(SceneObject? obj) { }
    [NotBuilt] public static void setTagLayer(int layer, SceneObject? obj) { }
    [NotBuilt] public static void SetBoxColliderEnable(SceneObject? obj, bool enable) { }
    [NotBuilt] public bool isInWarcarState() => false;
    [NotBuilt] public bool isEnemyPlayer() => false;
    [NotBuilt] public bool isInSpeicActive() => false;
    [NotBuilt] public void refreshBelongTitle(bool boo, EBloneMarketState bloneMarketState) { }
    [NotBuilt] public void refresPlatVipImg() { }
    [NotBuilt] public void setTitleStarInfo() { }
    /// <summary>
    /// The chained assignment sets both out values, which must be given before returning: type 0
    /// and no stars.
    /// </summary>
    [NotBuilt] public void getAvatarTitleStarInfo(out int starType, out int starNum) => starType = starNum = 0;
    /// <summary>
    /// 0 means that no other body is wanted: FollowMorphStates answers it by ending a morph, and
    /// setModelResInfo skips its morph branch.
    /// </summary>
    [NotBuilt] public uint checkMorphState() => 0;
    [NotBuilt] public void StartMorph(uint bodyId) { }
    [NotBuilt] public void EndMorph() { }
    [NotBuilt] public bool IsMorphing() => false;
    [NotBuilt] public void checkMorphOnJumpComplete() { }
    [NotBuilt] public void refreshSculpt() { }
    [NotBuilt] public void updateMoveBrickState() { }
    [NotBuilt] public void updateInvadeBombState() { }
    [NotBuilt] public void updateInvadeBombSkillState() { }
}
