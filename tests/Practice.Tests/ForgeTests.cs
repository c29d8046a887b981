/*
 * Exercises what the server does with a player's items: enhancing, gems, ranking up, handing
 * levels on, suits, chests, the furnace, buying and selling. Each test gets its own server and a
 * player of level 20. Give has the server hand out an item and reads its id from the frame 4/1,
 * and Works sends a request and reads on to the verdict. Frames enter Seen only while they are
 * read, so the checks on Seen rely on the item frames of a request coming before its verdict.
 */
using Xunit;

namespace Practice.Tests;

public sealed class ForgeTests : IDisposable
{
    const int Enhance = 1, SetGem = 2, TakeGem = 3, JoinGems = 4, RankUp = 5, Inherit = 6, RaiseSuit = 7;
    /// <summary>
    /// Good is what three of Plain rank up to, and Ruby + 1 what three of Ruby join to.
    /// </summary>
    const uint Plain = 1107014, Good = 1107024, Stone = 10015, Ruby = 120101;

    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });
    readonly Player player;

    public ForgeTests()
    {
        player = new Player(server, "smith");
        player.Enter();
        server.Run("level 20");
    }

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
    }

    /// <summary>Its instance id.</summary>
    uint Give(uint kind, int count = 1)
    {
        // The next 4/1 in the stream is taken for the answer, so no earlier one may be left unread
        // here.
        server.Run($"give {kind} {count}");
        return Item(player.Until("4/1")).Id;
    }

    static (uint Id, uint Kind, int Level) Item(Frame added)
    {
        // The level lies at offset 67: 1 byte skipped, 4 of id, 4 of kind and 58 more skipped.
        var body = added.Read().Skip(1);
        return (body.U32(), body.U32(), body.Skip(58).U16());
    }

    /// <summary>
    /// What other and third mean depends on the kind: further pieces for RankUp, the gem and its
    /// slot for SetGem, the better piece for Inherit.
    /// </summary>
    void Ask(int kind, uint piece, uint other = 0, uint third = 0) => player.Send("4/231", new BodyWriter().U8(kind).U32(piece).U32(other).U32(third).U32(0));

    /// <summary>Asks, and tells whether it worked. A refusal with a reason is a line of the server.</summary>
    bool Works(int kind, uint piece, uint other = 0, uint third = 0)
    {
        Ask(kind, piece, other, third);
        // Other frames are passed over but stay in Seen. A 10/1 with another first byte than 14
        // says nothing about the request, so reading goes on.
        for (var deadline = DateTime.UtcNow.AddSeconds(10); DateTime.UtcNow < deadline;)
            if (player.Next() is var frame && frame.Key == "4/129") return frame.Body[1] == 1;
            else if (frame.Key == "10/1" && frame.Body[0] == 14) return false;
        throw new TimeoutException("no answer");
    }

    string[] Since(int seen) => [.. player.Seen.Skip(seen).Select(frame => frame.Key).Where(key => key is "4/1" or "4/2" or "4/6")];

    [Fact]
    public void Three_equal_pieces_become_one_that_has_the_best_of_each()
    {
        Give(Stone, 2);
        var (first, second, third) = (Give(Plain), Give(Plain), Give(Plain));
        Assert.True(Works(Enhance, second));
        // Counted after the enhancing, so that its frames stay out of the comparison below.
        int seen = player.Seen.Count;

        Assert.True(Works(RankUp, first, second, third));
        // Each of the three pieces goes with a 4/2 before the new one comes. Level 1 can only stem
        // from the second piece, the one that was enhanced.
        Assert.Equal(["4/6", "4/2", "4/2", "4/2", "4/1"], Since(seen));
        var made = Item(player.Seen.Last(frame => frame.Key == "4/1"));
        Assert.Equal((Good, 1), (made.Kind, made.Level));
    }

    [Fact]
    public void In_a_full_bag_the_last_three_gems_still_make_room_for_the_one_that_comes_of_them()
    {
        var ruby = Give(Ruby, 3);
        server.Run("money 1000");
        server.Run($"give {Plain} 78");
        // Only the first of the 78 is awaited. Works reads past the rest, which is why the check
        // below takes the last 4/1.
        player.Until("4/1");
        Assert.True(Works(JoinGems, ruby));
        Assert.Equal(Ruby + 1, Item(player.Seen.Last(frame => frame.Key == "4/1")).Kind);
    }

    [Fact]
    public void What_does_not_fit_or_is_not_paid_for_costs_nothing()
    {
        var (first, second, third, better) = (Give(Plain), Give(Plain), Give(Plain), Give(Good));
        int seen = player.Seen.Count;
        // The refusals in turn: no Stone, a piece of another kind, the same piece twice, an
        // unknown id, no level to hand on, and a Good where a gem belongs.
        Assert.False(Works(RankUp, first, second, third));
        Give(Stone);
        Assert.False(Works(RankUp, first, second, better));
        Assert.False(Works(RankUp, first, second, second));
        Assert.False(Works(RankUp, first, second, 4_000_000_000));
        Assert.False(Works(Inherit, first, better));
        Assert.False(Works(SetGem, first, better));
        // The single 4/1 is that of the Stone, which was given after the count was taken.
        Assert.Equal(["4/1"], Since(seen));
    }

    [Fact]
    public void Nobody_buys_without_money()
    {
        const uint purse = 1008, silver = 2, price = 2000;
        var (item, money) = Buy();
        Assert.Equal((false, true), (item, money < price));
        server.Run($"money {price}");
        // The 2000 are added to what was there and spent again, so the sum ends where it began.
        Assert.Equal((true, money), Buy());

        // Tidying up is answered whatever happens to the purchase.
        (bool Item, uint Money) Buy()
        {
            var seen = player.Seen.Count;
            player.Send("12/10", new BodyWriter().U32(purse).U32(1).U8(0).U8((int)silver));
            player.Send("4/186", new BodyWriter().U8(1));
            player.Until("4/41");
            // Adding 0 changes nothing, but the reply begins with the sum the player has.
            return (player.Seen.Skip(seen).Any(frame => frame.Key == "4/1"), uint.Parse(server.Run("money 0").Split(' ')[0]));
        }
    }

    [Fact]
    public void Levels_go_over_to_the_better_piece()
    {
        var (old, better) = (Give(Plain), Give(Good));
        Assert.True(Works(Enhance, old) && Works(Enhance, old));
        Assert.True(Works(Inherit, old, better));
        // Inherit sends both pieces again, the old one first: its two levels have moved and it is
        // back at 0.
        var items = player.Seen.Where(frame => frame.Key == "4/1").Select(Item).TakeLast(2);
        Assert.Equal([(old, 0), (better, 2)], items.Select(item => (item.Id, item.Level)));
    }

    [Fact]
    public void Gems_move_between_bag_and_piece_and_three_make_a_better_one()
    {
        var (piece, gems) = (Give(Plain), Give(Ruby, 4));
        Assert.True(Works(SetGem, piece, gems));
        // The gem sits in slot 0, the default of third. The largest number would be -1 if it were
        // read as signed.
        foreach (uint slot in (uint[])[1, uint.MaxValue])
        {
            Assert.False(Works(SetGem, piece, gems, slot));
            Assert.False(Works(TakeGem, piece, 0, slot));
        }
        // One of the four rubies is in the piece, so the three left are enough for one joining and
        // not for a second.
        Assert.True(Works(JoinGems, gems));
        Assert.False(Works(JoinGems, gems));
        Assert.True(Works(TakeGem, piece));
        Assert.False(Works(TakeGem, piece));
        Assert.Equal("ok", server.Run("give 1001"));
        var held = player.Seen.Where(frame => frame.Key == "4/1").Select(Item).Where(item => item.Kind is Ruby or Ruby + 1).Select(item => item.Kind);
        Assert.Equal([Ruby, Ruby + 1, Ruby], held);
    }

    [Fact]
    public void Whoever_sells_a_piece_keeps_its_gems()
    {
        var (piece, gem) = (Give(Plain), Give(Ruby));
        Assert.True(Works(SetGem, piece, gem));
        player.Send("12/41", new BodyWriter().U32(piece).Zeros(8));
        // Give has read the earlier 4/1 of both items, so the next one is the gem that comes back
        // out of the sold piece.
        Assert.Equal(Ruby, Item(player.Until("4/1")).Kind);
    }

    [Fact]
    public void Equal_gear_becomes_the_next_kind_and_keeps_the_best_level()
    {
        const uint saddle = 106001013, red = 106001024, bridle = 106002013;
        server.Run("money 5000");
        var (first, second, other) = (Give(saddle), Give(saddle), Give(bridle));
        Assert.True(Works(Enhance, second));
        int seen = player.Seen.Count;
        // Each call runs only if the one before was refused, so any success fails the test. This
        // gear needs two equal pieces: one alone, the same one twice, another kind and an unknown
        // id won't do.
        Assert.False(Works(RankUp, first) || Works(RankUp, first, first) || Works(RankUp, first, other) || Works(RankUp, first, 4_000_000_000));
        Assert.Empty(Since(seen));
        Assert.True(Works(RankUp, first, second));
        var made = Item(player.Seen.Last(frame => frame.Key == "4/1"));
        Assert.Equal((red, 1), (made.Kind, made.Level));
        Assert.False(Works(RankUp, made.Id, other));
        Assert.False(Works(RaiseSuit, made.Id));
    }

    [Fact]
    public void Finds_wait_in_a_store_of_their_own_until_they_are_taken_out()
    {
        var chest = Give(1009, 2);
        player.Send("4/7", new BodyWriter().U32(chest).U32(2).U8(0).U32(0));
        (uint Id, int Grid) first = Lies(player.Until("4/1")), second = Lies(player.Until("4/1"));
        Assert.Equal((11, 11), (first.Grid, second.Grid));
        player.Send("61/10", new BodyWriter().U32(first.Id));
        Assert.Equal(first.Id, player.Until("4/2").Read().U32());
        // Asking again for the first find must do nothing, or its 4/2 would be read before that of
        // the second.
        player.Send("61/10", new BodyWriter().U32(first.Id));
        player.Send("61/10", new BodyWriter().U32(second.Id));
        Assert.Equal(second.Id, player.Until("4/2").Read().U32());

        static (uint, int) Lies(Frame added)
        {
            var body = added.Read().Skip(1);
            return (body.U32(), (int)body.Skip(41).U32());
        }
    }

    [Fact]
    public void Of_many_chests_as_many_are_opened_as_there_is_room_for_what_they_hold()
    {
        const int room = 40, finds = 11;
        var chest = Give(1009, 45);
        player.Send("4/7", new BodyWriter().U32(chest).U32(45).U8(0).U32(0));
        // Offset 46 is the field that the test above compares with 11. Should fewer than 40 finds
        // come, Until runs out of time.
        for (int found = 0; found < room;)
            if (player.Until("4/1").Read().Skip(46).U32() == finds) found++;
    }

    [Fact]
    public void A_suit_counts_when_all_its_pieces_have_the_level()
    {
        // ToArray makes each Give run once, before anything is put on. A lazy query would hand out
        // new pieces in both loops below.
        var pieces = new[] { (1101014u, 0), (Plain, 6), (1008014u, 7) }.Select(piece => (Id: Give(piece.Item1), Slot: piece.Item2)).ToArray();
        foreach (var (id, slot) in pieces) player.Send("4/3", new BodyWriter().U32(id).U8(0).U32(0).U32(2).U32(0).U16(0).U16(slot));
        var damage = new List<uint>();
        foreach (var (id, _) in pieces)
        {
            Assert.True(Works(RaiseSuit, id));
            damage.Add(player.Seen.Last(frame => frame.Key == "3/2").Read().Skip(42).U32());
        }
        // Two raised pieces of three change nothing, and the third adds 10.
        Assert.Equal([damage[0], damage[0], damage[0] + 10], damage);
    }

    [Fact]
    public void The_furnace_takes_only_what_melts_and_is_the_players_own()
    {
        var (piece, bread, scrap) = (Give(Plain), Give(1003), Give(9301, 30));
        player.Send("4/101", new BodyWriter().U16(4).U32(piece).U32(bread).U32(scrap).U32(77));
        var gone = player.Until("4/102").Read();
        // The answer starts with how many were melted. Bread and the unknown id 77 are left out
        // without spoiling the rest.
        Assert.Equal([2, piece, scrap], new[] { gone.U32(), gone.U32(), gone.U32() });
        var state = player.Until("4/100").Read();
        Assert.Equal((1u, 18u), (state.U32(), state.U32()));
    }
}
