/*
 * Lets a configuration record list its fields once and have that list write a binary stream, read
 * it back, or take values from an XML element. The constructor chosen decides the direction:
 * serialize and unSerialize wrap a BinaryWriter or BinaryReader and pass it to the record's
 * Fields, and the helpers for lists, maps and nested records work down to the small Field
 * overloads, which act on whichever source is set. No field names go into the stream, so writing
 * and reading must make the same calls in the same order. Collections are preceded by a count and
 * optional parts by a flag.
 */
using System.Diagnostics.CodeAnalysis;
using System.Xml;

namespace Client;

/// <summary>A record of the configuration: one list of its fields, in stream order, serves the stream's writer and reader and the document.</summary>
public interface IStreamRecord
{
    void Fields(StreamFields s);
}

public static class StreamRecords
{
    public static void serialize(this IStreamRecord record, BinaryWriter bw) => record.Fields(new(bw));
    public static void unSerialize(this IStreamRecord record, BinaryReader br) => record.Fields(new(br));
}

/// <summary>
/// Walks a list of fields over a configuration stream, writing or reading each, or over an element of a document. There a field is an
/// attribute of the given name or what the given function finds; one without either stays as it is.
/// </summary>
public readonly struct StreamFields
{
    /// <summary>
    /// The value goes by reference so that one callback serves both directions: a writer takes the
    /// value from it, a reader puts the value into it.
    /// </summary>
    public delegate void Part<T>(ref T value);

    /// <summary>
    /// Each constructor sets one of these three and leaves the others null; the methods find their
    /// mode by testing for null.
    /// </summary>
    readonly BinaryWriter? writer;
    readonly BinaryReader? reader;
    readonly XmlElement? xml;

    public StreamFields(BinaryWriter bw) => writer = bw;
    public StreamFields(BinaryReader br) => reader = br;
    public StreamFields(XmlElement element) => xml = element;

    /// <summary>
    /// The static type of the argument picks the overload and with it the stored size: an int takes
    /// four bytes, a byte one. Changing a field's type therefore changes the stream's layout for
    /// that field and shifts all that follows.
    /// </summary>
    public void Field(ref bool v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadBoolean(); }
    public void Field(ref byte v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadByte(); }
    public void Field(ref char v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadChar(); }
    public void Field(ref int v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadInt32(); }
    public void Field(ref uint v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadUInt32(); }
    public void Field(ref ulong v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadUInt64(); }
    public void Field(ref float v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadSingle(); }
    public void Field(ref double v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadDouble(); }
    public void Field(ref string v) { if (writer != null) writer.Write(v); else if (reader != null) v = reader.ReadString(); }

    /// <summary>
    /// The name matters to a document alone. Renaming it leaves the stream as it was, while moving
    /// the call within the list changes the stream.
    /// </summary>
    public void Field(ref bool v, string name) { if (xml != null) v = xml.IsOne(name); else Field(ref v); }
    public void Field(ref byte v, string name) { if (xml != null) v = xml.Byte(name); else Field(ref v); }
    public void Field(ref int v, string name) { if (xml != null) v = xml.Int(name); else Field(ref v); }
    public void Field(ref uint v, string name) { if (xml != null) v = xml.UInt(name); else Field(ref v); }
    public void Field(ref float v, string name) { if (xml != null) v = xml.Float(name); else Field(ref v); }
    public void Field(ref string v, string name) { if (xml != null) v = xml.GetAttribute(name); else Field(ref v); }

    public void Field(ref bool v, Func<XmlElement, bool> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref byte v, Func<XmlElement, byte> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref char v, Func<XmlElement, char> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref int v, Func<XmlElement, int> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref uint v, Func<XmlElement, uint> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref float v, Func<XmlElement, float> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref double v, Func<XmlElement, double> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref string v, Func<XmlElement, string> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref Vector2 v, Func<XmlElement, Vector2> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref Vector3 v, Func<XmlElement, Vector3> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref Color v, Func<XmlElement, Color> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Field(ref Rect v, Func<XmlElement, Rect> find) { if (xml != null) v = find(xml); else Field(ref v); }

    public void Field(ref List<string> v, Func<XmlElement, List<string>> find) { if (xml != null) v = find(xml); else Field(ref v); }
    public void Nullable(ref int[]? v, Func<XmlElement, int[]?> find) { if (xml != null) v = find(xml); else Nullable(ref v); }
    public void Nullable([NotNull] ref string?[]? v, Func<XmlElement, string?[]> find) { if (xml != null) v = find(xml); else Nullable(ref v); }

    /// <summary>The part of the document that holds a record's own part.</summary>
    public StreamFields In(string child) => xml != null ? new(xml.Need(child)) : this;

    /// <summary>An enumeration stands as a whole number, whatever it lies over.</summary>
    public void Field<T>(ref T v) where T : struct, Enum
    {
        // Four bytes are stored even for an enumeration over a byte. A value outside the range of
        // int, such as 3000000000 over uint, makes the conversion throw an OverflowException.
        int number = Convert.ToInt32(v);
        Field(ref number);
        // Runs in each mode; when writing, or over a document, the number is unchanged and gives
        // the same value back. A number too large for the underlying type is cut down without an
        // error: 300 read for a byte enumeration becomes 44.
        v = (T)Enum.ToObject(typeof(T), number);
    }

    public void Field(ref Vector2 v) { Field(ref v.X); Field(ref v.Y); }
    public void Field(ref Vector3 v) { Field(ref v.X); Field(ref v.Y); Field(ref v.Z); }
    public void Field(ref Color v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else if (reader != null) DataSerializeUtils.unSerialize(reader, out v); }

    public void Field(ref Rect v)
    {
        // The four parts travel through locals and the rectangle is rebuilt from them at the end.
        // Over a document the locals keep their values, so the result equals what came in.
        float x = v.X, y = v.Y, width = v.Width, height = v.Height;
        Field(ref x);
        Field(ref y);
        Field(ref width);
        Field(ref height);
        v = new(x, y, width, height);
    }

    public void Field([NotNull] ref double[]? v)
    {
        if (writer != null) DataSerializeUtils.serialize(v, writer);
        else if (reader != null) DataSerializeUtils.unSerialize(reader, out v);
        // Holds in every mode, so the caller never sees null afterwards. When writing, the null
        // has already been passed to the serializer by now, and the record itself then gets the
        // empty array.
        v ??= [];
    }

    public void Field(ref List<string> v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else if (reader != null) DataSerializeUtils.unSerialize(reader, out v); }

    /// <summary>Values that may be absent, and a list of such texts.</summary>
    public void Nullable(ref string? v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else if (reader != null) DataSerializeUtils.unSerialize(reader, out v); }
    public void Nullable(ref int[]? v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else if (reader != null) DataSerializeUtils.unSerialize(reader, out v); }
    public void Nullable([NotNull] ref string?[]? v)
    {
        if (writer != null) DataSerializeUtils.serialize(v, writer);
        else if (reader != null) DataSerializeUtils.unSerialize(reader, out v);
        v ??= [];
    }

    /// <summary>A collection that may be absent; a reader then leaves what is there.</summary>
    public void Optional<T>(ref T? collection, Action<T> fields) where T : class, new()
    {
        // Leaves before the flag, so over a document the collection is neither created nor
        // changed.
        if (xml != null) return;
        bool present = collection != null;
        // A writer stores whether the collection exists; a reader overwrites the local with the
        // stored answer. A null collection thus costs a single false and nothing behind it.
        Field(ref present);
        if (!present) return;
        // A reader starts from a new object even where one exists, so old contents are replaced
        // rather than merged.
        if (writer == null) collection = new T();
        fields(collection!);
    }

    public void Optional<T>(ref T? record) where T : class, IStreamRecord, new()
    {
        // A lambda in a struct cannot capture this. The copy holds the same writer or reader
        // references, so it carries on at the same stream position.
        var s = this;
        Optional(ref record, present => present.Fields(s));
    }

    public void Optional<T>(ref T? record, Func<XmlElement, T?> find) where T : class, IStreamRecord, new()
    {
        // A null from the function overwrites the record, whereas the overload with a child name
        // keeps the record when that child is missing.
        if (xml != null) record = find(xml);
        else Optional(ref record);
    }

    public void Optional<T>(ref T? record, string child) where T : class, IStreamRecord, new()
    {
        if (xml == null) Optional(ref record);
        else if (xml[child] is { } part) (record = new T()).Fields(new(part));
    }

    /// <summary>A list that exists only with entries.</summary>
    public void Optional<T>(ref List<T>? records, string child) where T : class, IStreamRecord, new()
    {
        // With the child present a new list is filled from the document. Without it the second
        // branch returns at once over a document and the list stays as it was. In a stream an
        // empty list is stored as true and a count of 0, so it comes back empty, not null.
        if (xml?[child] != null) All(records = [], child);
        else Optional(ref records, All);
    }

    public void Record<T>([NotNull] ref T? record) where T : class, IStreamRecord, new()
    {
        // No flag is stored for a required record, so a reader could not tell that one was left
        // out; writing stops here instead of shifting everything behind it.
        if (record == null && writer != null) throw new InvalidDataException($"A {typeof(T).Name} is missing");
        record ??= new T();
        // A reader fills an existing record in place. Over a document a null merely becomes a new
        // record, and its fields are not walked.
        if (xml == null) record.Fields(this);
    }

    public void Record<T>([NotNull] ref T? record, Func<XmlElement, T> find) where T : class, IStreamRecord, new()
    {
        if (xml != null) record = find(xml);
        else Record(ref record);
    }

    /// <summary>All entries behind their number. A reader empties the collection first; a dictionary refuses a key that comes twice.</summary>
    public void All<T>(ICollection<T> entries, Part<T> entry)
    {
        if (xml != null) return;
        int count = entries.Count;
        Field(ref count);
        if (writer != null)
        {
            foreach (var own in entries)
            {
                // An iteration variable cannot be passed by reference. Whatever the callback
                // assigns to this copy while writing does not reach the collection.
                var value = own;
                entry(ref value);
            }
            return;
        }
        entries.Clear();
        // A count of zero or below adds nothing and leaves the collection empty.
        for (; count > 0; count--)
        {
            // When reading, the callback receives the default, which is null for a class, and has
            // to put a value there itself.
            T value = default!;
            entry(ref value);
            entries.Add(value);
        }
    }

    public void All<T>(ICollection<T> entries, Part<T> entry, Func<XmlElement, IEnumerable<T>> find)
    {
        if (xml == null)
        {
            All(entries, entry);
            return;
        }
        // Emptied before the function runs, so the function must not draw its results from this
        // same collection.
        entries.Clear();
        foreach (var found in find(xml)) entries.Add(found);
    }

    public void All<T>(ICollection<T> records) where T : class, IStreamRecord, new()
    {
        var s = this;
        All(records, (ref record) => s.Record(ref record!));
    }

    /// <summary>In a document, each child of that name.</summary>
    public void All<T>(ICollection<T> records, string child) where T : class, IStreamRecord, new()
    {
        if (xml == null)
        {
            All(records);
            return;
        }
        records.Clear();
        foreach (var element in xml.Children(child))
        {
            var record = new T();
            record.Fields(new(element));
            records.Add(record);
        }
    }

    public void All<T>(ref T[] array, Part<T> entry)
    {
        // An array cannot grow, so the entries pass through a list. The array must not be null,
        // and the caller ends up with a new array even after writing.
        List<T> entries = [.. array];
        All(entries, entry);
        array = [.. entries];
    }

    public void All<T>(ref T[] array, Part<T> entry, Func<XmlElement, T[]> find)
    {
        if (xml != null) array = find(xml);
        else All(ref array, entry);
    }

    /// <summary>Each key stands before its value.</summary>
    public void Map<K, V>(Dictionary<K, V> map, Part<K> key, Part<V> value) where K : notnull => All(map, (ref entry) =>
    {
        // A key-value pair cannot be changed in place, so it is taken apart and built anew. When
        // reading, both halves start as defaults and the key is read first.
        var (k, v) = entry;
        key(ref k);
        value(ref v);
        entry = new(k, v);
    });

    public void Map<K, V>(Dictionary<K, V> map, Part<K> key) where K : notnull where V : class, IStreamRecord, new()
    {
        var s = this;
        Map(map, key, (ref record) => s.Record(ref record!));
    }

    /// <summary>Only the records stand in the stream; each knows its key.</summary>
    public void Keyed<K, V>(Dictionary<K, V> map, Func<V, K> key) where K : notnull where V : class, IStreamRecord, new()
    {
        var s = this;
        All(map, (ref entry) =>
        {
            var record = entry.Value;
            s.Record(ref record!);
            // The key is computed after the record's fields are read, so it may depend on them.
            // The dictionary's own key is not written: a record held under 5 whose function gives
            // 7 comes back under 7.
            entry = new(key(record), record);
        });
    }

    /// <summary>What only a document says in a form of its own.</summary>
    public void Document(Action<XmlElement> read)
    {
        if (xml != null) read(xml);
    }

    /// <summary>A part that has a writer and a reader of its own.</summary>
    public void Other(Action<BinaryWriter> write, Action<BinaryReader> read)
    {
        // Both functions must cover the same bytes, since the next field starts where they stop.
        // Over a document neither is called.
        if (writer != null) write(writer);
        else if (reader != null) read(reader);
    }
}
