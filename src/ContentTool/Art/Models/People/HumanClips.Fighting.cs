/*
 * Adds the clips for attacks, casting and showing off, each made of whole-body poses. Strikes
 * picks a set by style, and each set fills the same names, attack and attack1 to attack4, before
 * Cast adds its two. Poses start from Ready, Stand, guard or rest and replace single joints using
 * with, so whatever isn't named is inherited. Key times are fractions of the clip: Strike by
 * default winds up until 0.26, hits at 0.42, holds the follow-through from 0.56 to 0.66 and is
 * back in guard at 1. As style, guard and rest are read while the clips are added, they must be
 * set first.
 */
using System.Numerics;
using static ContentTool.Pace;

namespace ContentTool;

sealed partial class HumanClips
{
    /// <summary>The body of a blow: turned back, or thrown forward with a step.</summary>
    static HumanPose Wound(float turn) => Ready with
    {
        Hips = new(0, -0.14f, -0.1f), Pelvis = new(0, turn * 0.7f, 0), Back = new(-4, turn * 0.6f, 0), Head = new(-2, -turn * 1.1f, 0),
        FootL = new(-0.08f, 0, 0.28f), FootR = new(0.1f, 0, -0.28f), ToesR = new(0, 40, 0), Cloth = new(2, 2, 2),
    };

    /// <summary>
    /// Counterpart of Wound, usually called with the opposite sign. Pelvis and back turn by 0.6
    /// each and the head goes back by the whole turn, so the face stays near the target: for 40
    /// that is 24 + 24 - 40 = 8. The front foot moves 1.3 times as far as the hips, so a longer
    /// reach is also a longer step. A later with that sets Hips drops the reach there but keeps it
    /// in the foot.
    /// </summary>
    static HumanPose Thrown(float turn, float reach = 0.2f) => Ready with
    {
        Hips = new(0, -0.22f, reach), Pelvis = new(8, turn * 0.6f, 0), Back = new(14, turn * 0.6f, 0), Head = new(-12, -turn, 0),
        FootL = new(-0.08f, 0, 0.3f + reach * 1.3f), FootR = new(0.1f, 0.03f, -0.34f), ToesL = new(0, -2, 0), ToesR = new(34, 20, 0),
        Cloth = new(34, 42, 16),
    };

    /// <summary>Draws back, strikes at about a third of the time, swings out and returns.</summary>
    void Strike(string name, float seconds, HumanPose back, HumanPose hit, HumanPose after, float at = 0.42f) =>
        Add(name, seconds,
            Keys().Add(0, guard).Add(at * 0.62f, back, Pace.Settle).Add(at, hit, Pace.Hard)
                .Add(at + 0.14f, after, Pace.Settle).Add(at + 0.24f, after).Add(1, guard));

    /// <summary>
    /// The sets fill the same five names, so that whoever plays attack2 needn't know the weapon. A
    /// style without a case fights with bare fists.
    /// </summary>
    void Strikes()
    {
        switch (style)
        {
            case "blade": BladeStrikes(); break;
            case "bow": BowStrikes(); break;
            case "staff": StaffStrikes(); break;
            case "twins": TwinStrikes(); break;
            default:
                // Fists have one blow under five names. In the wind-up the left arm stays as guard
                // has it; in the hit the right elbow opens from 110 to 4 while the left is drawn
                // in.
                foreach (string name in new[] { "attack", "attack1", "attack2", "attack3", "attack4" })
                    Strike(name, 0.6f,
                        Wound(40) with { ArmR = new(20, 0, 30), ElbowR = new(110, 20, 0), ArmL = guard.ArmL, ElbowL = guard.ElbowL },
                        Thrown(-40) with { ArmR = new(-88, 10, 4), ElbowR = new(4, 0, 0), ArmL = new(0, 0, 30), ElbowL = new(100, 20, 0) },
                        Thrown(-46) with { ArmR = new(-84, 16, 4), ElbowR = new(10, 0, 0), ArmL = new(4, 0, 30), ElbowL = new(100, 20, 0) });
                break;
        }
        Cast();
    }

    void BladeStrikes()
    {
        // The free arm's place in the blade strikes. S writes it into each pose, so a strike that
        // needs this arm, like the leap of attack3, overrides it with a with after the call.
        var left = (Arm: new Vector3(-30, 0, 40), Elbow: new Vector3(60, 20, 0));
        // Lays the arms over a body pose. The middle number of arm carries the sweep: -64, 0, 66
        // in the first blow and 74, -6, -72 in the return. The twist changes sign along with it,
        // 90 against about -90, which turns the blade so that its edge leads both ways. The blow
        // from above and the thrust use no twist.
        HumanPose S(HumanPose body, Vector3 arm, float elbow, float twist, float hand) => body with
        {
            ArmR = arm, ElbowR = new(elbow, twist, 0), HandR = new(hand, 0, 0), ArmL = left.Arm, ElbowL = left.Elbow,
        };
        // From the right across the body.
        foreach (string name in new[] { "attack", "attack1" })
            Strike(name, 0.62f,
                S(Wound(58), new(-84, -64, 0), 62, 90, 40),
                S(Thrown(-20), new(-84, 0, 0), 6, 90, 66),
                S(Thrown(-58), new(-74, 66, 0), 14, 90, 78));
        // And back again.
        Strike("attack2", 0.6f,
            S(Wound(-52), new(-84, 74, 0), 66, -80, 40),
            S(Thrown(6), new(-86, -6, 0), 8, -90, 66),
            S(Thrown(48), new(-88, -72, 0), 10, -90, 74));
        // From above with both feet off the ground.
        Strike("attack3", 0.78f,
            S(Wound(16), new(-176, 10, 8), 66, 0, 0) with
            {
                Hips = new(0, 0.26f, 0), Back = new(-22, 10, 0),
                ArmL = new(-140, 10, 8), ElbowL = new(60, 0, 0),
                FootL = new(-0.08f, 0.36f, 0.16f), FootR = new(0.1f, 0.3f, -0.26f), ToesL = new(30, 0, 0), ToesR = new(50, 10, 0),
                Cloth = new(-10, 24, 10),
            },
            S(Thrown(-10, 0.24f), new(-70, 16, 0), 6, 0, 46) with { Back = new(30, -6, 0), Hips = new(0, -0.34f, 0.2f) },
            S(Thrown(-14, 0.24f), new(-34, 20, 0), 8, 0, 42) with { Back = new(38, -8, 0), Hips = new(0, -0.4f, 0.2f) },
            0.46f);
        // A thrust.
        Strike("attack4", 0.66f,
            S(Wound(56), new(24, 0, 20), 104, 0, 78),
            S(Thrown(-46, 0.3f), new(-86, 14, 0), 4, 0, 88),
            S(Thrown(-50, 0.32f), new(-84, 16, 0), 6, 0, 86));
    }

    void TwinStrikes()
    {
        // Like the blade's S, but with both arms given and both hands bent alike. One twist serves
        // both elbows.
        HumanPose S(HumanPose body, Vector3 armR, float elbowR, Vector3 armL, float elbowL, float twist = 90) => body with
        {
            ArmR = armR, ElbowR = new(elbowR, twist, 0), HandR = new(66, 0, 0), ArmL = armL, ElbowL = new(elbowL, twist, 0), HandL = new(66, 0, 0),
        };
        foreach (string name in new[] { "attack", "attack1" })
            Strike(name, 0.52f,
                S(Wound(54), new(-84, -66, 0), 64, new(-40, 0, 30), 90),
                S(Thrown(-20), new(-84, 0, 0), 8, new(-10, 0, 50), 60),
                S(Thrown(-54), new(-70, 62, 0), 20, new(10, 0, 60), 40));
        // The first blow with the arms exchanged and the turns negated. The feet don't change
        // sides, as Wound and Thrown keep the left one in front. Whoever alters one of the two
        // blows should alter the other.
        Strike("attack2", 0.52f,
            S(Wound(-54), new(-40, 0, 30), 90, new(-84, -66, 0), 64),
            S(Thrown(20), new(-10, 0, 50), 60, new(-84, 0, 0), 8),
            S(Thrown(54), new(10, 0, 60), 40, new(-70, 62, 0), 20));
        // Both at once, from outside to the middle and open again.
        Strike("attack3", 0.7f,
            S(Wound(0), new(-96, -84, 0), 40, new(-96, -84, 0), 40) with
            {
                Hips = new(0, 0.16f, 0), FootL = new(-0.1f, 0.26f, 0.1f), FootR = new(0.1f, 0.2f, -0.2f), Back = new(-18, 0, 0),
            },
            S(Thrown(0, 0.26f), new(-80, 34, 0), 10, new(-72, 34, 0), 10) with { Back = new(28, 0, 0) },
            S(Thrown(0, 0.28f), new(-56, -70, 0), 14, new(-56, -70, 0), 14, -90) with { Back = new(20, 0, 0) },
            0.44f);
        // A whirl: the whole body turns once.
        Add("attack4", 0.72f, false, t =>
        {
            // Stands still until 0.1 and is complete from 0.72 on, so the whirl has come round
            // before the pose has settled back into guard.
            float turn = Pace.Smooth(Math.Clamp((t - 0.1f) / 0.62f, 0, 1));
            // Weight of the open pose against guard: it swells and fades over the clip, so that
            // the whirl grows out of guard and returns to it.
            float spread = Bump(t, 0, 1);
            float angle = turn * MathF.Tau;
            // Turns a point about the vertical axis, with a quarter turn taking front to positive
            // X. Foot positions in a pose count from each foot's own resting place, which is why
            // 0.13 is taken off afterwards: the right foot starts at 0.26 - 0.13 = 0.13 and after
            // half a turn is at -0.26 - 0.13 = -0.39.
            Vector3 Around(Vector3 p) => new(p.X * MathF.Cos(angle) + p.Z * MathF.Sin(angle), p.Y, p.Z * MathF.Cos(angle) - p.X * MathF.Sin(angle));
            // Feet lie half a hip's width beside the middle, and turn about it.
            Vector3 Foot(float x) => Around(new(x * 0.26f, 0, x * 0.1f)) - new Vector3(x * 0.13f, 0, 0);
            // The pelvis carries the whole body round, while the feet are placed by themselves and
            // need the turn as well. Toe angles are mirrored between the sides, hence the minus on
            // the left.
            var open = S(Ready, new(-86, -80, 0), 8, new(-86, -80, 0), 8) with
            {
                Hips = new(0, -0.2f, 0), Pelvis = new(0, 360 * turn, 0), Back = new(10, 0, 0), Head = default,
                FootL = Foot(-1), FootR = Foot(1), ToesL = new(8, -360 * turn, 0), ToesR = new(8, 360 * turn, 0), Cloth = new(50, 50, 10),
            };
            // Guard gets the same turn before mixing. Otherwise a halfway mix at 180 degrees would
            // blend 180 with 0 and face 90, and the body would lag behind its feet. At the end
            // both stand at 360, which looks the same as guard's own angle.
            return HumanPose.Mix(
                guard with
                {
                    Pelvis = guard.Pelvis + new Vector3(0, 360 * turn, 0),
                    ToesL = guard.ToesL - new Vector3(0, 360 * turn, 0), ToesR = guard.ToesR + new Vector3(0, 360 * turn, 0),
                },
                open, spread);
        });
    }

    void StaffStrikes()
    {
        // The left arm is given for each pose here, since it swings against the staff or rises
        // with it. Its elbow twist stays at 10.
        HumanPose S(HumanPose body, Vector3 arm, float elbow, float hand, Vector3 left, float leftElbow, float twist = 0) => body with
        {
            ArmR = arm, ElbowR = new(elbow, twist, 0), HandR = new(hand, 0, 0), ArmL = left, ElbowL = new(leftElbow, 10, 0),
        };
        // The head of the staff points at the target while the free hand swings back.
        foreach (string name in new[] { "attack", "attack1" })
            Strike(name, 0.66f,
                S(Wound(34), new(-30, -30, 20), 96, 30, new(-80, 0, 20), 20),
                S(Thrown(-24, 0.16f), new(-84, 4, 0), 10, 62, new(10, 0, 40), 40),
                S(Thrown(-28, 0.18f), new(-82, 8, 0), 12, 66, new(16, 0, 44), 40));
        // Sweeps the other way from the first blow: the turns go from -40 to 40, the arm from 70
        // to -64, and the elbow's twist is negative.
        Strike("attack2", 0.66f,
            S(Wound(-40), new(-84, 70, 0), 60, 30, new(-60, 0, 30), 60, -80),
            S(Thrown(6), new(-86, -6, 0), 8, 50, new(-20, 0, 50), 40, -90),
            S(Thrown(40), new(-88, -64, 0), 10, 56, new(0, 0, 60), 30, -90));
        // Both arms go up and come down together. The hit is late, at 0.5, which moves the wind-up
        // to 0.31 and the follow-through to 0.64 and 0.74. Since these times hang on the hit, it
        // has to stay below 0.76 to leave room for the return at 1.
        Strike("attack3", 0.82f,
            S(Wound(0), new(-168, 0, 10), 20, 0, new(-160, 0, 14), 20) with { Hips = new(0, 0.02f, 0), Back = new(-16, 0, 0), Head = new(-24, 0, 0) },
            S(Thrown(-6, 0.06f), new(-62, 10, 6), 34, 6, new(-62, 0, 30), 20) with { Hips = new(0, -0.3f, 0) },
            S(Thrown(-6, 0.06f), new(-58, 10, 6), 38, 8, new(-64, 0, 34), 14) with { Hips = new(0, -0.33f, 0) },
            0.5f);
        // A thrust: the elbow opens from 80 to 4, and a reach of 0.24 takes the front foot to 0.3
        // + 0.312 = 0.612.
        Strike("attack4", 0.72f,
            S(Wound(46), new(20, -10, 30), 80, 50, new(-86, 0, 10), 10),
            S(Thrown(-40, 0.24f), new(-92, 10, 0), 4, 74, new(20, 0, 30), 60),
            S(Thrown(-44, 0.26f), new(-90, 12, 0), 6, 74, new(24, 0, 34), 60));
    }

    /// <summary>
    /// All shots share Aim, where draw runs from 0 to 1 and takes the right elbow from 30 to 148
    /// while the upper arm swings from 62 to -56. The parameter up raises the bow arm by its full
    /// angle, with back and head following by 0.2 and 0.3 of it. Pelvis and back turn the body by
    /// 48 + 22, and the head's -66 brings the face forward again.
    /// </summary>
    void BowStrikes()
    {
        // The body stands sideways, the bow arm points ahead, the other hand draws to the cheek.
        HumanPose Aim(float draw, float up, float reach = 0) => Ready with
        {
            Hips = new(0, -0.14f, reach), Pelvis = new(0, 48, 0), Back = new(-up * 0.2f, 22, 0), Head = new(-up * 0.3f, -66, 0),
            ArmL = new(-90 - up, -70, 0), ElbowL = new(2, 0, 0), HandL = new(0, 0, 0), ArmR = new(-86 - up * 0.4f, 62 - 118 * draw, 0),
            ElbowR = new(30 + 118 * draw, 86, 0), HandR = new(0, 0, 0),
            FootL = new(-0.06f, 0, 0.3f), FootR = new(0.06f, 0, -0.28f), ToesL = new(0, -4, 0), ToesR = new(0, 70, 0), Cloth = new(8, 10, 6),
        };
        // The draw is full at 0.36 and goes slightly past it, to 1.03, at 0.42, which keeps the
        // archer from freezing before the release. At 0.8 seconds the string is let go after about
        // 0.34.
        void Shoot(string name, float seconds, float up, float reach = 0)
        {
            // After the release the drawing hand flies back while the bow arm keeps its aim,
            // because only ArmR, ElbowR and Hips are replaced. The hips go back a little too,
            // whatever the reach was.
            var loose = Aim(1, up, reach) with { ArmR = new(-80, -80, 0), ElbowR = new(66, 60, 0), Hips = new(0, -0.16f, -0.05f) };
            Add(name, seconds,
                Keys().Add(0, guard).Add(0.14f, Aim(0, up, reach)).Add(0.36f, Aim(1, up, reach))
                    .Add(0.42f, Aim(1.03f, up, reach)).Add(0.5f, loose, Pace.Settle).Add(0.66f, loose).Add(1, guard));
        }
        Shoot("attack", 0.62f, 0);
        Shoot("attack1", 0.62f, 0);
        Shoot("attack2", 0.58f, 8);
        // The steep shot: the bow arm goes to -136, with the back at -9.2 and the head at -13.8.
        Shoot("attack3", 0.8f, 46);
        Shoot("attack4", 0.74f, 0, 0.06f);
    }

    /// <summary>Calling something up: a short cast, and the long one that lasts until something ends it.</summary>
    void Cast()
    {
        // Crouched, with both arms gathered in front. It starts from Stand instead of Ready, and
        // raised builds on it, so both have the same feet and the caster doesn't slide while
        // rising.
        var gathered = Stand with
        {
            Hips = new(0, -0.22f, 0), Back = new(22, 0, 0), Head = new(14, 0, 0),
            ArmL = new(-44, 26, 6), ArmR = new(-44, 26, 6), ElbowL = new(84, 20, 0), ElbowR = new(84, 20, 0), HandR = new(40, 0, 0),
            HandL = new(40, 0, 0),
            FootL = new(-0.12f, 0, 0.1f), FootR = new(0.12f, 0, -0.08f),
        };
        var raised = gathered with
        {
            Hips = new(0, 0, 0), Back = new(-14, 0, 0), Head = new(-22, 0, 0),
            ArmL = new(-150, 0, 24), ArmR = new(-158, 0, 20), ElbowL = new(14, 0, 0), ElbowR = new(10, 0, 0), HandR = new(66, 0, 0),
            HandL = new(40, 0, 0),
            ToesL = new(12, 10, 0), ToesR = new(12, 10, 0), Cloth = new(26, 34, 18),
        };
        // Gathers slowly and throws the arms up hard by 0.46; the small lift of the hips until
        // 0.72 keeps the held pose alive.
        Add("cast", 0.85f,
            Keys().Add(0, guard).Add(0.28f, gathered).Add(0.46f, raised, Pace.Hard).Add(0.72f, raised with { Hips = new(0, 0.015f, 0) }).Add(1, guard));
        // Computed from t instead of keys, as it repeats until it is ended. The arms use shifted
        // waves (0, 0.3, 0.5 and 0.8) so that they don't sway in step. A change has to keep the
        // end of the clip fitting its beginning.
        Add("spell", 1.4f, true, t => raised with
        {
            Hips = new(0, -0.05f + 0.02f * Wave(t), 0),
            ArmL = new(-128 + 7 * Wave(t), 0, 40 + 5 * Wave(t, 0.3f)), ArmR = new(-134 + 7 * Wave(t, 0.5f), 0, 34 + 5 * Wave(t, 0.8f)),
            ToesL = new(0, 14, 0), ToesR = new(0, 14, 0), Cloth = new(30 + 10 * Wave(t * 2), 40 + 8 * Wave(t * 2, 0.2f), 20),
        });
    }

    /// <summary>The weapon held out for all to see.</summary>
    HumanPose Proud() => style switch
    {
        "blade" => guard with
        {
            Pelvis = new(0, 14, 0), Back = new(-4, 6, 0), Head = new(-4, -18, 0), Hips = new(0, -0.08f, 0),
            ArmR = new(-150, -20, 12), ElbowR = new(16, 0, 0), HandR = new(70, 0, 0), ArmL = new(6, 0, 30), ElbowL = new(80, 60, 0),
        },
        "bow" => guard with
        {
            Pelvis = new(0, 40, 0), Back = new(-6, 20, 0), Head = new(-6, -56, 0), Hips = new(0, -0.08f, 0),
            ArmL = new(-112, -60, 0), ElbowL = new(4, 0, 0), HandL = default, ArmR = new(-100, -50, 0), ElbowR = new(146, 86, 0),
        },
        "staff" => guard with
        {
            Pelvis = new(0, 8, 0), Back = new(-8, 0, 0), Head = new(-12, -8, 0), Hips = new(0, -0.05f, 0),
            ArmR = new(-128, -14, 14), ElbowR = new(20, 0, 0), HandR = new(54, 0, 0), ArmL = new(-30, 0, 62), ElbowL = new(30, 0, 0),
        },
        _ => guard with
        {
            Pelvis = new(0, 10, 0), Back = new(4, 0, 0), Head = new(-8, -10, 0), Hips = new(0, -0.2f, 0),
            ArmR = new(-96, 50, 0), ElbowR = new(50, 90, 0), HandR = new(60, 0, 0), ArmL = new(-70, 50, 0), ElbowL = new(50, 90, 0),
            HandL = new(60, 0, 0),
        },
    };

    /// <summary>What role selection, creation and the login show.</summary>
    void Showing()
    {
        // Proud gives blade, bow and staff their own gesture; other styles, twins among them, hold
        // both arms in front. All of them start from guard and leave the feet alone, so going from
        // guard to proud doesn't shift the stance.
        var proud = Proud();
        // The deep crouch of the landing. The entrance starts from the same pose with hips and
        // feet lifted, so the fall needs just a few changed joints.
        var land = Ready with
        {
            Hips = new(0, -0.56f, 0.02f), Pelvis = new(16, 0, 0), Back = new(26, 0, 0), Head = new(-10, 0, 0),
            ArmL = new(-34, 10, 10), ElbowL = new(16, 0, 0), ArmR = new(40, 0, 50), ElbowR = new(10, 0, 0), HandR = new(70, 0, 0), HandL = rest.HandL,
            FootL = new(-0.14f, 0, 0.32f), FootR = new(0.16f, 0.04f, -0.34f), ToesR = new(50, 14, 0), Cloth = new(36, 38, 14),
        };
        // Falls into the picture, rises, shows the weapon.
        Keys<HumanPose> Entrance() =>
            Keys()
                .Add(0, land with
                {
                    Hips = new(0, 0.7f, 0), Back = new(16, 0, 0), Head = new(-12, 0, 0),
                    FootL = new(-0.1f, 1.0f, 0.1f), FootR = new(0.1f, 0.86f, -0.1f), Cloth = new(50, 46, 16),
                })
                .Add(0.13f, land, Pace.Hard).Add(0.27f, land with { Cloth = new(8, 12, 6) })
            .Add(0.42f, guard, Pace.Settle).Add(0.56f, proud, Pace.Settle).Add(0.8f, proud with { Hips = proud.Hips + new Vector3(0, -0.01f, 0) }).Add(1, rest);
        // Ends in rest, the pose that login_idle breathes in. The times are fractions, so in 2.6
        // seconds the landing comes after about 0.34.
        Add("roleDisplay", 2.6f, Entrance());
        // The same gesture without the fall: it begins and ends in rest, so it can follow on a
        // standing figure.
        Add("roleDisplay_ui", 2,
            Keys().Add(0, rest).Add(0.2f, guard, Pace.Settle).Add(0.38f, proud, Pace.Settle)
                .Add(0.75f, proud with { Back = proud.Back + new Vector3(-3, 0, 0) }).Add(1, rest));
        // The same entrance stretched to 3.4 seconds, which puts the landing at about 0.44.
        // Entrance builds new keys for each call, so the two clips share none.
        Add("shootSun", 3.4f, Entrance());
        // Two breaths for each round. The head looks 14 degrees to one side between 0.2 and 0.5
        // and to the other between 0.6 and 0.9, and this replaces whatever Breathe gave it.
        Add("login_idle", 5.2f, true, t => Breathe(rest, t * 2) with { Head = new(0, 14 * (Bump(t, 0.2f, 0.5f) - Bump(t, 0.6f, 0.9f)), 0) });
        // Reaches proud at 0.72 seconds, then turns the head a further 10 degrees while the weapon
        // is held, and ends in rest where it began.
        Add("cool", 2,
            Keys().Add(0, rest).Add(0.16f, guard).Add(0.36f, proud, Pace.Settle)
                .Add(0.7f, proud with { Head = proud.Head + new Vector3(0, 10, 0) }).Add(1, rest));
    }
}
