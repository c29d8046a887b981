/*
 * Reads the arena's map, sound and two fighter positions from a configuration element; without
 * one, they all stay zero.
 */
using System.Xml;

namespace Client;

/// <summary>The duel arena's map and the places of its two fighters.</summary>
public sealed class ArenaMapCfgVo
{
    public uint mapId;
    public int soundId;
    public Vector3 attackerEndPos;
    public Vector3 defencerEndPos;

    public ArenaMapCfgVo(XmlElement? xml)
    {
        if (xml == null) return;
        mapId = xml.UInt("mapId");
        soundId = xml.Int("soundId");
        attackerEndPos = Place(xml.GetAttribute("attackerPos"));
        defencerEndPos = Place(xml.GetAttribute("defencerPos"));
    }

    /// <summary>
    /// Text without exactly three comma-separated parts, such as "1,2", gives the zero vector.
    /// </summary>
    static Vector3 Place(string text) => text.Split(',').Length == 3 ? ConfigXml.Vector(text, ',') : default;
}
