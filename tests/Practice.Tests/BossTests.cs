/*
 * Plays fights with a boss against a practice server that runs inside the test. The test steers
 * the server with text commands and acts as a client through Player, which sends frames and
 * collects the received ones in Seen. Game time moves by "clock step" commands, so Pass must be
 * called to let anything happen over time. The assertions then search Seen by frame key and read
 * single fields out of the bodies.
 */
using Xunit;

namespace Practice.Tests;

/// <summary>Old Horn, whom several fight.</summary>
public class BossTests : IDisposable
{
    /// <summary>
    /// Each test case gets its own server, as xUnit creates the class anew and disposes it
    /// afterwards.
    /// </summary>
    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("falls before her blade arrives")]
    [InlineData("walks away")]
    public void A_boss_stays_wounded_and_belongs_to_whoever_fights_on_when_his_enemy(string goes)
    {
        const uint cut = 101, thrownBlade = 104;
        const int later = 0, atOnce = 2;
        using var player = new Player(server, "hunter");
        var id = player.Enter("Anna");
        foreach (var line in new[] { "level 20", "map 100 60 60", "boss" }) server.Run(line);
        var boss = player.Until("5/69").Read().U64();
        if (goes == "walks away")
        {
            // Struck at once; the loop below then reads on until the boss is marked as hers, so
            // that there is an owner to lose.
            player.Cast(id, boss, cut, atOnce);
            while (Owner(player.Until("5/39")) != "Anna") ;
            server.Run("hunt 1");
            // She leaves as soon as her friend has struck him, too.
            player.Until("5/53");
            // Takes her to 90, 60, which is 30 from where the map command put her.
            player.Send("6/40", new BodyWriter().F32(90).F32(60).U8(12).U16(0));
        }
        else
        {
            player.Cast(id, boss, thrownBlade, later);
            server.Run("kill");
            // The hit is reported only now, after her death. It must neither heal the boss nor
            // keep him hers.
            player.Send("13/5", new BodyWriter().U32(0).U32(thrownBlade));
            Pass(player, 2);
            server.Run("hunt 1");
        }
        Pass(player, 15);
        // Frames with an empty name mean that nobody owns him; the last real name must be a
        // hunter's.
        Assert.StartsWith("Hunter", player.Seen.Where(frame => frame.Key == "5/39").Select(Owner).Last(name => name != ""));
        Assert.DoesNotContain(player.Seen, IsWhole);
    }

    [Fact]
    public void Two_bosses_leave_one_seal_and_nothing_of_what_hunters_win_lies_for_long()
    {
        const uint cut = 101, blade = 1101012, seal = 9762;
        const int atOnce = 2, slots = 80;
        using var player = new Player(server, "hunter");
        var id = player.Enter();
        foreach (var line in new[] { "level 120", "map 100 60 60" }) server.Run(line);
        for (var bosses = 1; bosses <= 2; bosses++)
        {
            server.Run("boss");
            var boss = player.Until("5/69").Read().U64();
            // Seen keeps the deaths of earlier bosses, so the second round waits for a count of
            // two.
            while (player.Seen.Count(IsDeath) < bosses)
            {
                player.Cast(id, boss, cut, atOnce);
                Pass(player, 1);
            }
        }
        // The item's number follows one byte and the four bytes of the thing's id.
        Assert.Single(player.Seen, frame => frame.Key == "4/20" && frame.Read().Skip(1 + 4).U32() == seal);

        // Gives the hunter as many blades as he has slots, so that what he wins finds no room.
        foreach (var line in new[] { "hunt 1", $"@Hunter3 give {blade} {slots}" }) server.Run(line);
        Pass(player, 60);
        // Whatever lay about from before has had 60 s to go; from here on only the third boss's
        // things count.
        player.Seen.Clear();
        server.Run("boss");
        while (!player.Seen.Exists(IsDeath)) Pass(player, 1);
        Pass(player, 60);
        // Without this, two empty lists would pass as equal below.
        Assert.NotEmpty(Things("4/20"));
        // What appeared must also have vanished, id for id.
        Assert.Equal(Things("4/20"), Things("4/21"));

        // In 4/20 one byte stands before the id, in 4/21 the id comes first. Sorting makes the
        // order of vanishing irrelevant.
        IEnumerable<uint> Things(string key) => player.Seen.Where(frame => frame.Key == key).Select(frame => frame.Read().Skip(key == "4/20" ? 1 : 0).U32()).Order();
    }

    void Pass(Player player, int seconds)
    {
        for (var i = 0; i < seconds * 2; i++) server.Run("clock step 0.5");
        // The answer comes after the frames sent before it, so reading up to it brings Seen up to
        // date.
        player.Send("2/14");
        player.Until("2/15");
    }

    static bool IsDeath(Frame frame) => frame.Key == "13/9";

    static bool IsWhole(Frame frame)
    {
        if (frame.Key != "5/53") return false;
        var life = frame.Read().Skip(8);
        // Each call reads the next eight bytes, so this compares two neighbouring numbers; they
        // are equal when no life is missing.
        return life.U64() == life.U64();
    }

    /// <summary>
    /// The name is a field of fixed width, 33 bytes, behind 21 bytes of other fields.
    /// </summary>
    static string Owner(Frame frame) => frame.Read().Skip(4 + 8 + 1 + 8).Fix(33);
}
