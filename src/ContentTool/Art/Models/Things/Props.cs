/*
 * Shapes weapons, carried loads and standing scenery, reading colours and a few lengths from the
 * rule. Blade, Grip and Strap are shared pieces that add to a Sculptor made by the caller. Held
 * things are laid out along z around a hand at the origin, while Grave, Crystal and Monument stand
 * upright along y from the ground. Most builders return a bare Sculptor without bones; Crystal
 * also returns a rig, because it has an idle clip.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Things that are held or stand about. Weapons lie along +z with the grip at the origin, the edge down.</summary>
static class Props
{
    /// <summary>A blade whose section is a flat diamond.</summary>
    static void Blade(Sculptor s, float from, float to, float width, float thick, Color steel, float bend = 0)
    {
        // Four rings cover the first 86% of the way and a tiny fifth one makes the point. For a
        // sword from 0.11 to 1.02 the last full ring lies at about 0.89, narrowed to 82% of the
        // width and 70% of the thickness.
        var rings = new List<Ring>();
        for (int i = 0; i <= 3; i++)
        {
            float t = i / 3f;
            rings.Add(new(new(0, bend * t * t, from + (to - from) * t * 0.86f), thick * (1 - t * 0.3f), width * (1 - t * 0.18f), Shade(steel, -0.1f + t * 0.25f)));
        }
        // The point continues the curve beyond the last ring and moves a little further the way
        // the blade bends. Sign gives 0 for a straight blade, so its point stays in the middle.
        // For the dagger, bend 0.07 and width 0.046 put it at about y 0.11.
        rings.Add(new(new(0, bend * 1.35f + width * 0.35f * MathF.Sign(bend), to), 0.001f, 0.002f, Shade(steel, 0.6f)));
        // Four sides make the diamond, with the first ring number as half the thickness along x
        // and the second as half the width along y.
        s.Tube([.. rings], 4, Vector3.UnitX, Vector3.UnitY, turn: 0, crease: 25, open: 2);
    }

    /// <summary>
    /// The hand closes around the origin, so from has to be negative and to positive. The ball
    /// overlaps the rear end of the bar and hides it.
    /// </summary>
    static void Grip(Sculptor s, float from, float to, Color leather, Color metal)
    {
        s.Bar(new(0, 0, from), new(0, 0, to), 0.017f, 0.019f, leather, sides: 6);
        s.Ball(new(0, 0, from - 0.015f), 0.028f, metal, sides: 6, rows: 4);
    }

    public static Sculptor Sword(ArtRule rule)
    {
        var (steel, metal, leather) = (rule.Color("blade", "#C9D6E4"), rule.Color("metal", "#D9A94A"), rule.Color("grip", "#5B3424"));
        // This is the z of the point and not the length of the steel: the blade starts at 0.11, so
        // the default gives 0.91 of blade. Values must stay above 0.11.
        float length = rule.Number("length", 1.02f);
        var s = new Sculptor();
        Grip(s, -0.1f, 0.09f, leather, metal);
        foreach (float y in new[] { -1f, 1f })
            s.Lock(new(0, 0, 0.095f), new(0, y * 0.09f, 0.09f), new(0, y * 0.15f, 0.135f), 0.03f, 0.026f, metal, Shade(metal, 0.35f), steps: 2);
        s.Ball(new(0, 0, 0.1f), new(0.034f, 0.036f, 0.03f), Shade(metal, -0.2f), metal, sides: 6, rows: 4);
        Blade(s, 0.11f, length, 0.052f, 0.016f, steel);
        // A darker ridge along the middle of the blade. It ends at 62% of length, so it follows
        // when a rule changes that number.
        s.Bar(new(0, 0, 0.12f), new(0, 0, length * 0.62f), 0.019f, 0.009f, Shade(steel, -0.35f), end: 0.7f);
        return s;
    }

    public static Sculptor Dagger(ArtRule rule)
    {
        var (steel, metal, leather) = (rule.Color("blade", "#D8CBE4"), rule.Color("metal", "#B06A9A"), rule.Color("grip", "#3C2A44"));
        var s = new Sculptor();
        Grip(s, -0.08f, 0.08f, leather, metal);
        s.Ball(new(0, 0, 0.09f), new(0.026f, 0.055f, 0.02f), Shade(metal, -0.2f), metal, sides: 6, rows: 4);
        // The positive bend sweeps the point up towards +y, away from the edge.
        Blade(s, 0.1f, rule.Number("length", 0.62f), 0.046f, 0.014f, steel, 0.07f);
        return s;
    }

    // What hangs from the hand on a strap: arms hang, so it lies along the blade's way.
    static void Strap(Sculptor s, float to, float wide, Color rope)
    {
        // The two cords spread from the hand into a V. The caller picks to and wide to match the
        // load: both loads here begin at about z 0.2, where the cords end.
        foreach (float x in new[] { -1f, 1f }) s.Bar(new(0, 0, 0), new(x * wide, 0, to), 0.011f, 0.011f, rope);
    }

    public static Sculptor Bricks(ArtRule rule)
    {
        var (clay, rope) = (rule.Color("clay", "#B5573A"), rule.Color("rope", "#E0C890"));
        var s = new Sculptor();
        Strap(s, 0.2f, 0.1f, rope);
        // Bricks are 0.08 deep and 0.095 apart, which leaves gaps of 0.015. The first is lightened
        // by 0.12 and the last darkened by as much.
        for (int i = 0; i < 3; i++) s.Box(new(0, 0, 0.24f + i * 0.095f), new(0.17f, 0.32f, 0.08f), Shade(clay, 0.12f * (1 - i)));
        // The cords are centred on the middle brick at 0.335. With a length of 0.28 they reach
        // 0.005 past the stack at both ends, and they are 0.01 wider than the bricks, so they show
        // on all four sides they wrap.
        foreach (float y in new[] { -0.08f, 0.08f }) s.Box(new(0, y, 0.335f), new(0.18f, 0.02f, 0.28f), rope);
        return s;
    }

    public static Sculptor Keg(ArtRule rule)
    {
        var (wood, iron) = (rule.Color("wood", "#7A5236"), rule.Color("iron", "#3A3F4A"));
        var s = new Sculptor();
        Strap(s, 0.2f, 0.1f, rule.Color("rope", "#E0C890"));
        s.Tube(
        [
            new(new(0, 0, 0.19f), 0.12f, 0.12f, Shade(wood, 0.2f)), new(new(0, 0, 0.26f), 0.145f, 0.145f, iron), new(new(0, 0, 0.29f), 0.15f, 0.15f, wood),
            new(new(0, 0, 0.41f), 0.15f, 0.15f, wood), new(new(0, 0, 0.44f), 0.145f, 0.145f, iron), new(new(0, 0, 0.51f), 0.12f, 0.12f, Shade(wood, -0.3f)),
        ], 8, Vector3.UnitX, Vector3.UnitY, crease: 50);
        // The fuse, and its spark
        s.Lock(new(0, 0.05f, 0.2f), new(0, 0.12f, 0.12f), new(0, 0.2f, 0.16f), 0.012f, 0.012f, rule.Color("rope", "#E0C890"), new(1, 0.8f, 0.3f), steps: 3);
        // The spark sits on the end point of the fuse, so the two must be moved together.
        s.Ball(new(0, 0.2f, 0.16f), 0.028f, new(1, 0.55f, 0.15f), sides: 5, rows: 3);
        return s;
    }

    public static Sculptor Staff(ArtRule rule)
    {
        var (wood, metal, gem) = (rule.Color("wood", "#7A5236"), rule.Color("metal", "#E2C56A"), rule.Color("gem", "#7FD8F2"));
        var s = new Sculptor();
        s.Bar(new(0, 0, -0.82f), new(0, 0, 0.62f), 0.018f, 0.018f, Shade(wood, -0.2f), sides: 6, end: 1.25f, tip: wood);
        // The sleeves are thicker than the shaft (0.029 against 0.018) and 0.036 long. The one at
        // 0.6 covers the place where the horns start.
        foreach (float z in new[] { -0.8f, -0.12f, 0.14f, 0.6f }) s.Bar(new(0, 0, z - 0.018f), new(0, 0, z + 0.018f), 0.029f, 0.029f, metal, sides: 6);
        // Two horns hold the stone.
        foreach (float y in new[] { -1f, 1f })
            s.Lock(new(0, y * 0.01f, 0.61f), new(0, y * 0.2f, 0.72f), new(0, y * 0.045f, 0.98f), 0.03f, 0.028f, metal,
                Shade(metal, 0.4f), steps: 4, sides: 5);
        // The stone reaches from 0.68 to 0.92 and touches nothing: the horns bow out to y 0.2
        // around it and close in again at 0.98. Changes to its size have to stay within that
        // space.
        s.Tube(
        [
            new(new(0, 0, 0.68f), 0.001f, 0.001f, Shade(gem, -0.3f)),
            new(new(0, 0, 0.79f), 0.07f, 0.07f, gem),
            new(new(0, 0, 0.92f), 0.001f, 0.001f, Shade(gem, 0.7f)),
        ], 6, Vector3.UnitX, Vector3.UnitY, crease: 20, open: 3);
        return s;
    }

    public static Sculptor Bow(ArtRule rule)
    {
        var (wood, metal, thread) = (rule.Color("wood", "#9A6438"), rule.Color("metal", "#E6D08A"), rule.Color("string", "#F4F0E4"));
        var s = new Sculptor();
        s.Bar(new(0, 0, -0.09f), new(0, 0, 0.09f), 0.022f, 0.026f, Shade(wood, -0.45f), sides: 6);
        // One limb is described for +z, and multiplying by z mirrors it to the other side.
        foreach (float z in new[] { -1f, 1f })
        {
            // The limbs swing towards the archer and out again at their ends.
            Vector3[] way = [new(0, 0, 0.08f), new(0, -0.035f, 0.22f), new(0, 0.0f, 0.42f), new(0, 0.1f, 0.58f), new(0, 0.17f, 0.66f), new(0, 0.16f, 0.74f)];
            // One entry for each point of way. The two are read with the same index, so a point
            // added there needs a thickness here, or building the bow fails.
            float[] thick = [0.026f, 0.03f, 0.026f, 0.019f, 0.015f, 0.006f];
            var rings = way.Select((p, i) => new Ring(p with { Z = p.Z * z }, thick[i] * 0.8f, thick[i], i >= 4 ? metal : Shade(wood, i * 0.07f - 0.1f))).ToArray();
            s.Tube(rings, 6, Vector3.UnitX, Vector3.UnitY);
            s.Bar(new(0, -0.01f, z * 0.1f), new(0, -0.012f, z * 0.13f), 0.034f, 0.036f, metal, sides: 6);
        }
        // The string ends at z 0.67 and y 0.165, where the limbs pass at about 0.17, so it meets
        // them just short of their tips. If the curve of the limbs changes, these numbers must
        // follow.
        s.Bar(new(0, 0.165f, -0.67f), new(0, 0.165f, 0.67f), 0.0035f, 0.0035f, thread, sides: 3);
        return s;
    }

    public static Sculptor Grave(ArtRule rule)
    {
        var stone = rule.Color("colour", "#9AA0AA");
        var s = new Sculptor();
        // A low mound, brown at the foot and green on top, which reaches under the headstone
        // behind it.
        s.Tube([new(new(0, 0, 0.05f), 0.36f, 0.5f, new(0.36f, 0.3f, 0.22f)), new(new(0, 0.09f, 0.05f), 0.26f, 0.38f, new(0.45f, 0.52f, 0.3f))], 10);
        s.Tube(
        [
            new(new(0, 0.02f, -0.28f), 0.24f, 0.08f, Shade(stone, -0.3f)),
            new(new(0, 0.42f, -0.28f), 0.23f, 0.075f, stone),
            new(new(0, 0.58f, -0.28f), 0.17f, 0.07f, Shade(stone, 0.1f)),
            new(new(0, 0.66f, -0.28f), 0.06f, 0.05f, Shade(stone, 0.2f)),
        ], 8, square: 3.5f, crease: 40);
        // The stone's face is at about z -0.205 at this height, so the two bars of the cross stand
        // out by 0.02.
        s.Box(new(0, 0.42f, -0.195f), new(0.035f, 0.2f, 0.02f), Shade(stone, -0.4f));
        s.Box(new(0, 0.46f, -0.195f), new(0.13f, 0.035f, 0.02f), Shade(stone, -0.4f));
        return s;
    }

    /// <summary>Three pointed stones that grow out of the ground.</summary>
    public static (Sculptor, SmallRig) Crystal(ArtRule rule)
    {
        var glass = rule.Color("colour", "#6FC8E8");
        var s = new Sculptor();
        // The middle ring uses 0.7 of both the height and the lean, which keeps each stone
        // straight: the second goes from x 0.42 through 0.574 to 0.64.
        foreach (var (x, z, height, thick, lean) in new[] { (0f, 0f, 1.9f, 0.34f, 0f), (0.42f, 0.12f, 1.1f, 0.24f, 0.22f), (-0.36f, 0.2f, 0.85f, 0.22f, -0.2f) })
            s.Tube(
            [
                new(new(x, 0, z), thick * 0.7f, thick * 0.7f, Shade(glass, -0.35f)),
                new(new(x + lean * 0.7f, height * 0.7f, z), thick, thick, glass),
                new(new(x + lean, height, z), 0.01f, 0.01f, Shade(glass, 0.5f)),
            ], 6, crease: 20);
        var rig = new SmallRig(("Bip01", "", default));
        rig.Clip(["idle", "ui_idle"], 3, true, (t, m) => m.Size("Bip01", 1 + 0.015f * Pace.Wave(t)));
        return (s, rig);
    }

    public static Sculptor Monument(ArtRule rule)
    {
        var stone = rule.Color("colour", "#C8C4B8");
        var s = new Sculptor();
        // The parts are stacked by hand: this slab ends at 0.2, the next at 0.36, and the pillar
        // starts there. A change in one height has to be carried on upwards.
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
