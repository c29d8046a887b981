namespace Client;

/// <summary>An object that is kept for reuse.</summary>
public class IPool
{
    /// <summary>When the object last entered its pool, in seconds of game time.</summary>
    public float intoPoolTime;

    /// <summary>Clears all state, so that the object can serve again.</summary>
    public virtual void ResetData() => throw new NotSupportedException("must override it");
}
