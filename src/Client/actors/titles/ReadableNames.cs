namespace Client;

/// <summary>Where names lie over each other nobody can read them. Whoever comes first gets the room, and the others aren't drawn.</summary>
sealed class ReadableNames
{
    // So much of two lines may touch.
    const float Touch = 4;

    readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    public static Rect Line(Vector2 middle, Vector2 size) => new(middle - (size - new Vector2(Touch)) / 2, size - new Vector2(Touch));

    /// <summary>False when the name has to make room.</summary>
    public bool Take(params ReadOnlySpan<Rect> lines)
    {
        foreach (var line in lines)
            foreach (var other in taken)
                if (other.Overlaps(line)) return false;
        taken.AddRange(lines);
        return true;
    }
}
