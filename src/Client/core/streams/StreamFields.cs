using System.Diagnostics.CodeAnalysis;

namespace Client;

/// <summary>A record of a configuration stream: one list of its fields, in stream order, serves writer and reader.</summary>
public interface IStreamRecord
{
    void Fields(StreamFields s);
}

public static class StreamRecords
{
    public static void serialize(this IStreamRecord record, BinaryWriter bw) => record.Fields(new(bw));
    public static void unSerialize(this IStreamRecord record, BinaryReader br) => record.Fields(new(br));
}

/// <summary>Walks a list of fields over a configuration stream, writing or reading each.</summary>
public readonly struct StreamFields
{
    public delegate void Part<T>(ref T value);

    readonly BinaryWriter? writer;
    readonly BinaryReader reader;

    public StreamFields(BinaryWriter bw) => (writer, reader) = (bw, null!);
    public StreamFields(BinaryReader br) => reader = br;

    public void Field(ref bool v) { if (writer != null) writer.Write(v); else v = reader.ReadBoolean(); }
    public void Field(ref byte v) { if (writer != null) writer.Write(v); else v = reader.ReadByte(); }
    public void Field(ref char v) { if (writer != null) writer.Write(v); else v = reader.ReadChar(); }
    public void Field(ref int v) { if (writer != null) writer.Write(v); else v = reader.ReadInt32(); }
    public void Field(ref uint v) { if (writer != null) writer.Write(v); else v = reader.ReadUInt32(); }
    public void Field(ref ulong v) { if (writer != null) writer.Write(v); else v = reader.ReadUInt64(); }
    public void Field(ref float v) { if (writer != null) writer.Write(v); else v = reader.ReadSingle(); }
    public void Field(ref double v) { if (writer != null) writer.Write(v); else v = reader.ReadDouble(); }
    public void Field(ref string v) { if (writer != null) writer.Write(v); else v = reader.ReadString(); }

    /// <summary>An enumeration stands as a whole number, whatever it lies over.</summary>
    public void Field<T>(ref T v) where T : struct, Enum
    {
        int number = Convert.ToInt32(v);
        Field(ref number);
        v = (T)Enum.ToObject(typeof(T), number);
    }

    public void Field(ref Vector2 v) { Field(ref v.X); Field(ref v.Y); }
    public void Field(ref Vector3 v) { Field(ref v.X); Field(ref v.Y); Field(ref v.Z); }
    public void Field(ref Color v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else DataSerializeUtils.unSerialize(reader, out v); }

    public void Field(ref Rect v)
    {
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
        else DataSerializeUtils.unSerialize(reader, out v);
        v ??= [];
    }

    public void Field(ref List<string> v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else DataSerializeUtils.unSerialize(reader, out v); }

    /// <summary>Values that may be absent, and a list of such texts.</summary>
    public void Nullable(ref string? v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else DataSerializeUtils.unSerialize(reader, out v); }
    public void Nullable(ref int[]? v) { if (writer != null) DataSerializeUtils.serialize(v, writer); else DataSerializeUtils.unSerialize(reader, out v); }
    public void Nullable([NotNull] ref string?[]? v)
    {
        if (writer != null) DataSerializeUtils.serialize(v, writer);
        else DataSerializeUtils.unSerialize(reader, out v);
        v ??= [];
    }

    /// <summary>A collection that may be absent; a reader then leaves what is there.</summary>
    public void Optional<T>(ref T? collection, Action<T> fields) where T : class, new()
    {
        bool present = collection != null;
        Field(ref present);
        if (!present) return;
        if (writer == null) collection = new T();
        fields(collection!);
    }

    public void Optional<T>(ref T? record) where T : class, IStreamRecord, new()
    {
        var s = this;
        Optional(ref record, present => present.Fields(s));
    }

    public void Record<T>([NotNull] ref T? record) where T : class, IStreamRecord, new()
    {
        if (record == null && writer != null) throw new InvalidDataException($"A {typeof(T).Name} is missing");
        (record ??= new T()).Fields(this);
    }

    /// <summary>All entries behind their number. A reader empties the collection first; a dictionary refuses a key that comes twice.</summary>
    public void All<T>(ICollection<T> entries, Part<T> entry)
    {
        int count = entries.Count;
        Field(ref count);
        if (writer != null)
        {
            foreach (var own in entries)
            {
                var value = own;
                entry(ref value);
            }
            return;
        }
        entries.Clear();
        for (; count > 0; count--)
        {
            T value = default!;
            entry(ref value);
            entries.Add(value);
        }
    }

    public void All<T>(ICollection<T> records) where T : class, IStreamRecord, new()
    {
        var s = this;
        All(records, (ref record) => s.Record(ref record!));
    }

    public void All<T>(ref T[] array, Part<T> entry)
    {
        List<T> entries = [.. array];
        All(entries, entry);
        array = [.. entries];
    }

    /// <summary>Each key stands before its value.</summary>
    public void Map<K, V>(Dictionary<K, V> map, Part<K> key, Part<V> value) where K : notnull => All(map, (ref entry) =>
    {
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
            entry = new(key(record), record);
        });
    }

    /// <summary>A part that has a writer and a reader of its own.</summary>
    public void Other(Action<BinaryWriter> write, Action<BinaryReader> read)
    {
        if (writer != null) write(writer);
        else read(reader);
    }
}
