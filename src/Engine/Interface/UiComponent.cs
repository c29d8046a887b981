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

    /// <summary>Takes over the new value of a setting, and says so when it is another one.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    private protected virtual void Changed() { }

    internal void RectChanged() => OnRectChanged();

    /// <summary>The size or pivot of the object's rectangle may have changed.</summary>
    protected virtual void OnRectChanged() { }
}
