using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Objects, components and assets. Equal to null from their destruction on; "is null" and "?." don't see that.</summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Grows with each object that is made.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);
    public virtual string Name { get; set; } = "";

    /// <summary>True from the call of Destroy on.</summary>
    public bool Gone { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.Gone) && (b is null || b.Gone);
    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    /// <summary>By reference, so that a destroyed key can still be removed from a dictionary.</summary>
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => Id;
    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    public static bool Alive([NotNullWhen(true)] this EngineObject? x) => x is not null && !x.Gone;

    /// <summary>The object, or a bare null when it is destroyed: for use before "?." and "??".</summary>
    public static T? OrNull<T>(this T? x) where T : EngineObject => x is null || x.Gone ? null : x;

    /// <summary>True when the handler belongs to an object that was destroyed.</summary>
    public static bool Orphaned(this Delegate handler) => handler.Target is EngineObject { Gone: true };
}
