using Xunit;

namespace Practice.Tests;

/// <summary>Old Horn, whom several fight.</summary>
public class BossTests : IDisposable
{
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
            player.Cast(id, boss, cut, atOnce);
            while (Owner(player.Until("5/39")) != "Anna") ;
            server.Run("hunt 1");
            // She leaves as soon as her friend has struck him, too.
            player.Until("5/53");
            player.Send("6/40", new BodyWriter().F32(90).F32(60).U8(12).U16(0));
        }
        else
        {
            player.Cast(id, boss, thrownBlade, later);
            server.Run("kill");
            player.Send("13/5", new BodyWriter().U32(0).U32(thrownBlade));
            Pass(2);
            server.Run("hunt 1");
        }
        Pass(15);
        Assert.StartsWith("Hunter", player.Seen.Where(frame => frame.Key == "5/39").Select(Owner).Last(name => name != ""));
        Assert.DoesNotContain(player.Seen, IsWhole);

        void Pass(int seconds)
        {
            for (var i = 0; i < seconds * 2; i++) server.Run("clock step 0.5");
            player.Send("2/14");
            player.Until("2/15");
        }
    }

    static bool IsWhole(Frame frame)
    {
        if (frame.Key != "5/53") return false;
        var life = frame.Read().Skip(8);
        return life.U64() == life.U64();
    }

    static string Owner(Frame frame) => frame.Read().Skip(4 + 8 + 1 + 8).Fix(33);
}
