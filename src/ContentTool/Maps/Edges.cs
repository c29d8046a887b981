using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// Upright faces along the edges of blocked cells, and along fences: whoever is steered against them by hand slides along. Steps of one
/// cell, as shores and rows of things have them, become slopes, since one would stick in each of them.
/// </summary>
sealed class Edges(int width, int height, Func<int, int, bool> blocked, HashSet<(int, int)> wanted)
{
    const float Bottom = MapGround.Level - 5, Top = MapGround.Level + 14, Slope = 3, Body = 0.32f;

    readonly HashSet<(int X, int Y)> taken = [];

    /// <summary>Free cells that a slope covers in part. One may stand there, but paths keep away, since they would scrape along it.</summary>
    public IReadOnlyCollection<(int X, int Y)> Narrow => taken;

    bool Blocked(int x, int y) => x < 0 || y < 0 || x >= width || y >= height || blocked(x, y);

    /// <summary>What is high stops jumps too; the other solid takes shores.</summary>
    public void Build(Solid high, Solid low, Func<int, int, bool> isLow)
    {
        high.Place = low.Place = Matrix4x4.Identity;
        foreach (var outline in Outlines())
        {
            var points = Smooth(outline);
            for (int i = 0; i < points.Count; i++)
            {
                Vector2 from = points[i], to = points[(i + 1) % points.Count], way = Vector2.Normalize(to - from);
                var behind = (from + to) / 2 + new Vector2(-way.Y, way.X) * 0.8f;
                Face(isLow((int)MathF.Floor(behind.X), (int)MathF.Floor(behind.Y)) ? low : high, from, to);
            }
        }
    }

    /// <summary>It shows to the right of the way.</summary>
    static void Face(Solid solid, Vector2 from, Vector2 to) =>
        solid.Face(Color.White, new(from.X, Bottom, from.Y), new(from.X, Top, from.Y), new(to.X, Top, to.Y), new(to.X, Bottom, to.Y));

    /// <summary>A thin wall between two places.</summary>
    public static void Fence(Solid solid, Vector2 from, Vector2 to)
    {
        solid.Place = Matrix4x4.Identity;
        var along = Vector2.Normalize(to - from) * 0.05f;
        var aside = new Vector2(-along.Y, along.X);
        (from, to) = (from - along, to + along);
        Span<Vector2> ring = [from - aside, to - aside, to + aside, from + aside];
        for (int i = 0; i < 4; i++) Face(solid, ring[i], ring[(i + 1) % 4]);
    }

    /// <summary>Closed lines of corners with what is blocked on their left. Free cells that touch at a corner only are apart, as for paths.</summary>
    IEnumerable<List<Vector2>> Outlines()
    {
        // East, north, west, south; for each way the cell on its left and the one on its right.
        ReadOnlySpan<(int X, int Y)> ways = [(1, 0), (0, 1), (-1, 0), (0, -1)];
        var found = new List<List<Vector2>>();
        var seen = new HashSet<(int, int, int)>();
        for (int y = 0; y <= height; y++)
            for (int x = 0; x <= width; x++)
            {
                if (!IsEdge(x, y, 0) || seen.Contains((x, y, 0))) continue;
                var corners = new List<Vector2>();
                int cx = x, cy = y, way = 0;
                while (seen.Add((cx, cy, way)))
                {
                    (cx, cy) = (cx + ways[way].X, cy + ways[way].Y);
                    int right = (way + 3) % 4, left = (way + 1) % 4;
                    int next = IsEdge(cx, cy, right) ? right : IsEdge(cx, cy, way) ? way : left;
                    if (next != way) corners.Add(new(cx, cy));
                    way = next;
                }
                found.Add(corners);
            }
        return found;

        bool IsEdge(int x, int y, int way) => way switch
        {
            0 => Blocked(x, y) && !Blocked(x, y - 1),
            1 => Blocked(x - 1, y) && !Blocked(x, y),
            2 => Blocked(x - 1, y - 1) && !Blocked(x - 1, y),
            _ => Blocked(x, y - 1) && !Blocked(x - 1, y - 1),
        };
    }

    List<Vector2> Smooth(List<Vector2> corners)
    {
        var points = new List<Vector2>();
        for (int i = 0; i < corners.Count; i++)
        {
            var at = corners[i];
            if (!IsInner(i))
            {
                Add(at);
                continue;
            }
            Vector2 a = Reach(-1), b = Reach(1);
            if (MathF.Min(Vector2.Distance(a, at), Vector2.Distance(b, at)) > 1 || !Take(a, at, b))
            {
                Add(at);
                continue;
            }
            Add(a);
            Add(b);

            // Two inner corners share the side between them.
            Vector2 Reach(int step)
            {
                int other = (i + step + corners.Count) % corners.Count;
                float length = Vector2.Distance(at, corners[other]);
                return Vector2.Lerp(at, corners[other], MathF.Min(IsInner(other) ? length / 2 : length, Slope) / length);
            }
        }
        if (points.Count > 1 && points[0] == points[^1]) points.RemoveAt(points.Count - 1);
        return points;

        void Add(Vector2 point)
        {
            if (points.Count == 0 || points[^1] != point) points.Add(point);
        }

        bool IsInner(int i)
        {
            Vector2 before = corners[i] - corners[(i + corners.Count - 1) % corners.Count], after = corners[(i + 1) % corners.Count] - corners[i];
            return before.X * after.Y - before.Y * after.X < 0;
        }
    }

    /// <summary>Takes the cells that a slope comes too near to, if paths can do without all of them.</summary>
    bool Take(Vector2 a, Vector2 corner, Vector2 b)
    {
        var cells = new List<(int, int)>();
        Vector2 min = Vector2.Min(Vector2.Min(a, b), corner), max = Vector2.Max(Vector2.Max(a, b), corner);
        Vector2 along = Vector2.Normalize(b - a), aside = new(-along.Y, along.X);
        if (Vector2.Dot(corner - a, aside) < 0) aside = -aside;
        bool all = true;
        for (int y = (int)MathF.Floor(min.Y); y < max.Y && all; y++)
            for (int x = (int)MathF.Floor(min.X); x < max.X && all; x++)
            {
                if (Blocked(x, y) || taken.Contains((x, y)) || Vector2.Dot(new Vector2(x + 0.5f, y + 0.5f) - a, aside) < -Body) continue;
                all = !wanted.Contains((x, y)) && !Connects(x, y);
                if (!all) break;
                taken.Add((x, y));
                cells.Add((x, y));
            }
        if (!all)
            foreach (var cell in cells) taken.Remove(cell);
        return all;
    }

    /// <summary>Whether cells on two sides of this one may have no other way between them.</summary>
    bool Connects(int x, int y)
    {
        // Once around it: how many separate runs of free cells reach one of its sides.
        ReadOnlySpan<(int X, int Y)> ring = [(1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1)];
        int runs = 0;
        for (int i = 0; i < 8; i += 2)
            if (Free(ring[i]) && !(Free(ring[(i + 7) % 8]) && Free(ring[(i + 6) % 8]))) runs++;
        return runs > 1;

        bool Free((int X, int Y) step) => !Blocked(x + step.X, y + step.Y) && !taken.Contains((x + step.X, y + step.Y));
    }
}
