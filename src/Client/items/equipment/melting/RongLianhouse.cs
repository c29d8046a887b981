/*
 * Runs a melting page with the list on the right and the furnace on the left. OnShow builds the
 * list, restores the filters and refreshes the level; the button goes through Confirm to Melt,
 * which sends the ids and starts the flights. The page stays open, and the two melting events
 * rebuild the list and call refreshData. OnHide and OnCloseMainFrame both go through Leave. The
 * public step methods move the furnace parts by the offsets and times that OnShow reads into
 * ronglianInfo.
 */
namespace Client;

/// <summary>Choosing and melting on one page, beside a furnace that works: a page of the main frame.</summary>
public sealed class RongLianhouse : UIFrameElementBase
{
    const float PanelWay = 684, PanelTime = 0.3f, FlightTime = 0.3f, FlightGap = 0.05f;

    readonly List<PropFlayItem> propFlyItems = [];
    MeltSelection? list;
    UIAnchorsPosAni? transeGroupAni;
    AttrRenderUI? attr;
    Text? level, power, vipText;
    Image? imgJi;
    ParticleEffectCom? eff, effSJ, rlEff;
    Transform? target, trans1, trans2, trans3, trans4;
    Vector3 trans3Pos, trans4Pos;
    ronglianEffStruct ronglianInfo;
    uint oldLv;
    bool hasMelted;

    public override void Init()
    {
        base.Init();
        list = new(this, "right/", new([GridType.GRIDTYPE_COMMON], UICanvasType.FrameCanvas, 70, 16));
        registerBtnClick("right/ronglianBtn", _ => list.Confirm(Melt));
        transeGroupAni = this.Part<UIAnchorsPosAni>("right");
        transeGroupAni?.SetAniInfo((int)UIAnchorsPosAni.EAnchorsType.horizontal, PanelWay, PanelTime, Ease.Linear);
        vipText = this.Part<Text>("right/vipText");
        level = this.Part<Text>("left/barBg/lv");
        imgJi = this.Part<Image>("left/barBg/Image");
        power = this.Part<Text>("left/power");
        power.OrNull()?.Value = "0";
        attr = this.Part("left/att")?.GetOrAdd<AttrRenderUI>();
        eff = this.Part<ParticleEffectCom>("left/3000041");
        effSJ = this.Part<ParticleEffectCom>("left/3000011-shji");
        effSJ?.Stop();
        rlEff = this.Part<ParticleEffectCom>("left/effect");
        target = this.Part("left/target")?.Transform;
        trans1 = this.Part("left/downright")?.Transform;
        trans2 = this.Part("left/downleft")?.Transform;
        // The resting positions of trans3 and trans4 are kept below. The steps compute their
        // targets from these, so repeated runs don't drift.
        trans3 = this.Part("left/upright")?.Transform;
        trans4 = this.Part("left/upleft")?.Transform;
        (trans3Pos, trans4Pos) = (trans3?.LocalPosition ?? default, trans4?.LocalPosition ?? default);
        RonglianManager.getInstance().rqRongLianInfo();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.MELT_EQUIP_BACK, (_, _) =>
        {
            list?.Build();
            refreshData();
            return true;
        });
        registEventListen(PropEvent.MELT_EQUIP_DELETE, (_, _) =>
        {
            list?.Build();
            refreshData();
            // Build carries over the choice of whatever is still listed, so it has to be dropped
            // afterwards.
            list?.DeselectAll();
            PropManager.getInstance().sendTidyCmd((int)GridType.GRIDTYPE_COMMON);
            return true;
        });
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        transeGroupAni.OrNull()?.PlayAni(true);
        list?.Build();
        vipText.OrNull()?.Value = MeltSelection.VipNote;
        list?.Restore();
        // Set before refreshData, so that opening the page doesn't count as a rise in level and
        // play effSJ.
        oldLv = RonglianManager.getInstance().meltInfo.level;
        refreshData();
        list?.Preselect();
        ronglianInfo = DataManager.getInstance().ronglianInfo;
        eff.OrNull()?.rePlay();
    }

    /// <summary>
    /// Redraws the level, the power, the attack gain and the place of the badge. At the highest
    /// level the gain is 0, because Now is used in place of Next. The badge moves 16 for each
    /// further digit, up to four: X is 24 at level 9 and 40 at level 10.
    /// </summary>
    void refreshData()
    {
        var state = new MeltingLevel();
        state.ShowOn(this, "left/", "barBg", level, power);
        attr.OrNull()?.setData(ItemTexts.Attack, state.Now.damage, "", (int)(state.Next ?? state.Now).damage - (int)state.Now.damage, "");
        // The badge stands behind the number.
        if (imgJi.Alive()) imgJi.Transform.LocalPosition = new(state.Info.level switch { < 10 => 24, < 100 => 40, < 1000 => 56, _ => 72 }, imgJi.Transform.LocalPosition.Y, 0);
        if (state.Info.level > oldLv) effSJ.OrNull()?.rePlay();
        // Moved up after the comparison, so one rise plays the effect once.
        oldLv = state.Info.level;
    }

    void Melt(List<uint> selected)
    {
        if (list == null || selected.Count == 0) return;
        list.Send(selected);
        hasMelted = true;
        // The cells can still be read after Send, since the list is rebuilt only when an event
        // arrives.
        if (target.Alive()) propFlyItems.AddRange(list.Fly(selected, target.Position, FlightTime, FlightGap));
    }

    public override void OnHide()
    {
        base.OnHide();
        Leave();
        // Unlike the popup, which lets its flights go on, this page ends them when it is hidden.
        foreach (var flight in propFlyItems) flight.Destroy();
        propFlyItems.Clear();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        Leave();
    }

    void Leave()
    {
        if (hasMelted) PropFlyManager.getInstance().setFlyObjVisibleFalse();
        // Reset so that a second Leave, when the page is hidden and the main frame closes too,
        // doesn't hide the flying objects again.
        hasMelted = false;
        CancelCalls();
        list?.Clear();
    }

    // What follows is called by the clip of the furnace: it opens, closes and spits.

    public void onFirstStep()
    {
        // The two upper parts move as mirror images: trans3 by +offsetX and trans4 by -offsetX,
        // both by offsetY from rest.
        Slide(trans3, trans3Pos + new Vector3(ronglianInfo.offsetX, ronglianInfo.offsetY, 0), ronglianInfo.moveTime);
        Slide(trans4, trans4Pos + new Vector3(-ronglianInfo.offsetX, ronglianInfo.offsetY, 0), ronglianInfo.moveTime)?.SetEase(Ease.Linear);
    }

    public void doNextStep()
    {
        Slide(trans3, trans3Pos, ronglianInfo.moveBackTime);
        // The turn in doNextStep1 hangs on this slide: without trans4, Slide returns null and
        // nothing calls it from here.
        Slide(trans4, trans4Pos, ronglianInfo.moveBackTime)?.SetEase(Ease.Linear).OnComplete(doNextStep1);
    }

    public void doNextStep1()
    {
        // The angles are targets, not steps, so repeated calls end in the same pose: trans1 at 180
        // degrees around Y, trans2 at 0.
        if (trans1.Alive()) Tweens.LocalRotate(trans1, new(0, 180, 0), ronglianInfo.rotBackTime);
        if (trans2.Alive()) Tweens.LocalRotate(trans2, default, ronglianInfo.rotBackTime);
    }

    public void onPlayEff() => rlEff.OrNull()?.rePlay();

    /// <summary>
    /// Gives null when the part is gone, so callers chain with a null check. Z is forced to 0
    /// whatever the target holds.
    /// </summary>
    static Tween? Slide(Transform? part, Vector3 to, float seconds) => part.Alive() ? Tweens.LocalMove(part, to with { Z = 0 }, seconds) : null;
}
