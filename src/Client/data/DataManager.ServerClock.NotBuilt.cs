/*
 * Answers DataManager's query for the zone time with 0.
 */
namespace Client;

public sealed partial class DataManager
{
    [NotBuilt] public int getZoneTime() => 0;
}
