/*
 * Fills three lookup tables by mount id from configuration sections: riding clips, decoration
 * effects and mount models. ReadMountConfig and ReadMountGlobals choose the reader by the
 * section's name and answer true when they took the section, false when the name isn't theirs.
 * Reading a section again replaces the old contents of its table.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public Dictionary<uint, HorseModelReplaceAniVo> horseModelReplaceAniDic = [];
    public Dictionary<uint, HorseDecorateEffVo> horseDecorateEffCfgDict = [];
    public Dictionary<uint, ModeBaseVo> ModBaceDict = [];

    /// <summary>The first record of an id stays.</summary>
    void ReadMountClips(XmlElement section)
    {
        horseModelReplaceAniDic = [];
        foreach (var child in section.Elements())
            foreach (var id in child.GetAttribute("id").Split(';'))
            {
                // The attribute may list several ids: "12;15" makes two records from one element,
                // so changing one doesn't touch the other.
                var clips = new HorseModelReplaceAniVo { id = ConfigXml.UInt(id) };
                clips.fromXml(child);
                horseModelReplaceAniDic.TryAdd(clips.id, clips);
            }
    }

    /// <summary>Of two models for one mount the later one stays.</summary>
    void initModLoadConfig(XmlElement section)
    {
        ModBaceDict = [];
        foreach (var model in section.Children("model").Records<ModeBaseVo>((model, xml) => model.fromXML(xml))) ModBaceDict[model.horseId] = model;
    }

    bool ReadMountConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "needReplaceModel": ReadMountClips(section); return true;
            default: return false;
        }
    }

    bool ReadMountGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "horseDecorateEff":
                // Emptied in place, while the other two tables get a new dictionary: whoever holds
                // this one sees the new rows.
                horseDecorateEffCfgDict.Clear();
                foreach (var effect in section.Elements().Records<HorseDecorateEffVo>((effect, xml) => effect.readFromXml(xml)))
                    horseDecorateEffCfgDict[effect.horseId] = effect;
                return true;
            case "mod": initModLoadConfig(section); return true;
            default: return false;
        }
    }
}
