/*
 * Reads and writes a flat run of 32-bit words, floats, UTF-8 text and raw arrays, where text and
 * arrays carry their count in front. Nothing in the bytes tells what comes next, so the reader's
 * calls have to follow the order of the writer's.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Reads little-endian data from a bundle; every length is checked against what is there.</summary>
sealed class DataReader(ReadOnlyMemory<byte> data)
{
    int at;

    ReadOnlySpan<byte> Take(int length)
    {
        if (length < 0 || length > data.Length - at) throw new InvalidDataException("The data is cut off");
        at += length;
        return data.Span.Slice(at - length, length);
    }

    public uint Word() => BitConverter.ToUInt32(Take(4));
    public float Number() => BitConverter.ToSingle(Take(4));

    /// <summary>A count of entries that take at least so many bytes each.</summary>
    public int Count(int least)
    {
        var count = Word();
        // Dividing what is left, rather than multiplying the count, can't overflow: with 10 bytes
        // left and entries of 4, a count of 3 is refused. What passes also fits an int.
        if (count > (data.Length - at) / least) throw new InvalidDataException("A count is larger than the data");
        return (int)count;
    }

    public string Text() => Encoding.UTF8.GetString(Take(Count(1)));
    /// <summary>
    /// The prefix counts elements, not bytes; ToArray copies them out of the data.
    /// </summary>
    public T[] Array<T>() where T : unmanaged => MemoryMarshal.Cast<byte, T>(Take(Count(Unsafe.SizeOf<T>()) * Unsafe.SizeOf<T>())).ToArray();
}

sealed class DataWriter
{
    readonly MemoryStream stream = new();

    public void Word(uint value) => stream.Write(BitConverter.GetBytes(value));
    public void Number(float value) => stream.Write(BitConverter.GetBytes(value));

    public void Text(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Word((uint)bytes.Length);
        stream.Write(bytes);
    }

    public void Array<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Word((uint)values.Length);
        stream.Write(MemoryMarshal.AsBytes(values));
    }

    public byte[] ToBytes() => stream.ToArray();
}
