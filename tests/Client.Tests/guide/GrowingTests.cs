/*
 * Plays a character against the practice server and checks which items the game offers to put on,
 * what it promises they will add, and which ways to the next level it names. Come enters the world
 * and sets a level; server commands then give items, and Until waits for the client to catch up,
 * since the answers arrive later. The total power before and after a change is the yardstick for
 * what an item really gave.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the game offers on the way up, played against the practice server.</summary>
public class GrowingTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    // Whatever one has got shows first, in the same place.
    static string Offered => Windows.IsShow(UINameDict.GuidePropUI) && !Windows.IsShow(UINameDict.GetItemShow) ? TextOf(Window(UINameDict.GuidePropUI), "name") : "";

    /// <summary>
    /// Waits for the client's own level, because the command only asks the server for it.
    /// </summary>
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
        // An absence can't be waited for, so the test lets enough steps pass for an offer to have
        // appeared.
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
        // The boots are held back for as long as the player is in map 106, and must be remembered
        // until map 100.
        Steps(90);
        Assert.Equal("", Offered);
        Server.Run("map 100");
        UntilThere();
        Until(() => Offered.Contains("boots"), "they are offered", 20);
    }

    /// <summary>
    /// The weapon in place 0 of the worn gear. It can be null before something is put on, whatever
    /// the exclamation mark says, hence the check for null in the first wait.
    /// </summary>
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
        // Ends at level 6 or after thirty tries. Falling short is not reported here but by the
        // comparison with 6 at the end.
        for (int i = 0; i < 30 && Worn.addLevel < 6; i++)
        {
            new stUpgradeEquipPropertyUserCmd { type = 1, qwThisID = Worn.thisId }.SendCmd();
            Steps(5);
        }
        Server.Run($"give {captains}");
        Until(() => Offered.Contains("Captain's blade"), "the better one is offered");
        var better = PropManager.getInstance().getPropsByPropId(captains)![0];
        // As it is, the new blade is weaker than the sharpened one. The offer is right only
        // because the levels can be carried over.
        Assert.True(PowerCalculator.getPower(better, false) < PowerCalculator.getPower(Worn, false));
        // Counted beforehand, since the player may already own bread; only a rise shows that the
        // gift has arrived.
        uint bread = PropManager.getInstance().getPropNumByPropId(1001);
        Click(Window(UINameDict.GuidePropUI), "btn");
        Until(() => Windows.IsShow("InheritQuickUI"), "one is asked");
        Server.Run("give 1001");
        Until(() => PropManager.getInstance().getPropNumByPropId(1001) > bread, "bread is found");
        // A new item arriving in the meantime must not close the open question.
        Assert.True(Windows.IsShow("InheritQuickUI"));
        Click(Window("InheritQuickUI"), "jichengBtn");
        Until(() => Worn.propId == captains, "it is worn");
        // The six levels have moved to the new blade.
        Assert.Equal(6, Worn.addLevel);
    }

    [Fact]
    public void Power_changes_as_promised_also_when_a_suit_falls_apart()
    {
        const uint soldiers = 1101014, captains = 1101024, helmet = 1107014, pauldrons = 1008014, darts = 29002013, bow = 29002024;
        Come(12);
        foreach (string line in new[] { "job 1", "money 9000", "give 10016 3", "give 10013 9" }) Server.Run(line);
        // Puts on three pieces and binds each to the suit. The next piece waits until the server
        // has confirmed both the kind and the suit level, so the power measured later includes the
        // whole suit.
        foreach (var (kind, place) in new[] { (soldiers, 0), (helmet, 6), (pauldrons, 7) })
        {
            Server.Run($"give {kind}");
            Until(() => Last(kind) != null, "it is found");
            PropManager.getInstance().SwapProp(Last(kind)!, (int)GridType.GRIDTYPE_EQUIP, place);
            new stUpgradeEquipPropertyUserCmd { type = 7, qwThisID = Last(kind)!.thisId }.SendCmd();
            Until(() => PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_EQUIP, place) is { suitLevel: 1 } worn && worn.propId == kind, "it belongs to the suit");
        }

        // Sharper than the worn one, but without its bond.
        Server.Run($"give {soldiers}");
        // Last also finds the worn blade, so a different id is the sign that the second one has
        // come.
        Until(() => Last(soldiers)!.thisId != Worn.thisId, "another is found");
        new stUpgradeEquipPropertyUserCmd { type = 1, qwThisID = Last(soldiers)!.thisId }.SendCmd();
        Until(() => Last(soldiers)!.addLevel == 1, "it is sharper");
        // An empty name means no mark: one level doesn't make up for the lost bond.
        Assert.Equal("", PropManager.getInstance().getCompareImgName(Last(soldiers)!));

        Server.Run($"give {captains}");
        Until(() => Last(captains) != null, "a better kind is found");
        PropUseOrEquipManager.getInstance().useProp(Last(captains)!, 1, true, 0);
        Until(() => Windows.IsShow("InheritQuickUI"), "one is asked");
        // Widened to long before the subtraction, so that a loss would come out negative.
        long promised = (long)PowerCalculator.getPower(Last(captains)!, false) - PowerCalculator.getPower(Worn, false);
        Assert.Contains($"+{promised}<", TextOf(Window("InheritQuickUI"), "asItIs"));
        // The number shown in the question must be the change that really happens, including what
        // the broken suit takes away.
        Changes(promised, () => Click(Window("InheritQuickUI"), "chuandaiBtn"));

        foreach (uint kind in new[] { bow, darts })
        {
            Server.Run($"give {kind}");
            Until(() => Last(kind) != null, "it is found");
            // Empty for the first weapon, which then counts in full; the second adds only its
            // difference to the first.
            var before = PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_SPECIALITEM, 1);
            Changes((long)PowerCalculator.getScore(Last(kind)!) - (before == null ? 0 : PowerCalculator.getScore(before)), () => PropUseOrEquipManager.getInstance().useProp(Last(kind)!, 1, true, 0));
        }

        // The highest id is taken as the newest item; the result is null while there is none of
        // that kind.
        static PropVo? Last(uint kind) => PropManager.getInstance().getPropsByPropId(kind)?.MaxBy(item => item.thisId);
        // Measures the total before and after wearing and allows one point either way. The twenty
        // steps leave time for the server's answer.
        void Changes(long by, Action wear)
        {
            long power = (long)MainPlayerFightVo.GetTotalFight();
            wear();
            Steps(20);
            Assert.InRange((long)MainPlayerFightVo.GetTotalFight() - power, by - 1, by + 1);
        }
    }

    [Fact]
    public void Better_gear_is_offered_and_gives_all_that_it_was_born_with()
    {
        const uint bridle = 106002024, carried = 12, worn = 13;
        Come(12);
        // Half of the attributes are in each: ten without any are no chance.
        for (int i = 0; i < 10; i++) Server.Run($"give {bridle}");
        Until(() => In(carried).Count == 10 && Offered.Contains("Silver bridle"), "it is offered");
        Assert.Equal(1, GamePromptMarkManager.getInstance().getConditionValue("BetterGearHorse"));
        Assert.Contains(In(carried), item => item.epicProp!.jiPinStar > 0);
        // Each star stands for one attribute that has a value.
        Assert.All(In(carried), item => Assert.Equal(item.epicProp!.jiPinStar, item.epicProp.propertyList.Count(own => own.isHaveValue())));
        // Taken while nothing of this kind is worn, so the whole gain can be compared with one
        // piece.
        long before = (long)MainPlayerFightVo.GetTotalFight();
        // Offers may follow one another as better pieces turn up; the loop accepts them until none
        // is left.
        while (Offered.Contains("Silver bridle"))
        {
            Click(Window(UINameDict.GuidePropUI), "btn");
            Steps(20);
        }
        var best = Assert.Single(In(worn));
        // The worn piece is added to the list, since it has left the carried ones; none of the
        // others may score higher.
        Assert.Equal(In(carried).Append(best).Max(PowerCalculator.getScore), PowerCalculator.getScore(best));
        Assert.Equal(0, GamePromptMarkManager.getInstance().getConditionValue("BetterGearHorse"));
        // The gain equals the power of the last piece alone, so pieces worn in between leave
        // nothing behind.
        Assert.InRange((long)MainPlayerFightVo.GetTotalFight() - before, PowerCalculator.getPower(best, false) - 1, PowerCalculator.getPower(best, false) + 1);

        static List<PropVo> In(uint grid) => PropManager.getInstance().getPropListValueByGridType(grid) ?? [];
    }

    [Fact]
    public void Only_those_ways_to_the_next_level_are_named_that_are_open_to_the_player()
    {
        Come(12);
        // At level 12 without membership, saved experience is missing from the list.
        Assert.Equal(["Daily tasks", "Hunting", "Side tasks"], Ways());
        Server.Run("vip 4");
        Server.Run("stored 500");
        Until(() => Ways().Contains("Saved experience"), "members may take what was put by", 5);

        // Closes and reopens the window so that its rows are built from the present state. Hidden
        // rows are left out, and the sorting makes the comparison independent of their order on
        // the screen.
        string[] Ways()
        {
            Windows.Close("QuickLevelUpUI");
            Windows.Show("QuickLevelUpUI");
            return [.. Window("QuickLevelUpUI").Find("Scroll View/Viewport/Content")!.Children.Where(row => row.Owner.Active).Select(row => TextOf(row, "itemName")).Order()];
        }
    }
}
