/*
 * Clicks through the skill windows of a client that is logged in to the practice server, and
 * checks levels, prices and what the pages show. A test calls EnterAs first; Page then opens the
 * frame at a tab and returns the page to click on. Answers arrive later, so Until waits for a
 * result, while Steps gives time to things that must not happen. Server.Run changes the player's
 * belongings, level or map from the server's side.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Skills are looked at, raised and learned from in their windows; the practice server decides and takes the price.</summary>
public class SkillWindowTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The first is a main skill and the second one of its sub skills, as the level lookups below
    /// pair them.
    /// </summary>
    const uint Whirl = 102, WideRing = 711;

    static SkillManager Skills => SkillManager.getInstance();
    static Transform Frame => Window("UIFrame");

    void EnterAs(string account)
    {
        Launch();
        Enter(account);
        UntilThere();
        // The closing checks for no complaints then cover only what the test itself does.
        Complaints.Clear();
    }

    /// <summary>
    /// The tab number and the page name must belong together, or the wait for the page fails. The
    /// book is clicked only while the frame is closed, so a second call just changes the tab.
    /// </summary>
    Transform Page(string name, int tab)
    {
        if (!UIManager.getInstance().IsShow("UIFrame")) Click(Window("SkillControl"), "book");
        Until(() => UIManager.getInstance().IsShow("UIFrame") && Frame.Find("tabGroup/tabList/Viewport/Content/UIFrameTabItem_0") != null, "the frame opens");
        Frame.Find($"tabGroup/tabList/Viewport/Content/UIFrameTabItem_{tab}")!.Owner.FindBelow<Toggle>()!.On = true;
        Until(() => Shows(Frame, $"content/{name}(Clone)"), $"{name} shows");
        // The page gets a few steps to settle before anyone reads or clicks it.
        Steps(3);
        return Frame.Find($"content/{name}(Clone)")!;
    }

    [Fact]
    public void A_skill_rises_for_money_as_far_as_its_owner_and_opens_what_makes_it_stronger()
    {
        EnterAs("go");
        var page = Page("SkillUpPage", 1);
        uint money = Own.mainData!.bindMoney, price = 0;
        for (int level = 2; level <= 5; level++)
        {
            // The price is read before the click, because afterwards the text changes to that of
            // the next level. Four rises, from 2 to 5, add up to the sum checked below.
            price += uint.Parse(TextOf(page, "SkillInfo/Money/moneyCost/moneyText"));
            Click(page, "SkillInfo/UpBtn");
            Until(() => TextOf(page, "SkillInfo/Level") == "LV." + level, $"it reaches level {level}");
            // Long enough to see the next price.
            Steps(20);
        }
        // The money is waited for on its own, as it need not change in the same moment as the
        // level.
        Until(() => Own.mainData!.bindMoney == money - price, "it is paid");
        Assert.True(Shows(page, "SkillInfo/subSkill/subSkill0"));
        Assert.Contains("10", TextOf(page, "SkillInfo/nextSkill/lockLv"));

        // At level 5 the button must do nothing more. The request is then sent past the window, to
        // see that the server holds the same limit; a 0 in the fifth byte of its answer is taken
        // as the refusal.
        Click(page, "SkillInfo/UpBtn");
        Steps(45);
        new rqSkillLvUpCmd { mainSkillId = Whirl }.SendCmd();
        Until(() => Server.Log.Frames.Any(f => f.Key == "4/80" && f.Body[4] == 0), "the server refuses what the window doesn't ask for");
        Assert.Equal(5, Skills.getStudySkillData(Whirl)!.data.level);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Pages_of_lore_teach_a_sub_skill_level_by_level()
    {
        EnterAs("go");
        var row = Page("SkillPage", 0).Find("skillInfo/subSkill0")!;
        // The effect marks a sub skill that can be learned now, the added image one whose pages
        // are lacking.
        Assert.Equal((false, true), (Shows(row, "effect"), Shows(row, "addImage")));
        // On the bar, which lies behind the page.
        var arrow = Window(UINameDict.SkillControl).Find("skill1/tempBg/effect")!.Owner;
        Assert.False(arrow.Active);
        Click(row, "iconBg");
        Until(() => UIManager.getInstance().IsShow("SubSkillTips"), "what it lacks is told");

        // Four pages pay for both levels below and leave none over, so the image returns at the
        // end.
        Server.Run("give 1004 4");
        Until(() => Shows(row, "effect"), "it can be learned");
        Assert.True(arrow.Active);
        Click(row, "iconBg");
        // The next level costs more, and hasn't been seen yet.
        Click(row, "iconBg");
        Until(() => Skills.getSubSkillStudyLevel(Whirl, WideRing) == 1 && Shows(row, "effect"), "it is learned");
        // The first click only brings up the new cost, so the level is still 1 after 20 steps. The
        // next click raises it.
        Click(row, "iconBg");
        Steps(20);
        Assert.Equal(1, Skills.getSubSkillStudyLevel(Whirl, WideRing));
        Click(row, "iconBg");
        Until(() => Skills.getSubSkillStudyLevel(Whirl, WideRing) == 2 && Shows(row, "addImage"), "it rises, and the pages are gone");
        Assert.False(arrow.Active);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(Town)]
    [InlineData(Field)]
    public void Whoever_lacks_pages_of_lore_is_led_to_the_one_who_sells_them(uint from)
    {
        EnterAs("go");
        // The account already enters in the town, so only the other case needs a change of map.
        if (from != Town) Server.Run($"map {from}");
        UntilThere(from);
        Click(Page("SkillPage", 0).Find("skillInfo/subSkill0")!, "addImage");
        Until(() => UIManager.getInstance().IsShow(UINameDict.GuideQuickBuy), "the ways to them show");
        // Single fails unless exactly one of the ways has this title, and the click is handed
        // straight to that entry.
        Window(UINameDict.GuideQuickBuy).Owner.FindAllBelow<GuideQuickRender>().Single(way => ((PropGetWayVo)way.BaseData!).titleDesc.StartsWith("Tomas", StringComparison.Ordinal)).OnPointerClick(new());
        // The wait includes the way to the seller, and the frame must have closed by then.
        Until(() => UIManager.getInstance().IsShow("Stall"), "he shows what he sells");
        Assert.Equal("Tomas", TextOf(Window("Stall"), "title"));
        Assert.False(UIManager.getInstance().IsShow("UIFrame"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_new_rank_of_rage_is_celebrated_and_has_its_page()
    {
        EnterAs("go");
        Server.Run("level 20");
        // Nothing is clicked before this; the rise in level alone has to open the page.
        Until(() => UIManager.getInstance().IsShow("UIFrame") && Shows(Frame, "content/RankUpPage(Clone)/okButton"), "the new rank shows itself");
        Click(Frame, "content/RankUpPage(Clone)/okButton");
        // Page decides by whether the frame is shown, so the frame must be closed before the next
        // call.
        Until(() => !UIManager.getInstance().IsShow("UIFrame"), "it closes");
        Steps(45);
        Assert.StartsWith("2", TextOf(Page("RagePage", 3), "nameBg/rankText"));
        Assert.True(Shows(Page("PassivePage", 4), "Scroll View/Viewport/Content"));
        Assert.Empty(Complaints);
    }
}
