/*
 * Opens the script bundle and hands it to GameLuaClient, which then searches it for script files;
 * with luaUseAB off it goes straight to the callback.
 */
namespace Client;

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
        // Runs whether or not a bundle was found, so it is no sign of success.
        endAction?.Invoke();
    }
}
