namespace Client;

/// <summary>Something costs more diamonds than the player has: leads to where there are more, or to what the caller prefers.</summary>
public sealed class GoldNotEnoughTips : UIControllerBase
{
    object? optData;

    public override void Init()
    {
        base.Init();
        registerBtnClick("OkBtn", _ => onOkBtnClick());
        registerBtnClick("CloseButton", _ => Close());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        optData = data;
    }

    public override void onUpdate(object? data) => Show(data);

    void onOkBtnClick()
    {
        Close();
        UIManager.getInstance().Close(UIManager.getInstance().curRechargeFirstUIName);
        if (optData == null) UIMiscUtils.gotoCharge();
        else EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, optData);
    }
}
