/*
 * Models standing stones, a column, a gate, a statue and a pedestal, and also jump stones, fences
 * and walls. The private methods build around a local origin and need solid.Place set beforehand.
 * The public ones take points on the map, ask the ground for heights and set Place themselves.
 * Most pieces begin below zero so that uneven ground does not show their open underside, and
 * stacked parts meet because one's foot is the other's top.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>What is hewn or built of stone, and fences.</summary>
sealed partial class Things
{
    void Menhir(Color color, Dice dice)
    {
        var stone = dice.Near(Color.FromHex("8F9490"), 0.1f);
        // The squeeze of 0.55 makes a slab about half as deep as it is wide.
        solid.Round(default, 6, new(1, 0.55f), 0.25f,
            new(-0.4f, 0.85f, Solid.Shade(stone, -0.4f)),
            new(1.4f, 0.8f, stone),
            new(2.9f, 0.55f, Solid.Shade(stone, 0.08f)),
            new(3.3f, 0, Solid.Shade(stone, 0.18f)));
    }

    void Column(Color color, Dice dice)
    {
        solid.Box(new(0, -0.3f, 0), new(1.5f, 0.7f, 1.5f), Stone);
        solid.Round(new(0, 0.4f, 0), 10,
            new Turn(0, 0.56f, Solid.Shade(Stone, -0.1f)),
            new(0.2f, 0.5f, Solid.Shade(Stone, 0.1f)),
            new(4.4f, 0.42f, Solid.Shade(Stone, 0.15f)),
            new(4.7f, 0.6f, Stone));
        // The shaft's foot at 0.4 and its last ring at 4.7 add up to 5.1, where this slab begins.
        solid.Box(new(0, 5.1f, 0), new(1.4f, 0.35f, 1.4f), Solid.Shade(Stone, 0.15f));
    }

    /// <summary>A gate across x; one walks through along z.</summary>
    void Arch(Color color, Dice dice)
    {
        foreach (float x in (ReadOnlySpan<float>)[-3.4f, 3.4f])
        {
            solid.Box(new(x, -0.4f, 0), new(1.8f, 5.4f, 1.8f), Stone, 0.3f);
            solid.Box(new(x, 5, 0), new(2.3f, 0.4f, 2.3f), Solid.Shade(Stone, 0.15f));
            solid.Box(new(x, 5.4f, 0), new(2, 1.6f, 2), color, 0.2f, 0.05f);
        }
        const int parts = 6;
        for (int i = 0; i < parts; i++)
        {
            // A half sine from pillar to pillar: the ends are at height 3.6 and the middle, k = 3,
            // at 4.8. The pillars' inner sides are at 2.5, so ends at 2.6 are hidden in them.
            Vector3 P(int k) => new(-2.6f + 5.2f * k / parts, 3.6f + MathF.Sin(MathF.PI * k / parts) * 1.2f, 0);
            solid.Beam(P(i), P(i + 1), 1.4f, 0.8f, Solid.Shade(Stone, i % 2 * 0.08f));
        }
    }

    void Statue(Color color, Dice dice)
    {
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
        // Begins 0.1 below the end of the raised arm, so that the two join.
        solid.Round(new(0.95f, 4.8f, 0.2f), 6, new Turn(0, 0.12f, Gold), new(0.25f, 0.3f, Gold), new(0.5f, 0, Solid.Shade(Gold, 0.4f)));
    }

    void Pedestal(Color color, Dice dice)
    {
        solid.Box(new(0, -0.3f, 0), new(2.8f, 0.55f, 2.8f), Solid.Shade(Stone, -0.1f));
        // The foot at 0.25 plus this height gives PedestalHeight - 0.15, and the slab above adds
        // the rest: the top lies exactly at PedestalHeight, whatever its value above 0.4.
        solid.Box(new(0, 0.25f, 0), new(2.1f, PedestalHeight - 0.4f, 2.1f), Stone);
        solid.Box(new(0, PedestalHeight - 0.15f, 0), new(2.4f, 0.15f, 2.4f), Solid.Shade(Stone, 0.15f));
        solid.Box(new(0, 0.42f, 1.07f), new(1.2f, 0.36f, 0.06f), Gold);
    }

    /// <summary>A flat stone whose golden marks tell where a jump leads.</summary>
    public void JumpStone(Vector2 at, Vector2 to)
    {
        var way = to - at;
        // Atan2 with X first gives the yaw that turns local +z towards the target: for a way of
        // (1, 0) it is 90 degrees. Equal points give 0.
        solid.Place = Solid.At(ground.FloorAt(at.X, at.Y), MathF.Atan2(way.X, way.Y) * Geo.ToDegrees);
        solid.Round(default, 14,
            new Turn(-0.3f, 1.4f, Solid.Shade(Stone, -0.3f)),
            new(0.05f, 1.35f, Stone), new(0.05f, 1.35f, Stone),
            new(0.05f, 0, Solid.Shade(Stone, 0.2f)));
        for (int i = 0; i < 3; i++)
        {
            // Three arrowheads, one behind the other, with tips towards +z. They float at 0.07,
            // which is 0.02 above the stone, so that the two do not flicker.
            float z = i * 0.5f - 0.55f;
            foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.6f])
            {
                Span<Vector3> arm = [new(0, 0.07f, z + 0.4f), new(0, 0.07f, z + 0.15f), new(x, 0.07f, z - 0.25f), new(x, 0.07f, z)];
                // The right arm mirrors the left, so its corners are reversed to make it face
                // upwards, too.
                if (x > 0) arm.Reverse();
                solid.Face(Gold, arm);
            }
        }
    }

    public void Fence(Vector2 from, Vector2 to)
    {
        // The points below are already world positions. Setting Place also begins a new thing in
        // Solid, so the fence is not counted with what was built before it.
        solid.Place = Matrix4x4.Identity;
        // Parts are about 2 long and at least one: a length of 7 gives 3.5, rounded to 4 parts of
        // 1.75 with five posts.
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
                // Each rail runs between the ground heights of its two posts and so follows a
                // slope.
                solid.Beam(last + up, next + up, 0.08f, 0.14f, Solid.Shade(Wood, 0.1f));
            }
            last = next;
        }

        void Post(Vector3 at) => solid.Box(at - new Vector3(0, 0.2f, 0), new(0.2f, 1.3f, 0.2f), Wood, 0.3f, 0.8f);
    }

    /// <summary>A wall of stone with a coping.</summary>
    public void Wall(Vector2 from, Vector2 to, float height)
    {
        var way = to - from;
        var middle = (from + to) / 2;
        // Height is taken at the middle only and the wall stays level; its foot 0.8 deeper covers
        // ground that falls away by up to that much.
        solid.Place = Solid.At(ground.On(middle.X, middle.Y), MathF.Atan2(way.X, way.Y) * Geo.ToDegrees);
        // 0.4 longer at each end, so that walls meeting at a corner overlap; a way of 10 gives
        // 10.8, and 11.1 for the coping.
        solid.Box(new(0, -0.8f, 0), new(1.2f, height + 0.8f, way.Length() + 0.8f), Stone, 0.35f);
        solid.Box(new(0, height, 0), new(1.5f, 0.25f, way.Length() + 1.1f), Solid.Shade(Stone, 0.15f));
    }
}
