/*
 * Gives SkillManager's members for casting, resting and choosing fixed answers: the methods here
 * have empty bodies or return a constant, and send, play or store nothing. A caller therefore
 * learns that no cast was made, that no skill rests and that the next action is allowed. The
 * answers about rest belong together and have to agree with each other.
 */
namespace Client;

public partial class SkillManager
{
    public const int MAX_JOBSKILL_NUM = 4;
    public const int skillUseQueueMax = 12;
    public const int skillUseQueueExtraSuit = 7;

    // Casting
    [NotBuilt] public float nextCanAtcTime { get; private set; }
    /// <summary>
    /// Created once with the manager, so a reader gets the same object each time and never null.
    /// </summary>
    [NotBuilt] public DelayAttackVo delayAttackVo { get; } = new();
    /// <summary>
    /// False says that nothing was cast, for own and borrowed skills alike.
    /// </summary>
    [NotBuilt] public bool UseSkill(uint skillId, bool isShowLog) => false;
    [NotBuilt] public bool UseCloneSkill(uint skillId, bool isShowLog) => false;
    [NotBuilt] public bool AutoUseSkill(uint skillId, bool isShowLog) => false;
    [NotBuilt] public bool useSkillAction(uint skillId, int cdType, bool isShowLog) => false;
    [NotBuilt] public void tryExecuteDelayAttack() { }
    [NotBuilt] public void execAttack(DelayAttackVo attack, int cdType) { }
    [NotBuilt] public void sendAttackCmdToServer(SkillCfgVo row, byte targetSelect, GameAvatar? target, GameAvatar attacker, int gridX, int gridY, int rotation, byte batter, bool useTempSkill) { }
    /// <summary>The hit of a skill whose effect row has a delay.</summary>
    [NotBuilt] public bool SendRealAttackToServer(uint skillId, ulong targetTempId) => true;
    /// <summary>Plays what the server has echoed.</summary>
    [NotBuilt] public void onUseSkill(GameAvatar attacker, IMagicProxy? target, AttackCmdVo cmd) { }
    [NotBuilt] public void onUseSkill(GameAvatar attacker, uint skillId, IMagicProxy? target, int realAttackType, byte batter, ulong attTempID = 0) { }
    [NotBuilt] public void playDanceSkill(uint skillId) { }
    [NotBuilt] public static void showSkillScreenEff(int showID) { }
    [NotBuilt] public void setSkillTargetPos(Vector3 pos) { }
    /// <summary>
    /// True holds nobody back: a caller that waits for the present action goes on at once.
    /// </summary>
    [NotBuilt] public bool isCanDoNextAction() => true;
    [NotBuilt] public void ShowAttackErrorMsg(MainPlayer.ECantAttackType reason) { }

    // What is learned, lent and queued
    [NotBuilt] public void Init() { }
    [NotBuilt] public void onMainRoleCreated() { }
    [NotBuilt] public void SetAssistSkillAutoUse(EAssistSkillType type, bool autoUse) { }
    [NotBuilt] public void refreshSuitAutoSkill() { }
    [NotBuilt] public bool isSuitSkill(uint skillId) => false;
    [NotBuilt] public bool isPassiveSkill(uint skillId) => false;
    [NotBuilt] public bool isCurMapDisableFactionSkill(int factionType) => false;

    // Resting times, in seconds; type 1 is that of a borrowed skill
    [NotBuilt] public void setSkillCD(uint skillId, byte step, int type) { }
    /// <summary>
    /// With 0 a SkillButton starts no countdown when it is enabled, and clears a running one when
    /// skillStartCD asks.
    /// </summary>
    [NotBuilt] public float getSkillLastCD(uint skillId, int type) => 0;
    /// <summary>
    /// Has to match getSkillLastCD: no time left means not resting.
    /// </summary>
    [NotBuilt] public bool isCDing(uint skillId, int type) => false;
    [NotBuilt] public void resetSkillCD(SkillCfgVo row) { }
    [NotBuilt] public void markUseSkillSuccess(uint skillId) { }

    // What fights by itself, and the dash
    [NotBuilt] public uint getCanUseSkillId() => 0;
    /// <summary>
    /// The default is the zero vector, which can't be told from a real point at the origin.
    /// </summary>
    [NotBuilt] public Vector3 getDirAttackTargetPos(SkillCfgVo row, MainPlayer player) => default;
    [NotBuilt] public void setQuickNearTarget(uint npcId) { }
    [NotBuilt] public void clearQuickNearInfo() { }
    [NotBuilt] public bool isQuickNearCDing() => false;
    /// <summary>
    /// False says that no dash was made, although isQuickNearCDing reports no rest; the two answers
    /// are independent.
    /// </summary>
    [NotBuilt] public bool doQuickNear(float checkDistance) => false;
}
