/*
 * Both methods are marked NotBuilt: addProperty changes nothing, getScore returns 0.
 */
namespace Client;

public static partial class PowerCalculator
{
    [NotBuilt] public static void addProperty(GameBasePropertyVo propertyVo, int pType, int pValue) { }
    [NotBuilt] public static uint getScore(PropVo propVo) => 0;
}
