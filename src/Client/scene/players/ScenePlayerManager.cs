namespace Client;

/// <summary>
/// Owns the other players of the map. Server commands wait in the queue of <see cref="ScenePlayerService"/> and are applied
/// once a frame, in the order of arrival, never while a scene loads.
/// </summary>
[LuaVisible]
public sealed partial class ScenePlayerManager : IUpdate, IGameDataManager
{
    const int HideMagicWeapons = 14;

    static ScenePlayerManager? instance;

    /// <summary>Never holds the own player.</summary>
    public readonly Dictionary<ulong, Player> playerDict = [];
    /// <summary>Everybody in the own team.</summary>
    public List<ulong> m_teamMenbers = [];
    /// <summary>See <see cref="MapCfgVo.EMapShowType"/>.</summary>
    public int curentMapShowType;
    /// <summary>0 outside of activities.</summary>
    public uint isInActivityId;
    /// <summary>How the own player died last, on maps with a window for it.</summary>
    public stMainUserDieUserCmd? dieUserCmd;

    bool playerObjDictChange;
    List<Player> playerList = [];

    public static ScenePlayerManager getInstance() => instance ??= new ScenePlayerManager();

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    static void Tell(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    ScenePlayerManager()
    {
        var events = EventManager.getInstance();
        events.Add(SceneEvent.START_LOAD_SCENE, onInitMap);
        events.Add(GameEventName.MainPlayerAttackEventName, onMainPlayerAttackEvent);
        events.Add("TeamInfoChange", onTeamInfoChange);
        events.Add("EVENT_PKMODE_CHANGE", onMainPlayerPkModeChange);
        events.Add("SETTING_EVENT_HIDE_PLAYER", onRefreshPlayerVisible);
        events.Add(GameEvent.LowConsumptionStateChange, onRefreshPlayerVisible);
        events.Add(GameEvent.GAME_GET_FOCUS, onRefreshPlayerVisible);
        events.Add("SETTING_EVENT_HIDE_PLAYERTHINGS", onRefreshPlayerThingsVisible);
        events.Add("INACTIVITYID", onInActivity);
        events.Add("OUTACTIVITYID", onOutActivity);
        events.Add(PropEvent.UPDATE_XXLSCORE_BLOOD_CHANGE, onXXLBloodChange);
        if (GameMain.getInstance().OrNull() is { } game) game.m_PlayerMgr = this;
        DataManager.getInstance().addGameDataManager(this);
        events.Add(MagicEvent.MAGIC_TRIGGEREFFECT + "2", onMaigcCollideTest);
    }

    public float GetSpace() => 0;

    public void Update()
    {
        if (DataManager.getInstance().m_isSceneLoading) return;
        handleMessageInList(ScenePlayerService.getInstance().cacheMsgList, false);
        foreach (var player in getPlayerObjList()) player.updateMovePos();
        ApplyDueDecays();
    }

    /// <summary>Also the own player.</summary>
    public PlayerBase? getPlayer(ulong tempId) =>
        playerDict.TryGetValue(tempId, out var player) ? player : Self is { } self && self.tempId == tempId ? self : null;

    /// <summary>Good until the end of the frame.</summary>
    public List<Player> getPlayerObjList()
    {
        if (!playerObjDictChange) return playerList;
        playerObjDictChange = false;
        // A new list: somebody may be walking over the old one.
        return playerList = [.. playerDict.Values];
    }

    /// <summary>Others come before the own player.</summary>
    public PlayerBase? getPlayerByName(string name)
    {
        foreach (var player in playerDict.Values)
            if (player.roleVo?.name == name) return player;
        return Self is { } self && self.name == name ? self : null;
    }

    public void updateAllPlayerrHpBarAndNameColor()
    {
        foreach (var player in getPlayerObjList()) player.updateHpBarAndNameColor();
        foreach (var npc in SceneNpcManager.getInstance().nineHumanNpcDic.Values.ToArray()) npc.updateHpBarAndNameColor();
    }

    /// <summary>What the plates above all players say is asked for again.</summary>
    [LuaHidden]
    public void RefreshTitles()
    {
        if (AvatarTitleManager.Current is not { } titles) return;
        foreach (var player in getPlayerObjList()) titles.UpdateGameAvatar(player);
        titles.UpdateGameAvatar(Self);
    }

    /// <summary>After the duel's stage, everybody stands where the server says.</summary>
    public void updateAllPlayerPos()
    {
        foreach (var player in getPlayerObjList())
        {
            player.EndWay();
            PutBack(player);
        }
        if (Self is { } self) PutBack(self);

        static void PutBack(PlayerBase player)
        {
            player.updateAvatarPos();
            player.onEnable();
        }
    }

    /// <summary>What the old connection left behind, and all that comes by commands of its own, is told anew.</summary>
    [LuaHidden]
    public void AwaitRecords()
    {
        ScenePlayerService.getInstance().cacheMsgList.Clear();
        playerPetDict.Clear();
        foreach (var player in playerDict.Values) Unmark(player, player.belongMonsterId);
        if (Self is { } self) Unmark(self, self.belongMonsterId);
        MarkReConnectDel();
    }

    /// <summary>The scene is emptied before a new map.</summary>
    public void Clear()
    {
        ScenePlayerService.getInstance().cacheMsgList.Clear();
        playerPetDict.Clear();
        var players = playerDict.Values.ToArray();
        playerDict.Clear();
        playerObjDictChange = true;
        foreach (var player in players) Guarded(player.Clear, "clearing a player");
        // The own player may stay, its boss doesn't.
        if (Self is { } self) Unmark(self, self.belongMonsterId);
        GamePoolManager.getInstance().ClearPool(typeof(Player));
    }

    /// <summary>The next account starts without this one's team and activity.</summary>
    public void onClearGameData()
    {
        Clear();
        isInActivityId = 0;
        m_teamMenbers.Clear();
        playerBufferAheadDecayList.Clear();
        dieUserCmd = null;
        Self?.clearRoleVo();
    }

    internal static void Guarded(Action step, string what)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, what);
        }
    }

    public bool onInitMap(string eventName, object? data)
    {
        Self?.Clear();
        World.getInstance().clearSelectAvatar();
        if (data is MapVo map && GameTblManager.getInstance().getMapBaseConfig(map.mapId) is { } row) curentMapShowType = row.showMapType;
        return true;
    }

    bool onMainPlayerAttackEvent(string eventName, object? data)
    {
        if (data is string text) UIManager.getInstance().ShowCenterMsg(text, "ffff00");
        return true;
    }

    bool onMainPlayerPkModeChange(string eventName, object? data)
    {
        updateAllPlayerrHpBarAndNameColor();
        return true;
    }

    /// <summary>The scripts keep the team: a table of ids and their number.</summary>
    bool onTeamInfoChange(string eventName, object? data)
    {
        m_teamMenbers.Clear();
        if (new ScriptManager("teamManager").Call("getTeamTempIDList") is [LuaTableRef ids, { } number, ..])
        {
            int count = ConfigXml.TryInt(number.ToString() ?? "", out int given) ? Math.Min(given, ids.Length) : 0;
            for (long i = 1; i <= count; i++) m_teamMenbers.Add(ids[i] is long id ? (ulong)id : ulong.TryParse(ids[i]?.ToString(), out ulong parsed) ? parsed : 0);
        }
        updateAllPlayerrHpBarAndNameColor();
        return true;
    }

    bool onRefreshPlayerVisible(string eventName, object? data)
    {
        foreach (var player in getPlayerObjList()) player.refreshVisibleState();
        return true;
    }

    bool onRefreshPlayerThingsVisible(string eventName, object? data)
    {
        if (data == null) return true;
        int type = Convert.ToInt32(data);
        if (type != HideMagicWeapons)
        {
            World.getInstance().setPetListChildShieldState(type);
            return true;
        }
        Self?.refreshAvatarFollowObjVisable(EFollowObject.FaQi);
        foreach (var player in getPlayerObjList()) player.refreshAvatarFollowObjVisable(EFollowObject.FaQi);
        return true;
    }

    bool onInActivity(string eventName, object? data)
    {
        isInActivityId = uint.TryParse(data?.ToString(), out uint id) ? id : 0;
        if (isInDefendActivity()) Self?.refreshGuildBattleSideImg();
        return true;
    }

    bool onOutActivity(string eventName, object? data)
    {
        isInActivityId = 0;
        return true;
    }

    bool onXXLBloodChange(string eventName, object? data)
    {
        if (uint.TryParse(data?.ToString(), out uint gain) && gain != 0) ScenePlayerService.ShowScore(gain);
        return true;
    }

    bool onMaigcCollideTest(string eventName, object? data)
    {
        if (data is not Magic magic || Self is not { } self || magic.attackAvatar != self) return false;
        self.addMaigcCollideTest(magic);
        return true;
    }

    // An entry: activity, side, and how the side shows.
    Vector3 DefendActivity => DataManager.getInstance().defendActivityIds?.Find(activity => activity.X == isInActivityId) ?? default;

    public bool isInDefendActivity() => DataManager.getInstance().defendActivityIds?.Exists(activity => activity.X == isInActivityId) == true;
    public int getDefendActivitySideType() => (int)DefendActivity.Y;
    public int getDefendActivitySideShowType() => (int)DefendActivity.Z;
}
