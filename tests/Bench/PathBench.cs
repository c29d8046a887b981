/*
 * Measures the path search on a grid that Setup writes as bytes and loads into the shared grid
 * manager. One search crosses the map and has its path turned into a line; the other has a goal
 * that can't be reached. Both reuse the same path list.
 */
using System.Buffers.Binary;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Client;

/// <summary>Paths on a grid as large as the field: from corner to corner round many walls, and to a goal that is walled in.</summary>
public class PathBench
{
    const int Side = 250;

    static readonly Vector3 start = new(1.5f, 0, 1.5f), end = new(Side - 1.5f, 0, Side - 1.5f), walledIn = new(125.5f, 0, 125.5f);

    readonly ZjGridManager grid = ZjGridManager.GetInstance();
    readonly List<ZjNode> path = [], line = [];

    [GlobalSetup]
    public void Setup()
    {
        var file = new byte[stCliMapHead.Size + Side * Side * stCliMapTile.Size];
        BinaryPrimitives.WriteInt32LittleEndian(file, Side);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), Side);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(8), 1);
        BinaryPrimitives.WriteDoubleLittleEndian(file.AsSpan(12), 1);
        for (int row = 0; row < Side; row++)
            for (int col = 0; col < Side; col++)
            {
                // Rows 10, 30 up to 230 are walls with a gap in every fiftieth column: at 10, 60,
                // 110 in row 10, but at 30, 80, 130 in row 30, so the way has to weave. The tower
                // is a closed ring three cells from cell 125, 125; a step to a neighbour changes
                // that distance by one at most, so not even a diagonal one gets across.
                bool wall = row % 20 == 10 && col % 50 != row % 40, tower = Math.Max(Math.Abs(row - 125), Math.Abs(col - 125)) == 3;
                if (wall || tower) file[stCliMapHead.Size + (row * Side + col) * stCliMapTile.Size] = 1;
            }
        grid.LoadObjstaclesBaseInfo(file);
    }

    [Benchmark]
    public int AcrossTheMap()
    {
        grid.FindPath(start, end, false, false, path);
        grid.linePath(path, line);
        return line.Count;
    }

    [Benchmark]
    public bool UnreachableGoal() => grid.FindPath(start, walledIn, false, false, path);
}
