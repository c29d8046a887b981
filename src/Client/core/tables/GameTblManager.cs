namespace Client;

/// <summary>The numbers under which the tables are registered.</summary>
public enum ETabType
{
    ObjBase_c,
    SkillBase_c,
    ObjectUpBase_c,
    Property_c,
    NpcBase_c,
    BufferBase_c,
    NpcAnimCfg_c,
    avt_c,
    Rune_c,
    GuildLevelBase_c,
    RoleExp_c,
    Map_c,
    ModeBase_c,
    ShenqiLevelUp_c,
    IncarnationUp_c,
    Property2_c,
    Max_Count,
}

/// <summary>The typed tables of the client, each with the look-up that its records' natural key allows. A key that a table lacks gives null.</summary>
[LuaVisible]
public sealed partial class GameTblManager
{
    const string TablePath = "stream/binary/tbl/";
    const int ClassifiedFaction = 34;

    static GameTblManager? instance;

    /// <summary>Every table, for the export of the catalogues.</summary>
    [LuaHidden] public readonly Dictionary<ETabType, ITblDataInfo> tabDataDict = [];

    readonly TblDataInfo<uint, PropBaseVo> ObjBase_c_Dict;
    readonly TblDataInfo<long, SkillCfgVo> SkillBase_c_Dict;
    readonly TblDataInfo<long, PropUpBaseVo> ObjectUpBase_c_Dict;
    readonly TblDataInfo<string, GameBasePropertyVo> Property_c_Dict;
    readonly TblDataInfo<string, GameBasePropertyVo> Property2_c_Dict;
    readonly TblDataInfo<uint, NpcBaseCfgData> NpcBase_c_Dict;
    readonly TblDataInfo<uint, BuffBaseVo> BufferBase_c_Dict;
    readonly TblDataInfo<string, NpcAnimCfg> NpcAnimCfg_c_Dict;
    readonly TblDataInfo<uint, AvatarGuiseCfg> avt_c_Dict;
    readonly TblDataInfo<long, RuneProetyVo> Rune_c_Dict;
    readonly TblDataInfo<int, GuildLevelCfgVo> GuildLevelBase_c_Dict;
    readonly TblDataInfo<uint, RoleExpBaseVo> RoleExp_c_Dict;
    readonly TblDataInfo<uint, MapCfgVo> Map_c_Dict;
    readonly TblDataInfo<long, ModeBaseVo> Mode_c_Dict;
    readonly TblDataInfo<long, RankLevelVo> RankUpLevel_c_Dict;
    readonly TblDataInfo<long, IncarnationLevelVo> IncarnationUpLevel_c_Dict;

    public static GameTblManager getInstance() => instance ??= new GameTblManager();

    /// <summary>The next user opens all tables anew: for the content tool, which changes the files below them.</summary>
    [LuaHidden] public static void Reopen() => instance = null;

    GameTblManager()
    {
        ObjBase_c_Dict = Table<uint, PropBaseVo>(ETabType.ObjBase_c, "ObjBase_c", row => row.id);
        ObjBase_c_Dict.setClassifyInfo(row => ((PropBaseVo)row).searchType, typeof(int), value => (int)value != 0);
        SkillBase_c_Dict = Table<long, SkillCfgVo>(ETabType.SkillBase_c, "SkillBase_c", SkillCfgVo.getKey);
        SkillBase_c_Dict.setClassifyInfo(row => ((SkillCfgVo)row).factionType, typeof(int), value => (int)value == ClassifiedFaction);
        ObjectUpBase_c_Dict = Table<long, PropUpBaseVo>(ETabType.ObjectUpBase_c, "ObjectUpBase_c",
            row => PropUpBaseVo.getKey(row.job, row.equipPos, row.addLevel, row.upType));
        Property_c_Dict = Table<string, GameBasePropertyVo>(ETabType.Property_c, "Property_c", row => $"{row.type}_{row.id}");
        Property2_c_Dict = Table<string, GameBasePropertyVo>(ETabType.Property2_c, "Property2_c", row => $"{row.type}_{row.id}");
        NpcBase_c_Dict = Table<uint, NpcBaseCfgData>(ETabType.NpcBase_c, "NpcBase_c", row => row.npcId);
        BufferBase_c_Dict = Table<uint, BuffBaseVo>(ETabType.BufferBase_c, "BufferBase_c", row => row.id);
        BufferBase_c_Dict.setClassifyInfo(row => ((BuffBaseVo)row).roleState, typeof(uint), null);
        NpcAnimCfg_c_Dict = Table<string, NpcAnimCfg>(ETabType.NpcAnimCfg_c, "NpcAnimCfg_c", row => row.npcmodelname);
        avt_c_Dict = Table<uint, AvatarGuiseCfg>(ETabType.avt_c, "avt_c", row => row.guiseId);
        Rune_c_Dict = Table<long, RuneProetyVo>(ETabType.Rune_c, "Rune_c", row => RuneProetyVo.getKey(row.type, row.lv));
        GuildLevelBase_c_Dict = Table<int, GuildLevelCfgVo>(ETabType.GuildLevelBase_c, "GuildLevelBase_c", row => row.level);
        RoleExp_c_Dict = Table<uint, RoleExpBaseVo>(ETabType.RoleExp_c, "RoleExp_c", row => row.level);
        Map_c_Dict = Table<uint, MapCfgVo>(ETabType.Map_c, "Map_c", row => row.mapId);
        Mode_c_Dict = Table<long, ModeBaseVo>(ETabType.ModeBase_c, "ModeBase_c", row => row.horseId * 1000L + row.type);
        RankUpLevel_c_Dict = Table<long, RankLevelVo>(ETabType.ShenqiLevelUp_c, "ShenqiLevelUp_c", row => TypeLevelKey(row.type, row.lv));
        IncarnationUpLevel_c_Dict =
            Table<long, IncarnationLevelVo>(ETabType.IncarnationUp_c, "IncarnationLevelUp_c", row => TypeLevelKey(row.type, row.lv));
    }

    public static string getCatalogueName(string tabName) => $"{tabName}_Catalogue";

    public PropBaseVo? getPropBaseVo(uint key) => ObjBase_c_Dict.getValue(key);
    public SkillCfgVo? getSkillCfgVo(uint skillId, int level) => SkillBase_c_Dict.getValue(SkillCfgVo.getKey(skillId, level));
    public PropUpBaseVo? getPropUpBaseVo(int job, int pos, int addLevel, int propUpType) =>
        ObjectUpBase_c_Dict.getValue(PropUpBaseVo.getKey(job, pos, addLevel, propUpType));
    public GameBasePropertyVo? getGameBasePropertyVo(string key) => Property_c_Dict.getValue(key) ?? Property2_c_Dict.getValue(key);
    public NpcBaseCfgData? getNpcBaseCfgData(uint key) => NpcBase_c_Dict.getValue(key);
    public BuffBaseVo? getBuffBaseVo(uint key) => BufferBase_c_Dict.getValue(key);
    public NpcAnimCfg? getNpcAnimCfg(string key) => NpcAnimCfg_c_Dict.getValue(key);
    public AvatarGuiseCfg? getAvatarGuiseCfg(uint key) => avt_c_Dict.getValue(key);
    public RuneProetyVo? getRuneProetyVo(long key) => Rune_c_Dict.getValue(key);
    public GuildLevelCfgVo? getGuildLevelCfg(int key) => GuildLevelBase_c_Dict.getValue(key);
    public RoleExpBaseVo? getRoleExpBaseVo(uint key) => RoleExp_c_Dict.getValue(key);
    public MapCfgVo? getMapBaseConfig(uint key) => Map_c_Dict.getValue(key);
    public ModeBaseVo? getModeBaseVoByTypeAndId(int type, int id) => Mode_c_Dict.getValue(id * 1000L + type);
    public RankLevelVo? getRankLevelVoByTypeAndLv(int type, int lv) => RankUpLevel_c_Dict.getValue(TypeLevelKey(type, lv));
    public IncarnationLevelVo? getIncarnationLevelVoByTypeAndLv(int type, int lv) => IncarnationUpLevel_c_Dict.getValue(TypeLevelKey(type, lv));

    public List<MapCfgVo> getAllMapCfgs() => Map_c_Dict.getAllValues();

    [LuaHidden]
    public List<PropBaseVo> getAllPropBaseVos() => ObjBase_c_Dict.getAllValues();

    /// <summary>Items of a market search class: 1 or 2.</summary>
    public void ForEachObjBaseListBySearchType(int searchType, ForEachFun fun, out object? outObject) =>
        ObjBase_c_Dict.ForEachByClassifyType(searchType, fun, out outObject);

    /// <summary>Only the skills of faction type 34 are listed.</summary>
    public void ForEachSkillCfgListByFactionType(int factionType, ForEachFun fun, out object? outObject) =>
        SkillBase_c_Dict.ForEachByClassifyType(factionType, fun, out outObject);

    public void ForEachBuffListByRoleState(uint roleState, ForEachFun fun, out object? outObject) =>
        BufferBase_c_Dict.ForEachByClassifyType(roleState, fun, out outObject);

    static long TypeLevelKey(int type, int lv) => type * 10_000L + lv;

    TblDataInfo<K, V> Table<K, V>(ETabType number, string name, Func<V, K> key) where K : notnull where V : class, IRowRecord, new()
    {
        var table = new TblDataInfo<K, V>(name, row => key((V)row));
        tabDataDict.Add(number, table);
        return table;
    }
}
