/*
 * Makes the animation clips of a four-legged animal, from poses that are computed over time or
 * blended between keys. Make, MakeRaging and MakeMount each start a fresh instance, fill its list
 * of clips and hand that list over. Clips pass through Add, which samples a pose function and has
 * each pose solve itself into positions and rotations for the frame's skeleton. Loops are
 * functions of time, built from waves and from the leg cycle in Step; single moves are lists of
 * keys. Stand and Crouch are the shared poses from which most others are derived by changing a few
 * values.
 */
using System.Numerics;
using Engine;
using static ContentTool.Pace;

namespace ContentTool;

/// <summary>The movements of animals on four legs.</summary>
sealed class BeastClips(BeastFrame frame, float pace, float reach)
{
    readonly List<AnimationClip> clips = [];

    /// <param name="pace">How long everything takes against a wolf.</param>
    /// <param name="reach">Length of a leap in leg lengths.</param>
    public static List<AnimationClip> Make(BeastFrame frame, float pace, float reach)
    {
        var maker = new BeastClips(frame, pace, reach);
        maker.All();
        return maker.clips;
    }

    /// <summary>What takes the place of the usual clips while it rages: it pants with its horns down, and runs the same way.</summary>
    public static List<AnimationClip> MakeRaging(BeastFrame frame, float pace, float reach)
    {
        // Quicker and longer in stride than usual: at a pace of 1, the 0.7 second idle below lasts
        // 0.56 seconds.
        var maker = new BeastClips(frame, pace * 0.8f, reach * 1.15f);
        var low = Crouch with { Neck = new(34, 0, 0), Head = new(16, 0, 0), Jaw = new(18, 0, 0), Tail = new(-30, 0, 0) };
        // FrontR is set after Breathe and replaces the crouching foot, so that it paws the ground.
        // The Max keeps the foot from sinking below its resting height during the half of the wave
        // that drags it back.
        foreach (string name in new[] { "idle_1", "idle_fight_1" })
            maker.Add(name, 0.7f, true, t => Breathe(low, t, 2.4f) with { FrontR = new(0.08f, 0.2f * MathF.Max(0, Wave(t)), 0.16f * Wave(t, 0.25f)) });
        // Bows the neck by 26 on top of the run's own 8, which makes the same 34 as in the raging
        // idle.
        maker.Run("run_1", 26);
        return maker.clips;
    }

    /// <summary>A mount has the clips that its rider's movements ask for.</summary>
    public static List<AnimationClip> MakeMount(BeastFrame frame, float pace, float reach)
    {
        var maker = new BeastClips(frame, pace, reach);
        maker.Add("idle", 3, true, t => Breathe(Stand, t));
        maker.Run();
        var low = Stand with { Body = new(0, -0.2f, 0), Neck = new(22, 0, 0), FrontL = new(0, 0, 0.06f), FrontR = new(0, 0, 0.02f) };
        // In Hooves, X bends the left forefoot and Y the right one, as in Run. So the 70 belongs
        // to the raised FrontR.
        var proud = Stand with { Body = new(0, 0.02f, -0.04f), Turn = new(-9, 0, 0), Neck = new(-12, 0, 0), FrontR = new(0, 0.36f, 0.16f), Hooves = new(0, 70, 0) };
        maker.Add("rideup", 0.8f, Keys().Add(0, low).Add(0.5f, proud, Pace.Settle).Add(1, Stand));
        maker.Add("ridedown", 0.6f, Keys().Add(0, Stand).Add(0.5f, low).Add(1, Stand));
        return maker.clips;
    }

    /// <summary>
    /// Feet are given as offsets from their resting places, a little uneven so that the legs don't
    /// line up. This field must stay above Crouch: static fields are set in the order they are
    /// written, and Crouch copies this one.
    /// </summary>
    static readonly BeastPose Stand = new()
    {
        Tail = new(-16, 0, 0), FrontL = new(0, 0, 0.03f), FrontR = new(0, 0, -0.04f), BackL = new(0, 0, -0.1f), BackR = new(0, 0, 0.03f),
    };
    /// <summary>
    /// In Turn, Neck and Head a positive X tips the front down and a negative one lifts it. The
    /// head's -10 takes back most of the neck's 12, so the animal looks ahead while it crouches.
    /// </summary>
    static readonly BeastPose Crouch = Stand with
    {
        Body = new(0, -0.14f, -0.04f), Turn = new(4, 0, 0), Neck = new(12, 0, 0), Head = new(-10, 0, 0), Tail = new(12, 0, 0), Jaw = new(8, 0, 0),
        FrontL = new(-0.08f, 0, 0.14f), FrontR = new(0.08f, 0, 0.02f), BackL = new(-0.06f, 0, -0.16f), BackR = new(0.06f, 0, -0.02f),
    };

    static Keys<BeastPose> Keys() => new(BeastPose.Mix);

    /// <summary>
    /// All clips pass through here, so this is the one place where pace stretches their length. The
    /// pose gets its time as a share of the clip, which leaves the keys the same at any pace.
    /// </summary>
    void Add(string name, float seconds, bool loops, Func<float, BeastPose> pose) =>
        clips.Add(Tracks.Sample(name, seconds * pace, loops, frame.Skeleton, (t, positions, rotations, _) => pose(t).Solve(frame, positions, rotations)));

    /// <summary>
    /// Clips made of keys never loop; they may end in another pose than they began with.
    /// </summary>
    void Add(string name, float seconds, Keys<BeastPose> keys) => Add(name, seconds, false, keys.At);

    /// <summary>
    /// Adds to the given pose instead of replacing it, so it works for standing and crouching
    /// alike. The body's term is 1 + Wave, which for a wave from -1 to 1 only sinks it, by 0 to
    /// 0.024, and never lifts it off its legs.
    /// </summary>
    static BeastPose Breathe(BeastPose pose, float t, float much = 1) => pose with
    {
        Body = pose.Body + new Vector3(0, -0.012f * (1 + Wave(t)), 0) * much,
        Neck = pose.Neck + new Vector3(3 * Wave(t, 0.3f), 4 * Wave(t, 0.1f), 0) * much,
        Head = pose.Head + new Vector3(2 * Wave(t * 2), 7 * Wave(t), 3 * Wave(t, 0.3f)) * much,
        Tail = pose.Tail + new Vector3(3 * Wave(t), 16 * Wave(t * 2), 0) * much,
    };

    /// <summary>
    /// Gives the place and bend of one foot at a moment of its cycle, where stands is the share of
    /// time spent on the ground.
    /// </summary>
    static (Vector3 Foot, float Bent) Step(float t, float reach, float stands, float lift)
    {
        // Keeps just the fraction, so callers can shift a leg freely: 1.54 counts as 0.54.
        t -= MathF.Floor(t);
        // On the ground the foot goes back at an even speed, from reach to -reach, as the body
        // passes over it. With stands at 0.3 it is right below at 0.15.
        if (t < stands) return (new(0, 0, reach * (1 - 2 * t / stands)), 0);
        float s = (t - stands) / (1 - stands);
        // In the air it returns from -reach to reach, so both halves join without a jump. The
        // power of 0.8 puts the highest point early, at an s of about 0.42, and the bend fades
        // towards landing.
        return (new(0, lift * MathF.Sin(MathF.PI * MathF.Pow(s, 0.8f)), -reach + 2 * reach * Pace.Smooth(s)), 75 * MathF.Sin(MathF.PI * s) * (1 - s * 0.6f));
    }

    /// <summary>A gallop: the hind legs push off together, the forelegs catch the body.</summary>
    void Run(string name = "run", float bowed = 0) => Add(name, 0.52f, true, t =>
    {
        // The shifts set the order of the feet. Hind feet are down from 0.9 through 0 to 0.3, the
        // right forefoot from 0.46 to 0.76 and the left from 0.58 to 0.88. Between 0.3 and 0.46
        // none touches the ground, and that is the leap.
        var (fl, bentL) = Step(t + 0.42f, reach, 0.3f, 0.34f);
        var (fr, bentR) = Step(t + 0.54f, reach, 0.3f, 0.34f);
        var (bl, hindL) = Step(t, reach, 0.3f, 0.26f);
        var (br, hindR) = Step(t + 0.1f, reach, 0.3f, 0.26f);
        float rock = Wave(t, 0.05f);
        return new()
        {
            Body = new(0, 0.04f + 0.06f * Wave(t, 0.45f), 0), Turn = new(7 * rock, 0, 0), Chest = new(-9 * rock, 0, 0),
            Neck = new(8 + bowed - 8 * Wave(t, 0.15f), 0, 0), Head = new(-6 + 6 * rock, 0, 0), Tail = new(-46 + 14 * Wave(t, 0.2f), 0, 0),
            FrontL = fl, FrontR = fr, BackL = bl, BackR = br, Hooves = new(bentL, bentR, 0), HoovesBack = new(hindL, hindR, 0),
        };
    });

    void All()
    {
        Add("idle", 2.4f, true, t => Breathe(Stand, t));
        Add("ui_idle", 2.4f, true, t => Breathe(Stand, t));
        Add("idle_fight", 1.2f, true, t => Breathe(Crouch, t, 1.4f));
        // This clip and the next are each other's mirror, linking the two idles.
        Add("idleToAttack", 0.35f, Keys().Add(0, Stand).Add(1, Crouch));
        Add("attackToIdle", 0.4f, Keys().Add(0, Crouch).Add(1, Stand));
        Run();
        var drawn = Crouch with { Body = new(0, -0.2f, -0.2f), Turn = new(-6, 0, 0), Neck = new(-14, 0, 0), Head = new(-4, 0, 0), Jaw = new(20, 0, 0) };
        var bite = Crouch with
        {
            Body = new(0, 0.14f, 0.42f), Turn = new(-14, 0, 0), Chest = new(-4, 0, 0), Neck = new(24, 0, 0), Head = new(-6, 0, 0), Jaw = new(44, 0, 0),
            Tail = new(-40, 0, 0),
            FrontL = new(-0.06f, 0.42f, 0.62f), FrontR = new(0.06f, 0.34f, 0.52f), BackL = new(-0.04f, 0, 0.04f), BackR = new(0.04f, 0, 0.12f),
            Hooves = new(30, 40, 0),
        };
        // Starts from bite, so what has to end must be reset: the jaw closes, and the hooves go
        // back to zero because the forefeet are on the ground again.
        var shut = bite with
        {
            Body = new(0, -0.04f, 0.4f), Turn = new(6, 0, 0), Neck = new(34, 0, 0), Jaw = new(0, 0, 0), Head = new(6, 0, 12),
            FrontL = new(-0.06f, 0, 0.6f), FrontR = new(0.06f, 0, 0.5f), Hooves = default,
        };
        // Three names share one bite. Shut is given twice, at 0.52 and 0.64, to hold the grip for
        // a moment before the return to Crouch.
        foreach (string name in new[] { "attack", "attack1", "attack3" })
            Add(name, 0.75f,
                Keys().Add(0, Crouch).Add(0.26f, drawn, Pace.Settle).Add(0.42f, bite, Pace.Hard)
                    .Add(0.52f, shut, Pace.Settle).Add(0.64f, shut).Add(1, Crouch));
        // A toss with the head, and a stamp that shakes the ground.
        Add("attack2", 0.85f,
                Keys().Add(0, Crouch)
                    .Add(0.3f, drawn with { Neck = new(40, -20, 0), Head = new(20, 0, 0) }, Pace.Settle)
                    .Add(0.45f, shut with { Neck = new(-24, 26, 0), Head = new(-24, 0, 0), Turn = new(-8, 10, 0) }, Pace.Hard)
                    .Add(0.6f, shut with { Neck = new(-28, 30, 0), Head = new(-20, 0, 0) }).Add(1, Crouch));
        var reared = Stand with
        {
            Body = new(0, 0.34f, -0.1f), Turn = new(-46, 0, 0), Neck = new(20, 0, 0), Head = new(10, 0, 0), Jaw = new(26, 0, 0),
            FrontL = new(-0.04f, 1.0f, 0.16f), FrontR = new(0.04f, 0.84f, 0.24f), BackL = new(-0.08f, 0, 0.16f), BackR = new(0.08f, 0, 0.22f),
            Hooves = new(80, 70, 0),
        };
        var stamped = Crouch with
        {
            Body = new(0, -0.26f, 0.06f), Turn = new(8, 0, 0), Neck = new(26, 0, 0),
            FrontL = new(-0.12f, 0, 0.12f), FrontR = new(0.12f, 0, 0.12f),
        };
        // The rearing is held from 0.36 to 0.5, then comes down within a tenth of the clip, 0.11
        // seconds at a pace of 1. That contrast gives the stamp its weight.
        foreach (string name in new[] { "attack4", "spell" })
            Add(name, 1.1f,
                Keys().Add(0, Crouch).Add(0.36f, reared, Pace.Settle).Add(0.5f, reared).Add(0.6f, stamped, Pace.Hard)
                    .Add(0.74f, stamped).Add(1, Crouch));
        Add("hit", 0.4f,
            Keys().Add(0, Stand)
                .Add(0.25f,
                    Stand with
                    {
                        Body = new(0, -0.1f, -0.12f), Turn = new(-4, 8, 6), Neck = new(-20, 18, 0), Head = new(-10, 14, 0), Jaw = new(24, 0, 0),
                        Tail = new(30, 0, 0),
                    },
                    Pace.Settle)
                .Add(1, Stand));
        // Falls over to one side.
        var down = Stand with
        {
            Body = new(0.3f, -0.82f, 0), Turn = new(0, 0, 84), Neck = new(8, 10, 0), Head = new(8, 0, 0), Jaw = new(14, 0, 0), Tail = new(0, 10, 0),
            FrontL = new(-0.42f, 0.26f, 0.1f), FrontR = new(-0.86f, -0.02f, 0.0f), BackL = new(-0.42f, 0.26f, -0.14f), BackR = new(-0.86f, -0.02f, 0.02f),
        };
        var sunk = Stand with
        {
            Body = new(0, -0.34f, 0), Turn = new(4, 0, 14), Neck = new(30, 0, 0), Head = new(20, 0, 0),
            FrontL = new(-0.1f, 0, 0.16f), FrontR = new(0.1f, 0, 0.1f),
        };
        // Ends lying down rather than in Stand. The key at 0.74 lifts the body by 0.05 for a small
        // bounce after the fall.
        Add("die", 1.1f,
            Keys().Add(0, Stand).Add(0.3f, sunk).Add(0.66f, down, Pace.Hard)
                .Add(0.74f, down with { Body = down.Body + new Vector3(0, 0.05f, 0) }, Pace.Settle).Add(1, down));
        // Rises from a sunk pose made lower still and set upright, as sunk itself leans to one
        // side for dying.
        Add("birth", 0.8f,
            Keys().Add(0, sunk with { Body = new(0, -0.55f, 0), Turn = default })
                .Add(0.6f, Stand with { Body = new(0, 0.05f, 0), Neck = new(-20, 0, 0), Jaw = new(30, 0, 0) }, Pace.Settle)
                .Add(1, Stand));
        // Borrows the leap of the bite with the mouth shut, and the stamp for the landing.
        Add("jump", 0.7f, Keys().Add(0, Crouch).Add(0.3f, bite with { Jaw = default }, Pace.Settle).Add(0.75f, stamped).Add(1, Stand));
        // Thrown into the air, and down again.
        var thrown = Stand with
        {
            Body = new(0, 0.9f, 0), Turn = new(-16, 0, 14), Neck = new(-16, 10, 0), Jaw = new(20, 0, 0),
            FrontL = new(-0.06f, 0.86f, 0.1f), FrontR = new(0.06f, 0.72f, 0.1f), BackL = new(-0.06f, 0.7f, -0.1f), BackR = new(0.06f, 0.82f, -0.1f),
        };
        // The feet of the thrown pose rise by 0.7 to 0.86 along with the body's 0.9; left at rest,
        // they would hold the legs stretched to the ground.
        Add("hang", 0.9f, Keys().Add(0, Stand).Add(0.42f, thrown, Pace.Settle).Add(0.8f, Crouch, Pace.Hard).Add(1, Stand));
        // Abs gives two hops in each round, while the sway goes once to each side. The forefeet
        // take one half of the wave each, so they lift by turns.
        Add("dance", 1.2f, true, t => Stand with
        {
            Body = new(0, 0.08f * MathF.Abs(Wave(t)), 0), Turn = new(-6 * MathF.Abs(Wave(t)), 12 * Wave(t), 0), Neck = new(-8, 14 * Wave(t), 0),
            Tail = new(-40, 30 * Wave(t * 2), 0),
            FrontL = new(0, 0.22f * Math.Max(0, Wave(t)), 0.06f), FrontR = new(0, 0.22f * Math.Max(0, -Wave(t)), 0.06f),
        });
    }
}
