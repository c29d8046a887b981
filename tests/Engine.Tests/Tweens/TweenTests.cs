/*
 * Checks tweens from their easing curves to their callbacks, loops, restarts, timelines, shakes
 * and paths. Most tests create a tween, advance the game with Steps or Run.Step, and compare the
 * target's values at times chosen to come out as round numbers. Callbacks write words into the
 * log, and Logged joins them so that their order can be compared as one string. A tween that ends
 * is no longer alive unless Keep was called, so the tests that restart a finished one keep it.
 */
namespace Engine.Tests;

public class TweenTests : EngineTest
{
    /// <summary>
    /// xUnit builds a new instance for every test case, so the log and the target start fresh each
    /// time.
    /// </summary>
    readonly List<string> log = [];
    readonly Transform target;
    public TweenTests() => target = new SceneObject("t").Transform;
    string Logged => string.Join(" ", log);

    /// <summary>
    /// Number of the ease, then its value at a quarter and at half of the time. Number 5 is t²:
    /// 0.25² = 0.0625 and 0.5² = 0.25. Number 1 is linear, which the tests below rely on when they
    /// call SetEase(1). Some curves leave the range from 0 to 1 on the way, such as 23 and 24.
    /// </summary>
    public static TheoryData<int, double, double> Eases => new()
    {
        { 0, 0.4375, 0.75 }, { 1, 0.25, 0.5 }, { 2, 0.0761204675, 0.2928932188 }, { 3, 0.3826834324, 0.7071067812 }, { 4, 0.1464466094, 0.5 },
        { 5, 0.0625, 0.25 }, { 6, 0.4375, 0.75 }, { 7, 0.125, 0.5 }, { 8, 0.015625, 0.125 }, { 9, 0.578125, 0.875 }, { 10, 0.0625, 0.5 },
        { 11, 0.00390625, 0.0625 }, { 12, 0.68359375, 0.9375 }, { 13, 0.03125, 0.5 }, { 14, 0.0009765625, 0.03125 }, { 15, 0.7626953125, 0.96875 }, { 16, 0.015625, 0.5 },
        { 17, 0.0055242717, 0.03125 }, { 18, 0.8232233047, 0.96875 }, { 19, 0.015625, 0.5 }, { 20, 0.0317541634, 0.1339745962 }, { 21, 0.6614378278, 0.8660254038 }, { 22, 0.0669872981, 0.5 },
        { 23, -0.0055242717, -0.015625 }, { 24, 0.9116116524, 1.015625 }, { 25, 0.0119694444, 0.5 }, { 26, -0.0641365625, -0.0876975 }, { 27, 0.8174096875, 1.0876975 }, { 28, -0.0996818438, 0.5 },
        { 29, 0.02734375, 0.234375 }, { 30, 0.47265625, 0.765625 }, { 31, 0.1171875, 0.5 },
    };

    [Theory, MemberData(nameof(Eases))]
    public void Each_ease_has_its_number(int number, double quarter, double half)
    {
        // The ends must be met exactly, also by curves that overshoot, or a finished tween would
        // stop beside its end value.
        Assert.Equal((0f, 1f), (Easing.At((Ease)number, 0f), Easing.At((Ease)number, 1f)));
        Assert.Equal(quarter, Easing.At((Ease)number, 0.25f), 5);
        Assert.Equal(half, Easing.At((Ease)number, 0.5f), 5);
    }

    [Fact]
    public void A_homing_tween_covers_its_part_of_the_rest_in_every_frame()
    {
        const float flight = 1, frame = 1 / 45f;
        var homing = Tweens.Move(target, new(10, 0, 0), flight).SetEase(Ease.Linear).Keep();
        var chaser = new SceneObject("c").AddComponent<Chaser>();
        // The restart takes the current position as the new start and keeps the duration, so a
        // frame covers 1/45 of what is left, not of the whole way.
        chaser.Act = () => homing.ChangeEnd(new Vector3(10, 0, 0), -1, true).Restart();
        for (var i = 1; i <= 45; i++)
        {
            Run.Step(frame);
            // After i frames (44/45)^i of the way remains. After 45 frames, a full flight time,
            // that is about 0.36, so the target is near 6.4 and not at 10.
            Assert.Equal(10 * (1 - MathF.Pow(1 - frame / flight, i)), target.Position.X, 3);
        }
    }

    /// <summary>
    /// Runs a test's own code inside the frame, where game code would retarget a tween.
    /// </summary>
    sealed class Chaser : Component
    {
        public Action? Act;
        public override void OnFrame() => Act?.Invoke();
    }

    // One second of delay, then two loops of one second; the end comes after so many quarter seconds.
    [Theory]
    [InlineData(2, "kill", "kill")]
    [InlineData(2, "kill and complete", "start loop update complete kill")]
    [InlineData(2, "complete", "start loop update complete kill")]
    [InlineData(6, "kill", "start update update update kill")]
    [InlineData(6, "kill and complete", "start update update update loop update complete kill")]
    [InlineData(10, "kill", "start update update update update loop update update update kill")]
    [InlineData(12, "nothing", "start update update update update loop update update update update update complete kill")]
    [InlineData(6, "destroy", "start update update update")]
    [InlineData(12, "kill in complete", "start update update update update loop update update update update update complete kill")]
    [InlineData(4, "restart in update", "start update start")]
    public void Each_way_to_end_has_its_callbacks(int steps, string end, string expected)
    {
        // The callbacks below capture the variable before the tween exists; they run only in later
        // steps, when it is set.
        Tween tween = null!;
        var again = end == "restart in update";
        tween = Tweens.LocalMoveX(target, 8, 1).SetDelay(1).SetLoops(2).SetEase(1)
            .OnStart(() => log.Add("start")).OnLoop(() => log.Add("loop")).OnKill(() => log.Add("kill"))
            .OnUpdate(() =>
            {
                log.Add("update");
                if (!again) return;
                // Cleared before the restart, so that no further update can restart the tween
                // again.
                again = false;
                tween.Restart();
            })
            .OnComplete(() =>
            {
                log.Add("complete");
                // Completing again from within the completion must add neither a second "complete"
                // nor a second "kill".
                if (end == "kill in complete") tween.Kill(true);
            });
        // Four steps use up the delay, and the fourth already gives "start" and an update. The
        // eighth gives "loop" and the twelfth "complete". After 6 steps there are thus three
        // updates, from steps 4, 5 and 6. After 2 steps a plain kill finds nothing started and
        // tells only "kill", while completing catches up on the start and the loop.
        Steps(steps, 0.25f);
        switch (end)
        {
            case "kill": tween.Kill(); break;
            case "kill and complete": tween.Kill(true); break;
            case "complete": tween.Complete(); break;
            // Destroying the target ends the tween too, but without a kill callback.
            case "destroy": Objects.Destroy(target.Owner); break;
        }
        if (end == "restart in update")
        {
            Assert.Equal("start update", Logged);
            Assert.True(tween.Playing);
            return;
        }
        // Two more steps would bring to light callbacks from a tween that still runs.
        Steps(2, 0.25f);
        Assert.Equal(expected, Logged);
        Assert.False(tween.Alive);
        // Completing puts the target at its end value even from within the delay, when it has not
        // moved yet.
        if (end is "kill and complete" or "complete" or "nothing") Assert.Equal(8, target.LocalPosition.X);
    }

    [Theory]
    [InlineData(LoopKind.Restart, 4, 0)]
    [InlineData(LoopKind.BackAndForth, 4, 0)]
    [InlineData(LoopKind.Incremental, 12, 16)]
    public void Loops_begin_anew_turn_back_or_go_on(LoopKind kind, float middle, float end)
    {
        var tween = Tweens.LocalMoveX(target, 8, 1).SetEase(Ease.Linear).SetLoops(3, kind);
        // 1.5 s is the middle of the second loop: 4 going forth, 4 coming back, or 8 + 4 = 12 when
        // loops add up.
        Steps(6, 0.25f);
        Assert.Equal(middle, target.LocalPosition.X);
        // At exactly 2 s the third loop has begun, so Restart shows 0 and not 8; BackAndForth is
        // at 0 by either reckoning.
        Steps(2, 0.25f);
        Assert.Equal(end, target.LocalPosition.X);
        Steps(4, 0.25f);
        // The third loop of BackAndForth runs forward again and so ends at 8, as Restart does;
        // Incremental reaches 3 * 8 = 24.
        Assert.Equal(kind == LoopKind.Incremental ? 24 : 8, target.LocalPosition.X);
        Assert.False(tween.Alive);
    }

    [Fact]
    public void A_kept_tween_starts_again_from_its_first_value_after_its_delay()
    {
        var tween = Tweens.LocalMoveX(target, 4, 1).SetDelay(0.5f).SetEase(Ease.Linear).Keep();
        // Moved after the tween was made but during its delay. The start value is read when the
        // delay is over, so the way goes from 2 to 4.
        target.LocalPosition = new(2, 0, 0);
        Steps(6, 0.25f);
        Assert.Equal((true, true, false, 4f), (tween.Alive, tween.Completed, tween.Playing, target.LocalPosition.X));
        tween.Restart();
        // These two steps use up the delay once more, and a waiting tween counts as playing.
        Steps(2, 0.25f);
        Assert.True(tween.Playing);
        Steps(2, 0.25f);
        // Halfway from 2 to 4. A start from 0, the position at creation, would give 2, and one
        // from the present position would stay at 4.
        Assert.Equal(3, target.LocalPosition.X);
        tween.Pause();
        Steps(2, 0.25f);
        Assert.Equal((3f, false), (target.LocalPosition.X, tween.Playing));
    }

    [Fact]
    public void Killing_a_target_leaves_what_belongs_to_others()
    {
        var called = 0;
        var tint = new Tint();
        Tweens.Move(target, Vector3.One, 1);
        Tweens.Scale(target, 3, 1);
        Tweens.Alpha(tint, 0, 1).SetEase(Ease.Linear);
        Tweens.Delay(0.5f, () => called++);
        Assert.Equal(2, Tweens.Of(target).Length);
        // The kill returns how many tweens it ended, and true sends them to their end values
        // first.
        Assert.Equal(2, Tweens.Kill(target, true));
        Assert.Equal((Vector3.One, new Vector3(3)), (target.Position, target.LocalScale));
        Steps(2, 0.25f);
        // The delayed call and the tint have no part in the target, so after 0.5 s the call has
        // come once and alpha is halfway from 1 to 0.
        Assert.Equal((1, 0.5f), (called, tint.Color.A));
    }

    sealed class Tint : IColored
    {
        public Color Color { get; set; } = Color.White;
    }

    [Theory]
    [InlineData(RotateKind.Shortest, 350, 20, 5)]
    [InlineData(RotateKind.Full, 0, 720, 0)]
    [InlineData(RotateKind.Full, 10, 350, 180)]
    public void Rotations_take_the_way_of_their_kind(RotateKind kind, float from, float to, float half)
    {
        target.LocalEuler = new(0, from, 0);
        Tweens.LocalRotate(target, new(0, to, 0), 1, kind).SetEase(Ease.Linear);
        Run.Step(0.25f);
        Run.Step(0.25f);
        // The shortest way from 350 to 20 is 30 degrees through zero, with 5 in the middle. Full
        // takes the numbers as they are: half of 720 is a whole turn and shows as 0, and 10 to 350
        // passes 180, where the shortest way would pass 0.
        Assert.Equal(half, target.LocalEuler.Y, 2);
    }

    [Fact]
    public void Looking_about_the_vertical_axis_keeps_the_tilt()
    {
        target.Euler = new(10, 0, 0);
        // The point lies 5 aside and 100 up, so a free look would turn steeply upwards. About the
        // vertical axis only the heading changes, to 90, and the tilt of 10 stays. With a duration
        // of 0 a step of no length is enough.
        Tweens.LookAt(target, new(5, 100, 0), 0, true);
        Run.Step(0);
        Assert.True((target.Euler - new Vector3(10, 90, 0)).Length() < 0.01f);
    }

    [Fact]
    public void The_time_scale_holds_all_but_those_that_ignore_it()
    {
        float a = 0, b = 0;
        long big = 0;
        GameTime.Scale = 0;
        Tweens.Value(() => a, v => a = v, 1, 1).SetEase(Ease.Linear);
        Tweens.Value(() => b, v => b = v, 1, 1).SetEase(Ease.Linear).IgnoreTimeScale();
        // This is 2^53 - 1, which a float would round to 2^53. It must come through exactly, and
        // at once, as the duration is 0.
        Tweens.Value(() => big, v => big = v, 9_007_199_254_740_991, 0).IgnoreTimeScale();
        Steps(2, 0.25f);
        Assert.Equal((0f, 0.5f, 9_007_199_254_740_991), (a, b, big));
    }

    [Fact]
    public void A_timeline_orders_its_parts_and_runs_again()
    {
        var line = Tweens.Timeline().Append(Tweens.LocalMoveX(target, 4, 1).SetEase(1).OnStart(() => log.Add("x")))
            .Join(Tweens.LocalMoveY(target, 4, 0.5f).SetEase(1).SetDelay(0.5f).OnComplete(() => log.Add("y")))
            .AppendInterval(0.5f).AppendCallback(() => log.Add("call")).Append(Tweens.LocalMoveX(target, 0, 0.5f).SetEase(1).OnComplete(() => log.Add("back")));
        line.Keep().OnComplete(() => log.Add("end"));
        // X moves from 0 to 1 s, and the joined Y starts with it but waits 0.5 s. The pause lasts
        // until 1.5 s, where the call comes, and the way back ends at 2 s.
        Assert.Equal(2, line.Duration);
        for (var round = 0; round < 2; round++)
        {
            Steps(3, 0.25f);
            // At 0.75 s X has done three quarters of 4, and Y half of its own 4 after the delay.
            Assert.Equal((3f, 2f), (target.LocalPosition.X, target.LocalPosition.Y));
            Steps(4, 0.25f);
            // At 1.75 s X is halfway back.
            Assert.Equal((2f, 4f), (target.LocalPosition.X, target.LocalPosition.Y));
            Steps(2, 0.25f);
            // A part's start callback comes only in the first round, while completions and calls
            // come again after a restart.
            Assert.Equal(round == 0 ? "x y call back end" : "y call back end", Logged);
            Assert.True(line.Completed);
            log.Clear();
            line.Restart();
        }
    }

    [Fact]
    public void A_shake_ends_where_it_began_and_a_path_passes_its_points()
    {
        target.LocalPosition = new(1, 2, 3);
        var far = 0f;
        Tweens.ShakePosition(target, 1, new(2, 0, 0), 10, 90).OnUpdate(() =>
        {
            far = Math.Max(far, Math.Abs(target.LocalPosition.X - 1));
            // The strength has only an X part, so the other axes must not move at all.
            Assert.Equal((2f, 3f), (target.LocalPosition.Y, target.LocalPosition.Z));
        });
        Steps(50);
        Assert.Equal(new(1, 2, 3), target.LocalPosition);
        // At least 0.2 proves that it shook, and 2 is the strength given.
        Assert.InRange(far, 0.2f, 2);
        Tweens.LocalPath(target, [new(1, 2, 13), new(1, 2, 23)], 2).SetEase(Ease.Linear);
        // The path begins at the present position, z = 3, and is 20 long. After 1 of 2 seconds it
        // is at the first point, z = 13.
        Steps(4, 0.25f);
        Assert.True((target.LocalPosition - new Vector3(1, 2, 13)).Length() < 0.01f);
        Steps(5, 0.25f);
        Assert.Equal(new(1, 2, 23), target.LocalPosition);
    }

    [Fact]
    public void Retargeted_tweens_allocate_nothing()
    {
        var tweens = new Tween[50];
        for (var i = 0; i < tweens.Length; i++) tweens[i] = Tweens.Move(new SceneObject("m").Transform, Vector3.One, 1).Keep();
        void Frame()
        {
            foreach (var t in tweens) t.ChangeEnd(Vector3.One * 2, -1, true).Restart();
            Run.Step(0.02f);
        }
        // Lists may grow and code is compiled in the first frames, so these run before the
        // measuring.
        for (var i = 0; i < 10; i++) Frame();
        AllocatesNothing(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        });
    }

    [Theory]
    [InlineData(PathPlay.Once, "start 0 1 2 end", 20)]
    [InlineData(PathPlay.Reverse, "start 2 1 0 end", 0)]
    public void An_object_moves_along_a_path_with_notices(PathPlay mode, string expected, float end)
    {
        var path = new SceneObject("path").AddComponent<CurvePath>();
        path.Add(Vector3.Zero, Quaternion.Identity);
        path.Add(new(20, 0, 0), Geo.FromEuler(0, 90, 0));
        // Inserted between the two others, so the points lie at 0, 10 and 20, and only the last is
        // turned.
        path.Insert(1, new(10, 0, 0), Quaternion.Identity);
        var animator = path.Owner.AddComponent<PathAnimator>();
        (animator.Path, animator.Moved, animator.Speed, animator.Mode) = (path, target, 10, mode);
        animator.Started += () => log.Add("start");
        animator.PointReached += i => log.Add(i.ToString());
        animator.Ended += () => log.Add("end");
        // Stopping and resetting before the first play must leave no notice in the log.
        animator.Stop();
        animator.Reset();
        animator.Play();
        Steps(6, 0.25f);
        // At speed 10 the way of 20 takes 2 s. After 1.5 s, 15 are covered: from 0 up to 15, or in
        // reverse from 20 down to 5.
        Assert.Equal(mode == PathPlay.Once ? 15 : 5, target.Position.X, 2);
        Steps(4, 0.25f);
        Assert.Equal(expected, Logged);
        Assert.Equal(end, target.Position.X, 3);
        // Seek counts from the path's first point in both modes: 0.75 of 20 is 15. That is halfway
        // between the last two points, so the turn is half of 90.
        animator.Seek(0.75f);
        Assert.Equal(15, target.Position.X, 2);
        Assert.Equal(45, target.Euler.Y, 1);
    }
}
