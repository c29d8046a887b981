using System.Collections.Concurrent;
using Engine;
using Practice;
using Xunit;

namespace Client.Tests;

/// <summary>The whole client from its launch on, played against the practice server. Both live frame by frame, so that a busy machine changes nothing.</summary>
[Collection("Game")]
public abstract class EnteringTest : GameTest, IClassFixture<BuiltContent>
{
    readonly BuiltContent content;
    protected readonly PracticeServer Server;
    /// <summary>What the server says in its terminal.</summary>
    protected readonly ConcurrentQueue<string> Said = [];

    protected EnteringTest(BuiltContent content) : base(program: content.Program)
    {
        this.content = content;
        Server = PracticeServer.Start(new PracticeOptions { Folder = Path.Combine(content.Folder, "server"), WebFolder = Path.Combine(content.Folder, "web"), Stepped = true, Say = Said.Enqueue });
    }

    protected void Launch(params string[] options) => Start(["--assets", Path.Combine(content.Folder, "Assets"), .. options]);

    protected void LaunchAlone() => StartOptions.Parse(["--assets", Path.Combine(content.Folder, "Assets"), "--offline"]).Start();

    /// <summary>As players have it: everything comes out of the bundles that were delivered.</summary>
    protected void LaunchFromBundles()
    {
        Downloads = true;
        Start([]);
    }

    protected void Begin(params string[] options)
    {
        foreach (var route in Server.Routes) Routes.Add(route);
        StartOptions.Parse(options).Start();
    }

    void Start(string[] options)
    {
        Begin(options);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login window opens", 60);
    }

    protected override void Serve(float seconds) => Server.Step(seconds);

    protected const uint Town = 100, Field = 101, Ring = 102;

    protected static MainPlayer Own => GameMain.getInstance().m_SelfPlayer;

    protected void UntilThere(uint map = Town) => Until(() => GameMain.getInstance().OrNull()?.currMapVo?.mapId == map && Own.isLoaded()
        && !Own.isChangeSceneing() && !DataManager.getInstance().m_isSceneLoading && !MainPlayer.IsMoveDisabled(), $"the player stands on map {map}");

    /// <summary>To a place of the map on which the player is, which can't be told from being there already.</summary>
    protected void Transfer(string place)
    {
        int arrivals = Server.Log.Count("3/255", false);
        Server.Run($"map {GameMain.getInstance().currMapVo!.mapId} {place}");
        Until(() => Server.Log.Count("3/255", false) > arrivals, "the server has moved the player");
        Steps(2);
        UntilThere(GameMain.getInstance().currMapVo!.mapId);
    }

    /// <summary>Cuts the line and waits until it is whole again. The server knows best: a client may lose a line and have it back within one frame.</summary>
    protected void CutAndReturn(Action? meanwhile = null)
    {
        int logins = Server.Log.Count("1/5", true);
        Server.Run("cut");
        meanwhile?.Invoke();
        Until(() => Server.Log.Count("1/5", true) > logins && NetSystem.getInstance().IsConnected() && !MessageEventsMgr.getInstance().isReConnecting(), "the connection is back");
    }

    protected static Transform Window(string name) => UIManager.getInstance().getUiGameObjectByName(name)!.Transform;
    protected static Transform Login => Window(UINameDict.LoginUI);
    protected static bool Shows(Transform window, string path) => window.Find(path) is { Owner.ActiveInScene: true };
    /// <summary>A shop's row that offers the item, wherever it stands.</summary>
    protected static string Offer(string shop, uint item)
    {
        string name = GameTblManager.getInstance().getPropBaseVo(item)!.name;
        return "list/rows/" + Window(shop).Find("list/rows")!.Children.First(row => row.Find("name")?.GetComponent<Text>()!.Value.Contains(name) == true).Name;
    }

    protected static string TextOf(Transform window, string path) => window.Find(path)!.GetComponent<Text>()!.Value;

    protected static void Click(Transform window, string path)
    {
        var target = window.Find(path);
        Assert.True(target is { Owner.ActiveInScene: true }, $"{path} can't be clicked");
        var e = new PointerEvent();
        if (target!.GetComponent<Button>() is { } button) button.OnPointerClick(e);
        else target.GetComponent<Toggle>()!.OnPointerClick(e);
    }

    /// <summary>Selects a player and presses an entry of the menu at the panel that shows it.</summary>
    protected void ChooseAt(string player, string entry)
    {
        World.getInstance().setSelectAvatar(ScenePlayerManager.getInstance().getPlayerByName(player), true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectTargetInfo), player + " is selected");
        Click(Window(UINameDict.SelectTargetInfo), "head");
        UIManager.getInstance().m_popMenuUI!.Owner.FindAllBelow<MenuItemRender>().Single(row => row.menuLabel!.Value == entry).OnPointerClick(new());
    }

    protected void Enter(string account)
    {
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        Login.Find("enterGame/InputAccountName")!.GetComponent<InputField>()!.Value = account;
        Click(Login, "enterGame/enter");
    }

    /// <summary>The message box that lies over everything else.</summary>
    protected static MessageBox? Box => UIManager.getInstance().m_messageBoxUI is { } box && box.isShow() ? box : null;

    public override void Dispose()
    {
        // The folder goes with the test, so nobody may still write there.
        LoginUi.saveJsonThread.Wait();
        base.Dispose();
        Server.Dispose();
        Assert.DoesNotContain(Said, line => line.StartsWith("practice server:", StringComparison.Ordinal));
    }
}
