namespace Client;

/// <summary>The text table: user-facing texts by number.</summary>
[LuaVisible]
public sealed class PrefabTextDatabase
{
    public static Dictionary<int, string> allTexts = [];
    public int language = 1;

    [NotBuilt] public static string getText(int keyid) => "";
}
