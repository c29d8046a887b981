namespace Client;

public sealed partial class GameNetProxy
{
    /// <summary>How far the player has come, as a login that fails or succeeds has to know.</summary>
    enum Place
    {
        /// <summary>At the login or among his roles.</summary>
        Outside,
        /// <summary>He played when the line broke, or when another server took him over: a login leads him back with the same role.</summary>
        ComingBack,
        /// <summary>A map, or what he owns, is still to come.</summary>
        OnTheWay,
        InWorld,
    }

    /// <summary>From the first request of a login until it has led to a map.</summary>
    bool logsIn;

    Place Stands
    {
        get
        {
            if (!Playing) return Place.Outside;
            if (logsIn || MessageEventsMgr.getInstance().isReConnecting()) return Place.ComingBack;
            GameMain game = GameMain.getInstance();
            bool arrived = game.isEnterGameRqst && !DataManager.getInstance().m_isSceneLoading && !game.m_SelfPlayer.isChangeSceneing();
            return arrived ? Place.InWorld : Place.OnTheWay;
        }
    }

    static bool Playing => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME;
}
