/*
 * Labels a tab button and, if UIFrame.isFunOpen refuses the tab, either hides the button or puts a
 * pressable mask over it. setUserData keeps the reason in closeType, from which onClickMaskClick
 * later picks the hint.
 */
namespace Client;

/// <summary>The button of a tab: its name, and a mask over it while the tab is locked.</summary>
public sealed class UIFrameTabItemCom : Component
{
    const int LongName = 3;

    public Text? normalText;
    public Text? selectText;
    public SceneObject? clickMask;
    public int closeType;

    UIFrameElementVo? elementVo;

    public void setUserData(UIFrameElementVo data)
    {
        elementVo = data;
        foreach (var label in (ReadOnlySpan<Text?>)[normalText, selectText])
        {
            if (!label.Alive()) continue;
            label.Value = data.tabName;
            // Three characters still get size 22, four get 20.
            label.FontSize = data.tabName.Length > LongName ? 20 : 22;
            label.LineSpacing = 1.1f;
        }
        Owner.Name = "UIFrameTabItem_" + data.tabID;
        if (UIFrame.isFunOpen(data, out var reason)) return;
        closeType = (int)reason;
        // A locked tab stays visible only if it is forced, not excluded, and has a mask to take
        // the press.
        if (!data.forceShowBtn || reason == ElementCloseType.FuncExclude || !clickMask.Alive())
        {
            Owner.Active = false;
            return;
        }
        clickMask.Active = true;
        EventTriggerListener.Get(clickMask).onClick = onClickMaskClick;
    }

    /// <summary>
    /// Only these two reasons give a hint. elementVo is set by then, since setUserData stores it
    /// before it attaches this handler.
    /// </summary>
    void onClickMaskClick(SceneObject mask)
    {
        if (closeType == (int)ElementCloseType.FunctionOpen)
            new ScriptManager("functionOpenManager").Call("showFunAlertMsg", elementVo!.funID);
        else if (closeType == (int)ElementCloseType.ReincarnateLevel)
            UIManager.getInstance().ShowHintMsg(string.Format(UITexts.NeedsRebirth, elementVo!.needReincarnateLevel));
    }
}
