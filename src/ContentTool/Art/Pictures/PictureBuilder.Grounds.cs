/*
 * Makes pictures from the values of an ArtRule: a landscape, a repeating ground tile, soft light,
 * a tint along the edges and a plain colour. Each method reads size and colours, computes the
 * pixels through Painter.Each and returns the painter as a Picture. Only Background goes on after
 * that, with People, which draws models over the landscape; this order matters because Each
 * overwrites whatever the painter held.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

// What lies behind other things, and soft light.
static partial class PictureBuilder
{
    /// <summary>Hills before a sky, by a number that chooses their form; somebody may stand on the last one. Wide windows show all of it.</summary>
    static Picture Background(ArtRule rule)
    {
        var (width, height) = rule.Size(1387, 640);
        var painter = new Painter(width, height);
        var (top, low, land) = (rule.Color("sky", "#2B4A78"), rule.Color("horizon", "#F2B77A"), rule.Color("land", "#16242E"));
        float form = rule.Number("form", 1);
        var sun = new Vector2(width * (0.3f + Noise.At(form, 3) * 0.4f), height * 0.6f);
        float Ridge(float x, int hill)
        {
            // Hill 0 is the farthest. The base lines lie at 0.52, 0.40, 0.28 and 0.16 of the
            // height; broad waves and then small bumps are added, both denser on nearer hills.
            float ground = height * (0.52f - hill * 0.12f)
                + (Noise.Smooth(x / width * (3 + hill * 2) + form * 17 + hill * 5, hill) - 0.5f) * height * 0.2f
                + (Noise.Smooth(x / width * (14 + hill * 9) + form * 7, hill + 9) - 0.5f) * height * 0.035f;
            if (hill < 2) return ground;
            // Firs stand on the nearer hills.
            float place = x * (0.05f - hill * 0.006f);
            // Each whole number of place is one fir: the fraction forms a triangle with its tip at
            // 0.5 that covers about 0.59 of the slot, and the whole part picks one height for the
            // entire tree. On hill 3 a slot is 1 / 0.032, about 31 pixels.
            return ground + MathF.Max(0, 1 - MathF.Abs(place % 1 - 0.5f) * 3.4f) * Noise.Smooth(MathF.Floor(place) * 1.7f, 31 + hill) * height * 0.055f;
        }
        float[][] ridges = new float[4][];
        // A ridge depends on x alone, so it is computed once per column instead of once per pixel.
        for (int hill = 0; hill < 4; hill++) ridges[hill] = [.. Enumerable.Range(0, width).Select(x => Ridge(x + 0.5f, hill))];
        painter.Each(p =>
        {
            // The pure horizon colour lies at a third of the height, the pure sky colour at the
            // top.
            var color = Color.Lerp(low, top, p.Y / height * 1.5f - 0.5f);
            float far = (p - sun).Length() / height;
            // A glow that fades with distance, plus a solid disc with a radius of 0.055 heights.
            color = Color.Lerp(color, new(1, 0.97f, 0.86f), Math.Clamp(MathF.Exp(-far * 6) * 0.8f + (far < 0.055f ? 1 : 0), 0, 1));
            if (p.Y > height * 0.55f)
            {
                // Long clouds, lit from below.
                float drift = p.X / width * 0.45f + form * 0.13f;
                float cloud = Noise.Tiled(drift % 1, p.Y / height * 2.6f % 1, 7, 40) * 0.62f + Noise.Tiled(drift * 2 % 1, p.Y / height * 5 % 1, 9, 41) * 0.38f;
                // The second factor lets clouds fade in between 0.55 and 0.675 of the height, so
                // they have no hard lower border. They cover the sky by 0.6 at most.
                float thick = Math.Clamp((cloud - 0.5f) * 2.4f, 0, 0.6f) * Math.Clamp((p.Y / height - 0.55f) * 8, 0, 1);
                color = Color.Lerp(color, Color.Lerp(low, Color.White, 0.45f), thick);
            }
            // Runs from far to near, and each hill replaces the colour before it, so the nearest
            // one that reaches this height wins.
            for (int hill = 0; hill < 4; hill++)
            {
                float ridge = ridges[hill][(int)p.X];
                if (p.Y >= ridge) continue;
                // Far hills have more of the sky's colour.
                color = Color.Lerp(Color.Lerp(low, land, 0.38f + hill * 0.2f), land, Math.Clamp((ridge - p.Y) / height * (1.2f + hill * 0.8f), 0, 1));
            }
            return color.WithAlpha(1);
        });
        People(painter, rule);
        return new(painter);
    }

    /// <summary>"who" names models with pose, held things, place, height and direction: character/101:cool:weapon/sword@R:300:420:150</summary>
    static void People(Painter painter, ArtRule rule)
    {
        foreach (string entry in rule.Text("who").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split(':');
            // Empty parts count too, so an entry without a thing still needs its colon:
            // model:clip::300:420:150.
            if (parts.Length != 6 || !int.TryParse(parts[3], out int x) || !int.TryParse(parts[4], out int tall) || !int.TryParse(parts[5], out int yaw))
                throw rule.Wrong("\"who\" is written model:clip:thing@hand:x:height:yaw");
            var drawing = new ModelPainter();
            var model = rule.Model(parts[0]);
            var pose = drawing.Add(model, parts[1], 0.5f);
            Give(parts[2], drawing, rule, model, pose);
            // The area is 1.2 times as wide as tall and centred on x: 300 and 420 give 48 to 552.
            // Without a middle the model is fitted into it, so the size of 1 has no effect. Later
            // entries cover earlier ones.
            drawing.Draw(painter, new(yaw, 4), null, 1, new(x - tall * 0.6f, painter.Height * 0.04f), new(x + tall * 0.6f, painter.Height * 0.04f + tall), 2.5f);
        }
    }

    /// <summary>A tile for the ground that fits to itself on all sides.</summary>
    static Picture Ground(ArtRule rule)
    {
        var (width, height) = rule.Size(128, 128);
        var painter = new Painter(width, height);
        var (color, spots) = (rule.Color("colour", "#5E8C4A"), rule.Color("spots", "#4A7440"));
        float grain = rule.Number("grain", 8);
        painter.Each(p =>
        {
            var (u, v) = (p.X / width, p.Y / height);
            // The grain is cut to a whole number before it is multiplied, so 8.5 gives 8 and 24,
            // and each layer gets a whole count.
            float rough = Noise.Tiled(u, v, (int)grain, 1) * 0.6f + Noise.Tiled(u, v, (int)grain * 3, 2) * 0.4f;
            return Shade(Color.Lerp(color, spots, Math.Clamp((rough - 0.35f) * 2.2f, 0, 1)), (Noise.Tiled(u, v, (int)grain * 6, 3) - 0.5f) * 0.12f).WithAlpha(1);
        });
        return new(painter, ("wrap", "Repeat"));
    }

    /// <summary>Soft light for effects: a spot, or a ring when a hollow part is given.</summary>
    static Picture Glow(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var (color, hollow) = (rule.Color("colour", "#FFFFFF"), rule.Number("hollow", 0));
        float radius = Math.Min(width, height) / 2f;
        painter.Each(p =>
        {
            float r = (p - painter.Center).Length() / radius;
            // With a hollow of 0.6 the light is full at 0.6 of the radius and gone at 0.2 and at
            // 1. Without one it falls from the middle to the edge of the shorter side.
            float light = hollow > 0 ? Math.Clamp(1 - Math.Abs(r - hollow) / (1 - hollow), 0, 1) : Math.Clamp(1 - r, 0, 1);
            // The curve is flat at both ends, so neither the brightest place nor the outer border
            // shows a crease.
            return color.WithAlpha(color.A * light * light * (3 - 2 * light));
        });
        return new(painter);
    }

    /// <summary>A colour that grows from the middle towards all four edges.</summary>
    static Picture Rim(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Each(p =>
        {
            var edge = Vector2.Abs(p / new Vector2(width, height) * 2 - Vector2.One);
            // The sixth power keeps the inside almost clear: halfway to one edge gives about 0.01,
            // the middle of an edge 0.8, and a corner 1.6, cut to 1.
            float light = Math.Clamp((MathF.Pow(edge.X, 6) + MathF.Pow(edge.Y, 6)) * 0.8f, 0, 1);
            return color.WithAlpha(color.A * light);
        });
        return new(painter);
    }

    /// <summary>
    /// One colour throughout. Each sets pixels without blending, so the colour's own alpha reaches
    /// the picture unchanged.
    /// </summary>
    static Picture Plain(ArtRule rule)
    {
        var (width, height) = rule.Size(8, 8);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Each(_ => color);
        return new(painter);
    }
}
