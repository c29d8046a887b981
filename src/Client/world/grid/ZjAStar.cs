namespace Client;

/// <summary>Finds a way from cell to cell over their sides. Costs and the way back stay on the cells until a later search reaches them.</summary>
public static class ZjAStar
{
    const int STEP = 10;

    static readonly ZjMinHeap m_QueueopenList = new();
    static readonly ZjNode?[] m_neighbours = new ZjNode?[4];
    // A cell that carries the number of this search has been reached; nothing has to be cleared on the others.
    static int search;

    /// <summary>Fills the path from start to goal, both included; false when there is none.</summary>
    public static bool FindPath(ZjNode start, ZjNode goal, bool IsCrossObjDny, bool ignoreDynamicObjtacle, List<ZjNode> path)
    {
        path.Clear();
        search++;
        start.Reset();
        start.Info.search = search;
        m_QueueopenList.clear();
        m_QueueopenList.insert(start);
        var grid = ZjGridManager.GetInstance();
        while (!m_QueueopenList.isEmpty())
        {
            var node = m_QueueopenList.extractMin();
            if (node == goal)
            {
                CalculatePath(node, path);
                return true;
            }
            grid.GetNeighbours(node, m_neighbours, IsCrossObjDny, ignoreDynamicObjtacle);
            foreach (var point in m_neighbours)
            {
                if (point == null) continue;
                var info = point.Info;
                if (info.search == search) continue;
                info.search = search;
                info.m_pparent = node;
                info.m_fnodeGCost = node.m_fnodeGCost + STEP;
                info.m_fnodeHCost = CalcH(goal, point);
                info.m_fnodeFCost = info.m_fnodeGCost + info.m_fnodeHCost;
                m_QueueopenList.insert(point);
            }
        }
        return false;
    }

    static float CalcH(ZjNode end, ZjNode point)
    {
        var way = Vector2.Abs(end.m_v2gridpos - point.m_v2gridpos);
        return STEP * (way.X + way.Y);
    }

    static void CalculatePath(ZjNode node, List<ZjNode> path)
    {
        for (var step = node; step != null; step = step.m_pparent) path.Add(step);
        path.Reverse();
    }
}
