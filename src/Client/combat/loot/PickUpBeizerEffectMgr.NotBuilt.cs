namespace Client;

public partial class PickUpBeizerEffectMgr : Component, IGameDataManager
{
    [NotBuilt] public static PickUpBeizerEffectMgr? getInstance() => null;
    [NotBuilt] public void onClearGameData() { }
}
