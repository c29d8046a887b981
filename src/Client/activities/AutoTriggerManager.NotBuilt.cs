/*
 * Provides the one manager, created on first use, whose Update only polls the delayed and
 * repeating calls. checkAutoTrigger says yes to ids below 1, which mean no trigger, and no to the
 * others.
 */
namespace Client;

public partial class AutoTriggerManager
{
    static AutoTriggerManager? instance;

    public static AutoTriggerManager getInstance() => instance ??= new AutoTriggerManager();

    public float GetSpace() => 0;
    /// <summary>The triggers themselves are not evaluated yet.</summary>
    public void Update() => UpdateCalls(GameTime.Now);

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void tryTrigger() { }
    [NotBuilt] public bool checkAutoTrigger(int triggerId, bool needDebug) => triggerId < 1;
    [NotBuilt] public string getDebugString() => "";
    [NotBuilt] public void setActiveCloseCacheDict(int actAvanceType, bool value) { }
}
