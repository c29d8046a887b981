namespace Client;

public sealed partial class ZjGridManager
{
    const int NearNodeSteps = 639;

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
        int n = Math.Max(Math.Abs(toRow - fromRow), Math.Abs(toCol - fromCol));
        if (n < 1) return dst;
        float stepRow = (float)(toRow - fromRow) / n, stepCol = (float)(toCol - fromCol) / n;
        for (int t = n; t >= 0; t--)
        {
            float row = fromRow + stepRow * t, col = fromCol + stepCol * t;
            if (row < 0 || col < 0 || IsObtacle((int)row, (int)col, false, false, false)) continue;
            return t == n ? dst : GetGridCellCenter((int)row, (int)col);
        }
        return start;
    }

    // Outside the grid the cells go on, so that a click there gives the right direction.
    (int Row, int Col) CellOf(Vector3 pos)
    {
        var at = (pos - m_v3Origin) / m_fgridCellSize;
        return ((int)MathF.Floor(at.Z), (int)MathF.Floor(at.X));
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
                if (!Free(r, c1)) return false;
            return true;
        }
        if (rMin == rMax)
        {
            for (int c = cMin; c <= cMax; c++)
                if (!Free(r1, c)) return false;
            return true;
        }
        // Where the line crosses from row to row, and from column to column, the cells on both sides count.
        MathUtils.GetLine(start.m_v2gridpos + new Vector2(0.5f), end.m_v2gridpos + new Vector2(0.5f), out var line);
        for (int i = rMin; i <= rMax; i++)
        {
            int col = (int)MathF.Floor((-line.Z - line.Y * i) / line.X);
            if (!Free(i - 1, col) || !Free(i, col)) return false;
        }
        for (int j = cMin; j <= cMax; j++)
        {
            int row = (int)MathF.Floor((-line.Z - line.X * j) / line.Y);
            if (!Free(row, j - 1) || !Free(row, j)) return false;
        }
        return true;

        bool Free(int row, int col) => !IsObtacle(row, col, false, false, true);
    }

    /// <summary>Whether one can walk straight from one place to another; the place itself doesn't count.</summary>
    public bool IsWayFree(Vector3 from, Vector3 to)
    {
        var (row, col) = CellOf(from);
        var (toRow, toCol) = CellOf(to);
        var start = (from - m_v3Origin) / m_fgridCellSize;
        var way = (to - from) / m_fgridCellSize;
        for (int steps = Math.Abs(toRow - row) + Math.Abs(toCol - col); steps > 0; steps--)
        {
            // The side of the cell through which the line leaves it first.
            if (Leaves(start.X, way.X, col) < Leaves(start.Z, way.Z, row)) col += Math.Sign(way.X);
            else row += Math.Sign(way.Z);
            if (IsObtacle(row, col, false, false, true)) return false;
        }
        return true;

        static float Leaves(float start, float way, int cell) => way == 0 ? float.PositiveInfinity : (cell + (way > 0 ? 1 : 0) - start) / way;
    }
}
