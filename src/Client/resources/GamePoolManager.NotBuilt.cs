namespace Client;

public partial class GamePoolManager : IUpdate
{
    static GamePoolManager? instance;

    public static GamePoolManager getInstance() => instance ??= new GamePoolManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 60;
    [NotBuilt] public void ClearPool() { }
    [NotBuilt] public void ClearGameObjectPool() { }
    [NotBuilt] public string getPoolInfo() => "";
    [NotBuilt] public int getAssetCount() => 0;
    [NotBuilt] public void SetUseAssetObjectProxyPool(bool value) { }
}
