namespace Client;

/// <summary>A list used as a queue from its front.</summary>
public static class ListUtils
{
    public static void unShfit<T>(List<T> list, T data) => list.Insert(0, data);

    public static T? shfit<T>(List<T> list)
    {
        if (list.Count == 0) return default;
        var first = list[0];
        list.RemoveAt(0);
        return first;
    }
}
