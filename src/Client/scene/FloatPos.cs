namespace Client;

/// <summary>A point of a jump path.</summary>
public sealed class FloatPos : IWireRecord
{
    public float x;
    public float y;

    public void Fields(Wire w) { w.Num(ref x); w.Num(ref y); }
}
