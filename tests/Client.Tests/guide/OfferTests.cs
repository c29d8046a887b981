/*
 * Drives the guide manager by events and window clicks, and reads which item the offer window
 * shows. Put lays an item into the holdings kept in Lua. A test then either announces it with an
 * event and calls tryTirrigerGuide, so that the manager chooses, or sends a ready offer with
 * Offer. Steps must run before Offered or Shown is read. Pressing CloseButton declines and
 * pressing btn accepts. The server's answer to an acceptance is played by the test itself, through
 * further calls of Put and Tell.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the game offers the player to wear or to use.</summary>
[Collection("Game")]
public class OfferTests : ScriptedWindowTest, IClassFixture<BuiltContent>
{
    const uint Chest = 1003, PlainHelmet = 1107014, GoodHelmet = 1107024, FineHelmet = 1107034, Coat = 1109012;
    const string Window = UINameDict.GuidePropUI;

    /// <summary>
    /// Counts up in Put, so that each item of a test has its own thisId, beginning at 1. The test
    /// framework builds a new instance for each test, so the count starts afresh.
    /// </summary>
    uint things;

    public OfferTests(BuiltContent content) : base(content)
    {
        me.roleVo!.type = 1;
        GuideManager.getInstance().onLoadConfig();
    }

    /// <summary>
    /// Sends no guide event itself, so a test that wants an item announced has to call Tell or
    /// Offer with the result.
    /// </summary>
    PropVo Put(uint kind, GridType grid = GridType.GRIDTYPE_COMMON, uint count = 1)
    {
        var row = GameTblManager.getInstance().getPropBaseVo(kind)!;
        var item = new PropVo { propId = kind, num = count, thisId = ++things };
        // A worn piece lies at its table place less one, so pos 1 gives y 0. Anything else takes
        // its running number, so no two of them share a cell.
        item.propPos = new() { gridType = (uint)grid, y = grid == GridType.GRIDTYPE_EQUIP ? row.pos - 1 : (int)things };
        // The text is a chunk that returns a function. That function is the first result, and its
        // reference is released when Put ends.
        using var put = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText("""return function(item) require("Data/bag/holdings"):put(item) end""", "test")[0]!;
        put.Call(item);
        return item;
    }

    static void Tell(string name, object? data = null) => EventManager.getInstance().Send(name, data);
    /// <summary>
    /// Skips the manager's own search: the caller fixes the kind of guide, and the buffer holds
    /// just this one item.
    /// </summary>
    static void Offer(GuideType kind, PropVo item) => Tell(GuideEvent.DO_CUR_GUIDE, new GuideBufferVo { type = (int)kind, data = [item] });

    /// <summary>
    /// Tells apart pieces of the same kind, whose names are equal. It needs a current guide with at
    /// least one item.
    /// </summary>
    static uint Shown => GuideManager.getInstance().guideVo.data![0].thisId;
    /// <summary>
    /// While the window is hidden no name is read, and the fallback stands for "nothing is
    /// offered".
    /// </summary>
    string Offered => ui.IsShow(Window) ? Word(Window, "name") : "";

    [Fact]
    public void Only_what_is_better_than_the_worn_piece_waits_to_be_offered()
    {
        Put(GoodHelmet, GridType.GRIDTYPE_EQUIP);
        // Measured against the worn good helmet, the plain and the equal one drop out. The fine
        // one is better and the coat's place is empty, so of six announced kinds two are offered.
        foreach (var kind in new[] { PlainHelmet, GoodHelmet, FineHelmet, Coat, 1001u, 1201012u }) Tell(GuideEvent.ADD_PROP_GUIDE, Put(kind));
        // The own body is there now.
        GuideManager.getInstance().tryTirrigerGuide();
        Steps(3);
        Assert.Contains("Fine helmet", Offered);
        // Worn before the window is closed, so that the next choice finds the helmet's place taken
        // by an equal piece and goes on to the coat.
        Put(FineHelmet, GridType.GRIDTYPE_EQUIP);
        Press(Window, "CloseButton");
        Steps(3);
        Assert.Contains("Leather coat", Offered);
        Press(Window, "CloseButton");
        Steps(3);
        Assert.Equal("", Offered);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Equipment_shows_before_chests_and_more_chests_join_the_first()
    {
        Offer(GuideType.GUIDE_PROP_USE, Put(Chest, count: 2));
        Steps(3);
        Offer(GuideType.GUIDE_PROP_USE, Put(Chest, count: 3));
        // The two stacks have different thisIds, yet they join into one offer: 2 + 3 = 5.
        Assert.Equal(5u, Node(Window, "itemData").FindBelow<UIItemRender>()!.getPropVo()!.num);
        Offer(GuideType.GUIDE_WEAR_EQUIP, Put(FineHelmet));
        Steps(3);
        Assert.Contains("Fine helmet", Offered);
        // What is gone is offered no longer.
        Tell(GuideEvent.DEL_PROP_GUIDE, GuideManager.getInstance().guideVo.data![0]);
        Steps(3);
        // No button was pressed. Deleting the shown helmet is enough to bring back the chest offer
        // that it had pushed aside.
        Assert.Contains("Wooden chest", Offered);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(1045, PlainHelmet)]
    [InlineData(1001011, 1101012)]
    public void A_second_lantern_or_wedding_ring_marks_no_bag_whatever_equipment_shares_the_number_of_its_place(uint kind, uint equipment)
    {
        me.roleVo!.level = 30;
        Put(kind);
        Assert.Equal(1, Marked());
        // With the same kind in the grid of special items the carried one improves nothing, so the
        // mark falls from 1 to 0.
        Put(kind, GridType.GRIDTYPE_SPECIALITEM);
        Assert.Equal(0, Marked());
        // This piece goes to a different grid. The mark has to stay 0, which fails if places are
        // compared by number without their grid.
        Put(equipment, GridType.GRIDTYPE_EQUIP);
        Assert.Equal(0, Marked());

        static int Marked()
        {
            // The check runs before each reading, so that the value reflects what Put has just
            // changed.
            GuideManager.getInstance().checkEquipReplace(null);
            return GamePromptMarkManager.getInstance().getConditionValue("EquipRepalce");
        }
    }

    [Fact]
    public void Of_several_pieces_for_one_place_the_best_shows_first()
    {
        // The fine helmet is neither the first nor the last of the helmets to arrive, so the order
        // of arrival alone can't bring it to the front.
        foreach (var kind in new[] { Coat, PlainHelmet, FineHelmet, GoodHelmet }) Tell(GuideEvent.ADD_PROP_GUIDE, Put(kind));
        GuideManager.getInstance().tryTirrigerGuide();
        Steps(3);
        Assert.Contains("Leather coat", Offered);
        Press(Window, "CloseButton");
        Steps(3);
        Assert.Contains("Fine helmet", Offered);
        Put(FineHelmet, GridType.GRIDTYPE_EQUIP);
        Press(Window, "CloseButton");
        Steps(3);
        Assert.Equal("", Offered);
        Assert.Empty(Complaints);
    }

    /// <summary>These are found with attributes of their own.</summary>
    [Theory]
    [InlineData(GuideEvent.ADD_NEWPROP_GUIDE, 106002024, GridType.GRIDTYPE_HORSE_EQUIP_BAG, GridType.GRIDTYPE_HORSE_EQUIP, PropEvent.UPDATE_HORSE_EQUIP, 2, 5, 17)]
    [InlineData(GuideEvent.ADD_PROP_GUIDE, 29002024, GridType.GRIDTYPE_HIDDEN_EQUIP_BAG, GridType.GRIDTYPE_SPECIALITEM, PropEvent.UPDATE_SPECIALITEM, 5, 30, 90)]
    public void The_finest_piece_of_a_kind_keeps_its_offer_when_a_plainer_one_is_put_on(
        string found, uint kind, GridType carried, GridType worn, string change, int type, uint fine, uint finest)
    {
        // Without values the list of attributes is empty, which makes this the plainest piece of
        // the three.
        var plain = Find();
        GuideManager.getInstance().tryTirrigerGuide();
        Steps(3);
        Assert.Equal(plain.thisId, Shown);
        Find(fine);
        // Carries both values, for instance 5 and 17 against the single 5 of the piece before it.
        // All three share one kind, so only the attributes can rank them.
        var best = Find(fine, finest);
        Press(Window, "btn");
        Steps(3);
        Assert.Equal(best.thisId, Shown);

        // The server answers.
        Tell(GuideEvent.DEL_PROP_GUIDE, plain);
        // The worn copy has no attributes, like the plain piece that was accepted. The event then
        // makes the manager compare again, and the best piece has to keep its offer.
        Put(kind, worn);
        Tell(change);
        Steps(3);
        Assert.Equal(best.thisId, Shown);
        Press(Window, "btn");
        Steps(3);
        // The middle piece was never put on or deleted, but once the best is accepted it isn't
        // worth an offer.
        Assert.Equal("", Offered);
        Assert.Empty(Complaints);

        PropVo Find(params uint[] values)
        {
            var item = Put(kind, carried);
            // Set before the event goes out, so that the manager already sees the attributes when
            // it hears of the piece.
            item.epicProp = new() { propertyList = [.. values.Select(value => new ObjRandomPropVo { pType = type, pValue = value })] };
            Tell(found, item);
            return item;
        }
    }

    [Fact]
    public void Whoever_declines_a_hidden_weapon_isnt_offered_a_plainer_one_found_meanwhile()
    {
        const uint darts = 29002024;
        var fine = Put(darts, GridType.GRIDTYPE_HIDDEN_EQUIP_BAG);
        fine.epicProp = new() { propertyList = [new ObjRandomPropVo { pType = 5, pValue = 30 }] };
        Tell(GuideEvent.ADD_PROP_GUIDE, fine);
        GuideManager.getInstance().tryTirrigerGuide();
        Steps(3);
        Assert.Equal(fine.thisId, Shown);
        // Found while the better one is still shown. Declining that one has to settle this one
        // too, although nothing is worn.
        Tell(GuideEvent.ADD_PROP_GUIDE, Put(darts, GridType.GRIDTYPE_HIDDEN_EQUIP_BAG));
        Press(Window, "CloseButton");
        Steps(3);
        Assert.Equal("", Offered);
    }

    [Fact]
    public void Nothing_worse_is_put_on_while_or_after_the_better_piece_goes_to_the_body()
    {
        Offer(GuideType.GUIDE_WEAR_EQUIP, Put(FineHelmet));
        Offer(GuideType.GUIDE_WEAR_EQUIP, Put(GoodHelmet));
        Steps(3);
        Assert.Contains("Fine helmet", Offered);
        // The server hasn't answered yet.
        Press(Window, "btn");
        Steps(3);
        // Nothing lies in the worn grid yet, so the good helmet can only be held back by the fine
        // one that was just accepted.
        Assert.Equal("", Offered);

        // Something as good is put on out of the bag.
        Put(PlainHelmet, GridType.GRIDTYPE_EQUIP);
        Tell(PropEvent.UPDATE_ROLE_EQUIP);
        // The update event has ended the wait for the fine helmet. What counts now is the worn
        // plain one, and the good one beats it.
        Offer(GuideType.GUIDE_WEAR_EQUIP, Put(GoodHelmet));
        Steps(3);
        Assert.Contains("Good helmet", Offered);
        Put(GoodHelmet, GridType.GRIDTYPE_EQUIP);
        Tell(PropEvent.UPDATE_ROLE_EQUIP);
        Steps(3);
        Assert.Equal("", Offered);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_seal_is_offered_and_not_the_wax_that_only_it_can_use()
    {
        const uint seal = 9762, wax = 9763;
        Put(wax);
        Look();
        Assert.Equal("", Offered);
        Put(seal);
        Look();
        Assert.Contains("Harbour seal", Offered);

        void Look()
        {
            // No event announces the seal or the wax here. This update has to look through the
            // holdings before the guide is triggered.
            EquipDataManager.getInstance().onUpdateSealGuide();
            GuideManager.getInstance().tryTirrigerGuide();
            Steps(3);
        }
    }

    [Fact]
    public void Only_what_puts_itself_on_counts_down_and_it_goes_before_what_waits()
    {
        const uint seal = 9762, lantern = 1045, bridle = 106002024;
        foreach (uint kind in new[] { seal, lantern, bridle })
        {
            me.roleVo!.level = 30;
            Tell(GuideEvent.ADD_NEWPROP_GUIDE, Put(kind));
            GuideManager.getInstance().tryTirrigerGuide();
            // These 900 steps give a countdown time to show itself or to run out. The offer must
            // still stand afterwards, without a bracket in its label.
            Steps(45 * 20);
            Assert.DoesNotContain("(", Word(Window, "btn/Label"));
            // Remembered so that the same offer can be recognised when it returns after the helmet
            // is declined.
            string waits = Offered;
            Offer(GuideType.GUIDE_WEAR_EQUIP, Put(FineHelmet));
            Steps(3);
            Assert.Contains("Fine helmet", Offered);
            Assert.Equal("Wear(15s)", Word(Window, "btn/Label").Replace(" ", ""));
            Press(Window, "CloseButton");
            Steps(3);
            Assert.Equal(waits, Offered);
            Press(Window, "CloseButton");
            Steps(45 * 3);
        }
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_hint_to_an_offer_waits_with_it_for_the_news_that_go_first()
    {
        Offer(GuideType.GUIDE_WEAR_EQUIP, Put(FineHelmet));
        Steps(3);
        // The hint points at the button of the offer window, which ties it to that offer.
        ui.Show(UINameDict.GuideSelect, new GuideSelectVo { targetTransform = (RectNode)Node(Window, "btn").Transform });
        Steps(3);
        var hint = ui.getUiGameObjectByName(UINameDict.GuideSelect)!.GetComponent<FadeGroup>()!;
        Assert.Equal(1, hint.Alpha);
        ui.Show("GetItemShow", Put(Chest));
        Steps(3);
        // The hint is only faded out: the component fetched before is still there, with its alpha
        // gone from 1 to 0.
        Assert.Equal(0, hint.Alpha);
    }
}
