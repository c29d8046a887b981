/*
 * Names three connection events by string constants, each equal to its own identifier.
 */
namespace Client;

public static class NetEvent
{
    public const string CONNECT_DISCONNECTED = "CONNECT_DISCONNECTED";
    public const string CONNECT_METHOD_LOGIN = "CONNECT_METHOD_LOGIN";
    public const string RECONNECT_SUCCEED = "RECONNECT_SUCCEED";
}
