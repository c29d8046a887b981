namespace Client;

/// <summary>The map editor's mark on one cell.</summary>
public sealed class RoadNodeEditorVo
{
    public bool isRoadMark;
}

// The road marks of the map editor.
public sealed partial class ZjGridManager
{
    RoadNodeEditorVo?[,]? marks;
    MapRoadInfo? roads;

    /// <summary>By row and column; only marked cells have had one.</summary>
    public RoadNodeEditorVo?[,] roadNodes => marks ??= new RoadNodeEditorVo?[m_nnumOfRows, m_nnumOfColumns];
    public MapRoadInfo mapRoadInfo => roads ??= new();

    void ForgetMarks()
    {
        (marks, roads) = (null, null);
        autoFillNodes.Clear();
    }

    /// <summary>The last row and column take no marks.</summary>
    public void AddMapRoadNode(Vector3 position)
    {
        if (MarkPlace(position) is var (row, col)) (roadNodes[row, col] ??= new()).isRoadMark = true;
    }

    public void DelMapRoadNode(Vector3 position)
    {
        if (MarkPlace(position) is var (row, col) && roadNodes[row, col] is { } mark) mark.isRoadMark = false;
    }

    (int Row, int Col)? MarkPlace(Vector3 position)
    {
        if (GetGridNode(position) is not { } node) return null;
        return node.GetRow() < m_nnumOfRows - 1 && node.GetColumn() < m_nnumOfColumns - 1 ? (node.GetRow(), node.GetColumn()) : null;
    }

    /// <summary>Reads a road file and marks its points.</summary>
    public void LoadMapRoadConfig(BinaryReader br)
    {
        (marks, roads) = (null, null);
        mapRoadInfo.LoadMapRoadConfig(br);
        foreach (var road in mapRoadInfo.nodePointConfig.list)
        {
            var (row, col) = ((int)road.pt.Y, (int)road.pt.X);
            if (Cell(row, col) != null) roadNodes[row, col] = new() { isRoadMark = true };
        }
    }

    /// <summary>Writes the roads between the marks and the jump points of the scene. Each step that is taken returns how far it is.</summary>
    public IEnumerable<RoadProgress> SaveMapRoadConfig(BinaryWriter bw) =>
        mapRoadInfo.SaveMapRoadConfig(bw, m_nnumOfColumns, m_nnumOfRows, nodes, roadNodes, JumpPoints());

    /// <summary>Those of all loaded scenes that have a path, inactive ones too.</summary>
    public List<JumpPointInfo> JumpPoints()
    {
        var points = new List<JumpPointInfo>();
        foreach (var jump in Objects.FindAll<JumpPoint>(true))
            // A copy that somebody jumps on lies on its original.
            if (!jump.isCloneCom && jump.pathAnimator.OrNull()?.Path.OrNull() is { Count: > 0 } path)
                points.Add(new() { jumpID = JumpPoint.IdIn(jump.Owner.Name), startPt = Place(jump.Transform.Position), endPt = Place(path.Points[^1].Position) });
        return points;

        Vector2 Place(Vector3 at) => new(MathF.Truncate((at.X - m_v3Origin.X) / m_fgridCellSize), MathF.Truncate((at.Z - m_v3Origin.Z) / m_fgridCellSize));
    }
}
