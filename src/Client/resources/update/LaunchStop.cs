namespace Client;

/// <summary>Tells the player why the launch can't go on, and offers another try or the way out.</summary>
static class LaunchStop
{
    public const string NoNetwork = "無法連接更新伺服器，請檢查網路。";
    public const string NoVersionFile = "資源版本文件無法讀取。";
    public const string Declined = "需要先下載更新才能進入遊戲。";
    public const string Outdated = "此版本已停止更新，請安裝新版本。";
    public const string FilesMissing = "部分資源下載失敗。";
    public const string NotWritten = "資源無法寫入，請檢查儲存空間。";

    public const string Damaged = "遊戲文件已損壞，需要修復。";

    static bool waitsForNetwork;

    static MessageBox? Box => GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull();

    public static void Show(string reason)
    {
        waitsForNetwork = false;
        Util.LogError("the launch stops: " + Wording.Of(reason));
        // The last reason counts.
        Box?.Clear();
        Box?.ShowBlurBg(MessageBoxType.EN_OK_AND_CANCEL, reason, MessageBox.Centred, "重試", "退出", _ => TryAgain(), _ => App.Quit(QuitReason.Decided), null, true, true, false);
    }

    /// <summary>Something on the way to the login can't be read: the way out is the repair, whose button may be in the window that doesn't come.</summary>
    public static void OfferRepair(bool loginOpen)
    {
        Util.LogError("the login isn't complete: some of its files can't be read");
        // Without the login window, the box that came with the program is there.
        var box = loginOpen ? UIManager.getInstance().m_messageBoxUI : Box;
        box?.ShowBlurBg(MessageBoxType.EN_OK_AND_CANCEL, Damaged, MessageBox.Centred, "修復", loginOpen ? "取消" : "退出",
            _ => DataManager.getInstance().onConfirmRepairRes(), _ =>
            {
                if (loginOpen) box.Close();
                else App.Quit(QuitReason.Decided);
            }, null, true, true, false);
    }

    /// <summary>Behind the login something can't be read, whose next check downloads that again. Without it the game may go on or not.</summary>
    public static void BackToLogin(Action back, bool optional = false)
    {
        const string question = "发现异常的场景资源,请点击确认进行修复";
        if (optional) UIManager.Ask(question, back, dark: true);
        else UIManager.Tell(question, back);
        UIManager.getInstance().showMessageBoxInTop();
    }

    /// <summary>Each frame of a download: the question stands as long as nothing arrives, and goes by itself.</summary>
    public static void Watch(bool trouble)
    {
        if (trouble == waitsForNetwork) return;
        if (trouble) Show(NoNetwork);
        else Box?.Close();
        waitsForNetwork = trouble;
    }

    /// <summary>Runs the whole update check anew.</summary>
    static void TryAgain()
    {
        waitsForNetwork = false;
        Box?.Close();
        var states = GameStateMgr.getInstance();
        states.m_Scene.OrNull()?.Close();
        states.clearState();
        states.ShowScene(GameSceneState.STATE_CHECK_UPDATE);
    }
}
