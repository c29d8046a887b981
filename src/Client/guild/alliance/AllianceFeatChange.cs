/*
 * Shows the player's alliance score against the list of levels and lets him exchange it in whole
 * portions. Init finds the controls once; after that Show and two events lead to onMainChangeUp,
 * which redraws the level list and then the figures of the exchange. setData works out buyNum, the
 * number of portions the score pays for, and the button handler relies on it for its check, its
 * question and the request. The window does not lower the score itself after a purchase.
 */
namespace Client;

/// <summary>The player's score in the alliance: its ranks, and what whole parts of it can be exchanged for.</summary>
public sealed class AllianceFeatChange : UIControllerBase
{
    const int RowHeight = 38, LastScrolled = 5;
    const byte FeatShop = 6;

    Transform? allianceParentTrans;
    SceneObject? allianceRender;
    Text? allianceTxt, allianceNumTxt, rewardExpTxt, costAllianceTxt, haveAllianceTxt, curAllliacneRankTxt;
    uint buyNum;

    static DataManager Rules => DataManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;
    /// <summary>
    /// Counts as 0 while mainData is missing, but the player himself must exist.
    /// </summary>
    static uint Score => Self.mainData?.allianceFeat ?? 0;

    public override void Init()
    {
        base.Init();
        allianceParentTrans = this.Part("rankList/Viewport/Content")?.Transform;
        allianceRender = this.Part("rankList/Viewport/Content/rankRender");
        // Hides the template until setListData needs it as the first row, so an empty level list
        // shows no row.
        allianceRender?.Active = false;
        allianceTxt = this.Part<Text>("name");
        allianceNumTxt = this.Part<Text>("numTitle");
        rewardExpTxt = this.Part<Text>("expTitle");
        costAllianceTxt = this.Part<Text>("costAlliance");
        haveAllianceTxt = this.Part<Text>("curAlliance");
        curAllliacneRankTxt = this.Part<Text>("curRank");
        var prize = new PropVo { propId = Rules.allianceFeatId };
        prize.setNum(1);
        if (this.Part<UIItemRender>("UIItemBase") is { } cell)
            cell.SetData(0, prize, ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.PopupCanvas, true, cell.Owner, false));
        if (GameTblManager.getInstance().getPropBaseVo(prize.propId) is { } row) allianceTxt?.Value = row.name;
        registerBtnClick("changeBtn", btnClickHandler);
        registerBtnClick("CloseButton", btnClickHandler);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(RoleEvent.MAINUSER_LEVELUP, onMainChangeUp);
        registEventListen("Event_AllianceFeaScoreChange", onMainChangeUp);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        onMainChangeUp("", null);
    }

    bool onMainChangeUp(string eventName, object? data)
    {
        setListData();
        setData();
        return true;
    }

    void btnClickHandler(SceneObject button)
    {
        if (button.Name == "CloseButton") Close();
        else if (Score < Rules.allianceNeedNum || buyNum == 0) GuildManager.Refuse(GuildTexts.AlliancePointsMissing);
        else
        {
            // The score may grow behind the question.
            var number = buyNum;
            // number is fixed for the text and the request, while holds compares it with the
            // current buyNum: after asking for 3, a fall to 2 makes the condition false.
            UIManager.Ask(Wording.Of("确定用{0}点功勋兑换{1}个{2}吗？", number * Rules.allianceNeedNum, number, allianceTxt.OrNull()?.Value ?? ""),
                () => new reTreasureShopBuyRqst { type = FeatShop, itemId = Rules.allianceFeatId, num = number }.SendCmd(), holds: () => buyNum >= number);
        }
    }

    void setListData()
    {
        // An event can come when the scene objects are gone, and then there is nothing to fill.
        if (!allianceParentTrans.Alive() || !allianceRender.Alive()) return;
        var current = -1;
        for (var i = 0; i < Rules.allianceLvList.Count; i++)
        {
            // The first child is the row that all others are made from.
            var row = i < allianceParentTrans.ChildCount ? allianceParentTrans.Child(i).Owner : Objects.Clone(allianceRender, allianceParentTrans);
            row.Active = true;
            var level = Rules.allianceLvList[i];
            row.Part<Text>("name")?.Value = level.name;
            var reached = Score >= level.maxExp;
            // Marks the first level not yet reached; it alone shows progress, and later ones only
            // what they need.
            if (!reached && current < 0) current = i;
            row.Part<Text>("score")?.Value = reached ? GuildTexts.FeatReached
                : current == i ? string.Format(GuildTexts.FeatProgress, FeatNumber.Of(Score, false), UIMiscUtils.numberFormat(level.maxExp, false))
                : string.Format(GuildTexts.FeatNeeds, UIMiscUtils.numberFormat(level.maxExp, false));
        }
        // Moves the content so that the current row comes to the top, but no further than row 5:
        // row 3 gives 38 * 3 - 1 = 113, rows 5 and beyond give 189. With all levels reached the
        // list returns to its start.
        allianceParentTrans.LocalPosition = new(0, current < 0 ? 0 : RowHeight * Math.Min(current, LastScrolled) - 1, 0);
    }

    /// <summary>
    /// Takes the last match, so the list must rise by maxExp for this to be the highest rank
    /// reached. With 100, 200 and 400, a score of 250 gives the second.
    /// </summary>
    static string RankOf(uint score) => Rules.allianceLvList.FindLast(level => level.maxExp <= score)?.name ?? UITexts.Nobody;

    void setData()
    {
        var score = Score;
        // Whole portions only: at a price of 100, a score of 250 gives 2, costs 200 and is shown
        // as 250->50. A price of 0 gives 0 instead of a division by zero, and the button then
        // refuses.
        buyNum = Rules.allianceNeedNum == 0 ? 0 : score / Rules.allianceNeedNum;
        var cost = buyNum * Rules.allianceNeedNum;
        var rank = RankOf(score);
        // A level without a row counts as 0 experience. The cast comes before the multiplication
        // by buyNum, so any fraction is cut per portion: 10.5 for each of 2 would give 20, not 21.
        var each = (ulong)((Rules.getRoleExpBaseVo(Self.level)?.rewardExp ?? 0) * Rules.allanceExprate);
        allianceNumTxt.OrNull()?.Value = buyNum.ToString();
        rewardExpTxt.OrNull()?.Value = cost == 0 ? "" : UIMiscUtils.numberFormatFloorOrCeil(each * buyNum, true);
        costAllianceTxt.OrNull()?.Value = cost == 0 ? string.Format(GuildTexts.PriceOfEach, Rules.allianceNeedNum) : cost.ToString();
        haveAllianceTxt.OrNull()?.Value = cost == 0 ? score.ToString() : $"{score}->{score - cost}";
        curAllliacneRankTxt.OrNull()?.Value = cost == 0 || rank == UITexts.Nobody ? rank : $"{rank}->{UITexts.Nobody}";
    }
}
