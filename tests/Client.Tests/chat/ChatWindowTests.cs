/*
 * Feeds hand-packed chat messages to the Lua network callback and checks what the chat windows
 * display, link, keep and scroll. Hear builds the bytes and delivers them as command 10/1. The
 * tests then usually let the game run a few Steps, so that the rows are laid out, and read them
 * back through Lines and Shown. The windows have to be open before rows can be found. No server
 * answers here, so a line that is sent stays in the input, and two of the checks rest on that.
 */
using System.Text;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The chat windows of the practice world, with lines as the server sends them.</summary>
[Collection("Game")]
public class ChatWindowTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    /// <summary>
    /// The channel is the first byte of a message, so these are bytes and go into the buffer as
    /// they are.
    /// </summary>
    const byte Near = 0, World = 1, Private = 2, Server = 3, News = 10;
    const string Main = "chat/chatMainUI", Mini = "chat/chatMiniUI";

    /// <summary>
    /// Pads to 33 characters before encoding, so the field has its 33 bytes only for plain ASCII of
    /// at most that length: "Bo" gives 2 bytes and 31 zeros. A longer text isn't cut and would
    /// shift all that follows.
    /// </summary>
    static byte[] Field(string text) => Encoding.UTF8.GetBytes(text.PadRight(33, '\0'));

    /// <summary>
    /// The layout is channel (1 byte), id (8), name (33), an empty second name (33), length (2),
    /// then the text, which thus begins at byte 77. The length counts UTF-8 bytes and not
    /// characters.
    /// </summary>
    static void Hear(byte channel, ulong id, string name, string text)
    {
        byte[] words = Encoding.UTF8.GetBytes(text);
        var buffer = new BytesBuffer();
        buffer.setBytesBuffer([channel, .. BitConverter.GetBytes(id), .. Field(name), .. Field(""), .. BitConverter.GetBytes((ushort)words.Length), .. words]);
        using var callBack = MessageEventsMgr.getInstance().luaNetCmdManager!.Function("NetCmdCallBack")!;
        GameLuaClient.callLuaFunction(callBack, new LuaRespond(10, 1, 0) { buffer = buffer });
    }

    /// <summary>
    /// Searched anew on each access, as rows come and go with scrolling and with the chosen tab.
    /// </summary>
    InlineText[] Lines => Node(Main, "list/rows/lines").FindAllBelow<InlineText>();
    /// <summary>
    /// Zero-width spaces are dropped, so that the expected texts can be written without them.
    /// </summary>
    static string Shown(InlineText line) => line.GetOutputText().Replace("\u200B", "");

    [Fact]
    public void Each_channel_shows_its_lines()
    {
        Open(Main);
        Hear(Near, 7, "1.Ann", "<color=#ff0000>Hi</color> [hyperlk_5$1#you]");
        Hear(World, 8, "Bo", "Look: #E[x;1001;1] [1#smile]");
        Hear(Server, 0, "", "#N$U[Bo&8] is $G[here]");
        Steps(2);
        Assert.Equal(
            [
                "<color=#F4F1E6><color=#6cdce0>Ann</color>  <color=#ff0000>Hi</color> [hyperlk_5$1#you]</color>",
                "<color=#F2C14E><color=#6cdce0>Bo</color>  Look: <color=#e0e9e8>【Bread】</color> <quad size=19 width=1 /></color>",
                "<color=#9ED68A><color=#6cdce0>Bo</color> is <color=#64ff54>here</color></color>",
            ],
            Lines.Select(Shown));
        // The keys come in the order of the rows: the sender of the first, the sender and the
        // bread of the second, the player named in the third. What Ann typed in the form of a link
        // stays plain text and gives no key.
        Assert.Equal("3$&7 3$&8 1$1001$1 3$Bo&8", string.Join(' ', Lines.SelectMany(line => line.Links).Select(link => link.key)));
        Press(Main, "tabs/tab2");
        Steps(1);
        Assert.Single(Lines);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Where_one_reads_is_where_one_writes_and_what_is_half_written_stays()
    {
        string Goes() => Word(Main, "write/channel/Text");
        // Looked up on each call, so it also serves after the window has been closed and opened
        // again.
        InputField Input() => Node(Main, "write/input").GetComponent<InputField>()!;
        Open(Main);
        Assert.Equal("Near", Goes());
        Press(Main, "tabs/tab2");
        Assert.Equal("World", Goes());
        // Nobody to answer yet: the line waits.
        Press(Main, "tabs/tab3");
        Input().Value = "Hello";
        Press(Main, "write/send");
        Assert.Equal(("To ...", "Hello"), (Goes(), Input().Value));
        Hear(Private, 7, "Ann", "psst");
        Assert.Equal("Ann", Goes());
        // A second whisper doesn't change the partner while the private channel is chosen. Only
        // leaving it and coming back picks Bo, who whispered last.
        Hear(Private, 8, "Bo", "me too");
        Assert.Equal("Ann", Goes());
        Press(Main, "write/channel");
        Assert.Equal("Near", Goes());
        Press(Main, "tabs/tab3");
        Assert.Equal("Bo", Goes());
        ui.Close(Main);
        Steps(2);
        Open(Main);
        Assert.Equal(("Bo", "Hello"), (Goes(), Input().Value));
        // There is no server here to hear it.
        Press(Main, "write/send");
        Assert.Equal("Hello", Input().Value);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("tabs/tab2")]
    [InlineData("write/channel")]
    [InlineData("write/face")]
    public void After_a_press_on_what_belongs_to_it_the_line_listens_again(string button)
    {
        Open(Main);
        // The button gets the selection first, so the check can hold only if the press hands it on
        // to the input.
        PointerHub.Current.Selected = Node(Main, button);
        Press(Main, button);
        Assert.Same(Node(Main, "write/input"), PointerHub.Current.Selected);
    }

    [Fact]
    public void The_newest_hundred_lines_stay_and_the_last_one_is_in_view()
    {
        Open(Main);
        for (var i = 0; i < 130; i++) Hear(Near, 7, "Ann", $"line {i} [1#smile]");
        Steps(2);
        var view = Node(Main, "list").GetComponent<ScrollView>()!;
        Assert.Contains("line 129 ", Shown(Lines[^1]));
        Assert.InRange(Place(Lines[^1]), view.Node.Rect.YMin, view.Node.Rect.YMin + 60);
        // Only what is in view is there.
        Assert.InRange(Lines.Length, 8, 16);
        view.VerticalPosition = 1;
        Steps(2);
        var oldest = Lines.MaxBy(Place)!;
        Assert.Contains("line 30 ", Shown(oldest));
        // Whoever reads older lines stays there, while the first one goes.
        view.VerticalPosition = 0.9f;
        Steps(2);
        var next = Lines[5];
        var place = Place(next);
        Hear(Near, 7, "Ann", "one more");
        Steps(2);
        Assert.False(oldest.Alive());
        Assert.Equal(place, Place(next), 1f);
        Assert.Empty(Errors);

        // Measured in the view's own space, where Y grows upwards: the greatest value belongs to
        // the topmost and so the oldest row.
        float Place(InlineText line) => System.Numerics.Vector3.Transform(line.Transform.Position, view.Transform.WorldToLocal).Y;
    }

    [Fact]
    public void The_small_chat_shows_the_last_words_and_news_have_their_own_place()
    {
        Open(Mini, "chat/gameTVMsg");
        Hear(Near, 7, "Ann", "Hi <b>you</b>");
        Assert.Contains("Hi <b>you</b>", Shown(Node(Mini, "panel/view/lines").GetComponent<InlineText>()!));
        Hear(News, 0, "", "The fair begins");
        Assert.Equal("The fair begins", Word("chat/gameTVMsg", "line/text"));
        Steps(45 * 9);
        Assert.False(Node("chat/gameTVMsg", "line").Active);
        Press(Mini, "panel");
        Steps(2);
        Assert.Equal(Main, base.Shown(Main));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Lines_that_are_cut_anywhere_leave_the_window_alive()
    {
        Open(Main, Mini);
        const string codes = "#N$U[1.Bob&5] #E[Loaf;1001;2] #GT[1$2$3$Gate] $R[red] [1#smile] [hyperlk_3$5#<color=#f00>x</color>] <size=20>big</size>";
        // Sends every beginning of the text, from "#" alone to the whole, so each code is also cut
        // in its middle. As a name it is held to 32 characters, which leaves a closing zero in the
        // field of 33.
        for (var end = 1; end <= codes.Length; end++)
        {
            Hear(Server, 0, "", codes[..end]);
            Hear(Near, 7, codes[..Math.Min(end, 32)], codes[..end]);
        }
        Steps(2);
        Assert.NotEmpty(Lines);
        Assert.Empty(Errors);
    }
}
