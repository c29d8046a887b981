/*
 * Keeps plain settings that nothing here checks: every text starts as null and every number as 0,
 * so a goodversion that nothing sets already lies below the limit that stops the launch.
 */
namespace Client;

/// <summary>The configuration built into the program, read from "MyBuildIn/Config/update_server_list".</summary>
[LuaVisible]
public sealed class UpdateServerConfig
{
    public string? update_server_addr;
    public string? update_server_addrIos;
    public string? update_server_addrIosVerify;
    public string? update_server_addrWin;
    public string? update_server_addrWinTest;
    public string? appTagUrl;
    /// <summary>Below 1 the launch stops.</summary>
    public int goodversion;
    public string? apk_mark;
    public string? iosVerifyUrl;
    public int loadbg;
    public int isGm;
    public int haskorid;

    public int getGoodVersion() => goodversion;
    public int getHaykorId() => haskorid;
}
