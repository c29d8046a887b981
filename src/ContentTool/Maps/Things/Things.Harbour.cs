/*
 * Models a lighthouse, a boat, a ship and drying nets from the rings, boxes, beams and flat faces
 * of Solid. The methods work in local units around the origin and leave solid.Place alone, so it
 * must be set before one of them runs. Boat and Ship share Hull, which makes the sides and the
 * stern, and then lay their own floor or deck into it. Faces show from one side only, so thin
 * things such as planks, sail and flag are given twice with the corners in opposite order.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>What stands at the water and what lies on it.</summary>
sealed partial class Things
{
    void Lighthouse(Color color, Dice dice)
    {
        // The ring at 1.2 is given twice so that Round makes a hard edge: the first takes its
        // normal from the wall below, the second from the level ledge. The start at -1 keeps the
        // foot in the ground on a slope.
        solid.Round(default, 12,
            new Turn(-1, 4.2f, Solid.Shade(Stone, -0.35f)),
            new(1.2f, 3.9f, Stone),
            new(1.2f, 3.9f, Solid.Shade(Stone, 0.1f)),
            new(1.2f, 2.9f, Solid.Shade(Stone, 0.1f)));
        // Each band is a shape of its own, so the colour changes sharply instead of blending. Its
        // top meets the next one's foot: band 0 ends at height 3.7 with radius 2.4, where band 1
        // begins; the last ends at 13.7, the foot of the lantern.
        for (int i = 0; i < 5; i++)
        {
            var band = i % 2 == 0 ? Canvas : color;
            solid.Round(default, 12, new Turn(1.2f + i * 2.5f, 2.6f - i * 0.2f, Solid.Shade(band, -0.06f)), new(3.7f + i * 2.5f, 2.4f - i * 0.2f, band));
        }
        solid.Round(new(0, 13.7f, 0), 12, new Turn(0, 1.5f, Dark), new(0.3f, 2.2f, Iron), new(0.3f, 2.2f, Iron),
            new(0.3f, 1.2f, Iron), new(0.3f, 1.2f, Color.FromHex("FFE9A0")), new(2, 1.2f, Color.FromHex("FFF6D0")),
            new(2, 1.7f, Solid.Shade(color, -0.3f)), new(3.4f, 0, color));
        // Twelve posts for twelve sides: they stand at the corners of the gallery, whose floor
        // lies at 13.7 + 0.3 = 14, and 0.1 inside its rim of 2.2.
        for (int i = 0; i < 12; i++)
        {
            float a = i * MathF.Tau / 12;
            solid.Box(new(MathF.Cos(a) * 2.1f, 14, MathF.Sin(a) * 2.1f), new(0.08f, 0.8f, 0.08f), Iron);
        }
        // The door rests on the ledge at 1.2; its front at 2.45 + 0.175 = 2.625 just clears the
        // tower's radius of 2.6.
        solid.Box(new(0, 1.2f, 2.45f), new(1.3f, 2.2f, 0.35f), Dark);
    }

    /// <summary>
    /// Length and width are half measures: Ship's 7 and 2.5 give a hull 14 long and 5 wide. Low is
    /// the height of the keel line, high that of the rim where a rib has no lift. No bottom is made
    /// between the two keel lines, so the caller has to cover it.
    /// </summary>
    void Hull(float length, float width, float low, float high, Color color, Color inside)
    {
        // Cross sections from the stern to the bow.
        ReadOnlySpan<(float At, float Wide, float Lift)> ribs = [(-1, 0.62f, 0.15f), (-0.55f, 0.95f, 0), (0.1f, 1, 0), (0.6f, 0.7f, 0.1f), (1, 0.02f, 0.35f)];
        for (int i = 0; i + 1 < ribs.Length; i++)
            foreach (float s in (ReadOnlySpan<float>)[-1, 1])
            {
                var (a, b) = (ribs[i], ribs[i + 1]);
                // Lift raises the rim towards the ends: for Ship the bow stands at 1.7 * (1 + 0.35
                // * 1.6) = 2.65.
                Vector3 Top((float At, float Wide, float Lift) r) => new(s * r.Wide * width, high + r.Lift * high * 1.6f, r.At * length);
                Vector3 Keel((float At, float Wide, float Lift) r) => new(s * r.Wide * width * 0.45f, low, r.At * length * 0.92f);
                // The other side is a mirror image, which turns the order of corners round;
                // without the swap its planks would face inwards.
                if (s > 0)
                {
                    solid.Fade(Solid.Shade(color, -0.35f), color, Keel(a), Top(a), Top(b), Keel(b));
                    solid.Face(inside, Top(b), Top(a), Keel(a), Keel(b));
                }
                else
                {
                    solid.Fade(Solid.Shade(color, -0.35f), color, Keel(b), Top(b), Top(a), Keel(a));
                    solid.Face(inside, Keel(b), Keel(a), Top(a), Top(b));
                }
                solid.Beam(Top(a), Top(b), 0.12f, 0.12f, Solid.Shade(color, -0.4f));
            }
        // The stern board repeats the first rib in numbers: 1.24 is 1 + 0.15 * 1.6, and 0.28 is
        // 0.62 * 0.45 rounded. Change them along with that rib or a gap opens.
        Vector3 left = new(-0.62f * width, high * 1.24f, -length), right = new(0.62f * width, high * 1.24f, -length);
        Vector3 lowRight = new(0.28f * width, low, -length * 0.92f), lowLeft = new(-0.28f * width, low, -length * 0.92f);
        solid.Fade(Solid.Shade(color, -0.3f), Solid.Shade(color, -0.1f), lowLeft, left, right, lowRight);
        solid.Face(inside, lowRight, right, left, lowLeft);
    }

    void Boat(Color color, Dice dice)
    {
        Hull(2.2f, 0.95f, -0.35f, 0.45f, color, Solid.Shade(Wood, 0.1f));
        // Covers the open bottom of the hull as seen from above.
        solid.Face(Solid.Shade(Wood, -0.2f), new(-0.7f, 0.06f, -1.9f), new(-0.75f, 0.06f, 0.6f), new(0, 0.06f, 1.9f),
            new(0.75f, 0.06f, 0.6f), new(0.7f, 0.06f, -1.9f));
        solid.Box(new(0, 0.15f, -0.6f), new(1.6f, 0.1f, 0.4f), Wood);
        solid.Box(new(0, 0.15f, 0.6f), new(1.6f, 0.1f, 0.4f), Wood);
        solid.Beam(new(-1.3f, 0.5f, -1.2f), new(0.2f, 0.3f, 0.9f), 0.07f, 0.07f, Solid.Shade(Wood, 0.2f));
    }

    void Ship(Color color, Dice dice)
    {
        Hull(7, 2.5f, -1, 1.7f, color, Solid.Shade(Wood, -0.1f));
        solid.Box(new(0, 0.9f, -0.3f), new(4.2f, 0.15f, 11), Wood);
        // Sunk 0.05 into the deck, whose top is at 0.9 + 0.15 = 1.05, so that no slit shows.
        solid.Box(new(0, 1, -5), new(3, 1.7f, 2.6f), Solid.Shade(Wood, 0.15f));
        solid.Round(new(0, 0.8f, 0.6f), 6, new Turn(0, 0.22f, Dark), new(11, 0.12f, Wood), new(11.6f, 0, Wood));
        solid.Beam(new(-3.4f, 9.6f, 0.6f), new(3.4f, 9.6f, 0.6f), 0.2f, 0.2f, Dark);
        solid.Beam(new(-3, 3.4f, 1), new(3, 3.4f, 1), 0.16f, 0.16f, Dark);
        // A sail that the wind fills.
        const int rows = 4;
        for (int i = 0; i < rows; i++)
        {
            float a = (float)i / rows, b = (i + 1f) / rows;
            // t climbs from the lower yard to just under the upper one, s goes from side to side.
            // The sine is zero at both yards and pushes the middle 1.1 towards the bow.
            Vector3 P(float t, float s) => new(s * (3 + 0.3f * t), 3.4f + 6.1f * t, 0.85f + MathF.Sin(t * MathF.PI) * 1.1f);
            var cloth = i is 1 or 2 ? Canvas : Solid.Shade(Canvas, -0.05f);
            solid.Face(cloth, P(a, -1), P(a, 1), P(b, 1), P(b, -1));
            solid.Face(Solid.Shade(cloth, -0.15f), P(b, -1), P(b, 1), P(a, 1), P(a, -1));
        }
        solid.Beam(new(0, 11, 0.6f), new(0, 2.5f, 7.2f), 0.05f, 0.05f, Dark);
        solid.Beam(new(0, 11, 0.6f), new(0, 2.6f, -6.8f), 0.05f, 0.05f, Dark);
        solid.Face(Color.FromHex("D2483C"), new(0, 11.5f, 0.6f), new(0, 10.7f, 0.6f), new(0, 11.1f, -1.4f));
        solid.Face(Color.FromHex("D2483C"), new(0, 11.1f, -1.4f), new(0, 10.7f, 0.6f), new(0, 11.5f, 0.6f));
    }

    void Nets(Color color, Dice dice)
    {
        foreach (float x in (ReadOnlySpan<float>)[-1.3f, 1.3f]) solid.Box(new(x, -0.2f, 0), new(0.13f, 2.2f, 0.13f), Dark);
        solid.Beam(new(-1.4f, 1.95f, 0), new(1.4f, 1.95f, 0), 0.1f, 0.1f, Wood);
        // The cords start 0.3 apart at the beam and end 0.25 apart below, so the net draws
        // together from 2.4 to 2 in width.
        for (int i = 0; i < 9; i++) solid.Beam(new(-1.2f + i * 0.3f, 1.9f, 0.05f), new(-1 + i * 0.25f, 0.5f, 0.25f), 0.035f, 0.035f, Color.FromHex("8C9A86"));
        for (int i = 0; i < 4; i++) solid.Beam(new(-1.15f, 1.6f - i * 0.32f, 0.1f), new(1.1f, 1.6f - i * 0.32f, 0.12f), 0.035f, 0.035f, Color.FromHex("8C9A86"));
    }
}
