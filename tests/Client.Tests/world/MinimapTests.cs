/*
 * Plays through the small and the large map with a running client and a practice server. Each test
 * launches, enters and waits until the player is there, then acts through windows, server commands
 * or scripts. Results arrive some frames later, so Until polls for them, while plain asserts check
 * what must already hold. The static helpers look the window up anew at each use and so remain
 * valid after a change of map.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The map in the corner and the large one, in the practice world.</summary>
public class MinimapTests(BuiltContent content) : EnteringTest(content)
{
    const string Picture = "miniMain/bkImg/mapImg";

    static RectNode Land => (RectNode)Window("MiniMap").Find(Picture)!;

    /// <summary>
    /// Size of one map cell in units of the picture; dividing a dot's position by it gives the
    /// cell, whatever the size of the map.
    /// </summary>
    static Vector2 CellSize => Land.Size / new Vector2(GameMain.getInstance().currMapVo!.tileCol, GameMain.getInstance().currMapVo!.tileRow);

    /// <summary>Whoever has a dot: in which colour, and on which cell.</summary>
    static string[] Dots => [.. Land.Children.Where(dot => dot.Name == "mapElementIcon(Clone)")
        .Select(dot => $"{dot.GetComponent<Image>()!.Color.ToHex()[..6]} {((RectNode)dot).AnchoredPosition / CellSize:0}").Order()];

    [Fact]
    public void The_map_shows_the_place_and_its_people_and_leads_to_the_ferrywoman()
    {
        Launch();
        Enter("go");
        UntilThere();
        var window = Window("MiniMap");
        Assert.Equal(("Harbour Town", "88,173"), (TextOf(window, "MapNameBk/Mapname"), TextOf(window, "coordinateText")));
        Until(() => Dots.Contains("FFFFFF <83, 170>"), "Mara has a dot");
        Assert.Contains(Dots, dot => dot.StartsWith("00FF00"));
        // The own place lies in the middle, whatever moves.
        Assert.Equal(Land.Pivot.X * Land.Width / CellSize.X, Own.GetGridPos().X, 0.01f);

        Click(window, "miniMain/bkImg");
        Until(() => UIManager.getInstance().IsShow("MapUI"), "the large map opens");
        // Single makes the test fail if the list names her twice or not at all.
        var ferrywoman = Window("MapUI").Find("list/rows")!.Children.Single(row => row.Find("name")!.GetComponent<Text>()!.Value == "Ferrywoman");
        ferrywoman.GetComponent<Button>()!.Click();
        UntilThere(Field);
        Assert.False(UIManager.getInstance().IsOpen("MapUI"));
        Until(() => TextOf(Window("MiniMap"), "MapNameBk/Mapname") == "Old Field", "the other map shows");
        Until(() => Dots.Any(dot => dot.StartsWith("FFFFFF <88, 27>")), "the Ferrywoman waits here too");
        Assert.DoesNotContain(Complaints, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public void Dots_follow_teams_and_the_way_one_fights()
    {
        Launch();
        Enter("go");
        UntilThere();
        // Where one rises nobody is fought.
        Server.Run("map 101 120 110");
        UntilThere(Field);
        Server.Run("robot Dan");
        // Comparing with true also covers the time in which Dan isn't known yet and the call
        // yields null.
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")?.isLoaded() == true, "Dan is there");
        var dan = ScenePlayerManager.getInstance().getPlayerByName("Dan")!;
        Until(() => Colour() == "00FF00", "a stranger");
        new ScriptManager("pkModeManager").Call("next_mode");
        Until(() => Colour() == "FFEB04", "somebody to fight with");
        ChooseAt("Dan", "Invite to the team");
        Until(() => Colour() == "0000FF", "a team mate");
        new LuaRequest(17, 5).SendCmd();
        Until(() => Colour() == "FFEB04", "a stranger again");
        // Counted while Dan still has his dot, so that exactly one fewer proves that his has gone.
        int dots = Dots.Length;
        Server.Run("send 5/11 " + Convert.ToHexString(BitConverter.GetBytes(dan.tempId)));
        Until(() => Dots.Length == dots - 1, "he has gone", 5);

        // Dots carry no name of their owner, so the one nearest to Dan's cell is taken as his. At
        // least one dot must exist, since MinBy gives null for none.
        string Colour() => Land.Children.Where(dot => dot.Name == "mapElementIcon(Clone)").MinBy(dot => Vector2.Distance(((RectNode)dot).AnchoredPosition / CellSize, dan.GetGridPos()))!
            .GetComponent<Image>()!.Color.ToHex()[..6];
    }

    [Fact]
    public void A_press_on_the_large_map_walks()
    {
        Launch();
        Enter("go");
        UntilThere();
        UIManager.getInstance().Show("MapUI");
        Until(() => UIManager.getInstance().IsShow("MapUI"), "the large map opens");
        var land = (RectNode)Window("MapUI").Find("land/picture")!;
        Press(91, 150);
        Until(() => Vector2.Distance(Own.GetGridPos(), new(91, 150)) < 3 && !Own.isMoving(), "the player arrives");
        Assert.True(UIManager.getInstance().IsShow("MapUI"));
        // A house.
        Press(82, 145);
        // Ten frames give a walk time to begin, so standing still means that the press was
        // refused.
        Steps(10);
        Assert.False(Own.isMoving());

        void Press(int x, int y)
        {
            var cell = land.Size / new Vector2(201, 243);
            var camera = CameraManager.getInstance().getUICamera(4)!;
            // Half a cell is added to hit the middle of the cell, and half the picture is taken
            // off because positions count from its centre. For x = 91 that is 91.5 / 201 - 0.5,
            // about 0.045 of the width left of the centre.
            var at = camera.WorldToScreen(land.PointToWorld(new Vector3((new Vector2(x, y) + new Vector2(0.5f)) * cell - land.Size / 2, 0)));
            land.GetComponent<PointerHooks>()!.OnPointerClick(new() { Position = new(at.X, at.Y), PressCamera = camera });
        }
    }
}
