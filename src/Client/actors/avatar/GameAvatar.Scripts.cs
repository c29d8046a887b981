namespace Client;

// Scripts extend each class of avatars through a table of their own.
public partial class GameAvatar
{
    static bool getLuaFunMark;
    static LuaFunctionRef? luaCreateGameAvatarFun;
    static readonly Dictionary<string, Dictionary<string, bool>> classTypeLuaFunDict = [];

    /// <summary>The avatar's table.</summary>
    public LuaTableRef? expandData { get; set; }

    /// <summary>Gives the avatar a new table, made by the scripts.</summary>
    [LuaHidden]
    public void initExpandData()
    {
        if (!AppConst.useLuaProxy || (expandData != null && getLuaFunMark && luaCreateGameAvatarFun == null)) return;
        if (DataManager.getInstance().getLuaManager("luaSceneManager") is not { } manager) return;
        if (luaCreateGameAvatarFun == null)
        {
            getLuaFunMark = true;
            luaCreateGameAvatarFun = manager.Function("luaCreateGameAvatarFun");
        }
        var earlier = expandData;
        expandData = null;
        if (luaCreateGameAvatarFun != null)
        {
            try
            {
                expandData = GameLuaClient.callMememberFuncWithResult(manager, luaCreateGameAvatarFun, [GetType().Name, this]) is [LuaTableRef table, ..] ? table : null;
            }
            catch (LuaException e)
            {
                EngineLog.Exception(e, "the script table of " + GetType().Name);
            }
        }
        if (!ReferenceEquals(earlier, expandData)) earlier?.Release();
    }

    /// <summary>Whether the scripts extend this operation. The first avatar of a class decides for all.</summary>
    [LuaHidden]
    public bool hasLuaFunction(string funName)
    {
        if (!AppConst.useLuaProxy || expandData == null) return false;
        var known = getClassLuaFunctionDict();
        if (!known.TryGetValue(funName, out bool there)) known.Add(funName, there = expandData.Has(funName));
        return there;
    }

    /// <summary>Calls the function of that name on the avatar's table; null where the scripts have none.</summary>
    [LuaHidden]
    public object?[]? tryCallLuaFunction(string funName, params object?[] args)
    {
        if (!hasLuaFunction(funName)) return null;
        try
        {
            return GameLuaClient.callMememberFunc(expandData, funName, args);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, $"{GetType().Name}.{funName} of the scripts");
            return null;
        }
    }

    [LuaHidden]
    public Dictionary<string, bool> getClassLuaFunctionDict()
    {
        string name = GetType().Name;
        if (!classTypeLuaFunDict.TryGetValue(name, out var known)) classTypeLuaFunDict.Add(name, known = []);
        return known;
    }

    /// <summary>After scripts were loaded again.</summary>
    [LuaHidden]
    public void clearClassLuaFunctionDict() => getClassLuaFunctionDict().Clear();
}
