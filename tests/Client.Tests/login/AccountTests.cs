/*
 * Checks the data behind the login without playing it: the list of servers an account has used,
 * the choice of a recommended zone, and the state and opening time of a zone. Inputs are written
 * directly, as a stored preference or as list entries built by Zone, and the current time is
 * passed in as a number. LoginUi and the server list manager keep their state between calls, so
 * the steps within a test build on each other.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class AccountTests : GameTest
{
    [Fact]
    public void The_last_servers_of_an_account_are_remembered()
    {
        // The entry that is no number and the second 12 are dropped, which leaves 12 and 7. The
        // last one, 7, is selected.
        Preferences.SetString("ann_ServerIndex", "12,x,7,12");
        LoginUi.SetAccountInfo("ann", true);
        Assert.Equal([12, 7], LoginUi.lastServerInfo);
        Assert.Equal(7, LoginUi.selectServerIndex);
        // Saving a server that is already listed moves it to the end instead of adding it twice.
        LoginUi.saveLastSelServer(12);
        Assert.Equal("7,12", Preferences.GetString("ann_ServerIndex"));
        LoginUi.saveLastSelServer(int.MaxValue);
        Assert.Equal("7,12", Preferences.GetString("ann_ServerIndex"));
        // Ten more zones push out 7 and 12: the list keeps the latest ten, oldest first.
        for (var zone = 20; zone < 30; zone++) LoginUi.saveLastSelServer(zone);
        Assert.Equal("20,21,22,23,24,25,26,27,28,29", Preferences.GetString("ann_ServerIndex"));
        // A choice already made survives reading the account again, although 29 was saved last.
        LoginUi.selectServerIndex = 3;
        LoginUi.SetAccountInfo("ann", true);
        Assert.Equal(3, LoginUi.selectServerIndex);
    }

    /// <summary>
    /// Uses one number for both zones and the name. The times are in seconds, written as text like
    /// the other fields.
    /// </summary>
    static ServerItemJson Zone(int id, int open = 0, int show = 0, bool recommended = false, string mark = "", string protect = "0") => new()
    {
        platzone = $"{id}", gamezone = $"{id}", port = "1", is_protect = protect, is_recommend = recommended ? "1" : "0", server_mark = mark,
        open_time = $"{open}", show_time = $"{show}", name = $"z{id}",
    };

    [Fact]
    public void A_zone_is_recommended_by_the_list_by_its_mark_or_as_the_last_resort()
    {
        var servers = ServerListDataManager.getInstance();
        // Asked before any list has been loaded, so there is nothing to recommend.
        Assert.Null(servers.getRecommendServer(0, 0));
        void Load(int recommended, params ServerItemJson[] zones) => servers.InitConfigServerListByJson(new()
        {
            recommend_zone = recommended,
            area = [new() { name = "a", sort = "5", zones = zones }, new() { name = "b", sort = "9", comeback = "1", zones = [Zone(20), Zone(21), Zone(22, show: 5000)] }],
        });

        // The number named by the list wins over the mark on zone 1, even though zone 2 is not
        // shown before 9000 and it is 1000 now.
        Load(2, Zone(1, recommended: true), Zone(2, show: 9000));
        Assert.Equal(2u, servers.getRecommendServer(1000, 0)!.platzone);
        // No zone has the number 99, so the marks decide. Zone 1 is marked but not shown yet,
        // which leaves 3.
        Load(99, Zone(1, show: 9000, recommended: true), Zone(3, recommended: true), Zone(4));
        Assert.Equal(3u, servers.getRecommendServer(1000, 0)!.platzone);
        // Neither number nor mark helps, and 22 from the second area is taken. With comeback
        // servers shown, it becomes 21, whose show time has come.
        Load(99, Zone(1));
        Assert.Equal(22u, servers.getRecommendServer(1000, 0)!.platzone);
        DataManager.getInstance().showComeBackServer = true;
        Assert.Equal(21u, servers.getRecommendServer(1000, 0)!.platzone);
        // A list with a mistake takes the place of nothing.
        Assert.Throws<FormatException>(() => Load(1, Zone(1), Zone(2, protect: "no")));
        // Still the list loaded before: its one zone and the three of the second area make 4.
        Assert.Equal((99, 4), (servers.getCurPlatServerList().recommend_zone, servers.getCurPlatServerList().serverDict.Count));
        Assert.Equal([1000000001, 1000000000, 9, 5], servers.getCurPlatServerList().serverGroupInfoList.Select(group => group.sort));
    }

    /// <summary>
    /// The hours at the end are counted from noon: 11 is still today, 13 and 35 both fall on the
    /// next date, and 37 is one o'clock on the 17th.
    /// </summary>
    [Fact]
    public void A_zone_is_new_or_closed_by_its_marks_and_opens_at_its_time()
    {
        Assert.True(new ClientServerInfo(Zone(1, mark: "0001")).isNew);
        Assert.False(new ClientServerInfo(Zone(1, mark: "0010")).isNew);
        Assert.Equal(EServerState.Maintain, new ClientServerInfo(Zone(1, protect: "1")).state);
        Assert.Equal(EServerState.Free, new ClientServerInfo(Zone(1, protect: "5")).state);
        // Present-day seconds keep their full precision.
        Assert.Equal(1, ServerListDataManager.getOpenServerLeftTime(new ClientServerInfo(Zone(1, open: 1_800_000_001)), 1_800_000_000, 0));
        Assert.Equal(-1, ServerListDataManager.getOpenServerLeftTime(null, 0, 0));
        // Noon on the player's clock, wherever that is.
        var noon = (int)new DateTimeOffset(new DateTime(2027, 1, 15, 12, 0, 0, DateTimeKind.Local)).ToUnixTimeSeconds();
        var zone = new ClientServerInfo(Zone(1, open: noon + 3600));
        Assert.Equal("13:00", LoginUi.getTimeText(zone, noon, 0));
        Assert.EndsWith("13:00", LoginUi.getTimeText(zone, noon - 86400 * 3, 0));
        // Tomorrow is the next date, however many hours that is away.
        foreach (var (hours, expected) in new[] { (11, "23:00"), (13, CoreTexts.Tomorrow + "01:00"), (35, CoreTexts.Tomorrow + "23:00"), (37, $"17{CoreTexts.DayOfMonth}01:00") })
            Assert.Equal(expected, LoginUi.getTimeText(new ClientServerInfo(Zone(1, open: noon + hours * 3600)), noon, 0));
    }
}
