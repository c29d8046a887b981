/*
 * Finds jump points by number and lends out copies of them. getFreeJumpPointCom prefers a finished
 * copy from the number's queue and clones the registered point if none is left; JumpPoint.Finish
 * queues the copy again. GameMain.onInitMap clears both dictionaries before it loads a map.
 */
namespace Client;

// Jump points by number. A jump plays on a copy, so that several can jump at once.
public sealed partial class World
{
    const string Marker = "1000015";

    readonly Dictionary<short, JumpPoint> sceneJumpPointDict = [];
    readonly Dictionary<short, Queue<JumpPoint>> sceneUseJumpPointPool = [];

    /// <summary>
    /// The first point registered under a number keeps it; later ones are ignored.
    /// </summary>
    public void registJumpPoint(JumpPoint point) => sceneJumpPointDict.TryAdd(point.pointID, point);

    public Queue<JumpPoint> getFreeJumpPointQueue(short id)
    {
        if (!sceneUseJumpPointPool.TryGetValue(id, out var free)) sceneUseJumpPointPool[id] = free = new();
        return free;
    }

    public void pushJumpPointToPool(JumpPoint point) => getFreeJumpPointQueue(point.pointID).Enqueue(point);

    public JumpPoint? getFreeJumpPointCom(int pointId)
    {
        short id = (short)pointId;
        if (id == 0) return null;
        var free = getFreeJumpPointQueue(id);
        // Queued copies may have been destroyed meanwhile; those are dropped until a living one
        // turns up.
        while (free.TryDequeue(out var kept))
            if (kept.Alive()) return kept;
        if (!sceneJumpPointDict.TryGetValue(id, out var source) || !source.Alive()) return null;
        var copy = Objects.Clone(source, source.Transform.Parent);
        if (copy.Transform.Find(Marker) is { } marker) marker.Owner.Active = false;
        // Gives the copy its number and turns its box off.
        copy.setSrcInfo(source);
        copy.Transform.LocalPosition = source.Transform.LocalPosition;
        copy.Transform.LocalRotation = source.Transform.LocalRotation;
        return copy;
    }

    public void ClearJumpPointDict()
    {
        sceneJumpPointDict.Clear();
        sceneUseJumpPointPool.Clear();
    }
}
