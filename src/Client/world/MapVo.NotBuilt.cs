/*
 * Gives the map's name for display, which is showMapName unchanged.
 */
namespace Client;

public sealed partial class MapVo
{
    [NotBuilt] public string getMapShowName() => showMapName;
}
