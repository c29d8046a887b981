/*
 * Checks guilds from the outside, with one or two players on a fresh server for each test.
 * Membership starts in one of three ways: 19/11 asks to join, 19/2 founds a guild and 19/5
 * invites, and the tests take 19/8 as the sign that the player is in. A player sees frames only
 * while it reads, so with two players the tests wait on each side in turn, to be sure that one
 * step is done before the next is sent.
 */
using Xunit;

namespace Practice.Tests;

public class GuildTests : IDisposable
{
    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_plain_member_can_change_nothing_whatever_it_sends()
    {
        using var player = new Player(server, "plain");
        player.Enter();
        server.Run("level 20");
        player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
        player.Until("19/8");
        player.Send("19/6", new BodyWriter().Fix("Bo", 33));
        player.Send("19/10", new BodyWriter().U8(0).Fix("Ours now", 512));
        player.Send("19/14", new BodyWriter().U64(0).Fix("", 33).U8(1));
        player.Send("19/23", new BodyWriter().U8(4).Fix("Tester", 33));
        player.Send("19/25", new BodyWriter().Fix("Tester", 33));
        player.Send("19/26");
        player.Send("19/83", new BodyWriter().U8(4).U32(0).U16(0));
        player.Send("19/143", new BodyWriter().Fix("Thieves", 33));
        player.Send("19/116", new BodyWriter().U8(2).U32(0).U32(0).U16(1).U16(0));
        // The replies to the commands above haven't been read yet. Clearing drops only what came
        // up to the joining, so a change that one of them caused would still turn up in Seen
        // before the 19/4.
        player.Seen.Clear();
        player.Send("19/107");
        var members = player.Until("19/4").Read();
        Assert.Equal(13, members.U16());
        Assert.DoesNotContain(player.Seen, frame => frame.Key is "19/8" or "19/10" or "19/118");
    }

    [Fact]
    public void A_piece_keeps_its_suit_in_the_warehouse_and_counts_the_more()
    {
        // An entry of the warehouse list takes 394 bytes.
        const int raiseSuit = 7, gave = 0, took = 1, watching = 1, entry = 394;
        // The player's standing as the last 19/20 told it. Give works out what a gift was worth
        // from the change in points.
        uint points = 0, money = 0;
        using var player = new Player(server, "giver");
        player.Enter();
        server.Run("level 20");
        player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
        player.Until("19/8");
        var plain = Give(Piece());
        var piece = Piece();
        player.Send("4/231", new BodyWriter().U8(raiseSuit).U32(piece).U32(0).U32(0).U32(0));
        player.Until("4/129");
        Assert.Equal(plain + 20, Give(piece));

        player.Send("19/117", new BodyWriter().U8(watching));
        var store = player.Until("19/118").Read().Skip(1);
        // The byte before the count is already skipped. With 3 entries, 2 * 394 = 788 bytes are
        // passed over to reach the last, which is the piece given last.
        var last = store.Skip((store.U16() - 1) * entry);
        // The entry begins with two numbers, and the request repeats both in the same order.
        player.Send("19/116", new BodyWriter().U8(took).U32(last.U32()).U32(last.U32()).U16(1));
        var taken = player.Until("4/1");
        Assert.Equal(1, taken.Read().Skip(1 + 235).U16());
        // The guild has had its worth before.
        var before = money;
        // Taking is answered with a 19/20 as well. It must be read here, or the next Give would
        // mistake it for its own answer.
        player.Until("19/20");
        // Taking costs the points that giving brought, so the next gain is measured from the lower
        // sum.
        points -= plain + 20;
        // The tuple is filled from left to right, so money is read after Give has renewed it. The
        // points come again, the money doesn't.
        Assert.Equal((plain + 20, before), (Give(taken.Read().Skip(1).U32()), money));

        uint Piece()
        {
            server.Run("give 1107014");
            return player.Until("4/1").Read().Skip(1).U32();
        }

        uint Give(uint item)
        {
            var before = points;
            player.Send("19/116", new BodyWriter().U8(gave).U32(0).U32(item).U16(1));
            var own = player.Until("19/20").Read().Skip(4);
            (points, money) = (own.U32(), own.U32());
            return points - before;
        }
    }

    [Fact]
    public void Whoever_is_refused_put_out_or_made_master_hears_so_even_when_he_was_away()
    {
        const int concerns = 15, system = 3;
        using var master = new Player(server, "master");
        master.Enter("Master");
        foreach (var line in new[] { "level 20", "money 5000", "give 500 1" }) server.Run("@Master " + line);
        master.Send("19/2", new BodyWriter().U8(0).Fix("Ours", 33));
        master.Until("19/8");
        // Not a using declaration, because WhileAway closes this player and puts a new one in its
        // place.
        var joiner = new Player(server, "joiner");
        joiner.Enter("Joiner");
        Answer(false);
        Hear(concerns, "The guild Ours doesn't take you");
        // The order matters: being put out leaves the joiner without a guild, so that he can ask
        // again and be taken in for the second deed.
        WhileAway("19/6", "You have been put out of the guild Ours");
        WhileAway("19/9", "You are the master of the guild Ours now");
        joiner.Dispose();

        void WhileAway(string deed, string news)
        {
            Answer(true);
            joiner.Until("19/8");
            // The deed is sent only after the master has got a 19/7 that begins with 1, and the
            // joiner returns only after one that begins with 2. Without these waits he might still
            // be there, or be back before the deed is done.
            joiner.Dispose();
            while (master.Until("19/7").Body[0] != 1) ;
            master.Send(deed, new BodyWriter().Fix("Joiner", 33));
            while (master.Until("19/7").Body[0] != 2) ;
            joiner = new Player(server, "joiner");
            joiner.Enter();
            Hear(system, news);
        }

        void Answer(bool yes)
        {
            joiner.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Ours", 33).U8(0));
            // The application that reaches the master begins with the id of whoever asks, and the
            // answer has to carry it.
            master.Send("19/14", new BodyWriter().U64(master.Until("19/11").Read().U64()).Fix("", 33).U8(yes ? 1 : 0));
        }

        void Hear(int channel, string text)
        {
            while (true)
            {
                var line = joiner.Until("10/1").Read();
                if (line.U8() != channel) continue;
                // An id of 8 bytes and two names of 33 stand between the channel and the length of
                // the text.
                line.Skip(8 + 33 + 33);
                // Another text on the same channel isn't an error. If the right one never comes,
                // Until ends the loop with an exception.
                if (line.Fix(line.U16()) == text) return;
            }
        }
    }

    [Fact]
    public void An_invitation_holds_under_whatever_names_the_two_have_meanwhile()
    {
        using var master = new Player(server, "master");
        master.Enter("Master");
        foreach (var line in new[] { "level 20", "money 5000", "give 500", "give 3001" }) server.Run("@Master " + line);
        master.Send("19/2", new BodyWriter().U8(0).Fix("Ours", 33));
        master.Until("19/8");
        using var joiner = new Player(server, "joiner");
        var id = joiner.Enter("Joiner");
        server.Run("@Joiner give 3001");
        Rename(joiner, "Friend");
        // The joiner is called Friend by now, so the old name is sent with an id that still fits.
        master.Send("19/5", new BodyWriter().Fix("Joiner", 33).U64(id).Fix("Ours", 33).U8(0));
        var invitation = joiner.Until("19/5").Body;
        Rename(master, "Boss");
        // The invitation goes back as it came, except that its last byte turns from 0 to 1 for
        // yes. The master's name has changed in between.
        invitation[^1] = 1;
        joiner.Send("19/5", new BodyWriter().Bytes(invitation));
        joiner.Until("19/8");

        static void Rename(Player player, string name)
        {
            player.Send("4/47", new BodyWriter().Fix(name, 33));
            // Waiting here makes sure that the new name holds before the next step is sent.
            player.Until("5/70");
        }
    }

    [Fact]
    public void Whoever_wants_a_name_that_is_taken_is_told_so_in_sight()
    {
        const int inSight = 14;
        using var player = new Player(server, "namer");
        player.Enter();
        server.Run("level 20");
        player.Send("19/2", new BodyWriter().U8(0).Fix("Lanterns", 33));
        BodyReader line;
        // The player has been given neither money nor items, and still the answer must be about
        // the name.
        do line = player.Until("10/1").Read();
        while (line.U8() != inSight);
        line.U64();
        line.Fix(33);
        line.Fix(33);
        Assert.Equal("Another guild has this name", line.Fix(line.U16()));
    }

    [Fact]
    public void Whoever_wanted_to_join_a_guild_that_is_gone_can_join_another()
    {
        using var player = new Player(server, "founder");
        player.Enter();
        foreach (var line in new[] { "level 20", "money 5000", "give 500 2" }) server.Run(line);
        Found("Ours");
        player.Send("19/9");
        // Robots ask the guild of a player after a while, and then wait for an answer.
        for (int i = 0; i < 3; i++) server.Run("clock step 20");
        Found("Ours again");
        for (int i = 0; i < 3; i++) server.Run("clock step 20");
        // An application to the second guild shows that a robot whose request to the first was
        // never answered is free to ask again.
        player.Until("19/11");

        void Found(string name)
        {
            player.Send("19/2", new BodyWriter().U8(0).Fix(name, 33));
            player.Until("19/8");
        }
    }

    [Fact]
    public void The_days_award_is_paid_once_whatever_guilds_one_joins()
    {
        using var player = new Player(server, "nomad");
        player.Enter();
        server.Run("level 20");
        Join();
        player.Send("19/120", new BodyWriter().U8(1));
        // 3/252 tells the whole sum, not the change, so this is what the player has after the
        // first award.
        var paid = player.Until("3/252").Read().U32();
        player.Send("19/9");
        Join();
        player.Send("19/120", new BodyWriter().U8(1));
        // Anything but 0 means that the award of the day has been had.
        Assert.NotEqual(0u, player.Until("19/121").Read().U32());
        server.Run("money 5");
        // The sum is the old one and 5 more, so the second request has added nothing.
        Assert.Equal(paid + 5, player.Until("3/252").Read().U32());

        void Join()
        {
            player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
            player.Until("19/8");
        }
    }
}
