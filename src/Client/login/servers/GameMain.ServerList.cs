/*
 * Requests the server list in a routine and keeps the decoded answer for the interface. The kind
 * of address decides the query: a .json file gets the version tag, anything else needs a logged-in
 * user and may get the build's ids.
 */
namespace Client;

public sealed partial class GameMain
{
    public ServerListByJson? serverListJson;

    /// <summary>Loads the server list; "GameServerListSucceed" tells when it is there, a failure is silent.</summary>
    public void getGameServerListInfo()
    {
        try
        {
            var path = DataManager.getInstance().getLoginServerListPath();
            // AbsolutePath leaves out the query, so "list.json?x=1" counts as .json. An empty
            // address makes Uri throw, which ends in the log below.
            if (Path.GetExtension(new Uri(path).AbsolutePath).Equals(".json", StringComparison.OrdinalIgnoreCase))
            {
                path = WebAddress.AddQuery(path, "v=" + FileCDNTag.getAppVersionTag());
            }
            else
            {
                // Without a user id nothing is requested or logged; call again after login.
                if (AppConst.UserId.Length == 0) return;
                var mark = DataManager.getInstance().getUpdateServerConfig().apk_mark;
                if (!path.Contains("apk_mark") && !string.IsNullOrEmpty(mark))
                    path = WebAddress.AddQuery(path, $"apk_mark={AppConst.getGID()}_{AppConst.PID}");
            }
            StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(path, path, true, OnServerList));
        }
        catch (Exception e)
        {
            Util.LogErrorFormat("服务器列表获取错误:{0}", e);
        }
    }

    void OnServerList(MyKernaWebRequest request)
    {
        if (request.www is not { Succeeded: true } answer) return;
        // Stored before the event, since listeners read it from this field.
        serverListJson = JCode.Decode<ServerListByJson>(answer.Text);
        EventManager.getInstance().Send(GameEvent.GameServerListSucceed);
    }

    /// <summary>
    /// Turns a backslash followed by n into a real line break; empty until a list has come.
    /// </summary>
    public string getServerListNotice() => serverListJson?.notice?.Replace("\\n", "\n") ?? "";
}
