/*
 * Gives access to the one state manager, created by the first getInstance call. Its answers are
 * fixed: no avatar has a state, while moving and attacking are allowed, whatever arguments are
 * passed.
 */
namespace Client;

public partial class StateManager : IUpdate
{
    static StateManager? _instance;

    public static StateManager getInstance() => _instance ??= new StateManager();

    [NotBuilt] public static bool HasState(GameAvatar? avatar, int state) => false;
    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void processStateEffect(GameAvatar? avatar, int state, bool isAdd, uint bufferId) { }
    [NotBuilt] public void processStateEffect(GameAvatar? avatar, byte[]? states) { }
    /// <summary>
    /// No failure message is shown, even when showFailMsg is set.
    /// </summary>
    [NotBuilt] public bool canMoveOperator(bool showFailMsg) => true;
    [NotBuilt] public bool canAttackOperator(bool showFailMsg, uint skillId) => true;
    [NotBuilt] public bool hasConfusionState() => false;
}
