/*
 * Turns a zone from the list server, whose values are all texts, into typed fields. The port, the
 * two ids and the recommend and protect flags must be numbers, or the constructor throws; times
 * and sorting values fall back to 0.
 */
namespace Client;

public enum EServerState { Maintain, Free }

/// <summary>
/// The value is a place in the mark text counted from its right end, starting at 1, and not a bit
/// mask.
/// </summary>
public enum EServerMark { IsNewServer = 1 }

/// <summary>One zone of the server list.</summary>
[LuaVisible]
public sealed class ClientServerInfo
{
    public string name = "";
    public string IP = "";
    public int Port;
    /// <summary>The zone's id.</summary>
    public uint platzone;
    public uint gamezone;
    public bool isNew;
    public bool isRecommend;
    /// <summary>Unix seconds from which the zone is listed.</summary>
    public long show_time;
    public long open_time;
    public string continent_name = "";
    /// <summary>1 marks the zone that names its continent.</summary>
    public int idx;
    public int sort;
    public EServerState state;

    public ClientServerInfo() { }

    [LuaHidden]
    public ClientServerInfo(ServerItemJson item)
    {
        name = item.name ?? "";
        IP = item.ip ?? "";
        Port = int.Parse(item.port!);
        platzone = uint.Parse(item.platzone!);
        gamezone = uint.Parse(item.gamezone!);
        isNew = checkServerMark(item, EServerMark.IsNewServer);
        isRecommend = int.Parse(item.is_recommend!) == 1;
        // A missing time becomes 0, which counts as long past, so the zone is listed at once.
        long.TryParse(item.show_time, out show_time);
        long.TryParse(item.open_time, out open_time);
        continent_name = item.continent_name ?? "";
        int.TryParse(item.idx, out idx);
        int.TryParse(item.sort, out sort);
        state = int.Parse(item.is_protect!) == 1 ? EServerState.Maintain : EServerState.Free;
    }

    public uint getKey() => platzone;
    /// <summary>
    /// Whole division drops the last digit: zones 120 to 129 share index 12.
    /// </summary>
    public int getContinentIndex() => (int)(platzone / 10);

    /// <summary>
    /// With IsNewServer the last character decides: "01" is marked, "10" is not. A text too short
    /// for the mark gives false.
    /// </summary>
    [LuaHidden]
    public static bool checkServerMark(ServerItemJson item, EServerMark mark) =>
        item.server_mark is { Length: > 0 } marks && marks.Length >= (int)mark && marks[^(int)mark] == '1';
}
