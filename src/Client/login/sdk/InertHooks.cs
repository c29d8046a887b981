namespace Client;

/// <summary>Starts the reports of crashes. The engine writes a crash file by itself, so that there is nothing more to install.</summary>
public static class HaskorHelper
{
    public static void InitHaskorSDK()
    {
        EngineLog.Info("Init the haskor sdk");
        AppConst.initHaskorOk = true;
    }
}

/// <summary>Progress points of the publisher's edition. Nothing leaves the client.</summary>
public static class QVGameReporter
{
    public static bool enable;
    public static int curreportvalue;

    public static void reportPoint(string pointname, string pointvalue, string key1, string value1)
    {
        if (enable && !AppConst.isIosPlatform()) curreportvalue++;
    }
}

/// <summary>This edition has no clipboard service.</summary>
public sealed class GameClipboardMgr
{
    static GameClipboardMgr? sInstance;

    public GameClipboardMgr()
    {
        if (sInstance != null) throw new InvalidOperationException("mulit GameClipboardMgr error");
        sInstance = this;
    }

    public static GameClipboardMgr getInstance() => sInstance ?? new GameClipboardMgr();

    public void copyToClipboard(string text) { }
}

/// <summary>This edition reports nothing about the device.</summary>
public static class DeviceCollectInfo
{
    public static void reportCollectInfo(int step, int priority) { }
}
