/*
 * Links the login scene's message box and loading bar to the shared managers, then moves the game
 * into its next state. OnFirstFrame starts the picture, which calls init when it is ready; later
 * the RESTART_WEXOLOGINGAME event calls init again on the same component, so init has to cope with
 * objects that already exist. OnDestroyed clears the message box link and removes the event
 * handler.
 */
namespace Client;

/// <summary>Readies the login scene and enters the first state; again whenever the game returns here without a scene load.</summary>
public sealed class TOVLoginGame : Component
{
    LoadingImg? loadctrl;

    public override void OnFirstFrame()
    {
        loadctrl = Owner.GetOrAdd<LoadingImg>();
        // Calls "init" here when the picture is ready.
        loadctrl.startload();
        EventManager.getInstance().Add(GameEvent.RESTART_WEXOLOGINGAME, onRestart);
    }

    bool onRestart(string eventName, object? data)
    {
        init();
        return true;
    }

    public void init()
    {
        var box = Find("Canvas/MessageBox");
        var messageBox = box.GetComponent<MessageBox>();
        // A second run finds the box of the first and doesn't call Init on it again.
        if (messageBox == null)
        {
            messageBox = box.AddComponent<MessageBox>();
            messageBox.Init();
        }
        // Set before the checks below, since showErrorMsgBox drops its text when no box is
        // registered.
        GameLogingUIMgr.getInstance().messageBoxInWEXOLogin = messageBox;
        if (!AppConst.singlePlayer && DeveloperMode.On && !AppConst.canUseDevelopIfRelease && !AppConst.isUWATest)
            showErrorMsgBox("发布版本不要用DevelopmentBuild");

        var bar = Find("Canvas/Loading").GetOrAdd<LoadingManager>();
        var ui = UIManager.getInstance();
        // After a return from the game, its loading screen would hide what the update shows.
        if (ui.m_LoadIngMgr.OrNull() is { } former && former != bar) former.setActive(false);
        ui.m_LoadIngMgr = bar;
        bar.setPercenge(100, 5);

        var states = GameStateMgr.getInstance();
        states.isTOVLoginGame = true;
        // Creates the SceneMgr object to which ShowScene adds the state components, so it has to
        // come first.
        states.init();
        if (states.m_gameCurState < GameSceneState.STATE_CHECK_UPDATE)
        {
            bar.setPercenge(0, 5);
            bar.Show();
            states.ShowScene(GameSceneState.STATE_CHECK_UPDATE);
        }
        else if (states.m_gameCurState == GameSceneState.STATE_LOGIN)
        {
            // ShowScene would return at once for the state that is already current, so Load is
            // called directly.
            states.m_Scene!.Load();
        }
        else
        {
            // Reached from the update check and from the game.
            states.ShowScene(GameSceneState.STATE_LOGIN);
        }
        GameMain.prepareEnterGameState = EPrepareEnterGame.Login;
        LauncherMusicPlayer.getInstance().play(SceneObject.Find("Camera").OrNull()?.Transform);
        if (!AppConst.isUWATest && !AppConst.packWithSDK && !AppConst.debugForOutNet && !AppConst.isWindowsPlayer())
            showErrorMsgBox("请从sdk版本登陆");
    }

    static SceneObject Find(string path) =>
        SceneObject.Find(path, true) ?? throw new InvalidOperationException("the login scene lacks " + path);

    public void showErrorMsgBox(string errorTxt)
    {
        if (GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull() is { } box)
            box.Show(MessageBoxType.EN_OK, errorTxt, MessageBox.Centred, "确定", "", null, null, null);
    }

    public override void OnDestroyed()
    {
        GameStateMgr.getInstance().isTOVLoginGame = false;
        GameLogingUIMgr.getInstance().messageBoxInWEXOLogin = null;
        EventManager.getInstance().Rem(GameEvent.RESTART_WEXOLOGINGAME, onRestart);
    }
}
