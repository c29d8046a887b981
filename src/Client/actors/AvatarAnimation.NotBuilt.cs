/*
 * Offers the animation calls of an avatar as members that play nothing: the methods for starting,
 * stopping and swapping clips have empty bodies, and the questions return fixed answers, except
 * getCurAniState. State changes here when a caller sets a public field or curAniState; methods
 * such as setIsUIModel and setGameAvatar don't write the matching member. No call depends on an
 * earlier one.
 */
namespace Client;

[LuaVisible]
public partial class AvatarAnimation : Component
{
    public enum EFirstPlayAniState { Idle, Brith, Display }
    public enum IDLE_TYPE { NOMARL, FIGHT }

    [NotBuilt] public GameAvatar? gameAvatar { get; private set; }
    /// <summary>
    /// Starts as Loop_Idle and is what getCurAniState returns. The Play methods here don't move it,
    /// not even PlayAnimation, which is given a state.
    /// </summary>
    [NotBuilt] public LoopAnimationState curAniState { get; set; } = LoopAnimationState.Loop_Idle;
    [NotBuilt] public bool isMainPlayer;
    [NotBuilt] public bool isRideState;
    [NotBuilt] public bool addSpeedState;
    [NotBuilt] public bool needUpdate = true;
    [NotBuilt] public bool isUIModel;
    /// <summary>Called with the last and the new state.</summary>
    [NotBuilt] public Action<LoopAnimationState, LoopAnimationState>? aniSwitchCallBack;
    /// <summary>
    /// Init has an empty body and doesn't invoke it, nor do the Play methods here invoke
    /// aniSwitchCallBack.
    /// </summary>
    [NotBuilt] public Action? aniInitFinish;

    [NotBuilt] public void Init(string modelname, EFirstPlayAniState firstPlayAni, bool pIsUIModel, bool pAniSynchro) { }
    [NotBuilt] public void ResetData() { }
    [NotBuilt] public void setGameAvatar(GameAvatar? avatar) { }
    [NotBuilt] public void setIsUIModel(bool flag) { }
    [NotBuilt] public void setDisplayAniName(string aniName) { }
    [NotBuilt] public LoopAnimationState getCurAniState() => curAniState;
    [NotBuilt] public int getCurAniHasId() => 0;
    [NotBuilt] public bool isAttackState() => false;
    [NotBuilt] public bool isNeedAlwaysAnimateState(LoopAnimationState state) => false;
    /// <summary>
    /// False for a null animator as for a real one, so a caller takes its branch for a missing
    /// action.
    /// </summary>
    [NotBuilt] public static bool HasAction(Animator? animator, string actName) => false;
    [NotBuilt] public void PlayBirth() { }
    [NotBuilt] public void playUIDisplay() { }
    [NotBuilt] public void PlayIdle(bool force, bool fade) { }
    [NotBuilt] public void PlayRun(bool force) { }
    [NotBuilt] public void PlaySkillAnimation(MagicData? magicData, bool needAwaryAnimate) { }
    [NotBuilt] public void PlayHit() { }
    [NotBuilt] public void PlayDeath() { }
    [NotBuilt] public void PlayAttackStateChange(bool enter) { }
    [NotBuilt] public void PlayNormalJump(bool isRoll) { }
    [NotBuilt] public void PlayLevitate() { }
    [NotBuilt] public void PlayRideUp(bool force) { }
    [NotBuilt] public void PlayRideDown(bool force) { }
    [NotBuilt] public void PlayGather(bool force) { }
    [NotBuilt] public void OnMoveStart(Vector3 pos) { }
    [NotBuilt] public void OnMoveComplete(Vector3 pos) { }
    [NotBuilt] public void PlayJumpPointAnimation(string aniName) { }
    [NotBuilt] public void switchIdleAniStateToFight(IDLE_TYPE idleType) { }
    [NotBuilt] public void PlayAnimation(string aniName, bool corssFade, LoopAnimationState aniState) { }
    [NotBuilt] public void RePlayCurAni() { }
    [NotBuilt] public void stopSkillLoopAnimation() { }
    [NotBuilt] public void setAniSpeed(float speed) { }
    /// <summary>
    /// Stays 1 whatever setAniSpeed was given.
    /// </summary>
    [NotBuilt] public float getAniSpeed() => 1;
    /// <summary>
    /// Gives 1 for an unknown name too, so a caller that divides by it doesn't meet zero.
    /// </summary>
    [NotBuilt] public float getAniPlayTime(string aniName) => 1;
    [NotBuilt] public void reBindAniByIdAndAniStr(string aniStr, string aniPath, bool importRes) { }
    [NotBuilt] public void replacePlayBaseAni(uint bodyId) { }
    [NotBuilt] public void replacePlayShiftAni(string modelName) { }
    [NotBuilt] public void resetOverrideController() { }
}
