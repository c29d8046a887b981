/*
 * Holds the variable tail that ends some records: how many values of each kind it has, the values,
 * and how to read, copy and compare them. The bytes carry no counts, so the constructor takes them
 * from the NetExpandDataConfig of the record type and makes the arrays, and unserialize then fills
 * those arrays in place. The configuration must therefore be loaded before a tail is built, and a
 * count that differs from the sender's shifts every read after it.
 */
using System.Xml;

namespace Client;

/// <summary>Records that end in a tail whose size the configuration gives.</summary>
[LuaVisible]
public enum ENetExpandDataType
{
    PropVoExpand = 1,
}

/// <summary>How many values of each kind such a tail holds. Client and server have to agree on it.</summary>
public sealed class NetExpandDataConfig : IStreamRecord
{
    public int expand_string;
    public int expand_byte;
    public int expand_short;
    public int expand_int;
    public int expand_uint;
    public int expand_long;

    public void LoadXmlConfig(XmlElement node) => Fields(new(node));

    public void Fields(StreamFields s)
    {
        s.Field(ref expand_string, xml => xml.IntOr("expand_string"));
        s.Field(ref expand_byte, xml => xml.IntOr("expand_byte"));
        s.Field(ref expand_short, xml => xml.IntOr("expand_short"));
        s.Field(ref expand_int, xml => xml.IntOr("expand_int"));
        s.Field(ref expand_uint, xml => xml.IntOr("expand_uint"));
        s.Field(ref expand_long, xml => xml.IntOr("expand_long"));
    }
}

/// <summary>The tail itself. Kinds that the configuration doesn't use have no array.</summary>
[LuaVisible]
public sealed class NetExpandData
{
    public string[]? expand_string;
    public byte[]? expand_byte;
    public short[]? expand_short;
    public int[]? expand_int;
    public uint[]? expand_uint;
    public long[]? expand_long;

    public NetExpandData(ENetExpandDataType type)
    {
        // Without counts the tail's length is unknown, so a missing configuration is logged and
        // then thrown.
        var config = DataManager.getInstance().getNetExpandDataConfig(type);
        if (config == null)
        {
            string text = $"type:{type} NetExpandDataConfig not found";
            EngineLog.Error(text);
            throw new InvalidOperationException(text);
        }
        expand_string = Make<string>(config.expand_string);
        // A new string array holds nulls; the fill gives a tail that was never read empty strings
        // instead.
        if (expand_string != null) Array.Fill(expand_string, "");
        expand_byte = Make<byte>(config.expand_byte);
        expand_short = Make<short>(config.expand_short);
        expand_int = Make<int>(config.expand_int);
        expand_uint = Make<uint>(config.expand_uint);
        expand_long = Make<long>(config.expand_long);
    }

    public NetExpandData(NetExpandData? data)
    {
        // The range [..] copies an array, so changing the copy leaves the source alone. Null data,
        // or a null array in it, gives null here.
        expand_string = data?.expand_string?[..];
        expand_byte = data?.expand_byte?[..];
        expand_short = data?.expand_short?[..];
        expand_int = data?.expand_int?[..];
        expand_uint = data?.expand_uint?[..];
        expand_long = data?.expand_long?[..];
    }

    /// <summary>In bytes.</summary>
    internal int Size => 33 * Of(expand_string) + Of(expand_byte) + 2 * Of(expand_short) + 4 * (Of(expand_int) + Of(expand_uint)) + 8 * Of(expand_long);

    /// <summary>
    /// A missing array counts as 0: two strings and one int make a Size of 2 * 33 + 4 = 70.
    /// </summary>
    static int Of(Array? values) => values?.Length ?? 0;

    public NetExpandData clone() => new(this);

    public void unserialize(BytesBuffer buffer)
    {
        // The order of these loops is the order on the wire. For a null array the comparison with
        // a null Length is false, so its loop reads nothing.
        for (int i = 0; i < expand_string?.Length; i++) expand_string[i] = buffer.readString33();
        for (int i = 0; i < expand_byte?.Length; i++) expand_byte[i] = buffer.readByte();
        for (int i = 0; i < expand_short?.Length; i++) expand_short[i] = buffer.readShort();
        for (int i = 0; i < expand_int?.Length; i++) expand_int[i] = buffer.readInt32();
        for (int i = 0; i < expand_uint?.Length; i++) expand_uint[i] = buffer.readUInt32();
        for (int i = 0; i < expand_long?.Length; i++) expand_long[i] = buffer.readLong();
    }

    public bool Equals(NetExpandData? expandData) =>
        expandData != null
        && ArrayEquals(expand_string, expandData.expand_string)
        && ArrayEquals(expand_byte, expandData.expand_byte)
        && ArrayEquals(expand_short, expandData.expand_short)
        && ArrayEquals(expand_int, expandData.expand_int)
        && ArrayEquals(expand_uint, expandData.expand_uint)
        && ArrayEquals(expand_long, expandData.expand_long);

    /// <summary>
    /// Null equals only null, not an empty array; otherwise length, values and their order must
    /// match.
    /// </summary>
    [LuaHidden]
    public static bool ArrayEquals<T>(T[]? a, T[]? b) =>
        a == null ? b == null : b != null && a.AsSpan().SequenceEqual(b);

    /// <summary>
    /// A count of zero or less gives null, which the other methods take as a kind not in use.
    /// </summary>
    static T[]? Make<T>(int count) => count > 0 ? new T[count] : null;
}
