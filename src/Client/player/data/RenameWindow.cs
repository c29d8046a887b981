/*
 * Runs the rename dialog, with the subclass supplying the rules, the message for an empty field
 * and the request to send. A click on OK checks the name, then either sends it or buys a card.
 * After a purchase the window waits for the bag event, which takes the same OK path again with
 * whatever is typed by then. ShowPrice sets needBuyProp from the bag, and the later steps rely on
 * it being fresh.
 */
namespace Client;

/// <summary>Asks for a new name. That takes a card; without one it is bought first, and the name goes out when the card has come.</summary>
public abstract class RenameWindow : UIControllerBase
{
    /// <summary>
    /// Counted in bytes by Wire.BytesOf, not in characters; a name of exactly 33 still passes.
    /// </summary>
    const int NameBytes = 33;
    // A purchase that was refused brings no answer.
    const float BuyPatience = 4;

    InputField? inputFidld;
    SceneObject? costTrans, cardText;
    bool needBuyProp, isClickBuyItem;
    float buyAgainAt;

    private protected abstract RenameVo Rules { get; }
    private protected abstract string NothingTyped { get; }
    private protected abstract BaseRequest Request(string name);

    bool HasCard => PropManager.getInstance().getBagPropById((int)Rules.propId) != null;

    public override void Init()
    {
        base.Init();
        costTrans = this.Part("cost");
        cardText = this.Part("card");
        inputFidld = this.Part<InputField>("InputField");
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("CancelBtn", _ => Close());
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
        ShowPrice();
        inputFidld.OrNull()?.Focus();
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        ShowPrice();
    }

    void ShowPrice()
    {
        needBuyProp = !HasCard;
        SetActive(costTrans, needBuyProp);
        SetActive(cardText, !needBuyProp);
    }

    void onEnterClick()
    {
        var name = inputFidld.OrNull()?.Value ?? "";
        // Taken before ShowPrice updates the flag: if the card has gone since the last drawing,
        // this click only reveals the price and a further click buys.
        bool priceWasShown = needBuyProp;
        ShowPrice();
        // Before anything is paid.
        var refusal = name.Length == 0 ? NothingTyped : Wire.BytesOf(name) > NameBytes ? UITexts.NameTooLong : UIMiscUtils.ShowsAsTyped(name) ? null : UITexts.NameOfMarks;
        if (refusal != null) UIManager.getInstance().ShowHintMsg(refusal);
        else if (needBuyProp)
        {
            if (priceWasShown) buyNameCard();
        }
        else
        {
            Request(name).SendCmd();
            Close();
        }
    }

    void buyNameCard()
    {
        // While a purchase is pending, clicks within 4 seconds of unscaled time are ignored; after
        // that buying is possible again.
        if ((isClickBuyItem && GameTime.UnscaledNow < buyAgainAt) || GameMain.getInstance().m_SelfPlayer.mainData is not { } own) return;
        if (own.gold < Rules.sellPrice)
        {
            UIMiscUtils.showGoldNotEnoughTips(null);
            Close();
            return;
        }
        isClickBuyItem = true;
        buyAgainAt = GameTime.UnscaledNow + BuyPatience;
        PropManager.getInstance().buyMallItem(Rules.propId, 1, (byte)Rules.mallTabId, 0, true);
    }

    bool onUpdateBagItem(string eventName, object? data)
    {
        ShowPrice();
        if (!isClickBuyItem || needBuyProp) return true;
        // Cleared before onEnterClick, so one purchase submits the name once and later bag updates
        // don't submit it again.
        isClickBuyItem = false;
        onEnterClick();
        return true;
    }
}
