namespace Client;

/// <summary>The answer of the list server.</summary>
[LuaVisible]
public sealed class ServerListByJson
{
    /// <summary>The zone to preselect.</summary>
    public int recommend_zone;
    public ServerGroupJson[]? area;
    /// <summary>"\n" marks a line break.</summary>
    public string? notice;
    /// <summary>The list server's clock, in Unix seconds.</summary>
    public string? time;
    public string? productText;
    // Echoed in later requests, so that unchanged parts are left out.
    public string? version_notice;
    public string? version_list;
}

/// <summary>An area of the server list.</summary>
[LuaVisible]
public sealed class ServerGroupJson
{
    public string? name;
    public string? sort;
    public string? comeback;
    public ServerItemJson[]? zones;
}

/// <summary>A zone as the list server describes it: all texts.</summary>
[LuaVisible]
public sealed class ServerItemJson
{
    public string? platzone;
    public string? gamezone;
    public string? name;
    public string? status;
    public string? is_protect;
    public string? server_mark;
    public string? is_recommend;
    public string? ip;
    public string? port;
    public string? open_time;
    public string? show_time;
    public string? continent_name;
    public string? idx;
    public string? sort;
}
