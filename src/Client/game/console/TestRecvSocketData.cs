using System.Collections.Concurrent;

namespace Client;

/// <summary>
/// Records what the socket delivers, for a replay. A recording holds login keys and everything that was said: it is for
/// development only and must not leave the machine.
/// </summary>
public sealed class TestRecvSocketData
{
    /// <summary>A chunk, and the whole milliseconds since the one before.</summary>
    public sealed record RecvSocketData(byte[] buffer, float time);

    DateTime startTime;
    // Filled by a read thread while the main thread may look.
    ConcurrentQueue<RecvSocketData>? recvSocketDataQueue;

    public void recordSockData(byte[] m_recvData, int newRecvSize)
    {
        DateTime now = DateTime.Now;
        if (startTime == default) startTime = now;
        (recvSocketDataQueue ??= new()).Enqueue(new RecvSocketData(m_recvData[..newRecvSize], (int)(now - startTime).TotalMilliseconds));
        startTime = now;
    }

    /// <summary>Empties the recording into a file; false when there is nothing to write.</summary>
    public bool saveRecvSocketData(string path)
    {
        if (recvSocketDataQueue is not { IsEmpty: false } queue) return false;
        using var writer = new BinaryWriter(File.Create(path));
        int count = queue.Count;
        writer.Write(count);
        for (int i = 0; i < count && queue.TryDequeue(out RecvSocketData? chunk); i++)
        {
            writer.Write(chunk.time);
            writer.Write(chunk.buffer.Length);
            writer.Write(chunk.buffer);
        }
        return true;
    }

    public bool loadRecvSocketData(string filePath)
    {
        using var reader = new BinaryReader(File.OpenRead(filePath));
        int count = reader.ReadInt32();
        recvSocketDataQueue = new();
        for (int i = 0; i < count; i++)
        {
            float time = reader.ReadSingle();
            int length = reader.ReadInt32();
            if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
                throw new InvalidDataException($"chunk {i} of {length} bytes runs past the end");
            recvSocketDataQueue.Enqueue(new RecvSocketData(reader.ReadBytes(length), time));
        }
        return true;
    }

    public void ClearRecvSocketDataQueue()
    {
        startTime = default;
        recvSocketDataQueue?.Clear();
    }

    public List<byte[]> getTestByteList() => [.. (recvSocketDataQueue ?? []).Select(chunk => chunk.buffer)];

    public List<float> getTestTimeList() => [.. (recvSocketDataQueue ?? []).Select(chunk => chunk.time)];
}
