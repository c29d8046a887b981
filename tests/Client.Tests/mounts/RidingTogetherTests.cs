/*
 * Seats the player and others together on one mount and checks who drives, where everybody stands
 * and where the camera looks. The seat is read from the guest's mainDriver, which is null for
 * whoever has no driver. Own enters as "go" and is called Quick in commands to the server, while
 * Bo comes with the practice world and rides a stag. Rides begin through a choice in Bo's menu,
 * through applyRide or through messages that the server is told to send. They end by the guest's
 * own wish, by a state put on Bo, or unheard while the connection is cut.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Two on one mount in the practice world: who asks for it, and how it ends.</summary>
public class RidingTogetherTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Looked up by name at each read and null until Bo is known to the client, which is why the
    /// first waits ask with "Bo?.".
    /// </summary>
    static PlayerBase Bo => ScenePlayerManager.getInstance().getPlayerByName("Bo")!;

    static Vector3 PlateOf(PlayerBase player) => UIManager.getInstance().m_titleManager!.getTitleInfo(player.avaterTitleUUid)!.currentPosition;

    [Fact]
    public void One_sits_behind_another_player_or_takes_him_along()
    {
        Launch();
        Enter("go");
        UntilThere();
        Until(() => Bo?.isRideHorse() == true, "Bo sits on his stag");
        ChooseAt("Bo", "Invite to ride");
        // The player has no mount yet, so this invitation must come to nothing; the steps give it
        // time to go wrong.
        Steps(20);
        Assert.Null(Bo.mainDriver);

        // The selection is cleared so that the next choice starts from an unselected Bo.
        World.getInstance().clearSelectAvatar();
        ChooseAt("Bo", "Ask for a ride");
        Until(() => Own.mainDriver == Bo, "the player sits behind Bo");
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectTargetInfo), "Bo's portrait leads down again");
        World.getInstance().clearSelectAvatar();
        Steps(5);
        // A guest can't walk. Pressing the key has to bring back the portrait, which was closed
        // just before and holds the way to get off.
        Input.FeedKey(KeyCode.W, true);
        Steps(2);
        Input.FeedKey(KeyCode.W, false);
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectTargetInfo), "whoever wants to walk sees it again");
        var start = Own.getPos();
        // No key is held any more, so a change of place has to come from Bo's riding.
        Until(() => Vector3.Distance(Own.getPos(), start) > 5, "Bo takes his guest through the town");
        // The guest's name plate must stand 30 to 60 above the driver's and almost straight over
        // it, so that the two don't cover each other.
        var above = PlateOf(Own) - PlateOf(Bo);
        Assert.InRange(MathF.Abs(above.X), 0, 3);
        Assert.InRange(above.Y, 30, 60);
        ChooseAt("Bo", "Get off");
        Until(() => Own.mainDriver == null && !MainPlayer.IsMoveDisabled(), "the player stands on the ground");
        Input.FeedKey(KeyCode.W, true);
        start = Own.getPos();
        Until(() => Vector3.Distance(Own.getPos(), start) > 3, "the player walks on from there");
        Input.FeedKey(KeyCode.W, false);
        Steps(30);
        // The upper bound catches a jump: the player has to walk on from where he got off, not
        // from some older place.
        Assert.InRange(Vector3.Distance(Own.getPos(), start), 3, 20);

        Server.Run("look Quick horse=2");
        Until(() => Own.isRideHorse(), "the player has a stag");
        ChooseAt("Bo", "Invite to ride");
        // Both ends of the link are checked, the guest's driver and the driver's passenger.
        Until(() => Bo.mainDriver == Own && Own.passenger == Bo, "Bo sits behind the player");
        ChooseAt("Bo", "Get off");
        Until(() => Bo.mainDriver == null && !Own.isRideHorse(), "both walk again");
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_guest_who_presses_a_skill_gets_off_and_uses_it()
    {
        const int whirl = 102;
        Launch();
        Enter("go");
        UntilThere();
        Until(() => Bo?.isRideHorse() == true, "Bo sits on his stag");
        Own.applyRide("Bo");
        Until(() => Own.mainDriver == Bo, "the player sits behind Bo");
        SkillManager.getInstance().useSkillAction(whirl, 0, true);
        // One press has to do two things: free the player from the seat and still bring the
        // server's 13/4.
        Until(() => Own.mainDriver == null && Server.Log.Frames.Any(frame => frame is { FromClient: false, Key: "13/4" }), "the player strikes", 3);

        Own.applyRide("Bo");
        Until(() => Own.mainDriver == Bo, "the player sits behind Bo again");
        // The guest does nothing here; a state put on the driver is enough to end the ride.
        Server.Run("@Bo state add 164");
        Until(() => Own.mainDriver == null && !MainPlayer.IsMoveDisabled(), "whoever takes up a keg lets his guest go", 3);
    }

    [Fact]
    public void Whoever_sits_on_a_mount_before_he_may_ride_gets_off_to_gather_and_finds_the_page_closed()
    {
        // Set before the launch, so the role already enters the world at level 4.
        Server.Run("@Quick level 4");
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("look Quick horse=2");
        Server.Run("spawn 3001 1 87 171");
        Until(() => Own.isRideHorse() && AutoFindTarget.getTargetNpc(3001) != null, "the player has a stag, and a herb grows there");
        Steps(60);
        Own.StartCollect(AutoFindTarget.getTargetNpc(3001)!.tempId);
        Until(() => !Own.isRideHorse() && Own.isGathering(), "the player gathers", 3);
        UIManager.getInstance().ShowMainFrame(2, 0, 0);
        Until(() => Window(UINameDict.UIFrame).Owner.FindAllBelow<UIFrameTabItemCom>().Any(tab => tab.Owner.Name.EndsWith("_3", StringComparison.Ordinal)), "the tabs are there");
        // A closeType other than 0 marks the page as closed. Single throws unless exactly one tab
        // ends in "_3", hence the wait for the tabs before it.
        Assert.NotEqual(0, Window(UINameDict.UIFrame).Owner.FindAllBelow<UIFrameTabItemCom>().Single(tab => tab.Owner.Name.EndsWith("_3", StringComparison.Ordinal)).closeType);
    }

    /// <summary>
    /// Checks the camera apart from the player, because he can stand in the right place while the
    /// camera is left at the old one.
    /// </summary>
    static void IsWithHisCamera(Vector3 place)
    {
        Assert.InRange(Vector3.Distance(Own.getPos(), place), 0, 2);
        Assert.InRange(Vector3.Distance(CameraManager.getInstance().GetTransformForPos()!.Position, place), 0, 12);
    }

    /// <summary>
    /// Runs the action after the duel has taken the map's place and before it is skipped. The last
    /// wait needs both conditions, since positions mean little while the scene is still loading.
    /// </summary>
    void LookAtDuel(Action meanwhile)
    {
        Server.Run("duel");
        Until(() => UIManager.getInstance().IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
        meanwhile();
        Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
        Until(() => UIManager.getInstance().IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        Until(() => !ArenaPkManager.TakesMapsPlace && !DataManager.getInstance().m_isSceneLoading, "the player is back");
    }

    /// <summary>
    /// The counterpart of LookAtDuel for a story: the action runs while the movie plays, and the
    /// helper returns once it has ended.
    /// </summary>
    void LookAtFilm(Action meanwhile)
    {
        UIManager.getInstance().Show("Film", "story_light");
        Until(() => World.getInstance().isPlayMovie, "the story begins");
        meanwhile();
        Click(Window("Film"), "all");
        Until(() => !World.getInstance().isPlayMovie, "the story ends");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_gets_on_or_off_while_he_looks_at_a_duel_or_a_film_is_there_afterwards(bool duel)
    {
        Launch();
        Enter("go");
        UntilThere();
        Until(() => Bo?.isRideHorse() == true, "Bo sits on his stag");
        Action<Action> look = duel ? LookAtDuel : LookAtFilm;
        // The first look changes the player into a guest and the second sets him down again, so
        // both changes happen while the world is out of sight.
        look(() =>
        {
            Own.applyRide("Bo");
            Until(() => Own.mainDriver == Bo, "the player sits behind Bo");
        });
        Steps(10);
        IsWithHisCamera(Bo.getPos());
        look(() =>
        {
            Server.Run("@Bo state add 164");
            Until(() => Own.mainDriver == null, "Bo lets his guest go");
            Steps(5);
        });
        Steps(10);
        // With no driver left to compare with, the expected place is worked out from the player's
        // own grid cell.
        IsWithHisCamera(Own.getPos(MapLoader.gridToPos3DX(Own.GetRealGridPos().X), MapLoader.gridToPos3DY(Own.GetRealGridPos().Y)));
    }

    /// <summary>The server tells of Bo before it tells of Tom, and of Eve after him. In truth Tom hasn't moved.</summary>
    [Theory]
    [InlineData("Bo")]
    [InlineData("Eve")]
    public void A_friend_who_got_off_while_the_line_was_lost_stands_where_he_is(string name)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot Tom");
        Server.Run("@Tom map 100 92 174");
        Server.Run("robot Eve");
        Server.Run("@Eve map 100 80 166");
        Server.Run("look Eve horse=2");
        var players = ScenePlayerManager.getInstance();
        Until(() => players.getPlayerByName("Tom")?.isLoaded() == true && players.getPlayerByName(name)?.isRideHorse() == true, "friends are there");
        var (tom, driver) = (players.getPlayerByName("Tom")!, players.getPlayerByName(name)!);
        // Taken before Tom is moved. The server is never told to move him, so this is where he
        // must stand again after the reconnect.
        var place = tom.getPos();
        TellGuest(players.getPlayerByName("Ann")!);
        TellGuest(tom);
        // Tom has to be carried clearly away first. Otherwise standing within 1 of the old place
        // at the end would prove nothing.
        Until(() => Vector3.Distance(tom.getPos(), place) > 8, "Tom sits there");
        CutAndReturn();
        Until(() => tom.mainDriver == null, "he has got off");
        Steps(5);
        Assert.InRange(Vector3.Distance(tom.getPos(), place), 0, 1);

        // The seat may have gone from one to the other while nothing was heard of it.
        void TellGuest(PlayerBase guest)
        {
            // Two messages make one ride, and each holds an id, a kind, a count and that many
            // further ids. The guest's has a count of 0; the driver's has a count of 1, followed
            // by the guest's id.
            Server.Run("send 5/78 " + Convert.ToHexString([.. BitConverter.GetBytes(guest.tempId), (byte)EFollowType.Follow, 0]));
            Server.Run("send 5/78 " + Convert.ToHexString([.. BitConverter.GetBytes(driver.tempId), (byte)EFollowType.BeFollow, 1, .. BitConverter.GetBytes(guest.tempId)]));
            Until(() => guest.mainDriver == driver, "the guest sits there", 10);
        }
    }
}
