/*
 * Frees memory on request by emptying the name path cache, then releasing unused assets.
 */
namespace Client;

public static partial class Util
{
    public static void ClearMemory()
    {
        ABNameGetter.clearNamePathCache();
        Assets.ReleaseUnused();
    }
}
