using System.Buffers.Binary;

namespace Client;

public sealed partial class ZjGridManager
{
    const string Folder = "UpdateResources/PathObs/";

    bool m_binit;

    /// <summary>Each frame. Grids load inside the call that asks for them, so nothing is left to do.</summary>
    public void Update() { }

    /// <summary>
    /// Puts a map's grid in place of the old one. Without a sound file there is no grid, as before the first map.
    /// The map editor's grids lie in the project's folder.
    /// </summary>
    public bool InitByTable(string ObstacleFileName, string HeightFile, string mapInfoName, bool pIsEditorLoad, Action? onLoadedMapTable, Action? onLoadMapInfo)
    {
        Clear();
        var proxy = AssetGameObjectProxy.Create();
        proxy.nullItemThrowException = false;
        try
        {
            if (pIsEditorLoad) LoadObjstaclesBaseInfo(File.ReadAllBytes(MapProject.GridOf(ObstacleFileName)));
            else
                LoadObjstaclesBaseInfo(proxy.LoadRes(Folder + ObstacleFileName, GameAssetType.GameAsset_ZjUpdateResources) switch
                {
                    byte[] whole => whole,
                    ReadOnlyMemory<byte> memory => memory.Span,
                    _ => default,
                });
            m_binit = true;
            Util.Log("成功加载文件" + ObstacleFileName);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Util.LogError($"加载报错:{ObstacleFileName} {e.Message}");
        }
        finally
        {
            proxy.destroy();
        }
        onLoadMapInfo?.Invoke();
        onLoadedMapTable?.Invoke();
        return m_binit;
    }

    void Clear()
    {
        m_binit = false;
        nodes = null;
        m_nnumOfRows = m_nnumOfColumns = 0;
        m_fgridCellSize = m_nCutLevel = 1;
        m_v3Origin = default;
        ForgetMarks();
    }

    /// <summary>Reads a client grid file; what it claims is held against its length first.</summary>
    public void LoadObjstaclesBaseInfo(ReadOnlySpan<byte> file)
    {
        if (file.Length < stCliMapHead.Size) throw new InvalidDataException("there is no grid");
        var head = new stCliMapHead();
        head.unSerialize(new BinaryReader(new MemoryStream(file[..stCliMapHead.Size].ToArray())));
        if ((ulong)head.width * head.height != (ulong)(file.Length - stCliMapHead.Size) / stCliMapTile.Size || head.width > int.MaxValue || head.height > int.MaxValue)
            throw new InvalidDataException($"{file.Length} bytes can't hold {head.width} x {head.height} cells");
        if (!double.IsFinite(head.m_fgridCellSize) || head.m_fgridCellSize < 0.001) throw new InvalidDataException("the cells have no size");
        if (head.m_nCutLevel != 1) Util.LogError("错误:node尺寸数据不对");

        m_nCutLevel = head.m_nCutLevel;
        m_fgridCellSize = (float)head.m_fgridCellSize;
        m_v3Origin = new((float)head.v3originX, (float)head.v3originY, (float)head.v3originZ);
        (m_nnumOfRows, m_nnumOfColumns) = ((int)head.height, (int)head.width);
        var cells = new ZjNode?[m_nnumOfRows, m_nnumOfColumns];
        var tiles = file[stCliMapHead.Size..];
        for (int row = 0, index = 0; row < m_nnumOfRows; row++)
            for (int col = 0; col < m_nnumOfColumns; col++, index++, tiles = tiles[stCliMapTile.Size..])
                cells[row, col] = new(index, row, col) { gridHeight = BinaryPrimitives.ReadSingleLittleEndian(tiles[1..]), Flags = tiles[0] };
        nodes = cells;
        ForgetMarks();
    }
}
