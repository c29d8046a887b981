/*
 * Reads and writes the list of a release's files in two forms, binary for the game and text with
 * one line per file. Both readers start with Clear and pass each item through Add, which fills
 * items, itemList and the package tables together; updateItem and reset touch only part of these.
 * Reading and writing an item must keep the same field order, as the binary form holds no field
 * names. LoadLevelFile is separate and stores just the player's level.
 */
namespace Client;

public struct VersionFileHeader
{
    /// <summary>The format mark.</summary>
    public uint version;
    /// <summary>
    /// Follows items.Count after each read, updateItem and reset; serialize writes items.Count
    /// itself and doesn't use this.
    /// </summary>
    public uint count;
}

/// <summary>One file of a release.</summary>
public sealed class GameVersionFileItem
{
    public string filename = "";
    public string crc = "";
    public ulong filesize;
    public byte packageId = 1;
    /// <summary>The role level from which a login needs the file's package.</summary>
    public ushort level;

    public void serialize(BinaryWriter bw)
    {
        bw.Write(filename);
        bw.Write(crc);
        bw.Write(filesize);
        bw.Write(packageId);
        bw.Write(level);
    }

    /// <summary>
    /// Reads the fields in the order in which serialize writes them.
    /// </summary>
    public void unSerialize(BinaryReader br, uint mark)
    {
        filename = br.ReadString();
        crc = br.ReadString();
        filesize = br.ReadUInt64();
        // Package 0 counts as package 1.
        packageId = Math.Max(br.ReadByte(), (byte)1);
        // The older format has no level. Reading one there would take two bytes of the next item
        // and shift all that follow.
        level = mark >= AppConst.VERSION_FILE_FORMAT_MARK_1 ? br.ReadUInt16() : (ushort)0;
    }

    public void serializeTxt(TextWriter writer) => writer.WriteLine($"{filename},{crc},{filesize},{packageId},{level}");

    public void unSerialize(string line)
    {
        var fields = line.Split(',');
        // A comma inside a name is refused as well, since it makes a sixth field.
        // "a.lua,ab12,2048,0,5" gives package 1 and level 5.
        if (fields.Length != 5) throw new FormatException("no line of a version file: " + line);
        filename = fields[0];
        crc = fields[1];
        filesize = ulong.Parse(fields[2]);
        packageId = Math.Max(byte.Parse(fields[3]), (byte)1);
        level = ushort.Parse(fields[4]);
    }

    public void copyFrom(GameVersionFileItem item)
    {
        filename = item.filename;
        crc = item.crc;
        filesize = item.filesize;
        packageId = item.packageId;
        level = item.level;
    }
}

/// <summary>All files of a release with their checksums, sizes and packages: what a server offers, or what this device has.</summary>
public sealed class GameVersionFile
{
    public const string VERSION_FILE = "wexoVersion.ver";
    /// <summary>Its presence has the delivered content copied again.</summary>
    public const string VERSION_FILE_FIRST = "wexoVersionFirst.ver";
    public const string APP_VERSION_FILE = "wexoZppVersion.txt";

    public VersionFileHeader header;
    public readonly OrderedDictionary<string, GameVersionFileItem> items = [];
    /// <summary>The names in the order of the file that was read.</summary>
    public readonly List<string> itemList = [];

    /// <summary>
    /// For each package, the number of its files and their lowest level. Only Add fills them and
    /// only Clear empties them.
    /// </summary>
    readonly Dictionary<int, int> packageCounts = [];
    readonly Dictionary<int, int> packageMinLevel = [];

    public void readFile(string filepath) => readFromBytes(File.ReadAllBytes(filepath));

    public void readFromBytes(byte[] bytes)
    {
        using var br = new BinaryReader(new MemoryStream(bytes, false));
        unSerialize(br);
    }

    /// <summary>Anything that is no whole version file raises an error.</summary>
    public void unSerialize(BinaryReader br)
    {
        var mark = br.ReadUInt32();
        // Checked before Clear, so data with a foreign mark leaves the present items alone. An
        // error further on leaves the items read up to then, and the caller has to drop the
        // object, as CheckFirstPackageCopy does.
        if (mark != AppConst.VERSION_FILE_FORMAT_MARK && mark != AppConst.VERSION_FILE_FORMAT_MARK_1) throw new InvalidDataException($"no version file: mark {mark}");
        var count = br.ReadUInt32();
        Clear();
        for (uint i = 0; i < count; i++)
        {
            var item = new GameVersionFileItem();
            item.unSerialize(br, mark);
            Add(item);
        }
        header = new VersionFileHeader { version = mark, count = count };
    }

    void Clear()
    {
        reset();
        packageCounts.Clear();
        packageMinLevel.Clear();
    }

    void Add(GameVersionFileItem item)
    {
        // Comes first, so that a name listed twice isn't counted in the package tables.
        if (!items.TryAdd(item.filename, item)) throw new InvalidDataException("listed twice: " + item.filename);
        itemList.Add(item.filename);
        packageCounts[item.packageId] = packageCounts.GetValueOrDefault(item.packageId) + 1;
        // The default lets the first file set the level. Files of levels 10 and 3 leave the
        // package at 3, so getPackageAsLevel includes it from level 3 on.
        packageMinLevel[item.packageId] = Math.Min(packageMinLevel.GetValueOrDefault(item.packageId, int.MaxValue), item.level);
    }

    /// <summary>Ordered by package, then by level.</summary>
    public void serialize(BinaryWriter bw)
    {
        // Items are written with their level, so the mark must be the newer one, even if the list
        // was read in the older format.
        bw.Write(AppConst.VERSION_FILE_FORMAT_MARK_1);
        bw.Write((uint)items.Count);
        // The sort is stable: files with the same package and level keep their order in items.
        foreach (var item in items.Values.OrderBy(item => item.packageId).ThenBy(item => item.level)) item.serialize(bw);
    }

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var bw = new BinaryWriter(stream);
        serialize(bw);
        return stream.ToArray();
    }

    public void saveToLocalFile(string filepath)
    {
        GameFileUtil.writeBytesToLocalWithPath(ToBytes(), filepath);
        Util.Log("ok:替换本地wexoversion.ver" + filepath);
    }

    /// <summary>One line for each file: name, checksum, size, package, level.</summary>
    public void readTxtFile(string filepath)
    {
        Clear();
        // An empty line has one field instead of five and raises an error.
        foreach (var line in File.ReadLines(filepath))
        {
            var item = new GameVersionFileItem();
            item.unSerialize(line);
            Add(item);
        }
        // The text form carries no count, so it is taken from the items.
        header.count = (uint)items.Count;
    }

    public void serializeTxt(TextWriter writer)
    {
        foreach (var item in items.Values) item.serializeTxt(writer);
    }

    public void saveToLocalTxtFile(string filepath)
    {
        var text = new StringWriter();
        serializeTxt(text);
        GameFileUtil.writeTextToPath(text.ToString(), filepath);
    }

    /// <summary>
    /// Null for a name that isn't listed.
    /// </summary>
    public GameVersionFileItem? getItem(string filename) => items.GetValueOrDefault(filename);
    public int getItemNum(int packageId) => packageCounts.GetValueOrDefault(packageId);

    /// <summary>The packages that a role of this level needs at its login.</summary>
    public HashSet<int> getPackageAsLevel(uint level) => [.. packageMinLevel.Where(p => p.Value <= level).Select(p => p.Key)];

    /// <summary>Adds or replaces a file.</summary>
    public void updateItem(GameVersionFileItem item)
    {
        // A replaced file keeps its place in items. itemList and the package tables stay as they
        // were read.
        items[item.filename] = item;
        header.count = (uint)items.Count;
    }

    /// <summary>Forgets the files; what is known of the packages stays.</summary>
    public void reset()
    {
        items.Clear();
        itemList.Clear();
        header.count = 0;
    }

    public List<GameVersionFileItem> getItemMaxLikeliHood(string fragment)
    {
        fragment = fragment.ToLowerInvariant();
        return [.. items.Values.Where(item => item.filename.Contains(fragment))];
    }

    public void print()
    {
        foreach (var item in items.Values) Util.Log(item.filename + item.packageId);
    }
}

/// <summary>The own player's level at the last change, from which the next launch knows the packages that it needs.</summary>
public sealed class LoadLevelFile
{
    const int Version = 1;

    public uint roleLevel;

    public void readFile(string filepath)
    {
        using var br = new BinaryReader(new MemoryStream(File.ReadAllBytes(filepath)));
        // Skips the version and the zero that writeFile puts before the level, four bytes each. A
        // file shorter than twelve bytes raises an error.
        br.ReadUInt64();
        roleLevel = br.ReadUInt32();
    }

    public void writeFile(string filepath, uint level)
    {
        using var stream = new MemoryStream();
        using var bw = new BinaryWriter(stream);
        bw.Write(Version);
        bw.Write(0u);
        bw.Write(level);
        GameFileUtil.writeBytesToLocalWithPath(stream.ToArray(), filepath);
    }
}
