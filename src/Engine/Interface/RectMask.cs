namespace Engine;

/// <summary>Clips drawing and hits of everything below it to its rectangle; nested masks clip to what they have in common.</summary>
public sealed class RectMask : UiComponent
{
    /// <summary>Left, bottom, right, top: moves the edges inwards.</summary>
    public Vector4 Padding { get; set { field = value; Moved(); } }

    /// <summary>The rectangle that clips, in the object's own space.</summary>
    public Rect ClipRect
    {
        get
        {
            var r = Node.Rect;
            return new(r.X + Padding.X, r.Y + Padding.Y, Math.Max(0, r.Width - Padding.X - Padding.Z), Math.Max(0, r.Height - Padding.Y - Padding.W));
        }
    }

    internal override void Attach()
    {
        base.Attach();
        Node.Mask = this;
    }

    internal override void Run(bool running) => Moved();

    internal override void Detach()
    {
        if (ReferenceEquals(Node.Mask, this)) Node.Mask = null;
        base.Detach();
    }

    protected override void OnRectChanged() => Moved();

    internal void Moved() => InterfaceModule.HierarchyChanged(Transform);
}
