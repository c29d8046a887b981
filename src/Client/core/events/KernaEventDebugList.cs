namespace Client;

/// <summary>Listeners of interface events that were registered for inspection.</summary>
public static class KernaEventDebugList
{
    static readonly Dictionary<object, List<Delegate>> allRegisers = [];

    public static void register(object evt, Delegate act)
    {
        if (!allRegisers.TryGetValue(evt, out var list)) allRegisers[evt] = list = [];
        list.Add(act);
    }

    public static void unRegister(object evt, Delegate act)
    {
        if (!allRegisers.TryGetValue(evt, out var list)) return;
        list.Remove(act);
        if (list.Count == 0) allRegisers.Remove(evt);
    }

    public static void print()
    {
        EngineLog.Info("totalcount:" + allRegisers.Values.Sum(list => list.Count));
        foreach (var listener in allRegisers.Values.SelectMany(list => list))
            EngineLog.Info(listener.Target?.ToString() ?? listener.Method.DeclaringType + "." + listener.Method.Name);
    }
}
