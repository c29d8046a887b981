/*
 * Connects the network code with the rest of the client through partial methods. Received bytes
 * and a lost connection go to MessageEventsMgr, as do unsent requests that can be cached, while
 * log text and send sizes go to ShowDebugInPhone. Listen ties the object to the quit event and,
 * when switched off, also drops the focus handlers.
 */
namespace Client;

// The connection's way up: to the dispatcher, the log on the device and the end of the program.
public sealed partial class NetSystem
{
    bool printLog;

    partial void Listen(bool on)
    {
        if (on)
        {
            DataManager.realApplactionQuitFun += OnApplicationReallyQuits;
            return;
        }
        DataManager.realApplactionQuitFun -= OnApplicationReallyQuits;
        // OnFirstFrame and onGameLostFocus add these two, not Listen(true). Left in place, they
        // would keep calling this object after it stopped listening.
        EventManager.getInstance().Rem(GameEvent.GAME_LOST_FOCUS, onGameLostFocus);
        EventManager.getInstance().Rem(GameEvent.GAME_GET_FOCUS, onGameGetFocus);
    }

    static partial void Arrived(byte[] bytes, int length) => MessageEventsMgr.getInstance().dispatchRawBytes(bytes, length);
    static partial void Lost() => MessageEventsMgr.getInstance().onConnectDisconnected();

    static partial void Keep(BaseRequest unsent)
    {
        // Only a request that implements ICacheCmd is kept, as the record that recodeCmdInfo
        // returns; others are dropped here.
        if (unsent is ICacheCmd cache) MessageEventsMgr.getInstance().CaechRequestCmd(cache.recodeCmdInfo());
    }

    static partial void Sending(BaseRequest request, int size)
    {
        if (ShowDebugInPhone.open) ShowDebugInPhone.netSendInfo = $"{request.Cmd},{request.Para} size:{size}";
    }

    static partial void UserLog(string text) => ShowDebugInPhone.HangleUserLog(text);

    public void debugNetSystemState()
    {
        // Below GM level, or with no client, nothing is dumped and printLog keeps its value.
        if (ShowDebugInPhone.getShowLevel() < ShowDebugInPhone.ShowLogLevel.ShowLevel_GM || mxClient is not { } client) return;
        bool connected = client.Connected;
        Dump($"m_ClientSocket.Connected:{connected}");
        // Available and ExclusiveAddressUse are read only while connected; otherwise the dump
        // shows 0 and False.
        Dump($"m_ClientSocket.Available:{(connected ? client.Available : 0)}");
        Dump($"m_ClientSocket.ExclusiveAddressUse:{connected && client.ExclusiveAddressUse}");
        // Each call that gets this far flips the flag, so a second call turns it off again.
        printLog = !printLog;
        Util.Log($"<color =#FF0000>Current PrintLog:{printLog}</color>");

        static void Dump(string text)
        {
            Util.Log($"<color =#FF0000>{text}</color>");
            UserLog(text);
        }
    }
}
