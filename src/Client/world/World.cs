/*
 * Keeps the one world object, answers questions about the map the player is on, and passes
 * numbered events to their handlers. The map questions look up the current map's configuration
 * afresh at each call, so they follow a change of map without being told. Handlers are kept in a
 * list for each number and called in the order they were registered.
 */
namespace Client;

public static class WorldEventName
{
    public const string mainRoleCreatedEvent = "MainRoleCreated";
}

/// <summary>The scene that the player is in: its root nodes, the selected target, the jump points, and questions about the current map.</summary>
[LuaVisible]
public sealed partial class World
{
    static World? sInstance;

    /// <summary>A movie is playing; scripts set it.</summary>
    public bool isPlayMovie;
    public int dungeonState;

    public World()
    {
        // The constructor stores the instance itself, which is why getInstance needs no
        // assignment; a second construction throws.
        if (sInstance != null) throw new Exception("multi world");
        sInstance = this;
    }

    public static World getInstance() => sInstance ?? new World();

    public void Update() => GameResManager.getInstance().Update();
    public void Clear() => dungeonState = 0;

    public MapCfgVo? getCurrentMapConfig() =>
        GameMain.getInstance().OrNull()?.currMapVo is { } map ? GameTblManager.getInstance().getMapBaseConfig(map.mapId) : null;

    const int SeaMap = 0, TempTitles = 2, SelectMonsters = 3, NoNirvana = 8;

    /// <summary>
    /// Without a current map or its configuration the comparison with true gives false, so no mark
    /// counts as set.
    /// </summary>
    bool IsMarked(int mark) => getCurrentMapConfig()?.checkMapSpecialMark(mark) == true;

    public bool isInSeasMap() => IsMarked(SeaMap);
    public bool isUseTempTitleMap() => IsMarked(TempTitles);
    public bool isForceSelectMonster() => IsMarked(SelectMonsters);
    /// <summary>
    /// This mark forbids, so the map is checked first: otherwise an unknown map, having no marks,
    /// would allow it.
    /// </summary>
    public bool CurrMapIsCanJobNirvana() => getCurrentMapConfig() != null && !IsMarked(NoNirvana);

    // Events of the world by number; scripts raise and hear them.
    public delegate void EventHandler(object? data);

    readonly Dictionary<uint, List<EventHandler>> eventHandlers = [];

    public void registerEvent(uint number, EventHandler handler)
    {
        if (!eventHandlers.TryGetValue(number, out var list)) eventHandlers[number] = list = [];
        list.Add(handler);
    }

    public void unRegisterEvent(uint number, EventHandler handler)
    {
        if (!eventHandlers.TryGetValue(number, out var list)) return;
        // Takes away one registration at a time: a handler registered twice needs two calls. An
        // emptied list goes too, so that Invoke warns about the number again.
        int first = list.FindIndex(known => LuaFunctionRef.AreSame(known, handler));
        if (first >= 0) list.RemoveAt(first);
        if (list.Count == 0) eventHandlers.Remove(number);
    }

    public void Invoke(uint number, object? data)
    {
        if (!eventHandlers.TryGetValue(number, out var list))
        {
            Util.LogWarning("没有注册的worldEvent" + number);
            return;
        }
        // Runs over a copy, so handlers may register or unregister meanwhile; one removed during
        // the round is still called in it.
        foreach (var handler in list.ToArray()) handler(data);
    }
}
