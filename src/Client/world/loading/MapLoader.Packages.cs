/*
 * Holds back the load of a map until the package with its bundle is on the device.
 * MapLoader.LoadMap and PreLoadMap hand their continuation to MapDownLoadChecker, which runs it at
 * once if the package is there, or else keeps it and opens the download box. onSubPackageLoaded
 * then runs it, unless Forget has dropped it meanwhile.
 */
namespace Client;

// A map whose package isn't on the device yet is asked for first.
public sealed partial class MapLoader
{
    readonly MapDownLoadChecker downloadChecker = new();

    /// <summary>Calls back when the map's files are on the device.</summary>
    public void PreLoadMap(uint mapID, Action<uint>? callback)
    {
        if (!AppConst.useABModel) callback?.Invoke(mapID);
        else downloadChecker.checkMapFileDownloaded(FileOf(mapID), () => callback?.Invoke(mapID));
    }

    public bool isMapFileDownloaded(uint mapID)
    {
        // Without bundles even an unknown id counts as present. With them an unknown id gives
        // false here, while PreLoadMap throws for it.
        if (!AppConst.useABModel) return true;
        if (GameTblManager.getInstance().getMapBaseConfig(mapID) is not { } map) return false;
        var packages = SubPackageManager.getInstance();
        return packages.isPackageDownloaded(packages.getPackageId(ABNameGetter.getSceneABPathFromNoAb(map.mapFileName, false)));
    }

    static string FileOf(uint mapID) =>
        GameTblManager.getInstance().getMapBaseConfig(mapID)?.mapFileName ?? throw new KeyNotFoundException($"There is no map {mapID}");

    /// <summary>Runs a load once the package that holds the map has arrived.</summary>
    public sealed class MapDownLoadChecker
    {
        string mapBundlePath = "";
        Action? beginLoadMap;

        public void checkMapFileDownloaded(string mapPath, Action callback)
        {
            // Only one load can wait, so a new request drops the one before it.
            Forget();
            mapBundlePath = ABNameGetter.getSceneABPathFromNoAb(mapPath, false);
            var packages = SubPackageManager.getInstance();
            int package = packages.getPackageId(mapBundlePath);
            if (packages.isPackageDownloaded(package))
            {
                Util.LogFormat("无须下载地图,正常进入{0}", mapBundlePath);
                callback();
                return;
            }
            Util.LogFormat("下载资源包{0}中..", package);
            Bar.setTipText(string.Format(WorldTexts.FetchingPackage, package));
            // From here until Forget the bar is held at 0.9; a kept callback is the sign that this
            // hold has to be undone.
            beginLoadMap = callback;
            Bar.maxShowProgressCoff = 0.9f;
            Util.LogFormat("{0}地图请求加载资源弹框", mapPath);
            packages.showDownloadSizeMessageBox(new() { callback = onSubPackageLoaded, packageId = package, abpath = mapPath });
        }

        /// <summary>The player goes elsewhere: a package that comes later opens no map.</summary>
        public void Forget()
        {
            removeSubPackageLoadEvent();
            // With nothing waiting the bar is left alone, because MapLoader sets the same
            // coefficient for its own steps.
            if (beginLoadMap == null) return;
            beginLoadMap = null;
            Bar.maxShowProgressCoff = 1;
        }

        public void removeSubPackageLoadEvent() => EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);

        public bool onSubPackageLoaded(string eventName, object? data)
        {
            CommonUtils.AssetValid(eventName == LoadEvent.SUBPACKAGE_LOADED, "sth error");
            if (beginLoadMap is not { } begin) return true;
            Bar.setTipText(WorldTexts.FetchingFiles);
            var packages = SubPackageManager.getInstance();
            int package = packages.getPackageId(mapBundlePath);
            if (!packages.isPackageDownloaded(package))
            {
                Util.LogFormat("{0}下载,但是包{1}还没有下载完?", mapBundlePath, package);
                // The callback is kept, so a later call can still start the load.
                return false;
            }
            // Forget comes before begin: run afterwards, it would drop a new request that begin
            // itself had made. The local copy outlives the cleared field.
            Forget();
            Bar.setTipText(WorldTexts.UnpackingFiles);
            Util.Log("包加载完毕,正在加载场景333333333333333...");
            begin();
            return true;
        }
    }
}
