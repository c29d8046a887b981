/*
 * Builds small scenery such as lamps, carts, boats and arches out of boxes, beams, turned profiles
 * and flat faces, all drawn into one shared Solid. Find turns a name into a builder and the size
 * of the square it blocks; Put then sets the Solid's Place and runs the builder, which draws
 * around its own origin with y up. Place is shared state: it holds until the next call sets it, so
 * a builder run without Put would draw at the last thing's spot. JumpStone, Fence and Wall stand
 * outside the name list and set Place themselves.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Single things that a map's lines place by name, each with the square of cells that it blocks.</summary>
sealed class Things(Solid solid, MapGround ground, Plants plants)
{
    /// <summary>
    /// One signature for all builders lets Find return any of them, though many need neither the
    /// tint nor the dice.
    /// </summary>
    public delegate void Build(Color color, Dice dice);

    /// <summary>
    /// Common palette; builders derive their lights and shadows from it with Solid.Shade, so a
    /// change here reaches many things at once.
    /// </summary>
    static readonly Color Wood = Color.FromHex("9B7148"), Dark = Color.FromHex("5E432E"), Stone = Color.FromHex("B9B1A2"), Iron = Color.FromHex("3C4248"),
        Canvas = Color.FromHex("F4ECDA"), Gold = Color.FromHex("F2C85A"), Water = Color.FromHex("5FB4C4");

    /// <summary>
    /// Blocks is the side of the square in cells. With 0 a thing blocks nothing, which keeps the
    /// way through the arch open. An unknown name gives null, and the caller has to deal with it.
    /// </summary>
    public (Build Build, float Blocks)? Find(string name) => name switch
    {
        "lamp" => (Lamp, 1), "well" => (Well, 3), "fountain" => (Fountain, 7), "stall" => (Stall, 3), "barrels" => (Barrels, 2), "crates" => (Crates, 2),
        "bench" => (Bench, 0), "cart" => (Cart, 3), "sign" => (Sign, 1), "lighthouse" => (Lighthouse, 7), "windmill" => (Windmill, 7), "stone" => (Menhir, 2),
        "tent" => (Tent, 5), "column" => (Column, 2), "brazier" => (Brazier, 1), "banner" => (Banner, 1), "boat" => (Boat, 2), "ship" => (Ship, 0),
        "planter" => (Planter, 1), "campfire" => (Campfire, 2), "hay" => (Hay, 2), "arch" => (Arch, 0), "nets" => (Nets, 2), "statue" => (Statue, 3), "pedestal" => (Pedestal, 3),
        _ => null,
    };

    /// <summary>
    /// The map's y becomes the model's z, as height takes y. A thing afloat takes the higher of the
    /// water level and the ground plus a quarter of its scale, so at scale 2 it lies at least 0.5
    /// above the ground.
    /// </summary>
    public void Put(Build build, float x, float y, float yaw, float scale, Color color, bool afloat)
    {
        // A boat on the beach lies on its keel.
        solid.Place = Solid.At(afloat ? new(x, Math.Max(MapGround.WaterLevel, ground.HeightAt(x, y) + 0.25f * scale), y) : ground.FloorAt(x, y), yaw, scale);
        // The dice get nothing but the position, so variation depends on where a thing stands and
        // not on the order of building.
        build(color, new Dice(x, y));
    }

    void Lamp(Color color, Dice dice)
    {
        // A Turn is a height, a radius and a colour, listed from the foot up. The first height is
        // below zero, here and in most builders, so that the foot stays buried on uneven ground.
        // The pole ends at 3, where the lamp's glass begins.
        solid.Round(default, 6, new Turn(-0.2f, 0.22f, Iron), new(0.35f, 0.2f, Iron), new(0.45f, 0.08f, Iron), new(3, 0.06f, Iron));
        solid.Box(new(0, 3, 0), new(0.42f, 0.55f, 0.42f), Color.FromHex("FFE9A8"), -0.1f, 1.25f);
        solid.Box(new(0, 3.55f, 0), new(0.66f, 0.3f, 0.66f), Iron, 0, 0.15f);
    }

    void Well(Color color, Dice dice)
    {
        // One profile makes a hollow body: it climbs the outside to 0.9, crosses the rim inwards
        // from 1.1 to 0.85, goes on to the water's edge at 0.5 and closes at radius 0. Where a
        // height and radius repeat in another colour, the colour changes at that edge instead of
        // running over the next stretch.
        solid.Round(default, 10,
            new Turn(-0.3f, 1.15f, Solid.Shade(Stone, -0.35f)),
            new(0.9f, 1.1f, Stone),
            new(0.9f, 1.1f, Solid.Shade(Stone, 0.15f)),
            new(0.9f, 0.85f, Solid.Shade(Stone, 0.1f)),
            new(0.9f, 0.85f, Solid.Shade(Stone, -0.3f)),
            new(0.5f, 0.85f, Solid.Shade(Stone, -0.6f)),
            new(0.5f, 0.85f, Water), new(0.5f, 0, Water));
        // The posts stand on the rim, which reaches from 0.85 to 1.1, and end at 2.7, just inside
        // the roof that starts at 2.65.
        foreach (float x in (ReadOnlySpan<float>)[-1, 1]) solid.Box(new(x, 0.8f, 0), new(0.16f, 1.9f, 0.16f), Dark);
        solid.Beam(new(-1.1f, 2.1f, 0), new(1.1f, 2.1f, 0), 0.14f, 0.14f, Wood);
        Roof(2.6f, 1.7f, 2.65f, 0.75f, color);
    }

    /// <summary>A little gable over the middle: length along x, width along z.</summary>
    void Roof(float length, float width, float at, float rise, Color color)
    {
        float x = length / 2, z = width / 2;
        // The corners of a face run counterclockwise as seen from the side that is to be visible.
        // The two slopes therefore start from opposite ends.
        solid.Fade(Solid.Shade(color, -0.15f), color, new(-x, at, z), new(x, at, z), new(x, at + rise, 0), new(-x, at + rise, 0));
        solid.Fade(Solid.Shade(color, -0.15f), color, new(x, at, -z), new(-x, at, -z), new(-x, at + rise, 0), new(x, at + rise, 0));
        foreach (float s in (ReadOnlySpan<float>)[-1, 1])
        {
            Span<Vector3> end = [new(s * x, at, -z), new(s * x, at + rise, 0), new(s * x, at, z)];
            // The list is right for the gable at +x. Mirrored to -x it would face inwards, so its
            // order is turned round.
            if (s < 0) end.Reverse();
            solid.Face(Solid.Shade(color, -0.25f), end);
        }
        // Closes the roof from below, as the slopes face only up and out.
        solid.Face(Solid.Shade(color, -0.5f), new(-x, at, -z), new(x, at, -z), new(x, at, z), new(-x, at, z));
    }

    /// <summary>
    /// The water lies at 0.8 of the height and 0.86 of the radius. For the fountain's lower basin,
    /// 3.1 wide and 0.75 high, that is a surface at 0.6 reaching out to 2.67.
    /// </summary>
    void Basin(float radius, float at, float height, int sides)
    {
        var rim = Solid.Shade(Stone, 0.2f);
        solid.Round(new(0, at, 0), sides,
            new Turn(-0.2f, radius * 0.94f, Solid.Shade(Stone, -0.35f)),
            new(height * 0.75f, radius * 0.94f, Stone),
            new(height * 0.75f, radius, rim),
            new(height, radius, rim), new(height, radius, rim),
            new(height, radius * 0.86f, rim),
            new(height, radius * 0.86f, Solid.Shade(Stone, -0.3f)),
            new(height * 0.8f, radius * 0.86f, Solid.Shade(Stone, -0.3f)),
            new(height * 0.8f, radius * 0.86f, Solid.Shade(Water, -0.1f)),
            new(height * 0.8f, 0, Solid.Shade(Water, 0.3f)));
    }

    void Fountain(Color color, Dice dice)
    {
        Basin(3.1f, 0, 0.75f, 12);
        solid.Round(default, 8, new Turn(0.4f, 0.6f, Solid.Shade(Stone, -0.2f)), new(0.9f, 0.34f, Stone), new(2, 0.3f, Stone));
        // Starts at 1.9, just below the top of the shaft at 2, so that the two join without a gap.
        // Its water lies at 2.22.
        Basin(1.35f, 1.9f, 0.4f, 10);
        solid.Round(new(0, 2.2f, 0), 6, new Turn(0, 0.2f, Stone), new(0.8f, 0.16f, Stone), new(1, 0.3f, Gold), new(1.3f, 0.2f, Gold), new(1.5f, 0, Gold));
        // Jets that fall back into the lower basin.
        for (int i = 0; i < 6; i++)
        {
            float angle = i * MathF.Tau / 6;
            Vector3 way = new(MathF.Cos(angle), 0, MathF.Sin(angle)), last = way * 1.1f + new Vector3(0, 2.25f, 0);
            for (int k = 1; k <= 3; k++)
            {
                // A falling curve in three pieces: the points lie at radius 1.46, 1.82 and 2.18
                // and at heights 2.22, 1.63 and 0.48. The last is under the lower water at 0.6, so
                // the jet ends out of sight. Changing either basin means checking these numbers
                // again.
                var next = way * (1.1f + k * 0.36f) + new Vector3(0, 2.25f + 0.25f * k - 0.28f * k * k, 0);
                solid.Beam(last, next, 0.09f, 0.09f, Color.FromHex("D8F3F6"));
                last = next;
            }
        }
    }

    void Stall(Color color, Dice dice)
    {
        // The front posts end at 2.3 and the back ones at 2.7, each just below the sloping cloth,
        // which is about 2.34 high over the front posts and 2.79 over the back.
        foreach (float x in (ReadOnlySpan<float>)[-1.5f, 1.5f])
            foreach (float z in (ReadOnlySpan<float>)[-1, 1]) solid.Box(new(x, -0.2f, z), new(0.13f, z > 0 ? 2.5f : 2.9f, 0.13f), Dark);
        solid.Box(new(0, 0, 0.75f), new(3, 0.95f, 0.7f), Wood, 0.3f);
        solid.Box(new(0, 0.95f, 0.75f), new(3.2f, 0.08f, 0.95f), Solid.Shade(Wood, 0.2f));
        const int stripes = 6;
        for (int i = 0; i < stripes; i++)
        {
            // Six stripes of 0.6 run from -1.8 to 1.8, which leaves the cloth 0.3 beyond the posts
            // on both sides.
            float x = -1.8f + i * 3.6f / stripes, w = 3.6f / stripes;
            var cloth = i % 2 == 0 ? color : Canvas;
            solid.Fade(Solid.Shade(cloth, -0.05f), cloth, new(x, 2.2f, 1.6f), new(x + w, 2.2f, 1.6f), new(x + w, 2.85f, -1.25f), new(x, 2.85f, -1.25f));
            solid.Face(Solid.Shade(cloth, -0.18f), new(x, 1.95f, 1.62f), new(x + w, 1.95f, 1.62f), new(x + w, 2.2f, 1.6f), new(x, 2.2f, 1.6f));
            solid.Face(Solid.Shade(cloth, -0.18f), new(x + w, 2.55f, -1.27f), new(x, 2.55f, -1.27f), new(x, 2.85f, -1.25f), new(x + w, 2.85f, -1.25f));
            // The underside is a face of its own with the corners the other way round, 0.03 below
            // the cloth so that the two don't coincide.
            solid.Face(Solid.Shade(cloth, -0.4f), new(x, 2.82f, -1.25f), new(x + w, 2.82f, -1.25f), new(x + w, 2.17f, 1.6f), new(x, 2.17f, 1.6f));
        }
        ReadOnlySpan<string> wares = ["E0503C", "F2A93B", "8DBB4B", "E9D6A0", "B5703F", "7C5FA0"];
        // Seven wares share six colours, so i % 6 brings the first one back for the last. They
        // alternate between two rows and sit at 1.02, a hair inside the counter, whose top is at
        // 1.03.
        for (int i = 0; i < 7; i++)
            solid.Round(new(-1.2f + i * 0.4f, 1.02f, 0.6f + i % 2 * 0.3f), 5,
                new Turn(0, 0.1f, Color.FromHex(wares[i % 6])),
                new(0.12f, 0.15f, Color.FromHex(wares[i % 6])),
                new(0.25f, 0, Solid.Shade(Color.FromHex(wares[i % 6]), 0.2f)));
    }

    /// <summary>
    /// The iron turns at 0.22 and 0.73 are the hoops. The lid starts at the edge at 0.95 and dips
    /// to 0.93 in the middle.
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
        // The band is 0.06 wider than the crate, so it stands out 0.03 on each side and its faces
        // don't coincide with the crate's.
        solid.Box(at + new Vector3(0, size * 0.42f, 0), new(size + 0.06f, size * 0.14f, size + 0.06f), Solid.Shade(wood, -0.25f));
    }

    void Crates(Color color, Dice dice)
    {
        Crate(new(-0.4f, 0, 0), 0.9f, dice.Near(Wood));
        Crate(new(0.5f, 0, 0.2f), 0.75f, dice.Near(Wood, 0.15f));
        // Rests on the first crate: its height of 0.9 is that crate's size, and the two have to
        // change together.
        Crate(new(-0.25f, 0.9f, 0.05f), 0.65f, dice.Near(Wood, 0.15f));
    }

    void Bench(Color color, Dice dice)
    {
        solid.Box(new(0, 0.4f, 0), new(1.8f, 0.1f, 0.5f), Wood);
        solid.Box(new(0, 0.65f, -0.25f), new(1.8f, 0.35f, 0.08f), Wood);
        // The legs are 0.42 high and the seat begins at 0.4, so they reach a little into it.
        foreach (float x in (ReadOnlySpan<float>)[-0.75f, 0.75f]) solid.Box(new(x, 0, 0), new(0.12f, 0.42f, 0.46f), Iron);
    }

    /// <summary>
    /// The wheel stands in the plane of y and z with its axle along x, and at is the hub. Eight
    /// beams form the rim, and every second corner gets a spoke, which makes four.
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
        // Hub height and radius are both 0.55, so the wheel just touches the ground.
        Wheel(new(-0.9f, 0.55f, -0.4f), 0.55f);
        Wheel(new(0.9f, 0.55f, -0.4f), 0.55f);
        // The shafts draw together and slope down to 0.15 at z = 2.8: the cart stands tipped with
        // nothing harnessed to it.
        foreach (float x in (ReadOnlySpan<float>)[-0.5f, 0.5f]) solid.Beam(new(x, 0.8f, 1), new(x * 0.7f, 0.15f, 2.8f), 0.09f, 0.09f, Dark);
        // Four sacks, two by two: i % 2 picks the side and the whole-number division i / 2 the
        // row, so i = 3 lies at x = 0.35, z = 0.3. They start at 1.1, a little inside the cart's
        // top at 1.15.
        for (int i = 0; i < 4; i++)
            solid.Round(new(-0.35f + i % 2 * 0.7f, 1.1f, -0.6f + i / 2 * 0.9f), 6,
                new Turn(0, 0.36f, Solid.Shade(Canvas, -0.25f)),
                new(0.3f, 0.38f, Canvas), new(0.55f, 0, Canvas));
    }

    void Sign(Color color, Dice dice)
    {
        solid.Box(new(0, -0.2f, 0), new(0.16f, 2.4f, 0.16f), Dark);
        // Both boards are set 0.1 forward, which brings them out in front of the post, and are
        // shifted to opposite sides.
        solid.Box(new(0.1f, 1.55f, 0.1f), new(1.4f, 0.36f, 0.08f), Wood);
        solid.Box(new(-0.15f, 1.05f, 0.1f), new(1.2f, 0.34f, 0.08f), Solid.Shade(Wood, 0.12f));
    }

    void Lighthouse(Color color, Dice dice)
    {
        solid.Round(default, 12,
            new Turn(-1, 4.2f, Solid.Shade(Stone, -0.35f)),
            new(1.2f, 3.9f, Stone),
            new(1.2f, 3.9f, Solid.Shade(Stone, 0.1f)),
            new(1.2f, 2.9f, Solid.Shade(Stone, 0.1f)));
        // Each band is 2.5 high and starts where the last one ended: the first narrows from 2.6 to
        // 2.4 and the next goes on from 2.4. The fifth ends at 13.7 with radius 1.6, and the
        // lantern is placed at that height, so another band means moving it and its railing.
        for (int i = 0; i < 5; i++)
        {
            var band = i % 2 == 0 ? Canvas : color;
            solid.Round(default, 12, new Turn(1.2f + i * 2.5f, 2.6f - i * 0.2f, Solid.Shade(band, -0.06f)), new(3.7f + i * 2.5f, 2.4f - i * 0.2f, band));
        }
        solid.Round(new(0, 13.7f, 0), 12, new Turn(0, 1.5f, Dark), new(0.3f, 2.2f, Iron), new(0.3f, 2.2f, Iron),
            new(0.3f, 1.2f, Iron), new(0.3f, 1.2f, Color.FromHex("FFE9A0")), new(2, 1.2f, Color.FromHex("FFF6D0")),
            new(2, 1.7f, Solid.Shade(color, -0.3f)), new(3.4f, 0, color));
        for (int i = 0; i < 12; i++)
        {
            float a = i * MathF.Tau / 12;
            // The railing stands on the gallery at 13.7 + 0.3 = 14, and its radius of 2.1 keeps it
            // inside the gallery's edge at 2.2.
            solid.Box(new(MathF.Cos(a) * 2.1f, 14, MathF.Sin(a) * 2.1f), new(0.08f, 0.8f, 0.08f), Iron);
        }
        solid.Box(new(0, 1.2f, 2.45f), new(1.3f, 2.2f, 0.35f), Dark);
    }

    void Windmill(Color color, Dice dice)
    {
        solid.Round(default, 8,
            new Turn(-0.5f, 3.3f, Solid.Shade(Stone, -0.35f)),
            new(1.5f, 3.1f, Stone),
            new(1.5f, 3, Solid.Shade(Canvas, -0.1f)),
            new(8, 2.1f, Canvas));
        solid.Round(new(0, 8, 0), 8, new Turn(-0.2f, 2.5f, Solid.Shade(color, -0.3f)), new(0.2f, 2.4f, color), new(2.3f, 0, Solid.Shade(color, 0.15f)));
        solid.Box(new(0, 0, 3), new(1.3f, 2.3f, 0.3f), Dark);
        // The hub lies 3 in front of the axis to keep the sails clear of the tower, which has a
        // radius of 3 at height 1.5 and narrows to 2.1 at 8.
        var hub = new Vector3(0, 7.6f, 3);
        solid.Beam(new(0, 7.6f, 1.5f), hub, 0.35f, 0.35f, Dark);
        for (int i = 0; i < 4; i++)
        {
            // The arms stand at 20, 110, 200 and 290 degrees. The last reaches lowest, with its
            // tip about 2.5 above the ground and so above the door's top at 2.3.
            float a = (20 + i * 90) * Geo.ToRadians;
            // side is way turned by a quarter within the plane of the sails, so each cloth hangs
            // on the same side of its arm and the wheel looks alike from arm to arm.
            Vector3 way = new(MathF.Cos(a), MathF.Sin(a), 0), side = new(-way.Y, way.X, 0);
            solid.Beam(hub, hub + way * 5.4f, 0.16f, 0.16f, Dark);
            Vector3 p = hub + way * 1.2f + new Vector3(0, 0, 0.06f), q = hub + way * 5.3f + new Vector3(0, 0, 0.06f);
            solid.Face(Canvas, p, q, q + side * 1.2f, p + side * 1.2f);
            solid.Face(Solid.Shade(Canvas, -0.3f), p + side * 1.2f, q + side * 1.2f, q, p);
            // Dividing by 3 for four battens puts the first and the last exactly on the ends of
            // the cloth.
            for (int k = 0; k < 4; k++) solid.Beam(Vector3.Lerp(p, q, k / 3f), Vector3.Lerp(p, q, k / 3f) + side * 1.25f, 0.07f, 0.07f, Dark);
        }
    }

    void Menhir(Color color, Dice dice)
    {
        // The tint is rolled once and shaded from there, so a single stone keeps to one hue from
        // foot to top.
        var stone = dice.Near(Color.FromHex("8F9490"), 0.1f);
        solid.Round(default, 6, new(1, 0.55f), 0.25f,
            new(-0.4f, 0.85f, Solid.Shade(stone, -0.4f)),
            new(1.4f, 0.8f, stone),
            new(2.9f, 0.55f, Solid.Shade(stone, 0.08f)),
            new(3.3f, 0, Solid.Shade(stone, 0.18f)));
    }

    void Tent(Color color, Dice dice)
    {
        // The roof alone is the tent, with its eaves almost on the ground. Its ridge runs along x,
        // so the entrance belongs on a gable: the dark triangle lies at 1.82, just in front of the
        // gable at 1.8.
        Roof(3.6f, 3.4f, 0.05f, 2.5f, color);
        solid.Face(Solid.Shade(Dark, -0.5f), new(1.82f, 0.05f, 0.6f), new(1.82f, 0.05f, -0.6f), new(1.82f, 1.8f, 0));
        // Seams and ropes.
        foreach (float x in (ReadOnlySpan<float>)[-1.78f, -0.6f, 0.6f, 1.78f])
            foreach (float z in (ReadOnlySpan<float>)[-1.72f, 1.72f])
            {
                // The seams run 0.02 outside the cloth, from the eaves to just above the ridge at
                // 2.55; exactly on the cloth they would partly sink into it.
                solid.Beam(new(x, 0.03f, z), new(x, 2.57f, 0), 0.08f, 0.05f, Solid.Shade(color, -0.4f));
                // Only the outer seams, at 1.78, get a rope. It is pegged further out, at about x
                // = 2.14 and z = 2.58.
                if (Math.Abs(x) > 1) solid.Beam(new(x, 1.2f, z / 2), new(x * 1.2f, 0, z * 1.5f), 0.04f, 0.04f, Solid.Shade(Dark, 0.5f));
            }
        solid.Beam(new(-2, 2.58f, 0), new(2, 2.58f, 0), 0.1f, 0.1f, Dark);
    }

    void Column(Color color, Dice dice)
    {
        // The parts stack without gaps: the base ends at -0.3 + 0.7 = 0.4, where the shaft starts,
        // and the shaft ends at 0.4 + 4.7 = 5.1, where the top slab lies.
        solid.Box(new(0, -0.3f, 0), new(1.5f, 0.7f, 1.5f), Stone);
        solid.Round(new(0, 0.4f, 0), 10,
            new Turn(0, 0.56f, Solid.Shade(Stone, -0.1f)),
            new(0.2f, 0.5f, Solid.Shade(Stone, 0.1f)),
            new(4.4f, 0.42f, Solid.Shade(Stone, 0.15f)),
            new(4.7f, 0.6f, Stone));
        solid.Box(new(0, 5.1f, 0), new(1.4f, 0.35f, 1.4f), Solid.Shade(Stone, 0.15f));
    }

    void Brazier(Color color, Dice dice)
    {
        solid.Round(default, 6, new Turn(-0.1f, 0.4f, Iron), new(0.1f, 0.12f, Iron), new(0.9f, 0.12f, Iron), new(1.3f, 0.5f, Iron),
            new(1.3f, 0.5f, Color.FromHex("FF8A2A")), new(1.25f, 0, Color.FromHex("FFD04A")));
        // Starts below the bowl's rim at 1.3, so that the flames rise out of the coals and don't
        // hover.
        Flames(new(0, 1.2f, 0), 1);
    }

    /// <summary>
    /// Every length, the second tongue's offset included, is multiplied by size, so the fire keeps
    /// its shape. The main tongue is as high as size says.
    /// </summary>
    void Flames(Vector3 at, float size)
    {
        solid.Round(at, 5,
            new Turn(0, 0.26f * size, Color.FromHex("FF7A20")),
            new(0.3f * size, 0.3f * size, Color.FromHex("FFA030")),
            new(1 * size, 0, Color.FromHex("FFE070")));
        solid.Round(at + new Vector3(0.18f, 0, 0.1f) * size, 4, new Turn(0, 0.14f * size, Color.FromHex("FF9A30")), new(0.65f * size, 0, Color.FromHex("FFE890")));
    }

    void Banner(Color color, Dice dice)
    {
        solid.Round(default, 6, new Turn(-0.2f, 0.1f, Dark), new(5, 0.07f, Wood), new(5.1f, 0.14f, Gold), new(5.35f, 0, Gold));
        solid.Beam(new(0, 4.7f, 0), new(1.5f, 4.7f, 0), 0.08f, 0.08f, Dark);
        // A face shows from one side only, so the cloth is made twice, 0.06 apart. The mark lies
        // at twice the cloth's z, which puts it in front on either side.
        foreach (float z in (ReadOnlySpan<float>)[0.03f, -0.03f])
        {
            Span<Vector3> cloth = [new(0.15f, 2.1f, z), new(0.8f, 1.6f, z), new(1.45f, 2.1f, z), new(1.45f, 4.65f, z), new(0.15f, 4.65f, z)];
            Span<Vector3> mark = [new(0.8f, 2.9f, z * 2), new(1.15f, 3.4f, z * 2), new(0.8f, 3.9f, z * 2), new(0.45f, 3.4f, z * 2)];
            // The corners are listed for the front. The back needs them reversed, or both layers
            // would face the same way.
            if (z < 0)
            {
                cloth.Reverse();
                mark.Reverse();
            }
            solid.Fade(Solid.Shade(color, -0.15f), color, cloth);
            solid.Face(Gold, mark);
        }
    }

    /// <summary>
    /// Length and width are half measures, as the ribs give them as shares from -1 to 1. Wide
    /// narrows the section and Lift raises its top edge: the ship's bow, with high = 1.7 and Lift =
    /// 0.35, comes to 1.7 + 0.35 * 1.7 * 1.6, about 2.65.
    /// </summary>
    void Hull(float length, float width, float low, float high, Color color, Color inside)
    {
        // Cross sections from the stern to the bow.
        ReadOnlySpan<(float At, float Wide, float Lift)> ribs = [(-1, 0.62f, 0.15f), (-0.55f, 0.95f, 0), (0.1f, 1, 0), (0.6f, 0.7f, 0.1f), (1, 0.02f, 0.35f)];
        // Each pass joins a rib to the next, so five ribs make four pieces on each side.
        for (int i = 0; i + 1 < ribs.Length; i++)
            foreach (float s in (ReadOnlySpan<float>)[-1, 1])
            {
                var (a, b) = (ribs[i], ribs[i + 1]);
                Vector3 Top((float At, float Wide, float Lift) r) => new(s * r.Wide * width, high + r.Lift * high * 1.6f, r.At * length);
                // The keel has 0.45 of the top's width and 0.92 of its length, so the sides flare
                // outwards and both ends lean.
                Vector3 Keel((float At, float Wide, float Lift) r) => new(s * r.Wide * width * 0.45f, low, r.At * length * 0.92f);
                // The sign of s mirrors the piece, which would turn its faces inside out, so the
                // other side lists its corners the other way round. Each side has an outer and an
                // inner face, because one looks into the open hull.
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
        // The stern board closes the gap at the first rib and repeats its numbers: 0.62 is its
        // width, 1.24 is 1 + 0.15 * 1.6, and 0.28 is 0.62 * 0.45 rounded. If that rib changes,
        // these have to follow.
        Vector3 left = new(-0.62f * width, high * 1.24f, -length), right = new(0.62f * width, high * 1.24f, -length);
        Vector3 lowRight = new(0.28f * width, low, -length * 0.92f), lowLeft = new(-0.28f * width, low, -length * 0.92f);
        solid.Fade(Solid.Shade(color, -0.3f), Solid.Shade(color, -0.1f), lowLeft, left, right, lowRight);
        solid.Face(inside, lowRight, right, left, lowLeft);
    }

    void Boat(Color color, Dice dice)
    {
        Hull(2.2f, 0.95f, -0.35f, 0.45f, color, Solid.Shade(Wood, 0.1f));
        // The floor covers the open hull just above its origin, narrowing towards the bow at +z
        // like the ribs.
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
        solid.Box(new(0, 1, -5), new(3, 1.7f, 2.6f), Solid.Shade(Wood, 0.15f));
        // The mast rises from 0.8 to 12.4. The yards at 9.6 and 3.4, the sail and the stays all
        // take their place from it, at z = 0.6 or a little before it.
        solid.Round(new(0, 0.8f, 0.6f), 6, new Turn(0, 0.22f, Dark), new(11, 0.12f, Wood), new(11.6f, 0, Wood));
        solid.Beam(new(-3.4f, 9.6f, 0.6f), new(3.4f, 9.6f, 0.6f), 0.2f, 0.2f, Dark);
        solid.Beam(new(-3, 3.4f, 1), new(3, 3.4f, 1), 0.16f, 0.16f, Dark);
        // A sail that the wind fills.
        const int rows = 4;
        for (int i = 0; i < rows; i++)
        {
            float a = (float)i / rows, b = (i + 1f) / rows;
            // t runs up the sail from 0 to 1 and s across it from -1 to 1. The sine is 0 at both
            // yards and 1 halfway, so the cloth bulges from z = 0.85 to 1.95 at a height of 6.45.
            Vector3 P(float t, float s) => new(s * (3 + 0.3f * t), 3.4f + 6.1f * t, 0.85f + MathF.Sin(t * MathF.PI) * 1.1f);
            var cloth = i is 1 or 2 ? Canvas : Solid.Shade(Canvas, -0.05f);
            solid.Face(cloth, P(a, -1), P(a, 1), P(b, 1), P(b, -1));
            // The same strip with its corners reversed, a little darker, so that the sail is seen
            // from behind as well.
            solid.Face(Solid.Shade(cloth, -0.15f), P(b, -1), P(b, 1), P(a, 1), P(a, -1));
        }
        solid.Beam(new(0, 11, 0.6f), new(0, 2.5f, 7.2f), 0.05f, 0.05f, Dark);
        solid.Beam(new(0, 11, 0.6f), new(0, 2.6f, -6.8f), 0.05f, 0.05f, Dark);
        solid.Face(Color.FromHex("D2483C"), new(0, 11.5f, 0.6f), new(0, 10.7f, 0.6f), new(0, 11.1f, -1.4f));
        solid.Face(Color.FromHex("D2483C"), new(0, 11.1f, -1.4f), new(0, 10.7f, 0.6f), new(0, 11.5f, 0.6f));
    }

    void Planter(Color color, Dice dice)
    {
        solid.Box(default, new(1.3f, 0.55f, 1.3f), Solid.Shade(Stone, 0.05f), 0.3f, 1.08f);
        solid.Round(new(0, 0.5f, 0), 7, Vector2.One, 0.15f,
            new Turn(0, 0.6f, Solid.Shade(plants.Leaves[0], -0.3f)),
            new Turn(0.35f, 0.66f, plants.Leaves[0]),
            new Turn(0.75f, 0, Solid.Shade(plants.Leaves[0], 0.15f)));
        for (int i = 0; i < 6; i++)
        {
            float a = i * MathF.Tau / 6;
            // The flowers sit half inside the bush, whose radius shrinks from about 0.58 to 0.31
            // over their height; further in they would vanish. They alone carry the tint.
            solid.Box(new(MathF.Cos(a) * 0.42f, 0.9f, MathF.Sin(a) * 0.42f), new(0.2f, 0.16f, 0.2f), color, 0.1f, 0.6f);
        }
    }

    void Campfire(Color color, Dice dice)
    {
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7;
            // Each stone rolls a shade of its own, unlike the menhir with its single roll.
            solid.Box(new(MathF.Cos(a) * 0.75f, -0.05f, MathF.Sin(a) * 0.75f), new(0.36f, 0.28f, 0.36f), dice.Near(Stone, 0.2f), 0.3f, 0.7f);
        }
        for (int i = 0; i < 3; i++)
        {
            float a = i * MathF.Tau / 3;
            // The upper end lies 0.15 beyond the middle on the far side, so the three logs lean
            // across each other.
            solid.Beam(new(MathF.Cos(a) * 0.5f, 0.05f, MathF.Sin(a) * 0.5f), new(-MathF.Cos(a) * 0.15f, 0.55f, -MathF.Sin(a) * 0.15f), 0.15f, 0.15f, Dark);
        }
        Flames(new(0, 0.15f, 0), 1.2f);
    }

    void Hay(Color color, Dice dice) =>
        solid.Round(default, 9, Vector2.One, 0.1f,
            new Turn(-0.2f, 1.25f, Color.FromHex("A88538")),
            new Turn(0.7f, 1.3f, Color.FromHex("D7B355")),
            new Turn(1.6f, 0.8f, Color.FromHex("E6C76A")),
            new Turn(2.2f, 0, Color.FromHex("F0D884")));

    /// <summary>A gate across x; one walks through along z.</summary>
    void Arch(Color color, Dice dice)
    {
        // The pillars' inner faces are at 2.5 on either side, which leaves a passage 5 wide. Each
        // pillar ends at 5, its slab at 5.4 and the tinted cap at 7.
        foreach (float x in (ReadOnlySpan<float>)[-3.4f, 3.4f])
        {
            solid.Box(new(x, -0.4f, 0), new(1.8f, 5.4f, 1.8f), Stone, 0.3f);
            solid.Box(new(x, 5, 0), new(2.3f, 0.4f, 2.3f), Solid.Shade(Stone, 0.15f));
            solid.Box(new(x, 5.4f, 0), new(2, 1.6f, 2), color, 0.2f, 0.05f);
        }
        const int parts = 6;
        for (int i = 0; i < parts; i++)
        {
            // Neighbouring pieces share a point, so the curve has no gaps. It starts at x = -2.6,
            // which is 0.1 inside the pillar, at height 3.6, and is highest at k = 3 with 4.8.
            Vector3 P(int k) => new(-2.6f + 5.2f * k / parts, 3.6f + MathF.Sin(MathF.PI * k / parts) * 1.2f, 0);
            solid.Beam(P(i), P(i + 1), 1.4f, 0.8f, Solid.Shade(Stone, i % 2 * 0.08f));
        }
    }

    void Nets(Color color, Dice dice)
    {
        foreach (float x in (ReadOnlySpan<float>)[-1.3f, 1.3f]) solid.Box(new(x, -0.2f, 0), new(0.13f, 2.2f, 0.13f), Dark);
        solid.Beam(new(-1.4f, 1.95f, 0), new(1.4f, 1.95f, 0), 0.1f, 0.1f, Wood);
        // The strands are 0.3 apart at the top and 0.25 at the bottom, and they lean forward, so
        // the net hangs gathered.
        for (int i = 0; i < 9; i++) solid.Beam(new(-1.2f + i * 0.3f, 1.9f, 0.05f), new(-1 + i * 0.25f, 0.5f, 0.25f), 0.035f, 0.035f, Color.FromHex("8C9A86"));
        for (int i = 0; i < 4; i++) solid.Beam(new(-1.15f, 1.6f - i * 0.32f, 0.1f), new(1.1f, 1.6f - i * 0.32f, 0.12f), 0.035f, 0.035f, Color.FromHex("8C9A86"));
    }

    void Statue(Color color, Dice dice)
    {
        // Base, block and figure meet at 0.5 and 2, and the figure ends at 4.9.
        solid.Box(new(0, -0.3f, 0), new(2.6f, 0.8f, 2.6f), Stone);
        solid.Box(new(0, 0.5f, 0), new(1.7f, 1.5f, 1.7f), Solid.Shade(Stone, 0.1f));
        var bronze = Color.FromHex("6FA08E");
        solid.Round(new(0, 2, 0), 7,
            new Turn(0, 0.7f, Solid.Shade(bronze, -0.3f)),
            new(1.2f, 0.36f, bronze), new(1.9f, 0.5f, bronze), new(2.2f, 0.2f, bronze),
            new(2.35f, 0.26f, Solid.Shade(bronze, 0.1f)),
            new(2.65f, 0.26f, Solid.Shade(bronze, 0.15f)),
            new(2.9f, 0, Solid.Shade(bronze, 0.2f)));
        solid.Beam(new(0.4f, 3.7f, 0), new(0.95f, 4.9f, 0.2f), 0.2f, 0.2f, bronze);
        // Begins at 4.8, a little below the end of the raised arm at 4.9, so that the hand seems
        // to hold it.
        solid.Round(new(0.95f, 4.8f, 0.2f), 6, new Turn(0, 0.12f, Gold), new(0.25f, 0.3f, Gold), new(0.5f, 0, Solid.Shade(Gold, 0.4f)));
    }

    /// <summary>How high somebody stands on a pedestal.</summary>
    public const float PedestalHeight = 1.1f;

    void Pedestal(Color color, Dice dice)
    {
        solid.Box(new(0, -0.3f, 0), new(2.8f, 0.55f, 2.8f), Solid.Shade(Stone, -0.1f));
        // Height follows from the constant: the block starts at 0.25 and ends at PedestalHeight -
        // 0.15, where the slab of 0.15 brings the top to exactly 1.1. Change the constant and
        // somebody placed at that height still stands on the stone.
        solid.Box(new(0, 0.25f, 0), new(2.1f, PedestalHeight - 0.4f, 2.1f), Stone);
        solid.Box(new(0, PedestalHeight - 0.15f, 0), new(2.4f, 0.15f, 2.4f), Solid.Shade(Stone, 0.15f));
        // The plate's centre is at 1.07 and the block's face at 1.05, so it is sunk in a little
        // and stands out 0.05.
        solid.Box(new(0, 0.42f, 1.07f), new(1.2f, 0.36f, 0.06f), Gold);
    }

    /// <summary>A flat stone whose golden marks tell where a jump leads.</summary>
    public void JumpStone(Vector2 at, Vector2 to)
    {
        var way = to - at;
        // The angle is measured from the map's y axis, hence X before Y: a way of (0, 1) gives 0
        // and (1, 0) gives 90 degrees. The marks below point along +z and so turn towards the
        // target.
        solid.Place = Solid.At(ground.FloorAt(at.X, at.Y), MathF.Atan2(way.X, way.Y) * Geo.ToDegrees);
        solid.Round(default, 14,
            new Turn(-0.3f, 1.4f, Solid.Shade(Stone, -0.3f)),
            new(0.05f, 1.35f, Stone), new(0.05f, 1.35f, Stone),
            new(0.05f, 0, Solid.Shade(Stone, 0.2f)));
        for (int i = 0; i < 3; i++)
        {
            // Three arrowheads in a row, at -0.55, -0.05 and 0.45; the foremost tip reaches 0.85,
            // well within the stone's radius of 1.35.
            float z = i * 0.5f - 0.55f;
            foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.6f])
            {
                // One arm of the arrowhead, 0.02 above the stone so that the gold isn't swallowed.
                // The order suits the arm at -x; its mirror image has to be reversed to face up.
                Span<Vector3> arm = [new(0, 0.07f, z + 0.4f), new(0, 0.07f, z + 0.15f), new(x, 0.07f, z - 0.25f), new(x, 0.07f, z)];
                if (x > 0) arm.Reverse();
                solid.Face(Gold, arm);
            }
        }
    }

    public void Fence(Vector2 from, Vector2 to)
    {
        // Posts and rails are given in the map's own coordinates, so the place left by an earlier
        // thing has to be cleared first.
        solid.Place = Matrix4x4.Identity;
        // Posts stand about 2 apart: a length of 7 gives 3.5, rounded to 4 parts and so 5 posts.
        // At least one part keeps the division below from dividing by zero when both ends
        // coincide.
        int parts = Math.Max(1, (int)MathF.Round((to - from).Length() / 2));
        var last = ground.FloorAt(from.X, from.Y);
        Post(last);
        for (int i = 1; i <= parts; i++)
        {
            var p = Vector2.Lerp(from, to, (float)i / parts);
            var next = ground.FloorAt(p.X, p.Y);
            Post(next);
            for (int rail = 0; rail < 2; rail++)
            {
                var up = new Vector3(0, 0.45f + rail * 0.4f, 0);
                // The rails run from post to post at each one's own ground height, so the fence
                // follows a slope.
                solid.Beam(last + up, next + up, 0.08f, 0.14f, Solid.Shade(Wood, 0.1f));
            }
            last = next;
        }

        // Sunk by 0.2, so 1.1 of the post shows, above the upper rail at 0.85.
        void Post(Vector3 at) => solid.Box(at - new Vector3(0, 0.2f, 0), new(0.2f, 1.3f, 0.2f), Wood, 0.3f, 0.8f);
    }

    /// <summary>A wall of stone with a coping.</summary>
    public void Wall(Vector2 from, Vector2 to, float height)
    {
        var way = to - from;
        var middle = (from + to) / 2;
        // The wall is one straight box set at its middle, so height counts from the ground there
        // and the top stays level on a slope.
        solid.Place = Solid.At(ground.On(middle.X, middle.Y), MathF.Atan2(way.X, way.Y) * Geo.ToDegrees);
        // The foot goes 0.8 down to hide gaps where the ground falls away. The extra 0.8 of length
        // reaches 0.4 past each end, so that walls meeting at a corner overlap.
        solid.Box(new(0, -0.8f, 0), new(1.2f, height + 0.8f, way.Length() + 0.8f), Stone, 0.35f);
        // The coping stands out 0.15 beyond the wall on all sides.
        solid.Box(new(0, height, 0), new(1.5f, 0.25f, way.Length() + 1.1f), Solid.Shade(Stone, 0.15f));
    }
}
