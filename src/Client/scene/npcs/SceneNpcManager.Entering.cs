/*
 * Adds, updates and removes the NPCs of the map, kept by temporary id in two dictionaries:
 * monsterObjDict for monsters and nineHumanNpcDic for those built from a player's look. AddNpc and
 * AddHuman look the id up, then change what is there or create it, and tie pets to their masters
 * through ScenePlayerManager. deleteNpcBySceneId takes an id out of both dictionaries. Code that
 * changes monsterObjDict must also set monsterObjDictChange, or getMonsterObjList goes on
 * returning the old list.
 */
namespace Client;

// NPCs come, change and go.
public sealed partial class SceneNpcManager
{
    /// <summary>Marks the rows of monsters that are drawn as players.</summary>
    const int ShapedAsRole = 999999;

    static ScenePlayerManager Players => ScenePlayerManager.getInstance();

    /// <summary>A new NPC, or news about a known one. One that died is replaced.</summary>
    public void AddNpc(NpcVo npcVo, bool initImmediate = false)
    {
        var data = DataManager.getInstance();
        // Both filters run before the lookup, so a refused record changes nothing, not even an NPC
        // that is already known.
        if (!data.isShowMonster(npcVo.baseId) || !data.isOnlyOneShowMonster(npcVo.baseId, npcVo.x, npcVo.y)) return;
        if (monsterObjDict.TryGetValue(npcVo.tempID, out var known))
        {
            if (!known.isDeath())
            {
                known.UpdateData(npcVo);
                JoinMaster(known, npcVo);
                return;
            }
            deleteNpcBySceneId(npcVo.tempID);
        }
        // Without a configuration row the left side is null, which is not 999999, so a plain
        // SceneMonster is taken.
        bool shapedAsRole = GameTblManager.getInstance().getNpcBaseCfgData(npcVo.baseId)?.npchaemal == ShapedAsRole;
        var monster = (SceneMonster)GamePoolManager.getInstance().GetPoolObject(shapedAsRole ? typeof(RoleSceneMoster) : typeof(SceneMonster));
        monster.initData(npcVo);
        JoinMaster(monster, npcVo);
        monsterObjDict[npcVo.tempID] = monster;
        monsterObjDictChange = true;
        monster.syncLoad = initImmediate;
        monster.Load();
    }

    static void JoinMaster(SceneMonster monster, NpcVo record)
    {
        if (record.petVo is { } pet) Players.addPlayerPetInfo(pet.masterID, monster, pet.pet_type);
    }

    /// <summary>From a command, or from the look alone: then a monster that is known already takes the shape of a player.</summary>
    public void AddHuman(object message)
    {
        // A command brings both records. A look brings only the human one and borrows the NPC
        // record from the known monster; with no monster under that id npc is null and nothing
        // happens.
        var (npc, human) = message switch
        {
            stAddMapHumanNpcMapScreenStateUserCmd command => (command.npcDataPos, command.humanData),
            t_MapNineHumanNpcData look => (getNpcByTempId(look.npcTempID)?.npcData, look),
            _ => (null, null),
        };
        if (npc == null || human == null) return;
        // The NPC record is already held in npc, so the monster can go now; deleted any earlier,
        // the lookup above would find nothing.
        if (message is t_MapNineHumanNpcData) deleteNpcBySceneId(human.npcTempID);

        human.sculpt.nobility = human.nolilty;
        var role = new RoleVo
        {
            sculpt = human.sculpt, tempID = human.npcTempID, type = human.job, name = human.masterName, x = npc.x, y = npc.y, hp = npc.hp, maxHp = npc.maxHp,
            allianceID = human.allianceID, alliancePos = human.isImperialCityKing, guildname = human.guildName, titleID = (ushort)human.title,
            dwGuildID = human.dwGuildID, states = npc.states,
        };
        bool isNew = !nineHumanNpcDic.TryGetValue(human.npcTempID, out var avatar);
        if (isNew) nineHumanNpcDic.Add(human.npcTempID, avatar = new HumanNpc());
        avatar!.npcData = npc;
        avatar.serHumandata(human);
        avatar.setRoleVo(role);
        if (avatar.isIncarnation()) Players.addPlayerPetInfo(human.masterID, avatar, human.getPetType());
        if (isNew) avatar.Load();
        avatar.UpdateData(npc);
        TellOwnIncarnation(avatar);
    }

    static void TellOwnIncarnation(HumanNpc human)
    {
        if (human.isIncarnation() && Self is { } self && human.getMasterID() == self.tempId) Tell(NpcEvent.UPDATE_MY_INCARNATION, human);
    }

    public void deleteNpcBySceneId(ulong tempId)
    {
        // The entry leaves the dictionary before Remove sends its events, so a listener asking for
        // this id finds no monster.
        if (monsterObjDict.Remove(tempId, out var monster)) Remove(tempId, monster);
        RemHuman(tempId);
        var tasks = TaskService.getInstance();
        if (tasks.oldVisitNpcTempId == tempId) tasks.oldVisitNpcTempId = 0;
    }

    void Remove(ulong tempId, SceneMonster monster)
    {
        monsterObjDictChange = true;
        if (monster is { npcData: { } record, npcCfg.type: (int)NPCTYPE.NpcType_BigBoss or (int)NPCTYPE.NpcType_PurpleBoss }) Players.removeBloneTitle(record.baseId);
        // The avatar will be used again for another NPC, which the old master must not show and hide.
        Players.forgetPet(monster);
        // Asked before the avatar forgets who it was.
        World.getInstance().onSceneRemoveAvatar(tempId);
        monster.SetDeathMark(NpcDeleteState.ServerRemove, false);
        Tell(SceneEvent.REMOVE_NPC, monster);
        if (Self is { } self && self.spriteNpcId == tempId) self.spriteNpcId = 0;
        Tell("RemoveSceneNpcForLua", tempId.ToString());
    }

    public void RemHuman(ulong humanId)
    {
        if (!nineHumanNpcDic.TryGetValue(humanId, out var human)) return;
        World.getInstance().onSceneRemoveAvatar(humanId);
        human.Clear();
        nineHumanNpcDic.Remove(humanId);
        Tell(SceneEvent.REMOVE_HUMANNPC, human);
    }

    public void deleteNpcByNpcId(uint npcId)
    {
        // Deleting inside the loop works because the list is a copy of the dictionary's values: a
        // deletion only sets the change flag, and the next getMonsterObjList builds a new list.
        foreach (var monster in getMonsterObjList())
            if (monster.npcCfg?.npcId == npcId) deleteNpcBySceneId(monster.tempId);
    }
}
