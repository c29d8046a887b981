/*
 * Runs many parts of the engine together and checks that they share one clock, that a busy scene
 * steps without allocating, and that it stays within a time limit. The clock test starts an
 * animator, a clip player, particles, tweens and a routine, then compares how far they came in one
 * second. The two other tests open the same BusyMap and let it run for a while before they
 * measure.
 */
using System.Diagnostics;

namespace Engine.Tests;

public sealed class WholeLayerTests : EngineTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void After_one_second_every_clock_has_moved_by_the_scale(float scale)
    {
        var o = new SceneObject("o");
        var animator = o.AddComponent<Animator>();
        animator.Graph = new() { Layers = [new() { States = [new() { Name = "run", Clip = new("run", 4, true) }] }] };
        var player = new SceneObject("p").AddComponent<ClipPlayer>();
        (player.Clip, player.PlayOnStart) = (new("run", 4, true), false);
        player.Play();
        var particles = new SceneObject("q").AddComponent<Particles>();
        (particles.Rate, particles.Life) = (10, new(5, 5));
        float tween = 0, free = 0;
        Tweens.Value(() => tween, v => tween = v, 4, 4).SetEase(Ease.Linear);
        Tweens.Value(() => free, v => free = v, 4, 4).SetEase(Ease.Linear).IgnoreTimeScale();
        var routine = o.AddComponent<Waiting>();
        routine.StartRoutine(routine.Count());
        GameTime.Scale = scale;
        // 1/64 is exact in binary, so 64 steps add up to one second without rounding and the
        // values can be compared exactly.
        Steps(64, 1 / 64f);
        // The tween climbs by 1 a second. Both clips last 4 s and tell their time as a share, so
        // at scale 2 they stand at 0.5. The tween that ignores the scale reaches 1 even at scale
        // 0.
        Assert.Equal((scale, scale / 4, scale / 4, 1f), (tween, animator.Current().Time, player.Time, free));
        // The last quarter may still be pending, so one less is accepted.
        Assert.InRange(routine.Quarters, scale * 4 - 1, scale * 4);
        // Particles live for 5 s, longer than the 2 s that pass at most, so none has died and the
        // count follows the rate.
        Assert.InRange(particles.Count, scale * 10 - 1, scale * 10 + 1);
    }

    sealed class Waiting : Component
    {
        public int Quarters;

        public System.Collections.IEnumerator Count()
        {
            while (true)
            {
                yield return Wait.Seconds(0.25f);
                Quarters++;
            }
        }
    }

    [Fact]
    public void A_busy_map_steps_without_allocating()
    {
        BusyMap.Open();
        Steps(90);
        AllocatesNothing(() => Steps(100));
    }

    /// <summary>
    /// Nobody knows how fast the machine is, but one that serves for playing sorts so many numbers in a fifth of a frame.
    /// The best of several rounds counts: other programs take time too.
    /// </summary>
    [Fact]
    public void A_busy_map_costs_less_than_a_fifth_of_a_frame()
    {
        BusyMap.Open();
        Steps(200);
        // A fixed seed gives the same numbers in every run.
        var random = new Random(1);
        int[] numbers = [.. Enumerable.Range(0, 80_000).Select(_ => random.Next())];
        TimeSpan frame = TimeSpan.MaxValue, fifth = TimeSpan.MaxValue;
        // Frames and sorts take turns, so that a spell of load on the machine falls on both.
        for (int round = 0; round < 50; round++)
        {
            for (int i = 0; i < 5; i++) Best(ref frame, () => Steps(1));
            // Copied outside the measured work, and anew each round, since an array already sorted
            // would take less time.
            int[] unsorted = [.. numbers];
            Best(ref fifth, () => Array.Sort(unsorted));
        }
        Assert.True(frame < fifth, $"{frame.TotalMilliseconds:0.00} ms of {fifth.TotalMilliseconds:0.00} ms");

        static void Best(ref TimeSpan best, Action work)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            var spent = Stopwatch.GetElapsedTime(start);
            if (spent < best) best = spent;
        }
    }
}
