/*
 * Announces an area's event in one of two ways, chosen by AppConst.useColliderTriggerJumpPoint.
 * With it the box is a live trigger and OnTouchEnter announces; without it the component listens
 * for the player's grid changes and OwnPlayerArea compares positions. Both ways end in Announce,
 * which sends nothing when the event name is empty.
 */
namespace Client;

/// <summary>An area that announces an event's name when the own player is inside; "CameraConfig_12" changes the camera.</summary>
public sealed class AreaEventTriggerCom : Component
{
    public string enterTriggerEvent = "";
    /// <summary>Carried by the scenes; nothing announces it.</summary>
    public string leaveTriggerEvent = "";

    BoxShape? bx;

    public override void OnFirstFrame()
    {
        bx = GetComponent<BoxShape>();
        bool collider = AppConst.useColliderTriggerJumpPoint;
        // Without colliders the box is switched off, yet its centre and size still serve the
        // position test.
        if (bx.Alive()) bx.Enabled = bx.Trigger = collider;
        if (!collider) EventManager.getInstance().Add(RoleEvent.MAINROLE_GRIDCHANGE, onMainRoleGridChange);
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(RoleEvent.MAINROLE_GRIDCHANGE, onMainRoleGridChange);

    bool onMainRoleGridChange(string eventName, object? data)
    {
        if (OwnPlayerArea.IsInside(this, bx) is not { } inside) return false;
        // No earlier state is kept, so each grid change inside the area announces again.
        if (inside) Announce();
        return true;
    }

    public override void OnTouchEnter(SceneObject other)
    {
        if (AppConst.useColliderTriggerJumpPoint && other.Tag == World.TAG_Player) Announce();
    }

    void Announce()
    {
        if (AppConst.debugColliderTrigger) Util.Log($"触发跳点_2 接收跳跃:{Owner.Name}, {Owner.Tag == World.TAG_Player}, {enterTriggerEvent}");
        if (enterTriggerEvent.Length > 0) EventManager.getInstance().Send(SceneEvent.AreaEventTriggerEvent, new AreaEventParamVo(enterTriggerEvent, Owner.Name));
    }
}
