/*
 * Drives the own player's automatic play from OnFrame. The current state selects a step: wait,
 * pick up, return a blow, or act. Act then fights, gathers or hunts treasure according to
 * autoAttackType. The steps work on the one selected avatar of the scene: they clear it if it
 * doesn't suit, let the player's finders select another, and then strike it or walk to it.
 * Counters and deadlines bridge the steps, so that a single empty search doesn't send the player
 * away.
 */
namespace Client;

// What is done in each state, a few times a second.
public sealed partial class AutoAttackTarget
{
    /// <summary>
    /// Both are added to GameTime.Now and so share its unit.
    /// </summary>
    const float ReCheckTargetTime = 5, ReCheckTreasureTargetTime = 3;
    /// <summary>Steps without a target before the player looks for one elsewhere.</summary>
    const int EmptySteps = 3;
    const int TreasureMark = 8;

    /// <summary>
    /// Counts empty steps in a row; Fight sets it back to 0 as soon as something is selected.
    /// </summary>
    int attackTempBreakCheckCount;
    // When scripts hear that nothing is in reach, and when the hunt for a treasure is over; 0 for not yet.
    float nullTargetCheckTime, nullTreasureTargetCheckTime;

    public override void OnFrame()
    {
        if (Self is not { } self || self.isDeath()) return;
        // True on every frame whose number divides by FramesPerStep: with 10, for example, frames
        // 20 and 30 but not 25.
        bool step = GameTime.Frame % FramesPerStep == 0;
        if (autoAttackState == EAutoAttackState.AutoPickUpStopAuto)
        {
            // While isPickIng is set, the wait is checked on every frame, so its end is noticed
            // without waiting for the next step.
            if (isPickIng || step) PickUp(self);
            return;
        }
        if (!step) return;
        switch (autoAttackState)
        {
            // The condition covers both states: either pause ends only when its wait is over.
            case EAutoAttackState.TempStopAuto or EAutoAttackState.GoPathTempStopAuto when WaitIsOver:
                self.tryGoOnAutoAttack();
                break;
            case EAutoAttackState.StopAuto when TaskManager.getInstance().IsWaitOver && IsFree(self):
                TaskManager.getInstance().GoOnWaiting();
                break;
            // This case must stand before the other WaiteAttack one: as long as HasTime holds, the
            // player only defends himself or looks, and doesn't switch to AutoAttack even if the
            // wait is over.
            case EAutoAttackState.WaiteAttack when TaskManager.getInstance().HasTime:
                if (!OnlyLooks) ReturnBlow(self);
                // From the next blow on he defends himself again.
                else if (!Scene.IsJustChosen) setAutoAttackState(EAutoAttackState.StopAuto);
                break;
            case EAutoAttackState.WaiteAttack when WaitIsOver:
                setAutoAttackState(EAutoAttackState.AutoAttack);
                break;
            case EAutoAttackState.AutoAttack when MayAct(self):
                Act(self);
                break;
        }
    }

    /// <summary>
    /// Casting must be allowed and the player must neither move, dash nor gather, or a new action
    /// would cut into the present one.
    /// </summary>
    static bool MayAct(MainPlayer self) => StateManager.getInstance().canAttackOperator(false, 0) && !self.isMoving()
        && SkillManager.getInstance().isCanDoNextAction() && !MainPlayer.isQuickNearing() && !self.isGathering();

    // The user fights first, looks at whom he has just chosen, and sees a duel to its end.
    static bool IsFree(MainPlayer self) => MayAct(self) && !MainPlayer.IsMoveDisabled() && !self.IsHaveState(StateDict.USTATE_BATTLETIME) && !Scene.IsJustChosen;

    void Act(MainPlayer self)
    {
        if (autoAttackType == EAutoAttackType.ATTACK) Fight(self);
        else if (autoAttackType == EAutoAttackType.GATHER) Gather(self);
        else if (autoAttackType == EAutoAttackType.TREASUREMAP) HuntTreasure(self);
    }

    /// <summary>
    /// After each wait one thing happens: a running pick-up is ended and the next one tried, or
    /// another wait begins if something can still be picked up. Otherwise the player stops where
    /// the dungeon forbids automatic fighting, or takes up his interrupted walk, or fights.
    /// </summary>
    void PickUp(MainPlayer self)
    {
        if (!WaitIsOver) return;
        if (isPickIng)
        {
            isPickIng = false;
            self.tryOpenAutoPickUpState();
        }
        else if (self.isCanPickUp()) Wait(WaitPickUpChangeTime);
        else if (new ScriptManager("dungeonManager").Is("isForbidAutoAttack"))
            setAutoAttackState(EAutoAttackState.StopAuto);
        else setAutoAttackState(self.continueMoveToTarget() ? EAutoAttackState.TempStopAuto : EAutoAttackState.AutoAttack);
    }

    void Fight(MainPlayer self)
    {
        bool locked = Scene.isSelectedLock();
        // Passing null makes isCanAttackTarget judge the selected avatar. The test for an empty
        // selection must come first, since that method alone doesn't answer false for it.
        if (Scene.curSelAvatar == null || !self.isCanAttackTarget(null))
        {
            Scene.clearSelectAvatar();
            self.FindTarget();
        }
        if (Scene.curSelAvatar != null)
        {
            attackTempBreakCheckCount = 0;
            nullTargetCheckTime = 0;
            if (self.isCanAttackTarget(null)) Strike(locked);
            return;
        }
        // The old count is compared: steps with 0, 1 and 2 return, and the fourth empty step in a
        // row, with 3, goes on and starts the count anew.
        if (attackTempBreakCheckCount++ < EmptySteps) return;
        attackTempBreakCheckCount = 0;
        GoWhereEnemiesAre(self);
    }

    // Nobody else is sought: the player rests when whoever struck him has fallen.
    void ReturnBlow(MainPlayer self)
    {
        // Whoever walks on leaves the fight behind, also while his way waits for the end of a blow.
        if (self.IsOnPath || self.HasWalkAhead) return;
        // The fight is over once the lock is gone or the target can't be attacked any more; the
        // waiting task then goes on.
        if (!Scene.isSelectedLock() || !self.isCanAttackTarget(null))
        {
            self.StopMoveAndAttack("AutoAttackTarget - ReturnBlow", true, false);
            TaskManager.getInstance().GoOnWaiting();
        }
        else if (MayAct(self))
        {
            Wait(WaitStrikeBcakTime);
            Strike(true);
        }
    }

    /// <summary>
    /// The selection is locked even if no skill is ready: an ID of 0 means that nothing can be cast
    /// now, and a later step tries again.
    /// </summary>
    static void Strike(bool locked)
    {
        if (!locked) Scene.lockSelected();
        var skills = SkillManager.getInstance();
        uint skill = skills.getCanUseSkillId();
        if (skill != 0) skills.AutoUseSkill(skill, false);
    }

    void GoWhereEnemiesAre(MainPlayer self)
    {
        if (self.isFixedPosAutoAttacking())
        {
            // The cast cuts off the fraction, so at a distance of 1.9 cells the player stays and
            // from 2.0 on he walks back. In this mode no deadline is started.
            if ((int)Vector2.Distance(self.GetGridPos(), autoAttackFixedPos) >= 2) self.forceGotoPos(MapLoader.gridToPos3D(autoAttackFixedPos));
            return;
        }
        if (attackTarget is { } place && GameMain.getInstance().currMapVo is { } map)
            UIManager.getInstance().AddUserLogInPhone($"当前寻路目标：{map.getMapShowName()},{place.gridX},{place.gridY}");
        self.MoveToTargetAndDoOpt(attackTarget);
        // The first visit sets a deadline, and the first one after it sends the event and clears
        // it, so the next visit starts a new period. Set at 100, it is 105: a visit at 105 does
        // nothing yet, one at 106 sends.
        if (nullTargetCheckTime == 0) nullTargetCheckTime = GameTime.Now + ReCheckTargetTime;
        else if (nullTargetCheckTime < GameTime.Now)
        {
            Events.Send(RoleEvent.AUTO_ATTACK_CHANGETARGET);
            nullTargetCheckTime = 0;
        }
    }

    static void Gather(MainPlayer self)
    {
        // The finder's result is ignored; what counts is whether a SceneMonster is selected
        // afterwards.
        self.FindGatherNpc(0);
        if (Scene.curSelAvatar is SceneMonster found) WalkAndGather(self, found);
    }

    static void WalkAndGather(MainPlayer self, SceneMonster found) => self.MoveToTarget(
        AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, found.getPos(), found.npcData?.baseId ?? 0, pUserManualMoveClear: true), "autoGather");

    // A treasure is dug up, or its guards are fought.
    void HuntTreasure(MainPlayer self)
    {
        // Resources come first. A selected monster that isn't one is dropped, so that the search
        // for guards below starts with no selection.
        self.FindGatherNpc(TreasureMark);
        if (Scene.curSelAvatar is SceneMonster { npcCfg: { } row } found)
        {
            if (row.isResourceNpc())
            {
                WalkAndGather(self, found);
                nullTreasureTargetCheckTime = 0;
                return;
            }
            Scene.clearSelectAvatar();
        }
        if (Scene.curSelAvatar == null || !self.isCanAttackTarget(null))
        {
            Scene.clearSelectAvatar();
            self.FindSpeicMonsterTarget(TreasureMark);
        }
        if (Scene.curSelAvatar != null && self.isCanAttackTarget(null))
        {
            nullTreasureTargetCheckTime = 0;
            Strike(Scene.isSelectedLock());
            return;
        }
        // A fresh deadline lies ahead of Now, so the step that sets it returns at the next line. A
        // resource or an attackable guard found in the meantime clears it, and the time starts
        // over.
        if (nullTreasureTargetCheckTime == 0) nullTreasureTargetCheckTime = GameTime.Now + ReCheckTreasureTargetTime;
        if (nullTreasureTargetCheckTime >= GameTime.Now) return;
        // The next hunt has its own time.
        nullTreasureTargetCheckTime = 0;
        // The type is changed before the event goes out, so whoever hears it finds ATTACK already
        // in force.
        autoAttackType = EAutoAttackType.ATTACK;
        Events.Send("Event_TreasureMapAutoEnd");
    }
}
