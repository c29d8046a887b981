/*
 * Checks the byte buffer that commands are written to and read from, and the bit set that can be
 * filled from it. Writing and reading share one cursor, so a test writes, goes back to the start
 * and reads in the same order, since the bytes carry no mark of their type. The other tests look
 * at refusals: a failed call has to leave the cursor where it was.
 */
using Xunit;

namespace Client.Tests;

public class BytesBufferTests
{
    /// <summary>
    /// The whole array counts as content, so a read past its last byte is a read past the end.
    /// </summary>
    static BytesBuffer Of(params byte[] bytes) => new(bytes, bytes.Length);

    [Fact]
    public void What_is_written_reads_back()
    {
        var buffer = new BytesBuffer(200);
        buffer.write((byte)200);
        buffer.write(true);
        buffer.write((short)-2);
        buffer.write((ushort)65535);
        buffer.write(-3);
        buffer.write(uint.MaxValue);
        buffer.write(long.MinValue);
        buffer.writeUint64Str("18446744073709551615");
        buffer.write(1.5f);
        buffer.write("é中");
        buffer.write("");
        // Eleven characters of three bytes fill the field of 33 to the last byte, with no room for
        // a terminator. "abc" leaves two bytes of its five unused, which must not come back as
        // text.
        buffer.writeString("中中中中中中中中中中中", 33);
        buffer.writeString("abc", 5);
        int end = buffer.position;
        buffer.resetPosition();

        Assert.Equal(200, buffer.readByte());
        Assert.True(buffer.readBool());
        Assert.Equal(-2, buffer.readShort());
        Assert.Equal(65535, buffer.readUShort());
        Assert.Equal(-3, buffer.readInt32());
        Assert.Equal(uint.MaxValue, buffer.readUInt32());
        Assert.Equal(long.MinValue, buffer.readLong());
        Assert.Equal("18446744073709551615", buffer.readQWORDStr());
        Assert.Equal(1.5f, buffer.readFloat());
        Assert.Equal("é中", buffer.readString());
        Assert.Equal("", buffer.readString());
        Assert.Equal("中中中中中中中中中中中", buffer.readString33());
        Assert.Equal("abc", buffer.readString(5));
        // Equal ends show that the reads took as many bytes as the writes put down, fixed fields
        // included.
        Assert.Equal(end, buffer.position);
    }

    [Fact]
    public void Reads_past_the_end_fail_and_leave_the_cursor()
    {
        (string what, byte[] bytes, int from, Action<BytesBuffer> read)[] cases =
        [
            ("int", [1, 2, 3], 0, b => b.readInt32()),
            ("byte at the end", [1], 1, b => b.readByte()),
            ("cursor before the start", [1, 2], -1, b => b.readByte()),
            ("cursor far away", [1, 2], int.MaxValue, b => b.readShort()),
            ("count beyond the end", [5, 0, 65], 0, b => b.readString()),
            ("negative count", [0xFF, 0xFF, 65], 0, b => b.readString()),
            ("fixed text", [65, 66], 0, b => b.readString(33)),
            ("raw bytes", [1, 2], 0, b => b.read(new byte[8], 0, 3)),
        ];
        foreach (var (what, bytes, from, read) in cases)
        {
            BytesBuffer buffer = Of(bytes);
            // Start positions outside the array are accepted here and must be refused by the read.
            // From int.MaxValue, adding the two bytes of a short would overflow, so a plain sum
            // could pass for a small position.
            buffer.movePosition(from);
            Assert.True(Record.Exception(() => read(buffer)) != null, what);
            // In the counted texts the two count bytes are there and only the text is missing, so
            // the cursor has to stand before the count again.
            Assert.True(from == buffer.position, what);
        }
    }

    [Fact]
    public void A_full_buffer_refuses_with_its_size()
    {
        var buffer = new BytesBuffer(5120);
        // Two bytes are left: an int is refused, a short fits exactly, and after it not even a
        // byte does.
        buffer.movePosition(5118);
        Assert.ThrowsAny<Exception>(() => buffer.write(1));
        Assert.Equal(5118, buffer.position);
        buffer.write((short)1);
        Assert.Equal("out byte buffer.capacity5120", Assert.ThrowsAny<Exception>(() => buffer.write((byte)1)).Message);

        buffer.resetPosition();
        Assert.Equal("字符从长度和size不匹配", Assert.ThrowsAny<Exception>(() => buffer.writeString("abcd", 3)).Message);
        Assert.Equal(0, buffer.position);
    }

    [Fact]
    public void A_read_after_the_commands_turn_names_it()
    {
        BytesBuffer buffer = Of(1, 2, 3, 4);
        // With useflag at 0 the typed read refuses and names the command in lastFlag. The raw read
        // of bytes does not look at the flag and still moves the cursor.
        buffer.useflag = 0;
        buffer.lastFlag = 13004;
        Assert.Equal("recyled2 bytebuffer 13004", Assert.ThrowsAny<Exception>(() => buffer.readByte()).Message);
        buffer.read(new byte[2], 0, 2);
        Assert.Equal(2, buffer.position);
    }

    [Fact]
    public void Bits_are_counted_modulo_32()
    {
        var bits = new BitStateUtil();
        // 33 leaves 1 when divided by 32, and -1 stands for bit 31, the last one.
        bits.addState(33);
        Assert.True(bits.isOnlyBitUse(1));
        bits.addState(-1);
        Assert.True(bits.isBitUse(31));
        Assert.False(bits.isOnlyBitUse(1));
        // Both bytes full give -1 and not 65535: the word is read with its sign and fills the
        // upper bits too.
        bits.readWORDBytes(Of(0xFF, 0xFF));
        Assert.Equal(-1, bits.getStateValue());
    }
}
