using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>A map seen from above, drawn by its own triangles: the shadows on the ground, and the picture for the player's map.</summary>
sealed class MapPaint(MapSource map, MapGround ground)
{
    /// <summary>Points for each cell.</summary>
    const int Fine = 4, Picture = 3;

    /// <summary>Where the sun stands, as a direction towards it.</summary>
    public Vector3 Sun { get; init; }

    /// <summary>What covers the ground, for its shader: paving, bare soil, what kind of it, and how much sun comes through.</summary>
    public byte[] Cover(IEnumerable<Solid> solids)
    {
        var whole = ground.Whole;
        int width = (int)(whole.Width * Fine), height = (int)(whole.Height * Fine);
        float[] dark = new float[width * height];
        foreach (var solid in solids)
            solid.Each((a, b, c) =>
            {
                Span<Vector2> p = [Fall(a.Position), Fall(b.Position), Fall(c.Position)];
                Fill(p, width, height, (i, _, _) => dark[i] = 1);
            });
        for (int i = 0; i < 2; i++) Soften(dark, width, height, 2);

        var points = new Color32[width * height];
        Parallel.For(0, height, row =>
        {
            for (int column = 0; column < width; column++)
            {
                float x = whole.X + (column + 0.5f) / Fine, y = whole.Y + (row + 0.5f) / Fine;
                // Paving reaches below the stones of a quay and the boards of a bridge.
                float paved = ground.Cover(x, y, MapGround.IsBuilt) / Math.Max(0.01f, 1 - ground.Cover(x, y, MapGround.IsWet));
                var (bare, kind) = ground.Growth(x, y);
                points[row * width + column] = new Color(paved, bare, kind, 1 - dark[row * width + column]);
            }
        });
        return new Texture(width, height, points).EncodePng();

        // Where the shadow of a point falls on level ground.
        Vector2 Fall(Vector3 p)
        {
            float up = Math.Max(0, p.Y - MapGround.Level);
            return new((p.X - Sun.X / Sun.Y * up - whole.X) * Fine, (p.Z - Sun.Z / Sun.Y * up - whole.Y) * Fine);
        }
    }

    /// <summary>The map as the player sees it in windows: north is up.</summary>
    public byte[] FromAbove(IEnumerable<Solid> solids, Func<float, float, Color> land)
    {
        int width = map.Width * Picture, height = map.Height * Picture;
        var colors = new Color32[width * height];
        float[] high = new float[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                high[y * width + x] = ground.HeightAt((x + 0.5f) / Picture, (y + 0.5f) / Picture);
                colors[y * width + x] = land((x + 0.5f) / Picture, (y + 0.5f) / Picture);
            }
        });
        foreach (var solid in solids)
            solid.Each((a, b, c) =>
            {
                Span<Vector2> p = [Flat(a.Position), Flat(b.Position), Flat(c.Position)];
                float light = 0.62f + 0.45f * Math.Max(0, Vector3.Dot(a.Normal, Geo.Normalized(Sun)));
                Color color = a.Color;
                Fill(p, width, height, (i, u, v) =>
                {
                    float at = a.Position.Y + (b.Position.Y - a.Position.Y) * u + (c.Position.Y - a.Position.Y) * v;
                    if (at < high[i]) return;
                    high[i] = at;
                    colors[i] = new Color(color.R * light, color.G * light, color.B * light);
                });
            });
        return new Texture(width, height, colors).EncodePng();

        static Vector2 Flat(Vector3 p) => new(p.X * Picture, p.Z * Picture);
    }

    /// <summary>Visits the points inside a triangle with their share of its second and third corner.</summary>
    static void Fill(ReadOnlySpan<Vector2> p, int width, int height, Action<int, float, float> point)
    {
        Vector2 ab = p[1] - p[0], ac = p[2] - p[0];
        float area = ab.X * ac.Y - ab.Y * ac.X;
        if (Math.Abs(area) < 1e-5f) return;
        var low = Vector2.Min(p[0], Vector2.Min(p[1], p[2]));
        var top = Vector2.Max(p[0], Vector2.Max(p[1], p[2]));
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)top.Y); y++)
            for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)top.X); x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) - p[0];
                float u = (at.X * ac.Y - at.Y * ac.X) / area, v = (ab.X * at.Y - ab.Y * at.X) / area;
                if (u >= 0 && v >= 0 && u + v <= 1) point(y * width + x, u, v);
            }
    }

    static void Soften(float[] points, int width, int height, int reach)
    {
        Blur(height, width, width, 1);
        Blur(width, height, 1, width);

        void Blur(int lines, int length, int line, int step) => Parallel.For(0, lines, i =>
        {
            float[] old = new float[length];
            for (int k = 0; k < length; k++) old[k] = points[i * line + k * step];
            float sum = 0;
            for (int k = -reach; k < length; k++)
            {
                if (k + reach < length) sum += old[k + reach];
                if (k - reach - 1 >= 0) sum -= old[k - reach - 1];
                if (k >= 0) points[i * line + k * step] = sum / (2 * reach + 1);
            }
        });
    }

    /// <summary>A tile with the grain of grass, paving stones and sand, and with the unevenness of their edges: the same for every map.</summary>
    public static byte[] Grain => grain.Value;
    static readonly Lazy<byte[]> grain = new(DrawGrain);

    static byte[] DrawGrain()
    {
        const int size = 512, stones = 11;
        var points = new Color32[size * size];
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                float u = x / (float)size, v = y / (float)size;
                float grass = Noise.Tiled(u, v, 12, 1) * 0.3f + Strokes(u, v, 90, 22, 2) * 0.35f + Strokes(u + v * 0.5f, v, 120, 30, 8) * 0.35f;
                float sand = Noise.Tiled(u, v, 30, 3) * 0.5f + Noise.Tiled(u, v, 90, 4) * 0.5f;
                points[y * size + x] = new Color(grass, Stone(u, v), sand, Noise.Tiled(u, v, 9, 5) * 0.6f + Noise.Tiled(u, v, 26, 6) * 0.4f);
            }
        });
        return new Texture(size, size, points).EncodePng();

        // Longer one way than the other, as blades are.
        static float Strokes(float u, float v, int across, int along, int seed)
        {
            float x = u * across, y = v * along;
            int cx = (int)x, cy = (int)y;
            float fx = x - cx, fy = y - cy;
            float At(int dx, int dy) => Noise.At((cx + dx) % across * 3 + seed * 97, (cy + dy) % along * 7 + seed * 13);
            return (At(0, 0) * (1 - fx) + At(1, 0) * fx) * (1 - fy) + (At(0, 1) * (1 - fx) + At(1, 1) * fx) * fy;
        }

        // Each place belongs to the nearest of some scattered points; the joints run where two are equally near.
        static float Stone(float u, float v)
        {
            float x = u * stones, y = v * stones, first = 9, second = 9, shade = 0;
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    int cx = (int)x + dx, cy = (int)y + dy, wx = (cx + stones) % stones, wy = (cy + stones) % stones;
                    float px = cx + 0.5f + (Noise.At(wx * 7 + 1, wy * 3) - 0.5f) * 0.55f, py = cy + 0.5f + (Noise.At(wx * 5, wy * 11 + 2) - 0.5f) * 0.55f;
                    float far = MathF.Sqrt((px - x) * (px - x) + (py - y) * (py - y));
                    if (far < first) (second, first, shade) = (first, far, Noise.At(wx * 17, wy * 13));
                    else if (far < second) second = far;
                }
            float joint = Math.Clamp((second - first) * 5.5f, 0, 1);
            return joint * (0.62f + 0.38f * shade);
        }
    }
}
