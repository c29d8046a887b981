namespace Engine;

/// <summary>A component of an interface object.</summary>
[Needs(typeof(RectNode))]
public abstract class UiComponent : Component
{
    public RectNode Node => (RectNode)Transform;

    internal override void Attach()
    {
        if (Transform is RectNode node) node.Add(this);
    }

    internal override void Detach()
    {
        if (Transform is RectNode node) node.Remove(this);
    }

    internal void RectChanged() => OnRectChanged();

    /// <summary>The size or pivot of the object's rectangle may have changed.</summary>
    protected virtual void OnRectChanged() { }
}
