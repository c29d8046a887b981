/*
 * Makes the bar's buttons, takes them off and brings them back. initBtns fills the bar from the
 * model, later arrivals come through onTriggerAddTopFunBtn, and both end in addBtn. A button is
 * found again by its id among the children of the group its layout names, so a hidden one keeps
 * its node and can be revived. topBtnList holds the buttons that take part in refreshes, and each
 * change to it here is followed by refreshActBtnsVisibleSetBtn.
 */
namespace Client;

// Makes the buttons and puts them in order.
public sealed partial class TopFunction
{
    const string Glow = "ProjectArt/UIeffect/Prefabs/1000142";

    void initBtns()
    {
        // A button in both lists is made once: the second addBtn finds its node by name and only
        // sets its data again.
        foreach (var button in Model.getActivityButtonList()) addBtn(button, false);
        // What a trigger added before this window was made still stands on the bar.
        foreach (var button in Model.topFunctionBtns) addBtn(button, false);
        updateTopBtnState();
        TellOpened();
    }

    /// <summary>Red dots, tutorials and others look at the bar as at a window that has just opened.</summary>
    static void TellOpened() => EventManager.getInstance().Send(UIEvent.WIN_OPEN, UINameDict.TopFunction);

    /// <summary>
    /// Null when the window has no node for that layout; addBtn then does nothing.
    /// </summary>
    public RectNode? getParent(ButtonData button) => GroupOf((ETopFunctionGroup)button.layout);

    public TopBtnCom? getTopBtnCom(ButtonData button)
    {
        if (getParent(button) is not { } group) return null;
        for (int i = 0; i < group.ChildCount; i++)
            if (group.Child(i).GetComponent<TopBtnCom>() is { } found && found.getButtonDataID() == button.id) return found;
        return null;
    }

    TopBtnCom? ButtonOf(int id) => Model.getButtonData(id) is { } button ? getTopBtnCom(button) : null;

    /// <summary>
    /// A flag of -1 sets no condition. Otherwise flag 1 passes on a comeback server (1 differs from
    /// 0) and fails elsewhere (1 equals 1), and flag 0 does the reverse; inside the limit zone both
    /// fail.
    /// </summary>
    static bool BelongsHere(ButtonData button)
    {
        if (button.plat.Length > 0 && button.plat != OSGameConfigManager.getPlatMark()) return false;
        if (Model.onChildBtnDictContains(button)) return false;
        if (button.comebackSerFlag == -1) return true;
        return !Data.isInComebackSerLimitZone() && button.comebackSerFlag != (Data.currIsComeBackServer() ? 0 : 1);
    }

    public void addBtn(ButtonData button, bool playAni)
    {
        if (!BelongsHere(button) || getParent(button) is not { } group || topBtn == null) return;
        var name = $"GameFunctionBtn_{button.id}";
        var node = group.Find(name).OrNull()?.Owner;
        var isNew = node == null;
        if (isNew)
        {
            // Worked out before cloning, because the copy becomes a child of the group and would
            // count itself.
            var place = PlaceFor(button, group);
            node = Objects.Clone(topBtn, group, false);
            node.Name = name;
            node.Transform.SiblingIndex = place;
            if (AppConst.isPzGame()) node.Transform.LocalScale = new(AppConst.uiScale_PzGame);
        }
        node!.Active = true;
        if (node.GetComponent<TopBtnCom>() is not { } shown) return;
        shown.setBtnData(button, playAni);
        // IsToGlow stores its mark when asked, so it comes after the showEffect test.
        if (button.showEffect && IsToGlow(button) && shown.getEff() == null) AddGlow(shown);
        // Label and list entry belong to a new node; repeating them would give it a second label
        // and a second entry.
        if (!isNew) return;
        if (button.isShowlabel && costomText != null)
        {
            shown.setTextTran(Objects.Clone(costomText, node.Transform, false).GetComponent<Text>());
            shown.setText(button.Label);
        }
        topBtnList.Add(shown);
        refreshActBtnsVisibleSetBtn();
    }

    /// <summary>Behind all that come before it or with it; in the first group always at the end.</summary>
    static int PlaceFor(ButtonData button, RectNode group)
    {
        // The test is strict, so equals keep their order of arrival: among 10, 20, 20, 30 a new 20
        // gets index 3. Children without a TopBtnCom are passed over but still count in the index.
        if (button.layout != (int)ETopFunctionGroup.RightTopSpecialBtn)
            for (int i = 0; i < group.ChildCount; i++)
                if (group.Child(i).GetComponent<TopBtnCom>() is { } other && other.getButtonDataLayoutID() > button.layoutIdx) return i;
        return group.ChildCount;
    }

    /// <summary>
    /// Asking also marks: for a button that glows once, the first call writes 1 under its id and
    /// returns true, later ones find the 1 and return false.
    /// </summary>
    static bool IsToGlow(ButtonData button)
    {
        if (!button.showEffectOnce) return true;
        var key = $"BtnShowEffectOnce_{button.id}";
        var isFirst = UIMiscUtils.GetInt(key) == 0;
        UIMiscUtils.SetInt(key, 1);
        return isFirst;
    }

    void AddGlow(TopBtnCom button)
    {
        var effect = AssetGameObjectProxy.Create();
        effect.LoadRes(Glow, GameAssetType.GameAsset_Prefab);
        if (effect.getInstObj() is not { } made)
        {
            effect.destroy();
            return;
        }
        // The list owns the effect from here on; onClose destroys it.
        pEffList.Add(effect);
        foreach (var part in made.Transform.Children) part.Owner.Layer = EngineConfig.uiBgLayerId;
        button.setEffect(made);
        made.Transform.LocalPosition = default;
        if (AppConst.isPzGame())
            foreach (var particles in made.FindAllBelow<Particles>(true)) particles.Transform.LocalScale = new(AppConst.uiScale_PzGame);
    }

    /// <summary>
    /// The model's list is not touched here; removeTopFunBtn has already dropped the button before
    /// its event arrives.
    /// </summary>
    public void hideBtn(ButtonData button)
    {
        if (getTopBtnCom(button) is not { } shown) return;
        shown.setActivate(false);
        topBtnList.Remove(shown);
        refreshActBtnsVisibleSetBtn();
    }

    /// <summary>
    /// addTopFunBtn records the button before it sends the event, so for that sender the node
    /// decides: an existing one is revived, otherwise one is made with its animation.
    /// </summary>
    void onTriggerAddTopFunBtn(ButtonData button)
    {
        if (Model.hasTopFunBtn(button) && getTopBtnCom(button) is { } known)
        {
            Reactivate(known);
            known.refeshActiveState(rightTopState, false);
            return;
        }
        addBtn(button, true);
        TellOpened();
    }

    void Reactivate(TopBtnCom button)
    {
        if (!button.activeState) button.setActivate(true);
        // The rules switch buttons off without unlisting them, so an inactive button may still be
        // in the list.
        if (!topBtnList.Contains(button)) topBtnList.Add(button);
        refreshActBtnsVisibleSetBtn();
    }

    void updateTopBtnState()
    {
        foreach (var button in Model.topFunctionBtns)
            if (getTopBtnCom(button) is { activeState: false } hidden) Reactivate(hidden);
    }

    void onEventFunctionInit()
    {
        const int alwaysOpened = 1300;
        foreach (var button in topBtnList)
        {
            // Skips what is already visible, and what is switched off unless its function is 1300.
            // That number is excused from this test only; the two checks below still apply.
            if (button.Owner.Active || !button.activeState && button.getButtonFunID() != alwaysOpened) continue;
            if (!PassesRule(button.getButtonDataID()) || !Data.isFunctionOpen(button.getButtonFunID())) continue;
            button.OpenBtn(false);
        }
        // The loop knows nothing of the payment rules, so they have the last word.
        onUpdateChargeBtnState();
    }
}
