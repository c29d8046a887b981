/*
 * Describes one grid cell and answers whether it can be entered. The fixed part, flags, height and
 * place, sits in ZjNode; costs, parent, counters and marks sit in a NodeInfo that is made when
 * first needed. A search sets G and H, lets CalcF add them, and orders cells by F. Area counts and
 * area marks are independent: IsObstacle looks at the counts and ignores the marks.
 */
namespace Client;

/// <summary>What a cell carries once a query, a mark or a search has touched it.</summary>
public sealed class NodeInfo
{
    public float m_fnodeGCost;
    public float m_fnodeHCost;
    public float m_fnodeFCost;
    /// <summary>Above 0 it blocks.</summary>
    public int m_dynamicObstacle;
    public ZjNode? m_pparent;
    public Vector3 _v3position;
    public bool m_bDirty;
    public int m_nAraCount;
    public int m_buriedDepth = -1;
    public float m_distance;
    public BitStateUtil m_areaMark;
    /// <summary>The last search that reached the cell.</summary>
    internal int search;
}

/// <summary>One cell of the map's grid.</summary>
public sealed class ZjNode : IComparable<ZjNode>
{
    public uint obstacleFlag;
    /// <summary>The ground's height; 0 when it isn't known.</summary>
    public float gridHeight;
    /// <summary>Column and row.</summary>
    public Vector2 m_v2gridpos;
    public int m_nIndex;
    NodeInfo? nodeInfo;

    public ZjNode() { }

    public ZjNode(int index, int row, int col)
    {
        m_nIndex = index;
        m_v2gridpos = new(col, row);
    }

    /// <summary>
    /// Creates the extra data on first use and keeps it from then on. Cost, parent and position
    /// accessors come through here, so even reading them allocates.
    /// </summary>
    internal NodeInfo Info => nodeInfo ??= new();

    public float m_fnodeGCost { get => Info.m_fnodeGCost; set => Info.m_fnodeGCost = value; }
    public float m_fnodeHCost { get => Info.m_fnodeHCost; set => Info.m_fnodeHCost = value; }
    public float m_fnodeFCost { get => Info.m_fnodeFCost; set => Info.m_fnodeFCost = value; }
    /// <summary>
    /// Reading goes past Info, so asking an untouched cell gives 0 without allocating.
    /// </summary>
    public int m_dynamicObstacle { get => nodeInfo?.m_dynamicObstacle ?? 0; set => Info.m_dynamicObstacle = value; }
    public ZjNode? m_pparent { get => Info.m_pparent; set => Info.m_pparent = value; }
    public int m_nAraCount { get => nodeInfo?.m_nAraCount ?? 0; set => Info.m_nAraCount = value; }

    /// <summary>The cell's middle in the world.</summary>
    public Vector3 m_v3position
    {
        get
        {
            // The middle is computed on first read and kept, with the zero vector meaning not
            // computed yet. A later change of m_v2gridpos doesn't move it.
            if (Info._v3position == default) Info._v3position = ZjGridManager.GetInstance().GetGridCellCenter(GetRow(), GetColumn());
            return Info._v3position;
        }
    }

    public int GetRow() => (int)m_v2gridpos.Y;
    public int GetColumn() => (int)m_v2gridpos.X;
    public int GetGridIndex() => m_nIndex;

    /// <summary>As a grid file holds them: a blocked cell is one that paths avoid, too.</summary>
    internal byte Flags { init => obstacleFlag = (value & (uint)TileBlockType.TILE_BLOCK) != 0 ? value | (uint)TileBlockType.TILE_FINDPATH_BLOCK : value; }

    /// <summary>
    /// True when at least one of the given bits is set, so TILE_NONE_BLOCK gives false for any
    /// cell.
    /// </summary>
    public bool hasFlag(TileBlockType type) => (obstacleFlag & (uint)type) != 0;

    /// <summary>
    /// TILE_BLOCK can't be ignored by any argument. A cell with only TILE_FINDPATH_BLOCK counts as
    /// free unless checkFindPathObstacle is set.
    /// </summary>
    public bool IsObstacle(bool ignoreArea, bool ignoreDynamicObstacle, bool checkFindPathObstacle)
    {
        if (hasFlag(TileBlockType.TILE_BLOCK)) return true;
        if (nodeInfo != null)
        {
            if (!ignoreDynamicObstacle && nodeInfo.m_dynamicObstacle > 0) return true;
            if (!ignoreArea && nodeInfo.m_nAraCount > 0) return true;
        }
        return checkFindPathObstacle && hasFlag(TileBlockType.TILE_FINDPATH_BLOCK);
    }

    public bool IsFindPathObstacle() => hasFlag(TileBlockType.TILE_FINDPATH_BLOCK);
    public bool IsDynamicObstacle() => m_dynamicObstacle > 0;

    public void AddArea() => m_nAraCount++;
    /// <summary>
    /// Stops at 0, so that a removal without a matching AddArea can't swallow the next one: from 0,
    /// removing and adding gives 1.
    /// </summary>
    public void DelArea() => m_nAraCount = Math.Max(0, m_nAraCount - 1);
    public bool IsArea() => m_nAraCount > 0;

    public void addAreaMarkInfo(int rectType) => Info.m_areaMark.addState(rectType);
    public bool checkAreaMakr(int rectType) => nodeInfo != null && nodeInfo.m_areaMark.isBitUse(rectType);

    public bool HasZone => nodeInfo is { m_areaMark._state: not 0 };

    public void MarkAsObstacle(TileBlockType blocktype) => obstacleFlag |= (uint)blocktype;
    /// <summary>
    /// Clearing TILE_BLOCK alone leaves the other bit. A cell loaded as 1 is held as 3 and would
    /// then still be avoided by paths.
    /// </summary>
    public void MarkOffSomeObstacles(TileBlockType btype) => obstacleFlag &= ~(uint)btype;
    public void MarkAsUnObstacle() => MarkOffSomeObstacles(TileBlockType.TILE_BLOCK | TileBlockType.TILE_FINDPATH_BLOCK);

    /// <summary>
    /// Clears only what a search leaves; obstacles, area counts and marks stay.
    /// </summary>
    public void Reset()
    {
        ResetCost();
        m_pparent = null;
    }

    public void ResetCost() => m_fnodeGCost = m_fnodeHCost = m_fnodeFCost = 0;
    public void CalcF() => m_fnodeFCost = m_fnodeGCost + m_fnodeHCost;

    /// <summary>
    /// Measured in cells, not world units: from (0, 0) to (3, 4) it is 5. The result is also kept
    /// in this cell's NodeInfo.
    /// </summary>
    public float GetDistanceTo(ZjNode targetNode) => Info.m_distance = Vector2.Distance(m_v2gridpos, targetNode.m_v2gridpos);

    /// <summary>
    /// Different cells of equal cost compare as 0, so a sorted set would take them for duplicates.
    /// </summary>
    public int CompareTo(ZjNode? other) => m_fnodeFCost.CompareTo(other!.m_fnodeFCost);
}
