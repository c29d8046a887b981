/*
 * Pairs each serialize method with an unSerialize that reads the same fields in the same order.
 * Collections go through a few generic helpers: Write and Read for dictionaries, WriteAll with
 * ReadList or ReadArray for sequences, each taking delegates for a single element. The overload is
 * chosen by the static type, and the stream holds no type marks, so changing a field's type or
 * order on one side shifts everything read after it. Null handling differs by type: some values
 * carry a presence flag, others come back empty.
 */
namespace Client;

/// <summary>Writes and reads the collections of configuration streams: little-endian, counts as int32, texts with a 7-bit length and UTF-8.
/// A stream has no header: a reader has to ask for exactly what the writer wrote.</summary>
public static partial class DataSerializeUtils
{
    /// <summary>
    /// A presence byte comes first, which keeps null apart from an empty text. Null takes one byte,
    /// 00, and "ab" takes four: 01 02 61 62.
    /// </summary>
    public static void serialize(string? value, BinaryWriter bw)
    {
        bw.Write(value != null);
        if (value != null) bw.Write(value);
    }

    public static void unSerialize(BinaryReader br, out string? value) => value = br.ReadBoolean() ? br.ReadString() : null;

    /// <summary>
    /// Keys and values are written without a presence flag, so a null text inside makes the writer
    /// throw. An entry "a" = 1 takes 4 bytes for the count, 2 for the key and 4 for the value, 10
    /// in total.
    /// </summary>
    public static void serialize(Dictionary<string, int> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<string, int> value) => value = Read(br, br.ReadString, br.ReadInt32);

    public static void serialize(Dictionary<uint, string> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<uint, string> value) => value = Read(br, br.ReadUInt32, br.ReadString);

    public static void serialize(Dictionary<string, bool> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<string, bool> value) => value = Read(br, br.ReadString, br.ReadBoolean);

    public static void serialize(Dictionary<int, string> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<int, string> value) => value = Read(br, br.ReadInt32, br.ReadString);

    public static void serialize(Dictionary<uint, uint> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<uint, uint> value) => value = Read(br, br.ReadUInt32, br.ReadUInt32);

    public static void serialize(Dictionary<uint, int> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<uint, int> value) => value = Read(br, br.ReadUInt32, br.ReadInt32);

    public static void serialize(Dictionary<string, string> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);
    public static void unSerialize(BinaryReader br, out Dictionary<string, string> value) => value = Read(br, br.ReadString, br.ReadString);

    public static void serialize(Dictionary<int, int> value, BinaryWriter bw) => Write(value, bw, bw.Write, bw.Write);

    /// <summary>Adds to the caller's dictionary: a key that is there already is an error.</summary>
    public static void unSerialize(BinaryReader br, Dictionary<int, int> value)
    {
        // C# evaluates arguments from left to right, so the key is read before the value, as it
        // was written. A zero or negative count adds nothing.
        for (int count = br.ReadInt32(); count > 0; count--) value.Add(br.ReadInt32(), br.ReadInt32());
    }

    /// <summary>
    /// A null array is stored as count 0 and therefore comes back as an empty array, although the
    /// value type allows null.
    /// </summary>
    public static void serialize(Dictionary<byte, string[]?> value, BinaryWriter bw) => Write(value, bw, bw.Write, texts => WriteAll(texts, bw, bw.Write));
    public static void unSerialize(BinaryReader br, out Dictionary<byte, string[]?> value) =>
        value = Read(br, br.ReadByte, string[]? () => ReadArray(br, 1, br.ReadString));

    /// <summary>Elements may be absent; an absent array reads back as an empty one.</summary>
    public static void serialize(string?[]? value, BinaryWriter bw) => WriteAll(value, bw, text => serialize(text, bw));
    /// <summary>
    /// An element takes at least its presence byte, hence the size of 1 for the check in ReadArray.
    /// </summary>
    public static void unSerialize(BinaryReader br, out string?[] value) =>
        value = ReadArray(br, 1, () => br.ReadBoolean() ? br.ReadString() : null);

    public static void serialize(Color value, BinaryWriter bw)
    {
        bw.Write(value.R);
        bw.Write(value.G);
        bw.Write(value.B);
        bw.Write(value.A);
    }

    /// <summary>
    /// Relies on arguments being evaluated from left to right: R, G, B and A are read in the order
    /// they were written, four bytes each.
    /// </summary>
    public static void unSerialize(BinaryReader br, out Color value) =>
        value = new Color(br.ReadSingle(), br.ReadSingle(), br.ReadSingle(), br.ReadSingle());

    public static void serialize(double[]? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    /// <summary>
    /// The element size lets ReadArray check the count beforehand: three doubles need 24 bytes in
    /// the stream.
    /// </summary>
    public static void unSerialize(BinaryReader br, out double[] value) => value = ReadArray(br, sizeof(double), br.ReadDouble);

    public static void serialize(short[]? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    public static void unSerialize(BinaryReader br, out short[] value) => value = ReadArray(br, sizeof(short), br.ReadInt16);

    public static void serialize(ushort[]? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    public static void unSerialize(BinaryReader br, out ushort[] value) => value = ReadArray(br, sizeof(ushort), br.ReadUInt16);

    /// <summary>Unlike the other arrays this one stays absent.</summary>
    public static void serialize(int[]? value, BinaryWriter bw)
    {
        // The flag keeps null and empty apart: null is the single byte 0, while an empty array is
        // the byte 1 followed by a count of 0, five bytes in all.
        bw.Write(value != null);
        if (value != null) WriteAll(value, bw, bw.Write);
    }

    public static void unSerialize(BinaryReader br, out int[]? value) => value = br.ReadBoolean() ? ReadArray(br, sizeof(int), br.ReadInt32) : null;

    /// <summary>Unlike the other arrays this one stays absent.</summary>
    public static void serialize(uint[]? value, BinaryWriter bw)
    {
        bw.Write(value != null);
        if (value != null) WriteAll(value, bw, bw.Write);
    }

    public static void unSerialize(BinaryReader br, out uint[]? value) => value = br.ReadBoolean() ? ReadArray(br, sizeof(uint), br.ReadUInt32) : null;

    /// <summary>
    /// A null list is stored as count 0 and reads back as an empty list.
    /// </summary>
    public static void serialize(List<string>? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    public static void unSerialize(BinaryReader br, out List<string> value) => value = ReadList(br, br.ReadString);

    public static void serialize(List<int>? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    public static void unSerialize(BinaryReader br, out List<int> value) => value = ReadList(br, br.ReadInt32);

    public static void serialize(List<uint>? value, BinaryWriter bw) => WriteAll(value, bw, bw.Write);
    public static void unSerialize(BinaryReader br, out List<uint> value) => value = ReadList(br, br.ReadUInt32);

    /// <summary>
    /// Null and empty look the same in the stream, both as count 0, for the whole as well as for a
    /// row. A row with "a" and an empty row take 4 + (4 + 2) + 4 = 14 bytes, and the second row
    /// reads back as null.
    /// </summary>
    public static void serializeStringArrArr(string[]?[]? value, BinaryWriter bw) => WriteAll(value, bw, row => WriteAll(row, bw, bw.Write));

    /// <summary>Without rows the result is absent, and so is a row without texts.</summary>
    public static void unSerializeStringArrArr(BinaryReader br, out string[]?[]? value) =>
        value = Absent(ReadArray(br, sizeof(int), () => Absent(ReadArray(br, 1, br.ReadString))));

    public static void serializeVector3(Vector3 value, BinaryWriter bw)
    {
        bw.Write(value.X);
        bw.Write(value.Y);
        bw.Write(value.Z);
    }

    /// <summary>
    /// The components are read in argument order, which has to stay X, Y, Z to match the writer.
    /// </summary>
    public static void unSerializeVector3(BinaryReader br, out Vector3 value) => value = new(br.ReadSingle(), br.ReadSingle(), br.ReadSingle());

    public static void serializeVector2(Vector2 value, BinaryWriter bw)
    {
        bw.Write(value.X);
        bw.Write(value.Y);
    }

    public static void unSerializeVector2(BinaryReader br, out Vector2 value) => value = new(br.ReadSingle(), br.ReadSingle());

    /// <summary>
    /// An inner null list is stored as count 0 and comes back empty; the outer list behaves the
    /// same way.
    /// </summary>
    public static void serialize(List<List<int>> value, BinaryWriter bw) => WriteAll(value, bw, inner => WriteAll(inner, bw, bw.Write));
    public static void unSerialize(BinaryReader br, out List<List<int>> value) => value = ReadList(br, () => ReadList(br, br.ReadInt32));

    public static void serialize(HashSet<int> value, BinaryWriter bw)
    {
        bw.Write(value.Count);
        foreach (int element in value) bw.Write(element);
    }

    public static void unSerialize(BinaryReader br, out HashSet<int> value)
    {
        value = [];
        // A repeated element is swallowed by the set and not an error, as a repeated key is in the
        // dictionaries. Its bytes are consumed all the same: a count of 3 with 5, 5, 7 gives two
        // elements and leaves the stream at the right place.
        for (int count = br.ReadInt32(); count > 0; count--) value.Add(br.ReadInt32());
    }

    /// <summary>Whole seconds without a time zone.</summary>
    public static void serialize(DateTime value, BinaryWriter bw)
    {
        // Six int32 make 24 bytes. Fractions of a second and the kind of the time are lost, so a
        // value with milliseconds doesn't compare equal after a round trip.
        bw.Write(value.Year);
        bw.Write(value.Month);
        bw.Write(value.Day);
        bw.Write(value.Hour);
        bw.Write(value.Minute);
        bw.Write(value.Second);
    }

    /// <summary>
    /// Values that form no valid date, such as month 13, make the constructor throw.
    /// </summary>
    public static void unSerialize(BinaryReader br, out DateTime value) =>
        value = new(br.ReadInt32(), br.ReadInt32(), br.ReadInt32(), br.ReadInt32(), br.ReadInt32(), br.ReadInt32());

    /// <summary>
    /// The delegates write one key and one value each, which lets a value be a collection itself,
    /// as the byte dictionary's arrays are. The dictionary must not be null.
    /// </summary>
    static void Write<K, V>(Dictionary<K, V> value, BinaryWriter bw, Action<K> key, Action<V> entry) where K : notnull
    {
        bw.Write(value.Count);
        foreach (var (k, v) in value)
        {
            key(k);
            entry(v);
        }
    }

    static Dictionary<K, V> Read<K, V>(BinaryReader br, Func<K> key, Func<V> entry) where K : notnull
    {
        var result = new Dictionary<K, V>();
        // The key is read before its value, and a repeated key throws. No room is reserved from
        // the count, so one that is too large ends with the reader's exception at the end of the
        // stream.
        for (int count = br.ReadInt32(); count > 0; count--) result.Add(key(), entry());
        return result;
    }

    static void WriteAll<T>(IReadOnlyCollection<T>? value, BinaryWriter bw, Action<T> element)
    {
        // Null is written as count 0, so a caller that must tell null from empty has to write a
        // flag of its own first, as the int and uint arrays do.
        bw.Write(value?.Count ?? 0);
        if (value == null) return;
        foreach (var one in value) element(one);
    }

    static List<T> ReadList<T>(BinaryReader br, Func<T> element)
    {
        var result = new List<T>();
        // The list grows as elements arrive, so unlike ReadArray it needs no check of the count
        // beforehand; a negative count gives an empty list.
        for (int count = br.ReadInt32(); count > 0; count--) result.Add(element());
        return result;
    }

    // The room for an array is taken at once, so a count has to fit into the bytes that are left.
    static T[] ReadArray<T>(BinaryReader br, int elementSize, Func<T> element)
    {
        // A negative count is taken as zero. elementSize is the least number of bytes that one
        // element can occupy, not necessarily its real size.
        int count = Math.Max(0, br.ReadInt32());
        var stream = br.BaseStream;
        // The product is computed as long because a large count times 8 would overflow an int.
        // With 20 bytes left, a count of 2 doubles passes and 3 throws before the array is
        // created. A stream that can't seek doesn't tell what is left, so the check is skipped
        // there.
        if (stream.CanSeek && (long)count * elementSize > stream.Length - stream.Position)
            throw new EndOfStreamException($"{count} elements announced, {stream.Length - stream.Position} bytes left");
        var result = new T[count];
        for (int i = 0; i < count; i++) result[i] = element();
        return result;
    }

    /// <summary>
    /// Turns an empty array into null for the nested text arrays, whose callers have to expect null
    /// where nothing was stored.
    /// </summary>
    static T[]? Absent<T>(T[] value) => value.Length == 0 ? null : value;
}
