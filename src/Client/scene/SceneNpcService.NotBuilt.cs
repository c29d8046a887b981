/*
 * Holds the single NPC service, created by the first getInstance call; its handlers have empty
 * bodies.
 */
namespace Client;

public partial class SceneNpcService
{
    static SceneNpcService? _instance;

    public static SceneNpcService getInstance() => _instance ??= new SceneNpcService();

    [NotBuilt] public void ready() { }
    [NotBuilt] public void onNpcService(object message) { }
}
