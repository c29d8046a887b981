/*
 * Builds a sailing ship and its clips. Sloop hangs hull, deck, cabin, mast and sail on the single
 * bone Bip01, so a clip moves the whole ship by moving that bone, and ShipHead and gd_x1 ride
 * along as child bones without shapes of their own. Heights are measured from Deck and Mast, so
 * the parts stay together when these change.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>What players sail. The bow is forward; the water comes up to the model's foot.</summary>
static class Ships
{
    const float Deck = 0.55f, Mast = 3.6f;

    public static (Sculptor, SmallRig) Sloop(ArtRule rule)
    {
        Color hull = rule.Color("colour", "#8C4A36"), sail = rule.Color("sail", "#F4ECDA"), wood = rule.Color("wood", "#B98A5A");
        var rig = new SmallRig(("Bip01", "", new(0, 0.2f, 0)), ("ShipHead", "Bip01", new(0, 0.5f, 2.3f)), ("gd_x1", "Bip01", new(0, 0.05f, -1.8f)));
        int body = rig.Bone("Bip01");
        var s = new Sculptor();
        // A rib is centred near deck height and its numbers are half sizes, so the one 0.95 deep
        // reaches about 0.4 below the model's foot, under the water.
        Ring Rib(float z, float wide, float deep, float up) => new(new(0, Deck + up, z), wide, deep, hull, body);
        s.Tube([Rib(-1.9f, 0.6f, 0.7f, 0.14f), Rib(-1.2f, 0.86f, 0.9f, 0.04f), Rib(0.2f, 0.92f, 0.95f, 0), Rib(1.4f, 0.6f, 0.8f, 0.08f), Rib(2.3f, 0.06f, 0.3f, 0.3f)],
            12, Vector3.UnitX, Vector3.UnitY, keep: p => p.Y < Deck + 0.3f);
        s.Plate([new(-0.5f, Deck, -1.85f), new(-0.8f, Deck, -0.6f), new(-0.76f, Deck, 0.6f), new(0, Deck, 2), new(0.76f, Deck, 0.6f),
            new(0.8f, Deck, -0.6f), new(0.5f, Deck, -1.85f)], wood, body);
        s.Box(new(0, Deck + 0.3f, -1.3f), new(0.9f, 0.6f, 0.7f), wood, body);
        s.Bar(new(0, Deck, 0.3f), new(0, Mast, 0.3f), 0.07f, 0.07f, wood, body);
        s.Bar(new(-1.1f, Mast - 0.35f, 0.3f), new(1.1f, Mast - 0.35f, 0.3f), 0.05f, 0.05f, wood, body);
        s.Bar(new(0, Deck + 0.3f, 2), new(0, Deck + 0.8f, 3), 0.05f, 0.05f, wood, body);
        const int rows = 5, columns = 5;
        var rails = new Vector3[rows][];
        for (int r = 0; r < rows; r++)
        {
            float up = r / (rows - 1f);
            rails[r] = new Vector3[columns];
            for (int c = 0; c < columns; c++)
            {
                // Runs from -1 at one edge through 0 to 1 at the other.
                float across = c / (columns - 1f) * 2 - 1;
                // The wind fills it.
                float belly = MathF.Sin(up * MathF.PI) * (1 - across * across) * 0.55f;
                // The belly is 0 along the border and 0.55 in the middle. The top row comes out at
                // 3.25, the height of the yard.
                rails[r][c] = new(across * (1.15f - 0.1f * up), Deck + 0.75f + up * (Mast - Deck - 1.1f), 0.38f + belly);
            }
        }
        s.Sheet(rails, (r, _) => r is 1 or 2 ? Tint.Shade(sail, -0.08f) : sail, (_, _) => body);
        s.Plate([new(0, Mast + 0.3f, 0.3f), new(0, Mast + 0.15f, -0.3f), new(0, Mast, 0.3f)], hull, body);

        rig.Clip(["idle", "idle_fight"], 3, true, (t, m) => { m.Move("Bip01", 0, 0.05f * Wave(t), 0); m.Turn("Bip01", 1.5f * Wave(t + 0.2f), 0, 2 * Wave(t)); });
        rig.Clip("run", 1.4f, true, (t, m) => { m.Move("Bip01", 0, 0.07f * Wave(t), 0); m.Turn("Bip01", -4 + 2.5f * Wave(t + 0.25f), 0, 1.5f * Wave(t)); });
        // Half a sine wave: the ship tips by 7 at mid-clip and is level again at the end.
        rig.Clip(["attack", "attack1", "attack2", "attack3", "cast", "hit"], 0.5f, false, (t, m) => m.Turn("Bip01", -7 * MathF.Sin(t * MathF.PI)));
        rig.Clip("die", 1.5f, false, (t, m) => { m.Move("Bip01", 0, -1.2f * t * t, 0); m.Turn("Bip01", -20 * t, 0, 35 * t); });
        return (s, rig);
    }

    /// <summary>
    /// A full swing for each unit of t, so a loop closes when t runs from 0 to 1, also with an
    /// offset added.
    /// </summary>
    static float Wave(float t) => MathF.Sin(t * MathF.Tau);
}
