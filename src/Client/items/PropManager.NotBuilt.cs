/*
 * Gives PropManager one shared instance, created by the first getInstance call, beside members
 * marked NotBuilt whose bodies only return null or 0 or do nothing.
 */
namespace Client;

public partial class PropManager : IGameDataManager
{
    [NotBuilt] public const uint GRIDTYPE_EQUIP = 2;

    static PropManager? _instance;

    public static PropManager getInstance() => _instance ??= new PropManager();

    [NotBuilt] public static BitStateUtil propVoDebugState;

    [NotBuilt] public List<PropVo>? getPropListValueByGridType(uint gridType) => null;
    [NotBuilt] public void rqWarehouseItemList() { }
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public uint getAllPropNumById(uint propId) => 0;
}
