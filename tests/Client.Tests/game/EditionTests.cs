/*
 * Checks what changes with the edition mark or the platform name: server lists, check addresses
 * and window prefabs, together with the configuration component and labels that fill themselves.
 * The constructor makes a temporary program folder and a GameSundry.json with a different value
 * for each list, so a result shows which entry was read. Edition writes the mark into the built-in
 * configuration and must run before the store is asked.
 */
using System.Xml;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What depends on the edition of the program: server lists, windows and cameras.</summary>
[Collection("Game")]
public class EditionTests : GameTest
{
    readonly string program;
    readonly IDisposable files;

    /// <summary>
    /// The path is needed by the base constructor and by this class, so it is created here and
    /// handed to the private constructor.
    /// </summary>
    public EditionTests() : this(Directory.CreateTempSubdirectory("game-program-").FullName) { }

    EditionTests(string program) : base(program: program)
    {
        this.program = program;
        files = ConfigStreams.UseFolder($"{Folder}/Assets");
        Directory.CreateDirectory($"{Folder}/Assets/Resources/stream/json");
        File.WriteAllText($"{Folder}/Assets/Resources/stream/json/GameSundry.json", """
            {
              "game_server_list": { "server_list_path": "first;second", "user_login_info_path": "roles" },
              "game_server_list_test": { "server_list_path": "test" },
              "game_server_list_quorvin": { "server_list_path": "" },
              "game_server_list_local": { "server_list_path": "local" },
              "game_server_list_test1": { "server_list_path": "chosen" },
              "loginCheckServer": "check", "loginCheckServerQuorvin": "other check", "zone_status_paths": [ "status" ]
            }
            """);
    }

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
        // Deleted last, after the base class, which was given this folder, has finished with it.
        Directory.Delete(program, true);
    }

    void Edition(int mark)
    {
        Directory.CreateDirectory($"{program}/BuiltIn/MyBuildIn/Config");
        File.WriteAllText($"{program}/BuiltIn/MyBuildIn/Config/update_server_list.json", $$"""{ "goodversion": {{mark}} }""");
        // A new store, so that nothing read under an earlier mark is kept.
        DataManager.setInstance(new DataManager());
    }

    [Fact]
    public void Without_its_built_in_configuration_no_launch_goes_on()
    {
        Assert.Equal(0, DataManager.getInstance().getUpdateServerConfig().getGoodVersion());
        Assert.Contains(Complaints, line => line.Text.StartsWith("读取更新服务器配置失败"));
        Directory.CreateDirectory($"{program}/BuiltIn/MyBuildIn/Config");
        // The closing brace is missing on purpose: a broken file gives version 0 just as an absent
        // one does.
        File.WriteAllText($"{program}/BuiltIn/MyBuildIn/Config/update_server_list.json", "{ \"goodversion\": 1");
        Assert.Equal(0, DataManager.getInstance().getUpdateServerConfig().getGoodVersion());
    }

    /// <summary>
    /// Mark 1 takes the first of the paths separated by semicolons. Marks 100 and 101 use the test
    /// list, while 200 and 300 share an empty list and the other check address and differ only in
    /// being a test version.
    /// </summary>
    [Theory]
    [InlineData(1, "first", "check", false)]
    [InlineData(100, "test", "check", true)]
    [InlineData(101, "test", "check", true)]
    [InlineData(200, "", "other check", true)]
    [InlineData(300, "", "other check", false)]
    public void Each_edition_has_its_servers(int mark, string list, string check, bool test)
    {
        Edition(mark);
        var store = DataManager.getInstance();
        Assert.Equal((list, check, test), (store.getLoginServerListPath(), store.getCheckUrl(), store.isTestVersion()));
    }

    [Fact]
    public void The_developer_chooses_another_list()
    {
        Edition(100);
        var store = DataManager.getInstance();
        Preferences.SetInt("LoginState", 1);
        // LoginState 1 selects the entry ending in test1. That entry has no path for the roles,
        // which gives an empty text instead of an error.
        Assert.Equal(("chosen", ""), (store.getLoginServerListPath(), store.getUserLoginInfoPath()));
        // The local switch goes before the stored choice. It is static and therefore set back
        // below.
        MsgHandler.LOCAL_TEST = true;
        Assert.Equal("local", store.getLoginServerListPath());
        MsgHandler.LOCAL_TEST = false;
    }

    [Theory]
    [InlineData(true, "BagWin")]
    [InlineData(false, "BagTouch")]
    public void Each_edition_has_windows_of_its_own(bool hall, string prefab)
    {
        var document = new XmlDocument();
        document.LoadXml("""
            <OSUIConfig>
              <item name="Win"><MainUIElement><element id="7"/></MainUIElement><PopUIElement><element uiName="Bag" uiType="2" prefabPath="BagWin"/></PopUIElement></item>
              <item name="Android"><MainUIElement/><PopUIElement><element uiName="Bag" uiType="2" prefabPath="BagTouch"/></PopUIElement></item>
            </OSUIConfig>
            """);
        var own = OSGameConfigManager.getInstance();
        own.loadUIByXmlElement(document.DocumentElement);
        // Set after loading, so the edition is chosen when an entry is asked for. Frame 7 exists
        // only under Win and is not found for the other edition.
        AppConst.PF = hall ? "pzgame" : "";
        Assert.True(own.getOsUIBindInfo("Bag", out var bag));
        Assert.Equal((prefab, hall), (bag.prefabPath, own.getUIFrameVo(7) != null));
        Assert.False(own.getOsUIBindInfo("Other", out _));
    }

    [Fact]
    public void The_configuration_component_is_one()
    {
        var node = new SceneObject("Host");
        Assert.Same(ConfigManager.initForGameObject(node), ConfigManager.getInstance());
        Assert.Same(node, ConfigManager.getInstance().Owner);
    }

    [Fact]
    public void Labels_fill_themselves_from_the_text_table()
    {
        PrefabTextDatabase.allTexts[5] = "Bread";
        string Label(int id, string own)
        {
            // Inactive while it is put together, because the text is filled in on activation and
            // needs the id and the override by then.
            var node = new SceneObject("Label") { Active = false };
            var text = node.AddComponent<Text>();
            text.Value = "template";
            var filler = node.AddComponent<MultiLanguageComp>();
            (filler.textid, filler.overrideText) = (id, own);
            node.Active = true;
            return text.Value;
        }
        // The override goes before the table, and an id without a text leaves the label as it was.
        Assert.Equal(("Bread", "Cheese", "template"), (Label(5, ""), Label(5, "Cheese"), Label(6, "")));
    }
}
