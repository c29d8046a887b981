using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>The land of a map: heights, and what covers it. It goes on beyond the grid, since one can see further than one can walk.</summary>
sealed class MapGround
{
    public const float Level = 2, Deck = Level + 0.06f, WaterLevel = 1.25f, Step = 2.5f, Beyond = 60;
    const float Bed = -0.9f;

    readonly MapSource map;
    readonly float[] heights;
    readonly int columns, rows;

    public MapGround(MapSource map, float roughness)
    {
        this.map = map;
        columns = (int)((map.Columns * MapSource.Tile + 2 * Beyond) / Step) + 1;
        rows = (int)((map.Lines * MapSource.Tile + 2 * Beyond) / Step) + 1;
        heights = new float[columns * rows];
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++) heights[y * columns + x] = Shape(x * Step - Beyond, y * Step - Beyond, roughness);
    }

    /// <summary>How much of the five by five cells around a point is covered so: a half on a straight edge, and corners come out round.</summary>
    public float Cover(float x, float y, Func<Soil, bool> kind)
    {
        float u = x / MapSource.Tile - 0.5f, v = y / MapSource.Tile - 0.5f;
        int cx = (int)MathF.Floor(u), cy = (int)MathF.Floor(v);
        float fx = u - cx, fy = v - cy;
        return (Is(0, 0) * (1 - fx) + Is(1, 0) * fx) * (1 - fy) + (Is(0, 1) * (1 - fx) + Is(1, 1) * fx) * fy;

        float Is(int dx, int dy) => kind(map[cx + dx, cy + dy]) ? 1 : 0;
    }

    /// <summary>How bare the ground is, and how green it is where it isn't, or else how sandy.</summary>
    public (float Bare, float Kind) Growth(float x, float y)
    {
        // What nobody has built has no straight edges.
        float wx = x + (Waves(x, y, 4, 5) - 0.5f) * 4, wy = y + (Waves(x, y, 4, 6) - 0.5f) * 4;
        float soft = Cover(wx, wy, s => s is Soil.Path or Soil.Sand), wet = Cover(wx, wy, IsWet);
        float bare = Math.Max(soft, Math.Min(1, wet * 2.2f));
        if (bare > 0.35f) return (bare, Math.Clamp((Cover(wx, wy, s => s == Soil.Sand) + wet) / Math.Max(0.01f, soft + wet), 0, 1));
        return (bare, Waves(x, y, 17, 7) * 0.7f + Cover(wx, wy, s => s is Soil.Woods or Soil.Meadow) * 0.45f);
    }

    public static bool IsWet(Soil soil) => soil is Soil.Water or Soil.Planks;
    public static bool IsBuilt(Soil soil) => soil is Soil.Paving or Soil.House;

    float Shape(float x, float y, float roughness)
    {
        // Where a bridge or a pier begins, the land is as high as its boards.
        float boards = Math.Min(2 * Cover(x, y, s => s == Soil.Planks), 1);
        float hills = (Waves(x, y, 38, 1) - 0.5f) * 0.7f * roughness * (1 - 0.7f * Cover(x, y, IsBuilt)) * (1 - boards);
        float height = Level + hills;
        if (Cover(x, y, IsWet) is > 0 and var wet)
        {
            // Masonry ends sharply at the water, its corners too; all else slopes down to it.
            bool quay = Cover(x, y, IsBuilt) > 0.2f || boards > 0.4f;
            float deep = quay ? Ease((wet - 0.78f) / 0.2f) : Ease((wet - 0.12f) / 0.85f);
            height += (Bed - height) * deep;
        }
        float rock = Cover(x, y, s => s == Soil.Rock);
        if (rock > 0.4f) height += Ease((rock - 0.45f) / 0.5f) * Math.Min(4.5f + Waves(x, y, 11, 2) * 5, Headroom(x, y));
        return height;
    }

    /// <summary>How high rocks may rise here. The camera of whoever walks to the south-west hangs above this place, and must not look out of the hill.</summary>
    float Headroom(float x, float y)
    {
        ReadOnlySpan<float> away = [2, 4.6f, 7.1f];
        foreach (float dx in away)
            foreach (float dy in away)
                if (map.At(x - dx, y - dy) is not (Soil.Rock or Soil.Woods or Soil.House or Soil.Water)) return 3.4f;
        return float.MaxValue;
    }

    static float Ease(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Soft noise from 0 to 1 with the given distance between its hills.</summary>
    public static float Waves(float x, float y, float size, int seed)
    {
        float u = x / size + 100, v = y / size + 100;
        int cx = (int)MathF.Floor(u), cy = (int)MathF.Floor(v);
        float fx = Ease(u - cx), fy = Ease(v - cy);
        float low = At(0, 0) + (At(1, 0) - At(0, 0)) * fx, high = At(0, 1) + (At(1, 1) - At(0, 1)) * fx;
        return low + (high - low) * fy;

        float At(int dx, int dy) => Noise.At((cx + dx) * 3 + seed * 101, (cy + dy) * 5 + seed * 57);
    }

    float Corner(int x, int y) => heights[Math.Clamp(y, 0, rows - 1) * columns + Math.Clamp(x, 0, columns - 1)];

    /// <summary>The height of the ground's mesh, which is cut into triangles along one diagonal.</summary>
    public float HeightAt(float x, float y)
    {
        float u = (x + Beyond) / Step, v = (y + Beyond) / Step;
        int cx = (int)MathF.Floor(u), cy = (int)MathF.Floor(v);
        float fx = u - cx, fy = v - cy;
        float a = Corner(cx, cy), b = Corner(cx, cy + 1), c = Corner(cx + 1, cy + 1), d = Corner(cx + 1, cy);
        return fy > fx ? a + (b - a) * fy + (c - b) * fx : a + (d - a) * fx + (c - d) * fy;
    }

    public Vector3 On(float x, float y) => new(x, HeightAt(x, y), y);

    /// <summary>Where one stands: on the boards where there are some.</summary>
    public Vector3 FloorAt(float x, float y) => map.At(x, y) == Soil.Planks ? new(x, Deck, y) : On(x, y);

    /// <summary>The ground of one piece of the map; the first texture coordinate runs over the whole map with its surroundings.</summary>
    public Mesh Piece(int x0, int y0, int squares, string name)
    {
        int width = Math.Min(squares, columns - 1 - x0), depth = Math.Min(squares, rows - 1 - y0);
        var vertices = new MeshVertex[(width + 1) * (depth + 1)];
        int[] indices = new int[width * depth * 6];
        for (int y = 0, i = 0; y <= depth; y++)
            for (int x = 0; x <= width; x++, i++)
            {
                int cx = x0 + x, cy = y0 + y;
                var normal = Geo.Normalized(new Vector3(Corner(cx - 1, cy) - Corner(cx + 1, cy), 2 * Step, Corner(cx, cy - 1) - Corner(cx, cy + 1)));
                vertices[i] = new(new(cx * Step - Beyond, Corner(cx, cy), cy * Step - Beyond), normal, new((float)cx / (columns - 1), (float)cy / (rows - 1)));
            }
        for (int y = 0, i = 0; y < depth; y++)
            for (int x = 0; x < width; x++, i += 6)
            {
                int a = y * (width + 1) + x, b = a + width + 1;
                (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) = (a, b, b + 1, a, b + 1, a + 1);
            }
        return new(vertices, indices) { Name = name };
    }

    public int PiecesX(int squares) => (columns - 2) / squares + 1;
    public int PiecesY(int squares) => (rows - 2) / squares + 1;
    /// <summary>The whole land with its surroundings.</summary>
    public Area Whole => new(-Beyond, -Beyond, (columns - 1) * Step, (rows - 1) * Step);
}
