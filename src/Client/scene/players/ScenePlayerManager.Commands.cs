/*
 * Applies queued server commands to players, their states, movement and fights.
 * handleMessageInList passes the list to ApplyAll, which calls Apply for one command after another
 * and then empties the list. Apply picks the case by the command's type and hands the work to this
 * class, StateService or the avatar concerned. Later commands rely on what earlier ones did, so
 * the order must stay; a type without a case does nothing.
 */
namespace Client;

// The queue of a frame. A command for somebody who isn't there is skipped; one that fails is logged, and the rest goes on.
public sealed partial class ScenePlayerManager
{
    /// <summary>
    /// Kept after first use, because turning Apply into a delegate on every call would allocate a
    /// new one each time.
    /// </summary>
    Action<BaseRespond>? applies;

    public void handleMessageInList(List<BaseRespond> messages, bool initMsg)
    {
        if (messages.Count > 0) ApplyAll(messages, applies ??= Apply, "players");
    }

    /// <summary>
    /// Shared by callers with their own apply method; about only names the subject in the log.
    /// </summary>
    internal static void ApplyAll(List<BaseRespond> messages, Action<BaseRespond> apply, string about)
    {
        // By index: a command may empty the queue, when it changes the map.
        for (int i = 0; i < messages.Count; i++)
        {
            // Count is read again each round: if the third of five commands clears the list, i
            // becomes 3, Count is 0 and the loop ends. A foreach would throw after such a change.
            var message = messages[i];
            try
            {
                apply(message);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"command {message.Cmd},{message.Para} about {about}");
            }
        }
        messages.Clear();
    }

    void Apply(BaseRespond message)
    {
        switch (message)
        {
            case rtDelRole gone:
                RemPlayer(gone.tempId);
                break;
            case rtDelRoleList gone:
                foreach (ulong id in gone.tempIdList) RemPlayer(id);
                break;
            case stAddUserMapSceneStateUserCmd refresh:
                // It says nothing about the place: who is there stays there.
                if (playerDict.GetValueOrDefault(refresh.data.tempID)?.roleVo is { } known)
                    (refresh.data.x, refresh.data.y, refresh.data.rotation) = (known.x, known.y, known.rotation);
                // AddPlayer sends the own record to RefreshSelf, not to playerDict, so the copy
                // above is for others; true makes RefreshSelf keep the own place.
                AddPlayer(refresh.data, true);
                break;
            case rtAddUserAndPosMapScreenStateUserCmd entry:
                // The flag matters only for the own player: with 0, a record at (14, 10) moves one
                // standing at (10, 10), since the distance 4 exceeds SamePlace.
                AddPlayer(entry.data, entry.refreshFlag != 0);
                break;
            case rtAddRoleList entries:
                // Each entry is guarded by itself, because an exception that reached ApplyAll
                // would end this command and lose the remaining players and the event below.
                foreach (var role in entries.roleStateList) Guarded(() => AddPlayer(role, false), "a player who enters");
                Tell(SceneEvent.EVENT_ADDUSER_LIST_DATA);
                break;
            case rtAddNineScreenStateUserCmd look:
                ChangeLook(look);
                break;
            case stSetUserStateCmd state:
                StateService.getInstance().onSetUserState(state);
                break;
            case stCancleUserStateCmd state:
                StateService.getInstance().onCancleUserState(state);
                break;
            case rtFreshHumanPocketMapScreenUserCmd follow:
                getPlayer(follow.tempID)?.setFollowInfo(follow);
                break;
            case recvOptDoubleRideMapScreenUserCmd question:
                AskToRideTogether(question);
                break;
            case replyOptDoubleRideMapScreenUserCmd reply:
                if (!reply.agree) TellRefusedRide(reply.name);
                break;
            case stEndOfInitDataDataUserCmd:
                // Removes players still marked by MarkReConnectDel, so it has to come after the
                // records queued before it have been applied.
                DelMarkReConnectObject();
                break;
            case rtSpeedDataUserCmd speed:
                onUpdateMainPlayerSpeed(speed);
                break;
            case rtNotifyUserMoveCmd move:
                onRoleMove(move);
                break;
            case rtNotifyUserMoveCmd2 move:
                onRoleMove2(move);
                break;
            case rtChangeDirNineUserCmd turn:
                onRoleChangeDir(turn);
                break;
            case stUserInstantJumpMoveUserCmd place:
                if (World.getInstance().getSceneAvatar(place.type, place.tempId) is not PlayerBase { roleVo: not null } moved) break;
                // Others stop their walk before being put elsewhere; the own player's walk is not
                // ended here.
                if (!moved.isMainRole()) moved.EndWay();
                moved.transGridPos(place.x, place.y);
                break;
            case RoleJumpRspd jump:
                onPlayerJump(jump);
                break;
            case rtSkillStartCmd skill:
                onExecuteAttack(skill.cmdVo);
                break;
            case showAttackMagicUserCmd skill:
                onExecuteAttack(skill.cmdVo);
                break;
            case rtMagicUserCmd hit:
                onAttackResult(hit);
                break;
            case stSceneTargetHpChange change:
                onTargetHpChange(change);
                break;
            case stEffectMagicUser effect:
                showBloodEffect(effect, (int)RTMagicType.RTMAGIC_CONFIGEFFECT);
                break;
            case stNotifySceneUserHp life:
                if (getPlayer(life.userTempId) is not { } player) break;
                player.setHp(life.hp, life.maxHp);
                // The id is boxed as a double, so a listener must unbox it as one; a direct cast
                // to ulong would throw.
                Tell(RoleEvent.UPDATE_ROLEHP, (double)life.userTempId);
                break;
            case rtFreshTaunterUserCmd taunt:
                Self?.SetFreshInfo(taunt);
                break;
            case stRefreshAllianceFeatNineScoreUserCmd feat:
                if (getPlayer(feat.tempid) is not { roleVo: { } record } owner) break;
                record.allianceFeat = feat.score;
                // Without a title manager the score is still stored, and only the redraw is left
                // out.
                UIManager.getInstance().m_titleManager.OrNull()?.UpdateTitleText(owner);
                break;
        }
    }
}
