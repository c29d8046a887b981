/*
 * Moves the upper buttons and the lower left panel, which are coupled. A press flips
 * UIManager.GameFunctionBtmState, and refreshLeftDownBtnState brings arrow, panel and HUD groups
 * in line with it, then passes on to refreshRightTopBtnState. That one folds single buttons
 * through Fold and, in the mode that hides all, slides the whole upper edge through SlideTop.
 * rightTopState, rightTopLayoutState and btmLayoutState hold what was applied last, so that steps
 * already done are skipped.
 */
namespace Client;

// Folds the buttons at the top, and opens the panel at the lower left.
public sealed partial class TopFunction
{
    const float TurnSeconds = 0.4f, PanelSeconds = 0.4f, PanelSlideSeconds = 0.5f;

    /// <summary>Groups of the HUD that make room for the lower panel.</summary>
    readonly List<int> hideLayouts = AppConst.isPzGame() ? [10] : [10, 3, 7];
    Transform? rightTopBtnImage, leftBtmBtn;
    SceneObject? rightTopPromptMark, leftBtmPromptMark;
    UIAnchorsPosAni[]? topSlides;
    UIAnchorsPosAni? leftBtnGroupPosAni;
    /// <summary>The buttons at the top are unfolded.</summary>
    bool rightTopState = true;
    /// <summary>
    /// The upper edge as a whole stands in its place, regardless of whether its buttons are folded.
    /// </summary>
    bool rightTopLayoutState = true;
    /// <summary>
    /// State of the lower panel as applied last; the wanted one is UIManager.GameFunctionBtmState.
    /// </summary>
    bool btmLayoutState;

    void BindFolding()
    {
        rightTopBtnImage = this.Part("TopRightBtn/dirBtn")?.Transform;
        rightTopPromptMark = this.Part("TopRightBtn/promptMark");
        leftBtmBtn = this.Part("LeftDownBtn")?.Transform;
        leftBtmPromptMark = this.Part("LeftDownBg/promptMark");
        registerBtnClick("TopRightBtn", _ => refreshRightTopBtnState(!rightTopState, true));
        registerBtnClick("LeftDownBtn", _ => onLeftDownBtnClick());
    }

    void ListenForFolding()
    {
        On(UIEvent.CHANGETOPFUN_HIDE_MODE, mode =>
        {
            Model.hideMode = ConfigXml.Int(mode?.ToString() ?? "0");
            // SlideTop places the upper edge by this field, so it must be current before the
            // refresh below.
            btmLayoutState = UIManager.GameFunctionBtmState;
            refreshRightTopBtnState(UIManager.GameFunctionBtmState, false);
        });
        registEventListen(UIEvent.SETTOPFUN_BTM_ACTIVATE, (_, open) =>
        {
            // Anything but a bool, or a state already reached, is turned down. Past this check the
            // wanted state is the opposite one, so a flip reaches it.
            if (open is not bool wanted || wanted == UIManager.GameFunctionBtmState) return false;
            onLeftDownBtnClick();
            return true;
        });
        registEventListen(UIEvent.SETTOPFUN_TOP_ACTIVATE, (_, open) =>
        {
            if (open is not bool wanted || wanted == rightTopState) return false;
            refreshRightTopBtnState(!rightTopState, true);
            return true;
        });
        // In the PC version walking leaves the lower panel open.
        if (AppConst.isPzGame()) return;
        registEventListen(MoveEvent.CLICK_MOVE_TERRAIN, (_, _) => onMainPlayerStartMove());
        registEventListen(MoveEvent.CLICK_MOVE_LINK, (_, _) => onMainPlayerStartMove());
    }

    void onLeftDownBtnClick()
    {
        UIManager.GameFunctionBtmState = !UIManager.GameFunctionBtmState;
        refreshLeftDownBtnState(true);
    }

    bool onMainPlayerStartMove()
    {
        if (!UIManager.GameFunctionBtmState) return false;
        onLeftDownBtnClick();
        return true;
    }

    void refreshRightTopBtnState(bool expanded, bool showAni)
    {
        // Folding is skipped when nothing changes, but the edge is still checked, since the mode
        // or the lower panel may have changed.
        if (rightTopState != expanded) Fold(expanded, showAni);
        if (SlideTop(showAni)) EventManager.getInstance().Send(UIEvent.FUNCTION_TOPRIGHTBTN_STATECHANGE, expanded);
    }

    void Fold(bool expanded, bool showAni)
    {
        rightTopState = expanded;
        if (rightTopBtnImage != null) Tweens.LocalRotate(rightTopBtnImage, new(0, expanded ? 180 : 0, 0), TurnSeconds);
        SetActive(rightTopPromptMark, !expanded);
        // Worked out once and used for all buttons of the pass.
        var charges = ShownCharges();
        // Goes through a copy, so a change to the list while buttons are switched can't break the
        // loop.
        foreach (var button in topBtnList.ToArray())
            if (button.getBtnData() is { } data && CanFold(button, data, charges)) button.refeshActiveState(expanded, showAni);
    }

    /// <summary>
    /// Holds in both directions: a button that isn't open, has an empty icon group or fails its
    /// rule is left as it is, so unfolding doesn't bring it up.
    /// </summary>
    bool CanFold(TopBtnCom button, ButtonData data, Charges charges)
    {
        if (!Model.hasTopFunBtn(data) && !Data.isFunctionOpen(data.funID)) return false;
        if (data.childIsShowIconWay == 1 && button.subBtnEmptyNeedHide) return false;
        return PassesRule(data.id) && charges.Allow(data.id);
    }

    /// <summary>With the mode that hides all, the whole upper edge comes and goes with the lower panel. False when nothing was to be done.</summary>
    bool SlideTop(bool showAni)
    {
        // Built on first use and kept afterwards.
        topSlides ??= [.. Slides()];
        // In other modes the edge returns to its place on each call, which undoes a slide made
        // before the mode changed.
        if (Model.hideMode != (int)EHideMode.HideAllTopBtn)
        {
            rightTopLayoutState = true;
            foreach (var slide in topSlides) slide.ResetPos();
            return true;
        }
        if (rightTopLayoutState == btmLayoutState) return false;
        rightTopLayoutState = btmLayoutState;
        foreach (var slide in topSlides)
        {
            if (showAni) slide.PlayAni(rightTopLayoutState);
            else slide.SetAnchorsPosition(rightTopLayoutState);
        }
        return true;
    }

    IEnumerable<UIAnchorsPosAni> Slides()
    {
        foreach (var (path, type, way) in new[]
        {
            ("TopRightGroup", UIAnchorsPosAni.EAnchorsType.vertical, 300), ("TopRightBtn", UIAnchorsPosAni.EAnchorsType.vertical, 200),
            ("Group4", UIAnchorsPosAni.EAnchorsType.horizontal, 300), ("gameBaseInfoGroup", UIAnchorsPosAni.EAnchorsType.vertical, 200),
        })
        {
            // Parts that the window lacks are passed over.
            if (this.Part(path) is not { } part) continue;
            var slide = part.GetOrAdd<UIAnchorsPosAni>();
            slide.SetAniInfo((int)type, way, ANI_TIME, Ease.Linear);
            yield return slide;
        }
    }

    void refreshLeftDownBtnState(bool showAni)
    {
        var open = UIManager.GameFunctionBtmState;
        if (leftBtmBtn.Alive()) Tweens.LocalRotate(leftBtmBtn, new(0, 0, open ? 135 : 0), TurnSeconds);
        SetActive(leftBtmPromptMark, !open);
        if (PanelSlide() is { } slide)
        {
            if (showAni) slide.PlayAni(open);
            else slide.SetAnchorsPosition(open);
        }
        // The HUD groups move only on a real change. The field is set before the top is refreshed,
        // because SlideTop compares with it.
        if (btmLayoutState != open)
        {
            MenuScale.getInstance().setUIHideShow(hideLayouts, open, PanelSeconds);
            btmLayoutState = open;
        }
        // When the panel closes in the mode that hides all, the buttons keep their fold and the
        // edge slides away as a whole: with rightTopState true, true is passed and Fold is
        // skipped. Otherwise the buttons unfold and fold with the panel.
        refreshRightTopBtnState(Model.hideMode == (int)EHideMode.HideAllTopBtn && !open ? rightTopState : open, showAni);
        EventManager.getInstance().Send(UIEvent.FUNCTION_BTN_STATE_CHANGE);
    }

    UIAnchorsPosAni? PanelSlide()
    {
        // Null as long as the group doesn't exist; the next call tries again.
        if (leftBtnGroupPosAni != null || GroupOf(ETopFunctionGroup.LeftBtm) is not { } group) return leftBtnGroupPosAni;
        // A slide already on the group keeps its own settings. Only an added one is set to the
        // group's width.
        if (group.GetComponent<UIAnchorsPosAni>() is { } own) return leftBtnGroupPosAni = own;
        leftBtnGroupPosAni = group.Owner.AddComponent<UIAnchorsPosAni>();
        leftBtnGroupPosAni.SetAniInfo((int)UIAnchorsPosAni.EAnchorsType.horizontal, group.Width, PanelSlideSeconds, Ease.OutCirc);
        return leftBtnGroupPosAni;
    }
}
