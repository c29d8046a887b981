namespace Client;

// Bundles that belong to a package which the device may not have yet.
public partial class AssetGameObjectProxy
{
    /// <summary>True when the bundle lies on the device, or no package decides about it.</summary>
    public static bool isResDownloaded(string pResPath, GameAssetType type)
    {
        if (!AppConst.useABModel) return true;
        string abpath = "", item = "";
        resPathToAbPath(type, ref pResPath, ref abpath, ref item, true);
        var packages = SubPackageManager.getInstance();
        return packages.isPackageDownloaded(packages.getPackageId(abpath));
    }

    /// <summary>False when nothing will be loaded now.</summary>
    bool PassesPackages(ref string abpath, GameResProgressPrinter? printer, bool isImportRes, string? proxyResPath)
    {
        var packages = SubPackageManager.getInstance();
        if (EngineConfig.runTest && !packages.isInPackage(abpath)) return GiveUp();
        if (GameStateMgr.getInstance().m_gameCurState is not (GameSceneState.STATE_LOGIN or GameSceneState.STATE_GAME)) return true;
        var packageId = packages.getPackageId(abpath);
        if (packageId == 0) return GiveUp();
        if (packages.isPackageDownloaded(packageId)) return true;
        if (!string.IsNullOrEmpty(proxyResPath))
        {
            Util.LogFormat("不重要的资源{0}，尝试用替代资源{1}", resPathIn, proxyResPath);
            assetItemKey = "";
            resPathToAbPath(assetType, ref proxyResPath, ref abpath, ref assetItemKey, true);
            packageId = packages.getPackageId(abpath);
            isUseProxyRes = true;
            if (packages.isPackageDownloaded(packageId)) return true;
        }
        if (!asyncLoad)
        {
            recordItem(true, abpath);
            return false;
        }
        if (!isImportRes)
        {
            Util.Log("不重要的资源，忽略掉:" + resPathIn);
            return false;
        }
        Util.Log("重要的资源，不能忽略掉:" + resPathIn);
        subPackageLoadParam ??= new SubPackageLoadSaveParam();
        subPackageLoadParam.abpath = abpath;
        subPackageLoadParam.printer = printer;
        subPackageLoadParam.packageId = packageId;
        subPackageLoadParam.callback = onSubPackageLoaded;
        packages.showDownloadSizeMessageBox(subPackageLoadParam);
        if (assetSubType == GameAssetSubType.AssetSubType_UI)
        {
            // A window tells its opener at once that there is nothing to show yet.
            if (!isPoolObject) nullItemThrowException = false;
            onAssetGameObjectLoaded(null);
        }
        recordItem(true, abpath);
        return false;
    }

    bool GiveUp()
    {
        Complete();
        return false;
    }

    /// <summary>Some package is complete. False keeps waiting.</summary>
    bool onSubPackageLoaded(string eventName, object? data)
    {
        if (subPackageLoadParam is not { } wanted) return true;
        var packages = SubPackageManager.getInstance();
        if (!packages.isPackageDownloaded(packages.getPackageId(wanted.abpath))) return false;
        removeSubPackageLoadEvent();
        GameResManager.getInstance().LoadInto(ref resOrAbObj, wanted.abpath, true, onAssetGameObjectLoaded, wanted.printer, assetType);
        return true;
    }

    /// <summary>The request stays good: the player may have been asked, and answer yet.</summary>
    void removeSubPackageLoadEvent()
    {
        if (subPackageLoadParam is not { } wanted) return;
        if (wanted.callback != null) EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, wanted.callback);
        wanted.callback = null;
        subPackageLoadParam = null;
    }

    /// <summary>Tells the recorder which bundles are in use, for the division into packages.</summary>
    void recordItem(bool useAbModel, string abpath)
    {
        if (!EngineConfig.recordAbLoad) return;
        if (!useAbModel)
        {
            var item = "";
            ABNameGetter.resourcePathToABPath(assetType == GameAssetType.GameAsset_SpriteDynamics ? resPathIn : resPath, ref abpath, ref item, assetType);
        }
        if (!AppConst.useABModel || SubPackageManager.getInstance().isInPackage(abpath))
        {
            EventManager.getInstance().Send(LoadEvent.ABLoadEvent, abpath);
            return;
        }
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME)
            UIManager.Tell(abpath + " no exist");
    }
}
