/*
 * Lets the player buy a number of one warehouse offer with warehouse points. Show takes the item's
 * id, looks up its price and limits the number input; each keyboardValChange event then reads the
 * number back and redraws the cost. The ok button checks points and room, sends the request and
 * closes the window.
 */
namespace Client;

/// <summary>Gives something of the guild's warehouse for the player's points there.</summary>
public sealed class GuildWarehouseExchangeUI : UIControllerBase
{
    const uint Most = 999;
    const string Green = "3f9b1a", Red = "db0000";

    readonly PropVo exchangePropVo = new();
    KeyboardInput? exchangeNumInput;
    Text? exchangeCostText;
    uint exchangeNum = 1;
    int exchangeNeedScore;

    static GuildManager Guilds => GuildManager.getInstance();
    /// <summary>
    /// uint.MaxValue means the points aren't known yet; counted as they stand, they would pay for
    /// anything.
    /// </summary>
    static uint Points => Guilds.curWarehouseScore == uint.MaxValue ? 0 : Guilds.curWarehouseScore;
    /// <summary>
    /// Multiplied as long, since 999 pieces at 5000000 points come to 4995000000, more than a uint
    /// holds.
    /// </summary>
    long Cost => (long)exchangeNum * exchangeNeedScore;

    public override void Init()
    {
        base.Init();
        exchangeNumInput = this.Part<KeyboardInput>("numInput");
        exchangeCostText = this.Part<Text>("needScoreText");
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("canselBtn", _ => Close());
        registerBtnClick("okBtn", _ => onExchangeBtnClick());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen("keyboardValChange", onExchangeNumChange);
        registEventListen(UIEvent.FRAMEELEMENT_CLOSE, onFrameClose);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (uint.TryParse(data?.ToString(), out var item))
        {
            exchangePropVo.propId = item;
            this.Part<UIItemRender>("itemData")?.SetData(0, exchangePropVo, ItemRenderParam.CreateDefealtItemRenderParam(this, true));
            if (GameTblManager.getInstance().getPropBaseVo(item) is { } row) exchangeNeedScore = row.repeatUseValue;
        }
        // With 250 points at a price of 100 the limit is 2. With 50 points the division gives 0,
        // and Max raises it to 1. A price of zero skips the division and allows 999.
        exchangeNumInput.OrNull()?.setMaxVal(exchangeNeedScore > 0 ? Math.Max(1, Points / (uint)exchangeNeedScore) : Most, Most);
        // Called directly, so that number and cost are right before the first key press.
        onExchangeNumChange("", null);
    }

    public override void onUpdate(object? data) => Show(data);

    bool onFrameClose(string eventName, object? data)
    {
        Close();
        return true;
    }

    bool onExchangeNumChange(string eventName, object? data)
    {
        if (exchangeNumInput.Alive()) exchangeNum = exchangeNumInput.getTextVal();
        setExchangeInfo();
        return true;
    }

    void setExchangeInfo() => exchangeCostText.OrNull()?.Value = $"<color=#{(Cost > Points ? Red : Green)}>{Cost}</color>";

    void onExchangeBtnClick()
    {
        // Needed despite the input's limit, which lets one piece be entered even when the points
        // don't cover it.
        if (Points < Cost)
        {
            GuildManager.Refuse(GuildTexts.PointsMissing);
            return;
        }
        if (!PropManager.getInstance().HasRoomFor(exchangePropVo.propId, exchangeNum)) return;
        Guilds.sendExchangeGuildShopItem(exchangePropVo.propId, exchangeNum);
        UIManager.getInstance().ShowHintMsg(GuildTexts.PieceOnItsWay, Green + "ff");
        Close();
    }
}
