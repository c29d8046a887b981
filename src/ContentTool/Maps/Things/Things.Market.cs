/*
 * Models a market stall, barrels, crates, a cart and a haystack from the shapes of Solid. The
 * methods build in local units with the ground at height zero and do not touch solid.Place, so it
 * has to be set first. Barrel, Crate and Wheel make a single part at a given point, and Barrels,
 * Crates and Cart arrange several of them into one thing. What rests on something else is placed
 * by sums of heights, so a changed size must be followed by what lies on top.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Stalls, carts and what is sold from them.</summary>
sealed partial class Things
{
    void Stall(Color color, Dice dice)
    {
        // Sunk by 0.2, the posts end at 2.3 in front and 2.7 behind, just under the sloping cloth.
        foreach (float x in (ReadOnlySpan<float>)[-1.5f, 1.5f])
            foreach (float z in (ReadOnlySpan<float>)[-1, 1]) solid.Box(new(x, -0.2f, z), new(0.13f, z > 0 ? 2.5f : 2.9f, 0.13f), Dark);
        solid.Box(new(0, 0, 0.75f), new(3, 0.95f, 0.7f), Wood, 0.3f);
        solid.Box(new(0, 0.95f, 0.75f), new(3.2f, 0.08f, 0.95f), Solid.Shade(Wood, 0.2f));
        const int stripes = 6;
        // Six stripes of 0.6 run from -1.8 to 1.8. Each has a top, a hanging edge in front and
        // behind, and an underside 0.03 lower, needed because the top cannot be seen from below.
        for (int i = 0; i < stripes; i++)
        {
            float x = -1.8f + i * 3.6f / stripes, w = 3.6f / stripes;
            var cloth = i % 2 == 0 ? color : Canvas;
            solid.Fade(Solid.Shade(cloth, -0.05f), cloth, new(x, 2.2f, 1.6f), new(x + w, 2.2f, 1.6f), new(x + w, 2.85f, -1.25f), new(x, 2.85f, -1.25f));
            solid.Face(Solid.Shade(cloth, -0.18f), new(x, 1.95f, 1.62f), new(x + w, 1.95f, 1.62f), new(x + w, 2.2f, 1.6f), new(x, 2.2f, 1.6f));
            solid.Face(Solid.Shade(cloth, -0.18f), new(x + w, 2.55f, -1.27f), new(x, 2.55f, -1.27f), new(x, 2.85f, -1.25f), new(x + w, 2.85f, -1.25f));
            solid.Face(Solid.Shade(cloth, -0.4f), new(x, 2.82f, -1.25f), new(x + w, 2.82f, -1.25f), new(x + w, 2.17f, 1.6f), new(x, 2.17f, 1.6f));
        }
        ReadOnlySpan<string> wares = ["E0503C", "F2A93B", "8DBB4B", "E9D6A0", "B5703F", "7C5FA0"];
        // Seven wares share six colours, so the last takes the first again. They stand at 1.02, a
        // hair inside the counter's top at 1.03, in a zigzag of two rows.
        for (int i = 0; i < 7; i++)
            solid.Round(new(-1.2f + i * 0.4f, 1.02f, 0.6f + i % 2 * 0.3f), 5,
                new Turn(0, 0.1f, Color.FromHex(wares[i % 6])),
                new(0.12f, 0.15f, Color.FromHex(wares[i % 6])),
                new(0.25f, 0, Solid.Shade(Color.FromHex(wares[i % 6]), 0.2f)));
    }

    /// <summary>
    /// The doubled ring at 0.95 gives the rim a hard edge; the lid then dips to 0.93 in the middle.
    /// Colours blend from ring to ring, so the iron hoops fade into the wood.
    /// </summary>
    void Barrel(Vector3 at, Color wood) =>
        solid.Round(at, 8,
            new Turn(-0.1f, 0.3f, Solid.Shade(wood, -0.3f)),
            new(0.22f, 0.38f, Iron), new(0.3f, 0.39f, wood), new(0.65f, 0.39f, wood), new(0.73f, 0.38f, Iron), new(0.95f, 0.31f, wood),
            new(0.95f, 0.31f, Solid.Shade(wood, 0.2f)),
            new(0.93f, 0, Solid.Shade(wood, 0.2f)));

    void Barrels(Color color, Dice dice)
    {
        Barrel(new(-0.35f, 0, 0), Wood);
        Barrel(new(0.45f, 0, 0.25f), dice.Near(Wood));
        Barrel(new(0.1f, 0, -0.65f), dice.Near(Wood));
    }

    void Crate(Vector3 at, float size, Color wood)
    {
        solid.Box(at, new(size, size, size), wood);
        // Wider than the crate by 0.03 on each side, as faces in the same plane would flicker.
        solid.Box(at + new Vector3(0, size * 0.42f, 0), new(size + 0.06f, size * 0.14f, size + 0.06f), Solid.Shade(wood, -0.25f));
    }

    void Crates(Color color, Dice dice)
    {
        Crate(new(-0.4f, 0, 0), 0.9f, dice.Near(Wood));
        Crate(new(0.5f, 0, 0.2f), 0.75f, dice.Near(Wood, 0.15f));
        // Its foot at 0.9 is the height of the first crate, on which it stands.
        Crate(new(-0.25f, 0.9f, 0.05f), 0.65f, dice.Near(Wood, 0.15f));
    }

    /// <summary>
    /// The rim lies in the plane of y and z, so the axle points along x. Spokes go to every second
    /// corner, which makes four.
    /// </summary>
    void Wheel(Vector3 at, float radius)
    {
        for (int i = 0; i < 8; i++)
        {
            float a = i * MathF.Tau / 8, b = (i + 1) * MathF.Tau / 8;
            Vector3 p = at + new Vector3(0, MathF.Sin(a), MathF.Cos(a)) * radius, q = at + new Vector3(0, MathF.Sin(b), MathF.Cos(b)) * radius;
            solid.Beam(p, q, 0.1f, 0.12f, Dark);
            if (i % 2 == 0) solid.Beam(at, p, 0.07f, 0.07f, Wood);
        }
    }

    void Cart(Color color, Dice dice)
    {
        solid.Box(new(0, 0.65f, 0), new(1.5f, 0.5f, 2.4f), Wood);
        // The hub is as high as the radius, so the wheel just reaches the ground.
        Wheel(new(-0.9f, 0.55f, -0.4f), 0.55f);
        Wheel(new(0.9f, 0.55f, -0.4f), 0.55f);
        foreach (float x in (ReadOnlySpan<float>)[-0.5f, 0.5f]) solid.Beam(new(x, 0.8f, 1), new(x * 0.7f, 0.15f, 2.8f), 0.09f, 0.09f, Dark);
        // Two by two sacks, sunk 0.05 into the cart's top at 0.65 + 0.5 = 1.15.
        for (int i = 0; i < 4; i++)
            solid.Round(new(-0.35f + i % 2 * 0.7f, 1.1f, -0.6f + i / 2 * 0.9f), 6,
                new Turn(0, 0.36f, Solid.Shade(Canvas, -0.25f)),
                new(0.3f, 0.38f, Canvas), new(0.55f, 0, Canvas));
    }

    /// <summary>
    /// Any roughness above zero also turns each ring 0.35 radians against the one below. The
    /// unevenness follows from ring, side and local foot, not from Place, so dice play no part in
    /// the shape.
    /// </summary>
    void Hay(Color color, Dice dice) =>
        solid.Round(default, 9, Vector2.One, 0.1f,
            new Turn(-0.2f, 1.25f, Color.FromHex("A88538")),
            new Turn(0.7f, 1.3f, Color.FromHex("D7B355")),
            new Turn(1.6f, 0.8f, Color.FromHex("E6C76A")),
            new Turn(2.2f, 0, Color.FromHex("F0D884")));
}
