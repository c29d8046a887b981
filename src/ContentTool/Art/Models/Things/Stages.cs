/*
 * Builds three pieces of scenery from tubes, balls, plates, bars and boxes: a sky with a colour
 * gradient, a ledge above a bay, and a round platform with columns. Each public method reads its
 * colours from the ArtRule, fills a new Sculptor and returns it, so nothing is kept between calls.
 * Local functions such as Ship or Column draw into that same Sculptor, which they capture together
 * with the colours. In Coast and Dais the standing place is the origin with its ground at y = 0,
 * and the scenery is set mainly towards -z, behind the figure.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Scenery before which somebody stands: of the login, and of choosing and making a role. The one who stands there looks along +z.</summary>
static class Stages
{
    /// <summary>A sky from inside: a ball whose faces look inwards.</summary>
    public static Sculptor Sky(ArtRule rule)
    {
        var (low, high) = (rule.Color("low", "#F2C79A"), rule.Color("high", "#3E6A9E"));
        float radius = rule.Number("radius", 150);
        // Colour depends on height alone. It is fully high from about 0.51 of the radius upwards,
        // because (0.506 + 0.02) * 1.9 is 1, and fully low from 0.02 of the radius below the
        // middle.
        var s = new Sculptor { Hollow = true, Paints = (p, _) => Color.Lerp(low, high, Math.Clamp((p.Y / radius + 0.02f) * 1.9f, 0, 1)) };
        s.Ball(Vector3.Zero, new Vector3(radius), low, high, sides: 24, rows: 20);
        // The gradient is meant for the ball. The sun and the clouds bring their own colours, so
        // the painter is taken away before they are added.
        s.Paints = null;
        // Both are flat from inside: a low sun behind the scene, and long clouds around it.
        if (rule.ColorOrNone("sun") is { } sun)
            foreach (var (size, share) in new[] { (0.07f, 0.25f), (0.05f, 0.5f), (0.034f, 1f) })
                Spot(new(-0.035f, 0.083f, -0.9f + share * 0.02f), size, size, Color.Lerp(low, sun, share), 18);
        // A cloud's y is both its place and its share of the upper sky's colour: one at 0.3 is
        // mixed 30 percent towards high, so higher clouds stand out less.
        if (rule.ColorOrNone("clouds") is { } cloud)
            foreach (var (x, y, wide) in new[]
            {
                (0.27f, 0.19f, 0.13f), (0.33f, 0.178f, 0.08f), (-0.26f, 0.225f, 0.12f), (-0.19f, 0.237f, 0.07f),
                (-0.33f, 0.12f, 0.08f), (0.13f, 0.11f, 0.07f), (0.42f, 0.28f, 0.12f), (-0.43f, 0.3f, 0.12f),
            })
                Spot(new(x, y, -0.8f), wide, wide * 0.07f, Color.Lerp(cloud, high, y), 12);
        return s;

        // Adds a flat ellipse across z. Place and half sizes are shares of the radius, so the
        // picture stays the same when a rule changes the radius. The sun's three discs get z =
        // -0.895, -0.89 and -0.88: the smaller and stronger a disc, the nearer it is to the middle
        // of the ball, where it covers the centre of the one before.
        void Spot(Vector3 at, float wide, float tall, Color color, int corners)
        {
            Vector3 Corner(int i)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                return (at + new Vector3(cos * wide, sin * tall, 0)) * radius;
            }
            s.Plate([.. Enumerable.Range(0, corners).Select(Corner)], color);
        }
    }

    /// <summary>A rock above a bay with islands, a lighthouse and a ship.</summary>
    public static Sculptor Coast(ArtRule rule)
    {
        var (rock, grass, sea) = (rule.Color("rock", "#7A7468"), rule.Color("grass", "#6F9A52"), rule.Color("sea", "#3F9AC8"));
        var haze = rule.Color("haze", "#E9C9A6");
        var s = new Sculptor();
        // The ledge on which the hero stands
        s.Tube(
        [
            new(new(0, -9, -3), 5.5f, 5, Shade(rock, -0.5f)),
            new(new(0, -4, -1.5f), 4.4f, 4, Shade(rock, -0.3f)),
            new(new(0, -0.55f, 0), 3.9f, 3.4f, rock),
            new(new(0, -0.04f, 0), 3.7f, 3.2f, Shade(grass, -0.1f)),
            new(new(0, 0, 0), 3.2f, 2.7f, grass),
        ], 11, crease: 25);
        // The centre lies at a quarter of the size and the ball reaches 0.7 of it down, so the
        // rocks are sunk into the ground: size 0.7 gives a centre at 0.175 and a lowest point at
        // -0.315.
        foreach (var (x, z, size) in new[] { (-2.6f, -1.4f, 0.5f), (2.5f, -1.7f, 0.7f), (-3, 0.6f, 0.35f), (1.7f, -2.3f, 0.4f) })
            s.Ball(new(x, size * 0.25f, z), new(size, size * 0.7f, size * 0.8f), Shade(rock, -0.2f), Shade(rock, 0.15f), sides: 6, rows: 3);
        for (int i = 0; i < 18; i++)
        {
            // 2.4 radians is close to the golden angle, so successive tufts don't line up in
            // spokes.
            float angle = i * 2.4f;
            // The root spreads the tufts evenly over the area. The added 3 keeps the middle free
            // for the hero: the first tuft lies 0.38 of the way out and the last 0.98, still
            // within the top ring of 3.2 by 2.7.
            float far = MathF.Sqrt((i + 3) / 21f);
            Tuft(new(MathF.Cos(angle) * far * 3.1f, -0.01f, MathF.Sin(angle) * far * 2.6f), i);
        }
        // The islands' feet are at y = -10, the height of the water laid below, so the two have to
        // change together.
        Island(new(17, -10, -46), 9, 7);
        Island(new(34, -10, -78), 20, 14);
        Island(new(-48, -10, -96), 26, 19);
        Island(new(9, -10, -120), 30, 9);
        Lighthouse(new(-13, -8.5f, -34));
        Ship(new(-23, -9.8f, -42));
        Ship(new(-24, -9.8f, -90));
        // Water fades into the haze of the distance.
        for (int i = 0; i < 7; i++)
        {
            // Strips grow with distance: the first runs from 12 to 7.8, the last from -139.2 to
            // -193.8. The far edge of one is the near edge of the next, in place and in colour, so
            // the fading shows no seams.
            float near = 12 - i * i * 4.2f, far = 12 - (i + 1) * (i + 1) * 4.2f;
            Color at = Color.Lerp(sea, haze, i / 7f * 0.85f), next = Color.Lerp(sea, haze, (i + 1) / 7f * 0.85f);
            s.Tube([new(new(0, -10, near), 170, 0.02f, at), new(new(0, -10, far), 170, 0.02f, next)], 4, Vector3.UnitX, Vector3.UnitY, open: 3, turn: 0.5f);
        }
        return s;

        // Some blades, and a flower in every third.
        void Tuft(Vector3 foot, int number)
        {
            for (int k = 0; k < 4; k++)
            {
                // 1.57 is about a quarter turn, so the four blades lean to four sides, and the
                // number turns every tuft differently.
                float angle = number + k * 1.57f;
                Vector3 lean = new(MathF.Cos(angle) * 0.07f, 0, MathF.Sin(angle) * 0.07f), side = new(0.016f, 0, 0);
                var tip = foot + lean * 1.5f + new Vector3(0, 0.14f + k % 3 * 0.03f, 0);
                s.Plate([foot + lean * 0.3f - side, tip, foot + lean * 0.3f + side], Shade(grass, k % 2 * 0.16f - 0.08f));
            }
            if (number % 3 != 0) return;
            Color petals = number % 2 == 0 ? new(0.98f, 0.93f, 0.8f) : new(0.96f, 0.74f, 0.3f);
            s.Ball(foot + new Vector3(0, 0.17f, 0), new Vector3(0.035f, 0.022f, 0.035f), Shade(petals, -0.1f), petals, sides: 4, rows: 2);
        }

        void Island(Vector3 foot, float wide, float high)
        {
            // The share of haze grows with distance, 24 percent at z = -46, and stops at one half
            // from z = -95 on, so that far islands keep some colour of their own.
            float far = Math.Clamp(-foot.Z / 190, 0, 0.5f);
            Color low = Color.Lerp(Shade(rock, -0.1f), haze, far), top = Color.Lerp(grass, haze, far);
            // The upper rings are shifted sideways, the summit by 0.14 of the width towards -x, so
            // that the hill isn't an even cone.
            s.Tube(
            [
                new(foot, wide, wide * 0.6f, low),
                new(foot + new Vector3(wide * 0.06f, high * 0.35f, 0), wide * 0.78f, wide * 0.45f, low, Next: top),
                new(foot + new Vector3(-wide * 0.1f, high * 0.75f, 0), wide * 0.42f, wide * 0.26f, top),
                new(foot + new Vector3(-wide * 0.14f, high, 0), wide * 0.1f, wide * 0.08f, Shade(top, 0.15f)),
            ], 9, crease: 30);
        }

        void Lighthouse(Vector3 foot)
        {
            Color white = new(0.96f, 0.93f, 0.86f), red = new(0.76f, 0.27f, 0.2f);
            s.Tube(
            [
                new(foot - new Vector3(0, 2, 0), 5, 4, Shade(rock, -0.3f)),
                new(foot + new Vector3(0, 0.9f, 0), 3.4f, 2.8f, rock),
                new(foot + new Vector3(0, 1.2f, 0), 2.4f, 2, grass),
            ], 9, crease: 25);
            for (int i = 0; i < 5; i++)
            {
                // Each band has two rings of one colour, which keeps the stripes sharp. Its upper
                // radius is the lower one of the next band (0.96 after 1.05), so the tower tapers
                // without steps.
                float low = 1.2f + i * 1.9f, high = low + 1.9f;
                s.Tube(
                [
                    new(foot + new Vector3(0, low, 0), 1.05f - i * 0.09f, 1.05f - i * 0.09f, i % 2 == 0 ? white : red),
                    new(foot + new Vector3(0, high, 0), 0.96f - i * 0.09f, 0.96f - i * 0.09f, i % 2 == 0 ? white : red),
                ], 10, open: 3);
            }
            // The tower ends at 1.2 + 5 * 1.9 = 10.7. The gallery, lamp and roof have fixed
            // heights that build on this, so another number of bands means moving them too.
            s.Tube(
            [
                new(foot + new Vector3(0, 10.7f, 0), 0.95f, 0.95f, Shade(red, -0.4f)),
                new(foot + new Vector3(0, 10.95f, 0), 0.95f, 0.95f, Shade(red, -0.3f)),
            ], 10, crease: 30);
            s.Ball(foot + new Vector3(0, 11.6f, 0), new Vector3(0.5f, 0.7f, 0.5f), new Color(1, 0.86f, 0.45f), new Color(1, 0.97f, 0.75f), sides: 8, rows: 4);
            s.Tube([new(foot + new Vector3(0, 12.2f, 0), 0.85f, 0.85f, red), new(foot + new Vector3(0, 13.2f, 0), 0.02f, 0.02f, Shade(red, -0.2f))], 10, crease: 30);
        }

        void Ship(Vector3 at)
        {
            Color wood = new(0.42f, 0.27f, 0.17f), sail = new(0.97f, 0.93f, 0.84f);
            s.Tube([new(at, 1.5f, 0.4f, Shade(wood, -0.3f)), new(at + new Vector3(0, 0.9f, 0), 2.3f, 0.7f, wood)], 8, crease: 30);
            s.Bar(at + new Vector3(0, 0.9f, 0), at + new Vector3(0, 5.6f, 0), 0.07f, 0.07f, wood);
            // The corners of both sails run the same way round, which is why the second one names
            // its top before its outer corner.
            s.Plate([at + new Vector3(0.1f, 1.4f, 0), at + new Vector3(2, 1.7f, 0.3f), at + new Vector3(0.1f, 5.4f, 0)], sail, bulge: 0.2f);
            s.Plate([at + new Vector3(-0.1f, 1.4f, 0), at + new Vector3(-0.1f, 4.6f, 0), at + new Vector3(-1.9f, 1.6f, 0.3f)], Shade(sail, -0.1f), bulge: 0.2f);
        }
    }

    /// <summary>A round stone platform with a half circle of columns and banners behind it.</summary>
    public static Sculptor Dais(ArtRule rule)
    {
        var (stone, cloth, metal) = (rule.Color("stone", "#8D90A0"), rule.Color("cloth", "#8A3B4A"), rule.Color("metal", "#D9B45A"));
        var s = new Sculptor();
        // Every step begins below the top of the next wider one, -0.18 against -0.14 and -0.4
        // against -0.28, so no gap shows between them. The widest goes down to the floor at -0.66.
        Step(-0.18f, 3.2f, 0);
        Step(-0.4f, 4.1f, -0.14f);
        Step(-0.66f, 5.2f, -0.28f);
        s.Tube([new(new(0, -0.7f, 0), 60, 60, Shade(stone, -0.62f)), new(new(0, -0.66f, 0), 60, 60, Shade(stone, -0.62f))], 16, crease: 30);
        // Inlaid rings
        foreach (var (wide, color) in new[] { (2.5f, metal), (2.36f, Shade(stone, 0.12f)), (1.1f, metal), (1, Shade(stone, 0.2f)) })
            s.Tube(
            [
                new(new(0, 0.002f + (2.6f - wide) * 0.004f, 0), wide, wide, color),
                new(new(0, 0.006f + (2.6f - wide) * 0.004f, 0), wide, wide, color),
            ], 16, open: 1, crease: 30);
        const int Columns = 7;
        for (int i = 0; i < Columns; i++)
        {
            // Runs from 0.94 to 2.06 half turns, a little more than a half circle. The middle
            // column, at 1.5, stands straight behind the figure.
            float angle = MathF.PI * (0.94f + i * 1.12f / (Columns - 1));
            var foot = new Vector3(MathF.Cos(angle) * 5.9f, -0.66f, MathF.Sin(angle) * 5.9f);
            Column(foot);
            if (i == Columns - 1) continue;
            // Half of the columns' spacing: 0.56 is half of 1.12, and both have to change together
            // for banners to hang in the middle of the gaps.
            float half = angle + MathF.PI * 0.56f / (Columns - 1);
            Banner(new(MathF.Cos(half) * 6.3f, 0, MathF.Sin(half) * 6.3f), half);
        }
        return s;

        void Step(float low, float wide, float top) => s.Tube(
        [
            new(new Vector3(0, low, 0), wide, wide, Shade(stone, -0.35f)),
            new(new(0, top - 0.05f, 0), wide, wide, Shade(stone, -0.12f)),
            new(new(0, top, 0), wide - 0.06f, wide - 0.06f, Shade(stone, 0.06f)),
        ], 20, crease: 35);

        void Column(Vector3 foot)
        {
            // The parts are stacked by fixed heights: the base ends at 0.32 where the shaft
            // starts, and the shaft runs 0.1 into the metal capital, which carries the top slab
            // from 4.75 on.
            s.Box(foot + new Vector3(0, 0.16f, 0), new(0.9f, 0.32f, 0.9f), Shade(stone, -0.15f));
            s.Tube(
            [
                new(foot + new Vector3(0, 0.32f, 0), 0.33f, 0.33f, Shade(stone, -0.2f)),
                new(foot + new Vector3(0, 4.6f, 0), 0.27f, 0.27f, Shade(stone, 0.05f)),
            ], 9, open: 3);
            s.Tube([new(foot + new Vector3(0, 4.5f, 0), 0.3f, 0.3f, metal), new(foot + new Vector3(0, 4.75f, 0), 0.46f, 0.46f, metal)], 8, crease: 30);
            s.Box(foot + new Vector3(0, 4.9f, 0), new(1, 0.3f, 1), Shade(stone, 0.05f));
        }

        void Banner(Vector3 at, float angle)
        {
            // The side vector is the tangent of the circle at this angle, so the cloth turns its
            // face to the middle of the platform.
            Vector3 side = new(-MathF.Sin(angle), 0, MathF.Cos(angle)), up = Vector3.UnitY;
            s.Bar(at + up * 4 - side * 1.1f, at + up * 4 + side * 1.1f, 0.04f, 0.04f, metal);
            s.Plate(
            [
                at + up * 4 - side * 0.75f, at + up * 4 + side * 0.75f, at + up * 1.2f + side * 0.75f, at + up * 0.7f,
                at + up * 1.2f - side * 0.75f,
            ], cloth, middle: Shade(cloth, 0.25f));
            // Moved 0.06 towards the middle of the platform, so that the emblem stands out from
            // the front of the cloth.
            s.Ball(at + up * 2.7f - Geo.Normalized(at with { Y = 0 }) * 0.06f, new(0.22f, 0.22f, 0.05f), metal, Shade(metal, 0.3f), sides: 6, rows: 3);
        }
    }
}
