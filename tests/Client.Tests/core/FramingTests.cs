/*
 * Feeds hand-made frames through the ring buffer and the packet parser and compares the bodies
 * that come out. A frame is a little-endian word, with the length in its low bits and flags above,
 * followed by the body. Frame and Zipped build such frames, and Feed plays the part of the socket
 * by writing one chunk and parsing at once, which collects finished bodies in a list.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Xunit;

namespace Client.Tests;

public class FramingTests
{
    readonly NetMessageBuffer ring = new(NetSystem.RingSize);
    readonly byte[] package = new byte[NetSystem.PackageSize];
    readonly List<byte[]> bodies = [];

    public static byte[] Frame(ReadOnlySpan<byte> body, uint flags = 0)
    {
        var frame = new byte[4 + body.Length];
        BinaryPrimitives.WriteUInt32LittleEndian(frame, (uint)body.Length | flags);
        body.CopyTo(frame.AsSpan(4));
        return frame;
    }

    /// <summary>
    /// The length in the head counts the compressed bytes, and bit 30 marks them as such. The zip
    /// stream has to be closed before the memory is read, or its last block would be missing.
    /// </summary>
    public static byte[] Zipped(ReadOnlySpan<byte> body)
    {
        var memory = new MemoryStream();
        using (var zip = new ZLibStream(memory, CompressionLevel.Fastest, true)) zip.Write(body);
        return Frame(memory.ToArray(), 1u << 30);
    }

    void Feed(params byte[] chunk)
    {
        ring.Write(chunk, 0, chunk.Length);
        // The parser hands out the shared package array, so the body is copied before the next one
        // overwrites it.
        NetSystem.parsePacketFromIOBuffer(ring, package, (bytes, length) => bodies.Add(bytes[..length]), 3);
    }

    /// <summary>
    /// The fixed seed makes failures repeatable.
    /// </summary>
    static byte[] Noise(int size, int seed)
    {
        var bytes = new byte[size];
        new Random(seed).NextBytes(bytes);
        return bytes;
    }

    [Fact]
    public void Frames_cut_anywhere_arrive_whole()
    {
        // Bodies at even places go plain, those at odd places compressed. 262143 bytes is the
        // largest size accepted, since 262144 is refused in the next test.
        byte[][] sent = [[1], Noise(10, 1), Noise(3000, 2), new byte[5000], Noise(262143, 3), [7, 8]];
        byte[] stream = [.. sent.SelectMany((body, i) => i % 2 == 0 ? Frame(body) : Zipped(body))];
        var random = new Random(4);
        // Several rounds, so that frames also cross the end of the ring.
        for (int round = 0; round < 12; round++)
        {
            bodies.Clear();
            for (int at = 0; at < stream.Length;)
            {
                // About one chunk in four has 1 to 7 bytes, so that even the length word gets cut.
                int size = Math.Min(random.Next(4) == 0 ? random.Next(1, 8) : random.Next(1, 65535), stream.Length - at);
                Feed(stream[at..(at + size)]);
                at += size;
            }
            Assert.Equal(sent, bodies);
        }
    }

    /// <summary>
    /// Empty and oversized bodies are dropped, including those that show their size only after
    /// unpacking. The good frame sent afterwards must arrive alone, which proves that the parser
    /// found the next frame's start.
    /// </summary>
    [Fact]
    public void A_body_of_no_use_costs_only_its_own_frame()
    {
        byte[][] bad =
        [
            Frame([]), Frame(new byte[262144]), Frame(new byte[400000]), Zipped([]), Zipped(new byte[262144]),
            Zipped(new byte[20_000_000]),
        ];
        foreach (byte[] frame in bad)
        {
            bodies.Clear();
            for (int at = 0; at < frame.Length; at += 65535) Feed(frame[at..Math.Min(frame.Length, at + 65535)]);
            Feed(Frame([1, 2, 3]));
            Assert.Equal([[1, 2, 3]], bodies);
        }
    }

    [Fact]
    public void A_stream_out_of_step_fails()
    {
        Assert.Throws<NetMessageBuffer.ExceptionNetMessageOverflow>(() => Feed(0, 0, 0, 0x80, 1));
        // The refused bytes are still in the ring and would be parsed again with the next chunk.
        ring.Reset();
        // Marked as compressed, but it is not.
        Assert.ThrowsAny<Exception>(() => Feed(Frame([1, 2, 3, 4, 5, 6, 7, 8], 1u << 30)));
        Assert.Empty(bodies);
    }

    /// <summary>
    /// An empty frame is its length word alone, so it stays unread until more bytes follow.
    /// </summary>
    [Fact]
    public void A_frame_needs_more_than_its_length_word()
    {
        Feed(0, 0, 0, 0);
        Assert.Equal(4, ring.GetCanReadSize());
    }
}
