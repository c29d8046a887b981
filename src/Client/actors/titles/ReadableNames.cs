namespace Client;

/// <summary>Where names lie over each other nobody can read them. Whoever comes first gets the room, and the others aren't drawn.</summary>
sealed class ReadableNames
{
    // So much of two lines may touch.
    const float Touch = 4;

    readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>False when the name has to make room.</summary>
    public bool Take(Vector2 middle, Vector2 size, bool makesRoom)
    {
        size -= new Vector2(Touch);
        var place = new Rect(middle - size / 2, size);
        if (makesRoom)
            foreach (var other in taken)
                if (other.Overlaps(place)) return false;
        taken.Add(place);
        return true;
    }
}
