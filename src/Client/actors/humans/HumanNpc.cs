/*
 * Runs a scene figure with a player's look and an NPC's life, fed by two records. UpdateData takes
 * the NPC record, which gives hit points, position and the table row; serHumandata takes the human
 * record, which gives master, pet type and quality. The row's type decides whether the figure is a
 * statue, and only otherwise can the pet type make it an incarnation. Scale, parent node, titles,
 * name colour and hiding all branch on those two tests, so their results change as the records
 * arrive. Clear drops both records before the base cleans up.
 */
namespace Client;

/// <summary>
/// An NPC that looks like a player: another self that a player left in the scene, the statue of one, or the king of the
/// city. Its look is a role record, its life an NPC record.
/// </summary>
[LuaVisible]
public sealed class HumanNpc : PlayerBase
{
    const float StatueScale = 2, KingScale = 1.5f;

    t_MapNineHumanNpcData? humanData;
    NpcVo? _npcData;
    NpcBaseCfgData? _npcCfg;
    bool isFatigueType;

    public NpcVo? npcData
    {
        get => _npcData;
        set
        {
            // The table row is cached from the record's baseId, so it is dropped when Replace
            // reports a change and looked up again on the next read of npcCfg.
            if (SceneElementBaseVo.Replace(ref _npcData, value)) _npcCfg = null;
        }
    }

    public NpcBaseCfgData? npcCfg => _npcCfg ??= _npcData == null ? null : GameTblManager.getInstance().getNpcBaseCfgData(_npcData.baseId);

    public bool getIsFatigueType() => isFatigueType;
    /// <summary>Also before its record has come: nobody takes a statue for an enemy.</summary>
    public bool GetCanNotBeAttack() => npcCfg?.isMonster() != true;
    public t_MapNineHumanNpcData? getHumanData() => humanData;

    bool IsPlayersSelf => (PetType)(humanData?.getPetType() ?? 0) is PetType.PET_INCARNATION1 or PetType.PET_INCARNATION2;
    public bool isMounumentNpc() => npcCfg?.type == (int)NPCTYPE.NpcType_DiaoXiang;
    public bool isIncarnation() => !isMounumentNpc() && IsPlayersSelf;
    public bool IsImperialCityKing() => humanData is { isImperialCityKing: not 0 };
    public override ulong getMasterID() => humanData?.masterID ?? 0;
    /// <summary>
    /// A master id of 0 means no master and never counts as own, even if the player's own id were 0
    /// too.
    /// </summary>
    bool IsOwn => getMasterID() is var master and not 0 && GameMain.getInstance().OrNull()?.m_SelfPlayer.tempId == master;

    static bool MapHidesIncarnations => World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)EMapOptMark.HideIncarnation) == true;

    /// <summary>
    /// The record is stored first because the incarnation test reads it. A statue stops there: it
    /// is neither hidden by the map nor given a quality icon.
    /// </summary>
    public void serHumandata(t_MapNineHumanNpcData? data)
    {
        humanData = data;
        if (isMounumentNpc()) return;
        if (isIncarnation() && MapHidesIncarnations) setVisible(false, EShieldType.GlobalShield);
        refreshQualityIcon();
    }

    /// <summary>
    /// Needs both the human record and a title, which may come in either order. It is therefore
    /// called from serHumandata and from onAddTitle, and the earlier call returns without effect.
    /// Quality 0 has no icon.
    /// </summary>
    public void refreshQualityIcon()
    {
        if (!isIncarnation() || titleUUid == NoTitle || humanData!.quality == 0) return;
        Titles?.UpdateGameAvatar(this);
        Titles?.setNameLeftIconImg(titleUUid, true, $"UITexture/common/IncarnationQuality_{humanData.quality}.png");
    }

    /// <summary>
    /// The record goes in first, since the row, the fatigue flag and the name colour are read
    /// through it. A dead figure keeps its place, though its hit points are still updated.
    /// </summary>
    public void UpdateData(NpcVo npcVo)
    {
        npcData = npcVo;
        if (npcCfg is { } row) isFatigueType = GameMain.getInstance().OrNull()?.npcIsFatigueType(row) == true;
        roleVoChangeCall?.Invoke(this);
        setHp(npcVo.hp, npcVo.maxHp);
        updateHpBarAndNameColor();
        if (!_isDeath) updatePosition(MapLoader.gridToPos3DX(npcVo.x), MapLoader.gridToPos3DY(npcVo.y));
    }

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        // Before the body is measured: the name stands above its head.
        if (dirGameObject.Alive() && (isMounumentNpc() ? StatueScale : IsImperialCityKing() ? KingScale : 0) is > 0 and var scale)
            dirGameObject.Transform.LocalScale = new(scale);
        base.OnCreate(proxy);
        if (!transGameObject.Alive() || Model is not { } model) return;
        FollowMoves(model, onMoveStart);
        if (ListNode().OrNull() is { } list) transGameObject.Transform.SetParent(list, true);
    }

    /// <summary>
    /// Null leaves the figure under the parent it already has, as for the king or an ordinary human
    /// NPC.
    /// </summary>
    Transform? ListNode()
    {
        var world = World.getInstance();
        if (isMounumentNpc()) return world.otherNpcListTransform;
        if (!isIncarnation()) return null;
        return IsOwn ? world.petListTransIncarnation : world.playerListTransIncarnation;
    }

    [LuaHidden]
    public void onMoveStart(Vector3 p)
    {
        if (!_isDeath) playRun(false);
    }

    [LuaHidden]
    public override void onAddTitle()
    {
        base.onAddTitle();
        refreshQualityIcon();
    }

    /// <summary>
    /// Pet lists let go of this figure before its records are dropped and the base clears it.
    /// </summary>
    public override void Clear()
    {
        ScenePlayerManager.getInstance().forgetPet(this);
        humanData = null;
        npcData = null;
        base.Clear();
    }

    public override bool canMove() => true;

    public override string getName() =>
        IsPlayersSelf && roleVo is { } role ? $"<color=#FF00B9>{Wording.Of("【化身】")}</color>{UIMiscUtils.getRoleShowName(role.name)}" : base.getName();

    /// <summary>
    /// Harmless is used without a table row, or for a monster that the player cannot attack.
    /// Otherwise a colour from AskText wins over the row's own, while an incarnation is coloured
    /// like a player.
    /// </summary>
    [LuaHidden]
    public override string getNameColor()
    {
        const string Harmless = "3f9b1a";
        if (isIncarnation()) return base.getNameColor();
        if (npcCfg is not { } row || (row.isMonster() && GameMain.getInstance().OrNull()?.m_SelfPlayer.isCanAttackTarget(this) == false)) return Harmless;
        return AskText("getNameColor") is { Length: > 0 } color ? color : row.getNpcNameColor();
    }

    public override string getGuildName(bool needShowAlliance) => "";
    public override string getMateName() => "";
    public override int getTitle() => isIncarnation() ? 0 : roleVo?.titleID ?? 0;
    public override int getTempTitleId() => isMounumentNpc() ? roleVo?.titleID ?? 0 : base.getTempTitleId();
    public override bool forceShowTitle() => isIncarnation();

    /// <summary>
    /// Writes the values back into the NPC record, so that whoever reads npcData sees the same hit
    /// points as the bar.
    /// </summary>
    public override void setHp(ulong curHp, ulong maxHp)
    {
        base.setHp(curHp, maxHp);
        if (_npcData is { } record) (record.hp, record.maxHp) = (curHp, maxHp);
    }

    /// <summary>
    /// A statue is never hidden. A map that hides incarnations hides the player's own as well;
    /// apart from that, one's own figure is exempt from the general shield.
    /// </summary>
    [LuaHidden]
    public override bool getGlobalShieldState() =>
        !isMounumentNpc() && ((isIncarnation() && MapHidesIncarnations) || (!IsOwn && base.getGlobalShieldState()));

    /// <summary>
    /// The event goes out after the base has done its work, and only for the Init cause, so other
    /// causes do not announce the figure again.
    /// </summary>
    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        base.chectAvatarGameNode(cause);
        if (cause == enumLoadCause.Init) EventManager.getInstance().Send(SceneEvent.ADD_HUMANNPC, this);
    }

    public override void refreshGuildBattleSideImg()
    {
        if (!isIncarnation()) base.refreshGuildBattleSideImg();
    }
}
