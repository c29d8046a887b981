/*
 * Builds a map's props from boxes, beams, rings and flat faces. Find turns a name into a build
 * method and the size it blocks, and Put runs such a method at a place on the map. Put sets the
 * shared Solid's Place before it calls the method, so the numbers in the build methods are local
 * to the prop: y points up, 0 is the floor, and scale and yaw come from Place. Roof, Basin and
 * Flames are pieces that the build methods use more than once. The build methods share one
 * signature, so some leave color or dice unused.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Single things that a map's lines place by name, each with the square of cells that it blocks.</summary>
sealed partial class Things(Solid solid, MapGround ground, Plants plants)
{
    public delegate void Build(Color color, Dice dice);

    static readonly Color Wood = Color.FromHex("9B7148"), Dark = Color.FromHex("5E432E"), Stone = Color.FromHex("B9B1A2"), Iron = Color.FromHex("3C4248"),
        Canvas = Color.FromHex("F4ECDA"), Gold = Color.FromHex("F2C85A"), Water = Color.FromHex("5FB4C4");

    /// <summary>
    /// The match is exact, so "Lamp" finds nothing, and null tells that no prop has the name. A
    /// size of 0, as for bench, ship and arch, blocks no cell.
    /// </summary>
    public (Build Build, float Blocks)? Find(string name) => name switch
    {
        "lamp" => (Lamp, 1), "well" => (Well, 3), "fountain" => (Fountain, 7), "stall" => (Stall, 3), "barrels" => (Barrels, 2), "crates" => (Crates, 2),
        "bench" => (Bench, 0), "cart" => (Cart, 3), "sign" => (Sign, 1), "lighthouse" => (Lighthouse, 9), "windmill" => (Windmill, 7), "stone" => (Menhir, 2),
        "tent" => (Tent, 5), "column" => (Column, 2), "brazier" => (Brazier, 1), "banner" => (Banner, 1), "boat" => (Boat, 2), "ship" => (Ship, 0),
        "planter" => (Planter, 1), "campfire" => (Campfire, 2), "hay" => (Hay, 3), "arch" => (Arch, 0), "nets" => (Nets, 2), "statue" => (Statue, 3), "pedestal" => (Pedestal, 3),
        _ => null,
    };

    /// <summary>
    /// The map's y becomes z here, since y is height in the solid. Something afloat takes the
    /// higher of the water level and the ground plus a quarter of its scale: at scale 2, ground 1
    /// above the water puts it 1.5 above the water, while deep ground leaves it at the water level.
    /// </summary>
    public void Put(Build build, float x, float y, float yaw, float scale, Color color, bool afloat)
    {
        // A boat on the beach lies on its keel.
        solid.Place = Solid.At(afloat ? new(x, Math.Max(MapGround.WaterLevel, ground.HeightAt(x, y) + 0.25f * scale), y) : ground.FloorAt(x, y), yaw, scale);
        // The dice are made anew from the place, so one prop's rolls take nothing from another's.
        build(color, new Dice(x, y));
    }

    void Lamp(Color color, Dice dice)
    {
        // A turn gives height, radius and colour. The first one lies 0.2 below the floor, so that
        // uneven ground leaves no gap under the foot.
        solid.Round(default, 6, new Turn(-0.2f, 0.22f, Iron), new(0.35f, 0.2f, Iron), new(0.45f, 0.08f, Iron), new(3, 0.06f, Iron));
        solid.Box(new(0, 3, 0), new(0.42f, 0.55f, 0.42f), Color.FromHex("FFE9A8"), -0.1f, 1.25f);
        // A box is placed by the middle of its bottom: the glass starts at 3 and is 0.55 high, so
        // the cap starts at 3.55.
        solid.Box(new(0, 3.55f, 0), new(0.66f, 0.3f, 0.66f), Iron, 0, 0.15f);
    }

    void Well(Color color, Dice dice)
    {
        // The turns run up the outside, inwards over the rim at 0.9, down the inner wall to 0.5
        // and then to radius 0, which closes the water. Where height and radius repeat with
        // another colour, the new colour starts at a sharp edge.
        solid.Round(default, 10,
            new Turn(-0.3f, 1.15f, Solid.Shade(Stone, -0.35f)),
            new(0.9f, 1.1f, Stone),
            new(0.9f, 1.1f, Solid.Shade(Stone, 0.15f)),
            new(0.9f, 0.85f, Solid.Shade(Stone, 0.1f)),
            new(0.9f, 0.85f, Solid.Shade(Stone, -0.3f)),
            new(0.5f, 0.85f, Solid.Shade(Stone, -0.6f)),
            new(0.5f, 0.85f, Water), new(0.5f, 0, Water));
        // The posts stand in the rim, between the radii 0.85 and 1.1. They start 0.1 below its top
        // and end at 2.7, just inside the roof that begins at 2.65.
        foreach (float x in (ReadOnlySpan<float>)[-1, 1]) solid.Box(new(x, 0.8f, 0), new(0.16f, 1.9f, 0.16f), Dark);
        solid.Beam(new(-1.1f, 2.1f, 0), new(1.1f, 2.1f, 0), 0.14f, 0.14f, Wood);
        Roof(2.6f, 1.7f, 2.65f, 0.75f, color);
    }

    /// <summary>A little gable over the middle: length along x, width along z.</summary>
    void Roof(float length, float width, float at, float rise, Color color)
    {
        float x = length / 2, z = width / 2;
        // The order of the corners decides which way a face looks: here they run counter-clockwise
        // as seen from outside. The second slope is this one turned half round, so it needs no
        // reversal.
        solid.Fade(Solid.Shade(color, -0.15f), color, new(-x, at, z), new(x, at, z), new(x, at + rise, 0), new(-x, at + rise, 0));
        solid.Fade(Solid.Shade(color, -0.15f), color, new(x, at, -z), new(-x, at, -z), new(-x, at + rise, 0), new(x, at + rise, 0));
        foreach (float s in (ReadOnlySpan<float>)[-1, 1])
        {
            Span<Vector3> end = [new(s * x, at, -z), new(s * x, at + rise, 0), new(s * x, at, z)];
            // Mirroring the gable to -x also turns the order of its corners, so it is reversed to
            // keep looking outwards.
            if (s < 0) end.Reverse();
            solid.Face(Solid.Shade(color, -0.25f), end);
        }
        // The underside looks down, for whoever stands below the roof.
        solid.Face(Solid.Shade(color, -0.5f), new(-x, at, -z), new(x, at, -z), new(x, at, z), new(-x, at, z));
    }

    /// <summary>
    /// The radius is that of the rim, which juts out over a wall of 0.94 of it; the inner wall has
    /// 0.86. Water stands at 0.8 of the height, so the fountain's lower basin, 0.75 high, has it at
    /// 0.6.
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
        // The column starts at 0.4, below the lower water at 0.6, and ends at 2 inside the upper
        // basin, whose foot reaches down to 1.7. So neither end shows.
        solid.Round(default, 8, new Turn(0.4f, 0.6f, Solid.Shade(Stone, -0.2f)), new(0.9f, 0.34f, Stone), new(2, 0.3f, Stone));
        Basin(1.35f, 1.9f, 0.4f, 10);
        solid.Round(new(0, 2.2f, 0), 6, new Turn(0, 0.2f, Stone), new(0.8f, 0.16f, Stone), new(1, 0.3f, Gold), new(1.3f, 0.2f, Gold), new(1.5f, 0, Gold));
        // Jets that fall back into the lower basin.
        for (int i = 0; i < 6; i++)
        {
            float angle = i * MathF.Tau / 6;
            Vector3 way = new(MathF.Cos(angle), 0, MathF.Sin(angle)), last = way * 1.1f + new Vector3(0, 2.25f, 0);
            for (int k = 1; k <= 3; k++)
            {
                // Three straight pieces stand for a falling curve. The heights are 2.22, 1.63 and
                // 0.48 at 1.46, 1.82 and 2.18 from the middle, so the last one ends below the
                // lower water at 0.6 and well inside its rim.
                var next = way * (1.1f + k * 0.36f) + new Vector3(0, 2.25f + 0.25f * k - 0.28f * k * k, 0);
                solid.Beam(last, next, 0.09f, 0.09f, Color.FromHex("D8F3F6"));
                last = next;
            }
        }
    }

    void Bench(Color color, Dice dice)
    {
        solid.Box(new(0, 0.4f, 0), new(1.8f, 0.1f, 0.5f), Wood);
        solid.Box(new(0, 0.65f, -0.25f), new(1.8f, 0.35f, 0.08f), Wood);
        // The legs are 0.42 high and the seat starts at 0.4, so they reach into it without a gap.
        foreach (float x in (ReadOnlySpan<float>)[-0.75f, 0.75f]) solid.Box(new(x, 0, 0), new(0.12f, 0.42f, 0.46f), Iron);
    }

    void Sign(Color color, Dice dice)
    {
        solid.Box(new(0, -0.2f, 0), new(0.16f, 2.4f, 0.16f), Dark);
        // The boards' backs lie at z 0.06 and the post's front at 0.08, so the boards sink into
        // the post instead of floating before it.
        solid.Box(new(0.1f, 1.55f, 0.1f), new(1.4f, 0.36f, 0.08f), Wood);
        solid.Box(new(-0.15f, 1.05f, 0.1f), new(1.2f, 0.34f, 0.08f), Solid.Shade(Wood, 0.12f));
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
        var hub = new Vector3(0, 7.6f, 3);
        // The axle starts inside the tower and carries the hub out to z 3, where the sails have
        // room to stand clear of the wall.
        solid.Beam(new(0, 7.6f, 1.5f), hub, 0.35f, 0.35f, Dark);
        for (int i = 0; i < 4; i++)
        {
            float a = (20 + i * 90) * Geo.ToRadians;
            // The side is the arm's direction turned by a quarter, so each sail lies on the same
            // hand of its arm. The arms point to 20, 110, 200 and 290 degrees; the last reaches
            // lowest, to about 2.5 above the floor.
            Vector3 way = new(MathF.Cos(a), MathF.Sin(a), 0), side = new(-way.Y, way.X, 0);
            solid.Beam(hub, hub + way * 5.4f, 0.16f, 0.16f, Dark);
            Vector3 p = hub + way * 1.2f + new Vector3(0, 0, 0.06f), q = hub + way * 5.3f + new Vector3(0, 0, 0.06f);
            solid.Face(Canvas, p, q, q + side * 1.2f, p + side * 1.2f);
            // The same sail with its corners in reverse order, darker, since a face shows from one
            // side.
            solid.Face(Solid.Shade(Canvas, -0.3f), p + side * 1.2f, q + side * 1.2f, q, p);
            // Dividing by 3 puts the four slats at 0, 1/3, 2/3 and 1, so the first and last lie on
            // the sail's ends.
            for (int k = 0; k < 4; k++) solid.Beam(Vector3.Lerp(p, q, k / 3f), Vector3.Lerp(p, q, k / 3f) + side * 1.25f, 0.07f, 0.07f, Dark);
        }
    }

    void Tent(Color color, Dice dice)
    {
        Roof(3.6f, 3.4f, 0.05f, 2.5f, color);
        // The dark entrance lies at 1.82, just before the gable at 1.8; in one plane the two would
        // flicker.
        solid.Face(Solid.Shade(Dark, -0.5f), new(1.82f, 0.05f, 0.6f), new(1.82f, 0.05f, -0.6f), new(1.82f, 1.8f, 0));
        // Seams and ropes.
        foreach (float x in (ReadOnlySpan<float>)[-1.78f, -0.6f, 0.6f, 1.78f])
            foreach (float z in (ReadOnlySpan<float>)[-1.72f, 1.72f])
            {
                solid.Beam(new(x, 0.03f, z), new(x, 2.57f, 0), 0.08f, 0.05f, Solid.Shade(color, -0.4f));
                // Only the outer seams, at 1.78, get ropes. A rope starts at 1.2, slightly under
                // the slope, which is about 1.29 high there, so it seems to come out of the cloth.
                if (Math.Abs(x) > 1) solid.Beam(new(x, 1.2f, z / 2), new(x * 1.2f, 0, z * 1.5f), 0.04f, 0.04f, Solid.Shade(Dark, 0.5f));
            }
        solid.Beam(new(-2, 2.58f, 0), new(2, 2.58f, 0), 0.1f, 0.1f, Dark);
    }

    void Brazier(Color color, Dice dice)
    {
        // The bowl's edge repeats in the colour of embers, which then sink to 1.25 in the middle.
        // The flames start at 1.2, below them.
        solid.Round(default, 6, new Turn(-0.1f, 0.4f, Iron), new(0.1f, 0.12f, Iron), new(0.9f, 0.12f, Iron), new(1.3f, 0.5f, Iron),
            new(1.3f, 0.5f, Color.FromHex("FF8A2A")), new(1.25f, 0, Color.FromHex("FFD04A")));
        Flames(new(0, 1.2f, 0), 1);
    }

    /// <summary>
    /// The size scales heights, radii and the smaller flame's offset alike, so the fire keeps its
    /// shape. At 1.2 the campfire's tip is 1.2 above its foot.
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
        // The cloth is drawn once for each side, with the corners reversed behind so that it looks
        // backwards. The mark lies at twice the cloth's z, and so before it on both sides.
        foreach (float z in (ReadOnlySpan<float>)[0.03f, -0.03f])
        {
            Span<Vector3> cloth = [new(0.15f, 2.1f, z), new(0.8f, 1.6f, z), new(1.45f, 2.1f, z), new(1.45f, 4.65f, z), new(0.15f, 4.65f, z)];
            Span<Vector3> mark = [new(0.8f, 2.9f, z * 2), new(1.15f, 3.4f, z * 2), new(0.8f, 3.9f, z * 2), new(0.45f, 3.4f, z * 2)];
            if (z < 0)
            {
                cloth.Reverse();
                mark.Reverse();
            }
            solid.Fade(Solid.Shade(color, -0.15f), color, cloth);
            solid.Face(Gold, mark);
        }
    }

    void Planter(Color color, Dice dice)
    {
        solid.Box(default, new(1.3f, 0.55f, 1.3f), Solid.Shade(Stone, 0.05f), 0.3f, 1.08f);
        // The bush takes the first of the plants' leaf colours, so that list must not be empty.
        solid.Round(new(0, 0.5f, 0), 7, Vector2.One, 0.15f,
            new Turn(0, 0.6f, Solid.Shade(plants.Leaves[0], -0.3f)),
            new Turn(0.35f, 0.66f, plants.Leaves[0]),
            new Turn(0.75f, 0, Solid.Shade(plants.Leaves[0], 0.15f)));
        for (int i = 0; i < 6; i++)
        {
            float a = i * MathF.Tau / 6;
            // At 0.42 from the middle the bush's surface is about 1.0 high, so flowers from 0.9 to
            // 1.06 are partly sunk in it.
            solid.Box(new(MathF.Cos(a) * 0.42f, 0.9f, MathF.Sin(a) * 0.42f), new(0.2f, 0.16f, 0.2f), color, 0.1f, 0.6f);
        }
    }

    void Campfire(Color color, Dice dice)
    {
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7;
            // Each stone rolls its own shade, and sits 0.05 deep so that it doesn't hover.
            solid.Box(new(MathF.Cos(a) * 0.75f, -0.05f, MathF.Sin(a) * 0.75f), new(0.36f, 0.28f, 0.36f), dice.Near(Stone, 0.2f), 0.3f, 0.7f);
        }
        for (int i = 0; i < 3; i++)
        {
            float a = i * MathF.Tau / 3;
            // Each log leans from 0.5 outside to 0.15 beyond the middle, so the three cross inside
            // the flames.
            solid.Beam(new(MathF.Cos(a) * 0.5f, 0.05f, MathF.Sin(a) * 0.5f), new(-MathF.Cos(a) * 0.15f, 0.55f, -MathF.Sin(a) * 0.15f), 0.15f, 0.15f, Dark);
        }
        Flames(new(0, 0.15f, 0), 1.2f);
    }

    /// <summary>How high somebody stands on a pedestal.</summary>
    public const float PedestalHeight = 1.1f;
}
