/*
 * Runs the playing state, driven by GameStateMgr.ShowScene: Load comes first, then the former
 * state is closed and destroyed, then Show opens the windows. Close clears the windows of this
 * type again. In between, OnFrame watches for damaged downloads and calls LaunchStop.BackToLogin
 * at most once per Load.
 */
namespace Client;

/// <summary>The game itself: opens the windows that are always there.</summary>
public sealed class GameScene : SceneBase
{
    static readonly string[] defaultWindows =
    [
        UINameDict.Console, UINameDict.Task, UINameDict.ChatMiniUI, UINameDict.netMsgTip, UINameDict.GameTVMsg, UINameDict.ActiveMsg,
        UINameDict.SpecialTvMsg, UINameDict.PopupTvMsg, UINameDict.hintMsg, UINameDict.timeIngActiveTopBtnUI, UINameDict.LoadMapHint,
    ];

    bool damageTold;

    public GameScene() => m_state = (int)GameSceneState.STATE_GAME;

    public override void Load()
    {
        base.Load();
        damageTold = false;
        UIManager.getInstance().Init((int)UIType.UI_GAME);
    }

    public override void Show()
    {
        base.Show();
        var ui = UIManager.getInstance();
        ui.ClearAllUI();
        // Load ran this before the old state's Close; it runs again after ClearAllUI and before
        // the first window is shown.
        ui.Init((int)UIType.UI_GAME);
        ui.Show(UINameDict.HeadUI);
        TopFunctionManager.getInstance().OpenTopFunction();
        foreach (var name in defaultWindows) ui.Show(name);
        if (ui.m_titleManager != null) ui.m_titleManager.clearTitleRootActiveState();
        MenuScale.getInstance().setUIHideShow(false, 0.4f);
        ui.Show(UINameDict.RoleSculptChangeBtnsUI);
        ui.Show(UINameDict.LowConsumptionStateUI);
        GameLuaClient.Tell(ui.luaUIManager, "OnOpenDefaultWindow");
    }

    public override void Close()
    {
        base.Close();
        UIManager.getInstance().ClearUIByuiType((int)UIType.UI_GAME);
    }

    // What is missing may be the ground or the skills.
    public override void OnFrame()
    {
        // The component outlives its state.
        if (damageTold || !DownloadManager.getInstance().FoundDamage || GameStateMgr.getInstance().m_gameCurState != GameSceneState.STATE_GAME) return;
        // damageTold stays false here, so a later frame tries again once the map and the message
        // box are done.
        if (DataManager.getInstance().m_isSceneLoading || UIManager.getInstance().isMessageBoxShowing()) return;
        // Set before the call, so the next frame doesn't ask again.
        damageTold = true;
        LaunchStop.BackToLogin(() => MessageEventsMgr.getInstance().ReturnLogin(false), optional: true);
    }
}
