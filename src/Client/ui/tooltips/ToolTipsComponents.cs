namespace Client;

/// <summary>A click on the object explains it.</summary>
[LuaVisible]
public sealed class ToolTipsComponent : Component
{
    public int TipsId;
    public int TipsType;

    [LuaHidden]
    public override void OnFirstFrame() => EventTriggerListener.Get(Owner).onClick = onClickGameObject;

    public void onClickGameObject(SceneObject go)
    {
        var tips = ToolTipsManager.getInstance();
        tips.setClickMousePos(new(Input.PointerPosition, 0));
        tips.showToolTips(TipsType, TipsId, false);
    }
}

/// <summary>The object explains itself while the pointer rests on it; in the game hall's edition as soon as it comes.</summary>
[LuaVisible]
public sealed class PointToolTipsComponent : Component, IPointerEnter, IPointerExit, IPointerDown
{
    const float Rest = 0.4f, Lift = 0.25f, Near = 0.025f;

    public uint tipsId;
    bool isShown;

    public void setTipsId(uint id) => tipsId = id;

    public void OnPointerEnter(PointerEvent e)
    {
        // A press has closed what covered the object: the pointer hasn't moved since, and means nothing here.
        if (e.Position == e.PressPosition) return;
        if (AppConst.isPzGame()) Explain();
        else CallLater(nameof(Explain), Rest);
    }

    void Explain()
    {
        var skill = tipsId == 0 ? GetComponent<SkillButton>() : null;
        isShown = tipsId != 0 || skill != null;
        skill?.PointerShowSkillTips();
        if (tipsId == 0) return;
        var at = Input.PointerPosition;
        // Panels hang down to the right. So that they don't cover their neighbours, they are lifted from low buttons, and stand beside those above.
        if (at.Y < Screen.Height / 2) at.Y += Screen.Height * Lift;
        else if (at.X > Screen.Width / 2) ToolTipsManager.Beside = Outermost(-1);
        else at.X = Math.Max(at.X, JoystickBase.worldPosToScreenPos(Outermost(1).WorldCorners()[2]).X - Screen.Width * Near);
        ToolTipsManager.getInstance().setClickMousePos(new(at, 0));
        ToolTipsManager.getInstance().showToolTips(0, tipsId, false);
    }

    // Rows of buttons stand below a common node.
    RectNode Outermost(int side)
    {
        var found = (RectNode)Transform;
        foreach (var button in (Transform.Parent?.Parent ?? Transform).Owner.FindAllBelow<PointToolTipsComponent>())
            if (button.Transform is RectNode node && (node.WorldCorners()[1].X - found.WorldCorners()[1].X) * side > 0) found = node;
        return found;
    }

    public void OnPointerExit(PointerEvent e) => Hide();

    // Who presses knows what it does, and wants to see the fight.
    public void OnPointerDown(PointerEvent e) => Hide();

    public override void OnDisabled() => Hide();

    // The panel may belong to something else by now.
    void Hide()
    {
        CancelCalls();
        if (!isShown) return;
        isShown = false;
        ToolTipsManager.getInstance().hideToolTips();
    }
}
