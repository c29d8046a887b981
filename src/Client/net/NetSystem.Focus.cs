/*
 * Checks the connection when the game comes back into focus. With the setting on, OnFirstFrame
 * subscribes to the loss of focus; a loss while connected subscribes onGameGetFocus, which on
 * return closes a dropped connection or sends heartbeats over one that still looks alive.
 */
namespace Client;

public sealed partial class NetSystem
{
    sealed class HeartRequest : BaseRequest
    {
        /// <summary>
        /// Command 2 with para 14 gives the key 2014.
        /// </summary>
        public HeartRequest() => (Cmd, Para) = (2, 14);
    }

    public override void OnFirstFrame()
    {
        if (DataManager.getInstance().enableGameLostFocusRepairNet) EventManager.getInstance().Add(GameEvent.GAME_LOST_FOCUS, onGameLostFocus);
    }

    bool onGameLostFocus(string eventName, object? data)
    {
        UserLog("net system onGameLostFocus");
        if (mxClient is { Connected: true }) EventManager.getInstance().Add(GameEvent.GAME_GET_FOCUS, onGameGetFocus);
        return false;
    }

    // A connection may have died unnoticed in the meantime: the heartbeat finds out.
    bool onGameGetFocus(string eventName, object? data)
    {
        bool connected = mxClient is { Connected: true };
        UserLog($"net system onGameGetFocus isConnected:{connected}");
        // Removed before the branch, so both outcomes end the subscription and the next loss of
        // focus can add it anew.
        EventManager.getInstance().Rem(GameEvent.GAME_GET_FOCUS, onGameGetFocus);
        if (!connected)
        {
            _close("onGameGetFocus", false);
            return false;
        }
        UserLog("request send heart cmd");
        MessageEventsMgr.getInstance().SendHeartCmd();
        new HeartRequest().SendCmd();
        return false;
    }
}
