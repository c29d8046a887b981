/*
 * BeginRecord reads the earlier records, then listens for loaded bundles; onABLoaded passes them
 * to pushItem, which keeps the lowest level per path, and a change is sent to the collector. The
 * recording ends when the uploader component is destroyed, and endRecord writes records and level
 * ranges to one XML file. Propose reads that file back, sorts the bundles into packages by level
 * and writes a second file. Both dictionaries are shared static state, and loading the file
 * replaces their contents.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Client;

/// <param name="loadtime">Seconds since the start; 0 for what was read from the file.</param>
public readonly record struct PackageRecordItem(float loadtime, uint roleLevel, string username);

/// <summary>
/// A tool for the division into packages: remembers for every bundle the lowest role level at which it was loaded, and
/// proposes from that, and from the level range of each package, what belongs where.
/// </summary>
public static class SubPackageRecord
{
    const string FromFile = "record";

    static readonly OrderedDictionary<string, PackageRecordItem> recordedItems = [];
    /// <summary>
    /// Level range by package number, both ends included. The order of entry matters where ranges
    /// overlap, as the first match wins.
    /// </summary>
    static readonly OrderedDictionary<uint, (uint Lowest, uint Highest)> subPackageToLevelProfiles = [];
    static RecordPackageUploader? recordPackageUploader;

    /// <summary>Goes on with the earlier records; what is loaded from now on is recorded and sent to the collector.</summary>
    public static void BeginRecord()
    {
        if (recordPackageUploader.Alive()) return;
        EngineConfig.recordAbLoad = true;
        // Has to come before the listener is added, because loading clears the records in memory.
        if (File.Exists(getPackRecordXml())) loadFromRecordXml();
        recordPackageUploader = AppConst.getGameManagerNode().AddComponent<RecordPackageUploader>();
        EventManager.getInstance().Add(LoadEvent.ABLoadEvent, onABLoaded);
    }

    public static void endRecord()
    {
        // Tested for null and not with Alive, since the call comes while the component is being
        // destroyed. Clearing the field first makes a second call return without saving.
        if (recordPackageUploader is null) return;
        recordPackageUploader = null;
        EngineConfig.recordAbLoad = false;
        EventManager.getInstance().Rem(LoadEvent.ABLoadEvent, onABLoaded);
        // Only when the file gave no ranges; those already there are kept.
        if (subPackageToLevelProfiles.Count == 0) TakeRangesOfRelease();
        SaveToRecordXml();
    }

    /// <summary>They hold until somebody changes them in the file.</summary>
    static void TakeRangesOfRelease()
    {
        // A package starts at the lowest level among its files and ends just below the next higher
        // start. Starts of 1, 50 and 120 give 1-49, 50-119 and 120-999; the last end comes from
        // the 1000 that stands in when no higher start exists.
        var lowest = DownloadManager.getInstance().serverVersionFile.items.Values.GroupBy(item => item.packageId)
            .ToDictionary(package => package.Key, package => package.Min(item => (uint)item.level));
        foreach (var (id, level) in lowest)
        {
            var next = lowest.Values.Where(other => other > level).DefaultIfEmpty(1000u).Min();
            subPackageToLevelProfiles.Add(id, (level, next - 1));
        }
    }

    /// <summary>Writes the proposal from all that was recorded; false when that is nothing.</summary>
    public static bool Propose()
    {
        if (!File.Exists(getPackRecordXml())) return false;
        // The file is the source here: what memory held before is dropped.
        loadFromRecordXml();
        savetoResourcePackageAutoXml(subPackageItems(null));
        return true;
    }

    public static bool onABLoaded(string eventName, object? data)
    {
        if (data is not string path) return true;
        uint level = getMyRoleLevel();
        // For one bundle loaded at levels 30, 45 and 12, the first and third loads are sent; 45 is
        // no improvement on 30.
        if (pushItem(path, level, GameTime.Now, AppConst.UserId, false)) recordPackageUploader.OrNull()?.sendToHttpServer((int)level, path, AppConst.UserId);
        return true;
    }

    /// <summary>True when the bundle is new or was needed at a lower level than before.</summary>
    public static bool pushItem(string assetPath, uint rolelevel, float loadtime, string username, bool useWhenPackagedTool)
    {
        // Records read from the file pass useWhenPackagedTool as true, so they are taken in
        // whatever state the game is.
        if (!useWhenPackagedTool && AppConst.CollectResOnlyInGame && GameStateMgr.getInstance().m_gameCurState != GameSceneState.STATE_GAME) return false;
        // Done before the comparison, so a bundle in the wrong package is logged at repeated loads
        // too, not just when its record changes.
        checkLevel(assetPath, rolelevel);
        if (recordedItems.TryGetValue(assetPath, out var known) && known.roleLevel <= rolelevel) return false;
        recordedItems[assetPath] = new PackageRecordItem(loadtime, rolelevel, username);
        return true;
    }

    /// <summary>
    /// Compares the bundle's package with those the server's version file allows at this level. A
    /// mismatch is only logged; the record is made all the same.
    /// </summary>
    static void checkLevel(string assetPath, uint rolelevel)
    {
        var packages = SubPackageManager.getInstance();
        if (!packages.isInPackage(assetPath)) return;
        var allowed = DownloadManager.getInstance().getPackageAsLevelInServerVersionFile(rolelevel);
        var id = packages.getPackageId(assetPath);
        if (allowed.Contains(id)) return;
        var expected = string.Concat(allowed.Select(package => package + ","));
        Util.LogErrorFormat("错误,版本号文件显示资源{0}属于包{1}，当前的等级{2}应该是{3}", assetPath, id, rolelevel, expected);
    }

    static uint getMyRoleLevel() => SubPackageManager.getInstance().getMyRoleLevel();

    public static string getPackRecordXml() => Storage.DataPath + "/Editor/Config/packRecord.xml";
    public static string getResourcePackageAutoXmlPath() => Storage.DataPath + "/Editor/Config/resourcePackageAuto.xml";

    public static void loadFromRecordXml()
    {
        recordedItems.Clear();
        using var reader = XmlReader.Create(getPackRecordXml());
        var root = XDocument.Load(reader).Root!;
        // The ranges are replaced along with the records. Without the attribute the empty text
        // leaves none, and endRecord then takes them from the release.
        getPackageAttribute((string?)root.Attribute("packages") ?? "");
        // If a path occurs twice, the lower level stays. Time and user are not in the file, so
        // fixed values take their place.
        foreach (var item in root.Elements("items")) pushItem((string)item.Attribute("assetpath")!, (uint)item.Attribute("rolelevel")!, 0, FromFile, true);
    }

    public static void SaveToRecordXml() => Save(getPackRecordXml(), new XElement("root", new XAttribute("packages", savePackageAttribute()),
        recordedItems.Select(item => new XElement("items", new XAttribute("rolelevel", item.Value.roleLevel), new XAttribute("assetpath", item.Key)))));

    static void Save(string path, XElement root)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        new XDocument(root).Save(path);
    }

    /// <summary>Level ranges like "1-10;11-30;"; the place in the row is the package's number.</summary>
    public static void getPackageAttribute(string packages)
    {
        subPackageToLevelProfiles.Clear();
        var parts = packages.Split(';');
        // A part that is not two numbers is skipped but still counts as a place: "1-10;;31-50;"
        // gives ranges to packages 1 and 3, and the empty end after the last semicolon gives none.
        for (var i = 0; i < parts.Length; i++)
            if (parts[i].Split('-') is [var lowest, var highest] && uint.TryParse(lowest, out var from) && int.TryParse(highest, out var to) && to >= 0)
                subPackageToLevelProfiles.Add((uint)i + 1, (from, (uint)to));
    }

    /// <summary>A package without a range keeps its place.</summary>
    public static string savePackageAttribute()
    {
        var text = new StringBuilder();
        // Without ranges the maximum is 0, the loop does not run and the text is empty. Ranges for
        // 1 and 3 give "1-10;;31-50;", which getPackageAttribute reads back to the same numbers.
        for (uint id = 1; id <= subPackageToLevelProfiles.Keys.DefaultIfEmpty().Max(); id++)
            text.Append(subPackageToLevelProfiles.ContainsKey(id) ? getLevelBySubPackageId(id) : "").Append(';');
        return text.ToString();
    }

    /// <summary>The first package whose range holds the level; 1 when none does.</summary>
    public static uint getSubPackageIdByLevel(uint level)
    {
        foreach (var (id, (lowest, highest)) in subPackageToLevelProfiles)
            if (level >= lowest && level <= highest) return id;
        return 1;
    }

    /// <summary>
    /// Throws for a package without a range, so callers that are not sure ask ContainsKey first.
    /// </summary>
    public static (uint Lowest, uint Highest) getLevelRangeBySubPackageId(uint packageId) => subPackageToLevelProfiles[packageId];

    public static string getLevelBySubPackageId(uint packageId)
    {
        var (lowest, highest) = getLevelRangeBySubPackageId(packageId);
        return $"{lowest}-{highest}";
    }

    /// <summary>Divides the recorded bundles, or those of them in <paramref name="allabs"/>, among the packages.</summary>
    public static OrderedDictionary<uint, OrderedDictionary<string, uint>> subPackageItems(HashSet<string>? allabs)
    {
        var packages = new OrderedDictionary<uint, OrderedDictionary<string, uint>>();
        foreach (var (path, item) in recordedItems)
        {
            // With null for allabs the comparison is false and no bundle is left out; an empty set
            // leaves out all of them.
            if (allabs?.Contains(path) == false) continue;
            var id = getSubPackageIdByLevel(item.roleLevel);
            if (!packages.TryGetValue(id, out var bundles)) packages.Add(id, bundles = []);
            bundles.TryAdd(path, item.roleLevel);
        }
        // Packages that received no bundle are added empty, so they still appear in the proposal.
        foreach (var id in subPackageToLevelProfiles.Keys) packages.TryAdd(id, []);
        return packages;
    }

    /// <summary>Writes the proposal for the packaging step.</summary>
    public static void savetoResourcePackageAutoXml(OrderedDictionary<uint, OrderedDictionary<string, uint>> subpackages)
    {
        Util.Log("拷贝一份最新的ab文件到allpackage目录,这里要检验xml文件里的文件项是否合法");
        var root = new XElement("root");
        foreach (var (id, bundles) in subpackages)
        {
            // Package 1 also collects levels outside the ranges and may have no range itself; its
            // level is then written empty.
            var range = subPackageToLevelProfiles.ContainsKey(id) ? getLevelBySubPackageId(id) : "";
            var package = new XElement("package", new XAttribute("id", id), new XAttribute("level", range));
            foreach (var (path, level) in bundles)
            {
                var file = PackageFileDir.osDir + "/allPackage/" + path;
                // A bundle found in neither place is logged, yet it stays in the proposal.
                if (!File.Exists(file) && !File.Exists(AssetBundleLoader.AppContentPath(path))) Util.LogErrorFormat("PacageRecord.xml里的{0} not exist", file);
                package.Add(new XElement("res", new XAttribute("path", path), new XAttribute("level", level)));
            }
            root.Add(package);
        }
        Save(getResourcePackageAutoXmlPath(), root);
    }
}
