namespace Client;

/// <summary>Stands on the start scene and leads to the login scene, at once or after a choice of the tester menu.</summary>
public sealed partial class Launcher : Component
{
    /// <summary>The scene of update check and login.</summary>
    public const string LoginScene = "Launcher/TOV_Game";

    const int NeverSleep = -1;

    static bool IsGm => DataManager.getInstance().getUpdateServerConfig().isGm == 1;

    public override void OnCreated()
    {
        if (!DeveloperMode.On)
        {
            EngineLog.MinimumLevel = LogLevel.Error;
            EngineConfig.logSwitch = false;
        }
        Device.SleepTimeout = NeverSleep;
        Util.Log(Storage.PersistentPath);
    }

    public override void OnFirstFrame()
    {
        if (IsGm) AppConst.packWithSDK = false;
        AppConst.initGameManagerNode();
        if (!IsGm && !MsgHandler.LOCAL_TEST && !AppConst.nosdktest) launcher();
    }

    public void launcher()
    {
        if (AppConst.isUWATest)
        {
            AppConst.canUseDevelopIfRelease = true;
            AppConst.packWithSDK = false;
            AppConst.supportUpdateSelf = false;
        }
        Scenes.Load(LoginScene);
    }
}
