/*
 * Answers type and field questions for scripts and releases Lua references.
 * getNativeObjectPropValues reads each field as text through getNativeObjectPropFiledValues, which
 * asks ReadableField whether a script may see it, and parses that text. The fields named there
 * therefore have to hold numbers.
 */
using System.Globalization;
using System.Reflection;

namespace Client;

// Questions that scripts can't answer by themselves.
public static partial class UIMiscUtils
{
    public static bool isGuildWarehouseItemRender(object? _data) => _data is GuildWarehouseItemRender;
    public static bool isUIItemRender(object? _data) => _data is UIItemRender;
    public static bool isPropVo(object? _data) => _data is PropVo;
    public static bool isMallPropBaseVo(object? _data) => _data is MallPropBaseVo;
    public static bool isMarketPropVo(object? _data) => _data is MarketPropVo;

    /// <summary>Numbers by field name; 0 for a name that the record doesn't have.</summary>
    public static double[] getNativeObjectPropValues(object mainData, string[] props) =>
        [.. props.Select(name => double.Parse(getNativeObjectPropFiledValues(mainData, name), CultureInfo.InvariantCulture))];

    /// <summary>
    /// A field hidden from scripts reads as "0", just like a missing one. The invariant culture has
    /// to match the parse in getNativeObjectPropValues: 12.5 must not become "12,5" on a device
    /// with other settings.
    /// </summary>
    public static string getNativeObjectPropFiledValues(object mainData, string filedName) =>
        ReadableField(mainData.GetType(), filedName) is { } field ? Convert.ToString(field.GetValue(mainData), CultureInfo.InvariantCulture) ?? "" : "0";

    // The same fields that scripts may read directly.
    static FieldInfo? ReadableField(Type type, string name) =>
        type.GetField(name, BindingFlags.Public | BindingFlags.Instance) is { } field && !field.IsDefined(typeof(LuaHiddenAttribute))
            && (field.IsDefined(typeof(LuaVisibleAttribute)) || field.DeclaringType!.IsDefined(typeof(LuaVisibleAttribute))) ? field : null;

    public static string GetTypeStr(object? obj) => obj?.GetType().FullName ?? "";

    public static void DisposeLuaTable(LuaTableRef? t)
    {
        // Checked first, so that a table already released isn't released twice.
        if (t is { Released: false }) t.Release();
    }

    public static void DisposeLuaDelegate(Delegate? d)
    {
        // A delegate may combine several calls; those whose target isn't a Lua function are passed
        // over.
        foreach (var call in d?.GetInvocationList() ?? [])
            if (call.Target is LuaFunctionRef { Released: false } function) function.Release();
    }
}
