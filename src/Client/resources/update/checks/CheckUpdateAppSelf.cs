/*
 * Settles the content server and fetches its app version text, which tells CheckUpdateRes what
 * checksum to expect of the version file. setUpdateServerAddr stores the addresses and calls
 * begin; a tag from the preferences, the tag service or the clock then completes the address of
 * the text. A failed answer only raises appVersionDownloadError, and OnFrame starts the next try
 * or stops the launch. Success ends in onFinishLoadDll, which sets up CheckUpdateRes and
 * CheckUpdateBussinessActCfg on the same owner.
 */
namespace Client;

/// <summary>The second step: fixes the content server for this run and reads from its version text what the version file must look like.</summary>
public sealed class CheckUpdateAppSelf : CheckUpdateBase
{
    const string NoUpdate = "noupdate";
    const int MaxDownloads = 10;
    const int TagSeconds = 60;
    const int DebugTaps = 10;

    List<string> updateServerAddrList = [];
    int curUpdateServerAddrIdx;
    string localAppVersion = "";
    int appVersionDownloadCount;
    bool appVersionDownloadError;
    string appMd5 = "";
    ulong appFileSize;
    string versionFileMD5 = "";
    MyKernaWebRequest? myWebQuest = new();
    PointerDownEventListener? jinduClicker;
    int clickDebugCount;

    public void setUpdateServerAddr(List<string> addresses)
    {
        Util.Log(Storage.PersistentPath + "--->" + AppConst.debugVersion);
        updateServerAddrList = addresses;
        // The second address is used only in a local test, and not even there when debugForOutNet
        // is on while innerNetWork is off.
        curUpdateServerAddrIdx = MsgHandler.LOCAL_TEST && !(AppConst.debugForOutNet && !AppConst.innerNetWork) ? 1 : 0;
        if (!AppConst.isIosPlatform())
        {
            AppConst.innerCDN = Address(addresses, curUpdateServerAddrIdx);
            if (AppConst.isPzGame() && MsgHandler.ISTEST)
                AppConst.CDNPath = Address([.. (DataManager.getInstance().getUpdateServerConfig().update_server_addrWinTest ?? "").Split(';')], curUpdateServerAddrIdx);
            // A CDNPath that was set before is kept; the chosen address only fills an empty one.
            if (AppConst.CDNPath.Length == 0) AppConst.CDNPath = AppConst.innerCDN;
        }
        begin();
    }

    /// <summary>
    /// An index beyond the list gives an empty string, as when a single address is configured and
    /// the second is asked for.
    /// </summary>
    static string Address(List<string> addresses, int index) => index < addresses.Count ? addresses[index] : "";

    public override void begin()
    {
        appVersionDownloadCount = 0;
        appVersionDownloadError = false;
        // onFinishLoadDll drops the request object, so a repeated begin needs a new one.
        myWebQuest ??= new MyKernaWebRequest();
        GameStateMgr.getInstance().checkUpdateState = CheckUpdateSubState.CheckUpdate_UpdateDll;
        BindDebugTaps();
        if (!AppConst.needUpdateSelf())
        {
            onFinishLoadDll(true, NoUpdate);
            return;
        }
        localAppVersion = getLoalVersion();
        Util.Log("localAppVersion:" + localAppVersion);
        gameStaticsBeginUpload();
        downloadAppVersion();
    }

    public string getLoalVersion() =>
        GameFileUtil.isFileExistInPersist(GameVersionFile.APP_VERSION_FILE) ? GameFileUtil.readTextFromPersist(GameVersionFile.APP_VERSION_FILE) : "";

    public void downloadAppVersion()
    {
        // Counted before the request, so the count includes the try that is running; the tip text
        // subtracts one to show the retries.
        appVersionDownloadCount++;
        // An unreadable time leaves last at 0. A tag stored at 1000 is used again up to 1060 and
        // asked for anew from 1061 on.
        long.TryParse(Preferences.GetString("lastRequestTime"), out var last);
        var tag = Preferences.GetString("appTag");
        if (FileCDNTag.getCurTimeStamp() - last <= TagSeconds && tag.Length > 0)
        {
            donwloadAppVersionInter(tag);
            return;
        }
        ShowDebugInPhone.HangleUserLog("request apptag");
        // One try: without the service, the minute serves as well.
        StartCoroutineCom.getInstance().DoStartCoroutine(PHPUrls.getAppTagUrl(),
            (ok, data, path) => getAppTagEnd(ok, data == null ? "" : System.Text.Encoding.UTF8.GetString(data), path), this, 1);
    }

    public void getAppTagEnd(bool success, string text, string wwwpath)
    {
        ShowDebugInPhone.HangleUserLog(success ? "getAppTagEnd sucess" : "getAppTagEnd failure");
        if (success && TagIn(text) is { } tag)
        {
            Preferences.SetString("appTag", tag);
            Preferences.SetString("lastRequestTime", FileCDNTag.getCurTimeStamp().ToString());
            donwloadAppVersionInter(tag);
            return;
        }
        // The substitute tag isn't stored, so the next try asks the service again. An answer
        // without a usable "time" is treated like a failed one.
        donwloadAppVersionInter(FileCDNTag.getAppVersionTag());
    }

    /// <summary>The value of "time" in key=value pairs joined by "&amp;".</summary>
    public static string? TagIn(string text)
    {
        // Only a pair with exactly one "=" and a value fits: "a=1&time=170" gives "170", while
        // "time=" and "time=1=2" are passed over.
        foreach (var pair in text.Split('&'))
            if (pair.Split('=') is ["time", { Length: > 0 } tag]) return tag;
        return null;
    }

    public void donwloadAppVersionInter(string appTag)
    {
        AppConst.appTag = appTag;
        var url = $"{AppConst.CDNPath}/{GameVersionFile.APP_VERSION_FILE}?v={Uri.EscapeDataString(appTag)}";
        ShowDebugInPhone.HangleUserLog(url);
        var screen = GameLogingUIMgr.getInstance();
        screen.setTipText(Wording.Of("更新腳本版本號文件{0}", appVersionDownloadCount - 1));
        screen.setShowProgress2Num(true);
        appFileSize = 0;
        appMd5 = "";
        Util.Log(url);
        StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(url, "", true, OnAnswer, (progress, _, _) => NotifySecondBar(progress), "", myWebQuest));
    }

    void OnAnswer(MyKernaWebRequest request)
    {
        var answer = request.www!;
        if (answer.Error != null || !ReadAppVersion(answer.Text))
        {
            // The retry isn't started from inside this callback, which belongs to the request
            // object that the retry uses again; OnFrame sees the flag and starts it.
            appVersionDownloadError = true;
            onFinishLoadDll(false, $"{answer.Error ?? "no version text"} {answer.Url}");
            return;
        }
        AppConst.supportUpdate = AppConst.supportUpdateSelf = true;
        Util.Log("download appVersion.txt ok");
        onDownLoadAppVersion(appMd5, appFileSize);
    }

    // Four fields; missing ones at the end leave what was there. A page that isn't this text changes nothing.
    bool ReadAppVersion(string text)
    {
        // "abc;0;def;12" gives appMd5 "abc", size 0, versionFileMD5 "def" and resourceVersion
        // "12"; "abc;0" leaves the last two alone. Both numbers are tested before anything is
        // stored, so a rejected text leaves no mixture of old and new values.
        var fields = text.Trim().Split(';');
        if (fields.Length < 2 || !ulong.TryParse(fields[1], out var size)) return false;
        if (fields.Length > 3)
        {
            if (!int.TryParse(fields[3], out _)) return false;
            AppConst.resourceVersion = fields[3];
        }
        appMd5 = fields[0];
        appFileSize = size;
        if (fields.Length > 2) versionFileMD5 = fields[2];
        return true;
    }

    void onDownLoadAppVersion(string appVersionInUrl, ulong appSize)
    {
        Preferences.SetString("cdnpath", AppConst.CDNPath);
        Preferences.Save();
        GameLogingUIMgr.getInstance().setTipText("腳本版本號文件更新完畢");
        // These branches differ only in what they log. The step ends with NoUpdate whatever
        // checksum and size the server names.
        if (appSize != 0 || appVersionInUrl.Length > 0)
            if (AppConst.debugForOutNet && DataManager.getInstance().getUpdateServerConfig().isGm != 1) Util.Log("非更新dll版本");
            else Util.Log(localAppVersion == appVersionInUrl ? "校验客户端版本成功" : "64位不需要更新dll文件");
        onFinishLoadDll(true, NoUpdate);
    }

    /// <summary>
    /// A failure only shows its text and leaves the step open for OnFrame to retry. Success closes
    /// the step and passes on the server and the expected checksum.
    /// </summary>
    public void onFinishLoadDll(bool finishok, string appUrl)
    {
        if (!finishok)
        {
            GameLogingUIMgr.getInstance().setTipText(Wording.Of("app versionor dll download error:{0}", appUrl));
            return;
        }
        if (appUrl == NoUpdate) Util.Log("dll本身没有更新");
        else AppConst.needRestart = true;
        myWebQuest = null;
        if (jinduClicker.Alive()) jinduClicker.onPinterDown -= onJinduPointClick;

        Owner.GetOrAdd<CheckUpdateRes>().setUpdateServerAddr(AppConst.CDNPath, versionFileMD5);
        var activities = Owner.GetOrAdd<CheckUpdateBussinessActCfg>();
        DataManager.getInstance().bussinessActCfgUpdater = activities;
        // The activities come from the second address. With only one configured this is empty, and
        // beginCheckResVersion then returns without asking anything.
        activities.setUpdateServerAddr(Address(updateServerAddrList, 1));
    }

    public override void OnFrame()
    {
        if (appVersionDownloadError)
        {
            // Lowered first, so that one failure starts one try. After the tenth failed download
            // the launch stops.
            appVersionDownloadError = false;
            if (appVersionDownloadCount < MaxDownloads) downloadAppVersion();
            else LaunchStop.Show(LaunchStop.NoVersionFile);
            return;
        }
        if (myWebQuest?.www != null) LaunchStop.Watch(myWebQuest.IsInTrouble());
    }

    public override void OnDestroyed() => myWebQuest?.Dispose();

    // Ten taps on the second bar forget the content server.
    void BindDebugTaps()
    {
        // The listener on the bar doubles as the mark that the taps are bound, so a repeated begin
        // doesn't add the handler twice.
        if (!DeveloperMode.On || SceneObject.Find("UIProgressbar2") is not { } bar || bar.GetComponent<PointerDownEventListener>() != null) return;
        jinduClicker = PointerDownEventListener.Get(bar);
        jinduClicker.onPinterDown += onJinduPointClick;
    }

    void onJinduPointClick(SceneObject bar)
    {
        // Nine taps only count. The tenth starts the count again, empties the stored server and
        // sets errorThrowOut on the request if there still is one.
        if (++clickDebugCount < DebugTaps) return;
        clickDebugCount = 0;
        Preferences.SetString("cdnpath", "");
        if (myWebQuest != null) myWebQuest.errorThrowOut = true;
    }
}
