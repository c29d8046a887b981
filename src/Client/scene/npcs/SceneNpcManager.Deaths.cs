/*
 * Handles NPC deaths, the display of boss owners and the notices of first boss kills. onNpcDeath
 * plays the death, asks World to remove the avatar and then tells listeners. SetOwner stores an
 * owner and passes it to updateNpcBlone, which refreshes the players' display. A first-kill notice
 * is shown at once or waits in bossFirstKillList, and updateNextBossKiller and onUIClose each try
 * to show the next one through nextActionBossFirstKill.
 */
namespace Client;

// Deaths, owners of bosses, and the notices of first kills.
public sealed partial class SceneNpcManager
{
    /// <summary>
    /// Notices need at least FirstNoticeLevel: a player of level 89 gets none, one of level 90
    /// does.
    /// </summary>
    const int BossDeathCamera = 2, FirstNoticeLevel = 90;

    /// <summary>Notices that wait until nothing covers the screen.</summary>
    public readonly List<BossFirstKillVo> bossFirstKillList = [];

    /// <summary>The body stays until the server removes it and its death has been shown.</summary>
    [LuaHidden]
    public void onNpcDeath(stNpcDeathUserCmd death)
    {
        // Without an own player this is false, and the death is handled as somebody else's kill.
        bool own = Self is { } self && death.dwAttTempID == self.tempId;
        if (getNpcByTempId(death.dwNpcTempID) is { npcData: { } record } monster)
        {
            if (own) CameraManager.getInstance().setSkillCameraConfigBySkillId(record.baseId, BossDeathCamera);
            monster.OnDeath();
            if (monster.npcCfg is { } row)
            {
                ShowDeath(monster, row, death);
                if (own && row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.MovieNpc)) Tell(SceneEvent.MOIVEMONSTER_DEATH, record.baseId);
            }
            // Comes after ShowDeath, so a running death effect has already set its mark when the
            // removal is requested.
            World.getInstance().onSceneRemoveAvatar(death.dwNpcTempID);
            MainPlayer.MonsterDeathCount++;
            Tell(SceneEvent.MONSTER_DEATH, record.baseId);
        }
        else if (World.getInstance().getSceneAvatar(0, death.dwNpcTempID) is HumanNpc human)
        {
            human.OnDeath();
            World.getInstance().onSceneRemoveAvatar(death.dwNpcTempID);
        }
        // Sent even if the id matched neither a monster nor a human NPC.
        Tell(SceneEvent.KILL_MONSTER, death);
    }

    /// <summary>Some skills throw their victims away; else the monster falls.</summary>
    static void ShowDeath(SceneMonster monster, NpcBaseCfgData row, stNpcDeathUserCmd death)
    {
        // Without a model that is active in the scene no effect plays and no death mark is set.
        if (monster.assetGameObject?.getInstObj().OrNull() is not { ActiveInScene: true } model) return;
        // The rate is a chance from 0 to 1: with 0.3 a draw of 0.25 throws the body and 0.5
        // doesn't. The first test keeps a rate of 0 from winning on a draw of 0. Once the throw is
        // drawn, the other effect isn't tried, even if the skill has no cast path.
        if (row.deathCastRate > 0 && row.deathCastRate >= Rng.Float(0, 1))
        {
            if (GameTblManager.getInstance().getSkillCfgVo(death.skillID, 1) is { castPath: not 0 } skill
                && model.GetOrAdd<DeathCastEffct>().PlayDeathCast(monster, death, skill.castPath)) monster.SetDeathMark(NpcDeleteState.DeathCastEffct, true);
        }
        else if (model.GetOrAdd<MonsterDeathEffect>().playDeathEffect(monster, row.deathMagicID, row.modelName))
            monster.SetDeathMark(NpcDeleteState.MonsterDeathEffect, true);
    }

    /// <summary>
    /// A null boss is allowed: nothing is stored, but the owner still reaches updateNpcBlone.
    /// </summary>
    void SetOwner(SceneMonster? boss, ObjLockOwner owner)
    {
        if (boss != null) boss.objLockOwner = owner;
        updateNpcBlone(owner);
    }

    public void updateNpcBlone(ObjLockOwner owner)
    {
        // Bosses with either of these marks, and ids without a row, neither refresh the players
        // nor send the event.
        if (GameTblManager.getInstance().getNpcBaseCfgData(owner.npcId) is not { } row || row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ShareBoss)
            || row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ALLPICKBOSS)) return;
        // A missing GameMain counts as not hidden. The event below goes out for other NPC types
        // too.
        if (row.type == (int)NPCTYPE.NpcType_BigBoss && GameMain.getInstance().OrNull()?.isHideBlone != true) Players.updateAllPlayerBlone(owner);
        Tell(NpcEvent.UPDATE_BOSS_OWEN, owner);
    }

    /// <summary>
    /// Ignores the own player's kills, since the notice is about others, and returns true on every
    /// path.
    /// </summary>
    bool updateAddBossKiller(string eventName, object? data)
    {
        if (Self is not { mainData: { } own } self || data is not stBossFirstKillInfoUserCmd { bossFirstKillvo: { } kill }) return true;
        if (kill.killerId == own.tempID || self.level < FirstNoticeLevel) return true;
        if (isCanShowBossKiller()) UIManager.getInstance().Show(UINameDict.bossFirstKill, kill);
        else bossFirstKillList.Add(kill);
        return true;
    }

    /// <summary>
    /// A notice already on screen also blocks, so they appear one at a time. Without a current map
    /// the map test doesn't block.
    /// </summary>
    [LuaHidden]
    public bool isCanShowBossKiller()
    {
        var ui = UIManager.getInstance();
        return !ui.IsShow(UINameDict.UIFrame) && !ui.IsShow(UINameDict.GuideSelect) && !ui.IsShow(UINameDict.bossFirstKill)
            && !(GameMain.getInstance().OrNull()?.currMapVo is { } map && DataManager.getInstance().bossKillForbiddrenMapDic.ContainsKey(map.mapId));
    }

    [LuaHidden]
    public void nextActionBossFirstKill()
    {
        // The first entry is only looked at here and stays in the list if it can't be shown yet.
        // With A and B waiting, one successful call shows A and leaves B for the next.
        if (bossFirstKillList is not [var next, ..] || !isCanShowBossKiller()) return;
        bossFirstKillList.RemoveAt(0);
        UIManager.getInstance().Show(UINameDict.bossFirstKill, next);
    }

    bool updateNextBossKiller(string eventName, object? data)
    {
        nextActionBossFirstKill();
        return true;
    }

    bool onUIClose(string eventName, object? data)
    {
        // These two windows block notices in isCanShowBossKiller, so closing one may let a waiting
        // notice through.
        if (data is UINameDict.GuideSelect or UINameDict.UIFrame) nextActionBossFirstKill();
        return true;
    }
}
