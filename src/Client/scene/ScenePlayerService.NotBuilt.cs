/*
 * Holds the single player service, created by the first getInstance call. Its commands and
 * handlers have empty bodies, and canShowExpDefficiency answers false, so a caller gets no effect
 * from them.
 */
namespace Client;

public partial class ScenePlayerService
{
    static ScenePlayerService? _instance;

    public static ScenePlayerService getInstance() => _instance ??= new ScenePlayerService();

    [NotBuilt] public void ready() { }
    [NotBuilt] public void updateWorldLevel(object message) { }
    [NotBuilt] public void onClearExpDefficiency() { }
    [NotBuilt] public bool canShowExpDefficiency() => false;
    [NotBuilt] public void sendGoldReliveCmd(object? data) { }
    [NotBuilt] public void sendSafeReliveCmd(object? data, int reliveType) { }
    [NotBuilt] public void onMyrolePrepertyChange(t_MainUserData oldData, t_MainUserData newData) { }
}
