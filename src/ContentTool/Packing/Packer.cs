/*
 * Turns everything under Assets into bundles and writes the lists by which a client can tell which
 * files it needs. Pack groups the files by bundle name, and for each group either keeps the bundle
 * of an earlier run or has Make read the files and Save write them. A record in kept/bundles
 * carries the marks from one run to the next. Only when all bundles are there can the manifest be
 * written, since it lists their needs, and after it the version files, which hold the checksums.
 */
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

    /// <summary>A bundle with all that the lists say about it, and the marks by which it is known to be up to date.</summary>
    sealed record Packed(string Name, string MadeOf, string Stamp, string Checksum, ulong Size, string Needs)
    {
        /// <summary>
        /// Takes exactly the six fields that ToString writes, in the same order; change both
        /// together. The exceptions thrown here are caught by Known.
        /// </summary>
        public static Packed Parse(string line) => line.Split('\t') is [var name, var madeOf, var stamp, var checksum, var size, var needs]
            ? new(name, madeOf, stamp, checksum, ulong.Parse(size), needs) : throw new FormatException("a line is cut short");

        public override string ToString() => string.Join('\t', Name, MadeOf, Stamp, Checksum, Size, Needs);
    }

    public static void Pack(BuildContext build)
    {
        // What Code.Of gives for Make goes into each bundle's MadeOf, so a change of it makes all
        // bundles anew.
        string root = build.PathOf("Assets"), record = build.PathOf("kept/bundles"), code = build.Code.Of(((Delegate)Make).Method);
        // A ".set" file is not packed itself but holds the settings of the file beside it. The
        // ordinal sort fixes the order of files within a bundle, on which both its bytes and
        // MadeOf depend.
        var contents = Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(f => "Assets/" + Path.GetRelativePath(root, f).Replace('\\', '/')).Where(f => !f.EndsWith(".set", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).GroupBy(BundleNames.Of).ToList();
        var known = Known(record);
        // The record goes before any bundle is overwritten. If the run breaks off, the next one
        // finds none and makes everything anew, instead of relying on marks that no longer fit.
        File.Delete(record);
        // Compressing takes long, and no bundle needs another one.
        var bundles = contents.AsParallel().Select(files =>
        {
            // Covers names, stamps and settings, so that adding, removing or changing a file, or
            // its ".set", gives another value.
            string madeOf = Checksum(Encoding.UTF8.GetBytes(code + string.Concat(files.Select(f => f + KeptStep.Stamp(build.PathOf(f)) + KeptStep.Stamp(build.PathOf(f) + ".set")))));
            // An old bundle is kept only if its sources are the same and the bundle on disk still
            // has the stamp noted for it; one that was deleted or altered is made again.
            return known.TryGetValue(files.Key, out var old) && old.MadeOf == madeOf && old.Stamp == KeptStep.Stamp(build.PathOf(Release + files.Key))
                ? old : Make(build, files.Key, files, madeOf);
        }).OrderBy(b => b.Name, StringComparer.Ordinal).ToList();
        File.WriteAllLines(record, bundles.Select(b => b.ToString()));

        var list = new BundleWriter();
        // Needs name assets, but the manifest wants bundles. Two textures in one bundle therefore
        // give one entry, and a bundle's mention of its own files gives none.
        list.Add("AssetBundleManifest.manifest", BundleManifest.Write(bundles.Select(b => (b.Name,
            b.Needs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(BundleNames.Of).Where(n => n != b.Name).Distinct().Order(StringComparer.Ordinal).AsEnumerable()))));
        // Added after the record is written and the list is filled, so the manifest doesn't list
        // itself and is made on every run.
        bundles.Add(Save(build, Manifest, list, "", ""));

        var packages = Packages(build);
        GameVersionFile release = new(), first = new();
        foreach (var bundle in bundles.OrderBy(b => b.Name, StringComparer.Ordinal))
        {
            // First always finds a pattern, since Packages ends with one that fits every name.
            var (package, level) = packages.First(p => p.Pattern.IsMatch(bundle.Name)).Place;
            var item = new GameVersionFileItem { filename = bundle.Name, crc = bundle.Checksum, filesize = bundle.Size, packageId = package, level = level };
            release.updateItem(item);
            string whole = build.Place(Release + bundle.Name);
            if (package != 1) continue;
            first.updateItem(item);
            // A copy has the time of its original.
            string copy = build.Place(FirstPackage + bundle.Name);
            if (KeptStep.Stamp(copy) != KeptStep.Stamp(whole)) File.Copy(whole, copy, true);
        }
        // The release has to come first: the first package's version text reads the version file
        // that this call writes.
        Versions(build, Release, release);
        Versions(build, FirstPackage, first);
        Activities(build);
    }

    static Packed Make(BuildContext build, string name, IEnumerable<string> files, string madeOf)
    {
        var writer = new BundleWriter();
        var needs = new SortedSet<string>(StringComparer.Ordinal);
        foreach (string file in files)
        {
            byte[] bytes = File.ReadAllBytes(build.PathOf(file));
            if (file.EndsWith(".scene", StringComparison.Ordinal)) writer.AddScene(file, Encoding.UTF8.GetString(bytes));
            else writer.Add(file, bytes, Settings(build.PathOf(file)));
            // The needs are collected while the files are read, and kept in the record, so that a
            // bundle which isn't remade still has them for the manifest.
            if (References.MayHold(file)) needs.UnionWith(References.In(Encoding.UTF8.GetString(bytes)));
        }
        return Save(build, name, writer, madeOf, string.Join(' ', needs));
    }

    static Packed Save(BuildContext build, string name, BundleWriter writer, string madeOf, string needs)
    {
        byte[] bytes = writer.ToBytes();
        string file = build.PathOf(Release + name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        // The stamp is taken after writing, as it has to match the finished file on the next run.
        return new(name, madeOf, KeptStep.Stamp(file), Checksum(bytes), (ulong)bytes.Length, needs);
    }

    static Dictionary<string, Packed> Known(string record)
    {
        try
        {
            return File.Exists(record) ? File.ReadLines(record).Select(Packed.Parse).ToDictionary(b => b.Name) : [];
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            // A record that was cut short means as much as none.
            return [];
        }
    }

    /// <summary>
    /// Only the first "=" divides, so "a=b=c" sets a to "b=c". Lines without one are passed over.
    /// </summary>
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
        // The empty pattern fits every name, so it must stay last.
        packages.Add((new(""), (1, 1)));
        return packages;
    }

    static void Activities(BuildContext build)
    {
        var checksums = new List<string>();
        // The order counts: activeVer.txt lists the two checksums by position. A missing source
        // still gives a file, with nothing but a Lua comment in it.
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
