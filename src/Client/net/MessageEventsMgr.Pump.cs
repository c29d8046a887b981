namespace Client;

public sealed partial class MessageEventsMgr
{
    /// <summary>Commands that one frame handles. What a flood leaves over keeps its order and waits for the next frame.</summary>
    const int MostInFrame = 300, FewestInFrame = 20;
    /// <summary>Seconds. A frame that lasts longer takes too much in.</summary>
    const float LongFrame = 0.1f;

    /// <summary>Without these the player stands between two maps: one that is damaged is asked for by a new connection.</summary>
    const int MapInit = 3028, OneRole = 5070;

    int frameShare = MostInFrame;
    bool decoding;

    void DispatchQueued()
    {
        if (!NetSystem.getInstance().IsConnected()) return;
        if (!DataManager.getInstance().m_isSceneLoading) DeliverHeldBack();
        for (int left = ShareOfFrame(); left > 0 && !pauseProcessPacket && m_netMessageQueue.TryTake(out BytesBuffer? buffer); left--)
        {
            decoding = false;
            try
            {
                Dispatch(buffer);
            }
            catch (Exception e)
            {
                LogFailure(e);
                if (!decoding || !EndsMapEntry(buffer)) continue;
                // What follows belongs to a map that the client doesn't know.
                GameNetProxy.getInstance().OnDamagedEntry();
                return;
            }
        }
    }

    // Most of a command's work is done later in its frame, so the length of the last frame tells what a command costs.
    int ShareOfFrame() => frameShare = GameTime.UnscaledDelta > LongFrame ? Math.Max(frameShare / 2, FewestInFrame) : Math.Min(frameShare * 2, MostInFrame);

    bool EndsMapEntry(BytesBuffer buffer)
    {
        int key = GET_MESSAGE_KEY(cmd, para);
        if (key != OneRole) return key == MapInit;
        // Of the players only the own one is needed. A flag stands before the id.
        const int id = HeaderSize + 1;
        return buffer.capacity < id + 8 || BitConverter.ToUInt64(buffer.bytes, id) == GameMain.getInstance().m_SelfPlayer.mainData?.tempID;
    }

    void DeliverHeldBack()
    {
        while (loadSceneCacheLuaRespondList.TryDequeue(out LuaRespond? respond))
        {
            try
            {
                GiveToScripts(respond);
                Consume(respond.buffer!);
            }
            catch (Exception e)
            {
                Util.LogErrorFormat("Lua缓存消息处理异常:{0}", e);
            }
        }
    }

    void Dispatch(BytesBuffer buffer)
    {
        if (!ReadHeader(buffer)) return;
        int key = GET_MESSAGE_KEY(cmd, para);
        if (ShowDebugInPhone.open) ShowDebugInPhone.netDisposeInfo = $"{cmd},{para} time:{dwTime}";
        if (AppConst.DebugNetMsg) Util.Log($"[RECV]cmd :{cmd} para :{para} time:{dwTime}msgLength{buffer.capacity}");
        if (DataManager.CheckFpsDebug(EDebugFpsMark.RecordLog)) DataManager.AddNetMsgLog(key);
        if (DataManager.CheckFpsDebug(EDebugFpsMark.SomeMessage) && DataManager.HasDisableState(cmd)) return;
        if (key == HeartReply) RecvHeartCmd();
        else Route(key, buffer);
    }

    bool ReadHeader(BytesBuffer buffer)
    {
        (cmd, para, dwTime) = (0, 0, 0);
        if (buffer.capacity == 0)
        {
            Util.LogError($"{GameTime.LocalNow}:::::收到空的协议,抛弃");
            return false;
        }
        if (buffer.Left < HeaderSize)
        {
            Util.LogErrorFormat("收到错误的协议,抛弃 {0} {1}", buffer.capacity, buffer.position);
            return false;
        }
        cmd = buffer.readByte();
        para = buffer.readByte();
        dwTime = buffer.readUInt32();
        return true;
    }

    void Route(int key, BytesBuffer buffer)
    {
        if (!entries.TryGetValue(key, out Entry? entry)) return;
        buffer.useflag = key;
        if (entry.ClaimedByScripts)
        {
            var respond = new LuaRespond(cmd, para, dwTime);
            respond.unserialize(buffer);
            if (entry.WaitsForScene && DataManager.getInstance().m_isSceneLoading)
            {
                loadSceneCacheLuaRespondList.Enqueue(respond);
                return;
            }
            GiveToScripts(respond);
        }
        else if (entry.Respond is { } type)
        {
            if (AppConst.DebugNetMsg) Util.Log($"[RECV]cmd :{cmd}   para : {para} time:{dwTime}, {type.Name}");
            Handle(key, entry, type, buffer, cmd, para, dwTime);
        }
        Consume(buffer);
    }

    void Handle(int key, Entry entry, Type type, BytesBuffer buffer, byte cmd, byte para, uint time)
    {
        var respond = (BaseRespond)Activator.CreateInstance(type)!;
        respond.Cmd = cmd;
        respond.Para = para;
        respond.dwTime = time;
        decoding = true;
        respond.unserialize(buffer);
        decoding = false;
        Trigger(key, entry, respond);
    }

    static void Trigger(int key, Entry entry, BaseRespond respond)
    {
        if (entry.Handler is not { } handler)
        {
            Util.LogError("没有这个定义的事件:" + key);
            return;
        }
        handler(respond);
        foreach (EventListener listener in entry.Listeners) listener(respond);
    }

    /// <summary>Scripts may have a command that they claimed also handled by its class, while they have it.</summary>
    public void LuaTriigerVelkEvent(LuaRespond respond)
    {
        int key = GET_MESSAGE_KEY(respond.Cmd, respond.Para);
        if (!entries.TryGetValue(key, out Entry? entry) || entry.Respond is not { } type || respond.buffer is not { } body) return;
        body.movePosition(HeaderSize);
        Handle(key, entry, type, body, respond.Cmd, respond.Para, respond.dwTime);
    }

    void GiveToScripts(LuaRespond respond)
    {
        luaNetCmdCallBackFun ??= luaNetCmdManager?.Function("NetCmdCallBack");
        if (luaNetCmdCallBackFun is { } callBack) GameLuaClient.callLuaFunction(callBack, respond);
    }

    static void Consume(BytesBuffer buffer)
    {
        buffer.lastFlag = buffer.useflag;
        buffer.useflag = 0;
    }

    void LogFailure(Exception e) => Util.LogErrorFormat("队列消息{0},{1}处理异常:{2}", cmd, para, e);
}
