/*
 * Plays buying and using goods through the client's windows. A purchase presses the button below
 * the path that Offer gives for a kind of item in a shop window, then waits until Carried finds
 * it. What was paid is read from the player's main data, as a difference to an amount noted
 * earlier. Where it matters what was asked or answered, the tests read the frames in the server's
 * log, those from the client for requests and those under 10/1 for messages.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The small windows around diamonds and membership, played against the practice server.</summary>
public class PurchaseTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    static void Press(string window, string path) => Click(Window(window), path);

    /// <summary>
    /// The first entry of that kind in grid 1, or null if there is none. Its num is the size of
    /// that entry alone.
    /// </summary>
    static PropVo? Carried(uint kind) => PropManager.getInstance().getPropListValueByGridType(1)?.Find(item => item.propId == kind);

    [Fact]
    public void A_parcel_opens_for_diamonds_and_leads_to_the_counting_house_without_them()
    {
        const uint parcel = 1006, purse = 1007, rankStone = 10015;
        Launch();
        Enter("go");
        UntilThere();
        // Noted before anything is spent; the amounts below are differences to it, so they don't
        // depend on what the account starts with.
        var gold = Own.mainData!.gold;
        Server.Run("give 1006 2");
        Until(() => Carried(parcel) != null);
        Open();
        Until(() => Carried(rankStone) is { num: 3 });
        // The parcel cost 60 and its window has closed. The stones were waited for first, so the
        // payment is already settled when it is read.
        Assert.Equal((gold - 60, false), (Own.mainData.gold, Windows.IsOpen(UINameDict.CelebrationGiftTips)));

        // The rest doesn't pay for another one.
        Open();
        // The notice about missing diamonds comes on top, and the window of the parcel stays open
        // because nothing was opened.
        Assert.True(Windows.IsOpen(UINameDict.GoldNotEnoughTips) && Windows.IsOpen(UINameDict.CelebrationGiftTips));
        Press(UINameDict.GoldNotEnoughTips, "OkBtn");
        Steps(3);
        Assert.True(Windows.IsOpen(UINameDict.ChargeMainFrame));
        Press(UINameDict.ChargeMainFrame, Offer(UINameDict.ChargeMainFrame, purse) + "/buy");
        Until(() => Carried(purse) != null);
        PropUseOrEquipManager.getInstance().useProp(Carried(purse)!, 1, true, 0);
        // The parcel took 60, so being 10 short of the start means that the purse brought 50.
        Until(() => Own.mainData.gold == gold - 10);

        // Uses one parcel, which only brings up its window, and confirms there. One has to be
        // left, which is why two were given.
        void Open()
        {
            PropUseOrEquipManager.getInstance().useProp(Carried(parcel)!, 1, true, 0);
            Steps(3);
            Press(UINameDict.CelebrationGiftTips, "OkBtn");
            Steps(3);
        }
    }

    /// <summary>
    /// Each kind is bought and used once, then bought again. The second purchase has to be refused
    /// by a message, with the money untouched.
    /// </summary>
    [Theory]
    [InlineData(9762, "You have one already, and can't use two")]
    [InlineData(1012, "You have one already, and can't use two")]
    [InlineData(1008, "You are a member of this level already")]
    [InlineData(1001011, "You have one already, and can't use two")]
    [InlineData(1011, "You have learned this already")]
    public void Of_what_serves_but_once_a_second_one_is_refused_with_a_reason(uint kind, string reason)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("money 10000");
        // The money has to be there before the first purchase, and before the amount is compared
        // later on.
        Until(() => Own.mainData!.bindMoney >= 10000);
        // One of the kinds is sold at a merchant's stall, the others in the counting house. For
        // the stall the player is brought near and the window is told the merchant's id, 1002.
        string shop = kind == 1011 ? "Stall" : UINameDict.ChargeMainFrame;
        if (shop == "Stall") Transfer("79 182");
        Windows.Show(shop, shop == "Stall" ? 1002u : null);
        Steps(3);
        var buy = Offer(shop, kind) + "/buy";
        Press(shop, buy);
        Until(() => Carried(kind) != null);
        PropUseOrEquipManager.getInstance().useProp(Carried(kind)!, 1, true, 0);
        // Gives the use time to take effect. Only then is the money noted, so the price of the
        // first one is already gone from it.
        Steps(45);
        uint money = Own.mainData!.bindMoney;
        Press(shop, buy);
        Until(() => Said(reason), reason);
        Assert.Equal(money, Own.mainData.bindMoney);
        // Membership is announced as well: using the first one made the player a member of level
        // 4, and that message must be in the log.
        if (kind == 1008) Assert.True(Said("You are a member of level 4 now"));

        bool Said(string text) => Server.Log.Frames.Any(frame => frame is { FromClient: false, Key: "10/1" } && System.Text.Encoding.UTF8.GetString(frame.Body).Contains(text));
    }

    [Fact]
    public void Experience_is_put_by_and_members_take_it()
    {
        Launch();
        Enter("go");
        UntilThere();
        // Set in the client itself, so the window opens with nothing stored: it offers membership
        // and has nothing to take.
        Own.vipStoreExp = 0;
        Windows.Show(UINameDict.VipStoreExpUI);
        Steps(3);
        Assert.Equal((true, false, false), (Shows(Window(UINameDict.VipStoreExpUI), "buyButton"), Shows(Window(UINameDict.VipStoreExpUI), "recButton"),
            Shows(Window(UINameDict.VipStoreExpUI), "Text1/addLvText")));
        Server.Run("vip 4");
        Server.Run("stored 5000");
        // The window is already open, so the button appearing shows that it follows the change
        // without being opened again.
        Until(() => Own.vipStoreExp == 5000 && Shows(Window(UINameDict.VipStoreExpUI), "recButton"));
        Assert.True(Shows(Window(UINameDict.VipStoreExpUI), "Text2/addLvText"));
        // Worked out before the button is pressed, since it starts from the present level, which
        // the stored experience is about to raise.
        var promised = Own.level + DataManager.getInstance().getCanLvUpNumByExp(5000);
        Press(UINameDict.VipStoreExpUI, "recButton");
        Until(() => Own.vipStoreExp == 0 && Own.level == promised);
        Assert.False(Windows.IsOpen(UINameDict.VipStoreExpUI));
    }

    [Fact]
    public void Only_who_ticks_the_box_buys_more_on_the_way_and_as_long_as_the_window_is_open()
    {
        const uint bread = 1001;
        const string window = "UseMany";
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 60");
        Server.Run("gold 500");
        Server.Run("hp 1");
        // Both conditions come from the server. Health only has to be low, not exactly 1, for the
        // bread to be of use.
        Until(() => Own.mainData!.gold >= 500 && Own.roleVo!.hp < 100, "the player is hurt and rich");
        Windows.Show(window, Carried(bread));
        Until(() => Windows.IsOpen(window));
        uint gold = Own.mainData!.gold;
        Press(window, "on");
        Until(() => Carried(bread) == null, "all is eaten");
        // Long enough for a purchase to show, had one been made. The box is not ticked yet, so the
        // diamonds must stay as they were.
        Steps(45 * 2);
        Assert.Equal(gold, Own.mainData.gold);
        Server.Run("delay 300");
        Press(window, "buy");
        Press(window, "on");
        Until(() => Own.mainData.gold < gold - 2, "one after the other is bought and eaten, on a slow line too");
        Windows.Close(window);
        // With the delay still on, an order sent just before closing may yet arrive. The amount is
        // noted only after that, and then has to hold for 225 steps.
        Steps(45);
        gold = Own.mainData.gold;
        Steps(45 * 5);
        Assert.Equal(gold, Own.mainData.gold);
    }

    [Fact]
    public void Impatience_on_a_slow_line_pays_once()
    {
        const uint wax = 9763;
        const int enhance = 0;
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in new[] { "gold 5000", "money 5000", "give 10013 20" }) Server.Run(line);
        Windows.Show("UIMall");
        Until(() => Windows.IsShow("UIMall") && Own.mainData!.gold >= 5000, "the counting house is open");
        // Counts requests as they leave the client, whether or not they have been answered.
        int Asked(string command) => Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == command);
        var buy = Offer("UIMall", wax) + "/buy";
        Server.Run("delay 700");
        // Twenty presses, one step apart, while the answer is held back. Only the first may become
        // a request.
        for (int i = 0; i < 20; i++)
        {
            Press("UIMall", buy);
            Steps(1);
        }
        Until(() => Carried(wax) != null, "it comes");
        Assert.Equal(1, Asked("12/10"));
        // The next one costs the same, and is sold at once.
        Press("UIMall", buy);
        // Two steps are enough, because the request is counted when it is sent and not when the
        // goods arrive.
        Steps(2);
        Assert.Equal(2, Asked("12/10"));
        Windows.Close("UIMall");

        // In the forge the next step has another price, which has to be read first.
        Server.Run("delay 100");
        Windows.ShowMainFrame(16, enhance, 0);
        Until(() => Window("UIFrame").Find("content/EnhancePage(Clone)/panel/go") is { Owner.ActiveInScene: true }, "the forge is open");
        for (int i = 0; i < 15; i++)
        {
            Press("UIFrame", "content/EnhancePage(Clone)/panel/go");
            Steps(1);
        }
        Assert.Equal(1, Asked("4/231"));
        // Time for the answer to come and the next price to be read. After that a single press has
        // to send the second request.
        Steps(45);
        Press("UIFrame", "content/EnhancePage(Clone)/panel/go");
        Steps(2);
        Assert.Equal(2, Asked("4/231"));
    }

    [Fact]
    public void A_merchant_who_is_talked_to_sells_one_or_more()
    {
        const string stall = "Stall";
        const uint tomas = 1002, bread = 1001;
        Launch();
        Enter("go");
        UntilThere();
        // He has nothing to say about tasks any more.
        Server.Run("task 2");
        Server.Run("money 1000");
        Transfer("79 180");
        Until(() => AutoFindTarget.getTargetNpc(tomas) != null);
        // Walking up to the merchant is what opens the stall here; the test doesn't show the
        // window itself.
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(tomas)!.getPos(), tomas), "test");
        Until(() => Windows.IsOpen(stall));
        Steps(3);
        // The account may carry no bread at all, in which case there is no entry and the count
        // starts at 0.
        var (money, owned) = (Own.mainData!.bindMoney, Carried(bread)?.num ?? 0);
        Press(stall, Offer(stall, bread) + "/buy");
        Until(() => (Carried(bread)?.num ?? 0) == owned + 1);
        Press(stall, Offer(stall, bread) + "/many");
        Steps(3);
        Press("HowMany", "ok");
        Until(() => Carried(bread)!.num == owned + 2);
        // One loaf was bought directly and one through the question left at its default, at 5
        // each: 10 in all.
        Assert.Equal(money - 5 * (Carried(bread)!.num - owned), Own.mainData.bindMoney);

        // Whoever walks away takes no question along.
        Press(stall, Offer(stall, bread) + "/many");
        Steps(3);
        Transfer("84 175");
        Until(() => !Windows.IsOpen(stall));
        Assert.False(Windows.IsOpen("HowMany"));
    }

    [Fact]
    public void The_teaser_shows_the_first_offer_and_leaves_by_itself()
    {
        Launch();
        Enter("go");
        UntilThere();
        // It waits behind a new skill, and stands in front of its panel all the same.
        Windows.Show(UINameDict.SkillStudyGuide, 102u);
        Windows.Show(UINameDict.RechargeTips);
        Renderer[] seal = [];
        // The model comes later than the window, so its renderers are collected inside the wait. A
        // check over an empty list would pass without looking at anything.
        Until(() => (seal = Window(UINameDict.RechargeTips).Find("tips/model")!.Owner.FindAllBelow<Renderer>()).Length > 0, "the seal can be seen");
        int panel = Window(UINameDict.RechargeTips).Owner.FindAbove<Canvas>()!.SortingOrder;
        Assert.All(seal, part => Assert.True(part.SortingOrder > panel));
        Assert.Equal("136", Window(UINameDict.RechargeTips).Find("tips/fightNum/fightNumText")!.Owner.GetComponent<Text>()!.Value);
        // Nothing closes the window here, it has to go by itself. It is then shown again to try
        // its button, which opens the first offer and closes the teaser.
        Until(() => !Windows.IsOpen(UINameDict.RechargeTips));
        Windows.Show(UINameDict.RechargeTips);
        Steps(3);
        Press(UINameDict.RechargeTips, "tips/CommonButton");
        Steps(3);
        Assert.Equal((true, false), (Windows.IsOpen(UINameDict.RechargeFirstUi), Windows.IsOpen(UINameDict.RechargeTips)));
    }
}
