/*
 * Holds the two records of the own role, roleVo and mainData, and copies of their values in plain
 * properties. setRoleVo compares the new record with the old state, hands it to the base class,
 * refreshes the copies through CopyRecord and only then tells listeners. setMainData does the same
 * for the main data and also counts the bound money won. The small setters change record and copy
 * together, and clearRoleVo empties everything when the role is left.
 */
namespace Client;

// What the server says about the own role.
public partial class MainPlayer
{
    const int ClosedVipLevel = 4;

    /// <summary>
    /// Change it through mainData, whose setter looks after the script table.
    /// </summary>
    t_MainUserData? _mainData;

    public t_MapUserSculpt? savedRoleSculptInfo { get; private set; }

    /// <summary>The own data in full. A new record without a script table takes over that of the old one.</summary>
    public t_MainUserData? mainData
    {
        get => _mainData;
        set
        {
            // Setting the same record again must do nothing: if it has a table, the branch below
            // would dispose of the one still in use.
            if (ReferenceEquals(value, _mainData)) return;
            if (_mainData != null)
            {
                if (value == null || value.expandData != null) _mainData.DisposeExpandData();
                else
                {
                    // The table moves over and the old record lets go of it, so that one record
                    // alone owns it and it is not disposed of twice.
                    value.expandData = _mainData.expandData;
                    _mainData.expandData = null;
                }
            }
            _mainData = value;
        }
    }

    public void setMainData(t_MainUserData data)
    {
        mainData = data;
        tempId = data.tempID;
        level = data.level;
        // Only rises count, and a lastMoney of 0 means that there is no earlier balance. With
        // balances of 100, 150, 120 and 130 in turn, GetMoney grows by 0, 50, 0 and 10.
        // clearRoleVo sets lastMoney back to 0, so the next role's first balance is not taken for
        // a gain.
        long gain = data.bindMoney - lastMoney;
        if (lastMoney != 0 && gain > 0) GetMoney += gain;
        lastMoney = data.bindMoney;
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_DATA);
        tryCallLuaFunction("setMainData", data);
    }

    public void setMainDataProp(int type, ulong value)
    {
        // Before the first full record there is nothing to change, and scripts are not told
        // either.
        if (mainData == null) return;
        mainData.setPropertyByType(type, value);
        tryCallLuaFunction("setMainDataProp", type, value);
    }

    /// <summary>Takes over the own record. May come at any time.</summary>
    public override void setRoleVo(RoleVo newRoleVo)
    {
        // These comparisons need the old record, so they come before the base call. The new
        // alliance is written into the old record first, so that listeners who read roleVo during
        // the event already find it.
        if (roleVo is { } old)
        {
            if (old.dwGuildID == 0 && newRoleVo.dwGuildID != 0) WelcomeToGuild(old);
            if (old.allianceID != newRoleVo.allianceID)
            {
                old.allianceID = newRoleVo.allianceID;
                EventManager.getInstance().Send(RoleEvent.JoinAllianceEvent);
            }
        }
        // Nobody may have told it, as while the connection was lost.
        if (dwGuildID != 0 && newRoleVo.dwGuildID == 0) GuildManager.getInstance().LeaveGuild();
        base.setRoleVo(newRoleVo);
        // Must follow the guild test above, which relies on dwGuildID still holding the previous
        // value, and must precede the event, whose listeners may read the copies.
        CopyRecord(newRoleVo);
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_ROLEVO);
        // True only when the state has gone from the record while its lock on walking is still
        // set. Releasing the lock keeps later records from switching automatic attack on again.
        if (!IsHaveState(StateDict.USTATE_SKILL_TUOGUAN) && IsMoveDisableByState(EMoveDisabledState.TUOGUAN))
        {
            SetMoveEnable(EMoveDisabledState.TUOGUAN);
            setAutoAttackComEnable(true);
        }
        refreshRoleRideState();
        if (isDeathState()) SetMoveDisabled(EMoveDisabledState.DEATH);
        // Reported with the first record only, for as long as the flag stays set.
        if (!SubmitEnterGame)
        {
            SubmitEnterGame = true;
            UIManager.getInstance().onSubmitEnterGameInfo();
        }
        if (AppConst.isPzGame() && AppConst.PzMsgHandler is { } hall) (hall.game_playerId, hall.game_playerLevel) = (newRoleVo.tempID, newRoleVo.level);
    }

    // The founder needs no welcome.
    static void WelcomeToGuild(RoleVo old)
    {
        const int guildFrame = 7;
        var guild = GuildManager.getInstance();
        // Without loaded guild data the founder can't be told apart, so no window opens.
        if (guild.guildBaseInfo is not { } info || info.masterName == old.name) return;
        UIManager.getInstance().Show(UINameDict.GuildJoinWelcomeUI);
        UIManager.getInstance().ShowMainFrame(guildFrame, 0, 0);
        guild.watchOrQuitWarehouse(true);
        guild.sendDailyAwardCmd(0);
    }

    /// <summary>
    /// Values in the record that change later don't reach these copies by themselves; whoever edits
    /// the record must set the copy too or call setRoleVo. The record must have a sculpt.
    /// </summary>
    void CopyRecord(RoleVo role)
    {
        (job, mainJob, level, hair, name, mateName) = (role.type, role.mainJob, role.level, role.hair, role.name, role.mateName);
        (dwGuildID, dwGuildRank, guildname, legionName) = (role.dwGuildID, role.dwGuildRank, role.guildname, role.legionName);
        (tribeID, teamId, shipRank, shipLevel, leftPKTime) = (role.tribeID, role.teamId, role.shipRank, role.shipLevel, role.leftPKTime);
        (flatId, campId, tempCamp, tempKillNum) = (role.flatID, role.campId, role.tempCamp, role.tempKillNum);
        (alliancePos, relationType) = (role.alliancePos, role.relationType);
        var look = role.sculpt;
        (turntimes, nobility, bodyId, handId) = (look.turntimes, look.nobility, look.bodyId, look.handId);
        (dwHorseId, guardPropId, dwBattleFlagEffect) = (look.dwHorseId, look.guardPropId, look.dwBattleFlagEffect);
    }

    /// <summary>
    /// Writes record and copy. If only the copy changed, the next setRoleVo with the same record,
    /// as in TestFightSoul, would bring the old value back. Without a record the copy alone is set.
    /// The setters for job, hair and names below work alike.
    /// </summary>
    public void setRoleLevel(ushort value)
    {
        if (roleVo is { } role) role.level = value;
        level = value;
    }

    public void setRoleJob(ushort value)
    {
        if (roleVo is { } role) role.type = value;
        job = value;
    }

    public void setRoleHair(ushort value)
    {
        if (roleVo is { } role) role.hair = value;
        hair = value;
    }

    public void setRoleName(string value)
    {
        if (roleVo is { } role) role.name = value;
        name = value;
    }

    public void setMateName(string value)
    {
        if (roleVo is { } role) role.mateName = value;
        mateName = value;
    }

    public override void setTribeID(ulong value)
    {
        base.setTribeID(value);
        tribeID = value;
    }

    public void resetRoleLevel() => level = 0;
    public void setMainPlayTempId(ulong value) => tempId = value;

    /// <summary>
    /// Scripts hear of the mode even when there is no main data yet.
    /// </summary>
    public void setPkMode(byte mode)
    {
        if (mainData is { } data) data.pkmode = mode;
        tryCallLuaFunction("setPkMode", mode);
    }

    /// <summary>0 without a running membership, and during a trial.</summary>
    public int getVipLevel() =>
        mainData is { vipEndTime: not 0 } data && !isVipExperience && !TimeUtils.IsTimeStampOut(data.vipEndTime) ? data.vipLevel : 0;

    /// <summary>Only the upper levels tell of their end.</summary>
    public bool isVipOverdue() => mainData is { vipLevel: >= ClosedVipLevel } data && (data.vipEndTime == 0 || TimeUtils.IsTimeStampOut(data.vipEndTime));

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison covers both ends: -1
    /// becomes 4294967295 and gives 0, as does a missing record.
    /// </summary>
    public byte getState(int index) => roleVo?.states is { } states && (uint)index < (uint)states.Length ? states[index] : (byte)0;

    /// <summary>Job and look alone, for models in windows.</summary>
    public RoleVo simpleCloneRoleVo(bool needUseMainJob)
    {
        // The look is cloned because handId may be replaced below, which must not alter the
        // player's own look.
        var copy = new RoleVo { type = job, sculpt = roleVo?.sculpt.clone() ?? new() };
        if (!needUseMainJob || !IsJobNirvana()) return copy;
        copy.type = mainJob;
        // Jobs count from 1 and the table from 0, so job 1 takes entry 0. Job 0 or one beyond the
        // table keeps the weapon of the current look.
        if (mainJob > 0 && mainJob <= CreateRoleUICtrl.defaultWeaponIds.Length) copy.sculpt.handId = CreateRoleUICtrl.defaultWeaponIds[mainJob - 1];
        return copy;
    }

    public void SaveCurRoleSculptInfo() => savedRoleSculptInfo = roleVo?.sculpt;
    public void ClearSavedSculptInfo() => savedRoleSculptInfo = null;

    public void TestFightSoul(uint id)
    {
        // Sends the changed record through setRoleVo for a full refresh. Old and new are the same
        // object here, so no change of alliance is found.
        if (roleVo is not { } role) return;
        role.sculpt.fightSoulId = id;
        setRoleVo(role);
    }

    /// <summary>The player goes back to the login screen: nothing of this role stays.</summary>
    public void clearRoleVo()
    {
        roleVo = null;
        // The handlers are taken off while the component still exists; otherwise it could go on
        // calling into a player without a role.
        if (characterControlHelp.Alive())
        {
            characterControlHelp.onAni -= onAni;
            characterControlHelp.onMoveUpdate -= updateMove;
            characterControlHelp.onMoveFinish -= onFindPathMoveFinish;
        }
        if (kurvolaAnimator.Alive()) kurvolaAnimator.Ended -= OnFlightEnded;
        isVipExperience = false;
        // The setter also disposes of the script table.
        mainData = null;
        vipStoreExp = 0;
        level = 0;
        clearAbScenceExcuTime();
        // The next role neither sends the last step of this one nor inherits who taunts it or what it wanted.
        outLineLastMoveCmd = null;
        walkToOtherMap = null;
        (freshType, freshTempID, freshEndTime) = (0, 0, 0);
        (lastMoney, GetMoney, killMonsterExp) = (0, 0, 0);
        (jumpValue, jumpDef, huanCaiValue, currPKValue) = (0, 0, 0, -1);
        moveSpeed = lastMoveSpeed = DEFAULT_MOVESPEED;
        spriteNpcId = 0;
        targetGatherNpcId = 0;
        AutoFindTarget.ForgetKind();
        moveProtected = false;
        resetViewers();
        savedRoleSculptInfo = null;
        lastEquipGuardAutoPickUp = equipGuardAutoPickUp = false;
        forbidAtuoMoveFight(false, "");
        ShowLowBlood(false);
        tryCallLuaFunction("clearRoleVo");
    }
}
