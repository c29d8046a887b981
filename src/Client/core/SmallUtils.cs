using System.Text;

namespace Client;

/// <summary>Colours of an amount that suffices and of one that doesn't.</summary>
public static class ColorUtils
{
    public const string ENOUGHT_COLOR = "#00FF00FF";
    public const string NOTENOUGHT_COLOR = "#FF0000FF";
}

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

/// <summary>Writes numbers in ten signs of its own.</summary>
[LuaVisible]
public static class DigitalConversion
{
    const string digitalStr = "+*/?<>(),'";

    public static string getDigitalStr(int value)
    {
        var text = new StringBuilder();
        foreach (var digit in value.ToString()) text.Append(digitalStr[digit - '0']);
        return text.ToString();
    }

    /// <summary>Foreign characters count as 0.</summary>
    public static int analysis(string value)
    {
        double sum = 0;
        foreach (var sign in value) sum = sum * 10 + Math.Max(0, digitalStr.IndexOf(sign));
        return (int)sum;
    }
}
