/*
 * Interrupts a running client while it rides, dances, dies or changes place, and checks which
 * state wins. Each test goes through Launch, Enter and UntilThere before it touches Own, then acts
 * through Server.Run or calls on Own. Until waits for a condition to come true, while Steps lets a
 * fixed stretch pass, so that a late change would still be caught by the assertion after it. The
 * tests of mounting and dying share Begin, which leaves the player in the saddle.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What ends, and what stays, when a death, a second press or another place comes in the middle of something.</summary>
public class BetweenTests(BuiltContent content) : EnteringTest(content)
{
    const int OnFoot = 220, Riding = 150;

    /// <summary>
    /// A thousand divided by the speed, rounded, so a smaller number is faster: a speed of about
    /// 4.55 gives 220, one of about 6.67 gives 150.
    /// </summary>
    static int Pace => (int)MathF.Round(1000 / Own.getMoveSpeed());

    /// <summary>
    /// Waits for both the horse and the riding state, so a test that begins here can get off at
    /// once.
    /// </summary>
    void Begin()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 60");
        Server.Run("look Quick horse=2");
        Until(() => Own.isRideHorse() && Own.isRideState(), "the stag is there");
    }

    [Fact]
    public void Whoever_gets_off_and_on_at_once_sits_on_the_mount()
    {
        Begin();
        Steps(60);
        Own.rideOrDown(PRideState.DOWN, false);
        Steps(6);
        Own.rideOrDown(PRideState.RIDE, false);
        Steps(120);
        Assert.True(Own.isRideHorse() && Own.isRideState());
        Assert.Equal(Riding, Pace);
    }

    [Fact]
    public void On_a_slow_line_the_last_wish_to_get_on_or_off_the_mount_holds()
    {
        Begin();
        Steps(60);
        Server.Run("delay 700");
        // The first round starts mounted, gets off and on, and expects (true, true). The second
        // needs the player on foot, hence the DOWN at the end of the round; it gets on and off and
        // expects (false, false).
        foreach (bool rides in new[] { true, false })
        {
            Own.rideOrDown(rides ? PRideState.DOWN : PRideState.RIDE, false);
            Steps(15);
            Own.rideOrDown(rides ? PRideState.RIDE : PRideState.DOWN, false);
            Steps(180);
            Assert.Equal((rides, rides), (Own.isRideHorse(), Own.roleVo!.sculpt.dwHorseId != 0));
            Own.rideOrDown(PRideState.DOWN, false);
            Steps(90);
        }
    }

    [Fact]
    public void Whoever_dies_on_a_mount_or_in_a_dance_stands_up_on_foot_and_still()
    {
        Begin();
        Server.Run("kill");
        Until(() => Own.isDeathState(), "the rider is dead");
        Server.Run("relive");
        Until(() => !Own.isDeathState());
        Steps(60);
        Assert.Equal((false, OnFoot), (Own.isRideHorse(), Pace));
        Own.playDance(1, 15001, 2);
        Steps(5);
        Assert.True(Own.isDanceing());
        Server.Run("kill");
        Until(() => Own.isDeathState());
        Steps(5);
        Assert.False(Own.isDanceing());
    }

    [Fact]
    public void Others_are_seen_where_they_rise()
    {
        Launch();
        Enter("go");
        UntilThere();
        PlayerBase? bo = null;
        Until(() => (bo = ScenePlayerManager.getInstance().getPlayerByName("Bo"))?.isLoaded() == true);
        // Bo must be far away first, or his being near after he rises would prove nothing.
        Assert.True(Far());
        Server.Run("@Bo kill");
        Until(() => bo!.isDeath());
        Until(() => !bo!.isDeath(), "he rises", 20);
        Assert.False(Far());

        // Everybody comes to where the player is.
        bool Far() => Vector3.Distance(bo!.getPos(), Own.getPos()) > 3;
    }

    [Fact]
    public void A_statue_behind_the_camera_shows_no_title()
    {
        Launch();
        Enter("go");
        UntilThere();
        HumanNpc? statue = null;
        // The title has to be seen once, so that its absence further down means something.
        Until(() => (statue = Statue()) != null && Shows(statue), "the hero's title shows");
        // Whoever looks for enemies takes none of them for one.
        new ScriptManager("pkModeManager").Call("next_mode");
        Until(() => Own.mainData!.pkmode != 0);
        Server.Run("map 100 70 150");
        Until(() => Vector2.Distance(Own.GetGridPos(), new(70, 150)) < 2 && Statue()?.isLoaded() == true);
        Steps(60);
        // A negative Z on the canvas puts the statue behind the camera, which the check of the
        // title depends on.
        Assert.True(UIManager.getInstance().WorldPointToCanvasPos(Statue()!.getPos()).Z < 0);
        Assert.False(Shows(Statue()!));
        Assert.False(World.getInstance().curSelAvatar is HumanNpc);

        static HumanNpc? Statue() => SceneNpcManager.getInstance().nineHumanNpcDic.Values.FirstOrDefault(npc => npc.isMounumentNpc() && npc.getName() == "Ann");
        // Missing title info gives null, which is not equal to true, so it counts as not shown.
        static bool Shows(HumanNpc npc) => AvatarTitleManager.Current!.getTitleInfo(npc.avaterTitleUUid)?.isShowElement(TitleShowElementType.ModeTitle) == true;
    }

    [Fact]
    public void The_camera_of_a_place_stays_there()
    {
        Launch();
        Enter("go");
        UntilThere();
        Transfer("20 55");
        Own.transGridPos(21, 55);
        Until(() => FieldOfView() == 55, "the lighthouse has a camera of its own");
        CutAndReturn();
        Assert.Equal(55, FieldOfView());
        Server.Run("kill");
        Until(() => Own.isDeathState());
        Server.Run("relive");
        Until(() => FieldOfView() == 54, "the square has the map's");

        // At sea the player chooses between two, and the button shows which.
        Server.Run("state add 127");
        // The morph must have taken hold before the voyage, or finding it gone at sea would prove
        // nothing.
        Until(() => Own.IsMorphing());
        Server.Run("map 104");
        UntilThere(104);
        Steps(60);
        Assert.False(Own.IsMorphing(), "Nobody in wedding clothes walks on the water.");
        var button = SceneObject.Find("SwitchCameraBtn")!;
        button.GetComponent<Button>()!.OnClick.Call();
        Steps(60);
        // Measured after the first press: this distance must hold within 1 through CutAndReturn,
        // and change by more than 1 with the second press.
        float near = Distance();
        CutAndReturn();
        Steps(60);
        Assert.Equal(near, Distance(), 1f);
        button.GetComponent<Button>()!.OnClick.Call();
        Steps(60);
        Assert.NotEqual(near, Distance(), 1f);

        static float Distance() => Vector3.Distance(CameraManager.getInstance().getMainCamera()!.Transform.Position, Own.getPos());
        static float FieldOfView() => CameraManager.getInstance().getMainCamera()!.FieldOfView;
    }
}
