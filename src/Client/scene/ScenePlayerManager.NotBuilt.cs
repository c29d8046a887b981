/*
 * Gives access to the one manager of players, which getInstance creates on its first call and then
 * keeps. The methods marked NotBuilt have empty bodies or return fixed defaults: lookups give
 * null, checks give false and numbers are zero.
 */
namespace Client;

public partial class ScenePlayerManager : IUpdate, IGameDataManager
{
    static ScenePlayerManager? _instance;

    public static ScenePlayerManager getInstance() => _instance ??= new ScenePlayerManager();

    [NotBuilt] public readonly Dictionary<ulong, Player> playerDict = [];

    /// <summary>How the own player died; null before the first death.</summary>
    [NotBuilt] public stMainUserDieUserCmd? dieUserCmd;
    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public void AddPlayer(RoleVo roleVo, bool ignorePos) { }
    [NotBuilt] public void RemPlayer(ulong playerId) { }
    [NotBuilt] public void Clear() { }
    [NotBuilt] public void MarkReConnectDel() { }
    /// <summary>
    /// Each call makes a new list, so changing the result doesn't touch playerDict.
    /// </summary>
    [NotBuilt] public List<Player> getPlayerObjList() => [];
    /// <summary>
    /// Callers must handle null, as the chat case of SceneNpcManager.Apply does with its
    /// conditional call.
    /// </summary>
    [NotBuilt] public PlayerBase? getPlayer(ulong tempId) => null;
    [NotBuilt] public void onExecuteAttack(AttackCmdVo cmd) { }
    [NotBuilt] public uint isInActivityId;
    [NotBuilt] public int curentMapShowType;
    /// <summary>
    /// The result is null even when create is true.
    /// </summary>
    [NotBuilt] public PlayerPet? getPlayerPetInfo(ulong playerID, bool create) => null;
    [NotBuilt] public bool isInDefendActivity() => false;
    [NotBuilt] public int getDefendActivitySideType() => 0;
    [NotBuilt] public void updateAllPlayerrHpBarAndNameColor() { }
    [NotBuilt] public void removePlayerPetInfo(ulong playerID, int petType) { }
    /// <summary>The own team.</summary>
    [NotBuilt] public readonly List<ulong> m_teamMenbers = [];
}
