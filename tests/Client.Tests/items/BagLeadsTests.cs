using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the bag tells of things that bring something else, and where it leads.</summary>
public class BagLeadsTests(BuiltContent content) : EnteringTest(content)
{
    const uint Chest = 1003, Book = 1011, Soul = 1012, SeaLegs = 733, Seal = 9762, Wax = 9763;
    const string Tips = UINameDict.ItemToolTips;

    static UIManager Windows => UIManager.getInstance();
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
        Until(() => PropManager.getInstance().getPropNumByPropId(Chest) == 1, "24 boxes are open");
        Assert.False(Windows.IsShow("PropMutileUse"));

        Server.Run("level 10");
        Until(() => Windows.IsShow(UINameDict.AchievePop), "a note of the new level");
        Window(UINameDict.AchievePop).Find("render(Clone)")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
        Until(() => Window("UIFrame").Find("content/DeedsPage(Clone)") is { Owner.ActiveInScene: true }, "the deeds");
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
        Windows.Show("AddEquipSealUI");
        Press("AddEquipSealUI", "btnUp");
        Until(() => Carried(Seal) == null, "the seal is worn");
        Press("AddEquipSealUI", "btnUp");
        Window(UINameDict.GuideQuickBuy).Owner.FindAllBelow<GuideQuickRender>().First().OnPointerClick(new());
        Until(() => Windows.IsShow("UIMall"), "diamonds buy wax");
        Press("UIMall", "list/rows/row1/buy");
        Until(() => Carried(Wax) != null);
    }
}
