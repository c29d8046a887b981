/*
 * Offers initAllAniNames with an empty body: calling it sets nothing up.
 */
namespace Client;

public static partial class AniNameMgr
{
    [NotBuilt] public static void initAllAniNames() { }
}
