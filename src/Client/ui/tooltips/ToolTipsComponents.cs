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

/// <summary>In the game hall's edition, where everybody has a mouse, the object explains itself while the pointer is over it.</summary>
[LuaVisible]
public sealed class PointToolTipsComponent : Component, IPointerEnter, IPointerExit, IPointerDown
{
    public uint tipsId;

    public void setTipsId(uint id) => tipsId = id;

    public void OnPointerEnter(PointerEvent e)
    {
        if (!AppConst.isPzGame()) return;
        EngineLog.Info("OnPointerEnter");
        if (tipsId != 0) ToolTipsManager.getInstance().showToolTips(0, tipsId, true);
        else GetComponent<SkillButton>()?.PointerShowSkillTips();
    }

    public void OnPointerExit(PointerEvent e)
    {
        if (!AppConst.isPzGame()) return;
        EngineLog.Info("OnPointerExit");
        ToolTipsManager.getInstance().hideToolTips();
    }

    // Who presses knows what it does, and wants to see the fight.
    public void OnPointerDown(PointerEvent e)
    {
        if (AppConst.isPzGame()) ToolTipsManager.getInstance().hideToolTips();
    }
}
