/*
 * Fills the server selection of the login window. setSelectServerState opens the panel, and
 * refreshServerGroupList clones one tab for each server group and turns one of them on. The tab's
 * handler, onServerGroupSelChange, then shows either a flat list of zones or rows of continents.
 * Items and rows are cloned when first needed and reused by position afterwards. onServerSelected
 * takes the player's choice, stores its number and returns to the enter panel. InitSelection must
 * have found the panel's parts before, since the methods here do little or nothing without them.
 */
namespace Client;

/// <summary>The zones of one continent.</summary>
public sealed class LoginContinenVo
{
    public string name = "";
    public readonly List<ClientServerInfo> serverList = [];
    public int sort;

    /// <summary>
    /// Zones keep the order in which they are added.
    /// </summary>
    public void AddClientServerInfo(ClientServerInfo zone)
    {
        serverList.Add(zone);
        // The zone with idx 1 gives the whole continent its name and rank. Without such a zone the
        // name stays empty and sort stays 0, so the continent comes after those with a positive
        // sort. If several have idx 1, the last one added wins.
        if (zone.idx == 1) (name, sort) = (zone.continent_name, zone.sort);
    }
}

public sealed partial class LoginUi
{
    /// <summary>
    /// Seven continents make rows of 3, 3 and 1.
    /// </summary>
    const int ContinentsInRow = 3;

    /// <summary>
    /// Grows as needed and is not cut down here: the roles, the last zones and the recommended
    /// zones share these items by position, and a surplus item is given null.
    /// </summary>
    readonly List<LoginServerItemCom> loginServerItemList = [];
    readonly List<ContinenGroupRenderCom> continenGroupList = [];
    SceneObject? serverScrollView, continentScrollView, serverItemRender, continentGroupRender, serverGroupItem;
    Transform? serverItemList, continentItemList, serverGroup;
    ToggleGroup? serverGroupToggleGroup;
    /// <summary>
    /// Null from the opening of the panel until a tab is turned on. The late reply with the roles
    /// looks here to see whether its tab is still the chosen one.
    /// </summary>
    ServerGroupInfo? currentSelServerGroupInfo;
    internal ContinenGroupRenderCom? selContinenGroupRenderCom;
    internal ContinenItemRender? selContinenItemRender;

    /// <summary>
    /// Called once by setEnterGameState, after startInitLoginUI has found selectServer. A part that
    /// is missing stays null, which the methods below check for.
    /// </summary>
    void InitSelection()
    {
        Transform? panel = selectServer?.Transform;
        serverScrollView = panel?.Part("Recently Scroll View");
        continentScrollView = panel?.Part("Continent Scroll View");
        serverItemList = panel?.Part("Recently Scroll View/Viewport/Content")?.Transform;
        continentItemList = panel?.Part("Continent Scroll View/Viewport/Content")?.Transform;
        serverGroup = panel?.Part("ServerGroupScrollView/Viewport/Content")?.Transform;
        serverGroupToggleGroup = serverGroup?.GetComponent<ToggleGroup>();
        serverGroupItem = panel?.Part("serverGroupItem");
        serverItemRender = Transform.Part("serverItem");
        continentGroupRender = Transform.Part("continentGroupRender");
        // The three templates stay hidden; whoever clones one makes the clone active.
        SetActive(serverGroupItem, false);
        SetActive(serverItemRender, false);
        SetActive(continentGroupRender, false);
    }

    void setSelectServerState()
    {
        // The name comes first, because the tabs drawn below depend on whose roles and last zones
        // are known.
        UseTypedName();
        SetActive(enterGame, false);
        SetActive(selectServer, true);
        isBusy = true;
        // Forgotten on purpose, so that refreshServerGroupList finds no earlier choice and opens
        // the first tab.
        currentSelServerGroupInfo = null;
        // Needs the panel to be active already, otherwise it returns at once. It draws the list
        // that is known now; if the request below brings a newer one, ApplyList draws the tabs
        // again.
        refreshServerGroupList();
        SetActive(ipEditGroup, false);
        initServerList(ERequestServerListState.Get_AllServerList);
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.OPEN_SERVERLIST);
    }

    /// <summary>The servers and roles that are shown belong to the name that stands in the field.</summary>
    void UseTypedName()
    {
        if (AppConst.packWithSDK || TypedName is not { } name || name == Account) return;
        SetAccountInfo(name, false);
        AppConst.clearUserId();
        // With null the tab of the last zones draws lastServerInfo and not the roles of the former
        // name.
        userLoadInfos = null;
    }

    void refreshServerGroupList()
    {
        if (selectServer is not { Active: true } || serverGroup == null || serverGroupItem == null) return;
        // Copied to an array first, because destroying a tab may change the children while they
        // are being walked through.
        foreach (Transform tab in serverGroup.Children.ToArray()) Objects.Destroy(tab.Owner);
        Toggle? first = null, chosen = null;
        // Taken before the loop, because a tab that is turned on overwrites the field through its
        // handler.
        var before = currentSelServerGroupInfo;
        foreach (ServerGroupInfo group in ServerListDataManager.getInstance().getCurPlatServerList().serverGroupInfoList)
        {
            SceneObject tab = Objects.Clone(serverGroupItem, serverGroup);
            tab.Active = true;
            SetText(tab.Transform, "serverName", group.name);
            SetText(tab.Transform, "serverNameSel", group.name);
            if (tab.GetComponent<Toggle>() is not { } toggle) continue;
            toggle.Group = serverGroupToggleGroup;
            toggle.OnChanged.Add(on => onServerGroupSelChange(on, group));
            first ??= toggle;
            // Compared by mark and name, not by reference, so the chosen tab is found again even
            // if a new list brought new group objects.
            if (group.groupMark == before?.groupMark && group.name == before.name) chosen = toggle;
        }
        // A fresh list leaves the player on the chosen tab.
        (chosen ?? first)?.On = true;
    }

    void onServerGroupSelChange(bool on, ServerGroupInfo group)
    {
        // The tab that is turned off reports too; reacting to it would draw the group the player
        // has just left.
        if (!on) return;
        currentSelServerGroupInfo = group;
        switch (group.groupMark)
        {
            case ServerGroupInfo.EGroupMark.LASTENTER:
                // The reply comes later, so refreshUserLoadInfo first draws the last zones, and
                // onLoadUserLoadInfo draws again when the roles are there.
                if (userLoadInfos == null) initUserLoadInfo();
                refreshUserLoadInfo();
                break;
            case ServerGroupInfo.EGroupMark.RECOMMEND:
                refreshServerItemList(group.servers, group.groupMark);
                break;
            default:
                refreshContinentGroupItemList(group.servers);
                break;
        }
    }

    void showList(bool continents)
    {
        SetActive(serverScrollView, !continents);
        SetActive(continentScrollView, continents);
    }

    /// <summary>
    /// Runs to the longer of both counts: with 3 ids and 5 existing items, items 0 to 2 get their
    /// zones and items 3 and 4 get null. An id without a known zone gives null as well.
    /// </summary>
    void refreshServerItemList(IReadOnlyList<int> ids, ServerGroupInfo.EGroupMark mark)
    {
        showList(false);
        for (int i = 0; i < Math.Max(ids.Count, loginServerItemList.Count); i++)
        {
            ClientServerInfo? zone = i < ids.Count ? ServerListDataManager.getInstance().getServerInfo(ids[i]) : null;
            ItemAt(i)?.setClientServerInfo(this, zone, mark == ServerGroupInfo.EGroupMark.LASTENTER);
        }
    }

    /// <summary>
    /// Adds at most one item for a call, so callers must count up from 0 without gaps. Asked for
    /// index 7 with 5 items, it would return the new item 5. Null when the template or the list is
    /// missing.
    /// </summary>
    LoginServerItemCom? ItemAt(int index)
    {
        if (index < loginServerItemList.Count) return loginServerItemList[index];
        if (serverItemRender == null || serverItemList == null) return null;
        SceneObject item = Objects.Clone(serverItemRender, serverItemList);
        item.Active = true;
        loginServerItemList.Add(item.GetOrAdd<LoginServerItemCom>());
        return loginServerItemList[^1];
    }

    void refreshContinentGroupItemList(IReadOnlyList<int> ids)
    {
        showList(true);
        if (continentGroupRender == null || continentItemList == null) return;
        List<LoginContinenVo[]> rows = getContinenGroupList(ids);
        for (int i = 0; i < Math.Max(rows.Count, continenGroupList.Count); i++)
        {
            // The index rises by one, so one new row is enough for each step; rows beyond the data
            // get null below.
            if (i == continenGroupList.Count)
            {
                SceneObject row = Objects.Clone(continentGroupRender, continentItemList);
                row.Active = true;
                continenGroupList.Add(row.GetOrAdd<ContinenGroupRenderCom>());
            }
            continenGroupList[i].setContinenGroupInfo(this, i < rows.Count ? rows[i] : null);
        }
        UserLog("refreshContinentGroupItemList count:" + continenGroupList.Count);
        // Comes after the loop, so that all rows hold their new data before the first one opens
        // anything.
        if (continenGroupList.Count > 0) continenGroupList[0].tryOpenLastNewServerGroup();
    }

    /// <summary>
    /// Groups the zones by continent, highest sort first: sorts 5, 9, 1 and 7 give the rows 9, 7, 5
    /// and 1. Ids without a known zone are skipped.
    /// </summary>
    static List<LoginContinenVo[]> getContinenGroupList(IReadOnlyList<int> ids)
    {
        Dictionary<int, LoginContinenVo> continents = [];
        foreach (int id in ids)
        {
            if (ServerListDataManager.getInstance().getServerInfo(id) is not { } zone) continue;
            // The chained assignment puts a new continent into the dictionary and into the local
            // at once.
            if (!continents.TryGetValue(zone.getContinentIndex(), out LoginContinenVo? continent)) continents[zone.getContinentIndex()] = continent = new();
            continent.AddClientServerInfo(zone);
        }
        return [.. continents.Values.OrderByDescending(continent => continent.sort).Chunk(ContinentsInRow)];
    }

    /// <summary>
    /// Keeps at most one row unfolded, the selected one.
    /// </summary>
    internal void OnSelContinentGroup(ContinenGroupRenderCom selected)
    {
        foreach (ContinenGroupRenderCom row in continenGroupList)
            if (row != selected) row.hideServerListGroup();
    }

    public void onServerSelected(ClientServerInfo sc)
    {
        // A zone that has not opened yet is refused with its opening time, and the selection stays
        // as it is.
        if (ServerListDataManager.getOpenServerLeftTime(sc, getServerListTime, getServerListAppRunTime) > 0)
        {
            UIManager.Tell(string.Format(LoginTexts.NotOpenYet, sc.name, getTimeText(sc, getServerListTime, getServerListAppRunTime)));
            return;
        }
        // Must be set before setEnterGameState, whose refresh looks the zone up by this number.
        selectServerIndex = (int)sc.platzone;
        Leave(selectServer);
        setEnterGameState();
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.SELECTE_SERVER);
    }

    /// <summary>
    /// The two belong together: the time of the list, and the app's own clock when that list was
    /// decoded. Mixing values of two lists would shift the opening times.
    /// </summary>
    internal (long ListTime, float Arrival) ListClock => (getServerListTime, getServerListAppRunTime);

    /// <summary>
    /// Green needs a free zone that has also opened, but lastEnter skips the question of opening. A
    /// free zone that opens in 60 seconds is grey in the recommended list and green among the last
    /// ones.
    /// </summary>
    public static string getStateImage(ClientServerInfo sc, bool lastEnter, long listTime, float arrival) =>
        sc.state == EServerState.Free && (lastEnter || ServerListDataManager.getOpenServerLeftTime(sc, listTime, arrival) < 1)
            ? "UITexture/ui_login/greenIcon.png" : "UITexture/ui_login/grayIcon.png";

    /// <summary>When the zone opens, on the player's own clock: the time alone for today, with the day otherwise.</summary>
    public static string getTimeText(ClientServerInfo sc, long listTime, float arrival)
    {
        DateTime open = GameTime.ToLocal(DateTimeOffset.FromUnixTimeSeconds(sc.open_time));
        DateTime now = GameTime.ToLocal(DateTimeOffset.FromUnixTimeSeconds(ServerListDataManager.getServerTime(listTime, arrival)));
        // Counts calendar days, not hours: at 23:30 a zone that opens at 00:30 is one day away and
        // gets the word for tomorrow. On the 5th, an opening on the 7th shows the day number 7.
        // Past openings give zero or less and show the time alone.
        return (open.Date - now.Date).Days switch
        {
            <= 0 => open.ToString("HH:mm"),
            1 => CoreTexts.Tomorrow + open.ToString("HH:mm"),
            _ => $"{open.Day}{CoreTexts.DayOfMonth}{open:HH:mm}",
        };
    }
}
