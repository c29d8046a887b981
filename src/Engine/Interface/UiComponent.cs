namespace Engine;

/// <summary>A component of an interface object. Classes that override a callback call the base's too.</summary>
[Needs(typeof(RectNode))]
public abstract class UiComponent : Component
{
    public RectNode Node => (RectNode)Transform;

    public override void OnCreated()
    {
        if (Transform is RectNode node) node.Add(this);
    }

    public override void OnDestroyed()
    {
        if (Transform is RectNode node) node.Remove(this);
    }

    internal void RectChanged() => OnRectChanged();

    /// <summary>The size or pivot of the object's rectangle may have changed.</summary>
    protected virtual void OnRectChanged() { }
}
