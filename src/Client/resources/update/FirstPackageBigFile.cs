namespace Client;

/// <summary>Many files in one: a mark and the count, then name, length and data of each. The tools that prepare a delivery use it.</summary>
public static class FirstPackageBigFile
{
    const uint Magic = 1;
    /// <summary>Stands in every folder that was unpacked here, so that only such a folder is emptied.</summary>
    const string Mark = ".unmerged";

    public static void buildfile(string dstfilepath, IReadOnlyList<string> files)
    {
        using var bw = new BinaryWriter(File.Create(dstfilepath));
        bw.Write(Magic);
        bw.Write((uint)files.Count);
        foreach (var file in files)
        {
            var data = File.ReadAllBytes(file);
            bw.Write(Path.GetFileName(file));
            bw.Write(data.Length);
            bw.Write(data);
        }
    }

    public static void unMergeFile(string filetounmerge, string dstpath)
    {
        if (Directory.Exists(dstpath))
        {
            var old = Directory.GetFiles(dstpath, "*", SearchOption.AllDirectories);
            if (old.Length > 0 && !File.Exists(Path.Combine(dstpath, Mark))) throw new IOException($"{dstpath} holds files of somebody else.");
            foreach (var file in old) File.Delete(file);
        }
        using var br = new BinaryReader(File.OpenRead(filetounmerge));
        unMergeFileWithBinaryReader(br, dstpath);
        File.WriteAllText(Path.Combine(dstpath, Mark), "");
    }

    public static void unMergeFileWithBytes(byte[] datas, string dstpath)
    {
        using var br = new BinaryReader(new MemoryStream(datas));
        unMergeFileWithBinaryReader(br, dstpath);
    }

    public static void unMergeFileWithBinaryReader(BinaryReader brIn, string dstPathIn)
    {
        brIn.ReadUInt32();
        var count = brIn.ReadUInt32();
        Directory.CreateDirectory(dstPathIn);
        for (uint i = 0; i < count; i++)
        {
            var name = brIn.ReadString();
            var length = brIn.ReadInt32();
            // A name is one without folders.
            if (name.Length == 0 || name is "." or ".." || name.IndexOfAny(['/', '\\', ':', '\0']) >= 0) throw new InvalidDataException($"\"{name}\" is no file name.");
            if (length < 0 || length > brIn.BaseStream.Length - brIn.BaseStream.Position) throw new EndOfStreamException($"{name} is cut off.");
            File.WriteAllBytes(Path.Combine(dstPathIn, name), brIn.ReadBytes(length));
        }
    }
}
