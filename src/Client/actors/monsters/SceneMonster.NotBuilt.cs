/*
 * Gives the class its base, GameAvatar, and the members through which callers fill and question an
 * NPC. The methods have empty bodies or answer false, npcCfg answers null, and npcData and the
 * public fields just hold what is put into them. Code that tests npcCfg therefore takes its branch
 * for a missing row: isImportRes, for example, returns false, and chectAvatarGameNode logs an
 * error and returns.
 */
namespace Client;

public partial class SceneMonster : GameAvatar
{
    [NotBuilt] public bool syncLoad;
    [NotBuilt] public ObjLockOwner? objLockOwner;
    [NotBuilt] public static bool debugDeathMark;
    [NotBuilt] public NpcVo? npcData { get; set; }
    [NotBuilt] public NpcBaseCfgData? npcCfg => null;
    [NotBuilt] public virtual void initData(NpcVo data) { }
    [NotBuilt] public virtual void UpdateData(NpcVo? data) { }
    [NotBuilt] public void SetDeathMark(NpcDeleteState state, bool isAddState) { }
    [NotBuilt] public bool getIsFatigueType() => false;
    [NotBuilt] public bool GetCanNotBeAttack() => false;
    [NotBuilt] public static bool targetIsVisitNpc(uint npcBaseID) => false;
    [NotBuilt] public bool needLockAttackDir() => false;
    [NotBuilt] public void setDeathCastEffct(DeathCastEffct? value) { }
    [NotBuilt] public virtual void onCreateHorse(AssetGameObjectProxy proxy) { }
    [NotBuilt] public virtual void onHorseChange(bool attach) { }
    [NotBuilt] public virtual void checkPlayHorseState() { }
    [NotBuilt] public virtual void updateTitleText() { }
    [NotBuilt] public virtual void updateMonsterPosition() { }
    [NotBuilt] public void setGraveInfo(NpcGraveInfo? value) { }
    [NotBuilt] public void refreshGraveInfo() { }
    [NotBuilt] public void updateReshBossFlag() { }
    [NotBuilt] public void refreshTaskState() { }
    [NotBuilt] public void updateTaskStateEffect(byte state) { }
}
