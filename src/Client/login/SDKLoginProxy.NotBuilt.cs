/*
 * Takes two string notifications, returnToLogin and onAndroidCopyEnd, without acting on them.
 */
namespace Client;

public partial class SDKLoginProxy : Component
{
    [NotBuilt] public void returnToLogin(string param) { }
    [NotBuilt] public void onAndroidCopyEnd(string param) { }
}
