/*
 * Gives the own player's calls for input, movement, combat, pick-up, camera and effects. The
 * actions keep no state, so they need no order among themselves and a setter does not alter what
 * the matching getter answers. Queries answer with false, null, zero, an empty string or a default
 * value, except getEnterMapVisible, which answers true. Callers therefore have to handle an absent
 * component, target or path. PlaySkill is the one call that passes its work on to the base class.
 */
namespace Client;

public partial class MainPlayer
{
    /// <summary>
    /// The methods here, playAni among them, do not write this field, so it keeps the value last
    /// assigned to it.
    /// </summary>
    [NotBuilt] public PMoveState lastAniType;


    /// <summary>
    /// Null means there is no such component; callers must test for it, as with the three getters
    /// below.
    /// </summary>
    [NotBuilt] public MyKeyBoardCharacterController? GetKeyBoardControllerCom() => null;
    [NotBuilt] public CharacterControlHelper? GetCharacterControlHelp() => null;
    [NotBuilt] public WalkBody? getCharacterController() => null;
    [NotBuilt] public JoystickBase? getJoystickCom() => null;
    [NotBuilt] public void initJoystickCom() { }
    /// <summary>
    /// Does not go through getJoystickCom, so it can be asked when there is no joystick.
    /// </summary>
    [NotBuilt] public bool isJoystickTouching() => false;
    [NotBuilt] public void setJoystickEnable(bool enable) { }
    [NotBuilt] public void SetJoystickLimit(bool value) { }

    [NotBuilt] public void setSceneInitMark(ESceneInit state) { }
    /// <summary>
    /// Independent of setSceneInitMark: marking a state does not change this answer.
    /// </summary>
    [NotBuilt] public bool isChangeSceneing() => false;
    [NotBuilt] public bool isRoleCreace() => false;
    [NotBuilt] public void mapLoaded() { }
    [NotBuilt] public void ReliveSucceed() { }
    [NotBuilt] public void InitMirrorMap() { }

    [NotBuilt] public void updatePosByServer(float gridx, float gridy) { }
    /// <summary>
    /// A distance of 0 passes every test of the form distance &lt;= range when the range is not
    /// negative.
    /// </summary>
    [NotBuilt] public float getJumpTargetDistance() => 0;
    /// <summary>
    /// Static, so it needs no player; all coordinates give 0.
    /// </summary>
    [NotBuilt] public static float getTargetPosDistance(float x, float y) => 0;
    [NotBuilt] public void faceSetEndMove() { }
    /// <summary>
    /// False tells the caller that no jump began, so there is no landing to wait for.
    /// </summary>
    [NotBuilt] public bool jumptoPos(Vector3 position, int jumpType, float trailLife, int pointId) => false;
    [NotBuilt] public void jumpToForward() { }
    [NotBuilt] public void SetWaitCmdDisableMove() { }
    [NotBuilt] public void SetWaitCmdEnableMove() { }
    [NotBuilt] public void updateMoveSpeed(uint speed) { }
    [NotBuilt] public void initDisableAddSpeedState() { }
    [NotBuilt] public void setEnableAddSpeedState(bool enable, EDisableAddSpeedState state) { }
    [NotBuilt] public void refreshRoleRideState() { }
    [NotBuilt] public void onLevelChange() { }

    /// <summary>
    /// False means that no walk was started, in agreement with isCanGotoPos, which refuses every
    /// point.
    /// </summary>
    [NotBuilt] public bool gotoPos(Vector3 pos) => false;
    [NotBuilt] public void gotoPosByPath(List<Vector2> path) { }
    [NotBuilt] public bool isCanGotoPos(float x, float y) => false;
    /// <summary>
    /// Null, not an empty list, stands for no path, so test it before looping. hasValidWillPath
    /// agrees with it.
    /// </summary>
    [NotBuilt] public List<Vector3>? getWillPaths() => null;
    [NotBuilt] public bool hasValidWillPath() => false;
    [NotBuilt] public void OnUserOptionMove() { }
    [NotBuilt] public void StopMovePos(string tip, bool moveBreak) { }
    [NotBuilt] public void ClearCurrentTarget() { }
    [NotBuilt] public void ClearMoveInfo(string tip) { }
    /// <summary>
    /// The default value looks the same as a real target with that position, so it cannot show
    /// whether a target is set.
    /// </summary>
    [NotBuilt] public Vector3 getMoveTarget() => default;

    [NotBuilt] public bool isCanAttackTarget(GameAvatar? target) => false;
    /// <summary>
    /// The out parameter has to be assigned before returning. A code of 0 comes with false here, so
    /// decide by the return value and not by the code.
    /// </summary>
    [NotBuilt] public bool isCanAttackTarget(out int errorCode, GameAvatar? target) { errorCode = 0; return false; }
    /// <summary>
    /// False here does not make the avatar an ally, since isSameTribe answers false for it as well.
    /// </summary>
    [NotBuilt] public bool isEnemy(GameAvatar? target) => false;
    [NotBuilt] public bool isSameTribe(GameAvatar? avatar) => false;
    [NotBuilt] public bool isSameTribeTotem(GameAvatar? avatar) => false;
    [NotBuilt] public bool checkPkRule(PlayerBase? player) => false;

    [NotBuilt] public void setAutoAttackState(AutoAttackTarget.EAutoAttackState state) { }
    /// <summary>
    /// The default is UnKnow, the enum's first member, and not StopAuto, so a comparison with
    /// StopAuto fails.
    /// </summary>
    [NotBuilt] public AutoAttackTarget.EAutoAttackState getAutoAttackState() => default;
    [NotBuilt] public AutoAttackTarget.EAutoAttackType getAutoAttackType() => default;
    [NotBuilt] public void setAutoAttackType(AutoAttackTarget.EAutoAttackType type) { }
    [NotBuilt] public void setAutoAttackComEnable(bool enable) { }
    [NotBuilt] public bool isAutoAttacking() => false;
    [NotBuilt] public bool isAutoPickUpIng() => false;
    [NotBuilt] public bool isAutoGathering() => false;
    /// <summary>
    /// Answers false for UnKnow too, although getAutoAttackState returns that state; the two calls
    /// cannot replace each other.
    /// </summary>
    [NotBuilt] public bool ChcekAutoAttackState(AutoAttackTarget.EAutoAttackState state) => false;
    [NotBuilt] public void StartAutoAttackTarget(string tips) { }
    [NotBuilt] public void tryGoOnAutoAttack() { }
    [NotBuilt] public void StartAutoPickItem(bool force) { }
    [NotBuilt] public void StopAutoAttackTarget() { }
    [NotBuilt] public void CheckNotTargetStopAutoAttackTarget() { }
    [NotBuilt] public void setTempStopAuto() { }
    [NotBuilt] public void StopMoveAndAttack(string tip, bool stopAutoAttack, bool goPath) { }
    [NotBuilt] public void forbidAtuoMoveFight(bool refuse, string hint) { }
    [NotBuilt] public void changeAutoAttackState() { }
    [NotBuilt] public bool needFixedPosAutoAttack() => false;
    [NotBuilt] public bool isFixedPosAutoAttacking() => false;
    /// <summary>
    /// Gives the same default grid position as getAutoAttackFixedGridPos, through an out parameter.
    /// </summary>
    [NotBuilt] public void GetAutoAttackFixedPos(out Vector2 grid) => grid = default;
    [NotBuilt] public Vector2 getAutoAttackFixedGridPos() => default;

    [NotBuilt] public bool FindTarget() => false;
    [NotBuilt] public bool FindSpeicMonsterTarget(int mark) => false;
    /// <summary>
    /// Null agrees with the false of FindTarget: there is nothing to attack.
    /// </summary>
    [NotBuilt] public GameAvatar? FindAttackTarget() => null;
    [NotBuilt] public bool FindGatherNpc(int mark) => false;
    [NotBuilt] public void SetTargetNpcId(uint npcId) { }
    [NotBuilt] public void ChooseAttackTarget(bool isLock, bool forceMonster) { }
    /// <summary>
    /// The callback is not invoked when the result is false, so work that must happen anyway cannot
    /// rest on it alone.
    /// </summary>
    [NotBuilt] public bool MoveToTarget(AutoMoveVo moveVo, string tip = "", OnMoveComplete? callback = null) => false;
    [NotBuilt] public bool MoveToAttack(int gridX, int gridY, uint mapId, uint npcID, int moveType, string tip, bool saveTarget = true, bool userManualMoveClear = false) => false;
    [NotBuilt] public bool MoveToTargetAndDoOpt(int gridX, int gridY, uint mapId, uint npcID, int moveType, string tip) => false;
    /// <summary>
    /// Accepts a null target and answers false for it, as for any other.
    /// </summary>
    [NotBuilt] public bool MoveToTargetAndDoOpt(AttackTargetVo? target) => false;
    [NotBuilt] public void MoveToAttackGameAvatar(GameAvatar avatar) { }
    [NotBuilt] public void SetCurMapAttackTargetInfo(int gridX, int gridY, uint npcId, int moveType) { }
    [NotBuilt] public void ClearCurMapAttackTargetInfo() { }
    [NotBuilt] public void setCurAutoMoveInfoClear() { }
    /// <summary>
    /// False means there is no move to resume, even after SetCurMapAttackTargetInfo, which stores
    /// nothing.
    /// </summary>
    [NotBuilt] public bool continueMoveToTarget() => false;

    [NotBuilt] public void setPickUpPropEnable(bool enable) { }
    [NotBuilt] public void setAutoPickUpPropEnable(bool enable) { }
    [NotBuilt] public void tryOpenAutoPickUpState() { }
    [NotBuilt] public void endAutoPickUpAndStartAttack() { }
    [NotBuilt] public void checkContinuePickUp() { }
    /// <summary>
    /// Does not depend on setPickUpPropEnable or setAutoPickUpPropEnable.
    /// </summary>
    [NotBuilt] public bool isCanPickUp() => false;
    [NotBuilt] public void forceCleanPickUpItem() { }
    [NotBuilt] public bool isEquipGuardAutoPickUp() => false;
    [NotBuilt] public void updateGuardPropState() { }
    [NotBuilt] public void SetFreshInfo(rtFreshTaunterUserCmd cmd) { }
    /// <summary>
    /// SetFreshInfo keeps nothing of its command, so the answer is null after it as well.
    /// </summary>
    [NotBuilt] public GameAvatar? getFreshTarget() => null;
    [NotBuilt] public void StartCollect(ulong npcTempId) { }
    [NotBuilt] public void setGatherState(bool gathering) { }

    /// <summary>
    /// Passes all five arguments on unchanged, so the own player's skills run exactly as the base
    /// class plays them.
    /// </summary>
    [NotBuilt] public override void PlaySkill(uint skillId, IMagicProxy? target, int realAttackType, byte battle, ulong attTempID) => base.PlaySkill(skillId, target, realAttackType, battle, attTempID);
    [NotBuilt] public void sendMagicHitCmd(GameAvatar? target, uint skillId, bool useTempSkill) { }
    /// <summary>
    /// Input that is gated by this property stays off.
    /// </summary>
    [NotBuilt] public bool IsCanControl => false;

    [NotBuilt] public void tryPlayFirstEnterCaraEffect() { }
    /// <summary>
    /// The out parameter is null whenever the result is false, so read magic only after a true.
    /// </summary>
    [NotBuilt] public bool playChangeSceneEffect(int magicId, out Magic? magic) { magic = null; return false; }
    /// <summary>
    /// The one check here that answers true: a caller that waits for it before showing the player
    /// need not wait.
    /// </summary>
    [NotBuilt] public bool getEnterMapVisible() => true;
    [NotBuilt] public void updateShadow(bool show) { }
    [NotBuilt] public void forceTriggerAreaCamera(int cameraId, bool immediately) { }
    [NotBuilt] public void restoreAreaCamera() { }
    [NotBuilt] public void forceTriggerCameraRadial(int state, float blur, float lerp, float protectTime) { }
    [NotBuilt] public void playKurvolaAnimator(string animationName, Transform? target, bool backFollowTarget, bool compeleteKeep) { }
    [NotBuilt] public void ChangeCameraTarget(Transform? target) { }
    [NotBuilt] public void SkipKurvolaAnimator() { }
    [NotBuilt] public void destroyKurvolaAnimator() { }
    [NotBuilt] public void restoreFollowCamera() { }
    /// <summary>
    /// isFinger may be left out and then counts as false.
    /// </summary>
    [NotBuilt] public void rideOrDown(PRideState type, bool immediately, bool isFinger = false) { }
    [NotBuilt] public void inviteRide(string playerName) { }
    [NotBuilt] public void applyRide(string playerName) { }

    [NotBuilt] public void setAbScenceExcuTime(float time) { }
    [NotBuilt] public void startAbScenceExcuTime() { }
    [NotBuilt] public void clearAbScenceExcuTime() { }
    [NotBuilt] public void stopDance(bool needIdle) { }
    [NotBuilt] public void playAni(string aniName) { }
    /// <summary>
    /// Not the opposite of isDanceing: both can be false at the same time.
    /// </summary>
    [NotBuilt] public bool isIdle() => false;
    [NotBuilt] public bool isDanceing() => false;
    [NotBuilt] public void removeSkillDisableState() { }
    [NotBuilt] public void onLeftPkTimeChange() { }
    [NotBuilt] public void updateTitle() { }
    [NotBuilt] public void updateTitlePosition() { }

    [NotBuilt] public void startRandomMove(uint lifeTime) { }
    [NotBuilt] public void stopRandomMove() { }
    [NotBuilt] public void playDance(int danceId, uint skillId, float oneDanceTime) { }
    [NotBuilt] public void setHuanCaiValue(uint value) { }
    /// <summary>
    /// An empty string instead of null lets callers join or measure the text without a check.
    /// </summary>
    [NotBuilt] public override string getAlianceFeatStr() => "";
    [NotBuilt] public void playMagic(int magicId, bool playImmediate) { }
    [NotBuilt] public void shakeCamera(float duration, float strengthlen, int vibrate, float random) { }
    /// <summary>
    /// Null means there is nothing to attach to, so test it before use.
    /// </summary>
    [NotBuilt] public Transform? getWarShipHead() => null;
    /// <summary>
    /// Accepts null, so the magic from playChangeSceneEffect can be passed on without a test.
    /// </summary>
    [NotBuilt] public void addMaigcCollideTest(Magic? magic) { }
    [NotBuilt] public void dumpVisibleInfo() { }
}
