/*
 * Plays the game as a user would, to check how the own player walks, jumps, rides and is held or
 * moved by the server. Play launches client and server, logs an account in and waits for the town;
 * LaunchAlone does without a server. A test then gives an order through the client's singletons,
 * fed keys or a server command, and lets frames pass with Steps or Until before it looks at
 * position, animation and state. The server's frame log is the second witness: Count and
 * Corrections read from it what was sent and whether the player was put back. Launching comes
 * first, since the rest works on that running client and its log.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The own player in the practice world, from the login on.</summary>
public class WalkingTests(BuiltContent content) : EnteringTest(content)
{
    const uint Ferrywoman = 1003;

    void Play(string account = "go")
    {
        Launch();
        EnterTown(account);
    }

    /// <summary>
    /// Needs a client that is already launched, so it also serves to log in a second time within
    /// the same run.
    /// </summary>
    void EnterTown(string account)
    {
        Enter(account);
        // The account "go" gets into the world without choosing. With others the role window comes
        // up first, and its button must be visible before it can be clicked.
        if (account != "go")
        {
            Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI) && Shows(Window(UINameDict.SelectRoleUI), "startGameBtn"), "there is a role");
            Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        }
        UntilThere(Town);
    }

    /// <summary>
    /// Counts from the start of the log and in both directions, so a test that cares about later
    /// frames takes the number first and compares against it.
    /// </summary>
    int Count(string key) => Server.Log.Frames.Count(frame => frame.Key == key);

    /// <summary>How often the server put the player back.</summary>
    int Corrections => Server.Log.Frames.Count(frame =>
    {
        if (frame.FromClient || frame.Key != "6/2") return false;
        // The fields are read in the order they are sent: eight bytes of id, two bytes that don't
        // matter here, then the speed. A speed of 65535 marks a put-back; other values are
        // ordinary moves and don't count.
        var body = frame.Read();
        ulong id = body.U64();
        body.U16();
        return id == Own.tempId && body.U16() == 65535;
    });

    // Windows that nobody has made yet don't matter here.
    IEnumerable<string> Errors => Complaints.Select(line => line.Text).Where(text => !text.Contains("Prefab/UI/"));

    static string Clip => AniNameMgr.GetNameFromHash(Own.avatarAni!.getCurAniHasId());
    /// <summary>
    /// Measured in grid squares, with the limit itself excluded. At (93.3, 155.3), Near(93, 155)
    /// holds, as the distance is about 0.42; at (93.6, 155) it doesn't.
    /// </summary>
    static bool Near(float x, float y, float distance = 0.5f) => Vector2.Distance(Own.GetGridPos(), new(x, y)) < distance;

    /// <summary>
    /// The sound is stopped from outside in mid-run and must start again by itself, then fall
    /// silent once the run is over.
    /// </summary>
    [Fact]
    public void Steps_are_heard_for_as_long_as_the_player_runs()
    {
        Play();
        var steps = SceneObject.Find("playerAniLoopSoundAudio")!.GetComponent<SoundSource>()!;
        Own.gotoPos(MapLoader.gridToPos3D(93, 150));
        Until(() => steps.Playing, "the player runs");
        // As a new map does.
        AudioManager.getInstance().stopPlayerAniLoopSound();
        Until(() => steps.Playing, "the next step is heard");
        Until(() => Clip == "idle", "the player is there");
        // The sound may outlast the run a little, so it gets 60 frames to end.
        Steps(60);
        Assert.False(steps.Playing);
    }

    /// <summary>
    /// One walk is interrupted twice, once by each state. The wait for "run" at the top of the loop
    /// proves that the walk went on after the first release, as no new order is given.
    /// </summary>
    [Fact]
    public void Whoever_is_held_in_the_middle_of_a_walk_stands_still_and_goes_on_afterwards()
    {
        Play();
        Own.gotoPos(MapLoader.gridToPos3D(93, 155));
        foreach (var state in new[] { StateDict.USTATE_DIZZINESS, StateDict.USTATE_STOP })
        {
            Until(() => Clip == "run", "the player runs");
            Assert.Equal("ok", Server.Run($"state add {(int)state}"));
            Until(() => Clip == "idle", "the player is held");
            // Taken once the idle animation plays, so the last movement before the hold doesn't
            // count as a slip.
            var here = Own.getPos();
            Steps(40);
            Assert.Equal((here, "idle"), (Own.getPos(), Clip));
            Server.Run($"state del {(int)state}");
        }
        Until(() => Near(93, 155), "the player arrives");
    }

    /// <summary>
    /// The key goes up while movement is disabled. The client must notice the release all the same,
    /// and its last reported step must agree with the server, or a correction would show up in the
    /// log.
    /// </summary>
    [Fact]
    public void Whoever_lets_go_of_the_keys_during_a_stun_is_not_put_back()
    {
        Play();
        Input.FeedKey(KeyCode.W, true);
        // Waits for a second step, so that the walk is well under way when the stun comes.
        Until(() => Count("6/1") > 1, "the player walks");
        Steps(20);
        Server.Run($"state add {(int)StateDict.USTATE_ACTIVITY_MENGQUAN}");
        Until(MainPlayer.IsMoveDisabled, "the player is stunned");
        Input.FeedKey(KeyCode.W, false);
        Steps(20);
        Assert.Equal((0, "idle"), (Corrections, Clip));
    }

    /// <summary>
    /// The second stun is added while the key is still down. If the end of the first one freed the
    /// player, he would move away from the place noted here before the state is gone.
    /// </summary>
    [Fact]
    public void A_stun_soon_after_another_holds_to_its_end()
    {
        const int stun = (int)StateDict.USTATE_ACTIVITY_MENGQUAN;
        Play();
        Input.FeedKey(KeyCode.W, true);
        Until(() => Count("6/1") > 1, "the player walks");
        Server.Run($"state add {stun}");
        Until(MainPlayer.IsMoveDisabled, "the player is stunned");
        Steps(3 * 45);
        Server.Run($"state add {stun}");
        var here = Own.getPos();
        Until(() => !StateManager.HasState(Own, stun), "it ends");
        Assert.Equal(0, Corrections);
        Assert.InRange(Vector3.Distance(here, Own.getPos()), 0, 0.2f);
        // W was never released, so the player has to set off again without new input.
        Until(() => Clip == "run", "the player walks on");
    }

    /// <summary>
    /// Four calls during the stun settle what is remembered: the walk to (93, 155) is accepted,
    /// survives the stop and can be continued, while gotoPos is refused and must not replace it.
    /// The two targets lie about 16.6 squares apart, so arriving within 2 of the first shows which
    /// one was kept.
    /// </summary>
    [Fact]
    public void A_walk_that_is_asked_for_during_a_stun_begins_when_the_last_one_is_over()
    {
        const int stun = (int)StateDict.USTATE_ACTIVITY_MENGQUAN;
        Play();
        Server.Run($"state add {stun}");
        Until(MainPlayer.IsMoveDisabled, "the player is stunned");
        var here = Own.getPos();
        Assert.True(Own.MoveToAttack(93, 155, Town, 0, 0, "test"));
        Own.StopMoveAndAttack("test", false, false);
        Assert.True(Own.continueMoveToTarget());
        Assert.False(Own.gotoPos(MapLoader.gridToPos3D(100, 170)));
        Steps(4 * 45);
        // Renews the stun before the walk could begin, so the wait below covers both.
        Server.Run($"state add {stun}");
        Until(() => !StateManager.HasState(Own, stun), "it ends");
        Assert.InRange(Vector3.Distance(here, Own.getPos()), 0, 0.2f);
        Until(() => Near(93, 155, 2), "the player arrives");
        Assert.Equal(0, Corrections);
    }

    /// <summary>
    /// The stun reaches the client late, when it has walked on further than the server knows. No
    /// second order is given, so arrival proves that the walk was resumed.
    /// </summary>
    [Theory]
    [InlineData(1200)]
    [InlineData(2500)]
    public void On_a_slow_line_the_way_to_a_task_is_taken_up_again_after_a_stun(int delay)
    {
        Play();
        Server.Run($"delay {delay}");
        Own.MoveToAttack(90, 130, Town, 0, 0, "test");
        // The way leads towards smaller Y, so falling below 165 means that the player is really
        // moving.
        Until(() => Own.GetGridPos().Y < 165, "the player walks");
        Server.Run("state add 126");
        Until(MainPlayer.IsMoveDisabled, "the player is stunned");
        Until(() => Near(90, 130, 2), "the player arrives");
    }

    /// <summary>
    /// With a delay of 900 the client keeps running after the blow has fallen on the server. It
    /// must come to a halt where it is instead of jumping back to where the server first stopped
    /// it.
    /// </summary>
    [Theory]
    [InlineData("state add 126")]
    [InlineData("kill")]
    public void On_a_slow_line_nobody_is_thrown_back_for_steps_made_before_he_could_know(string blow)
    {
        Play();
        Server.Run("delay 900");
        Own.gotoPos(MapLoader.gridToPos3D(90, 100));
        Until(() => Own.GetGridPos().Y < 150, "the player runs");
        Assert.Equal("ok", Server.Run(blow));
        // Compares neighbouring frames, not start and end: running covers little ground in one
        // frame, while being thrown back would exceed 0.3 squares at once.
        for (var (last, i) = (Own.GetGridPos(), 0); i < 120; i++)
        {
            Steps(1);
            Assert.InRange(Vector2.Distance(last, Own.GetGridPos()), 0, 0.3f);
            last = Own.GetGridPos();
        }
        // Makes sure that the blow arrived within those 120 frames; otherwise the loop would have
        // watched nothing but an undisturbed run.
        Assert.True(MainPlayer.IsMoveDisabled());
        Assert.Equal(0, Corrections);
    }

    /// <summary>
    /// The mount is moving when the guest gets off, so client and server could easily disagree
    /// about the place. The client's position of the guest is compared with the server's own
    /// answer.
    /// </summary>
    [Fact]
    public void A_guest_gets_off_a_running_mount_where_the_server_has_him()
    {
        Play("rich");
        Server.Run("look Midas horse=2");
        Until(() => Own.isRideHorse(), "the player rides");
        var guest = ScenePlayerManager.getInstance().getPlayerByName("Bo")!;
        new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondInvite, "Bo").SendCmd();
        Until(() => guest.roleVo!.followType == EFollowType.Follow, "there is a guest");
        Own.gotoPos(MapLoader.gridToPos3D(90, 130));
        Until(() => Own.GetGridPos().Y < 150, "they ride");
        Own.rideOrDown(PRideState.DOWN, true);
        Until(() => guest.roleVo!.followType != EFollowType.Follow, "the guest gets off");
        Steps(3);
        var place = guest.GetGridPos();
        // Both numbers are rounded to at most two decimals without trailing zeros, as in " at
        // 90.5,149.25", to match the text of the answer.
        Assert.EndsWith($" at {place.X:0.##},{place.Y:0.##}", Server.Run("@Bo where"));
    }

    [Fact]
    public void A_path_leads_round_the_houses_and_the_server_accepts_each_step()
    {
        Play();
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(100, 100)));
        Assert.NotEmpty(Own.getWillPaths()!);
        var grid = ZjGridManager.GetInstance();
        // The condition is evaluated again and again while frames pass, so the check inside it
        // watches the whole way and fails as soon as the player stands on an obstacle.
        Until(() =>
        {
            Assert.False(grid.IsObtacle(Own.getPos(), false, false, false));
            return Near(100, 100);
        }, "the player walks");
        Steps(20);
        Assert.Equal((0, "idle"), (Corrections, Clip));
        // Without reported steps there could be no corrections either, so the zero above means
        // something only if many steps were sent.
        Assert.True(Count("6/1") > 20);
        // The first step tells where the walk begins.
        var first = Server.Log.Frames.First(frame => frame.Key == "6/1").Read().Skip(2);
        // A step carries two points after its first two bytes. The calls read on from left to
        // right, so this compares the first point with the second: the first step starts and ends
        // at the same place.
        Assert.Equal((first.F32(), first.F32()), (first.F32(), first.F32()));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Picks free squares at random and walks from one to the next, so each walk starts where the
    /// last one ended. The fixed seed gives the same squares in each run.
    /// </summary>
    [Theory]
    [InlineData(Town)]
    [InlineData(Field)]
    public void Wherever_one_may_stand_one_can_go(uint map)
    {
        Play();
        if (map != Town) Server.Run($"map {map}");
        UntilThere(map);
        var (grid, random) = (ZjGridManager.GetInstance(), new Random(23));
        for (int i = 0; i < 15; i++)
        {
            Vector2 to;
            // X is the column and Y the row, but IsObtacle takes the row first.
            do to = new(random.Next(grid.m_nnumOfColumns), random.Next(grid.m_nnumOfRows));
            while (grid.IsObtacle((int)to.Y, (int)to.X, false, false, true));
            Assert.True(Own.gotoPos(MapLoader.gridToPos3D(to)), $"no way from {Own.GetGridPos()} to {to}");
            Until(() => Near(to.X, to.Y), $"the player walks to {to}");
        }
        Assert.Equal(0, Corrections);
    }

    /// <summary>From wherever the last walk ended, beside fences and shores too, and in long frames.</summary>
    [Theory]
    [InlineData(Town, 1500)]
    [InlineData(Field, 500)]
    public void In_thousands_of_walks_nobody_gets_stuck_or_is_thrown_over_the_river(uint map, int walks)
    {
        const float frame = 0.1f;
        Play();
        if (map != Town) Server.Run($"map {map}");
        UntilThere(map);
        // The server would take him back where each row of walks begins.
        AppConst.singlePlayer = true;
        // Home is where the player arrived. Place later accepts a spot only if a path leads from
        // it to home, which rules out places that are cut off.
        var (grid, random, failures, home) = (ZjGridManager.GetInstance(), new Random(5), new List<string>(), Own.getPos());
        for (int i = 0; i < walks; i++)
        {
            // Starts afresh on every tenth walk, so 1500 walks give 150 starting places. The old
            // walk is stopped first, lest it go on from the new place.
            if (i % 10 == 0)
            {
                Own.StopMovePos("test", true);
                // Not between a bridge's railing and the water, where nobody gets to.
                Own.updatePosition(MapLoader.gridToPos3D(Place(place => !grid.IsObtacle((int)place.Y, (int)place.X, false, false, true))));
                Steps(1);
            }
            var from = Own.GetGridPos();
            // At least 2 squares, so that there is something to walk, and below 15 to keep the
            // walk short. Jump stones are left out, because a jump there would look like being
            // thrown.
            var to = Place(place => Vector2.Distance(place, from) is > 2 and < 15 && !JumpsAt(place));
            Own.gotoPos(MapLoader.gridToPos3D(to));
            var last = from;
            // A walk is over after three frames in a row with less than 0.01 squares of movement;
            // one slow frame isn't enough. The limit of 1000 frames, 100 seconds at 0.1 each, ends
            // a walk that never settles.
            for (int still = 0, frames = 0; still < 3 && frames < 1000; frames++)
            {
                Steps(1, frame);
                var now = Own.GetGridPos();
                still = Vector2.Distance(now, last) < 0.01f ? still + 1 : 0;
                // Failures are gathered instead of asserted here, so one run names all bad walks
                // with their start and target.
                if (Vector2.Distance(now, last) > 1) failures.Add($"from {from} to {to} he jumps at {last}");
                last = now;
            }
            // Some places beside a fence lie within its posts.
            if (Vector2.Distance(last, to) > 1.6f) failures.Add($"from {from} to {to} he gets to {last}");
        }
        Assert.Empty(failures);

        // Draws places until one is free, suits the caller and is connected with home. The last
        // flag of IsObtacle is true in two draws out of three, so both kinds of check get their
        // share of places.
        Vector2 Place(Func<Vector2, bool> suits)
        {
            while (true)
            {
                var place = new Vector2(random.NextSingle() * grid.m_nnumOfColumns, random.NextSingle() * grid.m_nnumOfRows);
                // Some clearings lie within woods.
                if (!grid.IsObtacle((int)place.Y, (int)place.X, false, false, random.Next(3) > 0) && suits(place)
                    && grid.FindPath(MapLoader.gridToPos3D(place), home, false, false, false) != null) return place;
            }
        }

        // A square of 1.4 to each side around (117, 107) and (132, 107). So (131, 108) counts as a
        // jump stone, while (130.4, 107.9) doesn't, being 1.6 away in X.
        static bool JumpsAt(Vector2 place) => Math.Abs(place.Y - 107) < 1.4f && (Math.Abs(place.X - 117) < 1.4f || Math.Abs(place.X - 132) < 1.4f);
    }

    /// <summary>
    /// Both targets lie inside an obstacle and can't be reached. The player must still come more
    /// than one square closer before he stands: in the first case from about 10.8 squares to less
    /// than 9.8.
    /// </summary>
    [Fact]
    public void Whoever_stands_at_a_wall_and_presses_on_it_goes_along()
    {
        LaunchAlone();
        UntilThere();
        var grid = ZjGridManager.GetInstance();
        foreach (var (from, to) in new (Vector2, Vector2)[] { (new(154.8f, 53.4f), new(162.7f, 46.1f)), (new(39.6f, 174), new(36.8f, 181)) })
        {
            Own.updatePosition(MapLoader.gridToPos3D(from));
            Steps(1);
            // Guards the premise: if the map changed and the target became free, the test would
            // prove nothing.
            Assert.True(grid.IsObtacle((int)to.Y, (int)to.X, false, false, false));
            Own.gotoPos(MapLoader.gridToPos3D(to));
            Until(Own.isIdle, "he stands again", 10);
            Assert.True(Vector2.Distance(Own.GetGridPos(), to) < Vector2.Distance(from, to) - 1, $"he stands at {Own.GetGridPos()}");
        }
    }

    /// <summary>
    /// The ways are shorter than a square, down to 0.3. The usual tolerance of 0.5 would be met
    /// before the first move, hence 0.1.
    /// </summary>
    [Fact]
    public void A_press_beside_ones_own_feet_leads_there()
    {
        LaunchAlone();
        UntilThere();
        var square = new Vector2(88.5f, 173.5f);
        // No path can start there, beside a jump stone.
        var stone = new Vector2(130.4f, 107.9f);
        foreach (var (from, way) in new (Vector2, Vector2)[]
            { (square, new(0.3f, 0)), (square, new(-0.2f, 0.3f)), (square, new(0, -0.4f)), (square, new(-0.6f, 0)), (stone, new(0, -0.4f)), (stone, new(1, 0.5f)) })
        {
            Own.updatePosition(MapLoader.gridToPos3D(from));
            Steps(1);
            var to = from + way;
            Own.gotoPos(MapLoader.gridToPos3D(to));
            Until(() => Near(to.X, to.Y, 0.1f), $"he walks from {from} to {to}", 5);
        }
    }

    /// <summary>
    /// Start or target lies close to a stone that would carry the player off. The walk must go
    /// round it, so a jump at any check on the way is a failure.
    /// </summary>
    [Theory]
    [InlineData(131.3f, 108.9f, 140.7f, 100.4f)]
    [InlineData(114.1f, 107.9f, 119.4f, 108.1f)]
    [InlineData(134.9f, 106, 132.1f, 108.5f)]
    [InlineData(115.6f, 106.6f, 117, 104.7f)]
    public void A_way_that_begins_or_ends_beside_a_jump_stone_leads_round_it(float fromX, float fromY, float toX, float toY)
    {
        LaunchAlone();
        UntilThere();
        Own.updatePosition(MapLoader.gridToPos3D(fromX, fromY));
        Steps(1);
        Own.gotoPos(MapLoader.gridToPos3D(toX, toY));
        Until(() =>
        {
            Assert.False(Own.isJumping());
            return Near(toX, toY);
        }, "he arrives", 20);
        // Looks again after 20 more frames, as the player could have been passing by or be taken
        // away after arriving.
        Steps(20);
        Assert.True(Near(toX, toY));
    }

    /// <summary>
    /// Pressing the key only asks for the jump. The player first waits for the answer, then jumps,
    /// and is free again on landing; the button's material changes meanwhile.
    /// </summary>
    [Fact]
    public void A_jump_waits_for_the_answer_and_leads_ahead()
    {
        Play();
        Own.setDir(-Vector3.UnitX, 0);
        var from = Own.GetGridPos();
        var button = Window(UINameDict.SkillControl).Part<Image>("jump")!;
        Assert.Null(button.Material);
        Input.FeedKey(KeyCode.Space, true);
        Steps(1);
        Input.FeedKey(KeyCode.Space, false);
        Assert.True(MainPlayer.IsMoveStateUse(EMoveDisabledState.WAITECMD));
        Until(() => MainPlayer.IsMoveStateUse(EMoveDisabledState.JUMP), "the server lets the player jump");
        Assert.Equal("Roll", Clip);
        Steps(1);
        Assert.NotNull(button.Material);
        Until(() => !MainPlayer.IsMoveDisabled(), "the player lands");
        // The jump has a fixed reach of about 7 squares, and the role's data must hold the landing
        // place as well, not the place it began.
        Assert.InRange(Vector2.Distance(from, Own.GetGridPos()), 6, 8);
        Assert.True(Near(Own.roleVo!.x, Own.roleVo.y, 0.01f));

        // An answer that never comes holds nobody.
        Server.Run("ignore 6/40");
        // The server now drops the request, so no answer can end the waiting. The client has to
        // give up by itself.
        Own.jumpToForward();
        Until(() => !MainPlayer.IsMoveDisabled(), "the player is free again", 3);
        Assert.Equal(0, Corrections);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The server moves the player 12 squares away in mid-dash, once by a put-back and once by a
    /// transfer. When the dash ends, it must not drag him back to its own course.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_put_elsewhere_during_a_dash_stays_there(bool corrected)
    {
        Play();
        var (from, to) = (Own.GetGridPos(), Own.GetGridPos() - new Vector2(12, 0));
        Assert.True(Own.jumptoPos(Own.getPos() + Own.getVec3Dir() * 5, (int)JumpTypeDict.MOVE_DART, 0, 0));
        Until(MainPlayer.isQuickNearing, "the player dashes");
        // Builds the put-back by hand, with the layout that Corrections reads: id, two zero bytes,
        // speed 65535 (255, 255), X, Y and the step index. The index is the current one, since an
        // older one would be ignored.
        if (corrected) Server.Run("send 6/2 " + Convert.ToHexString([.. BitConverter.GetBytes(Own.tempId), 0, 0, 255, 255,
            .. BitConverter.GetBytes(to.X), .. BitConverter.GetBytes(to.Y), .. BitConverter.GetBytes(MainPlayer.moveStepIdx)]));
        else Server.Run($"map {Town} {(int)to.X} {(int)to.Y}");
        Steps(3);
        Until(() => !MainPlayer.IsMoveDisabled(), "the dash ends");
        Steps(10);
        Assert.True(Near(to.X, to.Y, 2), $"from {from} to {Own.GetGridPos()} instead of {to}");
    }

    /// <summary>
    /// A state that changes the body comes or goes in the middle of a roll. The new body must not
    /// stay stuck in the roll's animation.
    /// </summary>
    [Fact]
    public void Whoever_rolls_on_the_spot_gets_up_in_every_body()
    {
        const int slimed = 129;
        Play();
        Steps(60);
        var ahead = Own.getPos() + Own.getVec3Dir() * 7;
        // Blocks the square the roll would lead to, so the player rolls without leaving his place.
        ZjGridManager.GetInstance().GetGridNode(ahead)!.MarkAsObstacle(TileBlockType.TILE_BLOCK);
        Own.jumpToForward();
        Assert.Equal("Roll", Clip);
        Server.Run($"state add {slimed}");
        Until(Own.IsMorphing, "the player is transformed");
        Steps(60);
        // A slime can't roll.
        Own.jumpToForward();
        Assert.False(Own.isJumping());
        Server.Run($"state del {slimed}");
        Until(() => !Own.IsMorphing(), "the player is itself again");

        // A person can, and takes its own body back as it gets up.
        GameTblManager.getInstance().getAvatarGuiseCfg(201)!.modelName = "character/102";
        // The same state now gives a body that is able to roll, because its guise has just been
        // given another model.
        Server.Run($"state add {slimed}");
        Until(Own.IsMorphing, "the player is transformed");
        Steps(60);
        Own.jumpToForward();
        Assert.True(Own.isJumping());
        Server.Run($"state del {slimed}");
        Until(() => !Own.IsMorphing(), "the player is itself again");
        Steps(60);
        Assert.Equal("idle", Clip);
    }

    /// <summary>
    /// A jump onto the player's own place is answered first. He is then moved 8 squares away and
    /// his data set back to the old place; the update must move him there and not take it for the
    /// jump already done.
    /// </summary>
    [Fact]
    public void The_place_of_an_answered_jump_can_be_reached_again()
    {
        Play();
        var from = Own.GetGridPos();
        Assert.True(Own.jumptoPos(Own.getPos(), (int)JumpTypeDict.MOVE_JUMP, 0, 0));
        Until(() => !MainPlayer.IsMoveDisabled(), "the server has answered", 3);
        Own.updatePosByServer(from.X - 8, from.Y);
        (Own.roleVo!.x, Own.roleVo.y) = (from.X, from.Y);
        Own.UpdatePlayerBaseInfo(true);
        Assert.True(Near(from.X, from.Y));
    }

    /// <summary>
    /// Each command names a place far outside the map, some in one coordinate only. It must be
    /// refused with exactly one complaint, and the player stays within a square of where he was.
    /// </summary>
    [Fact]
    public void No_command_puts_the_player_off_the_map()
    {
        Play();
        var here = Own.GetGridPos();
        BaseRespond[] commands =
        [
            new rtNotifyUserMoveCmd { tempId = Own.tempId, speed = 65535, sx = 75, sy = 70000 },
            new rtNotifyUserMoveCmd2 { tempId = Own.tempId, speed = 65535, sx = -1e9f, sy = 66 },
            new stUserInstantJumpMoveUserCmd { type = 1, tempId = Own.tempId, x = 65535, y = 66 },
            new RoleJumpRspd { byType = 1, dwTempID = Own.tempId, flyType = (byte)JumpTypeDict.MOVE_JUMP, movePos = [new() { x = 1e30f, y = 63 }] },
            new RoleJumpRspd { byType = 1, dwTempID = Own.tempId, flyType = (byte)JumpTypeDict.MOVE_ROLL, movePos = [new() { x = 1e30f, y = 63 }] },
            new RoleJumpRspd { byType = 1, dwTempID = Own.tempId, flyType = (byte)JumpTypeDict.MOVE_DART, movePos = [new() { x = 1e30f, y = 63 }] },
        ];
        foreach (var command in commands)
        {
            // Emptied before each command, so that the single complaint belongs to this one.
            Complaints.Clear();
            ScenePlayerService.getInstance().onRoleService(command);
            Steps(60);
            Assert.True(Near(here.X, here.Y, 1), $"{command.GetType().Name} puts the player at {Own.GetGridPos()}");
            Assert.Single(Complaints);
        }
        Own.gotoPos(MapLoader.gridToPos3D(93, 155));
        Until(() => Near(93, 155), "the player still walks");
    }

    /// <summary>
    /// A move from the server carries the step it refers to. One for a later step is obeyed, one
    /// for a step before the current is dropped, as the player has moved on since.
    /// </summary>
    [Fact]
    public void What_the_server_says_of_an_earlier_step_counts_no_more()
    {
        Play();
        var here = Own.GetGridPos();
        Input.FeedKey(KeyCode.W, true);
        Until(() => Vector2.Distance(Own.GetGridPos(), here) > 2, "the player steers");
        Assert.True(GoesWhereToldAt(MainPlayer.moveStepIdx + 1));
        Assert.False(GoesWhereToldAt(MainPlayer.moveStepIdx - 1));

        // Sends the player 6 squares to the side and looks one frame later. That is too far to be
        // walked in a frame, so being there means the command was obeyed.
        bool GoesWhereToldAt(uint step)
        {
            var there = Own.GetGridPos() - new Vector2(6, 0);
            ScenePlayerService.getInstance().onRoleService(new rtNotifyUserMoveCmd { tempId = Own.tempId, speed = 220, sx = there.X, sy = there.Y, stepIdx = step });
            Steps(1);
            return Near(there.X, there.Y, 1);
        }
    }

    /// <summary>
    /// The target is looked up anew on each map, since the ferrywoman on the other side is another
    /// object. Two trips must have cost exactly two "32/1" frames.
    /// </summary>
    [Fact]
    public void The_ferrywoman_takes_the_player_to_the_field_and_back()
    {
        Play();
        foreach (uint map in (uint[])[Field, Town])
        {
            Until(() => AutoFindTarget.getTargetNpc(Ferrywoman) != null, "the ferrywoman is there");
            Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(Ferrywoman)!.getPos(), Ferrywoman), "test");
            Until(() => GameMain.getInstance().currMapVo!.mapId == map, "the ferrywoman takes the player along");
            UntilThere(map);
        }
        Assert.Equal((0, 2), (Corrections, Count("32/1")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_walk_to_another_map_ends_there()
    {
        Play();
        AutoMoveVo? arrived = null;
        // The callback runs when the walk is over. It is awaited after the change of map, so the
        // player must have walked on to the target there.
        Assert.True(Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_POS, MapLoader.gridToPos3D(141, 128), 0, Field), "test", move => arrived = move));
        UntilThere(Field);
        Until(() => arrived != null, "the walk is over");
        Assert.True(Near(141, 128, 2));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The player is given a horse but not told to mount: gotoPos alone has to put him on it for a
    /// way this long.
    /// </summary>
    [Fact]
    public void Long_ways_are_ridden()
    {
        Play("rich");
        DataManager.getInstance().addOpenFunction((int)FunctionOpenID.Horse);
        Own.roleVo!.sculpt.dwHorseId = 2;
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(90, 130)));
        Until(() => Own.isRideState() && Clip == "ride_run", "the player rides");
        Until(() => Near(90, 130), "the player rides on");
        Own.rideOrDown(PRideState.DOWN, false);
        Until(() => !Own.isRideHorse() && Own.isIdle(), "the player stands on its feet");
        Assert.Equal(0, Corrections);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Gathering is started from the saddle, or right after the call to mount, while that may still
    /// be under way. Either way he must be on foot by the time the request is sent.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_rider_dismounts_and_then_gathers(bool mounted)
    {
        Play("rich");
        DataManager.getInstance().addOpenFunction((int)FunctionOpenID.Horse);
        Own.roleVo!.sculpt.dwHorseId = 2;
        Assert.True(Own.attachHorse(false));
        if (mounted) Until(() => Clip == "ride_idle", "the player sits on the mount");
        Own.StartCollect(SceneNpcManager.getInstance().monsterObjDict.Keys.First());
        Until(() => Count("32/54") > 0, "the player gathers");
        Assert.False(Own.isRideHorse());
    }

    /// <summary>
    /// The state arrives during a flight and is noted at once, but the body stays as it is. Ending
    /// the flight by hand then lets the change through.
    /// </summary>
    [Fact]
    public void A_transformation_waits_for_the_end_of_a_flight()
    {
        const int slimed = 129;
        Play();
        Steps(60);
        Own.PlayJumpPointAnimation("jump");
        Steps(5);
        Assert.True(Own.isPointJuming());
        Assert.Equal("ok", Server.Run($"state add {slimed}"));
        Until(() => Own.IsHaveState(slimed), "the state is there");
        Steps(5);
        Assert.False(Own.IsMorphing());
        Own.OnJumpComplete(Own.getPos(), (int)JumpTypeDict.MOVE_REPLACEJUMP);
        Until(Own.IsMorphing, "the player is transformed");
    }

    [Fact]
    public void A_lost_connection_costs_no_step()
    {
        Play();
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(90, 130)));
        Until(() => Own.GetGridPos().Y < 160, "the player walks");
        CutAndReturn();
        Until(() => !MainPlayer.IsMoveDisabled(), "the player may go on");
        // Counted after the return, so that the steps of the first walk can't pass for those of
        // the second. One correction is tolerated here.
        int steps = Count("6/1");
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(90, 130)));
        Until(() => Near(90, 130), "the player arrives");
        Assert.True(Count("6/1") > steps);
        Assert.True(Corrections <= 1, $"{Corrections} corrections");
    }

    /// <summary>
    /// Keeps references to three monsters across the cut. The world must return the very same
    /// objects afterwards, not new ones with the same ids, or the selection would point at somebody
    /// who is gone.
    /// </summary>
    [Fact]
    public void After_a_cut_everybody_who_is_still_there_keeps_body_and_selection()
    {
        Play();
        Server.Run($"map {Field}");
        UntilThere(Field);
        var (monsters, world) = (SceneNpcManager.getInstance().monsterObjDict, World.getInstance());
        // More than two, because three are taken below.
        Until(() => monsters.Values.Count(monster => monster.isModCreated() && monster.npcCfg!.isMonster()) > 2, "there are monsters");
        GameAvatar[] known = [.. monsters.Values.Where(monster => monster.npcCfg!.isMonster()).Take(3)];
        world.setSelectAvatar(known[1], true);
        CutAndReturn();
        Steps(10);
        Assert.Equal(known, known.Select(monster => world.getSceneAvatar(0, monster.tempId)));
        Assert.Same(known[1], world.curSelAvatar);
        Assert.All(known, monster => Assert.True(monster.isModCreated()));
    }

    [Fact]
    public void The_first_step_after_a_transfer_begins_at_the_new_place()
    {
        Play();
        Own.gotoPos(MapLoader.gridToPos3D(90, 160));
        Until(() => Near(90, 160), "the player walks");
        Server.Run($"map {Town} 100 100");
        Until(() => Near(100, 100, 2), "the player is elsewhere");
        Steps(30);
        // The number of steps so far is also the index of the next one: after 12 steps,
        // ElementAt(12) is the thirteenth, the first since the transfer. Its starting point must
        // lie near (100, 100), not near the old (90, 160).
        int steps = Count("6/1");
        Own.gotoPos(MapLoader.gridToPos3D(104, 100));
        Until(() => Count("6/1") > steps, "the player walks on");
        var body = Server.Log.Frames.Where(frame => frame.Key == "6/1").ElementAt(steps).Read();
        body.U16();
        Assert.InRange(Vector2.Distance(new(100, 100), new(body.F32(), body.F32())), 0, 2);
    }

    [Fact]
    public void Whoever_enters_a_mirror_map_or_a_ship_goes_on_foot()
    {
        Play("rich");
        Server.Run("look Midas horse=2");
        Until(() => Own.isRideHorse() && Clip == "ride_idle", "the player sits on the mount");
        Server.Run("mirror 1");
        Until(() => GameMain.getInstance().isInMirrorMap, "the player is in the mirror map");
        // Looks at every one of 60 frames, since the mount could come back a moment after the
        // change.
        for (int i = 0; i < 60; i++)
        {
            Steps(1);
            Assert.False(Own.isRideHorse());
        }
        Server.Run("mirror 0");
        Until(() => !GameMain.getInstance().isInMirrorMap, "the player is back");
        Steps(10);
        // No ship carries a mount.
        Own.rideOrDown(PRideState.RIDE, false);
        Until(() => Own.isRideHorse(), "the player rides to the quay");
        Server.Run("map 104");
        UntilThere(104);
        Assert.False(Own.isRideHorse());
        Server.Run("map 100");
        UntilThere();
        Own.rideOrDown(PRideState.RIDE, false);
        Until(() => Own.isRideHorse() && Clip == "ride_idle", "the player rides again");
        Own.rideOrDown(PRideState.DOWN, false);
        // The horse id in the role's data must be gone too, not just the mount under the player.
        Until(() => !Own.isRideHorse() && Own.isIdle() && Own.roleVo!.sculpt.dwHorseId == 0, "everybody sees the player on its feet");
    }

    /// <summary>
    /// The objects of the own player outlive a logout, so whatever a role leaves in them would
    /// reach the next one. The test leaves a walk, a pending move, a timed state, the viewer mode
    /// and a loading screen behind.
    /// </summary>
    [Fact]
    public void Nothing_of_the_old_role_stays()
    {
        Play("rich");
        Own.gotoPos(MapLoader.gridToPos3D(90, 130));
        Until(() => Own.GetGridPos().Y < 165, "the player walks");
        MainPlayer.outLineLastMoveCmd = new();
        Own.SetFreshInfo(new() { tempType = 0, tempID = 5, leftTimeMSec = 60000 });
        Own.onViewers();
        UIManager.getInstance().PrintScreenLoadMap(null, null, default, default, default);
        MessageEventsMgr.getInstance().ReturnLogin(false);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Shows(Login, "enterGame/onClick"), "the login is back", 60);
        Assert.Equal((null, null, 0, false, false), (Own.roleVo, Own.mainData, Own.level, MainPlayer.IsMoveDisabled(), Own.isViewers()));
        Assert.True(UIManager.getInstance().m_LoadIngMgr!.isShowProgeressVisable);

        // Logs in again without a new launch, which is the point: the second role starts on what
        // the first one left.
        EnterTown("go");
        Assert.Equal(("Quick", (ushort)5, 0f), (Own.name, Own.level, Own.freshEndTime));
        Assert.Null(MainPlayer.outLineLastMoveCmd);
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(88, 150)));
        Until(() => Near(88, 150), "the new role walks");
        Assert.Equal(0, Corrections);
    }

    /// <summary>
    /// No server confirms the steps here, so the client has to move the player all the way by
    /// itself.
    /// </summary>
    [Fact]
    public void One_can_walk_without_a_server()
    {
        LaunchAlone();
        UntilThere(Town);
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(90, 130)));
        Until(() => Near(90, 130), "the player walks");
    }
}
