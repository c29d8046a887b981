/*
 * Checks that showing the login state builds the managers, the login window and the armed hero,
 * and how the scene changes with later states. The constructor mounts small object trees under the
 * art's resource paths, initialises the shared state manager and steps six frames, so each test
 * starts in a standing login scene. The tests go on from there by sending an event or by calling
 * ShowScene again.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Tests of one xUnit collection do not run in parallel, which matters because the managers are
/// reached through shared getInstance calls.
/// </summary>
[Collection("Game")]
public class LoginSceneTests : WindowTest
{
    const string Resources = "Resources/ProjectArt/";

    static GameStateMgr states => GameStateMgr.getInstance();

    public LoginSceneTests()
    {
        AppConst.luaUseAB = false;
        Bind(UINameDict.LoginUI);
        Mount(new()
        {
            [Resources + "tov/CameraAA"] = """<object name="CameraAA"><object name="role"/></object>""",
            [Resources + "Creatures/character/1320001_ui"] = """<object name="hero"><object name="Bip01"><object name="wuqiZDR"/></object></object>""",
            [Resources + "Creatures/weapon/1340001"] = """<object name="sword"/>""",
        });
        states.init();
        states.ShowScene(GameSceneState.STATE_LOGIN);
        Steps(6);
    }

    [Fact]
    public void The_first_entry_brings_the_managers_and_the_login_window_up()
    {
        Assert.NotNull(GameMain.getInstance());
        Assert.True(Ui.IsShow(UINameDict.LoginUI));
    }

    [Fact]
    public void The_hero_stands_armed_in_the_camera_rig_until_roles_are_chosen()
    {
        // The sword hangs on the hero's wuqiZDR node, and the hero stands in the rig's role node,
        // so this one path proves all three loads and their nesting.
        Assert.NotNull(SceneObject.Find("CameraAA(Clone)/role/hero(Clone)/Bip01/wuqiZDR/sword(Clone)"));
        EventManager.getInstance().Send(GameEvent.EnterSelOrCreateRole);
        Steps(1);
        Assert.Null(SceneObject.Find("CameraAA(Clone)"));
    }

    [Fact]
    public void One_state_follows_another()
    {
        var (game, login) = (GameMain.getInstance(), states.m_Scene);
        Assert.False(states.ShowScene(GameSceneState.STATE_NONE));
        Assert.Null(states.m_Scene);
        Assert.True(states.ShowScene(GameSceneState.STATE_LOGIN));
        // STATE_NONE only empties m_Scene; the login scene comes back as the same object.
        Assert.Same(login, states.m_Scene);
        Assert.True(states.ShowScene(GameSceneState.STATE_CHECK_UPDATE));
        Steps(1);
        // Uses == because the local still holds its reference, which Assert.Null would look at
        // alone.
        Assert.True(login == null);
        Assert.False(Ui.IsShow(UINameDict.LoginUI));
        // A later login keeps the managers.
        Assert.True(states.ShowScene(GameSceneState.STATE_LOGIN));
        Steps(2);
        Assert.Same(game, GameMain.getInstance());
        Assert.True(Ui.IsShow(UINameDict.LoginUI));
    }
}
