namespace Client;

/// <summary>The back key: closes what is open, and asks whether to quit when there was nothing to close.</summary>
public sealed class CheckBackApp : Component
{
    public override void OnFrame()
    {
        // While somebody types, the key only ends that.
        if (!Input.KeyDown(KeyCode.Escape) || (MyKeyBoardCharacterController.IsInputState() && !LoginUi.WaitsForName) || MapEditor.IsOpen) return;
        // The windows come with the content that is being checked.
        if (GameStateMgr.getInstance().m_gameCurState <= GameSceneState.STATE_CHECK_UPDATE)
        {
            GameStateMgr.getInstance().SceneMgr?.GetComponent<CheckFirstPackageCopy>()?.showExitGameMessageBox();
            return;
        }
        var ui = UIManager.getInstance();
        if (ui.m_messageBoxUI is { MustBeAnswered: true }) return;
        var boxWasOpen = ui.isMessageBoxShowing();
        if (boxWasOpen && !AppConst.packWithSDK) ui.HideMessageBox();
        var open = OpenWindows(ui);
        ui.getBackUI();
        // With the publisher's SDK the back step itself asks for the SDK's dialog.
        // Out of the duel's ring leads its result.
        if (AppConst.packWithSDK || boxWasOpen || OpenWindows(ui) < open || ArenaPkManager.IsInArenaScene || !GameMain.getInstance().MayQuit) return;
        UIManager.Ask(GameTexts.LeaveTheGame, () => App.Quit(), dark: true);
    }

    // Whoever is quick closes a window that is still on its way.
    static int OpenWindows(UIManager ui) => ui.m_loadedUIs.Count + ui.OpenMenus + LoginUi.OpenPanels;
}
