namespace Client;

/// <summary>The buffs of the own player and of the selected target, for the scripts that show them, and what they do to the speed.</summary>
[LuaVisible]
public sealed class BuffManager : IGameDataManager
{
    const byte Timed = 0;

    static BuffManager? _instance;

    public readonly List<BuffVo> selfBuffList = [];
    public readonly List<BuffVo> selectTargetBuffList = [];

    public static BuffManager getInstance() => _instance ??= new BuffManager();

    BuffManager()
    {
        DataManager.getInstance().addGameDataManager(this);
        EventManager.getInstance().Add(NetEvent.RECONNECT_SUCCEED, onReconnected);
        EventManager.getInstance().Add(SceneEvent.UPDATE_SELECT_TARGET, onTargetChanged);
    }

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    /// <summary>The list of an avatar whose buffs count; null for all others.</summary>
    List<BuffVo>? ListOf(ulong tempId)
    {
        if (Self is { } self && self.tempId == tempId) return selfBuffList;
        return World.getInstance().curSelAvatar is { } target && target.tempId == tempId ? selectTargetBuffList : null;
    }

    public void addPlayerBuff(ulong tempId, BuffVo buff)
    {
        buff.endTime = GameTime.Now + buff.time;
        if (ListOf(tempId) is not { } list) return;
        int known = list.FindIndex(entry => entry.buffTempID == buff.buffTempID);
        if (known >= 0)
        {
            // It was prolonged: its effect on the speed goes on.
            list[known] = buff;
            return;
        }
        list.Add(buff);
        bool own = list == selfBuffList;
        EventManager.getInstance().Send(RoleEvent.ADD_ROLE_BUFF, own);
        if (own) updatePlayerBuffer(Self!, buff.buffID, true);
    }

    public void clearPlayerBuff(ulong tempId, uint buffTempId)
    {
        if (ListOf(tempId) is not { } list || list.Find(entry => entry.buffTempID == buffTempId) is not { } buff) return;
        list.Remove(buff);
        bool own = list == selfBuffList;
        EventManager.getInstance().Send(RoleEvent.CLEAR_ROLE_BUFF, own);
        if (own) updatePlayerBuffer(Self!, buff.buffID, false);
    }

    static void updatePlayerBuffer(PlayerBase player, uint buffId, bool isAdd)
    {
        if (GameTblManager.getInstance().getBuffBaseVo(buffId) is not { } row) return;
        if (row.immediatelyAddSpeed) player.startSpeedTransition(isAdd);
        if (isAdd) ScenePlayerManager.getInstance().addAheadDecay(player, row.aheadDecay);
    }

    public BuffVo? getBuffVo(uint buffTempId, bool isSelf) => (isSelf ? selfBuffList : selectTargetBuffList).Find(buff => buff.buffTempID == buffTempId);
    public bool checkMainPlayerBuff(uint buffId) => selfBuffList.Exists(buff => buff.buffID == buffId);

    /// <summary>A buff that only this client knows; without time it ends.</summary>
    public void setMainPlayerClientBuffer(uint buffId, uint leftTime, uint timeMode)
    {
        if (Self is not { } self) return;
        clearPlayerBuff(self.tempId, buffId);
        if (leftTime > 0)
            addPlayerBuff(self.tempId, new BuffVo { buffTempID = buffId, buffID = buffId, buffLev = 1, timeMode = (byte)timeMode, time = leftTime });
    }

    /// <summary>What the buff adds to its attribute at its level, with all its layers.</summary>
    public float getBuffLevelAdd(BuffVo buff)
    {
        const int firstHundredfold = 101;
        if (GameTblManager.getInstance().getBuffBaseVo(buff.buffID)?.staticValue0.Split(',') is not [_, var attribute, var first, var step, ..]) return 0;
        int type = ConfigXml.Int(attribute);
        float added = (ConfigXml.Float(first) + Math.Max(buff.buffLev - 1, 0) * ConfigXml.Float(step)) * (buff.layerCount + 1);
        if (DataManager.getInstance().GetAttributeCfgVo(type)?.isPercent != 1) return added;
        return type >= firstHundredfold ? added * 100 : added / 100;
    }

    /// <summary>The first buff row that puts its owner into this state.</summary>
    public BuffBaseVo? getBuffBaseVoByState(int state)
    {
        GameTblManager.getInstance().ForEachBuffListByRoleState((uint)state, _ => true, out object? row);
        return row as BuffBaseVo;
    }

    /// <summary>Ends own buffs whose time is over; the server's word may have been lost with the old map.</summary>
    public void checkBuffList() => ClearOwn(buff => buff.timeMode == Timed && buff.endTime <= GameTime.Now);

    void ClearOwn(Predicate<BuffVo> which)
    {
        if (Self is not { } self) return;
        foreach (var buff in selfBuffList.FindAll(which)) clearPlayerBuff(self.tempId, buff.buffTempID);
    }

    // The server tells all that still hold.
    bool onReconnected(string eventName, object? data)
    {
        ClearOwn(_ => true);
        return true;
    }

    // The server tells those of the new one.
    bool onTargetChanged(string eventName, object? data)
    {
        if (selectTargetBuffList.Count == 0) return true;
        selectTargetBuffList.Clear();
        EventManager.getInstance().Send(RoleEvent.CLEAR_ROLE_BUFF, false);
        return true;
    }

    public void onClearGameData()
    {
        selfBuffList.Clear();
        selectTargetBuffList.Clear();
    }
}
