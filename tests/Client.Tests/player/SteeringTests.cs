/*
 * Steers the own player by keys, mouse and joystick and measures the way he really goes. Play
 * enters the scene and lets it settle, and Way then runs frames and gives the distance walked as
 * the camera sees it, so that "right" or "away" can be checked whichever way the camera is turned.
 * Input stays down until the test releases it, and a few frames are run after each change before
 * anything is measured. The later tests cover what has to stop, block or outlive the steering:
 * stuns, windows, text fields, and a camera that changes on the way.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Keys, clicks and the joystick move the own player through the practice world.</summary>
public class SteeringTests(BuiltContent content) : EnteringTest(content)
{
    static Transform Rig => CameraManager.getInstance().GetTransformForPos()!;
    /// <summary>
    /// Leaves out the height, so that slopes do not count as distance walked.
    /// </summary>
    static Vector3 Ground(Vector3 v) => v with { Y = 0 };

    void Play()
    {
        Launch();
        Enter("go");
        UntilThere();
        Steps(60);
    }

    /// <summary>The way walked in a second, seen from the camera: x to the right, z away from it.</summary>
    Vector3 Way(float seconds = 1)
    {
        var from = Own.getPos();
        // The distance at the start is the measure. Each frame must keep it within a thousandth,
        // so every call of Way also checks that the camera follows without trembling.
        float camera = Vector3.Distance(Rig.Position, Own.getTransformForPos()!.Position);
        // Part of a frame counts as a whole one: half a second is 22.5, so 23 frames run.
        for (int i = 0; i < seconds * 45; i++)
        {
            Steps(1);
            Assert.InRange(Vector3.Distance(Rig.Position, Own.getTransformForPos()!.Position), camera - 0.001f, camera + 0.001f);
        }
        // Turning the way back by the camera's own turn makes x its right and z its view, whatever
        // its direction in the world.
        return Geo.FromEuler(0, -Rig.Euler.Y, 0).Rotate(Ground(Own.getPos() - from));
    }

    [Fact]
    public void Keys_walk_relative_to_the_camera_which_does_not_tremble()
    {
        Play();
        foreach (var (keys, x, z) in new[] { ((KeyCode[])[KeyCode.RightArrow], 1, 0), ([KeyCode.S, KeyCode.A], -1, -1), ([KeyCode.W], 0, 1) })
        {
            foreach (var key in keys) Input.FeedKey(key, true);
            // The key needs a moment to take hold; without it the first frames at rest would
            // shorten the way.
            Steps(2);
            var way = Way();
            Assert.True(way.Length() > 2, $"{way} with {string.Join(' ', keys)}");
            Assert.InRange(Geo.Angle(way, new Vector3(x, 0, z)), 0, 3);
            // Keys pass for the joystick here, although nobody touches it.
            Assert.True(Own.isJoystickTouching());
            foreach (var key in keys) Input.FeedKey(key, false);
            Steps(2);
            Assert.InRange(Way(0.5f).Length(), 0, 0.01f);
        }
    }

    [Theory]
    [InlineData(45)]
    [InlineData(8)]
    public void Whoever_walks_against_a_wall_at_an_angle_slides_along(int framesPerSecond)
    {
        Play();
        // South-west, as the camera looks: houses, lamps and trees stand in the way.
        var from = Own.getPos();
        Input.FeedKey(KeyCode.W, true);
        // Both cases walk for ten seconds: 450 frames at 45 a second, or 80 at 8, where each step
        // is much longer and can meet a wall more bluntly.
        Steps(framesPerSecond * 10, 1f / framesPerSecond);
        Input.FeedKey(KeyCode.W, false);
        Assert.True(Vector3.Distance(Ground(from), Ground(Own.getPos())) > 25, $"from {from} to {Own.getPos()}");
    }

    [Fact]
    public void Without_a_grid_one_steers_freely()
    {
        Play();
        // Comes after Play, because the grid of the entered map has to be there before it can be
        // replaced by an empty one.
        ZjGridManager.GetInstance().InitByTable("none", "", "", false, null, null);
        Input.FeedKey(KeyCode.W, true);
        Steps(2);
        Assert.InRange(Way().Length(), 2, 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_the_ground_walks_there(bool closeUp)
    {
        Play();
        // About 3.2 units away, which the 54 frames after the click must be enough for.
        var to = Own.getPos() + new Vector3(-3, 0, 1);
        if (closeUp)
        {
            // The camera must stop following first, or it would leave the place it is given here:
            // three units above the goal, looking straight down.
            CameraManager.getInstance().SetCameraFollowTarget(false);
            (Rig.Position, Rig.Euler) = (to + new Vector3(0, 3, 0), new(90, 0, 0));
        }
        // Taken only now, since the point on the screen depends on where the camera stands.
        var screen = CameraManager.getInstance().getMainCamera()!.WorldToScreen(to);
        Input.FeedPointer(new(screen.X, screen.Y));
        Steps(1);
        Input.FeedButton(0, true);
        Steps(3);
        Input.FeedButton(0, false);
        Steps(54);
        Assert.InRange(Vector3.Distance(Ground(Own.getPos()), Ground(to)), 0, 0.3f);
    }

    [Fact]
    public void The_joystick_walks_while_it_is_held()
    {
        Play();
        var joystick = (JoystickPlayerDirController)Own.getJoystickCom()!;
        Assert.True(joystick.Owner.ActiveInScene);
        var thumb = (RectNode)joystick.Transform.Find("bg/Thumb")!;
        // Noted while the thumb is at rest; once it is pulled its position is no longer the
        // centre.
        var centre = JoystickBase.worldPosToScreenPos(thumb.Position);
        Input.FeedPointer(centre);
        Steps(1);
        Input.FeedButton(0, true);
        Steps(2);
        // At rest it points nowhere.
        Assert.InRange(Way(0.3f).Length(), 0, 0.01f);
        Input.FeedPointer(centre + new Vector2(60, 0));
        Steps(2);
        // The pull of 60 goes beyond the ring, so the thumb stops exactly at its radius.
        Assert.Equal(new Vector2(joystick.outerCircleRadius, 0), thumb.AnchoredPosition);
        Assert.InRange(Geo.Angle(Way(0.5f), Vector3.UnitX), 0, 3);
        Input.FeedPointer(centre + new Vector2(0, -60));
        Steps(2);
        Assert.InRange(Geo.Angle(Way(0.5f), -Vector3.UnitZ), 0, 3);
        Assert.True(joystick.isMoving && UIManager.getInstance().isAnyJoystickMoving());
        Input.FeedButton(0, false);
        Steps(2);
        // Letting go has to bring the thumb back to the middle as well as end the walk.
        Assert.Equal((false, Vector3.Zero), (joystick.isMoving, thumb.LocalPosition));
        Assert.InRange(Way(0.5f).Length(), 0, 0.01f);
    }

    [Fact]
    public void No_walk_goes_on_when_nobody_steers_any_more()
    {
        const int stun = (int)StateDict.USTATE_DIZZINESS;
        Play();
        var joystick = (JoystickPlayerDirController)Own.getJoystickCom()!;
        var centre = JoystickBase.worldPosToScreenPos(joystick.Transform.Find("bg/Thumb")!.Position);
        // Presses in the middle and pulls upwards. The button stays down, so whoever calls this
        // has to release it.
        void Press()
        {
            Input.FeedPointer(centre);
            Steps(1);
            Input.FeedButton(0, true);
            Steps(2);
            Input.FeedPointer(centre + new Vector2(0, 60));
            Steps(5);
        }
        void Stunned(bool on)
        {
            Server.Run($"state {(on ? "add" : "del")} {stun}");
            Steps(5);
        }
        // He must be seen walking before the end is tried, or a walk that never began would pass
        // for one that was stopped.
        void StopsAfter(Action end)
        {
            Assert.True(Way(0.5f).Length() > 1);
            end();
            Steps(5);
            Assert.InRange(Way(0.5f).Length(), 0, 0.01f);
        }

        Press();
        // The joystick vanishes under a finger that is still down, so no release can end this
        // walk. The button is let go only afterwards, before the joystick is shown again.
        StopsAfter(() => UIManager.getInstance().setJoystickVisible(false));
        Input.FeedButton(0, false);
        UIManager.getInstance().setJoystickVisible(true);
        Steps(30);

        // A press that was refused walks as soon as it may, and its end counts during the next stun too.
        Stunned(true);
        Press();
        Stunned(false);
        StopsAfter(() =>
        {
            // The finger is lifted while he is stunned. If that were missed, he would walk on as
            // soon as the stun is over.
            Stunned(true);
            Input.FeedButton(0, false);
            Steps(2);
            Stunned(false);
        });

        // Whoever begins to write no longer steers.
        var field = new SceneObject("field", typeof(RectNode), typeof(InputField));
        Input.FeedKey(KeyCode.W, true);
        Steps(2);
        // W is still down while the field takes the focus, so the focus alone must end the walk.
        StopsAfter(() => PointerHub.Current.Select(field));
    }

    [Fact]
    public void A_key_ends_the_wish_to_take_up_a_walk()
    {
        Play();
        // True means that the walk was taken on, so there is something for the key to end.
        Assert.True(Own.MoveToTargetAndDoOpt(90, 130, 0, 0, (int)AutoMoveType.MOVE_TYPE_BY_POS, "test"));
        Steps(5);
        Input.FeedKey(KeyCode.W, true);
        Steps(5);
        // False shows that no goal is left to go back to after the steering.
        Assert.False(Own.continueMoveToTarget());
    }

    [Fact]
    public void Keys_stay_with_the_window_that_lies_before_the_player()
    {
        Play();
        var ui = UIManager.getInstance();
        // A frame, the map and a question are opened in turn, and each has to hold back the keys
        // and then give way to Escape.
        Action[] opening = [() => ui.ShowMainFrame(1, -1, 0), () => ui.Show("MapUI"), () => UIManager.Ask("Leave the game?", () => { })];
        foreach (var open in opening)
        {
            open();
            Steps(60);
            Assert.False(MyKeyBoardCharacterController.ReachesGame());
            Input.FeedKey(KeyCode.W, true);
            Assert.InRange(Way(0.5f).Length(), 0, 0.01f);
            // Released before the window closes, or he would start to walk as soon as the keys
            // reach the game again.
            Input.FeedKey(KeyCode.W, false);
            Steps(2);
            Input.FeedKey(KeyCode.Escape, true);
            Steps(2);
            Input.FeedKey(KeyCode.Escape, false);
            Steps(20);
            Assert.True(MyKeyBoardCharacterController.ReachesGame());
        }
        // Beside the chat one walks, until one presses its line.
        ui.Show("chat/chatMainUI");
        Steps(5);
        Input.FeedKey(KeyCode.W, true);
        Assert.InRange(Way(0.5f).Length(), 1, 10);
    }

    [Fact]
    public void Whoever_steers_across_the_field_soon_runs_faster()
    {
        Play();
        Server.Run($"map {Field}");
        UntilThere(Field);
        float speed = Own.getMoveSpeed();
        Input.FeedKey(KeyCode.W, true);
        Until(() => Own.getMoveSpeed() > speed, "the player runs faster", 1);
        Input.FeedKey(KeyCode.W, false);
        // Compared exactly: the speed has to return to the very value noted on arrival, with
        // nothing of the faster run left in it.
        Until(() => Own.getMoveSpeed() == speed, "the player is as slow as before", 1);
    }

    /// <summary>
    /// Each case gives the starting cell, the number of the camera that must take over, and the
    /// keys that lead across the border.
    /// </summary>
    [Theory]
    [InlineData(172, 192, 13, KeyCode.S, KeyCode.A)]
    [InlineData(176, 187, 13, KeyCode.S)]
    [InlineData(200, 204, 3, KeyCode.W, KeyCode.D)]
    [InlineData(195, 190, 3, KeyCode.D)]
    public void The_camera_of_the_great_fight_leads_nobody_back_who_walks_in_or_out_by_keys(int x, int y, int there, params KeyCode[] keys)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"map 101 {x} {y}");
        UntilThere(101);
        Steps(60);
        // He must start outside that camera's range. This also makes it right for before to begin
        // as false.
        Assert.False(CameraManager.getInstance().Uses(there));
        int changes = 0;
        bool before = false;
        foreach (var key in keys) Input.FeedKey(key, true);
        for (int i = 0; i < 8 * 45; i++)
        {
            Steps(1);
            bool now = CameraManager.getInstance().Uses(there);
            // A camera that turned the keys' direction and so led him back would switch more than
            // once: in, out and in again makes three changes.
            if (now != before) changes++;
            before = now;
        }
        // One change within the 360 frames, with the new camera still in use at the end, means
        // that he crossed the border once and stayed across.
        Assert.Equal((1, true), (changes, before));
    }
}
