namespace Engine;

/// <summary>32 layers by number and name. The engine keeps the table, the game fills it.</summary>
public static class Layers
{
    public const int Count = 32;

    sealed class Table : RuntimeModule
    {
        public readonly string[] Names = new string[Count];
        public readonly Dictionary<string, int> Numbers = [];
        public readonly int[] Apart = new int[Count];
    }

    static Table Current => Runtime.Current.Module<Table>();

    public static void Name(int layer, string name)
    {
        var table = Current;
        if (table.Names[layer] is { } old) table.Numbers.Remove(old);
        table.Names[layer] = name;
        table.Numbers[name] = layer;
    }

    public static string NameOf(int layer) => (uint)layer < Count ? Current.Names[layer] ?? "" : "";

    /// <summary>-1 for an unknown name.</summary>
    public static int Of(string name) => Current.Numbers.TryGetValue(name, out var layer) ? layer : -1;

    /// <summary>Unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Of(name) is >= 0 and var layer) mask |= 1 << layer;
        return mask;
    }

    /// <summary>Whether shapes of the two layers may touch; true unless set otherwise.</summary>
    public static bool Touch(int a, int b) => (Current.Apart[a] & 1 << b) == 0;

    public static void SetTouch(int a, int b, bool may)
    {
        var apart = Current.Apart;
        if (may)
        {
            apart[a] &= ~(1 << b);
            apart[b] &= ~(1 << a);
        }
        else
        {
            apart[a] |= 1 << b;
            apart[b] |= 1 << a;
        }
    }
}
