/*
 * Names three login states; LoginStatus_None is 0, an unset field's value.
 */
namespace Client;

public enum SDKLoginStatus
{
    LoginStatus_None,
    LoginStatus_reqSDKtoLogin,
    LoginStatus_LoginFromSdk,
}
