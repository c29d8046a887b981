/*
 * Builds small tables and XML settings in a temporary folder and checks what the client's own
 * managers read back, or what the build complains of. Source writes the input, Build turns one or
 * more source folders into out, and Fault expects the same build to fail and hands over its
 * message. The managers and the folder they read from are shared by the whole process, so Dispose
 * puts them back after each test.
 */
using Client;
using Xunit;

namespace ContentTool.Tests;

/// <summary>
/// xUnit runs the classes of one collection one after another, which the shared managers need.
/// </summary>
[Collection("Content")]
public sealed class ConfigurationTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("configuration-test-").FullName;
    readonly IDisposable files;

    public ConfigurationTests() => files = ConfigStreams.UseFolder($"{folder}/out/Assets");

    public void Dispose()
    {
        // The redirection ends before the managers are renewed, so that they don't start again on
        // the folder which the last line deletes.
        files.Dispose();
        DataManager.setInstance(new DataManager());
        GameTblManager.Reopen();
        Directory.Delete(folder, true);
    }

    void Source(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName($"{folder}/{path}")!);
        File.WriteAllText($"{folder}/{path}", text);
    }

    void Build(params string[] sources)
    {
        ConfigurationBuilder.Build([.. sources.Select(source => $"{folder}/{source}")], $"{folder}/out");
        GameTblManager.Reopen();
    }

    /// <summary>
    /// Sources stay on disk between calls, so a test has to overwrite one mistake before it tries
    /// the next alone.
    /// </summary>
    string Fault() => Assert.Throws<ContentException>(() => Build("a")).Message;

    [Fact]
    public void Rows_have_defaults_ranges_and_arithmetic()
    {
        // The raw string hands the backslashes to the table reader as they stand. In the range n
        // runs from 5 to 7, so the levels are (5-4)*10=10, 20 and 30. Row 9 falls back to both
        // defaults. The second default line changes the level alone, so row 10 still gets the
        // first one's mapName.
        Source("a/tables/Map_c.tbl", """
            # Comments, "quoted \"words\"" and blanks
            default enterLevel=3 mapName="Far \"Ring\""
            mapId={5..7} enterLevel={(n-4)*10} mapName="No {n}"
            mapId=9   # the defaults
            default enterLevel=4
            mapId=10
            """);
        Build("a");
        var maps = GameTblManager.getInstance().getAllMapCfgs();
        Assert.Equal([(5u, 10, "No 5"), (6, 20, "No 6"), (7, 30, "No 7"), (9, 3, "Far \"Ring\""), (10, 4, "Far \"Ring\"")],
            maps.Select(map => (map.mapId, map.enterLevel, map.mapName)));
    }

    [Fact]
    public void Later_folders_replace_files_and_one_section_may_stand_in_many_files()
    {
        Source("a/tables/Map_c.tbl", "mapId=5");
        Source("b/tables/Map_c.tbl", "mapId=6");
        Source("a/config/GameConfig/10.xml", "<root><Attribute><a key='hp' name='Life' fullName='Life' attrType='1'/></Attribute></root>");
        Source("a/config/GameConfig/20.xml", "<root><Attribute><a key='mp' name='Mana' fullName='Mana' attrType='2'/></Attribute></root>");
        Source("b/config/GameConfig/20.xml", "<root><Attribute><a key='sp' name='Soul' fullName='Soul' attrType='3'/></Attribute></root>");
        // Folder b wins file by file: its 20.xml takes mp away with a's version, while hp survives
        // because b has no 10.xml.
        Build("a", "b");
        Assert.Equal([6u], GameTblManager.getInstance().getAllMapCfgs().Select(map => map.mapId));
        var store = new DataManager();
        DataManager.setInstance(store);
        store.unSerializeGameConfig();
        Assert.Equal(("Life +1", "", "Soul +1"), (store.getProetyValueNameStr(1, true, 1), store.getProetyValueNameStr(2, true, 1), store.getProetyValueNameStr(3, true, 1)));
    }

    [Fact]
    public void Wrong_rows_are_named_with_their_place()
    {
        Source("a/tables/Map_c.tbl", "mapId=5\n\nmapId=6 mapNmae=Town");
        Assert.Contains("tables/Map_c.tbl(3)", Fault());
        Source("a/tables/Map_c.tbl", "mapId=5\nmapId=5");
        Assert.Contains("Map_c", Fault());
        Source("a/tables/Map_c.tbl", "mapId=five");
        Assert.Contains("tables/Map_c.tbl(1)", Fault());
        // For n=1 the product is 8.1e19, more than 64 bits can hold, and it has to be reported.
        Source("a/tables/Map_c.tbl", "mapId={1..2} enterLevel={n*9000000000*9000000000}");
        Assert.Contains("tables/Map_c.tbl(1)", Fault());
        Source("a/tables/Map_c.tbl", "mapId=5 mapName=\"Town");
        Assert.Contains("the closing quotation mark is missing", Fault());
        Source("a/tables/Map_c.tbl", "mapId=5 enterLevel=low mapNmae=Town\nmapId=6 mapName=\"Town");
        Source("a/tables/texts/core.tbl", "1 \"One\"\n1 \"Two\"");
        Source("a/config/guides.xml", "<root>\n<guide>\n</root>");
        // One run names them all.
        string all = Fault();
        foreach (string place in (string[])["Map_c.tbl(1): enterLevel=low", "Map_c.tbl(1): Map_c has no field \"mapNmae\"", "Map_c.tbl(2): the closing", "core.tbl(2): text 1 is given twice", "guides.xml(3): "])
            Assert.Contains(place, all);
        Source("a/config/guides.xml", "<root/>");
        Source("a/tables/Map_c.tbl", "");
        Source("a/tables/texts/core.tbl", "");
        Source("a/config/global/play.xml", "<root><!-- the client reads this document itself --></root>");
        Assert.Contains("config/global: \"root\" holds a Comment", Fault());
        Source("a/config/global/play.xml", "<root/>");
        Source("a/config/GameConfig/more.xml", "<root>\n  <Attribute>\n    <a key='hp' name='Life' fullName='Life' attrType='one'/>\n  </Attribute>\n</root>");
        Assert.Contains("config/GameConfig/more.xml(3): <a key=\"hp\" name=\"Life\" fullName=\"Life\" attrType=\"one\">: attrType can't be \"one\"", Fault());
    }
}
