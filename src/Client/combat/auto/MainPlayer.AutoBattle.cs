/*
 * Passes wishes about automatic battle on to the component autoAttackCom, which holds the state,
 * the type and the fixed point. That component can be absent, so setters then do nothing or save
 * the wish, and getters answer with a fallback. It also calls back into this class to learn
 * whether and where to fight around a fixed point.
 */
namespace Client;

// The switches of automatic battle. Others speak to the player, never to what fights for it.
public partial class MainPlayer
{
    const int TypeGather = (int)AutoAttackTarget.EAutoAttackType.GATHER, TypeTreasure = (int)AutoAttackTarget.EAutoAttackType.TREASUREMAP;

    // The button is refused, and the hint tells why.
    bool moveFightForbidden;
    string str = "";

    /// <summary>
    /// The component may refuse: while disabled or switched off for debugging, or when a fresh
    /// target allows nothing but AutoAttack. Callers who depend on the change must read the state
    /// afterwards.
    /// </summary>
    public void setAutoAttackState(AutoAttackTarget.EAutoAttackState state) => autoAttackCom.OrNull()?.setAutoAttackState(state);
    public AutoAttackTarget.EAutoAttackState getAutoAttackState() => autoAttackCom.OrNull()?.getAutoAttackState() ?? AutoAttackTarget.EAutoAttackState.UnKnow;
    public AutoAttackTarget.EAutoAttackType getAutoAttackType() => autoAttackCom.OrNull()?.getAutoAttackType() ?? AutoAttackTarget.EAutoAttackType.UnKonw;

    /// <summary>Without a body it counts for the next one.</summary>
    public void setAutoAttackType(AutoAttackTarget.EAutoAttackType type)
    {
        if (!autoAttackCom.Alive())
        {
            savedAttackType = (int)type;
            return;
        }
        // Only gathering and treasure hunting keep the kind to gather; any other type drops it.
        if ((int)type is not (TypeGather or TypeTreasure)) targetGatherNpcId = 0;
        autoAttackCom.setAutoAttackType(type);
    }

    public void setAutoAttackComEnable(bool enable)
    {
        // A disabled component keeps its state but refuses each new one, so stop the battle before
        // disabling it.
        if (autoAttackCom.Alive()) autoAttackCom.Enabled = enable;
    }

    /// <summary>
    /// The test for a living component matters for UnKnow, which getAutoAttackState also returns
    /// when there is none.
    /// </summary>
    public bool ChcekAutoAttackState(AutoAttackTarget.EAutoAttackState state) => autoAttackCom.Alive() && getAutoAttackState() == state;
    /// <summary>
    /// Rests on the enum's order: TempStopAuto and whatever ranks above it count as battle, so a
    /// paused one does too.
    /// </summary>
    public bool isAutoAttacking() => getAutoAttackState() >= AutoAttackTarget.EAutoAttackState.TempStopAuto;
    public bool isAutoPickUpIng() => getAutoAttackState() == AutoAttackTarget.EAutoAttackState.AutoPickUpStopAuto;
    public bool isAutoGathering() => isAutoAttacking() && getAutoAttackType() == AutoAttackTarget.EAutoAttackType.GATHER;

    /// <summary>What lies about is picked up first.</summary>
    public void StartAutoAttackTarget(string tips) => setAutoAttackState(
        DataManager.getInstance().isHaveDropItem ? AutoAttackTarget.EAutoAttackState.AutoPickUpStopAuto : AutoAttackTarget.EAutoAttackState.AutoAttack);

    public void tryGoOnAutoAttack() => StartAutoAttackTarget("");

    public void StartAutoPickItem(bool force)
    {
        if (force || isAutoAttacking()) setAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoPickUpStopAuto);
    }

    public void StopAutoAttackTarget() => setAutoAttackState(AutoAttackTarget.EAutoAttackState.StopAuto);

    public void CheckNotTargetStopAutoAttackTarget()
    {
        // No selection gives null, which differs from false, so it stops the battle just as a dead
        // target does.
        if (World.getInstance().curSelAvatar?.isDeath() != false) StopAutoAttackTarget();
    }

    /// <summary>The user drags a joystick.</summary>
    public void setTempStopAuto()
    {
        // Once paused, further calls change nothing, so dragging on doesn't renew the wait through
        // here.
        if (getAutoAttackState() == AutoAttackTarget.EAutoAttackState.AutoAttack) setAutoAttackState(AutoAttackTarget.EAutoAttackState.TempStopAuto);
    }

    /// <summary>Ends a walk that goes by itself, and ends or pauses the battle.</summary>
    public void StopMoveAndAttack(string tip, bool stopAutoAttack, bool goPath)
    {
        lastStopMoveTip = tip;
        if (autoMoveCom.OrNull() is { Enabled: true } walk)
        {
            // The walk is cleared while its component is still enabled, and the one towards a
            // dropped thing is stopped only if this one wasn't running.
            walk.ClearAutoMove(true);
            walk.Enabled = false;
        }
        else if (autoPickUpProp.OrNull() is { Enabled: true }) StopMovePos(tip, true);

        // Gathering, treasure hunting and waiting to strike back can't be paused here, so they end
        // even if stopAutoAttack is false. An ordinary AutoAttack with goPath true becomes
        // GoPathTempStopAuto instead.
        if (stopAutoAttack || (int)getAutoAttackType() is TypeGather or TypeTreasure || getAutoAttackState() == AutoAttackTarget.EAutoAttackState.WaiteAttack)
            StopAutoAttackTarget();
        else if (isAutoAttacking())
            setAutoAttackState(goPath ? AutoAttackTarget.EAutoAttackState.GoPathTempStopAuto : AutoAttackTarget.EAutoAttackState.TempStopAuto);
    }

    public void forbidAtuoMoveFight(bool refuse, string hint) => (moveFightForbidden, str) = (refuse, hint);

    /// <summary>The button of automatic battle.</summary>
    public void changeAutoAttackState()
    {
        if (moveFightForbidden)
        {
            UIManager.getInstance().ShowHintMsg(str);
            return;
        }
        // Read once beforehand, since the calls below change the state and the last two lines
        // still need the old answer.
        bool start = !isAutoAttacking();
        if (start)
        {
            OnUserOptionMove();
            tryGoOnAutoAttack();
        }
        else StopMoveAndAttack("MainPlayer - changeAutoAttackState", true, false);
        setPickUpPropEnable(!start);
        setAutoPickUpPropEnable(start);
    }

    // Battle around a fixed point.

    public bool needFixedPosAutoAttack()
    {
        // Setting 1 applies on every map; otherwise only maps listed in the dictionary count, and
        // none do while it is null.
        if (SettingDataBase.getInstance().autoAttackRangType == 1) return true;
        return GameMain.getInstance().currMapVo is { } map && DataManager.getInstance().needFixdPosAttackMapInfoDict?.ContainsKey(map.mapId) == true;
    }

    public bool isFixedPosAutoAttacking() => getAutoAttackState() == AutoAttackTarget.EAutoAttackState.AutoAttack && needFixedPosAutoAttack();

    public void GetAutoAttackFixedPos(out Vector2 grid)
    {
        // A listed point of (0, 0) counts as not given, and the player's present cell is used
        // instead.
        if (GameMain.getInstance().currMapVo is { } map && DataManager.getInstance().needFixdPosAttackMapInfoDict is { } points
            && points.TryGetValue(map.mapId, out grid) && grid != default) return;
        grid = GetGridPos();
    }

    /// <summary>
    /// Gives (0, 0) without a component, so ask isFixedPosAutoAttacking before relying on it.
    /// </summary>
    public Vector2 getAutoAttackFixedGridPos() => autoAttackCom.OrNull()?.getAttackFixedPos() ?? default;
}
