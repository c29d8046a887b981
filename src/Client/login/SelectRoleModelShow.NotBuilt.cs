/*
 * Keeps a static dictionary of AniSetTimeScaleVo by number, empty at start.
 */
namespace Client;

public partial class SelectRoleModelShow : Component
{
    [NotBuilt] public static readonly Dictionary<int, AniSetTimeScaleVo> aniSetTimeScaleCfgDict = [];
}
