/*
 * Stores a byte stream in a fixed circular array and finds the frames in it, each a 4-byte
 * little-endian length word followed by its body. The caller adds bytes with Write and then calls
 * CanReadPackage; on true it must Read or Skip exactly packetLength bytes before asking again, or
 * the next length word is taken from the middle of a body. There is no locking here: each
 * connection's read thread fills and empties its own ring.
 */
using System.Buffers.Binary;

namespace Client;

/// <summary>The ring that received bytes wait in until a whole frame is there.</summary>
public sealed class NetMessageBuffer(int size)
{
    /// <summary>A frame that no server of ours would send.</summary>
    public sealed class ExceptionNetMessageOverflow(string text) : Exception(text);

    /// <summary>
    /// Flag inside the length word: 0x40000010 is a compressed body of 16 bytes. Bit 31 stays in
    /// the length, which then exceeds the ring and throws.
    /// </summary>
    const uint CompressedBit = 1u << 30;
    const int DATA_LENGTH_SIZE = 4;

    readonly byte[] messageBuffer = new byte[size];
    readonly byte[] int32Buffer = new byte[DATA_LENGTH_SIZE];
    int writePosition;
    int readPosition;
    /// <summary>
    /// Needed beside the two positions, which are equal both when the ring is empty and when it is
    /// full.
    /// </summary>
    int validBufferSize;

    public int GetCanReadSize() => validBufferSize;

    public int GetCanWriteSize() => messageBuffer.Length - validBufferSize;

    public void Write(byte[] buff, int offset, int size)
    {
        if (buff.Length < offset + size) throw new ArgumentException($"Write buffer error write buff size:{buff.Length} offset:{offset} size:{size}");
        if (GetCanWriteSize() < size) throw new InvalidOperationException($"Write buffer error write buff size:{size} can write size:{GetCanWriteSize()}");
        // Splits the copy at the end of the array: in a ring of 10 with writePosition 8, 5 bytes
        // go as 2 at the end and 3 at the start, leaving writePosition at 3.
        int untilEnd = Math.Min(size, messageBuffer.Length - writePosition);
        buff.AsSpan(offset, untilEnd).CopyTo(messageBuffer.AsSpan(writePosition));
        buff.AsSpan(offset + untilEnd, size - untilEnd).CopyTo(messageBuffer);
        writePosition = (writePosition + size) % messageBuffer.Length;
        validBufferSize += size;
    }

    public void Read(byte[] buff, int offset, int size)
    {
        if (buff.Length < offset + size) throw new ArgumentException($"Read buffer error read buff size:{buff.Length} offset:{offset} size:{size}");
        if (GetCanReadSize() < size) throw new InvalidOperationException($"Read buffer error read buff size:{size} can read size:{GetCanReadSize()}");
        int untilEnd = Math.Min(size, messageBuffer.Length - readPosition);
        messageBuffer.AsSpan(readPosition, untilEnd).CopyTo(buff.AsSpan(offset));
        messageBuffer.AsSpan(0, size - untilEnd).CopyTo(buff.AsSpan(offset + untilEnd));
        Skip(size);
    }

    public uint ReadInt32()
    {
        Read(int32Buffer, 0, DATA_LENGTH_SIZE);
        return BinaryPrimitives.ReadUInt32LittleEndian(int32Buffer);
    }

    /// <summary>Gives back the last bytes read.</summary>
    public void BackRead(int size)
    {
        // Adding the length keeps the result from going negative: in a ring of 10, 4 back from 2
        // is 8. This holds only while no Write has reused those bytes.
        readPosition = (readPosition - size + messageBuffer.Length) % messageBuffer.Length;
        validBufferSize += size;
    }

    public void Skip(int size)
    {
        readPosition = (readPosition + size) % messageBuffer.Length;
        validBufferSize -= size;
    }

    /// <summary>True when a whole frame is stored; its length word is then already removed.</summary>
    public bool CanReadPackage(out int packetLength, out bool hasCompress)
    {
        packetLength = 0;
        hasCompress = false;
        if (GetCanReadSize() <= DATA_LENGTH_SIZE) return false;
        uint word = ReadInt32();
        hasCompress = (word & CompressedBit) != 0;
        uint length = word & ~CompressedBit;
        // Such a frame could never be stored whole, so waiting for it would not end.
        if (length > messageBuffer.Length)
            throw new ExceptionNetMessageOverflow($"Net message error length overflow {messageBuffer.Length} < {length}, hasCompress:{hasCompress} w:{writePosition} r:{readPosition}");
        if (GetCanReadSize() < length)
        {
            // The length word goes back, so the next call, after more data, reads it again.
            BackRead(DATA_LENGTH_SIZE);
            return false;
        }
        packetLength = (int)length;
        return true;
    }

    public void Reset()
    {
        writePosition = 0;
        readPosition = 0;
        validBufferSize = 0;
        Array.Clear(messageBuffer);
    }
}
