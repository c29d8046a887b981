/*
 * Names ride requests; NONE also means none awaits the server.
 */
namespace Client;

[LuaVisible]
public enum PRideState { NONE, RIDE, DOWN }
