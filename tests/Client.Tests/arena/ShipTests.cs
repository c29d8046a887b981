/*
 * Sails the ship that the player gets on the bay's map and checks its steering, its skills and the
 * return to land. Each test begins with SailOut, which enters the town mounted, travels to the bay
 * and waits for the ship's skill bar. From there input goes in as pointer events, keys or clicks
 * on that bar, and results are read from the player's position and heading or from the frames in
 * the server's log. Tests that need the ship to have arrived wait for the entering effect to end
 * first.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The skipper lends a ship, which is steered, sails by itself, fights and brings the player back.</summary>
public class ShipTests(BuiltContent content) : EnteringTest(content)
{
    const uint Bay = 104;

    /// <summary>
    /// The cast fails unless the player's joystick is the ship's, so this can be used only once the
    /// ship has taken over the controls.
    /// </summary>
    static ShipJoystickPlayerDirController Joystick => (ShipJoystickPlayerDirController)Own.getJoystickCom()!;

    void SailOut()
    {
        Launch();
        Enter("go");
        UntilThere();
        // The player mounts before the journey so that a test can see the mount gone aboard.
        Server.Run("look Quick horse=2");
        Until(() => Own.isRideHorse(), "the player sits on a mount");
        Complaints.Clear();
        Server.Run("map 104");
        UntilThere(Bay);
        Until(() => UIManager.getInstance().IsShow(UINameDict.ShipSkillControl), "the ship's bar shows");
    }

    /// <summary>
    /// Places a pointer at an offset from the joystick's centre on the screen. The centre is looked
    /// up at each call, and the camera of the canvas goes along for turning the point back.
    /// </summary>
    static PointerEvent At(float x, float y)
    {
        var centre = JoystickBase.worldPosToScreenPos(Joystick.Transform.Position);
        return new PointerEvent { Position = centre + new Vector2(x, y), PressCamera = UIManager.getInstance().GetParentCanvas((int)UICanvasType.StaticCanvas)!.ShownBy };
    }

    [Fact]
    public void A_ship_turns_at_its_wheel_and_goes_on_by_itself_until_it_is_stopped()
    {
        SailOut();
        Assert.False(UIManager.getInstance().IsShow(UINameDict.SkillControl));
        Until(() => !Own.isPlayEnterMapEffect(), "the ship has come");
        Assert.False(Own.isRideHorse());
        var heading = Own.getTransformForDir()!;
        // Pushing the wheel to the right asks for the camera's direction plus 90 degrees, and from
        // is how far the ship is off that course. If it is off by 90, ten steps must bring it to
        // 89 or less.
        float camera = CameraManager.getInstance().GetTransformForPos()!.Euler.Y, from = Geo.DeltaAngle(camera + 90, heading.Euler.Y);
        Joystick.OnPointerDown(At(60, 0));
        Joystick.OnDrag(At(60, 0));
        Steps(10);
        Assert.InRange(Math.Abs(Geo.DeltaAngle(camera + 90, heading.Euler.Y)), 0, Math.Max(0, Math.Abs(from) - 1));
        var begin = Own.getPos();
        Until(() => Vector3.Distance(Own.getPos(), begin) > 3, "it sails");

        // This button switches sailing by itself on and off. Pressed here while the wheel is still
        // held, it keeps the ship going after the hand lets go; the next press stops it.
        Click(Window(UINameDict.ShipSkillControl), "StopBtn");
        Joystick.OnPointerUp(At(60, 0));
        begin = Own.getPos();
        Until(() => Vector3.Distance(Own.getPos(), begin) > 2, "it goes on without a hand");
        Click(Window(UINameDict.ShipSkillControl), "StopBtn");
        // The ship gets three steps to come to rest, since the comparison below demands exactly
        // the same position.
        Steps(3);
        begin = Own.getPos();
        Steps(45);
        Assert.Equal(begin, Own.getPos());

        // Keys turn the same wheel, and leave a ship that sails by itself on its way.
        Click(Window(UINameDict.ShipSkillControl), "StopBtn");
        Input.FeedKey(KeyCode.W, true);
        Steps(45);
        Input.FeedKey(KeyCode.W, false);
        Steps(3);
        begin = Own.getPos();
        Until(() => Vector3.Distance(Own.getPos(), begin) > 2, "it goes on without a key", 5);
        Click(Window(UINameDict.ShipSkillControl), "StopBtn");
        // Now the heading before the key is pressed. The range below asks for a gradual turn: at
        // least 5 degrees in 15 steps, but no jump beyond 60.
        from = heading.Euler.Y;
        Input.FeedKey(KeyCode.S, true);
        Steps(15);
        Assert.InRange(Math.Abs(Geo.DeltaAngle(from, heading.Euler.Y)), 5, 60);
        Input.FeedKey(KeyCode.S, false);

        Click(Window("SeaUI"), "home");
        UntilThere();
        Assert.True(UIManager.getInstance().IsShow(UINameDict.SkillControl));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Its_rank_opens_skills_and_they_hit()
    {
        SailOut();
        var bar = Window(UINameDict.ShipSkillControl);
        // Attack1 is open and has no condition, Attack3 is shown with the rank it needs, and
        // Attack4 is hidden until a higher level brings it into view.
        Assert.Equal(("", true, "From rank 1 on", false),
            (TextOf(bar, "BtnGroup/Attack1/NeedRankText"), Shows(bar, "BtnGroup/Attack3"), TextOf(bar, "BtnGroup/Attack3/NeedRankText"), Shows(bar, "BtnGroup/Attack4")));
        Server.Run("spawn 2001 1");
        Steps(45);
        Click(bar, "changeTarget");
        Until(() => World.getInstance().curSelAvatar != null, "somebody is aimed at");
        Click(bar, "Attack0");
        Until(() => Server.Log.Frames.Any(f => !f.FromClient && f.Key == "13/6"), "the guns hit");
        Server.Run("level 10");
        Until(() => TextOf(bar, "BtnGroup/Attack4/NeedRankText") == "From rank 2 on", "a better ship opens the next skill");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_next_target_is_another_one_each_time_and_the_digits_fire()
    {
        SailOut();
        Until(() => !Own.isPlayEnterMapEffect(), "the ship has come");
        Server.Run("spawn 2001 3");
        Steps(45);
        var chosen = new HashSet<GameAvatar?>();
        // A target chosen twice would leave fewer than seven in the set, so every click has to
        // pick somebody new.
        for (int i = 0; i < 7; i++)
        {
            Click(Window(UINameDict.ShipSkillControl), "changeTarget");
            chosen.Add(World.getInstance().curSelAvatar);
        }
        Assert.Equal(7, chosen.Count);
        Input.FeedKey(KeyCode.D2, true);
        // The key stays down for one step so that the game can notice it before it is released.
        Steps(1);
        Input.FeedKey(KeyCode.D2, false);
        // The digit has to lead to a request from the client that carries 802 behind its first 23
        // bytes.
        Until(() => Server.Log.Frames.Any(f => f is { FromClient: true, Key: "13/4" } && f.Read().Skip(23).U32() == 802), "hail falls", 5);
    }

    [Fact]
    public void Its_bow_strikes_whom_it_meets_while_it_rams()
    {
        SailOut();
        Until(() => !Own.isPlayEnterMapEffect(), "the ship has come");
        Click(Window(UINameDict.ShipSkillControl), "BtnGroup/Attack2");
        Steps(10);
        // Nothing has been hit so far, so the first such frame after the spawn must come from the
        // bow.
        Assert.DoesNotContain(Server.Log.Frames, f => !f.FromClient && f.Key == "13/6");
        var bow = MapLoader.pos3DToGrid(Own.getWarShipHead()!.Position);
        Server.Run($"spawn 2001 1 {(int)bow.X} {(int)bow.Y}");
        Until(() => Server.Log.Frames.Any(f => !f.FromClient && f.Key == "13/6"), "the bow hits");
        Assert.Null(Own.getWarShipHead()!.Owner.GetComponent<CollideTestCom>());
        // These 720 steps let the first ramming pass, so that the next monster stands at the bow
        // before the second one begins.
        Steps(45 * 16);
        // Whoever is there before it rams is struck as well.
        bow = MapLoader.pos3DToGrid(Own.getWarShipHead()!.Position);
        Server.Run($"spawn 2001 1 {bow.X:0} {bow.Y:0}");
        Steps(10);
        int Strikes() => Server.Log.Frames.Count(f => !f.FromClient && f.Key == "13/6");
        // The log still holds the earlier hits, so only a count above this one proves a new
        // strike.
        int before = Strikes();
        Click(Window(UINameDict.ShipSkillControl), "BtnGroup/Attack2");
        Until(() => Strikes() > before, "the bow hits again");
        Assert.Empty(Complaints);
    }
}
