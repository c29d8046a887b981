/*
 * Checks what outlives a server: accounts, guilds, loot, payments and the deeds of the day. The
 * usual path is to start a server on a state file in a temporary folder, play, dispose the server,
 * look at the file or change it, and start again on the same folder. Many tests start twice after
 * that, since a thing handed over at the first start must not come again at the second. Saving
 * runs beside the test, so the file and the server's messages are polled with Soon instead of
 * being read once.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Xunit;

namespace Practice.Tests;

public sealed class KeepingTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// The server adds its messages while the test looks through them, hence a concurrent queue.
    /// </summary>
    readonly ConcurrentQueue<string> said = [];

    string Accounts => Path.Combine(home, "accounts.json");

    /// <summary>
    /// Servers have to be disposed before this, as they write into the folder.
    /// </summary>
    public void Dispose() => Directory.Delete(home, true);

    PracticeServer Start(bool stepped = false) => PracticeServer.Start(new() { Folder = World.Folder, StateFile = Accounts, Stepped = stepped, Say = said.Enqueue });

    /// <summary>
    /// The condition is run again and again for up to 10 seconds, so whatever it does besides
    /// testing must bear repeating.
    /// </summary>
    static void Soon(Func<bool> done) => Assert.True(SpinWait.SpinUntil(done, 10_000));

    [Fact]
    public void What_players_reach_is_saved_while_they_play_and_tried_again_after_a_failure()
    {
        using var server = Start();
        using var player = new Player(server, "keeper");
        player.Enter();
        server.Run("level 33");
        // A minute on the server's clock is enough to make a save due, without waiting for it.
        server.Clock.Step(60);
        Soon(() => File.Exists(Accounts) && File.ReadAllText(Accounts).Contains("\"Level\":33"));

        // Nothing can be written where a folder lies. A save that is on its way ends first.
        Soon(() => Block(Accounts + ".new"));
        server.Run("level 34");
        server.Clock.Step(60);
        Soon(() => said.Any(line => line.Contains("can't be saved")));
        Directory.Delete(Accounts + ".new");
        server.Clock.Step(60);
        Soon(() => File.ReadAllText(Accounts).Contains("\"Level\":34"));
        // The message has to be the last one, so no further failure may follow it.
        Soon(() => said.Last().Contains("saved again"));

        static bool Block(string file)
        {
            try
            {
                // Throws an IOException while a file of this name exists, which means that a save
                // is under way; Soon then tries again.
                return Directory.CreateDirectory(file).Exists;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }

    /// <summary>
    /// The cases are a text that breaks off, a missing account, missing roles, a missing role, and
    /// an object that has accounts but lacks the rest.
    /// </summary>
    [Theory]
    [InlineData("[{\"Name\":\"old")]
    [InlineData("[null]")]
    [InlineData("[{\"Name\":\"old\",\"Roles\":null}]")]
    [InlineData("[{\"Name\":\"old\",\"Roles\":[null]}]")]
    [InlineData("{\"Accounts\":[{\"Name\":\"old\"}]}")]
    public void A_damaged_file_is_put_aside(string text)
    {
        File.WriteAllText(Accounts, text);
        Start(true).Dispose();
        Assert.Contains(said, line => line.Contains("can't be read"));
        // Exactly one copy is put aside, and it holds the damaged text unchanged.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(home, "accounts.json.2*"))));
        // Nobody has played, yet the new file has at least one account, which the server brings
        // along itself.
        Assert.StartsWith("{\"Accounts\":[{", File.ReadAllText(Accounts));
    }

    /// <summary>
    /// The first value decides whether the file is set back to a state from before the orderly end,
    /// the second whether the bag is full when the loot is due.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, true)]
    public void What_a_boss_has_left_is_had_once_however_the_server_ends(bool killed, bool hasNoRoom = false)
    {
        const uint cut = 101, blade = 1101012, seal = 9762, fire = 9764;
        const int atOnce = 2, slots = 80;
        var disk = "";
        using (var server = Start())
        {
            using var player = new Player(server, "keeper");
            var id = player.Enter();
            foreach (var line in new[] { "level 120", "map 100 60 60", "boss" }) server.Run(line);
            var boss = player.Until("5/69").Read().U64();
            // A 4/20 shows that something lies on the ground, so the boss is beaten.
            while (player.Seen.All(frame => frame.Key != "4/20"))
            {
                player.Cast(id, boss, cut, atOnce);
                server.Run("clock step 1");
                // 2/15 answers 2/14, so once it is read, the frames sent before it are in Seen and
                // the loop can judge them.
                player.Send("2/14");
                player.Until("2/15");
            }
            if (hasNoRoom) server.Run($"give {blade} {slots}");
            // Somebody who comes lets the world be saved.
            using var other = new Player(server, "other");
            other.Enter("Other");
            // The condition also keeps the text it has just read, so disk ends as the first state
            // found that knows the second player.
            Soon(() => (disk = File.ReadAllText(Accounts)).Contains("\"Name\":\"Other\""));
        }
        // Disposing has saved once more. Putting the earlier text back leaves the file as a server
        // that was killed would have left it.
        if (killed) File.WriteAllText(Accounts, disk);
        for (var start = 0; start < 2; start++)
        {
            using var server = Start();
            using var player = new Player(server, "keeper");
            player.Enter();
            if (start == 0) player.Until(hasNoRoom ? "4/20" : "4/1");
            // With room, one of each must be there after both starts: none lost at the first, none
            // doubled at the second. Without room, neither gets into the bag.
            Soon(() => server.Run("things") is var things && Count(things, seal) == (hasNoRoom ? 0 : 1) && Count(things, fire) == (hasNoRoom ? 0 : 1));
            player.Send("2/14");
            player.Until("2/15");
            // The message comes only at the first start without room. The exchange above makes
            // sure that a second one would have been read.
            Assert.Equal(hasNoRoom && start == 0 ? 1 : 0, player.Seen.Count(frame => frame.Key == "10/1" && Encoding.UTF8.GetString(frame.Body).Contains("lies at your feet")));
        }

        // Adds up the stacks, so "x2" and "x1" of one kind make 3, and a kind that isn't listed
        // gives 0.
        static int Count(string things, uint kind) => Regex.Matches(things, $": {kind} x(\\d+)").Sum(stack => int.Parse(stack.Groups[1].Value));
    }

    [Fact]
    public void What_had_no_room_lies_at_its_owners_feet_until_it_has_wherever_he_is_next()
    {
        const uint blade = 1101012, ruby = 120101, card = 3001;
        // With 79 blades the bag is full, so all that follows stays outside.
        const int places = 79;
        using (var server = Start())
        {
            using var player = new Player(server, "keeper");
            player.Enter();
            server.Run($"give {blade} {places}");
            foreach (var line in new[] { $"give {ruby} 60", $"give {card}", $"give {ruby} 60" }) server.Run(line);
            player.Until("4/21");
        }
        for (var start = 0; start < 2; start++)
        {
            using var server = Start();
            using var player = new Player(server, "keeper");
            player.Enter();
            // The two gifts of 60 rubies are laid as one pile: 120 make a full stack of 99 and a
            // rest of 21.
            Assert.Equal([(card, 1), (ruby, 21), (ruby, 99)], Laid(player));
            // The first start only looks. The second shows that lying there has not used the
            // things up.
            if (start == 0) continue;
            server.Run("map 100 60 60");
            player.Until("3/255");
            Assert.Equal([(card, 1), (ruby, 21), (ruby, 99)], Laid(player));
            server.Run("spawn 1002");
            // One of them comes for each that is sold or stored, and none before the player has had a look.
            for (var gone = 0; gone < 2; gone++)
            {
                server.Run("clock step 3");
                player.Seen.Clear();
                var piece = new BodyWriter().U32(uint.Parse(Regex.Match(server.Run("things"), $@"(\d+): {blade} x1 at 1\.").Groups[1].Value));
                // A place is freed by selling the first time and by storing the second.
                if (gone == 0) player.Send("12/41", piece);
                else player.Send("4/3", piece.U8(0).U32(0).U32(3).U32(0).U16(0).U16(0));
                player.Until(gone == 0 ? "4/2" : "4/3");
                server.Run("clock step 1");
                // The count comes from the server, not from frames: 0 and then 1 while the place
                // is still empty, one more after the 4/1.
                Assert.Equal(gone, Had().Count);
                player.Until("4/1");
                Assert.Equal(gone + 1, Had().Count);
                Assert.DoesNotContain(player.Seen, frame => frame.Key == "4/20");
            }

            MatchCollection Had() => Regex.Matches(server.Run("things"), $": ({ruby}|{card}) ");
        }

        static (uint, int)[] Laid(Player player)
        {
            // Only piles that arrive from here on count, so the caller must not have read them
            // yet. Sorting makes their order of arrival irrelevant.
            player.Seen.Clear();
            for (var i = 0; i < 3; i++) player.Until("4/20");
            return [.. player.Seen.Where(frame => frame.Key == "4/20").Select(frame => (frame.Read().Skip(5).U32(), (int)frame.Read().Skip(17).U32())).Order()];
        }
    }

    [Fact]
    public async Task What_was_paid_for_is_saved_at_once()
    {
        // 5 + 256 + 4096 = 4357, the number expected in the file and, after the restart, on the
        // wire.
        const int member = 5 | 1 << 8 | 1 << 12;
        using (var server = Start())
        {
            using var player = new Player(server, "keeper");
            var id = player.Enter();
            // The save for the new player has to be over first. The clock isn't stepped here, so
            // the next one can be put down to the payment.
            Soon(() => File.Exists(Accounts) && File.ReadAllText(Accounts).Contains("\"Name\":\"Tester\""));
            using var web = new HttpClient { BaseAddress = new($"http://127.0.0.1:{server.WebPort}") };
            // The sign is the MD5 of the account's name and a fixed word, in lower-case hex.
            var sign = Convert.ToHexStringLower(MD5.HashData("keeperpractice-only"u8));
            await web.GetAsync($"/mysdk/pay?uid=keeper&sign={sign}&charid={id}&product=com.tov.6", TestContext.Current.CancellationToken);
            // The comma belongs to the search, or 1600 would match as well.
            Soon(() => File.ReadAllText(Accounts).Contains("\"Gold\":160,"));
            using var line = new ClientWebSocket();
            await line.ConnectAsync(new($"ws://127.0.0.1:{server.WebPort}/websocket/keeper"), TestContext.Current.CancellationToken);
            // The command for the hall is given only once the server has taken the connection.
            Soon(() => server.Hall.IsOpen);
            server.Run("hall member 5");
            Soon(() => File.ReadAllText(Accounts).Contains($"\"HallMember\":{member},"));
        }
        using var next = Start();
        using var again = new Player(next, "keeper");
        again.Enter();
        again.Send("90/8");
        Assert.Equal(member, (int)again.Until("3/31").Read().U32());
    }

    [Fact]
    public void A_world_of_players_shows_the_hour_of_its_machine()
    {
        using var server = PracticeServer.Start(new() { Folder = World.Folder, Stepped = true, KeepsHours = true });
        Assert.Equal(DateTime.Now, server.Clock.Shown.DateTime, TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void Where_the_clock_has_gone_back_what_was_done_is_done_until_midnight()
    {
        const uint lantern = 1045;
        const int worn = 10, light = 3;
        using (var server = Start())
        {
            // The next start goes back to the day before.
            server.Run("time 57600");
            using (var player = new Player(server, "keeper"))
            {
                player.Enter();
                server.Run("level 20");
                player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
                player.Until("19/8");
                server.Run("rounds 5");
                server.Run("duel");
                server.Run($"give {lantern}");
                player.Send("4/3", new BodyWriter().U32(player.Until("4/1").Read().Skip(1).U32()).Zeros(5).U32(worn).Zeros(6).U16(light));
                // The award is taken, one of ten duels is used up and five tasks are done.
                Assert.Equal((true, 9, 5), Today(player, true));
            }
            // The server notices a closed connection a little later. Ending it only then lets the
            // player leave in the ordinary way first.
            Soon(() => server.Run("where") == "nobody is playing");
        }
        // A stepped clock stands still, so the times written on disposal can be compared with it
        // afterwards.
        var next = Start(true);
        next.Dispose();
        var times = Regex.Matches(File.ReadAllText(Accounts), "\"(CreatedAt|LeftAt|Due)\":(\\d+)");
        // No stored time may lie ahead of the clock that has gone back.
        Assert.All(times, time => Assert.InRange(uint.Parse(time.Groups[2].Value), 0u, next.Clock.Seconds));

        next = Start();
        using (var player = new Player(next, "keeper"))
        {
            player.Enter();
            Assert.Equal((true, 9, 5), Today(player));
            // Moves the clock on to midnight: at 16:00 that is 86400 - 57600 = 28800 seconds.
            next.Run($"time {86400 - (int)next.Clock.Shown.TimeOfDay.TotalSeconds}");
            // Today is repeated here, so it must only ask and not take, or it would draw the new
            // day's award itself.
            Soon(() => Today(player) == (false, 10, 0));
        }
        next.Dispose();

        // Whether the guild has paid, and the duels that are left, and the daily tasks that are done.
        static (bool, int, int) Today(Player player, bool take = false)
        {
            player.Send("19/120", new BodyWriter().U8(take ? 1 : 0));
            var paid = player.Until("19/121").Read().U32() != 0;
            player.Send("38/71");
            var duels = player.Until("38/72").Read().Skip(2).U8();
            // The tasks aren't asked for; the latest 32/115 read so far is used.
            return (paid, duels, (int)player.Seen.Last(frame => frame.Key == "32/115").Read().U32());
        }
    }

    /// <summary>Guilds once had a file of their own, which was replaced an instant after the accounts.</summary>
    [Theory]
    [InlineData("accounts.json guilds.json", true)]
    [InlineData("accounts.json guilds.json.new", true)]
    [InlineData("accounts.json guilds.json guilds.json.new:half", true)]
    [InlineData("accounts.json accounts.json.new guilds.json.new", false)]
    [InlineData("accounts.json", false)]
    [InlineData("guilds.json", false)]
    public void Older_files_are_taken_over_and_only_those_whom_a_guild_knows_belong_to_it(string files, bool belongs)
    {
        using (var server = Start())
        {
            using var player = new Player(server, "keeper");
            player.Enter();
            server.Run("level 20");
            player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
            player.Until("19/8");
        }
        var world = JsonNode.Parse(File.ReadAllText(Accounts))!;
        File.Delete(Accounts);
        foreach (var file in files.Split(' ').Select(file => file.Split(':')))
        {
            // The older files held the bare arrays that are now two parts of one object.
            var text = world[file[0].StartsWith("accounts") ? "Accounts" : "Guilds"]!.ToJsonString();
            File.WriteAllText(Path.Combine(home, file[0]), file.Length == 1 ? text : text[..(text.Length / 2)]);
        }
        for (var start = 0; start < 2; start++)
        {
            using var server = Start();
            using var player = new Player(server, "keeper");
            player.Enter();
            player.Send("19/107");
            // 19/107 gets no 19/4 outside a guild. 4/100 comes in either case and marks the point
            // by which a 19/4 would have been read.
            player.Send("4/99");
            player.Until("4/100");
            Assert.Equal(belongs, player.Seen.Any(frame => frame.Key == "19/4"));
        }
    }

    [Fact]
    public void A_known_role_with_another_name_is_not_made_anew_and_a_new_guild_takes_nobodys_number()
    {
        Start(true).Dispose();
        var world = JsonNode.Parse(File.ReadAllText(Accounts))!;
        Rich()[0]!["Name"] = "Croesus";
        // As if the content had just got this one.
        world["Guilds"]!.AsArray().RemoveAt(0);
        File.WriteAllText(Accounts, world.ToJsonString());
        Start(true).Dispose();
        world = JsonNode.Parse(File.ReadAllText(Accounts))!;
        Assert.Equal("Croesus", (string?)Assert.Single(Rich())!["Name"]);
        Assert.Distinct(world["Guilds"]!.AsArray().Select(guild => (ulong)guild!["Id"]!));

        // Looks at world anew on each call, so it follows when world is replaced by the file read
        // later.
        JsonArray Rich() => world["Accounts"]!.AsArray().Single(account => (string?)account!["Name"] == "rich")!["Roles"]!.AsArray();
    }
}
