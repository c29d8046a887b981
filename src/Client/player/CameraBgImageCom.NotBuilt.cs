/*
 * Offers a SetCameraBg call that leaves the background as it is.
 */
namespace Client;

public partial class CameraBgImageCom : Component
{
    [NotBuilt] public void SetCameraBg() { }
}
