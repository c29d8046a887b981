/*
 * Sets up a running game with scripts, a player and the UI root, so that derived tests can open
 * windows by name and read or press their parts. The constructor does all the preparation, then
 * Open, Node, Word, Press and Shown work on the shared window manager.
 */
using Engine;

namespace Client.Tests;

/// <summary>The game with the windows, scripts and bindings of the practice world.</summary>
public abstract class ScriptedWindowTest : SceneTest
{
    protected readonly UIManager ui;
    protected readonly MainPlayer me;

    protected ScriptedWindowTest(BuiltContent content) : base(content)
    {
        // The script switches are set before the pre-login command runs and the first script is
        // required.
        AppConst.useLua = true;
        AppConst.luaUseAB = false;
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        new GamePreLoginCommand().Execute();
        DataManager.getInstance().luaDataManager = (LuaTableRef?)GameLuaClient.require("Manage/LuaDataManager");
        me = new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer;
        me.roleVo = new() { hp = 450, maxHp = 900 };
        me.setRoleLevel(12);
        // The level stands both in the player and in mainData, so keep the two equal when changing
        // it.
        me.mainData = new() { level = 12, hp = 450, maxhp = 900, exp = 30, nextexp = 120, gold = 2500, bindMoney = 1234567 };
        Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot")!.Create().AddComponent<UIRoot>();
        // Windows ask the server for what they show; nobody answers here.
        AppConst.getGameManagerNode().GetOrAdd<NetSystem>();
        ui = UIManager.getInstance();
        ui.Init((int)UIType.UI_GAME);
        ui.onLoadUISkipConfig();
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
        Steps(1);
        // Drops what was logged during the start, so that a test sees the complaints of its own
        // actions.
        Complaints.Clear();
    }

    protected void Open(params string[] names)
    {
        foreach (var name in names) ui.Show(name);
        Steps(3);
    }

    protected SceneObject Node(string window, string path) => ui.getUiGameObjectByName(window)!.Transform.Find(path)!.Owner;
    protected string Word(string window, string path) => Node(window, path).GetComponent<Text>()!.Value;
    protected void Press(string window, string path) => Node(window, path).GetComponent<Button>()!.Click();

    /// <summary>
    /// Keeps the order of the arguments, not that of opening, and gives an empty string when none
    /// of the windows is on show.
    /// </summary>
    protected string Shown(params string[] names) => string.Join(' ', names.Where(ui.IsShow));
}
