namespace Client;

public delegate void OnRoleVoChange(PlayerBase player);
public delegate void OnAreaChange(PlayerBase player);

/// <summary>
/// Everything that looks like a player: others, the own one, people and the fighters of the arena. The server's record says
/// what it wears and rides; each part is loaded on its own and hangs on the body's bones.
/// </summary>
[LuaVisible]
public partial class PlayerBase : GameAvatar
{
    const int FriendWeight = 10000, GuildWeight = 1000;

    RoleVo? _roleVo;

    /// <summary>Called at the end of each <see cref="setRoleVo"/>.</summary>
    [LuaHidden] public OnRoleVoChange? roleVoChangeCall;
    /// <summary>Called when the role enters or leaves a zone that is absolutely safe.</summary>
    [LuaHidden] public OnAreaChange? roleAreaChangeCall;

    protected bool inAbsoluteSafeArea = true;
    protected byte oldShipRank;
    protected ushort oldShipStar;

    /// <summary>Players with a higher value show first when only some may.</summary>
    public int weight;
    /// <summary>The boss that this player owns; 0 for none.</summary>
    public uint belongMonsterId;
    /// <summary>Bits of <see cref="AvatarGuiseCfg.EResType"/>.</summary>
    public int curAvatarResType { get; protected set; }

    public RoleVo? roleVo
    {
        get => _roleVo;
        set => SceneElementBaseVo.Replace(ref _roleVo, value);
    }

    /// <summary>Takes over what the server says now. May come at any time, also with the record that is bound already.</summary>
    public virtual void setRoleVo(RoleVo newRoleVo)
    {
        var oldFollow = getFollowType();
        ulong oldTribe = getTribeID();
        var oldStates = roleVo?.states;
        roleVo = newRoleVo;
        tempId = newRoleVo.tempID;
        if (expandData == null) initExpandData();

        var look = newRoleVo.sculpt;
        curAvatarResType = GameTblManager.getInstance().getAvatarGuiseCfg(look.mapUseModelId != 0 ? look.mapUseModelId : look.bodyId)?.resTypeState.getStateValue() ?? 0;
        // Guild, team and looks decide who is an enemy, and the record may have been changed in place.
        m_enemyState = EEnemyState.UnKnow;
        if (!newRoleVo.isMovieElement)
        {
            // A first body that is being made takes them up by itself. One that is exchanged because a state has ended does not.
            bool created = IsCreated();
            StateManager.getInstance().EndMissedStates(this, oldStates);
            if (created) StateManager.getInstance().processStateEffect(this, newRoleVo.states);
        }
        // Its revival may have gone unheard.
        if (_isDeath && !IsHaveState(StateDict.USTATE_DEATH)) OnRelive();
        if (IsHaveState(StateDict.USTATE_MOVEBRICK)) moveBrickState = true;
        if (titleUUid != NoTitle)
        {
            Titles?.UpdateGameAvatar(this);
            refreshGuildBattleSideImg();
            refresPlatVipImg();
        }
        onPlayerFollowTypeChange(oldFollow);
        setWeight();
        refreshSculpt();
        if (!isMainRole() && isMorphing && morphBodyId != 0 && checkMorphState() == 0) EndMorph();
        MarkReConnectDel(false);
        if (isMainRole() && oldTribe != newRoleVo.tribeID)
        {
            SceneNpcManager.getInstance().updateAllMonsterHpBarAndNameColor();
            ScenePlayerManager.getInstance().updateAllPlayerrHpBarAndNameColor();
        }
        roleVoChangeCall?.Invoke(this);
        jumpDispear = false;
        if ((newRoleVo.shipRank, newRoleVo.shipStar) != (oldShipRank, oldShipStar))
        {
            (oldShipRank, oldShipStar) = (newRoleVo.shipRank, newRoleVo.shipStar);
            if (MapHasMark(EMapOptMark.TitleShowWarShipStar)) updateHpBarAndNameColor();
        }
        tryCallLuaFunction("setRoleVo", newRoleVo);
    }

    [LuaHidden]
    public void setWeight()
    {
        if (roleVo is not { } role) return;
        if (role.stamp != 0)
        {
            weight = 1;
            return;
        }
        ulong ownGuild = GameMain.getInstance().OrNull()?.m_SelfPlayer.roleVo?.dwGuildID ?? 0;
        weight = role.level + (SettingDataBase.getInstance().isMyFriend(role.tempID) ? FriendWeight : 0)
            + (ownGuild != 0 && ownGuild == role.dwGuildID ? GuildWeight : 0);
    }

    /// <summary>After each move: whether the role stands in a zone that is absolutely safe.</summary>
    public void updateArea()
    {
        if (roleVo is not { } role) return;
        bool inside = ZjGridManager.GetInstance().CheckNodeAreaMark((int)role.x, (int)role.y, (int)TitleRectType.ZONE_ABSOLUTE_SAFE);
        if (inside == inAbsoluteSafeArea) return;
        inAbsoluteSafeArea = inside;
        m_enemyState = EEnemyState.UnKnow;
        roleAreaChangeCall?.Invoke(this);
        tryCallLuaFunction("updateArea");
    }

    public bool isInAbsoluteArea() => inAbsoluteSafeArea;

    public RoleVo? getRoleVo() => roleVo;
    public override SceneElementBaseVo? getElementBaseVo() => roleVo;
    public string getRoleName() => roleVo?.name ?? "";
    public override byte[]? getStateArray() => roleVo?.states;
    public override byte getEntryType() => 1;
    public override ushort getJob() => roleVo?.type ?? 0;
    public ushort getJob(bool isUseMainJob) => isUseMainJob && IsJobNirvana() ? roleVo!.mainJob : getJob();
    /// <summary>One of the advanced jobs.</summary>
    public bool IsJobNirvana() => getJob() > 4;

    public string GetJobName()
    {
        if (roleVo is not { } role) return "";
        return AskText("GetJobName") ?? JobType.getJobName(role.type, role.sculpt.turntimes);
    }

    public int getReincarnateLevel() => roleVo?.sculpt.turntimes ?? 0;
    public EFollowType getFollowType() => roleVo?.followType ?? EFollowType.None;
    public bool checkFollowState(EFollowType state) => roleVo?.followType == state;
    public bool checkFollowState(int state) => checkFollowState((EFollowType)state);

    public override bool IsHaveState(int state) => roleVo?.states is { } states && (uint)state < (uint)states.Length && states[state] != 0;
    public bool IsHaveState(StateDict state) => IsHaveState((int)state);

    public override int getTitle()
    {
        if (roleVo is not { } role) return 0;
        return AskNumber("checkTitleID") ?? role.titleID;
    }

    public override int getTempTitleId() => roleVo?.tempTitle ?? base.getTempTitleId();
    public override AvatarTitleType getAvtarTitleType() => this is HumanNpc ? AvatarTitleType.HUMANNPC_TITLE : AvatarTitleType.PLAYER_TITLE;
    [LuaHidden] public override int getProgressBarShowType() => AskNumber("getProgressBarShowType") ?? 1;
    [LuaHidden] public override uint getFightSoulId() => roleVo?.sculpt.fightSoulId ?? 0;

    public override void setTribeID(ulong tribeID)
    {
        base.setTribeID(tribeID);
        if (roleVo is { } role) role.tribeID = tribeID;
    }

    public override ulong getTribeID() => roleVo?.tribeID ?? 0;

    /// <summary>Whose companion this is; 0 for a real player.</summary>
    public virtual ulong getMasterID() => 0;
    public virtual bool isArenaPlayer() => false;
    /// <summary>The own player's arrival on a map still plays.</summary>
    public virtual bool isPlayEnterMapEffect() => false;
    public virtual int getRunSoundID() => 0;

    public GameAvatar? getPetGameAvatar(PetType petType) => ScenePlayerManager.getInstance().getPlayerPetInfo(tempId, false)?.getPetElement(petType);

    static bool MapHasMark(EMapOptMark mark) => World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)mark) == true;
}
