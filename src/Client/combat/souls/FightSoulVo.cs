/*
 * Describes one fight soul, with rules for effects of its owner's skills keyed by the effect's id.
 * loadXml takes the soul's own values through Fields and then adds a rule for each
 * disableMagicEffect element. Fields also serves the stream, where the rules travel with the soul.
 */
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
        Fields(new(xml));
        foreach (XmlElement child in xml.GetElementsByTagName("disableMagicEffect"))
        {
            var rule = new FightSoulReplaceMagicVo();
            rule.loadXml(child);
            replaceMagicEffect.Add(rule.magicId, rule);
        }
    }

    /// <summary>
    /// Missing or unreadable numbers become 0: "1,2" gives (1, 2, 0), and an absent attribute gives
    /// the zero vector.
    /// </summary>
    static Vector3 Offset(XmlElement xml)
    {
        string[] at = xml.GetAttribute("bindPointOffset").Split(',');
        return new(Part(0), Part(1), Part(2));

        float Part(int i) => i < at.Length && float.TryParse(at[i], out float value) ? value : 0;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref avtId, "avtId");
        s.Field(ref bindPointOffset, Offset);
        s.Keyed(replaceMagicEffect, rule => rule.magicId);
        // Runs after Keyed, since it collects from the rules already in the dictionary; 0 means no
        // extra effect and is left out.
        foreach (var rule in replaceMagicEffect.Values)
            if (rule.replaceMagicId != 0) fightSoulMagicSet.Add(rule.replaceMagicId);
    }
}
