/*
 * Tells whether the own player may walk or attack, and drives one large icon on the screen. The
 * questions match config rows that forbid something against the player's state record, where a
 * non-zero entry means the state is on. processStateEffect shows and hides the icon as states come
 * and go, and curShowState remembers which state it stands for. Update catches an end that never
 * arrived.
 */
namespace Client;

// What the own player's states allow, and the large icon of a stun.
public sealed partial class StateManager
{
    const float IconCheck = 3, IconShrinks = 0.15f;
    static readonly Vector3 iconPosition = new(-100, 100, 0);

    /// <summary>
    /// Filled by the first question and then kept, so stateCfgDict has to be loaded before anyone
    /// asks.
    /// </summary>
    List<StateCfgVo>? cannotMoveStateList, cannotAttackStateList;
    Image? stateEffImg;
    int curShowState;
    float updateTotalTime;

    public List<StateCfgVo> getCannotMoveStateList() =>
        cannotMoveStateList ??= [.. DataManager.getInstance().stateCfgDict.Values.Where(state => state.isCanMove == 0)];

    public List<StateCfgVo> getCannotAttackStateList() =>
        cannotAttackStateList ??= [.. DataManager.getInstance().stateCfgDict.Values.Where(state => state.isCanAttack == 0)];

    public bool canMoveOperator(bool showFailMsg)
    {
        if (FirstOf(getCannotMoveStateList()) is not { } state) return true;
        if (showFailMsg) Hint(state.specialMoveTips, SceneTexts.CannotMove);
        return false;
    }

    /// <summary>A stun is soon over, and a walk can wait for that. Whatever else forbids it refuses it.</summary>
    internal bool IsStunned => FirstOf(getCannotMoveStateList()) is { } state
        && (StateDict)state.stateID is StateDict.USTATE_DIZZINESS or StateDict.USTATE_ACTIVITY_MENGQUAN;

    /// <summary>Some skills free their owner, and so work in every state.</summary>
    public bool canAttackOperator(bool showFailMsg, uint skillId)
    {
        if (FirstOf(getCannotAttackStateList()) is not { } state) return true;
        // An id of 0 names no skill, so then the states alone decide.
        if (skillId != 0 && GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is { releaseGrade: > 0 }) return true;
        if (showFailMsg) Hint(state.specialAttackTips, SceneTexts.CannotAttack);
        return false;
    }

    /// <summary>
    /// The first match in config order wins, not the state that began first, and its tips are used.
    /// No player or no record gives null, which forbids nothing. A negative stateID turns into a
    /// huge uint and fails the length test.
    /// </summary>
    static StateCfgVo? FirstOf(List<StateCfgVo> states)
    {
        if (Self?.getStateArray() is not { } active) return null;
        foreach (var state in states)
            if ((uint)state.stateID < (uint)active.Length && active[state.stateID] != 0) return state;
        return null;
    }

    static void Hint(string special, string general) =>
        UIManager.getInstance().ShowHintMsg(special.Length > 0 ? special : general);

    public void playMainPlayerStateUIEff(int state)
    {
        curShowState = state;
        var ui = UIManager.getInstance();
        if (!stateEffImg.Alive())
        {
            var made = new SceneObject("stateEffImage", typeof(RectNode), typeof(Image));
            made.Transform.SetParent(ui.GetStaticTransform((int)UIStaticLayoutType.CENTER), false);
            stateEffImg = made.GetComponent<Image>()!;
            stateEffImg.TakesHits = false;
        }
        var icon = stateEffImg.Transform;
        // A shrink still running from the last icon would go on pulling at the scale set below.
        Tweens.Kill(icon);
        ui.ActiveGameTransform(icon);
        icon.LocalPosition = iconPosition;
        UIResManager.getInstance().changeImgSpriteSync(stateEffImg, $"UITexture/stateImages/state{state}.png", true);
        icon.LocalScale = new(6);
        Tweens.Scale(icon, 0.5f, IconShrinks);
    }

    public void hideStateEffImage(int state)
    {
        // If a second state took over the icon, the end of the first must leave it: with B shown,
        // hiding A does nothing.
        if (state != curShowState || !stateEffImg.Alive()) return;
        UIManager.getInstance().HideGameTransform(stateEffImg.Transform);
        curShowState = 0;
    }

    /// <summary>The icon goes even when the end of its state was missed.</summary>
    public void Update()
    {
        updateTotalTime += GameTime.Delta;
        if (updateTotalTime < IconCheck) return;
        updateTotalTime = 0;
        if (curShowState != 0 && !HasState(Self, curShowState)) hideStateEffImage(curShowState);
    }
}
