namespace Client;

public sealed partial class GameMain
{
    static readonly string[] gameWindows =
    [
        UINameDict.netMsgTip, UINameDict.ChatMiniUI, UINameDict.HeadUI, UINameDict.Console, UINameDict.Task, UINameDict.GameTVMsg,
        UINameDict.ActiveMsg, UINameDict.SpecialTvMsg, UINameDict.PopupTvMsg, UINameDict.hintMsg, UINameDict.timeIngActiveTopBtnUI,
        UINameDict.LoadMapHint, UINameDict.RoleSculptChangeBtnsUI, UINameDict.LowConsumptionStateUI, UINameDict.TopFunction, UINameDict.SkillControl,
    ];

    /// <summary>Puts a picture of the world behind the windows.</summary>
    public void captureScreenshot()
    {
        var texture = CommonUtils.CaptureScreenTexture();
        UIManager.getInstance().blurBgImage!.OverrideSprite = new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), Vector2.Zero);
        CallLater(nameof(onSaveScreenshotSucc), 0.3f);
    }

    void onSaveScreenshotSucc() => UIManager.getInstance().setBlurBgState(true);

    /// <summary>Closes all windows, or opens those that the game always shows.</summary>
    public void restoreUI(bool showui)
    {
        if (!isGameState()) return;
        var ui = UIManager.getInstance();
        if (!showui)
        {
            foreach (var name in ui.m_loadedUIs.Keys.ToArray()) ui.Close(name);
            return;
        }
        foreach (var name in gameWindows) ui.Show(name);
        new ScriptManager("functionOpenManager").Call("refreshFunAdvanceState");
    }

    /// <summary>The object under whose name content looks for the pointer events, which the engine itself serves.</summary>
    public void AddEventMgr()
    {
        if (SceneObject.Find("EventManager") == null) _ = new SceneObject("EventManager");
    }
}
