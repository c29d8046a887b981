/*
 * Hashes whole-number cells to repeatable values and, in Smooth and Tiled, blends between
 * neighbouring cells. Wrapping integer arithmetic does the mixing, so no state or random generator
 * is involved.
 */
namespace ContentTool;

/// <summary>Numbers between 0 and 1 that look random and are the same on every machine.</summary>
static class Noise
{
    public static float At(float x, float y)
    {
        uint n = (uint)(int)x * 374761393 ^ (uint)(int)y * 668265263;
        return Mix(n);
    }

    static float Mix(uint n)
    {
        // Zero stays zero through these steps, which the 12345 in Cell avoids for cell 0 with seed
        // 0.
        n = (n ^ n >> 13) * 1274126177;
        n = (n ^ n >> 15) * 2246822519;
        return ((n ^ n >> 16) & 0xFFFFFF) / (float)0xFFFFFF;
    }

    static float Cell(int x, int y, int seed) => Mix((uint)x * 73856093 ^ (uint)y * 19349663 ^ (uint)seed * 83492791 + 12345);

    static float Ease(float t) => t * t * (3 - 2 * t);

    public static float Smooth(float x, int seed)
    {
        int cell = (int)MathF.Floor(x);
        var (a, b) = (Cell(cell, 0, seed), Cell(cell + 1, 0, seed));
        return a + (b - a) * Ease(x - cell);
    }

    /// <summary>Repeats after 1 in both directions.</summary>
    public static float Tiled(float u, float v, int cells, int seed)
    {
        var (x, y) = (u * cells, v * cells);
        // Needs u and v of 0 or more, as the cast cuts towards zero. With 8 cells, the neighbour
        // of cell 7 is 8 % 8 = 0, which closes the pattern.
        var (cx, cy) = ((int)x, (int)y);
        var (fx, fy) = (Ease(x - cx), Ease(y - cy));
        float At(int dx, int dy) => Cell((cx + dx) % cells, (cy + dy) % cells, seed);
        float low = At(0, 0) + (At(1, 0) - At(0, 0)) * fx;
        float high = At(0, 1) + (At(1, 1) - At(0, 1)) * fx;
        return low + (high - low) * fy;
    }
}
