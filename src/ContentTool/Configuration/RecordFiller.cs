/*
 * Fills records from table rows by reflection: Fill matches a row's names with public instance
 * fields, and Value turns the text into the field's type, calling itself for entries of arrays and
 * lists. Wrong values and unknown names are gathered into one ContentException, a line for each.
 * The record is changed in place, so after a failure it may be partly filled and should be
 * dropped.
 */
using System.Globalization;
using System.Reflection;
using Client;
using Engine;

namespace ContentTool;

/// <summary>Sets the public fields of a record from a row, by name. List entries are separated by ";", the parts of one entry by ",".</summary>
static class RecordFiller
{
    public static T Fill<T>(T record, SourceRow row) where T : class
    {
        var wrong = new List<string>();
        foreach (string name in row.Names.ToList())
        {
            // Names without such a field are passed over here and reported from row.Unknown after
            // the loop.
            if (typeof(T).GetField(name, BindingFlags.Public | BindingFlags.Instance) is not { } field) continue;
            string text = row.Find(name)!;
            try
            {
                field.SetValue(record, Value(field.FieldType, text, field.GetValue(record)));
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
            {
                wrong.Add(row.Wrong(name, $"{name}={text}: {e.Message}").Message);
            }
        }
        wrong.AddRange(row.Unknown.Select(unknown => row.Wrong(unknown, $"{typeof(T).Name} has no field \"{unknown}\"").Message));
        return wrong.Count == 0 ? record : throw new ContentException(string.Join('\n', wrong));
    }

    /// <summary>
    /// Special types come first, since ChangeType at the end handles just simple ones such as
    /// numbers. The present value matters for arrays alone.
    /// </summary>
    static object Value(Type type, string text, object? present)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text switch { "1" or "true" => true, "0" or "false" => false, _ => throw new FormatException("neither 0 nor 1") };
        if (type.IsEnum) return Enum.Parse(type, text);
        if (type == typeof(Color)) return Color.FromHex(text);
        if (type == typeof(System.Numerics.Vector3)) return ConfigXml.Vector(text, ',');
        if (type == typeof(SplitBloodVo))
            return text.Split(',') is [var delay, var percent]
                ? new SplitBloodVo { delayShowTime = ConfigXml.Int(delay), percent = ConfigXml.Int(percent) } : throw new FormatException("not \"delay,percent\"");
        if (type.IsArray)
        {
            string[] pieces = text.Split(';');
            var element = type.GetElementType()!;
            // Arrays of a fixed length keep it; what the row doesn't name keeps its value.
            var array = present is Array { Length: > 0 } fixedLength ? (Array)fixedLength.Clone() : Array.CreateInstance(element, pieces.Length);
            if (pieces.Length > array.Length) throw new FormatException($"{array.Length} entries at most");
            for (int i = 0; i < pieces.Length; i++) array.SetValue(Value(element, pieces[i], null), i);
            return array;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (System.Collections.IList)Activator.CreateInstance(type)!;
            // Starts from a new list, so entries that the field held before are replaced, not
            // extended. Empty text still counts as one empty piece.
            foreach (string piece in text.Split(';')) list.Add(Value(type.GetGenericArguments()[0], piece, null));
            return list;
        }
        // The invariant culture makes "0.5" mean the same on every machine. Format and overflow
        // errors are caught in Fill, which adds the field's name.
        return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
    }
}
