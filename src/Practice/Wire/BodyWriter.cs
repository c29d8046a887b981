using System.Buffers.Binary;
using System.Text;

namespace Practice;

/// <summary>Writes the fields of one command, little-endian, in the order in which they are called.</summary>
public sealed class BodyWriter
{
    byte[] bytes = new byte[256];

    public int Length { get; private set; }
    public ReadOnlySpan<byte> Span => bytes.AsSpan(0, Length);

    public byte[] ToArray() => Span.ToArray();

    public BodyWriter U8(int value)
    {
        Grow(1)[0] = (byte)value;
        return this;
    }

    public BodyWriter U16(int value)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(Grow(2), (ushort)value);
        return this;
    }

    public BodyWriter U32(long value)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(Grow(4), (uint)value);
        return this;
    }

    public BodyWriter U64(ulong value)
    {
        BinaryPrimitives.WriteUInt64LittleEndian(Grow(8), value);
        return this;
    }

    public BodyWriter I64(long value) => U64((ulong)value);

    public BodyWriter F32(float value)
    {
        BinaryPrimitives.WriteSingleLittleEndian(Grow(4), value);
        return this;
    }

    /// <summary>A field of exactly <paramref name="size"/> bytes; a longer text is cut at a character, and zero bytes end a shorter one.</summary>
    public BodyWriter Fix(string text, int size)
    {
        var field = Grow(size);
        field.Clear();
        var used = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (used + rune.Utf8SequenceLength > size) break;
            used += rune.EncodeToUtf8(field[used..]);
        }
        return this;
    }

    public BodyWriter Bytes(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(Grow(bytes.Length));
        return this;
    }

    public BodyWriter Zeros(int count)
    {
        Grow(count).Clear();
        return this;
    }

    /// <summary>Overwrites a length or count that was written before its value was known.</summary>
    public void PatchU32(int at, long value) => BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(at), (uint)value);

    Span<byte> Grow(int count)
    {
        if (Length + count > bytes.Length) Array.Resize(ref bytes, Math.Max(bytes.Length * 2, Length + count));
        var span = bytes.AsSpan(Length, count);
        Length += count;
        return span;
    }
}

/// <summary>Reads a command's fields; a field that the body does not hold raises <see cref="EndOfStreamException"/>.</summary>
public sealed class BodyReader(byte[] bytes)
{
    int at;

    public int Length => bytes.Length;
    public int Left => bytes.Length - at;

    public byte U8() => Take(1)[0];
    public ushort U16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));
    public uint U32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
    public int I32() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public ulong U64() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));
    public float F32() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public string Fix(int size)
    {
        var field = Take(size);
        var end = field.IndexOf((byte)0);
        return Encoding.UTF8.GetString(end < 0 ? field : field[..end]);
    }

    public byte[] Rest() => Take(Left).ToArray();

    public BodyReader Skip(int count)
    {
        Take(count);
        return this;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > Left) throw new EndOfStreamException($"needs {count} bytes at {at} of {bytes.Length}");
        var span = bytes.AsSpan(at, count);
        at += count;
        return span;
    }
}
