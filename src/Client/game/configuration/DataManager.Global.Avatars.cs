using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public float playerModleScale = 1;
    public float MoveSpeedTransition = 0.8f;
    public Dictionary<string, PlayShiftBaseModelReplaceAniVo> playShiftModelReplaceAniDic = [];
    public Dictionary<uint, HorseDecorateEffVo> horseDecorateEffCfgDict = [];
    public Dictionary<uint, ChildrenFabaoModelVo> childFabaoModelDic = [];
    public Dictionary<uint, string> speicModelWeaponUIDic = [];
    /// <summary>Beside <see cref="moveBrikTitleList"/>: a player who carries bricks shows the weapon at the place of his title.</summary>
    public List<uint>? moveBrikWeaponList;
    public List<ushort>? moveBrikTitleList;
    public uint invadeBombWeaponId;
    public ronglianEffStruct ronglianInfo;
    public Dictionary<int, FightInfo> fightCfgDic = [];
    public List<ZhanHunBuffVo>? zhanhunBuffIdList;

    bool ReadGlobalAvatars(XmlElement section)
    {
        switch (section.Name)
        {
            case "playerModleScale": playerModleScale = section.Float("value"); return true;
            case "moveSpeedTransition": MoveSpeedTransition = section.Float("value"); return true;
            case "aniSetTimeScaleCfg":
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
                    SelectRoleModelShow.aniSetTimeScaleCfgDict.Add(rule.job, rule);
                }
                return true;
            case "playShiftNeedReplaceModel":
                playShiftModelReplaceAniDic.Refill(section, (clips, xml) => clips.fromXml(xml), clips => clips.modelName);
                return true;
            case "horseDecorateEff":
                horseDecorateEffCfgDict.Clear();
                foreach (var effect in section.Elements().Records<HorseDecorateEffVo>((effect, xml) => effect.readFromXml(xml)))
                    horseDecorateEffCfgDict[effect.horseId] = effect;
                return true;
            case "childFabaoModel":
                childFabaoModelDic = [];
                childFabaoModelDic.Refill(section, (model, xml) => model.fromXml(xml), model => model.modelId);
                return true;
            case "speicWeaponUIModel":
                speicModelWeaponUIDic = [];
                foreach (var child in section.Elements()) speicModelWeaponUIDic.Add(child.UInt("modeId"), child.GetAttribute("uiStr"));
                return true;
            case "moveBrickCfg":
                moveBrikWeaponList = [];
                moveBrikWeaponList.AddUInts(section.GetAttribute("weaponStr"), '-');
                moveBrikTitleList = [];
                foreach (var title in section.GetAttribute("titileStr").Split('-')) moveBrikTitleList.Add(ConfigXml.UShort(title));
                return true;
            case "bombMan": invadeBombWeaponId = section.UInt("weaponid"); return true;
            case "ronglianEff":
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
                foreach (var child in section.Elements())
                    fightCfgDic.Add(child.Int("type"), new FightInfo(child.GetAttribute("fightBg"), child.GetAttribute("addBg"),
                        child.GetAttribute("textImg"), child.GetAttribute("fontStr")));
                return true;
            case "mod": initModLoadConfig(section); return true;
            case "playerAngles": InitPlayerAnglesXml(section); return true;
            case "zhanhunBuffIds":
                zhanhunBuffIdList = [.. section.Elements().Records<ZhanHunBuffVo>((buff, xml) => buff.fromXml(xml))];
                return true;
            default: return false;
        }
    }
}
