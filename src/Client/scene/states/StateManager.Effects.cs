/*
 * Turns the start or end of a state into what the avatar does: animations, morphs, camera changes
 * and holds on the own player's movement. Show picks the case by state and kind of avatar, and
 * passes death and fishing on to ShowDeath and ShowFishing. Holds are kept by reason, not by
 * state, and two states may share a reason, so Hold asks for the partner state before it releases
 * one. The stun's hold is also released by a timer through restState, and FreeFromEndedStates
 * releases holds whose states are gone.
 */
namespace Client;

// What each state does by itself.
public sealed partial class StateManager
{
    const float StunLength = 5;
    const int FishingCamera = 41;

    /// <summary>
    /// Created at the first stun and used again for later ones.
    /// </summary>
    DelayExecute? delayExecute;

    /// <summary>False when the scripts, the effects and the icon have no part in this state.</summary>
    bool Show(GameAvatar avatar, StateDict state, bool isAdd, BuffBaseVo? buff)
    {
        // Both are null when the avatar is of another kind. A case whose guard then fails is
        // passed over, and the method still returns true.
        var player = avatar as PlayerBase;
        var self = avatar as MainPlayer;
        switch (state)
        {
            case StateDict.USTATE_DEATH:
                ShowDeath(avatar, isAdd);
                break;
            case StateDict.USTATE_GATHER when avatar is Player other:
                if (isAdd) other.playGather(true);
                else other.playIdle(true);
                break;
            case StateDict.USTATE_BATTLETIME or StateDict.USTATE_BATTLETIME_NPC:
                avatar.setBattleTime(isAdd);
                break;
            case StateDict.USTATE_CONFUSION when self != null:
                // The end stops the random walk without looking at the buff, while a start without
                // a buff, or with a life of 0, begins none.
                if (!isAdd) self.stopRandomMove();
                else if (buff is { life: not 0 }) self.startRandomMove(buff.life);
                break;
            case StateDict.USTATE_SPEED_UP:
                player?.UpdateRun();
                break;
            case StateDict.USTATE_SKILL_AIM when self != null:
                self.SetJoystickLimit(isAdd);
                Hold(self, EMoveDisabledState.SKILL_AIM, isAdd);
                break;
            case StateDict.USTATE_VIEWERS:
                if (isAdd) avatar.onViewers();
                else avatar.resetViewers();
                break;
            case StateDict.USTATE_SKILL_TUOGUAN when self != null:
                // The player is halted before the hold is set, and automatic attacks stay off
                // until the state ends.
                if (isAdd) self.StopMoveAndAttack("StateManager - StateDict.USTATE_SKILL_TUOGUAN", true, false);
                Hold(self, EMoveDisabledState.TUOGUAN, isAdd);
                self.setAutoAttackComEnable(!isAdd);
                break;
            case StateDict.USTATE_ACTIVITY_MENGQUAN when self != null:
                // Shares its reason with fishing: if the stun ends while the player still fishes,
                // the hold remains.
                Hold(self, EMoveDisabledState.STATE_MENGQUAN, isAdd, StateDict.USTATE_FISHING);
                // The hint and the timer belong to the start alone.
                if (!isAdd) break;
                UIManager.getInstance().ShowHintMsg(SceneTexts.YouAreStunned);
                (delayExecute ??= new(StunLength, restState)).Execute();
                break;
            case StateDict.USTATE_WEDDING when player != null:
                if (isAdd)
                {
                    player.StartMorph(getWeddingMorphModelID(player.getJob()));
                    player.turnServerRotation(270, true);
                }
                else player.EndMorph();
                break;
            case StateDict.USTATE_FISHING:
                ShowFishing(avatar, isAdd);
                break;
            case >= StateDict.USATE_ANGERY_BODY_1 and <= StateDict.USATE_ANGERY_BODY_10:
                // The morph is processed for any avatar, while the event and the radial camera
                // effect below are for the own player.
                processMorphState(avatar, buff, (int)state, isAdd);
                if (self == null) break;
                EventManager.getInstance().Send(SkillEvent.UPDATE_ANGERY_MORPH_STATE, isAdd);
                var blur = DataManager.getInstance().mrophRadialEffect;
                self.forceTriggerCameraRadial(isAdd ? 1 : 0, blur.blurFactor, blur.lerpFactor, blur.lastTime);
                break;
            case StateDict.USATE_GATHER_FIGHT:
                avatar.setGatherFight(isAdd);
                // False keeps the scripts, the effects and the icon out of this state.
                return false;
            case StateDict.USATE_SHAREBOSS:
                player?.refreshBelongTitle(isAdd, EBloneMarketState.Share_Boss);
                return false;
            case StateDict.USTATE_MOVEBRICK:
                if (player != null)
                {
                    player.updateMoveBrickState();
                    player.moveBrickState = isAdd;
                    // Comes after moveBrickState is set, so the look is built with the new value.
                    player.refreshSculpt();
                }
                if (self != null)
                {
                    self.tryCallLuaFunction("initSkillControl");
                    EventManager.getInstance().Send(MoveBrickEvent.UPDATE_MOVEBRICK_STATE_CHANGE, isAdd ? 1 : 0);
                }
                // Outside the player checks, so any avatar goes back to idle when the state ends.
                if (!isAdd) avatar.playIdle(true);
                break;
            case StateDict.USTATE_SHIFT:
                avatar.setShiftState(isAdd);
                return false;
            case StateDict.USTATE_STOP when self != null:
                // USTATE_STOP and USTATE_SKILL_BOOM share STOP_STATE. With both active, the end of
                // USTATE_STOP finds the other and keeps the hold; when USTATE_SKILL_BOOM ends
                // later, its partner is gone and the player is freed.
                Hold(self, EMoveDisabledState.STOP_STATE, isAdd, StateDict.USTATE_SKILL_BOOM);
                break;
            case StateDict.USTATE_EDINVADE_BOOMER when player != null:
                player.invadeBombState = isAdd;
                player.updateInvadeBombState();
                self?.tryCallLuaFunction("initSkillControl");
                break;
            case StateDict.USTATE_SKILL_BOOM when player != null:
                player.invadeBombSkillState = isAdd;
                player.updateInvadeBombSkillState();
                if (self == null) break;
                Hold(self, EMoveDisabledState.STOP_STATE, isAdd, StateDict.USTATE_STOP);
                break;
        }
        return true;
    }

    // Two states may hold the player for one reason: the first that ends must not free the player from the other.
    static void Hold(MainPlayer self, EMoveDisabledState reason, bool isAdd, StateDict other = StateDict.USTATE_NOSTATE)
    {
        // A start sets the reason without conditions. On an end, USTATE_NOSTATE as the partner
        // means that no other state shares the reason, and it is released at once.
        if (isAdd) MainPlayer.SetMoveDisabled(reason);
        else if (other == StateDict.USTATE_NOSTATE || !HasState(self, other)) MainPlayer.SetMoveEnable(reason);
    }

    /// <summary>A state may have ended unheard, as during an outage, and must not hold the player for ever.</summary>
    static void FreeFromEndedStates(MainPlayer self)
    {
        if (!HasState(self, StateDict.USTATE_SKILL_AIM))
        {
            self.SetJoystickLimit(false);
            MainPlayer.SetMoveEnable(EMoveDisabledState.SKILL_AIM);
        }
        // Goes through Hold instead of freeing directly, so that an active USTATE_SKILL_BOOM still
        // keeps the player in place.
        if (!HasState(self, StateDict.USTATE_STOP)) Hold(self, EMoveDisabledState.STOP_STATE, false, StateDict.USTATE_SKILL_BOOM);
        // Acts just while the hold is in use; otherwise automatic attacks would be switched on
        // though this state hadn't switched them off.
        if (!HasState(self, StateDict.USTATE_SKILL_TUOGUAN) && MainPlayer.IsMoveStateUse(EMoveDisabledState.TUOGUAN))
        {
            MainPlayer.SetMoveEnable(EMoveDisabledState.TUOGUAN);
            self.setAutoAttackComEnable(true);
        }
        // Either of the two battle states is enough to stay in battle.
        if (self.isInFightState && !HasState(self, StateDict.USTATE_BATTLETIME) && !HasState(self, StateDict.USTATE_BATTLETIME_NPC)) self.setBattleTime(false);
        if (!HasState(self, StateDict.USTATE_VIEWERS)) self.resetViewers();
    }

    /// <summary>A stun ends by itself.</summary>
    public void restState()
    {
        // Called by the timer that the stun starts. It doesn't ask whether the stun state is still
        // set, but leaves the hold alone while the player fishes, since fishing uses the same
        // reason.
        if (!HasState(Self, StateDict.USTATE_FISHING)) MainPlayer.SetMoveEnable(EMoveDisabledState.STATE_MENGQUAN);
    }

    static void ShowDeath(GameAvatar avatar, bool isAdd)
    {
        if (isAdd)
        {
            avatar.OnDeath();
            // A dead avatar doesn't stay selected as the target.
            if (World.getInstance().curSelAvatar == avatar) World.getInstance().clearSelectAvatar();
        }
        else if (avatar is PlayerBase && avatar.isDeath()) avatar.OnRelive();
        // What follows concerns movement and the relive window, which just the own player has.
        if (!avatar.isMainRole()) return;
        if (isAdd)
        {
            MainPlayer.SetMoveDisabled(EMoveDisabledState.DEATH);
            // Called at the moment of death, on maps that offer a way back; the window named
            // Relive is closed when the state ends.
            if (MapShowsRelive()) ReliveManager.getInstance().onMainPlayerRelive(null);
            return;
        }
        EventManager.getInstance().Send("SELF_PLAYER");
        MainPlayer.SetMoveEnable(EMoveDisabledState.DEATH);
        UIManager.getInstance().Close("Relive");
    }

    /// <summary>Whether the scripts offer ways to come back to life on this map.</summary>
    internal static bool MapShowsRelive() =>
        GameMain.getInstance().OrNull() is { currMapVo: not null } game && ReliveManager.getInstance().isMapShowRelive(game.getCurMapFileName());

    static void ShowFishing(GameAvatar avatar, bool isAdd)
    {
        // Others just change their animation: idle at the end, and the fishing pose at the start
        // unless they are dead.
        if (avatar is not MainPlayer self)
        {
            if (!isAdd) avatar.playIdle(true);
            else if (!avatar.isDeath()) avatar.PlayAnimation("fishingIdle", false);
            return;
        }
        if (isAdd) self.forceTriggerAreaCamera(FishingCamera, true);
        // Each new record says so too, and whoever hasn't fished keeps the camera that he chose.
        else if (CameraManager.getInstance().Uses(FishingCamera)) self.restoreAreaCamera();
        // The counterpart of the stun case: fishing that ends during a stun leaves the player held
        // until the stun is over too.
        Hold(self, EMoveDisabledState.STATE_MENGQUAN, isAdd, StateDict.USTATE_ACTIVITY_MENGQUAN);
        // The title is hidden for as long as the player fishes.
        self.setTitleActive(!isAdd);
    }
}
