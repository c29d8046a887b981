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
}
