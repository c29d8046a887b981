namespace Engine;

public static class Layers
{
    public const int Count = 32;
    public static void Name(int layer, string name) { }
    public static string NameOf(int layer) => "";
    /// <summary>-1 for an unknown name.</summary>
    public static int Of(string name) => -1;
    public static int Mask(params ReadOnlySpan<string> names) => 0;
    /// <summary>Whether shapes of the two layers may touch; true unless set otherwise.</summary>
    public static bool Touch(int a, int b) => true;
    public static void SetTouch(int a, int b, bool may) { }
}
