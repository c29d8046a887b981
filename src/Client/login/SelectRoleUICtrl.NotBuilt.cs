/*
 * Gives role selection an onStartGame that does nothing when called.
 */
namespace Client;

public partial class SelectRoleUICtrl : UIControllerBase
{
    [NotBuilt] public void onStartGame() { }
}
