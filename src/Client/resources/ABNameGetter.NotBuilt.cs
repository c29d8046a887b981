namespace Client;

public static partial class ABNameGetter
{
    [NotBuilt] public static void clearNamePathCache() { }
    [NotBuilt] public static string getSceneABPathFromNoAb(string mapname, bool withOs) => "";
}
