namespace Client;

/// <summary>A step of the update check. The steps stand on the object of <see cref="CheckUpdateScene"/> and report to it by messages.</summary>
public abstract class CheckUpdateBase : Component
{
    public readonly DownloadInfo downInfo = new();
    bool isGameNetBeginDownloadUpload;

    public virtual void begin() { }

    public void notifyDownloadInfoToUI(bool masterLoad, float progress, int curCount, int totalCount, long curLoadFileSizeIn, long totalLoadFileSizeIn)
    {
        downInfo.masterLoad = masterLoad;
        downInfo.progress = progress;
        downInfo.curloadCount = curCount;
        downInfo.totalloadCount = totalCount;
        downInfo.curloadFileSize = curLoadFileSizeIn;
        downInfo.totalLoadFileSize = totalLoadFileSizeIn;
        Owner.Tell(nameof(CheckUpdateScene.onUpdateResMessage), downInfo, true);
    }

    protected void NotifySecondBar(float progress) => notifyDownloadInfoToUI(false, progress, 0, 0, 0, 0);

    public void gameStaticsBeginUpload()
    {
        if (isGameNetBeginDownloadUpload) return;
        isGameNetBeginDownloadUpload = true;
        GameDataStatisticsNetSystem.reportGameData(Util.IsWifi
            ? GameDataStatisticsNetSystem.EReprotStep.UPDATE_NETWLAN : GameDataStatisticsNetSystem.EReprotStep.UPDATE_4G);
    }

    /// <summary>Asks whether to quit, or closes the box that is open.</summary>
    public void showExitGameMessageBox()
    {
        if (GameStateMgr.getInstance().m_gameCurState > GameSceneState.STATE_CHECK_UPDATE) return;
        if (SceneObject.Find("Canvas")?.Transform.Find("MessageBox").OrNull()?.Owner is not { } boxObject) return;
        var box = boxObject.GetComponent<MessageBox>();
        if (boxObject.Active)
        {
            // A question that is open is answered with no, so that the launch doesn't wait for it unseen.
            if (box != null) box.onCloseBtnClick();
            else boxObject.Active = false;
            return;
        }
        if (box == null)
        {
            box = boxObject.AddComponent<MessageBox>();
            box.Init();
        }
        foreach (var button in boxObject.FindAllBelow<GameButtonCom>(true)) button.Enabled = false;
        // The publisher's SDK has a dialog of its own.
        if (AppConst.packWithSDK) return;
        box.Show(MessageBoxType.EN_OK_AND_CANCEL, Text(GameTexts.LeaveTheGame, "確定退出遊戲？"), MessageBox.Centred, Text(ResourceTexts.Ok, "確定"), Text(ResourceTexts.Cancel, "取消"),
            _ => App.Quit(QuitReason.Decided), _ => boxObject.Active = false, null);
    }

    // The table of texts comes with the content that is being checked.
    static string Text(string text, string otherwise) => text.Length > 0 ? text : otherwise;
}
