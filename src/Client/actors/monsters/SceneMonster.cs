namespace Client;

/// <summary>
/// Every NPC that isn't built like a player: monsters, the people of a town, what can be gathered, and pets. The server's
/// record says where it is and how it feels, the NPC table what it is.
/// </summary>
[LuaVisible]
public partial class SceneMonster : GameAvatar
{
    /// <summary>Writes each change of the reasons to stay to the log on the screen.</summary>
    public static bool debugDeathMark;

    NpcVo? _npcData;
    NpcBaseCfgData? _npcCfg;
    // Reasons to stay in the scene: bits of NpcDeleteState.
    BitStateUtil removeMark;
    DeathCastEffct? deathCastEffct;
    bool isFatigueType, canNotBeAttack;

    /// <summary>The model is there at once.</summary>
    public bool syncLoad;
    /// <summary>The player that this boss belongs to.</summary>
    public ObjLockOwner? objLockOwner;

    public NpcVo? npcData
    {
        get => _npcData;
        set
        {
            if (SceneElementBaseVo.Replace(ref _npcData, value)) _npcCfg = null;
        }
    }

    public NpcBaseCfgData? npcCfg => _npcCfg ??= _npcData == null ? null : GameTblManager.getInstance().getNpcBaseCfgData(_npcData.baseId);

    protected NPCTYPE Kind => (NPCTYPE)(npcCfg?.type ?? 0);
    NpcPetSampleVo? Pet => _npcData?.petVo;
    PetType PetKind => (PetType)(Pet?.pet_type ?? 0);
    bool IsOwnPet => Pet is { } pet && GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self && self.tempId != 0 && pet.masterID == self.tempId;

    public virtual void initData(NpcVo data)
    {
        npcData = data;
        tempId = data.tempID;
        initExpandData();
        if (!data.isMovieElement)
        {
            delayShowModelMark = true;
            setVisible(false, EShieldType.DelayShow);
        }
        // The master's pet set shows it.
        if (npcCfg?.isPet() == true) setVisible(false, EShieldType.SingleShield);
        SetDeathMark(NpcDeleteState.ServerRemove, true);
        tryCallLuaFunction("initData", data);
    }

    public virtual void UpdateData(NpcVo? data)
    {
        var oldStates = _npcData?.states;
        if (data != null) npcData = data;
        if (_npcData is not { } record) return;
        if (reConnectDelMark && IsCreated())
        {
            StateManager.getInstance().EndMissedStates(this, oldStates);
            StateManager.getInstance().processStateEffect(this, record.states);
        }
        EndWay();
        updateAvatarPos();
        if (titleUUid != NoTitle) Titles?.UpdateGameAvatar(this);
        if (record.petVo is { } pet)
        {
            if (transGameObject.Alive()) transGameObject.Name = $"NpcPos_{pet.masterID}";
            specialNpc(record);
            refreshMoveControl();
        }
        MarkReConnectDel(false);
        if (hasLuaFunction("UpdateData")) tryCallLuaFunction("UpdateData", data);
    }

    /// <summary>Adds or takes a reason to stay. Without the last one the NPC leaves and is kept for reuse.</summary>
    public void SetDeathMark(NpcDeleteState state, bool isAddState)
    {
        bool stayed = removeMark.isUse();
        removeMark.setState(isAddState, (int)state);
        if (debugDeathMark) ShowDebugInPhone.HangleUserLog($"set death mark npc:{tempId} state:{state} isAddState:{isAddState} state:{removeMark.getStateValue()}");
        tryCallLuaFunction("SetDeathMark", (int)state, isAddState);
        if (isAddState || !stayed || removeMark.isUse()) return;
        Clear();
        GamePoolManager.getInstance().RecycleObject(this);
    }

    public void setDeathCastEffct(DeathCastEffct? value) => deathCastEffct = value;
    // Whoever turned it would end its flight, and with that nobody would take it away.
    public override bool isLockDirAndPos() => removeMark.isBitUse((int)NpcDeleteState.DeathCastEffct);

    public bool getIsFatigueType() => isFatigueType;
    /// <summary>Whatever is no monster.</summary>
    public bool GetCanNotBeAttack() => canNotBeAttack;
    public static bool targetIsVisitNpc(uint npcBaseID) =>
        GameTblManager.getInstance().getNpcBaseCfgData(npcBaseID) is { } row && (row.isFunctionNpc() || row.isResourceNpc());
    public bool needLockAttackDir() => npcCfg?.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.LockAtcDir) == true;

    public override SceneElementBaseVo? getElementBaseVo() => _npcData;
    public override byte[]? getStateArray() => _npcData?.states;
    public override byte getEntryType() => 0;
    public override bool IsHaveState(int state) => _npcData?.states is { } states && (uint)state < (uint)states.Length && states[state] == 1;
    [LuaHidden] public override string getUseModelName() => npcCfg?.modelName ?? "";
    public override ulong getTribeID() => _npcData?.tribeID ?? 0;

    public override void setTribeID(ulong tribeID)
    {
        base.setTribeID(tribeID);
        if (_npcData is { } record) record.tribeID = tribeID;
        updateHpBarAndNameColor();
        tryCallLuaFunction("setTribeID", tribeID);
    }

    public override Vector2 GetRealGridPos() => _npcData is { } record ? new(record.x, record.y) : default;
    public override bool canMove() => !ArenaPkManager.IsInArenaScene;

    public virtual void updateMonsterPosition()
    {
        if (ArenaPkManager.IsInArenaScene) return;
        EndWay();
        updateAvatarPos();
    }

    [LuaHidden]
    public override void setSkillTargetDir(IMagicProxy? dstAvatar)
    {
        if (!needLockAttackDir()) base.setSkillTargetDir(dstAvatar);
    }

    public override void OnDeath()
    {
        base.OnDeath();
        ClearTitle();
        clearFabaoBubble();
    }
}
