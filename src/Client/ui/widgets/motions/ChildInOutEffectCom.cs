namespace Client;

/// <summary>Slides the children in or out, one after another, and sends an event at the end.</summary>
[LuaVisible]
public sealed class ChildInOutEffectCom : Component
{
    public enum EDir { horizontal, vertical }

    public EDir dirType;
    /// <summary>Seconds from child to child.</summary>
    public float gapTime;
    public float itemPlayTime;
    public int offsetPos;
    public string completeEvent = "";

    // Kept for good: a slide that was cut short must not move a child's home.
    readonly Dictionary<int, Vector3> nativePosition = [];

    /// <summary>Out to the shifted place, or in from there.</summary>
    public void playEffect(bool toTarget)
    {
        var offset = dirType == EDir.horizontal ? new Vector3(offsetPos, 0, 0) : new Vector3(0, offsetPos, 0);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i);
            Tweens.Kill(child);
            if (!nativePosition.TryGetValue(child.Owner.Id, out var home)) nativePosition[child.Owner.Id] = home = child.LocalPosition;
            child.LocalPosition = toTarget ? home : home + offset;
            var tween = Tweens.LocalMove(child, toTarget ? home + offset : home, itemPlayTime).SetDelay(gapTime * i);
            if (i == Transform.ChildCount - 1 && completeEvent.Length > 0)
                tween.OnComplete(() => EventManager.getInstance().Send(completeEvent, toTarget));
        }
    }
}
