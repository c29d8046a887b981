/*
 * Feeds small XML documents to the managers of equipment, melting and treasure shops and checks
 * what they make of them. A serialize call reads the text and writes streams into the test's
 * folder; StartAnew then drops all static state, and onLoadConfig has to bring the same values
 * back from the streams alone. The expected numbers come straight from the literals, so a changed
 * literal needs its asserts changed with it.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public sealed class EquipmentConfigurationTests : GameTest
{
    /// <summary>
    /// Holds one small sample of the sections read here, with gaps on purpose: a cost without a
    /// type, a rank without materials, and an older ResolveEquip block before the one that counts.
    /// </summary>
    const string Forge = """
        <Config>
          <equipinherit><c rank="2" costmoney="2-300"/><c rank="3" costmoney="-20"/></equipinherit>
          <equipuprank><r rank="1"><other/><cost><obj id="10012" num="2"/><obj id="10013" num="5"/></cost></r><r rank="2"/></equipuprank>
          <equipappraisal><g index="7" needviplev="1" needlev="2" materialquality="3" costmoney="1-100;2-250" clearcost="4">
            <p pos="3"><limitvalue rank="1" values="5:20;7:9"/><material rank="1" attrvalues="3:120-200;5:8-9"/></p></g></equipappraisal>
          <equipaddlevsuit><s lev="3" attrvalues="5-10"/></equipaddlevsuit>
          <jipinprops type="1"><props id="1"><prop attrvalues="5:3-4"/></props><props id="2"><pos id="3"><attrvalue values="12:10-20-30"/><attrvalue values="5:1"/></pos></props></jipinprops>
          <marriageRing><r rank="1:1;2:10"/>
            <prop level="9" needbless="1" quality="2" bless="3" objID="10012" objNum="4" maxhp="50" pdam="6" pdef="7" puncture="8"/>
            <prop level="10" needbless="1" quality="2" bless="3" objID="10012" objNum="4" maxhp="60" pdam="6" pdef="7" puncture="8"/>
            <publicringlevprop level="9" maxhp_r="11" pdam_r="12" pdef_r="13" puncture_r="14"/></marriageRing>
          <ResolveEquip><old id="1"/></ResolveEquip>
          <ResolveEquip><e id="5" rank="2" pos="1;7"><quality lv="4" items="1:2" desc="Iron"/></e></ResolveEquip>
        </Config>
        """;

    public EquipmentConfigurationTests() => StartAnew();

    /// <summary>
    /// Forgets the managers and points the streams at the same folder again, since that setting is
    /// static state too. The files written before stay there.
    /// </summary>
    void StartAnew()
    {
        StaticState.Reset();
        ConfigStreams.UseFolder(Folder);
    }

    [Fact]
    public void What_the_document_says_is_there_after_the_stream()
    {
        EquipDataManager.getInstance().serializeConfig(Forge);
        EquipDataManager.getInstance().serializeCGConfig("""<Config><gift propId="8" costMoney="5" oldPrice="9" prop="1001:5;1002:2:3:1;1:7:1:4:2:0" type="2"><des>a\nb</des></gift></Config>""");
        StartAnew();
        // Fetched only after the reset, so that the asserts don't read the instance that has
        // parsed the text.
        var rules = EquipDataManager.getInstance();
        rules.onLoadConfig();

        // "2-300" is type 2 and cost 300; "-20" has nothing before the dash and becomes type 0
        // with cost 20.
        Assert.Equal([(2, 2, 300), (3, 0, 20)], rules.costCfgDict.Values.Select(cost => (cost.rank, cost.type, cost.cost)));
        Assert.Equal([(10012u, 2u), (10013u, 5u)], rules.getEquipJinJieCostVoByRank(1).costPropVo.Select(item => (item.propId, item.num)));
        // Rank 2 is in the document without materials and gives an empty list, while rank 3 is
        // missing altogether and gives null.
        Assert.Empty(rules.getEquipJinJieCostVoByRank(2).costPropVo);
        Assert.Null(rules.RankUpCost(3));

        var appraisal = rules.GetEquipAppraisalGroupCfg(7)!;
        // Ranks and places that aren't listed give 0 instead of failing: there is no cost for rank
        // 3 and no limit for place 4. For place 3, "5:20;7:9" limits attribute 7 to 9.
        Assert.Equal((250, 0, 9, 0), (appraisal.GetCostMoneyByRank(2), appraisal.GetCostMoneyByRank(3),
            appraisal.GetRankMaxAttrValueByPos(3, 1, 7), appraisal.GetRankMaxAttrValueByPos(4, 1, 7)));
        // Two attributes are listed, and the lists are filled up with "0" to four. The values are
        // the lower ends of the ranges, 120 of 120-200 and 8 of 8-9.
        Assert.Equal(["3", "5", "0", "0"], appraisal.GetRollAttrTypeList(3, 1)!);
        Assert.Equal(["120", "8", "0", "0"], appraisal.GetRollAttrValueList(3, 1)!);

        // "1:1;2:10" lets rank 1 begin at level 1 and rank 2 at level 10, so the rings of level 9
        // and 10 fall on either side.
        Assert.Equal([1, 2], rules.marriageRingVoDic.Values.Select(ring => ring.rank));
        var ring = rules.getMarriageRingVoByLevel(9)!;
        Assert.Equal((50u, 13, 10012u), (ring.gameBasePropertyVo!.mxhp, ring.defence_rank, ring.matVo.propId));
        // Quality 5 isn't listed, and place 2 isn't in "1;7", which names two places and no range;
        // both give null.
        Assert.Equal(("Iron", null, null), (rules.getItemsByRankAndQua(2, 4, 7, 1), rules.getItemsByRankAndQua(2, 5, 7, 1), rules.getItemsByRankAndQua(2, 4, 2, 1)));
        Assert.Single(rules.ResolveRankEquipDic);

        // The built piece is known by its own id.
        var gift = rules.getCelebrationGift(8)!;
        // Two parts are id and count, a third gives exprate, and the entry with six parts
        // describes a piece that comes out as 1107024.
        Assert.Equal([(1001u, 5u, 0), (1002u, 2u, 3), (1107024u, 1u, 0)], gift.propList.Select(item => (item.propId, item.num, item.exprate)));
        // In the raw literal the backslash and the n are two characters; replaceDesStr makes a
        // line break of them.
        Assert.Equal("a\nb", gift.replaceDesStr());
    }

    [Fact]
    public void Extreme_attributes_grow_step_by_step_and_stay_at_the_last_one()
    {
        var rules = EquipDataManager.getInstance();
        // Here the rules are asked without onLoadConfig, as reading the text fills the manager as
        // well as the streams.
        rules.serializeConfig(Forge);
        var shown = rules.getRecommendJPProperty(1, 3, 4, 1);
        // Place 3 lists attributes 12 and 5; the remaining entries up to four carry the value 0.
        Assert.Equal([(2, 12u), (2, 5u), (2, 0u), (0, 0u)], shown.Select(attribute => (attribute.pType, attribute.pValue)));
        Assert.Empty(rules.getRecommendJPProperty(2, 3, 4, 1));
        Assert.True(rules.needAddExtraJpProperty(6, 9));
        Assert.False(rules.needAddExtraJpProperty(1, 8));
        Assert.Equal(7, rules.getJPPropertyValue(1, new() { extrValue = 7 }, new()));
    }

    [Fact]
    public void Melting_and_shops_come_back_from_their_streams()
    {
        RonglianManager.getInstance().serializeConfig("""<Config><common costItem="9301" promptNum="10" /><property level="1" exp="20" damage="4"/></Config>""");
        TreasureShopManager.getInstance().serializeConfig("""
            <Config><shop index="3" costType="1"><bag cost="5-6"><obj id="1001" num="2"/><v min="0" max="3" buyTimes="1"/><v min="4" max="10" buyTimes="3"/></bag><bag/></shop></Config>
            """);
        StartAnew();
        var melting = RonglianManager.getInstance();
        melting.onLoadConfig();
        TreasureShopManager.getInstance().onLoadConfig();

        Assert.Equal((9301u, 4u), (melting.costItem, melting.getMeltVo(1)!.damage));
        // Level 0 isn't in the document but still has an entry, without damage, for those who have
        // molten nothing yet. Beyond the last level there is null.
        Assert.Equal((0u, null), (melting.getMeltVo(0)!.damage, melting.getMeltVo(2)));
        Assert.Equal(["4_100", "4_102", "4_3"], melting.getRespondCmdArr());
        var bags = TreasureShopManager.getInstance().treasureShopDic[3].bagList;
        // 0 lies in 0 to 3 and gives 1, 5 lies in 4 to 10 and gives 3, and 11 is past both ranges
        // and gives 0.
        Assert.Equal([1, 3, 0], new[] { 0, 5, 11 }.Select(bags[0].getBuyTimes));
        // The empty bag is kept in its place, with no thing and an empty array of costs.
        Assert.Equal((2u, null, 0), (bags[0].propvo!.num, bags[1].propvo, bags[1].costArr.Length));
    }
}
