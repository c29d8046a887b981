/*
 * Matches a console line against marker texts that may stand anywhere in it, and runs the action
 * of each one it holds. RunRawCommands goes through rawTable in order and then treats "//dolua" by
 * itself, handing script text to Lua. Run calls it before it parses the line, so a line that is
 * handled here still goes on to the parsed commands or to the server. The helpers below the table
 * work on the player, the scene and the windows, and keep no state of their own.
 */
namespace Client;

// Commands that are found anywhere in the line, without properties.
public sealed partial class GmCmd
{
    /// <summary>
    /// Looked up at each use, so nothing here holds on to an earlier player object.
    /// </summary>
    static MainPlayer Own => GameMain.getInstance().m_SelfPlayer;

    /// <summary>
    /// Texts are compared with exact case, and an action gets the whole line, not just the rest
    /// after its text. A new text that is contained in another one would run along with it.
    /// </summary>
    static readonly (string Text, Action<string> Run)[] rawTable =
    [
        ("//showGridPos", _ => ShowGridPositions()),
        ("//showMode", line => ShowModel(line, "")),
        ("//zhanchuanHHMode", line => ShowModel(line, "1")),
        ("//showcdn", _ => ShowDebugInPhone.HangleUserLog(AppConst.CDNPath)),
        ("//666", _ => GameNetProxy.getInstance().onVersionUpdate(null)),
        ("//111", _ => Own.setTitleActive(true)),
        ("//showPickDebug", _ => new ScriptManager("sceneMapDropManager").Call("setShowPickErr", true)),
        ("//showDiaoLuoDebug", _ => new ScriptManager("sceneMapDropManager").Call("setDiaoluoTest", true)),
        ("//dumpAssets", _ => GameResManager.getInstance().dumpAll(GameFileUtil.getPersistFilePath("111.txt"))),
        ("//copymainplayername", _ => GameClipboardMgr.getInstance().copyToClipboard(Own.getRoleName())),
        ("//testFindTreasureAni", _ => DataManager.getInstance().findTreasureTest = true),
        ("//showDeBugWin", _ => ToggleWindow(UINameDict.debLogWin)),
        ("//showOpenDeBugWin", _ => UIManager.getInstance().testOpenShowDegLog = true),
        ("//callChangeTimeScale", _ => GameMain.getInstance().ChangeTimeScale(0.3f)),
        ("//restChangeTimeScale", _ => GameMain.getInstance().ChangeTimeScale(1)),
        ("//showSkill", _ => SkillManager.showSkillScreenEff(4)),
        ("//testreinitmap", _ => GameNetProxy.getInstance().testReInitMap()),
        ("//forbiderAutoAttack", _ => DisableAutoAttack()),
        ("//forceOpenKeyBoard", _ => EnableKeyboard()),
        ("//showmainplayervisible", _ => Own.dumpVisibleInfo()),
    ];

    static void RunRawCommands(string line)
    {
        // There is no stop at the first hit: a line with two of the texts runs both actions, in
        // table order and not in line order.
        foreach (var (text, run) in rawTable)
            if (line.Contains(text)) run(line);
        if (line.Contains("//dolua") && !line.Contains("//showmainplayervisible")) DoLua(line);
    }

    /// <summary>Runs what follows the first "str=".</summary>
    static void DoLua(string line)
    {
        const string mark = "str=";
        var at = line.IndexOf(mark, StringComparison.Ordinal);
        // Spaces and a later "str=" stay in the script: "//dolua str=x = 1" runs "x = 1".
        GameLuaClient.doString(at < 0 ? line[3..] : line[(at + mark.Length)..]);
    }

    static void ShowModel(string line, string isHH)
    {
        // "//showMode-12-345" splits into "//showMode", "12" and "345", and the last number is
        // passed first: 345, then 12. Fewer than two dashes or a part that is no number throws,
        // and a negative number can't be given, since its minus splits too.
        var parts = line.Split('-');
        UIManager.getInstance().UIModelShow(int.Parse(parts[2]), int.Parse(parts[1]), 1, isHH, false, true);
    }

    static void ToggleWindow(string name)
    {
        var ui = UIManager.getInstance();
        if (ui.IsShow(name)) ui.Close(name);
        else ui.Show(name);
    }

    static void DisableAutoAttack()
    {
        // Without a transform or without the component nothing happens.
        if (Own.getTransformForPos().OrNull()?.GetComponent<AutoAttackTarget>() is { } attack) attack.Enabled = false;
    }

    static void EnableKeyboard()
    {
        if (Own.GetKeyBoardControllerCom() is { } keys) keys.enableKeyBoardController = true;
    }

    /// <summary>Shows where the server and where the client has everybody, and asks the server to check.</summary>
    static void ShowGridPositions()
    {
        // One message gathers the entries of all Compare calls, so it is sent only after the last
        // of them.
        var check = new checkEntryPosAccCollectUserCmd();
        foreach (var monster in SceneNpcManager.getInstance().monsterObjDict.Values) Compare(monster, "NPC", 0, true);
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) Compare(player, "Player", 1, false);
        if (Own != null) Compare(Own, "MainPlayer", 1, true);
        check.SendCmd();

        void Compare(GameAvatar avatar, string kind, byte type, bool withHeight)
        {
            var server = avatar.GetRealGridPos();
            var client = avatar.GetGridPos();
            // This replaces the guild name on screen, and nothing here puts it back. The format
            // keeps at most one decimal: 12.34 shows as 12.3, and 12 as 12.
            avatar.SetGuildNameText($"S:{server.X:0.#},{server.Y:0.#}");
            EngineLog.Info($"{kind} S:{server.X:0.#},{server.Y:0.#} C:{client.X:0.#},{client.Y:0.#}" + (withHeight ? $" Height:{avatar.getPos().Y}" : ""));
            check.entries.Add(new CheckPosEntry(type, avatar.getTempId(), server.X, server.Y));
        }
    }
}
