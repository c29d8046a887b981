/*
 * Works the login window as a player would: it launches the client against a scripted server,
 * presses buttons by their path and reads texts from the object tree. Server.Run sets how web
 * requests are answered, such as late, with 404 or not at all, and takes effect for the requests
 * that follow. Login is the window's root, Box the message box or null when none is open. Most
 * steps wait with Until, because lists and answers arrive some frames after they are asked for.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public class LoginWindowTests(BuiltContent content) : EnteringTest(content)
{
    string Selected => TextOf(Login, "enterGame/onClick/serverName");

    [Fact]
    public void The_first_start_shows_news_and_a_server_and_asks_for_a_name()
    {
        Launch();
        Until(() => Shows(Login, "notice"), "the news come");
        Assert.StartsWith("Welcome to Harbour Town!\n", TextOf(Login, "notice/popFrameWindow/backGroud1/Viewport/Content"));
        Click(Login, "notice/popFrameWindow/CommonButton");
        Assert.False(Shows(Login, "notice"));
        Assert.Equal("Harbour", Selected);
        // A name of blanks alone counts as no name, and the box asks for one.
        Enter("  ");
        Assert.Contains("account name", Box!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void Another_server_is_chosen_in_its_area()
    {
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Click(Login, "enterGame/onClick");
        var tabs = Login.Find("selectServer/ServerGroupScrollView/Viewport/Content")!;
        // The two fixed tabs come before the areas, so child 2 below is South.
        Assert.Equal(["Recommended", "Last visited", "South", "North"], tabs.Children.Select(tab => TextOf(tab, "serverName")));
        var zones = Login.Find("selectServer/Recently Scroll View/Viewport/Content")!;
        Assert.Equal("Harbour", TextOf(Assert.Single(zones.Children), "serverName"));

        // Seven continents in rows of three; a press opens the zones of one, another press closes them.
        Click(tabs, tabs.Child(2).Owner.Name);
        tabs.Child(2).GetComponent<Toggle>()!.On = true;
        var rows = Login.Find("selectServer/Continent Scroll View/Viewport/Content")!.Children;
        // Seven slots fill the rows as 3, 3 and 1. Only active slots are counted, because a row
        // may hold unused ones.
        Assert.Equal([3, 3, 1], rows.Select(row => row.Find("continentItemGroup")!.Children.Count(slot => slot.Owner.Active)));
        Click(rows[1], "continentItemGroup/slot0");
        Steps(2);
        Assert.True(Shows(rows[1], "serverItemGrid"));
        // Opening a continent in the first row closes the one open in the second, so a single grid
        // is open at a time.
        Click(rows[0], "continentItemGroup/slot1");
        Assert.False(Shows(rows[1], "serverItemGrid"));
        Click(rows[0], "continentItemGroup/slot1");
        Assert.False(Shows(rows[0], "serverItemGrid"));
        Click(rows[0], "continentItemGroup/slot1");
        // The name is read before the press, which leaves the server panel.
        var name = TextOf(rows[0], "serverItemGrid/serverItem/serverName");
        Click(rows[0], "serverItemGrid/serverItem");
        Assert.True(Shows(Login, "enterGame"));
        Assert.Equal(name, Selected);
    }

    [Fact]
    public void A_late_list_disturbs_neither_typing_nor_choosing()
    {
        // The stored list has Harbour as its one zone, in North, so the window can be used before
        // the slow answer comes.
        const string known = """
            { "recommend_zone": 31, "time": "1", "version_list": "old", "area": [
              { "name": "South", "sort": "9", "zones": [] },
              { "name": "North", "sort": "5", "zones": [
                { "platzone": "31", "gamezone": "31", "name": "Harbour", "status": "0", "is_protect": "0", "is_recommend": "0", "port": "20409", "open_time": "1", "show_time": "1", "idx": "1", "sort": "1" } ] } ] }
            """;
        Directory.CreateDirectory(Storage.PersistentPath);
        File.WriteAllText(Path.Combine(Storage.PersistentPath, LoginUi.LocalJsonServerListFileName), known);
        Server.Run("web * slow 5");
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the stored list is used");
        // A typed letter marks the player as busy, and the late news must then stay hidden.
        Input.FeedText("n");
        Steps(2);
        Click(Login, "enterGame/onClick");
        var tabs = Login.Find("selectServer/ServerGroupScrollView/Viewport/Content")!;
        // Looks the tab up anew on each call, because a fresh list may build new tabs.
        Toggle North() => tabs.Children.Single(tab => TextOf(tab, "serverName") == "North").GetComponent<Toggle>()!;
        North().On = true;
        Steps(1);
        // Proves that the fresh list is still on its way when the tab is chosen; otherwise the
        // last check would say nothing about a late list.
        Assert.NotEqual("Practice", TextOf(Login, "enterGame/productText"));
        Until(() => TextOf(Login, "enterGame/productText") == "Practice", "the fresh list is there");
        Steps(2);
        // After the fresh list North is still chosen and the news have not opened over the typing.
        Assert.Equal((true, false), (North().On, Shows(Login, "notice")));
    }

    [Fact]
    public void A_typed_name_outlives_a_look_at_the_servers()
    {
        Preferences.SetString("Account", "rich");
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        InputField name = Login.Find("enterGame/InputAccountName")!.GetComponent<InputField>()!;
        Assert.Equal("rich", name.Value);
        // The field starts with the stored name; the typed one must survive opening and closing
        // the server panel and be the one that enters.
        name.Value = "nina";
        Click(Login, "enterGame/onClick");
        Click(Login, "selectServer/CloseButton");
        Assert.Equal("nina", name.Value);
        Click(Login, "enterGame/enter");
        Until(() => UIManager.getInstance().IsShow(UINameDict.CreateRole), "the new account has no role yet");
    }

    [Fact]
    public void Servers_that_are_closed_or_not_open_yet_say_so()
    {
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        var window = Login.GetComponent<LoginUi>()!;
        // Server 33 is refused with a message as soon as it is chosen. Server 32 can be chosen,
        // but entering it opens no connection.
        window.onServerSelected(ServerListDataManager.getInstance().getServerInfo(33)!);
        Assert.StartsWith("New Shore is not open yet", Box!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
        UIManager.getInstance().HideMessageBox();
        window.onServerSelected(ServerListDataManager.getInstance().getServerInfo(32)!);
        Assert.Equal("Dockyard", Selected);
        Enter("nina");
        Steps(5);
        Assert.True(NetSystem.getInstance().IsDisconnected());
    }

    [Fact]
    public void Without_a_list_the_player_is_asked_to_try_again()
    {
        Server.Run("web * 404");
        Launch();
        Until(() => Box != null, "the failure is told");
        Assert.False(Shows(Login, "enterGame/onClick"));
        // Cancel closes the box without another request. Pressing enter asks for the list again
        // and fails again, and only then does OK retry against a server that answers.
        Click(Box!.Transform, "CancelBtn");
        Assert.Null(Box);
        Click(Login, "enterGame/enter");
        Until(() => Box != null, "the next failure is told");
        Server.Run("web * ok");
        Click(Box!.Transform, "OkBtn");
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Assert.Equal("Harbour", Selected);
    }

    /// <summary>
    /// Goes back to the login within one run. STATE_NONE comes in between so that STATE_LOGIN is
    /// shown from an empty state.
    /// </summary>
    void ReturnToLogin()
    {
        GameMain.getInstance().ReturnLogin();
        Steps(3);
        GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_NONE);
        GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_LOGIN);
    }

    [Fact]
    public void A_later_start_needs_no_list()
    {
        Launch();
        // The list must be stored before the web answers turn to 404, or the later start would
        // have nothing to fall back on.
        Until(LoginUi.isLocalServerListExist, "the list is stored");
        Server.Run("web * 404");
        ReturnToLogin();
        Until(() => Shows(Login, "enterGame/onClick"), "the stored list is used");
        // Gives the failed request time to raise a box, which must not happen while a stored list
        // serves.
        Steps(30);
        Assert.Null(Box);
        Assert.Equal("Harbour", Selected);
    }

    [Fact]
    public void A_list_from_the_testers_servers_needs_no_publisher()
    {
        // Has to be stored before Launch, so that the start already finds it.
        Preferences.SetInt("LoginState", 1);
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Assert.Equal("Harbour", Selected);
    }

    [Fact]
    public void A_tester_enters_under_the_name_that_was_typed()
    {
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        // Switched on only after the list is there, so the list comes the usual way and just the
        // entry takes the tester's path.
        AppConst.debugForOutNet = true;
        Enter("two");
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "16/1"), "the roles come");
    }

    [Fact]
    public void A_tester_whose_check_gets_no_answer_is_told()
    {
        Launch();
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        AppConst.debugForOutNet = true;
        Server.Run("web /mysdk/verifyTokenMySDKtest.php stall 1");
        Enter("nina");
        Until(() => Box != null, "the silence is told");
        // The loading display has to go as well, or it would stay over the message.
        Assert.False(GameLogingUIMgr.getInstance().isLoadingShowing());
    }

    [Fact]
    public void A_refused_account_reads_why()
    {
        Launch();
        Enter("banned");
        Until(() => Box != null, "the refusal is told");
        Assert.Contains("This account is banned", Box!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void The_back_key_closes_one_panel_after_the_other()
    {
        Launch();
        Until(() => Shows(Login, "notice"), "the news come");
        Click(Login, "notice/popFrameWindow/CommonButton");
        Click(Login, "enterGame/onClick");
        Click(Login, "NoticeBtn");
        // The news were opened last, over the server panel, so they close first. The second press
        // leads back to the entry panel without a box, and the third, with no panel left to close,
        // brings one up.
        Back();
        Assert.True(Shows(Login, "selectServer"));
        Back();
        Assert.True(Shows(Login, "enterGame"));
        Assert.Null(Box);
        Back();
        Assert.NotNull(Box);

        // Press and release each get a frame of their own, so that three calls count as three
        // separate presses and not as one held key.
        void Back()
        {
            Input.FeedKey(KeyCode.Escape, true);
            Steps(1);
            Input.FeedKey(KeyCode.Escape, false);
            Steps(1);
        }
    }
}
