using Practice;

namespace ContentTool;

/// <summary>The tables that only the server needs, each row of which has to be as the one list of their fields says.</summary>
static class ServerSource
{
    const string Folder = "server/", Extension = ".txt";

    public static IEnumerable<string> Names(BuildContext build) => build.Sources.Files("server", Extension).Select(file => file[Folder.Length..^Extension.Length]);

    /// <summary>None where there is no such file. What is wrong with a row is reported when its file is read first.</summary>
    public static IReadOnlyList<SourceRow> Rows(BuildContext build, string name)
    {
        if (build.ServerRows.TryGetValue(name, out var known)) return known;
        string file = Folder + name + Extension;
        List<SourceRow> rows = [];
        build.ServerRows[name] = rows;
        if (build.Sources.Find(file) == null) return rows;
        if (!ServerFields.Knows(name))
        {
            build.Error($"{file}: src/Practice/World/{nameof(ServerFields)}.cs has to say first what such a file holds");
            return rows;
        }
        build.Try(file, () =>
        {
            var keys = new HashSet<string>();
            foreach (var row in build.Rows(file))
            {
                rows.Add(row);
                foreach (string mistake in ServerFields.Mistakes(name, row.Words, [.. row.Names], field => row.Find(field) ?? "", keys)) build.Error(row.Wrong(mistake).Message);
            }
        });
        return rows;
    }
}
