/*
 * Feeds fifty framed messages to the traffic recorder in small slices, saves and reloads them, and
 * sends the loaded chunks through a ring buffer and the packet parser to see that the same bodies
 * come out in order. A second test checks how byte counts are turned into short texts.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class RecorderTests : GameTest
{
    [Fact]
    public void A_recording_replays_the_same_commands()
    {
        // Byte 2 of a body carries the index i, so both order and loss show up on replay.
        byte[] stream = [.. Enumerable.Range(0, 50).SelectMany(i => FramingTests.Frame([200, 1, (byte)i, 0, 0, 0]))];
        var recorder = new TestRecvSocketData();
        // Slices of seven bytes don't line up with the frames, so messages are cut across chunks.
        // The array passed runs on to the end of the stream, and only the length says how much of
        // it counts.
        for (int at = 0; at < stream.Length; at += 7) recorder.recordSockData(stream[at..], Math.Min(7, stream.Length - at));
        string path = Path.Combine(Folder, "traffic");
        Assert.True(recorder.saveRecvSocketData(path));
        // Saving again under the same path must report failure.
        Assert.False(recorder.saveRecvSocketData(path));

        Assert.True(recorder.loadRecvSocketData(path));
        Assert.Equal(0, recorder.getTestTimeList()[0]);
        var ring = new NetMessageBuffer(NetSystem.RingSize);
        var package = new byte[NetSystem.PackageSize];
        int bodies = 0;
        foreach (byte[] chunk in recorder.getTestByteList())
        {
            ring.Write(chunk, 0, chunk.Length);
            // The ring holds a partial message until later chunks complete it. The callback
            // expects six bytes and a running number.
            NetSystem.parsePacketFromIOBuffer(ring, package, (body, length) => Assert.Equal((6, bodies++), (length, body[2])), 3);
        }
        Assert.Equal(50, bodies);

        File.WriteAllBytes(path, [1, 0, 0, 0, 0, 0, 0, 0, 255, 255, 255, 127, 1]);
        Assert.ThrowsAny<Exception>(() => recorder.loadRecvSocketData(path));
    }

    [Fact]
    public void Sizes_are_short_texts()
    {
        (long size, string text)[] cases = [(1024, "1024B"), (1025, "1.00KB"), (1_048_576, "1024.00KB"), (1_572_864, "1.50M")];
        // 1024 still counts as bytes and 1,048,576 as KB, since a unit changes only above its
        // limit; 1,572,864 / 1,048,576 gives 1.50M.
        foreach ((long size, string text) in cases) Assert.Equal(text, GameNetMessageRecord.getInstance().getSizeStr(size));
    }
}
