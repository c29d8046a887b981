/*
 * Writes pixels as a PNG file in memory, with eight bits for each of red, green, blue and alpha.
 * Encode compresses the rows into one zlib stream, then writes the signature and the header, data
 * and end chunks. Chunk frames each with its length and a CRC-32, which Sum works out byte by byte
 * from Table.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

static class PngEncoder
{
    static readonly uint[] Table = MakeTable();

    /// <summary>The rows come from below.</summary>
    public static byte[] Encode(int width, int height, ReadOnlySpan<Color32> pixels)
    {
        var rows = new MemoryStream();
        using (var zip = new ZLibStream(rows, CompressionLevel.Fastest, leaveOpen: true))
            for (int y = height - 1; y >= 0; y--)
            {
                // Each row starts with its filter type; 0 means that the bytes follow unchanged.
                zip.WriteByte(0);
                zip.Write(MemoryMarshal.AsBytes(pixels.Slice(y * width, width)));
            }

        var png = new MemoryStream();
        png.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        (head[8], head[9]) = (8, 6);
        Chunk(png, "IHDR"u8, head);
        // Disposing the zlib stream above wrote its tail into rows. The buffer may be longer than
        // its content, hence the cut.
        Chunk(png, "IDAT"u8, rows.GetBuffer().AsSpan(0, (int)rows.Length));
        Chunk(png, "IEND"u8, []);
        return png.ToArray();
    }

    static void Chunk(Stream to, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> word = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(word, data.Length);
        to.Write(word);
        to.Write(kind);
        to.Write(data);
        // The checksum covers kind and data, not the length. Sum leaves the inversions to this
        // line, so it can run on from one span to the next.
        uint sum = ~Sum(Sum(~0u, kind), data);
        BinaryPrimitives.WriteUInt32BigEndian(word, sum);
        to.Write(word);
    }

    static uint Sum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (byte b in data) sum = Table[(byte)(sum ^ b)] ^ sum >> 8;
        return sum;
    }

    static uint[] MakeTable()
    {
        var table = new uint[256];
        for (uint n = 0; n < 256; n++)
        {
            uint c = n;
            for (int k = 0; k < 8; k++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
            table[n] = c;
        }
        return table;
    }
}
