using System.Globalization;
using System.Text;

namespace ContentTool;

/// <summary>Where everybody stands, and who takes a player from one map towards another: for scripts and for the server.</summary>
static class Whereabouts
{
    /// <summary>Where everybody begins, and where whoever is lost comes back to.</summary>
    public const string Home = "100";

    public static void Build(BuildContext build)
    {
        var ways = Ways(build);
        build.WriteFile(ServerFiles.Folder + "ways.txt", Encoding.UTF8.GetBytes(string.Concat(ways.Select(way => $"from={way.From} to={way.To} by={way.By} legs={way.Legs}\n"))));
        var lines = new StringBuilder("-- Where people and monsters stand, by their map and number; and who takes one from a map towards another.\n\nreturn {\n    places = {\n");
        foreach (var map in MapLines.Standing(build).GroupBy(one => one.Map))
        {
            lines.Append(CultureInfo.InvariantCulture, $"        [{map.Key}] = {{\n");
            foreach (var one in map.GroupBy(one => one.Who))
                lines.Append(CultureInfo.InvariantCulture, $"            [{one.Key}] = {{ {string.Join(", ", one.Select(place => $"{{ {place.At.Replace(",", ", ")} }}"))} }},\n");
            lines.Append("        },\n");
        }
        lines.Append("    },\n    ways = {\n");
        foreach (var map in ways.GroupBy(way => way.From))
            lines.Append(CultureInfo.InvariantCulture, $"        [{map.Key}] = {{ {string.Join(", ", map.Select(way => $"[{way.To}] = {way.By}"))} }},\n");
        build.Write("Assets/Lua/Data/whereabouts.lua", lines.Append("    },\n}\n").ToString());
    }

    /// <summary>Whoever is taken to a map has to get home. At sea and in dungeons a button does that, elsewhere only somebody who stands there.</summary>
    public static void Check(BuildContext build)
    {
        const int sea = 1;
        var ways = Ways(build);
        var free = TableText.Rows(build, "Map_c").Where(row => int.TryParse(row.Find("mapSpecialMark"), out int marks) && (marks & sea) != 0).Select(row => row.Find("mapId"))
            .Concat(ServerSource.Rows(build, "dungeons").Select(row => row.Find("map"))).Append(Home).ToHashSet();
        var lost = ways.Where(way => way.From == Home && !free.Contains(way.To) && !ways.Exists(back => back.From == way.To && free.Contains(back.To))).Select(way => way.To).ToHashSet();
        foreach (var row in ServerSource.Rows(build, "npcs"))
            foreach (string map in row.Find("to")?.Split(' ').Where(lost.Contains) ?? [])
                build.Error(row.Wrong("to", $"no way leads home from map {map}: somebody who stands there needs a \"to\" that leads back").Message);
    }

    /// <summary>From each map to all that can be reached from it: whom one asks first, and how often one changes the map.</summary>
    public static List<(string From, string To, string By, int Legs)> Ways(BuildContext build)
    {
        var goals = ServerSource.Rows(build, "npcs").Where(row => row.Find("to") != null).DistinctBy(row => row.Find("id")).ToDictionary(row => row.Find("id")!, row => row.Find("to")!.Split(' '));
        var legs = MapLines.Standing(build).Where(one => goals.ContainsKey(one.Who)).ToLookup(one => one.Map, one => (By: one.Who, To: Next(goals[one.Who], one.Map)));
        var ways = new List<(string From, string To, string By, int Legs)>();
        foreach (var start in legs)
        {
            var reached = new HashSet<string> { start.Key };
            var open = new Queue<(string From, string To, string By, int Legs)>([(start.Key, start.Key, "", 0)]);
            while (open.TryDequeue(out var here))
                foreach (var leg in legs[here.To])
                    if (reached.Add(leg.To))
                    {
                        ways.Add((start.Key, leg.To, here.Legs == 0 ? leg.By : here.By, here.Legs + 1));
                        open.Enqueue(ways[^1]);
                    }
        }
        return ways;
    }

    /// <summary>From a map of the list one comes to the next, from any other to the first. The server does the same.</summary>
    static string Next(string[] goals, string map) => goals[(Array.IndexOf(goals, map) + 1) % goals.Length];
}
