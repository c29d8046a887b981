/*
 * Offers members of the world marked NotBuilt, whose methods do no work: their bodies are empty,
 * or they return false or null whatever they are given. The fields hold what callers write to
 * them, as no method here reads or changes them. Callers reach the shared object through
 * getInstance, which makes it at the first call, so no setup has to come before.
 */
namespace Client;

public partial class World
{
    static World? _instance;

    public static World getInstance() => _instance ??= new World();

    [NotBuilt] public GameAvatar? curSelAvatar;
    [NotBuilt] public int dungeonState;
    [NotBuilt] public bool isPlayMovie;
    [NotBuilt] public Transform? mainPlayerTransform, otherNpcListTransform, monsterNpcListTransform, movieElementListTransform, mapPropListTransform;
    [NotBuilt] public Transform? playerListTransform, playerListTransPet, playerListTransWujiang, playerListTransFightPet, playerListTransChild;
    [NotBuilt] public Transform? petListTransform, petListTransPet, petListTransWujiang, petListTransFightPet, petListTransChild;

    [NotBuilt] public void Update() { }
    [NotBuilt] public void Clear() { }
    [NotBuilt] public void onMapLoadFinish() { }
    [NotBuilt] public void DestroyNodeList() { }
    [NotBuilt] public void ClearJumpPointDict() { }
    [NotBuilt] public bool onHit(SceneObject obj) => false;
    [NotBuilt] public void registerHitObject(SceneObject? obj, GameAvatar? avatar) { }
    [NotBuilt] public void unRegisterHitObject(SceneObject? obj, GameAvatar? avatar) { }
    [NotBuilt] public void setSelectAvatar(GameAvatar? avatar, bool isLock) { }
    [NotBuilt] public void clearSelectAvatar() { }
    [NotBuilt] public void onSceneRemoveAvatar(ulong tempId) { }
    /// <summary>
    /// The answer is null for each type and id, so callers must be ready to find nobody.
    /// </summary>
    [NotBuilt] public GameAvatar? getSceneAvatar(int elementType, ulong tempId) => null;
    [NotBuilt] public MapCfgVo? getCurrentMapConfig() => null;
    [NotBuilt] public bool isInSeasMap() => false;
    [NotBuilt] public bool isInPlaySkillScence;
    [NotBuilt] public JumpPoint? getFreeJumpPointCom(int id) => null;
    [NotBuilt] public void setSceneRootShieldState(int type, bool hide) { }
    [NotBuilt] public void setPlaySkillSceneShieldState(int type, bool hide) { }
    /// <summary>
    /// Returns false and leaves pos as it came in, despite the ref; offset and defaultY have no
    /// effect.
    /// </summary>
    [NotBuilt] public static bool getGridHeight(ref Vector3 pos, float offset = 0, float defaultY = 0) => false;
    [NotBuilt] public static bool getTerrainHeight(ref Vector3 pos, float offset = 0, float defaultY = 0) => false;
}
