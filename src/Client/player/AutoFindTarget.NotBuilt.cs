/*
 * Offers searches for enemies, gather NPCs and monsters that answer false or null, so a caller has
 * to handle the case of no target.
 */
namespace Client;

public partial class AutoFindTarget : Component
{
    [NotBuilt] public bool FindSelEnemy(bool isLock) => false;
    [NotBuilt] public GameAvatar? FindEnemy() => null;
    [NotBuilt] public bool FindSelSpeicMonsterEnemy(bool isLock, int limitNpcSpeicMark) => false;
    [NotBuilt] public bool FindGatherNpc(uint targetNpcId, int limitSpeicMark) => false;
    [NotBuilt] public void SetTargetNpcId(uint npcId) { }
    [NotBuilt] public static SceneMonster? getTargetNpc(uint npcID) => null;
}
