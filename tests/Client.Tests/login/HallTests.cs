/*
 * Starts the client with the words a game hall passes on its command line and plays it against the
 * practice server's own hall, Server.Hall. Most tests launch, act through windows or the
 * MsgHandler, and then look at three records: what the hall heard, what the web server was asked
 * and what the client logged. Server.Run changes the mood of the hall or of the web while they
 * run. Two tests build a MsgHandler directly and one builds a badge, without a launch. Log lines
 * are gathered from construction to Dispose, so that keys can be searched for in them.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The game as the game hall starts it. The hall of the practice world checks keys and signatures by itself.</summary>
public class HallTests : EnteringTest
{
    /// <summary>
    /// Guarded by a lock on itself, since lines may be added from other threads while a test reads
    /// them.
    /// </summary>
    readonly List<string> logged = [];

    // The hall answers from threads of its own.
    public HallTests(BuiltContent content) : base(content)
    {
        Downloads = true;
        // The event is static and outlives the test, so Dispose has to take the handler off again.
        EngineLog.Written += Log;
    }

    void Log(LogLine line)
    {
        lock (logged) logged.Add(line.Text);
    }

    /// <summary>
    /// The words come after --edition hall: first ID with the wanted player, then what the practice
    /// hall itself hands out.
    /// </summary>
    void LaunchFromHall(string user) => Launch(["--edition", "hall", "ID=" + user, .. Server.Hall.Words]);

    /// <summary>
    /// Hides the inherited queue of the same name: this one searches the client's log, not what the
    /// server says in its terminal.
    /// </summary>
    static bool Said(string line) => ShowDebugInPhone.UserLog.Contains(line);
    /// <summary>
    /// Usable once the game has been launched from the hall; before that there may be no handler.
    /// </summary>
    static MsgHandler Hall => AppConst.PzMsgHandler!;

    [Fact]
    public void The_halls_player_enters_buys_becomes_a_member_and_leaves()
    {
        LaunchFromHall("two");
        Until(() => Said("requestGetInfo action:/v3/user/get_info={\"ret\":0"), "the hall tells the profile");
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        // The hall has named the player, so there is no field for an account. The hall's tests
        // therefore click enter themselves instead of calling Enter, which types a name.
        Assert.False(Shows(Login, "enterGame/InputAccountName"));
        Click(Login, "enterGame/enter");
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI), "its roles are there");
        // The window can count as shown before its button exists, and a click would then fail.
        Until(() => Window(UINameDict.SelectRoleUI).Find("startGameBtn") != null, "the window is ready");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();

        UIManager.getInstance().Show("charge/HallShop");
        Until(() => UIManager.getInstance().IsShow("charge/HallShop"), "the hall's goods show");
        // Noted before the purchase, so that exactly 320 more is expected whatever the role owned.
        uint gold = Own.mainData!.diamond;
        Click(Window("charge/HallShop"), "goods2/buy");
        Until(() => Own.mainData.diamond == gold + 320, "what was paid for arrives");
        Click(Window("charge/HallShop"), "member/join");
        const uint firstLevel = 0x1101;
        Until(() => Own.ptVip == firstLevel && Own.getRoleVo()!.ptVip == firstLevel, "the server knows the new member");
        // A purchase whose outcome isn't known yet is asked about, not made again.
        Steps(45);
        // The second join is made while the question about membership fails, so its outcome stays
        // unknown to the client.
        Server.Run("web /v3/user/glimra_vip_info 500");
        Click(Window("charge/HallShop"), "member/join");
        Until(() => Said("get glimraVipInfo error"), "the question fails");
        // A third request while the second is open. It has to ask again and not buy: the level
        // rises by one, and the hall has heard buy_vip twice for three requests.
        Hall.requestOpenVip();
        Server.Run("web * ok");
        Until(() => Own.ptVip == firstLevel + 1, "it is asked again");
        Assert.Equal(2, Server.Hall.Heard.Count(told => told == "buy_vip"));

        Server.Run("hall boss_key 0");
        Until(() => !App.WindowShown, "the window hides");
        Server.Run("hall boss_key 2");
        Until(() => App.WindowShown, "the window is back");

        // More than a second is worth a report.
        Steps(50);
        App.Quit();
        // The report about the end is sent after Quit, so the test waits for it before it takes
        // its copy of what was heard.
        Until(() => Server.Hall.Heard.Any(told => told.Contains("actionid=9&")), "the hall hears of the end");
        string[] heard = Server.Hall.Heard;
        Assert.Contains("game_exit", heard);
        // Single also demands that the report was made once. The pattern leaves open just what
        // changes from run to run: times and the address of the user.
        Assert.Matches(@"^report 1 dtEventTime=\d{4}-\d\d-\d\d \d\d:\d\d:\d\d&actionid=1&appid=1000&opopenid=two&opuid=0&level=1&iversion=1.0.0.0&domain=10&userip=[^&]*&action_time=\d+&iworldid=1$",
            heard.Single(told => told.StartsWith("report 1 ")));
        // A first digit from 1 to 9 rules out a time of zero, which is why the 50 steps were
        // played before the end.
        Assert.Matches("&onlinetime=[1-9]", heard.Single(told => told.Contains("actionid=9&")));
        NobodyTold();
    }

    [Fact]
    public void The_digits_fire_a_ships_guns()
    {
        const uint bay = 104, hail = 802;
        LaunchFromHall("two");
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Click(Login, "enterGame/enter");
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI) && Window(UINameDict.SelectRoleUI).Find("startGameBtn") != null, "its roles are there");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();
        Server.Run($"map {bay}");
        UntilThere(bay);
        // The controls may be there while the ship still makes its entrance, so the test waits for
        // both before it presses a key.
        Until(() => UIManager.getInstance().IsShow(UINameDict.ShipSkillControl) && !Own.isPlayEnterMapEffect(), "the ship has come");
        Server.Run("spawn 2001 3");
        Steps(45);
        // The key is held for exactly one step, which is a short press and not a held one.
        Input.FeedKey(KeyCode.D2, true);
        Steps(1);
        Input.FeedKey(KeyCode.D2, false);
        // Looks at what the client sent and not at the screen: the number read after skipping 23
        // in a 13/4 has to be that of the skill.
        Until(() => Server.Log.Frames.Any(f => f is { FromClient: true, Key: "13/4" } && f.Read().Skip(23).U32() == hail), "hail falls", 5);
    }

    [Theory]
    [InlineData("away")]
    [InlineData("slow 60")]
    [InlineData("refuse")]
    public void A_hall_that_does_not_answer_holds_up_nobody(string mood)
    {
        const string longerThanTypedNames = "0123456789abcdef0123456789abcdef0123";
        // The mood is set before the launch, so the hall is already unresponsive at the first
        // contact.
        Server.Run("hall " + mood);
        LaunchFromHall(longerThanTypedNames);
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        // Three questions are put to a hall that won't help. None may throw or keep the login from
        // being used.
        Hall.requestBuyGoods("gold60", 6, 31, 31, 1);
        Hall.requestOpenVip();
        Hall.requestIsLogin();
        if (mood == "refuse")
        {
            Until(() => Box != null, "whoever isn't logged in is told");
            Click(Box!.Transform, "OkBtn");
            Assert.True(App.Quitting);
        }
        else
        {
            // Being away leads to errors that can be waited for. With slow 60 no answer is due
            // yet, so the test goes on at once with the questions still open.
            if (mood == "away") Until(() => Said("websocket error") && Said("is login error"), "the questions fail");
            Click(Login, "enterGame/enter");
            // All 36 characters must have been kept.
            Assert.Equal(longerThanTypedNames, AppConst.UserId);
        }
        NobodyTold();
    }

    /// <summary>No key in any log.</summary>
    void NobodyTold()
    {
        // Both logs are joined into one text, so a single search per key covers them. The lock
        // keeps other threads from adding lines meanwhile.
        lock (logged)
            foreach (string key in new[] { Server.Hall.LoginKey, Server.Hall.PlatformKey, Hall.settings.appKey, Hall.settings.live.reportKey })
                Assert.DoesNotContain(key, string.Join('\n', logged) + ShowDebugInPhone.UserLog);
    }

    [Theory]
    [InlineData("id=ann Key=k PoRt=5", "", "ann k 5")]
    [InlineData("ID=ann KEY=k=l PORT=5", "KEY", "ann  5")]
    [InlineData("ID=ann KEY=k PORT=5@far.example", "PORT", "ann k ")]
    [InlineData("start", "ID, KEY, PORT", "  ")]
    public void The_command_line_says_who_plays(string line, string missing, string read)
    {
        var hall = new MsgHandler(new SceneObject("Hall").AddComponent<PzGameCom>(), line.Split(' '));
        // A missing part leaves its place empty between the blanks: without a key the text is ann,
        // two blanks and 5. The game quits exactly when something is missing.
        Assert.Equal((read, missing.Length > 0), ($"{hall.openID} {hall.openKey} {hall.prot}", App.Quitting));
        Assert.Equal(missing.Length > 0 ? ["the game hall has not told " + missing] : [], Complaints.Select(complaint => complaint.Text));
    }

    [Fact]
    public void On_its_first_start_the_player_hears_what_is_missing_and_may_go_back()
    {
        Server.Run("web /content/ring_other.ab stall 0");
        // Begin is used instead of Launch, which would name the folder of assets. Here the content
        // has to come from the web server, where one bundle stalls.
        Begin(["--edition", "hall", "ID=two", .. Server.Hall.Words]);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login window opens", 60);
        Choose();
        Click(Box!.Transform, "OkBtn");
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login window is back", 60);
        Choose();
        Server.Run("web * ok");
        // Nobody answers the second box. It has to vanish by itself once the bundle can be loaded,
        // and the chosen role then enters the town.
        Until(() => Box == null, "the rest is there", speed: 10);
        UntilThere();

        void Choose()
        {
            Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
            Click(Login, "enterGame/enter");
            Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI) && Window(UINameDict.SelectRoleUI).Find("startGameBtn") != null, "its roles are there");
            Steps(5);
            Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
            Until(() => Box != null, "it is said what is missing");
        }
    }

    [Fact]
    public void Whoever_the_hall_no_longer_knows_hears_it_at_the_login_and_leaves()
    {
        // The wrong KEY stands after the hall's own words and has to win over the one in them. The
        // game still starts, and the refusal comes at the login.
        Launch(["--edition", "hall", "ID=two", .. Server.Hall.Words, "KEY=wrong"]);
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Click(Login, "enterGame/enter");
        Until(() => Box is { MustBeAnswered: true }, "he is told");
        Click(Box!.Transform, "OkBtn");
        Assert.True(App.Quitting);
    }

    [Fact]
    public void In_front_of_the_game_only_a_restart_ends_it()
    {
        LaunchFromHall("two");
        // At the login Quit leaves the game running, while Restart ends it.
        App.Quit();
        Assert.False(App.Quitting);
        App.Restart();
        Assert.True(App.Quitting);
    }

    [Fact]
    public void Whoever_can_not_get_back_to_the_login_may_leave()
    {
        LaunchFromHall("two");
        LaunchStop.Show(LaunchStop.NoNetwork);
        Click(GameLogingUIMgr.getInstance().messageBoxInWEXOLogin!.Transform, "CancelBtn");
        Assert.True(App.Quitting);
    }

    [Fact]
    public void A_slow_order_is_one_order_and_a_lost_hall_is_told()
    {
        LaunchFromHall("two");
        // Both ends have to report the open line, or the orders below could be lost before the
        // hall is slow.
        Until(() => Server.Hall.IsOpen && Said("MsgHandler WebSocket OnOpen"), "the hall is there");
        Server.Run("hall slow 2");
        // All three presses fall into the two slow seconds of the first answer and must end in a
        // single request to /buy. The 45 steps give a wrong second one time to show up.
        for (int presses = 0; presses < 3; presses++) Hall.requestBuyGoods("gold60", 6, 31, 31, 1);
        Until(() => Server.Hall.Heard.Contains("pay"), "the hall is asked to pay");
        Steps(45);
        Assert.Single(Server.Log.Requests, request => request.StartsWith("/buy"));
        Server.Run("hall away");
        Until(() => Said("MsgHandler OnError"), "the line is lost");
        Server.Run("hall ok");
        // The hall answers again, but the line was lost. This order must not reach /buy, so the
        // count stays at the one from before.
        Hall.requestBuyGoods("gold60", 6, 31, 31, 1);
        Steps(45);
        Assert.Single(Server.Log.Requests, request => request.StartsWith("/buy"));
    }

    [Fact]
    public void A_hall_that_tries_the_game_out_gives_the_membership_and_is_left_alone()
    {
        // With TEST=1 neither KEY nor PORT is needed. VIP is read as a decimal number: 4869 is
        // 0x1305, the yearly level that the badge test uses too.
        var hall = new MsgHandler(new SceneObject("Hall").AddComponent<PzGameCom>(), ["TEST=1", "VIP=4869", "ID=ann"]);
        hall.QuitGame("no reason");
        hall.reportGameLog(24);
        Steps(5);
        Assert.Equal((4869u, "ann", false), (AppConst.ptVip, AppConst.UserId, App.Quitting));
        Assert.DoesNotContain(Server.Log.Requests, request => request.StartsWith("/websocket/") || request.Contains("/report/"));
    }

    [Theory]
    [InlineData(0x1000, false, 28)]
    [InlineData(0x1305, true, 44)]
    [InlineData(0x1403, false, 28)]
    public void The_badge_is_narrower_without_a_yearly_mark(uint member, bool yearly, float width)
    {
        AppConst.PF = MsgHandler.PF;
        // The badge stays inactive until both parts hang below it, and GlimraInfo is added last,
        // so that it finds them complete.
        var badge = new SceneObject("badge") { Active = false };
        ((RectNode)badge.AddComponent<Image>().Transform).SizeDelta = new(44, 28);
        foreach (string part in new[] { "diamondImg", "yearImg" })
        {
            var image = new SceneObject(part).AddComponent<Image>();
            image.Transform.SetParent(badge.Transform, false);
            (((RectNode)image.Transform).SizeDelta, ((RectNode)image.Transform).AnchoredPosition) = (new(28, 28), new(16, 0));
        }
        badge.Active = true;
        var info = badge.AddComponent<GlimraInfo>();
        // The yearly level is set first, so the second call has to take the wide form back.
        // Without the mark the offset of 16 falls away: 44 - 16 = 28, and the diamond moves from
        // 16 to 0.
        info.SetInfo(0x1305);
        info.SetInfo(member);
        Assert.Equal((yearly, width, yearly ? 16f : 0), (badge.Transform.Find("yearImg")!.Owner.Active, info.GetWidth(),
            ((RectNode)badge.Transform.Find("diamondImg")!).AnchoredPosition.X));
    }

    public override void Dispose()
    {
        // Taken off before the base class shuts down client and server, so nothing more is
        // gathered for a test that has ended.
        EngineLog.Written -= Log;
        base.Dispose();
    }
}
