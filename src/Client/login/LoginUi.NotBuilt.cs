/*
 * Gives callers of the login window members without effect: saving and connecting do nothing, and
 * both checks answer false.
 */
namespace Client;

public partial class LoginUi : UIControllerBase
{
    [NotBuilt] public static string LocalJsonServerListFileName = "LocalJsonServerList";

    [NotBuilt] public static bool isLocalServerListExist() => false;
    [NotBuilt] public static void saveLastSelServer(int zoneID) { }
    [NotBuilt] public static void beginConnectToGateway() { }
    [NotBuilt] public bool checkHasUiShow() => false;
}
