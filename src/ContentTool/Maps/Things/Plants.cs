/*
 * Builds plants and stones from low turned shapes and adds their triangles to the shared Solid. A
 * public method first fixes the spot, through Stand or, for reeds, by setting solid.Place itself,
 * and then adds shapes in local units around a foot at zero. Stand also leaves the depth of the
 * trunk's foot in the field root, which holds only until the next Stand, so Pine and the trunks
 * must come after the Stand of their own tree. Crown and Pine mark the current place as crowned,
 * which Solid.MarkTallThings reads later.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>What grows, and what lies about: trees, bushes, grass, flowers, stones.</summary>
sealed class Plants(Solid solid, MapGround ground)
{
    static readonly Color Bark = Color.FromHex("7A5A3E"), Stone = Color.FromHex("9A958C");

    /// <summary>The colours of this map's leaves, chosen by chance for each tree.</summary>
    public Color[] Leaves { get; init; } = [Color.FromHex("6FA146"), Color.FromHex("5E9440"), Color.FromHex("86AE4C")];
    public Color Needles { get; init; } = Color.FromHex("3F7350");

    // Where a trunk begins: on a steep hill it reaches the ground on the lower side, too.
    float root;

    void Stand(float x, float y, float yaw = 0, float scale = 1)
    {
        const float thick = 0.45f, sunk = 0.3f;
        var place = ground.On(x, y);
        solid.Place = Solid.At(place, yaw, scale);
        float wide = thick * scale, lowest = place.Y;
        foreach (float dx in (ReadOnlySpan<float>)[-wide, wide])
            foreach (float dy in (ReadOnlySpan<float>)[-wide, wide]) lowest = Math.Min(lowest, ground.HeightAt(x + dx, y + dy));
        // Divided by the scale because Place multiplies by it again: with scale 2 and ground 0.5
        // lower at one corner, root is -0.25 - 0.3 = -0.55, or 1.1 down in the world. As lowest
        // starts at place.Y, root is at most -0.3, which keeps the trunk's rings in rising order.
        root = (lowest - place.Y) / scale - sunk;
    }

    /// <summary>
    /// Needs a place set before, since HasCrown marks the latest one; a second crown at the same
    /// place changes nothing there. The last ring has radius zero and closes the top, while the
    /// underside stays open.
    /// </summary>
    void Crown(Vector3 center, float radius, Color color, int sides, float rough = 0.18f)
    {
        solid.HasCrown();
        solid.Round(center, sides, new(1, 1), rough,
            new(-radius * 0.72f, radius * 0.45f, Solid.Shade(color, -0.42f)),
            new(-radius * 0.35f, radius * 0.93f, Solid.Shade(color, -0.24f)),
            new(radius * 0.25f, radius * 0.96f, color),
            new(radius * 0.7f, radius * 0.6f, Solid.Shade(color, 0.12f)),
            new(radius * 0.92f, 0, Solid.Shade(color, 0.2f)));
    }

    public void Tree(float x, float y, float scale = 1)
    {
        // The dice come from the position, so the look hangs on the spot and not on the order of
        // planting.
        var dice = new Dice(x, y);
        Stand(x, y, dice.Between(0, 360), scale * dice.Between(0.85f, 1.2f));
        var leaf = dice.Near(dice.Of(Leaves), 0.1f);
        solid.Round(default, 6, new Turn(root, 0.48f, Solid.Shade(Bark, -0.3f)), new(0.5f, 0.3f, Bark), new(2.6f, 0.22f, Bark));
        Crown(new(0, 3.9f, 0), 1.75f, leaf, 8);
        Crown(new(0.95f, 3.3f, 0.5f), 1.1f, Solid.Shade(leaf, -0.06f), 6);
        Crown(new(-0.8f, 3.1f, -0.7f), 1.05f, Solid.Shade(leaf, 0.05f), 6);
    }

    /// <summary>A plainer one for the woods.</summary>
    public void WoodTree(float x, float y, Dice dice)
    {
        Stand(x, y, dice.Between(0, 360), dice.Between(0.95f, 1.5f));
        if (dice.Chance(0.45f))
        {
            Pine(dice);
            return;
        }
        // Cheap because woods hold many: 8 triangles for the trunk and 49 for the one crown,
        // against 164 in Tree.
        solid.Round(default, 4, new Turn(root, 0.35f, Solid.Shade(Bark, -0.35f)), new(2.2f, 0.2f, Bark));
        Crown(new(0, 3.4f, 0), 1.9f, dice.Near(dice.Of(Leaves), 0.12f), 7, 0.25f);
    }

    public void PineTree(float x, float y, float scale = 1)
    {
        var dice = new Dice(x, y);
        Stand(x, y, dice.Between(0, 360), scale * dice.Between(0.85f, 1.25f));
        Pine(dice);
    }

    void Pine(Dice dice)
    {
        solid.HasCrown();
        var green = dice.Near(Needles, 0.12f);
        solid.Round(default, 4, new Turn(root, 0.28f, Solid.Shade(Bark, -0.35f)), new(1.3f, 0.2f, Bark));
        // The cones span 1 to 3.2, 2.35 to 4.35 and 3.7 to 5.5, so each tip reaches into the next
        // cone and no gap shows the missing trunk.
        for (int i = 0; i < 3; i++)
            solid.Round(new(0, 1 + i * 1.35f, 0), 7, Vector2.One, 0.2f,
                new Turn(0, 1.7f - i * 0.42f, Solid.Shade(green, -0.35f)),
                new Turn(2.2f - i * 0.2f, 0, Solid.Shade(green, 0.12f + i * 0.05f)));
    }

    public void Bush(float x, float y, float scale = 1)
    {
        var dice = new Dice(x, y);
        Stand(x, y, dice.Between(0, 360), scale * dice.Between(0.8f, 1.2f));
        var leaf = dice.Near(dice.Of(Leaves), 0.1f);
        // Without a trunk root is not needed: the lowest rings lie at -0.09 and -0.06, just under
        // the foot.
        Crown(new(0, 0.45f, 0), 0.75f, leaf, 7);
        Crown(new(0.6f, 0.3f, 0.2f), 0.5f, Solid.Shade(leaf, 0.06f), 6);
    }

    public void Rock(float x, float y, float size)
    {
        var dice = new Dice(x, y);
        Stand(x, y, dice.Between(0, 360), size);
        var color = dice.Near(Stone, 0.1f);
        // The squeeze narrows the stone along its local z only; the yaw from Stand turns that side
        // about.
        solid.Round(default, 6, new(1, dice.Between(0.6f, 1)), 0.35f, new(-0.4f, 1.02f, Solid.Shade(color, -0.4f)), new(0.35f, 0.92f, Solid.Shade(color, -0.12f)),
            new(0.8f, 0.55f, color), new(0.92f, 0, Solid.Shade(color, 0.16f)));
    }

    public void Reed(float x, float y, Dice dice)
    {
        // Measured from the water and not from the ground, so Stand is left out and the field root
        // keeps its old value; the root in the loop is a local.
        solid.Place = Solid.At(new(x, MapGround.WaterLevel - 0.3f, y), dice.Between(0, 360), dice.Between(0.8f, 1.3f));
        for (int i = 0; i < 4; i++)
        {
            // Whole-number % and / put the four blades on the corners of a 0.3 by 0.25 patch,
            // leaning from -0.15 to 0.15.
            Vector3 root = new(i % 2 * 0.3f, 0, i / 2 * 0.25f), tip = root + new Vector3(0.1f * i - 0.15f, 1.5f + i % 3 * 0.2f, 0.1f);
            solid.Leaf(root - new Vector3(0.05f, 0, 0), tip, root + new Vector3(0.05f, 0, 0), Color.FromHex("54743C"), Color.FromHex("A9B866"));
        }
    }
}
