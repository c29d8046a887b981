namespace Engine;

/// <summary>One alpha for everything below it. At alpha 0 the graphics still take hits, unless <see cref="TakesHits"/> is off.</summary>
public sealed class FadeGroup : UiComponent, IFaded
{
    public float Alpha { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;
    public bool TakesHits { get; set => Set(ref field, value); } = true;
    /// <summary>Off makes all controls below act as disabled.</summary>
    public bool Interactable { get; set => Set(ref field, value); } = true;
    /// <summary>Groups further up don't count for this one.</summary>
    public bool IgnoresParents { get; set => Set(ref field, value); }

    private protected override void Changed() => InterfaceModule.HierarchyChanged(Transform);

    internal override void Attach()
    {
        base.Attach();
        Node.Fade = this;
    }

    internal override void Run(bool running) => Changed();

    internal override void Detach()
    {
        if (ReferenceEquals(Node.Fade, this)) Node.Fade = null;
        base.Detach();
    }
}
