/*
 * Holds one byte array and one cursor, which reads and writes both move forward by the size of
 * what they handle. Writes get their span from Room and numeric reads go through Take, so the
 * bounds check and the cursor step sit there; text bodies and raw reads check for themselves. A
 * write doesn't enlarge the array: what doesn't fit throws. To read back or patch what was
 * written, the cursor must be set back first, as BaseRequest does to fill in its length word.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Client;

/// <summary>The one reader and writer of everything on the server connection: little-endian, one cursor for both.</summary>
[LuaVisible]
public sealed class BytesBuffer
{
    /// <summary>
    /// Malformed bytes decode to U+FFFD instead of throwing, since the encoding isn't told to throw
    /// on them.
    /// </summary>
    static readonly Encoding Utf8 = new UTF8Encoding(false);

    /// <summary>Not 0 while the buffer may be read; the dispatcher keeps the command key here and clears it afterwards.</summary>
    public int useflag = 1;
    /// <summary>The key of the command that was last handled from this buffer.</summary>
    public int lastFlag;
    byte[] _bytes = [];
    int _position;

    public BytesBuffer() { }

    public BytesBuffer(int capacity) => _bytes = new byte[capacity];

    public BytesBuffer(byte[] buf, int capacity) : this(buf, capacity, 0) { }

    /// <summary>
    /// Copies the range, so later changes to buf don't show here; setBytesBuffer shares the array
    /// instead.
    /// </summary>
    public BytesBuffer(byte[] buf, int capacity, int sourceIndex) => _bytes = buf.AsSpan(sourceIndex, capacity).ToArray();

    /// <summary>
    /// Takes any value unchecked; a cursor outside the array is refused by the next numeric read.
    /// </summary>
    public int position { get => _position; set => _position = value; }

    public byte[] bytes => _bytes;

    public int capacity => _bytes.Length;

    /// <summary>
    /// Counts up to the end of the array, not up to the last byte written.
    /// </summary>
    internal int Left => _bytes.Length - _position;

    public void resetPosition() => _position = 0;

    /// <summary>
    /// Sets the cursor to offset, counted from the start of the array; it doesn't add to it.
    /// </summary>
    public void movePosition(int offset) => _position = offset;

    /// <summary>
    /// Keeps the cursor where it was, so a caller that starts afresh also calls resetPosition.
    /// </summary>
    public void setBytesBuffer(byte[] buf) => _bytes = buf;

    public void clear()
    {
        // Zeroes the array in place, which whoever else holds it sees too; clearSize leaves the
        // old array alone and takes a new one.
        Array.Clear(_bytes);
        _position = 0;
    }

    public void clearSize(int newsize)
    {
        _bytes = new byte[newsize];
        _position = 0;
    }

    public void write(byte value) => writeByte(value);
    public void write(bool value) => writeBool(value);
    public void write(short value) => writeShort(value);
    public void write(ushort value) => writeUShort(value);
    public void write(int value) => writeInt32(value);
    public void write(uint value) => writeUint32(value);
    public void write(long value) => writeLong(value);
    public void write(ulong value) => writeUlong(value);
    public void write(float value) => writeFloat(value);
    public void write(string value) => writeString(value);

    public void writeByte(byte value)
    {
        // Only logs; the throw comes from Room on the next line.
        if (_position == _bytes.Length) Util.LogError(Full);
        Room(1)[0] = value;
    }

    public void writeBool(bool value) => Room(1)[0] = value ? (byte)1 : (byte)0;
    public void writeShort(short value) => BinaryPrimitives.WriteInt16LittleEndian(Room(2), value);
    public void writeUShort(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Room(2), value);
    public void writeInt32(int value) => BinaryPrimitives.WriteInt32LittleEndian(Room(4), value);
    public void writeUint32(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Room(4), value);
    public void writeLong(long value) => BinaryPrimitives.WriteInt64LittleEndian(Room(8), value);
    public void writeUlong(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Room(8), value);
    public void writeUint64(ulong value) => writeUlong(value);
    public void writeFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Room(4), value);

    /// <summary>Scripts carry 64-bit ids as text.</summary>
    public void writeUint64Str(string value) => writeUlong(ulong.Parse(value, NumberStyles.None, CultureInfo.InvariantCulture));

    /// <summary>
    /// Writes a 16-bit count of bytes, not characters, and then the text: "é" becomes 02 00 C3 A9,
    /// and an empty text just 00 00.
    /// </summary>
    public void writeString(string value)
    {
        int size = Utf8.GetByteCount(value);
        if (size > short.MaxValue) throw new ArgumentException($"text of {size} bytes does not fit its 16-bit count");
        writeShort((short)size);
        if (size > 0) Utf8.GetBytes(value, Room(size));
    }

    /// <summary>
    /// Fills exactly size bytes, padding with zeros: "ab" in a field of 4 gives 61 62 00 00. A text
    /// that fills the field has no zero behind it, which readString(int) accepts.
    /// </summary>
    public void writeString(string value, int size)
    {
        if (size == 0) return;
        int length = Utf8.GetByteCount(value);
        if (length > size)
        {
            Util.LogError(TextTooLong);
            throw new ArgumentException(TextTooLong);
        }
        Span<byte> field = Room(size);
        Utf8.GetBytes(value, field);
        // The array may still hold bytes of an earlier command, so the rest of the field has to be
        // wiped.
        field[length..].Clear();
    }

    public void writeBytes(byte[] byteArray, int startIndex, int length)
    {
        if (Left < length) throw new InvalidOperationException($"buffer size not enough Len:{capacity} Pos:{_position} writeLen:{length}");
        // The source range is checked before Room runs, so a bad startIndex throws with the cursor
        // unmoved.
        byteArray.AsSpan(startIndex, length).CopyTo(Room(length));
    }

    public byte readByte() => Take<byte>();
    public bool readBool() => Take<byte>() != 0;
    public short readShort() => Take<short>();
    public ushort readUShort() => Take<ushort>();
    public int readInt32() => Take<int>();
    public uint readUInt32() => Take<uint>();
    public long readLong() => Take<long>();
    public ulong readQWORD() => Take<ulong>();
    public string readQWORDStr() => Take<ulong>().ToString(CultureInfo.InvariantCulture);
    public float readFloat() => Take<float>();

    public string readString()
    {
        int start = _position;
        int size = readShort();
        if (size == 0) return "";
        // As uint a negative count becomes huge, so this one test refuses both a negative count
        // and one beyond the end.
        if ((uint)size > (uint)Left)
        {
            // Puts the cursor back before the count, so a refused text consumes nothing.
            _position = start;
            throw PastEnd(size);
        }
        string text = Utf8.GetString(_bytes, _position, size);
        _position += size;
        return text;
    }

    /// <summary>A text in a field of fixed size, up to its first zero byte; a field without one is text to its end.</summary>
    public string readString(int len)
    {
        CheckUse();
        if ((uint)len > (uint)Left) throw PastEnd(len);
        ReadOnlySpan<byte> field = _bytes.AsSpan(_position, len);
        int end = field.IndexOf((byte)0);
        // Skips the whole field wherever the text ends: with a zero at index 5 of 16, five bytes
        // are decoded and the cursor moves 16.
        _position += len;
        return end == 0 ? "" : Utf8.GetString(end < 0 ? field : field[..end]);
    }

    public string readString16() => readString(16);
    public string readString33() => readString(33);
    public string readString64() => readString(64);
    public string readString128() => readString(128);
    public string readString256() => readString(256);
    public string readString512() => readString(512);
    public string readString1024() => readString(1024);

    /// <summary>Raw bytes; the only read that still works after the dispatcher took the buffer back.</summary>
    public void read(byte[] bytes, int startIndex, int length)
    {
        if ((uint)length > (uint)Left) throw PastEnd(length);
        // The copy comes before the cursor step, so a destination that is too small throws without
        // consuming anything.
        _bytes.AsSpan(_position, length).CopyTo(bytes.AsSpan(startIndex));
        _position += length;
    }

    const string TextTooLong = "字符从长度和size不匹配";

    string Full => "out byte buffer.capacity" + _bytes.Length.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Every numeric read ends here. The cursor is widened as unsigned before the sum, so a
    /// negative one fails the test and nothing wraps; an int at position 6 of 8 bytes is refused as
    /// 10 &gt; 8. The unchecked memory read below relies on that test.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    T Take<T>() where T : unmanaged
    {
        if (useflag == 0 || (ulong)(uint)_position + (uint)Unsafe.SizeOf<T>() > (ulong)_bytes.Length) Refuse(Unsafe.SizeOf<T>());
        T value = Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(_bytes), _position));
        _position += Unsafe.SizeOf<T>();
        return value;
    }

    /// <summary>
    /// Reserves the next size bytes and moves the cursor past them; when they don't fit it throws
    /// before moving.
    /// </summary>
    Span<byte> Room(int size)
    {
        if ((uint)size > (uint)Left) throw new InvalidOperationException(Full);
        Span<byte> room = _bytes.AsSpan(_position, size);
        _position += size;
        return room;
    }

    void CheckUse()
    {
        if (useflag == 0) throw new InvalidOperationException($"recyled2 bytebuffer {lastFlag}");
    }

    /// <summary>
    /// Always throws when called from Take: a buffer already taken back is reported first, with
    /// lastFlag, and otherwise the read ran past the end.
    /// </summary>
    void Refuse(int size)
    {
        CheckUse();
        throw PastEnd(size);
    }

    EndOfStreamException PastEnd(int size) => new($"read of {size} bytes at {_position} runs past the end, {_bytes.Length}");
}
