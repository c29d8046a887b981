using System.Xml;

namespace Client;

/// <summary>One tab of the server selection.</summary>
[LuaVisible]
public sealed class ServerGroupInfo
{
    public enum EGroupMark { NORMAL, LASTENTER, RECOMMEND }

    public string name = "";
    public EGroupMark groupMark;
    /// <summary>The ids of its zones.</summary>
    public List<int> servers = [];
    public int sort;
    public bool comeback;

    public ServerGroupInfo() { }

    [LuaHidden]
    public ServerGroupInfo(ServerGroupJson area)
    {
        name = area.name ?? "";
        comeback = area.comeback == "1";
        int.TryParse(area.sort, out sort);
    }
}

/// <summary>The notice of the login window.</summary>
[LuaVisible]
public sealed class GameNoticeVo
{
    public string notice = "";

    public GameNoticeVo() { }

    [LuaHidden]
    public GameNoticeVo(XmlElement element) => notice = element.InnerText;
}

[LuaVisible]
public sealed class PlatServerList
{
    /// <summary>The zone to preselect.</summary>
    public int recommend_zone;
    public List<ServerGroupInfo> serverGroupInfoList = [];
    /// <summary>In the order of the list.</summary>
    public Dictionary<int, ClientServerInfo> serverDict = [];
    public GameNoticeVo noticeInfo = new();
}
