/*
 * Decides whether an NPC is hidden, on which layer it is drawn and which movement clips it plays.
 * Movie elements bypass the hiding rules and the layer cache. setBattleTime records the fight
 * state that OnMoveStart later reads, and updateMovePos ends a delayed appearance.
 */
namespace Client;

// When an NPC shows, on which layer, and what it plays.
public partial class SceneMonster
{
    /// <summary>The player's setting that hides monsters.</summary>
    const int HideMonsters = 4;

    // By NPC kind; the scripts are asked once.
    static readonly Dictionary<uint, int> layerIdDict = [];

    // Held back until it stands where it belongs.
    bool delayShowModelMark;
    bool isBattleTime;

    [LuaHidden]
    public override bool getGlobalShieldState()
    {
        if (_npcData is not { isMovieElement: false } record) return false;
        // The order is the priority: low consumption mode, then a hidden master for pets, then the
        // script, and the player's setting only when the script gives no boolean.
        if (GameMain.enableLowConsumpt()) return true;
        if (record.petVo is { } pet && ScenePlayerManager.getInstance().getPlayer(pet.masterID)?.isHidde() == true) return true;
        return Ask("getGlobalShieldState") is bool answer ? answer : SettingDataBase.getInstance().isShield(HideMonsters);
    }

    /// <summary>The mark above the head goes with its owner.</summary>
    [LuaHidden]
    public override void onVisibleStateUpdate()
    {
        base.onVisibleStateUpdate();
        currTaskStateEffect?.SetActive(isVisible());
    }

    [LuaHidden]
    public override int getLayerId()
    {
        if (_npcData is not { isMovieElement: false } record) return EngineConfig.movieLayerId;
        // The cache is static and keyed by baseId, so the first answer holds for all NPCs of that
        // kind, the fallback enemy layer included. A script answer must not depend on the single
        // NPC.
        if (!layerIdDict.TryGetValue(record.baseId, out int layer)) layerIdDict.Add(record.baseId, layer = AskNumber("getLayerId") ?? EngineConfig.enemyLayerId);
        return layer;
    }

    [LuaHidden] public override bool needAttachShadow() => true;

    public override void updateMovePos()
    {
        base.updateMovePos();
        if (!delayShowModelMark) return;
        // Cleared first, so the NPC is released only once, after the base class has updated the
        // position.
        delayShowModelMark = false;
        setVisible(true, EShieldType.DelayShow);
    }

    public override void playIdle(bool force)
    {
        if (!avatarAni.Alive()) return;
        m_sceneHorseObjectRes?.playAni("idle", AnimatorCulling.Stops);
        avatarAni.PlayIdle(true, true);
    }

    bool ChangesForFights => npcCfg?.specialAni.isBitUse((int)NpcBaseCfgData.ESpecialAni.AttackState) == true;

    [LuaHidden]
    public void OnMoveStart(Vector3 p)
    {
        // An NPC with the AttackState bit plays no run clip outside a fight.
        if (!avatarAni.Alive() || _isDeath || (ChangesForFights && !isBattleTime)) return;
        avatarAni.PlayRun(false);
        m_sceneHorseObjectRes?.playAni("run", AnimatorCulling.Stops);
    }

    [LuaHidden]
    public override void setBattleTime(bool enterBattleState)
    {
        // Stored for all NPCs, but the idle switch and the script call below are only for those
        // with the AttackState bit.
        isBattleTime = enterBattleState;
        base.setBattleTime(enterBattleState);
        if (!ChangesForFights) return;
        if (avatarAni.Alive())
        {
            avatarAni.switchIdleAniStateToFight(enterBattleState ? AvatarAnimation.IDLE_TYPE.FIGHT : AvatarAnimation.IDLE_TYPE.NOMARL);
            avatarAni.PlayAttackStateChange(enterBattleState);
        }
        tryCallLuaFunction("setBattleTime", enterBattleState);
    }
}
