/*
 * Writes a map's grid as two binary files, one for the client and one for the game server, and
 * reads back their heads. ZjMpsFile writes a head through ZjFileSerializer, then the cells row by
 * row with the column running fastest. No cell stores its own position, so this order and the
 * width in the head are what place it. The serialize and unSerialize of a head must keep the same
 * fields in the same order. ZjClientObstacleFile is separate and writes a plain list of points
 * with a BinaryWriter.
 */
namespace Client;

/// <summary>
/// The values are bits, and ZjNode.obstacleFlag holds them combined: 3 means blocked and avoided by
/// paths.
/// </summary>
[Flags]
public enum TileBlockType
{
    TILE_NONE_BLOCK = 0,
    /// <summary>Nobody may stand there.</summary>
    TILE_BLOCK = 1,
    /// <summary>Paths avoid the cell, but one may stand there.</summary>
    TILE_FINDPATH_BLOCK = 2,
}

/// <summary>The head of the grid file that the client reads.</summary>
public sealed class stCliMapHead
{
    /// <summary>
    /// Bytes that unSerialize consumes: three 4-byte integers and four 8-byte doubles, 12 + 32 =
    /// 44. It has to change together with the fields.
    /// </summary>
    public const int Size = 44;

    public uint width;
    public uint height;
    public int m_nCutLevel;
    public double m_fgridCellSize;
    public double v3originX, v3originY, v3originZ;

    /// <summary>
    /// A stream that ends early throws, and the fields read before that keep their new values.
    /// </summary>
    public void unSerialize(BinaryReader br)
    {
        width = br.ReadUInt32();
        height = br.ReadUInt32();
        m_nCutLevel = br.ReadInt32();
        m_fgridCellSize = br.ReadDouble();
        v3originX = br.ReadDouble();
        v3originY = br.ReadDouble();
        v3originZ = br.ReadDouble();
    }

    public void serialize(ZjFileSerializer file)
    {
        file.write(width);
        file.write(height);
        file.write(m_nCutLevel);
        file.write(m_fgridCellSize);
        file.write(v3originX);
        file.write(v3originY);
        file.write(v3originZ);
    }
}

/// <summary>One cell of the client's file.</summary>
public struct stCliMapTile
{
    /// <summary>
    /// One byte of flags and four of height. In a grid 10 cells wide, row 2, column 3 is cell 23
    /// and starts at 44 + 23 * 5 = 159.
    /// </summary>
    public const int Size = 5;

    public byte flags;
    public float gridHeight;

    public readonly void serialize(ZjFileSerializer file)
    {
        file.write(flags);
        file.write(gridHeight);
    }
}

/// <summary>The head of the game server's file.</summary>
public struct stMapFileHeader
{
    public uint magic;
    public uint ver;
    public uint width;
    public uint height;

    public void unSerialize(BinaryReader br)
    {
        magic = br.ReadUInt32();
        ver = br.ReadUInt32();
        width = br.ReadUInt32();
        height = br.ReadUInt32();
    }

    public readonly void serialize(ZjFileSerializer file)
    {
        file.write(magic);
        file.write(ver);
        file.write(width);
        file.write(height);
    }
}

/// <summary>One cell of the server's file: 1 blocks, 256 is avoided by paths.</summary>
public struct stSrvMapTile
{
    public short flags;

    public void unSerialize(BinaryReader br) => flags = br.ReadInt16();
    public readonly void serialize(ZjFileSerializer file) => file.write(flags);

    /// <summary>
    /// A missing cell becomes 0, the same as an open one. Blocking is tested first, so a cell with
    /// both bits (3) is written as 1, not as 256 or 257.
    /// </summary>
    public static stSrvMapTile Of(ZjNode? node)
    {
        if (node == null) return default;
        if (node.hasFlag(TileBlockType.TILE_BLOCK)) return new() { flags = 1 };
        return new() { flags = node.hasFlag(TileBlockType.TILE_FINDPATH_BLOCK) ? (short)256 : (short)0 };
    }
}

/// <summary>Writes a grid of cells, indexed by row and column, for the client and for the game server.</summary>
public static class ZjMpsFile
{
    /// <summary>
    /// The array needs at least row by column entries. Cell size and origin widen from float to
    /// double, so 0.2f arrives as about 0.200000003.
    /// </summary>
    public static void createClientFile(string filefullpath, int column, int row, ZjNode?[,] nodes, int cutLevel, float cellSize, Vector3 origin)
    {
        var file = new ZjFileSerializer();
        file.CreateFile(filefullpath);
        new stCliMapHead
        {
            width = (uint)column, height = (uint)row, m_nCutLevel = cutLevel, m_fgridCellSize = cellSize,
            v3originX = origin.X, v3originY = origin.Y, v3originZ = origin.Z,
        }.serialize(file);
        // Missing cells are written with flags 0 and height 0, so the file can't tell them from
        // open ground at height 0.
        for (int r = 0; r < row; r++)
            for (int c = 0; c < column; c++)
                new stCliMapTile { flags = (byte)(nodes[r, c]?.obstacleFlag ?? 0), gridHeight = nodes[r, c]?.gridHeight ?? 0 }.serialize(file);
        file.CloseFile();
    }

    public static void createServerFile(string filefullpath, int column, int row, ZjNode?[,] nodes)
    {
        var file = new ZjFileSerializer();
        file.CreateFile(filefullpath);
        // The other two head fields stay 0. Unlike the client's file, this one stores no cell
        // size, origin or heights.
        new stMapFileHeader { width = (uint)column, height = (uint)row }.serialize(file);
        for (int r = 0; r < row; r++)
            for (int c = 0; c < column; c++) stSrvMapTile.Of(nodes[r, c]).serialize(file);
        file.CloseFile();
    }

    /// <summary>Writes the size of a server file beside it, as text.</summary>
    public static void printFile(string filefullpath)
    {
        if (!File.Exists(filefullpath))
        {
            Util.LogError("文件不存在?");
            return;
        }
        using var br = new BinaryReader(File.OpenRead(filefullpath));
        var head = new stMapFileHeader();
        // Width and height lie behind two other fields, so the whole head is read to reach them;
        // the cells are left unread.
        head.unSerialize(br);
        File.WriteAllText(filefullpath.Split('.')[0] + ".log", $"height:{head.height} width:{head.width}{Environment.NewLine}");
    }
}

/// <summary>Blocked points of the map tool: place and kind, without a head.</summary>
public static class ZjClientObstacleFile
{
    public static void saveFile(string filefullpath, int column, int row, float cellsize, Dictionary<Vector3, TileBlockType> objList)
    {
        // The inner using closes the file before success is logged. No count is written, so a
        // reader must go on to the end of the file.
        using (var bw = new BinaryWriter(File.Create(filefullpath)))
            foreach (var (place, kind) in objList)
            {
                DataSerializeUtils.serializeVector3(place, bw);
                bw.Write((int)kind);
            }
        ZjDebug.DebugLog("保存阻挡信息成功!!" + filefullpath);
    }
}
