/*
 * Finds the roads of a map and keeps them in memory, and writes them to or reads them from one
 * binary stream. The stream has three parts in fixed order: road points with their links, one
 * entry for each cell, and jump points. Nothing marks where a part begins, so reading must follow
 * writing field by field. Saving is a chain of lazy iterators: work is done only while the caller
 * enumerates, and the second part needs the point list that the first has filled. Places hold the
 * column in X and the row in Y, while grids are indexed by row first.
 */
namespace Client;

/// <summary>
/// Current runs from 1 to Total and starts again with the second part, as points and cells are
/// counted apart.
/// </summary>
public readonly record struct RoadProgress(int Current, int Total, string Caption);

/// <summary>The roads of a map: ways between its road points, the way from each cell to the nearest one, and the jump points. Places are column and row.</summary>
public sealed class MapRoadInfo
{
    public readonly NodePointConfig nodePointConfig = new();
    public readonly GridToNodeConfig gridToNodeConfig = new();
    /// <summary>
    /// Filled by loading only; saving writes the jumps that it is handed and leaves this list as it
    /// was.
    /// </summary>
    public readonly MapJumpPointConfig mapJumpPointConfig = new();

    /// <summary>Finds all ways and writes them, a little with each step that is taken, since it can take long. The writer is closed at the end.</summary>
    public IEnumerable<RoadProgress> SaveMapRoadConfig(BinaryWriter bw, int columns, int rows, ZjNode?[,]? cells, RoadNodeEditorVo?[,]? marks, List<JumpPointInfo> jumps)
    {
        if (cells == null)
        {
            Util.LogError("地图阻挡信息不存在,请重新加载地图阻挡");
            yield break;
        }
        // The scan order decides the ids: a mark in row 0, column 5 comes before one in row 1,
        // column 2. One more mark therefore shifts the ids of all behind it.
        var points = new List<Vector2>();
        for (int row = 0; row < rows; row++)
            for (int col = 0; col < columns; col++)
                if (marks?[row, col]?.isRoadMark == true) points.Add(new(col, row));
        foreach (var step in nodePointConfig.serialize(bw, points)) yield return step;
        foreach (var step in gridToNodeConfig.serialize(bw, columns, rows, cells, nodePointConfig.list)) yield return step;
        MapJumpPointConfig.serialize(bw, jumps);
        // Reached only when the caller enumerates to the end. It closes the stream below as well;
        // a MemoryStream still gives its bytes by ToArray after that.
        bw.Dispose();
    }

    /// <summary>Closes the reader. A file that was cut short is an <see cref="EndOfStreamException"/>.</summary>
    public void LoadMapRoadConfig(BinaryReader br)
    {
        using (br)
        {
            // Each part empties its list before reading, so a stream that ends early leaves the
            // lists partly filled.
            nodePointConfig.unSerialize(br);
            gridToNodeConfig.unSerialize(br);
            mapJumpPointConfig.unSerialize(br);
        }
    }

    /// <summary>The cells of a way between two others; null without one.</summary>
    public static List<Vector2>? getPath(Vector2 start, Vector2 end)
    {
        var grid = ZjGridManager.GetInstance();
        var path = grid.FindPath(grid.GetGridCellCenter((int)start.Y, (int)start.X), grid.GetGridCellCenter((int)end.Y, (int)end.X), false, false, false);
        // An empty path counts as none, so callers need to test for null only.
        return path is { Count: > 0 } ? path.ConvertAll(node => node.m_v2gridpos) : null;
    }

    internal static void Write(BinaryWriter bw, Vector2 cell)
    {
        // A place beyond 16 bits throws an OverflowException instead of wrapping round to a wrong
        // cell.
        bw.Write(checked((short)cell.X));
        bw.Write(checked((short)cell.Y));
    }

    /// <summary>
    /// The count goes first, as 16 bits: three cells take 2 + 3 * 4 = 14 bytes.
    /// </summary>
    internal static void Write(BinaryWriter bw, List<Vector2> path)
    {
        bw.Write(checked((short)path.Count));
        foreach (var cell in path) Write(bw, cell);
    }

    internal static Vector2 ReadCell(BinaryReader br) => new(br.ReadInt16(), br.ReadInt16());

    /// <summary>
    /// Adds to the list without emptying it, so callers hand over a new one.
    /// </summary>
    internal static void ReadPath(BinaryReader br, List<Vector2> path)
    {
        for (int left = br.ReadInt16(); left > 0; left--) path.Add(ReadCell(br));
    }
}

/// <summary>The way from a road point to a later one.</summary>
public sealed class PathLineVo
{
    public short targetId;
    public List<Vector2> path = [];
}

public sealed class RoadNodeVo
{
    /// <summary>Counts from 1.</summary>
    public short id;
    public Vector2 pt;
    /// <summary>
    /// Holds links to higher ids only: the way between points 1 and 3 is found at 1, not at 3.
    /// </summary>
    public readonly List<PathLineVo> linkPt = [];
}

public sealed class NodePointConfig
{
    public readonly List<RoadNodeVo> list = [];

    /// <summary>
    /// Relies on each id being its place in the list plus 1. The 0 of a cell without a road point
    /// gives null.
    /// </summary>
    public RoadNodeVo? getRoadNodeInfo(int id) => id >= 1 && id <= list.Count ? list[id - 1] : null;

    public IEnumerable<RoadProgress> serialize(BinaryWriter bw, List<Vector2> points)
    {
        list.Clear();
        // All points get their ids before the first search, since links name later points. The
        // checked cast also keeps the count below within 16 bits.
        foreach (var point in points) list.Add(new() { id = checked((short)(list.Count + 1)), pt = point });
        bw.Write((short)list.Count);
        for (int i = 0; i < list.Count; i++)
        {
            var from = list[i];
            // Each pair is searched once: four points need 3 + 2 + 1 = 6 searches. A pair without
            // a way just gets no link.
            for (int j = i + 1; j < list.Count; j++)
                if (MapRoadInfo.getPath(from.pt, list[j].pt) is { } path) from.linkPt.Add(new() { targetId = list[j].id, path = path });
            bw.Write(from.id);
            MapRoadInfo.Write(bw, from.pt);
            bw.Write((short)from.linkPt.Count);
            foreach (var link in from.linkPt)
            {
                bw.Write(link.targetId);
                MapRoadInfo.Write(bw, link.path);
            }
            yield return new(i + 1, list.Count, WorldTexts.JoiningRoads);
        }
    }

    public void unSerialize(BinaryReader br)
    {
        list.Clear();
        for (int left = br.ReadInt16(); left > 0; left--)
        {
            var node = new RoadNodeVo { id = br.ReadInt16(), pt = MapRoadInfo.ReadCell(br) };
            list.Add(node);
            for (int links = br.ReadInt16(); links > 0; links--)
            {
                var link = new PathLineVo { targetId = br.ReadInt16() };
                MapRoadInfo.ReadPath(br, link.path);
                node.linkPt.Add(link);
            }
        }
    }
}

/// <summary>A cell's way to the nearest road point that it can reach; 0 for none.</summary>
public sealed class GridToNodeInfo
{
    public short nodeId;
    public List<Vector2> path = [];
}

public sealed class GridToNodeConfig
{
    /// <summary>One for each cell, row by row.</summary>
    public readonly List<GridToNodeInfo> gridToNodeList = [];

    /// <summary>
    /// The index is row * columns + column: with 100 columns, row 2 and column 5 give 205.
    /// </summary>
    public GridToNodeInfo? getGridToNodeInfo(int index) => index >= 0 && index < gridToNodeList.Count ? gridToNodeList[index] : null;

    public IEnumerable<RoadProgress> serialize(BinaryWriter bw, int columns, int rows, ZjNode?[,] cells, List<RoadNodeVo> points)
    {
        gridToNodeList.Clear();
        bw.Write(columns * rows);
        var regions = new GridRegions(cells);
        // Worked out once for each point, in list order, so that id - 1 finds the region of a
        // point.
        var goals = points.ConvertAll(point => regions.Of(point.pt));
        var nearest = new List<RoadNodeVo>();
        for (int row = 0; row < rows; row++)
            for (int col = 0; col < columns; col++)
            {
                var info = new GridToNodeInfo();
                var here = new Vector2(col, row);
                // A missing cell fails this test like a blocked one. Both still get an entry, with
                // id 0 and an empty path, or the indexes of later cells would shift.
                if (cells[row, col]?.IsObstacle(false, false, true) == false)
                {
                    nearest.Clear();
                    // Whoever looks for a way into another region searches the whole map in vain.
                    foreach (var point in points)
                        if (goals[point.id - 1] == regions.Of(here)) nearest.Add(point);
                    // Nearest is meant as the crow flies, not by length of the way. Squares are
                    // enough for the order: 3 across and 4 up give 25, which comes before 6
                    // straight on with 36.
                    nearest.Sort((a, b) => Vector2.DistanceSquared(a.pt, here).CompareTo(Vector2.DistanceSquared(b.pt, here)));
                    foreach (var point in nearest)
                    {
                        // The regions only rule out points beforehand; if the search still fails,
                        // the next nearest point is tried.
                        if (MapRoadInfo.getPath(here, point.pt) is not { } path) continue;
                        (info.nodeId, info.path) = (point.id, path);
                        break;
                    }
                }
                gridToNodeList.Add(info);
                bw.Write(info.nodeId);
                MapRoadInfo.Write(bw, info.path);
                yield return new(gridToNodeList.Count, columns * rows, WorldTexts.FindingNearestRoads);
            }
    }

    public void unSerialize(BinaryReader br)
    {
        gridToNodeList.Clear();
        for (int left = br.ReadInt32(); left > 0; left--)
        {
            var info = new GridToNodeInfo { nodeId = br.ReadInt16() };
            MapRoadInfo.ReadPath(br, info.path);
            gridToNodeList.Add(info);
        }
    }
}

/// <summary>Which free cells can reach each other: they have the same number.</summary>
sealed class GridRegions
{
    readonly ZjNode?[,] cells;
    /// <summary>
    /// 0 stands for blocked, missing or not yet visited cells; regions count from 1.
    /// </summary>
    readonly int[,] numbers;

    public GridRegions(ZjNode?[,] cells)
    {
        this.cells = cells;
        numbers = new int[cells.GetLength(0), cells.GetLength(1)];
        var edge = new Stack<(int Row, int Col)>();
        int count = 0;
        for (int row = 0; row < numbers.GetLength(0); row++)
            for (int col = 0; col < numbers.GetLength(1); col++)
            {
                if (!IsNew(row, col)) continue;
                count++;
                Take(row, col);
                // Spreads from the first cell to its four neighbours until the region is used up.
                // Cells that touch only at a corner are not joined by that.
                while (edge.TryPop(out var at))
                    foreach (var (r, c) in (ReadOnlySpan<(int, int)>)[(at.Row - 1, at.Col), (at.Row + 1, at.Col), (at.Row, at.Col - 1), (at.Row, at.Col + 1)])
                        if (IsNew(r, c)) Take(r, c);
            }

        void Take(int row, int col)
        {
            // Numbered when pushed, not when popped, so that no cell gets onto the stack twice.
            numbers[row, col] = count;
            edge.Push((row, col));
        }
    }

    /// <summary>
    /// The bounds come first, because neighbours of cells at the rim lie outside the arrays.
    /// </summary>
    bool IsNew(int row, int col) => row >= 0 && col >= 0 && row < numbers.GetLength(0) && col < numbers.GetLength(1)
        && numbers[row, col] == 0 && cells[row, col]?.IsObstacle(false, false, true) == false;

    /// <summary>0 when no way leads there. Ways to a blocked cell end beside it.</summary>
    public int Of(Vector2 cell)
    {
        int row = (int)cell.Y, col = (int)cell.X;
        if (numbers[row, col] > 0) return numbers[row, col];
        // A blocked cell takes the region of the free cell near it, so a road point on a blocked
        // cell can still be a goal.
        return cells[row, col] is { } node && ZjGridManager.GetInstance().GetNearNode(node, false, false) is { } near ? numbers[near.GetRow(), near.GetColumn()] : 0;
    }
}

public sealed class JumpPointInfo
{
    public short jumpID;
    public Vector2 startPt, endPt;
}

public sealed class MapJumpPointConfig
{
    public readonly List<JumpPointInfo> jumpPointList = [];

    public static void serialize(BinaryWriter bw, List<JumpPointInfo> jumps)
    {
        // The count takes 32 bits here, unlike that of the road points. Each jump follows with 10
        // bytes, so two jumps make 4 + 20 = 24.
        bw.Write(jumps.Count);
        foreach (var jump in jumps)
        {
            bw.Write(jump.jumpID);
            MapRoadInfo.Write(bw, jump.startPt);
            MapRoadInfo.Write(bw, jump.endPt);
            Util.Log($"写入跳点信息:jumpID:{jump.jumpID} start:{jump.startPt} end:{jump.endPt} ");
        }
    }

    public void unSerialize(BinaryReader br)
    {
        jumpPointList.Clear();
        // Initializers run in the order written, which must stay that of the stream: id, start,
        // end.
        for (int left = br.ReadInt32(); left > 0; left--)
            jumpPointList.Add(new() { jumpID = br.ReadInt16(), startPt = MapRoadInfo.ReadCell(br), endPt = MapRoadInfo.ReadCell(br) });
    }
}
