using System.Security.Cryptography;

namespace Client;

/// <summary>Holds what the content server has, what this device has, and what is still to be downloaded after the login.</summary>
public sealed class DownloadManager
{
    const string LOADLEVELFILE = "loadlevel.data";

    static DownloadManager? sDownloadMgr;

    public readonly List<string> needDownloadFileList = [];
    public GameVersionFile serverVersionFile = new();
    public GameVersionFile clientVersionFile = new();
    /// <summary>Files whose delivered copy is the version of this device.</summary>
    public readonly HashSet<string> itemsInFirstPackage = [];
    /// <summary>Where the content server keeps the files.</summary>
    public string updateServerAdrr = "";
    /// <summary>The role level that decides which packages a login needs.</summary>
    public uint loadlevel = 1;

    public static DownloadManager getInstance() => sDownloadMgr ??= new DownloadManager();

    /// <summary>An installed file turned out to be damaged since the last entry of the login.</summary>
    public bool FoundDamage { get; set; }

    static string clientVersionFilePath => GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE);

    /// <summary>Takes over the list that the update check left.</summary>
    public void init()
    {
        var data = DataManager.getInstance();
        needDownloadFileList.Clear();
        needDownloadFileList.AddRange(data.downloadFileList);
        data.downloadFileList.Clear();
        data.totalNeedDownloadColunt = 0;
    }

    public string getServerFilePath(string filename) => updateServerAdrr + "/" + filename;

    /// <summary>The address of a file, which changes with its content.</summary>
    public string GetServerFileUrl(string filename) => $"{getServerFilePath(filename)}?v={getServerFileCrc(filename)}";

    /// <summary>False without data. A file that can't be read raises an error and changes nothing.</summary>
    public bool ParseVersionFile(byte[]? bytes, bool client)
    {
        if (bytes is not { Length: > 0 }) return false;
        var read = new GameVersionFile();
        read.readFromBytes(bytes);
        if (client) clientVersionFile = read;
        else serverVersionFile = read;
        return true;
    }

    public void readClientVersionFile(string filepath)
    {
        var read = new GameVersionFile();
        read.readFile(filepath);
        clientVersionFile = read;
    }

    /// <summary>
    /// Without a single file there is nothing to remember: the next launch copies the delivered content. What isn't written
    /// is downloaded again by the next check.
    /// </summary>
    public bool writeClientVersionFile() => clientVersionFile.items.Count == 0
        || Storage.TryWrite(GameVersionFile.VERSION_FILE, () => clientVersionFile.saveToLocalFile(clientVersionFilePath));

    public void resetClientVersionFile() => clientVersionFile.reset();
    public void printServerVersion() => serverVersionFile.print();

    /// <summary>
    /// Lists what differs, in the order of the server's file: the files of the packages that the login needs, and the others
    /// by package. Every file is registered with its package.
    /// </summary>
    public void CompareVersion(List<string> loginDiffFiles, Dictionary<int, List<string>> noLoginDiffFiles, HashSet<int> needLoadPackagesInLogin)
    {
        var packages = SubPackageManager.getInstance();
        packages.clearAllRegisterAbs();
        loginDiffFiles.Clear();
        noLoginDiffFiles.Clear();
        foreach (var name in serverVersionFile.itemList)
        {
            if (name.Contains(".zip") || !IsInsideContent(name) || serverVersionFile.getItem(name) is not { } item) continue;
            var differs = clientVersionFile.getItem(name)?.crc != item.crc;
            if (differs)
                if (needLoadPackagesInLogin.Contains(item.packageId)) loginDiffFiles.Add(name);
                else if (noLoginDiffFiles.TryGetValue(item.packageId, out var files)) files.Add(name);
                else noLoginDiffFiles.Add(item.packageId, [name]);
            packages.registerAb(item.packageId, name, item.filesize, !differs);
        }
    }

    /// <summary>
    /// What a later release changes: files that the login needs, and further packages. What is still to be downloaded of the
    /// known release is no change.
    /// </summary>
    public (int Files, int Packages) ChangesIn(GameVersionFile release)
    {
        readRoleLevelSaveFile();
        var login = release.getPackageAsLevel(loadlevel);
        var changed = release.items.Values.Where(item => !item.filename.Contains(".zip") && item.crc != KnownCrc(item.filename))
            .ToLookup(item => login.Contains(item.packageId));
        return (changed[true].Count(), changed[false].Select(item => item.packageId).Distinct().Count());

        string? KnownCrc(string name) => (serverVersionFile.getItem(name) ?? clientVersionFile.getItem(name))?.crc;
    }

    /// <summary>A version file may name anything; only what lies in the content's own folder is touched.</summary>
    public static bool IsInsideContent(string name)
    {
        if (Storage.TryPathOf(StorageRoot.Persistent, name, out _)) return true;
        EngineLog.Error($"the version file names a file outside the content: {name}");
        return false;
    }

    /// <summary>Without a content server, what the device has is all there is.</summary>
    public void registerClientAb()
    {
        var packages = SubPackageManager.getInstance();
        packages.clearAllRegisterAbs();
        foreach (var item in clientVersionFile.items.Values) packages.registerAb(item.packageId, item.filename, item.filesize, true);
    }

    /// <summary>Why an answer is not the file that the server's version file describes; null when it is.</summary>
    public string? FaultOf(HttpGet answer, string fileName)
    {
        if (answer.NetworkError || answer.StatusError) return answer.Error ?? "HTTP status " + answer.Status;
        if (serverVersionFile.getItem(fileName) is not { } item) return "not in the version file";
        if ((ulong)answer.Received != item.filesize) return $"{answer.Received} bytes instead of {item.filesize}";
        return null;
    }

    public static string ChecksumOf(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(MD5.HashData(data));

    public void ReplaceLocalRes(string fileName, ReadOnlySpan<byte> data)
    {
        var path = GameFileUtil.getPersistFilePath(fileName);
        GameFileUtil.writeBytesToLocalWithPath(data, path);
        if (!GameFileUtil.isFileExist(path)) Util.LogError("不存在:" + path);
    }

    /// <summary>The device has the server's version of this file now.</summary>
    public void updateClientVersionFileItem(string fileName)
    {
        if (serverVersionFile.getItem(fileName) is { } item) clientVersionFile.updateItem(item);
        else Util.LogErrorFormat("文件{0}居然在sever的version中找不到", fileName);
    }

    /// <summary>Deletes a file and its checksum, so that the next comparison downloads it again.</summary>
    public void clearClientCrcFileItem(string fileName)
    {
        if (serverVersionFile.getItem(fileName) is not { } item)
        {
            Util.LogErrorFormat("文件{0}居然在sever的version中找不到", fileName);
            return;
        }
        ForgetChecksum(item);
        writeClientVersionFile();
        if (Storage.TryPathOf(StorageRoot.Persistent, fileName, out var path)) GameFileUtil.DeleteFile(path);
    }

    /// <summary>
    /// Something of this file can't be read. If it isn't what was installed, the next check downloads it again.
    /// </summary>
    public void Doubt(string path)
    {
        var fileName = Path.GetRelativePath(Storage.PersistentPath, path).Replace('\\', '/');
        if (clientVersionFile.getItem(fileName) is not { crc.Length: > 0 } item) return;
        try
        {
            if (File.Exists(path) && ChecksumOf(File.ReadAllBytes(path)) == item.crc) return;
        }
        catch (IOException)
        {
            // Another program may hold it for a moment: that is no damage.
            return;
        }
        Util.LogError(fileName + " is damaged; the next check downloads it again");
        FoundDamage = true;
        clearClientCrcFileItem(fileName);
    }

    /// <summary>
    /// Before a download replaces files: from now on the device's record doesn't vouch for them, so a stop in the middle can't
    /// leave new content under an old checksum. False when the record can't be written: then the files must stay as they are.
    /// </summary>
    public bool ForgetChecksums(IEnumerable<string> names)
    {
        var old = names.Select(clientVersionFile.getItem).OfType<GameVersionFileItem>().Where(item => item.crc.Length > 0).ToList();
        old.ForEach(ForgetChecksum);
        return old.Count == 0 || writeClientVersionFile();
    }

    // In a copy: the two version files share their records.
    void ForgetChecksum(GameVersionFileItem item)
    {
        var forgotten = new GameVersionFileItem();
        forgotten.copyFrom(item);
        forgotten.crc = "";
        clientVersionFile.updateItem(forgotten);
    }

    public ulong getServerFileSize(string filename)
    {
        if (serverVersionFile.getItem(filename) is { } item) return item.filesize;
        Util.LogError(filename + "no serveritem");
        return 1;
    }

    public string getServerFileCrc(string filename) => serverVersionFile.getItem(filename)?.crc ?? "";
    public int getServerItemNum(int packageId) => serverVersionFile.getItemNum(packageId);
    public HashSet<int> getPackageAsLevelInServerVersionFile(uint level) => serverVersionFile.getPackageAsLevel(level);

    public void checkFirstPackageItems(GameVersionFile versionfileInfs)
    {
        itemsInFirstPackage.Clear();
        foreach (var item in versionfileInfs.items.Values)
            if (clientVersionFile.getItem(item.filename)?.crc == item.crc) itemsInFirstPackage.Add(item.filename);
    }

    public bool isInFirstPackage(string abname) => itemsInFirstPackage.Contains(abname);

    public void readRoleLevelSaveFile()
    {
        loadlevel = 1;
        if (!GameFileUtil.isFileExistInPersist(LOADLEVELFILE)) return;
        try
        {
            var file = new LoadLevelFile();
            file.readFile(GameFileUtil.getPersistFilePath(LOADLEVELFILE));
            loadlevel = file.roleLevel;
        }
        catch (IOException e)
        {
            Util.LogWarning(LOADLEVELFILE + ": " + e.Message);
        }
    }

    public void saveLoadLevelFile(uint level)
    {
        loadlevel = level;
        // The next level or entry writes it anew.
        Storage.TryWrite(LOADLEVELFILE, () => new LoadLevelFile().writeFile(GameFileUtil.getPersistFilePath(LOADLEVELFILE), level));
    }

    /// <summary>Lists the files whose names contain the text; with type 2 they are also deleted, to be downloaded again.</summary>
    public string doItemMaxLikelihood(string filename, int type)
    {
        var found = serverVersionFile.getItemMaxLikeliHood(filename);
        var line = string.Concat(found.Select(item => $"{item.filename} {item.crc} {item.packageId}"));
        if (type != 2) return line;
        foreach (var item in found) clearClientCrcFileItem(item.filename);
        return "del " + line;
    }
}
