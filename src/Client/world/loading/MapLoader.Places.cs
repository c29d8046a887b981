namespace Client;

// Grid cells and world points: the grid's x lies along the world's x, its y along the world's z.
public partial class MapLoader
{
    static Vector3 Origin => ZjGridManager.GetInstance().m_v3Origin;

    public static float gridToPos3DX(float x) => x * AppConst.gridToWorldScale + Origin.X;
    public static float gridToPos3DY(float y) => y * AppConst.gridToWorldScale + Origin.Z;
    public static float pos3DToGridX(float x) => (x - Origin.X) / AppConst.gridToWorldScale;
    public static float pos3DToGridY(float z) => (z - Origin.Z) / AppConst.gridToWorldScale;
    public static Vector2 pos3DToGrid(Vector3 pos) => new(pos3DToGridX(pos.X), pos3DToGridY(pos.Z));
    public static void pos3DToGrid(Vector3 pos, ref Vector2 gridPos) => gridPos = pos3DToGrid(pos);
    /// <summary>At height 0.</summary>
    public static Vector3 gridToPos3D(float x, float y) => new(gridToPos3DX(x), 0, gridToPos3DY(y));
    public static Vector3 gridToPos3D(Vector2 gridPos) => gridToPos3D(gridPos.X, gridPos.Y);
}
