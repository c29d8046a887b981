/*
 * Checks two parsers on plain strings. TaskXmlParser turns mark-up into rich text and, for a goto,
 * fills a command; TaskLuaParser picks the lines, rewards and answer out of a script's text.
 * Broken input must neither throw nor leave anything in Errors, and the sample script serves both
 * the normal case and the one where it is cut.
 */
using Xunit;

namespace Client.Tests;

/// <summary>What tasks and people say: mark-up that becomes rich text and a command, and scripts that are read but never run.</summary>
[Collection("Game")]
public class TaskTextTests(BuiltContent content) : SceneTest(content), IClassFixture<BuiltContent>
{
    /// <summary>
    /// Text outside the tags is dropped, as are tags that are never closed. A colour gets FF
    /// appended as its alpha, and de without a colour is white. Where two pieces have the same
    /// text, the later one's format takes the earlier one's place: A comes out first, but with size
    /// 8.
    /// </summary>
    [Theory]
    [InlineData("<e color=0x64ff54>Go</e>", "<color=#64ff54FF>Go</color>")]
    [InlineData("<e color=0xec1c1c size=30 font=big>Go</e>", "<size=30><color=#ec1c1cFF>Go</color></size>")]
    [InlineData("before <de>Go there</de> after", "<color=#FFFFFFFF>Go there</color>")]
    [InlineData("<de>A</de><e size=9>B</e><e size=8>A</e>", "<size=8>A</size><size=9>B</size>")]
    [InlineData("<goto id=\"2001\" action='3'/>", "<color=#ec1c1cff>Slime</color>")]
    [InlineData("<goto id=1001 action=4/>", "<color=#64ff54ff>Mara</color>")]
    [InlineData("<goto id=0 action=8 parm=1002/>", "<color=#ec1c1cff>Herb</color>")]
    [InlineData("<goto id=x action=y/><de>B</de>", "<color=#FFFFFFFF>B</color>")]
    [InlineData("<e", "")]
    [InlineData("<de></de>", "")]
    [InlineData("<e size=9>cut <de>B</de>", "<color=#FFFFFFFF>B</color>")]
    public void Markup_becomes_rich_text(string markup, string text)
    {
        Dictionary<string, string>? command = null;
        Assert.Equal(text, TaskXmlParser.toKernaRichTextFmt(markup, ref command));
        // A goto yields a command even when its id is no number and it adds no text.
        Assert.Equal(markup.Contains("goto"), command != null);
        Assert.Empty(Errors);
    }

    const string Script = """
        this:AddTalk("<de>One</de>")
        this:AddUserTalk("<de>Two</de>")
        this:AddTalk("<de>Three</de><object id='1001,5' /><object id='1003' />")
        this:AddChoseButton("Yes",1)
        """;

    [Fact]
    public void A_dialogue_has_its_lines_in_turn_an_answer_and_rewards()
    {
        var talk = TaskLuaParser.GetNpcTalkVo(Script)!;
        Assert.Equal([false, true, false], talk.talkContentList.Select(line => line.isSelf));
        // The number after the comma is the count; without one, as for 1003, it is 1.
        Assert.Equal([(1001u, 5u), (1003u, 1u)], talk.talkContentList[2].awardList!.Select(item => (item.propId, item.num)));
        Assert.Equal("Yes", talk.btnStr);
    }

    /// <summary>
    /// A label of two letters is spread by two spaces, a bracket at the end is cut off, and the
    /// daily labels are replaced as a whole.
    /// </summary>
    [Theory]
    [InlineData("No", "N  o")]
    [InlineData("Take it(1,2)", "Take it")]
    [InlineData("Daily task: accept", "Accept the daily task")]
    [InlineData("Daily task: hand in", "Hand in the daily task")]
    public void The_label_of_an_answer_is_tidied(string written, string shown)
    {
        string[] words = ["Daily task", "accept", "Accept the daily task", "hand in", "Hand in the daily task"];
        // Fills entries 4174 to 4178 before parsing, since the expected labels depend on these
        // words.
        for (int i = 0; i < words.Length; i++) PrefabTextDatabase.allTexts[4174 + i] = words[i];
        Assert.Equal(shown, TaskLuaParser.GetNpcTalkVo($"this:AddChoseButton(\"{written}\",1)")!.btnStr);
    }

    [Fact]
    public void A_script_that_is_cut_anywhere_or_never_ends_does_no_harm()
    {
        for (int length = 0; length < Script.Length; length++) TaskLuaParser.GetNpcTalkVo(Script[..length]);
        Assert.Null(TaskLuaParser.GetNpcTalkVo(""));
        // Openings that are never closed, repeated to about 15000 characters: "<de>" comes 3750
        // times. The parser has to return from these without exhausting the stack.
        foreach (string again in (string[])["this:AddTalk(", "<object id='", "<de>", "(\"", "【"])
            TaskLuaParser.GetNpcTalkVo("this:AddTalk(\"" + string.Concat(Enumerable.Repeat(again, 15000 / again.Length)));
        Assert.Empty(Errors);
    }
}
