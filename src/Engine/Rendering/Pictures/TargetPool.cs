/*
 * Keeps returned render targets for reuse. Take prefers a free one of exactly the wanted size and
 * depth, Return stamps it with the frame, and Trim destroys what has lain too long.
 */
namespace Engine;

/// <summary>Targets for a moment. One that nobody took for some frames is let go.</summary>
sealed class TargetPool
{
    const int KeepFrames = 90;
    readonly List<(RenderTarget Target, int Frame)> free = [];

    public RenderTarget Take(int width, int height, bool depth)
    {
        for (int i = free.Count - 1; i >= 0; i--)
        {
            var t = free[i].Target;
            if (t.Width != width || t.Height != height || t.HasDepth != depth) continue;
            free.RemoveAt(i);
            return t;
        }
        return new(width, height, depth) { Name = "temporary" };
    }

    public void Return(RenderTarget target)
    {
        // A second entry would hand one target to two takers.
        foreach (var f in free) if (ReferenceEquals(f.Target, target)) return;
        free.Add((target, GameTime.Frame));
    }

    public void Trim()
    {
        // Backwards, so that RemoveAt shifts only entries already seen.
        for (int i = free.Count - 1; i >= 0; i--)
        {
            if (GameTime.Frame - free[i].Frame < KeepFrames) continue;
            Objects.Destroy(free[i].Target);
            free.RemoveAt(i);
        }
    }
}
