using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What ends, and what stays, when a death, a second press or another place comes in the middle of something.</summary>
public class BetweenTests(BuiltContent content) : EnteringTest(content)
{
    const int OnFoot = 220, Riding = 180;

    static int Pace => (int)MathF.Round(1000 / Own.getMoveSpeed());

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
    public void The_camera_of_a_place_stays_there()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 100 20 55");
        UntilThere();
        Own.transGridPos(21, 55);
        Until(() => FieldOfView() == 55, "the lighthouse has a camera of its own");
        Server.Run("kill");
        Until(() => Own.isDeathState());
        Server.Run("relive");
        Until(() => FieldOfView() == 54, "the square has the map's");

        static float FieldOfView() => CameraManager.getInstance().getMainCamera()!.FieldOfView;
    }
}
