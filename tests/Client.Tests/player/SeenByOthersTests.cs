/*
 * Lets a second player, Dan, repeat what the own player does, and compares the two. Begin enters
 * the scene and waits for Dan; from then on Serve looks through the server's log after each round,
 * and Told turns every message of the client that it knows into a notice about Dan or a command to
 * the server. The client then shows Dan from these notices as it would show a stranger. The tests
 * move, stun, dress or hold up one of them and measure how far place, direction, body and
 * animation differ.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Another player is told all that the own one tells the server, and so shows how others see him.</summary>
public class SeenByOthersTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The horse number for the looks. Told multiplies the byte of a ride message by it, so 1
    /// becomes horse=2 and 0 becomes horse=0.
    /// </summary>
    const int Stag = 2;

    /// <summary>
    /// How many frames of the log are dealt with. It also grows while there is no shadow, so what
    /// was sent before Dan came is never repeated for him.
    /// </summary>
    int read;
    // Where the server has him.
    (float X, float Y) last;
    /// <summary>
    /// Null until Begin has found Dan, and so long Serve passes nothing on.
    /// </summary>
    PlayerBase? shadow;
    /// <summary>
    /// The speed written into each walk notice. A smaller number is faster: 250 stands for 1000 /
    /// 250 = 4 cells a second, as the limit in Behind reckons.
    /// </summary>
    ushort pace = 250;
    // Nothing arrives, until all does at once.
    bool lineRests;

    /// <summary>As a hand does, in the middle of a frame.</summary>
    sealed class Hand : Component
    {
        public Vector2 Goal;

        public override void OnFrame()
        {
            // The goal is cleared at once, so each one starts a single walk. The default vector
            // means no goal, so cell 0,0 cannot be one.
            if (Goal != default) Own.gotoPos(MapLoader.gridToPos3D(Goal));
            Goal = default;
        }
    }

    protected override void Serve(float seconds)
    {
        // The base goes first, so that the log already holds what this round brought.
        base.Serve(seconds);
        // Returning before read moves on keeps the messages waiting, and the first round after the
        // rest delivers them all in order.
        if (lineRests) return;
        // A copy, because Told may run server commands while the loop goes on. Whatever is logged
        // meanwhile lies beyond the copy's count and is left for the next round.
        var frames = Server.Log.Frames.ToList();
        foreach (var frame in frames.Skip(read).Where(frame => frame.FromClient && shadow != null))
            if (Told(frame.Key, frame.Read()) is { } news) ScenePlayerService.getInstance().onRoleService(news);
        read = frames.Count;
    }

    BaseRespond? Told(string key, Practice.BodyReader body)
    {
        // Null is returned when there is no notice to hand over, either because a server command
        // has done the work or because the message does not matter here.
        ulong id = shadow!.tempId;
        switch (key)
        {
            case "6/1":
                // The body is read front to back, so the order of the reads must stay: direction,
                // eight bytes skipped, then the two coordinates. These are also kept in last, for
                // the fishing notice and the stun test.
                var move = new rtNotifyUserMoveCmd { tempId = id, byRotation = body.U16(), speed = pace };
                body.Skip(8);
                (move.sx, move.sy) = last = (body.F32(), body.F32());
                return move;
            case "13/4":
                // The initializer reads in the order written, so moving a field here would shift
                // all that follow, up to the skill number. Target and skill stay as the client
                // sent them; only the user becomes Dan.
                var cast = new AttackCmdVo { targetSelect = body.Skip(4).U8(), defEntryType = body.U8(), dwDefenceTempID = body.U64(), entryType = 1, dwUserTempID = id, realAtt = 2 };
                cast.wdSkillId = body.Skip(9).U32();
                return new rtSkillStartCmd { cmdVo = cast };
            case "47/1":
                Server.Run($"look Dan horse={body.U8() * Stag}");
                return null;
            case "38/80":
                // The server tells where the water is, and then that he fishes.
                Server.Run($"@Dan state add {(int)StateDict.USTATE_FISHING}");
                // The walk ends where he already stands, so it only turns him.
                return new rtNotifyUserMoveCmd { tempId = id, byRotation = 270, speed = 250, sx = last.X, sy = last.Y };
            default:
                return null;
        }
    }

    void Begin()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot Dan");
        // The shadow is set on each try, even before Dan is loaded. While he is not found, the
        // comparison with true is false and the wait goes on.
        Until(() => (shadow = ScenePlayerManager.getInstance().getPlayerByName("Dan"))?.isLoaded() == true, "another player is there");
    }

    [Theory]
    [InlineData(FrameSeconds)]
    [InlineData(0.35f)]
    public void Each_walk_ends_where_it_does_and_with_the_same_look(float frame)
    {
        const int walks = 60;
        var hand = new SceneObject("hand").AddComponent<Hand>();
        // The hand is made before the scene is entered and has to outlast that change.
        Objects.Stay(hand.Owner);
        Begin();
        // Both start from the same spot, so any later distance comes from the walks.
        shadow!.transGridPos(Own.GetGridPos().X, Own.GetGridPos().Y);
        // The fixed seed gives the same walks in each run, so a failure can be repeated.
        var (grid, random, home) = (ZjGridManager.GetInstance(), new Random(7), new Vector2(93, 150));
        int told = Server.Log.Count("6/1", true);
        double cells = 0;
        for (int i = 0; i < walks; i++)
        {
            var from = Own.GetGridPos();
            Vector2 to;
            // Every third walk goes at most 2 cells along each axis, the others up to 10. A goal
            // is drawn again while it is blocked or more than 30 cells from home. The grid is
            // asked with the row first, hence Y before X.
            do to = from + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * (i % 3 == 0 ? 4 : 20);
            while (grid.IsObtacle((int)to.Y, (int)to.X, false, false, true) || Vector2.Distance(to, home) > 30);
            hand.Goal = to;
            // Waits until both have stood still for a whole second; any movement sets the count
            // back to zero. With frames of 0.35 that takes three still ones in a row.
            for (float still = 0; still < 1; still = Own.isMoving() || shadow.isMoving() ? 0 : still + frame)
            {
                var last = Own.GetGridPos();
                Steps(1, frame);
                cells += Vector2.Distance(last, Own.GetGridPos());
            }
            Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);
            Assert.InRange(Geo.Angle(Own.getVec3Dir(), shadow.getVec3Dir()), 0, 8);
        }
        // Once for each three cells, for the end, and for some corners.
        Assert.InRange(Server.Log.Count("6/1", true) - told, walks, cells / 3 + walks * 1.5);
    }

    [Theory]
    [InlineData(FrameSeconds, 220, 250)]
    [InlineData(0.1f, 220, 250)]
    [InlineData(FrameSeconds, 150, 163)]
    public void Whoever_runs_on_while_the_line_rests_is_caught_up_with(float frame, int speed, ushort seen)
    {
        Begin();
        // Set before the first walk, since each notice takes the speed that holds when it is made.
        pace = seen;
        Server.Run($"@{Own.roleVo!.name} speed {speed}");
        Steps(10);
        shadow!.transGridPos(Own.GetGridPos().X, Own.GetGridPos().Y);
        Own.gotoPos(MapLoader.gridToPos3D(90, 100));
        // The greatest distance on an undisturbed line is the measure for the rest and for the
        // time after it.
        float usual = Behind(2);
        lineRests = true;
        Assert.True(Behind(1.5f) > usual + 4);
        lineRests = false;
        // Time to catch up. The distance is not used, but the limit on his speed is checked in
        // each frame here too.
        Behind(4);
        // He must still be on his way, or the shadow would have caught up merely because the walk
        // was over.
        Assert.True(Own.isMoving());
        Assert.InRange(Behind(1), 0, usual + 1);
        while (Own.IsOnPath) Steps(1, frame);
        Behind(2);
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);

        // The most, while he is never seen to run more than half as fast again.
        float Behind(float seconds)
        {
            float most = 0;
            for (; seconds > 0; seconds -= frame)
            {
                var last = shadow.GetGridPos();
                Steps(1, frame);
                // At a pace of 250 the limit is 6.1 cells a second, at 163 about 9.3. A shadow
                // that jumped to the right place would fail here.
                Assert.InRange(Vector2.Distance(last, shadow.GetGridPos()) / frame, 0, 1500f / pace + 0.1f);
                most = MathF.Max(most, Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()));
            }
            return most;
        }
    }

    [Theory]
    [InlineData(FrameSeconds)]
    [InlineData(0.1f)]
    public void The_first_blow_of_a_rider_is_seen(float frame)
    {
        const uint slime = 2001;
        Begin();
        Server.Run("level 60");
        Server.Run("@Dan job 1");
        Server.Run($"look Quick horse={Stag}");
        Server.Run($"look Dan horse={Stag}");
        Until(() => Own.isRideState() && shadow!.isRideState(), "both ride");
        Steps(60);
        Server.Run($"spawn {slime} 1 {(int)Own.GetGridPos().X} {(int)Own.GetGridPos().Y - 1}");
        Until(() => AutoFindTarget.getTargetNpc(slime)?.isLoaded() == true, "an enemy stands beside him");
        SkillManager.getInstance().UseSkill(101, true);
        // Waits up to two seconds for the own blow. The two frames after it are all that the
        // shadow gets to dismount and strike as well.
        for (float t = 0; t < 2 && !Own.isAttacking(); t += frame) Steps(1, frame);
        Steps(2, frame);
        Assert.Equal((true, true, false), (Own.isAttacking(), shadow!.isAttacking(), shadow.isRideHorse()));
    }

    [Theory]
    [InlineData(StateDict.USTATE_WEDDING)]
    [InlineData(StateDict.USTATE_EDINVADE_BOOMER)]
    [InlineData(StateDict.USTATE_SKILL_BOOM)]
    [InlineData(StateDict.USTATE_MOVEBRICK)]
    public void A_dance_ends_with_the_dancers_body_which_comes_back_when_he_is_free_again(StateDict burden)
    {
        Begin();
        string body = shadow!.getUseModelName();
        Server.Run("cast Dan 821");
        Steps(45);
        Assert.True(shadow.isAttacking(), "he dances");
        Server.Run($"@Dan state add {(int)burden}");
        Steps(45);
        // The second false means that he wears another body than the one noted at the start.
        Assert.Equal((false, false), (shadow.isAttacking(), shadow.getUseModelName() == body));
        Server.Run($"@Dan state del {(int)burden}");
        Steps(45);
        Assert.Equal(body, shadow.getUseModelName());
    }

    [Fact]
    public void Whoever_fishes_keeps_his_rod_when_he_changes_his_clothes()
    {
        Begin();
        // The order matters: he begins to fish while the other clothes are on, so taking them off
        // has to bring the rod's animation to the new body.
        Server.Run($"@Dan state add {(int)StateDict.USTATE_WEDDING}");
        Steps(45);
        Server.Run($"@Dan state add {(int)StateDict.USTATE_FISHING}");
        Server.Run($"@Dan state del {(int)StateDict.USTATE_WEDDING}");
        Steps(45);
        Assert.Equal((false, AniNameMgr.getHashFromName("fishingIdle")), (shadow!.IsMorphing(), shadow.avatarAni!.getCurAniHasId()));
    }

    [Theory]
    [InlineData("a slow picture")]
    [InlineData("a setting")]
    [InlineData("the rest")]
    public void A_dance_ends_whatever_leaves_out_the_effects_of_others(string reason)
    {
        Begin();
        Server.Run("cast Dan 821");
        Steps(45);
        if (reason == "a slow picture")
        {
            // The counter never comes round to measuring again, so the ten frames a second set
            // below stay in force.
            EngineConfig.fpsCount.f_updateInternal = float.MaxValue;
            (EngineConfig.fpsCount.f_Fps, EngineConfig.fpsCount.averageFps) = (10, 10);
        }
        else if (reason == "a setting") SettingDataBase.getInstance().shieldStr = "2";
        else GameMain.SetIsLowComsumptionState(true);
        Server.Run("cast Dan 821");
        Steps(45);
        GameMain.SetIsLowComsumptionState(false);
        Assert.True(shadow!.isAttacking(), "he dances");
        Steps(6 * 45);
        // Put back before the last check, because the counter is shared and a failed check would
        // leave it standing still.
        EngineConfig.fpsCount.f_updateInternal = 0.5f;
        Assert.False(shadow.isAttacking());
    }

    [Theory]
    [InlineData(FrameSeconds, 500)]
    [InlineData(0.1f, 500)]
    [InlineData(FrameSeconds, 10)]
    public void Whoever_fishes_looks_to_the_water(float frame, int steps)
    {
        Begin();
        // He comes with his back to it.
        Transfer("67 37");
        Steps(10);
        // Dan is fetched anew after the transfer, as the old object may no longer be the one in
        // the scene.
        shadow = ScenePlayerManager.getInstance().getPlayerByName("Dan")!;
        shadow.transGridPos(67, 37);
        Own.gotoPos(MapLoader.gridToPos3D(67, 41));
        // With 500 steps he reaches the water; with 10 he is still walking when the fishing window
        // opens.
        for (int i = 0; i < steps && Own.IsOnPath; i++) Steps(1, frame);
        UIManager.getInstance().Show("Fishing");
        for (float t = 0; t < 10 && !shadow.IsHaveState(StateDict.USTATE_FISHING); t += frame) Steps(1, frame);
        Steps((int)(3 / frame), frame);
        Assert.True(shadow.isAttacking(), "he holds the rod");
        Assert.Equal(AniNameMgr.getHashFromName("fishingIdle"), Own.avatarAni!.getCurAniHasId());
        foreach (var player in new[] { shadow, Own }) Assert.InRange(Geo.Angle(player.getVec3Dir(), -Vector3.UnitZ), 0, 15);
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);
    }

    [Theory]
    [InlineData(FrameSeconds, 0)]
    [InlineData(0.1f, 0)]
    [InlineData(FrameSeconds, 300)]
    [InlineData(FrameSeconds, 1200)]
    public void Whoever_is_stunned_in_the_middle_of_a_walk_is_seen_where_he_stands(float frame, int delay)
    {
        const int stun = (int)StateDict.USTATE_ACTIVITY_MENGQUAN;
        Begin();
        shadow!.transGridPos(Own.GetGridPos().X, Own.GetGridPos().Y);
        Server.Run($"delay {delay}");
        Own.gotoPos(MapLoader.gridToPos3D(90, 100));
        for (int i = 1; i < 5; i++)
        {
            // Waits of 1.17, 1.34, 1.51 and 1.68 seconds let the stun fall at different moments of
            // the walk.
            Wait(1 + i * 0.17f);
            Assert.True(Own.isMoving());
            Server.Run($"state add {stun}");
            Wait(delay / 1000f + 1.5f);
            Assert.Equal((true, false), (Own.IsHaveState(stun), Own.isMoving()));
            Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);
            Server.Run($"state del {stun}");
            // No new goal is given after the stun. The next round expects him to be moving, so he
            // has to take up the old walk by himself.
            Wait(delay / 1000f + 0.2f);
        }
        // The server's own idea of the place must agree, to one decimal, with the last one the
        // client told.
        Assert.Contains($" at {last.X:0.#},{last.Y:0.#}", Server.Run("where"));

        // Part of a frame is dropped: 1.17 seconds at 0.1 a frame are 11 frames.
        void Wait(float seconds) => Steps((int)(seconds / frame), frame);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void A_walk_during_the_rest_ends_where_it_does_and_with_the_same_look(int seen)
    {
        Begin();
        shadow!.transGridPos(Own.GetGridPos().X, Own.GetGridPos().Y);
        Own.gotoPos(MapLoader.gridToPos3D(Own.GetGridPos() + new Vector2(-2, 5)));
        Steps(seen);
        // With 0 frames seen the rest begins before the walk has shown at all, with 10 in the
        // middle of it.
        GameMain.SetIsLowComsumptionState(true);
        while (Own.IsOnPath) Steps(1);
        Steps(10);
        GameMain.SetIsLowComsumptionState(false);
        // A second for the shadow to take its place once the picture is back.
        Steps(45);
        Assert.False(shadow.isMoving());
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);
        Assert.InRange(Geo.Angle(Own.getVec3Dir(), shadow.getVec3Dir()), 0, 8);
    }
}
