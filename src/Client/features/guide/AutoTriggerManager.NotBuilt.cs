/*
 * Hands out one AutoTriggerManager, created by the first getInstance call. The other members are
 * marked NotBuilt: their bodies are empty or return 0, false or "".
 */
namespace Client;

public partial class AutoTriggerManager
{
    static AutoTriggerManager? _instance;

    public static AutoTriggerManager getInstance() => _instance ??= new AutoTriggerManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public bool checkAutoTrigger(int triggerId, bool needDebug) => false;
    [NotBuilt] public string getDebugString() => "";
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void setActiveCloseCacheDict(int actAvanceType, int value) { }
}
