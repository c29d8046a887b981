/*
 * Shows the furnace model with the melting level, its present and next damage, and a button that
 * opens the popup RongLianBagUI. When the popup raises Sent, playAni runs the furnace animation;
 * the two melting events call refreshData. OnShow refreshes the numbers and builds the model, and
 * OnHide removes it. Both ways of leaving the page go through Leave, which stops the waiting
 * effect and closes the popup.
 */
namespace Client;

/// <summary>The furnace, with what melting has brought: a page of the main frame.</summary>
public sealed class RongLianhouseNew : UIFrameElementBase
{
    const uint FurnaceNpc = 1000008;
    const int FurnaceLight = 999, FurnaceSize = 300;
    const string AutoResolve = "UIBag_AutoResolveIntoPackge";

    Text? level, power, currValue, nextValue;
    UI3dModelCreater? model;
    ParticleEffectCom? rlEff;
    DelayExecute? delayDoExe;
    bool isMax;

    public override void Init()
    {
        base.Init();
        level = this.Part<Text>("lvPanel/lvTxt/value");
        currValue = this.Part<Text>("lvPanel/currTxt/value");
        nextValue = this.Part<Text>("lvPanel/nextTxt/value");
        power = this.Part<Text>("lvPanel/powerBg/power");
        power.OrNull()?.Value = "0";
        model = this.Part<UI3dModelCreater>("roleModel");
        rlEff = this.Part<ParticleEffectCom>("effect");
        registerBtnClick("lvPanel/ronglianBtn", _ =>
        {
            // isMax comes from the last refreshData, so the button follows the level as the page
            // shows it.
            if (isMax) UIManager.getInstance().ShowHintMsg(ItemTexts.HighestLevel);
            else UIManager.getInstance().Show(UINameDict.RongLianBagUI);
        });
        if (this.Part<Toggle>("intoPackageCheckBox") is { } auto)
        {
            // Decided once, in Init: a level gained later doesn't bring up the check box on this
            // page object.
            auto.Owner.Active = GameMain.getInstance().m_SelfPlayer.level >= RonglianManager.getInstance().autoResloveLv;
            auto.On = UIMiscUtils.GetInt(AutoResolve) == 1;
            // Subscribed after On is set, so restoring the stored value doesn't write it back.
            auto.OnChanged.Add(on => UIMiscUtils.SetInt(AutoResolve, on ? 1 : 0));
        }
        RonglianManager.getInstance().rqRongLianInfo();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(RongLianBagUI.Sent, (_, _) => playAni());
        registEventListen(PropEvent.MELT_EQUIP_BACK, (_, _) => refreshData());
        registEventListen(PropEvent.MELT_EQUIP_DELETE, (_, _) => refreshData());
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        refreshData();
        setHorseMod();
        // With the prompt condition above 0, the popup opens together with the page.
        if (GamePromptMarkManager.getInstance().getConditionValue(PromptMarkConditonNameDict.RongLian) > 0) UIManager.getInstance().Show(UINameDict.RongLianBagUI);
    }

    public override void OnHide()
    {
        base.OnHide();
        Leave();
        model.OrNull()?.removeChildren();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        Leave();
    }

    // What is being chosen for the furnace goes with it.
    void Leave()
    {
        // Destroyed so that the effect can't start after the page has been left; the next playAni
        // creates a new delay.
        delayDoExe?.Destroy();
        delayDoExe = null;
        UIManager.getInstance().Close(UINameDict.RongLianBagUI);
    }

    void setHorseMod()
    {
        if (!model.Alive() || GameTblManager.getInstance().getNpcBaseCfgData(FurnaceNpc) == null) return;
        // The model appears without its birth animation when the page opens; playAni switches that
        // on when things are melted.
        model.needPlayBirth = false;
        model.setModelScale(FurnaceSize, FurnaceSize, FurnaceSize);
        model.isNeedSetRoatation = true;
        model.NeedRotation = false;
        model.setModelRotation(0, 111, 0);
        model.CreateModel(FurnaceNpc, FurnaceLight);
    }

    /// <summary>
    /// Plays the birth animation of the furnace and starts rlEff 0.9 seconds later. The effect is
    /// looked up again when the delay ends, so one that is gone by then is skipped.
    /// </summary>
    bool playAni()
    {
        if (model.Alive())
        {
            model.needPlayBirth = true;
            model.playBirth();
        }
        (delayDoExe ??= new(0.9f, () => rlEff.OrNull()?.rePlay())).Execute();
        return true;
    }

    bool refreshData()
    {
        var state = new MeltingLevel();
        state.ShowOn(this, "lvPanel/", "barBg", level, power);
        currValue.OrNull()?.Value = state.Now.damage.ToString();
        isMax = state.Next == null;
        // There is no next value at the highest level, so its line is hidden and its text emptied.
        this.Part("lvPanel/nextTxt")?.Active = !isMax;
        nextValue.OrNull()?.Value = state.Next?.damage.ToString() ?? "";
        return true;
    }
}
