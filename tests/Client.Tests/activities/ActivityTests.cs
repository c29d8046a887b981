/*
 * Plays the activities of the day against a running server and checks that they begin when their
 * option is sent and end when the player leaves. Come sets the clock, launches, enters and moves
 * the player, so a test calls it before anything else. Press then sends the option, and Leave
 * clicks the button on the side panel. In between the tests step the game with Until and Steps and
 * look at the windows, the state of the own player and the collected complaints.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The activities of the day, from the button with its count-down to the way out of them.</summary>
public class ActivityTests(BuiltContent content) : EnteringTest(content)
{
    const string Panel = "LeftCenterSideBar";
    const int Hunt = 1, Fishing = 2, Watch = 3, Fair = 4;
    /// <summary>
    /// In seconds: it turns a part of a second into hours of the clock and moves the server's clock
    /// ahead.
    /// </summary>
    const int Hour = 3600;

    static UIManager Windows => UIManager.getInstance();

    /// <summary>Enters at an hour of the clock that the game shows.</summary>
    void Come(double hour, string place, DayOfWeek day = DayOfWeek.Tuesday)
    {
        // The clock is set before the launch, so that the game finds the wanted hour when it
        // starts.
        Server.Clock.GoOnTo(day, hour);
        Launch();
        Enter("go");
        UntilThere();
        // Counted before the command, so that a line left by the entering isn't taken for this
        // move.
        int arrivals = Server.Log.Count("3/255", false);
        Server.Run("map " + place);
        Until(() => Server.Log.Count("3/255", false) > arrivals, "the server has moved the player");
        UntilThere(uint.Parse(place.Split(' ')[0]));
        // What was complained about on the way in doesn't count against the activity.
        Complaints.Clear();
    }

    static void Press(int activity) => EventManager.getInstance().Send("EXECUTE_OPT", new CommonOptVo { optType = 8, data = activity });

    void Leave()
    {
        Button? leave = null;
        // The condition also fetches the button: the wait ends only when the panel shows and has
        // one, so leave isn't null after it.
        Until(() => Windows.IsShow(Panel) && (leave = Window(Panel).Find("content")!.Owner.FindBelow<Button>()) != null, "the panel is there");
        leave!.OnPointerClick(new());
        Steps(30);
        Assert.False(Windows.IsShow(Panel));
        Assert.True(Windows.IsShow(UINameDict.Task));
    }

    [Fact]
    public void Whoever_leaves_the_hunt_hunts_no_more()
    {
        // The button has just counted down, and the hunt hasn't been called yet.
        Come(12 - 1.5 / 60, "101 184 60");
        // Come set 11:58:30, and this waits until half a second before noon, 0.5 / 3600 of an
        // hour. The press so falls just before the hunt begins.
        Until(() => DataManager.getInstance().serverDateTime.TimeOfDay.TotalHours > 12 - 0.5 / Hour, "it is time", 200);
        Press(Hunt);
        Until(() => Own.isAutoAttacking(), "the player hunts");
        Leave();
        Assert.False(Own.isAutoAttacking() || Own.IsOnPath);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Whoever_leaves_the_fishing_gets_up()
    {
        Come(18.5, "100 67 37");
        Press(Fishing);
        Until(() => Windows.IsShow("Fishing"), "the player fishes");
        Leave();
        Assert.False(Windows.IsShow("Fishing"));

        // He fishes on while he looks into his bag, and the panel goes with the rod.
        Press(Fishing);
        // The state is awaited along with the panel, because the check after the bag needs both to
        // have been there before.
        Until(() => Own.IsHaveState(StateDict.USTATE_FISHING) && Windows.IsShow(Panel), "the player fishes again");
        Windows.ShowMainFrame(1, 0, 0);
        Until(() => Windows.IsShow(UINameDict.UIFrame), "the bag is open");
        Windows.HideMainFrame();
        Steps(30);
        Assert.True(Own.IsHaveState(StateDict.USTATE_FISHING) && Windows.IsShow("Fishing") && Windows.IsShow(Panel));
        Click(Window("Fishing"), "CloseButton");
        Until(() => !Windows.IsShow(Panel) && Windows.IsShow(UINameDict.Task), "the tasks are back", 5);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void An_activity_leads_out_of_a_dungeon_only_after_a_question()
    {
        Come(18.5, "103");
        Press(Fishing);
        Steps(30);
        Assert.Contains("night fishing", TextOf(Box!.Transform, "Text"));
        // The question alone must not start the activity; only the click on its button does.
        Assert.False(Windows.IsShow(Panel));
        Click(Box!.Transform, "OkBtn");
        Until(() => Windows.IsShow("Fishing"), "the player has gone to the pier", 120);
    }

    [Theory]
    [InlineData("""<opt type="5" way="visit_tomas"/>""")]
    [InlineData("""<opt type="5" way="hunt"/>""")]
    [InlineData("""<opt type="1" ui="Fishing"/>""")]
    public void Another_way_leads_out_of_no_dungeon(string way)
    {
        Come(9, "103");
        // He has to be fighting already, or the last check couldn't show that the refused way left
        // the fight alone.
        Until(() => Own.isAutoAttacking(), "the player fights");
        EventManager.getInstance().Send("EXECUTE_OPT", new CommonOptVo(ConfigXml.Parse(way)));
        Until(() => Windows.GameHintMgr!.HintList.Any(line => line.isShowing() && line.Part<Text>("Hint/Text")!.Value == "Leave this dungeon first"), "he hears why", 5);
        // Time for a transfer that comes late; without it the check of the map could pass too
        // early.
        Steps(90);
        Assert.Equal((103u, true), (GameMain.getInstance().currMapVo!.mapId, Own.isAutoAttacking()));
    }

    [Fact]
    public void The_fair_is_where_a_pedlar_sells_and_he_leaves_with_it()
    {
        const uint pedlar = 1011;
        Come(17.9, "100 88 173", DayOfWeek.Saturday);
        Press(Fair);
        Until(() => Windows.IsShow("Stall"), "he shows what he sells");
        Assert.Equal("Pedlar", TextOf(Window("Stall"), "title"));
        // From 17:54 to 18:54, which is past the end of the fair.
        Server.Clock.Ahead += Hour;
        Until(() => AutoFindTarget.getTargetNpc(pedlar) == null, "he has gone");
    }

    /// <summary>The watch to a crystal, the hunt to wolves that are worth it.</summary>
    [Theory]
    [InlineData(Watch, 14, 5004, 4)]
    [InlineData(Watch, 60, 5004, 4)]
    [InlineData(Hunt, 1, 2002, 10)]
    [InlineData(Hunt, 70, 2008, 10)]
    public void An_activity_leads_to_what_it_is_about(int activity, int level, uint to, int near)
    {
        Come(activity == Watch ? 20.1 : 12.1, "101 100 144", DayOfWeek.Monday);
        Server.Run($"level {level}");
        // The target depends on the level, 2002 for a hunter of level 1 and 2008 at level 70, so
        // the press waits until the client knows it.
        Until(() => Own.level == level);
        Press(activity);
        Until(() => Own.isAutoAttacking(), "the player has come");
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), AutoFindTarget.getTargetNpc(to)!.GetGridPos()), 0, near);
    }
}
