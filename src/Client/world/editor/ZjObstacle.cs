namespace Client;

/// <summary>The map editor's brush: what it paints, and how large it is. Its place is that of its object.</summary>
public sealed class ZjObstacle : Component
{
    public enum EObstacleType { Obstacle, PathObstacle, RoadPoint }

    public const int Largest = 25;

    public int rowStep = 1, colStep = 1;
    public EObstacleType m_obstacleType;

    static ZjGridManager Grid => ZjGridManager.GetInstance();

    /// <summary>Marks the cells below it, or frees them of all marks of its kind.</summary>
    public void Paint(bool erase)
    {
        var at = Transform.Position;
        switch (m_obstacleType)
        {
            case EObstacleType.RoadPoint when erase: Grid.DelMapRoadNode(at); break;
            case EObstacleType.RoadPoint: Grid.AddMapRoadNode(at); break;
            // What a wall blocks, paths avoid as well: freed is both.
            case var _ when erase: Grid.DeleteObstacles(at, rowStep, colStep, TileBlockType.TILE_FINDPATH_BLOCK); break;
            case EObstacleType.Obstacle: Grid.AddObstacles(TileBlockType.TILE_BLOCK, at, rowStep, colStep); break;
            default: Grid.AddObstacles(TileBlockType.TILE_FINDPATH_BLOCK, at, rowStep, colStep); break;
        }
    }

    /// <summary>A picture of the whole map from above, one point for each unit.</summary>
    public static byte[] MinimapPicture()
    {
        int width = (int)(Grid.m_fgridCellSize * Grid.m_nnumOfColumns), height = (int)(Grid.m_fgridCellSize * Grid.m_nnumOfRows);
        var node = new SceneObject("minimapCamera");
        using var target = new Released(width, height);
        try
        {
            var camera = node.AddComponent<Camera>();
            (camera.Orthographic, camera.OrthographicSize, camera.Far, camera.Aspect) = (true, height / 2f, 10000, (float)width / height);
            camera.Transform.Position = Grid.m_v3Origin + new Vector3(width / 2f, 1000, height / 2f);
            camera.Transform.Euler = new(90, 0, 0);
            camera.RenderTo(target.Picture);
            return target.Picture.EncodePng();
        }
        finally
        {
            Objects.DestroyNow(node);
        }
    }

    readonly struct Released(int width, int height) : IDisposable
    {
        public RenderTarget Picture { get; } = RenderTarget.Temporary(width, height, true);
        public void Dispose() => Picture.Release();
    }
}
