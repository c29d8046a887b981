using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Client;

/// <summary>
/// The commands between the read threads and the frames, in the order of their arrival. Of the moves of one avatar that
/// wait, only the last is handed out: the avatar would never have walked the others.
/// </summary>
sealed class CommandQueue
{
    const int HeaderSize = 6, IdEnd = HeaderSize + 8;
    const byte Moves = 6, PlayerMove = 2, NpcMove = 21;
    /// <summary>As speed of a player: the server takes a move back. That always counts.</summary>
    const ushort Correction = 0xFFFF;

    // Filled by read threads, emptied by the main thread.
    readonly ConcurrentQueue<BytesBuffer> arrived = new();
    readonly Queue<BytesBuffer> waiting = [];
    readonly Dictionary<(byte Para, ulong Id), BytesBuffer> lastMoves = [];

    public void Add(BytesBuffer body) => arrived.Enqueue(body);

    public bool TryTake([NotNullWhen(true)] out BytesBuffer? body)
    {
        while (arrived.TryDequeue(out var next))
        {
            waiting.Enqueue(next);
            if (MoveOf(next) is { } move) lastMoves[move] = next;
        }
        while (waiting.TryDequeue(out body))
        {
            if (MoveOf(body) is not { } move) return true;
            if (lastMoves[move] != body) continue;
            lastMoves.Remove(move);
            return true;
        }
        return false;
    }

    public void Clear()
    {
        arrived.Clear();
        waiting.Clear();
        lastMoves.Clear();
    }

    static (byte, ulong)? MoveOf(BytesBuffer body)
    {
        ReadOnlySpan<byte> bytes = body.bytes;
        if (bytes.Length < IdEnd + 4 || bytes[0] != Moves || bytes[1] is not (PlayerMove or NpcMove)) return null;
        if (bytes[1] == PlayerMove && BinaryPrimitives.ReadUInt16LittleEndian(bytes[(IdEnd + 2)..]) == Correction) return null;
        return (bytes[1], BinaryPrimitives.ReadUInt64LittleEndian(bytes[HeaderSize..]));
    }
}
