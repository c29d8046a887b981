namespace Client;

public sealed partial class ZjGridManager
{
    const int NearNodeSteps = 639, LongestSearch = 60;

    /// <summary>The cells from start to goal, or null. A blocked goal is replaced by the nearest free cell in its row or column.</summary>
    public List<ZjNode>? FindPath(Vector3 StartPos, Vector3 EndPos, bool isCrossObjDny, bool ignoreDynamicObjtacle, bool ignoreLineCondition)
    {
        var path = new List<ZjNode>();
        return FindPath(StartPos, EndPos, isCrossObjDny, ignoreDynamicObjtacle, path) ? path : null;
    }

    /// <summary>The same into a list that the caller keeps.</summary>
    public bool FindPath(Vector3 StartPos, Vector3 EndPos, bool isCrossObjDny, bool ignoreDynamicObjtacle, List<ZjNode> path)
    {
        path.Clear();
        if (GetGridNode(StartPos) is not { } start || GetGridNode(EndPos) is not { } goal) return false;
        if (goal.IsObstacle(isCrossObjDny, ignoreDynamicObjtacle, true))
        {
            if (GetNearNode(goal, isCrossObjDny, ignoreDynamicObjtacle) is not { } near) return false;
            goal = near;
        }
        return ZjAStar.FindPath(start, goal, isCrossObjDny, ignoreDynamicObjtacle, path);
    }

    /// <summary>A goal in the first row or column gets no substitute.</summary>
    public ZjNode? GetNearNode(ZjNode EndNode, bool isCrossObjDny, bool ignoreDynamicObjtacle)
    {
        int row = EndNode.GetRow(), col = EndNode.GetColumn();
        if (row <= 0 || col <= 0) return null;
        for (int i = 1; i <= NearNodeSteps; i++)
            if ((Free(row - i, col) ?? Free(row + i, col) ?? Free(row, col - i) ?? Free(row, col + i)) is { } node) return node;
        return null;

        ZjNode? Free(int r, int c) => Cell(r, c) is { } node && !node.IsObstacle(isCrossObjDny, ignoreDynamicObjtacle, true) ? node : null;
    }

    /// <summary>The free cells on the four sides; null where there is none.</summary>
    internal void GetNeighbours(ZjNode node, ZjNode?[] neighbors, bool IsCrossObjDny, bool ignoreDynamicObjtacle)
    {
        int row = node.GetRow(), col = node.GetColumn();
        neighbors[0] = AssignNeighbour(row - 1, col, IsCrossObjDny, ignoreDynamicObjtacle);
        neighbors[1] = AssignNeighbour(row + 1, col, IsCrossObjDny, ignoreDynamicObjtacle);
        neighbors[2] = AssignNeighbour(row, col + 1, IsCrossObjDny, ignoreDynamicObjtacle);
        neighbors[3] = AssignNeighbour(row, col - 1, IsCrossObjDny, ignoreDynamicObjtacle);
    }

    ZjNode? AssignNeighbour(int row, int column, bool IsCrossObjDny, bool ignoreDynamicObjtacle) =>
        Cell(row, column) is { } node && !node.IsObstacle(IsCrossObjDny, ignoreDynamicObjtacle, true) ? node : null;

    /// <summary>The destination when its cell is free, else the free cell nearest to it on the line back to the start.</summary>
    public Vector3 getPointNoBlock(Vector3 start, Vector3 dst)
    {
        var (fromRow, fromCol) = CellOf(start);
        var (toRow, toCol) = CellOf(dst);
        float rows = toRow - fromRow, cols = toCol - fromCol, n = MathF.Max(MathF.Abs(rows), MathF.Abs(cols));
        if (n < 1) return dst;
        float stepRow = rows / n, stepCol = cols / n;
        // Only the part of the line that crosses the grid is looked at, however far the places are.
        int t = (int)MathF.Min(n, MathF.Ceiling(MathF.Min(Within(fromRow, stepRow, m_nnumOfRows), Within(fromCol, stepCol, m_nnumOfColumns))));
        for (int last = Math.Max(0, t - Math.Max(m_nnumOfRows, m_nnumOfColumns) - 1); t >= last; t--)
        {
            float row = fromRow + stepRow * t, col = fromCol + stepCol * t;
            if (row < 0 || col < 0 || IsObtacle((int)row, (int)col, false, false, false)) continue;
            return t == n ? dst : GetGridCellCenter((int)row, (int)col);
        }
        return start;
    }

    /// <summary>The place nearest to a blocked one that is reached without a long way round; null for whoever stands there already.</summary>
    internal Vector3? NearestPlace(Vector3 start, Vector3 dst)
    {
        if (GetGridNode(start) is not { } from) return null;
        var (row, col) = CellOf(dst);
        var goal = new Vector2(col, row);
        float direct = Vector2.Distance(from.m_v2gridpos, goal), best = direct;
        int steps = (int)MathF.Min(direct * 2, LongestSearch);
        ZjNode? nearest = null;
        var edge = new List<ZjNode> { from };
        var seen = new HashSet<ZjNode> { from };
        var sides = new ZjNode?[4];
        for (int at = 0, end = 1; steps > 0 && at < edge.Count; steps--, end = edge.Count)
            for (; at < end; at++)
            {
                GetNeighbours(edge[at], sides, false, false);
                foreach (var cell in sides)
                {
                    if (cell == null || !seen.Add(cell)) continue;
                    edge.Add(cell);
                    float distance = Vector2.Distance(cell.m_v2gridpos, goal);
                    if (distance < best) (nearest, best) = (cell, distance);
                }
            }
        return nearest?.m_v3position;
    }

    // How many steps lead to the last cell of the grid in one direction.
    static float Within(float from, float step, int count) => step > 0 ? (count - from) / step : step < 0 ? -from / step : float.MaxValue;

    // Outside the grid the cells go on, so that a click there gives the right direction.
    (float Row, float Col) CellOf(Vector3 pos)
    {
        var at = (pos - m_v3Origin) / m_fgridCellSize;
        return (MathF.Floor(at.Z), MathF.Floor(at.X));
    }

    /// <summary>Leaves out the cells that a straight line can skip. Short paths come back as they are.</summary>
    public List<ZjNode> linePath(List<ZjNode> rawPaths)
    {
        if (rawPaths.Count < 3) return rawPaths;
        var path = new List<ZjNode>();
        linePath(rawPaths, path);
        return path;
    }

    /// <summary>The same into a list that the caller keeps.</summary>
    public void linePath(List<ZjNode> rawPaths, List<ZjNode> path)
    {
        path.Clear();
        for (int i = 0; i < rawPaths.Count; i++)
        {
            var node = rawPaths[i];
            if (i > 0 && i < rawPaths.Count - 1)
                for (int j = 0; j < path.Count; j++)
                    if (lineCheck(path[j], node))
                    {
                        path.RemoveRange(j + 1, path.Count - j - 1);
                        break;
                    }
            path.Add(node);
        }
    }

    /// <summary>Whether the straight line between the middles of two cells touches free cells only.</summary>
    public bool lineCheck(ZjNode start, ZjNode end)
    {
        int r1 = start.GetRow(), c1 = start.GetColumn(), r2 = end.GetRow(), c2 = end.GetColumn();
        int rMin = Math.Min(r1, r2), rMax = Math.Max(r1, r2), cMin = Math.Min(c1, c2), cMax = Math.Max(c1, c2);
        if (rMin == rMax && cMin == cMax) return true;
        if (cMin == cMax)
        {
            for (int r = rMin; r <= rMax; r++)
                if (Blocked(r, c1)) return false;
            return true;
        }
        if (rMin == rMax)
        {
            for (int c = cMin; c <= cMax; c++)
                if (Blocked(r1, c)) return false;
            return true;
        }
        return LeadsOverFreeCells(start.m_v2gridpos + new Vector2(0.5f), end.m_v2gridpos + new Vector2(0.5f), rMin, cMin);
    }

    /// <summary>Whether one can walk straight from one place to another.</summary>
    public bool IsWayFree(Vector3 from, Vector3 to)
    {
        Vector3 a = (from - m_v3Origin) / m_fgridCellSize, b = (to - m_v3Origin) / m_fgridCellSize;
        return LeadsOverFreeCells(new(a.X, a.Z), new(b.X, b.Z), (int)MathF.Floor(Math.Min(a.Z, b.Z)) + 1, (int)MathF.Floor(Math.Min(a.X, b.X)) + 1);
    }

    // Where a line crosses from row to row, and from column to column, the cells on both sides must be free. Who walks along it
    // is as wide as his body, and would scrape along a corner that is nearer.
    bool LeadsOverFreeCells(Vector2 a, Vector2 b, int firstRow, int firstCol)
    {
        const float beside = 0.44f;
        var way = b - a;
        for (int row = firstRow; row <= MathF.Floor(Math.Max(a.Y, b.Y)); row++)
        {
            float x = a.X + (row - a.Y) / way.Y * way.X;
            for (int col = (int)MathF.Floor(x - beside); col <= MathF.Floor(x + beside); col++)
                if (Blocked(row - 1, col) || Blocked(row, col)) return false;
        }
        for (int col = firstCol; col <= MathF.Floor(Math.Max(a.X, b.X)); col++)
        {
            float y = a.Y + (col - a.X) / way.X * way.Y;
            for (int row = (int)MathF.Floor(y - beside); row <= MathF.Floor(y + beside); row++)
                if (Blocked(row, col - 1) || Blocked(row, col)) return false;
        }
        return true;
    }

    bool Blocked(int row, int col) => IsObtacle(row, col, false, false, true);
}
