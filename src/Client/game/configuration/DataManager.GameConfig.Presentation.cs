using System.Xml;

namespace Client;

/// <summary>Sections of the game configuration that say how things look.</summary>
public sealed partial class DataManager
{
    bool ReadLooks(XmlElement section)
    {
        switch (section.Name)
        {
            case "RoleAniCfg": initAnimationCfg(section); return true;
            case "bloodEffCfg": initBloodEffCfg(section); return true;
            case "Attribute": initAttributeCfg(section); return true;
            case "Prop": initPropCfg(section); return true;
            case "loadingImg": initLoadingLoadConfing(section); return true;
            case "mapDropEffectItem":
                mapDropDic.Clear();
                AddMapDrops(section);
                return true;
            case "chatSysColor":
                systemChatColor.Clear();
                foreach (var child in section.Elements()) systemChatColor.Add(child.GetAttribute("label"), child.GetAttribute("colour"));
                return true;
            case "GameButton": TopFunctionManager.getInstance().onLoadConfig(section); return true;
            case "fabaoBubble": initFabaoBubbleLoadConfig(section); return true;
            case "mrophRadialEffect": mrophRadialEffect = new MrophRadialEffect(section); return true;
            case "mapActorEffect": mapActorEffectCostTime = section.Float("costTime"); return true;
            case "LoadingInfo":
                loadingInfoDict.Refill(section.Elements().Select(xml => new LoadingInfo(xml)), info => info.id);
                return true;
            case "equipComposeTips":
                equipComposeTipsDataDict.Refill(section, (tips, xml) => tips.readFromXml(xml), tips => tips.getOnlyIndex());
                return true;
            case "needReplaceModel": ReadMountClips(section); return true;
            case "bloodDataConfig": bloodDataConfig.loadXml(section); return true;
            case "playBaseNeedReplaceModel":
                playBaseModelReplaceAniDic.Refill(section, (clips, xml) => clips.fromXml(xml), clips => clips.id);
                return true;
            case "modelUISpecialBG": ReadModelBackgrounds(section); return true;
            default: return false;
        }
    }

    void initAnimationCfg(XmlElement section)
    {
        needLoadRoleAniCfgDict = [];
        foreach (var child in section.Elements())
        {
            string name = child.GetAttribute("name");
            needLoadRoleAniCfgDict.Add(name, new RoleAniCfgVo { aniName = name, aniClipFileNameStr = child.GetAttribute("clipFileName") });
        }
    }

    void initBloodEffCfg(XmlElement section)
    {
        if (section.GetAttribute("justTitle") is { Length: > 0 } types)
        {
            bloodJustTitleDic = [];
            foreach (var type in types.Split(';')) bloodJustTitleDic.Add(ConfigXml.Int(type), 1);
        }
        bloodEffCfgDict = [];
        bloodEffCfgDict.Refill(section.Elements().Select(xml => new BloodEffCfg(xml)), look => look.type);
    }

    void initAttributeCfg(XmlElement section) => attributeCfgDict = [.. section.Elements().Select(child => new AttributeCfgVo(child))];

    void initPropCfg(XmlElement section)
    {
        propTypeDict = [];
        foreach (var child in section.Children("PropType")) propTypeDict.Add(child.Int("type"), child.GetAttribute("name"));
    }

    void initLoadingLoadConfing(XmlElement section)
    {
        foreach (var child in section.Children("imagegroup"))
        {
            var images = new LoadIng
            {
                type = (LoadIngImagType)child.Int("type"),
                startVal = child.Int("startVal"),
                endVal = child.Int("endVal"),
                imagePath = StrSplitUtils.strSplByStr(child.GetAttribute("imagePath"), ';'),
            };
            if (!loadingDic.TryGetValue(images.type, out var list)) loadingDic.Add(images.type, list = []);
            list.Add(images);
        }
    }

    void AddMapDrops(XmlElement section)
    {
        foreach (var child in section.Elements()) mapDropDic.Add(child.UInt("itemId"), child.UInt("skillId"));
    }

    void initFabaoBubbleLoadConfig(XmlElement section)
    {
        foreach (var child in section.Children("element"))
        {
            var bubble = new FaBaoBubbleVo { levelRank = new(child.Int("minLv"), child.Int("maxLv")), time = child.Int("time") };
            faBaoList.Add(bubble);
            foreach (var line in child.Children("msg")) bubble.configMsg.Add(line.InnerText);
        }
    }

    /// <summary>The parts are joined by "-", so none can be negative.</summary>
    void InitPlayerAnglesXml(XmlElement section)
    {
        PlayEulerAnglesDict = [];
        foreach (var child in section.Elements())
            PlayEulerAnglesDict.Add(child.GetAttribute("type") is { Length: > 0 } type ? ConfigXml.UInt(type) : 0,
                ConfigXml.VectorWithGaps(child.GetAttribute("localEulerAngles"), '-'));
    }

    /// <summary>The first record of an id stays.</summary>
    void ReadMountClips(XmlElement section)
    {
        horseModelReplaceAniDic = [];
        foreach (var child in section.Elements())
            foreach (var id in child.GetAttribute("id").Split(';'))
            {
                var clips = new HorseModelReplaceAniVo { id = ConfigXml.UInt(id) };
                clips.fromXml(child);
                horseModelReplaceAniDic.TryAdd(clips.id, clips);
            }
    }

    void ReadModelBackgrounds(XmlElement section)
    {
        speicModelBgDic.Clear();
        foreach (var child in section.Elements())
            foreach (var id in child.GetAttribute("id").Split(';'))
            {
                var background = new ModelUISpeicVo { modeId = ConfigXml.UInt(id) };
                background.fromXml(child);
                speicModelBgDic.Add(background.modeId, background);
            }
    }
}
