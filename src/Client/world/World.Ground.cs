namespace Client;

// Where the ground is, and what stands in the way.
public sealed partial class World
{
    const float Above = 10, RayLength = 5000;

    static int heightMask;

    /// <summary>Puts a point on its cell's height; a cell of unknown height leaves it where it was.</summary>
    public static bool getGridHeight(ref Vector3 pos, float offset = 0, float defaultY = 0)
    {
        var cell = MapLoader.pos3DToGrid(pos);
        if (ZjGridManager.GetInstance().GetHeight((int)cell.Y, (int)cell.X) is not 0 and var height) pos.Y = height;
        pos.Y += offset;
        return true;
    }

    /// <summary>Puts a point on the ground below it; without ground it takes the cell's height.</summary>
    public static bool getTerrainHeight(ref Vector3 pos, float offset = 0, float defaultY = 0)
    {
        if (heightMask == 0) heightMask = Layers.Mask("Terrain", "Terrain1");
        if (!Physics.Ray(pos with { Y = pos.Y + Above }, -Vector3.UnitY, RayLength, heightMask, out var hit)) return getGridHeight(ref pos, offset);
        pos.Y = hit.Point.Y + offset;
        return true;
    }

    public bool IsObtacle(int row, int col, bool ignoreArea, bool ignoreDynamicObstacle, bool checkFindPathObstacle) =>
        ZjGridManager.GetInstance().IsObtacle(row, col, ignoreArea, ignoreDynamicObstacle, checkFindPathObstacle);

    public static void SetDynamicObstacles(int col, int row, int obstacles) => ZjGridManager.GetInstance().SetDynamicObstacles(col, row, obstacles);

    public static void SetDynamicAreaObstacles(int x, int y, int width, int height, int obstacles) =>
        ZjGridManager.GetInstance().SetDynamicAreaObstacles(x, y, width, height, obstacles);

    public static bool IsObjObtacle(Vector3 point) => ZjGridManager.GetInstance().IsObjObtacle(point);
}
