/*
 * Holds the game configuration and moves it between an XML document and a binary stream. For
 * conversion, serializeGameConfig parses the document into the store through ReadGameSection and
 * then writes the store with WriteGameConfig. At run time unSerializeGameConfig fills the same
 * store from the stream with ReadGameConfig. The stream carries no section names, only values one
 * after another, so writer and reader must agree on order and width. Buttons are kept by
 * TopFunctionManager, which takes its turn in all three steps.
 */
using System.Xml;

namespace Client;

/// <summary>The stream "GameConfig": some forty sections of presentation and rules. Writer and reader list them in the same order.</summary>
public sealed partial class DataManager
{
    // The first five have no collection until their section was read.
    public Dictionary<string, RoleAniCfgVo>? needLoadRoleAniCfgDict;
    /// <summary>
    /// Null means that no section was read, which the stream records with a flag; an empty
    /// collection is a different state.
    /// </summary>
    Dictionary<int, BloodEffCfg>? bloodEffCfgDict;
    Dictionary<int, byte>? bloodJustTitleDic;
    List<AttributeCfgVo>? attributeCfgDict;
    Dictionary<int, string>? propTypeDict;

    public readonly Dictionary<LoadIngImagType, List<LoadIng>> loadingDic = [];
    /// <summary>
    /// Not readonly, because reading the stream puts a new dictionary here through an out
    /// parameter. A reference kept from before would still show the old entries; the same holds for
    /// systemChatColor.
    /// </summary>
    public Dictionary<uint, uint> mapDropDic = [];
    public Dictionary<string, string> systemChatColor = [];
    public List<FaBaoBubbleVo> faBaoList = [];
    /// <summary>
    /// A document replaces this object, while the stream refills the present one.
    /// </summary>
    public MrophRadialEffect mrophRadialEffect = new();
    /// <summary>
    /// Stays at half a unit unless the document or the stream brings another value.
    /// </summary>
    public float mapActorEffectCostTime = 0.5f;
    readonly Dictionary<uint, CommonOptVo> gameOptDict = [];
    readonly Dictionary<byte, WarShipConfig> warShipDataDict = [];
    readonly List<WarShipSkillConfig> warShipSkillList = [];
    readonly List<ShipHHSkillConfig> shipHHSkillList = [];
    public readonly List<QuickLevelUpCfgVo> quickLevelUpCfgList = [];
    public int showQuickLevelUpUIMinLevel;
    public int showQuickLevelUpUIMaxLevel;
    readonly Dictionary<int, LoadingInfo> loadingInfoDict = [];
    public readonly Dictionary<int, EquipComposeTipsVo> equipComposeTipsDataDict = [];
    /// <summary>
    /// ReadGameSection has no case of its own for the two rename settings, yet the stream includes
    /// them. What they hold at the time of writing is what gets stored.
    /// </summary>
    public readonly RenameVo renameCfg = new();
    public readonly RenameVo guildRenameCfg = new();
    readonly Dictionary<int, CountryVo> countryDict = [];
    readonly Dictionary<int, AllianceVo> allianceDict = [];
    readonly Dictionary<int, JobConfigVo> jobConfigDict = [];
    public readonly Dictionary<int, string> jobNameConfigDict = [];
    public readonly HashSet<int> battleServerDisableSendCmd = [];
    public readonly List<List<uint>> ComebackSerIdLimit = [];
    public readonly Dictionary<int, StateCfgVo> stateCfgDict = [];
    /// <summary>
    /// No case in ReadGameSection is named for these angles; the writer takes what the store holds
    /// at that moment.
    /// </summary>
    public Dictionary<uint, Vector3> PlayEulerAnglesDict = [];
    public Dictionary<uint, HorseModelReplaceAniVo> horseModelReplaceAniDic = [];
    /// <summary>
    /// Static, unlike the other settings here, so all instances of the class share it.
    /// </summary>
    public static readonly BloodDataConfigVo bloodDataConfig = new();
    public readonly Dictionary<ENetExpandDataType, NetExpandDataConfig> netExpandDataConfigDict = [];
    readonly Dictionary<int, GameProtocolCfg> gameProtocolCfg = [];
    public int changeStrongerOpenLv;
    public int maxChangeShow;
    /// <summary>
    /// Leads from a condition to a key of changeStrongDic.
    /// </summary>
    public readonly Dictionary<string, int> changeConditionStrDic = [];
    public readonly Dictionary<int, changeStrongerVo> changeStrongDic = [];
    public uint allianceNeedNum;
    public float allanceExprate;
    public uint allianceFeatId;
    public readonly List<AllianceLvVo> allianceLvList = [];
    public readonly Dictionary<uint, PlayBaseModelReplaceAniVo> playBaseModelReplaceAniDic = [];
    public readonly Dictionary<uint, ModelUISpeicVo> speicModelBgDic = [];
    [LuaHidden] public readonly Dictionary<int, StateLimitVo> stateLimitDic = [];

    /// <summary>Converts the document into the stream; a failure leaves the old file.</summary>
    [LuaHidden]
    public void serializeGameConfig(string text)
    {
        // Parsing comes first because the writer knows only the store, not the text. If it throws,
        // Write is not reached.
        InitGameXML(text);
        ConfigStreams.Write("GameConfig", WriteGameConfig);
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
        // Sections are handled in the order of the document, so when one comes twice, a reader
        // that empties its collection keeps only the later one.
        foreach (var section in ConfigXml.ParseRoot(text).Elements()) ReadGameSection(section);
    }

    /// <summary>
    /// Fills the collections in place and in sequence, so the store is complete only once this
    /// returns.
    /// </summary>
    [LuaHidden]
    public void unSerializeGameConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/GameConfig");
        ReadGameConfig(br);
    }

    void ReadGameSection(XmlElement section)
    {
        // Names must match in case. A name without a case is passed over silently, so a new
        // section needs a case here and matching lines in both WriteGameConfig and ReadGameConfig.
        switch (section.Name)
        {
            case "RoleAniCfg": initAnimationCfg(section); break;
            case "bloodEffCfg": initBloodEffCfg(section); break;
            case "Attribute": initAttributeCfg(section); break;
            case "Prop": initPropCfg(section); break;
            case "loadingImg": initLoadingLoadConfing(section); break;
            case "mapDropEffectItem": ReadMapDrops(section); break;
            case "chatSysColor": ReadChatColours(section); break;
            // The buttons belong to another singleton, which also writes and reads its own part of
            // the stream.
            case "GameButton": TopFunctionManager.getInstance().onLoadConfig(section); break;
            case "fabaoBubble": initFabaoBubbleLoadConfig(section); break;
            case "mrophRadialEffect": mrophRadialEffect = new MrophRadialEffect(section); break;
            case "mapActorEffect": mapActorEffectCostTime = section.Float("costTime"); break;
            case "LoadingInfo": ReadLoadingInfos(section); break;
            case "equipComposeTips": ReadComposeTips(section); break;
            case "needReplaceModel": ReadMountClips(section); break;
            case "bloodDataConfig": bloodDataConfig.loadXml(section); break;
            case "playBaseNeedReplaceModel": ReadBodyClips(section); break;
            case "modelUISpecialBG": ReadModelBackgrounds(section); break;
            case "GameOpt": ReadOperations(section); break;
            case "WarShip": ReadWarShips(section); break;
            case "WarShipSkill": ReadWarShipSkills(section); break;
            case "shipHuanhuaSkill": ReadShipTransformations(section); break;
            case "QuickLevelUpCfg": ReadQuickLevelUp(section); break;
            case "countryConfig": ReadCountries(section); break;
            case "allianceConfig": ReadAlliances(section); break;
            case "JobConfig": ReadJobs(section); break;
            case "JobNameConfig": ReadJobNames(section); break;
            case "BattleServerDisableSendCmd": ReadDisabledCommands(section); break;
            case "ComebackSerIdLimit": ReadComebackZones(section); break;
            case "stateConfig": ReadStates(section); break;
            case "netExpandDataConfig": ReadExpansions(section); break;
            case "gameProtocolCfg_New": ReadAgreements(section); break;
            case "changeStronger": ReadChangeStronger(section); break;
            case "AllianceFeat": ReadAllianceFeat(section); break;
            case "stateLimit": ReadStateLimits(section); break;
        }
    }

    /// <summary>
    /// Nothing in the stream marks where a section starts. A line added, moved or given another
    /// number type here needs the same change in ReadGameConfig, and existing streams must be
    /// written anew, or every later value is read from the wrong place.
    /// </summary>
    void WriteGameConfig(BinaryWriter bw)
    {
        // The first five may be null and therefore go through WriteOptional; the reader tests a
        // flag for exactly these five.
        WriteOptional(bw, needLoadRoleAniCfgDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteOptional(bw, bloodEffCfgDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteOptional(bw, bloodJustTitleDic, entry => { bw.Write(entry.Key); bw.Write(entry.Value); });
        WriteOptional(bw, attributeCfgDict, attribute => attribute.serialize(bw));
        WriteOptional(bw, propTypeDict, entry => { bw.Write(entry.Key); bw.Write(entry.Value); });
        // Nested: the outer count, then for each type its number, an inner count and the images.
        WriteAll(bw, loadingDic, entry =>
        {
            bw.Write((int)entry.Key);
            WriteAll(bw, entry.Value, image => image.serialize(bw));
        });
        DataSerializeUtils.serialize(mapDropDic, bw);
        DataSerializeUtils.serialize(systemChatColor, bw);
        TopFunctionManager.getInstance().serializeButtonDataConfig(bw);
        WriteAll(bw, faBaoList, bubble => bubble.serialize(bw));
        mrophRadialEffect.serialize(bw);
        bw.Write(mapActorEffectCostTime);
        WriteAll(bw, gameOptDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        // The key is a byte here and must be read with ReadByte; Write chooses the width from the
        // type of its argument.
        WriteAll(bw, warShipDataDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteAll(bw, warShipSkillList, skill => skill.serialize(bw));
        WriteAll(bw, shipHHSkillList, skills => skills.serialize(bw));
        WriteAll(bw, quickLevelUpCfgList, suggestion => suggestion.serialize(bw));
        bw.Write(showQuickLevelUpUIMinLevel);
        bw.Write(showQuickLevelUpUIMaxLevel);
        WriteAll(bw, loadingInfoDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteAll(bw, equipComposeTipsDataDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        renameCfg.serialize(bw);
        guildRenameCfg.serialize(bw);
        WriteAll(bw, countryDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteAll(bw, allianceDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        WriteAll(bw, jobConfigDict, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        // Written by DataSerializeUtils but read by ReadAll, so both must use the same layout: a
        // count of 32 bits, then key and value by turns. The command set and changeConditionStrDic
        // depend on this too.
        DataSerializeUtils.serialize(jobNameConfigDict, bw);
        DataSerializeUtils.serialize(battleServerDisableSendCmd, bw);
        WriteAll(bw, ComebackSerIdLimit, range => DataSerializeUtils.serialize(range, bw));
        // Values only: the record writes its own id, from which ReadKeyed takes the key. Writing
        // the key as well would shift all that follows.
        WriteAll(bw, stateCfgDict.Values, state => state.serialize(bw));
        WriteAll(bw, PlayEulerAnglesDict, entry => { bw.Write(entry.Key); DataSerializeUtils.serializeVector3(entry.Value, bw); });
        WriteAll(bw, horseModelReplaceAniDic.Values, clips => clips.serialize(bw));
        bloodDataConfig.serialize(bw);
        // The cast keeps the lowest eight bits, so a type numbered 300 would come back as 44.
        WriteAll(bw, netExpandDataConfigDict, entry => { bw.Write((byte)entry.Key); entry.Value.serialize(bw); });
        WriteAll(bw, gameProtocolCfg, entry => { bw.Write(entry.Key); entry.Value.serialize(bw); });
        bw.Write(changeStrongerOpenLv);
        bw.Write(maxChangeShow);
        DataSerializeUtils.serialize(changeConditionStrDic, bw);
        WriteAll(bw, changeStrongDic.Values, way => way.serialize(bw));
        bw.Write(allianceNeedNum);
        bw.Write(allanceExprate);
        bw.Write(allianceFeatId);
        WriteAll(bw, allianceLvList, level => level.serialize(bw));
        WriteAll(bw, playBaseModelReplaceAniDic.Values, clips => clips.serialize(bw));
        WriteAll(bw, speicModelBgDic.Values, background => background.serialize(bw));
        WriteAll(bw, stateLimitDic.Values, limit => limit.serialize(bw));
    }

    /// <summary>
    /// Mirrors WriteGameConfig line by line. The reader only moves forward, so each call must
    /// consume exactly what its counterpart wrote.
    /// </summary>
    void ReadGameConfig(BinaryReader br)
    {
        // The assignment creates the collection and passes the same object on to be filled. With a
        // false flag the field keeps its present value and is not set to null. In the pair the key
        // is read before the record because C# evaluates arguments from left to right.
        if (br.ReadBoolean()) ReadAll(br, needLoadRoleAniCfgDict = [], () => new(br.ReadString(), Record(new RoleAniCfgVo(), v => v.unSerialize(br))));
        if (br.ReadBoolean()) ReadAll(br, bloodEffCfgDict = [], () => new(br.ReadInt32(), Record(new BloodEffCfg(), v => v.unSerialize(br))));
        if (br.ReadBoolean()) ReadAll(br, bloodJustTitleDic = [], () => new(br.ReadInt32(), br.ReadByte()));
        if (br.ReadBoolean()) ReadAll(br, attributeCfgDict = [], () => Record(new AttributeCfgVo(), v => v.unSerialize(br)));
        if (br.ReadBoolean()) ReadAll(br, propTypeDict = [], () => new(br.ReadInt32(), br.ReadString()));
        // The inner ReadAll runs while the outer one is between two entries, and takes its own
        // count from the stream.
        ReadAll(br, loadingDic, () =>
        {
            var type = (LoadIngImagType)br.ReadInt32();
            var images = new List<LoadIng>();
            ReadAll(br, images, () => Record(new LoadIng(), v => v.unSerialize(br)));
            return new(type, images);
        });
        DataSerializeUtils.unSerialize(br, out mapDropDic);
        DataSerializeUtils.unSerialize(br, out systemChatColor);
        TopFunctionManager.getInstance().unSerializeButtonDataConfig(br);
        // A fresh list replaces the old one, so code that held the former list keeps its former
        // content.
        ReadAll(br, faBaoList = [], () => Record(new FaBaoBubbleVo(), v => v.unserialize(br)));
        // Refills the existing object, so references to it see the new values.
        mrophRadialEffect.unSerialize(br);
        mapActorEffectCostTime = br.ReadSingle();
        ReadAll(br, gameOptDict, () => new(br.ReadUInt32(), Record(new CommonOptVo(), v => v.unSerialize(br))));
        ReadAll(br, warShipDataDict, () => new(br.ReadByte(), Record(new WarShipConfig(), v => v.unSerialize(br))));
        ReadAll(br, warShipSkillList, () => Record(new WarShipSkillConfig(), v => v.unSerialize(br)));
        ReadAll(br, shipHHSkillList, () => Record(new ShipHHSkillConfig(), v => v.unSerialize(br)));
        ReadAll(br, quickLevelUpCfgList, () => Record(new QuickLevelUpCfgVo(), v => v.unSerialize(br)));
        showQuickLevelUpUIMinLevel = br.ReadInt32();
        showQuickLevelUpUIMaxLevel = br.ReadInt32();
        ReadAll(br, loadingInfoDict, () => new(br.ReadInt32(), Record(new LoadingInfo(), v => v.unSerialize(br))));
        ReadAll(br, equipComposeTipsDataDict, () => new(br.ReadInt32(), Record(new EquipComposeTipsVo(), v => v.unSerialize(br))));
        renameCfg.unSerialize(br);
        guildRenameCfg.unSerialize(br);
        ReadAll(br, countryDict, () => new(br.ReadInt32(), Record(new CountryVo(), v => v.unSerialize(br))));
        ReadAll(br, allianceDict, () => new(br.ReadInt32(), Record(new AllianceVo(), v => v.unSerialize(br))));
        ReadAll(br, jobConfigDict, () => new(br.ReadInt32(), Record(new JobConfigVo(), v => v.unSerialize(br))));
        ReadAll(br, jobNameConfigDict, () => new(br.ReadInt32(), br.ReadString()));
        // A set ignores a number that comes twice, where a dictionary would throw.
        ReadAll(br, battleServerDisableSendCmd, br.ReadInt32);
        ReadAll(br, ComebackSerIdLimit, () =>
        {
            // The helper returns its list through an out parameter, so a block is needed to hand
            // it on as the entry.
            DataSerializeUtils.unSerialize(br, out List<uint> range);
            return range;
        });
        ReadKeyed(br, stateCfgDict, () => Record(new StateCfgVo(), v => v.unSerialize(br)), v => v.stateID);
        // The three numbers are read as x, y and z, left to right; serializeVector3 has to write
        // them as single floats in that order.
        ReadAll(br, PlayEulerAnglesDict, () => new(br.ReadUInt32(), new Vector3(br.ReadSingle(), br.ReadSingle(), br.ReadSingle())));
        ReadKeyed(br, horseModelReplaceAniDic, () => Record(new HorseModelReplaceAniVo(), v => v.unSerialize(br)), v => v.id);
        bloodDataConfig.unSerialize(br);
        // One byte, as the writer casts it; reading four would misplace the rest.
        ReadAll(br, netExpandDataConfigDict, () => new((ENetExpandDataType)br.ReadByte(), Record(new NetExpandDataConfig(), v => v.unSerialize(br))));
        ReadAll(br, gameProtocolCfg, () => new(br.ReadInt32(), Record(new GameProtocolCfg(), v => v.unSerialize(br))));
        changeStrongerOpenLv = br.ReadInt32();
        maxChangeShow = br.ReadInt32();
        ReadAll(br, changeConditionStrDic, () => new(br.ReadString(), br.ReadInt32()));
        ReadKeyed(br, changeStrongDic, () => Record(new changeStrongerVo(), v => v.unSerialize(br)), v => v.id);
        allianceNeedNum = br.ReadUInt32();
        allanceExprate = br.ReadSingle();
        allianceFeatId = br.ReadUInt32();
        ReadAll(br, allianceLvList, () => Record(new AllianceLvVo(), v => v.unSerialize(br)));
        ReadKeyed(br, playBaseModelReplaceAniDic, () => Record(new PlayBaseModelReplaceAniVo(), v => v.unSerialize(br)), v => v.id);
        ReadKeyed(br, speicModelBgDic, () => Record(new ModelUISpeicVo(), v => v.unSerialize(br)), v => v.modeId);
        ReadKeyed(br, stateLimitDic, () => Record(new StateLimitVo(), v => v.unSerialize(br)), v => v.state);
    }

    /// <summary>
    /// Null becomes a single false byte. An empty collection becomes true and a count of 0, so the
    /// two stay distinct after reading.
    /// </summary>
    static void WriteOptional<T>(BinaryWriter bw, ICollection<T>? collection, Action<T> write)
    {
        bw.Write(collection != null);
        if (collection != null) WriteAll(bw, collection, write);
    }

    /// <summary>
    /// The count goes first because the reader has no end mark: three entries give the number 3 and
    /// then three records. This is why a collection with a known size is required.
    /// </summary>
    static void WriteAll<T>(BinaryWriter bw, ICollection<T> collection, Action<T> write)
    {
        bw.Write(collection.Count);
        foreach (var entry in collection) write(entry);
    }

    /// <summary>Empties the collection first. A dictionary refuses a key that comes twice.</summary>
    static void ReadAll<T>(BinaryReader br, ICollection<T> collection, Func<T> read)
    {
        collection.Clear();
        // The count is read once, before the first entry; with 0 nothing is added and the
        // collection stays empty.
        for (int count = br.ReadInt32(); count > 0; count--) collection.Add(read());
    }

    /// <summary>
    /// For records that carry their own key. The key function runs only after the record is read,
    /// since before that the field holds just its default. Two records with one key make Add throw.
    /// </summary>
    static void ReadKeyed<K, V>(BinaryReader br, Dictionary<K, V> dictionary, Func<V> read, Func<V, K> key) where K : notnull
    {
        dictionary.Clear();
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var record = read();
            dictionary.Add(key(record), record);
        }
    }

    /// <summary>
    /// Lets a method that fills an object serve inside an expression, as the entry functions above
    /// need. The record must be a class: a struct would be filled as a copy and returned unchanged.
    /// </summary>
    static T Record<T>(T record, Action<T> read)
    {
        read(record);
        return record;
    }
}
