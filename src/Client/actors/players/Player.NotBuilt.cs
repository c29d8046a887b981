/*
 * Holds Player methods marked NotBuilt, whose empty bodies do nothing when called.
 */
namespace Client;

public partial class Player : PlayerBase
{
    [NotBuilt] public void onPlayerCreate() { }
    [NotBuilt] public void onMoveStart(Vector3 p) { }
    [NotBuilt] public void RecvMove(rtNotifyUserMoveCmd cmd) { }
    [NotBuilt] public void UpdateBaseStatus(object status) { }
}
