/*
 * Applies the server's messages about movement, turns, jumps, shared rides and life to the
 * avatars. Both move commands end in RoleMove, which stores the new grid position in the record
 * and then either walks the avatar there or passes a correction of the own player to Correct.
 * Moves, turns, jumps and ride questions come out of the queue of ScenePlayerService, while death
 * and relive are registered as direct handlers and run on arrival. Positions are in grid units,
 * and forceGotoPos needs them converted to world units. Corrections and relives overwrite the
 * shared counter MainPlayer.moveStepIdx with the server's number.
 */
namespace Client;

// Walks, turns and jumps as the server reports them, riding together, and the own player's death.
public sealed partial class ScenePlayerManager
{
    /// <summary>The server takes back a move of the own player.</summary>
    const ushort Correction = 0xFFFF;
    /// <summary>
    /// Marks a move that came without a step number, so that Correct leaves the step counter alone.
    /// </summary>
    const uint NoStep = uint.MaxValue;

    [LuaHidden]
    public void onRoleMove(rtNotifyUserMoveCmd move)
    {
        var player = getPlayer(move.tempId) as Player;
        // The record gets the rotation before the walk starts, and FaceAsTold follows once
        // RoleMove is through.
        player?.roleVo?.rotation = move.byRotation;
        RoleMove(move.tempId, move.sx, move.sy, move.speed, move.stepIdx);
        player?.FaceAsTold();
    }

    [LuaHidden] public void onRoleMove2(rtNotifyUserMoveCmd2 move) => RoleMove(move.tempId, move.sx, move.sy, move.speed, NoStep);

    [LuaHidden]
    public void RoleMove(ulong tempId, float gridX, float gridY, ushort speed, uint stepIdx)
    {
        if (getPlayer(tempId) is not { } player) return;
        if (player.roleVo is { } role)
        {
            (role.x, role.y) = (gridX, gridY);
            // The record and the area are updated before the speed is looked at, so corrections
            // and moves that checkMoveCmd rejects change them too.
            player.updateArea();
        }
        var self = player as MainPlayer;
        // Must come before checkMoveCmd and setMoveSpeed, or 65535 would be taken for a real
        // speed. For anyone but the own player a correction ends here, with just the record
        // changed.
        if (speed == Correction)
        {
            if (self != null) Correct(self, gridX, gridY, stepIdx);
            return;
        }
        if (AppConst.debugMyMove) Util.Log($"onRoleMove0:{gridX},{gridY}  ----  {GameTime.Now} step:{MainPlayer.moveStepIdx}");
        if (!AvatarMoveBase.checkMoveCmd(gridX, gridY, speed, out string error))
        {
            Util.LogError(error);
            return;
        }
        player.setMoveSpeed(speed);
        player.move(gridX, gridY, stepIdx);
        // The && binds tighter than the ||: this returns for other players, and for the own player
        // when it has neither of the two states.
        if (self == null || !self.IsHaveState(StateDict.USTATE_SKILL_TUOGUAN) && !self.IsHaveState(StateDict.USTATE_STOP)) return;
        // A skill leads the player: it follows the server at once.
        self.StopMovePos("ScenePlayerService onRoleMove0", true);
        self.forceGotoPos(new(MapLoader.gridToPos3DX(gridX), 0, MapLoader.gridToPos3DY(gridY)));
        if (AppConst.debugMyMove) Util.Log($"onRoleMove1: {gridX},{gridY}  ----  {GameTime.Now} step:{MainPlayer.moveStepIdx}");
    }

    /// <summary>
    /// The old move is cleared first and continueMoveToTarget comes last, so the walk goes on from
    /// the corrected place.
    /// </summary>
    static void Correct(MainPlayer self, float gridX, float gridY, uint stepIdx)
    {
        self.ClearMoveInfo("Server Move Error");
        if (stepIdx != NoStep) MainPlayer.moveStepIdx = stepIdx;
        self.updatePosByServer(gridX, gridY);
        var at = self.getPos();
        Util.Log($"move error: {gridX}, {gridY} worldPos:{at.X},{at.Z}, stepIdx{stepIdx} time{GameTime.Now} step{MainPlayer.moveStepIdx}");
        self.continueMoveToTarget();
    }

    [LuaHidden]
    public void onRoleChangeDir(rtChangeDirNineUserCmd turn)
    {
        // Turns of the own player are dropped, as are those of avatars that aren't in the scene.
        if (World.getInstance().getSceneAvatar(turn.enterType, turn.dwTempID) is not { } avatar || avatar.isMainRole()) return;
        avatar.getElementBaseVo()?.rotation = turn.rotation;
        avatar.turnServerRotation(turn.rotation, false);
    }

    public void onPlayerJump(RoleJumpRspd jump)
    {
        // Without a place there is nowhere to jump.
        if (jump.movePos is not [var target, ..] || World.getInstance().getSceneAvatar(jump.byType, jump.dwTempID) is not { } avatar) return;
        avatar.jumpDispear = jump.dispear != 0;
        // The record takes the landing place at once, before the jump has been played.
        if (avatar.getElementBaseVo() is { } record) (record.x, record.y) = (target.x, target.y);
        avatar.jump(target.x, target.y, jump.flyType, jump.flyID);
    }

    [LuaHidden] public void onUpdateMainPlayerSpeed(rtSpeedDataUserCmd speed) => Self?.updateMoveSpeed(speed.mvspeed);

    static string WithName(string text, string name) => text.Replace("{0}", UIMiscUtils.getRoleShowName(name));

    void AskToRideTogether(recvOptDoubleRideMapScreenUserCmd question)
    {
        string text = question.opt switch
        {
            EDoubleRideOpt.RespondInvite => WithName(SceneTexts.InvitesToRide, question.name),
            EDoubleRideOpt.RespondApply => WithName(SceneTexts.AsksToRide, question.name),
            _ => "",
        };
        // Any other option leaves the text empty, and then nothing is asked or answered.
        if (text.Length == 0) return;
        // The holds check looks the asker up by name again, so it turns false once that player has
        // left.
        UIManager.Ask(text, () => Answer(true), () => Answer(false), dark: true, holds: () => getPlayerByName(question.name) != null, fromOthers: true);

        void Answer(bool agree) => new rqReplyOptDoubleRideMapScreenUserCmd(question.opt, question.name, agree).SendCmd();
    }

    static void TellRefusedRide(string name) => UIManager.Tell(WithName(SceneTexts.RefusesToRide, name), isNews: true);

    public void onMainUserDie(stMainUserDieUserCmd die)
    {
        // On other maps the message isn't kept, and dieUserCmd still has its earlier value; the
        // event goes out either way.
        if (StateManager.MapShowsRelive()) dieUserCmd = die;
        Tell(RoleEvent.MAIN_PLAYER_DIE);
    }

    public void onMainUserRelive(stMainUserReliveUserCmd relive)
    {
        if (Self is not { } self || relive.tempId != self.tempId) return;
        if (self.roleVo is { } role)
        {
            (role.x, role.y) = (relive.x, relive.y);
            // Health is filled just when the record still says 0, so a value that arrived earlier
            // isn't overwritten.
            if (role.hp == 0) self.setHp(role.maxHp, role.maxHp);
        }
        MainPlayer.moveStepIdx = relive.stepIdx;
        self.ReliveSucceed();
    }
}
