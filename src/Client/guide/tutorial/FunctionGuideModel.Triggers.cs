/*
 * Turns events into guides. ListenToTriggers hooks windows, frame pages, opened functions and
 * attacks, and the handlers pass a condition string and a trigger type to Trigger. That asks
 * canTriggerNewGuide, then onWindowGuide searches functionGuideDict and starts the first guide
 * that fits. A closing window goes through onClosed, which may also send a low-level player back
 * to the main task and end the guide tied to that window.
 */
namespace Client;

// What starts a guide, and what breaks one off.
public sealed partial class FunctionGuideModel
{
    void ListenToTriggers()
    {
        Events.Add(UIEvent.WIN_OPEN, onWinOpen);
        Events.Add(UIEvent.WIN_CLOSE, (_, name) => onClosed(name as string, ETriggerType.UIClose));
        Events.Add(UIEvent.FRAMEELEMENT_OPEN, (_, page) => Trigger((page as UIFrameEventVo)?.uiName, ETriggerType.UIFrameOpen));
        Events.Add(UIEvent.FRAMEELEMENT_CLOSE, (_, page) => onClosed((page as UIFrameEventVo)?.uiName, ETriggerType.UIFrameClose));
        // Parsing and writing the number again gives the plain form that triggerCondition is
        // compared with: "07" becomes "7". Anything that isn't a number starts nothing.
        Events.Add("FUNCTION_BTM_ACTIVATE", (_, function) =>
            int.TryParse(function?.ToString(), out var id) && Trigger(id.ToString(), ETriggerType.FunctionOpen));
        Events.Add("MainBeAttacked", (_, attack) => Trigger((attack as AttackCmdVo)?.wdSkillId.ToString(), ETriggerType.BeAttacked));
    }

    bool onWinOpen(string eventName, object? data)
    {
        if (data is string name && currentGuideVo != null && autoTriggerUI.Contains(name))
        {
            endCurrentGuide(true);
            return true;
        }
        // Nobody sees it yet.
        if (data is string opened && UI.getUiGameObjectByName(opened) is { Active: true, ActiveInScene: false }) return false;
        return Trigger(data as string, ETriggerType.UIOpen);
    }

    /// <summary>
    /// The running guide has to end before Trigger, which would otherwise refuse a new one while it
    /// is unpassed.
    /// </summary>
    bool onClosed(string? name, ETriggerType type)
    {
        if (name == null) return Trigger(null, type);
        ResumeMainTask(name);
        if (currentGuideVo is { } guide && guide.relevancyWindow == name) endCurrentGuide(false);
        return Trigger(name, type);
    }

    /// <summary>
    /// True means that a guide was allowed to start, not that one was found.
    /// </summary>
    bool Trigger(string? condition, ETriggerType type)
    {
        // Guides lead to tasks and things that only a server gives.
        if (AppConst.singlePlayer || !canTriggerNewGuide()) return false;
        onWindowGuide(condition, (int)type);
        return true;
    }

    [LuaHidden]
    public void onWindowGuide(string? uiName, int triggerType)
    {
        if (getGuideByTriggerCondition(uiName, triggerType) is { } guide) Start(guide);
    }

    /// <summary>
    /// The first match in the dictionary's order wins. Zero in needFinishGuideID or needFunID asks
    /// for nothing, and with no player the level counts as 0.
    /// </summary>
    FunctionGuideVo? getGuideByTriggerCondition(string? condition, int triggerType)
    {
        if (condition == null) return null;
        var level = Own?.mainData?.level ?? 0;
        foreach (var guide in functionGuideDict.Values)
            if (!guide.isPass && guide.triggerType == triggerType && guide.needLevel <= level && guide.triggerCondition == condition
                && (guide.needFinishGuideID == 0 || isFunctionGuidePass(guide.needFinishGuideID))
                && (guide.needFunID == 0 || DataManager.getInstance().isFunctionOpen(guide.needFunID))) return guide;
        return null;
    }

    // Low levels go on with their main task when the last of certain windows closes, unless they are busy with something else or go their own way.
    void ResumeMainTask(string window)
    {
        const int mainMap = 1, mainTask = 1;
        // A player exactly at autoTaskLevel is still led on. The null test on Own has to stay
        // ahead of the calls on it.
        if (!autoTaskDict.ContainsKey(window) || Own is not { mainData: { } own } || own.level > autoTaskLevel || MainPlayer.IsMoveDisabled()
            || World.getInstance().getCurrentMapConfig() is not { mapType: mainMap } || UI.GetCanvasActiveUIs().Count > 0
            || UI.IsShow(UINameDict.VisitNpc) || Own.isMoving() || Own.isGathering() || Own.isAutoAttacking()
            || !TaskManager.getInstance().MayBeLedOn(mainTask)) return;
        TaskManager.getInstance().DOTaskByType(mainTask, false);
    }
}
