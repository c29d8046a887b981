/*
 * Brings the server list from the device or the web service into ServerListDataManager and opens
 * the enter panel with it. tryInitServerList shows the stored list if there is one, while
 * initServerList asks the service, which answers with plain JSON or with a script's bytes that may
 * be packed. Both kinds of reply end in ApplyList, which fills what is missing from the stored
 * list, refreshes the window and stores the result. A failed request sets
 * curRequestServerListState back, because a level that counts as asked for is not asked for again.
 */
using System.IO.Compression;
using System.Text;

namespace Client;

// A list that was loaded once is shown at once by the next start, and only what has changed is asked for then.
public sealed partial class LoginUi
{
    /// <summary>
    /// The order counts: initServerList compares with &gt;=, so a later state covers the ones
    /// before it.
    /// </summary>
    public enum ERequestServerListState { Not_Request, SDK_GetNotice, Get_AllServerList }

    /// <summary>
    /// 16 &lt;&lt; 20 is 16,777,216 bytes, the limit for the list after unpacking.
    /// </summary>
    const int LargestList = 16 << 20;

    public static string LocalJsonServerListFileName = "LocalJsonServerList";
    /// <summary>The last write of the stored list; each waits for the one before.</summary>
    public static Task saveJsonThread = Task.CompletedTask;

    /// <summary>
    /// The highest level asked for so far, set when the request starts and not when it succeeds.
    /// </summary>
    ERequestServerListState curRequestServerListState;
    bool requestServerListMark;
    bool requestSelServerMark;
    /// <summary>The list that was stored when the window opened.</summary>
    ServerListByJson? localServerListJson;
    /// <summary>
    /// Unix seconds: the time named in the decoded list, or the device's clock for a stored one.
    /// </summary>
    long getServerListTime;
    /// <summary>
    /// The app's unscaled clock when the list was decoded; together with the time above it tells
    /// how far the server's clock has moved on.
    /// </summary>
    float getServerListAppRunTime;

    void tryInitServerList()
    {
        int gid = (int)AppConst.getGID(), pid = (int)AppConst.getPID();
        // Ids count as different only when both are known: with 5 and 1 remembered, 5 and 2 ask
        // for a new list, but 5 and 0 do not.
        bool otherIds = gid != 0 && pid != 0 && (Preferences.GetInt("gid_last") != gid || Preferences.GetInt("pid_last") != pid);
        if (otherIds || AppConst.notUseLocalServerList)
        {
            Preferences.SetInt("gid_last", gid);
            Preferences.SetInt("pid_last", pid);
            initServerList(ERequestServerListState.Get_AllServerList);
            return;
        }
        string text = getLocalJsonServerList();
        // Taken even when no list is stored; startInitLoginUI hands it to selectedNotice.
        noticeInfo.notice = Preferences.GetString("noticeContent");
        // Without a stored list the enter panel stays closed until ApplyList opens it.
        if (text.Length == 0) return;
        try
        {
            // Decoding also sets getServerListTime to the stored time, so the assignment below
            // must stay behind it.
            localServerListJson = getServerListByJson(text);
            // The stored list names the time when it was made: zones that have opened since then would still count as closed.
            getServerListTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            // The manager needs the list first, because startInitLoginUI looks up the chosen zone
            // there at once.
            ServerListDataManager.getInstance().InitConfigServerListByJson(localServerListJson);
            startInitLoginUI();
        }
        catch (Exception e)
        {
            // An unreadable list must count as none, or later replies without areas would be
            // filled up from it.
            localServerListJson = null;
            EngineLog.Warning("服务器列表获取错误:" + e.Message);
        }
    }

    /// <summary>Asks for the list unless as much was already asked for. False when the publisher's ids are still missing.</summary>
    bool initServerList(ERequestServerListState state)
    {
        // After a request for everything, one for the notice returns here, even while the first is
        // still running.
        if (curRequestServerListState >= state) return true;
        string address = DataManager.getInstance().getLoginServerListPath();
        // Both are kept for the end: a failure goes back to before, a started request counts as
        // after.
        ERequestServerListState before = curRequestServerListState, after = ERequestServerListState.Get_AllServerList;
        if (Path.GetExtension(WebAddress.WithoutQuery(address)).Equals(".json", StringComparison.OrdinalIgnoreCase))
        {
            // The version tag changes the address, so a cache that goes by address does not answer
            // with the file of another version.
            address = WebAddress.AddQuery(address, "v=" + FileCDNTag.getAppVersionTag());
            UserLog("init server list .json");
            StartCoroutineCom.getInstance().DoStartCoroutine(address, (ok, text, from) =>
            {
                if (ok) onLoadJsonTextServerListCallBack(text, from);
                else OnListFailed(before, from);
            }, this);
        }
        else
        {
            UserLog("init server list .php");
            // Without a publisher nobody brings ids that could be waited for, in the game hall neither.
            if (AppConst.packWithSDK && !AppConst.debugForOutNet && (AppConst.getGID() == 0 || AppConst.getPID() == 0)) return false;
            address = ScriptAddress(address);
            if (localServerListJson != null)
            {
                // Only with a stored list can a partial reply be completed. Without one the script
                // is asked for everything, and after stays at Get_AllServerList even if just the
                // notice was wanted.
                after = state;
                if (state == ERequestServerListState.SDK_GetNotice) address += "&area_name=";
            }
            StartCoroutineCom.getInstance().DoStartCoroutine(address, (ok, bytes, from) =>
            {
                if (ok) onLoadPhpServerListCallBack(bytes!, from);
                else OnListFailed(before, from);
            }, this, 1);
        }
        UserLog("request path: " + address);
        // The early return above does not get here, so the same request can be made again once the
        // ids are known.
        curRequestServerListState = after;
        return true;
    }

    string ScriptAddress(string address)
    {
        string compress = "compress=" + (AppConst.notCompressServerList ? 0 : 1);
        if (address.Contains("apk_mark") || string.IsNullOrEmpty(DataManager.getInstance().getUpdateServerConfig().apk_mark))
            return WebAddress.AddQuery(address, compress);
        // Tells the script which versions are already here. With the ids 5 and 7 and no stored
        // list this adds apk_mark=5_7&compress=1&version_notice=&version_list=.
        return WebAddress.AddQuery(address, $"apk_mark={AppConst.getGID()}_{AppConst.getPID()}&{compress}"
            + $"&version_notice={Uri.EscapeDataString(localServerListJson?.version_notice ?? "")}&version_list={Uri.EscapeDataString(localServerListJson?.version_list ?? "")}");
    }

    // Without any list there is nothing to enter, so the player decides whether to go on trying.
    void OnListFailed(ERequestServerListState before, string address)
    {
        UserLog($"load server list error {address}");
        // Set back before the question, since TryAgain would otherwise find the list already asked
        // for. Once the window shows a list, a failure stays quiet.
        curRequestServerListState = before;
        if (!initLoginState) UIManager.Ask(LoginTexts.ServerListMissing, TryAgain, yesLabel: LoginTexts.TryAgain);
    }

    void TryAgain()
    {
        // The answer may come after the window is gone.
        if (this.Alive()) initServerList(ERequestServerListState.Get_AllServerList);
    }

    void onLoadPhpServerListCallBack(byte[] bytes, string address)
    {
        try
        {
            // Must go by the same switch that ScriptAddress used for compress, or plain bytes
            // would be unpacked.
            onLoadJsonTextServerListCallBack(Encoding.UTF8.GetString(AppConst.notCompressServerList ? bytes : Inflate(bytes)), address);
        }
        catch (Exception e)
        {
            // Reached when unpacking fails; errors in the JSON are caught by the called method
            // itself.
            UserLog("unCom:" + e.Message);
            OnUselessList(address);
        }
    }

    static byte[] Inflate(byte[] packed)
    {
        using var stream = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        byte[] chunk = new byte[4096];
        for (int read; (read = stream.Read(chunk)) > 0;)
        {
            // Checked before writing, so the buffer does not grow past the limit however small the
            // packed bytes are. Exactly 16,777,216 bytes still pass.
            if (plain.Length + read > LargestList) throw new InvalidDataException("the list is too long");
            plain.Write(chunk, 0, read);
        }
        UserLog("out Buffer:" + plain.Length);
        return plain.ToArray();
    }

    void onLoadJsonTextServerListCallBack(string text, string address)
    {
        try
        {
            // A reply that ApplyList refuses for want of areas ends in the catch below too.
            ApplyList(getServerListByJson(text.Trim()));
        }
        catch (Exception e)
        {
            EngineLog.Error($"get server list error:{e.Message} {text} path:{address}");
            OnUselessList(address);
        }
    }

    void OnUselessList(string address)
    {
        // Goes back to Not_Request, so trying again really asks. With a list already on show, that
        // one stays.
        if (!initLoginState) OnListFailed(ERequestServerListState.Not_Request, address);
    }

    void ApplyList(ServerListByJson reply)
    {
        // The versions are compared here because version_list may be overwritten further down.
        bool newNotice = !string.IsNullOrEmpty(reply.notice), changed = checkServerListChange(reply);
        // An empty notice means nothing new, so the known one is kept together with its product
        // text.
        if (!newNotice && localServerListJson is { notice: { Length: > 0 } } known) (reply.notice, reply.productText) = (known.notice, known.productText);
        bool newAreas = reply.area is { Length: > 0 };
        if (!newAreas)
        {
            if (localServerListJson == null) throw new InvalidDataException("no areas");
            if (localServerListJson.area is { Length: > 0 } areas) reply.area = areas;
            // The version must go with the areas that are kept; the new number beside old areas
            // would make the next start believe it has the new list.
            reply.version_list = localServerListJson.version_list;
        }
        ServerListDataManager servers = ServerListDataManager.getInstance();
        servers.InitConfigServerListByJson(reply);
        // A window that is already open has to be redrawn here, because startInitLoginUI then
        // returns at once.
        if (initLoginState) refreshEnterGameInfo();
        startInitLoginUI();
        SetText(Transform, "enterGame/productText", reply.productText ?? "");
        // By now the reply is complete with the kept parts, so the stored file is whole even after
        // a partial answer.
        if (newNotice || newAreas) saveServerListJson(reply);
        noticeInfo = servers.getCurPlatServerList().noticeInfo;
        selectedNotice(true, noticeInfo);
        // Whoever comes back to the login has read it.
        if (!noticeAwaited || !isBusy)
        {
            // The news opens by itself only for a text that is not empty and differs from the one
            // read. A player who is typing or choosing a server is not interrupted.
            if (noticeAwaited && noticeInfo.notice.Length > 0 && noticeInfo.notice != newsRead) SetActive(noticePanel, true);
            newsRead = noticeInfo.notice;
        }
        noticeAwaited = false;
        refreshServerGroupList();
        if (changed) requestSelServerStatus();
    }

    ServerListByJson getServerListByJson(string text)
    {
        ServerListByJson list = JCode.Decode<ServerListByJson>(text);
        // Each decoding starts the clock pair anew, so the time and the arrival come from the same
        // list.
        getServerListAppRunTime = GameTime.UnscaledNow;
        // A missing or unreadable time gives 0.
        long.TryParse(list.time, out getServerListTime);
        return list;
    }

    bool checkServerListChange(ServerListByJson reply)
    {
        string known = localServerListJson?.version_list ?? "";
        UserLog($"version_list new:{reply.version_list} old:{known}");
        // A missing version equals an empty one: null against no stored list is no change, "12"
        // against it is one.
        return (reply.version_list ?? "") != known;
    }

    static void saveServerListJson(ServerListByJson list)
    {
        string path = Path.Combine(Storage.PersistentPath, LocalJsonServerListFileName);
        // The worker owns the list from here on: nobody changes it afterwards.
        saveJsonThread = saveJsonThread.ContinueWith(_ => saveLocalJsonServerList(path, list), TaskScheduler.Default);
    }

    /// <summary>
    /// Runs on a worker. A failed write is logged and goes no further, so the login continues
    /// without a stored list.
    /// </summary>
    static void saveLocalJsonServerList(string path, ServerListByJson list)
    {
        try
        {
            Storage.WriteWhole(path, Encoding.UTF8.GetBytes(JCode.Encode(list)));
        }
        catch (Exception e)
        {
            EngineLog.Warning("The server list was not stored: " + e.Message);
        }
    }

    static string getLocalJsonServerList() => Storage.ReadText(StorageRoot.Persistent, LocalJsonServerListFileName) ?? "";

    /// <summary>
    /// Reads the file to answer, so an empty one counts as none.
    /// </summary>
    public static bool isLocalServerListExist() => getLocalJsonServerList().Length > 0;

    /// <summary>Once for each window: whether the chosen zone is open right now.</summary>
    void requestSelServerStatus()
    {
        if (requestSelServerMark) return;
        // Set before the checks, so the first call counts even when it finds no path or no zone.
        requestSelServerMark = true;
        string path = DataManager.getInstance().getZoneStatusPath();
        if (path.Length == 0)
        {
            UserLog("zoneStatusPath is Empty");
            return;
        }
        // SelectRecommended leaves 0 when there is no server, and then there is no zone to ask
        // about.
        if (selectServerIndex < 1) return;
        string address = WebAddress.AddQuery(path, $"gid_pid={AppConst.getGID()}_{AppConst.getPID()}&platzone={selectServerIndex}");
        StartCoroutineCom.getInstance().DoStartCoroutine(address, onServerStatusCallBack, this);
        UserLog("request server status:" + address);
    }

    void onServerStatusCallBack(bool ok, string text, string address)
    {
        if (!ok)
        {
            UserLog($"load server status error {address} {text}");
            return;
        }
        try
        {
            var info = new ClientServerInfo(JCode.Decode<ServerItemJson>(text));
            // The manager must have the new state first, because the refresh reads the zone back
            // from it.
            ServerListDataManager.getInstance().setPlatServerInfo(info);
            refreshEnterGameInfo();
            UserLog($"refresh platServer platzone:{info.platzone} IP:{info.IP} state:{info.state}");
        }
        catch (Exception e)
        {
            EngineLog.Warning($"更新单个服务器信息错误:{text} Message:{e.Message}");
        }
    }
}
