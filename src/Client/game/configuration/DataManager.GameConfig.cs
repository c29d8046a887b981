namespace Client;

/// <summary>The stream "GameConfig": some forty sections of presentation and rules. One list of them serves writer and reader.</summary>
public sealed partial class DataManager
{
    /// <summary>Converts the document into the stream; a failure leaves the old file.</summary>
    [LuaHidden]
    public void serializeGameConfig(string text)
    {
        InitGameXML(text);
        ConfigStreams.Write("GameConfig", bw => GameConfigSections(new(bw)));
    }

    /// <summary>Sections that the document lacks keep what the store holds, but for the five collections emptied here.</summary>
    [LuaHidden]
    public void InitGameXML(string text)
    {
        faBaoList.Clear();
        loadingDic.Clear();
        mapDropDic.Clear();
        systemChatColor.Clear();
        equipComposeTipsDataDict.Clear();
        foreach (var section in ConfigXml.ParseRoot(text).Elements())
            _ = ReadActorConfig(section) || ReadViewerConfig(section) || ReadMountConfig(section) || ReadShipConfig(section) || ReadCombatConfig(section)
                || ReadSceneConfig(section) || ReadItemConfig(section) || ReadEquipmentConfig(section) || ReadAttributeConfig(section) || ReadPlayerConfig(section)
                || ReadGuildConfig(section) || ReadGuideConfig(section) || ReadLoginConfig(section) || ReadNetConfig(section) || ReadScreenConfig(section)
                || ReadChatConfig(section);
    }

    [LuaHidden]
    public void unSerializeGameConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/GameConfig");
        GameConfigSections(new(br));
    }

    /// <summary>Every section of the stream, in its order.</summary>
    void GameConfigSections(StreamFields s)
    {
        s.Optional(ref needLoadRoleAniCfgDict, clips => s.Map(clips, (ref name) => s.Field(ref name)));
        s.Optional(ref bloodEffCfgDict, looks => s.Map(looks, (ref type) => s.Field(ref type)));
        s.Optional(ref bloodJustTitleDic, types => s.Map(types, (ref type) => s.Field(ref type), (ref mark) => s.Field(ref mark)));
        s.Optional(ref attributeCfgDict, attributes => s.All(attributes));
        s.Optional(ref propTypeDict, names => s.Map(names, (ref type) => s.Field(ref type), (ref name) => s.Field(ref name)));
        s.Map(loadingDic, (ref type) => s.Field(ref type), (ref images) => s.All(images ??= []));
        s.Map(mapDropDic, (ref item) => s.Field(ref item), (ref skill) => s.Field(ref skill));
        s.Map(systemChatColor, (ref label) => s.Field(ref label), (ref colour) => s.Field(ref colour));
        s.Other(TopFunctionManager.getInstance().serializeButtonDataConfig, TopFunctionManager.getInstance().unSerializeButtonDataConfig);
        s.All(faBaoList);
        mrophRadialEffect.Fields(s);
        s.Field(ref mapActorEffectCostTime);
        s.Map(gameOptDict, (ref id) => s.Field(ref id));
        s.Map(warShipDataDict, (ref rank) => s.Field(ref rank));
        s.All(warShipSkillList);
        s.All(shipHHSkillList);
        s.All(quickLevelUpCfgList);
        s.Field(ref showQuickLevelUpUIMinLevel);
        s.Field(ref showQuickLevelUpUIMaxLevel);
        s.Map(loadingInfoDict, (ref id) => s.Field(ref id));
        s.Map(equipComposeTipsDataDict, (ref index) => s.Field(ref index));
        renameCfg.Fields(s);
        guildRenameCfg.Fields(s);
        s.Map(countryDict, (ref id) => s.Field(ref id));
        s.Map(allianceDict, (ref id) => s.Field(ref id));
        s.Map(jobConfigDict, (ref id) => s.Field(ref id));
        s.Map(jobNameConfigDict, (ref id) => s.Field(ref id), (ref name) => s.Field(ref name));
        s.All(battleServerDisableSendCmd, (ref command) => s.Field(ref command));
        s.All(ComebackSerIdLimit, (ref range) => s.All(range ??= [], (ref zone) => s.Field(ref zone)));
        s.Keyed(stateCfgDict, state => state.stateID);
        s.Map(PlayEulerAnglesDict, (ref job) => s.Field(ref job), (ref angles) => s.Field(ref angles));
        s.Keyed(horseModelReplaceAniDic, clips => clips.id);
        bloodDataConfig.Fields(s);
        s.Map(netExpandDataConfigDict, (ref type) =>
        {
            var number = (byte)type;
            s.Field(ref number);
            type = (ENetExpandDataType)number;
        });
        s.Map(gameProtocolCfg, (ref type) => s.Field(ref type));
        s.Field(ref changeStrongerOpenLv);
        s.Field(ref maxChangeShow);
        s.Map(changeConditionStrDic, (ref condition) => s.Field(ref condition), (ref id) => s.Field(ref id));
        s.Keyed(changeStrongDic, way => way.id);
        s.Field(ref allianceNeedNum);
        s.Field(ref allanceExprate);
        s.Field(ref allianceFeatId);
        s.All(allianceLvList);
        s.Keyed(playBaseModelReplaceAniDic, clips => clips.id);
        s.Keyed(speicModelBgDic, background => background.modeId);
        s.Keyed(stateLimitDic, limit => limit.state);
    }
}
