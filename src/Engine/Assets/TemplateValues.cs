/*
 * Decides how the text of a template becomes a typed value. TryParse tries a reference first, then
 * a constant through TryConstant, then a comma-separated list whose entries go through TryParse
 * again; the result is one of the TemplateValue classes. Records aren't read from text: IsRecord
 * only tells which types may be filled field by field from an element. NewList and Put let arrays
 * and lists be made and filled in the same way.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>A value as a template holds it: every instance gets its own lists and records, and shares the assets.</summary>
abstract class TemplateValue;

sealed class ConstantValue(object? value) : TemplateValue
{
    public object? Value => value;
}

/// <summary>An object of the same template, or one of its components.</summary>
sealed class NodeValue(string path, Type type) : TemplateValue
{
    public string Path => path;
    public Type Type => type;
    /// <summary>
    /// Index into the reader's nodes, -1 until the path is resolved.
    /// </summary>
    public int Node { get; set; } = -1;
    /// <summary>Chosen class when the path names one.</summary>
    public Type? Class { get; set; }
}

sealed class AssetValue(string path, Type type) : TemplateValue
{
    public string Path => path;
    public Type Type => type;
}

sealed class ListValue(Type type, Type element, TemplateValue[] items) : TemplateValue
{
    public Type Type => type;
    public Type Element => element;
    public TemplateValue[] Items => items;
}

sealed class RecordValue(Type type, List<(TypeMember Member, TemplateValue Value)> fields) : TemplateValue
{
    public Type Type => type;
    public List<(TypeMember Member, TemplateValue Value)> Fields => fields;
}

static class TemplateValues
{
    /// <summary>The class of a list's entries; null for anything that is no list.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsArray) return type.GetArrayRank() == 1 ? type.GetElementType() : null;
        if (!type.IsGenericType || type.GetGenericArguments().Length != 1) return null;
        var element = type.GetGenericArguments()[0];
        // Asks whether a List of such entries could be stored there: an IEnumerable or
        // IReadOnlyList field passes, a HashSet or a nullable number doesn't.
        return type.IsAssignableFrom(typeof(List<>).MakeGenericType(element)) ? element : null;
    }

    /// <summary>Objects of the tree, as "#path" names them.</summary>
    public static bool IsNodeType(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || type.IsInterface && ElementOf(type) == null;

    /// <summary>Plain data that an element may describe. The game's own classes need the mark [Serializable], which also tells copies
    /// that they belong to the template and are no runtime data.</summary>
    public static bool IsRecord(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsAbstract && type != typeof(string)
        && (type.IsDefined(typeof(SerializableAttribute), false) || type.Assembly == typeof(TemplateValues).Assembly)
        && !typeof(EngineObject).IsAssignableFrom(type) && !typeof(Delegate).IsAssignableFrom(type)
        && !typeof(ISerializable).IsAssignableFrom(type) && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) != null)
        && type.Assembly != typeof(object).Assembly;

    /// <summary>
    /// A "#" counts only where an object or template can stand, so a colour that begins with it is
    /// left to TryConstant. A string that begins with "@" stays plain text.
    /// </summary>
    public static bool IsReference(Type type, string text) =>
        text.StartsWith('@') && type != typeof(string) || text.StartsWith('#') && (IsNodeType(type) || type == typeof(ObjectTemplate));

    /// <summary>Reads a value written as text. A wrong one gives false and says why.</summary>
    public static bool TryParse(string text, Type type, out TemplateValue value, out string error)
    {
        error = "";
        value = null!;
        if (Nullable.GetUnderlyingType(type) is { } inner) type = inner;
        if (IsReference(type, text))
        {
            value = text[0] == '#' ? new NodeValue(text[1..], type) : new AssetValue(text[1..], type);
            return true;
        }
        // Constants come before lists, since both may hold commas: "1,2,3" is one value for a
        // Vector3 and three entries for an int array.
        if (TryConstant(text, type, out var constant))
        {
            value = new ConstantValue(constant);
            return true;
        }
        if (ElementOf(type) is { } element)
        {
            // Empty text gives an empty list, not one blank entry. Each comma parts entries, so
            // "1,2" for a list of Vector2 gives (1,1) and (2,2).
            var parts = text.Length == 0 ? [] : text.Split(',');
            var items = new TemplateValue[parts.Length];
            for (var i = 0; i < parts.Length; i++)
                if (!TryParse(parts[i].Trim(), element, out items[i], out error)) return false;
            value = new ListValue(type, element, items);
            return true;
        }
        error = IsNodeType(type) ? $"\"{text}\" is no reference; write #path" : $"\"{text}\" is no {type.Name}";
        return false;
    }

    /// <summary>
    /// On false the value may still hold a default such as 0, so callers go by the result alone.
    /// </summary>
    public static bool TryConstant(string text, Type type, out object? value)
    {
        value = null;
        var culture = CultureInfo.InvariantCulture;
        if (type == typeof(string)) { value = text; return true; }
        if (type == typeof(bool))
        {
            value = text is "true" or "1" or "True";
            return text is "true" or "1" or "false" or "0" or "True" or "False";
        }
        if (type == typeof(int)) { var ok = int.TryParse(text, NumberStyles.Integer, culture, out var v); value = v; return ok; }
        if (type == typeof(float)) { var ok = float.TryParse(text, NumberStyles.Float, culture, out var v); value = v; return ok; }
        // Enum.TryParse also takes numbers and names joined by commas, so "3" passes even when no
        // member has that value.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: false, out value) && value != null;
        if (type == typeof(Color32)) { var ok = Color32.TryParse(text, out var v); value = v; return ok; }
        if (type == typeof(Color)) { var ok = Color32.TryParse(text, out var v); value = (Color)v; return ok; }
        if (type == typeof(char)) { value = text.Length == 1 ? text[0] : '\0'; return text.Length == 1; }
        if (type.IsPrimitive || type == typeof(decimal))
        {
            try { value = Convert.ChangeType(text, type, culture); return true; }
            catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException) { return false; }
        }

        // No case takes more than 16 numbers. A 17th still fits but matches no case, and an 18th
        // makes Numbers return -1.
        Span<float> n = stackalloc float[17];
        var count = Numbers(text, n);
        if (count < 0) return false;
        // Count and type together choose the case. Three numbers for a Quaternion are a turn in
        // degrees, four its raw components; a pair that isn't listed, such as four numbers for a
        // Vector3, gives null and so false.
        value = (count, type) switch
        {
            (2, _) when type == typeof(Vector2) => new Vector2(n[0], n[1]),
            (1, _) when type == typeof(Vector2) => new Vector2(n[0]),
            (3, _) when type == typeof(Vector3) => new Vector3(n[0], n[1], n[2]),
            (2, _) when type == typeof(Vector3) => new Vector3(n[0], n[1], 0),
            (1, _) when type == typeof(Vector3) => new Vector3(n[0]),
            (4, _) when type == typeof(Vector4) => new Vector4(n[0], n[1], n[2], n[3]),
            (4, _) when type == typeof(Quaternion) => new Quaternion(n[0], n[1], n[2], n[3]),
            (3, _) when type == typeof(Quaternion) => Turn(new(n[0], n[1], n[2])),
            (4, _) when type == typeof(Rect) => new Rect(n[0], n[1], n[2], n[3]),
            (16, _) when type == typeof(Matrix4x4) => MemoryMarshal.Read<Matrix4x4>(MemoryMarshal.AsBytes(n)),
            (6, _) when type == typeof(Bounds) => new Bounds(new(n[0], n[1], n[2]), new(n[3], n[4], n[5])),
            _ => null,
        };
        return value != null;
    }

    static Quaternion Turn(Vector3 degrees)
    {
        // The call below wants yaw, pitch and roll, so Y comes before X: "0,90,0" is a quarter
        // turn about the Y axis.
        var r = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(r.Y, r.X, r.Z);
    }

    /// <summary>Reads "1,2,3"; -1 when it is anything else or longer than the span.</summary>
    public static int Numbers(ReadOnlySpan<char> text, Span<float> into)
    {
        var count = 0;
        foreach (var part in text.Split(','))
        {
            // Checked before writing, since the next number would fall outside the span. An empty
            // part, as in "1,,2", gives -1 too, and the span may then be partly filled.
            if (count == into.Length) return -1;
            if (!float.TryParse(text[part].Trim(), NumberStyles.Float, CultureInfo.InvariantCulture, out into[count++])) return -1;
        }
        return count;
    }

    /// <summary>
    /// An array has its full length at once; a list starts empty and ignores the count.
    /// </summary>
    public static object NewList(Type type, Type element, int count) =>
        type.IsArray ? Array.CreateInstance(element, count) : Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;

    /// <summary>
    /// A list grows by one when the index lies past its end, so new entries have to be put in
    /// rising order from 0.
    /// </summary>
    public static void Put(object list, int index, object? item)
    {
        if (list is Array array) array.SetValue(item, index);
        else if (index < ((IList)list).Count) ((IList)list)[index] = item;
        else ((IList)list).Add(item);
    }
}
