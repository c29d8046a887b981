/*
 * Reads the sections of the global configuration that concern models, mounts, weapons and their
 * effects. ReadGlobalAvatars takes one section, picks the branch by its name and reports whether
 * it knew it. Scalars keep their initial values and lists stay null until their section arrives.
 * Some branches empty a collection and refill it, others put a new one in its place, which matters
 * to code that holds a reference.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public float playerModleScale = 1;
    public float MoveSpeedTransition = 0.8f;
    public readonly Dictionary<string, PlayShiftBaseModelReplaceAniVo> playShiftModelReplaceAniDic = [];
    public readonly Dictionary<uint, HorseDecorateEffVo> horseDecorateEffCfgDict = [];
    public Dictionary<uint, ChildrenFabaoModelVo> childFabaoModelDic = [];
    public Dictionary<uint, string> speicModelWeaponUIDic = [];
    /// <summary>Beside <see cref="moveBrikTitleList"/>: a player who carries bricks shows the weapon at the place of his title.</summary>
    public List<uint>? moveBrikWeaponList;
    /// <summary>
    /// Null until moveBrickCfg was read, so users must test for that.
    /// </summary>
    public List<ushort>? moveBrikTitleList;
    public uint invadeBombWeaponId;
    /// <summary>
    /// A struct: copying it to a local takes a snapshot that later configuration does not change.
    /// </summary>
    public ronglianEffStruct ronglianInfo;
    public readonly Dictionary<int, FightInfo> fightCfgDic = [];
    public List<ZhanHunBuffVo>? zhanhunBuffIdList;

    /// <summary>
    /// True means that the name was recognised, even if the section had no children; errors in the
    /// content surface as exceptions, not as false.
    /// </summary>
    bool ReadGlobalAvatars(XmlElement section)
    {
        switch (section.Name)
        {
            case "playerModleScale": playerModleScale = section.Float("value"); return true;
            case "moveSpeedTransition": MoveSpeedTransition = section.Float("value"); return true;
            case "aniSetTimeScaleCfg":
                // The rules are kept in a static dictionary of another class, so they are shared
                // beyond this instance.
                SelectRoleModelShow.aniSetTimeScaleCfgDict.Clear();
                foreach (var child in section.Elements())
                {
                    var rule = new AniSetTimeScaleVo
                    {
                        job = child.Int("job"),
                        aniName = child.GetAttribute("aniName"),
                        startAniFrame = child.Float("startFrame"),
                        endAniFrame = child.Float("endFrame"),
                        timeScaleVal = child.Float("timeScale"),
                    };
                    // The job alone is the key, so there is room for one rule per job; a second
                    // one throws, even for another animation.
                    SelectRoleModelShow.aniSetTimeScaleCfgDict.Add(rule.job, rule);
                }
                return true;
            case "playShiftNeedReplaceModel":
                playShiftModelReplaceAniDic.Clear();
                foreach (var child in section.Elements())
                {
                    var clips = new PlayShiftBaseModelReplaceAniVo();
                    clips.fromXml(child);
                    // A model name that comes twice throws here.
                    playShiftModelReplaceAniDic.Add(clips.modelName, clips);
                }
                return true;
            case "horseDecorateEff":
                horseDecorateEffCfgDict.Clear();
                foreach (var child in section.Elements())
                {
                    var effect = new HorseDecorateEffVo();
                    effect.readFromXml(child);
                    // Here the last entry for a mount wins, unlike the branches that use Add.
                    horseDecorateEffCfgDict[effect.horseId] = effect;
                }
                return true;
            case "childFabaoModel":
                // A new dictionary, not an emptied one: whoever holds the old one keeps the old
                // models.
                childFabaoModelDic = [];
                foreach (var child in section.Elements())
                {
                    var model = new ChildrenFabaoModelVo();
                    model.fromXml(child);
                    childFabaoModelDic.Add(model.modelId, model);
                }
                return true;
            case "speicWeaponUIModel":
                speicModelWeaponUIDic = [];
                foreach (var child in section.Elements()) speicModelWeaponUIDic.Add(child.UInt("modeId"), child.GetAttribute("uiStr"));
                return true;
            case "moveBrickCfg":
                moveBrikWeaponList = [];
                moveBrikWeaponList.AddUInts(section.GetAttribute("weaponStr"), '-');
                moveBrikTitleList = [];
                // Titles are stored as 16-bit numbers, so they are parsed one by one: "5-6" gives
                // 5 and 6. An absent attribute still yields one empty text for ConfigXml.UShort.
                foreach (var title in section.GetAttribute("titileStr").Split('-')) moveBrikTitleList.Add(ConfigXml.UShort(title));
                return true;
            case "bombMan": invadeBombWeaponId = section.UInt("weaponid"); return true;
            case "ronglianEff":
                // The fields are set in place, which needs no object to be created first. Each
                // value is set anew, so nothing remains from an earlier reading.
                ronglianInfo.rotZ = section.Float("rotZ");
                ronglianInfo.offsetX = section.Float("offsetX");
                ronglianInfo.offsetY = section.Float("offsetY");
                ronglianInfo.moveTime = section.Float("moveTime");
                ronglianInfo.rotTime = section.Float("rotTime");
                ronglianInfo.moveWaitTime = section.Float("moveWaitTime");
                ronglianInfo.rotWaitTime = section.Float("rotWaitTime");
                ronglianInfo.moveBackTime = section.Float("moveBackTime");
                ronglianInfo.rotBackTime = section.Float("rotBackTime");
                return true;
            case "fightCfg":
                fightCfgDic.Clear();
                // The type is the key and is not passed to FightInfo, whose four texts depend on
                // the order of the arguments.
                foreach (var child in section.Elements())
                    fightCfgDic.Add(child.Int("type"), new FightInfo(child.GetAttribute("fightBg"), child.GetAttribute("addBg"),
                        child.GetAttribute("textImg"), child.GetAttribute("fontStr")));
                return true;
            case "mod": initModLoadConfig(section); return true;
            case "playerAngles": InitPlayerAnglesXml(section); return true;
            case "zhanhunBuffIds":
                // Created even if the section is empty, so null means "not read" and an empty list
                // means "no buffs". Order and repeated entries are kept.
                zhanhunBuffIdList = [];
                foreach (var child in section.Elements())
                {
                    var buff = new ZhanHunBuffVo();
                    buff.fromXml(child);
                    zhanhunBuffIdList.Add(buff);
                }
                return true;
            // Tells the caller that the section was not handled here; nothing has been changed by
            // then.
            default: return false;
        }
    }
}
