/*
 * Applies the server's messages about NPCs, pets and human NPCs to the objects in the scene.
 * handleMessageInList hands the list to ScenePlayerManager.ApplyAll, which runs Apply on the
 * messages, and Apply picks the work by message type. Most cases find their target by scene id
 * with getNpcByTempId; boss ownership and task marks can also go by configuration id. Handlers
 * change the stored record or the avatar first and then send an event with Tell, so listeners see
 * the new values. Deaths and owners go on to onNpcDeath and SetOwner.
 */
namespace Client;

// The queue of a frame. A command for somebody who isn't there is skipped; one that fails is logged, and the rest goes on.
public sealed partial class SceneNpcManager
{
    /// <summary>
    /// The highest 16-bit value, used as a speed: a human NPC takes over the position but doesn't
    /// walk.
    /// </summary>
    const ushort StaysThere = 65535;

    /// <summary>
    /// An empty list ends here without a call to ApplyAll. The flag is bound into the callback, so
    /// it holds for the whole list.
    /// </summary>
    [LuaHidden]
    public void handleMessageInList(List<BaseRespond> messages, bool initImmediate)
    {
        if (messages.Count > 0) ScenePlayerManager.ApplyAll(messages, initImmediate ? message => Apply(message, true) : message => Apply(message, false), "NPCs");
    }

    /// <summary>
    /// A message type without a case is ignored.
    /// </summary>
    void Apply(BaseRespond message, bool initImmediate)
    {
        switch (message)
        {
            case notifyMonsterListRspd entries:
                // Each NPC is guarded on its own: if the second of three fails, the third still
                // enters.
                foreach (var npc in entries.monsters) ScenePlayerManager.Guarded(() => AddNpc(npc, initImmediate), "an NPC that enters");
                break;
            case rtAddMapNpcMapScreenStateUserCmd entry:
                AddNpc(entry.npcDataPos, initImmediate);
                break;
            case rtAddMapNpcAndPosMapScreenStateUserCmd entry:
                AddNpc(entry.npcDataPos, initImmediate);
                // The monster can only be found after AddNpc has run; if none came of it, there is
                // nothing to name.
                if (getNpcByTempId(entry.npcDataPos.tempID) is { } marked) NameOwner(marked, entry);
                break;
            case NpcPetDataAddRspd entry:
                AddPet(entry.petData, initImmediate);
                break;
            case NpcDataUpdateListRspd pets:
                foreach (var pet in pets.list)
                {
                    // Pet data for an NPC that isn't in the scene, or has no record, is dropped.
                    if (getNpcByTempId(pet.tempID)?.npcData is not { } record) continue;
                    record.petVo = pet;
                    // The same record goes through AddNpc again, now with the new pet data in it.
                    AddNpc(record, initImmediate);
                }
                break;
            case rtNpcHPMapScreenUserCmd life:
                ChangeHp(life);
                break;
            case deleteNpcCmd gone:
                deleteNpcBySceneId(gone.tempId);
                break;
            case deleteNpcListCmd gone:
                foreach (ulong id in gone.baseIdList) deleteNpcBySceneId(id);
                break;
            case rtNpcMoveCmd move:
                Move(move);
                break;
            case stNpcDeathUserCmd death:
                onNpcDeath(death);
                break;
            // Type 0 looks for an NPC and type 1 for a player; other types show nothing.
            case stNpcPoPoTalk9pUserCmd talk:
                // What a player says is plain text; an NPC's words come from the server.
                if (talk.entryType == 0) getNpcByTempId(talk.npcTempId)?.showChatBubble(talk.content);
                else if (talk.entryType == 1) ScenePlayerManager.getInstance().getPlayer(talk.npcTempId)?.showChatBubble(UIMiscUtils.plainText(talk.content));
                break;
            case TribeMapScreenStateUserRspd tribe:
                World.getInstance().getSceneAvatar(tribe.entryType, tribe.entryID)?.setTribeID(tribe.tribeID);
                break;
            case stAddMapHumanNpcMapScreenStateUserCmd human:
                AddHuman(human);
                break;
            case stHumanNpcDataMapScreenUserCmd humans:
                foreach (var human in humans.humanDataList) AddHuman(human);
                break;
            case rtNpcGraveInfoUserCmd graves:
                foreach (var grave in graves.npcGraveDataList) getNpcByTempId(grave.tempid)?.setGraveInfo(grave.graveInfo);
                break;
            case stResponseNpcOwnerDataUserCmd owners:
                foreach (var owner in owners.npcOwnerDataList) SetOwner(getNpcByTempId(owner.tempId), owner.objLockOwner);
                break;
            case stUpdateBossOwn owner:
                // This message is resolved by configuration id, because npcId isn't a scene id.
                SetOwner(getNpcByBaseId(owner.objLockOwner.npcId), owner.objLockOwner);
                break;
            case stUpdateNpcTaskState mark:
                updateNpcTakState(mark.npcTaskStateVo);
                break;
            case stUpdateNpcTaskStateList marks:
                foreach (var mark in marks.npcTaskStateList) updateNpcTakState(mark);
                break;
            // Passed on whole, as updateAddBossKiller takes its data in this type.
            case stBossFirstKillInfoUserCmd:
                Tell(NpcEvent.ADD_BOSS_KILLER, message);
                break;
            case rtTotalNpcKillUserCmd kills:
                CountKills(kills);
                break;
            case stResponseNpcAliasNameUserCmd names:
                foreach (var alias in names.npcAliasNames) getNpcByTempId(alias.tempid)?.setAliasName(alias.name);
                break;
            case stEndOfInitDataDataUserCmd:
                DelMarkReConnectObject();
                break;
        }
    }

    /// <summary>
    /// A valid grave wins over a guild name, and without either the monster keeps its texts. The
    /// name becomes an alias only if the row has the ShowAliasName mark; a monster without a row
    /// gets the guild text, since null != true holds.
    /// </summary>
    static void NameOwner(SceneMonster monster, rtAddMapNpcAndPosMapScreenStateUserCmd entry)
    {
        if (entry.graveInfo.isValid()) monster.setGraveInfo(entry.graveInfo);
        else if (entry.guildName.Length == 0) return;
        else if (monster.npcCfg?.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ShowAliasName) != true) monster.SetGuildNameText(PlayerWords.AsName(entry.guildName));
        else monster.setAliasName(UIMiscUtils.getRoleShowName(entry.guildName));
    }

    void AddPet(NpcPetVo pet, bool initImmediate)
    {
        // The record is copied from itself here, so its own values stay the same and what it gains
        // is petVo. This must come before AddNpc, which receives the record.
        pet.npcData.fromAnyDataVo(pet);
        AddNpc(pet.npcData, initImmediate);
        // If the pet's master is the own player, the player keeps the scene id of the pet.
        if (Self is { mainData: { } own } self && own.tempID == pet.petVo.masterID) self.spriteNpcId = pet.npcData.tempID;
    }

    /// <summary>
    /// Monsters are searched first and human NPCs only if none has the id. An id found in neither
    /// changes nothing and sends no event.
    /// </summary>
    void ChangeHp(rtNpcHPMapScreenUserCmd life)
    {
        if (getNpcByTempId(life.tempId) is { } monster)
        {
            monster.setHp(life.dwHp, life.dwMaxHp);
            Tell(NpcEvent.UPDATE_NPCHP, life.tempId);
            if (monster.npcData is { } record) Tell(NpcEvent.UPDATE_NPCHP_FORLUA, record);
        }
        else if (getHumanNpc(life.tempId) is { } human)
        {
            human.setHp(life.dwHp, life.dwMaxHp);
            TellOwnIncarnation(human);
            if (human.npcData is { } record) Tell(NpcEvent.UPDATE_NPCHP_FORLUA, record);
        }
    }

    void Move(rtNpcMoveCmd move)
    {
        if (getNpcByTempId(move.tempId) is { } monster)
        {
            // The record takes the new place before the check, so it holds the server's position
            // even when the walk is refused.
            if (monster.npcData is { } record) (record.x, record.y) = (move.x, move.y);
            if (AvatarMoveBase.checkMoveCmd(move.x, move.y, move.speed, out string error)) Walk(monster);
            else Util.LogError(error);
        }
        else if (getHumanNpc(move.tempId) is { } human)
        {
            if (human.roleVo is { } role) (role.x, role.y) = (move.x, move.y);
            // Runs before the check too, so the area follows the position even if no walk starts.
            human.updateArea();
            // A move with the speed StaysThere has to pass the same check; only then is it
            // silently left without a walk.
            if (!AvatarMoveBase.checkMoveCmd(move.x, move.y, move.speed, out string error)) Util.LogError("HumanNpc move error:" + error);
            else if (move.speed != StaysThere) Walk(human);
        }

        // Sets the speed before the move starts, so that the walk begins with the speed of this
        // message.
        void Walk(GameAvatar avatar)
        {
            avatar.setMoveSpeed(move.speed);
            avatar.move(move.x, move.y, 0);
        }
    }

    /// <summary>With the flag the counts are added to those known, else they replace them.</summary>
    static void CountKills(rtTotalNpcKillUserCmd kills)
    {
        var all = DataManager.getInstance().mapKillNpcDic;
        // Merging replaces the count of each NPC and sums nothing: known counts {5: 2, 6: 1} with
        // a message {5: 3} become {5: 3, 6: 1}. If the flag is set but the activity is unknown,
        // the message's table is stored as it is, just as without the flag.
        if (kills.isAll != 0 && all.TryGetValue(kills.actID, out var known))
            foreach (var (npc, count) in kills.npcKillList) known[npc] = count;
        else all[kills.actID] = kills.npcKillList;
        Tell(NpcEvent.UPDATE_KILL_NUM);
    }

    /// <summary>
    /// The mark is stored even if no such NPC is in the scene. A later mark for the same id
    /// replaces it, whatever its country or map.
    /// </summary>
    [LuaHidden]
    public void updateNpcTakState(NpcTaskStateVo mark)
    {
        npcTaskStateInfoList[mark.npcBaseID] = mark;
        getNpcByBaseId(mark.npcBaseID)?.updateTaskStateEffect(mark.state);
    }

    /// <summary>
    /// Drops only the stored mark and doesn't touch an effect already shown; an unknown id does
    /// nothing.
    /// </summary>
    public void removeNpcTaskState(uint npcId) => npcTaskStateInfoList.Remove(npcId);
}
