namespace Client;

public partial class AssetGameObjectProxy
{
    SubPackageLoadSaveParam? subPackageLoadParam;
    bool asyncLoad;

    /// <summary>
    /// Without a callback the result is the instance, else the item, else null. With one the result is null, and the callback
    /// comes once: inside the call when all is there already. A bundle in a package that the device lacks is replaced by
    /// <paramref name="proxyResPath"/>, asked for, or left out when it is not important.
    /// </summary>
    public virtual object? LoadRes(string? pResPath, GameAssetType type, OnAssetGameObjectProxyCreate? onAssetProxyCreateIn = null,
        string itemName = "", bool justLoadAb = false, bool forceNoAB = false, bool needInstIfPrefabIn = true,
        GameResProgressPrinter? printer = null, bool isImportRes = true, string? proxyResPath = null, bool loadSyncIfPackageExist = false)
    {
        if (string.IsNullOrEmpty(pResPath)) return null;
        if (instObject.Alive() || resOrAbObj != null)
        {
            if (!resPath.Contains(pResPath)) Util.LogError($"同一个proxy,两次assetItem不同,请先释放原来的{resPath}---{pResPath}");
            return getAssetItem();
        }
        resPath = resPathIn = pResPath;
        onAssetProxyCreate = onAssetProxyCreateIn;
        assetType = type;
        assetItemKey = itemName;
        needInstIfPrefab = needInstIfPrefabIn;
        asyncLoad = onAssetProxyCreateIn != null;
        printer?.init();

        var useAb = !forceNoAB && (type == GameAssetType.GameAsset_Lua ? AppConst.luaUseAB : AppConst.useABModel);
        var abpath = "";
        resPathToAbPath(type, ref resPath, ref abpath, ref assetItemKey, useAb);
        if (useAb && !PassesPackages(ref abpath, printer, isImportRes, proxyResPath)) return null;
        recordItem(useAb, abpath);
        if (loadSyncIfPackageExist) asyncLoad = false;

        var callback = asyncLoad ? onAssetGameObjectLoaded : (OnAssetGameObjectLoaded?)null;
        GameResManager.getInstance().LoadInto(ref resOrAbObj, abpath, useAb, callback, printer, type);
        // Null when a callback has released the handle.
        if (callback != null || resOrAbObj is not { } entry) return null;
        if (entry.isLoadOK())
        {
            onAssetGameObjectLoaded(entry);
            return getAssetItem();
        }
        if (nullItemThrowException) Util.LogError($"load {abpath}失败");
        Complete();
        return null;
    }

    /// <summary>For scripts: calls a function of the table with the handle and <paramref name="param"/>. Without a function it loads at once.</summary>
    public virtual object? LoadRes(string pResPath, GameAssetType type, LuaTableRef? luaObj, string lfunc, bool needInstIfPrefabIn, object? param) =>
        LoadRes(pResPath, type, string.IsNullOrEmpty(lfunc) ? null : ScriptCall(luaObj, lfunc, param), "", false, false, needInstIfPrefabIn);

    protected static OnAssetGameObjectProxyCreate ScriptCall(LuaTableRef? luaObj, string lfunc, object? param) => proxy =>
    {
        if (luaObj == null) return;
        using (luaObj) GameLuaClient.callMememberFunc(luaObj, lfunc, [proxy, param]);
    };

    /// <summary>Completes a path, and finds the bundle and the item that it means.</summary>
    [LuaHidden]
    public static void resPathToAbPath(GameAssetType type, ref string resPath, ref string abpath, ref string asssetItem, bool useAbModel)
    {
        if (type is GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_AvatarAni && !resPath.Contains("ProjectArt"))
            resPath = AssetManager.getCreatureResourceDir(resPath);
        abpath = resPath;
        if (!useAbModel) abpath = resPath.IndexOf('.') is > 0 and var dot ? resPath[..dot] : resPath;
        else if (type != GameAssetType.GameAsset_Lua) ABNameGetter.resourcePathToABPath(resPath, ref abpath, ref asssetItem, type);
    }

    /// <summary>The bundle has arrived; none when there will be no item.</summary>
    void onAssetGameObjectLoaded(AssetGameObject? objIn)
    {
        if (resOrAbObj != null && objIn != resOrAbObj) Util.LogError("sth wrong in onAssetGameObjectLoaded");
        resOrAbObj = objIn;
        object? item = null;
        if (objIn != null)
        {
            if (EngineConfig.printAssetResLoadDeep) Util.Log($"{GetType().Name}:onAssetGameObjectLoaded:{objIn.resPath}");
            item = getAssetItem();
            if (item == null && hasAssetItem(assetItemKey))
            {
                if (asyncLoad)
                {
                    objIn.loadAssetItem(assetItemKey, onAssetGameObjectItemLoaded, assetType);
                    return;
                }
                if (objIn.isItemLoading(assetItemKey)) objIn.changeLoadItemToSync(assetItemKey);
                else objIn.loadAssetItem(assetItemKey, null, assetType);
                item = objIn.getAssetItem(assetItemKey);
                if (item == null)
                {
                    if (AppConst.isTestVersion() || AppConst.IsEditorPlatform()) Util.LogError($"{objIn.resPath}中加载失败{assetItemKey}");
                    Complete();
                    return;
                }
            }
            else if (item == null && assetItemKey.Length > 0 && nullItemThrowException)
            {
                Util.LogError($"{objIn.resPath}中都没有{assetItemKey}");
            }
        }
        onAssetGameObjectItemLoaded(item);
    }

    void onAssetGameObjectItemLoaded(object? obj)
    {
        if (needInstIfPrefab && assetType is GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_Prefab
            or GameAssetType.GameAsset_SceneCameraAni or GameAssetType.GameAsset_ScenePrefab)
        {
            if (!instObject.Alive() && obj is ObjectTemplate template)
            {
                instObject = template.Create();
                recordGameObjSrcVo();
            }
            instancetest = true;
        }
        if (obj == null && nullItemThrowException && (AppConst.isTestVersion() || AppConst.IsEditorPlatform())) Util.LogError(resPath);
        onAssetGameObjectInstantiated();
        Complete();
    }

    /// <summary>Also after a failure: whoever waits finds the handle empty then.</summary>
    void Complete()
    {
        var created = onAssetProxyCreate;
        onAssetProxyCreate = null;
        created?.Invoke(this);
        var created1 = onCreateFun1;
        onCreateFun1 = null;
        created1?.Invoke(this, key);
    }

    [LuaHidden] public virtual void onAssetGameObjectInstantiated() { }
}
