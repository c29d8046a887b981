namespace Client;

/// <summary>What was picked up flies to the player.</summary>
public partial class PickUpBeizerEffectMgr : Component, IGameDataManager
{
    [NotBuilt] public static PickUpBeizerEffectMgr? getInstance() => null;
    [NotBuilt] public void addPickUpItem(MapPropActor prop) { }
    [NotBuilt] public void onClearGameData() { }
}
