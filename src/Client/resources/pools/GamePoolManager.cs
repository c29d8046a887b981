namespace Client;

/// <summary>
/// Keeps what is shown and hidden often: loaded handles with their instances, data objects, and plain scene objects. What
/// nobody wants for a minute is let go.
/// </summary>
[LuaVisible]
public sealed partial class GamePoolManager : IUpdate
{
    /// <summary>Seconds of game time.</summary>
    const int MAX_KEEPTIME = 60;

    public const string PoolType_AvatarShadow = "AvatarShadow", PoolType_Audio = "Audio", PoolType_RecoilRootNode = "RecoilRootNode",
        PoolType_Weapon = "Weapon", PoolType_Wing = "Wing", PoolType_TaskStateEffect = "TaskStateEffect", PoolType_FabaoBubble = "FabaoBubble",
        PoolType_FabaoFollow = "FabaoFollow", PoolType_EquipGuardFollow = "EquipGuardFollow", PoolType_ChildrenHorseFollow = "ChildrenHorseFollow",
        PoolType_MagicEffect = "MagicEffect", PoolType_MagicEffectAsset = "MagicEffectAsset", PoolType_BadgeTitleMod = "badgeTitleMod",
        PoolType_TitleMod = "TitleMod", PoolType_GameObject_SceneMonster = "SceneMonster";

    static GamePoolManager? instance;

    [LuaHidden] public bool debugClassObj;
    [LuaHidden] public bool debugAssetGameObjectProxy;

    readonly Dictionary<string, (int KeepTime, int Length)> assetProxyOptionPool = new() { [PoolType_AvatarShadow] = (60, 320) };

    public static GamePoolManager getInstance() => instance ??= new GamePoolManager();

    /// <summary>The first options of a kind stay.</summary>
    public void initGamePoolOption(string poolTypeName, int maxkeeptime, int maxqueuelength) =>
        assetProxyOptionPool.TryAdd(poolTypeName, (maxkeeptime, maxqueuelength));

    [LuaHidden]
    public void getPoolOptionOfTypeName(out int maxkeeptime, out int maxqueuelength, string typeName) =>
        (maxkeeptime, maxqueuelength) = assetProxyOptionPool.GetValueOrDefault(typeName, (MAX_KEEPTIME, MAX_NUM_ASSETPROXY_ONEQUEUE));

    public float GetSpace() => 60;

    /// <summary>Every handle and every scene object.</summary>
    public void ClearGameObjectPool()
    {
        plain.Clear();
        avatars.Clear();
        ClearSceneObjects();
    }

    public int getAssetCount() => avatars.Count + plain.Count;

    public string getPoolInfo() => $"avatarAsset:{avatars.Count} asset:{plain.Count}{avatars.Info()}{plain.Info()}";
}
