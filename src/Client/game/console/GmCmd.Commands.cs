/*
 * Maps typed test commands to actions on the running client, such as playing skills, opening
 * windows, removing files and printing state. Each table entry joins a command text to a lambda
 * that gets the GmCmd and the parsed arguments; longer actions are moved to the static helpers
 * below the table. Results are shown through ShowDebugInPhone or directly in the scene.
 */
namespace Client;

// Commands with properties. The first whose text occurs in the typed name runs.
public sealed partial class GmCmd
{
    /// <summary>
    /// Shared by commands that are recognised but have no action here.
    /// </summary>
    static readonly Action<GmCmd, Arguments> Nothing = (_, _) => { };

    /// <summary>
    /// Order matters, because a typed name is matched by the text it contains: an entry whose text
    /// is part of a longer command has to stand after that command, or it would run in its place.
    /// </summary>
    static readonly Command[] commandTable =
    [
        new("//addnpc", (_, a) => AddMonsters(a), Exact: true),
        new("//addcharacter", (_, a) => AddPlayers(a)),
        new("//addhumannpc", (_, a) => AddHumans(a)),
        new("//removegameavatar", (_, a) => RemoveAvatars(a)),
        new("//ClientTestskill", (_, a) =>
        {
            if (a.UInt("id") == 0) Util.LogError("skillId error");
            Own.PlaySkill(a.UInt("id"), World.getInstance().curSelAvatar ?? Own, 2, 1, 0);
        }),
        new("//showSkillStudyGuide", (_, a) => UIManager.getInstance().Show(UINameDict.SkillStudyGuide, a.UInt("id"))),
        new("//ClientTestModel", (gm, a) => gm.TestModel(a.Text("model"))),
        new("//showMainCameraFarLayer", (_, a) =>
        {
            if (a.UInt("id") == 0) Util.LogError("skillId error");
        }),
        new("//pickup", Nothing),
        new("//download", (_, a) =>
        {
            // With dep at 1 or more, the entries of all bundles that res depends on are cleared
            // before its own. A null dependency list counts as empty.
            var res = a.Text("res") ?? "";
            if (a.Int("dep") >= 1)
                foreach (var needed in GameResManager.getInstance().getABAllDependices(res) ?? []) DownloadManager.getInstance().clearClientCrcFileItem(needed);
            DownloadManager.getInstance().clearClientCrcFileItem(res);
        }),
        new("//delfile", (_, a) => GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(a.Text("res") ?? ""))),
        new("//md5ab", (_, a) =>
        {
            // A file that cannot be read ends in a message on the device instead of an exception
            // that leaves the command.
            try
            {
                ShowDebugInPhone.HangleUserLog(Util.md5file(GameFileUtil.getPersistFilePath(a.Text("res") ?? "")));
            }
            catch (Exception e)
            {
                ShowDebugInPhone.HangleUserLog(e.Message);
            }
        }),
        new("//ClientEnterclientmap", Nothing),
        new("//ClientLeaveclientmap", Nothing),
        new("//openUI", (_, a) =>
        {
            var id = a.Text("id") ?? "";
            if (id != UINameDict.HorseModShow)
            {
                UIManager.getInstance().Show(id, a.Text("num"));
                return;
            }
            // This window takes a list instead of plain text, so num must be present and hold at
            // least two parts: "7;2" gives "7" and "2", and further parts are dropped.
            var parts = a.Text("num")!.Split(';');
            UIManager.getInstance().Show(id, new List<string> { parts[0], parts[1] });
        }),
        new("//closeUI", (_, a) => UIManager.getInstance().Close(a.Text("id") ?? "")),
        new("//openFrame", (_, a) => UIManager.getInstance().ShowMainFrame(a.Int("id"), a.Int("tableId"), a.Int("subId"))),
        new("//ClientSkill", (_, a) =>
        {
            // The skill is aimed at a point, one direction vector ahead of the own character, so
            // no avatar has to be selected.
            var point = new SceneMagicProxy { pos = Own.getPos() + Own.getVec3Dir() };
            Own.PlaySkill(a.UInt("id"), point, 2, (byte)a.UInt("num"), 0);
        }),
        new("//magic", (_, a) => Own.playMagic((int)a.UInt("id"), false)),
        new("//checkautotrigger", (_, a) => AutoTriggerManager.getInstance().checkAutoTrigger((int)a.UInt("id"), true)),
        new("//debugGuildInfo", (_, a) => ShowGuildList(a.UInt("id"))),
        new("//camera", (_, _) => Own.playKurvolaAnimator("ProjectArt/Scene/CameraPath/longdownCamera", null, true, false)),
        new("//render", (_, a) =>
        {
            // Acts on all nodes of that name; any vis other than 1 hides them.
            foreach (var node in Named(a.Text("node"))) node.Owner.Active = a.UInt("vis") == 1;
        }),
        new("//getnodechild", (_, a) =>
        {
            // Only the first node of that name is counted, and without a match nothing is printed.
            if (Named(a.Text("node")) is not [var node, ..]) return;
            var count = 0;
            Util.getNodeChildCount(node.Owner, ref count);
            ShowDebugInPhone.HangleUserLog(count.ToString());
        }),
        new("//Launcher", (_, _) =>
        {
            // Windows, game data and scene data are cleared before the load, so that the Launcher
            // scene does not start with those of the running game.
            UIManager.getInstance().HideMessageBox();
            UIManager.getInstance().ClearAllUI();
            GameMain.getInstance().OnRemoveGameData();
            DataManager.getInstance().ClearSceneData();
            Scenes.Load("Launcher");
        }),
        new("//AddPropList", (_, _) =>
        {
            // Makes ten separate commands with grid type 1. The nested initializers set members of
            // objects that stItemAddUserCmd must already have created. ToList fixes the result; a
            // lazy query would build new objects on each pass.
            var items = Enumerable.Range(0, 10).Select(_ => new stItemAddUserCmd { propVo = { propPos = { gridType = 1 } } }).ToList();
            EventManager.getInstance().Send(PropEvent.ADD_PROP_LIST, items);
        }),
        new("//showBubble", (_, a) =>
        {
            // The argument "id" carries the text of the bubble here, not a number.
            foreach (var monster in SceneNpcManager.getInstance().monsterObjDict.Values) monster.showChatBubble(a.Text("id") ?? "");
        }),
        new("//setlogin", (_, a) => Preferences.SetInt("LoginState", (int)a.UInt("state"))),
        new("//connect", (_, a) => GameNetProxy.UseServerConnectWait = a.UInt("wait") == 1),
        new("//checkclick", (_, a) => UIManager.getInstance().testUIClick = a.UInt("state") == 1),
        new("//printAssets", (_, _) => GameResManager.getInstance().dumpAll("")),
        new("//testscreen", (_, _) => PostEffectMgr.getInstance().enablePE(PEType.PE_DebugScreen, true)),
        new("//testshader", (_, _) => EngineConfig.switchShaderToSimple()),
        new("//testmymove", (_, a) => AppConst.debugMyMove = a.UInt("id") == 1),
        new("//hidesnow", (_, _) => Objects.Destroy(SceneObject.Find("Player/Snow"))),
        new("//modrotate", Nothing),
        new("//hideMainUI", (_, _) => ShowMainInterface(false)),
        new("//showMainUI", (_, _) => ShowMainInterface(true)),
        new("//showMode", (_, _) => UIManager.getInstance().UIModelShow(2, 1, 1, "", false, true)),
        new("//setpixel", (_, a) => Screen.SetResolution((int)a.UInt("w"), (int)a.UInt("h"))),
        new("//closecull", (_, _) => AppConst.useMovieCullMatrix = !AppConst.useMovieCullMatrix),
        new("//load", (_, a) => ResDownloader.getInstance().testdownload(a.Int("id"), a.Int("num") == 1)),
        new("//revertCameraRect", (_, _) => CameraManager.getInstance().setCameraViewRect(new Rect(0, 0, 1, 1))),
        new("//showMovieBubble", (_, a) =>
            UIMiscUtils.showMovieChatBubble(2, "gungungungungungungungungungungungugnugn" + a.Int("id"), 0, 0, 4, a.Int("id"))),
        new("//setbackapp", Nothing),
        new("//DebugScenePlayerList", (_, _) => ShowPlayerList()),
        new("//addProp", Nothing),
        new("//openssdownload", (_, a) =>
        {
            // Sets the flag for the running client and stores it as "1" or "0" in the preferences
            // as well.
            AppConst.useSSDown = a.UInt("id") == 1;
            Preferences.SetString("useSSDown", AppConst.useSSDown ? "1" : "0");
        }),
        new("//ShowMagicBlood", (_, a) => ShowHurt(a)),
        new("//fightsoul", (_, a) => Own.TestFightSoul(a.UInt("id"))),
    ];

    /// <summary>
    /// The name must match exactly, including case, and several nodes may share it. An empty or
    /// missing name gives an empty array, so the commands that use it then do nothing.
    /// </summary>
    static Transform[] Named(string? name) =>
        string.IsNullOrEmpty(name) ? [] : [.. Objects.FindAll<Transform>(true).Where(node => node.Name == name)];

    static void ShowMainInterface(bool show)
    {
        // Without the static canvas layer the call has no effect.
        if (UIManager.getInstance().GetParentTransform((int)UICanvasType.StaticCanvas).OrNull() is { } layer) layer.Owner.Active = show;
    }

    static void ShowGuildList(uint page)
    {
        var guilds = GuildManager.getInstance();
        // Page 0 asks for nothing and only reports what is held. For another page, the report
        // shows the state right after the request, which need not include the reply yet.
        if (page != 0) guilds.requestGuildList((ushort)page);
        // Sums the guilds of all lists held, while the page figures below come from guildListInfo
        // alone.
        var total = guilds.guildListDict?.Values.Sum(list => list.Count) ?? 0;
        if (guilds.guildListInfo is { } info)
            ShowDebugInPhone.HangleUserLog($"战盟当前页数：{info.page} 战盟总页数：{info.totalPage} "
                + $"页数数量：{info.guildSortInfoList.Count} 战盟当前总数量：{total}");
    }

    static void ShowPlayerList()
    {
        var players = ScenePlayerManager.getInstance().playerDict;
        // Everything is joined into one text, so the players appear in a single log entry, headed
        // by their number.
        var text = new System.Text.StringBuilder(GameTexts.PlayersHere).Append(players.Count);
        foreach (var player in players.Values)
            text.Append(GameTexts.PlayerName).Append(player.getName()).Append("UserID:").Append(player.getTempId());
        ShowDebugInPhone.HangleUserLog(text.ToString());
    }

    static void ShowHurt(Arguments a)
    {
        // The object is borrowed from the pool and handed back in the last line, so nothing may
        // use it after that. It goes back even when bloodEffMgr is null and nothing is shown.
        var attack = (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));
        attack.byRetCode = (byte)RTMagicType.RTMAGIC_CONFIGEFFECT;
        var effect = new stEffectMagicUser { effectId = (int)a.UInt("effectId"), showType = (byte)a.UInt("showType") };
        // The blood type is not typed in but looked up from effectId and showType, so the command
        // shows what the blood configuration gives for that pair.
        attack.magicType = DataManager.bloodDataConfig.getMagicShowBloodType(effect);
        UIManager.getInstance().bloodEffMgr?.ShowHurtBlood(attack, Own, Own.getPos(), Own.GetBoxColliderHeight(), 0, true);
        GamePoolManager.getInstance().RecycleObject(attack);
    }
}
