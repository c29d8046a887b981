namespace Client;

/// <summary>Cuts the value texts of configuration into arrays. An absent or empty text gives no array; empty parts are kept.</summary>
public static class StrSplitUtils
{
    public static string[]? strSplByStr(string? rootStr, char splitStr) => string.IsNullOrEmpty(rootStr) ? null : rootStr.Split(splitStr);

    public static int[]? strSplitToIntArr(string? rootStr, char splitStr)
    {
        var parts = strSplByStr(rootStr, splitStr);
        return parts == null ? null : Array.ConvertAll(parts, int.Parse);
    }

    /// <summary>Rows of columns; an empty row leaves its place empty.</summary>
    public static string[]?[]? strComplexSplByArr(string? rootStr, char firstStr, char sencendStr)
    {
        var rows = strSplByStr(rootStr, firstStr);
        return rows == null ? null : Array.ConvertAll(rows, row => strSplByStr(row, sencendStr));
    }

    /// <summary>Zero unless there are exactly two parts.</summary>
    public static Vector2 strSplitToVector2(string? rootStr, char splitStr) =>
        strSplByStr(rootStr, splitStr) is [var x, var y] ? new Vector2(ConfigXml.Float(x), ConfigXml.Float(y)) : default;

    /// <summary>Zero unless there are exactly three parts.</summary>
    public static Vector3 strSplitToVector3(string? rootStr, char splitStr) =>
        strSplByStr(rootStr, splitStr) is [var x, var y, var z] ? new Vector3(ConfigXml.Float(x), ConfigXml.Float(y), ConfigXml.Float(z)) : default;
}
