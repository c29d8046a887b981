/*
 * Builds the animation clips of one person as a list, from poses that are either computed for a
 * time t from 0 to 1 or mixed between key poses. The constructor turns the weapon style into two
 * base poses, rest and guard, from which many of the other poses are derived with "with". The
 * static methods starting with Make each create one maker, let it fill its list, and return that
 * list. Each clip goes through Add, which stretches its length by the pace and lets
 * HumanPose.Solve turn each pose into bone positions and turns. Feet are given as places rather
 * than as turns, so moving the hips alone bends the knees.
 */
using System.Numerics;
using Engine;
using static ContentTool.Pace;

namespace ContentTool;

/// <summary>
/// The movements of people, as poses over time from 0 to 1. What the hands hold decides how they stand and strike: "blade", "bow", "staff",
/// "twins", or "hands" for those who hold nothing.
/// </summary>
sealed partial class HumanClips
{
    readonly HumanFrame frame;
    /// <summary>
    /// Besides choosing rest and guard, this decides how Run carries the weapon and how Saddled
    /// turns the hands.
    /// </summary>
    readonly string style;
    /// <summary>
    /// Add multiplies the seconds of each clip by this, so 1.2 makes the 0.6 second run last 0.72
    /// seconds. Larger is slower.
    /// </summary>
    readonly float pace;
    /// <summary>
    /// Relaxed and fighting stance of the style. Transitions start and end on exactly these, so a
    /// change here carries through to the clips on both sides.
    /// </summary>
    readonly HumanPose rest, guard;
    /// <summary>
    /// Handed out as it is, not as a copy, so a maker should not be used again once its list has
    /// been returned.
    /// </summary>
    readonly List<AnimationClip> clips = [];

    /// <param name="pace">How long everything takes against the usual.</param>
    HumanClips(HumanFrame frame, string style, float pace)
    {
        (this.frame, this.style, this.pace) = (frame, style, pace);
        (rest, guard) = style switch
        {
            "blade" => (
                Stand with { ArmR = new(-4, 0, 16), ElbowR = new(20, 0, 0), HandR = new(52, 0, 0), ArmL = new(4, 0, 14), ElbowL = new(20, 20, 0) },
                Ready with { ArmR = new(-38, 4, 26), ElbowR = new(72, 10, 0), HandR = new(62, 0, 0), ArmL = new(-28, 6, 26), ElbowL = new(72, 30, 0) }),
            "bow" => (
                Stand with { ArmL = new(-14, 0, 16), ElbowL = new(34, 0, 0), HandL = new(62, 0, 0), ArmR = new(2, 0, 14), ElbowR = new(22, 20, 0) },
                Ready with { ArmL = new(-52, 0, 14), ElbowL = new(28, 0, 0), HandL = new(12, 0, 0), ArmR = new(-22, 10, 20), ElbowR = new(86, 30, 0) }),
            "staff" => (
                Stand with { ArmR = new(-22, -8, 18), ElbowR = new(58, 0, 0), HandR = new(-8, 0, 0), ArmL = new(0, 0, 14), ElbowL = new(26, 24, 0) },
                Ready with { ArmR = new(-34, -6, 22), ElbowR = new(58, 0, 0), HandR = new(26, 0, 0), ArmL = new(-44, 0, 26), ElbowL = new(50, 10, 0) }),
            "twins" => (
                Stand with
                {
                    ArmR = new(-2, 0, 20), ElbowR = new(26, 10, 0), HandR = new(48, 0, 0),
                    ArmL = new(-2, 0, 20), ElbowL = new(26, 10, 0), HandL = new(48, 0, 0),
                },
                Ready with
                {
                    ArmR = new(-12, 0, 34), ElbowR = new(82, 24, 0), HandR = new(66, 0, 0),
                    ArmL = new(-40, 0, 30), ElbowL = new(72, 24, 0), HandL = new(58, 0, 0),
                }),
            "hands" => (
                Stand with { ArmR = new(-10, 6, 12), ElbowR = new(44, 42, 0), ArmL = new(-10, 6, 12), ElbowL = new(44, 42, 0) },
                Ready with { ArmR = new(-30, 0, 20), ElbowR = new(96, 24, 0), ArmL = new(-48, 0, 18), ElbowL = new(84, 24, 0) }),
            _ => throw new ArgumentException($"There is no way to hold \"{style}\" (blade, bow, staff, twins, hands)"),
        };
    }

    /// <summary>
    /// An unknown style throws in the constructor, before any clip is made. The order of the calls
    /// is only the order of the list, since each group reads just the fields set by the
    /// constructor.
    /// </summary>
    public static List<AnimationClip> Make(HumanFrame frame, string style, float pace = 1)
    {
        var maker = new HumanClips(frame, style, pace);
        maker.Standing();
        maker.Moving();
        maker.Suffering();
        maker.Riding();
        maker.Showing();
        maker.Strikes();
        return maker.clips;
    }

    /// <summary>The clips that only people with nothing to fight for need.</summary>
    public static List<AnimationClip> MakeCalm(HumanFrame frame)
    {
        // Empty hands still have a guard, so the list also holds fighting clips such as
        // "idle_fight" and "hit".
        var maker = new HumanClips(frame, "hands", 1);
        maker.Standing();
        maker.Moving();
        maker.Suffering();
        return maker.clips;
    }

    /// <summary>A stance that never moves.</summary>
    public static List<AnimationClip> MakeStill(HumanFrame frame, string style)
    {
        var maker = new HumanClips(frame, style, 1);
        // Worked out once and caught by the function below, which ignores its time, so each sample
        // gives the same pose.
        var stance = maker.Proud();
        maker.Add("idle", 1, true, _ => stance);
        return maker.clips;
    }

    // A rod is held with both hands; a fish pulls to one side.
    HumanPose Rod(float t, float pull) => Stand with
    {
        Hips = new(0, -0.06f - 0.04f * MathF.Abs(pull), -0.03f), Back = new(6 - 12 * MathF.Abs(pull), 24 * pull, 0), Head = new(6, 10 * pull, 0),
        ArmL = new(-44 + 3 * Wave(t), 30, 4), ElbowL = new(52, 10, 0), ArmR = new(-36 + 3 * Wave(t, 0.1f), 20, 4), ElbowR = new(64, 10, 0),
        HandR = new(34 - 14 * MathF.Abs(pull), 0, 0), HandL = new(34, 0, 0),
        FootL = new(-0.08f, 0, 0.14f), FootR = new(0.1f, 0, -0.12f),
    };

    /// <summary>
    /// Starting point for most poses at ease. The left foot rests at negative x, so -0.05 moves it
    /// outwards, as +0.05 does the right one. The hands have no turn here, so poses made from it
    /// must take HandL and HandR from rest if a weapon is to keep its angle.
    /// </summary>
    static readonly HumanPose Stand = new()
    {
        Hips = new(0, -0.025f, 0), FootL = new(-0.05f, 0, 0.02f), FootR = new(0.05f, 0, -0.03f), ToesL = new(0, 14, 0), ToesR = new(0, 18, 0),
    };

    /// <summary>
    /// Left foot in front, right foot behind and turned out, hips low so that both knees bend.
    /// Pelvis and back turn 22 + 6 = 28 degrees to the right and the head turns 26 back, so the
    /// face still looks almost straight ahead.
    /// </summary>
    static readonly HumanPose Ready = new()
    {
        Hips = new(0, -0.13f, 0.02f), Pelvis = new(4, 22, 0), Back = new(8, 6, 0), Head = new(-6, -26, 0),
        FootL = new(-0.08f, 0, 0.3f), FootR = new(0.12f, 0, -0.24f), ToesL = new(0, -2, 0), ToesR = new(0, 42, 0), Cloth = new(8, 12, 8),
    };

    /// <summary>
    /// The function gets time as a share of the clip, so changing seconds or pace changes the speed
    /// but not the poses. It should depend on t alone.
    /// </summary>
    void Add(string name, float seconds, bool loops, Func<float, HumanPose> pose) =>
        clips.Add(Tracks.Sample(name, seconds * pace, loops, frame.Skeleton, (t, positions, rotations, _) => pose(t).Solve(frame, positions, rotations)));

    /// <summary>
    /// Clips made from keys do not loop; their first and last poses may differ.
    /// </summary>
    void Add(string name, float seconds, Keys<HumanPose> keys) => Add(name, seconds, false, keys.At);
    /// <summary>
    /// Mix blends the plain numbers of the angles and takes no shortest way. A turn keyed from 0 to
    /// 360 therefore goes all the way round, which the spinning clips rely on.
    /// </summary>
    static Keys<HumanPose> Keys() => new(HumanPose.Mix);

    /// <summary>
    /// Adds small waves to any pose, scaled by much. The shifted phases keep the parts from moving
    /// in step. The feet are left alone, so they stay planted while the knees take up the sinking
    /// of the hips.
    /// </summary>
    static HumanPose Breathe(HumanPose pose, float t, float much = 1) => pose with
    {
        Hips = pose.Hips + new Vector3(0.008f * Wave(t, 0.2f), -0.009f * (1 + Wave(t)), 0) * much,
        Back = pose.Back + new Vector3(1.8f * Wave(t, 0.55f), 0, 0.8f * Wave(t, 0.2f)) * much,
        Head = pose.Head + new Vector3(1.5f * Wave(t, 0.4f), 2.5f * Wave(t, 0.1f), 0) * much,
        ArmL = pose.ArmL + new Vector3(0, 0, 2.2f * Wave(t, 0.6f)) * much, ArmR = pose.ArmR + new Vector3(0, 0, 2.2f * Wave(t, 0.55f)) * much,
        ElbowL = pose.ElbowL + new Vector3(2.5f * Wave(t, 0.5f), 0, 0) * much, ElbowR = pose.ElbowR + new Vector3(2.5f * Wave(t, 0.45f), 0, 0) * much,
        Cloth = pose.Cloth + new Vector3(3 * Wave(t, 0.3f), 3 * Wave(t, 0.25f), 5 * Wave(t, 0.1f)) * much,
    };

    /// <summary>
    /// A loop has to meet its own beginning at t = 1, so inside the waves t is only multiplied by
    /// whole numbers.
    /// </summary>
    void Standing()
    {
        Add("idle", 2.6f, true, t => Breathe(rest, t));
        // A look around every now and then.
        HumanPose Look(float t)
        {
            // The first span looks to the right, the second, subtracted, to the left. A glance of
            // 1 turns the head by 24 degrees on top of 7 from the back, 31 in all.
            float glance = Bump(t, 0.18f, 0.42f) - Bump(t, 0.55f, 0.82f);
            // This clip is twice as long as "idle", 5.2 seconds against 2.6, so doubled time keeps
            // the breath at the same speed.
            var pose = Breathe(rest, t * 2);
            return pose with { Head = pose.Head + new Vector3(0, 24 * glance, 0), Back = pose.Back + new Vector3(0, 7 * glance, 0) };
        }
        Add("ui_idle", 5.2f, true, Look);
        Add("idle_display", 5.2f, true, Look);
        // Faster and 1.7 times as strong as the breath at ease.
        Add("idle_fight", 1.5f, true, t => Breathe(guard, t, 1.7f));
        Add("idleToAttack", 0.4f, Keys().Add(0, rest).Add(1, guard, Pace.Settle));
        Add("attackToIdle", 0.5f, Keys().Add(0, guard).Add(1, rest));
        HumanPose Reel(float t)
        {
            // Sways twice per clip. When it is positive the hips shift to the right and the left
            // foot lifts, so the weight is over the foot that stands; when negative, the other way
            // round.
            float side = Wave(t * 2);
            // The arms take opposite signs of the slower wave, so one goes up as the other comes
            // down: at a wave of 1 the left is at -140 degrees and the right at -20.
            return Stand with
            {
                Hips = new(0.08f * side, -0.1f - 0.05f * MathF.Abs(Wave(t * 2, 0.25f)), 0), Pelvis = new(0, 16 * Wave(t), 9 * side),
                Back = new(-4, -14 * Wave(t), -12 * side), Head = new(0, 12 * Wave(t), 10 * side),
                ArmL = new(-20 - 60 * (1 + Wave(t)), 0, 62), ElbowL = new(70 + 24 * side, 0, 0), ArmR = new(-20 - 60 * (1 - Wave(t)), 0, 62),
                ElbowR = new(70 - 24 * side, 0, 0), HandL = rest.HandL, HandR = rest.HandR,
                FootL = new(-0.14f, 0.13f * Math.Max(0, side), 0.03f), FootR = new(0.14f, 0.13f * Math.Max(0, -side), 0.03f),
                Cloth = new(6 + 10 * side, 12 + 8 * Wave(t * 2, 0.2f), 10),
            };
        }
        // The client never goes from "dance" to idle by itself. Who dances on a map plays the others, which a step ends.
        Add("dance", 2.4f, true, Reel);
        Add("dance2", 2.4f, true, Reel);
        // Arms folded, and a kick to the front with each foot.
        Add("dance1", 6.6f, true, t =>
        {
            // Six rounds in 6.6 seconds, 1.1 seconds each. Cutting the wave at 0 gives its upper
            // half to the left foot and its lower half to the right, so never more than one foot
            // is off the ground. At a beat of 1 the left foot is 0.24 up and 0.32 ahead.
            float beat = Wave(t * 6), left = Math.Max(0, beat), right = Math.Max(0, -beat);
            return Stand with
            {
                Hips = new(0, -0.02f - 0.05f * MathF.Abs(Wave(t * 6, 0.25f)), 0), Pelvis = new(0, 8 * beat, 0), Back = new(-5, -8 * beat, 0),
                Head = new(0, 10 * beat, 6 * beat), ArmL = new(-34, 30, 8), ArmR = new(-34, 30, 8), ElbowL = new(86, 0, 0), ElbowR = new(86, 0, 0),
                HandL = rest.HandL, HandR = rest.HandR, FootL = new(-0.08f, 0.24f * left, 0.02f + 0.3f * left), FootR = new(0.08f, 0.24f * right, 0.02f + 0.3f * right),
                ToesL = new(-20 * left, 8, 0), ToesR = new(-20 * right, 8, 0), Cloth = new(8, 10 * Wave(t * 6, 0.2f), 8),
            };
        });
        Add("fishingIdle", 2.8f, true, t => Rod(t, 0));
        // The pull swings around -1, and its sign turns the back and head to the left.
        // "fishingRight" uses exactly the negated pull, while the bow of the back and the sinking
        // hips depend only on its size.
        Add("fishingLeft", 0.9f, true, t => Rod(t * 2, -1 + 0.2f * Wave(t * 2)));
        Add("fishingRight", 0.9f, true, t => Rod(t * 2, 1 - 0.2f * Wave(t * 2)));
        // Hips about half a leg length down, with the right foot behind on its toes. Only the
        // upper body moves in the clip made from this.
        var bowed = Stand with
        {
            Hips = new(0, -0.52f, -0.04f), Pelvis = new(18, 0, 0), Back = new(34, 0, 0), Head = new(6, 0, 0),
            ArmL = new(-46, 14, 6), ArmR = new(-52, 14, 6), ElbowL = new(24, 0, 0), ElbowR = new(22, 0, 0), HandR = rest.HandR, HandL = rest.HandL,
            FootL = new(-0.08f, 0, 0.26f), FootR = new(0.08f, 0.02f, -0.26f), ToesR = new(38, 10, 0),
        };
        // The arms swing with opposite signs, and the other phases lie half a cycle apart (0.2 and
        // 0.7, 0.1 and 0.6), so one hand reaches while the other draws back.
        Add("gather", 1.6f, true, t => bowed with
        {
            Back = new(34 + 2 * Wave(t * 2), 5 * Wave(t), 0),
            ArmL = new(-46 + 9 * Wave(t), 14 + 12 * Wave(t, 0.2f), 6), ArmR = new(-52 - 9 * Wave(t), 14 + 12 * Wave(t, 0.7f), 6),
            ElbowL = new(24 + 14 * Wave(t, 0.1f), 0, 0), ElbowR = new(24 + 14 * Wave(t, 0.6f), 0, 0),
        });
    }

    /// <summary>One moment of a stride. The foot stands for a share of the cycle, then swings to the front.</summary>
    static (Vector3 Foot, Vector3 Toes) Stride(float t, float reach, float stands, float lift, float x)
    {
        // Keeps only the fraction, so callers may pass times past 1: the right foot at t = 0.7
        // asks for 1.2 and gets 0.2.
        t -= MathF.Floor(t);
        if (t < stands)
        {
            float s = t / stands;
            // On the ground the foot goes back at an even speed, from reach to -reach, as the
            // ground would carry it. The toes start 14 degrees up, are flat of that after a fifth
            // of the stand, and end 46 down as the heel lifts.
            return (new(x, 0.03f * Pace.Hard(s), reach * (1 - 2 * s)), new(-14 * Math.Max(0, 1 - s * 5) + 46 * s * s, 2, 0));
        }
        else
        {
            float s = (t - stands) / (1 - stands);
            // The power moves the highest point forward to about a third of the swing (0.33 to the
            // power 0.62 is about 0.5), so the foot snaps up behind and then comes down slowly.
            float high = MathF.Sin(MathF.PI * MathF.Pow(s, 0.62f));
            // Ends where the stand begins: height 0, reach in front, toes at 46 - 60 = -14. Change
            // one end of these formulas and the other branch must follow, or the foot jumps.
            return (new(x, 0.03f * (1 - s) + lift * high, -reach + 2 * reach * Pace.Smooth(s)), new(46 + 40 * MathF.Sin(s * MathF.PI) * (1 - s) - 60 * s, 2, 0));
        }
    }

    /// <summary>
    /// A running pose for one moment of the cycle, with each foot on the ground for 0.32 of it. The
    /// left stands from 0 to 0.32 and the right from 0.5 to 0.82, so both are in the air in
    /// between.
    /// </summary>
    HumanPose Run(float t, float reach, float lean, float arms)
    {
        // The left foot rests at negative x, so 0.06 brings it in towards the middle, as -0.06
        // does the right one.
        var (footL, toesL) = Stride(t, reach, 0.32f, 0.42f, 0.06f);
        var (footR, toesR) = Stride(t + 0.5f, reach, 0.32f, 0.42f, -0.06f);
        // Largest when the left foot is in front. A positive turn takes an arm back, so the left
        // arm goes back then and the right one forward, and the back turns against the pelvis.
        float swing = MathF.Cos((t - 0.02f) * MathF.Tau);
        // Peaks twice per cycle, at t = 0.16 and 0.66, the middle of each stand. It is subtracted
        // from the height, so the hips are lowest there (-0.135) and highest in mid-air (-0.035).
        float bounce = MathF.Cos((t * 2 - 0.32f) * MathF.Tau);
        // Pelvis and back share the lean and the head takes most of it back: for 14 degrees, 8.4 +
        // 9.8 forward and 12.6 back, so the eyes stay near the horizon.
        var pose = new HumanPose
        {
            Hips = new(0, -0.085f - 0.05f * bounce, 0), Pelvis = new(lean * 0.6f, 9 * swing, 2 * Wave(t, 0.1f)),
            Back = new(lean * 0.7f, -17 * swing, 0), Head = new(-lean * 0.9f, 8 * swing, 0),
            ArmL = new(8 + arms * swing, 8, 13), ElbowL = new(74 - 16 * swing, 12, 0), ArmR = new(8 - arms * swing, 8, 13),
            ElbowR = new(74 + 16 * swing, 12, 0),
            FootL = footL, FootR = footR, ToesL = toesL, ToesR = toesR, Cloth = new(32 + 9 * bounce, 30 + 7 * bounce, 12 + 12 * Wave(t * 2, 0.4f)),
        };
        // Weapons trail behind the hand.
        return style switch
        {
            "blade" => pose with { ArmR = new(26 - 14 * swing, 0, 24), ElbowR = new(26, 0, 0), HandR = new(104 + 6 * bounce, 0, 0) },
            "staff" => pose with { ArmR = new(14 - 20 * swing, 0, 22), ElbowR = new(46, 0, 0), HandR = new(46 + 4 * bounce, 0, 0) },
            "bow" => pose with { ArmL = new(4 + 22 * swing, 0, 22), ElbowL = new(44, 0, 0), HandL = new(54 + 4 * bounce, 0, 0) },
            "twins" => pose with
            {
                Pelvis = pose.Pelvis + new Vector3(8, 0, 0),
                ArmL = new(44 + 9 * swing, 0, 32), ElbowL = new(16, 0, 0), HandL = new(128, 0, 0), ArmR = new(44 - 9 * swing, 0, 32),
                ElbowR = new(16, 0, 0), HandR = new(128, 0, 0),
            },
            _ => pose,
        };
    }

    void Moving()
    {
        // Reach and length together set the speed of the ground: 2 * 0.46 leg lengths in 0.32 *
        // 0.6 seconds is about 4.8 per second, and about 6.8 for the faster run below. Changing
        // just one makes the feet slide at a speed that matched before.
        Add("run", 0.6f, true, t => Run(t, 0.46f, 14, 42));
        Add("addSpeed_run", 0.5f, true, t => Run(t, 0.54f, 24, 50));
        // Shared by the jumps, the shape changes and the dash, so a change shows in all of them.
        var crouch = Stand with
        {
            Hips = new(0, -0.36f, -0.05f), Pelvis = new(18, 0, 0), Back = new(24, 0, 0), Head = new(-26, 0, 0),
            ArmL = new(42, 0, 16), ArmR = new(42, 0, 16), ElbowL = new(24, 0, 0), ElbowR = new(24, 0, 0), HandL = rest.HandL, HandR = rest.HandR,
            FootL = new(-0.06f, 0, 0.08f), FootR = new(0.06f, 0, -0.1f), Cloth = new(2, 4, 2),
        };
        var rise = crouch with
        {
            Hips = new(0, 0.1f, 0.05f), Pelvis = new(8, 0, 0), Back = new(-4, 0, 0), Head = new(-8, 0, 0),
            ArmL = new(-120, 0, 26), ArmR = new(-120, 0, 26), ElbowL = new(20, 0, 0), ElbowR = new(20, 0, 0),
            FootL = new(-0.04f, 0.14f, 0.12f), FootR = new(0.04f, 0.06f, -0.26f), ToesL = new(38, 4, 0), ToesR = new(60, 4, 0), Cloth = new(-20, 2, -8),
        };
        // The feet are pulled up by their own places; the hips hardly rise. The roll and the whirl
        // are built on this too.
        var tuck = rise with
        {
            Hips = new(0, 0.06f, 0), Back = new(16, 0, 0), ArmL = new(-58, 0, 48), ArmR = new(-58, 0, 48), ElbowL = new(46, 0, 0), ElbowR = new(46, 0, 0),
            FootL = new(-0.05f, 0.5f, 0.2f), FootR = new(0.05f, 0.34f, -0.12f), ToesL = new(26, 4, 0), ToesR = new(46, 4, 0), Cloth = new(30, 44, 20),
        };
        // Begins and ends in the same crouch, with arms and cloth thrown up on the way down.
        var jump = Keys().Add(0, crouch).Add(0.24f, rise).Add(0.5f, tuck)
            .Add(0.82f, rise with
            {
                ArmL = new(-80, 0, 60), ArmR = new(-80, 0, 60),
                FootL = new(-0.06f, 0.02f, 0.14f), FootR = new(0.06f, 0.04f, -0.06f), ToesL = new(20, 6, 0), ToesR = new(26, 6, 0),
                Cloth = new(60, 70, 30),
            })
            .Add(1, crouch, Pace.Settle);
        Add("jump", 0.8f, jump);
        Add("jump1", 0.8f, jump);
        // The second half of a jump alone: it starts in the air and ends at rest instead of in the
        // crouch.
        Add("jump_in", 0.7f,
            Keys().Add(0, tuck)
                .Add(0.42f, rise with { ArmL = new(-80, 0, 60), ArmR = new(-80, 0, 60), Cloth = new(60, 70, 30) })
                .Add(0.68f, crouch).Add(1, rest));
        Add("Roll", 0.7f, false, t =>
        {
            // The turn waits until 0.05 and is complete at 0.85. Without the clamp it would run
            // past a full circle at the end.
            float over = Pace.Smooth(Math.Clamp((t - 0.05f) / 0.8f, 0, 1));
            float folded = Bump(t, 0, 1);
            // The knees stay at the chest while the body turns over.
            float turn = over * MathF.Tau;
            // Feet do not follow the pelvis by themselves, so they are led around it on a circle
            // of 0.42 leg lengths. Its centre is 0.5 up, about where the hips are once lowered by
            // 0.5. At the start they are below, after a quarter turn behind, after half a turn
            // above.
            var around = new Vector3(0, 0.5f - 0.42f * MathF.Cos(turn), -0.42f * MathF.Sin(turn));
            var ball = tuck with
            {
                Hips = new(0, -0.5f, 0), Pelvis = new(360 * over, 0, 0), Back = new(58, 0, 0), Head = new(30, 0, 0),
                ArmL = new(-62, 20, 8), ArmR = new(-62, 20, 8), ElbowL = new(84, 20, 0), ElbowR = new(84, 20, 0),
                Cloth = new(20, 20, 20),
            };
            // Both sides carry the same pelvis turn, so the weight only folds and unfolds the body
            // and never weakens the roll. The full 360 degrees at the end look the same as 0,
            // which brings back rest.
            return HumanPose.Mix(
                rest with { Pelvis = new(360 * over, 0, 0) },
                ball with { FootL = around, FootR = around, ToesL = new(360 * over, 0, 0), ToesR = new(360 * over, 0, 0) },
                folded);
        });
        // Into another shape and back: down into a turn, and up out of one.
        HumanPose Spun(HumanPose pose, float turn) => pose with
        {
            Pelvis = pose.Pelvis + new Vector3(0, turn, 0),
            ToesL = pose.ToesL + new Vector3(0, -turn, 0), ToesR = pose.ToesR + new Vector3(0, turn, 0),
        };
        var whirl = tuck with { ArmL = new(-46, 30, 6), ArmR = new(-46, 30, 6), ElbowL = new(90, 20, 0), ElbowR = new(90, 20, 0) };
        // The crouch has no turn, so the body makes its full circle between 0.3 and 1. Spun turns
        // the toes along with the pelvis; their signs differ because outwards is opposite for the
        // two feet.
        Add("shift_in", 0.7f, Keys().Add(0, rest).Add(0.3f, crouch).Add(1, Spun(whirl, 360)));
        // Starts at -360 and counts up to 0, so the body keeps turning the same way as in
        // "shift_in" and arrives at rest without a turn left over.
        Add("shift_out", 0.7f, Keys().Add(0, Spun(whirl, -360)).Add(0.7f, crouch).Add(1, rest));
        // Two equal keys hold the dash from 0.3 to 0.8, half of the clip.
        Add("quicknear", 0.4f, Keys().Add(0, crouch).Add(0.3f, Dash()).Add(0.8f, Dash()).Add(1, guard, Pace.Settle));
    }

    /// <summary>
    /// Pelvis and back bow 28 + 16 = 44 degrees and the head lifts 36, so the face stays ahead.
    /// Both hands get the same trailing turn in every style.
    /// </summary>
    HumanPose Dash() => guard with
    {
        Hips = new(0, -0.2f, 0.2f), Pelvis = new(28, 0, 0), Back = new(16, -10, 0), Head = new(-36, 0, 0),
        ArmL = new(42, 0, 22), ArmR = new(50, 0, 22), ElbowL = new(14, 0, 0), ElbowR = new(12, 0, 0), HandR = new(84, 0, 0), HandL = new(84, 0, 0),
        FootL = new(0, 0.05f, 0.42f), FootR = new(0, 0.3f, -0.62f), ToesL = new(-10, 0, 0), ToesR = new(70, 0, 0), Cloth = new(52, 64, 12),
    };

    void Suffering()
    {
        // Thrown back relative to guard, whose feet are kept, so they stay planted while the hips
        // go back. "die" starts from this pose too.
        var struck = guard with
        {
            Hips = guard.Hips + new Vector3(0, -0.05f, -0.12f), Pelvis = guard.Pelvis + new Vector3(-8, 12, 0), Back = new(-18, 12, 6),
            Head = new(-16, 10, 0),
            ArmL = new(-20, 0, 44), ArmR = new(-8, 0, 48),
            Cloth = new(-10, -4, -4),
        };
        Add("hit", 0.42f, Keys().Add(0, guard).Add(0.22f, struck, Pace.Settle).Add(1, guard));
        var kneel = Stand with
        {
            Hips = new(0, -0.5f, -0.1f), Back = new(22, 10, 0), Head = new(24, 0, 0),
            ArmL = new(0, 0, 26), ArmR = new(6, 0, 24),
            FootL = new(-0.1f, 0, 0.2f), FootR = new(0.1f, 0.04f, -0.4f), ToesR = new(60, 10, 0),
        };
        // On the back. With usual proportions the hips end about 0.09 above the ground: 0.86 less
        // 1.08 leg lengths of 0.715. The feet have to be moved forward by hand, to nearly a whole
        // leg length from the hips, or the legs would fold under the body.
        var lying = Stand with
        {
            Hips = new(0, -1.08f, -0.2f), Pelvis = new(-86, 6, 0), Back = new(-4, 0, 5), Head = new(6, 22, 0),
            ArmL = new(-6, 0, 62), ArmR = new(-4, 0, 40), ElbowL = new(26, 0, 0), ElbowR = new(34, 0, 0), HandR = new(126, 0, 0),
            HandL = new(118, 0, 0),
            FootL = new(-0.2f, -0.03f, 0.8f), FootR = new(0.14f, 0.0f, 0.68f), ToesL = new(-70, 24, 0), ToesR = new(-60, 30, 0), Cloth = default,
        };
        // Stays on the knees from 0.3 to 0.45, then falls and bounces by 0.04 before lying still.
        // The last pose is the lying one, with no way back to standing.
        Add("die", 1.2f,
            Keys().Add(0, struck).Add(0.3f, kneel).Add(0.45f, kneel).Add(0.78f, lying, Pace.Hard)
                .Add(0.86f, lying with { Hips = lying.Hips + new Vector3(0, 0.04f, 0) }, Pace.Settle).Add(1, lying));
        // Thrown into the air, and down again.
        var thrown = Stand with
        {
            Hips = new(0, 0.8f, 0), Pelvis = new(-16, 0, 8), Back = new(-16, 0, 0), Head = new(-20, 8, 0), ArmL = new(10, 0, 62), ArmR = new(10, 0, 50),
            FootL = new(-0.06f, 0.7f, -0.08f), FootR = new(0.06f, 0.82f, 0.02f), ToesL = new(56, 8, 0), ToesR = new(50, 8, 0), Cloth = new(-12, -4, 6),
        };
        // Hips and feet are raised together, by 0.8 and about as much, because feet stay at their
        // places when only the hips move. On landing just the hips sink, which bends the knees.
        Add("hang", 0.9f, Keys().Add(0, Stand).Add(0.42f, thrown, Pace.Settle).Add(0.8f, Stand with { Hips = new(0, -0.14f, 0) }, Pace.Hard).Add(1, Stand));
        Add("birth", 0.9f,
            Keys().Add(0, kneel with { Hips = new(0, -0.62f, 0), Back = new(48, 0, 0) }).Add(0.3f, kneel)
                .Add(0.75f, rest with { Back = new(-8, 0, 0), Head = new(-10, 0, 0) }).Add(1, rest));
    }

    /// <summary>The body's place is the saddle: the hips lie just above it, the legs hang on both sides.</summary>
    HumanPose Saddled() => new()
    {
        Hips = new(0, -1.1f, -0.02f), Back = new(4, 0, 0),
        ArmL = new(-34, 14, 10), ArmR = new(-34, 14, 10), ElbowL = new(52, 12, 0), ElbowR = new(52, 12, 0),
        HandL = style == "twins" ? new(20, 0, 0) : new(50, 0, 0), HandR = style == "staff" ? new(10, 0, 0) : new(50, 0, 0),
        FootL = new(-0.36f, -0.62f, 0.16f), FootR = new(0.36f, -0.62f, 0.16f), ToesL = new(-6, 26, 0), ToesR = new(-6, 26, 0),
        Cloth = new(6, 16, 6),
    };

    /// <summary>
    /// Replaces the turns of pelvis, back, head and arms with its own leaning ones and keeps the
    /// seat's legs, elbows and hands. Only the height of the hips adds to the seat.
    /// </summary>
    static HumanPose Gallop(HumanPose seat, float t) => seat with
    {
        Hips = seat.Hips + new Vector3(0, 0.04f * Wave(t), 0), Pelvis = new(10, 0, 0), Back = new(14 + 5 * Wave(t, 0.3f), 0, 0),
        Head = new(-18 - 4 * Wave(t, 0.4f), 0, 0),
        ArmL = new(-44 + 7 * Wave(t, 0.2f), 14, 12), ArmR = new(-44 + 7 * Wave(t, 0.2f), 14, 12),
        Cloth = new(32 + 6 * Wave(t), 44 + 6 * Wave(t), 14 + 8 * Wave(t, 0.3f)),
    };

    /// <summary>
    /// Clips that the client puts in the place of others: the usual ones of a rider, those of whoever sits behind and holds on, and number 1
    /// for soft backs, on which one sits with the legs in front.
    /// </summary>
    public static List<AnimationClip> MakeRiding(HumanFrame frame, string style, float pace)
    {
        // Starts from an empty list of its own and calls none of the other groups.
        var maker = new HumanClips(frame, style, pace);
        var seat = maker.Saddled();
        var behind = seat with { ArmL = new(-66, -12, 4), ArmR = new(-66, -12, 4), ElbowL = new(34, 30, 0), ElbowR = new(34, 30, 0) };
        // Sits a little higher than the usual seat, with the feet about 0.67 ahead instead of
        // 0.16.
        var soft = seat with
        {
            Hips = new(0, -1.04f, -0.04f), Back = new(-10, 0, 0), Head = new(8, 0, 0), FootL = new(-0.15f, -0.3f, 0.66f), FootR = new(0.15f, -0.26f, 0.68f),
            ToesL = new(-30, 10, 0), ToesR = new(-30, 10, 0), ArmL = new(30, 0, 22), ArmR = new(30, 0, 22), ElbowL = new(8, 0, 0), ElbowR = new(8, 0, 0),
            Cloth = new(60, 10, 4),
        };
        // Riding adds this clip and the next under the same names and from the same seat, so
        // changes should be made in both places.
        maker.Add("idle_ride", 2.4f, true, t => Breathe(seat, t));
        maker.Add("run_ride", 0.6f, true, t => Gallop(seat, t));
        maker.Add("idle_ride_assistant", 2.4f, true, t => Breathe(behind, t));
        // Gallop moves the arms, so those of the seat behind are put back to keep the hold still.
        maker.Add("run_ride_assistant", 0.6f, true, t => Gallop(behind, t) with { ArmL = behind.ArmL, ArmR = behind.ArmR });
        maker.Add("idle_ride_1", 2.4f, true, t => Breathe(soft, t));
        // Gallop would bend this seat forward and take its arms, so only a nod of back and head is
        // added to the leaning pose.
        maker.Add("run_ride_1", 0.6f, true, t => soft with { Back = soft.Back + new Vector3(6 * Wave(t), 0, 0), Head = soft.Head + new Vector3(5 * Wave(t, 0.2f), 0, 0) });
        return maker.clips;
    }

    void Riding()
    {
        var seat = Saddled();
        Add("idle_ride", 2.4f, true, t => Breathe(seat, t));
        Add("run_ride", 0.6f, true, t => Gallop(seat, t));
        // The feet are spread wide and lifted unevenly, the left one higher, to pass over the back
        // of the mount.
        var leap = Stand with
        {
            Hips = new(0, 0.08f, 0), Pelvis = new(6, 0, 0),
            ArmL = new(-70, 0, 50), ArmR = new(-70, 0, 50), HandR = rest.HandR, HandL = rest.HandL,
            FootL = new(-0.34f, 0.36f, 0.1f), FootR = new(0.3f, 0.24f, -0.1f), ToesL = new(30, 20, 0), ToesR = new(36, 20, 0), Cloth = new(30, 40, 14),
        };
        // Ends exactly in the seat around which the riding loops move. "down_ride" goes back
        // through the same leap and adds a dip of the hips at 0.8, where the knees catch the
        // landing.
        Add("up_ride", 0.66f, Keys().Add(0, rest).Add(0.4f, leap, Pace.Settle).Add(1, seat));
        Add("down_ride", 0.5f, Keys().Add(0, seat).Add(0.45f, leap).Add(0.8f, rest with { Hips = new(0, -0.2f, 0), Back = new(14, 0, 0) }).Add(1, rest));
    }
}
