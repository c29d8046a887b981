/*
 * Appends one line of text for each "showDeBugTxt" event, by cloning a template row found in the
 * window's list.
 */
namespace Client;

/// <summary>A window that lists the texts sent with "showDeBugTxt".</summary>
public sealed class DeBugLogUI : UIControllerBase
{
    Transform? logList;
    SceneObject? logRender;

    public override void Init()
    {
        base.Init();
        logList = Transform.Part("bg/textList/Viewport/Content")?.Transform;
        // Stays null if the list or its "render" child is missing; addStrText then drops its
        // texts.
        logRender = logList?.Part("render");
        registerBtnClick("CloseButton", btnCloseBtnHandler);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen("showDeBugTxt", showLogHandler);
    }

    bool showLogHandler(string eventName, object? data)
    {
        addStrText(data);
        return true;
    }

    public void addStrText(object? data)
    {
        if (data == null || logRender == null) return;
        var line = Objects.Clone(logRender, logList);
        // The clone takes over the template's active state, so it is switched on explicitly.
        line.Active = true;
        line.GetComponent<Text>()!.Value = data.ToString() ?? "";
    }

    void btnCloseBtnHandler(SceneObject button) => UIManager.getInstance().Close(UINameDict.debLogWin);
}
