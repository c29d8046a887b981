/*
 * Draws the overlay for one step, whose GuideSelectVo comes from ExecuteStep in
 * FunctionGuideModel. Show hides the parts and places them after FirstDelay, while onUpdate lets
 * them glide to the next control; both go through delayRefresh to onRefresh. After that OnFrame
 * keeps the parts on the control, and StepAside hides them while something covers it. Presses on
 * the control pass through by AcceptsHit, and PressTarget hands on those that land on the hand.
 * guideSelectVo is null after onClose, which leaves OnFrame idle.
 */
namespace Client;

/// <summary>Points to the control that a guide wants pressed: a frame, a hand or arrow, and a sentence. It follows the control.</summary>
public sealed class GuideSelect : UIControllerBase, IHitFilter
{
    const float FirstDelay = 0.5f;

    public float aniTime = 0.8f;

    RectNode? tipMsg, selTransform, handTransform;
    Text? msgText;
    SceneObject? desableClickObject, selecte_rect, selecte_circle, selecte_tips, arrowObject, handObject, drapUpObject, skipBtnObject;
    GuideSelectVo? guideSelectVo;
    FadeGroup? fade;
    /// <summary>
    /// False for the first placing, so that the hand doesn't fly in from where it was last; true
    /// once the open overlay moves on.
    /// </summary>
    bool playAni;
    /// <summary>
    /// Set only while the hand glides; OnFrame leaves the hand alone until it is null again.
    /// </summary>
    Tween? move;

    public override void Init()
    {
        base.Init();
        tipMsg = this.Part<RectNode>("TipMsg");
        msgText = this.Part<Text>("TipMsg/msg");
        desableClickObject = this.Part("DesableClickObject");
        selTransform = this.Part<RectNode>("Select");
        selecte_rect = this.Part("Select/select_rect");
        selecte_circle = this.Part("Select/selecte_circle");
        selecte_tips = this.Part("Select/selecte_circle1");
        handTransform = this.Part<RectNode>("HandGroup");
        arrowObject = this.Part("HandGroup/ArrowGroup");
        handObject = this.Part("HandGroup/HandGroup");
        drapUpObject = this.Part("HandGroup/DragUpGroup");
        skipBtnObject = this.Part("SkipBtn");
        fade = Owner.GetOrAdd<FadeGroup>();
        if (handObject.Alive()) handObject.GetOrAdd<PointerHooks>().Add(PointerKind.Click, PressTarget);
        SetActive(handTransform?.Owner, false);
        registerBtnClick("SkipBtn", _ => FunctionGuideModel.getInstance().endCurrentGuide(true));
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(UIEvent.UI_GUIDE_CLICK_ERROR, onGuideClickError);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        playAni = false;
        // Until all is in its place.
        foreach (var part in new[] { tipMsg, selTransform, handTransform }) SetActive(part?.Owner, false);
        // The overlay may have closed while faded out, and would stay invisible without this.
        StepAside(false);
        delayRefresh(data, true);
        UIManager.getInstance().Close(UINameDict.SkillScreenEff);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        playAni = true;
        delayRefresh(data, false);
    }

    public override void onClose()
    {
        base.onClose();
        CancelCalls(nameof(onRefresh));
        move?.Kill();
        guideSelectVo = null;
    }

    void delayRefresh(object? data, bool delay)
    {
        guideSelectVo = data as GuideSelectVo;
        // The model's mouse block ends here and desableClickObject takes over: while it is active
        // AcceptsHit takes each hit, so the control can't be pressed before it is pointed to.
        UIManager.getInstance().SetDisableGameMouse(FunctionGuideModel.DisableMouse, false);
        SetActive(desableClickObject, true);
        SetActive(skipBtnObject, guideSelectVo is { hideSkipBtn: false });
        CancelCalls(nameof(onRefresh));
        if (delay) CallLater(nameof(onRefresh), FirstDelay);
        else onRefresh();
    }

    // Plays the effect at the control once more.
    bool onGuideClickError(string eventName, object? data)
    {
        if (!selecte_tips.Alive()) return true;
        selecte_tips.Active = false;
        selecte_tips.Active = true;
        return true;
    }

    void onRefresh()
    {
        // Ahead of the return below, or the blocker would stay on when there is nothing to show.
        SetActive(desableClickObject, false);
        if (guideSelectVo is not { } guide || !handTransform.Alive() || !selTransform.Alive()) return;
        ShowTip(guide.guideTip);
        // A step without a control is placed relative to where the hand stands.
        var at = guide.targetTransform.Alive() ? guide.targetTransform.Position : handTransform.Position;
        var frame = (ESelecteType)guide.selecteType switch { ESelecteType.Selecte_Rect => selecte_rect, ESelecteType.Selecte_Circle => selecte_circle, _ => null };
        foreach (var part in new[] { selecte_rect, selecte_circle }) SetActive(part, part == frame);
        if (frame.Alive()) frame.Transform.LocalScale = guide.selecteScale;
        var points = (EArrowsType)guide.arrowType is EArrowsType.Arrow or EArrowsType.Hand;
        selTransform.Owner.Active = points;
        if (points) selTransform.Position = at + guide.selecteOffset * Scale;
        var hand = (EArrowsType)guide.arrowType switch
        {
            EArrowsType.Arrow => arrowObject, EArrowsType.Hand => handObject, EArrowsType.DragUp => drapUpObject, _ => null,
        };
        foreach (var part in new[] { arrowObject, handObject, drapUpObject }) SetActive(part, part == hand);
        if (hand == null) return;
        handTransform.Owner.Active = true;
        // An arrowDir of 2 turns the hand by 90 degrees, 7 by 315.
        PointTo(handTransform, at + guide.arrowOffset * Scale, new(0, 0, guide.arrowDir * 45));
    }

    void ShowTip(GuideTipVo? tip)
    {
        if (!tipMsg.Alive()) return;
        tipMsg.Owner.Active = tip != null;
        if (tip == null) return;
        msgText.OrNull()?.Value = tip.msg;
        // A button of the main screen that it covers still counts. In a window or a talk, what lies behind would lead away.
        tipMsg.GetComponent<Image>()?.GivesWay = Target is { } target && WindowOf(target) == null;
        // The point is relative to the tip's parent, unlike the hand's, which is a place in the
        // world.
        if (playAni) Tweens.LocalMove(tipMsg, tip.point, aniTime);
        else tipMsg.LocalPosition = tip.point;
    }

    void PointTo(RectNode hand, Vector3 end, Vector3 turn)
    {
        // Two glides at once would pull the hand to different places.
        move?.Kill();
        move = null;
        if (!playAni)
        {
            (hand.Position, hand.LocalEuler) = (end, turn);
            return;
        }
        Tweens.LocalRotate(hand, turn, aniTime);
        move = Tweens.Move(hand, end, aniTime).OnComplete(() =>
        {
            move = null;
            SetActive(selTransform?.Owner, true);
        });
    }

    RectNode? Target => guideSelectVo?.targetTransform.OrNull();

    /// <summary>What it points to is pressed through it.</summary>
    public bool AcceptsHit(Vector2 point, Camera? camera) => desableClickObject is { Active: true } || Target is not { } target || !RectNode.Contains(target, point, camera);

    // Only the tip of the finger lies on it for certain. Where the rest is dark, only the control itself counts.
    void PressTarget(PointerEvent e)
    {
        if (Target is not { } target || FunctionGuideModel.getInstance().Darkens) return;
        // The hand may cover the next row of a list, which can be meant as well.
        var row = PointerHub.Current.Cast(e.Position).Find(hit => hit.Transform.Parent == target.Parent && hit.Object.Name == target.Name).Object;
        // Where rows share a parent and a name, the row under the finger gets the press; if none
        // is found there, the control itself does.
        PointerHub.Current.Tell(row ?? target.Owner, PointerKind.Click, e);
    }

    // Offsets count in units of the canvas, which are smaller on a picture that is high for its width.
    float Scale => Transform.WorldScale.X;

    // The control may slide with its window.
    public override void OnFrame()
    {
        base.OnFrame();
        if (guideSelectVo is not { } guide || !guide.targetTransform.Alive()) return;
        StepAside(!FunctionGuideModel.getInstance().Darkens && IsCovered(guide.targetTransform));
        var at = guide.targetTransform.Position;
        // The hand's glide isn't disturbed, but the frame and the effect follow at once.
        if (move == null) Put(handTransform, at + guide.arrowOffset * Scale);
        Put(selTransform, at + guide.selecteOffset * Scale);
        if (selecte_tips.Alive()) Put(selecte_tips.Transform, at);
    }

    // A hint has nothing to point to while another window lies over its control, and hides what its words lie over: it comes back when that one closes.
    void StepAside(bool aside)
    {
        // TakesHits is the opposite of aside once the state is reached, so equal values mean a
        // change: shown (true) and aside true goes on, shown and aside false returns.
        if (!fade.Alive() || fade.TakesHits != aside) return;
        (fade.Alpha, fade.TakesHits) = (aside ? 0 : 1, !aside);
        SetActive(selecte_tips, !aside);
        if (!aside && handObject.Alive()) PressGuard.Renew(handObject, unasked: true);
    }

    /// <summary>
    /// Looks for cover in turn at the control's middle, at the middle and corners of the tip, and
    /// then in whole canvases above the control. A control that isn't active in the scene counts as
    /// covered.
    /// </summary>
    bool IsCovered(RectNode target)
    {
        if (!target.Owner.ActiveInScene || target.Owner.FindAbove<NewsCard>() is { IsCovered: true }) return true;
        var window = WindowOf(target);
        Span<Vector3> corners = stackalloc Vector3[4];
        target.GetWorldCorners(corners);
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle: (0, 0) and
        // (10, 4) give (5, 2).
        if (AnotherLiesAt(target, (corners[0] + corners[2]) / 2, window)) return true;
        if (tipMsg.Alive() && tipMsg.Owner.Active)
        {
            tipMsg.GetWorldCorners(corners);
            if (AnotherLiesAt(tipMsg, (corners[0] + corners[2]) / 2, window)) return true;
            foreach (var corner in corners)
                if (AnotherLiesAt(tipMsg, corner, window)) return true;
        }
        var ui = UIManager.getInstance();
        for (var canvas = (int)UICanvasType.TopPopupCanvas; canvas >= (int)UICanvasType.FrameCanvas; canvas--)
        {
            // From the top down: reaching the control's own canvas first means that nothing active
            // lies in a higher one. A control in none of them is covered by anything active there.
            if (ui.GetParentTransform(canvas) is { } layer && target.IsBelow(layer)) return false;
            if (ui.CanvasHasActiveUI(canvas)) return true;
        }
        return false;
    }

    /// <summary>
    /// Hits outside windows are passed over, and the first one in a window decides. For a control
    /// of the main screen the window is null, so any window counts as another.
    /// </summary>
    static bool AnotherLiesAt(Transform part, Vector3 point, Transform? window)
    {
        if (part.Owner.FindAbove<Canvas>()?.ShownBy is not { } camera) return false;
        var at = camera.WorldToScreen(point);
        foreach (var hit in PointerHub.Current.Cast(new(at.X, at.Y)))
            if (WindowOf(hit.Transform) is { } other) return other != window;
        return false;
    }

    // Null for what is always on the screen, and for what only passes.
    static Transform? WindowOf(Transform part)
    {
        var ui = UIManager.getInstance();
        // Climbs until the parent is one of the canvases: for canvas/Bag/List/Row it returns Bag.
        for (; part.Parent is { } parent; part = parent)
            for (var canvas = (int)UICanvasType.FrameCanvas; canvas <= (int)UICanvasType.TopPopupCanvas; canvas++)
                if (ui.GetParentTransform(canvas) == parent) return part;
        return null;
    }

    static void Put(Transform? part, Vector3 at)
    {
        // Called frame after frame, it writes only when the place has changed.
        if (part.Alive() && part.Position != at) part.Position = at;
    }
}
