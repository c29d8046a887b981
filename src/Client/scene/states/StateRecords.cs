/*
 * Config rows about states: StateCfgVo gives StateManager its effects, tips and lists of
 * forbidding states, and StateLimitVo names what a state rules out. In both, Fields lists what the
 * record holds in one place, and fromXml runs that list over an XML element.
 */
using System.Xml;

namespace Client;

/// <summary>What a character in a state may do, and the effect that shows it.</summary>
[LuaVisible]
public sealed class StateCfgVo : IStreamRecord
{
    public int stateID;
    public int magicID;
    /// <summary>
    /// Only 0 forbids, here and in isCanAttack: StateManager tests for exactly that value.
    /// </summary>
    public byte isCanMove = 1;
    public byte isCanAttack = 1;
    public byte isMorphState;
    public byte needProcessMorphState;
    public string specialAttackTips = "";
    public string specialMoveTips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref stateID, "stateID");
        s.Field(ref magicID, "magicID");
        // Where the XML leaves out either flag it counts as 1, so a row has to write 0 to forbid
        // something.
        s.Field(ref isCanMove, xml => xml.ByteIfPresent("isCanMove", 1));
        s.Field(ref isCanAttack, xml => xml.ByteIfPresent("isCanAttack", 1));
        s.Field(ref isMorphState, xml => xml.ByteIfPresent("isMorphState"));
        s.Field(ref needProcessMorphState, xml => xml.ByteIfPresent("needProcessMorphState"));
        s.Field(ref specialAttackTips, "specialAttackTips");
        s.Field(ref specialMoveTips, "specialMoveTips");
    }
}

/// <summary>What a state forbids, and what the player is told then.</summary>
[LuaVisible]
public sealed class StateLimitVo : IStreamRecord
{
    public int state;
    public readonly List<int> limitList = [];
    public string tips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref state, "state");
        // In XML the list is one attribute split at commas: "3,7" gives 3 and 7.
        s.All(limitList, (ref limit) => s.Field(ref limit), xml => xml.GetAttribute("limit").Split(',').Select(ConfigXml.Int));
        s.Field(ref tips, "tips");
    }
}
