/*
 * Tests the runtime's main loop: the thread it belongs to, actions posted to it, its clocks and
 * timers, random numbers, and its replacement by a new runtime. The test's own thread acts as the
 * main thread, and posted work and timers advance only when the test calls Step or Until. Step
 * takes the frame length, so clock values can be compared exactly.
 */
namespace Engine.Tests;

public class RuntimeTests : EngineTest
{
    [Fact]
    public void Another_thread_finds_no_engine()
    {
        // The exception is caught on the other thread and handed over, since it would otherwise
        // end the process. Join makes it visible here.
        Exception? caught = null;
        var thread = new Thread(() => caught = Record.Exception(() => new SceneObject("x")));
        thread.Start();
        thread.Join();
        Assert.IsType<InvalidOperationException>(caught);
    }

    [Fact]
    public void Posted_actions_run_in_order_at_the_start_of_the_next_frame()
    {
        var log = new List<string>();
        var main = Run.MainThread;
        var thread = new Thread(() =>
        {
            main.Post(() => log.Add("1"));
            // A failing action must not keep the ones behind it from running.
            main.Post(() => throw new InvalidOperationException("wanted"));
            main.Post(() =>
            {
                log.Add("2");
                // Posted while the queue is being worked off, so it waits for the next frame:
                // "123" first, then "1234".
                main.Post(() => log.Add("4"));
            });
            main.Post(() => log.Add("3"));
        });
        thread.Start();
        thread.Join();
        Assert.Empty(log);
        Run.Step(0);
        Assert.Equal("123", string.Concat(log));
        Run.Step(0);
        Assert.Equal("1234", string.Concat(log));
    }

    [Fact]
    public void An_await_goes_on_the_main_thread()
    {
        var thread = 0;
        async Task Work()
        {
            await Task.Run(() => Thread.Sleep(5));
            thread = Environment.CurrentManagedThreadId;
        }
        var work = Work();
        // Until keeps stepping frames, in which the rest of Work can run on this thread. Blocking
        // on the task would stop those frames.
        Run.Until(() => work.IsCompleted, realTime: true);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void A_long_frame_moves_the_scaled_clock_by_a_third_of_a_second()
    {
        // The scaled clock takes at most 1/3 s from a frame, while the real clock takes the full 5
        // s.
        Run.Step(5);
        Assert.Equal((1 / 3f, 5f), (GameTime.Now, GameTime.RealNow));
        Assert.Equal(1 / 3f, GameTime.Delta);
    }

    /// <summary>
    /// 64 frames of 1/64 s add up to exactly 1 s in binary. At scale 1 that gives 50 fixed steps
    /// and calls at 0.25, 0.5, 0.75 and 1 s. At scale 0 both stop, but frames and the unscaled
    /// clock go on.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 50, 4, 1)]
    [InlineData(2, 100, 8, 2)]
    public void The_scale_governs_every_timer(float scale, int fixedSteps, int calls, float now)
    {
        var c = new SceneObject("o").AddComponent<Counter>();
        c.CallEvery("Call", 0.25f, 0.25f);
        GameTime.Scale = scale;
        for (var i = 0; i < 64; i++) Run.Step(1 / 64f);
        Assert.Equal((fixedSteps, calls, now, 64), (c.FixedSteps, c.Calls, GameTime.Now, c.Frames));
        Assert.Equal(1, GameTime.UnscaledNow);
    }

    public sealed class Counter : Component
    {
        public int FixedSteps, Calls, Frames;
        /// <summary>
        /// Found by the name given to CallEvery as text, so the two must be renamed together.
        /// </summary>
        void Call() => Calls++;
        public override void OnFixedStep()
        {
            FixedSteps++;
            // During a fixed step Delta is the fixed length, not that of the frame.
            Assert.Equal(GameTime.FixedStep, GameTime.Delta);
        }
        public override void OnFrame() => Frames++;
    }

    [Fact]
    public void Random_numbers_keep_their_bounds_and_repeat_with_the_seed()
    {
        Rng.Seed(3);
        // ToArray draws the numbers now. A lazy sequence would draw them again after the second
        // Seed. The upper bound is excluded, so (-1, 2) yields -1, 0 and 1.
        var first = Enumerable.Range(0, 1000).Select(_ => Rng.Int(-1, 2)).ToArray();
        Assert.Equal([-1, 0, 1], first.Distinct().Order());
        Rng.Seed(3);
        Assert.Equal(first, Enumerable.Range(0, 1000).Select(_ => Rng.Int(-1, 2)));
        // An empty range gives its lower bound.
        Assert.Equal(5, Rng.Int(5, 5));
    }

    [Fact]
    public void A_new_runtime_ends_the_one_before()
    {
        var old = new SceneObject("old").AddComponent<Recorder>();
        // Starting the second runtime destroys the first one's objects. The recorder's log is an
        // ordinary list and can still be read.
        Run = NewRuntime();
        Assert.Contains("old.Destroyed", old.Log);
        Assert.Null(SceneObject.Find("old"));
    }
}
