/*
 * Tests the conversion of the game configuration from XML to a binary stream and the way back.
 * serializeGameConfig parses a document and writes the stream, unSerializeGameConfig fills a
 * DataManager from it, and InitGameXML reads a document straight into the store. One large
 * document, Everything, feeds the tests of bytes, round trip, values and truncation; small ones
 * cover repeated sections and errors. The constructor sends the stream into the test's own folder,
 * and a test has to write it there before it reads it.
 */
using System.Xml;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Tests of one xUnit collection do not run in parallel. That matters here because the DataManager
/// instance and AppConst.zone are static and shared with other test classes.
/// </summary>
[Collection("Game")]
public class GameConfigTests : GameTest
{
    // Every section that the document can hold, each with something in it.
    const string Everything = """
        <root>
          <RoleAniCfg><a name="dance" clipFileName="d1;d2"/></RoleAniCfg>
          <bloodEffCfg justTitle="2;5"><e type="1" scale="1;2;1" numStr="a,b"><p type="1"/></e></bloodEffCfg>
          <Attribute><a key="damage" name="Att" fullName="Attack" attrType="5"/><a key="bang_rank" name="Crit" fullName="Critical" attrType="111" isPercent="1"/></Attribute>
          <Prop><PropType type="1" name="Weapon"/><!-- other nodes are passed over here --></Prop>
          <loadingImg><imagegroup type="2" startVal="1" endVal="9" imagePath="a;b"/><imagegroup type="2" startVal="5" endVal="20" imagePath=""/></loadingImg>
          <mapDropEffectItem><i itemId="1" skillId="11"/></mapDropEffectItem>
          <chatSysColor><c label="U" colour="ff0000"/></chatSysColor>
          <GameButton showActBtnsControlLevel="60"><b id="9" layout="1" icon="i" offset="1,-2"><opt type="3"><subOpt type="4"/></opt>
            <childBtn id="1" triggerId="7,9" label="c"><opt/></childBtn><overrideImg funId="5" icon="j"/></b></GameButton>
          <fabaoBubble><element minLv="1" maxLv="10" time="30"><msg>hello</msg></element></fabaoBubble>
          <mrophRadialEffect blurFactor="0.5" lerpFactor="0.25" lastTime="2"/>
          <mapActorEffect costTime="0.75"/>
          <GameOpt><o gameOptId="3" type="8"/></GameOpt>
          <WarShip><s rank="2" name="Sloop" avatarId="77" startSpeed="1.5" wheelSpeed="2"><titleFormat>[{0}]</titleFormat></s></WarShip>
          <WarShipSkill><s id="500" needRank="1"/><s id="501" needRank="3"/></WarShipSkill>
          <shipHuanhuaSkill><s huanhuaId="4" skillIds="1,2"/></shipHuanhuaSkill>
          <QuickLevelUpCfg showMinLevel="10" showMaxLevel="20"><q name="n" isRecommend="1" funId="1" chapterId="2"><opt type="1"/></q></QuickLevelUpCfg>
          <LoadingInfo><l id="0"><tip>t</tip><bgImg>b</bgImg></l></LoadingInfo>
          <equipComposeTips><t pos="3" param1="1" param2="2" tipsType="2">a\nb<showCondition needQuality="1-3" needStar="0-9" needRank="2-2"/></t></equipComposeTips>
          <countryConfig><c id="1" name="Coast"><titleName>[C]</titleName></c></countryConfig>
          <allianceConfig><a id="2" name="North"/></allianceConfig>
          <JobConfig><j jobId="1" isMan="1" marryModelId="9"><typePreStr>blade</typePreStr><aniPath>a/</aniPath><replaceAniPath>r/</replaceAniPath><fishingAniPath/><jobModel moveBrickModelId="4"/></j></JobConfig>
          <JobNameConfig><n id="50" text="Blade"/></JobNameConfig>
          <BattleServerDisableSendCmd><c Cmd="5" Para="3"/><c Cmd="5" Para="3"/></BattleServerDisableSendCmd>
          <ComebackSerIdLimit zoneSection="10-15-20;35"/>
          <stateConfig><s stateID="46" magicID="0" isCanMove="0"/></stateConfig>
          <needReplaceModel><m id="7;8" modeId="1" flag="3"/><m id="7" modeId="2" flag="4"/></needReplaceModel>
          <bloodDataConfig SiglePropertyCount="4" SingleStatesCount="2" AttackInfoCount="1">
            <getShowBloodType><group><AttackInfo type="2" typeIdx="0" condition="=" typeValue="1" showBloodType="3" continue="1"><AttackInfo type="1" typeIdx="2" typeValue="0"/><else condition="s" value="1" showBloodType="2"/></AttackInfo></group></getShowBloodType>
            <getShowAttackHurt type="1" typeIdx="2"><condition showType="7" type="3" typeIdx="0"/></getShowAttackHurt>
            <showMultipleBloodConfig><multipleDamList type="1" typeIdx="2"/><conditionList type="1" typeIdx="0" condition="!" value="0"/><indexSetList conditionIndex="0" conditionResult="true" type="2" typeIdx="0" value="0"/></showMultipleBloodConfig>
            <getMagicShowBloodType><condition showType="1" type="2" showBloodType="0"><group showBloodType="20" valueCondition="&gt;" value="5"/></condition></getMagicShowBloodType>
          </bloodDataConfig>
          <netExpandDataConfig><n type="1" expand_string="1" expand_int="2"/></netExpandDataConfig>
          <gameProtocolCfg_New><p type="1"><protocolFile fileName="first" Id="5;6"/><protocolFile fileName="second" Id="6;7"/></p></gameProtocolCfg_New>
          <changeStronger maxShow="3"><c id="49" name="a" priotity="2" promptName="P;Q" needReliveShow="0"><opt type="1"/></c><c id="49" name="b" priotity="1" promptName="Q;R"><opt/></c></changeStronger>
          <AllianceFeat changeNeed="x" expPreate="1.5" allianceFeatId="8"><l lv="1" name="Guest" maxExp="0"/><l lv="2" name="Ally" maxExp="100" titleColor="#00ff00"/></AllianceFeat>
          <playBaseNeedReplaceModel><p id="3" flag="1" replaceId="2" job="1"/></playBaseNeedReplaceModel>
          <modelUISpecialBG><m id="1;2" icon="bg" hideType="x" showType="4"/></modelUISpecialBG>
          <stateLimit><s state="1" limit="1,2" tips="no"/></stateLimit>
          <warship><this name="is passed over"/></warship>
        </root>
        """;

    /// <summary>
    /// Holds the redirection of the streams for the length of one test; xUnit makes a new object of
    /// the class for every test case.
    /// </summary>
    readonly IDisposable files;

    public GameConfigTests() => files = ConfigStreams.UseFolder(Folder);

    public override void Dispose()
    {
        // The redirection ends before the base class cleans up, in the reverse order of their
        // making.
        files.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Asked for anew at each use, so it follows the folder that the constructor has set.
    /// </summary>
    string Stream => ConfigStreams.BinaryPath("GameConfig");

    [Fact]
    public void Every_section_has_its_place_and_its_bytes()
    {
        // The manager is thrown away after the conversion: what counts is the file it leaves
        // behind.
        new DataManager().serializeGameConfig(Everything);
        // The C# type of each value is part of the expectation, as 1, 1u, 1f and (byte)1 give
        // different bytes. Lists and dictionaries begin with their count: justTitle "2;5" becomes
        // 2, then 2 and 5, each with a byte 1. The zones "10-15-20;35" become 2 groups, one of 3
        // numbers and one of 1. The two equal commands 5 and 3 shrink to the single 5003, which is
        // 5 * 1000 + 3. The tip at pos 3 with tipsType 2 gets the key 203. The lower-case warship
        // section leaves no bytes, so names of sections are case-sensitive.
        StreamBytes.Same(StreamBytes.Of(
            true, 1, "dance", "dance", "d1;d2",
            true, 1, 1, 1, "", "", "", 2, true, "a", true, "b", 1f, 2f, 1f, "", 0f, 0f, 0f, 1f, 0f, 0f, 0f, 1f, 0f, 3, 50f,
            true, 1, 1, 0f, 0f, 1f, 1f, 0f, 1f, 0, "", 0f,
            true, 2, 2, (byte)1, 5, (byte)1,
            true, 2, "damage", 5, "Att", "Attack", 0, "bang_rank", 111, "Crit", "Critical", 1,
            true, 1, 1, "Weapon",
            1, 2, 2, 2, 1, 9, 2, true, "a", true, "b", 2, 5, 20, 0,
            1, 1u, 11u,
            1, "U", "ff0000",
            1, 9, 9, "i", 0, int.MaxValue, false, false, 1, 0,
            true, 3, "<opt type=\"3\"><subOpt type=\"4\" /></opt>", true, 1, 4, "<subOpt type=\"4\" />", 1f, -2f, false, false, "", 0,
            1, 1, 0, 0, 2, 7, 9, "c", "", true, 0, "<opt />", false, "", 1, 5, "j", -1, 0, 60,
            1, 1f, 10f, 1, "hello", 0, 30,
            0.5f, 0.25f, 2f,
            0.75f,
            1, 3u, 8, "<o gameOptId=\"3\" type=\"8\" />", false,
            1, (byte)2, (byte)2, "Sloop", 77u, 1.5f, 2f, "", "[{0}]",
            2, 500u, (byte)1, 501u, (byte)3,
            1, 4u, 2, 1u, 2u,
            1, "n", "", "", "", true, "", 1, 2, 1, "<opt type=\"1\" />", false,
            10, 20,
            1, 0, 0, 1, "t", 1, "b",
            1, 203, 3, 1, 2, 2, 1, true, 2, 1, 3, true, 2, 0, 9, true, 2, 2, 2, "a\nb",
            0u, 0, 0, 0u, 0, 0,
            1, 1, 1, "Coast", "[C]",
            1, 2, 2, "North", "",
            1, 1, 1, 0, "blade", "a/", "r/", "", 0u, 0u, 4u, 0u, true,
            1, 50, "Blade",
            1, 5003,
            2, 3, 10u, 15u, 20u, 1, 35u,
            1, 46, 0, (byte)0, (byte)1, (byte)0, (byte)0, "", "",
            0,
            2, 7u, 1u, 3u, 8u, 1u, 3u,
            4, 2, 1,
            1, 1, 2, 0, '=', 1, 0, 0, '\0', 0u, 3, true, true, 1, 1, 2, '\0', 0, 0, 0, '\0', 0u, 0, false, false, false, true, 1, 's', 1, 2, false,
            1, 2, 1, 7, 3, 0,
            1, 1, 2, 1, 1, 0, '!', 0u, 1, 0, true, 2, 0, 0,
            1, 1, 2, 0, 1, 20, 5u, '>',
            1, (byte)1, 1, 0, 0, 2, 0, 0,
            1, 1, 1, 2, "first", 2, 5u, 6u, "second", 2, 6u, 7u,
            0, 3,
            3, "P", 49, "Q", 49, "R", 49,
            1, 49, "a", 2, "P", "Q", 2, 0, 1, "<opt type=\"1\" />", false, "", true, 0,
            0u, 1.5f, 8u,
            2, 1, "Guest", 0u, "", "", "", "", 2, "Ally", 100u, "#00ff00", "", "", "",
            1, 3u, 1u, 2u, 1,
            2, 1u, "bg", 0u, 4u, 2u, "bg", 0u, 4u,
            1, 1, 2, 1, 2, "no"), File.ReadAllBytes(Stream));
    }

    [Fact]
    public void Every_section_survives_the_stream()
    {
        new DataManager().serializeGameConfig(Everything);
        byte[] first = File.ReadAllBytes(Stream);
        // A second manager that has seen nothing but the stream. If the one that parsed the
        // document were used again, a field lost in writing or reading would still be in memory
        // and the loss would not show.
        var store = new DataManager();
        store.unSerializeGameConfig();
        // Writing what was read gives the same bytes only when reader and writer agree on every field.
        store.serializeGameConfig("<root/>".Replace("/>", ">") + SectionsEmptiedByEveryConversion + "</root>");
        // The document for the second writing is a root with the five sections that a conversion
        // empties; Replace turns "<root/>" into the opening tag. All else in these bytes must
        // therefore come from what the store has read.
        Assert.Equal(first, File.ReadAllBytes(Stream));
    }

    // A conversion starts these five anew; all other sections keep what the store read.
    static string SectionsEmptiedByEveryConversion => string.Concat(
        new[] { "fabaoBubble", "loadingImg", "mapDropEffectItem", "chatSysColor", "equipComposeTips" }.Select(name => ConfigXml.ParseRoot(Everything)[name]!.OuterXml));

    [Fact]
    public void Values_are_those_of_the_document()
    {
        new DataManager().serializeGameConfig(Everything);
        var store = new DataManager();
        // Made the instance before the reading, so that code which goes through
        // DataManager.getInstance() meets the same store that is examined below.
        DataManager.setInstance(store);
        store.unSerializeGameConfig();

        // Clips are counted from 1: number 1 of ["d1"] is d1, and number 2 of "d1;d2" below is d2.
        // The path begins with the document's replaceAniPath "r/", not with its aniPath "a/".
        Assert.Equal("r/d1", new RoleAniCfgVo { aniClipFileNameArr = ["d1"] }.getAniClipFilePath(1));
        Assert.Equal("d2", store.needLoadRoleAniCfgDict!["dance"].getAniClipName(2));
        Assert.True(store.getBloodJustTitleByType(5));
        var look = store.getBloodEffCfgByType(1)!;
        // The document gives neither an offset for the effect nor a scale for its phase, so these
        // numbers pin defaults: 50 for the offset, 1 for scaleX, but 0 for scaleZ.
        Assert.Equal((3, 50f, 1f, 0f), (look.sequeCount, look.offestY, look.phaseList![0].scaleX, look.phaseList[0].scaleZ));
        // Both image groups are of type 2 and stay in document order. "a;b" gives two paths, and
        // an empty imagePath gives an empty list, not a list with one empty path.
        Assert.Equal([2, 0], store.getLoadIngList(LoadIngImagType.LEVEL)!.Select(images => images.imagePath!.Length));
        var button = TopFunctionManager.getInstance().getButtonData(9)!;
        // A button without a level at which it hides gets int.MaxValue, so no level reaches it.
        // The offset "1,-2" keeps its sign, and the nested subOpt is parsed down to its type 4.
        Assert.Equal((int.MaxValue, -2f, 4), (button.hideSelfLv, button.offset.Y, button.opt!.subOptList![0].optType));
        Assert.Equal([7, 9], button.childBtnList[0].triggerIDList);
        Assert.Equal(0u, store.getJobConfig(1)!.marryModelId);
        // Command and parameter are folded into one number, 5 * 1000 + 3, and the repeated node
        // adds no second entry.
        Assert.Equal([5003], store.battleServerDisableSendCmd);
        // Model 7 is named by two nodes, with modeId 1 and then 2. The first one stays.
        Assert.Equal(1u, store.horseModelReplaceAniDic[7].modeId);
        // The document is a raw string, so its "a\nb" holds a backslash and an n; the expected
        // text holds a real line break, which the conversion must have made. The bounds of
        // needQuality "1-3" are inclusive: a second argument of 3 finds the tip, and 4 in the next
        // assertion finds none.
        Assert.Equal("a\nb", store.getEquipComposeTipsVo(3, 3, 2, 9, 2)!.tipsStr);
        Assert.Null(store.getEquipComposeTipsVo(3, 4, 2, 9, 2));
        // Id 49 occurs twice and the first entry, "a", is kept although the second has the lower
        // priotity. The prompt names of the dropped entry still count: "P;Q" and "Q;R" together
        // give P, Q and R.
        Assert.Equal("a", store.changeStrongDic[49].name);
        Assert.Equal(["P", "Q", "R"], store.changeConditionStrDic.Keys);
        Assert.True(store.changeStrongDic[49].needReliveShow);
        // changeNeed holds "x", which is no number and is read as 0 instead of failing the
        // conversion.
        Assert.Equal((0u, 1.5f), (store.allianceNeedNum, store.allanceExprate));
        // The title depends on a threshold that is itself included: 99 falls short of the 100 of
        // "Ally" and gives an empty text, while 100 gives the title in its colour.
        Assert.Equal("", store.getAlianceTitleStrByNum(99));
        Assert.Equal("<color=#00ff00>[Ally]</color>", store.getAlianceTitleStrByNum(100));
        Assert.Equal(1, DataManager.bloodDataConfig.AttackVo_AttackInfoCount);
        Assert.Equal('s', DataManager.bloodDataConfig.getShowBloodTypeConfig.groupList[0].attkInfoList[0].elseConditionList![0].condition);

        (uint zone, bool inside)[] zones = [(9, false), (10, true), (15, true), (20, true), (21, false), (34, false), (35, true)];
        // "10-15-20;35" stands for two ranges. The first runs from 10 to 20 with both ends inside,
        // the second is zone 35 alone, so 9, 21 and 34 are outside.
        foreach (var (zone, inside) in zones)
        {
            AppConst.zone = zone;
            Assert.True(inside == store.isInComebackSerLimitZone(), $"zone {zone}");
        }
    }

    /// <summary>
    /// Two rules meet here. Within one document a second fabaoBubble adds to the first, while a
    /// second GameOpt replaces it, so option 1 is gone.
    /// </summary>
    [Fact]
    public void Repeated_sections_replace_or_add_as_their_rule_says()
    {
        var store = new DataManager();
        store.InitGameXML("""
            <root>
              <fabaoBubble><element minLv="1" maxLv="9" time="1"/></fabaoBubble><GameOpt><o gameOptId="1"/></GameOpt>
              <fabaoBubble><element minLv="1" maxLv="9" time="2"/></fabaoBubble><GameOpt><o gameOptId="2"/></GameOpt>
            </root>
            """);
        Assert.Equal([1, 2], store.faBaoList.Select(bubble => bubble.time));
        Assert.Null(store.getGameOpt(1));
        Assert.NotNull(store.getGameOpt(2));
        // The same store reads an empty document. The bubbles are emptied at the start of every
        // reading, but the options stay until a new GameOpt section comes. Code that reads twice
        // into one store has to reckon with both.
        store.InitGameXML("<root/>");
        Assert.Empty(store.faBaoList);
        Assert.NotNull(store.getGameOpt(2));
    }

    [Fact]
    public void Wrong_documents_leave_the_old_stream()
    {
        new DataManager().serializeGameConfig("<root/>");
        // The stream of an empty root is the state that each failed conversion below must leave
        // untouched.
        byte[] before = File.ReadAllBytes(Stream);
        string[] wrong =
        [
            "<root><!-- a comment --></root>",
            "<root><GameOpt><!-- a comment --></GameOpt></root>",
            "<root><Attribute><a key='x' attrType='five'/></Attribute></root>",
            "<root><WarShip><s rank='1' avatarId='1' startSpeed='1' wheelSpeed='1'/></WarShip></root>",
            "<root><modelUISpecialBG><m id='7'/><m id='7'/></modelUISpecialBG></root>",
            "<root><mapActorEffect costTime='1,5'/></root>",
            "<root><changeStronger maxShow='1'><c id='1' priotity='1'/></changeStronger></root>",
            "<!DOCTYPE root [<!ENTITY a 'b'>]><root/>",
        ];
        // Among the cases are a comment where a section or an entry is expected, a word for a
        // number, a decimal comma, a doubled id 7 and a document type. Each has to throw instead
        // of being passed over.
        foreach (string text in wrong)
        {
            Assert.ThrowsAny<Exception>(() => new DataManager().serializeGameConfig(text));
            // Compared after each case, so an error found halfway through a document must not
            // leave a partly written file.
            Assert.Equal(before, File.ReadAllBytes(Stream));
        }
    }

    [Fact]
    public void A_stream_cut_anywhere_fails_and_keeps_what_stands_before()
    {
        new DataManager().serializeGameConfig(Everything);
        byte[] whole = File.ReadAllBytes(Stream);
        // Tries every length from 0 to one byte short of the whole. Each cut is taken from the
        // bytes in memory, so the cuts don't add up. No prefix may pass as complete, wherever it
        // ends.
        for (int length = 0; length < whole.Length; length++)
        {
            File.WriteAllBytes(Stream, whole[..length]);
            Assert.ThrowsAny<Exception>(new DataManager().unSerializeGameConfig);
        }
        // Without its last four bytes the stream breaks off in stateLimit, the section written
        // last.
        File.WriteAllBytes(Stream, whole[..^4]);
        var store = new DataManager();
        Assert.ThrowsAny<Exception>(store.unSerializeGameConfig);
        // Job names stand well before the cut, so they are in the store although the reading
        // threw: a failed reading is not rolled back.
        Assert.Equal("Blade", store.jobNameConfigDict[50]);
    }
}
