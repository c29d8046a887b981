using System.Text;

namespace ContentTool;

/// <summary>One file of a release, as the version file lists it.</summary>
sealed record ReleaseFile(string Name, string Checksum, long Size, byte Package, ushort Level);

/// <summary>The list of a release's files that the client compares with its own.</summary>
static class VersionFile
{
    const int Mark = 10001;
    public const string Name = "wexoVersion.ver", ProgramName = "wexoZppVersion.txt";

    public static byte[] Write(IReadOnlyCollection<ReleaseFile> files)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(files.Count);
        foreach (var file in files.OrderBy(f => f.Package).ThenBy(f => f.Level))
        {
            writer.Write(file.Name);
            writer.Write(file.Checksum);
            writer.Write((ulong)file.Size);
            writer.Write(file.Package);
            writer.Write(file.Level);
        }
        return bytes.ToArray();
    }
}
