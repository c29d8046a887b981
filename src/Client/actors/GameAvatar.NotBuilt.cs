/*
 * Declares the base of the scene's actors: the state they share, and the operations that
 * PlayerBase and SceneMonster inherit. Most marked methods have an empty body or return a neutral
 * value such as false, 0, null or an empty string, so a call to one leaves the fields as they are.
 * The exceptions that read state are the small properties and getTempId, which go straight to
 * their fields. Virtual methods are the points where a subclass gives its own answer; the
 * non-virtual ones answer alike for all subclasses. Callers must handle the null results, because
 * several lookups return null here.
 */
namespace Client;

[LuaVisible]
public partial class GameAvatar : IPool, IMagicProxy
{
    /// <summary>
    /// LoadState_UnLoad is 0, and createState has no initializer, so a new avatar starts out
    /// unloaded. Keep it first, or new objects would begin in another state.
    /// </summary>
    public enum enumLoadState { LoadState_UnLoad, LoadState_Loading, LoadState_Loaded }
    /// <summary>
    /// Init is 0 and therefore the starting value of loadCause, which has no initializer.
    /// </summary>
    public enum enumLoadCause { Init, MorpMode, ChangeBody }

    /// <summary>
    /// Both moveSpeed and lastMoveSpeed start from this value, so a new avatar begins with no
    /// difference between them. Being a const, it is copied into the assemblies that use it, and
    /// those must be rebuilt when it changes.
    /// </summary>
    public const float DEFAULT_MOVESPEED = 220;
    public const int SpeedTransitionTime = 2;
    public const string ShiftInAni = "shift_in";
    public const string ShiftOutAni = "shift_out";
    /// <summary>
    /// Equals 2147483647, the largest int, so it fits both int and uint without changing sign.
    /// Compare with this constant to find an avatar without a title; a test against 0 would miss
    /// it.
    /// </summary>
    public const uint NoTitle = 0x7fffffff;

    /// <summary>
    /// Components run from 0 to 1, so 0.8 stands for 204 of 255 and 0.1254902 for 32 of 255. These
    /// colors are static readonly because a struct value like this cannot be a const.
    /// </summary>
    public static readonly Color red_color = new(0.8f, 0.1254902f, 0.1254902f, 1);
    /// <summary>
    /// By the same scale, 0.1176471 is 30 of 255 and 0.7803922 is 199 of 255.
    /// </summary>
    public static readonly Color green_color = new(0.1176471f, 0.7803922f, 0.1176471f, 1);
    public static readonly Color white_color = new(1, 1, 1, 1);

    /// <summary>
    /// Null until something assigns it, so a reader has to check it before asking for a move.
    /// </summary>
    [NotBuilt] public AvatarMoveBase? m_MoveController;
    [NotBuilt] public AvatarAssetGameObjectProxy? assetGameObject;
    [NotBuilt] protected AssetGameObjectProxy? recoilGameObject;
    /// <summary>
    /// The single store behind both tempId and getTempId(), so a write through the property shows
    /// up in both. It starts at 0.
    /// </summary>
    [NotBuilt] protected ulong _tempId;
    [NotBuilt] protected bool isShiftState;
    /// <summary>
    /// Starts at NoTitle and not at the usual 0 of a uint, so that a new avatar already reads as
    /// having no title.
    /// </summary>
    [NotBuilt] protected uint titleUUid = NoTitle;
    [NotBuilt] protected bool _isDeath;
    [NotBuilt] protected bool _isViewers;
    [NotBuilt] protected float moveSpeed = DEFAULT_MOVESPEED;
    /// <summary>
    /// Starts equal to moveSpeed. Code that compares the two relies on that, so change both
    /// initializers together.
    /// </summary>
    [NotBuilt] protected float lastMoveSpeed = DEFAULT_MOVESPEED;
    [NotBuilt] protected float jumpSpeed = 10;
    [NotBuilt, LuaHidden] public SceneObject? transGameObject;
    [NotBuilt, LuaHidden] public SceneObject? dirGameObject;
    [NotBuilt] protected string? tempAniName;
    [NotBuilt] public int choosTime;
    [NotBuilt] public EEnemyState m_enemyState;
    /// <summary>
    /// The state is the key, so one state can hold one magic at a time: writing a second value for
    /// state 3 replaces the first. The field is readonly, so the map must be emptied in place and
    /// cannot be swapped for a new one.
    /// </summary>
    [NotBuilt] protected readonly Dictionary<int, uint> stateMagicDict = [];
    /// <summary>
    /// Uses the same kind of key as stateMagicDict, but its values are int, the type of the magicID
    /// parameter in addStateMagic, while the other map holds uint. Entries cannot be moved between
    /// the two without a conversion.
    /// </summary>
    [NotBuilt] protected readonly Dictionary<int, int> waitAddStateMagicDict = [];
    /// <summary>
    /// Both the map and its values may be null. A key that is present therefore does not prove that
    /// there is a bone, and a reader needs to check the map, the key and the value.
    /// </summary>
    [NotBuilt] protected Dictionary<string, Transform?>? bindBoneDict;
    [NotBuilt] public float bodyHeight;
    [NotBuilt] protected bool reConnectDelMark;
    [NotBuilt] protected bool createMark;
    [NotBuilt] protected bool waitingLoadResMark;
    [NotBuilt] public float disForMainPlayer;
    [NotBuilt] protected float speedTransitionEndTime;
    [NotBuilt] protected NormalJump? normalJump;
    [NotBuilt] protected EVisibleState bodyVisible;
    [NotBuilt] protected BitStateUtil shieldState;
    [NotBuilt] public bool jumpDispear;
    [NotBuilt] protected string? aliasName;
    [NotBuilt] protected enumLoadState createState;
    [NotBuilt] protected enumLoadCause loadCause;
    [NotBuilt] protected Vector3 moveDstPos;
    [NotBuilt] protected AssetGameObjectProxy? shadowProxy;
    [NotBuilt] protected RimData? oldRimData;

    /// <summary>
    /// Passes straight through to the field, with no test for 0 or for an id already in use. A
    /// collection keyed by the old id is not told about a change, so its owner has to update the
    /// key.
    /// </summary>
    [NotBuilt] public ulong tempId { get => _tempId; set => _tempId = value; }
    /// <summary>
    /// A read-only view of titleUUid, which gives NoTitle for a new avatar.
    /// </summary>
    [NotBuilt] public uint avaterTitleUUid => titleUUid;
    [NotBuilt] public bool isInShiftState => isShiftState;
    [NotBuilt, LuaHidden] public AvatarAnimation? avatarAni { get; set; }
    /// <summary>
    /// Typed as object so that different kinds of data can be attached. A reader must test the
    /// type, and null, before a cast.
    /// </summary>
    [NotBuilt] public object? expandData { get; set; }

    // The virtual operations, in their order.
    [NotBuilt, LuaHidden] public override void ResetData() { }
    [NotBuilt] public virtual void setViewers(bool value) { }
    [NotBuilt] public virtual bool isLoaded() => false;
    [NotBuilt, LuaHidden] public virtual void OnLoadRes(enumLoadCause cause) { }
    /// <summary>
    /// True unless a subclass overrides it, so a subclass that does without AvatarAnimation has to
    /// say so itself.
    /// </summary>
    [NotBuilt, LuaHidden] public virtual bool useAvatarAnim() => true;
    [NotBuilt] public virtual void OnCreate(AssetGameObjectProxy proxy) { }
    [NotBuilt, LuaHidden] public virtual void onInitGameObjectInfo() { }
    [NotBuilt, LuaHidden] public virtual void onAddTitle() { }
    [NotBuilt, LuaHidden] public virtual Renderer? getAvatarRenderer() => null;
    [NotBuilt] public virtual void setTitleActive(bool b) { }
    [NotBuilt, LuaHidden] public virtual void registerHit() { }
    /// <summary>
    /// The default is -1 and not 0, which leaves 0 free as a real type number.
    /// </summary>
    [NotBuilt, LuaHidden] public virtual int getProgressBarShowType() => -1;
    [NotBuilt, LuaHidden] public virtual void updateHpBarAndNameColor() { }
    [NotBuilt, LuaHidden] public virtual Transform? getBodyTransform() => null;
    [NotBuilt] public virtual float getBodyHeight() => 0;
    [NotBuilt, LuaHidden] public virtual void claerTransGameObject() { }
    [NotBuilt] public virtual void Clear() { }
    [NotBuilt] public virtual Transform? getTransformForPos() => null;
    [NotBuilt] public virtual Transform? getTransformForDir() => null;
    [NotBuilt] public virtual void turnServerRotation(ushort rotation, bool immediately) { }
    [NotBuilt] public virtual void setDir(Vector3 dir, float time) { }
    /// <summary>
    /// Null and not an empty array, so a caller must test it before taking the length or an index.
    /// </summary>
    [NotBuilt] public virtual byte[]? getStateArray() => null;
    [NotBuilt] public virtual byte getEntryType() => 0;
    /// <summary>
    /// False here while canMove is true, so the two defaults agree that a plain avatar is free to
    /// move. A subclass that locks itself should keep the two answers consistent.
    /// </summary>
    [NotBuilt] public virtual bool isLockDirAndPos() => false;
    [NotBuilt] public virtual void updatePosition(float sx, float sz) { }
    [NotBuilt] public virtual Vector2 GetRealGridPos() => default;
    /// <summary>
    /// Works on the caller's own vector through ref, so the caller must set it first. This body
    /// leaves it unchanged: a vector with height 5 comes back with height 5.
    /// </summary>
    [NotBuilt, LuaHidden] public virtual void getSelfHeight(ref Vector3 pos) { }
    [NotBuilt, LuaHidden] public virtual string getPosErrorInfo() => "";
    [NotBuilt] public virtual void move(float gridx, float gridy, uint stepIdx) { }
    [NotBuilt] public virtual bool canMove() => true;
    [NotBuilt] public virtual void updateAvatarPos() { }
    [NotBuilt] public virtual void jump(float gridx, float gridy, int jumpType, int jumpID) { }
    [NotBuilt] public virtual void updateMovePos() { }
    [NotBuilt, LuaHidden] public virtual int getLayerId() => 0;
    [NotBuilt] public virtual string getName() => "";
    [NotBuilt, LuaHidden] public virtual string getNameColor() => "";
    /// <summary>
    /// Falls back to the shared white_color, so a subclass needs an override only when its bar has
    /// another color.
    /// </summary>
    [NotBuilt, LuaHidden] public virtual Color getHpBarColor() => white_color;
    [NotBuilt] public virtual string getGuildName(bool needShowAlliance) => "";
    [NotBuilt] public virtual string getMateName() => "";
    [NotBuilt] public virtual ushort getJob() => 0;
    [NotBuilt] public virtual int getTitle() => 0;
    [NotBuilt] public virtual int getTempTitleId() => 0;
    /// <summary>
    /// A subclass that is not overridden here is treated as NPC_TITLE, so player-like types need
    /// their own answer.
    /// </summary>
    [NotBuilt] public virtual AvatarTitleType getAvtarTitleType() => AvatarTitleType.NPC_TITLE;
    [NotBuilt] public virtual string getSelectedRes() => "";
    [NotBuilt, LuaHidden] public virtual void setSkillTargetDir(IMagicProxy? dstAvatar) { }
    [NotBuilt] public virtual void PlaySkill(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle, ulong attTempID) { }
    [NotBuilt, LuaHidden] public virtual void PlayFightSoulAniByMagicData(MagicData? magicData) { }
    /// <summary>
    /// The avatar itself is the proxy whatever the skill is, so the result is not null. An override
    /// that hands the attack to another object must keep that promise, as the return type has no
    /// null mark.
    /// </summary>
    [NotBuilt, LuaHidden] public virtual IMagicProxy getAttackProxy(SkillCfgVo skillCfgVo) => this;
    [NotBuilt, LuaHidden] public virtual void onPlayerSkillAni() { }
    [NotBuilt] public virtual void onMagicHit() { }
    [NotBuilt] public virtual void onMagicHitTarget(uint skillId, IMagicProxy? dstAvatar) { }
    [NotBuilt] public virtual void OnDeath() { }
    [NotBuilt] public virtual void OnNormalJump(bool isRoll) { }
    [NotBuilt] public virtual void OnHang() { }
    [NotBuilt] public virtual void OnRelive() { }
    [NotBuilt] public virtual void onHit(int hitEffectID) { }
    [NotBuilt] public virtual bool isGathering() => false;
    [NotBuilt] public virtual bool forceShowTitle() => false;
    [NotBuilt] public virtual SceneElementBaseVo? getElementBaseVo() => null;
    [NotBuilt, LuaHidden] public virtual void OnAvatarAniCreate() { }
    [NotBuilt] public virtual void onStiffOrHang(uint effect, float effectPara) { }
    [NotBuilt] public virtual void setHp(ulong curHp, ulong maxHp) { }
    [NotBuilt] public virtual void setPlayAniSpeed() { }
    [NotBuilt, LuaHidden] public virtual bool getGlobalShieldState() => false;
    [NotBuilt] public virtual bool isVisible() => false;
    [NotBuilt] public virtual bool isHidde() => false;
    [NotBuilt, LuaHidden] public virtual void onVisibleStateUpdate() { }
    [NotBuilt] public virtual void onViewers() { }
    [NotBuilt] public virtual void resetViewers() { }
    [NotBuilt, LuaHidden] public virtual void onMoveComplete(Vector3 p) { }
    [NotBuilt] public virtual void playIdle(bool force) { }
    [NotBuilt] public virtual bool IsHaveState(int state) => false;
    [NotBuilt] public virtual void OnJumpStart(EMoveDisabledState state) { }
    [NotBuilt, LuaHidden] public virtual void OnJumpComplete(Vector3 pos, int jumpType) { }
    [NotBuilt] public virtual void OnQuickNearComplete() { }
    [NotBuilt, LuaHidden] public virtual void chectAvatarGameNode(enumLoadCause cause) { }
    [NotBuilt, LuaHidden] public virtual void setBattleTime(bool enterBattleState) { }
    [NotBuilt] public virtual void setHpBarBattleVisible(bool visible) { }
    [NotBuilt] public virtual void setGatherFight(bool enterBattleState) { }
    [NotBuilt] public virtual bool isMainRole() => false;
    [NotBuilt] public virtual void setTribeID(ulong tribeID) { }
    /// <summary>
    /// A result of 0 is what an avatar without its own override gives, so two such avatars compare
    /// as equal. Test for 0 before treating equal ids as the same tribe.
    /// </summary>
    [NotBuilt] public virtual ulong getTribeID() => 0;
    [NotBuilt] public virtual void showChatBubble(string content) { }
    [NotBuilt] public virtual void playAvatarMagic(int magicID, int layid) { }
    [NotBuilt, LuaHidden] public virtual string getUseModelName() => "";
    [NotBuilt] public virtual void setShiftState(bool value) { }
    [NotBuilt, LuaHidden] public virtual bool needAttachShadow() => false;
    [NotBuilt, LuaHidden] public virtual uint getFightSoulId() => 0;

    [NotBuilt] public void setIsDeath(bool value) { }
    [NotBuilt] public bool isDeath() => false;
    [NotBuilt] public bool isViewers() => false;
    [NotBuilt] public bool IsCreated() => false;
    [NotBuilt] public bool IsCreating() => false;
    [NotBuilt] public void setCreating() { }
    [NotBuilt, LuaHidden] public void setCreated(bool created) { }
    [NotBuilt] public void Load(enumLoadCause cause) { }
    [NotBuilt] public void Load() { }
    [NotBuilt, LuaHidden] public void LoadRes() { }
    [NotBuilt, LuaHidden] public void refreshVisibleState() { }
    [NotBuilt] public AvatarMoveBase? getMoveController() => null;
    [NotBuilt] public void MarkReConnectDel(bool del) { }
    [NotBuilt] public bool DelMarkReConnectObject() => false;
    [NotBuilt, LuaHidden] public void RecycleAssetObjectProxy(string typeName) { }
    [NotBuilt] public bool isSceneMonster() => false;
    [NotBuilt] public bool isHumanNpc() => false;
    [NotBuilt] public bool isMovieElement() => false;
    [NotBuilt, LuaHidden] public void initExpandData() { }
    /// <summary>
    /// The returned array and each element in it may be null, so both need a test. Passing a bare
    /// null as the only extra argument makes args itself null; pass an array holding one null to
    /// hand over a single null value.
    /// </summary>
    [NotBuilt, LuaHidden] public object?[]? tryCallLuaFunction(string funName, params object?[] args) => null;
    /// <summary>
    /// Builds a new empty map at each call, so entries that a caller adds to the result are not
    /// seen by the next call.
    /// </summary>
    [NotBuilt, LuaHidden] public Dictionary<string, bool> getClassLuaFunctionDict() => [];
    [NotBuilt, LuaHidden] public void clearClassLuaFunctionDict() { }

    // Place, facing, moves.
    [NotBuilt] public Vector3 getPos() => default;
    /// <summary>
    /// Gives the zero vector for any x and z, so the result carries no trace of the arguments.
    /// </summary>
    [NotBuilt] public Vector3 getPos(float x, float z) => default;
    [NotBuilt] public void updatePosition(Vector3 pos) { }
    [NotBuilt] public Vector2 GetGridPos() => default;
    /// <summary>
    /// Always writes pos, as an out parameter requires, so what the caller held there is lost. The
    /// value is (0, 0), the same as GetGridPos() returns.
    /// </summary>
    [NotBuilt, LuaHidden] public void GetGridPos(out Vector2 pos) => pos = default;
    [NotBuilt] public float ServerRotationToClicken(ushort rotation) => 0;
    [NotBuilt] public ushort getServerRotation() => 0;
    [NotBuilt] public void setRotation(Quaternion value) { }
    /// <summary>
    /// The zero vector has no direction and its length is 0. A caller that divides by the length or
    /// builds a rotation from it must test for that first.
    /// </summary>
    [NotBuilt] public Vector3 getVec3Dir() => default;
    [NotBuilt] public void LookAt(Vector3 pos) { }
    [NotBuilt] public void LookAtAvatar(GameAvatar? avatar) { }
    [NotBuilt] public void LookAtPos(Vector3 pos) { }
    [NotBuilt] public float getMoveSpeed() => 0;
    [NotBuilt] public float getSrcMoveSpeed() => 0;
    [NotBuilt, LuaHidden] public void setMoveSpeed(float pMoveSpeed) { }
    [NotBuilt] public void setMoveStartSpeed(float pMoveSpeed) { }
    [NotBuilt] public void startSpeedTransition(bool isAdd) { }
    [NotBuilt, LuaHidden] public void executeAheadDecay(AheadDecayVo? value) { }
    [NotBuilt, LuaHidden] public void transitionMoveSpeed() { }
    [NotBuilt] public bool isMoving() => false;
    [NotBuilt, LuaHidden] public void onNormalJump(float gridx, float gridy) { }
    [NotBuilt] public void StopNormalJump() { }
    [NotBuilt] public float getJumpSpeed() => 0;
    [NotBuilt] public void setJumpSpeed(float pJumpSpeed) { }
    [NotBuilt] public void PlayJumpPointAnimation(string aniName) { }
    /// <summary>
    /// The width is 1 while GetBoxColliderHeight gives 0, so dividing by the width is defined but
    /// dividing by the height needs a test.
    /// </summary>
    [NotBuilt, LuaHidden] public float GetBoxColliderWith() => 1;
    [NotBuilt] public float GetBoxColliderHeight() => 0;

    // Visibility, shadow, effects of states, rim light, bones.
    [NotBuilt] public void setVisible(bool visible, EShieldType shieldType) { }
    /// <summary>
    /// A separate overload without a shield type. It does not forward to the two-argument one, so a
    /// change to either does not carry over.
    /// </summary>
    [NotBuilt] public void setVisible(bool visible) { }
    [NotBuilt, LuaHidden] public int getShieldState() => 0;
    [NotBuilt, LuaHidden] public bool updateVisibleState(EVisibleState visibleState) => false;
    [NotBuilt, LuaHidden] public void visibleStateUpdate() { }
    [NotBuilt] public void SetShadowVisible(bool visible) { }
    [NotBuilt] public bool needHideTitleElement(int element) => false;
    [NotBuilt] public bool needHidePlayerParts(int parts) => false;
    [NotBuilt] public bool needHideFollowObj(int petType) => false;
    [NotBuilt, LuaHidden] public void attachShadow() { }
    [NotBuilt, LuaHidden] public void onShadowCreated(AssetGameObjectProxy proxy) { }
    [NotBuilt, LuaHidden] public void unAttachShadow() { }
    [NotBuilt] public void addStateMagic(int state, int magicID) { }
    [NotBuilt] public void delStateMagic(int state, int magicID) { }
    [NotBuilt, LuaHidden] public void tryAddWaitAddStateMagic() { }
    [NotBuilt, LuaHidden] public void clearStateMagic() { }
    [NotBuilt] public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    [NotBuilt, LuaHidden] public void setMeshRender(Renderer render, Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    [NotBuilt] public void ResetRimColor() { }
    [NotBuilt] public void FadeOut(float fadeTime) { }
    [NotBuilt] public void setAlpha(float alpha) { }
    /// <summary>
    /// Null for any bone name, so callers need a fallback such as the avatar's position.
    /// </summary>
    [NotBuilt] public Transform? getBindBone(string bindName) => null;
    /// <summary>
    /// Static, so it reads nothing from an avatar: the bone to attach to has to be passed in. That
    /// bone may be null, for example when it comes straight from getBindBone, and so may the
    /// result.
    /// </summary>
    [NotBuilt] public static AssetGameObjectProxy? addTrail(float trailLife, string trailPath, Transform? bindBone) => null;

    // Title, skills, hits, animation requests.
    [NotBuilt, LuaHidden] public void addTitle() { }
    [NotBuilt, LuaHidden] public void refreshBlood() { }
    [NotBuilt] public void ClearTitle() { }
    [NotBuilt] public void setNameTextAcitve(bool isSelect) { }
    [NotBuilt] public void SetGuildNameText(string guildName) { }
    [NotBuilt] public void setAliasName(string? name) { }
    /// <summary>
    /// Gives 1 and not 0, so that a health share can be divided by it: 0 health gives 0 / 1 = 0 and
    /// no division by zero.
    /// </summary>
    [NotBuilt] public ulong getMaxHp() => 1;
    [NotBuilt] public void updateScoreTitle(uint score) { }
    [NotBuilt] public bool isDeathState() => false;
    [NotBuilt] public void stopSkillAnimation() { }
    [NotBuilt] public void cacheSkillUseInfo(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle) { }
    [NotBuilt, LuaHidden] public void clearCacheUseSkillInfo() { }
    [NotBuilt, LuaHidden] public void checkCacheUseSkill() { }
    [NotBuilt] public void onHang(float height) { }
    [NotBuilt, LuaHidden] public void playRecoil(Vector3 targetPos) { }
    [NotBuilt] public void PlayAnimation(string aniName, bool corssFade) { }
    [NotBuilt] public void setAvatarAniSpeed(float speed) { }
    /// <summary>
    /// 1 is the neutral factor: a speed multiplied by it stays the same.
    /// </summary>
    [NotBuilt] public float getAvaterAniSpeed() => 1;
    /// <summary>
    /// 0 for any clip name, so a wait built on it ends at once: a start at 12.5 plus 0 is still
    /// 12.5.
    /// </summary>
    [NotBuilt] public float getAvatarAniTime(string aniName) => 0;
    [NotBuilt] public bool canChangeAniSpeed() => false;
    /// <summary>
    /// This and the state queries below it give false, which callers read as an avatar that is not
    /// busy with that action.
    /// </summary>
    [NotBuilt] public bool isJumping() => false;
    [NotBuilt] public bool isPointJuming() => false;
    [NotBuilt] public bool isJumpPointing() => false;
    [NotBuilt] public bool isNoneing() => false;
    [NotBuilt] public bool isRideUpOrRideDowning() => false;
    [NotBuilt] public bool isHang() => false;
    [NotBuilt] public bool isAttacking() => false;
    [NotBuilt] public bool isModCreated() => false;
    /// <summary>
    /// Reads the same field as the tempId property, so the two agree at any moment.
    /// </summary>
    [NotBuilt] public ulong getTempId() => _tempId;
}
