namespace Client;

/// <summary>
/// The zones that can be entered. The server's clock is estimated from the time that came with the list and the run time at its
/// arrival, which every question about opening times passes along.
/// </summary>
[LuaVisible]
public sealed class ServerListDataManager
{
    const int RecommendFirst = 1000000001;
    const int LastEnteredNext = 1000000000;

    static ServerListDataManager? _instance;

    readonly PlatServerList platServerList = new();
    readonly HashSet<uint> comebackServer = [];

    public static ServerListDataManager getInstance() => _instance ??= new ServerListDataManager();

    public PlatServerList getCurPlatServerList() => platServerList;

    public ClientServerInfo? getServerInfo(int id) => platServerList.serverDict.GetValueOrDefault(id);

    public bool isComebackServer(uint platzone) => comebackServer.Contains(platzone);

    /// <summary>Takes a whole list. A zone with a malformed number fails it: then the list that was there stays.</summary>
    public void InitConfigServerListByJson(ServerListByJson list)
    {
        (ServerGroupInfo Group, ClientServerInfo[] Zones)[] areas =
            [.. (list.area ?? []).Select(area => (new ServerGroupInfo(area), Array.ConvertAll(area.zones ?? [], item => new ClientServerInfo(item))))];
        List<ServerGroupInfo> groups = platServerList.serverGroupInfoList;
        groups.Clear();
        platServerList.serverDict.Clear();
        platServerList.noticeInfo.notice = list.notice ?? "";
        platServerList.recommend_zone = list.recommend_zone;
        comebackServer.Clear();
        var recommended = new ServerGroupInfo { name = LoginTexts.Recommended, groupMark = ServerGroupInfo.EGroupMark.RECOMMEND, sort = RecommendFirst };
        groups.Add(recommended);
        groups.Add(new() { name = LoginTexts.LastVisited, groupMark = ServerGroupInfo.EGroupMark.LASTENTER, sort = LastEnteredNext });
        foreach (var (group, zones) in areas)
        {
            groups.Add(group);
            foreach (ClientServerInfo zone in zones) AddZone(zone, group, recommended);
        }
        groups.Sort(OnSortServerGroupList);
    }

    void AddZone(ClientServerInfo zone, ServerGroupInfo group, ServerGroupInfo recommended)
    {
        int id = (int)zone.getKey();
        platServerList.serverDict.TryAdd(id, zone);
        group.servers.Add(id);
        if (group.comeback) comebackServer.Add(zone.platzone);
        if (zone.isRecommend) recommended.servers.Add(id);
    }

    public void setPlatServerInfo(ClientServerInfo? info)
    {
        if (info != null) platServerList.serverDict[(int)info.getKey()] = info;
    }

    /// <summary>The zone to preselect; null only when there is none at all.</summary>
    public ClientServerInfo? getRecommendServer(long listTime, float arrival)
    {
        ClientServerInfo? found = null, last = null;
        bool comeback = DataManager.getInstance().showComeBackServer;
        foreach (ClientServerInfo zone in platServerList.serverDict.Values)
        {
            last = zone;
            if (comeback)
            {
                if (isComebackServer(zone.platzone) && Shown(zone)) found = zone;
                continue;
            }
            if (zone.platzone == platServerList.recommend_zone) return zone;
            if (found == null && zone.isRecommend && Shown(zone)) found = zone;
        }
        return found ?? last;

        bool Shown(ClientServerInfo zone) => getShowOpenServerLeftTime(zone, listTime, arrival) <= 0;
    }

    public static long getServerTime(long listTime, float arrival) => listTime + (long)(GameTime.UnscaledNow - arrival);

    /// <summary>Seconds until the zone opens; 0 or less when it is open.</summary>
    public static long getOpenServerLeftTime(ClientServerInfo? sc, long listTime, float arrival) =>
        sc == null ? -1 : sc.open_time - getServerTime(listTime, arrival);

    /// <summary>Seconds until the zone is listed.</summary>
    public static long getShowOpenServerLeftTime(ClientServerInfo? sc, long listTime, float arrival) =>
        sc == null ? -1 : sc.show_time - getServerTime(listTime, arrival);

    public static int OnSortServerGroupList(ServerGroupInfo a, ServerGroupInfo b) => b.sort.CompareTo(a.sort);
}
