/*
 * Gives the role creation controller two methods with empty bodies.
 */
namespace Client;

public partial class CreateRoleUICtrl : UIControllerBase
{
    [NotBuilt] public void onCreateBtnClick() { }
    [NotBuilt] public void requestName() { }
}
