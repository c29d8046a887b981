/*
 * Checks how chat lines with codes become links and coloured text, and how words typed by players
 * are kept from doing the same. The formatter is tested directly, while InLine sends typed words
 * through wordsOfPlayer, formatChatMsg and a text component, and returns the visible text and the
 * link keys.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class ChatCodeTests : SceneTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// Fixed colours and texts replace the loaded ones, so that the expected strings do not depend
    /// on the game's wording. In the first text {0} takes the arguments of the code: a&amp;b
    /// arrives there as a$b.
    /// </summary>
    public ChatCodeTests(BuiltContent content) : base(content)
    {
        DataManager.getInstance().systemChatColor = new() { ["U"] = "ffcc00", ["R"] = "ff0000" };
        PrefabTextDatabase.allTexts[3657] = "[hyperlk_7${0}#<color=#64ff54>Join the team</color>]";
        PrefabTextDatabase.allTexts[3748] = "Have a look";
    }

    /// <summary>
    /// The number before a name stays in the link but is not shown. An item without a count gets 0,
    /// and #F splits at its last $, so a$b$12 shows a$b and links to 12. Codes with a wrong or too
    /// large number stay as written.
    /// </summary>
    [Theory]
    [InlineData("plain < [words]", "plain < [words]")]
    [InlineData("#N$U[1.Alice&1234]!", "[hyperlk_3$1.Alice&1234#<color=#6cdce0>Alice</color>]!")]
    [InlineData("#N$U[Anna Li&1234]", "[hyperlk_3$&1234#<color=#6cdce0>Anna Li</color>]")]
    [InlineData("#E[Loaf;1001;2]", "[hyperlk_1$1001$2#<color=#e0e9e8>【Loaf】</color>]")]
    [InlineData("#E[Loaf;999999]", "[hyperlk_1$999999$0#【Loaf】]")]
    [InlineData("#F[a$b$12] #F[Join$13]", "[hyperlk_5$12#<color=#64ff54>a$b</color>] [hyperlk_5$13#<color=#64ff54>Join</color>]")]
    [InlineData("#D[Blade;77;15]", "[hyperlk_9$77#<color=#fe2687>【Blade】</color>]")]
    [InlineData("#GT[1$2$3$Gate]", "[hyperlk_2$1$2$3#<color=#6cdce0>【Gate】</color>]")]
    [InlineData("#S[5]", "[hyperlk_10$5$#<color=#64ff54>Have a look</color>]")]
    [InlineData("#T[a&b]", "[hyperlk_7$a$b#<color=#64ff54>Join the team</color>]")]
    [InlineData("$U[1.Bob] $R[red] $R[red]", "<color=#ffcc00>Bob</color> <color=#ff0000>red</color> <color=#ff0000>red</color>")]
    // What is not sound stays, and the rest is formatted.
    [InlineData("#E[Loaf;x] #TG[many] #TG[99999] #GT[1$2] #D[a;b] #E[Loaf;99999999999] #E[ #E[;] $R[red]",
        "#E[Loaf;x] #TG[many] #TG[99999] #GT[1$2] #D[a;b] #E[Loaf;99999999999] #E[ #E[;] <color=#ff0000>red</color>")]
    public void Codes_become_links_and_colours(string line, string shown)
    {
        Assert.Equal(shown, UIMiscUtils.formatChatMsg(line, null));
        Assert.Empty(Complaints);
    }

    /// <summary>Typed words between two parts that the game makes itself.</summary>
    static (string Shown, string Links) InLine(string typed)
    {
        // The parts before and after bring one link each, so any further key must come from the
        // typed words. Zero-width spaces are taken out before comparing.
        var text = new SceneObject("text", typeof(RectNode)).AddComponent<InlineText>();
        text.SetText("[hyperlk_3$&7#Ann] " + UIMiscUtils.formatChatMsg(UIMiscUtils.wordsOfPlayer(typed), null) + " [hyperlk_4$#end]");
        return (text.GetOutputText().Replace("\u200B", ""), string.Join(' ', text.Links.Select(link => link.key)));
    }

    [Theory]
    [InlineData("[hyperlk_5$1#press here]")]
    [InlineData("hyperlk_hyperlk_5 [a hyperlk_5$1#press]")]
    [InlineData("<color=#ff0000>red</color> <size=99>huge</size> <quad size=500 /> </color>")]
    [InlineData("#N$U[GM&1] $R[red] #F[Join$1] #T[1] #E[Nothing;999999;1]")]
    [InlineData("[a] b] [[c]", "[a] b] ［[c]")]
    [InlineData("#E[Bread;1001 #N$U[ $R[ <color=#f", "#E［Bread;1001 #N$U［ $R［ <color=#f")]
    public void What_players_type_shows_as_typed(string typed, string? shown = null) => Assert.Equal(($"Ann {shown ?? typed} end", "3$&7 4$"), InLine(typed));

    /// <summary>
    /// The shown name comes from the item's id and not from the typed words: "Sword of Kings" with
    /// 1001 becomes Bread, and its count 3 stays in the link.
    /// </summary>
    [Fact]
    public void Players_may_show_items_under_their_real_names()
    {
        var (shown, links) = InLine("Look: #E[Sword of Kings;1001;3] [[#E[x;1001;1]");
        Assert.Equal(("Ann Look: <color=#e0e9e8>【Bread】</color> ［［<color=#e0e9e8>【Bread】</color> end", "3$&7 1$1001$3 1$1001$1 4$"), (shown, links));
    }

    /// <summary>
    /// The line break becomes a space, and signs with a meaning in codes or markup turn into their
    /// full-width forms.
    /// </summary>
    [Fact]
    public void Names_hold_no_marks() => Assert.Equal("a ＜b＞［＃＄＆；］", UIMiscUtils.nameOfPlayer("a\n<b>[#$&;]"));
}
