namespace Client;

/// <summary>Turns the compact texts of configuration into what they stand for.</summary>
[LuaVisible]
public static partial class GameConfigUtils
{
    public static List<int> getSuccessRate(string? str, char sp) => [.. StrSplitUtils.strSplitToIntArr(str, sp) ?? []];

    public static Vector2 getVector2Str(string str, char sp) =>
        str.Split(sp) is [var x, var y, ..] ? new(ConfigXml.Float(x), ConfigXml.Float(y)) : default;

    /// <summary>Null for an empty text.</summary>
    [LuaHidden]
    public static List<Vector2>? getVector2List(string? str, char sp, char sp1) =>
        string.IsNullOrEmpty(str) ? null : [.. str.Split(sp).Select(piece => getVector2Str(piece, sp1))];

    /// <summary>Missing parts after the first are 0.</summary>
    public static Vector3 getVector3Str(string str, char sp)
    {
        var parts = str.Split(sp);
        return new(ConfigXml.Float(parts[0]), parts.Length > 1 ? ConfigXml.Float(parts[1]) : 0, parts.Length > 2 ? ConfigXml.Float(parts[2]) : 0);
    }

    /// <summary>Null for an empty text.</summary>
    [LuaHidden]
    public static List<Vector3>? getVector3List(string? str, char sp, char sp1) =>
        string.IsNullOrEmpty(str) ? null : [.. str.Split(sp).Select(piece => getVector3Str(piece, sp1))];
}
