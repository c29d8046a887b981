using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A player whose name holds the name of a server and mark-up, met in the practice world.</summary>
public class NameTests(BuiltContent content) : EnteringTest(content)
{
    const string Fox = "1.<b>Fox", Shown = "＜b＞Fox", Chat = "chat/chatMainUI", Target = "selectTargetInfo";

    static UIManager UI => UIManager.getInstance();

    static void Choose(string entry)
    {
        Click(Window(Target), "head");
        var menu = UI.m_popMenuUI!.Transform;
        Assert.Equal(Shown, TextOf(menu, "popMenu/title"));
        menu.Owner.FindAllBelow<MenuItemRender>().Single(row => row.menuLabel!.Value == entry).OnPointerClick(new());
    }

    [Fact]
    public void Names_are_shown_without_effect_and_sent_as_they_are()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot " + Fox);
        PlayerBase? fox = null;
        Until(() => (fox = ScenePlayerManager.getInstance().getPlayerByName(Fox)) != null, "the player is there");
        World.getInstance().setSelectAvatar(fox, true);
        UI.Show(Chat);
        Until(() => UI.IsShow(Target) && UI.IsShow(Chat), "the player is selected while the chat is open");
        Assert.Equal((Shown, "Near"), (TextOf(Window(Target), "name"), TextOf(Window(Chat), "write/channel/Text")));

        Choose("Whisper");
        Assert.Equal(Shown, TextOf(Window(Chat), "write/channel/Text"));
        Window(Chat).Find("write/input")!.GetComponent<InputField>()!.Value = "Hello";
        Click(Window(Chat), "write/send");
        Until(() => Window(Chat).Owner.FindAllBelow<InlineText>().Any(line => line.GetOutputText().Contains($"To {Shown}  Hello")), "the player has heard it");

        Choose("Invite to the team");
        Click(Window(UINameDict.Task), "tabGroup/team");
        Until(() => TextOf(Window(UINameDict.Task), "tableGroup/tab1/member2/Text") == Shown, "the player has joined");
        MessageEventsMgr.getInstance().Deliver(new stMainUserDieUserCmd { killerName = Fox });
        UI.Show(UINameDict.ReliveUI);
        Until(() => UI.IsShow(UINameDict.ReliveUI), "the window of the dead is open");
        Assert.Equal("Struck down by " + Shown, TextOf(Window(UINameDict.ReliveUI), "card/killer"));
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }
}
