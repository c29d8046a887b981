/*
 * Asks the scripts anew at each call and keeps no result. Types are passed on one higher, so 0
 * becomes 1. A missing answer counts as 0, and so does a negative number, which ulong cannot hold.
 */
namespace Client;

/// <summary>The own fight power, which scripts work out.</summary>
[LuaVisible]
public static class MainPlayerFightVo
{
    static readonly ScriptManager scripts = new("luaFightPowerManager");

    public static string GetFightStrByType(int type) => scripts.Get<object>("GetFightStrByType", type + 1)?.ToString() ?? "0";
    public static string GetTotalFightStr() => scripts.Get<object>("GetTotalFightStr")?.ToString() ?? "0";
    public static ulong GetFightByType(int type) => (ulong)Math.Max(0, scripts.Number("GetFightByType", type + 1) ?? 0);
    public static ulong GetTotalFight() => (ulong)Math.Max(0, scripts.Number("GetTotalFight") ?? 0);
}
