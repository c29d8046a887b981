using System.Text.Json;

namespace Practice;

/// <summary>The server lists of the practice world. A client that names the version which it has gets no second copy.</summary>
static class ServerList
{
    const string Version = "1";
    const long Day = 86400;

    // Two characters stand for each line break: the client turns them into one.
    const string Notice = @"Welcome to Harbour Town!\n\nWalk with the arrow keys, or click where you want to go. Click people to talk to them.\n\n"
        + @"A golden sign over a head means work for you. Press the task at the left, and it leads you there.";

    public static string All(uint now, string? knownNotice, string? knownList)
    {
        var list = new Dictionary<string, object>
        {
            ["recommend_zone"] = 31, ["time"] = now.ToString(), ["productText"] = "Practice",
            ["version_notice"] = "n" + Version, ["version_list"] = "l" + Version,
        };
        if (knownNotice != "n" + Version) list["notice"] = Notice;
        if (knownList != "l" + Version)
            list["area"] = new[]
            {
                new
                {
                    name = "North", sort = "5", comeback = "0",
                    zones = new[]
                    {
                        Zone(31, "Harbour", now - Day, 1, recommended: true),
                        Zone(32, "Dockyard", now - Day, 2, maintained: true),
                        Zone(33, "New Shore", now + 90, 3, isNew: true),
                    },
                },
                new
                {
                    name = "South", sort = "9", comeback = "0",
                    zones = Enumerable.Range(1, 7).Select(i => Zone(41 + i * 10, $"Isle {i}", now - Day, i, continent: $"Sea {i}", place: 1)).ToArray(),
                },
            };
        return JsonSerializer.Serialize(list);
    }

    /// <summary>What the players' own zone says of itself.</summary>
    public static string Status(uint now) => JsonSerializer.Serialize(Zone(31, "Harbour", now - Day, 1, recommended: true));

    /// <summary>Opens in Unix seconds; the place is the one inside its continent, where it isn't the order in the list.</summary>
    static object Zone(int id, string name, long opens, int order, bool recommended = false, bool maintained = false, bool isNew = false,
        string continent = "Coast", int? place = null) => new
    {
        platzone = id.ToString(), gamezone = id.ToString(), name, status = "0", is_protect = maintained ? "1" : "0", server_mark = isNew ? "0001" : "0000",
        is_recommend = recommended ? "1" : "0", ip = "127.0.0.1", port = "20409", open_time = opens.ToString(), show_time = "1",
        continent_name = continent, idx = (place ?? order).ToString(), sort = order.ToString(),
    };
}
