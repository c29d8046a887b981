using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Objects, components and assets. Equal to null from their destruction on; "is null" and "?." don't see that.</summary>
public abstract class EngineObject
{
    public int Id { get; }
    public virtual string Name { get; set; } = "";

    /// <summary>True from the call of Destroy on.</summary>
    public bool Gone { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b) || ((a is null || a.Gone) && (b is null || b.Gone));
    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);
    public override bool Equals(object? other) => other is EngineObject o ? this == o : other is null && Gone;
    public override int GetHashCode() => Id;
}

public static class EngineObjectExtensions
{
    public static bool Alive([NotNullWhen(true)] this EngineObject? x) => x is not null && !x.Gone;

    /// <summary>The object, or a bare null when it is destroyed: for use before "?." and "??".</summary>
    public static T? OrNull<T>(this T? x) where T : EngineObject => x is null || x.Gone ? null : x;
}
