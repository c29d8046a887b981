/*
 * Lets the player choose things in a popup and sends them off to be melted. MeltSelection holds
 * the list and the filters; okBtn runs its Confirm, which calls Melt with the ids. Melt starts the
 * flights, sends the request, raises Sent so that the furnace page plays its animation, and closes
 * the window.
 */
namespace Client;

/// <summary>Chooses what goes into the furnace.</summary>
public sealed class RongLianBagUI : UIControllerBase
{
    internal const string Sent = "SENDCMD_TUANSHI";
    const string Furnace = "FrameCanvas/UIFrame(Clone)/content/RongLianhouseNew(Clone)/target";
    const int MostFlights = 8;

    readonly List<PropFlayItem> propFlyItems = [];
    MeltSelection? list;
    Button? btn;
    Text? vipText;
    DelayExecute? delayDoExe;

    public override void Init()
    {
        base.Init();
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("okBtn", _ => list?.Confirm(Melt));
        btn = this.Part<Button>("okBtn");
        vipText = this.Part<Text>("vipText");
        list = new(this, "", new([GridType.GRIDTYPE_COMMON, GridType.GRIDTYPE_ASSIST], UICanvasType.PopupCanvas, 80, 18));
        // The button follows what is chosen when the 0.3 seconds are over, not at the moment of
        // the change.
        list.Changed = () => (delayDoExe ??= new(0.3f, () => UIMiscUtils.setButtonEnable(btn, list.Selected.Count > 0))).Execute();
        RonglianManager.getInstance().rqRongLianInfo();
    }

    public override void Show(object? data)
    {
        base.Show(data);
        vipText.OrNull()?.Value = MeltSelection.VipNote;
        list?.Build();
        list?.Restore();
        list?.Preselect();
    }

    void Melt(List<uint> selected)
    {
        if (list == null || selected.Count == 0) return;
        // The flights start before Close, because onClose clears the cells they take off from. At
        // most 8 things fly, but all are sent.
        if (UIManager.getInstance().m_UIRoot.OrNull()?.Transform.Find(Furnace).OrNull() is { } furnace)
            propFlyItems.AddRange(list.Fly(selected.Take(MostFlights), furnace.Position, 1.2f, 0.02f));
        list.Send(selected);
        EventManager.getInstance().Send(Sent);
        PropManager.getInstance().sendTidyCmd((int)GridType.GRIDTYPE_COMMON);
        Close();
    }

    public override void onClose()
    {
        base.onClose();
        delayDoExe?.Destroy();
        // Set to null so that the first change after reopening creates a new delay.
        delayDoExe = null;
        // What flies goes on without the window.
        propFlyItems.Clear();
        list?.Clear();
    }
}
