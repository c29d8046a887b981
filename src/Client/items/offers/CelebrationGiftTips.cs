/*
 * Shows what a gift bag item holds and costs, and sends the request to open it. Show takes the
 * item as a PropVo, looks up its gift by propId and keeps both in fields, which the click on OkBtn
 * reads later. An update from outside runs Show again with the new data.
 */
namespace Client;

/// <summary>A gift bag that costs diamonds to open: what is inside, and its price.</summary>
public sealed class CelebrationGiftTips : UIControllerBase
{
    RenderListCreater? rederListCreate;
    Text? costMoneyText, oldPriceText, desText;
    PropVo? curPropVo;
    CelebrationGift? celebrationGift;
    ItemRenderParam? param;

    public override void Init()
    {
        base.Init();
        rederListCreate = this.Part<RenderListCreater>("items");
        costMoneyText = this.Part<Text>("costMoneyText");
        oldPriceText = this.Part<Text>("oldPriceText");
        desText = this.Part<Text>("des");
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("CancelBtn", _ => Close());
        registerBtnClick("OkBtn", _ => onEnterPayClick());
        param = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        param.iconEffectLayer = "PopUI";
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (UIManager.getInstance().IsShow(UINameDict.ActiveRewardTips)) UIManager.getInstance().Close(UINameDict.ActiveRewardTips);
        curPropVo = data as PropVo;
        celebrationGift = curPropVo == null ? null : EquipDataManager.getInstance().getCelebrationGift(curPropVo.propId);
        // For an item without a gift the lists and texts stay as they were, and the null field
        // makes the OK click do nothing.
        if (celebrationGift is not { } gift) return;
        rederListCreate.OrNull()?.CreateRenderList(gift.propList, param, -1);
        costMoneyText.OrNull()?.Value = gift.costMoney.ToString();
        oldPriceText.OrNull()?.Value = gift.oldPrice.ToString();
        desText.OrNull()?.Value = gift.replaceDesStr();
    }

    public override void onUpdate(object? data) => Show(data);

    void onEnterPayClick()
    {
        if (celebrationGift is not { } gift || curPropVo is not { } item || GameMain.getInstance().m_SelfPlayer.mainData is not { } own) return;
        // A price equal to the gold passes: with 100 gold, 100 is sent and 101 brings the tip
        // instead, leaving this window open.
        if (own.gold < gift.costMoney)
        {
            UIMiscUtils.showGoldNotEnoughTips(null);
            return;
        }
        // The window closes right after sending, without waiting for an answer.
        new rqUseItemUserCmd { thisId = item.thisId, num = 1 }.SendCmd();
        Close();
    }
}
