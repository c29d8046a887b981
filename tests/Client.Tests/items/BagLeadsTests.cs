/*
 * Follows the bag's tips, offers and questions from a press to what the server makes of it.
 * Explain opens the tip of a carried thing and Press or Answer pushes a button there, with a few
 * frames after it for the windows to react. What the server must answer is awaited with Until,
 * mostly by looking at what the bag still holds. The tests run one long story each, so a later
 * step builds on the money, stacks and worn pieces left by the earlier ones.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the bag tells of things that bring something else, and where it leads.</summary>
public class BagLeadsTests(BuiltContent content) : EnteringTest(content)
{
    const uint Chest = 1003, Book = 1011, Soul = 1012, SeaLegs = 733, Seal = 9762, Wax = 9763;
    const string Tips = UINameDict.ItemToolTips;

    static UIManager Windows => UIManager.getInstance();
    /// <summary>
    /// Gives the first stack of a kind in the bag, or null when there is none. With several stacks,
    /// null therefore means that all of them are gone.
    /// </summary>
    static PropVo? Carried(uint kind) => PropManager.getInstance().getPropListValueByGridType(1)?.Find(item => item.propId == kind);

    void Explain(uint kind)
    {
        ToolTipsManager.ShowPropTips(Carried(kind));
        Steps(3);
    }

    void Press(string window, string path)
    {
        Click(Window(window), path);
        Steps(3);
    }

    [Fact]
    public void Books_souls_boxes_and_deeds_are_reached_from_the_bag()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in new[] { $"give {Book}", $"give {Soul}", $"give {Chest} 25", "gold 100" }) Server.Run(line);
        Until(() => Carried(Soul) != null && PropManager.getInstance().getPropNumByPropId(Chest) == 25);

        Explain(Book);
        Press(Tips, "item/buttons/skill");
        Assert.Equal("Sea legs", TextOf(Window(UINameDict.HeavenSkillTips), "baseGroup/name"));
        Explain(Book);
        Press(Tips, "item/buttons/use");
        Until(() => SkillManager.getInstance().isSkillStudy(SeaLegs) && Carried(Book) == null, "the book is read");

        Explain(Soul);
        Press(UINameDict.HunLingPoTips, "use");
        Until(() => Own.getRoleVo()!.sculpt.fightSoulId == 1, "the soul is there");

        // Both stacks go at once, but for one box.
        Explain(Chest);
        Press(Tips, "item/buttons/many");
        Press("PropMutileUse", "sub");
        Press("PropMutileUse", "btn");
        // The choice starts at all 25 boxes; one press on sub makes it 24, which leaves one.
        Until(() => PropManager.getInstance().getPropNumByPropId(Chest) == 1, "24 boxes are open");
        Assert.False(Windows.IsShow("PropMutileUse"));

        Server.Run("level 10");
        Until(() => Windows.IsShow(UINameDict.AchievePop), "a note of the new level");
        // The handler is called directly with an empty event, as a press on the note would do.
        Window(UINameDict.AchievePop).Find("render(Clone)")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
        Until(() => Window("UIFrame").Find("content/DeedsPage(Clone)") is { Owner.ActiveInScene: true }, "the deeds");
        // Level 10 completes the third row and not yet the fourth, so both sides of the limit are
        // checked.
        Assert.True(Shows(Window("UIFrame"), "content/DeedsPage(Clone)/panel/rows/row3/done") && !Shows(Window("UIFrame"), "content/DeedsPage(Clone)/panel/rows/row4/done"));
    }

    [Fact]
    public void A_seal_without_wax_leads_to_the_shop()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"give {Seal}");
        Server.Run("gold 100");
        Until(() => Carried(Seal) != null);
        Until(() => Offered(), "the seal is offered");
        Windows.Show("AddEquipSealUI");
        Press("AddEquipSealUI", "btnUp");
        Until(() => Carried(Seal) == null, "the seal is worn");
        Until(() => !Offered(), "and offered no longer");
        // Its button means something else now, and rests until that can be read.
        Steps(30);
        Press("AddEquipSealUI", "btnUp");
        // With no wax carried, the second press brings up the quick purchase instead of sealing;
        // its first entry leads on to the shop.
        Window(UINameDict.GuideQuickBuy).Owner.FindAllBelow<GuideQuickRender>().First().OnPointerClick(new());
        Until(() => Windows.IsShow("UIMall"), "diamonds buy wax");
        Press("UIMall", Offer("UIMall", Wax) + "/buy");
        Until(() => Carried(Wax) != null);

        // True only when the seal is first in the list of offers. A list that is null or empty
        // doesn't match, so no check is needed before.
        static bool Offered() => GuideManager.getInstance().guideVo.data is [{ propId: Seal }, ..];
    }

    const uint Blade = 1101014, Bread = 1001, Boots = 1112012, Parcel = 1006, Ruby = 120101, GoodRuby = 120104;

    void Answer(string button)
    {
        Click(Box!.Transform, button);
        Steps(6);
    }

    [Fact]
    public void Precious_things_and_stacks_go_only_after_a_question_that_names_the_price()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in new[] { $"give {Blade}", $"give {Bread} 34", $"give {Boots}", $"give {Boots}", $"give {Seal}", $"give {Ruby}", $"give {GoodRuby}", $"give {Parcel} 3", "gold 200" }) Server.Run(line);
        Until(() => Carried(Parcel) != null && Own.mainData!.gold >= 200);
        // Read before any sale. The exact sum further down thus also shows that the cancelled sale
        // of the blade paid nothing.
        var money = Own.mainData!.bindMoney;

        Explain(Seal);
        // The seal can't be sold, so its tip has no such button.
        Assert.False(Shows(Window(Tips), "item/buttons/sell"));

        // Better than the worn one
        Explain(Blade);
        Press(Tips, "item/buttons/sell");
        Assert.StartsWith("Sell Soldier's blade for 60 silver?", TextOf(Box!.Transform, "Text"));
        Answer("CancelBtn");
        Assert.NotNull(Carried(Blade));
        Explain(Bread);
        Press(Tips, "item/buttons/sell");
        Assert.NotNull(Box);
        // It was about fewer.
        Server.Run($"give {Bread}");
        Until(() => Box == null, "the question goes");
        Explain(Bread);
        Press(Tips, "item/buttons/sell");
        // 34 were given and one more came while the question was open; the other 5 of the 40 were
        // there from the start. At 2 silver apiece that makes 80.
        Assert.Equal("Sell 40 × Bread for 80 silver?", TextOf(Box!.Transform, "Text"));
        Answer("OkBtn");
        Assert.Equal((null, money + 80), (Carried(Bread), Own.mainData.bindMoney));

        // One pair of boots is worn, with the better gem; the other has one too.
        var worn = Carried(Boots)!;
        PropUseOrEquipManager.getInstance().useProp(worn, 1, false, 0);
        Steps(6);
        // The array is built after the first pair has left the bag, so Carried gives the second
        // pair here. Type 2 of the request sets the gem named by param into the piece named by
        // qwThisID.
        foreach (var (boots, gem) in new[] { (worn, GoodRuby), (Carried(Boots)!, Ruby) })
        {
            new stUpgradeEquipPropertyUserCmd { type = 2, qwThisID = boots.thisId, param = Carried(gem)!.thisId }.SendCmd();
            Until(() => Carried(gem) == null, "the gem is set");
        }
        Explain(Boots);
        Press(Tips, "item/buttons/sell");
        Assert.EndsWith("gems come back.</color>", TextOf(Box!.Transform, "Text"));
        Answer("CancelBtn");

        // Nothing pays by itself, however long one looks at it.
        GuideManager.getInstance().guideVo.closeTime = 1;
        Windows.Show("PropMutileUse", new List<PropVo> { Carried(Parcel)! });
        Steps(90);
        Assert.Equal(3u, Carried(Parcel)!.num);
        Windows.Close("PropMutileUse");
        Explain(Parcel);
        Press(Tips, "item/buttons/many");
        // Three parcels at 60 diamonds. One press on sub then leaves two to be opened, and the
        // third stays in the bag.
        Assert.Equal("For 180 diamonds", TextOf(Window("PropMutileUse"), "btn/Text"));
        Press("PropMutileUse", "sub");
        Press("PropMutileUse", "btn");
        Until(() => Carried(Parcel) is { num: 1 }, "two parcels are open");
        // The button has already named the price, so no further question comes up.
        Assert.Null(Box);
    }
}
