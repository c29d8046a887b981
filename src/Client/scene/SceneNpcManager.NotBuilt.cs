/*
 * Gives access to the one manager of monsters and human NPCs, which getInstance creates on its
 * first call and then keeps. The members marked NotBuilt do nothing or return fixed defaults, so a
 * caller of the lookups here has to expect null.
 */
namespace Client;

public partial class SceneNpcManager : IUpdate, IGameDataManager
{
    static SceneNpcManager? _instance;

    public static SceneNpcManager getInstance() => _instance ??= new SceneNpcManager();

    /// <summary>
    /// The dictionary object is fixed; entries come and go, so holders of the reference see each
    /// change.
    /// </summary>
    [NotBuilt] public readonly Dictionary<ulong, SceneMonster> monsterObjDict = [];
    [NotBuilt] public readonly Dictionary<ulong, HumanNpc> nineHumanNpcDic = [];

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public void AddNpc(NpcVo npcVo) { }
    [NotBuilt] public void AddHuman(object message) { }
    [NotBuilt] public void RemHuman(ulong humanId) { }
    [NotBuilt] public void Clear() { }
    [NotBuilt] public void deleteNpcByNpcId(uint npcId) { }
    [NotBuilt] public void handleMessageInList() { }
    [NotBuilt] public void updateAllMonsterGraveInfo() { }
    [NotBuilt] public void MarkReConnectDel() { }
    [NotBuilt] public SceneMonster? getNpcByTempId(ulong tempId) => null;
    [NotBuilt] public HumanNpc? getHumanNpc(ulong tempId) => null;
    /// <summary>
    /// Keyed by npcBaseID, so one configuration id has one mark at a time.
    /// </summary>
    [NotBuilt] public readonly Dictionary<uint, NpcTaskStateVo> npcTaskStateInfoList = [];
    [NotBuilt] public void updateAllMonsterHpBarAndNameColor() { }
}
