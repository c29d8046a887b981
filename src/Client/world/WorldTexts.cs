/*
 * Gives names to numbered texts of the prefab text database. Each property asks getText again
 * whenever it is read, so nothing is kept here, and a number must match its entry in the database.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class WorldTexts
{
    public static string TravellingTo => getText(2933);
    public static string MapNotConfigured => getText(2934);
    public static string MapWithNumberNotConfigured => getText(2935);
    public static string Fighting => getText(3706);
    public static string Event => getText(3707);
    public static string JoiningRoads => getText(3887);
    public static string FindingNearestRoads => getText(3888);
    public static string DuelRing => getText(3935);
    public static string TravellingByPackage => getText(4327);
    public static string FetchingPackage => getText(4328);
    public static string FetchingFiles => getText(4329);
    public static string UnpackingFiles => getText(4330);
}
