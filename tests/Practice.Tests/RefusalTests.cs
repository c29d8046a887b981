/*
 * Sends requests that the server must refuse and compares the reasons shown to the player. One
 * test goes through them in a row with one server and one player, so what is given, spawned or
 * filled earlier still holds later. Answer sends a request and reads chat until the refusal comes,
 * while Give and the two static helpers prepare items and message bodies.
 */
using Xunit;

namespace Practice.Tests;

/// <summary>Whoever asks for something that can't be had hears why, in sight.</summary>
public sealed class RefusalTests : IDisposable
{
    const int InSight = 14, Helmet = 1107014, OtherHelmet = 1107024;

    readonly PracticeServer server = PracticeServer.Start(new PracticeOptions { Folder = World.Folder, Developer = true });
    readonly Player player;

    public RefusalTests()
    {
        player = new Player(server, "asker");
        player.Enter();
        server.Run("level 20");
    }

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Chat on other channels is thrown away until a line starts with 14. That byte has then been
    /// read, so 8 + 33 + 33 more lead to the length and the text.
    /// </summary>
    string Answer(string key, BodyWriter body)
    {
        player.Send(key, body);
        BodyReader line;
        do line = player.Until("10/1").Read();
        while (line.U8() != InSight);
        line.Skip(8 + 33 + 33);
        return line.Fix(line.U16());
    }

    uint Give(uint kind)
    {
        server.Run($"give {kind}");
        return player.Until("4/1").Read().Skip(1).U32();
    }

    static BodyWriter Purchase(uint item, int count, bool forSilver = false) => new BodyWriter().U32(item).U32(count).U8(0).U8(forSilver ? 2 : 0);
    static BodyWriter Into(int grid, uint item) => new BodyWriter().U32(item).U8(0).U32(0).U32(grid).U32(0).U16(0).U16(0);

    [Fact]
    public void A_refusal_says_what_is_in_the_way()
    {
        var (one, other) = (Give(Helmet), Give(OtherHelmet));
        Assert.Equal("It takes three equal pieces", Answer("4/231", new BodyWriter().U8(5).U32(one).U32(one).U32(other).U32(0)));
        Assert.Equal("You are too far away from the stall", Answer("12/10", Purchase(1010, 1, true)));
        Assert.Equal("Nobody sells this for diamonds", Answer("12/10", Purchase(1010, 1)));
        // 50 pieces for 10000 come to 200 apiece.
        Assert.StartsWith("That costs 10000 diamonds.", Answer("12/10", Purchase(3002, 50)));
        Assert.Equal("That takes a guild charter", Answer("19/2", new BodyWriter().U8(0).Fix("Poor", 33)));
        Assert.Equal("This invitation no longer holds", Answer("17/3", new BodyWriter().Fix("Bo", 33).U8(1)));
        Assert.Equal("Only whoever has a task there is let in", Answer("31/40", new BodyWriter().U32(103)));
        server.Run("spawn 3002");
        Assert.Equal("That takes a treasure map", Answer("32/54", new BodyWriter().U64(player.Until("5/69").Read().U64())));

        player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
        player.Until("19/8");
        player.Send("19/117", new BodyWriter().U8(1));
        // C# evaluates arguments from left to right, so the two numbers behind the first three
        // bytes go back in the order they came.
        var piece = player.Until("19/118").Read().Skip(3);
        Assert.StartsWith("That costs ", Answer("19/116", new BodyWriter().U8(1).U32(piece.U32()).U32(piece.U32()).U16(0)));

        // With gold at hand, the purchase meets the full bag rather than the price.
        server.Run($"give {Helmet} 77");
        server.Run("gold 1000");
        Assert.Equal("Your bag is full", Answer("12/10", Purchase(3002, 1)));

        server.Run("map 101");
        player.Until("5/131");
        // The move goes on only when the client sends 5/131 back; 3/255 then shows the arrival.
        player.Send("5/131");
        player.Until("3/255");
        Assert.Equal("The warehouse is open only where Tomas is", Answer("4/3", Into(3, one)));
    }
}
