/*
 * Checks the lines of words that stand below the map pictures, and lists for callers what those
 * lines name. Both begin in All, which blanks out each picture and has TableText read the rest
 * into rows. Check holds each row against the patterns in known, which are built once from the
 * readable forms, and remembers the size of each map by its id. With those sizes it then tests the
 * places in the server's rows of maps and robots, so the maps have to be gone through first.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>The lines of words below the map pictures: what each may say, and what they say of others.</summary>
static class MapLines
{
    /// <summary>Which words a line has, with # for a number and @ for a place, and which values may follow it.</summary>
    static readonly (string Words, string Values)[] forms =
    [
        ("map path size #x#", ""), ("ground", "grass lush stone joint dirt sand rock leaves needles hills"), ("sun from @", "height colour strength"), ("sea", ""),
        ("free @+", ""), ("npc # at @( facing #)?( like name)?", "lowLv highLv"), ("monster # at @( facing #)?( count #)?", "lowLv highLv"),
        ("zone # at @ size #x#", ""), ("area name at @ size #x#", ""), ("barrier at @ size #x#", ""), ("drops #+", ""), ("jump # at @ to @ over #", "report filmed"),
        ("fence from @ to @", ""), ("wall from @ to @", "height"), ("(tree|pine|bush|rock) at @+", "scale"), ("name at @+( facing #)?", "scale colour"),
    ];

    /// <summary>
    /// The order of the replacements matters: "#x#", "#+" and "facing #" have to go before the
    /// plain "#", which would otherwise use up their sign. A turn goes from 0 to 360, so "facing
    /// 360" fits and "facing 361" does not. The order of the forms counts too, as the first that
    /// fits is taken: "name at @+" would also accept "tree at 5,5", and with it a colour, which the
    /// form for trees does not allow, so it has to stay last.
    /// </summary>
    static readonly (Regex Words, string Usage, string[] Values)[] known =
    [
        .. forms.Select(form => (new Regex("^" + form.Words.Replace("#x#", @"\d+x\d+").Replace("#+", @"#( #)*").Replace("@+", "@( @)*").Replace("facing #", @"facing ([0-2]?\d?\d|3[0-5]\d|360)").Replace("#", @"\d+(\.\d+)?")
            .Replace("@", @"\d+(\.\d+)?,\d+(\.\d+)?").Replace("name", @"\w+").Replace("path", @"\w+/\w+") + "$"), form.Words, form.Values.Split(' '))),
    ];

    /// <summary>
    /// Values that have to parse as numbers where they are given; others, such as colour or grass,
    /// are checked here by their name alone.
    /// </summary>
    static readonly string[] numbers = ["hills", "height", "strength", "scale", "lowLv", "highLv", "report", "filmed"];

    /// <summary>The rows of each map, without its picture.</summary>
    static IEnumerable<(string File, List<SourceRow> Rows)> All(BuildContext build)
    {
        foreach (string file in build.Sources.Files("maps", ".map"))
        {
            string[] lines = build.Sources.Read(file).Split('\n');
            int from = Array.IndexOf(lines, "picture"), to = Array.IndexOf(lines, "end");
            // One without its end is named once, and not by each of its lines.
            if (from >= 0 && to < 0) to = Array.FindIndex(lines, from, line => line.Length == 0);
            // Blanked and not removed, so that the rows below keep the line numbers they have in
            // the file. With neither mark found, to is -1 and nothing is blanked.
            for (int i = Math.Max(from, 0); i <= to; i++) lines[i] = "";
            yield return (file, [.. TableText.Read(string.Join('\n', lines), file, build.Error)]);
        }
    }

    /// <summary>Who and what the lines of a kind name; "map" and "name" give the scenes themselves.</summary>
    public static IEnumerable<(string Place, string Value)> Values(BuildContext build, string kind)
    {
        // A map line gives "town/harbour_town" for "map" and "harbour_town" for "name". Drops give
        // all their words after the first, other kinds just the second: "monster 12 at 90,170"
        // gives "12".
        foreach (var (_, rows) in All(build))
            foreach (var row in rows)
                if (row.Words is ["map", var scene, ..] && kind is "map" or "name") yield return (row.Place, kind == "map" ? scene : scene[(scene.IndexOf('/') + 1)..]);
                else if (row.Words.Count > 1 && row.Words[0] == kind) yield return (row.Place, kind == "drops" ? string.Join(' ', row.Words.Skip(1)) : row.Words[1]);
    }

    /// <summary>Each map with everybody who stands there.</summary>
    public static List<(string Map, string Who, string At)> Standing(BuildContext build)
    {
        // Several ids may share one scene file, and then everybody on it is listed once for each
        // id. A scene without a row in the table gives an empty group, so nobody of it is listed.
        var scenes = TableText.Rows(build, "Map_c").ToLookup(row => row.Find("mapFileName"), row => row.Find("mapId") ?? "");
        return
        [
            .. All(build).SelectMany(map => scenes[map.Rows.Find(row => row.Words is ["map", ..])?.Words.ElementAtOrDefault(1)]
                .SelectMany(id => map.Rows.Where(row => row.Words is ["npc" or "monster", _, "at", _, ..]).Select(row => (id, row.Words[1], row.Words[3])))),
        ];
    }

    public static void Check(BuildContext build)
    {
        var scenes = TableText.Rows(build, "Map_c").ToLookup(row => row.Find("mapFileName"), row => row.Find("mapId") ?? "");
        var sizes = new Dictionary<string, float[]>();
        foreach (var (_, rows) in All(build))
        {
            float[]? size = null;
            if (rows.Find(row => row.Words is ["map", _, "size", _]) is { } head)
            {
                string scene = head.Words[1];
                size = [.. head.Words[3].Split('x').Select(n => float.TryParse(n, CultureInfo.InvariantCulture, out float f) ? f : 0)];
                if (build.Sources.Find($"scenes/{scene}.xml") == null) build.Error(head.Wrong($"its sky, fog and cameras are missing: scenes/{scene}.xml").Message);
                // With no rows in Map_c there is nothing to compare with, so the complaint is left
                // out instead of falling on each map.
                if (scenes.Count > 0 && !scenes.Contains(scene)) build.Error(head.Wrong($"nobody gets there: no row of tables/Map_c.tbl has mapFileName={scene}").Message);
                foreach (string id in scenes[scene]) sizes[id] = size;
            }
            foreach (var row in rows)
            {
                string said = string.Join(' ', row.Words);
                var fitting = known.FirstOrDefault(form => form.Words.IsMatch(said));
                if (fitting.Words == null)
                {
                    // The form that begins with the same word is shown: "fence 1,2" is answered
                    // with "fence from X,Y to X,Y". Where no form begins so, the last one serves.
                    string? usage = known.FirstOrDefault(form => form.Usage.Split(' ')[0] == row.Words.FirstOrDefault()).Usage ?? known[^1].Usage;
                    build.Error(row.Wrong($"\"{said}\" can't be read; such a line says: {usage.Replace('#', 'N').Replace("@", "X,Y")}").Message);
                    continue;
                }
                foreach (string name in row.Names.Except(fitting.Values)) build.Error(row.Wrong($"\"{row.Words[0]}\" has no value \"{name}\"").Message);
                foreach (string name in row.Names)
                    if (numbers.Contains(name) && !float.TryParse(row.Find(name), CultureInfo.InvariantCulture, out _)) build.Error(row.Wrong($"{name}={row.Find(name)} is no number").Message);
                // The sun stands elsewhere.
                foreach (string place in row.Words.Where(word => word.Contains(',') && row.Words[0] != "sun")) Inside(row, place, size);
            }
        }
        foreach (var map in ServerSource.Rows(build, "maps")) Inside(map, $"{map.Find("x")},{map.Find("y")}", sizes.GetValueOrDefault(map.Find("id") ?? ""));
        // Each of these fields may hold several places with spaces between them. A map id without
        // a known size gives null, and Inside then says nothing.
        foreach (var robot in ServerSource.Rows(build, "robots"))
            foreach (string field in (string[])["at", "walk", "tour"])
                foreach (string place in robot.Find(field)?.Split(' ') ?? []) Inside(robot, place, sizes.GetValueOrDefault(robot.Find("map") ?? ""));

        void Inside(SourceRow row, string place, float[]? size)
        {
            // The far edge itself is outside: on a map of 201x243 the place 200.5,10 passes and
            // 201,10 is reported. A missing size, or a text that is no pair, ends the test without
            // a word, as the form of a line is checked elsewhere.
            if (size is not [var width, var height] || place.Split(',') is not [var x, var y]) return;
            if (float.TryParse(x, CultureInfo.InvariantCulture, out float east) && float.TryParse(y, CultureInfo.InvariantCulture, out float north) && (east >= width || north >= height))
                build.Error(row.Wrong($"{place} lies outside the map, which is {width} x {height} cells large").Message);
        }
    }
}
