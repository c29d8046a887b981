/*
 * Leads accounts through the creation and selection of roles, from the login up to the
 * announcement of the first map. Start launches the client, enters an account and waits for the
 * window that the account gets: "nina" has no role and comes to the creation, "two" has roles and
 * comes to the selection. The properties find their windows and fields anew at each read, so they
 * stay right when a window closes and opens again. Whether a role was asked for is read from the
 * server's log, where the client's request is 16/2.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public class RoleTests(BuiltContent content) : EnteringTest(content)
{
    static Transform Select => Window(UINameDict.SelectRoleUI);
    static Transform Create => Window(UINameDict.CreateRole);
    static bool Open(string window) => UIManager.getInstance().IsShow(window);
    static GameNetProxy Net => GameNetProxy.getInstance();
    /// <summary>
    /// Throws while the creation window isn't open, so it is read after Start has waited for that
    /// window.
    /// </summary>
    static string NameField => Create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!.Value;
    /// <summary>
    /// Looks at frames from the client alone, so an answer under the same key doesn't count.
    /// </summary>
    bool Sent(string key) => Server.Log.Frames.Any(frame => frame.FromClient && frame.Key == key);
    /// <summary>
    /// Null as long as any link is missing, from the stage object to its loaded model, so it can be
    /// used in a wait from the start.
    /// </summary>
    static SceneObject? Stage => SceneObject.Find("job0")?.GetComponent<UI3dModelCreater>()?.getObj();

    void Start(string account, string window)
    {
        Launch();
        Enter(account);
        Until(() => Open(window), window + " opens");
    }

    [Fact]
    public void A_new_account_creates_a_role_and_enters_the_town()
    {
        Start("nina", UINameDict.CreateRole);
        Until(() => NameField.Length > 0 && Stage != null, "the server suggests a name");
        var suggested = NameField;
        Assert.InRange(suggested.Length, 2, 6);
        // Of the lights 0 to 5 just number 3 may be found. A second one would mean that another
        // job's light is on as well.
        Assert.Equal(["LightForJob3"], Enumerable.Range(0, 6).Select(job => "LightForJob" + job).Where(name => SceneObject.Find(name) != null));

        // Another job brings another name, but keeps one that was typed.
        Click(Create, "leftGroup/roleItem_1/rolebtn");
        Until(() => NameField != suggested, "another name comes");
        Create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!.Value = "Nina";
        Click(Create, "leftGroup/roleItem_5/rolebtn");
        // This job offers no creation at all, so a typed name also has to survive the hiding of
        // its own field.
        Assert.False(Shows(Create, "rightGroup/createGroup"));
        Click(Create, "leftGroup/roleItem_2/rolebtn");
        // Time for a new suggestion to arrive and, wrongly, replace the typed name.
        Steps(10);
        Assert.Equal("Nina", NameField);

        // Return does the work of the create button. The role then has type 2, from roleItem_2,
        // which was clicked last.
        Input.FeedKey(KeyCode.Return, true);
        Until(() => GameMain.getInstance().currMapVo != null, "the map is announced");
        Assert.Equal((100u, "Nina", (ushort)2), (GameMain.getInstance().currMapVo!.mapId, Net.getCurrentSelectUserInfo()!.name, Net.getCurrentSelectUserInfo()!.type));
    }

    [Fact]
    public void A_suggestion_that_comes_late_leaves_a_typed_name_and_no_role_is_made_behind_a_question()
    {
        Start("nina", UINameDict.CreateRole);
        Until(() => NameField.Length > 0, "the server suggests a name");
        // Asks for a new suggestion and types a name before it can arrive. The answers are counted
        // after that, so the first suggestion is already in the count and the wait ends with the
        // late one.
        Click(Create, "rightGroup/createGroup/NameImage/RandomName");
        Create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!.Value = "Nina";
        int answers = Server.Log.Count("16/20", false);
        Until(() => Server.Log.Count("16/20", false) > answers, "the suggestion comes");
        Steps(3);
        Assert.Equal("Nina", NameField);
        UIManager.Ask("Leave?", () => { });
        // These 1575 steps are longer than the client waits before it makes a role by itself. As
        // long as the question is open nothing may be sent; once it is hidden, the request has to
        // follow without a click.
        Steps(45 * 35);
        Assert.False(Sent("16/2"));
        UIManager.getInstance().HideMessageBox();
        Until(() => Sent("16/2"), "the role comes by itself");
    }

    [Fact]
    public void The_same_road_leads_out_of_bundles()
    {
        LaunchFromBundles();
        Until(() => SceneObject.Find("AudioRoot/MusicAudio")!.GetComponent<SoundSource>()!.Playing, "music plays");
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI) && Stage != null, "a role stands on its stage");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_login_is_as_loud_as_the_device_was_left_and_the_roles_have_a_tune_of_their_own()
    {
        // Stored before the launch, so the client starts with them. The music must then play at
        // volume 0.15 and be muted, not at its full default.
        Preferences.SetString("1_2", "6");
        Preferences.SetString("1_4", "30");
        Launch();
        var music = SceneObject.Find("AudioRoot/MusicAudio")!.GetComponent<SoundSource>()!;
        Until(() => music.Playing, "music plays");
        Assert.Equal((0.15f, true), (music.Volume, music.Mute));
        var login = music.Clip;
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI) && music.Clip is { } clip && clip != login, "the tune changes");
    }

    [Fact]
    public void A_name_that_is_taken_can_be_changed()
    {
        Start("nina", UINameDict.CreateRole);
        Until(() => NameField.Length > 0, "the server suggests a name");
        var name = Create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!;
        name.Value = "Ann";
        Click(Create, "rightGroup/createGroup/createRoleBtn");
        Until(() => Box != null, "the refusal is told");
        // After the refusal the same window and field go on being used, so the second name is
        // typed without opening the creation again.
        UIManager.getInstance().HideMessageBox();
        name.Value = "Annie";
        Click(Create, "rightGroup/createGroup/createRoleBtn");
        Until(() => GameMain.getInstance().currMapVo != null, "the map is announced");
    }

    [Fact]
    public void Whoever_waits_gets_a_role()
    {
        Start("nina", UINameDict.CreateRole);
        Until(() => NameField.Length > 0, "the server suggests a name");
        // No key and no click: the request has to come from the client's own waiting time.
        Until(() => Sent("16/2"), "a role is made");
    }

    [Fact]
    public void Whoever_types_a_name_is_not_waiting()
    {
        Start("nina", UINameDict.CreateRole);
        Until(() => NameField.Length > 0, "the server suggests a name");
        InputField name = Create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!;
        name.Value = "";
        // Fed text goes to the field that has the focus, and one step lets the focus take hold
        // before the first letter.
        name.Focus();
        Steps(1);
        // A long pause comes before each of the four letters. Together they make 80 long steps, so
        // no request may come just if each letter starts the waiting over. Once typing ends, the
        // role is made after all.
        foreach (var letter in "Tess")
        {
            Steps(20, 1);
            Input.FeedText(letter.ToString());
            Steps(1);
        }
        Assert.Equal("Tess", NameField);
        Assert.False(Sent("16/2"));
        Until(() => Sent("16/2"), "a role is made");
    }

    [Fact]
    public void An_account_with_roles_enters_with_the_chosen_one()
    {
        Start("two", UINameDict.SelectRoleUI);
        // Role 2 is preselected, so choosing role 1 below is a real change that can be recognised
        // after the next login.
        Assert.Equal(2, Select.GetComponent<SelectRoleUICtrl>()!.selTabIndex);
        Assert.Equal(("Old", "Lv.30"), (TextOf(Select, "roleItem_1/createbk/name"), TextOf(Select, "roleItem_1/createbk/level")));
        Assert.True(Shows(Select, "roleItem_3/addbtn"));
        // The view of new jobs has no start button; clicking a role leads back to a state in which
        // the game can be started.
        Click(Select, "newJobViewBtn1");
        Assert.False(Shows(Select, "startGameBtn"));
        Click(Select, "roleItem_1/createbk/roleBtn");
        Until(() => Stage != null, "the role stands on its stage");
        // Nobody has seen it sooner.
        Steps(30);
        Input.FeedKey(KeyCode.Return, true);
        Until(() => GameMain.getInstance().currMapVo != null, "the map is announced");
        Assert.Equal("Old", Net.getCurrentSelectUserInfo()!.name);

        // The next time it is chosen already.
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => Open(UINameDict.LoginUI), "the login comes back");
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI), "the roles are there again");
        Assert.Equal(1, Select.GetComponent<SelectRoleUICtrl>()!.selTabIndex);
    }

    [Fact]
    public void A_role_that_can_not_be_asked_for_leaves_the_window_as_it_is()
    {
        Start("two", UINameDict.SelectRoleUI);
        NetSystem.getInstance().ClientCloseServer();
        Click(Select, "startGameBtn");
        // GetInt gives 0 when nothing is stored. Role 2 is preselected for this account, so a
        // choice stored in spite of the lost connection would show as 2.
        Assert.Equal(0, Preferences.GetInt("two_SelectRoleIndex"));
        Assert.False(GameLogingUIMgr.getInstance().isLoadingShowing());
    }

    [Fact]
    public void The_way_back_leads_over_the_selection_to_another_account()
    {
        Start("two", UINameDict.SelectRoleUI);
        Click(Select, "roleItem_4/addbtn");
        // Both windows are checked, because the creation has to replace the selection and not lie
        // over it.
        Until(() => Open(UINameDict.CreateRole) && !Open(UINameDict.SelectRoleUI), "the creation opens");
        Click(Create, "leftReturn/runToBtn");
        Until(() => Open(UINameDict.SelectRoleUI), "the selection comes back");
        Click(Select, "leftReturn/runToBtn");
        Until(() => Open(UINameDict.LoginUI) && Scenes.ActiveName == "TOV_Game", "the login comes back");
        Enter("nina");
        Until(() => Open(UINameDict.CreateRole), "the other account has no role yet");
    }
}
