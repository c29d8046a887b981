namespace Client;

/// <summary>A role of the account, as the web service tells it: texts, or numbers in their place.</summary>
public sealed class UserLoadInfoByJson
{
    public string? platzone;
    public string? account;
    public string? role_id;
    public string? role_name;
    public string? role_level;
    public string? role_job;
    public string? last_login_time;
}

/// <summary>A role of the account on any zone.</summary>
public sealed class UserLoadInfo
{
    public readonly int platzone;
    public readonly string account;
    public readonly long role_id;
    public readonly string role_name;
    public readonly int role_level;
    /// <summary>0 for none.</summary>
    public readonly uint role_job;
    /// <summary>Unix seconds.</summary>
    public readonly long last_login_time;

    public UserLoadInfo(UserLoadInfoByJson role)
    {
        int.TryParse(role.platzone, out platzone);
        account = role.account ?? "";
        long.TryParse(role.role_id, out role_id);
        role_name = role.role_name ?? "";
        int.TryParse(role.role_level, out role_level);
        uint.TryParse(role.role_job, out role_job);
        long.TryParse(role.last_login_time, out last_login_time);
    }
}

public sealed partial class LoginUi
{
    string lastUserId = "";
    /// <summary>The roles on all zones, the last one played first; null until they are known.</summary>
    List<UserLoadInfo>? userLoadInfos;

    void initUserLoadInfo()
    {
        string user = AppConst.UserId;
        if (user.Length == 0 || lastUserId == user) return;
        lastUserId = user;
        string format = DataManager.getInstance().getUserLoginInfoPath();
        if (format.Length == 0) return;
        // The template's doubled braces first, so that a brace in an account's name stays what it is.
        string address = format.Replace("{{", "{").Replace("}}", "}")
            .Replace("{0}", Uri.EscapeDataString(user)).Replace("{1}", UIMiscUtils.getSign(user));
        StartCoroutineCom.getInstance().DoStartCoroutine(address, (ok, text, from) =>
        {
            // The account may have changed since.
            if (lastUserId == user) onLoadUserLoadInfo(ok, text, from);
        }, this);
    }

    void onLoadUserLoadInfo(bool ok, string text, string address)
    {
        // The query holds the signature.
        string where = WebAddress.WithoutQuery(address);
        if (!ok)
        {
            UserLog("on load user load info fail : " + where);
            EngineLog.Error("on load user load info fail : " + where);
            return;
        }
        try
        {
            userLoadInfos = [.. JCode.Decode<UserLoadInfoByJson[]>(text).Select(role => new UserLoadInfo(role)).OrderByDescending(role => role.last_login_time)];
            if (currentSelServerGroupInfo?.groupMark == ServerGroupInfo.EGroupMark.LASTENTER) refreshUserLoadInfo();
        }
        catch (Exception e)
        {
            UserLog($"get user load info error:{where} {e.Message}");
            EngineLog.Error($"get user load info error:{where} {text} {e.Message}");
        }
    }

    void refreshUserLoadInfo()
    {
        if (userLoadInfos is not { } roles)
        {
            refreshServerItemList([.. Enumerable.Reverse(lastServerInfo)], ServerGroupInfo.EGroupMark.LASTENTER);
            return;
        }
        showList(false);
        for (int i = 0; i < Math.Max(roles.Count, loginServerItemList.Count); i++)
        {
            LoginServerItemCom? item = ItemAt(i);
            ClientServerInfo? zone = i < roles.Count ? ServerListDataManager.getInstance().getServerInfo(roles[i].platzone) : null;
            item?.setClientServerInfo(this, zone, true);
            if (zone != null) item?.setUserInfo(roles[i]);
        }
    }
}
