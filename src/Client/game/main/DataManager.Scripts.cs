namespace Client;

/// <summary>The road to the script side's data: sub-managers are fields of one table, their functions are its methods.</summary>
public sealed partial class DataManager
{
    /// <summary>The table of "Manage/LuaDataManager"; without it every question here goes unanswered.</summary>
    public LuaTableRef? luaDataManager;
    readonly Dictionary<string, LuaTableRef?> luaManagerDict = [];
    readonly Dictionary<string, LuaFunctionRef?> unserializeDice = [];
    readonly Dictionary<string, LuaFunctionRef?> unserializeCommonDice = [];
    bool needInitLuaDataManager;

    readonly Dictionary<string, (LuaTableRef Table, Dictionary<string, LuaFunctionRef> Functions)> cacheLuaTables = [];

    /// <summary>Looks the function up on every call; null when the sub-manager or the function is missing.</summary>
    public object?[]? CallLuaDataManagerFunction(string managerName, string functionName, object?[] args)
    {
        if (luaDataManager == null) return null;
        initLuaDataManager();
        using var manager = SubManager(managerName);
        return GameLuaClient.callMememberFunc(manager, functionName, args);
    }

    /// <summary>For one argument; keeps table and function for the next call.</summary>
    public object?[]? CallLuaDataManagerFunction(string managerName, string functionName, object? param)
    {
        if (luaDataManager == null) return null;
        initLuaDataManager();
        if (!cacheLuaTables.TryGetValue(managerName, out var manager))
        {
            if (SubManager(managerName) is not { } table)
            {
                EngineLog.Error("no luamgr:" + managerName);
                return null;
            }
            cacheLuaTables.Add(managerName, manager = (table, []));
        }
        if (!manager.Functions.TryGetValue(functionName, out var function))
        {
            function = manager.Table.Function(functionName);
            if (function == null)
            {
                if (AppConst.isTestVersion()) EngineLog.Error($"{managerName} no function:{functionName}");
                return null;
            }
            manager.Functions.Add(functionName, function);
        }
        return function.Call(manager.Table, param);
    }

    /// <summary>The first answer stays for good, a missing sub-manager too.</summary>
    [LuaHidden]
    public LuaTableRef? getLuaManager(string managerName)
    {
        if (luaDataManager == null) return null;
        if (!luaManagerDict.TryGetValue(managerName, out var table)) luaManagerDict.Add(managerName, table = SubManager(managerName));
        return table;
    }

    /// <summary>Lets the scripts load their configuration, once after each <see cref="clearInitLuaDataManager"/>.</summary>
    public void initLuaDataManager()
    {
        if (!AppConst.useLuaDelayLoadCfg || !needInitLuaDataManager) return;
        needInitLuaDataManager = false;
        try
        {
            luaDataManager?.Call("onLoadLuaConfig", AppConst.useLuaDelayLoadCfg);
        }
        catch (Exception e)
        {
            EngineLog.Error("load error:" + e.Message, e);
        }
    }

    public void clearInitLuaDataManager() => needInitLuaDataManager = true;

    public void clearLuaCache()
    {
        foreach (var (table, functions) in cacheLuaTables.Values)
        {
            table.Release();
            foreach (var function in functions.Values) function.Release();
        }
        cacheLuaTables.Clear();
    }

    /// <summary>Lets the script that is named after the record's class read the rest of its message.</summary>
    [LuaHidden]
    public void VariableVoUnserialize(IVariableVo vo, BytesBuffer buffer) => ReadTail(vo, "unserialize_", unserializeDice, buffer);

    [LuaHidden]
    public void VariableVoUnserializeCommonInfo(IVariableExVo vo, BytesBuffer buffer) =>
        ReadTail((IVariableVo)vo, "unserializeCommon_", unserializeCommonDice, buffer);

    public void DisposeExpandData(object? expandData)
    {
        if (expandData != null) ((LuaTableRef)expandData).Release();
    }

    LuaTableRef? SubManager(string managerName) => luaDataManager![managerName] switch
    {
        null => null,
        LuaTableRef table => table,
        var other => throw new InvalidCastException($"\"{managerName}\" of the script data manager is a {other.GetType().Name}, not a table"),
    };

    void ReadTail(IVariableVo vo, string prefix, Dictionary<string, LuaFunctionRef?> functions, BytesBuffer buffer)
    {
        if (luaDataManager == null) return;
        string name = vo.GetType().Name;
        if (!functions.TryGetValue(name, out var function)) functions.Add(name, function = luaDataManager.Function(prefix + name));
        if (function == null) return;
        var results = function.Call(luaDataManager, buffer, vo.expandData);
        if (results.Length == 0) throw new InvalidOperationException($"{prefix}{name} returned nothing; it has to return a table or nil");
        if (results[0] is not { } tail) return;
        DisposeExpandData(vo.expandData);
        vo.expandData = tail;
    }
}
