/*
 * Offers a shared grid manager, made at the first GetInstance, whose marked methods do nothing.
 */
namespace Client;

public partial class ZjGridManager
{
    static ZjGridManager? _instance;

    public static ZjGridManager GetInstance() => _instance ??= new ZjGridManager();

    [NotBuilt] public Vector3 m_v3Origin;

    [NotBuilt] public void Update() { }
    [NotBuilt] public void AddNodeAreaMarkInfo(int x, int y, int type) { }
    /// <summary>
    /// Each cell counts as free, whatever the flags ask, and GetHeight puts each at 0.
    /// </summary>
    [NotBuilt] public bool IsObtacle(int row, int col, bool ignoreArea, bool ignoreDynamicObstacle, bool checkFindPathObstacle) => false;
    [NotBuilt] public float GetHeight(int row, int col) => 0;
    [NotBuilt] public void onShowPosListRobotUserCmd(object cmd) { }
}
