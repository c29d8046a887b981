/*
 * Checks the version file, the list of a release's files, in its binary and text forms, along with
 * the small file that keeps the role's level. Item and Of build lists in memory through
 * updateItem, and the tests write them out, read them back and compare bytes. Damaged or foreign
 * input must end in an exception, not in a shorter list.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class VersionFileTests : GameTest
{
    static GameVersionFileItem Item(string name, byte package, ushort level) => new() { filename = name, crc = "c" + name, filesize = 5, packageId = package, level = level };

    static GameVersionFile Of(params GameVersionFileItem[] all)
    {
        var file = new GameVersionFile();
        foreach (var item in all) file.updateItem(item);
        return file;
    }

    [Fact]
    public void Files_are_kept_by_package_and_level()
    {
        var read = new GameVersionFile();
        // Given out of order, the files come back by package and then level: a1 (1, 5), a2 (1,
        // 20), the long name (2, 1), c (3, 30). A name of 200 letters needs two bytes for its
        // length in BinaryWriter's form.
        read.readFromBytes(Of(Item("c", 3, 30), Item("a2", 1, 20), Item("a1", 1, 5), Item(new string('b', 200), 2, 1)).ToBytes());
        Assert.Equal(["a1", "a2", new string('b', 200), "c"], read.itemList);
        // At level 4 only the file with level 1 is within reach, so only its package is named.
        Assert.Equal([2], read.getPackageAsLevel(4));
        Assert.Equal([1, 2, 3], read.getPackageAsLevel(30).Order());
        Assert.Equal((2, 0, 4u), (read.getItemNum(1), read.getItemNum(9), read.header.count));
        // A known name replaces its entry, so the count stays at four.
        read.updateItem(Item("c", 3, 30));
        Assert.Equal(4u, read.header.count);

        var path = Path.Combine(Folder, "list.txt");
        read.saveToLocalTxtFile(path);
        var text = new GameVersionFile();
        text.readTxtFile(path);
        Assert.Equal(read.ToBytes(), text.ToBytes());
    }

    [Fact]
    public void The_older_form_has_no_levels()
    {
        var read = new GameVersionFile();
        // The head is 10000 instead of 10001, then a count of one. The record ends with eight
        // bytes for the size and one for the package, so the level stays 0.
        read.readFromBytes([0x10, 0x27, 0, 0, 1, 0, 0, 0, 1, (byte)'a', 1, (byte)'c', 5, 0, 0, 0, 0, 0, 0, 0, 0]);
        Assert.Equal(Of(new GameVersionFileItem { filename = "a", crc = "c", filesize = 5 }).ToBytes(), read.ToBytes());
    }

    [Fact]
    public void What_is_no_version_file_is_refused()
    {
        var good = Of(Item("a", 1, 1), Item("b", 1, 1)).ToBytes();
        // Cuts the file at each possible length, including zero and exactly between two records.
        for (var length = 0; length < good.Length; length++) Assert.ThrowsAny<Exception>(() => new GameVersionFile().readFromBytes(good[..length]));
        Assert.Throws<InvalidDataException>(() => new GameVersionFile().readFromBytes("<html>Not found</html>"u8.ToArray()));
        var one = Of(Item("a", 1, 1)).ToBytes()[8..];
        // The head promises two files and two whole records follow, but both have the same name.
        Assert.Throws<InvalidDataException>(() => new GameVersionFile().readFromBytes([.. good[..8], .. one, .. one]));
    }

    [Fact]
    public void The_role_level_takes_twelve_bytes()
    {
        DownloadManager.getInstance().saveLoadLevelFile(45);
        Assert.Equal([1, 0, 0, 0, 0, 0, 0, 0, 45, 0, 0, 0], Storage.ReadBytes(StorageRoot.Persistent, "loadlevel.data")!);
        DownloadManager.getInstance().loadlevel = 0;
        DownloadManager.getInstance().readRoleLevelSaveFile();
        Assert.Equal(45u, DownloadManager.getInstance().loadlevel);
        // A file of one byte is read as level 1, not refused and not left at the 45 from before.
        Storage.Write(StorageRoot.Persistent, "loadlevel.data", [1]);
        DownloadManager.getInstance().readRoleLevelSaveFile();
        Assert.Equal(1u, DownloadManager.getInstance().loadlevel);
    }
}
