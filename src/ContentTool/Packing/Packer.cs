using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>Packs the project files into bundles and lays out the release, the first package and the activity files.</summary>
static class Packer
{
    const string Manifest = "allPackage", Release = "web/content/", FirstPackage = "app/Android/firstPackage/", Activity = "web/activity/";

    public static void Pack(BuildContext build)
    {
        var bundles = new SortedDictionary<string, BundleWriter>(StringComparer.Ordinal);
        var needs = new Dictionary<string, SortedSet<string>>();
        string root = build.PathOf("Assets");
        var files = Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(f => "Assets/" + Path.GetRelativePath(root, f).Replace('\\', '/')).Where(f => !f.EndsWith(".set", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).ToList();
        foreach (string file in files)
        {
            string bundle = BundleNames.Of(file);
            if (!bundles.TryGetValue(bundle, out var writer)) bundles[bundle] = writer = new();
            byte[] bytes = File.ReadAllBytes(build.PathOf(file));
            if (file.EndsWith(".scene", StringComparison.Ordinal)) writer.AddScene(file, Encoding.UTF8.GetString(bytes));
            else writer.Add(file, bytes, Settings(build.PathOf(file)));
            if (!References.MayHold(file)) continue;
            if (!needs.TryGetValue(bundle, out var others)) needs[bundle] = others = new(StringComparer.Ordinal);
            foreach (string reference in References.In(Encoding.UTF8.GetString(bytes)))
                if (BundleNames.Of(reference) is var other && other != bundle) others.Add(other);
        }

        var list = new BundleWriter();
        list.Add("AssetBundleManifest.manifest", BundleManifest.Write(bundles.Keys.Select(b => (b, (IEnumerable<string>?)needs.GetValueOrDefault(b) ?? []))));
        bundles.Add(Manifest, list);

        var packages = Packages(build);
        var release = new GameVersionFile();
        foreach (var (name, writer) in bundles)
        {
            byte[] bytes = writer.ToBytes();
            var (package, level) = packages.First(p => p.Pattern.IsMatch(name)).Place;
            release.updateItem(new() { filename = name, crc = Checksum(bytes), filesize = (ulong)bytes.Length, packageId = package, level = level });
            build.WriteFile(Release + name, bytes);
            if (package == 1) build.WriteFile(FirstPackage + name, bytes);
        }
        Versions(build, Release, release);
        var first = new GameVersionFile();
        foreach (var file in release.items.Values)
            if (file.packageId == 1) first.updateItem(file);
        Versions(build, FirstPackage, first);
        Activities(build);
    }

    static (string, string)[] Settings(string file) => !File.Exists(file + ".set") ? []
        : [.. File.ReadAllLines(file + ".set").Select(line => line.Split('=', 2)).Where(pair => pair.Length == 2).Select(pair => (pair[0], pair[1]))];

    static string Checksum(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    static void Versions(BuildContext build, string folder, GameVersionFile files)
    {
        byte[] version = files.ToBytes();
        build.WriteFile(folder + GameVersionFile.VERSION_FILE, version);
        // The first package stands for the release that it was cut from, so a first start has nothing to download.
        byte[] whole = folder == Release ? version : File.ReadAllBytes(build.PathOf(Release + GameVersionFile.VERSION_FILE));
        build.WriteFile(folder + GameVersionFile.APP_VERSION_FILE, Encoding.UTF8.GetBytes($"practice;0;{Checksum(whole)};{build.Options.Release}"));
    }

    /// <summary>Lines of "pattern package level"; the first that fits counts, and all else belongs to package 1.</summary>
    static List<(Regex Pattern, (byte, ushort) Place)> Packages(BuildContext build)
    {
        var packages = new List<(Regex, (byte, ushort))>();
        if (build.Sources.Find("packages.txt") != null)
        {
            foreach (var row in TableText.Read(build.Sources.Read("packages.txt"), "packages.txt"))
            {
                if (row.Words is not [var pattern, var package, var level] || !byte.TryParse(package, out byte id) || !ushort.TryParse(level, out ushort from))
                    throw row.Wrong("a package line is a pattern, a package and a level");
                packages.Add((new("^" + Regex.Escape(pattern).Replace("\\*", ".*") + "$", RegexOptions.IgnoreCase), (id, from)));
            }
        }
        packages.Add((new(""), (1, 1)));
        return packages;
    }

    static void Activities(BuildContext build)
    {
        var checksums = new List<string>();
        foreach (string name in new[] { "ActivePackage.lua", "newActive.lua" })
        {
            string text = build.Sources.Find("activity/" + name) == null ? "-- nothing runs\n" : build.Sources.Read("activity/" + name);
            byte[] bytes = Encoding.UTF8.GetBytes(text);
            checksums.Add(Checksum(bytes));
            build.WriteFile(Activity + name, bytes);
        }
        build.WriteFile(Activity + "activeVer.txt", Encoding.UTF8.GetBytes($"{build.Options.Release};{checksums[0]};{checksums[1]}"));
    }
}
