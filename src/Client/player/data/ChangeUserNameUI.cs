namespace Client;

/// <summary>Gives the own role a new name. That takes a card; without one it is bought first, and the name goes out when the card has come.</summary>
public sealed class ChangeUserNameUI : UIControllerBase
{
    const int NameBytes = 33;
    // A purchase that was refused brings no answer.
    const float BuyPatience = 4;

    InputField? inputFidld;
    RenameVo? renameVo;
    Transform? costTrans;
    PropVo? propVo;
    bool isClickBuyItem;
    float buyAgainAt;

    public override void Init()
    {
        base.Init();
        costTrans = Transform.Find("cost");
        inputFidld = Util.Get<InputField>(Transform, "InputField");
        registerBtnClick("CloseButton", _ => onCloseClick());
        registerBtnClick("CancelBtn", _ => onCloseClick());
        registerBtnClick("OkBtn", _ => onEnterClick());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.UPDATE_BAG_ITEM, onUpdateBagItem);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // A purchase from before the window was closed must not send what is typed now.
        isClickBuyItem = false;
        renameVo = DataManager.getInstance().renameCfg;
        propVo = getRenamePropVo();
        SetActive(costTrans.OrNull()?.Owner, propVo == null);
    }

    void onCloseClick() => Close();

    void onEnterClick()
    {
        var name = inputFidld.OrNull()?.Value ?? "";
        // Before anything is paid.
        if (name.Length == 0 || Wire.BytesOf(name) > NameBytes)
            UIManager.getInstance().ShowHintMsg(name.Length == 0 ? PlayerTexts.EnterName : UITexts.NameTooLong);
        else if (propVo != null) rqChangeUserName();
        else buyNameCard();
    }

    void rqChangeUserName()
    {
        new rqChangeRoleNamePropertyUserCmd { roleName = inputFidld!.Value }.SendCmd();
        Close();
    }

    void buyNameCard()
    {
        if ((isClickBuyItem && GameTime.UnscaledNow < buyAgainAt) || renameVo == null || GameMain.getInstance().m_SelfPlayer.mainData is not { } own) return;
        if (own.gold < renameVo.sellPrice)
        {
            UIMiscUtils.showGoldNotEnoughTips(null);
            Close();
            return;
        }
        isClickBuyItem = true;
        buyAgainAt = GameTime.UnscaledNow + BuyPatience;
        PropManager.getInstance().buyMallItem(renameVo.propId, 1, (byte)renameVo.mallTabId, 0, true);
    }

    PropVo? getRenamePropVo() => renameVo == null ? null : PropManager.getInstance().getBagPropById((int)renameVo.propId);

    bool onUpdateBagItem(string eventName, object? data)
    {
        if (!isClickBuyItem || getRenamePropVo() is not { } card) return true;
        propVo = card;
        isClickBuyItem = false;
        onEnterClick();
        return true;
    }
}
