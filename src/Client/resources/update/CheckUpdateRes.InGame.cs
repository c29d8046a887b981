namespace Client;

// The check that the game server asks for while the player plays. The component stands on another object then, and only this runs.
public sealed partial class CheckUpdateRes
{
    public void checkNeedUpdate() => StartCoroutineCom.getInstance().DoStartCoroutine(PHPUrls.getAppTagUrl(), onGetAppTagEnd, this);

    void onGetAppTagEnd(bool success, string text, string wwwpath)
    {
        if (!success || CheckUpdateAppSelf.TagIn(text) is not { } tag)
        {
            End("OnGetAppTagEnd failure" + (success ? " no contains key time" : ""));
            return;
        }
        ShowDebugInPhone.HangleUserLog("onGetAppTagEnd success");
        // Files may have arrived since the device's version file was written.
        if (Manager.clientVersionFile.items.Count == 0 && !ReadClientFile())
        {
            End("update error:" + GameVersionFile.VERSION_FILE);
            return;
        }
        AppConst.appTag = tag;
        StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest($"{Manager.getServerFilePath(GameVersionFile.VERSION_FILE)}?{Uri.EscapeDataString(tag)}",
            GameVersionFile.VERSION_FILE, true, OnLoadServerVersion));
    }

    void OnLoadServerVersion(MyKernaWebRequest serverVersion)
    {
        var release = new GameVersionFile();
        if (ReadServerVersion(serverVersion.www!, "", release.readFromBytes) is { } fault)
        {
            End("load ver error:" + fault);
            return;
        }
        // The running game goes on with the files that it has.
        var (files, packages) = Manager.ChangesIn(release);
        ShowDebugInPhone.HangleUserLog($"need update : {files} {packages}");
        if (files + packages == 0)
        {
            DataManager.getInstance().serverNotifyUpdate = false;
            return;
        }
        UIManager.Tell("发现有版本更新,请点击确定进行更新!", MessageEventsMgr.getInstance().ReturnToLoginSafe);
    }

    // Nothing is known to have changed, so the next return to the login is an ordinary one.
    static void End(string reason)
    {
        ShowDebugInPhone.HangleUserLog(reason);
        DataManager.getInstance().serverNotifyUpdate = false;
    }
}
