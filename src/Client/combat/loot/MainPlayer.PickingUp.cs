/*
 * Switches the own player between picking up by hand and by itself, and runs the gathering from
 * NPCs. tryOpenPickUp and tryOpenAutoPickUpState each enable one of two components and disable the
 * other, and then call the script function of their own name. updateGuardPropState works out
 * whether a worn guard does the picking up. StartCollect sends the request to gather, and
 * setGatherState later uses the NPC named in it to turn the player.
 */
namespace Client;

// Picking up: by hand while standing still, or by itself between two fights. And gathering.
public partial class MainPlayer
{
    /// <summary>The guard that picks up by itself.</summary>
    const uint WornGuards = 10;
    /// <summary>
    /// Compared with propType, pos and weaponType of a worn item; all three have to fit.
    /// </summary>
    const int GuardItem = 29, GuardPlace = 7, PickingGuard = 1;

    protected bool gatherState;
    /// <summary>
    /// The second holds the result of the last check, so that a change from off to on can be told
    /// from staying on.
    /// </summary>
    bool equipGuardAutoPickUp, lastEquipGuardAutoPickUp;
    /// <summary>
    /// Made at the first use and then kept. It also remembers which NPC setGatherState has to face.
    /// </summary>
    rqVisitStaticNpcUserCmd? visitStaticNpcCmd;

    public void setPickUpPropEnable(bool enable)
    {
        if (pickUpProp.Alive()) pickUpProp.Enabled = enable;
    }

    public void setAutoPickUpPropEnable(bool enable)
    {
        if (!autoPickUpProp.Alive()) return;
        autoPickUpProp.Enabled = enable;
        // action cleans up before it plans, so enabling twice starts afresh with a newly chosen
        // drop. clean forgets the plan and stops listening for the end of the walk.
        if (enable) autoPickUpProp.action();
        else autoPickUpProp.clean();
    }

    // The player stands still.
    void tryOpenPickUp()
    {
        // While the player attacks by himself and nothing forces picking up by hand, both
        // components stay as they are. The script is called in either case.
        if (!isAutoAttacking() || forceManualPickUp)
        {
            setPickUpPropEnable(true);
            setAutoPickUpPropEnable(false);
        }
        tryCallLuaFunction("tryOpenPickUp");
    }

    public void tryOpenAutoPickUpState()
    {
        if (isAutoAttacking())
        {
            setPickUpPropEnable(false);
            setAutoPickUpPropEnable(true);
        }
        tryCallLuaFunction("tryOpenAutoPickUpState");
    }

    public void endAutoPickUpAndStartAttack()
    {
        if (isAutoAttacking()) continueMoveToTarget();
        tryCallLuaFunction("endAutoPickUpAndStartAttack");
    }

    public void checkContinuePickUp()
    {
        // Enabling it again also asks for the next drop and walks there.
        if (isAutoPickUpIng()) setAutoPickUpPropEnable(true);
        tryCallLuaFunction("checkContinuePickUp");
    }

    public bool isCanPickUp() => autoPickUpProp.OrNull()?.isCanPick() == true;

    public void forceCleanPickUpItem()
    {
        autoPickUpProp.OrNull()?.clean();
        new ScriptManager("sceneMapDropManager").Call("Clear");
        tryCallLuaFunction("forceCleanPickUpItem");
    }

    public bool isEquipGuardAutoPickUp() => equipGuardAutoPickUp;

    public void updateGuardPropState()
    {
        // No list of worn items counts as no guard, while a missing map configuration forbids
        // nothing. Only a map that carries the LimitPickUp mark does.
        equipGuardAutoPickUp = PropManager.getInstance().getPropListValueByGridType(WornGuards)?.Exists(item =>
                GameTblManager.getInstance().getPropBaseVo(item.propId) is { propType: GuardItem, pos: GuardPlace, weaponType: PickingGuard }) == true
            && World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)EMapOptMark.LimitPickUp) != true;
        // Acts just when the guard comes into effect during a pick-up walk: the player returns to
        // attacking. The old value must be replaced after this test, or the change would go
        // unseen.
        if (equipGuardAutoPickUp && !lastEquipGuardAutoPickUp && isAutoPickUpIng()) setAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoAttack);
        lastEquipGuardAutoPickUp = equipGuardAutoPickUp;
    }

    /// <summary>Gathers from an NPC. A rider dismounts first.</summary>
    public void StartCollect(ulong npcTempId)
    {
        if (npcTempId == 0) return;
        if (isRideState())
        {
            rideOrDown(PRideState.DOWN, false);
            // A mount that wasn't there yet goes without a clip, and nothing would end the wait.
            if (isRideState() || isRideUpOrRideDowning())
            {
                (rideOrDownGather, savedGatherNpcID) = (true, npcTempId);
                // Nothing is sent yet. The NPC's id waits in savedGatherNpcID until the rider is
                // down.
                return;
            }
        }
        stopDance(true);
        Events.Send(GameEvent.SEND_GATHER, npcTempId);
        visitStaticNpcCmd ??= new();
        // The same command object serves each gathering, so what the last one left in its buffer
        // must go first.
        visitStaticNpcCmd.ClearBuffer();
        visitStaticNpcCmd.npcTempId = npcTempId;
        visitStaticNpcCmd.SendCmd();
    }

    public void setGatherState(bool gathering)
    {
        gatherState = gathering;
        if (!gathering)
        {
            playIdle(true);
            return;
        }
        playGather(true);
        // Without an earlier request the id is 0. If no NPC is found, the clip plays on and the
        // player keeps his direction.
        if (SceneNpcManager.getInstance().getNpcByTempId(visitStaticNpcCmd?.npcTempId ?? 0) is not { } found) return;
        // Dropping the height turns him level, even if the NPC stands higher or lower.
        setDir(Geo.Normalized((found.getPos() - getPos()) with { Y = 0 }), 0);
        faceSetEndMove();
    }

    public override bool isGathering() => gatherState;
}
