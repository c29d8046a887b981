namespace Client;

// The check that the game server asks for while the player plays. The component stands on another object then, and only this runs.
public sealed partial class CheckUpdateRes
{
    public void checkNeedUpdate() => StartCoroutineCom.getInstance().DoStartCoroutine(PHPUrls.getAppTagUrl(), onGetAppTagEnd, this);

    void onGetAppTagEnd(bool success, string text, string wwwpath)
    {
        if (!success || CheckUpdateAppSelf.TagIn(text) is not { } tag)
        {
            ShowDebugInPhone.HangleUserLog("OnGetAppTagEnd failure" + (success ? " no contains key time" : ""));
            return;
        }
        ShowDebugInPhone.HangleUserLog("onGetAppTagEnd success");
        // Files may have arrived since the device's version file was written.
        if (Manager.clientVersionFile.items.Count == 0 && !ReadClientFile())
        {
            ShowDebugInPhone.HangleUserLog("update error:" + GameVersionFile.VERSION_FILE);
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
            ShowDebugInPhone.HangleUserLog("load ver error:" + fault);
            return;
        }
        // The running game goes on with the files that it has.
        var (files, packages) = Manager.ChangesIn(release);
        ShowDebugInPhone.HangleUserLog($"need update : {files} {packages}");
        // Whoever has gone back to the login meanwhile is served by the check there.
        if (files + packages == 0 || GameStateMgr.getInstance().m_gameCurState < GameSceneState.STATE_LOGIN) return;
        DataManager.getInstance().serverNotifyUpdate = true;
        UIManager.Tell("发现有版本更新,请点击确定进行更新!", () => MessageEventsMgr.getInstance().ReturnLogin(false));
    }
}
