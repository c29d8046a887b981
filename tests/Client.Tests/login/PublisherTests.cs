/*
 * Runs the client's publisher edition against a practice service: login, list of servers, the
 * publisher's pages, payments and leaving the game. Tests that launch with "--edition publisher"
 * let the service log in by itself, while the others call SDKMgr or App.Inbox directly. What a
 * login brings ends up in the statics of AppConst, and most assertions about accounts read it
 * there. Questions and pages appear in Box, so one that opens by itself has to be answered before
 * the next is waited for.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public class PublisherTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// One text for each recorded call, in order. xUnit makes a new instance of the class for each
    /// test, so the list starts empty.
    /// </summary>
    readonly List<string> calls = [];

    /// <summary>
    /// Has the shape of AndroidActivity.Called, so it can be added as a handler. A call becomes one
    /// line such as "charge(gold, CNY, ...)", which the test compares whole.
    /// </summary>
    void Record(string method, object[] arguments) => calls.Add($"{method}({string.Join(", ", arguments)})");

    [Fact]
    public void The_publishers_account_enters_without_typing()
    {
        Launch("--edition", "publisher");
        // The values below come with the login, so they are read after its status is there.
        Until(() => AppConst.sdkLoginStatus == (int)SDKLoginStatus.LoginStatus_LoginFromSdk, "the service logs in");
        Assert.Equal(("auth=tester&sign=practice", "tester", 1u, 1000004u), (AppConst.authString, AppConst.UserId, AppConst.PID, AppConst.getGID()));
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        // The account comes from the service, so the field for typing one must stay hidden.
        Assert.False(Shows(Login, "enterGame/InputAccountName"));
        Click(Login, "enterGame/enter");
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "1/5"), "the game server is reached");
        Assert.Contains(Server.Log.Frames, frame => frame.Key == "1/2");
        // Steps go to the report server, which learns account and device first.
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "134/13" && frame.Read().I32() == 24), "the steps are reported");
        Until(() => AppConst.verifyacctime > 0, "the report server knows the account");
        var steps = Server.Log.Frames.Where(frame => frame.Key == "134/13").Select(frame => frame.Read().I32()).ToArray();
        // Distinct keeps the first of equal values in their order, so the two are equal just when
        // no step was reported twice: 1, 2, 2 would give 1, 2 and fail.
        Assert.Equal(steps.Distinct(), steps);
    }

    [Fact]
    public void A_phone_tells_of_its_notch()
    {
        // Set before the launch, so the client starts on a screen more than twice as wide as it is
        // high (2280 / 1080 is about 2.11).
        Screen.SetResolution(2280, 1080);
        Launch("--edition", "publisher");
        // The width is a share of the screen, so less than 1 means a strip is left free. A camera
        // that isn't there yet makes the pattern false, and the wait goes on.
        Until(() => CameraManager.getInstance().getUICamera((int)UICameraType.UICamera) is { Viewport.Width: < 1 }, "the picture leaves room for it");
    }

    [Fact]
    public void The_publishers_own_pages_lie_over_the_login()
    {
        Downloads = true;
        Launch("--edition", "publisher");
        Until(() => Box != null, "the agreement comes by itself");
        Click(Box!.Transform, "OkBtn");
        Until(() => Login.Find("ageBtn") != null, "the sign for the players' age is there");
        // Later siblings are drawn over earlier ones. The button has to come before selectServer,
        // or it would lie on top of the opened list.
        Assert.InRange(Login.Find("ageBtn")!.SiblingIndex, 0, Login.Find("selectServer")!.SiblingIndex);
        Click(Login, "ageBtn");
        Until(() => Box != null, "it is explained");
        Click(Box!.Transform, "OkBtn");
        Click(Login, "AccountBtn");
        Until(() => Box != null, "the player is asked for the account");
        // Cancel stands for changing the account here: the service then logs in "guest" instead of
        // leaving things as they were.
        Click(Box!.Transform, "CancelBtn");
        Until(() => AppConst.UserId == "guest", "another one is logged in");
    }

    [Fact]
    public void The_back_key_ends_the_game_only_after_the_publishers_question()
    {
        Launch("--edition", "publisher");
        Until(() => Box != null, "the agreement comes by itself");
        Click(Box!.Transform, "OkBtn");
        // This just raises the question. Quitting stays false until OK is clicked, and is then
        // true at once, without a wait.
        SDKMgr.getInstance().exitGame();
        Until(() => Box != null, "the publisher asks");
        Assert.False(App.Quitting);
        Click(Box!.Transform, "OkBtn");
        Assert.True(App.Quitting);
    }

    [Fact]
    public void Another_account_of_the_publisher_has_its_own_last_server()
    {
        // Stored under the account's name before the launch, as if nina had played earlier on this
        // device.
        Preferences.SetString("nina_ServerIndex", "21,32");
        Launch("--edition", "publisher");
        Until(() => AppConst.UserId == "tester" && Shows(Login, "enterGame/onClick"), "the service logs in, and the list comes");
        // Called after the first account and the list are there, so this tests a change of account
        // and not a first login. The assertions follow without a wait: the window must have
        // changed by the time the call returns.
        SDKMgr.getInstance().onLogin("auth=a&sign=s&userid=nina");
        Assert.Equal(("nina", "Dockyard"), (LoginUi.Account, TextOf(Login, "enterGame/onClick/serverName")));
        Assert.Equal([21, 32], LoginUi.lastServerInfo);
    }

    [Fact]
    public void A_script_sends_only_what_has_changed_in_the_list_of_servers()
    {
        Preferences.SetInt("LoginState", 1);
        DataManager.getInstance().getUpdateServerConfig().apk_mark = "practice";
        // Set before the launch, so that the first request for the list already gets the broken
        // answer.
        Server.Run("web /list/servers wrong");
        // An older service, without pages of its own.
        AndroidActivity.Version = 20;
        Launch("--edition", "publisher");
        Until(() => Box != null, "a list that can't be unpacked is told");
        // The service has to be right again before OK is clicked, because that click leads to the
        // next attempt.
        Server.Run("web /list/servers ok");
        Click(Box!.Transform, "OkBtn");
        Until(() => LoginUi.isLocalServerListExist() && Shows(Login, "enterGame/onClick"), "the list comes and is stored");

        // Opening the window again makes the client ask again, now naming the versions n1 and l1
        // that it stored with the first list.
        UIManager.getInstance().Close(UINameDict.LoginUI);
        UIManager.getInstance().Show(UINameDict.LoginUI);
        Until(() => Server.Log.Requests.Any(request => request.Contains("version_notice=n1&version_list=l1&area_name=")), "only the news are asked for");
        Steps(30);
        // The second answer holds just what is new. The server's name and all four groups must
        // still be there, so the stored list has to survive an answer without them.
        Assert.Equal("Harbour", TextOf(Login, "enterGame/onClick/serverName"));
        Assert.Equal(4, ServerListDataManager.getInstance().getCurPlatServerList().serverGroupInfoList.Count);
    }

    /// <summary>
    /// The first "=" ends the name, so "auth=a=b" keeps "a=b", and a piece without "=" such as "x"
    /// is passed over. A pid of 0 is valid. A missing userid, a name given twice or a pid that
    /// isn't a number refuses the whole text: all four values stay empty or 0, even if other parts
    /// could be read.
    /// </summary>
    [Theory]
    [InlineData("auth=a=b&sign=s&userid=ann&pid=7&x", "auth=a=b&sign=s", "ann", 7, 2)]
    [InlineData("auth=a&sign=s&userid=ann&pid=0", "auth=a&sign=s", "ann", 0, 2)]
    [InlineData("auth=a&sign=s", "", "", 0, 0)]
    [InlineData("auth=a&auth=b&sign=s&userid=ann", "", "", 0, 0)]
    [InlineData("auth=a&sign=s&userid=ann&pid=many", "", "", 0, 0)]
    public void A_login_counts_whole_or_not_at_all(string text, string auth, string user, uint pid, int status)
    {
        SDKMgr.getInstance().onLogin(text);
        Assert.Equal((auth, user, pid, status), (AppConst.authString, AppConst.UserId, AppConst.PID, AppConst.sdkLoginStatus));
        // The text carries the signature, so no logged line may quote it, whether the login was
        // taken or refused.
        Assert.DoesNotContain(Complaints, line => line.Text.Contains("sign=s"));
    }

    [Fact]
    public void Payments_name_the_publishers_product()
    {
        AppConst.packWithSDK = true;
        // The event is static, so the handler is taken off in the finally block even when an
        // assertion fails. Otherwise calls from later tests would still reach this instance.
        AndroidActivity.Called += Record;
        try
        {
            void Charge(string key, float money, float rate) => SDKMgr.getInstance().charge("gold", "CNY", 31, "Harbour", key, 5, "Ann", 30, money, rate);
            Charge("100", 6, 0);
            AppConst.setGID(8887);
            AppConst.PID = 8888;
            Charge("122", 6, 0.5f);
            // An unknown product throws before anything is sent: the list below holds two calls,
            // not three.
            Assert.Throws<KeyNotFoundException>(() => Charge("107", 6, 1));
        }
        finally
        {
            AndroidActivity.Called -= Record;
        }
        // The first call gives a rate of 0 and goes out with 10, its money still 6. The second,
        // made after both ids were changed, keeps its rate of 0.5, but the money goes out as 600,
        // which is 6 * 100, and the product has another name.
        Assert.Equal(["charge(gold, CNY, 31, Harbour, com.tov.6, 5, Ann, 30, 6, 10)", "charge(gold, CNY, 31, Harbour, com.tov.zglb68, 5, Ann, 30, 600, 0.5)"], calls);
    }

    [Fact]
    public void Diamonds_are_paid_for_on_the_publishers_page()
    {
        Downloads = true;
        Launch("--edition", "publisher");
        Until(() => Box != null, "the agreement comes by itself");
        Click(Box!.Transform, "OkBtn");
        // Set before requestLogin, so that the service answers with this account and not with the
        // one it logged in at the start.
        AndroidActivity.Account = "rich";
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        SDKMgr.getInstance().requestLogin("");
        Until(() => AppConst.UserId == "rich", "the account is changed");
        Click(Login, "enterGame/enter");
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI), "its role is there");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();
        Until(() => Shows(Window("HeadUI"), "club/count"), "the publisher has news");
        Click(Window("HeadUI"), "club");
        Until(() => Box != null, "they are read");
        Click(Box!.Transform, "OkBtn");
        Assert.False(Shows(Window("HeadUI"), "club/count"));

        UIMiscUtils.gotoCharge();
        Until(() => UIManager.getInstance().IsShow(UINameDict.ChargeMainFrame), "the counting house opens");
        Click(Window(UINameDict.ChargeMainFrame), "forMoney");
        Until(() => UIManager.getInstance().IsShow("charge/HallShop"), "the publisher's goods show");
        // Read before both attempts, so the final check for exactly 320 more counts one purchase.
        // If the refused one were paid out as well, the sum would be 640.
        var gold = Own.mainData!.diamond;
        Click(Window("charge/HallShop"), "goods2/buy");
        Until(() => Box != null, "the publisher asks for the money");
        Assert.StartsWith("320 diamonds for 30 yuan", TextOf(Box!.Transform, "Text"));
        Click(Box.Transform, "CancelBtn");
        Steps(45);
        // A refusal must not block the goods: the second click has to bring the question again,
        // within a short limit.
        Click(Window("charge/HallShop"), "goods2/buy");
        Until(() => Box != null, "whoever says no may choose anew", 2);
        Click(Box!.Transform, "OkBtn");
        Until(() => Own.mainData.diamond == gold + 320, "what was paid for arrives");

        MessageEventsMgr.getInstance().ReturnToLoginSafe();
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Shows(Login, "ProtocolBtn_1"), "the login window opens again");
        // Gives the agreement time to open if it were going to; that nothing opens can't be waited
        // for.
        Steps(5);
        // The agreement was read.
        Assert.Null(Box);
    }

    [Fact]
    public void Reports_of_the_service_change_what_they_name()
    {
        // App.Inbox addresses its reports to an object by name, so that object has to exist first.
        AppConst.initGameManagerNode();
        static void Report(string method, string text) => App.Inbox(AppConst.GameManagerGO, method, text);
        var told = 0;
        EventManager.getInstance().Add(GameEvent.SDK_GAMEIDANDPID_EVENT, (_, _) => ++told > 0);
        // Without a pid the report is dropped and raises no event. The second sets 5 and 6. The
        // third raises the event again but leaves the ids alone, which gives 5, 6 and two events
        // in the assertion.
        Report("notifyGameIDAndPID", "gameid=5");
        Report("notifyGameIDAndPID", "gameid=5&pid=6");
        Report("notifyGameIDAndPID", "gameid=8&pid=9");
        Assert.Equal((5u, 6u, 2), (AppConst.getGID(), AppConst.PID, told));
        Report("setSdkVersion", "34");
        Assert.Equal(34, AppConst.sdkVersion);
    }
}
