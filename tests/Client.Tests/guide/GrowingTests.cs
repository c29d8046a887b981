using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the game offers on the way up, played against the practice server.</summary>
public class GrowingTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    static string Offered => Windows.IsShow(UINameDict.GuidePropUI) ? TextOf(Window(UINameDict.GuidePropUI), "name") : "";

    void Come(int level)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"level {level}");
        Until(() => Own.level == level, "the level is there");
    }

    [Fact]
    public void A_hidden_weapon_is_offered_at_the_level_that_it_needs()
    {
        Come(4);
        Server.Run("give 29002024");
        Steps(90);
        Assert.DoesNotContain("Sleeve", Offered);
        Server.Run("level 10");
        Until(() => Offered.Contains("Sleeve bow"), "the bow is offered", 10);
    }

    [Fact]
    public void What_is_found_in_a_dungeon_is_offered_outside()
    {
        Come(12);
        Server.Run("map 106");
        UntilThere(106);
        Server.Run("give 1112012");
        Steps(90);
        Assert.Equal("", Offered);
        Server.Run("map 100");
        UntilThere();
        Until(() => Offered.Contains("boots"), "they are offered", 20);
    }

    static PropVo Worn => PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_EQUIP, 0)!;

    [Fact]
    public void A_better_weapon_is_offered_with_the_levels_of_the_worn_one()
    {
        const uint soldiers = 1101014, captains = 1101024, whetstone = 10013;
        Come(12);
        Server.Run("job 1");
        Server.Run("money 9000");
        Server.Run($"give {soldiers}");
        Until(() => Offered.Contains("Soldier's blade"), "the first is offered");
        Click(Window(UINameDict.GuidePropUI), "btn");
        Until(() => Worn?.propId == soldiers, "it is worn");
        Server.Run($"give {whetstone} 90");
        for (int i = 0; i < 30 && Worn.addLevel < 6; i++)
        {
            new stUpgradeEquipPropertyUserCmd { type = 1, qwThisID = Worn.thisId }.SendCmd();
            Steps(5);
        }
        Server.Run($"give {captains}");
        Until(() => Offered.Contains("Captain's blade"), "the better one is offered");
        var better = PropManager.getInstance().getPropsByPropId(captains)![0];
        Assert.True(PowerCalculator.getPower(better, false) < PowerCalculator.getPower(Worn, false));
        Click(Window(UINameDict.GuidePropUI), "btn");
        Until(() => Windows.IsShow("InheritQuickUI"), "one is asked");
        Click(Window("InheritQuickUI"), "jichengBtn");
        Until(() => Worn.propId == captains, "it is worn");
        Assert.Equal(6, Worn.addLevel);
    }

    [Fact]
    public void Only_those_ways_to_the_next_level_are_named_that_are_open_to_the_player()
    {
        Come(12);
        Assert.Equal(["Daily tasks", "Hunting", "Side tasks"], Ways());
        Server.Run("vip 4");
        Server.Run("stored 500");
        Until(() => Ways().Contains("Saved experience"), "members may take what was put by", 5);

        string[] Ways()
        {
            Windows.Close("QuickLevelUpUI");
            Windows.Show("QuickLevelUpUI");
            return [.. Window("QuickLevelUpUI").Find("Scroll View/Viewport/Content")!.Children.Where(row => row.Owner.Active).Select(row => TextOf(row, "itemName")).Order()];
        }
    }
}
