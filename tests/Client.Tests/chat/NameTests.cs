/*
 * Follows one player with an awkward name through the places where the game shows it: target
 * window, popup menu, chat, team list and death window. The test enters the practice world, brings
 * the player in by a server command, and then acts through the windows as a user would. What is
 * shown is compared with Shown, while lookups and commands use Fox. The order matters, since the
 * whisper to Bo has to follow the one to Fox.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A player whose name holds the name of a server and mark-up, met in the practice world.</summary>
public class NameTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// On screen the leading "1." is gone and the angle brackets are full-width ones, so the
    /// mark-up has no effect.
    /// </summary>
    const string Fox = "1.<b>Fox", Shown = "＜b＞Fox", Chat = "chat/chatMainUI";

    static UIManager UI => UIManager.getInstance();

    [Fact]
    public void Names_are_shown_without_effect_and_sent_as_they_are()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot " + Fox);
        UI.Show(Chat);
        Until(() => UI.IsShow(Chat) && ScenePlayerManager.getInstance().getPlayerByName(Fox) != null, "the player is there, and the chat is open");
        Assert.Equal("Near", TextOf(Window(Chat), "write/channel/Text"));

        ChooseAt(Fox, "Whisper");
        Assert.Equal((Shown, Shown, Shown), (TextOf(Window(UINameDict.SelectTargetInfo), "name"), TextOf(UI.m_popMenuUI!.Transform, "popMenu/title"),
            TextOf(Window(Chat), "write/channel/Text")));
        Window(Chat).Find("write/input")!.GetComponent<InputField>()!.Value = "Hello";
        Click(Window(Chat), "write/send");
        Until(() => Window(Chat).Owner.FindAllBelow<InlineText>().Any(line => line.GetOutputText().Contains($"To {Shown}  Hello")), "the player has heard it");
        // The next one hears what is meant for him.
        ChooseAt("Bo", "Whisper");
        Window(Chat).Find("write/input")!.GetComponent<InputField>()!.Value = "Good day";
        Click(Window(Chat), "write/send");
        Steps(3);
        // Only the last chat message from the client counts: it must name Bo and no longer the
        // partner chosen before him.
        Assert.Equal((2, "Bo"), Whispered(Server.Log.Frames.Last(frame => frame is { FromClient: true, Key: "10/1" }).Read()));

        ChooseAt(Fox, "Invite to the team");
        Click(Window(UINameDict.Task), "tabGroup/team");
        Until(() => TextOf(Window(UINameDict.Task), "tableGroup/tab1/member2/Text") == Shown, "the player has joined");
        // Delivered by hand, so the killer's name can be checked without a fight.
        MessageEventsMgr.getInstance().Deliver(new stMainUserDieUserCmd { killerName = Fox });
        UI.Show(UINameDict.ReliveUI);
        Until(() => UI.IsShow(UINameDict.ReliveUI), "the window of the dead is open");
        Assert.Equal("Struck down by " + Shown, TextOf(Window(UINameDict.ReliveUI), "card/killer"));
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);

        // The tuple is read from left to right, and each read moves on in the body: first the
        // channel byte, then the name field of 33 bytes.
        static (int Channel, string To) Whispered(Practice.BodyReader line) => (line.U8(), line.Fix(33));
    }
}
