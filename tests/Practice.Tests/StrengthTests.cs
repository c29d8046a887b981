/*
 * Lets a player and a boss exchange blows twice, without and with a charm, and compares the two
 * lists. Fight spawns the boss, casts round by round and turns the 13/6 frames into Blows; the
 * charm is put on between the two fights. Seen keeps growing, so a fight takes only the frames
 * that came after its start.
 */
using Xunit;

namespace Practice.Tests;

public sealed class StrengthTests : IDisposable
{
    const uint Horn = 2010, Cut = 101, Charm = 1101099;

    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });
    readonly Player player;
    readonly ulong id;

    public StrengthTests()
    {
        player = new Player(server, "fighter");
        id = player.Enter();
        server.Run("level 20");
    }

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
    }

    sealed record Blow(bool Own, int Kind, uint Damage)
    {
        /// <summary>
        /// Damage stands at offset 45 and the kind at 53. A blow that hits somebody other than the
        /// player counts as his own.
        /// </summary>
        public static Blow From(Frame result, ulong own)
        {
            var body = result.Read();
            var target = body.Skip(4).U64();
            var damage = body.Skip(25 + 8).U32();
            return new(target != own, body.Skip(4).U8(), damage);
        }
    }

    /// <summary>Exchanges blows with a boss, and tells how they went.</summary>
    List<Blow> Fight()
    {
        server.Run($"spawn {Horn}");
        var boss = player.Until("5/69").Read().U64();
        var seen = player.Seen.Count;
        for (var i = 0; i < 40; i++)
        {
            player.Send("13/4", new BodyWriter().U32(0).U8(1).U8(0).U64(boss).U8(1).U64(id).U32(Cut).U16(0).U16(0).U16(0).U8(0).U8(2).U8(0).U16(0).U16(0).U64(0).U8(0));
            // Whoever has fallen is struck no more.
            while (player.Next().Key is not ("13/4" or "13/6")) { }
            server.Run("clock step 1");
            // Health is set back after each round, so that the player can last all 40.
            server.Run("hp 1000");
        }
        return [.. player.Seen.Skip(seen).Where(frame => frame.Key == "13/6").Select(frame => Blow.From(frame, id))];
    }

    [Fact]
    public void All_that_a_player_sees_grow_counts_in_a_fight()
    {
        var before = Fight();
        server.Run($"give {Charm}");
        player.Send("4/3", new BodyWriter().U32(player.Until("4/1").Read().Skip(1).U32()).U8(0).U32(0).U32(2).U32(0).U16(0).U16(0));
        // 3/2 has to come first, so that the second fight is fought with the charm on.
        player.Until("3/2");
        var after = Fight();

        // If the hardest plain blow was 100 before, it must now pass 115 when struck and stay
        // below 70 when taken.
        Assert.True(Plain(after, true) > Plain(before, true) * 1.15, "piercing strikes harder");
        Assert.True(Plain(after, false) < Plain(before, false) * 0.7, "defence takes blows off");
        Assert.True(Count(after, true, 1) > Count(before, true, 1), "critical hits");
        Assert.True(Count(after, false, 2) > Count(before, false, 2), "dodging");

        // The hardest plain one: most are dodged in the end, and the last one takes what health is left.
        static double Plain(List<Blow> blows, bool own) => blows.Where(blow => blow.Own == own && blow.Kind == 0).Select(blow => blow.Damage).DefaultIfEmpty().Max();
        static int Count(List<Blow> blows, bool own, int kind) => blows.Count(blow => blow.Own == own && blow.Kind == kind);
    }
}
