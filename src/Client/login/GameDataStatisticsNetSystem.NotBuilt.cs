/*
 * Declares the static reporting members of the statistics component with empty bodies, so a call
 * sends nothing.
 */
namespace Client;

public partial class GameDataStatisticsNetSystem : Component
{
    [NotBuilt] public static string deviceUniqueIdentifier = "";
    [NotBuilt] public static ushort platZoneIDForReport;

    [NotBuilt] public static void reportGameData(EReprotStep hookID) { }
    [NotBuilt] public static void verifyAccCollectUseCmd(string userId) { }
}
