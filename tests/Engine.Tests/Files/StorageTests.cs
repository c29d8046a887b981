/*
 * Tests that storage paths stay within their root, that files are replaced whole, and that
 * preferences survive restarts, a damaged file and a blocked one. Restarts are played by assigning
 * a NewRuntime to Run, which works in the same folder. Preferences are saved while frames run, so
 * the tests step the runtime before they look at the file.
 */
namespace Engine.Tests;

public class StorageTests : EngineTest
{
    /// <summary>
    /// A null result means the path must be refused. Backslashes count as separators, and ".." is
    /// allowed as long as the path ends inside. The empty path is the root itself. "persistent2"
    /// only begins like "persistent", so comparing the start of the text would not be enough.
    /// </summary>
    [Theory]
    [InlineData("a/b.txt", "a/b.txt")]
    [InlineData("a\\b.txt", "a/b.txt")]
    [InlineData("a/../b.txt", "b.txt")]
    [InlineData("", "")]
    [InlineData("../x", null)]
    [InlineData("a/../../persistent2/x", null)]
    [InlineData("a\\..\\..\\x", null)]
    [InlineData("/etc/passwd", null)]
    [InlineData("\\x", null)]
    [InlineData("C:\\x", null)]
    [InlineData("a\0b", null)]
    public void No_path_leaves_its_root(string path, string? inside)
    {
        Assert.Equal(inside != null, Storage.TryPathOf(StorageRoot.Persistent, path, out var full));
        if (inside == null) Assert.Throws<UnauthorizedAccessException>(() => Storage.ReadText(StorageRoot.Persistent, path));
        else Assert.Equal(Path.Combine(Storage.PersistentPath, inside).TrimEnd('/'), full);
        // A full path is accepted too if it leads into the root, unlike "/etc/passwd".
        if (inside != null) Assert.True(Storage.TryPathOf(StorageRoot.Persistent, Storage.PersistentPath + "/" + path, out _));
    }

    [Fact]
    public void Files_are_written_whole_and_a_repair_removes_them()
    {
        Storage.Write(StorageRoot.Persistent, "a/b.txt", "1");
        Storage.Write(StorageRoot.Persistent, "a/b.txt", "2");
        Storage.Write(StorageRoot.Data, "kept.txt", "3");
        Assert.Equal("2", Storage.ReadText(StorageRoot.Persistent, "a/b.txt"));
        // Exactly one entry also shows that the two writes left no helper file behind.
        Assert.Equal(["a/b.txt"], Storage.List(StorageRoot.Persistent));
        Assert.Throws<UnauthorizedAccessException>(() => Storage.Write(StorageRoot.Streaming, "x", "y"));
        Storage.Repair();
        Assert.Empty(Storage.List(StorageRoot.Persistent));
        Assert.True(Storage.Exists(StorageRoot.Data, "kept.txt"));
    }

    [Fact]
    public void Preferences_outlive_the_program_and_a_file_cut_in_half()
    {
        Preferences.SetInt("n", -5);
        Preferences.SetFloat("f", 0.1f);
        // Tab, line break and backslash could be mistaken for structure in a text file, so they
        // must come back unchanged.
        Preferences.SetString("s\t1", "a\\n\nb\t中");
        // 60 steps are about 1.3 s, enough for a save with n = -5. The 6 is saved when the next
        // runtime replaces this one.
        Steps(60);
        Preferences.SetInt("n", 6);
        Run = NewRuntime();
        Assert.Equal((6, 0.1f, "a\\n\nb\t中"), (Preferences.GetInt("n"), Preferences.GetFloat("f"), Preferences.GetString("s\t1")));
        // n holds an integer, so asking for it as another type gives the caller's default. A
        // missing key gives 0.
        Assert.Equal((7f, "x", 0), (Preferences.GetFloat("n", 7), Preferences.GetString("n", "x"), Preferences.GetInt("none")));
        Run.Dispose();
        var file = Path.Combine(Folder, "data", "preferences.txt");
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        Run = NewRuntime();
        // With the newest file cut to 20 bytes, the values of the save before it return: -5, not
        // 6.
        Assert.Equal((-5, 0.1f), (Preferences.GetInt("n"), Preferences.GetFloat("f")));
        Preferences.Delete("n");
        Assert.False(Preferences.Has("n"));
    }

    [Fact]
    public void Preferences_are_kept_as_soon_as_there_is_room_again()
    {
        var file = Path.Combine(Folder, "data", "preferences.txt");
        // Nothing can be written over a folder.
        Directory.CreateDirectory(file);
        Preferences.SetInt("n", 5);
        Steps(120);
        Directory.Delete(file);
        // Nothing is set again here, so the file can only come from the runtime retrying the
        // failed save by itself.
        Steps(120);
        Assert.True(File.Exists(file));
    }
}
