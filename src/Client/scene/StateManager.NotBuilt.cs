namespace Client;

public partial class StateManager : IUpdate
{
    static StateManager? _instance;

    public static StateManager getInstance() => _instance ??= new StateManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
}
