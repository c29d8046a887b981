/*
 * Decides which addresses this build talks to. Two documents are read on first use and kept: the
 * built-in configuration, whose version mark tells the edition, and GameSundry, which holds a set
 * of addresses for each edition. getLoginServerInfo picks the set from which the list and login
 * info addresses are taken, while getCheckUrl chooses its servers by the version mark alone. A
 * missing list, login info or status address gives an empty text, but a missing check server
 * throws.
 */
using System.Text.Json;

namespace Client;

/// <summary>The addresses of one edition.</summary>
[LuaVisible]
public sealed class GamsServerInfo
{
    public string? server_list_path;
    public string? user_login_info_path;
}

/// <summary>Where the servers of all editions are: the document "GameSundry".</summary>
[LuaVisible]
public sealed class GameSundryConfig
{
    public GamsServerInfo? game_server_list;
    public GamsServerInfo? game_server_list_verify;
    public GamsServerInfo? game_server_list_test;
    public GamsServerInfo? game_server_list_quorvin;
    public GamsServerInfo? game_server_list_quorvinTest;
    public GamsServerInfo? game_server_list_local;
    public GamsServerInfo? game_server_list_test1;
    public string? login_icon_path;
    public string[]? zone_status_paths;
    public string? report_server_addr;
    public int report_server_port;
    public string? testReport_server_addr;
    public int testReport_server_port;
    public uint testReport_gid;
    public uint testReport_pid;
    /// <summary>Several servers are separated by ";".</summary>
    public string? loginCheckServer;
    public string? loginCheckServerQuorvin;
    public string? key;
    public string? pzgame_buygoods;
    public string? pzgame_confirmdelivery;
}

public sealed class ServerListCfg
{
    public ClientServerInfo[]? serverList;
}

public sealed partial class DataManager
{
    /// <summary>
    /// Both fields are filled only after a successful decode, so after a failure the next call
    /// reads again.
    /// </summary>
    GameSundryConfig? sundryConfig;
    UpdateServerConfig? userverCfg;

    /// <summary>The configuration that is built into the program. Without a sound one the answer is an empty one, with which no launch goes on.</summary>
    public UpdateServerConfig getUpdateServerConfig()
    {
        if (userverCfg != null) return userverCfg;
        string reason = "";
        if (BuiltIn.Load<string>("MyBuildIn/Config/update_server_list") is { } text)
        {
            try
            {
                // Both loaders call this before Decode; keep that order.
                JCode.InitTorvane();
                return userverCfg = JCode.Decode<UpdateServerConfig>(text);
            }
            catch (JsonException e)
            {
                // Stays empty when the text itself is missing, so the log tells a missing
                // configuration from a malformed one.
                reason = ": " + e.Message;
            }
        }
        Util.LogError("读取更新服务器配置失败" + reason);
        // Not kept in userverCfg, so a caller that changes this object changes nothing for others.
        return new UpdateServerConfig();
    }

    public GameSundryConfig getGameSundryConfig()
    {
        if (sundryConfig != null) return sundryConfig;
        // Unlike the built-in configuration, errors while reading or decoding go to the caller.
        string text = ConfigStreams.ReadText(AppConst.isPzGame() ? "stream/json/GameSundry_win" : "stream/json/GameSundry");
        JCode.InitTorvane();
        return sundryConfig = JCode.Decode<GameSundryConfig>(text);
    }

    /// <summary>The first rule that applies decides.</summary>
    GamsServerInfo? getLoginServerInfo()
    {
        var config = getGameSundryConfig();
        if (MsgHandler.LOCAL_TEST) return config.game_server_list_local;
        // Any stored value other than 0 wins over the version mark, so a device can be switched to
        // this set without another build.
        if (Preferences.GetInt("LoginState") != 0) return config.game_server_list_test1;
        var version = (EVersionMark)getUpdateServerConfig().getGoodVersion();
        // "&&" binds tighter than "||": either a Pz game with ISTEST set, or mark 100 or 101 on
        // any platform.
        if (AppConst.isPzGame() && MsgHandler.ISTEST || version is EVersionMark.ETest or EVersionMark.ETestYW) return config.game_server_list_test;
        if (version == EVersionMark.QuorvinTest) return config.game_server_list_quorvinTest;
        if (version == EVersionMark.Quorvin) return config.game_server_list_quorvin;
        // Reached by marks other than 100, 101, 200 and 300; the verify set needs both iOS and the
        // verifying flag.
        return AppConst.isIosPlatform() && AppConst.iosVerfiying ? config.game_server_list_verify : config.game_server_list;
    }

    /// <summary>The first address, until a list is stored on the device; from then on any of them.</summary>
    public string getLoginServerListPath()
    {
        // Covers a set that is absent from the document as well as one without a path.
        if (getLoginServerInfo()?.server_list_path is not { Length: > 0 } paths) return "";
        // With "a;b" the launch without a stored list asks a.
        return LoginUi.isLocalServerListExist() ? PHPUrls.getRandomUrl(paths) : paths.Split(';')[0];
    }

    public string getUserLoginInfoPath() => getLoginServerInfo()?.user_login_info_path ?? "";

    /// <summary>
    /// In the inner network the answer is empty even if paths are configured.
    /// </summary>
    public string getZoneStatusPath() =>
        !AppConst.innerNetWork && getGameSundryConfig().zone_status_paths is { Length: > 0 } paths ? paths[Rng.Int(0, paths.Length)] : "";

    public string getUserLoginKey() => getGameSundryConfig().key ?? "";

    public string getCheckUrl()
    {
        var config = getGameSundryConfig();
        var version = (EVersionMark)getUpdateServerConfig().getGoodVersion();
        // Marks 200 and 300 use the Quorvin servers, all others the common ones. Only an absent
        // entry throws below; an empty one is passed on.
        string? servers = version is EVersionMark.Quorvin or EVersionMark.QuorvinTest ? config.loginCheckServerQuorvin : config.loginCheckServer;
        return PHPUrls.getRandomUrl(servers ?? throw new InvalidDataException("GameSundry names no login check server"));
    }

    /// <summary>
    /// Looks at the version mark alone, so LOCAL_TEST and LoginState do not count, and neither does
    /// the live mark 300.
    /// </summary>
    public bool isTestVersion() =>
        (EVersionMark)getUpdateServerConfig().getGoodVersion() is EVersionMark.QuorvinTest or EVersionMark.ETest or EVersionMark.ETestYW;
}
