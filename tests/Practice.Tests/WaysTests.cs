/*
 * Checks two things in a world built for the test: that a task leads a player by way of two ferry
 * people to an added map, and that a guild duel counts an added crystal. The constructor lays its
 * additions over the repository's content, builds them, writes the spawn files into the result and
 * starts the server last, since it is given the finished folder. Arrive and Go bring a player onto
 * a map and leave the frames of that arrival in Seen.
 */
using ContentTool;
using Engine;
using Xunit;

namespace Practice.Tests;

/// <summary>The practice world with an island of an author's own, on which somebody has work, and a sixth crystal on the field.</summary>
public sealed class WaysTests : IDisposable
{
    const int Field = 101, Isle = 110, Work = 17;
    const uint Ferrywoman = 1003, Finn = 1020, Netta = 1021;

    readonly string folder = Directory.CreateTempSubdirectory("ways-test-").FullName;
    readonly PracticeServer server;

    public WaysTests()
    {
        Add("tables/Map_c.tbl", "mapId=110 mapName=Isle mapFileName=isle/reed_isle xmlfile=reed_isle");
        Add("tables/NpcBase_c.tbl", "npcId=1020 name=Finn type=7\nnpcId=1021 name=Netta type=7");
        Add("server/maps.txt", "id=110 x=40 y=30");
        Add("server/npcs.txt", "id=1020 to=\"100 110\"\nid=1021");
        Add("maps/harbour_town.map", "npc 1020 at 106,66");
        Add("maps/novice_village_01.map", "npc 5004 at 20,20");
        Add("maps/reed_isle.map", "map isle/reed_isle size 80x80\npicture\n..\nend\nnpc 1020 at 32,12\nnpc 1021 at 36,36");
        var built = $"{folder}/out/server";
        ContentBuild.Server(new() { Content = Repository.At("content"), Overlay = $"{folder}/src", Out = $"{folder}/out" });
        // Each map in the overlay gets its spawn file from the npc lines of its source, those
        // known from the repository as well as the added ones, since Add has put both into one
        // file.
        foreach (var map in Directory.GetFiles($"{folder}/src/maps"))
            File.WriteAllLines($"{built}/{Path.GetFileNameWithoutExtension(map)}.spawn", File.ReadLines(map).Where(line => line.StartsWith("npc ", StringComparison.Ordinal)));
        server = PracticeServer.Start(new PracticeOptions { Folder = built, Developer = true });
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, true);
    }

    void Add(string source, string lines)
    {
        var (known, own) = (Repository.At("content/" + source), $"{folder}/src/{source}");
        Directory.CreateDirectory(Path.GetDirectoryName(own)!);
        // The line break before the additions keeps them off a last line that ends without one. A
        // source that the repository lacks starts out empty.
        File.WriteAllText(own, $"{(File.Exists(known) ? File.ReadAllText(known) : "")}\n{lines}\n");
    }

    Player Arrive(string map)
    {
        var player = new Player(server, "walker");
        player.Enter();
        server.Run("level 20");
        Go(player, () => server.Run("map " + map));
        return player;
    }

    static void Go(Player player, Action leave)
    {
        // Emptied before leaving, so that ids looked up in Seen later are not those of the map
        // left behind.
        player.Seen.Clear();
        leave();
        player.Until("5/131");
        player.Send("5/131");
        player.Until("3/255");
    }

    [Fact]
    public void A_task_leads_over_two_waters_to_a_map_of_ones_own()
    {
        using var player = Arrive($"{Field} 88 28");
        player.Send("32/60", new BodyWriter().U32(Work).U8(1).U32(Netta).U8(1).U32(Isle));
        Assert.Equal(Ferrywoman, player.Until("32/61").Read().U32());
        Visit(Ferrywoman);
        // Nobody asks anew on the way.
        Assert.Equal(Finn, player.Until("32/61").Read().U32());
        Visit(Finn);
        Assert.Equal(Isle, BitConverter.ToInt32(player.Seen.Last(frame => frame.Key == "5/131").Body));
        Assert.Contains(player.Seen, frame => frame.Key == "5/69" && frame.Read().Skip(8).U32() == Netta);

        void Visit(uint who)
        {
            // Bytes 0 to 7 of a 5/69 hold the id to send, bytes 8 to 11 tell who it is. The id
            // must be read before Go empties Seen.
            var id = player.Seen.Last(frame => frame.Key == "5/69" && frame.Read().Skip(8).U32() == who).Read().U64();
            Go(player, () => player.Send("32/1", new BodyWriter().U64(id).U32(Work).U8(1)));
        }
    }

    [Fact]
    public void Guilds_fight_for_as_many_crystals_as_stand_on_the_map()
    {
        using var player = Arrive($"{Field} 20 21");
        player.Send("19/11", new BodyWriter().U64(0).Fix("", 33).Fix("Lanterns", 33).U8(0));
        player.Until("19/8");
        server.Run("duel");
        player.Send("38/79", new BodyWriter().U8(1));
        server.Clock.GoOnTo(DayOfWeek.Monday, 20.2);
        server.Run("clock step 10");
        // Nobody may strike whoever looks at a duel, so he holds nothing.
        Assert.All(player.Until("38/85").Body, part => Assert.Equal(0, part));
        player.Send("38/79", new BodyWriter().U8(0));
        server.Run("clock step 10");
        byte[] holders;
        do holders = player.Until("38/85").Body;
        while (holders.All(part => part == 0));
        // Eight bytes for each of six crystals make 48; the last eight, bytes 40 to 47, are the
        // sixth's and must name a holder.
        Assert.Equal((6 * 8, true), (holders.Length, holders[^8..].Any(part => part != 0)));
    }
}
