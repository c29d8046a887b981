namespace Client;

// The bodies that states give.
public sealed partial class StateManager
{
    static List<int>? morphStateArr;

    public static uint getMoveBrickMorphModelID(int job) => DataManager.getInstance().getJobConfig(job)?.moveBrickModelId ?? 0;
    public static uint getWeddingMorphModelID(int job) => DataManager.getInstance().getJobConfig(job)?.marryModelId ?? 0;

    /// <summary>The states that turn a player into something else, in the order of the configuration.</summary>
    public static List<int> getMorphStateList() =>
        morphStateArr ??= [.. DataManager.getInstance().stateCfgDict.Values.Where(state => state.isMorphState == 1).Select(state => state.stateID)];
}
