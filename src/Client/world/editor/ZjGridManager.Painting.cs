using System.Text;

namespace Client;

// What the map editor does to the cells.
public sealed partial class ZjGridManager
{
    public enum EMoveDir { Up, Down, Left, Right }

    const float MeasuredFrom = 1000, FilledFrom = 2000, Deep = 9999999;

    /// <summary>What the last automatic fill has closed.</summary>
    public readonly List<ZjNode> autoFillNodes = [];

    /// <summary>Blocks the cells of a brush, or lets paths avoid them.</summary>
    public void AddObstacles(TileBlockType blockType, Vector3 position, int rowStep, int colStep)
    {
        var flags = blockType == TileBlockType.TILE_BLOCK ? TileBlockType.TILE_BLOCK | TileBlockType.TILE_FINDPATH_BLOCK
            : blockType & TileBlockType.TILE_FINDPATH_BLOCK;
        foreach (var node in Brush(position, rowStep, colStep)) node.MarkAsObstacle(flags);
    }

    /// <summary>Paths go on avoiding a cell that was only unblocked; to give up that frees it wholly.</summary>
    public void DeleteObstacles(Vector3 position, int rowStep, int colStep, TileBlockType blockType)
    {
        foreach (var node in Brush(position, rowStep, colStep))
            if (blockType == TileBlockType.TILE_FINDPATH_BLOCK) node.MarkAsUnObstacle();
            else node.MarkOffSomeObstacles(blockType);
    }

    /// <summary>The cells around a place: of an even number one more lies above and to the right. None when the place lies outside.</summary>
    public IEnumerable<ZjNode> Brush(Vector3 position, int rowStep, int colStep)
    {
        if (GetGridNode(position) is not { } middle) yield break;
        int low = middle.GetRow() - (rowStep - 1) / 2, left = middle.GetColumn() - (colStep - 1) / 2;
        for (int row = low; row < low + rowStep; row++)
            for (int col = left; col < left + colStep; col++)
                if (Cell(row, col) is { } node) yield return node;
    }

    public void DeleteAllObstacles()
    {
        foreach (var node in nodes ?? new ZjNode?[0, 0]) node?.MarkAsUnObstacle();
        ZjDebug.DebugLog("wancheng");
    }

    /// <summary>Moves what is marked on the cells by one cell. Heights stay with the ground.</summary>
    public void MoveObstacles(EMoveDir dir)
    {
        var (up, right) = dir switch { EMoveDir.Up => (1, 0), EMoveDir.Down => (-1, 0), EMoveDir.Left => (0, -1), _ => (0, 1) };
        // From the far end, so that each mark moves once.
        for (int i = 0; i < m_nnumOfRows; i++)
            for (int j = 0; j < m_nnumOfColumns; j++)
            {
                int row = up > 0 ? m_nnumOfRows - 1 - i : i, col = right > 0 ? m_nnumOfColumns - 1 - j : j;
                if (Cell(row, col) is not { } from || Cell(row + up, col + right) is not { } to) continue;
                to.obstacleFlag = from.obstacleFlag;
                from.MarkAsUnObstacle();
            }
    }

    /// <summary>Lets paths avoid free cells below which a wall stands, and blocks those without any ground.</summary>
    public void autoFillObstacle()
    {
        EngineConfig.initLayer();
        autoFillNodes.Clear();
        var size = new Vector3(m_fgridCellSize / 2, 1, m_fgridCellSize / 2);
        ForEachCell(node =>
        {
            if (node.IsObstacle(false, false, true)) return;
            var above = GetGridCellCenter(node.GetRow(), node.GetColumn()) + new Vector3(0, FilledFrom, 0);
            if (Physics.Box(above, size, -Vector3.UnitY, Quaternion.Identity, Deep, Physics.AllLayers, out var hit))
            {
                if (hit.Shape.Owner.Layer != EngineConfig.wallLayerId) return;
                node.MarkAsObstacle(TileBlockType.TILE_FINDPATH_BLOCK);
                Util.Log($"修正{node.GetRow()},{node.GetColumn()}");
            }
            else if (!FindGround(node, out _)) node.MarkAsObstacle(TileBlockType.TILE_BLOCK);
            else return;
            autoFillNodes.Add(node);
        });
    }

    /// <summary>Measures the ground below all free cells. The others take the height of the one before.</summary>
    public void AttachHeightInfo()
    {
        float height = 0;
        ForEachCell(node =>
        {
            if (!node.IsObstacle(false, false, false))
            {
                if (FindGround(node, out float found)) height = found;
                else Util.LogWarning($"格子x:{node.GetColumn()},y:{node.GetRow()} 坐标:{GetGridCellCenter(node.GetRow(), node.GetColumn())} 高度信息获取失败");
            }
            node.gridHeight = height;
        });
    }

    /// <summary>One line: cut level, cell size, rows, columns, origin.</summary>
    public void SaveMapInfoFile(string path)
    {
        var at = m_v3Origin;
        WriteLine(path, string.Join(',', m_nCutLevel, m_fgridCellSize, m_nnumOfRows, m_nnumOfColumns, at.X, at.Y, at.Z));
        Util.Log("保存地图信息成功!!" + at);
    }

    /// <summary>One line: cut level, then the height of each cell, row by row, with a comma behind each.</summary>
    public void SaveHeightFile(string path)
    {
        var text = new StringBuilder().Append(m_nCutLevel).Append(',');
        foreach (var node in nodes ?? new ZjNode?[0, 0]) text.Append(node?.gridHeight ?? 0).Append(',');
        WriteLine(path, text.ToString());
        Util.Log("保存高度成功!!");
    }

    // Whoever reads them looks for the end of a line as it is on Windows.
    static void WriteLine(string path, string line) => Storage.WriteWhole(path, Encoding.UTF8.GetBytes(line + "\r\n"));

    // In the middle of the cell, where one stands: its corner may lie beside a bridge.
    bool FindGround(ZjNode node, out float height)
    {
        bool found = Physics.Ray(GetGridCellCenter(node.GetRow(), node.GetColumn()) with { Y = MeasuredFrom }, -Vector3.UnitY, Deep, Layers.Mask("Terrain", "Terrain1"), out var hit);
        height = hit.Point.Y;
        return found;
    }

    /// <summary>Row by row. An error ends it; what was done stays.</summary>
    void ForEachCell(Action<ZjNode> visit)
    {
        try
        {
            foreach (var node in nodes ?? new ZjNode?[0, 0])
                if (node != null) visit(node);
        }
        catch (Exception e)
        {
            Util.LogError(e.ToString());
        }
    }
}
