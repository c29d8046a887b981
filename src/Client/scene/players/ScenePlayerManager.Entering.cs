namespace Client;

// Players come, change and go.
public sealed partial class ScenePlayerManager
{
    const float SamePlace = 3;
    const ushort FacesUs = 90;
    const int JobChangeEffect = 5566;

    /// <summary>A new player, or news about a known one. The own record goes to the own player.</summary>
    public void AddPlayer(RoleVo roleVo, bool ignorePos)
    {
        if (Self is { } self && roleVo.tempID == self.tempId) RefreshSelf(self, roleVo, ignorePos);
        else checkPlayrBlone(AddOther(roleVo));
    }

    Player AddOther(RoleVo roleVo)
    {
        if (playerDict.TryGetValue(roleVo.tempID, out var known))
        {
            // It went on while nothing was heard of it. The record of a guest on a mount still tells where he got on.
            bool moved = known.checkFollowState(EFollowType.Follow) || IsElsewhere(known.roleVo, roleVo);
            known.setRoleVo(roleVo);
            if (!moved) return known;
            known.EndWay();
            known.UpdatePlayerBaseInfo(true);
            return known;
        }
        var player = new Player();
        player.setRoleVo(roleVo);
        playerDict.Add(roleVo.tempID, player);
        playerObjDictChange = true;
        SettingDataBase.getInstance().refreshPlayerVisable();
        player.Load();
        return player;
    }

    static bool IsElsewhere(RoleVo? old, RoleVo now) => old == null || Vector2.Distance(new(old.x, old.y), new(now.x, now.y)) > SamePlace;

    void RefreshSelf(MainPlayer self, RoleVo role, bool ignorePos)
    {
        var old = self.roleVo;
        bool moves = !ignorePos && IsElsewhere(old, role);
        // The record may be the one that is bound already, changed in place.
        var (oldJob, oldTribe) = (old?.type, old?.tribeID);
        bool joinsTeam = ignorePos && old != null && role.teamId != old.teamId;
        if (ignorePos && old != null) (role.x, role.y) = (old.x, old.y);
        role.rotation = FacesUs;
        self.setRoleVo(role);
        // A team may own a boss.
        if (joinsTeam) checkPlayrBlone(self);
        var game = GameMain.getInstance();
        if (!string.IsNullOrEmpty(game.MIRROR_EVENT))
        {
            Tell(game.MIRROR_EVENT);
            game.MIRROR_EVENT = "";
            DataManager.getInstance().m_isMirrorLoading = false;
            moves = true;
        }
        self.UpdatePlayerBaseInfo(moves);
        self.setVisible(self.getEnterMapVisible());
        self.Load();
        Tell(RoleEvent.MAINROLE_GRIDCHANGE);
        if (old == null) return;
        if (oldJob != role.type)
        {
            const int advanced = 5;
            Tell(RoleEvent.MAINROLE_JOBCHANGE);
            if (oldJob >= advanced && role.type < advanced) onMainRoleJobNirvana(0);
            if (oldJob < advanced && role.type >= advanced) onMainRoleJobNirvana(1);
        }
        if (oldTribe != role.tribeID) Tell(RoleEvent.MAINROLE_TRIBEIDCHANGE);
    }

    public void onMainRoleJobNirvana(int state)
    {
        Tell(RoleEvent.MAINROLE_JOBNIRVANA, state);
        Self?.playMagic(JobChangeEffect, false);
    }

    /// <summary>New clothes, mounts and speeds.</summary>
    void ChangeLook(rtAddNineScreenStateUserCmd look)
    {
        if (getPlayer(look.dwUserID) is not { roleVo: { } role } player) return;
        bool modelChanged = player.isMainRole() && role.sculpt.MKModeId != look.sculpt.MKModeId;
        role.tempID = look.dwUserID;
        role.sculpt = look.sculpt;
        role.attackspeed = look.attackspeed;
        role.movespeed = look.movespeed;
        player.setMoveSpeed(look.movespeed);
        AddPlayer(role, false);
        if (modelChanged) Tell(RoleEvent.MainMKModelIdChange);
    }

    public void RemPlayer(ulong playerId)
    {
        if (!playerDict.TryGetValue(playerId, out var player)) return;
        // Asked before the avatar forgets who it was.
        World.getInstance().onSceneRemoveAvatar(playerId);
        player.Clear();
        playerDict.Remove(playerId);
        playerObjDictChange = true;
        Tell(SceneEvent.REMOVE_PLAYER, player);
        GamePoolManager.getInstance().RecycleObject(player);
        SettingDataBase.getInstance().refreshPlayerVisable();
    }

    /// <summary>After a reconnect the server tells of everybody again; whoever it leaves out is gone.</summary>
    public void MarkReConnectDel()
    {
        foreach (var player in playerDict.Values) player.MarkReConnectDel(true);
    }

    [LuaHidden]
    public void DelMarkReConnectObject()
    {
        foreach (var (id, player) in playerDict.ToArray())
            if (player.DelMarkReConnectObject()) playerDict.Remove(id);
        playerObjDictChange = true;
        SettingDataBase.getInstance().refreshPlayerVisable();
    }

    /// <summary>A copy of the own player to look at. It belongs to the caller. −1 keeps what the player wears.</summary>
    public static PlayerBase? CloneMainPlayer(bool onlyBody, int weaponId, int bodyId, int wingId)
    {
        if (Self?.roleVo is not { } own) return null;
        var look = own.sculpt.clone();
        if (onlyBody) look.dwHorseId = look.guardPropId = look.trumpId = look.childrenHorseId = look.fightSoulId = 0;
        if (weaponId != -1) look.handId = (uint)weaponId;
        if (bodyId != -1) look.bodyId = (uint)bodyId;
        if (wingId != -1) look.dwBattleFlagEffect = (uint)wingId;
        var copy = (Player)GamePoolManager.getInstance().GetPoolObject(typeof(Player));
        copy.setRoleVo(new RoleVo { type = own.type, sculpt = look, isMovieElement = true });
        copy.Load();
        if (copy.assetGameObject?.getInstObj().OrNull() is { } model) model.Name = "CloneMainPlayer";
        return copy;
    }
}
