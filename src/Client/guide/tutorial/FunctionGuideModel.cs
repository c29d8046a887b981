/*
 * Runs at most one guide at a time, held in currentGuideVo. Start takes a guide on and ExecuteStep
 * shows its current step: it finds the control, darkens, sends the step's operation, shows the
 * GuideSelect overlay and hooks the press. A press or a mount leads through Advance to the next
 * ExecuteStep, until no step is left and endCurrentGuide reports, cleans up through Detach and
 * sends the end event. Update must keep running, since it retries missing controls and watches the
 * time limit. Events sent on the way may change currentGuideVo, so it is compared again after
 * them.
 */
namespace Client;

/// <summary>
/// Leads the player through the interface, one control after another. A guide begins with a trigger and goes on with each press on the control
/// that its step names; the server keeps which ones are finished.
/// </summary>
[LuaVisible]
public sealed partial class FunctionGuideModel : IUpdate, IGameDataManager
{
    internal const int DisableMouse = 1;
    const int PatienceSeconds = 3;
    const string RideStateChange = "MainPlayerRideStateChange";

    static FunctionGuideModel? instance;

    FunctionGuideVo? currentGuideVo, listerObjectGuideVo;
    string listerObjectName = "";
    GuideSelectVo? curGuideSelectVo;
    HollowOutMask? guideHllowOutMask;
    string? waitTargetName;
    float waitTime;
    bool saveFunGuide = true, listensToRide;

    /// <summary>A follow-up guide is expected.</summary>
    public bool waitNextGuide { get; private set; }

    public static FunctionGuideModel getInstance() => instance ??= new FunctionGuideModel();

    static UIManager UI => UIManager.getInstance();
    static EventManager Events => EventManager.getInstance();
    static MainPlayer? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public bool isFunctionGuideing() => currentGuideVo != null;
    public bool isFunctionGuideing(int guideId, int stepIndex) => currentGuideVo?.id == guideId && currentGuideVo.stepIndex == stepIndex;
    [LuaHidden] public bool Darkens => currentGuideVo?.getStep() is { showMask: true };

    /// <summary>A guide that darkens the screen has the player for itself. Any other is over as soon as the game goes on without it.</summary>
    [LuaHidden]
    public bool HoldsPlayer()
    {
        if (Darkens) return true;
        if (currentGuideVo != null) endCurrentGuide(false);
        return false;
    }

    public bool IsDragUpGuiding() => curGuideSelectVo is { arrowType: (int)EArrowsType.DragUp };
    public int getAutoTaskLevel() => autoTaskLevel;

    /// <summary>
    /// A passed guide gives way even with steps left: with minPassStep 1 and three steps, the first
    /// completed step is enough.
    /// </summary>
    [LuaHidden] public bool canTriggerNewGuide() => currentGuideVo == null || currentGuideVo.IsScripted || currentGuideVo.isPass;

    /// <summary>An unknown guide counts as passed.</summary>
    [LuaHidden] public bool isFunctionGuidePass(int id) => !functionGuideDict.TryGetValue(id, out var guide) || guide.isPass;

    public float GetSpace() => 0;

    public void Update()
    {
        UpdateWaitTarget();
        // With a time of 10 begun at 100, timeOut is 110, and the first update at 110 or later
        // ends the guide as skipped.
        if (currentGuideVo?.timeOutOpt is { timeOut: not 0 and var end } && end <= GameTime.Now) endCurrentGuide(true);
    }

    /// <summary>The next role begins without a guide of the last one.</summary>
    public void onClearGameData()
    {
        // Detach alone, as endCurrentGuide would report to the server and send events for the role
        // that leaves.
        if (currentGuideVo != null) Detach();
        waitNextGuide = false;
        foreach (var guide in functionGuideDict.Values) guide.reset();
    }

    public void setFunctionGuidePass(int id)
    {
        if (!functionGuideDict.TryGetValue(id, out var guide)) return;
        guide.isPass = true;
        if (guide == currentGuideVo) endCurrentGuide(false);
    }

    /// <summary>Starts a guide from a script, also one that was passed. Without saving, none is reported as finished from now on.</summary>
    public void triggerFunctionGuide(int id, bool save)
    {
        if (!canTriggerNewGuide() || !functionGuideDict.TryGetValue(id, out var guide)) return;
        saveFunGuide = save;
        // After an earlier run stepIndex may stand behind the last step, and ExecuteStep would end
        // the guide at once.
        guide.resetStep();
        Start(guide);
    }

    void Start(FunctionGuideVo guide)
    {
        if (currentGuideVo != null) endCurrentGuide(false);
        currentGuideVo = guide;
        waitNextGuide |= guide.waitNextGuide;
        Events.Send("FUNCTION_GUIDE_START", guide.id);
        if (guide.timeOutOpt is { time: not 0 } limit) limit.timeOut = GameTime.Now + limit.time;
        if (!guide.keepPopMenu) TopFunctionManager.getInstance().HideChildBtnGroup();
        // A listener of the start event may have ended or replaced the guide, and a replacement
        // has already run its own step.
        if (guide == currentGuideVo) ExecuteStep();
    }

    void TrySave(FunctionGuideVo guide)
    {
        if (saveFunGuide) guide.trySynchorMark();
    }

    [LuaHidden] public void TrySynchorGuide(FunctionGuideVo guide) => TrySave(guide);

    void ExecuteStep()
    {
        disableGuideHllowOutMask();
        if (currentGuideVo is not { } guide) return;
        // With 0, being shown is enough: the guide is reported before any press, and synchroMark
        // stops a second report.
        if (guide.minPassStep == 0) TrySave(guide);
        if (guide.getStep() is not { } step)
        {
            endCurrentGuide(false);
            return;
        }
        RectNode? target = null;
        if (step.targetWindowName.Length > 0)
        {
            target = FindTarget(step.targetWindowName);
            if (target == null)
            {
                if (step.canIgnore) endCurrentGuide(false);
                else waitTargetName = step.targetWindowName;
                return;
            }
            StopWaiting();
        }
        if (step.showMask) Darken(target);
        if (step.opt != null) Events.Send("EXECUTE_OPT", step.opt);
        // The operation may have ended the guide.
        if (guide != currentGuideVo || step != guide.getStep()) return;
        if (step.guideSelectVo is { } overlay)
        {
            overlay.targetTransform = target;
            curGuideSelectVo = overlay;
            // Until the overlay is there and lifts it.
            UI.SetDisableGameMouse(DisableMouse, true);
            UI.Show(UINameDict.GuideSelect, overlay);
        }
        if (step.needOpt == (int)EGuideNeedOpt.Ride) ListenToRide(true);
        if (target == null) return;
        listerObjectGuideVo = guide;
        listerObjectName = target.Name;
        var listener = EventTriggerListener.Get(target.Owner);
        // A retry or a later step may hook the same control; without the removal one press would
        // count twice.
        listener.onClick -= onTargetBtnClick;
        listener.onClick += onTargetBtnClick;
    }

    static RectNode? FindTarget(string path) => SceneObject.Find(path).OrNull()?.Transform as RectNode;

    void StopWaiting() => (waitTargetName, waitTime) = (null, 0);

    void UpdateWaitTarget()
    {
        if (waitTargetName == null) return;
        // Tested before the time is added, so at one second a frame the control is sought three
        // times and the fourth frame ends the guide.
        if (waitTime >= PatienceSeconds)
        {
            endCurrentGuide(false);
            return;
        }
        waitTime += GameTime.Delta;
        if (FindTarget(waitTargetName) != null) ExecuteStep();
    }

    void onTargetBtnClick(SceneObject target)
    {
        // Handlers stay on the controls of past steps, so a press counts only for the control name
        // and guide hooked last.
        if (target.Name != listerObjectName || currentGuideVo is not { } guide || listerObjectGuideVo != guide || guide.getStep() is not { } step) return;
        if (++step.clickCount >= step.needClickTime) Advance(guide);
    }

    void Advance(FunctionGuideVo guide)
    {
        guide.moveToNextStep();
        if (guide.getStep() is { } next) next.clickCount = 0;
        // Where saving applies, the first completed step already reports the guide as finished and
        // marks it passed; synchroMark makes later calls do nothing.
        TrySave(guide);
        ExecuteStep();
    }

    void ListenToRide(bool listens)
    {
        if (listensToRide == listens) return;
        listensToRide = listens;
        if (listens) Events.Add(RideStateChange, onMainPlayerRideStateChange);
        else Events.Rem(RideStateChange, onMainPlayerRideStateChange);
    }

    bool onMainPlayerRideStateChange(string eventName, object? mounted)
    {
        if (currentGuideVo != null && mounted is not true) return true;
        // Before Advance, because the next step may wait for a ride too, and removing afterwards
        // would undo its registration.
        ListenToRide(false);
        if (currentGuideVo is not { } guide) return false;
        Advance(guide);
        return true;
    }

    public void endCurrentGuide(bool skip)
    {
        if (currentGuideVo is not { } guide)
        {
            Detach();
            return;
        }
        // A guide of three steps ended at index 1 reports 3, as moveToNextStep would have at the
        // last step.
        if (guide.stepIndex < guide.getStepCount()) guide.Report(guide.getStepCount());
        if (!guide.waitNextGuide) waitNextGuide = false;
        // Whoever hears of the end may start the next one at once.
        Detach();
        if (!skip || !guide.skipNotSynchor) TrySave(guide);
        // Skipping one guide finishes its whole group: with 4, 5 and 6 together, skipping 4 saves
        // 5 and 6 too.
        if (skip)
            foreach (var id in funGuideGroups.Find(group => group.Contains(guide.id)) ?? [])
                if (functionGuideDict.TryGetValue(id, out var member)) TrySave(member);
        var timeOut = guide.timeOutOpt;
        // Cleared before the end event, since a listener may start the same guide again and its
        // fresh limit would be lost.
        if (timeOut != null) timeOut.timeOut = 0;
        Events.Send("FUNCTION_GUIDE_END", guide.id);
        if (skip && guide is { skipOpt: { } afterSkip, stepIndex: 0 }) Events.Send("EXECUTE_OPT", afterSkip);
        // Follows an end of any kind, not only one by time.
        if (timeOut?.opt is { } operation) Events.Send("EXECUTE_OPT", operation);
    }

    // Leaves nothing of a guide on the screen.
    void Detach()
    {
        currentGuideVo = listerObjectGuideVo = null;
        curGuideSelectVo = null;
        listerObjectName = "";
        StopWaiting();
        ListenToRide(false);
        // ExecuteStep may have set the block with the overlay not yet there to lift it.
        UI.SetDisableGameMouse(DisableMouse, false);
        UI.Close(UINameDict.GuideSelect);
        disableGuideHllowOutMask();
    }
}
