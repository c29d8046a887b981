namespace Client;

public partial class MainPlayer : PlayerBase
{
    [NotBuilt] public static int FixedPosAttackRange = 5;
    [NotBuilt] public static byte MapFlag;
    [NotBuilt] public static uint moveStepIdx;
    [NotBuilt] public static ulong currentMapExp;
    [NotBuilt] public static int MonsterDeathCount;
    [NotBuilt] public static ulong GetMoney;
    [NotBuilt] public static ulong killMonsterExp;
    [NotBuilt] public bool moveProtected;
    [NotBuilt] public bool SubmitEnterGame;
    [NotBuilt] public int currPKValue;
    [NotBuilt] public ushort job;
    [NotBuilt] public ushort level;
    [NotBuilt] public t_MainUserData? mainData;
    [NotBuilt] public PMoveState lastAniType;

    [NotBuilt] public static bool IsMoveDisabled() => false;
    [NotBuilt] public bool isEnemy(GameAvatar? target) => false;
    [NotBuilt] public bool isCanAttackTarget(GameAvatar? target) => false;
    [NotBuilt] public bool isQuickNearing() => false;
    [NotBuilt] public void gotoPosByPath(List<Vector2> path) { }
    [NotBuilt] public void StartAutoAttackTarget(string tips) { }
    [NotBuilt] public void ClearMoveDisabledState(bool exitGame) { }
    [NotBuilt] public void clearAbScenceExcuTime() { }
    [NotBuilt] public void startAbScenceExcuTime() { }
    [NotBuilt] public void setAbScenceExcuTime(float time) { }
    [NotBuilt] public void dumpVisibleInfo() { }
    [NotBuilt] public MyKeyBoardCharacterController? GetKeyBoardControllerCom() => null;
    [NotBuilt] public bool isAutoAttacking() => false;
    [NotBuilt] public AutoAttackTarget.EAutoAttackState getAutoAttackState() => default;
    [NotBuilt] public void setAutoPickUpPropEnable(bool enable) { }
    [NotBuilt] public void OnUserOptionMove() { }
    [NotBuilt] public void gotoPos(Vector3 pos) { }
    [NotBuilt] public bool MoveToTarget(AutoMoveVo moveVo, string tip = "", Action? callback = null) => false;
    [NotBuilt] public bool MoveToTargetAndDoOpt(int gridX, int gridY, uint mapId, uint npcID, object? opt, string tip) => false;
    [NotBuilt] public void mapLoaded() { }
    [NotBuilt] public void rideOrDown(PRideState type, bool immediately, bool isFinger = false) { }
    [NotBuilt] public void InitMirrorMap() { }
    [NotBuilt] public void forceTriggerCameraRadial(bool state, float blur, float lerp, float protectTime) { }
    [NotBuilt] public void setMainData(t_MainUserData data) { }
    [NotBuilt] public void setRoleLevel(ushort level) { }
    [NotBuilt] public void setRoleJob(ushort job) { }
    [NotBuilt] public void setRoleName(string name) { }
    [NotBuilt] public void setRoleHair(ushort hair) { }
    [NotBuilt] public void setMainPlayTempId(ulong tempId) { }
    [NotBuilt] public bool jumptoPos(Vector3 position, int jumpType, float trailLife, int pointId) => false;
    [NotBuilt] public override void OnRelive() { }
    [NotBuilt] public void ClearCurMapAttackTargetInfo() { }
    [NotBuilt] public bool playChangeSceneEffect(int magicId, out Magic? magic) { magic = null; return false; }
    [NotBuilt] public void playKurvolaAnimator(string animationName, Transform? target, bool backFollowTarget, bool compeleteKeep) { }
    [NotBuilt] public void playMagic(int magicId, bool playImmediate) { }
    [NotBuilt] public override void PlaySkill(uint skillId, IMagicProxy? target, int realAttackType, byte battle, ulong attTempID) { }
    [NotBuilt] public void StopMoveAndAttack(string tip, bool stopAutoAttack, bool goPath) { }
    [NotBuilt] public void TestFightSoul(uint id) { }
    [NotBuilt] public void updateShadow(bool show) { }
    [NotBuilt] public GameAvatar? getFreshTarget() => null;
    [NotBuilt] public Action? onJumpCameraAnimation;
    [NotBuilt] public void StopAutoAttackTarget() { }
    [NotBuilt] public void StopMovePos(string tip, bool moveBreak) { }
    [NotBuilt] public void ClearMoveInfo(string tip) { }
    [NotBuilt] public bool isSameTribe(GameAvatar? avatar) => false;
    [NotBuilt] public bool isSameTribeTotem(GameAvatar? avatar) => false;
    [NotBuilt] public bool checkPkRule(PlayerBase player) => false;
    [NotBuilt] public void stopDance(bool playIdle) { }
}
