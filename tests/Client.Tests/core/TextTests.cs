/*
 * Checks helpers that turn texts into numbers, items, vectors, JSON objects, CSV tables, Lua
 * source, XML and back. Much of it fixes what happens to empty, short or malformed input, where
 * neighbouring helpers differ: some give null, some a default value, some throw. Answer and Note
 * are the sample objects for the round trips. Several tests work on shared state, such as
 * CVS.Instance, allTexts and the log switch, which is one reason to keep the class in the "Game"
 * collection.
 */
using System.Numerics;
using System.Text;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Small conversions of texts, as configuration, services and the console write them.</summary>
[Collection("Game")]
public class TextTests : GameTest
{
    [Fact]
    public void Texts_are_split_at_their_separators()
    {
        // An empty text gives null instead of one empty piece, so callers have to expect it, while
        // a lone separator gives two empty pieces.
        Assert.Null(StrSplitUtils.strSplByStr("", ';'));
        Assert.Equal(["", ""], StrSplitUtils.strSplByStr(";", ';')!);
        Assert.Equal([1, 2, 3], StrSplitUtils.strSplitToIntArr("1;2;3", ';')!);
        // Empty pieces are not skipped when numbers are wanted, in contrast to the list of items
        // in the next test.
        Assert.Throws<FormatException>(() => StrSplitUtils.strSplitToIntArr("1;;3", ';'));
        // The empty group keeps its place as a null row, so the indices of later groups do not
        // shift.
        Assert.Equal([["1", "100"], null, ["2", "50"]], StrSplitUtils.strComplexSplByArr("1-100;;2-50", ';', '-'));
        Assert.Equal(new Vector2(1.5f, 2), StrSplitUtils.strSplitToVector2("1.5,2", ','));
        // The number of pieces has to match exactly; one too many or too few gives the zero
        // vector.
        Assert.Equal(default, StrSplitUtils.strSplitToVector2("1,2,3", ','));
        Assert.Equal(default, StrSplitUtils.strSplitToVector3("1,2", ','));
    }

    [Fact]
    public void Texts_of_the_configuration_become_items_and_vectors()
    {
        // The empty piece between the two commas is dropped, and an item without its amount is
        // null.
        Assert.Equal([(1001u, 5u), (1002u, 1u)], GameConfigUtils.getPropVecFromStr("1001:5,,1002:1", ',', ':').Select(item => (item.propId, (uint)item.num)));
        Assert.Null(GameConfigUtils.getPropFromStr("1001", ':'));
        // Missing parts of a three-part vector are filled with 0, but a two-part vector with one
        // part is zero as a whole, so its 1 is lost.
        Assert.Equal(new Vector3(1, 2, 0), GameConfigUtils.getVector3Str("1,2", ','));
        Assert.Equal(new Vector3(1, 0, 0), GameConfigUtils.getVector3Str("1", ','));
        Assert.Equal(default, GameConfigUtils.getVector2Str("1", ','));
        // Two neighbouring helpers disagree on empty text: null here, an empty collection below.
        Assert.Null(GameConfigUtils.getVector2List("", ';', ','));
        Assert.Empty(GameConfigUtils.getSuccessRate("", ';'));
    }

    /// <summary>
    /// One public field for each kind of value that decoding has to convert.
    /// </summary>
    public sealed class Answer
    {
        public int whole;
        public long big;
        public float part;
        public bool yes;
        public string text = "";
        public Dictionary<string, int>? counts;
        public int[]? list;
    }

    [Theory]
    [InlineData("""{"whole":"12","big":3,"part":1.5,"yes":true,"text":"a"}""", 12, 3, 1.5f, true, "a")]
    [InlineData("""{"whole":"x","big":"9000000000","part":"0.5","yes":"true","text":5}""", 0, 9000000000, 0.5f, true, "5")]
    [InlineData("""{"whole":-1,"yes":"True","text":true,"unknown":[1]}""", -1, 0, 0, false, "True")]
    public void Json_is_lenient_about_types(string json, int whole, long big, float part, bool yes, string text)
    {
        // Numbers and texts are converted into each other, an unreadable number becomes 0 and
        // unknown names are ignored. For a bool the text "true" counts but "True" does not, while
        // a JSON true put into a text field comes out as "True".
        var answer = JCode.Decode<Answer>(json);
        Assert.Equal((whole, big, part, yes, text), (answer.whole, answer.big, answer.part, answer.yes, answer.text));
    }

    [Fact]
    public void Json_goes_both_ways()
    {
        var json = JCode.Encode(new Answer { text = "港口 \"1\"", counts = new() { ["a"] = 1 }, list = [1, 2] });
        Assert.Contains("港口", json);
        var back = JCode.Decode<Answer>(json);
        Assert.Equal("港口 \"1\"", back.text);
        Assert.Equal(1, back.counts!["a"]);
        Assert.Equal([1, 2], back.list!);
        // The second argument limits how many bytes are decoded, here two of three.
        Assert.Equal("ab", JCode.GetString("abc"u8.ToArray(), 2));
    }

    [Fact]
    public void Tables_are_read_from_lines_with_commas()
    {
        CVS.Instance.ReadFromString("id,name,count\r\n1,\"a,b\",c\r\n7,sword,\r\n", "items.csv");
        // Tables are kept under their name without the extension, so asking with it finds nothing.
        Assert.Null(CVS.Instance.getFile("items.csv"));
        var table = CVS.Instance.getFile("items")!;
        // Quotation marks are removed but do not protect the comma inside them, so the three
        // columns become four cells.
        Assert.Equal(["1", "a", "b", "c"], table.Array[1]);
        Assert.Equal("sword", table.GetDataByIdAndName(7, "name"));
        Assert.Equal("sword", table.GetDataByStringIdAndName("7", "name"));
        // An empty cell reads as 0 when a number is asked for, and an unknown row or column reads
        // as an empty text.
        Assert.Equal(0, table.GetDataByIdAndNameToInt(7, "count"));
        Assert.Equal("", table.GetDataByIdAndName(8, "name"));
        Assert.Equal("", table.GetDataByIdAndName(7, "colour"));
    }

    [Fact]
    public void Tables_become_scripts()
    {
        // A slash in the name becomes an underscore, since the name has to serve as a Lua
        // variable.
        Assert.Equal("a_b = {\n}", CVS.CSVPlexarByStr("id,name", "a/b"));
        GameLuaClient.GetMainLuaState();
        var lua = CVS.CSVPlexarByStr("id,type,repeat\n1,x\\,repeat", "t");
        // The columns type and repeat get an underscore in front, and so does the cell holding
        // repeat, a reserved word in Lua. The single backslash of the cell is doubled, or it would
        // escape the closing quotation mark.
        Assert.Equal("t = {\n[\"1\"] = {id=\"1\",_type=\"x\\\\\",_repeat=\"_repeat\"}\n}", lua);
    }

    [Fact]
    public void Objects_become_documents_and_come_back()
    {
        var text = XmlHelper.XmlSerialize(new Note { text = "<港口>", count = 3 }, Encoding.UTF8);
        var back = XmlHelper.XmlDeserialize<Note>(text, Encoding.UTF8)!;
        Assert.Equal(("<港口>", 3), (back.text, back.count));
        Assert.Equal("o", Assert.Throws<ArgumentNullException>(() => XmlHelper.XmlSerialize(null!, Encoding.UTF8)).ParamName);
        // A document type declaration is refused, so entities can't be declared in the input.
        Assert.Throws<InvalidOperationException>(() => XmlHelper.XmlDeserialize<Note>("<!DOCTYPE a [<!ENTITY b 'c'>]><Note/>", Encoding.UTF8));
    }

    /// <summary>
    /// XmlSerializer needs a public class with a parameterless constructor, so neither may be taken
    /// away.
    /// </summary>
    public sealed class Note
    {
        public string text = "";
        public int count;
    }

    [Fact]
    public void Objects_as_text_come_back_as_the_same_class_only()
    {
        // Text 3032 is the start of the error message, set here so that the failures below can be
        // recognised.
        PrefabTextDatabase.allTexts[3032] = "unreadable: ";
        var text = Serializer.Serialize(new Note { text = "a", count = 2 });
        Assert.Equal(2, Serializer.Desrialize<Note>(null, text).count);
        // The text holds a Note, and asking for another class fails instead of giving a
        // half-filled object.
        Assert.StartsWith("unreadable: ", Assert.Throws<Exception>(() => Serializer.Desrialize<Answer>(null, text)).Message);
        Assert.StartsWith("unreadable: ", Assert.Throws<Exception>(() => Serializer.Desrialize<Note>(null, "no base 64")).Message);
    }

    [Fact]
    public void Names_digests_and_numbers_have_their_texts()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Util.md5("abc"));
        Assert.Equal("港口", Util.Decode(Util.Encode("港口")));
        // An empty text passes as a number, and a sign does not.
        Assert.Equal([true, true, false, false], new[] { "", "12", "12a", "-1" }.Select(Util.IsNumber));
        // The part after the last underscore is taken, whereas the role name below starts after
        // the first dot.
        Assert.Equal(["abc", "", "c"], new[] { "abc", "x_", "a_b_c" }.Select(Util.Uid));
        Assert.Equal(["b.c", "name"], new[] { "a.b.c", "name" }.Select(Util.getRoleShowName));
        Assert.Equal("ac", Util.removeExplain("a<!--b-->c", "<!--", "-->"));
        // Without an end mark everything from the start mark on is removed.
        Assert.Equal("a", Util.removeExplain("a<!--b", "<!--", "-->"));
        AppConst.setUserId("1001");
        Assert.Equal("ZUVURO_1001_k", Util.GetKey("k"));
        // Ten to nineteen have no leading one, and a gap between hundreds and units is filled with
        // a zero sign.
        Assert.Equal(["零", "十", "十一", "二十", "一百零五"], new uint[] { 0, 10, 11, 20, 105 }.Select(CommonUtils.GetChineseNumStr));
    }

    [Fact]
    public void The_log_switch_silences_all_but_errors()
    {
        EngineConfig.logSwitch = false;
        Util.LogWarning("quiet");
        Util.LogError("loud");
        Assert.Equal(["loud"], Complaints.Select(line => line.Text));
    }
}
