/*
 * Runs table sources through the whole path from text to lookup: Build writes .tbl files, has
 * ConfigurationBuilder turn them into binary tables and catalogues, and reopens GameTblManager on
 * the result. The tests then look rows up by key, walk over classes of rows, compare the files'
 * bytes, or damage, move and misspell things. GameTblManager is shared and keeps what it has
 * loaded, so a test that changes files calls Reopen first and fetches the instance again.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class TableTests : GameTest
{
    readonly IDisposable files;

    /// <summary>
    /// The stream folder must be the one below which Build puts its output, or the manager would
    /// look elsewhere. The tables folder is made here because Build writes sources into it without
    /// creating it.
    /// </summary>
    public TableTests()
    {
        files = ConfigStreams.UseFolder($"{Folder}/out/Assets");
        Directory.CreateDirectory($"{Folder}/content/tables");
    }

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The name hides the File class inside this type, which is why file access is spelled out as
    /// System.IO.File below.
    /// </summary>
    string File(string name) => $"{Folder}/out/Assets/Resources/stream/binary/tbl/{name}.bytes";

    /// <summary>
    /// Sources from an earlier call in the same test stay in the folder and are built again unless
    /// a table of the same name replaces them. Reopen has to come after the build, so that the
    /// instance returned reads the new files.
    /// </summary>
    GameTblManager Build(params (string Table, string Rows)[] tables)
    {
        foreach (var (table, rows) in tables) System.IO.File.WriteAllText($"{Folder}/content/tables/{table}.tbl", rows);
        ContentTool.ConfigurationBuilder.Build([$"{Folder}/content"], $"{Folder}/out");
        GameTblManager.Reopen();
        return GameTblManager.getInstance();
    }

    [Fact]
    public void Rows_are_found_by_their_keys()
    {
        var tables = Build(
            ("Map_c", "mapId=100 mapName=Town fatigueNpcType=0\nmapId=7"),
            ("ModeBase_c", "type=2 horseId=7 rotation=0-180-0 meshScaleUI=150"),
            ("IncarnationLevelUp_c", "type=1 lv=25 reBlood=5 blessLimit=9"),
            ("Property2_c", "type=3 id=1001 hp=4"),
            ("SkillBase_c", "skillId=4294968 level=2 effectStr=1001--1003 tupoStr=1,2,3,4,5;1,2,3"),
            ("ObjectUpBase_c", "job=3 needMaterial=1:2,3:4;5:6;7:8"),
            ("NpcBase_c", "npcId=5 scale=15000 type=20 specialMark=16"));

        Assert.Equal("Town", tables.getMapBaseConfig(100)!.mapName);
        // Asking twice gives the same object, so a change made to a returned row would be seen by
        // later callers.
        Assert.Same(tables.getMapBaseConfig(100), tables.getMapBaseConfig(100));
        Assert.Null(tables.getMapBaseConfig(8));
        Assert.Equal([100u, 7u], tables.getAllMapCfgs().Select(map => map.mapId));
        // Sizes are stored in hundredths, so 150 becomes 1.5, and the rotation text 0-180-0 is cut
        // at its dashes.
        Assert.Equal((1.5f, 180f), (tables.getModeBaseVoByTypeAndId(2, 7)!.meshScaleUI, tables.getModeBaseVoByTypeAndId(2, 7)!.rotation.Y));
        Assert.Equal((5, 9), (tables.getIncarnationLevelVoByTypeAndLv(1, 25)!.reBlood, tables.getIncarnationLevelVoByTypeAndLv(1, 25)!.blessLimit));
        Assert.Equal(4u, tables.getGameBasePropertyVo("3_1001")!.hp);
        Assert.Null(tables.getGameBasePropertyVo("3_1002"));
        // Products wrap in 32 bits before they are widened.
        Assert.Equal(704 + 2, SkillCfgVo.getKey(4294968, 2));
        // 4294968 * 1000 is 4294968000, which is 704 above 2^32, so level 2 has the key 706 and
        // the row is still found under it. The empty piece between the two dashes of 1001--1003
        // becomes 0 and keeps its place.
        Assert.Equal([1001, 0, 1003], tables.getSkillCfgVo(4294968, 2)!.effectId);
        // The source holds two groups, one of five numbers and one of three, and a single entry
        // comes out of them.
        Assert.Single(tables.getSkillCfgVo(4294968, 2)!.tupoCfgVec!);
        // Job 3 counts 3000000000 in the key, and less 2^32 that is -1294967296. A negative key is
        // therefore normal.
        Assert.Equal(-1294967296, PropUpBaseVo.getKey(3, 0, 0, 0));
        var step = tables.getPropUpBaseVo(3, 0, 0, 0)!;
        // Semicolons part the materials by type and commas part the items within one. Type 3 picks
        // the third group, 7:8, with types counted from 1 and the index from 0.
        Assert.Equal((1u, 7u), (step.getMaterialPropList()[0].propId, step.getMaterialPropListByTypeByIdx(3, 0)!.propId));
        var npc = tables.getNpcBaseCfgData(5)!;
        // A scale of 15000 is 1.5, so this table counts in ten-thousandths. The mark 16 is 1 << 4,
        // which is why number 4 is found in it.
        Assert.True(npc is { scale: 1.5f } && npc.isFunctionNpc() && npc.isGraveNpc() && npc.checkNpcSpecialMark(4));
    }

    [Fact]
    public void Walks_visit_one_class()
    {
        var tables = Build(
            ("ObjBase_c", "id=1 marketMainType=1\nid=2\nid=3 propType=89\nid=4 marketMainType=2 propType=89"),
            ("SkillBase_c", "skillId=1 level=1 factionType=34\nskillId=1 level=2 factionType=34\nskillId=2 level=1 factionType=33"),
            ("BufferBase_c", "id=9 roleState=0"));

        List<uint> seen = [];
        // Returning false lets the walk go on and true ends it; the out value is the last row
        // visited. Rows 1 and 4 have a marketMainType and are visited, while 2 and 3 have none and
        // are skipped.
        tables.ForEachObjBaseListBySearchType(1, row => { seen.Add(((PropBaseVo)row).id); return false; }, out object? last);
        Assert.Equal([1u, 4u], seen);
        Assert.Equal(4u, ((PropBaseVo)last!).id);
        tables.ForEachObjBaseListBySearchType(1, _ => true, out last);
        Assert.Equal(1u, ((PropBaseVo)last!).id);
        // The callback throws, so the test would fail if search type 0 visited a single row. The
        // same trick serves faction type 33 below, although a skill of that type exists.
        tables.ForEachObjBaseListBySearchType(0, _ => throw new InvalidOperationException(), out last);
        Assert.Null(last);
        tables.ForEachSkillCfgListByFactionType(33, _ => throw new InvalidOperationException(), out last);
        Assert.Null(last);
        tables.ForEachBuffListByRoleState(0, _ => true, out last);
        Assert.Equal(9u, ((BuffBaseVo)last!).id);
        // Skill 1 has two levels but appears once, and skill 2, of faction type 33, is left out.
        Assert.Equal([1u], DataManager.getInstance().GetPetsSkillCfgDic().Select(skill => skill.skillId));
        using var lua = new Engine.LuaState();
        // Lua can see the marked classes after this call. The script passes no out argument: the
        // last row comes back as the result of the call, and returning false from its function
        // continues the walk just as in C#.
        lua.ShowMarked(typeof(GameTblManager).Assembly);
        Assert.Equal([4L, 2L, 10L], lua.DoText("""
            local seen = 0
            local last = GameTblManager.getInstance():ForEachObjBaseListBySearchType(1, function(row) seen = seen + 1 return false end)
            return last.id, seen, last.extend_ints.Length
            """));
    }

    [Fact]
    public void Files_have_their_format()
    {
        Build(("RoleExp_c", "level=1 lvUpExp=2 rewardExp=3\nlevel=2 extend_str=ab extend_ints=7"), ("Property_c", "type=3 id=1"));

        byte[] table = System.IO.File.ReadAllBytes(File("RoleExp_c"));
        // Four bytes of row count, then a row of 62 bytes and one of 64, the second longer by the
        // two letters of "ab".
        Assert.Equal(4 + 62 + 64, table.Length);
        Assert.Equal([2, 0, 0, 0, 1, 0, 0, 0, 2], table[..9]);
        // A count of 2, then each key with the offset of its row: key 1 at 4, right behind the
        // table's count, and key 2 at 0x42, which is 66 or 4 + 62. Four zero bytes close the file.
        Assert.Equal("02-00-00-00-01-00-00-00-04-00-00-00-02-00-00-00-42-00-00-00-00-00-00-00",
            BitConverter.ToString(System.IO.File.ReadAllBytes(File("RoleExp_c_Catalogue"))));
        // Keys made of two fields are stored as text, here a two-byte length of 3 and the letters
        // of 3_1.
        Assert.Equal("01-00-00-00-03-00-33-5F-31-04-00-00-00-00-00-00-00", BitConverter.ToString(System.IO.File.ReadAllBytes(File("Property_c_Catalogue"))));
        // A table without any source still gets a file, holding just a count of zero.
        Assert.Equal("00-00-00-00", BitConverter.ToString(System.IO.File.ReadAllBytes(File("Rune_c"))));
    }

    [Fact]
    public void A_row_has_its_bytes()
    {
        // Another order than that of the record's fields, and numbers in hundredths.
        Build(("ModeBase_c", """
            type=2 horseId=7 nameStr=Wing modelLightId=5 offsetX=1 offsetY=2 offsetZ=3 meshScale=4 meshScaleUI=5 huanHuaScale=6 showMeshScale=7 topUIMeshScale=8 floorHeight=9 headHeight=10 rotation=0-180-0 showX=11 showY=12 topUIX=13 topUIY=14 birthMacigeId=15 pathVo.assetName=a pathVo.forbitRotation=1 pathVoScence.assetName=b pathVoScence.attachBone=c attachBone2=d pathVoShow.assetName=e rotateSpeed=16 followMode=2 soundID=17 extend_ints=18,19 extend_str=f
            """));
        // Table texts carry a two-byte length, unlike the other streams. It counts characters
        // here, which equals the bytes because the texts in this row are ASCII.
        static byte[] Text(string text) => StreamBytes.Of((short)text.Length, System.Text.Encoding.UTF8.GetBytes(text));
        StreamBytes.Same(StreamBytes.Of(1u, 2u, 7u, Text("Wing"), 5, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, Text("0-180-0"), 11, 12, 13, 14, 15,
            Text(""), Text("a"), 1, Text(""), Text("b"), Text("c"), Text("d"), Text(""), Text("e"), 0, 16, 2, 17,
            18, 19, 0, 0, 0, 0, 0, 0, 0, 0, Text("f")), System.IO.File.ReadAllBytes(File("ModeBase_c")));
    }

    [Fact]
    public void A_damaged_table_is_reported_once_and_the_rest_goes_on()
    {
        // The range makes five rows, with n as the running number, so level 3 has an lvUpExp of
        // 30.
        Build(("RoleExp_c", "level={1..5} lvUpExp={n*10}"), ("Map_c", "mapId=100"));
        byte[] catalogue = System.IO.File.ReadAllBytes(File("RoleExp_c_Catalogue")), table = System.IO.File.ReadAllBytes(File("RoleExp_c"));
        byte[] lying = [.. catalogue];
        // The count now claims 200 entries where five follow.
        lying[0] = 200;
        (string what, byte[]? catalogue, byte[]? table, uint[] levels)[] cases =
        [
            ("no catalogue", null, table, []), ("an empty one", [], table, []), ("a cut one", catalogue[..^5], table, []), ("a wrong count", lying, table, []),
            ("no table", catalogue, null, []), ("a cut one", catalogue, table[..^100], [1, 2, 3]), ("all in order", catalogue, table, [1, 2, 3, 4, 5]),
        ];
        // A row without texts takes 62 bytes, so the full table has 314. Cutting 100 leaves 214:
        // row 3 ends at 190 and survives, row 4 would end at 252 and is lost.
        foreach (var (what, offsets, records, levels) in cases)
        {
            Write("RoleExp_c_Catalogue", offsets);
            Write("RoleExp_c", records);
            GameTblManager.Reopen();
            Complaints.Clear();
            var tables = GameTblManager.getInstance();
            // The second round repeats the failing lookups, to show that they add no further
            // complaint.
            for (int round = 0; round < 2; round++)
                Assert.True(levels.SequenceEqual(Enumerable.Range(1, 5).Select(level => (uint)level).Where(level => tables.getRoleExpBaseVo(level)?.lvUpExp == level * 10)), what);
            Assert.Equal(levels.Length == 5 ? 0 : 1, Complaints.Count);
            // Another table must stay readable while this one is broken.
            Assert.NotNull(tables.getMapBaseConfig(100));
        }

        // Null stands for a missing file. Both files are set anew for each case, so no damage
        // carries over to the next.
        void Write(string name, byte[]? bytes)
        {
            if (bytes == null) System.IO.File.Delete(File(name));
            else System.IO.File.WriteAllBytes(File(name), bytes);
        }
    }

    [Fact]
    public void A_table_whose_file_comes_back_is_there_again()
    {
        var tables = Build(("RoleExp_c", "level=1"));
        foreach (string part in new[] { "RoleExp_c_Catalogue", "RoleExp_c" })
        {
            // Without this the second pass could be answered from rows loaded in the first, and
            // the missing file would go unnoticed.
            GameTblManager.Reopen();
            tables = GameTblManager.getInstance();
            System.IO.File.Move(File(part), File("away"));
            Assert.Null(tables.getRoleExpBaseVo(1));
            System.IO.File.Move(File("away"), File(part));
            // No Reopen happens between the move and this wait, so the manager has to look for the
            // file again by itself.
            Until(() => tables.getRoleExpBaseVo(1) != null);
        }
        Assert.Equal(2, Complaints.Count);
    }

    [Fact]
    public void Wrong_sources_name_their_line()
    {
        (string table, string rows, string complaint)[] cases =
        [
            ("Map_c", "mapId=1\nmapId=2 mapNane=x", "Map_c.tbl(2): Map_c has no field \"mapNane\""),
            ("Map_c", "mapId=-1", "Map_c.tbl(1): mapId=-1"),
            ("Map_c", "# a comment\nmapId=1 mapName=\"open", "Map_c.tbl(2): the closing quotation mark"),
            ("Map_c", "mapId={1..2} mapName={n/0}", "divides by 0"),
            ("Map_c", "mapId=1 mapId=1", "given twice"),
            ("Map_c", "mapId=1\nmapId=1", "Map_c.tbl(2): an earlier row has the same key"),
        ];
        foreach (var (table, rows, complaint) in cases)
            Assert.Contains(complaint, Assert.Throws<ContentTool.ContentException>(() => Build((table, rows))).Message);
    }
}
