/*
 * Sculpts small models and, for those that move, the few bones and clips that go with them. A
 * typical method reads its colours from the rule, sets up a rig, looks up the bone numbers, hangs
 * the sculpted pieces on them and then adds clips as functions of a moment. Those functions run
 * from 0 to 1 over the clip's length and shape their motion with Wave, Arc and the curves in Pace.
 * Chest and Pouch share their root bone and two clips through Dropped. Grave and Monument stand
 * still and return a sculpture without a rig.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Things with a few bones: plants, chests, wings, lanterns, what lies on the ground.</summary>
static class Critters
{
    /// <summary>
    /// A full swing while t goes from 0 to 1, so a looping clip closes without a jump as long as t
    /// is multiplied by whole numbers. The shift is a share of a swing: 0.25 starts at the peak.
    /// </summary>
    static float Wave(float t, float shift = 0) => MathF.Sin((t + shift) * MathF.Tau);
    /// <summary>
    /// Rises from 0 to 1 and falls back. The clamp holds it at about zero outside the range, so
    /// Arc(t / 0.4f) is over once t passes 0.4.
    /// </summary>
    static float Arc(float t) => MathF.Sin(Math.Clamp(t, 0, 1) * MathF.PI);

    /// <summary>
    /// Pupil and glint are pushed out of the white along the look, which should have length one for
    /// the shares of the size to hold. The glint's sideways step is not mirrored, so both eyes
    /// catch the light on the same side.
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
        // Joints are given in the model's space, not relative to their parent: Bip01 and Stem both
        // stand at 0.3. Roots has no parent, so moving or scaling Bip01 leaves it on the ground.
        var rig = new SmallRig(
            ("Bip01", "", new(0, 0.3f, 0)), ("Stem", "Bip01", new(0, 0.3f, 0)), ("Head", "Stem", new(0, 0.66f, 0)),
            ("Jaw", "Head", new(0, 0.7f, 0.03f)), ("LeafL", "Stem", new(-0.1f, 0.4f, 0)), ("LeafR", "Stem", new(0.1f, 0.4f, 0)),
            ("Roots", "", new(0, 0.05f, 0)));
        int stem = rig.Bone("Stem"), head = rig.Bone("Head"), jaw = rig.Bone("Jaw"), roots = rig.Bone("Roots");
        var s = new Sculptor();
        // Rings where two bones meet are held by both, so the skin bends there instead of tearing.
        s.Tube(
        [
            new(new(0, 0, 0), 0.13f, 0.13f, Shade(skin, -0.5f), roots),
            new(new(0, 0.12f, 0), 0.17f, 0.17f, Shade(skin, -0.35f), new Hold(roots, stem, 0.4f)),
            new(new(0, 0.3f, 0), 0.13f, 0.13f, Shade(skin, -0.15f), stem),
            new(new(0, 0.5f, 0), 0.075f, 0.075f, skin, stem),
            new(new(0, 0.68f, 0), 0.09f, 0.09f, skin, new Hold(head, stem, 0.4f)),
        ], 9);
        // Six roots, 60 degrees apart, which start inside the stem and end on the ground at y = 0.
        for (var i = 0; i < 6; i++)
        {
            var angle = i * MathF.Tau / 6;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            s.Lock(
                way * 0.08f + new Vector3(0, 0.12f, 0), way * 0.26f + new Vector3(0, 0.14f, 0), way * 0.36f, 0.05f, 0.05f,
                Shade(skin, -0.4f), Shade(skin, -0.15f), roots, steps: 2);
        }
        // The head opens like a shell.
        s.Ball(new(0, 0.82f, 0.02f), new(0.21f, 0.17f, 0.22f), Shade(petal, -0.25f), Shade(petal, 0.15f), head, 10, 6, p => p.Y > 0.79f || p.Z < -0.02f);
        // The dark inside of the mouth. It is smaller than the shell around it, so it shows where
        // the shell is cut open.
        s.Ball(new(0, 0.8f, 0.02f), new(0.19f, 0.09f, 0.2f), Shade(petal, -0.6f), Shade(petal, -0.5f), head, 9, 4);
        // The jaw keeps what lies below 0.765, while the shell's front begins above 0.79; the gap
        // between them is the mouth. It hangs on its own bone so that it can drop.
        s.Ball(new(0, 0.76f, 0.035f), new(0.205f, 0.12f, 0.215f), Shade(skin, -0.1f), Shade(skin, 0.1f), jaw, 10, 5, p => p.Y < 0.765f);
        // Five teeth fan out from -1 to 1 radian around the front and point downwards. They belong
        // to the head and stay up when the jaw opens.
        for (var i = -2; i <= 2; i++)
        {
            var way = new Vector3(MathF.Sin(i * 0.5f), 0, MathF.Cos(i * 0.5f));
            s.Lock(
                way * 0.2f + new Vector3(0, 0.8f, 0.02f),
                way * 0.215f + new Vector3(0, 0.77f, 0.02f),
                way * 0.2f + new Vector3(0, 0.735f, 0.02f),
                0.022f, 0.016f, thorn, thorn, head, steps: 1);
        }
        // Seven thorns around the crown, leaning outwards as they rise. The added 0.2 turns the
        // ring, so that no thorn stands exactly in front.
        for (var i = 0; i < 7; i++)
        {
            var angle = i * MathF.Tau / 7 + 0.2f;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            s.Lock(
                way * 0.14f + new Vector3(0, 0.9f, 0.02f),
                way * 0.22f + new Vector3(0, 1.02f, 0.02f),
                way * 0.27f + new Vector3(0, 1.12f, 0.02f),
                0.034f, 0.034f, Shade(petal, -0.1f), thorn, head, steps: 1);
        }
        // The look turns a little outwards on either side and is normalised, as Eye multiplies it
        // by lengths.
        foreach (var x in new[] { -1f, 1f }) Eye(s, new(x * 0.105f, 0.895f, 0.17f), 0.046f, new(1, 0.95f, 0.7f), head, Vector3.Normalize(new(x * 0.3f, 0.1f, 1)));
        // L lies at negative x here, as in the rig; the bone's name is put together from the side.
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            var leaf = rig.Bone("Leaf" + side);
            s.Plate(
            [
                new(x * 0.08f, 0.4f, 0), new(x * 0.2f, 0.52f, 0.07f), new(x * 0.38f, 0.56f, 0.05f), new(x * 0.5f, 0.48f, 0),
                new(x * 0.36f, 0.42f, -0.06f), new(x * 0.2f, 0.4f, -0.06f),
            ], Shade(skin, 0.12f), leaf, Shade(skin, -0.15f), 0.02f);
        }
        // Shared by the calm and the lively clips. The strength scales stem, head and leaves but
        // not the jaw, which opens and closes twice a loop around a turn of 6. The shifts keep the
        // parts from moving in step.
        void Sway(SmallRig.Moment m, float t, float much)
        {
            m.Turn("Stem", 4 * Wave(t) * much, 0, 5 * Wave(t, 0.2f) * much);
            m.Turn("Head", -6 * Wave(t, 0.1f) * much, 8 * Wave(t, 0.4f) * much);
            m.Turn("Jaw", 6 + 5 * Wave(t * 2));
            m.Turn("LeafL", 0, 0, -14 * Wave(t, 0.3f) * much);
            m.Turn("LeafR", 0, 0, 14 * Wave(t, 0.35f) * much);
        }
        rig.Clip(["idle", "ui_idle", "hang"], 2.2f, true, (t, m) => Sway(m, t, 1));
        rig.Clip(["idle_fight", "dance"], 1.1f, true, (t, m) => Sway(m, t, 1.8f));
        // Abs makes two hops out of one wave, and the stem nods at the same double pace. The roots
        // twist but do not hop, since they hang outside Bip01.
        rig.Clip("run", 0.6f, true, (t, m) =>
        {
            Sway(m, t, 1);
            m.Turn("Stem", 16 + 6 * Wave(t * 2), 0, 12 * Wave(t));
            m.Turn("Roots", 0, 14 * Wave(t), 0);
            m.Move("Bip01", 0, 0.05f * MathF.Abs(Wave(t)), 0);
        });
        rig.Clip(["attack", "attack1", "attack2", "attack3", "attack4", "spell"], 0.8f, false, (t, m) =>
        {
            // Leans back, then spits.
            var back = Arc(t / 0.4f);
            // Starts at 0.36, just before the lean back ends at 0.4, so the two flow into each
            // other. The stem goes from -26 at t = 0.2 to 34 at t = 0.61, and both are spent by
            // 0.86.
            var spit = t < 0.36f ? 0 : Arc((t - 0.36f) / 0.5f);
            m.Turn("Stem", -26 * back + 34 * spit);
            m.Turn("Head", -20 * back + 6 * spit);
            m.Turn("Jaw", 4 + 56 * spit);
            m.Turn("LeafL", 0, 0, 30 * back - 40 * spit);
            m.Turn("LeafR", 0, 0, -30 * back + 40 * spit);
            m.Size("Head", 1 + 0.14f * back);
        });
        // Arc brings these turns back to zero, so the clip ends in the pose it began with.
        rig.Clip(["hit", "idleToAttack", "attackToIdle"], 0.4f, false, (t, m) => { m.Turn("Stem", -24 * Arc(t), 0, 10 * Arc(t)); m.Turn("Jaw", 30 * Arc(t)); });
        // The fall takes the first 0.6 of the clip; after that the pose is held and the plant
        // stays down.
        rig.Clip("die", 1, false, (t, m) =>
        {
            var fall = Pace.Hard(Math.Min(1, t / 0.6f));
            m.Turn("Stem", 78 * fall, 0, 16 * fall);
            m.Turn("Head", 24 * fall);
            m.Turn("Jaw", 26 * fall);
            m.Turn("LeafL", 0, 0, 50 * fall);
            m.Turn("LeafR", 0, 0, -50 * fall);
        });
        // Unwinds while it grows: once the curve reaches 1, the turn is gone and the size is back
        // at 1.
        rig.Clip(["birth", "jump"], 0.8f, false, (t, m) =>
        {
            var up = Pace.Settle(t);
            m.Size("Bip01", 0.2f + 0.8f * up + 0.12f * Arc(t));
            m.Turn("Bip01", 0, 200 * (1 - up));
        });
        return (s, rig);
    }

    /// <summary>Feathers on two wings. They hang on a back that looks the other way, so that "behind" is +z.</summary>
    public static (Sculptor, SmallRig) Wings(ArtRule rule)
    {
        var (color, tip) = (rule.Color("colour", "#B9C0CC"), rule.Color("tips", "#FFFFFF"));
        // The order matters: each outer bone must follow its inner one directly, because the code
        // below finds it by adding one to the number.
        var rig = new SmallRig(("Wings", "", default),
            ("WingL", "Wings", new(-0.05f, 0, 0.03f)),
            ("WingL1", "WingL", new(-0.42f, 0.24f, 0.12f)),
            ("WingR", "Wings", new(0.05f, 0, 0.03f)),
            ("WingR1", "WingR", new(0.42f, 0.24f, 0.12f)));
        var s = new Sculptor();
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            int inner = rig.Bone("Wing" + side), outer = inner + 1;
            // The arm of the wing.
            s.Tube(
            [
                new(new(x * 0.04f, -0.02f, 0.02f), 0.045f, 0.03f, Shade(color, -0.15f), inner),
                new(new(x * 0.25f, 0.2f, 0.09f), 0.05f, 0.03f, color, inner),
                new(new(x * 0.45f, 0.26f, 0.13f), 0.045f, 0.028f, Shade(color, 0.1f), new Hold(outer, inner, 0.4f)),
                new(new(x * 0.74f, 0.32f, 0.16f), 0.012f, 0.01f, tip, outer),
            ], 5, new(0, 1, 0), new(0, 0, 1));
            // Feathers from the root of the wing at t = 0 to its tip at t = 1.
            for (var i = 0; i < 8; i++)
            {
                var t = i / 7f;
                // The bases follow the arm, bowed upwards in the middle. Odd feathers sit 0.01
                // deeper, so neighbours overlap without sharing a plane.
                var from = Vector3.Lerp(new(x * 0.08f, 0, 0.04f), new(x * 0.7f, 0.31f, 0.15f), t) + new Vector3(0, 0.12f * Arc(t), 0.01f * (i % 2));
                // From 0.34 at the root to 0.76 at the tip.
                var length = 0.34f + 0.42f * MathF.Pow(t, 0.8f);
                // An angle in radians, from almost straight down at -1.5 to almost level at -0.05.
                // The square keeps the inner feathers hanging and fans out the outer ones.
                var angle = -1.5f + 1.45f * t * t;
                var way = new Vector3(x * MathF.Cos(angle), MathF.Sin(angle), 0.1f);
                var to = from + way * length;
                // The first four feathers follow the inner bone and the last four the outer one,
                // so the fan folds at the wing's joint.
                s.Lock(from,
                    from + way * length * 0.55f + new Vector3(x * 0.04f, 0.05f, 0.02f),
                    to, 0.062f, 0.01f,
                    Shade(color, -0.2f + 0.2f * t),
                    tip, t < 0.5f ? inner : outer, steps: 2, flat: Vector3.UnitZ);
            }
        }
        // Left and right get opposite signs, which mirrors the beat. The outer bones add a share
        // of the same turn on top of what they inherit from the inner ones.
        void Beat(SmallRig.Moment m, float open, float fold)
        {
            m.Turn("WingL", 0, -fold, -open);
            m.Turn("WingR", 0, fold, open);
            m.Turn("WingL1", 0, -fold * 0.6f, -open * 0.8f);
            m.Turn("WingR1", 0, fold * 0.6f, open * 0.8f);
        }
        rig.Clip(["idle", "ui_idle"], 2.8f, true, (t, m) => Beat(m, 5 * Wave(t), -16 + 8 * Wave(t, 0.2f)));
        rig.Clip("run", 0.9f, true, (t, m) => Beat(m, 8 + 20 * Wave(t), -30 + 12 * Wave(t, 0.25f)));
        // Unfolds from small and closed. With the curve at 1 it ends at open 0 and fold -16, the
        // middle of the idle clip's swing.
        rig.Clip(["chuchang", "birth"], 1.4f, false, (t, m) =>
        {
            var open = Pace.Settle(t);
            m.Size("Wings", 0.15f + 0.85f * open + 0.15f * Arc(t));
            Beat(m, -50 * (1 - open) + 16 * Wave(t) * (1 - t), -70 * (1 - open) - 16 * open);
        });
        return (s, rig);
    }

    /// <summary>
    /// A box with a rounded lid, split between two bones so that the lid can open while the whole
    /// still drops and turns with its root.
    /// </summary>
    public static (Sculptor, SmallRig) Chest(ArtRule rule)
    {
        var (wood, metal) = (rule.Color("wood", "#8A5A34"), rule.Color("metal", "#E0B45A"));
        // The lid's joint lies on the upper back edge, so it swings up and backwards like a hinge.
        var rig = Dropped(("Lid", "Drop", new(0, 0.26f, -0.16f)));
        int drop = rig.Bone("Drop"), lid = rig.Bone("Lid");
        var s = new Sculptor();
        s.Box(new(0, 0.13f, 0), new(0.52f, 0.26f, 0.34f), wood, drop);
        // A tube lying along x, of which the upper half is kept. The cut is at 0.255, a little
        // under the joint's 0.26, so the points at the rim survive it.
        s.Tube(
        [
            new(new(-0.26f, 0.26f, 0), 0.17f, 0.13f, Shade(wood, 0.05f), lid),
            new(new(0.26f, 0.26f, 0), 0.17f, 0.13f, Shade(wood, 0.05f), lid),
        ], 12, Vector3.UnitZ, Vector3.UnitY, crease: 40, keep: p => p.Y > 0.255f);
        // The metal bands are a touch larger than the wood, 0.352 against 0.34 deep, so they lie
        // on top of it. Each comes in a lower and an upper piece, which part when the lid opens.
        foreach (var x in new[] { -0.2f, 0.2f })
        {
            s.Box(new(x, 0.13f, 0), new(0.05f, 0.264f, 0.352f), metal, drop);
            s.Tube(
            [
                new(new(x - 0.026f, 0.262f, 0), 0.178f, 0.138f, metal, lid),
                new(new(x + 0.026f, 0.262f, 0), 0.178f, 0.138f, metal, lid),
            ], 12, Vector3.UnitZ, Vector3.UnitY, crease: 40, keep: p => p.Y > 0.255f);
        }
        // The lock hangs on the lid and swings up with it.
        s.Box(new(0, 0.24f, 0.175f), new(0.1f, 0.11f, 0.03f), metal, lid);
        s.Box(new(0, 0.235f, 0.192f), new(0.026f, 0.045f, 0.01f), Shade(wood, -0.7f), lid);
        rig.Clip("open", 0.7f, false, (t, m) => m.Turn("Lid", -105 * Pace.Settle(t)));
        return (s, rig);
    }

    /// <summary>A tied bag with something shining in it.</summary>
    public static (Sculptor, SmallRig) Pouch(ArtRule rule)
    {
        var (cloth, cord) = (rule.Color("colour", "#A86A3C"), rule.Color("cord", "#F2CF6A"));
        var rig = Dropped();
        var drop = rig.Bone("Drop");
        var s = new Sculptor();
        // Rings from the ground up: a full belly, a neck pulled in to 0.06 where the cord sits,
        // and a frill that widens again.
        s.Tube(
        [
            new(new(0, 0, 0), 0.1f, 0.1f, Shade(cloth, -0.4f), drop),
            new(new(0, 0.05f, 0), 0.155f, 0.15f, Shade(cloth, -0.2f), drop),
            new(new(0, 0.14f, 0), 0.15f, 0.145f, cloth, drop),
            new(new(0, 0.225f, 0), 0.06f, 0.06f, Shade(cloth, 0.1f), drop, cord),
            new(new(0, 0.25f, 0), 0.06f, 0.06f, cord, drop, Shade(cloth, 0.1f)),
            new(new(0, 0.31f, 0), 0.1f, 0.1f, Shade(cloth, 0.25f), drop),
        ], 10);
        // Three flat coins beside the bag. They share its bone and so fall and turn with it.
        foreach (var (x, z) in new[] { (0.16f, 0.1f), (-0.13f, 0.14f), (0.05f, 0.19f) })
            s.Tube([new(new(x, 0.004f, z), 0.045f, 0.045f, Shade(cord, -0.2f), drop), new(new(x, 0.022f, z), 0.045f, 0.045f, cord, drop)], 8, crease: 40);
        return (s, rig);
    }

    /// <summary>What lies on the ground to be picked up: it falls out of something, then stands and turns a little.</summary>
    static SmallRig Dropped(params (string, string, Vector3)[] more)
    {
        // Drop comes first and has no parent, so the bones passed in can hang from it by that
        // name.
        var rig = new SmallRig([("Drop", "", default), .. more]);
        rig.Clip("birth", 0.6f, false, (t, m) =>
        {
            // The main arc peaks at 1.1 when t is 0.36 and lands at 0.72; the rest of the clip is
            // a bounce of 0.16.
            m.Move("Drop", 0, 1.1f * Arc(t / 0.72f) + (t > 0.72f ? 0.16f * Arc((t - 0.72f) / 0.28f) : 0), 0);
            m.Turn("Drop", 360 * Pace.Settle(Math.Min(1, t / 0.72f)));
            // Starts at 0.3 of the size and is full at t = 0.35, about the top of the arc.
            m.Size("Drop", Math.Min(1, 0.3f + t * 2));
        });
        // The 1 + keeps the lift between 0 and 0.06, so the thing does not sink into the ground.
        rig.Clip("idle", 2, true, (t, m) => { m.Move("Drop", 0, 0.03f * (1 + Wave(t)), 0); m.Turn("Drop", 0, 10 * Wave(t, 0.2f), 0); });
        return rig;
    }

    /// <summary>
    /// A tuft of leaves with four flowers. The lower bone carries the growth and shrinking, the
    /// upper one the sway.
    /// </summary>
    public static (Sculptor, SmallRig) Herb(ArtRule rule)
    {
        var (leaf, flower) = (rule.Color("leaf", "#5FA84E"), rule.Color("flower", "#F4D35E"));
        var rig = new SmallRig(("Bip01", "", default), ("Top", "Bip01", new(0, 0.36f, 0)));
        int low = rig.Bone("Bip01"), top = rig.Bone("Top");
        // Enlarges what is sculpted: a flower at 0.56 ends up at 0.84. The joints above do not
        // pass through this matrix.
        var s = new Sculptor { Place = Matrix4x4.CreateScale(1.5f) };
        // Steps of 2.4 radians, about 137.5 degrees, spread nine leaves with no two in the same
        // direction. The remainder by 3 gives three tiers: the higher a leaf bends, the shorter it
        // reaches.
        for (var i = 0; i < 9; i++)
        {
            var angle = i * 2.4f;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            var high = 0.24f + 0.12f * (i % 3);
            s.Lock(way * 0.03f,
                way * 0.15f + new Vector3(0, high, 0),
                way * (0.34f - 0.04f * (i % 3)) + new Vector3(0, high * 0.75f, 0),
                0.06f, 0.014f, Shade(leaf, -0.3f), Shade(leaf, 0.2f), low, top, steps: 3);
        }
        // Stalks start at 0.3 of the flower's distance from the middle, so they lean outwards.
        // They are held by both bones and bend, while the blossoms follow the upper one.
        foreach (var (x, y, z) in new[] { (0f, 0.56f, 0f), (0.12f, 0.44f, 0.07f), (-0.11f, 0.47f, 0.05f), (0.02f, 0.4f, -0.13f) })
        {
            s.Bar(new(x * 0.3f, 0.02f, z * 0.3f), new(x, y, z), 0.011f, 0.011f, Shade(leaf, -0.1f), new Hold(low, top, 0.5f), 4);
            for (var i = 0; i < 5; i++)
            {
                var angle = i * MathF.Tau / 5;
                var way = new Vector3(MathF.Sin(angle), 0.25f, MathF.Cos(angle));
                s.Lock(new(x, y, z),
                    new Vector3(x, y, z) + way * 0.05f, new Vector3(x, y, z) + way * 0.085f, 0.028f, 0.01f, flower, Shade(flower, 0.45f),
                    top, steps: 1);
            }
            s.Ball(new(x, y + 0.012f, z), 0.024f, new(0.9f, 0.5f, 0.25f), top, 6, 3);
        }
        rig.Clip(["idle", "ui_idle", "idle_fight", "run"], 3, true, (t, m) => { m.Turn("Top", 5 * Wave(t), 0, 6 * Wave(t, 0.3f)); });
        rig.Clip(["hit", "birth"], 0.6f, false, (t, m) => { m.Size("Bip01", 0.4f + 0.6f * Pace.Settle(t) + 0.1f * Arc(t)); });
        // Uses t itself for the droop, so it goes on evenly until the end while the plant shrinks.
        rig.Clip("die", 0.7f, false, (t, m) => { m.Size("Bip01", 1 - 0.85f * Pace.Smooth(t)); m.Turn("Top", 40 * t, 0, 20 * t); });
        return (s, rig);
    }

    /// <summary>
    /// A floating lantern. Its main joint sits in the middle of the body, so it tilts around its
    /// centre, and the tassel swings from its own joint below.
    /// </summary>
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
        // Four ribs, each of two bars that meet at the widest point. They run at 0.152 there, just
        // outside the body's 0.145, so they are not buried in it.
        for (var i = 0; i < 4; i++)
        {
            var angle = (i + 0.5f) * MathF.Tau / 4;
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            s.Bar(way * 0.1f + new Vector3(0, 0.14f, 0), way * 0.152f + new Vector3(0, 0.28f, 0), 0.008f, 0.008f, metal, body);
            s.Bar(way * 0.152f + new Vector3(0, 0.28f, 0), way * 0.1f + new Vector3(0, 0.41f, 0), 0.008f, 0.008f, metal, body);
        }
        s.Lock(new(0, 0.12f, 0), new(0, 0.02f, 0), new(0, -0.08f, 0), 0.022f, 0.022f, new(0.8f, 0.25f, 0.25f), new(0.95f, 0.5f, 0.4f), tassel);
        // The tassel swings wider than the body and with other shifts, so it seems to hang loose.
        rig.Clip(["idle", "ui_idle", "run"], 2.4f, true, (t, m) =>
        {
            m.Move("Bip01", 0, 0.05f * Wave(t), 0);
            m.Turn("Bip01", 5 * Wave(t, 0.2f), 0, 6 * Wave(t, 0.45f));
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
        // The seat is a child of the body and bobs along with the rider. At 0.87 it lies about at
        // the top of the middle ball: 0.45 + 0.24 + 0.3 * 0.62 = 0.876.
        var rig = new SmallRig(("Bip01", "", new(0, high + 0.25f, 0)), ("seat1", "Bip01", new(0, high + 0.42f, 0)));
        var body = rig.Bone("Bip01");
        var s = new Sculptor();
        foreach (var (x, y, z, size) in new[]
        {
            (0f, 0.24f, 0f, 0.3f), (0.24f, 0.2f, 0.1f, 0.2f), (-0.25f, 0.21f, 0.06f, 0.21f), (0.05f, 0.2f, 0.28f, 0.2f),
            (-0.06f, 0.22f, -0.28f, 0.22f), (0.2f, 0.18f, -0.2f, 0.17f), (0.02f, 0.17f, -0.5f, 0.13f),
        })
            s.Ball(new(x, high + y, z), new(size, size * 0.62f, size), Shade(color, -0.22f), color, body, 8, 5);
        rig.Clip(["idle", "rideup", "ridedown"], 2, true, (t, m) => m.Move("Bip01", 0, 0.04f * Wave(t), 0));
        // Stretched along z by 1.05 to 1.15 and tipped by a constant -6 while it moves.
        rig.Clip("run", 1, true, (t, m) => { m.Move("Bip01", 0, 0.05f * Wave(t), 0); m.Size("Bip01", 1, 1, 1.1f + 0.05f * Wave(t)); m.Turn("Bip01", -6); });
        return (s, rig);
    }

    /// <summary>
    /// A mound of earth with a headstone behind it.
    /// </summary>
    public static Sculptor Grave(ArtRule rule)
    {
        var stone = rule.Color("colour", "#9AA0AA");
        var s = new Sculptor();
        s.Tube([new(new(0, 0, 0.05f), 0.36f, 0.5f, new(0.36f, 0.3f, 0.22f)), new(new(0, 0.09f, 0.05f), 0.26f, 0.38f, new(0.45f, 0.52f, 0.3f))], 10);
        s.Tube(
        [
            new(new(0, 0.02f, -0.28f), 0.24f, 0.08f, Shade(stone, -0.3f)),
            new(new(0, 0.42f, -0.28f), 0.23f, 0.075f, stone),
            new(new(0, 0.58f, -0.28f), 0.17f, 0.07f, Shade(stone, 0.1f)),
            new(new(0, 0.66f, -0.28f), 0.06f, 0.05f, Shade(stone, 0.2f)),
        ], 8, square: 3.5f, crease: 40);
        // The cross is two bars whose backs touch the stone's front at z = -0.205. If the stone's
        // depth or place changes, they must move too.
        s.Box(new(0, 0.42f, -0.195f), new(0.035f, 0.2f, 0.02f), Shade(stone, -0.4f));
        s.Box(new(0, 0.46f, -0.195f), new(0.13f, 0.035f, 0.02f), Shade(stone, -0.4f));
        return s;
    }

    /// <summary>
    /// Two steps and a four-sided pillar with a gilded point. Each piece starts where the one below
    /// ends, at 0.2 and 0.36, so a change of one height shifts those above.
    /// </summary>
    public static Sculptor Monument(ArtRule rule)
    {
        var stone = rule.Color("colour", "#C8C4B8");
        var s = new Sculptor();
        s.Box(new(0, 0.1f, 0), new(1.5f, 0.2f, 1.5f), Shade(stone, -0.2f));
        s.Box(new(0, 0.28f, 0), new(1.15f, 0.16f, 1.15f), Shade(stone, -0.08f));
        s.Tube(
        [
            new(new(0, 0.36f, 0), 0.6f, 0.6f, stone),
            new(new(0, 2.3f, 0), 0.38f, 0.38f, Shade(stone, 0.12f)),
            new(new(0, 2.65f, 0), 0.01f, 0.01f, new(0.95f, 0.8f, 0.4f)),
        ], 4, crease: 20);
        return s;
    }
}
