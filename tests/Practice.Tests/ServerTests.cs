/*
 * Plays scripted clients against a practice server and checks the frames they get back. A Player
 * logs in and enters; a test then acts through messages built with BodyWriter or through console
 * lines given to server.Run. Until waits for the next frame with a key, and what it passes over
 * stays in Seen, so the order in which frames are awaited matters. With several players, a console
 * line names its target by @ or relies on who entered last. xUnit makes a new instance, and so a
 * new server, for each test and each row of a theory.
 */
using System.Net.WebSockets;
using Xunit;

namespace Practice.Tests;

public class ServerTests : IDisposable
{
    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions
    {
        Folder = World.Folder, Developer = true,
    });

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_new_account_creates_a_role_and_everything_it_gets_has_its_size()
    {
        using var player = new Player(server, "fresh");
        player.Enter();
        server.Run("spawn 2001 2");
        server.Run("give 1001");
        server.Run("drop 1001");
        server.Run("kill");
        // Death is provoked last, so once 9/1 is here the earlier frames are in Seen. The size of
        // 4/41 below is 3 bytes and 386 for each of two items, 775 in all.
        player.Until("9/1");

        (string Key, int Size)[] sizes =
        [
            ("1/3", 1), ("16/22", 218), ("3/35", 0), ("13/25", 56), ("1/23", 41), ("3/249", 8), ("3/2", 288), ("3/28", 159), ("4/234", 8),
            ("4/41", 3 + 386 * 2), ("5/70", 341), ("4/20", 50), ("9/1", 84), ("4/6", 10), ("3/255", 0), ("5/69", 60),
        ];
        Assert.Equal(sizes, sizes.Select(s => (s.Key, player.Seen.First(f => f.Key == s.Key).Body.Length)));
        // After 4 bytes come records of 340: a body of 684 leaves 680, two whole records. At least
        // one has to be there.
        var others = player.Seen.First(f => f.Key == "5/91").Body.Length - 4;
        Assert.Equal((0, true), (others % 340, others > 0));
    }

    /// <summary>
    /// Blanks and invisible signs don't count: the padded forms of Ann get the same 12 as Ann
    /// itself, and a name of U+3164 alone gets the same 42 as an empty one.
    /// </summary>
    [Theory]
    [InlineData("", 1, 42)]
    [InlineData("Tester", 5, 43)]
    [InlineData("Ann", 1, 12)]
    [InlineData(" Ann", 1, 12)]
    [InlineData("A\u200Bnn\u3164", 1, 12)]
    [InlineData("\u3164", 1, 42)]
    public void A_bad_role_is_refused_with_a_reason(string name, int job, int code)
    {
        using var player = new Player(server, "picky");
        // This 1/3 comes before a role is asked for. Taking it here leaves the answer as the next
        // one.
        player.Until("1/3");
        player.Send("16/2", new BodyWriter().Fix(name, 33).U16(job).U16(0).U16(0).U16(0).U8(0));
        Assert.Equal(code, player.Until("1/3").Body[0]);
    }

    [Fact]
    public void A_name_may_be_written_in_any_script_and_its_owner_may_mend_it()
    {
        const int renames = 3001;
        foreach (var name in (string[])["小明", "Jo Ann", "می\u200Cم", " Eve"])
        {
            using var player = new Player(server, "writer" + name.Length);
            player.Enter(name);
            if (name != " Eve") continue;
            server.Run($"give {renames}");
            player.Send("4/47", new BodyWriter().Fix("Eve", 33));
            player.Until("5/70");
            Assert.StartsWith("Eve ", server.Run("where"));
        }
    }

    [Fact]
    public void A_key_of_one_account_opens_no_other()
    {
        using var player = new Player(server, "two");
        player.Until("16/1");
        // Login takes an account, a role id and a ticket. This ticket is made up, and the answer
        // is 1/3 with 21.
        player.Login("rich", 1, 12345);
        Assert.Equal(21, player.Until("1/3").Body[0]);
    }

    [Fact]
    public void A_second_login_ends_the_first()
    {
        using var first = new Player(server, "two");
        first.Enter();
        using var second = new Player(server, "two");
        first.Until("1/11");
        second.Enter();
    }

    [Fact]
    public void Steps_are_passed_on_and_leaps_are_taken_back()
    {
        using var player = new Player(server, "walker");
        var id = player.Enter();
        // 3/28 is 159 bytes long, and its last four, from 155 on, hold the number that steps count
        // on from. Go raises it before each message.
        var step = BitConverter.ToUInt32(player.Seen.First(f => f.Key == "3/28").Body, 155);
        using var other = new Player(server, "watcher");
        other.Enter("Watcher");
        void Go(float x, float y) => player.Send("6/1", new BodyWriter().U16(90).F32(0).F32(0).F32(x).F32(y).U32(0).U32(++step).U8(0));

        Go(89, 173);
        var seen = other.Until("6/2").Read();
        // Others see the pace that a client really walks at: half a cell a second less than its speed.
        Assert.Equal((id, 248, 89f), (seen.U64(), seen.Skip(2).U16(), seen.F32()));
        // The walker gets a 6/2 for his own step too. Left unread, it would be taken for the
        // answer to the leap below.
        player.Until("6/2");

        // From 89 to 190 is 101 cells at once. The answer has 65535 where the pace was, and x is
        // 89 again, the last place accepted.
        Go(190, 173);
        var back = player.Until("6/2").Read();
        Assert.Equal((id, (ushort)65535, 89f), (back.U64(), back.Skip(2).U16(), back.F32()));
    }

    [Fact]
    public void Whoever_still_walked_as_he_sat_down_is_seen_to_fish_where_he_stands()
    {
        using var player = new Player(server, "walker");
        player.Enter();
        using var other = new Player(server, "watcher");
        other.Enter("Watcher");
        // Enter without a name made the role Tester. The watcher came in later, so the line has to
        // name whom it moves.
        server.Run("@Tester map 100 67 37");
        var step = BitConverter.ToUInt32(player.Until("3/28").Body, 155);
        player.Send("38/80");
        other.Until("5/63");
        // One cell, from 37 to 38, sent after he sat down. When the second 5/63 comes, the last
        // 6/2 must already hold the new place, with 270 where the step said 90.
        player.Send("6/1", new BodyWriter().U16(90).F32(0).F32(0).F32(67).F32(38).U32(0).U32(step + 1).U8(0));
        other.Until("5/63");
        var seen = other.Seen.Last(f => f.Key == "6/2").Read().Skip(8);
        Assert.Equal((270, 67f, 38f), (seen.U16(), seen.Skip(2).F32(), seen.F32()));
    }

    [Fact]
    public void Others_hear_the_first_line_of_a_greeting()
    {
        using var other = new Player(server, "watcher");
        other.Enter("Watcher");
        using var player = new Player(server, "walker");
        player.Enter();
        server.Run("spawn 1004");
        player.Send("32/1", new BodyWriter().U64(player.Until("5/69").Read().U64()).U32(0).U8(1));
        Assert.EndsWith("from level 10 on.", other.Until("5/99").Read().Skip(9).Fix(121));
    }

    [Fact]
    public void Whoever_comes_to_another_scene_looks_the_same_way_for_everybody()
    {
        using var other = new Player(server, "watcher");
        other.Enter("Watcher");
        server.Run("map 101 140 140");
        other.Until("5/131");
        other.Send("5/131");
        other.Until("3/255");
        using var player = new Player(server, "walker");
        player.Enter();
        player.Send("6/22", new BodyWriter().U16(35).U8(0));
        server.Run("map 101 141 141");
        player.Until("5/131");
        player.Send("5/131");
        var record = other.Until("5/70").Body;
        // Thirteen bytes from the end of 341 is offset 328. The walker had turned to 35 before he
        // left, yet arrives looking to 90.
        Assert.Equal(90, BitConverter.ToUInt16(record, record.Length - 13));
    }

    [Fact]
    public void A_slime_falls_and_pays()
    {
        using var player = new Player(server, "hunter");
        var id = player.Enter();
        server.Run("spawn 2001");
        var born = player.Until("5/69").Read();
        var slime = born.U64();
        var (x, y) = (born.Skip(45).U16(), born.U16());
        // The hunter is put on the very cell where the slime was born, so that his blows can reach
        // it.
        server.Run($"map 100 {x} {y}");
        // At most 12 blows, and none once 13/9 has come. The clock moves on between them, since a
        // cast has to wait for the one before.
        for (var i = 0; i < 12 && player.Seen.TrueForAll(f => f.Key != "13/9"); i++)
        {
            player.Send("13/4", new BodyWriter().U32(0).U8(1).U8(0).U64(slime).U8(1).U64(id).U32(101).U16(0).U16(0).U16(0).U8(0).U8(2).U8(0).U16(0).U16(0).U64(0).U8(0));
            player.Until("13/6");
            server.Run("clock step 0.2");
        }
        // Waiting for 13/6 may have passed over these frames already, so Seen is searched first;
        // Until would wait for another.
        Assert.Equal(22, (player.Seen.Find(f => f.Key == "13/9") ?? player.Until("13/9")).Body.Length);
        Assert.Equal(34, (player.Seen.Find(f => f.Key == "13/8") ?? player.Until("13/8")).Body.Length);
    }

    [Fact]
    public void Whoever_wins_a_place_on_the_ladder_takes_it_from_the_one_who_held_it()
    {
        using var ann = new Player(server, "anna");
        using var ben = new Player(server, "ben");
        ann.Enter("Anna");
        ben.Enter("Benno");
        // Anna takes 8 and Benno 9. Then Benno, at level 120 against 60, beats her at 8 and they
        // change places: Anna 9, Benno 8.
        foreach (var line in new[] { "@Anna level 60", "@Benno level 120", "@Anna duel 8", "@Benno duel 9", "@Benno duel 8" }) server.Run(line);
        Assert.Equal((9, 8), (PlaceOf(ann, 1), PlaceOf(ben, 2)));

        // Each duel has brought a ladder too.
        static int PlaceOf(Player player, int duels)
        {
            for (var i = 0; i < duels; i++) player.Until("38/72");
            player.Send("38/71");
            return player.Until("38/72").Read().U16();
        }
    }

    [Fact]
    public void Nobody_fights_somebody_else_than_the_one_he_has_chosen()
    {
        using var ann = new Player(server, "anna");
        using var ben = new Player(server, "ben");
        ann.Enter("Anna");
        ben.Enter("Benno");
        foreach (var line in new[] { "@Anna level 250", "@Benno level 120", "@Anna duel 8", "@Benno duel 9" }) server.Run(line);
        ben.Until("38/72");
        ben.Send("38/71");
        // Benno holds 9, so the last entry is the place above him, 8, with Anna in it. He has 9
        // duels left.
        var (left, place, name) = Last(ben.Until("38/72"));
        Assert.Equal((9, 8, "Anna"), (left, place, name));
        // Whoever looks at the ladder hears that the places have changed.
        server.Run("@Anna duel 7");
        var now = Last(ben.Until("38/72"));
        Assert.NotEqual("Anna", now.Name);
        // A challenge names both place and opponent. Anna has left 8, so nothing is fought and the
        // ladder comes back unchanged, with 9 duels left. With the right name the duel counts, and
        // 8 are left.
        ben.Send("38/73", new BodyWriter().U16(place).Fix(name, 33));
        Assert.Equal(now, Last(ben.Until("38/72")));
        ben.Send("38/73", new BodyWriter().U16(place).Fix(now.Name, 33));
        Assert.Equal(8, Last(ben.Until("38/72")).Left);

        static (int Left, int Place, string Name) Last(Frame ladder)
        {
            // The first two bytes are the reader's own place. Entries take 38 bytes: with 5 of
            // them, 4 * 38 = 152 are passed over to reach the last. There must be at least one.
            var body = ladder.Read().Skip(2);
            int left = body.U8(), count = body.U8();
            body.Skip((count - 1) * 38);
            return (left, body.U16(), body.Fix(33));
        }
    }

    [Fact]
    public void Whoever_waits_for_an_answer_hears_that_the_other_has_joined_somebody_else()
    {
        string[] names = ["Anna", "Benno", "Carla"];
        Player[] players = [.. names.Select(name => new Player(server, name.ToLowerInvariant()))];
        for (int i = 0; i < 3; i++) players[i].Enter(names[i]);
        foreach (var asker in players[..2])
        {
            asker.Send("17/1", new BodyWriter().Fix("Carla", 33));
            // Both questions are with Carla before she answers, so her yes to Benno leaves Anna's
            // open.
            players[2].Until("17/2");
        }
        players[2].Send("17/3", new BodyWriter().Fix("Benno", 33).U8(1));
        Frame said;
        do said = players[0].Until("10/1");
        while (!System.Text.Encoding.UTF8.GetString(said.Body).Contains("Carla walks with somebody else now"));
        foreach (var player in players) player.Dispose();
    }

    [Fact]
    public void Who_is_reborn_stays_so_on_a_mount()
    {
        // This makes 37, the offset in 5/95 that must still hold 1 after the mount is there.
        const int rebirths = 8 + 4 * 4 + 1 + 3 * 4;
        using var player = new Player(server, "phoenix");
        player.Enter();
        server.Run("level 30");
        player.Send("38/78");
        player.Send("47/2", new BodyWriter().U8(4).U32(2));
        Assert.Equal(1, player.Until("5/95").Body[rebirths]);
    }

    [Fact]
    public void Eating_from_one_stack_leaves_the_other_alone()
    {
        const int bread = 1001, itemSize = 386;
        using var player = new Player(server, "eater");
        player.Enter();
        // The stacks are 99 and 20 at first, and 60 eaten from the first leave 39. Of these 119,
        // 114 are given here and 5 were in the bag before.
        server.Run($"give {bread} 114");
        server.Run("hp 50");
        player.Send("4/7", new BodyWriter().U32(Stacks()[0].Id).U32(60).U8(0).U32(0));
        player.Until("3/3");
        Assert.Equal([39u, 20u], Stacks().Select(stack => stack.Count));

        (uint Id, uint Count)[] Stacks()
        {
            player.Send("4/65");
            var items = new List<(uint Id, uint Count)>();
            // After 3 bytes come records of 386, with the id at 0, the kind at 4 and, behind 33
            // more bytes, the count at 41. The tuple is filled from left to right, so its order
            // must be the record's.
            foreach (var record in player.Until("4/41").Read().Skip(3).Rest().Chunk(itemSize))
            {
                var item = new BodyReader(record);
                var (id, kind, count) = (item.U32(), item.U32(), item.Skip(33).U32());
                if (kind == bread) items.Add((id, count));
            }
            return [.. items];
        }
    }

    [Fact]
    public void A_cut_connection_comes_back_with_its_ticket()
    {
        using var player = new Player(server, "loser");
        var id = player.Enter();
        // Enter has passed over 1/23, so it is looked up in Seen. The ticket starts at its byte 4
        // and must be taken before the new login.
        var ticket = BitConverter.ToUInt32(player.Seen.First(f => f.Key == "1/23").Body, 4);
        server.Run("cut");
        player.Connect(server.GatewayPort);
        player.Login("loser", id, ticket);
        Assert.Equal(874, player.Until("16/1").Body.Length);
    }

    [Fact]
    public void Garbage_costs_only_its_sender()
    {
        using var bad = new Player(server, "bad");
        var id = bad.Enter("Bad");
        // A whole cast is 49 bytes, and the 40 sent below stop just before the last U64 and U8.
        // Only the third message is whole, and its 13/4 shows that the two before didn't make it
        // wait.
        var cast = new BodyWriter().U32(0).U8(1).U8(1).U64(id).U8(1).U64(id).U32(101).U16(0).U16(0).U16(0).U8(0).U8(2).U8(0).U16(0).U16(0).U64(0).U8(0).ToArray();
        bad.Send("13/4", new BodyWriter().U32(1));
        // What is cut short doesn't count as a cast either, after which one waits.
        bad.Send("13/4", new BodyWriter().Bytes(cast.AsSpan(0, 40)));
        bad.Send("13/4", new BodyWriter().Bytes(cast));
        bad.Until("13/4");
        bad.Send("250/250", new BodyWriter().U32(1));
        // 2/15 answers 2/14 and so proves that the line has outlived the strange key before it.
        bad.Send("2/14");
        bad.Until("2/15");
    }

    [Fact]
    public void The_console_knows_every_word_that_help_lists()
    {
        using var player = new Player(server, "curious");
        player.Enter("Curious");
        // Usages are run as printed, placeholders and all, so an answer may complain about a value
        // but not about the word. The pattern drops alternatives: "on|off SECONDS" would become
        // "on SECONDS".
        foreach (var (usage, _) in ConsoleHelp.Words)
            if (usage.Length > 0 && usage != "quit") Assert.DoesNotContain("unknown", server.Run(System.Text.RegularExpressions.Regex.Replace(usage, @"\|\S+", "")));
    }

    [Fact]
    public void Words_reach_those_whom_their_channel_means()
    {
        const int near = 0, world = 1, secret = 2, system = 3, refusal = 14;
        using var ann = new Player(server, "speaker");
        var id = ann.Enter("Anna");
        using var far = new Player(server, "far");
        far.Enter("Farouk");
        // Farouk has to be in 101 before Anna speaks, or he would hear the nearby line as well.
        server.Run("@Farouk map 101");
        far.Until("5/131");
        far.Send("5/131");
        far.Until("3/255");
        // The length counts characters, but the text goes out as UTF-8 bytes. The two agree only
        // for ASCII, so keep the texts below to that.
        void Say(int channel, string to, string text) =>
            ann.Send("10/1", new BodyWriter().U8(channel).Fix(to, 33).U16(text.Length).Bytes(System.Text.Encoding.UTF8.GetBytes(text)));

        Say(near, "", "only here");
        Say(system, "", "I am the server");
        Say(secret, "Nobody", "lost");
        Say(secret, "Farouk", "psst");
        Say(world, "", "all of you");
        // A nearby line that reached Farouk would come first and fail this. Anna gets five: her
        // three that went out, and a line with id 0 for each of the two that didn't.
        Assert.Equal([$"{secret} {id} Anna Farouk psst", $"{world} {id} Anna  all of you"], Lines(far, 2));
        Assert.Equal(
            [$"{near} {id} Anna  only here", $"{refusal} 0   Nobody would hear that: talk to those nearby, to the world or to somebody by name",
                $"{system} 0   $R[Nobody has that name].", $"{secret} {id} Anna Farouk psst", $"{world} {id} Anna  all of you"],
            Lines(ann, 5));

        // Robots and the server's greeting speak in between.
        static IEnumerable<string> Lines(Player player, int count)
        {
            while (count > 0)
            {
                var body = player.Until("10/1").Read();
                var line = $"{body.U8()} {body.U64()} {body.Fix(33)} {body.Fix(33)} {body.Fix(body.U16())}";
                // The && binds before the ||: a line with neither name is skipped, and so is the
                // greeting even if it names Anna. Skipped lines don't lower the count.
                if (!line.Contains("Anna") && !line.Contains("Nobody") || line.Contains("Welcome")) continue;
                count--;
                yield return line;
            }
        }
    }

    [Fact]
    public void A_team_is_joined_by_who_was_asked_and_parts_with_its_last_player()
    {
        using var ann = new Player(server, "leader");
        ann.Enter("Anna");
        using var eve = new Player(server, "other");
        eve.Enter("Eve");
        static string Members(Player player) => Names(player.Until("17/4"));
        static string Names(Frame frame)
        {
            var body = frame.Read();
            // A member whose id is 0 gets a question mark, so "Anna Eve" also tells that both have
            // an id.
            return string.Join(' ', Enumerable.Range(0, body.U8()).Select(_ => $"{(body.U64() > 0 ? "" : "?")}{body.Fix(33)}"));
        }

        // Nobody has asked Eve yet, so only the second answer counts.
        eve.Send("17/3", new BodyWriter().Fix("Anna", 33).U8(1));
        ann.Send("17/1", new BodyWriter().Fix("Eve", 33));
        Assert.Equal("Anna", eve.Until("17/2").Read().Fix(33));
        eve.Send("17/3", new BodyWriter().Fix("Anna", 33).U8(1));
        Assert.Equal("Anna Eve", Members(ann));
        // Bo is a robot and joins without an answer sent by the test.
        ann.Send("17/1", new BodyWriter().Fix("Bo", 33));
        Assert.Equal("Anna Eve Bo", Members(ann));
        // Whoever loses the connection finds the team again for a while.
        eve.Dispose();
        using var again = new Player(server, "other");
        again.Enter("Eve");
        Assert.Equal("Anna Eve Bo", string.Join(' ', again.Seen.Where(frame => frame.Key == "17/4").Select(Names)));
        again.Dispose();
        // 31 seconds outlast the while for which Eve's place is kept. The next 17/4 is read here,
        // so neither her going nor her return may have sent Anna one.
        server.Run("clock step 31");
        Assert.Equal("Anna Bo", Members(ann));
        ann.Send("17/5");
        Assert.Equal("", Members(ann));
    }

    [Fact]
    public void Two_ride_together_when_the_one_who_was_asked_agrees()
    {
        const int invitation = 1, request = 2;
        using var ann = new Player(server, "leader");
        ann.Enter("Anna");
        using var eve = new Player(server, "other");
        eve.Enter("Eve");
        // 5/112 asks with these two fields; 5/114 answers with the same two and one byte more, 1
        // for yes and 0 for no.
        static BodyWriter Ride(int wish, string name) => new BodyWriter().U8(wish).Fix(name, 33);

        // Without a mount nobody is asked, and without a question nobody answers.
        ann.Send("5/112", Ride(invitation, "Eve"));
        const int refusals = 14;
        while (ann.Until("10/1").Body[0] != refusals) ;
        server.Run("@Anna look Anna horse=2");
        eve.Send("5/114", Ride(invitation, "Anna").U8(1));
        eve.Send("5/112", Ride(request, "Anna"));
        Assert.Equal((request, "Eve"), Asked(ann.Until("5/113")));
        ann.Send("5/114", Ride(request, "Eve").U8(0));
        Assert.Equal((request, "Anna"), Asked(eve.Until("5/114")));
        ann.Send("5/112", Ride(invitation, "Eve"));
        Assert.Equal((invitation, "Anna"), Asked(eve.Until("5/113")));
        eve.Send("5/114", Ride(invitation, "Anna").U8(1));
        // The two frames must come in this order. Seat passes over the id in front, so the test
        // doesn't tell whose is whose.
        Assert.Equal((1, 1), Seat(ann.Until("5/78")));
        Assert.Equal((2, 0), Seat(ann.Until("5/78")));
        // Whoever goes, or loses the line, lets the other one go on alone, who hears of it.
        const int concerns = 15;
        ann.Dispose();
        BodyReader line;
        do line = eve.Until("10/1").Read();
        while (line.U8() != concerns);
        line.Skip(8 + 33 + 33);
        Assert.Equal("Anna isn't here now: you go on alone", line.Fix(line.U16()));
        Assert.Equal((0, 0), Seat(eve.Until("5/78")));

        static (int, string) Asked(Frame frame)
        {
            var body = frame.Read();
            return (body.U8(), body.Fix(33));
        }

        static (int, int) Seat(Frame frame)
        {
            var body = frame.Read();
            body.U64();
            return (body.U8(), body.U8());
        }
    }

    [Fact]
    public void Robots_answer()
    {
        using var player = new Player(server, "asker");
        player.Enter();
        player.Send("10/1", new BodyWriter().U8(2).Fix("Bo", 33).U16(5).Bytes("hello"u8));
        server.Run("clock step 6");
        string name;
        // Nine bytes, the channel and an id, stand before the speaker's name. Lines by others, the
        // player's own among them, are passed over until Bo speaks.
        do
        {
            var body = player.Until("10/1").Read();
            name = body.Skip(9).Fix(33);
        }
        while (name != "Bo");
    }

    [Fact]
    public void Who_asks_and_never_reads_holds_up_nobody()
    {
        using var deaf = new Player(server, "rich");
        deaf.Enter();
        // No answer is read until the other has entered. A bag of two items makes 775 bytes, so
        // 400 such answers would come to 310,000.
        for (var i = 0; i < 400; i++) deaf.Send("4/65");
        using var other = new Player(server, "watcher");
        other.Enter("Watcher");
        // What was kept for it is there when it reads again.
        for (var i = 0; i < 400; i++) deaf.Until("4/41");
    }

    [Fact]
    public async Task A_message_without_an_end_ends_the_halls_line()
    {
        using var line = new ClientWebSocket();
        await line.ConnectAsync(new($"ws://127.0.0.1:{server.WebPort}/websocket/talker"), CancellationToken.None);
        await line.SendAsync(new byte[20_000], WebSocketMessageType.Text, false, CancellationToken.None);
        using var patience = new CancellationTokenSource(10_000);
        // ThrowsAsync wants this very type: if the server kept the line open, patience would run
        // out after 10 seconds with another exception and fail the test. The hall may notice a
        // little later, hence the wait below.
        await Assert.ThrowsAsync<WebSocketException>(() => line.ReceiveAsync(new byte[100], patience.Token));
        Assert.True(SpinWait.SpinUntil(() => !server.Hall.IsOpen, 10_000));
    }

    [Fact]
    public void Who_comes_to_a_dungeon_that_others_have_just_cleared_finds_monsters_too()
    {
        const int tower = 106;
        using var first = new Player(server, "leader");
        first.Enter("Anna");
        server.Run("@Anna level 100");
        server.Run("@Anna task 15");
        using var late = new Player(server, "other");
        late.Enter("Eve");
        // Nobody gets in without the task.
        late.Send("32/73", new BodyWriter().U32(0).U32(0).U32(tower).U32(0).U32(0));
        late.Send("31/40", new BodyWriter().U32(tower));
        // 4/100 marks the point by which the two requests before it have been dealt with. Only
        // then does the lack of a 5/131 prove anything.
        late.Send("4/99");
        late.Until("4/100");
        Assert.DoesNotContain(late.Seen, frame => frame.Key == "5/131");
        server.Run("@Eve task 15");
        EnterDungeon(first, tower);
        // Each 31/42 opens with two numbers. The loop goes on while the first is no greater than
        // the second: 4 and 5 go on, so do 5 and 5, while 6 and 5 end it.
        server.Run("@Anna hunt 5");
        while (first.Until("31/42").Read() is var news && news.U8() <= news.U8()) ;
        EnterDungeon(late, tower);
        Assert.NotEqual(0u, late.Until("5/92").Read().U32());
    }

    [Fact]
    public void Who_is_on_the_way_to_a_dungeon_while_others_clear_it_is_led_out_too()
    {
        const int tower = 106, town = 100;
        using var first = new Player(server, "leader");
        first.Enter("Anna");
        server.Run("@Anna level 100");
        using var late = new Player(server, "other");
        late.Enter("Eve");
        foreach (var name in new[] { "Anna", "Eve" }) server.Run($"@{name} task 15");
        EnterDungeon(first, tower);
        // Eve has been sent off but hasn't sent 5/131 back, so she is still on the way while the
        // tower is cleared.
        SetOut(late, tower);
        server.Run("@Anna hunt 5");
        while (first.Until("31/42").Read() is var news && news.U8() <= news.U8()) ;
        Arrive(late);
        server.Run("clock step 16");
        Assert.Equal((uint)town, late.Until("5/131").Read().U32());
    }

    static void EnterDungeon(Player player, int map)
    {
        SetOut(player, map);
        Arrive(player);
    }

    /// <summary>
    /// The first half of a move: the server names the map in 5/131 and waits for the same key back,
    /// which Arrive sends. A test can act between the two.
    /// </summary>
    static void SetOut(Player player, int map)
    {
        player.Send("31/40", new BodyWriter().U32(map));
        Assert.Equal((uint)map, player.Until("5/131").Read().U32());
    }

    static void Arrive(Player player)
    {
        player.Send("5/131");
        player.Until("3/28");
    }

    [Fact]
    public void Who_lacks_the_line_while_the_last_monster_falls_has_cleared_the_dungeon_too()
    {
        const int tower = 106, town = 100;
        const uint task = 15;
        using var first = new Player(server, "leader");
        first.Enter("Anna");
        server.Run("@Anna level 100");
        using var cut = new Player(server, "other");
        cut.Enter("Eve");
        foreach (var (player, name) in new[] { (first, "Anna"), (cut, "Eve") })
        {
            server.Run($"@{name} task {task}");
            EnterDungeon(player, tower);
        }
        cut.Dispose();
        // 5/11 tells Anna that Eve is gone, so the hunt surely begins without her.
        first.Until("5/11");
        server.Run("@Anna hunt 5");
        while (first.Until("31/42").Read() is var news && news.U8() <= news.U8()) ;
        using var back = new Player(server, "other");
        back.Enter();
        // A record is a U32 task, 45 bytes, a U16 length and as many bytes again. C# evaluates the
        // receiver first, so the 45 are skipped before the length is read. The task must be in the
        // list, or the loop runs off its end.
        var steps = back.Seen.Last(frame => frame.Key == "32/32").Read().Skip(2);
        while (steps.U32() != task) steps.Skip(4 + 1 + 4 + 4 + 32).Skip(steps.U16());
        Assert.Equal((1u, 1u), (steps.Skip(4 + 1).U32(), steps.U32()));
        server.Run("clock step 16");
        Assert.Equal((uint)town, back.Until("5/131").Read().U32());
    }

    [Fact]
    public void Who_is_sent_elsewhere_while_the_line_is_gone_comes_there_once()
    {
        const int field = 101;
        using var witness = new Player(server, "other");
        witness.Enter("Eve");
        using (var cut = new Player(server, "leader")) cut.Enter("Anna");
        witness.Until("5/11");
        server.Run($"@Anna map {field} 60 60");
        using var back = new Player(server, "leader");
        back.Enter();
        Assert.EndsWith("at 60,60", server.Run("@Anna where"));
        // Frames from entering could hold a 5/69 of their own, so they are cleared. If Anna stood
        // in the scene twice, the spawn would be told twice, and 2/15 marks the point by which
        // both would have come.
        back.Seen.Clear();
        server.Run("@Anna spawn 2001");
        back.Send("2/14");
        back.Until("2/15");
        Assert.Single(back.Seen, frame => frame.Key == "5/69");
    }

    [Fact]
    public void Who_asks_for_a_place_off_the_map_comes_to_its_edge()
    {
        using var player = new Player(server, "far");
        player.Enter();
        // uint.MaxValue is 4294967295; taken as a signed number it would be -1 and lead to the
        // other edge. x ends at 199, while y stays 20.
        player.Send("32/73", new BodyWriter().U32(0).U32(0).U32(100).U32(uint.MaxValue).U32(20));
        player.Until("3/28");
        Assert.EndsWith("at 199,20", server.Run("where"));
    }

    [Fact]
    public void Who_rises_a_level_while_dead_can_still_be_revived()
    {
        using var player = new Player(server, "risen");
        player.Enter();
        server.Run("kill");
        server.Run("exp 5000");
        // 13/8 shows that the experience has been counted before the revival is asked for.
        player.Until("13/8");
        player.Send("9/3", new BodyWriter().U8(1));
        player.Until("9/2");
    }

    /// <summary>
    /// A missing number and a word in its place get the same answer, which only has to begin with
    /// the usage.
    /// </summary>
    [Theory]
    [InlineData("time", "time SECONDS")]
    [InlineData("time soon", "time SECONDS")]
    public void A_console_line_without_its_number_is_answered_with_its_use(string line, string use)
    {
        using var player = new Player(server, "typist");
        player.Enter();
        Assert.StartsWith(use, server.Run(line));
    }
}
