using System.Xml;

namespace Client;

/// <summary>A companion figure that a player shows beside the character.</summary>
[LuaVisible]
public sealed class FightSoulVo : IStreamRecord
{
    public uint id;
    /// <summary>The appearance row whose model is shown.</summary>
    public uint avtId;
    /// <summary>Where it stands below the avatar's direction node.</summary>
    public Vector3 bindPointOffset;
    public readonly Dictionary<int, FightSoulReplaceMagicVo> replaceMagicEffect = [];
    public readonly HashSet<int> fightSoulMagicSet = [];

    public FightSoulReplaceMagicVo? getReplaceMagicVo(int magicId) => replaceMagicEffect.GetValueOrDefault(magicId);

    [LuaHidden]
    public void loadXml(XmlElement xml)
    {
        id = xml.UInt("id");
        avtId = xml.UInt("avtId");
        string[] at = xml.GetAttribute("bindPointOffset").Split(',');
        bindPointOffset = new(Part(0), Part(1), Part(2));
        foreach (XmlElement child in xml.GetElementsByTagName("disableMagicEffect"))
        {
            var rule = new FightSoulReplaceMagicVo();
            rule.loadXml(child);
            replaceMagicEffect.Add(rule.magicId, rule);
        }

        float Part(int i) => i < at.Length && float.TryParse(at[i], out float value) ? value : 0;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref avtId);
        s.Field(ref bindPointOffset);
        s.Keyed(replaceMagicEffect, rule => rule.magicId);
        foreach (var rule in replaceMagicEffect.Values)
            if (rule.replaceMagicId != 0) fightSoulMagicSet.Add(rule.replaceMagicId);
    }
}
