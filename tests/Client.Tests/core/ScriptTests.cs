/*
 * Runs the client against the Lua scripts of the practice world and checks calls in both
 * directions. The constructor copies the scripts into the test's own data folder, starts the
 * client's Lua side and loads the two Lua managers, so a test begins with a working state. From
 * there, Run executes a piece of Lua text and Script adds or replaces a file in the copy. Results
 * travel back mostly through Lua globals read from the main state.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The client and the scripts of the practice world, in one state.</summary>
[Collection("Game")]
public class ScriptTests : GameTest
{
    public ScriptTests()
    {
        // The setting and the copied files must be in place before the first script is loaded, and
        // the Lua state must exist before require is called for the managers.
        AppConst.luaUseAB = false;
        CopyScripts(Path.Combine(Folder, "data", "Lua"));
        new GamePreLoginCommand().Execute();
        DataManager.getInstance().luaDataManager = (LuaTableRef?)GameLuaClient.require("Manage/LuaDataManager");
        UIManager.getInstance().luaUIManager = (LuaTableRef?)GameLuaClient.require("Manage/LuaUIManager");
    }

    static void CopyScripts(string to)
    {
        var from = Repository.At("content/lua");
        foreach (var file in Directory.GetFiles(from, "*.lua", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            // Does not overwrite, so the target folder has to be free of these files.
            File.Copy(file, target);
        }
    }

    /// <summary>
    /// Returns the first value of the text, or null when it returns nothing.
    /// </summary>
    static object? Run(string text) => GameLuaClient.GetMainLuaState()!.DoText(text) is [var first, ..] ? first : null;

    void Script(string path, string text) => File.WriteAllText(Path.Combine(Folder, "data", "Lua", path), text);

    [Fact]
    public void The_start_modules_answer_the_clients_questions()
    {
        var data = DataManager.getInstance();
        Assert.False(data.hasCharge());
        Assert.False(data.teamKuaFuIsOpen());
        Assert.Equal(new System.Numerics.Vector3(1), data.getMechaUImodelScale());
        data.clearInitLuaDataManager();
        data.startEnterGame();
        data.setSceneState((int)GameSceneState.STATE_GAME);
        data.enterLogin();
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// A script registers for the pair 77 and 3, and the respond built below carries the same pair,
    /// so the callback finds it. The four bytes are 42 in little-endian order and arrive as a Lua
    /// integer, hence the long.
    /// </summary>
    [Fact]
    public void A_script_claims_a_command_and_reads_its_body()
    {
        Run("""
            require("Data/commands").listen(77, 3, function(respond) got = respond.buffer:readUInt32() end)
            """);
        var buffer = new BytesBuffer();
        buffer.setBytesBuffer([42, 0, 0, 0]);
        var respond = new LuaRespond(77, 3, 0) { buffer = buffer };
        GameLuaClient.callLuaFunction(MessageEventsMgr.getInstance().luaNetCmdManager!.Function("NetCmdCallBack"), respond);
        Assert.Equal(42L, GameLuaClient.GetMainLuaState()!["got"]);
    }

    [Fact]
    public void A_bound_table_hears_the_life_of_its_component()
    {
        // The table copies its log into a global, so that it can still be read after the component
        // is gone.
        Script("Window.lua", """
            local window = { log = "" }
            for _, name in ipairs { "Awake", "Start", "Init", "OnEnable", "OnDisable", "OnDestroy" } do
                window[name] = function(self) self.log = self.log .. name .. " " log = self.log end
            end
            function window:Update(delta) updates = (updates or 0) + 1 end
            function window:setUserData(data) self.gameObject.Name = data end
            return window
            """);
        // The node starts inactive, so that scriptName is set before Awake looks for the script.
        var node = new SceneObject("window") { Active = false };
        var bound = node.AddComponent<LuaBehaviour>();
        bound.scriptName = "Window";
        node.Active = true;
        bound.setUserData("renamed");
        Steps(4);
        // Gives the one OnDisable in the expected log. Destroying the disabled component adds only
        // OnDestroy.
        bound.Enabled = false;
        Objects.Destroy(node);
        Steps(3);
        var state = GameLuaClient.GetMainLuaState()!;
        Assert.Equal("renamed", node.Name);
        Assert.Equal("Awake OnEnable Start Init OnDisable OnDestroy ", state["log"]);
        // Seven steps run in all, but just the four before the component was disabled may count,
        // give or take one.
        Assert.InRange((long)state["updates"]!, 3, 5);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// A missing function or a null table gives null, but a member that is not a function throws.
    /// Calling by name returns all results, here the sum and the table itself.
    /// </summary>
    [Fact]
    public void Missing_members_are_silent_and_wrong_ones_are_not()
    {
        var table = (LuaTableRef)Run("return { wrong = 1, add = function(self, a, b) return a + (b or 0), self end }")!;
        Assert.Null(GameLuaClient.callMememberFunc(table, "missing"));
        Assert.Null(GameLuaClient.callMememberFunc(null, "add", 1, 2));
        Assert.Throws<LuaException>(() => GameLuaClient.callMememberFunc(table, "wrong"));
        Assert.Equal([3L, table], GameLuaClient.callMememberFunc(table, "add", 1, 2));
        var add = table.Function("add")!;
        Assert.Equal(5L, GameLuaClient.callMememberFuncWithResult(table, add, [2, 3])![0]);
        // This overload releases the function reference after the call, while
        // callMememberFuncWithResult leaves it usable. That is why it comes last.
        Assert.Equal(2L, GameLuaClient.callMememberFunc(table, add, 2)![0]);
        Assert.True(add.Released);
    }

    /// <summary>
    /// Loading Broken twice, through two different methods, leaves one complaint. Number runs
    /// without an error, but it returns 3 instead of a table and is reported for that.
    /// </summary>
    [Fact]
    public void A_broken_script_is_logged_once_and_gives_nothing()
    {
        Script("Broken.lua", "return nothing.here");
        Script("Number.lua", "return 3");
        Assert.Null(GameLuaClient.CreateObjFromFile("Broken", false));
        Assert.Null(GameLuaClient.require("Broken"));
        Assert.Null(GameLuaClient.CreateObjFromFile("Number", false));
        Assert.StartsWith("Broken ", Complaints[0].Text);
        Assert.StartsWith("Invalid script file 'Number'", Complaints[1].Text);
        Assert.Equal(2, Complaints.Count);
    }

    /// <summary>
    /// The instance finds "who" through its class, while the name written to it stays its own and
    /// leaves the class unchanged.
    /// </summary>
    [Fact]
    public void Classes_make_instances()
    {
        var shape = (LuaTableRef)Run("return { name = 'shape', who = function(self) return self.name end }")!;
        var one = GameLuaClient.CreateObjOfClass(shape)!;
        one["name"] = "one";
        Assert.Equal(["one"], GameLuaClient.callMememberFunc(one, "who"));
        Assert.Equal("shape", shape["name"]);
    }

    /// <summary>
    /// The move takes one second, so after 15 steps the node is still on its way. Killing it with
    /// true puts it at its end of 10. The 45 steps afterwards give both callbacks time to come, and
    /// time for a wrong second call to show.
    /// </summary>
    [Fact]
    public void Scripts_move_objects_and_are_called_back_once()
    {
        var node = new SceneObject("moved");
        GameLuaClient.GetMainLuaState()!["node"] = node;
        Run("""
            done = ""
            owner = { finish = function(self, data) done = done .. data end }
            GlidexUtils.DOLocalMove(node.Transform, Vector3(10, 0, 0), 1, false, owner, "finish", "moved ")
            GlidexUtils.DODelay(node.Transform, 0.5, owner, "finish", "waited")
            """);
        Steps(15);
        Assert.InRange(node.Transform.LocalPosition.X, 1, 9.9f);
        Run("GlidexUtils.DOKill(node.Transform, true)");
        Assert.Equal(10, node.Transform.LocalPosition.X);
        Steps(45);
        Assert.Equal("moved waited", GameLuaClient.GetMainLuaState()!["done"]);
    }

    /// <summary>
    /// The delay belongs to the window's transform. The first four steps let Start set it up, and
    /// the window is destroyed before the 45 steps in which the call would otherwise come.
    /// </summary>
    [Fact]
    public void A_window_that_has_gone_is_not_called_back()
    {
        Script("Window.lua", """
            local window = {}
            function window:Start() GlidexUtils.DODelay(self.transform, 0.5, self, "late", nil) end
            function window:late() called = true end
            return window
            """);
        var node = new SceneObject("window") { Active = false };
        node.AddComponent<LuaBehaviour>().scriptName = "Window";
        node.Active = true;
        Steps(4);
        Objects.Destroy(node);
        Steps(45);
        Assert.Null(GameLuaClient.GetMainLuaState()!["called"]);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Types that are not marked, and Lua's own io library, are nil to scripts, while a marked
    /// member can be read as a value.
    /// </summary>
    [Fact]
    public void Only_marked_members_are_in_reach()
    {
        Assert.Equal("nil nil nil", Run("return tostring(Storage) .. ' ' .. tostring(io) .. ' ' .. tostring(AppConst.initGameManagerNode and nil)"));
        Assert.Equal(149L, Run("return AppConst.debugVersion"));
    }
}
