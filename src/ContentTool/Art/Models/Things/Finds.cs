/*
 * Models chests, pouches and herbs as shapes with a rig and clips. Chest and Pouch get their rig
 * from Dropped, which puts a Drop bone at the root and has the birth and idle clips ready. Their
 * shapes hang on that bone or on a child of it, so they fall and bob as one. A builder may add
 * further bones through Dropped and further clips to the rig it returns. Herb grows in place and
 * has a rig of its own.
 */
using System.Numerics;
using static ContentTool.Pace;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>What people open, pick up or gather.</summary>
static class Finds
{
    public static (Sculptor, SmallRig) Chest(ArtRule rule)
    {
        var (wood, metal) = (rule.Color("wood", "#8A5A34"), rule.Color("metal", "#E0B45A"));
        // The lid's bone sits at the top of the back edge of the box, which makes it the hinge for
        // the open clip.
        var rig = Dropped(("Lid", "Drop", new(0, 0.26f, -0.16f)));
        int drop = rig.Bone("Drop"), lid = rig.Bone("Lid");
        var s = new Sculptor();
        s.Box(new(0, 0.13f, 0), new(0.52f, 0.26f, 0.34f), wood, drop);
        // A barrel lying along x, of which the filter keeps the upper half as the lid. The limit
        // is 0.005 below the barrel's axis at 0.26, so points on the rim itself still pass.
        s.Tube(
        [
            new(new(-0.26f, 0.26f, 0), 0.17f, 0.13f, Shade(wood, 0.05f), lid),
            new(new(0.26f, 0.26f, 0), 0.17f, 0.13f, Shade(wood, 0.05f), lid),
        ], 12, Vector3.UnitZ, Vector3.UnitY, crease: 40, keep: p => p.Y > 0.255f);
        // The bands are a few thousandths larger than the wood under them (0.352 against 0.34 in
        // depth, 0.178 against 0.17 on the lid). At equal sizes the two surfaces would coincide
        // and flicker.
        foreach (float x in new[] { -0.2f, 0.2f })
        {
            s.Box(new(x, 0.13f, 0), new(0.05f, 0.264f, 0.352f), metal, drop);
            s.Tube(
            [
                new(new(x - 0.026f, 0.262f, 0), 0.178f, 0.138f, metal, lid),
                new(new(x + 0.026f, 0.262f, 0), 0.178f, 0.138f, metal, lid),
            ], 12, Vector3.UnitZ, Vector3.UnitY, crease: 40, keep: p => p.Y > 0.255f);
        }
        // The lock belongs to the lid bone although it overlaps the front of the box, so it swings
        // up with the lid.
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
        int drop = rig.Bone("Drop");
        var s = new Sculptor();
        s.Tube(
        [
            new(new(0, 0, 0), 0.1f, 0.1f, Shade(cloth, -0.4f), drop),
            new(new(0, 0.05f, 0), 0.155f, 0.15f, Shade(cloth, -0.2f), drop),
            new(new(0, 0.14f, 0), 0.15f, 0.145f, cloth, drop),
            new(new(0, 0.225f, 0), 0.06f, 0.06f, Shade(cloth, 0.1f), drop, cord),
            new(new(0, 0.25f, 0), 0.06f, 0.06f, cord, drop, Shade(cloth, 0.1f)),
            new(new(0, 0.31f, 0), 0.1f, 0.1f, Shade(cloth, 0.25f), drop),
        ], 10);
        // Three coins lie beside the bag, their centres about 0.19 from its axis. Their undersides
        // start at 0.004, just clear of the ground.
        foreach (var (x, z) in new[] { (0.16f, 0.1f), (-0.13f, 0.14f), (0.05f, 0.19f) })
            s.Tube([new(new(x, 0.004f, z), 0.045f, 0.045f, Shade(cord, -0.2f), drop), new(new(x, 0.022f, z), 0.045f, 0.045f, cord, drop)], 8, crease: 40);
        return (s, rig);
    }

    /// <summary>What lies on the ground to be picked up: it falls out of something, then stands and turns a little.</summary>
    static SmallRig Dropped(params (string, string, Vector3)[] more)
    {
        // Drop comes first and has index 0. Bones passed in can name it as their parent, as the
        // chest's lid does.
        var rig = new SmallRig([("Drop", "", default), .. more]);
        rig.Clip("birth", 0.6f, false, (t, m) =>
        {
            // A high arc fills the first 72% of the clip and a bounce of 0.16 the remaining 28%:
            // at t 0.86 the second argument is 0.14 / 0.28, the middle of the bounce.
            m.Move("Drop", 0, 1.1f * Arc(t / 0.72f) + (t > 0.72f ? 0.16f * Arc((t - 0.72f) / 0.28f) : 0), 0);
            // One whole tumble that is over at the landing. It ends at 360, the same attitude as
            // rest, so idle can follow.
            m.Turn("Drop", 360 * Pace.Settle(Math.Min(1, t / 0.72f)));
            m.Size("Drop", Math.Min(1, 0.3f + t * 2));
        });
        // Adding 1 lifts the wave, so a swing from -1 to 1 gives heights from 0 to 0.06 and the
        // thing does not sink into the ground.
        rig.Clip("idle", 2, true, (t, m) => { m.Move("Drop", 0, 0.03f * (1 + Wave(t)), 0); m.Turn("Drop", 0, 10 * Wave(t, 0.2f), 0); });
        return rig;
    }

    public static (Sculptor, SmallRig) Herb(ArtRule rule)
    {
        var (leaf, flower) = (rule.Color("leaf", "#5FA84E"), rule.Color("flower", "#F4D35E"));
        var rig = new SmallRig(("Bip01", "", default), ("Top", "Bip01", new(0, 0.36f, 0)));
        int low = rig.Bone("Bip01"), top = rig.Bone("Top");
        // The scale applies to what is sculpted, while bone places stay as written in the rig: Top
        // at 0.36 corresponds to a height of 0.24 in the numbers below.
        var s = new Sculptor { Place = Matrix4x4.CreateScale(1.5f) };
        for (int i = 0; i < 9; i++)
        {
            // 2.4 radians is close to the golden angle, so the nine leaves spread around without
            // lining up. The remainder of i by 3 gives three heights, 0.24, 0.36 and 0.48, and the
            // taller leaves end closer to the middle.
            float angle = i * 2.4f;
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            float high = 0.24f + 0.12f * (i % 3);
            s.Lock(way * 0.03f,
                way * 0.15f + new Vector3(0, high, 0),
                way * (0.34f - 0.04f * (i % 3)) + new Vector3(0, high * 0.75f, 0),
                0.06f, 0.014f, Shade(leaf, -0.3f), Shade(leaf, 0.2f), low, top, steps: 3);
        }
        foreach (var (x, y, z) in new[] { (0f, 0.56f, 0f), (0.12f, 0.44f, 0.07f), (-0.11f, 0.47f, 0.05f), (0.02f, 0.4f, -0.13f) })
        {
            // The stalk is tied to both bones, so it bends when Top sways, while the petals and
            // the heart follow Top alone.
            s.Bar(new(x * 0.3f, 0.02f, z * 0.3f), new(x, y, z), 0.011f, 0.011f, Shade(leaf, -0.1f), new Hold(low, top, 0.5f), 4);
            for (int i = 0; i < 5; i++)
            {
                float angle = i * MathF.Tau / 5;
                var way = new Vector3(MathF.Sin(angle), 0.25f, MathF.Cos(angle));
                s.Lock(new(x, y, z),
                    new Vector3(x, y, z) + way * 0.05f, new Vector3(x, y, z) + way * 0.085f, 0.028f, 0.01f, flower, Shade(flower, 0.45f),
                    top, steps: 1);
            }
            s.Ball(new(x, y + 0.012f, z), 0.024f, new(0.9f, 0.5f, 0.25f), top, 6, 3);
        }
        rig.Clip(["idle", "ui_idle", "idle_fight", "run"], 3, true, (t, m) => { m.Turn("Top", 5 * Wave(t), 0, 6 * Wave(t, 0.3f)); });
        rig.Clip(["hit", "birth"], 0.6f, false, (t, m) => { m.Size("Bip01", 0.4f + 0.6f * Pace.Settle(t) + 0.1f * Arc(t)); });
        // Unlike the hit clip, nothing here returns to rest: the herb ends small and tilted.
        rig.Clip("die", 0.7f, false, (t, m) => { m.Size("Bip01", 1 - 0.85f * Pace.Smooth(t)); m.Turn("Top", 40 * t, 0, 20 * t); });
        return (s, rig);
    }
}
