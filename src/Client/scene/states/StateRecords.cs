using System.Xml;

namespace Client;

/// <summary>What a character in a state may do, and the effect that shows it.</summary>
[LuaVisible]
public sealed class StateCfgVo : IStreamRecord
{
    public int stateID;
    public int magicID;
    public byte isCanMove = 1;
    public byte isCanAttack = 1;
    public byte isMorphState;
    public byte needProcessMorphState;
    public string specialAttackTips = "";
    public string specialMoveTips = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        stateID = xml.Int("stateID");
        magicID = xml.Int("magicID");
        isCanMove = Flag("isCanMove", 1);
        isCanAttack = Flag("isCanAttack", 1);
        isMorphState = Flag("isMorphState", 0);
        needProcessMorphState = Flag("needProcessMorphState", 0);
        specialAttackTips = xml.GetAttribute("specialAttackTips");
        specialMoveTips = xml.GetAttribute("specialMoveTips");

        byte Flag(string name, byte otherwise) => xml.HasAttribute(name) ? xml.Byte(name) : otherwise;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref stateID);
        s.Field(ref magicID);
        s.Field(ref isCanMove);
        s.Field(ref isCanAttack);
        s.Field(ref isMorphState);
        s.Field(ref needProcessMorphState);
        s.Field(ref specialAttackTips);
        s.Field(ref specialMoveTips);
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
    public void fromXml(XmlElement xml)
    {
        state = xml.Int("state");
        limitList.Clear();
        foreach (var limit in xml.GetAttribute("limit").Split(',')) limitList.Add(ConfigXml.Int(limit));
        tips = xml.GetAttribute("tips");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref state);
        s.All(limitList, (ref limit) => s.Field(ref limit));
        s.Field(ref tips);
    }
}
