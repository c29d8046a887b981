/*
 * Tests particle emitters and trails by stepping the runtime with chosen frame lengths and
 * comparing counts and bounds with values worked out from rate, life and speed. Emitter returns an
 * inactive emitter, the test adjusts it, and activating its owner starts it. Expected times are
 * sums of whole steps, so changing a step length or a life means working out the step counts
 * again.
 */
namespace Engine.Tests;

public class EffectTests : EngineTest
{
    /// <summary>
    /// The owner is inactive from the start, so nothing plays before the caller has finished the
    /// settings. With a rate of 0 it emits only what the test adds.
    /// </summary>
    static Particles Emitter(Transform? parent = null)
    {
        var o = new SceneObject("effect") { Active = false };
        if (parent != null) o.Transform.SetParent(parent, false);
        var p = o.AddComponent<Particles>();
        (p.Loop, p.Duration, p.Rate, p.Life) = (false, 1, 0, new(0.5f, 0.5f));
        return p;
    }

    [Fact]
    public void An_effect_has_stopped_when_the_last_particle_of_all_emitters_is_gone()
    {
        var root = Emitter();
        root.Bursts.Add(new ParticleBurst { Count = 5 });
        var child = Emitter(root.Transform);
        (child.Rate, child.StartDelay, child.Life) = (10, 0.5f, new(0.75f, 0.75f));
        Assert.True(root.Stopped);
        // Assignment goes from right to left: the child is switched on under a root that is still
        // inactive, and the root comes last.
        root.Owner.Active = child.Owner.Active = true;
        Assert.False(root.Stopped);
        Steps(1, 0.05f);
        Assert.Equal(5, root.Count);
        Steps(10, 0.05f);
        Assert.Equal(0, root.Count);
        // The child's last particle appears 1.5 s after the start and lives 0.75 s.
        Steps(33, 0.05f);
        // 44 steps make 2.2 s, just short of the 2.25 s at which the child's last particle goes.
        // Two more make 2.3 s.
        Assert.False(root.Stopped);
        Steps(2, 0.05f);
        Assert.True(root.Stopped && child.Stopped);
        root.Replay();
        Steps(2, 0.05f);
        Assert.False(root.Stopped);
        root.Stop();
        // Stop came 0.1 s after the replay, within the child's delay of 0.5 s. The root's
        // particles live 0.5 s, and 11 steps make 0.55 s.
        Steps(11, 0.05f);
        Assert.True(root.Stopped);
    }

    [Theory]
    [InlineData(1 / 45f)]
    [InlineData(0.3f)]
    public void As_many_particles_at_any_frame_rate(float frame)
    {
        var p = Emitter();
        (p.Loop, p.Rate, p.Life, p.Speed, p.Shape) = (true, 20, new(1, 1), new(2, 2), EmitterShape.Point);
        p.Owner.Active = true;
        Steps((int)(3 / frame), frame);
        // A rate of 20 with a life of 1 s keeps about 20 alive once the first second is over.
        Assert.InRange(p.Count, 19, 21);
        // The oldest particle has flown 2 * 1 = 2 units along Z. The tolerance of 0.6 is the way
        // covered in one frame of 0.3 s.
        Assert.Equal(2, p.Bounds.Max.Z - p.Size.X, 0.6f);
        p.Pause();
        var there = p.Bounds;
        Steps(3, frame);
        Assert.Equal(there, p.Bounds);
        p.Owner.Active = false;
        Assert.Equal((0, true), (p.Count, p.Stopped));
    }

    [Fact]
    public void A_trail_follows_for_its_time_and_can_be_cleared()
    {
        var trail = new SceneObject("t").AddComponent<Trail>();
        trail.Time = 0.5f;
        for (var i = 0; i < 20; i++)
        {
            trail.Transform.Position += Vector3.UnitX;
            Run.Step(0.1f);
        }
        // Points older than 0.5 s drop out, which at 0.1 s a step leaves five or six, one unit
        // apart.
        Assert.InRange(trail.PointCount, 5, 6);
        Assert.Equal(5, trail.Bounds.Size.X - 1, 1f);
        trail.Clear();
        trail.Transform.Position = new(500, 0, 0);
        Run.Step(0.1f);
        // A single point shows that the jump to x = 500 is not joined to the trail from before
        // Clear.
        Assert.Equal(1, trail.PointCount);
        trail.Emitting = false;
        Steps(7, 0.1f);
        Assert.Equal(0, trail.PointCount);
    }

    [Fact]
    public void Warm_effects_allocate_nothing()
    {
        for (var i = 0; i < 20; i++)
        {
            var p = Emitter();
            (p.Loop, p.Rate) = (true, 50);
            p.SizeOverLife.Add(new LifeKey());
            p.Owner.Active = true;
            p.Owner.AddComponent<Trail>();
        }
        // These first 100 steps, about 2.2 s, let one-time allocations happen before the measured
        // ones.
        Steps(100);
        AllocatesNothing(() => Steps(100));
    }
}
