namespace Client;

/// <summary>
/// The state before the login: copies the delivered content at the first launch, compares versions, and downloads what the
/// login needs. Every return to the login runs it again.
/// </summary>
public sealed class CheckUpdateScene : SceneBase
{
    public CheckUpdateScene() => m_state = (int)GameSceneState.STATE_CHECK_UPDATE;

    public override void Show()
    {
        GameResManager.getInstance().init(true);
        Owner.GetOrAdd<CheckFirstPackageCopy>().begin();
    }

    // Whoever brings the activities stays: they are asked for in play.
    public override void Close()
    {
        Remove<CheckFirstPackageCopy>();
        Remove<CheckUpdateAppSelf>();
        Remove<CheckUpdateRes>();
        Remove<ParallelDownloader>();
    }

    void Remove<T>() where T : Component
    {
        if (Owner.GetComponent<T>() is { } step) Objects.Destroy(step);
    }

    public void onUpdateResMessage(DownloadInfo info)
    {
        var percent = (int)(info.progress * 100);
        // At 100 the screen hides itself; that is for the end of the check.
        if (info.masterLoad)
            GameLogingUIMgr.getInstance().showProgress(Math.Clamp(percent, 1, 99), false, info.curloadCount, info.totalloadCount, info.curloadFileSize, info.totalLoadFileSize);
        else
            GameLogingUIMgr.getInstance().showSecProgress(percent);
    }

    public void onUpdateResEndMessage()
    {
        var data = DataManager.getInstance();
        if (data.serverNotifyUpdate)
        {
            data.serverNotifyUpdate = false;
            UIManager.getInstance().showMessageBoxInTop();
            UIManager.Tell("更新完成请重启游戏!", onUpdateVersionComplete);
            return;
        }
        if (AppConst.needRestart)
        {
            Util.LogWarning("need restart apk because the dll has updated");
            SDKMgr.getInstance().restartApp();
            return;
        }
        var screen = GameLogingUIMgr.getInstance();
        screen.showProgress(100);
        GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_LOGIN);
        screen.updateTipText();
    }

    public void onUpdateVersionComplete() => SDKMgr.getInstance().restartApp();
}
