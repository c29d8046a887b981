namespace Client;

/// <summary>
/// Hands every command of the server to whoever asked for it: to the scripts, or to the response class of its key with one
/// main handler and any number of listeners. Bodies arrive on read threads and wait for the next frame.
/// </summary>
[LuaVisible]
public sealed partial class MessageEventsMgr : IUpdate, IGameDataManager
{
    public delegate void CommonEvent(BaseRespond respond);
    public delegate void EventListener(BaseRespond respond);

    /// <summary>What is known about one key.</summary>
    sealed class Entry
    {
        public CommonEvent? Handler;
        public Type? Respond;
        /// <summary>Replaced as a whole, so that listeners may come and go while it is walked.</summary>
        public EventListener[] Listeners = [];
        public bool Registered;
        public bool ClaimedByScripts;
        /// <summary>A script command that would find no scene while one is loading.</summary>
        public bool WaitsForScene;
    }

    const int HeaderSize = 6;
    const int CACHE_MAX = 1000;
    const int HeartReply = 2015;

    static MessageEventsMgr? instance;

    /// <summary>Keys that still count when the connection is found lost: the login on another device, and the way to the game server.</summary>
    static readonly int[] forceDisposeMsg = [1011, 1004];
    static readonly int[] luaCacheRespondSet = [31160, 31010, 31049, 59076, 5037];

    readonly Dictionary<int, Entry> entries = [];
    readonly CommandQueue m_netMessageQueue = new();
    readonly Queue<LuaRespond> loadSceneCacheLuaRespondList = [];
    List<CacheCmdBase> m_caechRequestList = [];
    LuaFunctionRef? luaNetCmdCallBackFun;
    byte cmd;
    byte para;
    uint dwTime;
    float HeartBegin;

    public LuaTableRef? luaNetCmdManager;
    public bool pauseProcessPacket;
    /// <summary>The account was taken over by another device.</summary>
    public bool beKicking;
    /// <summary>Seconds from the last heartbeat to its reply.</summary>
    public static float NetDelay;

    public static MessageEventsMgr getInstance() => instance ??= new MessageEventsMgr();

    MessageEventsMgr()
    {
        foreach (int key in luaCacheRespondSet) Of(key).WaitsForScene = true;
        DataManager.getInstance().addGameDataManager(this);
        EventManager events = EventManager.getInstance();
        events.Add(NetEvent.CONNECT_DISCONNECTED, onDisconnected);
        events.Add(GameEvent.GAME_RUN_BACKGROUND_OUTTIME, onRunBackgroundTimeOut);
        events.Add(GameEvent.SDK_LOGIN_NOTIFY_EVENT, onLoinFromSDK);
    }

    public static int GET_MESSAGE_KEY(int cmd, int para) => cmd * 1000 + para;

    public float GetSpace() => 0;

    public void onClearGameData() { }

    public void Update()
    {
        DispatchQueued();
        StepReconnect();
    }

    public void registerEvent(int cmd, int para, CommonEvent? attachEvent, Type? cmdType) => registerEvent(GET_MESSAGE_KEY(cmd, para), attachEvent, cmdType);

    /// <summary>The first registration of a key stays.</summary>
    public void registerEvent(int strEventKey, CommonEvent? attachEvent, Type? cmdType)
    {
        Entry entry = Of(strEventKey);
        if (entry.Registered)
        {
            Util.LogWarning("已经有相同的消息事件:" + strEventKey);
            return;
        }
        entry.Registered = true;
        entry.Handler = attachEvent;
        entry.Respond = cmdType;
    }

    /// <summary>The record knows its number.</summary>
    [LuaHidden]
    public void registerEvent<T>(Action<T> handler) where T : BaseRespond, new()
    {
        var known = new T();
        registerEvent(known.Cmd, known.Para, respond => handler((T)respond), typeof(T));
    }

    public void addEventListener(int cmd, int para, EventListener listener)
    {
        Entry entry = Of(GET_MESSAGE_KEY(cmd, para));
        entry.Listeners = [.. entry.Listeners, listener];
    }

    public void removeEventListener(int cmd, int para, EventListener listner)
    {
        int key = GET_MESSAGE_KEY(cmd, para);
        if (!entries.TryGetValue(key, out Entry? entry) || entry.Listeners.Length == 0)
        {
            Util.LogError($"removeEventListener {key} {listner}");
            return;
        }
        int last = Array.FindLastIndex(entry.Listeners, known => LuaFunctionRef.AreSame(known, listner));
        if (last >= 0) entry.Listeners = [.. entry.Listeners[..last], .. entry.Listeners[(last + 1)..]];
    }

    public void registerLuaNetMessageCmd(int cmd, int para) => Of(GET_MESSAGE_KEY(cmd, para)).ClaimedByScripts = true;

    /// <summary>Comes on a read thread, which goes on with its buffer at once.</summary>
    public void dispatchRawBytes(byte[] inputBytes, int inputLen) => m_netMessageQueue.Add(new BytesBuffer(inputBytes, inputLen));

    public void Clear()
    {
        ClearQueues();
        loadSceneCacheLuaRespondList.Clear();
    }

    void ClearQueues()
    {
        m_netMessageQueue.Clear();
        m_caechRequestList.Clear();
    }

    /// <summary>The connection is lost: of what still waits, only a few keys count.</summary>
    public void onConnectDisconnected()
    {
        while (m_netMessageQueue.TryTake(out BytesBuffer? buffer))
        {
            try
            {
                if (!ReadHeader(buffer)) continue;
                int key = GET_MESSAGE_KEY(cmd, para);
                if (forceDisposeMsg.Contains(key)) Route(key, buffer);
            }
            catch (Exception e)
            {
                LogFailure(e);
            }
        }
    }

    /// <summary>Keeps a request for the reconnect and plays its local effect; beyond the limit neither happens.</summary>
    public void CaechRequestCmd(CacheCmdBase? cacheCmd)
    {
        if (cacheCmd is null || m_caechRequestList.Count >= CACHE_MAX) return;
        m_caechRequestList.Add(cacheCmd);
        cacheCmd.onCacheCmdExecute();
    }

    /// <summary>Hands an empty command to its handlers, where no server takes part.</summary>
    public void testCmd(int cmd, int param)
    {
        int key = GET_MESSAGE_KEY(cmd, param);
        Trigger(key, Of(key), (BaseRespond)Activator.CreateInstance(Of(key).Respond!)!);
    }

    /// <summary>Hands a filled command to its handlers or to the scripts, as if the server had sent it.</summary>
    [LuaHidden]
    public void Deliver(BaseRespond respond)
    {
        int key = respond.Cmd == 0 ? entries.First(known => known.Value.Respond == respond.GetType()).Key : GET_MESSAGE_KEY(respond.Cmd, respond.Para);
        Entry entry = Of(key);
        if (!entry.ClaimedByScripts)
        {
            Trigger(key, entry, respond);
            return;
        }
        var buffer = new BytesBuffer(ushort.MaxValue);
        buffer.writeByte((byte)(key / 1000));
        buffer.writeByte((byte)(key % 1000));
        buffer.writeUint32(respond.dwTime);
        respond.Fields(Wire.Write(buffer));
        var body = new BytesBuffer(buffer.bytes, buffer.position);
        if (ReadHeader(body)) Route(key, body);
    }

    public void SendHeartCmd() => HeartBegin = GameTime.Now;
    public void RecvHeartCmd() => NetDelay = GameTime.Now - HeartBegin;

    /// <summary>Bodies are not kept for reuse, so that a late read can't see those of another command.</summary>
    public float GetRecycleQueueMem() => 0;

    public void debugNetSystemState() => NetSystem.getInstance().debugNetSystemState();

    Entry Of(int key)
    {
        if (!entries.TryGetValue(key, out Entry? entry)) entries[key] = entry = new Entry();
        return entry;
    }
}
