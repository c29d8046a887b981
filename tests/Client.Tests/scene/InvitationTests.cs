/*
 * Checks how requests from other players reach the message box and how the player's answers go
 * back. Each test launches the client, enters with an account and waits until the map is there.
 * Ask then has the test server send a hand-built body under a message key, as if somebody had
 * asked. Results are read from the box, from hints on the screen or from the server's log of
 * client frames. The last test also goes back to the login to see whether the team is told again.
 */
using Engine;
using Practice;
using Xunit;

namespace Client.Tests;

/// <summary>What other players ask: each answer goes to whoever asked.</summary>
public class InvitationTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The expected number is the last byte of the answer. A refusal is 0 for a team or a ride but
    /// 2 for a guild, so each kind has its own column.
    /// </summary>
    [Theory]
    [InlineData("OkBtn", 1, 1, 1)]
    [InlineData("CancelBtn", 0, 2, 0)]
    public void Teams_guilds_and_riders_are_answered_as_one_presses(string button, int team, int guild, int ride)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 30");
        Until(() => Own.level == 30, "guilds ask such players");
        // All ask at once.
        Ask("17/2", new BodyWriter().Fix("Ann", 33));
        // The answer to this one goes out under the same key, 19/5, so Answer must also look at
        // FromClient to tell it from the question.
        Ask("19/5", new BodyWriter().Fix("Cid", 33).U64(7).Fix("Lanterns", 33).U8(0));
        Ask("5/113", new BodyWriter().U8(1).Fix("Bo", 33));
        Assert.Equal(("Ann", team), Answer("Ann", "17/3", 0));
        Assert.Equal(("Cid", guild), Answer("Cid", "19/5", 0));
        // One byte precedes the name in 5/114, hence the offset 1; in the other two answers the
        // name comes first.
        Assert.Equal(("Bo", ride), Answer("Bo", "5/114", 1));

        (string Name, int Answer) Answer(string asker, string key, int nameAt)
        {
            Until(() => Box != null && TextOf(Box.Transform, "Text").Contains(asker), asker + " asks");
            // A press that comes at once was meant for what was there before.
            Steps(20);
            Click(Box!.Transform, button);
            Until(() => Server.Log.Frames.Any(frame => frame.FromClient && frame.Key == key), "the answer is sent");
            var answer = Server.Log.Frames.Last(frame => frame.FromClient && frame.Key == key);
            return (answer.Read().Skip(nameAt).Fix(33), answer.Body[^1]);
        }
    }

    void Ask(string key, BodyWriter body) => Server.Run($"send {key} {Convert.ToHexString(body.ToArray())}");

    [Fact]
    public void However_often_somebody_asks_it_is_one_question_that_goes_with_him()
    {
        Launch();
        Enter("go");
        UntilThere();
        // Two people ask three times each. If repeats were queued, the box would still hold a
        // question after both have withdrawn.
        for (int times = 0; times < 3; times++)
        {
            Ask("17/2", new BodyWriter().Fix("Ann", 33));
            Ask("5/113", new BodyWriter().U8(1).Fix("Bo", 33));
        }
        Until(() => Box != null && TextOf(Box.Transform, "Text").Contains("Ann"), "Ann asks");
        // Taking back Ann's request must close her question unanswered and let Bo's move up.
        Ask("17/6", new BodyWriter().Fix("Ann", 33));
        Until(() => Box != null && TextOf(Box.Transform, "Text").Contains("Bo"), "Bo asks");
        Ask("5/11", new BodyWriter().U64(ScenePlayerManager.getInstance().getPlayerByName("Bo")!.tempId));
        Until(() => Box == null, "nobody asks any more", 5);
        // Twenty more steps give a leftover question time to show up before the box is checked
        // again.
        Steps(20);
        Assert.Null(Box);
    }

    [Fact]
    public void Whoever_comes_back_into_his_team_hears_who_walks_with_him()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot Dan");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")?.isLoaded() == true, "Dan is there");
        ChooseAt("Dan", "Invite to the team");
        Until(() => Hints().Length > 0, "he joins");
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Hints().Length == 0, "the login comes back");
        Enter("go");
        Until(() => Hints().Length > 0, "he is back in his team");
        Assert.Equal(["Dan walks with you"], Hints());
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan") != null, "Dan is there again");
        // Under another name he is still there.
        foreach (string[] team in new string[][] { ["Leo"], ["Leo", "Ann"], ["Leo"] })
        {
            // The body holds the head count with the player himself, then a temp id and a 33-byte
            // name for each. ["Leo", "Ann"] gives a count of 3.
            var body = new BodyWriter().U8(1 + team.Length).U64(Own.tempId).Fix(Own.getRoleName(), 33);
            // Index 0 keeps Dan's temp id under the name Leo, so a comparison by name would
            // wrongly report that Dan has left.
            for (int i = 0; i < team.Length; i++) body.U64(ScenePlayerManager.getInstance().getPlayerByName(i == 0 ? "Dan" : "Ann")!.tempId).Fix(team[i], 33);
            Ask("17/4", body);
            Until(() => TeamSize() == 1 + team.Length, "the team is known");
        }
        Assert.Equal(["Ann has left the team"], Hints("has left the team"));

        static string[] Hints(string about = "walks with you") =>
            [.. Objects.FindAll<Text>().Where(text => text.Owner.ActiveInScene && text.Value.Contains(about)).Select(text => text.Value).Distinct()];
        // The Lua call returns several values and the second is the size; any other result counts
        // as an empty team.
        static int TeamSize() => new ScriptManager("teamManager").Call("getTeamTempIDList") is [_, long size, ..] ? (int)size : 0;
    }
}
