/*
 * Builds two small animated models, an oven with flames in its mouth and an upright medal, each as
 * a Sculptor for the shape and a SmallRig for bones and clips. The rig comes first, because the
 * indexes from rig.Bone tie the parts to their bones while the shape is built. The clips then
 * address the bones by name, so a name has to be the same in the rig's list, in Bone and in the
 * clips.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>What a smith works with.</summary>
static class Workshop
{
    /// <summary>A round oven with an open mouth: the fire in it breathes, and leaps when something is thrown in.</summary>
    public static (Sculptor, SmallRig) Furnace(ArtRule rule)
    {
        var (stone, metal, fire) = (rule.Color("stone", "#8C8078"), rule.Color("metal", "#B98A3E"), rule.Color("fire", "#FF9A3A"));
        // Its window shows it turned by 111 degrees, and there the mouth looks at the player.
        var turned = Matrix4x4.CreateScale(0.75f) * Matrix4x4.CreateRotationY(float.DegreesToRadians(rule.Number("turn", 55)));
        // The sculptor's Place is set for the shape alone, so the fire's bone goes through the
        // same matrix here. Its point (0, 0.24, 0.66) is the foot of the middle flame below, from
        // which the flames grow when the bone is scaled; move both together.
        var rig = new SmallRig(("Bip01", "", new(0, 0.02f, 0)), ("Fire", "Bip01", Vector3.Transform(new(0, 0.24f, 0.66f), turned)));
        int body = rig.Bone("Bip01"), flame = rig.Bone("Fire");
        var s = new Sculptor { Place = turned };
        s.Tube(
        [
            new(new(0, 0, 0), 0.62f, 0.6f, Shade(stone, -0.35f), body), new(new(0, 0.12f, 0), 0.66f, 0.64f, Shade(stone, -0.2f), body),
            new(new(0, 0.55f, 0), 0.6f, 0.58f, stone, body), new(new(0, 0.95f, 0), 0.38f, 0.36f, Shade(stone, 0.1f), body),
            new(new(0, 1.1f, 0), 0.22f, 0.22f, metal, body), new(new(0, 1.5f, 0), 0.19f, 0.19f, Shade(stone, -0.1f), body, metal),
            new(new(0, 1.58f, 0), 0.25f, 0.25f, metal, body),
        ], 12, crease: 40);
        foreach (float y in new[] { 0.12f, 0.92f }) s.Tube([new(new(0, y, 0), 0.68f - y * 0.28f, 0.66f - y * 0.28f, metal, body), new(new(0, y + 0.06f, 0), 0.68f - y * 0.3f, 0.66f - y * 0.3f, metal, body)], 12);
        // The mouth is a dark niche with a rim.
        s.Ball(new(0, 0.42f, 0.5f), new(0.27f, 0.25f, 0.16f), new(0.1f, 0.05f, 0.04f), new(0.25f, 0.1f, 0.05f), body, 10, 5);
        for (int i = 0; i < 9; i++)
        {
            // Goes from 0 to half a turn with both ends included, so nine blocks form an arch,
            // from y = 0.36 at the sides to 0.64 at the top.
            float angle = i * MathF.PI / 8;
            s.Box(new(MathF.Cos(angle) * 0.3f, 0.36f + MathF.Sin(angle) * 0.28f, 0.6f), new(0.09f, 0.09f, 0.1f), i % 2 == 0 ? metal : Shade(metal, -0.2f), body);
        }
        // A side flame bows out and then leans in, with x going from 0.12 over 0.138 to 0.072. The
        // flames are bound to the Fire bone, the rest of the oven to Bip01.
        foreach (var (x, high, wide) in new[] { (0f, 0.36f, 0.1f), (-0.12f, 0.24f, 0.07f), (0.12f, 0.27f, 0.075f) })
            s.Lock(new(x, 0.24f, 0.66f), new(x * 1.15f, 0.24f + high * 0.5f, 0.68f), new(x * 0.6f, 0.24f + high, 0.66f), wide, wide * 0.6f, Shade(fire, 0.5f), fire, flame);
        rig.Clip(["idle", "ui_idle"], 1.2f, true, (t, m) => m.Size("Fire", 1 + 0.12f * Pace.Wave(t) + 0.06f * Pace.Wave(t * 3)));
        rig.Clip("birth", 1.2f, false, (t, m) =>
        {
            // The sine is 0 at both ends, so the fire starts and ends at its normal size and is
            // 2.1 times as large halfway.
            m.Size("Fire", 1 + 1.1f * MathF.Sin(t * MathF.PI));
            // Two swings of the whole oven, which die away as 1 - t falls to 0.
            m.Size("Bip01", 1 + 0.05f * MathF.Sin(t * MathF.Tau * 2) * (1 - t));
        });
        return (s, rig);
    }

    /// <summary>A medal that turns slowly.</summary>
    public static (Sculptor, SmallRig) Medal(ArtRule rule)
    {
        var (metal, wax) = (rule.Color("metal", "#E2B64A"), rule.Color("wax", "#A8383A"));
        // The bone lies in the centre of the disc, so the medal spins and grows about its own
        // middle and not about the ground.
        var rig = new SmallRig(("Bip01", "", new(0, 0.5f, 0)));
        int body = rig.Bone("Bip01");
        var s = new Sculptor();
        s.Tube([new(new(0, 0.5f, -0.05f), 0.4f, 0.4f, Shade(wax, -0.2f), body), new(new(0, 0.5f, 0.05f), 0.4f, 0.4f, wax, body)], 14, Vector3.UnitX, Vector3.UnitY);
        foreach (float side in new[] { -1f, 1f })
            for (int i = 0; i < 8; i++)
            {
                float angle = i * MathF.Tau / 8;
                var way = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
                // The rays lie at 0.06 before either face, just off the disc, which ends at 0.05.
                // Long and short ones alternate.
                s.Bar(new Vector3(0, 0.5f, side * 0.06f), new Vector3(0, 0.5f, side * 0.06f) + way * (i % 2 == 0 ? 0.34f : 0.22f), 0.05f, 0.02f, metal, body, end: 0.2f, tip: Shade(metal, 0.3f));
            }
        for (int i = 0; i < 12; i++)
        {
            float angle = i * MathF.Tau / 12;
            s.Ball(new(MathF.Cos(angle) * 0.42f, 0.5f + MathF.Sin(angle) * 0.42f, 0), 0.055f, metal, body, 6, 4);
        }
        // At t = 1 the turn is 360 degrees, which looks like 0, so the loop closes without a jump.
        rig.Clip(["idle", "ui_idle"], 6, true, (t, m) => m.Turn("Bip01", 0, t * 360, 0));
        rig.Clip("birth", 0.8f, false, (t, m) => m.Size("Bip01", Pace.Settle(t)));
        return (s, rig);
    }
}
