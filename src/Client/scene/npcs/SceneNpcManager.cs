namespace Client;

/// <summary>
/// Owns the monsters, people and things of the map, and the NPCs in the shape of players. Server commands wait in the queue
/// of <see cref="SceneNpcService"/> and are applied once a frame, in the order of arrival, never while a map loads.
/// </summary>
[LuaVisible]
public sealed partial class SceneNpcManager : IUpdate, IGameDataManager
{
    static SceneNpcManager? instance;

    public readonly Dictionary<ulong, SceneMonster> monsterObjDict = [];
    /// <summary>In the shape of players.</summary>
    public readonly Dictionary<ulong, HumanNpc> nineHumanNpcDic = [];
    /// <summary>The mark above every NPC of a kind, by configuration id.</summary>
    public readonly Dictionary<uint, NpcTaskStateVo> npcTaskStateInfoList = [];
    /// <summary>For scripts.</summary>
    public SceneObject? monsterRoot;

    bool monsterObjDictChange;
    List<SceneMonster> monsterObjList = [];

    public static SceneNpcManager getInstance() => instance ??= new SceneNpcManager();

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    static void Tell(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    SceneNpcManager()
    {
        if (GameMain.getInstance().OrNull() is { } game) game.m_NpcMgr = this;
        DataManager.getInstance().addGameDataManager(this);
        var events = EventManager.getInstance();
        events.Add("SETTING_EVENT_HIDE_MONSTER", onRefreshMonsterVisible);
        events.Add("SETTING_EVENT_HIDE_PLAYER", onRefreshHumansVisible);
        events.Add(GameEvent.LowConsumptionStateChange, onRefreshMonsterVisible);
        events.Add(GameEvent.LowConsumptionStateChange, onRefreshHumansVisible);
        events.Add(GameEvent.GAME_GET_FOCUS, onRefreshMonsterVisible);
        events.Add("UpdateGuildActiveSource", updateGuildActiveSource);
        events.Add(NpcEvent.ADD_BOSS_KILLER, updateAddBossKiller);
        events.Add(NpcEvent.NEXT_BOSS_KILLER, updateNextBossKiller);
        events.Add(UIEvent.WIN_CLOSE, onUIClose);
    }

    public float GetSpace() => 0;

    public void Update()
    {
        var data = DataManager.getInstance();
        if (data.m_isSceneLoading || data.m_isMirrorLoading) return;
        handleMessageInList(SceneNpcService.getInstance().cacheNpcList, false);
        foreach (var monster in getMonsterObjList()) monster.updateMovePos();
        foreach (var human in nineHumanNpcDic.Values) human.updateMovePos();
    }

    public SceneMonster? getNpcByTempId(ulong tempId) => monsterObjDict.GetValueOrDefault(tempId);
    public HumanNpc? getHumanNpc(ulong tempId) => nineHumanNpcDic.GetValueOrDefault(tempId);

    public SceneMonster? getNpcByBaseId(uint baseId)
    {
        foreach (var monster in monsterObjDict.Values)
            if (monster.npcData?.baseId == baseId) return monster;
        return null;
    }

    /// <summary>Good until the end of the frame.</summary>
    [LuaHidden]
    public List<SceneMonster> getMonsterObjList()
    {
        if (!monsterObjDictChange) return monsterObjList;
        monsterObjDictChange = false;
        // A new list: somebody may be walking over the old one.
        return monsterObjList = [.. monsterObjDict.Values];
    }

    public void onUpdateTitleText() => getMonsterObjList().ForEach(monster => monster.updateTitleText());

    /// <summary>After the duel's stage. Who has come meanwhile stands nowhere yet.</summary>
    public void updateAllNpcPosition()
    {
        foreach (var monster in getMonsterObjList()) monster.updateMonsterPosition();
        foreach (var human in nineHumanNpcDic.Values)
        {
            human.EndWay();
            human.updateAvatarPos();
        }
    }

    public void updateAllMonsterGraveInfo() => getMonsterObjList().ForEach(monster => monster.updateReshBossFlag());
    public void updateAllMonsterHpBarAndNameColor() => getMonsterObjList().ForEach(monster => monster.updateHpBarAndNameColor());

    /// <summary>After a reconnect the server tells of everybody again; whoever it leaves out is gone.</summary>
    public void MarkReConnectDel()
    {
        foreach (var monster in monsterObjDict.Values) monster.MarkReConnectDel(true);
        foreach (var human in nineHumanNpcDic.Values) human.MarkReConnectDel(true);
    }

    [LuaHidden]
    public void DelMarkReConnectObject()
    {
        foreach (var (id, monster) in monsterObjDict.ToArray())
            if (monster.DelMarkReConnectObject()) monsterObjDict.Remove(id);
        foreach (var (id, human) in nineHumanNpcDic.ToArray())
            if (human.DelMarkReConnectObject()) nineHumanNpcDic.Remove(id);
        monsterObjDictChange = true;
    }

    /// <summary>What the old connection left behind, and all that comes by commands of its own, is told anew.</summary>
    [LuaHidden]
    public void AwaitRecords()
    {
        SceneNpcService.getInstance().cacheNpcList.Clear();
        npcTaskStateInfoList.Clear();
        foreach (var monster in monsterObjDict.Values) monster.objLockOwner = null;
        MarkReConnectDel();
    }

    /// <summary>The scene is emptied before a new map.</summary>
    public void Clear()
    {
        SceneNpcService.getInstance().cacheNpcList.Clear();
        GameAvatar[] avatars = [.. monsterObjDict.Values, .. nineHumanNpcDic.Values];
        monsterObjDict.Clear();
        nineHumanNpcDic.Clear();
        npcTaskStateInfoList.Clear();
        monsterObjDictChange = true;
        foreach (var avatar in avatars) ScenePlayerManager.Guarded(avatar.Clear, "clearing an NPC");
        GamePoolManager.getInstance().ClearPool(typeof(SceneMonster));
    }

    /// <summary>The next account starts without this one's notices.</summary>
    public void onClearGameData()
    {
        Clear();
        bossFirstKillList.Clear();
    }

    bool onRefreshMonsterVisible(string eventName, object? data)
    {
        foreach (var monster in getMonsterObjList()) monster.refreshVisibleState();
        return true;
    }

    /// <summary>They are hidden as players are.</summary>
    bool onRefreshHumansVisible(string eventName, object? data)
    {
        foreach (var human in nineHumanNpcDic.Values.ToArray()) human.refreshVisibleState();
        return true;
    }

    bool updateGuildActiveSource(string eventName, object? data)
    {
        if (new ScriptManager("guildActiveManager").Is("getIsInActive")) onUpdateTitleText();
        return true;
    }

    /// <summary>Thirty monsters around the own player, to look at.</summary>
    public void TestNpcList(bool sameNpc)
    {
        const uint firstId = 6548745, firstRow = 200019;
        var at = Self?.GetGridPos() ?? default;
        for (uint i = 0; i < 30; i++)
            AddNpc(new NpcVo
            {
                tempID = firstId + i, baseId = sameNpc ? firstRow + i : firstRow, x = (int)(at.X + Rng.Int(-2, 2)), y = (int)(at.Y + Rng.Int(-2, 2)),
            }, false);
    }

    public void OnRecvMonsterChangeAttr(byte cmd, byte para, object? data) { }
    public void getAllPlayers(object? list) { }
}
