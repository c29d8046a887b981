namespace Client;

public static partial class ABNameGetter
{
    [NotBuilt] public static void clearNamePathCache() { }
}
