namespace Client;

public sealed partial class GameMain
{
    /// <summary>Seconds in the background after which the game returns to login.</summary>
    public const int RunBackgroundTime = 600;
    const float BackgroundCheckTime = 30;

    public static bool ApplicationRunForeground = true;
    public static Action? applicationQuitAction;

    /// <summary>The second of the real-time clock at which the stay in the background has lasted too long; 0 in the foreground.</summary>
    public long ApplicationRunBackgroundTime;
    public bool isRunBackgroundOutTime;
    float nextBackgroundCheck;

    public static bool isLowConsumptionState { get; set; }

    /// <summary>Low consumption is on, or the application is in the background.</summary>
    public static bool enableLowConsumpt() => isLowConsumptionState || !ApplicationRunForeground;

    public static void SetIsLowComsumptionState(bool state) => isLowConsumptionState = state;

    public override void OnPaused(bool paused)
    {
        if (App.ForcedFocus == true) return;
        UIManager.getInstance().AddUserLogInPhone($"Current Frame unscaledTime:{GameTime.UnscaledNow}");
        SetApplicationPause(paused);
    }

    public void SetApplicationPause(bool paused)
    {
        BaseRequest.forceSynchrunTimeStamp = true;
        ApplicationRunForeground = !paused;
        var events = EventManager.getInstance();
        events.Send(GameEvent.LowConsumptionStateChange);
        if (!paused)
        {
            App.TargetFrameRate = EngineConfig.DeaaultTargetFrameRate;
            events.Send(GameEvent.GAME_GET_FOCUS);
            AudioManager.instance.OrNull()?.setAudioEnable(true);
        }
        else
        {
            events.Send(GameEvent.GAME_LOST_FOCUS);
            if (isGameState())
            {
                GameResManager.getInstance().clearGCImmediate();
                GamePoolManager.getInstance().ClearGameObjectPool();
                GamePoolManager.getInstance().ClearPool();
                Util.ClearMemory();
            }
            AudioManager.instance.OrNull()?.setAudioEnable(false);
            ShowDebugInPhone.HangleUserLog("SetApplicationPause false", GameTime.LocalNow.ToString());
        }
        onSetRunBackgroundState(paused);
        Util.LogFormat("当前设备状态改变:{0}, 帧数设定:{1}", ApplicationRunForeground, App.TargetFrameRate);
    }

    public void onSetRunBackgroundState(bool toBackground)
    {
        if (toBackground)
        {
            ApplicationRunBackgroundTime = (long)GameTime.RealNow + RunBackgroundTime;
            return;
        }
        var timedOut = isRunBackgroundOutTime;
        ApplicationRunBackgroundTime = 0;
        isRunBackgroundOutTime = false;
        if (timedOut) MessageEventsMgr.getInstance().ReturnLogin(true);
    }

    // Frames go on in the background, so the main thread watches the time itself.
    void CheckBackgroundTime()
    {
        if (ApplicationRunBackgroundTime == 0 || GameTime.RealNow < nextBackgroundCheck) return;
        nextBackgroundCheck = GameTime.RealNow + BackgroundCheckTime;
        if (ApplicationRunBackgroundTime >= (long)GameTime.RealNow) return;
        isRunBackgroundOutTime = true;
        ApplicationRunBackgroundTime = 0;
        EventManager.getInstance().Send(GameEvent.GAME_RUN_BACKGROUND_OUTTIME);
    }

    /// <summary>The game hall's edition ends from inside the game, when the launch can't go on, when the hall's player isn't one any more, or to start anew.</summary>
    internal bool MayQuit => !AppConst.isPzGame() || isGameState() || App.QuitReason != QuitReason.Wished;

    public override bool OnQuitAsked()
    {
        if (AppConst.isPzGame())
        {
            if (!MayQuit) return false;
            applicationQuitAction?.Invoke();
            GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.LOGOUT);
        }
        DataManager.OnRealApplicationQuit();
        return true;
    }
}
