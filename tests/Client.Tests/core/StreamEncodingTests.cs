/*
 * Pins the binary form that DataSerializeUtils gives to texts, numbers, dates, items and
 * collections. One test compares written bytes with hex text, one writes a row of values and reads
 * them back from a single stream, and one feeds counts that the stream can't satisfy. Written and
 * Reader turn a callback into bytes and bytes into a reader, all in memory. Nothing in the stream
 * names a value's type, so reads must follow the order of the writes.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

public class StreamEncodingTests
{
    static byte[] Written(Action<BinaryWriter> write)
    {
        using var stream = new MemoryStream();
        using var bw = new BinaryWriter(stream);
        write(bw);
        return stream.ToArray();
    }

    static BinaryReader Reader(byte[] bytes) => new(new MemoryStream(bytes));

    /// <summary>
    /// The cases show that absence has more than one form: a null text or int array is one zero
    /// byte, while a null array of texts is a four-byte count of zero. An int array that is there
    /// but empty is a flag of 1 and then a zero count. The date takes six ints from year to second,
    /// so the 500 milliseconds leave no trace.
    /// </summary>
    [Fact]
    public void Bytes_are_those_of_the_format()
    {
        (string what, string bytes, Action<BinaryWriter> write)[] cases =
        [
            ("text", "01-03-61-62-63", bw => DataSerializeUtils.serialize("abc", bw)),
            ("empty text", "01-00", bw => DataSerializeUtils.serialize("", bw)),
            ("absent text", "00", bw => DataSerializeUtils.serialize((string?)null, bw)),
            ("absent array of texts", "00-00-00-00", bw => DataSerializeUtils.serialize((string?[]?)null, bw)),
            ("absent numbers", "00", bw => DataSerializeUtils.serialize((int[]?)null, bw)),
            ("no numbers", "01-00-00-00-00", bw => DataSerializeUtils.serialize(Array.Empty<int>(), bw)),
            ("colour", "00-00-80-3F-00-00-00-00-00-00-00-00-00-00-80-3F", bw => DataSerializeUtils.serialize(Color.Red, bw)),
            ("item", "E9-03-00-00-05-00-00-00-00-00-00-00-07-00-00-00",
                bw => DataSerializeUtils.serializePropConfig(new PropVo { propId = 1001, num = 5, bless = 7 }, bw)),
            ("date", "EA-07-00-00-0C-00-00-00-17-00-00-00-00-00-00-00-08-00-00-00-09-00-00-00",
                bw => DataSerializeUtils.serialize(new DateTime(2026, 12, 23, 0, 8, 9, 500), bw)),
        ];
        foreach (var (what, bytes, write) in cases) Assert.True(bytes == BitConverter.ToString(Written(write)), what);
        // The length before a text is in groups of seven bits, low group first: 200 is 0x48 with
        // the continuation bit set, giving C8, and then 01.
        Assert.Equal([0xC8, 0x01], Written(bw => bw.Write(new string('x', 200)))[..2]);
    }

    [Fact]
    public void Collections_read_back()
    {
        byte[] bytes = Written(bw =>
        {
            DataSerializeUtils.serialize(new Dictionary<string, int> { ["b"] = -1, ["a"] = 2 }, bw);
            DataSerializeUtils.serialize(new Dictionary<byte, string[]?> { [7] = ["x", "y"], [8] = null }, bw);
            DataSerializeUtils.serialize(new[] { "a", null, "" }, bw);
            DataSerializeUtils.serializeStringArrArr([["a", "b"], null, []], bw);
            DataSerializeUtils.serializeStringArrArr([], bw);
            DataSerializeUtils.serialize(new List<List<int>> { new() { 1, 2 }, new() }, bw);
            DataSerializeUtils.serialize(new[] { uint.MaxValue }, bw);
            DataSerializeUtils.serialize(new HashSet<int> { 3, 4 }, bw);
            DataSerializeUtils.serializeVector3(new Vector3(1, -2, 0.5f), bw);
            DataSerializeUtils.serialize(new List<PropVo> { new() { propId = 5, num = 6 } }, bw);
            DataSerializeUtils.serialize(new Dictionary<int, int> { [1] = 10 }, bw);
        });
        using var br = Reader(bytes);

        DataSerializeUtils.unSerialize(br, out Dictionary<string, int> numbers);
        Assert.Equal([new("b", -1), new("a", 2)], numbers);
        DataSerializeUtils.unSerialize(br, out Dictionary<byte, string[]?> texts);
        Assert.Equal(["x", "y"], texts[7]!);
        // The null stored under key 8 comes back as an empty array, so this form does not keep the
        // two apart.
        Assert.Empty(texts[8]!);
        DataSerializeUtils.unSerialize(br, out string?[] nullable);
        Assert.Equal(["a", null, ""], nullable);
        DataSerializeUtils.unSerializeStringArrArr(br, out var rows);
        Assert.Equal(["a", "b"], rows![0]!);
        // Here null and empty rows both come back as null, as does an outer array without rows.
        Assert.Null(rows[1]);
        Assert.Null(rows[2]);
        DataSerializeUtils.unSerializeStringArrArr(br, out var none);
        Assert.Null(none);
        DataSerializeUtils.unSerialize(br, out List<List<int>> lists);
        Assert.Equal([2, 0], lists.Select(list => list.Count));
        DataSerializeUtils.unSerialize(br, out uint[]? unsigned);
        Assert.Equal([uint.MaxValue], unsigned!);
        DataSerializeUtils.unSerialize(br, out HashSet<int> set);
        Assert.Equal([3, 4], set);
        DataSerializeUtils.unSerializeVector3(br, out var vector);
        Assert.Equal(new Vector3(1, -2, 0.5f), vector);
        DataSerializeUtils.unSerialize(br, out List<PropVo> items);
        Assert.Equal((5u, 6u), (items.Single().propId, items.Single().num));
        var kept = new Dictionary<int, int> { [2] = 20 };
        // This overload fills the dictionary it is given and keeps what is there, so key 2 stays
        // ahead of the key 1 that was read.
        DataSerializeUtils.unSerialize(br, kept);
        Assert.Equal([new(2, 20), new(1, 10)], kept);
        // Ending exactly at the last byte shows that no read took too little or too much.
        Assert.Equal(bytes.Length, br.BaseStream.Position);
    }

    [Fact]
    public void Counts_beyond_the_stream_fail_without_taking_memory()
    {
        // As a little-endian int the first four bytes are 2147483647, and with a flag byte ahead
        // the count would be 25165823. Three or fewer bytes follow either way, so the expected
        // failure is the end of the stream and not a failed allocation.
        byte[] huge = [0xFF, 0xFF, 0xFF, 0x7F, 1, 2, 3];
        Assert.Throws<EndOfStreamException>(() => DataSerializeUtils.unSerialize(Reader(huge), out double[] _));
        Assert.Throws<EndOfStreamException>(() => DataSerializeUtils.unSerialize(Reader(huge), out List<uint> _));
        Assert.Throws<EndOfStreamException>(() => DataSerializeUtils.unSerialize(Reader(huge), out Dictionary<uint, uint> _));
    }
}
