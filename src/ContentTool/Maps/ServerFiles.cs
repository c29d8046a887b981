using System.Globalization;
using System.Text;
using Client;

namespace ContentTool;

/// <summary>What the practice server reads: its own tables as they stand, and of the client's items what both have to agree on.</summary>
static class ServerFiles
{
    public const string Folder = "server/";
    const string Equipment = "1";

    static readonly (string Field, string Name)[] shared =
    [
        ("id", "id"), ("name", "name"), ("maxNum", "stack"), ("needJob", "jobs"), ("needLevel", "level"), ("propType", "type"), ("qualityLv", "quality"), ("rankLv", "rank"),
        ("selPrice", "sells"),
    ];

    static readonly string[] worn = ["damage", "defence", "mxhp"];

    public static void Build(BuildContext build)
    {
        foreach (string file in build.Sources.Files("server", ".txt"))
            build.WriteFile(Folder + file["server/".Length..], File.ReadAllBytes(build.Sources.Find(file)!));
        build.WriteFile(Folder + "goods.txt", Encoding.UTF8.GetBytes(Goods(build)));
        build.WriteFile(Folder + "guildLevels.txt", Encoding.UTF8.GetBytes(string.Concat(TableText.Rows(build, "GuildLevelBase_c")
            .Select(row => $"level={row.Find("level")} most={row.Find("maxUserNum")} price={row.Find("upLevelNeedMoney")}\n"))));
    }

    static string Goods(BuildContext build)
    {
        var attributes = TableText.Rows(build, "Property_c").ToDictionary(row => $"{row.Find("type")}_{row.Find("id")}");
        var packages = Packages(build);
        var lines = new StringBuilder();
        foreach (var item in TableText.Rows(build, "ObjBase_c"))
        {
            foreach (var (field, name) in shared)
                if (item.Find(field) is { Length: > 0 } value) lines.Append(CultureInfo.InvariantCulture, $"{name}=\"{value}\" ");
            if (item.Find("propType") == Equipment) lines.Append(CultureInfo.InvariantCulture, $"place={item.Find("pos")} ");
            if (attributes.GetValueOrDefault(item.Find("attrKey") ?? "") is { } gains)
                foreach (string gain in worn)
                    if (gains.Find(gain) is { } value) lines.Append(CultureInfo.InvariantCulture, $"{gain}={value} ");
            if (packages.GetValueOrDefault(item.Find("id") ?? "") is { } choice) lines.Append(CultureInfo.InvariantCulture, $"choose=\"{choice}\" ");
            lines.Append('\n');
        }
        return lines.ToString();
    }

    /// <summary>What each package offers, as "1001x3 1002x1".</summary>
    static Dictionary<string, string> Packages(BuildContext build)
    {
        const string source = "config/packages.xml";
        if (build.Sources.Find(source) == null) return [];
        return ConfigXml.ParseRoot(build.Sources.Read(source), "Config").Children("selectItem").SelectMany(section => section.Elements())
            .ToDictionary(package => package.GetAttribute("id"),
                package => string.Join(' ', package.Elements().Select(item => $"{item.GetAttribute("id")}x{item.GetAttribute("num")}")));
    }
}
