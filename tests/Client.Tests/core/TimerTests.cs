/*
 * Drives the delay, repeat, countdown and command classes with simulated time. Run.Step moves the
 * game clock; the delays and repeats come due only when AutoTriggerManager is updated, and the
 * countdown when TimerManager is, so the tests poll these by hand after stepping. What happens is
 * appended to calls, usually as the rounded game second, and the joined list is compared with the
 * expected timeline. xUnit builds a new instance for each test, so calls starts empty.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class TimerTests : GameTest
{
    readonly List<string> calls = [];

    /// <summary>One second after another, with the host that polls the calls.</summary>
    void Seconds(int count)
    {
        // Steps of 0.1 let a callback land close to its due time; one step of a whole second would
        // hide in which part of it the call came.
        for (var i = 0; i < count * 10; i++)
        {
            Run.Step(0.1f);
            AutoTriggerManager.getInstance().Update();
        }
    }

    void Call() => calls.Add(GameTime.Now.ToString("0"));

    /// <summary>
    /// With a delay of 2, requests at 0 and 1 still give a call at 2, since the second request does
    /// not restart the wait. With firstAtOnce the request at 0 runs immediately and the one at 1 is
    /// held until 2, while one at 3 finds the interval over and runs at once.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 0 }, "2")]
    [InlineData(false, new[] { 0, 1 }, "2")]
    [InlineData(true, new[] { 0 }, "0")]
    [InlineData(true, new[] { 0, 1 }, "0 2")]
    [InlineData(true, new[] { 0, 3 }, "0 3")]
    public void A_delay_is_never_extended(bool firstAtOnce, int[] requests, string expected)
    {
        var delay = new DelayExecute(2, Call, firstAtOnce);
        for (var second = 0; second < 6; second++)
        {
            if (requests.Contains(second)) delay.Execute();
            Seconds(1);
        }
        Assert.Equal(expected, string.Join(" ", calls));
        Assert.False(delay.isDelaying());
    }

    [Fact]
    public void A_cleared_delay_calls_nobody()
    {
        var delay = new DelayExecute(1, Call);
        delay.Execute();
        delay.Clear();
        Seconds(2);
        Assert.Empty(calls);
        // Clear drops the pending call but Call stays registered, so a second DelayExecute with
        // the same callback is reported as a duplicate.
        _ = new DelayExecute(1, Call);
        Assert.Contains("不要重复添加", Assert.Single(Complaints).Text);
    }

    [Fact]
    public void Repeated_calls_count_on_game_time()
    {
        Seconds(10);
        // The first call comes at once, at 10, and counts as one of the three; 15 and 20 follow,
        // and the remaining seconds add nothing.
        _ = new RepeatExecute(Call, 5, 3);
        Seconds(30);
        Assert.Equal("10 15 20", string.Join(" ", calls));
    }

    [Fact]
    public void A_failing_call_comes_once_and_stops_no_other()
    {
        var failures = 0;
        new DelayExecute(1, () => { failures++; throw new InvalidOperationException("broken"); }).Execute();
        new DelayExecute(1, Call).Execute();
        Seconds(5);
        Assert.Equal(1, failures);
        Assert.Single(calls);
        Assert.Single(Complaints);
    }

    [Fact]
    public void A_call_may_start_one_that_ended_in_the_same_frame()
    {
        var first = new DelayExecute(1, Call);
        first.Execute();
        // Both delays are due at 1. The second callback requests first again in the very poll in
        // which it ended, and that request must survive to give the call at 2.
        new DelayExecute(1, () => first.Execute()).Execute();
        Seconds(4);
        Assert.Equal("1 2", string.Join(" ", calls));
    }

    [Fact]
    public void Actions_in_one_moment_start_one_interval_apart()
    {
        var spacing = new DelayerAction();
        float[] delays = [spacing.getNextActionTime(), spacing.getNextActionTime(), spacing.getNextActionTime()];
        Assert.Equal([0, 0.22f, 0.44f], delays, (a, b) => Math.Abs(a - b) < 0.001f);
    }

    [Fact]
    public void A_burst_of_requests_gives_one_call()
    {
        var quiet = new SynActionUtils(Call, 2);
        for (var second = 0; second < 8; second++)
        {
            // Each request restarts the quiet time: the last comes at 2, so with 2 seconds of
            // quiet the only call is at 4.
            if (second < 3) quiet.action();
            for (var i = 0; i < 10; i++)
            {
                Run.Step(0.1f);
                quiet.check();
            }
        }
        Assert.Equal("4", string.Join(" ", calls));
    }

    [Fact]
    public void A_count_down_reads_the_clock_and_reports_its_end_until_it_is_stopped()
    {
        var timer = new SceneObject("timer").AddComponent<AccurateCountDownTimer>();
        timer.onAccureatTimerUpdate = time => calls.Add(time.ToString());
        timer.onAccureatTimerUpdateEnd = _ => calls.Add("end");
        timer.initData(1, "over", new TimeLimitVo("soon", 4, 1));
        timer.setNowStepEndTime(8);
        Assert.Equal("00:00:08", timer.nowStepSurplusTimeStr);
        // A stall costs nothing.
        Run.Step(5);
        TimerManager.getInstance().Update();
        Assert.Equal("soon", timer.nowStepSurplusTimeStr);
        Run.Step(5);
        TimerManager.getInstance().Update();
        TimerManager.getInstance().Update();
        timer.stopTimer();
        TimerManager.getInstance().Update();
        // At 3 seconds left the limit of 4 has been passed, hence the text "soon". Once the time
        // is up, each update reports "end" and then 0 again, and only stopTimer ends that.
        Assert.Equal("8 3 end 0 end 0", string.Join(" ", calls));
        timer.setNowStepEndTime(0);
        Assert.Equal("over", timer.nowStepSurplusTimeStr);
    }

    [Fact]
    public void A_count_down_that_was_never_to_be_seen_ends_with_its_object()
    {
        var hidden = new SceneObject("hidden") { Active = false };
        var timer = hidden.AddComponent<AccurateCountDownTimer>();
        timer.initData(1, "over", default);
        timer.setNowStepEndTime(8);
        // Assigned after the end time is set, so calls can only hold what comes from here on.
        timer.onAccureatTimerUpdate = _ => Call();
        Objects.Destroy(hidden);
        Run.Step(1);
        TimerManager.getInstance().Update();
        Assert.Empty(calls);
    }

    [Fact]
    public void One_command_starts_in_a_frame_and_ends_before_the_next_begins()
    {
        var commands = CommandManager.initForGameObject(new SceneObject("commands"));
        var polls = 3;
        commands.add(new Step("A", calls, () => polls-- <= 0));
        var dropped = new Step("B", calls, () => true);
        commands.add(dropped);
        commands.add(new Step("C", calls, () => true));
        commands.rem(dropped);
        for (var frame = 0; frame < 7; frame++)
        {
            calls.Add("|");
            Run.Step(0.1f);
        }
        // A answers three polls with false and is updated in each of those frames. The fourth poll
        // is true, so that frame completes A without an update and starts C. C is done at its
        // first poll and never updated; B was removed before its turn and leaves no trace.
        Assert.Equal("| +A | A | A | A | -A +C | -C |", string.Join(" ", calls));
    }

    sealed class Step(string name, List<string> calls, Func<bool> done) : CommandBase
    {
        public override void Execute() => calls.Add("+" + name);
        public override void update() => calls.Add(name);
        public override void complete() => calls.Add("-" + name);
        public override bool isDone() => done();
    }
}
