/*
 * Handles the server messages about the own player: each handler copies the new values into the
 * main data, the role record or the player object, then usually tells listeners by an event.
 * Values that the role record needs are also written to WaitingRecords in some handlers, for a
 * role that isn't there yet. The full update compares the old and new data before replacing them,
 * and from that come the level-up, the reincarnation and the floating numbers. Handlers that need
 * OwnData or OwnRecord return without an event when it is missing.
 */
namespace Client;

// The own player's attributes, life, money and ranks. They may come before the role or its data do.
public sealed partial class ScenePlayerService
{
    const int LevelUpEffect = 10, LevelUpScreenEffect = 2;
    const float MoneyRate = 10;
    static readonly Vector3 scorePosition = new(0, -140, 0);

    /// <summary>
    /// Identifies the last rise effect that PlayRise started; 0 means none was started.
    /// </summary>
    uint levelupMagicUUID;

    /// <summary>
    /// Replaces the whole main data. The order matters: elemental values are carried over first,
    /// then the role and the waiting records are filled, then old and new are compared, and only at
    /// the end does setMainData take the new record.
    /// </summary>
    [LuaHidden]
    public void onMyRoleMainDataUpdate(stMainUserDataUserCmd message)
    {
        if (selfPlayer is not { } self) return;
        var data = message.userData;
        // Null when the first data arrives. Then there is nothing to compare, so logging in shows
        // no level-up and no floating numbers.
        var old = self.mainData;
        // The command doesn't carry them.
        old?.copyEleProety(data);
        if (self.roleVo is { } role)
        {
            // A dead player stays at 0, whatever life the message carries.
            role.hp = self.isDeath() ? 0 : data.hp;
            role.maxHp = data.maxhp;
            self.setHp(role.hp, data.maxhp);
            self.setRoleLevel(data.level);
            role.sculpt.turntimes = data.reincarnationeLevel;
        }
        foreach (var waiting in WaitingRecords) (waiting.hp, waiting.maxHp, waiting.level, waiting.sculpt.turntimes) = (data.hp, data.maxhp, data.level, data.reincarnationeLevel);
        // Zero means not recorded yet, so only the first level received is kept as the level at
        // entry.
        var store = DataManager.getInstance();
        if (store.onLineEnterLv == 0) store.onLineEnterLv = data.level;
        if (old != null)
        {
            // LevelUp and Reincarnate run before setMainData below, so code they call that reads
            // the player's main data still meets the old record.
            if (old.level < data.level) LevelUp(self, data.level);
            if (old.reincarnationeLevel < data.reincarnationeLevel) Reincarnate(self);
            // The delay manager is asked only after a rise is found; when it returns true, the
            // numbers are not shown from here.
            if (needPlayerPrepertyChange(old, data) && !GameDelayOptManager.getInstance().checkPushDelayPropEffect(old, data)) onMyrolePrepertyChange(old, data);
        }
        self.setMainData(data);
        SettingDataBase.getInstance().setDefaultSeting();
    }

    /// <summary>
    /// Runs once for each message that raises the level, not once for each level: going from 10 to
    /// 13 calls it a single time with 13.
    /// </summary>
    void LevelUp(MainPlayer self, ushort level)
    {
        var guide = GuideManager.getInstance();
        guide.tryStarRoleLvPropInfo(level);
        guide.checkEquipReplace(null);
        PlayRise(self);
        self.onLevelChange();
        Tell(RoleEvent.MAINUSER_LEVELUP);
        UIManager.getInstance().onSubmitUpdateGradeRoleInfo();
    }

    /// <summary>
    /// Shared by LevelUp and Reincarnate. When one message brings both, the second call finds the
    /// effect of the first by its uuid, if it is still alive, and doesn't start another.
    /// </summary>
    void PlayRise(MainPlayer self)
    {
        var effects = MagicManager.getInstance();
        if (!isCanPlayEffect() || GameDelayOptManager.getInstance().checkPushDelayShowLevelUpEffect()
            || (levelupMagicUUID != 0 && effects.getMagicByUUID(levelupMagicUUID) != null)) return;
        // When no effect could be created the uuid becomes 0, so the next rise tries again.
        levelupMagicUUID = effects.PlayEffect(DataManager.getInstance().GetMagicDataById(LevelUpEffect), self, self)?.uuid ?? 0;
        SkillManager.showSkillScreenEff(LevelUpScreenEffect);
    }

    /// <summary>
    /// Plays the same effect as a level-up, then stops the automatic task after listeners have been
    /// told.
    /// </summary>
    void Reincarnate(MainPlayer self)
    {
        PlayRise(self);
        Tell(ReincarnateEvent.USER_REINCARNATE_SUCC);
        TaskManager.getInstance().stopAutoTask(false, "ZhuanZhiSucc");
        UIManager.getInstance().GameHintMgr?.AddHint(PlayerTexts.YouAreReborn);
    }

    /// <summary>
    /// Comparing with true makes a missing camera component count as permission; only a death
    /// camera in use, or low consumption mode, forbids effects.
    /// </summary>
    public bool isCanPlayEffect() =>
        !GameMain.enableLowConsumpt() && CameraManager.getInstance().GetCameraFollowTargetCom()?.isUseDethSkillCamera() != true;

    /// <summary>
    /// True when at least one of six attributes rose; falls are ignored. The six are the ones
    /// onMyrolePrepertyChange draws, so a new attribute has to be added in both places.
    /// </summary>
    public bool needPlayerPrepertyChange(t_MainUserData? oldData, t_MainUserData? newData) =>
        oldData != null && newData != null && isCanPlayEffect()
        && (newData.damage > oldData.damage || newData.flex > oldData.flex || newData.pdefence > oldData.pdefence
            || newData.bang > oldData.bang || newData.puncture > oldData.puncture || newData.maxhp > oldData.maxhp);

    /// <summary>A floating number for each attribute that rose; the letter before it names the attribute's picture.</summary>
    public void onMyrolePrepertyChange(t_MainUserData oldData, t_MainUserData newData)
    {
        ShowRise('a', oldData.damage, newData.damage);
        ShowRise('b', oldData.flex, newData.flex);
        ShowRise('c', oldData.bang, newData.bang);
        ShowRise('d', oldData.puncture, newData.puncture);
        ShowRise('e', oldData.pdefence, newData.pdefence);
        ShowRise('f', oldData.maxhp, newData.maxhp);
    }

    /// <summary>
    /// Compares damage, defence, bang and flex for fire, wind and thunder. A rise in another
    /// elemental value shows no number.
    /// </summary>
    public void onMyRoleElePrepertyChange(t_MainUserData oldData, t_MainUserData newData)
    {
        ShowRise('g', oldData.ele_fire_def, newData.ele_fire_def);
        ShowRise('h', oldData.ele_wind_dmg, newData.ele_wind_dmg);
        ShowRise('i', oldData.ele_thunder_dmg, newData.ele_thunder_dmg);
        ShowRise('j', oldData.ele_fire_dmg, newData.ele_fire_dmg);
        ShowRise('k', oldData.ele_fire_bang, newData.ele_fire_bang);
        ShowRise('l', oldData.ele_thunder_bang, newData.ele_thunder_bang);
        ShowRise('m', oldData.ele_wind_bang, newData.ele_wind_bang);
        ShowRise('n', oldData.ele_wind_def, newData.ele_wind_def);
        ShowRise('o', oldData.ele_thunder_def, newData.ele_thunder_def);
        ShowRise('p', oldData.ele_fire_flex, newData.ele_fire_flex);
        ShowRise('q', oldData.ele_thunder_flex, newData.ele_thunder_flex);
        ShowRise('r', oldData.ele_wind_flex, newData.ele_wind_flex);
    }

    /// <summary>
    /// The test comes before the subtraction because the values are unsigned. From 100 to 130 with
    /// picture 'a' the text is "a30"; an equal or lower value shows nothing.
    /// </summary>
    static void ShowRise(char picture, ulong before, ulong after)
    {
        if (after > before) ProetyFloatWordMgr.getInstance().playerEffect($"{picture}{after - before}");
    }

    /// <summary>
    /// Waiting records take the life first, since the own record may still be missing. The healing
    /// text needs the old role.hp, so it is made before setHp is called, and it is left out in the
    /// arena.
    /// </summary>
    [LuaHidden]
    public void onUpdateMainUserHPMP(stMainUserUpdateHPMP message)
    {
        foreach (var waiting in WaitingRecords) waiting.hp = message.hp;
        if (OwnRecord is not { } role) return;
        if (role.hp < message.hp && !ArenaPkManager.IsInArenaScene)
            UIManager.getInstance().selfHpFloatWordMgr?.setFloatWordEffectData(ShowBloodType.SHOWTYPE_SELFADDHP, default, message.hp - role.hp, 0, null, 0,
                FloatEffectAlign.EFFECTYPEALIGN_RIGHT);
        selfPlayer!.setHp(message.hp, role.maxHp);
    }

    /// <summary>
    /// Each pair goes to the player as type and value. Without a player the values are dropped, but
    /// the event is still told.
    /// </summary>
    [LuaHidden]
    public void onPropsUserCmd(stMainPropsDataUserCmd message)
    {
        foreach (var prop in message.props) selfPlayer?.setMainDataProp(prop.type, prop.val);
        Tell(RoleEvent.UPDATE_MAIN_PROPS);
    }

    /// <summary>
    /// Refreshes the elemental values one by one and shows what rose.
    /// </summary>
    [LuaHidden]
    public void onPropsEleUserCmd(rtSendElePropUserCmd message)
    {
        if (OwnData is not { } data) return;
        // A snapshot is needed because data is the live record that the loop changes; comparing it
        // with itself would find no rise.
        var old = data.clone();
        foreach (var prop in message.props) selfPlayer!.setMainDataProp(prop.type, (uint)prop.val);
        onMyRoleElePrepertyChange(old, data);
        Tell(RoleEvent.UPDATE_MAINUSER_ELEMDATA);
    }

    /// <summary>
    /// Stores both kinds of gold through onSetUserGold, which also renews their sum, and reports a
    /// rise in diamonds to the SDK.
    /// </summary>
    [LuaHidden]
    public void updateUserGold(stRefreshGoldUserCmd message)
    {
        if (OwnData is not { } data) return;
        uint before = data.diamond;
        data.onSetUserGold(message.gold, message.timeGold);
        data.salary = message.salary;
        Tell(RoleEvent.MAINUSER_UPDATE_GOLD);
        // The unsigned difference is read as signed: from 100 to 160 gives -60, which is a rise
        // and is reported. Equal or lower amounts stop here, after listeners have been told.
        // Time-limited gold plays no part in the test.
        if ((int)(before - message.gold) >= 0 || OwnRecord is not { } role) return;
        SDKMgr.getInstance().commonCollect("", "", (int)AppConst.zone, AppConst.servername ?? "", "", (long)role.tempID, role.name, role.level, (int)message.gold, MoneyRate);
    }

    [LuaHidden]
    public void updateUserMoney(stRefreshMoneyUserCmd message)
    {
        if (OwnData is not { } data) return;
        data.bindMoney = message.bindMoney;
        Tell(RoleEvent.MAINUSER_UPDATE_MONEY);
    }

    /// <summary>
    /// The level is kept in the main data, the own record and the waiting records, so it is written
    /// to each of them; experience and end time live in the main data alone.
    /// </summary>
    [LuaHidden]
    public void updateUserVip(stRefreshVipUserCmd message)
    {
        if (OwnData is not { } data) return;
        data.vipLevel = (byte)message.vipLevel;
        data.vipExp = message.vipExp;
        data.vipEndTime = message.vipEndTime;
        if (OwnRecord is { } role) role.vipLevel = data.vipLevel;
        foreach (var waiting in WaitingRecords) waiting.vipLevel = data.vipLevel;
        Tell(RoleEvent.MAINUSER_UPDATE_VIP);
    }

    /// <summary>
    /// Type 1 turns the trial on, 2 and 3 turn it off, and 2 also opens the overdue window. Other
    /// types leave the flag alone, yet the event is told for them too.
    /// </summary>
    [LuaHidden]
    public void onVipExperience(stVipExperienceUserCmd message)
    {
        const byte begins = 1, runsOut = 2, ends = 3;
        if (selfPlayer is { } self && message.type is begins or runsOut or ends) self.isVipExperience = message.type == begins;
        if (message.type == runsOut) UIManager.getInstance().Show(UINameDict.VipOverdueTips);
        Tell(RoleEvent.MAINUSER_UPDATE_VIP);
    }

    /// <summary>
    /// The event is told even when there is no game object to store the levels in. WorldLvTip
    /// redraws on it.
    /// </summary>
    [LuaHidden]
    public void updateWorldLevel(stRefreshWorldLvCmd message)
    {
        if (GameMain.getInstance().OrNull() is { } game) (game.worldLv, game.langMaxWorldLv) = (message.worldLv, message.langMaxWorldLv);
        Tell(RoleEvent.MAINUSER_UPDATE_WORLDLV);
    }

    [LuaHidden]
    public void updatehonourValue(stRefreshHonourValue message)
    {
        if (OwnData is not { } data) return;
        data.honorValue = message.honourValue;
        Tell(RoleEvent.MAINUSER_UPDATE_HONOUR);
    }

    [LuaHidden]
    public void updateBubbleHeadFrame(stRefreshBubbleHeadFrameCmd message)
    {
        if (OwnRecord is not { } role) return;
        role.headFrame = message.headFrame;
        role.bubbleFrame = message.paopaoFrame;
        selfPlayer!.setRoleHair(message.hair);
        Tell(RoleEvent.MAINUSER_UPDATE_HEADFRAME);
    }

    /// <summary>
    /// The time is stored before onLeftPkTimeChange is called, so the player can read the new value
    /// there.
    /// </summary>
    [LuaHidden]
    public void onRefreshPkValTime(stRefreshPkValTimeCmd message)
    {
        if (OwnRecord is not { } role) return;
        role.leftPKTime = message.pkValTime;
        selfPlayer!.onLeftPkTimeChange();
        Tell(RoleEvent.MAINUSER_UPDATEPKVALTIME);
    }

    /// <summary>
    /// The two copies are set independently, as either owner may be missing. The event carries the
    /// value itself, so listeners need neither.
    /// </summary>
    [LuaHidden]
    public void onRefreshPtVip(stRefreshPTVipCmd message)
    {
        if (OwnData is { } data) data.ptVip = message.ptVip;
        if (OwnRecord is { } role) role.ptVip = message.ptVip;
        Tell(SceneEvent.UPDATE_PTVIP, message.ptVip);
    }

    /// <summary>
    /// Stores the value silently; no event follows.
    /// </summary>
    [LuaHidden]
    public void onRefreshPaymentVal(stRefreshPaymentValCmd message)
    {
        if (OwnData is { } data) data.paymentValue = message.paymentVal;
    }

    /// <summary>
    /// Concerns the player named by the message, who need not be the own one. An unknown player or
    /// one without a record is skipped.
    /// </summary>
    [LuaHidden]
    public void updateUserTeamState(stRefreshPlayTeamStateCmd message)
    {
        if (ScenePlayerManager.getInstance().getPlayer(message.dwUserID)?.roleVo is { } role) role.dwTeamState = message.teamState;
    }

    [LuaHidden]
    public void onVipStoreExp(rtNoVipStoreExpUserCmd message)
    {
        if (selfPlayer is { } self) self.vipStoreExp = message.storeExp;
        Tell(RoleEvent.UPDATE_USEREXPSTORE);
    }

    [LuaHidden]
    public void onRoleJumpValueService(stJumpValueUserCmd message)
    {
        if (selfPlayer is { } self) self.jumpValue = message.xingli;
        Tell(RoleEvent.UPDATE_JUMPVALUE_BACK);
    }

    /// <summary>For scripts: the command itself has no subscriber.</summary>
    [LuaHidden]
    public void onRoleJumpDefService(stJumpDefUserCmd message)
    {
        if (selfPlayer is { } self) self.jumpDef = message.jumpdef;
        Tell(RoleEvent.UPDATE_JUMPDEF_BACK);
    }

    [LuaHidden] public void onRefreshHuanCaiVal(stRefreshHuanCaiValCmd message) => selfPlayer?.setHuanCaiValue(message.huanCaiVal);

    /// <summary>
    /// The signed cast keeps losses readable: from 500 to 450 the text is "-50". An unchanged
    /// amount shows no text but still tells listeners.
    /// </summary>
    [LuaHidden]
    public void onFightSoulRspd(stFightSoulDataUserCmd message)
    {
        if (OwnData is not { } data) return;
        int gain = (int)(message.fightSoul - data.fightSoul);
        data.fightSoul = message.fightSoul;
        if (gain != 0) ExpFloatWordMgr.getInstance().playerEffect(gain.ToString(), ShowBloodType.SHOWTYPE_FIGHTSOUL);
        Tell(PropEvent.UPDATE_FIGHTSOUL_CHANGE);
    }

    [LuaHidden]
    public void onEleSoulChangeDataRspd(stEleSoulDataUserCmd message)
    {
        if (OwnData is not { } data) return;
        data.elementSoulScore = message.elementSoulScore;
        Tell(RoleEvent.MAINUSER_UPDATE_ELEMENTSOUL_SCORE, message.elementSoulScore);
    }

    /// <summary>
    /// The gain is worked out before the stored score is overwritten; a gain of 0 shows nothing,
    /// but the event still goes out.
    /// </summary>
    [LuaHidden]
    public void onXXLScoreRspd(stXiaoXiaoLeScoreUserCmd message)
    {
        if (OwnData is not { } data) return;
        uint gain = unchecked(message.xxlScore - data.xxlScore);
        data.xxlScore = message.xxlScore;
        if (gain != 0) ShowScore(gain);
        Tell(PropEvent.UPDATE_XXLSCORE_CHANGE);
    }

    /// <summary>
    /// Draws at a fixed place, not at the player as onFirstActiveScoreChange does.
    /// </summary>
    internal static void ShowScore(uint gain) =>
        UIManager.getInstance().proetyFloatWordMgr?.setFloatWordEffectData(ShowBloodType.SHOWTYPE_XXL_SCORE_ADD, scorePosition, gain, 0, null, 0,
            FloatEffectAlign.EFFECTYPEALIGN_RIGHT);

    [LuaHidden] public void onTimeSyncRspd(stTimeSyncRspdCmd message) => DataManager.getInstance().setTimeSyncRspd(message);
    /// <summary>
    /// Only the arrival counts; the content of the message is not read.
    /// </summary>
    [LuaHidden] public void onNewRoleFirstEnter(BaseRespond message) => DataManager.getInstance().m_isNewCreatePlay = true;

    /// <summary>The share of all players that stand at this place or below, in thousandths.</summary>
    [LuaHidden]
    public void onLevelUpdate(stSortListUserCmd message) =>
        doUpgradeAni(message.place == 0 || message.totalSize == 0 ? 1 : (int)((message.totalSize + 1f - message.place) / message.totalSize * 1000));

    /// <summary>
    /// The rate is in thousandths as onLevelUpdate works it out: place 51 of 200 gives (201 - 51) /
    /// 200 * 1000 = 750, and first place gives 1000. A place or total of 0 gives 1.
    /// </summary>
    public void doUpgradeAni(int rate) => UIManager.getInstance().Show(UINameDict.UpgradeShowUI, rate);

    /// <summary>
    /// Redraws the score title of an avatar in the scene. Only a player with a record also keeps
    /// the score; an avatar that isn't present is skipped.
    /// </summary>
    [LuaHidden]
    public void onFirstActiveChange(rtScoreTitleNineFirstUnderHeavenUserCmd message)
    {
        if (World.getInstance().getSceneAvatar(1, message.tempid) is not { } avatar) return;
        if (avatar is PlayerBase { roleVo: { } role }) role.shiftKingCityScore = message.score;
        avatar.updateScoreTitle(message.score);
    }

    [LuaHidden]
    public void onFirstActiveScoreChange(rtScoreChangeFirstUnderHeavenUserCmd message)
    {
        const byte gained = 1;
        if (selfPlayer is not { } self) return;
        var ui = UIManager.getInstance();
        // Half the collider's height above the position puts the number at the middle of the body;
        // the world point is then turned into a canvas position.
        var chest = self.getPos();
        chest.Y += self.GetBoxColliderHeight() / 2;
        // Mode 1 counts as a gain and each other mode as a loss.
        ui.bloodEffMgr?.setFloatWordEffectData(message.mode == gained ? ShowBloodType.SHOWTYPE_SCORE_ADD : ShowBloodType.SHOWTYPE_SCORE_SUB,
            ui.WorldPointToCanvasPos(chest), message.score, 0, null, 0, FloatEffectAlign.EFFECTYPEALIGN_RIGHT);
    }
}
