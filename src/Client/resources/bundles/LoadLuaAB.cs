namespace Client;

public sealed partial class GameLuaClient
{
    /// <summary>Loads the script bundle, when scripts come from one, and calls back once.</summary>
    public static void beginLoad(Action? endAction) => GetLuaClient().Owner.AddComponent<LoadLuaAB>().beginLoad(endAction);
}

/// <summary>Opens the bundle with the scripts.</summary>
public sealed class LoadLuaAB : Component
{
    public const string Bundle = "lua.ab";

    public void beginLoad(Action? endAction)
    {
        if (AppConst.luaUseAB)
        {
            var proxy = AssetGameObjectProxy.Create();
            proxy.nullItemThrowException = false;
            proxy.LoadRes(Bundle, GameAssetType.GameAsset_Lua, isImportRes: true);
            if (proxy.getAssetBundleHandler()?.assetBundle is { } bundle)
            {
                GameLuaClient.AddSearchBundle(bundle);
                EngineLog.Info("LoadOk:" + proxy.getResOrAbName());
            }
        }
        endAction?.Invoke();
    }
}
