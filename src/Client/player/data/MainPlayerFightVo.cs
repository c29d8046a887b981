namespace Client;

/// <summary>The own fight power, which scripts work out.</summary>
[LuaVisible]
public static class MainPlayerFightVo
{
    static object? Ask(string function, params object?[] args) =>
        DataManager.getInstance().CallLuaDataManagerFunction("luaFightPowerManager", function, args) is [{ } answer, ..] ? answer : null;

    static ulong Number(object? answer) => answer switch
    {
        long number and >= 0 => (ulong)number,
        double number and >= 0 => (ulong)number,
        _ => ulong.TryParse(answer?.ToString(), out ulong number) ? number : 0,
    };

    public static string GetFightStrByType(int type) => Ask("GetFightStrByType", type + 1)?.ToString() ?? "0";
    public static string GetTotalFightStr() => Ask("GetTotalFightStr")?.ToString() ?? "0";
    public static ulong GetFightByType(int type) => Number(Ask("GetFightByType", type + 1));
    public static ulong GetTotalFight() => Number(Ask("GetTotalFight"));
}
