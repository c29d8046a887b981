/*
 * Plays the daily tasks and their wheel against a practice server and checks what the player is
 * told and paid. Ask sends one wish, Answers runs a batch of sends and returns the keys that came
 * back, and Prizes reads the amounts out of the same frames. Both leave the frames of the batch in
 * player.Seen, where some tests look further. xUnit makes a new instance for each test, so each
 * has a server of its own.
 */
using Xunit;

namespace Practice.Tests;

public class TaskTests : IDisposable
{
    const int Accept = 5, Finish = 1, FinishAll = 2, Turn = 6, Seen = 7;
    const uint FirstDaily = 21;

    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });

    public void Dispose() => server.Dispose();

    static void Ask(Player player, int wish, uint task = 0) => player.Send("32/116", new BodyWriter().U8(wish).U8(0).U32(task));

    /// <summary>What it says of tasks once it has answered all that was sent; the marks above people tell nothing new.</summary>
    static List<string> Answers(Player player, Action ask)
    {
        player.Seen.Clear();
        ask();
        // 2/14 goes out last and its 2/15 is awaited, so what the server answers in order has come
        // by then; without it an empty list could just mean that it was read too early.
        player.Send("2/14");
        player.Until("2/15");
        return [.. player.Seen.Select(frame => frame.Key).Where(key => key.StartsWith("32/", StringComparison.Ordinal) && key != "32/35")];
    }

    [Fact]
    public void Nothing_is_given_for_what_is_not_done()
    {
        using var player = new Player(server, "cheat");
        player.Enter();
        Assert.Empty(Answers(player, () =>
        {
            player.Send("32/3", new BodyWriter().U64(1).Fix("done.1.1", 16).U32(1).U32(0));
            player.Send("32/3", new BodyWriter().U64(1).Fix("nonsense", 16).U32(1).U32(0));
            foreach (var task in new uint[] { 1, 4, 51, 999 })
            {
                player.Send("32/164", new BodyWriter().U32(task).U32(1));
                player.Send("32/171", new BodyWriter().U32(task).U32(1).U32(1));
                player.Send("32/172", new BodyWriter().U32(task).U32(1));
                player.Send("32/174", new BodyWriter().U32(task).U32(1));
            }
            player.Send("32/170", new BodyWriter().U32(15000));
            player.Send("32/178");
            // The same Accept brings the player "rich" a 32/7 in the next test; here it must bring
            // "cheat" no key that Answers lists.
            foreach (var wish in new[] { Accept, Finish, 2, Turn, Seen }) Ask(player, wish, FirstDaily);
        }));
    }

    [Fact]
    public void Ten_daily_tasks_bring_one_turn_of_the_wheel()
    {
        using var player = new Player(server, "rich");
        player.Enter();
        Assert.Contains("32/7", Answers(player, () => Ask(player, Accept, FirstDaily)));
        for (var i = 0; i < 10; i++) Assert.Contains("32/6", Answers(player, () => Ask(player, Finish)));
        // The next task waits for the wheel.
        Assert.DoesNotContain("32/7", Answers(player, () => Ask(player, Finish)));
        // Whoever hasn't heard what it gave may ask again.
        Assert.Single(Prizes(player, () => { Ask(player, Turn); Ask(player, Turn); }).Distinct());
        Assert.Single(Answers(player, () => { Ask(player, Seen); Ask(player, Seen); }), key => key == "32/7");
    }

    [Fact]
    public void The_wheel_of_silver_pays_once_and_says_so_again()
    {
        using var player = new Player(server, "rich");
        player.Enter();
        Answers(player, () => Ask(player, FinishAll));
        // The second turn sends another number, yet must repeat the first prize of 2000 without a
        // second payment: two 32/148 stand against one 3/252.
        var prizes = Prizes(player, () => { Ask(player, Turn, 5_000_000); Ask(player, Turn, 3_000_000); });
        Assert.Equal([2000u, 2000u], prizes);
        Assert.Single(player.Seen, frame => frame.Key == "3/252");
    }

    [Fact]
    public void All_at_once_brings_no_less_than_one_by_one()
    {
        using var player = new Player(server, "rich");
        player.Enter();
        var oneByOne = Day(() =>
        {
            Ask(player, Accept, FirstDaily);
            for (var i = 0; i < 10; i++) Ask(player, Finish);
            Ask(player, Turn);
            Ask(player, Seen);
            for (var i = 0; i < 10; i++) Ask(player, Finish);
        });
        // Equality is demanded, so the short way may bring neither less nor more. Day ends both
        // with one more turn, as ten tasks are finished after the first wheel.
        Assert.Equal(oneByOne, Day(() => Ask(player, FinishAll)));

        // The silver that it has brought, and how many wheels have given something.
        (int, int) Day(Action work)
        {
            server.Run("day");
            var before = Silver();
            Answers(player, () => { work(); Ask(player, Turn, 5_000_000); });
            return (Silver() - before, player.Seen.Last(frame => frame.Key == "32/115").Read().Skip(4).U16());
        }
        int Silver() => int.Parse(server.Run("money 0").Split(' ')[0]);
    }

    /// <summary>What the wheels have given, as often as it was said.</summary>
    static uint[] Prizes(Player player, Action ask)
    {
        // The keys are dropped: the call is made for its clearing and its wait, after which Seen
        // holds the frames of this batch.
        Answers(player, ask);
        return [.. player.Seen.Where(frame => frame.Key == "32/148").Select(frame => frame.Read().Skip(3).U32())];
    }
}
