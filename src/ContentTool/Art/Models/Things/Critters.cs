/*
 * Builds small creatures and floating things out of simple shapes and pairs each with a bone rig
 * and its clips. A builder reads its colours from the rule and sets up the SmallRig early, because
 * shapes are tied to bones by index. It then fills a Sculptor, registers the clips and returns
 * both. Poses are functions of the clip's time t that address bones by name, so a bone renamed in
 * the rig must be renamed there too. Within one moment Turn and Size replace what was set before
 * while Move adds to it, so the order of calls matters where a clip builds on a shared pose.
 */
using System.Numerics;
using Engine;
using static ContentTool.Pace;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Plants that bite, wings, and what floats beside or under people: forms with a few bones.</summary>
static class Critters
{
    /// <summary>
    /// The dark ball and the glint are pushed out along look by fractions of size, so look should
    /// have length 1: at size 0.046 the dark ball moves 0.019. The glint's extra shift goes towards
    /// +x and +y whichever eye it is, so a pair of eyes shines on the same side.
    /// </summary>
    static void Eye(Sculptor s, Vector3 at, float size, Color white, Hold hold, Vector3 look)
    {
        s.Ball(at, new(size, size * 1.15f, size * 0.7f), white, white, hold, 8, 5);
        s.Ball(at + look * size * 0.42f, new(size * 0.56f, size * 0.72f, size * 0.48f), new(0.08f, 0.05f, 0.1f), new(0.08f, 0.05f, 0.1f), hold, 7, 4);
        s.Ball(at + look * size * 0.78f + new Vector3(size * 0.2f, size * 0.36f, 0), new(size * 0.2f), Color.White, Color.White, hold, 4, 2);
    }

    /// <summary>A bulb on roots with a wide mouth and thorns around its head.</summary>
    public static (Sculptor, SmallRig) Thornling(ArtRule rule)
    {
        var (skin, petal, thorn) = (rule.Color("skin", "#5E9A4E"), rule.Color("petal", "#D9587A"), rule.Color("thorn", "#F0E3B4"));
        // Places are given in model space and SmallRig subtracts the parent's place: Head at 0.66
        // under Stem at 0.3 sits 0.36 above it. Roots has no parent, so whatever a clip does to
        // Bip01 leaves the roots where they are.
        var rig = new SmallRig(
            ("Bip01", "", new(0, 0.3f, 0)), ("Stem", "Bip01", new(0, 0.3f, 0)), ("Head", "Stem", new(0, 0.66f, 0)),
            ("Jaw", "Head", new(0, 0.7f, 0.03f)), ("LeafL", "Stem", new(-0.1f, 0.4f, 0)), ("LeafR", "Stem", new(0.1f, 0.4f, 0)),
            ("Roots", "", new(0, 0.05f, 0)));
        int stem = rig.Bone("Stem"), head = rig.Bone("Head"), jaw = rig.Bone("Jaw"), roots = rig.Bone("Roots");
        var s = new Sculptor();
        // The rings run from the ground up. Those at 0.12 and 0.68 are tied to two bones, so the
        // skin bends across the joint instead of breaking off at it.
        s.Tube(
        [
            new(new(0, 0, 0), 0.13f, 0.13f, Shade(skin, -0.5f), roots),
            new(new(0, 0.12f, 0), 0.17f, 0.17f, Shade(skin, -0.35f), new Hold(roots, stem, 0.4f)),
            new(new(0, 0.3f, 0), 0.13f, 0.13f, Shade(skin, -0.15f), stem),
            new(new(0, 0.5f, 0), 0.075f, 0.075f, skin, stem),
            new(new(0, 0.68f, 0), 0.09f, 0.09f, skin, new Hold(head, stem, 0.4f)),
        ], 9);
        // Six roots stand 60 degrees apart, the first towards +z. Each rises to 0.14 on its way
        // out and comes down to the ground at radius 0.36.
        for (int i = 0; i < 6; i++)
        {
            float angle = i * MathF.Tau / 6;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            s.Lock(
                way * 0.08f + new Vector3(0, 0.12f, 0), way * 0.26f + new Vector3(0, 0.14f, 0), way * 0.36f, 0.05f, 0.05f,
                Shade(skin, -0.4f), Shade(skin, -0.15f), roots, steps: 2);
        }
        // The head opens like a shell.
        s.Ball(new(0, 0.82f, 0.02f), new(0.21f, 0.17f, 0.22f), Shade(petal, -0.25f), Shade(petal, 0.15f), head, 10, 6, p => p.Y > 0.79f || p.Z < -0.02f);
        s.Ball(new(0, 0.8f, 0.02f), new(0.19f, 0.09f, 0.2f), Shade(petal, -0.6f), Shade(petal, -0.5f), head, 9, 4);
        // The filter passes points below 0.765, while the shell of the head passes those above
        // 0.79 or behind z -0.02. That leaves a slit at the front, where the darker ball above
        // shows as the inside of the mouth.
        s.Ball(new(0, 0.76f, 0.035f), new(0.205f, 0.12f, 0.215f), Shade(skin, -0.1f), Shade(skin, 0.1f), jaw, 10, 5, p => p.Y < 0.765f);
        // Angles run from -1 to 1 radian around +z, so the five teeth cover the front. They hang
        // from the head bone and stay up when the jaw drops.
        for (int i = -2; i <= 2; i++)
        {
            var way = new Vector3(MathF.Sin(i * 0.5f), 0, MathF.Cos(i * 0.5f));
            s.Lock(
                way * 0.2f + new Vector3(0, 0.8f, 0.02f),
                way * 0.215f + new Vector3(0, 0.77f, 0.02f),
                way * 0.2f + new Vector3(0, 0.735f, 0.02f),
                0.022f, 0.016f, thorn, thorn, head, steps: 1);
        }
        // The offset of 0.2 radians keeps a thorn from standing exactly over the middle of the
        // face, which would happen at angle 0.
        for (int i = 0; i < 7; i++)
        {
            float angle = i * MathF.Tau / 7 + 0.2f;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            s.Lock(
                way * 0.14f + new Vector3(0, 0.9f, 0.02f),
                way * 0.22f + new Vector3(0, 1.02f, 0.02f),
                way * 0.27f + new Vector3(0, 1.12f, 0.02f),
                0.034f, 0.034f, Shade(petal, -0.1f), thorn, head, steps: 1);
        }
        foreach (float x in new[] { -1f, 1f }) Eye(s, new(x * 0.105f, 0.895f, 0.17f), 0.046f, new(1, 0.95f, 0.7f), head, Vector3.Normalize(new(x * 0.3f, 0.1f, 1)));
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            int leaf = rig.Bone("Leaf" + side);
            s.Plate(
            [
                new(x * 0.08f, 0.4f, 0), new(x * 0.2f, 0.52f, 0.07f), new(x * 0.38f, 0.56f, 0.05f), new(x * 0.5f, 0.48f, 0),
                new(x * 0.36f, 0.42f, -0.06f), new(x * 0.2f, 0.4f, -0.06f),
            ], Shade(skin, 0.12f), leaf, Shade(skin, -0.15f), 0.02f);
        }
        // Shared pose for the calm clips and the base for others. The factor much scales the stem,
        // head and leaves but not the jaw, which keeps chewing at the same strength, with its wave
        // running at twice the pace. The leaves get opposite signs so that they mirror each other.
        void Sway(SmallRig.Moment m, float t, float much)
        {
            m.Turn("Stem", 4 * Wave(t) * much, 0, 5 * Wave(t, 0.2f) * much);
            m.Turn("Head", -6 * Wave(t, 0.1f) * much, 8 * Wave(t, 0.4f) * much);
            m.Turn("Jaw", 6 + 5 * Wave(t * 2));
            m.Turn("LeafL", 0, 0, -14 * Wave(t, 0.3f) * much);
            m.Turn("LeafR", 0, 0, 14 * Wave(t, 0.35f) * much);
        }
        rig.Clip(["idle", "ui_idle"], 2.2f, true, (t, m) => Sway(m, t, 1));
        rig.Clip("hang", 0.9f, false, (t, m) =>
        {
            Sway(m, t, 2);
            m.Move("Bip01", 0, 0.8f * Arc(t), 0);
        });
        rig.Clip(["idle_fight", "dance"], 1.1f, true, (t, m) => Sway(m, t, 1.8f));
        rig.Clip("run", 0.6f, true, (t, m) =>
        {
            Sway(m, t, 1);
            // This has to come after Sway: Turn overwrites, so the stem takes this stronger swing
            // while the head, jaw and leaves keep what Sway gave them.
            m.Turn("Stem", 16 + 6 * Wave(t * 2), 0, 12 * Wave(t));
            m.Turn("Roots", 0, 14 * Wave(t), 0);
            // The absolute value turns the downward half of the wave into a second hop, so the
            // body does not dip below its rest height.
            m.Move("Bip01", 0, 0.05f * MathF.Abs(Wave(t)), 0);
        });
        rig.Clip(["attack", "attack1", "attack2", "attack3", "attack4", "spell"], 0.8f, false, (t, m) =>
        {
            // Leans back, then spits.
            float back = Arc(t / 0.4f);
            // Zero until 0.36, so Arc gets no negative input here. The argument is 0.5 at t 0.61
            // and 1 at t 0.86. The lean back is timed to t 0.4, so the two movements overlap a
            // little and the stem swings through without a stop.
            float spit = t < 0.36f ? 0 : Arc((t - 0.36f) / 0.5f);
            m.Turn("Stem", -26 * back + 34 * spit);
            m.Turn("Head", -20 * back + 6 * spit);
            m.Turn("Jaw", 4 + 56 * spit);
            m.Turn("LeafL", 0, 0, 30 * back - 40 * spit);
            m.Turn("LeafR", 0, 0, -30 * back + 40 * spit);
            // Jaw is a child of Head and swells with it.
            m.Size("Head", 1 + 0.14f * back);
        });
        rig.Clip(["hit", "idleToAttack", "attackToIdle"], 0.4f, false, (t, m) => { m.Turn("Stem", -24 * Arc(t), 0, 10 * Arc(t)); m.Turn("Jaw", 30 * Arc(t)); });
        rig.Clip("die", 1, false, (t, m) =>
        {
            // The fall is complete at 60% of the clip. The minimum holds it there, so the plant
            // lies still for the rest.
            float fall = Pace.Hard(Math.Min(1, t / 0.6f));
            m.Turn("Stem", 78 * fall, 0, 16 * fall);
            m.Turn("Head", 24 * fall);
            m.Turn("Jaw", 26 * fall);
            m.Turn("LeafL", 0, 0, 50 * fall);
            m.Turn("LeafR", 0, 0, -50 * fall);
        });
        rig.Clip(["birth", "jump"], 0.8f, false, (t, m) =>
        {
            float up = Pace.Settle(t);
            // Growth starts from a fifth of full size when up is 0. As up reaches 1 the spin below
            // comes back to 0, so the clip ends facing forward.
            m.Size("Bip01", 0.2f + 0.8f * up + 0.12f * Arc(t));
            m.Turn("Bip01", 0, 200 * (1 - up));
        });
        return (s, rig);
    }

    /// <summary>Feathers on two wings. They hang on a back that looks the other way, so that "behind" is +z.</summary>
    public static (Sculptor, SmallRig) Wings(ArtRule rule)
    {
        var (color, tip) = (rule.Color("colour", "#B9C0CC"), rule.Color("tips", "#FFFFFF"));
        var rig = new SmallRig(("Wings", "", default),
            ("WingL", "Wings", new(-0.05f, 0, 0.03f)),
            ("WingL1", "WingL", new(-0.42f, 0.24f, 0.12f)),
            ("WingR", "Wings", new(0.05f, 0, 0.03f)),
            ("WingR1", "WingR", new(0.42f, 0.24f, 0.12f)));
        var s = new Sculptor();
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            // Taking inner + 1 relies on the bone list above, where WingL1 directly follows WingL
            // and WingR1 follows WingR. A bone inserted between them would catch the outer
            // feathers.
            int inner = rig.Bone("Wing" + side), outer = inner + 1;
            // The arm of the wing.
            s.Tube(
            [
                new(new(x * 0.04f, -0.02f, 0.02f), 0.045f, 0.03f, Shade(color, -0.15f), inner),
                new(new(x * 0.25f, 0.2f, 0.09f), 0.05f, 0.03f, color, inner),
                new(new(x * 0.45f, 0.26f, 0.13f), 0.045f, 0.028f, Shade(color, 0.1f), new Hold(outer, inner, 0.4f)),
                new(new(x * 0.74f, 0.32f, 0.16f), 0.012f, 0.01f, tip, outer),
            ], 5, new(0, 1, 0), new(0, 0, 1));
            for (int i = 0; i < 8; i++)
            {
                float t = i / 7f;
                // Feather roots follow the arm in a slight bow. The last term shifts every second
                // feather by 0.01 in z, so that neighbours overlap in layers.
                var from = Vector3.Lerp(new(x * 0.08f, 0, 0.04f), new(x * 0.7f, 0.31f, 0.15f), t) + new Vector3(0, 0.12f * Arc(t), 0.01f * (i % 2));
                float length = 0.34f + 0.42f * MathF.Pow(t, 0.8f);
                // From body to tip the feathers swing from nearly straight down (-1.5 radians) to
                // nearly straight out (-0.05). Squaring t keeps the inner ones hanging longer: the
                // fifth, at t 0.57, is still at about -1.03.
                float angle = -1.5f + 1.45f * t * t;
                var way = new Vector3(x * MathF.Cos(angle), MathF.Sin(angle), 0.1f);
                var to = from + way * length;
                // The first four feathers (t up to 0.43) follow the inner bone and the other four
                // the outer one.
                s.Lock(from,
                    from + way * length * 0.55f + new Vector3(x * 0.04f, 0.05f, 0.02f),
                    to, 0.062f, 0.01f,
                    Shade(color, -0.2f + 0.2f * t),
                    tip, t < 0.5f ? inner : outer, steps: 2, flat: Vector3.UnitZ);
            }
        }
        // Left and right get opposite signs, so one pair of numbers moves both wings as mirror
        // images. The outer bones inherit the inner turn and add their own: with no fold, an open
        // of 10 turns the wing tip by 18 in all.
        void Beat(SmallRig.Moment m, float open, float fold)
        {
            m.Turn("WingL", 0, -fold, -open);
            m.Turn("WingR", 0, fold, open);
            m.Turn("WingL1", 0, -fold * 0.6f, -open * 0.8f);
            m.Turn("WingR1", 0, fold * 0.6f, open * 0.8f);
        }
        rig.Clip(["idle", "ui_idle"], 2.8f, true, (t, m) => Beat(m, 5 * Wave(t), -16 + 8 * Wave(t, 0.2f)));
        rig.Clip("run", 0.9f, true, (t, m) => Beat(m, 8 + 20 * Wave(t), -30 + 12 * Wave(t, 0.25f)));
        rig.Clip(["chuchang", "birth"], 1.4f, false, (t, m) =>
        {
            float open = Pace.Settle(t);
            m.Size("Wings", 0.15f + 0.85f * open + 0.15f * Arc(t));
            // With open at 1 and t at 1 this leaves an open of 0 and a fold of -16, the value
            // around which idle swings, so the change to idle is small. The factor 1 - t lets the
            // flapping die away.
            Beat(m, -50 * (1 - open) + 16 * Wave(t) * (1 - t), -70 * (1 - open) - 16 * open);
        });
        return (s, rig);
    }

    public static (Sculptor, SmallRig) Lantern(ArtRule rule)
    {
        var (metal, light) = (rule.Color("metal", "#C99A4A"), rule.Color("light", "#FFE9A0"));
        var rig = new SmallRig(("Bip01", "", new(0, 0.3f, 0)), ("Tassel", "Bip01", new(0, 0.1f, 0)));
        int body = rig.Bone("Bip01"), tassel = rig.Bone("Tassel");
        var s = new Sculptor();
        s.Tube(
        [
            new(new(0, 0.12f, 0), 0.07f, 0.07f, Shade(metal, -0.3f), body),
            new(new(0, 0.15f, 0), 0.1f, 0.1f, metal, body, Shade(light, -0.05f)),
            new(new(0, 0.28f, 0), 0.145f, 0.145f, light, body),
            new(new(0, 0.4f, 0), 0.1f, 0.1f, Shade(light, 0.3f), body, metal),
            new(new(0, 0.42f, 0), 0.13f, 0.13f, metal, body),
            new(new(0, 0.5f, 0), 0.03f, 0.03f, Shade(metal, 0.3f), body),
        ], 8, crease: 50);
        // The half step puts the four bars at 45 degrees to the axes. They bulge to radius 0.152
        // where the glass has 0.145, so they lie on it instead of sinking in.
        for (int i = 0; i < 4; i++)
        {
            float angle = (i + 0.5f) * MathF.Tau / 4;
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            s.Bar(way * 0.1f + new Vector3(0, 0.14f, 0), way * 0.152f + new Vector3(0, 0.28f, 0), 0.008f, 0.008f, metal, body);
            s.Bar(way * 0.152f + new Vector3(0, 0.28f, 0), way * 0.1f + new Vector3(0, 0.41f, 0), 0.008f, 0.008f, metal, body);
        }
        s.Lock(new(0, 0.12f, 0), new(0, 0.02f, 0), new(0, -0.08f, 0), 0.022f, 0.022f, new(0.8f, 0.25f, 0.25f), new(0.95f, 0.5f, 0.4f), tassel);
        rig.Clip(["idle", "ui_idle", "run"], 2.4f, true, (t, m) =>
        {
            m.Move("Bip01", 0, 0.05f * Wave(t), 0);
            m.Turn("Bip01", 5 * Wave(t, 0.2f), 0, 6 * Wave(t, 0.45f));
            // Tassel hangs under Bip01, so this swing comes on top of the tilt of the body.
            m.Turn("Tassel", 16 * Wave(t, 0.3f), 0, 12 * Wave(t, 0.6f));
        });
        rig.Clip("birth", 0.8f, false, (t, m) => m.Size("Bip01", Pace.Settle(t)));
        return (s, rig);
    }

    /// <summary>A small cloud that carries a rider until the mount is there.</summary>
    public static (Sculptor, SmallRig) Cloud(ArtRule rule)
    {
        var color = rule.Color("colour", "#F4F8FF");
        // As high as the legs of a rider are long.
        const float high = 0.45f;
        // seat1 is a child of Bip01 and lies 0.17 straight above it. A rider placed there bobs and
        // tips with the cloud, and the stretch along z in the run clip does not shift the seat.
        var rig = new SmallRig(("Bip01", "", new(0, high + 0.25f, 0)), ("seat1", "Bip01", new(0, high + 0.42f, 0)));
        int body = rig.Bone("Bip01");
        var s = new Sculptor();
        foreach (var (x, y, z, size) in new[]
        {
            (0f, 0.24f, 0f, 0.3f), (0.24f, 0.2f, 0.1f, 0.2f), (-0.25f, 0.21f, 0.06f, 0.21f), (0.05f, 0.2f, 0.28f, 0.2f),
            (-0.06f, 0.22f, -0.28f, 0.22f), (0.2f, 0.18f, -0.2f, 0.17f), (0.02f, 0.17f, -0.5f, 0.13f),
        })
            s.Ball(new(x, high + y, z), new(size, size * 0.62f, size), Shade(color, -0.22f), color, body, 8, 5);
        rig.Clip(["idle", "rideup", "ridedown"], 2, true, (t, m) => m.Move("Bip01", 0, 0.04f * Wave(t), 0));
        rig.Clip("run", 1, true, (t, m) => { m.Move("Bip01", 0, 0.05f * Wave(t), 0); m.Size("Bip01", 1, 1, 1.1f + 0.05f * Wave(t)); m.Turn("Bip01", -6); });
        return (s, rig);
    }
}
