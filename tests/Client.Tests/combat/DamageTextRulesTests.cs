/*
 * Checks how BloodDataConfigVo picks the texts shown for an attack and the number that goes with
 * each. Rules puts fragments of XML into one document and loads it into a new object, and Shown
 * asks that object about the shared attack. The tests differ in the fragments and compare the
 * lists and numbers that come back, down to what is shown when nothing fits.
 */
using System.Xml;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class DamageTextRulesTests : GameTest
{
    /// <summary>
    /// The counts in the root agree with the lengths of the three lists in the attack below. The
    /// attributes of getShowAttackHurt name the number for texts that have no condition of their
    /// own.
    /// </summary>
    static BloodDataConfigVo Rules(string groups, string hurt = "", string notices = "")
    {
        var rules = new BloodDataConfigVo();
        var document = new XmlDocument();
        document.LoadXml($"""
            <bloodDataConfig SiglePropertyCount="4" SingleStatesCount="2" AttackInfoCount="1">
              <getShowBloodType>{groups}</getShowBloodType>
              <getShowAttackHurt type="1" typeIdx="2">{hurt}</getShowAttackHurt>
              <showMultipleBloodConfig/>
              <getMagicShowBloodType>{notices}</getMagicShowBloodType>
            </bloodDataConfig>
            """);
        rules.loadXml(document.DocumentElement!);
        return rules;
    }

    /// <summary>
    /// Shared by the tests and therefore not to be changed; the test that writes values makes its
    /// own object.
    /// </summary>
    static readonly AttackVo attack = new() { singlePropertys = [3, 7, 50, 0], singleStates = [1, 0], attackInfos = [new() { type = 9, value = 40 }] };

    static List<int> Shown(string groups, bool isSelf = false) => Rules(groups).getShowBloodTypeList(attack, isSelf);

    [Fact]
    public void Rules_choose_the_texts()
    {
        Assert.Equal([0], Shown(""));
        // Here the rule's number stands on the left: 5 > 3 holds for property 0, while 5 > 7 fails
        // for property 1 in the next line and leaves the 0.
        Assert.Equal([3], Shown("<group><AttackInfo type='1' typeIdx='0' condition='&gt;' typeValue='5' showBloodType='3'/></group>"));
        Assert.Equal([0], Shown("<group><AttackInfo type='1' typeIdx='1' condition='&gt;' typeValue='5' showBloodType='3'/></group>"));
        // The value condition is read the other way round: property 1 is 7, and 7 > 5 holds.
        const string second = "<AttackInfo type='1' typeIdx='0' typeValue='0' valueType='1' valueIdx='1' valueCondition='&gt;' value='5' showBloodType='27'/>";
        Assert.Equal([3, 27], Shown($"<group><AttackInfo type='0' typeIdx='0' typeValue='0' showBloodType='3' continue='1'/>{second}</group>"));
        Assert.Equal([3], Shown($"<group><AttackInfo type='0' typeIdx='0' typeValue='0' showBloodType='3'/>{second}</group>"));
        // Without "continue" a match ends its group, but not the groups after it, so three fitting
        // rules in two groups give two texts.
        Assert.Equal([27, 27], Shown($"<group>{second}{second}</group><group>{second}</group>"));
    }

    [Fact]
    public void A_rule_without_a_text_guards_its_children()
    {
        // State 0 is 1, so the outer rule holds and its children are asked. Property 3 is 0 and
        // not 8, which leaves the two else branches to isSelf. For the player himself text 2 ends
        // the group; for others text 1 goes on to text 12.
        const string guard = """
            <group>
              <AttackInfo type='2' typeIdx='0' condition='=' typeValue='1'>
                <AttackInfo type='1' typeIdx='3' condition='=' typeValue='8' showBloodType='5'/>
                <else condition='s' value='1' showBloodType='2'/>
                <else condition='s' value='0' showBloodType='1' continue='1'/>
              </AttackInfo>
              <AttackInfo type='0' typeIdx='0' typeValue='0' showBloodType='12'/>
            </group>
            """;
        Assert.Equal([2], Shown(guard, true));
        Assert.Equal([1, 12], Shown(guard));
    }

    [Fact]
    public void Each_text_has_its_number()
    {
        var rules = Rules("", "<condition showType='27' type='3' typeIdx='0'/><condition showType='28' type='3' typeIdx='5'/>");
        // Text 27 takes 40 from the first attack info, 28 points past the end of the list and gets
        // 0, and 1 has no condition and falls back to property 2, which is 50.
        Assert.Equal((40u, 0u, 50u), (rules.getShowAttackHurt(27, attack), rules.getShowAttackHurt(28, attack), rules.getShowAttackHurt(1, attack)));
        var copy = new AttackVo { singlePropertys = [0], singleStates = [0], attackInfos = null };
        BloodDataConfigVo.setAttackValue(1, 0, 2.5, copy);
        BloodDataConfigVo.setAttackValue(2, 0, 7, copy);
        // There is no list of infos to write to, and the call must bear that. The 2.5 written
        // above arrives as 2.
        BloodDataConfigVo.setAttackValue(3, 0, 7, copy);
        Assert.Equal((2u, 7), (copy.singlePropertys[0], copy.singleStates[0]));
    }

    [Fact]
    public void Notices_have_their_texts()
    {
        var rules = Rules("", notices: "<condition showType='1' type='1' showBloodType='8'/><condition showType='2' type='0' showBloodType='0'><group showBloodType='11' valueCondition='=' value='5'/></condition>");
        int Text(byte showType, int effect) => rules.getMagicShowBloodType(new stEffectMagicUser { showType = showType, effectId = effect });
        // The first notice ignores the effect, the second wants effect 5 exactly, and a type that
        // isn't listed gives 0.
        Assert.Equal((8, 11, 0, 0), (Text(1, 0), Text(2, 5), Text(2, 6), Text(3, 5)));
    }
}
