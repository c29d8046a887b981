namespace Engine;

/// <summary>A running routine. Its steps yield null (next frame), a <see cref="Wait"/>, a <see cref="Request"/>, another routine or an enumerator.</summary>
public sealed class Routine
{
    internal Routine() { }
    public bool Done { get; internal set; }
}

/// <summary>What a routine may wait for.</summary>
public abstract class Wait
{
    /// <summary>Asked once in every frame.</summary>
    public abstract bool Over { get; }

    /// <summary>Seconds of scaled time.</summary>
    public static Wait Seconds(float seconds) => throw new NotImplementedException();
    public static Wait RealSeconds(float seconds) => throw new NotImplementedException();
    public static Wait Until(Func<bool> condition) => throw new NotImplementedException();
    public static Wait EndOfFrame => throw new NotImplementedException();
}

/// <summary>Work that goes on over several frames: a bundle, an asset, a scene, a download.</summary>
public abstract class Request
{
    public virtual bool Done { get; protected set; }
    public virtual float Progress { get; protected set; }
    /// <summary>Why it failed; null while it runs and after success.</summary>
    public virtual string? Error { get; protected set; }
}
