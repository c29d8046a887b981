/*
 * Fills the tooltip window for a hidden weapon and carries out the choice made on its buttons.
 * Show finds the piece in its data, stands a copy of the main panel beside it for the worn weapon
 * when the two can be compared, then sizes and places the window. HiddenTipsGroup writes both
 * panels; a click on a panel's head comes back as an event that opens or closes the grades. Init
 * has to run first, since it finds the parts, and curPropVo carries the piece from Show to the
 * button click.
 */
namespace Client;

/// <summary>Explains a hidden weapon, with the worn one beside it. The grades of its rank open at the side.</summary>
[LuaVisible]
public sealed class HIddenEquipTips : UIControllerBase
{
    const int GuardType = 29;
    const int Equip = 0, Share = 1, Resolve = 2, PassOn = 3, Buttons = 4;
    const float Edge = 5, ButtonLeft = 8, Overlap = 60;

    static readonly ScriptManager scripts = new("hiddenWeaponManager");

    OptionButtons? options;
    HiddenTipsGroup? mainTipsGroup, compareTipsGroup;
    RectNode? scoreTipsGroup;
    PropVo? curPropVo;
    bool isShowScoreTips;

    static PropVo? Worn => PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_SPECIALITEM, (int)SpecialItemPos.HiddenWeapon);

    public override void Init()
    {
        base.Init();
        options = new(this, "selection", Buttons, ButtonLeft, onOptBtnClick);
        if (this.Part("tips") is { } tips) mainTipsGroup = new(tips.Transform);
        scoreTipsGroup = this.OptionalPart("scoreTips")?.Transform as RectNode;
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(HiddenEquipEvent.OPEN_SCORE_TIPS, openScoreTips);
    }

    public override void onUpdate(object? data) => Show(data);

    /// <summary>An item is only explained; a listing of the market and the cell in which it was clicked may offer more.</summary>
    public override void Show(object? data)
    {
        base.Show(data);
        if (mainTipsGroup == null || options?.Panel is not { } selectionPanelRect) return;
        // The copy of an earlier showing must not be copied along, nor the buttons.
        selectionPanelRect.SetParent(Transform, false);
        if (compareTipsGroup != null) Objects.Destroy(compareTipsGroup.baseRoot.Owner);
        compareTipsGroup = null;
        isShowScoreTips = false;
        SetActive(scoreTipsGroup?.Owner, false);
        var (cell, listing) = (data as UIItemRender, data as MarketPropVo);
        curPropVo = GearToolTips.PieceOf(listing?.propVo ?? data);
        if (curPropVo is not { } piece || GameTblManager.getInstance().getPropBaseVo(piece.propId) is not { propType: GuardType }) return;

        var main = (RectNode)mainTipsGroup.baseRoot;
        float width = main.Size.X;
        var worn = Worn;
        // Pieces are the same when their thisId agrees, so the worn weapon is not set beside
        // itself. A piece without epicProp has no values of its own to compare.
        bool isWorn = worn != null && worn.thisId == piece.thisId, compares = worn != null && !isWorn && piece.epicProp != null;
        if (compares)
        {
            var copy = Objects.Clone(main.Owner, Transform);
            ((RectNode)copy.Transform).AnchoredPosition = Vector2.Zero;
            compareTipsGroup = new(copy.Transform);
            compareTipsGroup.SetEquipInfo(worn!, true, false);
        }
        // With a panel width of 300 the copy stands at 0, the main panel at 300 and the grades at
        // 600. Without a copy the main panel stands at 0 and the grades at 300.
        float right = compares ? 2 * width : width;
        main.AnchoredPosition = new(right - width, 0);
        selectionPanelRect.SetParent(main, false);
        selectionPanelRect.AnchoredPosition = new(width - Edge, 0);
        scoreTipsGroup?.AnchoredPosition = new(right, scoreTipsGroup.AnchoredPosition.Y);

        var shown = cell.OrNull()?.paramVo;
        // The cell's own word goes first, then the listing's; data that is neither gives no
        // buttons.
        bool canOperate = shown?.CanOperate ?? listing?.canOperate ?? false, isJipinShow = shown?.isJipinShow ?? false;
        mainTipsGroup.SetEquipInfo(piece, isWorn, isJipinShow);
        selectionPanelRect.Owner.Active = canOperate && !isJipinShow;
        if (canOperate) setOptButtonGroup(piece, isWorn);

        // The grades count here even while closed, as openScoreTips shows them without placing the
        // window again.
        var size = new Vector2(right + (scoreTipsGroup == null ? 0 : scoreTipsGroup.Size.X - Overlap), mainTipsGroup.getHeight());
        ((RectNode)Transform).SizeDelta = size;
        ToolTipsManager.setToolTipsShowPos(Transform, size, canOperate ? selectionPanelRect.Size.X : 0);
        UIItemRender.showTipsShowMark(cell);
        setScoreTips(piece);
        regestMonseButtonDownClose([main, scoreTipsGroup, compareTipsGroup?.baseRoot, selectionPanelRect]);
    }

    /// <summary>
    /// Sharing is open to a worn piece too, the rest is not. Resolve and PassOn exclude each other:
    /// a piece at level 0 in the bag offers Equip, Share and Resolve, at level 3 Equip, Share and
    /// PassOn.
    /// </summary>
    void setOptButtonGroup(PropVo piece, bool isWorn) => options!.Offer(type => type == Share || !isWorn && type switch
    {
        Equip => piece.propPos.gridType == (uint)GridType.GRIDTYPE_HIDDEN_EQUIP_BAG,
        PassOn => piece.addLevel >= 1,
        _ => piece.addLevel < 1,
    });

    /// <summary>
    /// Answers a click on the head of either panel, with the piece that this panel describes.
    /// Without a piece the texts stay and just the visibility turns.
    /// </summary>
    bool openScoreTips(string eventName, object? param)
    {
        if (param is PropVo piece) setScoreTips(piece);
        isShowScoreTips = !isShowScoreTips;
        SetActive(scoreTipsGroup?.Owner, isShowScoreTips);
        return true;
    }

    /// <summary>What each grade of the weapon's rank asks for.</summary>
    void setScoreTips(PropVo piece)
    {
        if (scoreTipsGroup == null || GameTblManager.getInstance().getPropBaseVo(piece.propId) is not { } row) return;
        for (int grade = 0; grade < HiddenTipsGroup.Grades; grade++)
        {
            // Field 0 is skipped, 1 is the title, and 2 to 4 go to attr1 to attr3. A grade that
            // the script does not give is an empty array here and leaves its texts alone.
            string[] fields = HiddenTipsGroup.GradeOf(row.rankLv, grade);
            if (fields.Length > 1) Write("txt", fields[1]);
            for (int i = 1; i <= HiddenTipsGroup.MAX_BASE_ATTR_NUM && i + 1 < fields.Length; i++) Write($"attr{i}", ItemTexts.GradedAttributes[i - 1] + fields[i + 1]);

            void Write(string part, string text) => scoreTipsGroup.Part<Text>($"Text{grade + 1}/{part}")?.Value = text;
        }
    }

    void onOptBtnClick(int type)
    {
        if (curPropVo is not { } piece) return;
        // Listeners hear of the choice before it is carried out.
        EventManager.getInstance().Send(GameOptEvent.PROP_OPT + type, piece);
        switch (type)
        {
            case Equip: senUse(piece); break;
            case Share:
                UIManager.getInstance().HideMainFrame();
                UIManager.getInstance().Show(UINameDict.ChatMainUI, piece);
                break;
            case Resolve when scripts.Is("isBatter", piece): AskFirst(piece); break;
            case Resolve: EventManager.getInstance().Send(HiddenEquipEvent.RESOLVE, piece.thisId); break;
            case PassOn: EventManager.getInstance().Send(HiddenEquipEvent.PASS_ON, piece.thisId); break;
        }
        // This runs while the question of AskFirst may still be open; its answer works on the
        // captured piece, not on curPropVo.
        Close();
    }

    static void senUse(PropVo piece)
    {
        // Set before useProp, so that code run by that call finds the answer for this piece.
        DataManager.getInstance().hiddenEquipInhert = scripts.Is("canInhert", piece.thisId);
        PropUseOrEquipManager.getInstance().useProp(piece, 1, true, 0);
        UIManager.getInstance().Close(UINameDict.HiddenWeaponDec);
    }

    static void AskFirst(PropVo piece) => UIManager.Ask(
        ItemTexts.HiddenWeaponIs + UIMiscUtils.getHtmlColorTxt("#64ff54", ItemTexts.Better) + ItemTexts.TakeItApart,
        () => EventManager.getInstance().Send(HiddenEquipEvent.RESOLVE, piece.thisId), holds: PropManager.getInstance().Stays(piece));
}
