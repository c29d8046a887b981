namespace Client;

/// <summary>The cells of the current map, and whether one may stand on them, walk through them or plan a path across.
/// Columns run along x, rows along z. A place outside the grid is an obstacle.</summary>
public sealed partial class ZjGridManager
{
    public delegate bool OnGridScan(Vector3 pos);

    static ZjGridManager? m_s_Instance;

    public static ZjGridManager GetInstance() => m_s_Instance ??= new();

    public int m_nnumOfRows { get; private set; }
    public int m_nnumOfColumns { get; private set; }
    public float m_fgridCellSize { get; private set; } = 1;
    public int m_nCutLevel { get; private set; } = 1;
    /// <summary>The corner of the first cell.</summary>
    public Vector3 m_v3Origin { get; private set; }
    /// <summary>By row and column.</summary>
    public ZjNode?[,]? nodes { get; private set; }
    /// <summary>The last path that the server sent to be shown.</summary>
    public readonly List<Vector2> serverDebugPath = [];

    ZjNode? Cell(int row, int col) => row >= 0 && col >= 0 && row < m_nnumOfRows && col < m_nnumOfColumns ? nodes![row, col] : null;

    public bool IsInBounds(Vector3 pos) => GetGridIndex(pos) >= 0;

    public int GetGridIndex(Vector3 pos)
    {
        float x = (pos.X - m_v3Origin.X) / m_fgridCellSize, z = (pos.Z - m_v3Origin.Z) / m_fgridCellSize;
        return x >= 0 && z >= 0 && x < m_nnumOfColumns && z < m_nnumOfRows ? (int)x + m_nnumOfColumns * (int)z : -1;
    }

    public int GetRow(int index) => index < 0 ? -1 : index / m_nnumOfColumns;
    public int GetColumn(int index) => index < 0 ? -1 : index % m_nnumOfColumns;

    public ZjNode? GetGridNode(Vector3 pos)
    {
        int index = GetGridIndex(pos);
        return index < 0 ? null : nodes![GetRow(index), GetColumn(index)];
    }

    public Vector3 GetGridCellCenter(int index) => GetGridCellCenter(GetRow(index), GetColumn(index));
    public Vector3 GetGridCellCenter(int row, int col) => m_v3Origin + new Vector3(col + 0.5f, 0, row + 0.5f) * m_fgridCellSize;

    /// <summary>The cell's corner, at the height of its ground.</summary>
    public Vector3 GetGridCellPos(int row, int col) =>
        new(m_v3Origin.X + col * m_fgridCellSize, GetHeight(row * m_nCutLevel, col * m_nCutLevel), m_v3Origin.Z + row * m_fgridCellSize);

    /// <summary>0 when it isn't known.</summary>
    public float GetHeight(int row, int col) => Cell(row, col)?.gridHeight ?? 0;

    public bool IsObtacle(int row, int col, bool ignoreArea, bool ignoreDynamicObstacle, bool checkFindPathObstacle) =>
        Cell(row, col)?.IsObstacle(ignoreArea, ignoreDynamicObstacle, checkFindPathObstacle) ?? true;

    public bool IsObtacle(Vector3 pos, bool ignoreArea, bool ignoreDynamicObstacle, bool checkFindPathObstacle) =>
        GetGridNode(pos)?.IsObstacle(ignoreArea, ignoreDynamicObstacle, checkFindPathObstacle) ?? true;

    public bool IsFindPathObstacle(Vector3 pos) => GetGridNode(pos)?.IsFindPathObstacle() ?? true;
    public bool IsObjObtacle(Vector3 pos) => GetGridNode(pos) is not { } node || node.hasFlag(TileBlockType.TILE_BLOCK) || node.IsArea();

    /// <summary>For each step: without a grid nothing stops it.</summary>
    public bool getNextGridHasObstacle(Vector3 targetPos) => m_binit && IsObtacle(targetPos, false, false, false);

    /// <summary>Above 0 the cell blocks until it is set back.</summary>
    public void SetDynamicObstacles(int col, int row, int obstacles)
    {
        if (Cell(row, col) is { } node) node.m_dynamicObstacle = obstacles;
    }

    public void SetDynamicAreaObstacles(int x, int y, int width, int height, int obstacles)
    {
        for (int i = 0; i < width; i++)
            for (int j = 0; j < height; j++) SetDynamicObstacles(x + i, y + j, obstacles);
    }

    public void AddNodeAreaMarkInfo(int col, int row, int rectType) => Cell(row, col)?.addAreaMarkInfo(rectType);
    public bool CheckNodeAreaMark(int col, int row, int rectType) => Cell(row, col)?.checkAreaMakr(rectType) ?? false;

    public void onShowPosListRobotUserCmd(rtShowPosListRobotUserCmd rtResult)
    {
        serverDebugPath.Clear();
        foreach (var pos in rtResult.posList) serverDebugPath.Add(new(pos.x, pos.y));
    }

    /// <summary>Asks for one place after the other, from the middle outwards ring by ring, until the answer is yes.</summary>
    public bool CenterToOutScanGrid(Vector3 pt, int scanCount, OnGridScan callBack)
    {
        for (int ring = 0; scanCount > 0; ring++)
        {
            // The square's low corner lies on the middle for the first ring and one further out for each next one.
            int side = 2 * ring + 1;
            var p = pt - new Vector3(ring, ring, 0);
            for (int i = 0; i < side * 4 && scanCount > 0; i++, scanCount--)
            {
                if (callBack(p)) return true;
                p += (i / side) switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, 2 => -Vector3.UnitX, _ => -Vector3.UnitY };
            }
        }
        return false;
    }
}
