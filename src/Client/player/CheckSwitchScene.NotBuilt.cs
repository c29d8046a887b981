/*
 * Holds an adjustable OffsetX, initially 85; isLiuHai answers false.
 */
namespace Client;

public partial class CheckSwitchScene : Component
{
    [NotBuilt] public static int OffsetX = 85;

    [NotBuilt] public static bool isLiuHai() => false;
}
