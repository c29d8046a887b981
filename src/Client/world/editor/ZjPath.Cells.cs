/*
 * Turns the grid into a texture with one pixel per cell and projects it down on the ground. Paint
 * gives each cell the base colour that ColorOf chooses, writes the fill, roads and found way over
 * it, then hands the texture and the grid's place to the shader. Heights supplies the range that
 * ColorOf scales by. The shader drops what lies outside the grid, stripes opaque cells and draws
 * the edges.
 */
namespace Client;

// The colours of the cells.
public sealed partial class ZjPath
{
    // Lies on everything that is ground, also where a roof or a tree hides it.
    const string LookOfCells = """
        shader Editor/Grid
        queue CutOut+3
        texture _MainTex white
        vector _Place 0 0 1 1
        vector _Size 1 1 0 0
        blend alpha
        depthwrite off
        depthtest always
        fog off

        [fragment]
        vec4 fragment() {
            vec2 cell = (place.xz - _Place.xy) / _Place.z;
            if (min(cell.x, cell.y) < 0.0 || cell.x >= _Size.x || cell.y >= _Size.y) discard;
            vec4 c = texture(_MainTex, cell / _Size.xy);
            vec2 middle = abs(fract(cell) - 0.5), wide = fwidth(cell);
            // Stripes stand out from roofs of any colour.
            float far = clamp(5.0 * max(wide.x, wide.y) - 0.3, 0.0, 1.0);
            if (c.a == 1.0) c.a = mix(mix(0.3, 0.7, step(0.5, fract(cell.x + cell.y))), 0.5, far);
            float edge = max(smoothstep(0.5 - wide.x, 0.5, middle.x), smoothstep(0.5 - wide.y, 0.5, middle.y));
            edge *= _Place.w * 0.5 * (1.0 - far);
            return vec4(mix(c.rgb, vec3(0.1, 0.2, 0.6), edge), max(c.a, edge));
        }
        """;

    /// <summary>
    /// The shader stripes a cell whose alpha is exactly 1, so a colour that should stay flat needs
    /// an alpha below 255.
    /// </summary>
    static readonly Color32 blocked = new(230, 30, 50), avoided = new(250, 220, 40, 110), filled = new(40, 200, 70, 150), moving = new(0, 230, 230, 160),
        marked = new(255, 140, 0, 230), zone = new(90, 150, 255, 80), unknown = new(255, 0, 255, 200), way = new(40, 230, 60, 170), jump = new(180, 60, 255, 200);

    // The links of a road point have them in turn.
    static readonly Color32[] pathColor =
        [new(0, 255, 0, 70), new(0, 0, 255, 70), new(0, 0, 0, 70), new(255, 0, 0, 70), new(255, 235, 4, 70), new(255, 255, 255, 70), new(0, 255, 255, 70)];

    /// <summary>
    /// Later writes win, so the order ranks the layers: base colour, filled cells, road links, the
    /// way near the brush, road marks, found way.
    /// </summary>
    void Paint(ZjNode?[,] grid)
    {
        int rows = grid.GetLength(0), columns = grid.GetLength(1);
        if (cells == null || cells.Width != columns || cells.Height != rows)
        {
            Objects.Destroy(cells);
            cells = new(columns, rows) { Name = "grid", Filter = TextureFilter.Point };
        }
        var marks = Grid.roadNodes;
        var (low, high) = m_bshowHeight ? Heights(grid) : default;
        var pixels = cells.Pixels;
        int i = 0;
        // A two-dimensional array is walked row by row, so i equals row * columns + col, which is
        // also the cell's m_nIndex.
        foreach (var node in grid) pixels[i++] = node == null ? blocked : ColorOf(node, low, high);
        if (b_showAutoFillBlock)
            foreach (var node in Grid.autoFillNodes) pixels[node.m_nIndex] = filled;
        if (m_bshowRoadPath)
        {
            foreach (var point in Grid.mapRoadInfo.nodePointConfig.list)
                for (int link = 0; link < point.linkPt.Count; link++)
                    foreach (var cell in point.linkPt[link].path) Set(cell, pathColor[link % pathColor.Length]);
            if (brushObstacle.Alive() && Grid.mapRoadInfo.gridToNodeConfig.getGridToNodeInfo(Grid.GetGridIndex(brushObstacle.Transform.Position)) is { } near)
                foreach (var cell in near.path) Set(cell, new(0, 0, 0, 200));
            for (int row = 0; row < rows; row++)
                for (int col = 0; col < columns; col++)
                    if (marks[row, col] is { isRoadMark: true }) pixels[row * columns + col] = marked;
        }
        foreach (var node in pathArray) pixels[node.m_nIndex] = way;
        cells.Apply();

        material!.MainTexture = cells;
        var origin = Grid.m_v3Origin;
        material.SetVector("_Place", new(origin.X, origin.Z, Grid.m_fgridCellSize, m_bshowGrid ? 1 : 0));
        material.SetVector("_Size", new(columns, rows, 0, 0));
        var size = new Vector2(columns, rows) * Grid.m_fgridCellSize;
        // For 200 columns and 100 rows of size 0.5 the area is 100 by 50: the projector stands 50
        // and 25 from the corner, with half height 25 and aspect 2.
        projector!.Transform.Position = origin + new Vector3(size.X / 2, Above, size.Y / 2);
        (projector.OrthographicSize, projector.Aspect) = (size.Y / 2, size.X / size.Y);

        // X is the column, Y the row. Without the column check a cell past the edge would colour
        // the next row: 10 columns wide, row 2, column 10 is pixel 30, the start of row 3.
        void Set(Vector2 cell, Color32 color)
        {
            int row = (int)cell.Y, col = (int)cell.X;
            if (row >= 0 && col >= 0 && row < rows && col < columns) cells.Pixels[row * columns + col] = color;
        }
    }

    /// <summary>
    /// The first match decides. With heights on, zones don't show, because that branch returns in
    /// either case.
    /// </summary>
    Color32 ColorOf(ZjNode node, float low, float high)
    {
        if (m_bshowDynamicBlocks && node.m_dynamicObstacle > 0) return moving;
        if (m_bshowStaticBlocks)
        {
            if (node.IsObstacle(false, true, false)) return blocked;
            if (node.IsFindPathObstacle()) return avoided;
        }
        if (m_bshowHeight)
        {
            if (node.gridHeight == 0) return unknown;
            // With low 10 and high 30, a height of 20 gives share 127 and the colour 127, 183,
            // 192. The bound of 0.01 keeps a flat map from dividing by zero.
            byte share = (byte)(255 * (node.gridHeight - low) / Math.Max(high - low, 0.01f));
            return new(share, (byte)(120 + share / 2), (byte)(255 - share / 2), 170);
        }
        return m_bshowZones && node.HasZone ? zone : default;
    }

    static (float, float) Heights(ZjNode?[,] grid)
    {
        float low = float.MaxValue, high = float.MinValue;
        foreach (var node in grid)
        {
            // Blocked cells and those without a height are left out, so that they don't stretch
            // the scale for the others.
            if (node == null || node.gridHeight == 0 || node.hasFlag(TileBlockType.TILE_BLOCK)) continue;
            (low, high) = (Math.Min(low, node.gridHeight), Math.Max(high, node.gridHeight));
        }
        return (low, high);
    }
}
