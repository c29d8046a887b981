/*
 * Offers two ways to use a better piece: PutOn swaps it in, Inherit asks the server to pass the
 * worn one's progress on to it, and both close the window. Show takes the pair, worn piece first,
 * and notes the grid each lies in. Bag and equip events then refresh the power figures, or close
 * the window once a piece has left its grid. PowerChange and InheritPrice write the figures, here
 * and in InheritUI.
 */
namespace Client;

/// <summary>A better piece has come: put it on as it is, or with the progress of the worn one.</summary>
public sealed class InheritQuickUI : UIControllerBase
{
    readonly InheritCmd inheritCmd = new();
    PropVo? outProp, inProp;
    /// <summary>
    /// The grids at the time of Show. Looking a piece up in these, not in its present one, is what
    /// reveals a move between bag and body.
    /// </summary>
    uint outGrid, inGrid;
    Text? costText;
    Image? costType;
    PowerChange? asItIs, withProgress;

    public override void Init()
    {
        base.Init();
        asItIs = this.OptionalPart<Text>("asItIs") is { } plain ? new(plain) : null;
        withProgress = this.OptionalPart<Text>("withProgress") is { } full ? new(full) : null;
        costText = this.Part<Text>("costNum");
        costType = this.Part<Image>("costType");
        registerBtnClick("chuandaiBtn", _ => PutOn());
        registerBtnClick("jichengBtn", _ => Inherit());
        registerBtnClick("close", _ => Close());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        foreach (string change in new[] { PropEvent.UPDATE_BAG_ITEM, PropEvent.UPDATE_ROLE_EQUIP })
            registEventListen(change, (_, _) =>
            {
                if (!LiesIn(outProp, outGrid) || !LiesIn(inProp, inGrid)) Close();
                else ShowPower();
                return true;
            });
    }

    // The offer is about a worn piece and one that is carried.
    static bool LiesIn(PropVo? piece, uint grid) => piece == null || PropManager.getInstance().getPropVoByTypeAndThisId((int)grid, piece.thisId) != null;

    /// <summary>
    /// A list counts from 0 and a Lua table from 1. A list of fewer than two, or any other data,
    /// gives no pieces, and the window then shows a price of 0.
    /// </summary>
    public override void Show(object? data)
    {
        base.Show(data);
        (outProp, inProp) = data switch
        {
            System.Collections.IList { Count: > 1 } pieces => (pieces[0] as PropVo, pieces[1] as PropVo),
            LuaTableRef pieces => (pieces.Get<PropVo>(1), pieces.Get<PropVo>(2)),
            _ => (null, null),
        };
        (outGrid, inGrid) = (outProp?.propPos.gridType ?? 0, inProp?.propPos.gridType ?? 0);
        InheritPrice.Show(inProp, costText, costType);
        ShowPower();
        ShowPiece("out", outProp);
        ShowPiece("in", inProp);
    }

    public override void onUpdate(object? data) => Show(data);

    void ShowPower()
    {
        if (outProp == null || inProp == null) return;
        // Widened before the subtraction so that a loss stays negative: 900 against 1000 gives
        // -100.
        asItIs?.Show((long)PowerCalculator.getPower(inProp, false) - PowerCalculator.getPower(outProp, false));
        withProgress?.ShowInherited(outProp, inProp);
    }

    void ShowPiece(string path, PropVo? piece) =>
        this.OptionalPart<UIItemPrefabCom>(path)?.getItemRender()?.SetData(0, piece, ItemRenderParam.CreateDefealtItemRenderParam(this, true));

    void PutOn()
    {
        // The table counts positions from 1 and the grid from 0: pos 3 goes to slot 2.
        if (inProp?.Row() is { } row) PropManager.getInstance().SwapProp(inProp, (int)GridType.GRIDTYPE_EQUIP, row.pos - 1);
        Close();
    }

    void Inherit()
    {
        inheritCmd.sendInherit(outProp, inProp);
        Close();
    }
}

/// <summary>What a choice makes of the player's power. The template's text is the format.</summary>
sealed class PowerChange(Text text)
{
    /// <summary>
    /// Read when the object is made, because Show overwrites the text and the format would be lost.
    /// So make it once for a text, before anything is shown there.
    /// </summary>
    readonly string format = text.Value;

    /// <summary>
    /// The sign is written by hand and the number negated to match: -120 shows one minus, and 0
    /// shows as +0.
    /// </summary>
    public void Show(long power) => text.Value = string.Format(format, power < 0 ? $"<color=#F07A6A>−{-power}</color>" : $"<color=#7BE07A>+{power}</color>");

    /// <summary>Gems stay behind, so that a better piece can make its wearer weaker.</summary>
    public void ShowInherited(PropVo worn, PropVo better) => Show((long)PowerCalculator.getScore(better) - PowerCalculator.getScore(worn));

    public void Clear() => text.Value = "";
}

static class InheritPrice
{
    const int Money = 2;

    /// <summary>What passing progress on to a piece costs; "0" for a rank without a price.</summary>
    public static void Show(PropVo? target, Text? amount, Image? currency)
    {
        var cost = target.Row() is { } row ? EquipDataManager.getInstance().costCfgDict.GetValueOrDefault(row.rankLv) : null;
        amount.OrNull()?.Value = cost?.cost.ToString() ?? "0";
        // Without a price the currency image stays as it was; only the amount falls back to 0.
        if (cost != null) UIResManager.getInstance().changeImgSprite(currency, cost.type == Money ? "UITexture/MainUI/head/money.png" : "UITexture/MainUI/head/gold.png", false);
    }
}
