/*
 * Types lines into the console window and checks which of them the client carries out and which it
 * passes on. The constructor switches developer mode on and replaces the script function sendGmCmd
 * with one that appends each line and a semicolon to the Lua global sent. Type enters a line
 * through the real input field and button, and Sent reads back what would have left the client.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The developer's console: what the client does itself, and what goes to the server.</summary>
[Collection("Game")]
public class ConsoleTests : ScriptedWindowTest, IClassFixture<BuiltContent>
{
    public ConsoleTests(BuiltContent content) : base(content)
    {
        DeveloperMode.On = true;
        // What would go to the server.
        GameLuaClient.doString("sent = '' require('Data/managers').chatManager.sendGmCmd = function(_, line) sent = sent .. line .. ';' end");
    }

    static string Sent => (string)GameLuaClient.GetMainLuaState()!["sent"]!;

    void Type(string line)
    {
        // The window is opened only when needed, so several lines can be entered in one test.
        if (!ui.IsShow(UINameDict.GMInput)) Open(UINameDict.GMInput);
        Node(UINameDict.GMInput, "input").GetComponent<InputField>()!.Value = line;
        Press(UINameDict.GMInput, "send");
    }

    /// <summary>
    /// Only a line that starts with the slashes and has a property counts as a command here:
    /// "//camera" and a leading blank give none. A repeated name keeps its last value.
    /// </summary>
    [Theory]
    [InlineData("//addnpc num=3 id=5 extra", "//addnpc", "num=3 id=5")]
    [InlineData("//addnpc id=5 junk num=3", "//addnpc", "id=5")]
    [InlineData("//cmd a=1 a=2", "//cmd", "a=2")]
    [InlineData("//cmd k=v=w", "//cmd", "k=v=w")]
    [InlineData("//camera", "", "")]
    [InlineData(" //cmd a=1", "", "")]
    [InlineData("hello", "", "")]
    public void A_line_has_one_command_and_its_properties(string line, string command, string properties)
    {
        var parser = new ParamParser();
        parser.parseStr(line);
        Assert.Equal(command, string.Join(' ', parser.getCmdList()));
        foreach (var property in properties.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // The last equals sign separates name from value: "k=v=w" is the property "k=v" with
            // the value "w".
            var at = property.LastIndexOf('=');
            Assert.Equal(property[(at + 1)..], parser.getCmdPropertyValue(command, property[..at]));
        }
        Assert.Null(parser.getCmdPropertyValue(command, "junk"));
    }

    [Fact]
    public void What_the_client_does_not_know_goes_to_the_server()
    {
        Type("");
        Type("level 30");
        Type("//testmymove id=1");
        Assert.True(AppConst.debugMyMove);
        // Without a property this is no command to the client, so the same word that was handled
        // above now goes to the server.
        Type("//testmymove");
        Type("//pickup x=1");
        Type("//unknown x=1");
        // The empty line and the handled "//pickup" are missing here.
        Assert.Equal("level 30;//testmymove;//unknown x=1;", Sent);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Commands_are_found_anywhere_in_the_line_and_by_name()
    {
        Type("//callChangeTimeScale");
        Assert.Equal(0.3f, GameTime.Scale);
        // Two commands in one line both run, the first without any property. The value of str
        // keeps its blanks and its own equals sign, so the script assigns 42, which Lua returns as
        // a long.
        Type("//restChangeTimeScale //dolua str=found = 6 * 7");
        Assert.Equal((1f, 42L), (GameTime.Scale, GameLuaClient.GetMainLuaState()!["found"]));
        Type("//openUI id=PopA");
        Steps(3);
        Assert.Equal("PopA", Shown("PopA", "PopB"));
        Type("//closeUI id=PopA");
        Assert.False(ui.IsShow("PopA"));
    }

    [Fact]
    public void Without_the_start_option_it_does_nothing()
    {
        DeveloperMode.On = false;
        Type("//callChangeTimeScale");
        // With the mode off a line is dropped altogether, not passed to the server instead.
        Assert.Equal((1f, ""), (GameTime.Scale, Sent));
    }

    [Fact]
    public void Lines_that_are_often_needed_stand_in_a_list()
    {
        Open("GmList");
        Node("GmList", "list/rows").Transform.Children[1].GetComponent<Button>()!.Click();
        Assert.Equal("level 30;", Sent);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Notes_of_windows_are_listed()
    {
        Type("//showDeBugWin");
        Steps(3);
        ui.showDegLog("opened");
        // Notes are appended, so the newest is the last child.
        var list = Node(UINameDict.debLogWin, "bg/textList/Viewport/Content").Transform;
        Assert.Equal("opened", list.Children[^1].GetComponent<Text>()!.Value);
        Press(UINameDict.debLogWin, "CloseButton");
        Assert.False(ui.IsShow(UINameDict.debLogWin));
    }
}
