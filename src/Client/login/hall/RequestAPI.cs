using System.Security.Cryptography;
using System.Text;

namespace Client;

/// <summary>The player's profile in the hall.</summary>
public sealed class GetInfo
{
    public int ret;
    public string? msg;
    public int uin, seq;
    public string? pf, nickname, gender, figureurl;
    public bool is_glimra_vip, is_glimra_year_vip, is_super_glimra_vip;
    public int glimra_vip_level;
}

/// <summary>The player's membership in the hall. Marks are set when they aren't 0.</summary>
public sealed class GetGlimraVipInfo
{
    public int ret;
    public string? msg;
    public int is_glimra_vip, is_glimra_year_vip, is_expand_glimra_vip;
    public int glimra_vip_level;
    public int is_mobile_glimra_vip;
}

public sealed class IsLoginInfo
{
    public int ret;
    public string? msg;
}

/// <summary>Signed questions to the hall about the player. The answers come on the main thread.</summary>
public sealed class RequestAPI(MsgHandler msgHandler)
{
    public const string CMD_FORMAT = "json";
    public const string Get_Info = "/v3/user/get_info";
    public const string Get_Glimra_VIP_Info = "/v3/user/glimra_vip_info";
    public const string IsLogin = "/v3/user/is_login";

    public async Task<string> requestAPI(string action)
    {
        var settings = msgHandler.settings;
        (string Name, object Value)[] values =
        [
            ("appid", settings.appId), ("format", CMD_FORMAT), ("openid", msgHandler.openID), ("openkey", msgHandler.openKey), ("pf", MsgHandler.PF),
        ];
        // The hall signs the values as it reads them, before they were encoded.
        string plain = string.Join('&', values.Select(pair => $"{pair.Name}={pair.Value}"));
        string source = $"GET&{Uri.EscapeDataString(action)}&{Uri.EscapeDataString(plain)}";
        string sig = Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(settings.appKey + "&"), Encoding.UTF8.GetBytes(source)));
        var address = HallWeb.Address($"{settings.Current.api}{action}?{HallWeb.Query(values)}&sig={Uri.EscapeDataString(sig)}");
        string answer = await HallWeb.Ask(() => new(HttpMethod.Get, address));
        msgHandler.AddLog($"requestGetInfo action:{action}={answer}");
        return answer;
    }

    public async Task<GetInfo> requestGetInfo()
    {
        var info = JCode.Decode<GetInfo>(await requestAPI(Get_Info));
        if (info.ret != 0) msgHandler.AddLog($"get info error:{info.ret}msg:{info.msg}");
        return info;
    }

    public async Task<GetGlimraVipInfo> requestGetGlimraVipInfo()
    {
        var info = JCode.Decode<GetGlimraVipInfo>(await requestAPI(Get_Glimra_VIP_Info));
        if (info.ret != 0) msgHandler.AddLog($"get info error:{info.ret}msg:{info.msg}");
        return info;
    }

    /// <summary>Whoever is no longer logged in to the hall can only leave.</summary>
    public async Task requestIsLogin()
    {
        var info = JCode.Decode<IsLoginInfo>(await requestAPI(IsLogin));
        msgHandler.AddLog($"is login info:{info.ret}msg:{info.msg}");
        if (info.ret == 0) return;
        UIManager.Tell("您的登录状态已经失效,请重新登录!", () => msgHandler.QuitGame("login out"));
    }
}
