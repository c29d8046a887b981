/*
 * Runs the row of buttons at the top of the guild mine. Init collects the buttons, hides them and
 * ties each to enterClick; Show then switches on those whose names its data lists. A change of the
 * function buttons' state slides the whole group through topBtnGroupAni.
 */
namespace Client;

/// <summary>The buttons of the guild's mine. Each opens the window of its own name.</summary>
public sealed class guildMineTopBtnUI : UIControllerBase
{
    const string AddBuff = "btnAddBuffClick0";

    readonly List<Button> btnList = [];
    UIAnchorsPosAni? topBtnGroupAni;

    public override void Init()
    {
        base.Init();
        if (this.Part("topBtnGroup") is not { } topBtnGroup) return;
        for (var i = 0; i < topBtnGroup.Transform.ChildCount; i++)
        {
            // Children without a Button are left as they are.
            if (topBtnGroup.Transform.Child(i).GetComponent<Button>() is not { } button) continue;
            button.Owner.Active = false;
            button.OnClick.Add(() => enterClick(button.Name));
            btnList.Add(button);
        }
        topBtnGroupAni = topBtnGroup.GetComponent<UIAnchorsPosAni>();
        // An animation set up in the layout keeps its own settings; the values below are only for
        // one added here.
        if (topBtnGroupAni != null) return;
        topBtnGroupAni = topBtnGroup.AddComponent<UIAnchorsPosAni>();
        (topBtnGroupAni.type, topBtnGroupAni.offset, topBtnGroupAni.time, topBtnGroupAni.easeType) = (UIAnchorsPosAni.EAnchorsType.vertical, 200, 0.2f, Ease.Linear);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(UIEvent.FUNCTION_BTN_STATE_CHANGE, doMoveAni);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (data == null) return;
        // The data is a list such as "a;b", and a name must match a whole entry. Names not listed
        // are left unchanged, and null changes nothing.
        var shown = data.ToString()!.Split(';');
        foreach (var button in btnList)
            if (shown.Contains(button.Name)) button.Owner.Active = true;
    }

    public override void onUpdate(object? data) => Show(data);

    bool doMoveAni(string eventName, object? data)
    {
        topBtnGroupAni.OrNull()?.PlayAni(!UIManager.GameFunctionBtmState);
        return true;
    }

    static void enterClick(string name)
    {
        // The one button whose name is not a window: it calls a script function instead.
        if (name == AddBuff) new ScriptManager("guildActiceResourceManager").Call("useExplorationCSharp");
        else UIManager.getInstance().Show(name);
    }
}
