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

/// <summary>The typed tables of the client. Each is declared below its record, with the look-up that the record's natural key allows;
/// a key that a table lacks gives null.</summary>
[LuaVisible]
public sealed partial class GameTblManager
{
    const string TablePath = "stream/binary/tbl/";

    // Those of the newest instance: they register while it is made.
    static readonly Dictionary<ETabType, ITblDataInfo> tables = [];
    static GameTblManager? instance;

    GameTblManager() { }

    public static GameTblManager getInstance() => instance ??= new GameTblManager();

    /// <summary>The next user opens all tables anew: for the content tool, which changes the files below them.</summary>
    [LuaHidden] public static void Reopen() => instance = null;

    /// <summary>Every table, for the export of the catalogues.</summary>
    [LuaHidden] public Dictionary<ETabType, ITblDataInfo> tabDataDict => tables;

    public static string getCatalogueName(string tabName) => $"{tabName}_Catalogue";

    static TblDataInfo<K, V> Table<K, V>(ETabType number, string name, Func<V, K> key) where K : notnull where V : class, IRowRecord, new()
    {
        var table = new TblDataInfo<K, V>(name, row => key((V)row));
        tables[number] = table;
        return table;
    }
}
