/*
 * Changes whether a bar button is seen and handles presses on it. setActivate switches at once,
 * refeshActiveState slides and fades with the bar, and OpenBtn and WaiteOpen bring a button in.
 * They record the wish in activeState and leave node, effect and picture to SwitchNode. ListenOnce
 * connects the pointer events, and a click ends in OnPackageBtnClick, which runs an operation or
 * opens the child panel.
 */
namespace Client;

// Shows and hides, at once, with a fade, or folding with the bar. And what a press does.
public sealed partial class TopBtnCom
{
    [LuaHidden]
    public void SetCrossFadeAlpha(float alpha, float duration, bool ignoreTimeScale)
    {
        foreach (var graphic in Owner.FindAllBelow<Graphic>(true)) graphic.FadeTo(alpha, duration, ignoreTimeScale);
    }

    /// <summary>Ends a slide. Its own place is where a folded picture comes back to, however it is shown.</summary>
    void StopSlide(bool returns)
    {
        // The kill comes first, or a running slide would move the picture away from the place set
        // next.
        Tweens.Kill(btnTran);
        if (returns) btnTran!.LocalPosition = ownPlace;
    }

    public void setActivate(bool active)
    {
        if (_data == null || btnTran == null) return;
        activeState = active;
        // A finished fold leaves the graphics at alpha 0, so they must be made opaque before the
        // node is shown again.
        if (active) SetCrossFadeAlpha(1, 0, false);
        StopSlide(active);
        SwitchNode(active);
    }

    /// <summary>Folds or unfolds with the bar, as far as the player's level lets the button fold. Those of activities never do.</summary>
    public void refeshActiveState(bool activate, bool showAni)
    {
        // Without data canHideSelByLevel is false, so such a button stops here too. With
        // hideSelfLv 30, a player of level 29 sees it stay put.
        if (btnTran == null || !canHideSelByLevel() || _data?.layout == (int)TopFunction.ETopFunctionGroup.RightTop2 || activeState == activate) return;
        if (!showAni)
        {
            setActivate(activate);
            return;
        }
        activeState = activate;
        StopSlide(false);
        // An unfolding button needs its node on from the start. A folding one keeps it until
        // OnFadeOutFinish, and only its effect goes at once.
        if (activate) SwitchNode(true);
        else setEffActive(false);
        SetCrossFadeAlpha(activate ? 1 : 0, FoldSeconds, false);
        UIAnimationUtils.DOOpenHideShow(btnTran, activate ? ownPlace.X : FoldedAt, 2, TopFunction.ANI_TIME, activate ? () => { } : OnFadeOutFinish);
    }

    void OnFadeOutFinish() => SwitchNode(false);

    public void OpenBtn(bool fadeIn)
    {
        if (btnTran == null) return;
        StopSlide(true);
        activeState = true;
        SwitchNode(true);
        SetCrossFadeAlpha(1, fadeIn ? OpenSeconds : 0, false);
    }

    /// <summary>Keeps its place without being seen, until it is opened.</summary>
    public void WaiteOpen(bool visible)
    {
        // The group's alpha hides the button while its node stays as it is.
        var group = Owner.GetOrAdd<FadeGroup>();
        if (!visible)
        {
            group.Alpha = 0;
            return;
        }
        // The graphics become opaque at once, so the fade comes from the group alone, which is
        // removed at the end.
        OpenBtn(false);
        Tweens.Alpha((IFaded)group, 1, OpenSeconds).OnComplete(() => Objects.Destroy(group));
    }

    void ListenOnce()
    {
        if (isInitEvent) return;
        isInitEvent = true;
        EventTriggerListener.Get(Owner).onClick = OnPackageBtnClick;
        var press = PointerHandlerListener.Get(Owner);
        press.downHandler = OnPointerDown;
        press.upHandler = OnPointerUp;
    }

    public void OnPointerDown(PointerEvent e) => ScaleTo(DownScale);
    public void OnPointerUp(PointerEvent e) => ScaleTo(AppConst.isPzGame() ? DownScale_Win : Vector3.One);

    void ScaleTo(Vector3 scale)
    {
        // Ends the scaling still under way, so that a quick press and release don't pull against
        // each other.
        Tweens.Kill(Transform);
        Tweens.Scale(Transform, scale, costTime);
    }

    [LuaHidden]
    public void OnPackageBtnClick(SceneObject clicked)
    {
        if (_data == null) return;
        btnClickd = true;
        setEffActive(false);
        if (!_data.isHaveChildBtn)
        {
            Execute(_data.opt);
            return;
        }
        // A word list with a single child skips the panel and runs that child directly. An icon
        // grid opens even for one child, and with none it only logs an error.
        var offered = TopBtnChildGroupCom.getShowChildNum(_data);
        if (_data.childIsShowIconWay == 1 && offered == 0)
            Util.LogError($"新版的，子but没有一个满足条件的，当前iconB    ut应该不显示，请检查{_data.id}");
        else if (_data.childIsShowIconWay != 1 && offered == 1)
            Execute(TopBtnChildGroupCom.getOpenButtonData(_data)?.opt);
        else
            Bar.ShowChildBtnGroup(this);
    }

    static void Execute(CommonOptVo? operation) => EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, operation);
}
