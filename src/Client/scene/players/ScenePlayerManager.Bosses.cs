namespace Client;

// Whose boss it is: the owner, or every member of the owning team, carries a mark above the head.
public sealed partial class ScenePlayerManager
{
    const byte NoOwner = 0, OnePlayer = 1, OneTeam = 2;

    /// <summary>The boss has a new owner.</summary>
    public void updateAllPlayerBlone(ObjLockOwner owner)
    {
        if (owner.type == NoOwner) removeBloneTitle(owner.npcId);
        if (owner.type is not (OnePlayer or OneTeam)) return;
        foreach (var player in getPlayerObjList()) Mark(player, owner);
        if (Self is { } self) Mark(self, owner);
    }

    /// <summary>Compares the player with every boss in sight that has an owner.</summary>
    [LuaHidden]
    public void checkPlayrBlone(PlayerBase player)
    {
        foreach (var monster in SceneNpcManager.getInstance().getMonsterObjList())
            if (monster.objLockOwner is { } owner) checkOnePlayer(player, owner);
    }

    public void checkOnePlayer(PlayerBase player, ObjLockOwner owner)
    {
        if (GameTblManager.getInstance().getNpcBaseCfgData(owner.npcId) is not { } boss || boss.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ShareBoss)
            || boss.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ALLPICKBOSS)) return;
        if (owner.type is NoOwner or OnePlayer or OneTeam) Mark(player, owner);
    }

    static void Mark(PlayerBase player, ObjLockOwner owner)
    {
        ulong own = owner.type switch
        {
            OnePlayer => player.tempId,
            // A team of 0 is no team.
            OneTeam when player.roleVo is { teamId: not 0 } role => role.teamId,
            _ => 0,
        };
        if (own != 0 && own == owner.id)
        {
            player.belongMonsterId = owner.npcId;
            player.refreshBelongTitle(true, EBloneMarketState.Normal_Boss);
        }
        else Unmark(player, owner.npcId);
    }

    // The mark may belong to another boss.
    static void Unmark(PlayerBase player, uint npcId)
    {
        if (player.belongMonsterId != npcId || npcId == 0) return;
        player.belongMonsterId = 0;
        player.refreshBelongTitle(false, EBloneMarketState.Normal_Boss);
    }

    /// <summary>The boss is gone.</summary>
    public void removeBloneTitle(uint npcId)
    {
        foreach (var player in getPlayerObjList()) Unmark(player, npcId);
        if (Self is { } self) Unmark(self, npcId);
    }

    public string getBlonePlayerName(uint npcId)
    {
        foreach (var player in getPlayerObjList())
            if (player.belongMonsterId == npcId) return UIMiscUtils.getRoleShowName(player.getRoleName());
        return Self is { } self && self.belongMonsterId == npcId ? UIMiscUtils.getRoleShowName(self.getRoleName()) : UITexts.Nobody;
    }
}
