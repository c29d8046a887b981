/*
 * Checks the start-up flags read by LoadingImg, the merged first package of FirstPackageBigFile
 * and the archives of ZipUtil. Deliver puts files into the streaming folder, as if they had come
 * with the program. Start then runs LoadingImg beside a Starter, which counts how often the
 * launcher is told to go on. The packing tests use the same folder as their source.
 */
using System.IO.Compression;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What is delivered with the program beside its content, and the tools that pack files.</summary>
[Collection("Game")]
public class DeliveryTests : GameTest
{
    /// <summary>
    /// LoadingImg can't know this private class, so it must reach init by name; renaming the method
    /// would break the count.
    /// </summary>
    sealed class Starter : Component
    {
        public int Started;
        public void init() => Started++;
    }

    void Deliver(string path, string text)
    {
        var file = Path.Combine(Folder, "streaming", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    Starter Start()
    {
        // The Starter has to be on the object before startload, which can call init within the
        // same call.
        var starter = new SceneObject("launcher").AddComponent<Starter>();
        starter.Owner.AddComponent<LoadingImg>().startload();
        return starter;
    }

    [Fact]
    public void Flags_are_read_only_when_the_configuration_says_so()
    {
        Deliver("BuiltIn/MyBuildIn/Config/update_server_list.json", """{ "loadbg": 0 }""");
        Deliver("Android/cfg/cfg.txt", "bigfirst=1");
        Assert.Equal(1, Start().Started);
        // bigfirst=1 is in the file, but loadbg 0 keeps it from being read, and the start goes on
        // without a step.
        Assert.False(AppConst.useBigFirstPackage);
    }

    [Fact]
    public void Flags_switch_what_they_name()
    {
        Deliver("BuiltIn/MyBuildIn/Config/update_server_list.json", """{ "loadbg": 1 }""");
        // Beside real flags it holds an empty line, a line with two equals signs and a key without
        // a value; none of them may stop the reading.
        Deliver("Android/cfg/cfg.txt", "bigfirst=2\r\ncopyfromandroid=1\r\n\r\nshowWelcome=TRUE\r\nlocalserver=0\r\na=b=c\r\nandroidForIos");
        // Set to true beforehand to show what the file changes: 2 and a missing value switch off,
        // while a flag not named keeps its value.
        AppConst.useBigFirstPackage = AppConst.androidForIos = AppConst.notCompressServerList = true;
        var starter = Start();
        Until(() => starter.Started == 1);
        Assert.Equal((false, true, false, true, true), (AppConst.useBigFirstPackage, AppConst.copyfromandroid, AppConst.androidForIos,
            AppConst.notUseLocalServerList, AppConst.notCompressServerList));
        // The second start in a run needs no file.
        Assert.Equal(1, Start().Started);
    }

    [Fact]
    public void A_merged_file_gives_its_files_back_and_spares_foreign_folders()
    {
        Deliver("a.txt", "one");
        Deliver("b/c.txt", "two");
        var (merged, into) = (Path.Combine(Folder, "merged"), Path.Combine(Folder, "into"));
        FirstPackageBigFile.buildfile(merged, [Path.Combine(Folder, "streaming/a.txt"), Path.Combine(Folder, "streaming/b/c.txt")]);
        // Unpacking again into its own output is allowed; only a folder with other content is
        // refused, as below.
        for (var i = 0; i < 2; i++) FirstPackageBigFile.unMergeFile(merged, into);
        // Entries are stored by file name alone, so b/c.txt comes back as c.txt directly in the
        // folder.
        Assert.Equal(("one", "two"), (File.ReadAllText(into + "/a.txt"), File.ReadAllText(into + "/c.txt")));
        Assert.Throws<IOException>(() => FirstPackageBigFile.unMergeFile(merged, Path.Combine(Folder, "streaming")));
        // Written by hand, because buildfile makes no such name: an entry that leads out of the
        // target folder must be refused.
        var evil = new MemoryStream();
        using var bw = new BinaryWriter(evil);
        foreach (var part in new[] { 1, 1 }) bw.Write(part);
        bw.Write("../evil");
        bw.Write(0);
        Assert.Throws<InvalidDataException>(() => FirstPackageBigFile.unMergeFileWithBytes(evil.ToArray(), into));
    }

    [Fact]
    public void Archives_name_their_entries_below_the_folder()
    {
        Deliver("a.txt", "one");
        Deliver("b/c.txt", "two");
        var zip = Path.Combine(Folder, "all.zip");
        // The second run replaces the archive; if it added to it, each entry would be listed
        // twice.
        for (var i = 0; i < 2; i++) ZipUtil.compressDirectory(Path.Combine(Folder, "streaming"), zip);
        using var read = ZipFile.OpenRead(zip);
        Assert.Equal(["a.txt", "b/c.txt"], read.Entries.Select(e => e.FullName));
    }
}
