/*
 * Adds to GameAvatar two nullable data fields that start empty, so readers must test both.
 */
namespace Client;

public partial class SceneMonster : GameAvatar
{
    [NotBuilt] public NpcBaseCfgData? npcCfg;
    [NotBuilt] public NpcVo? npcVo;
}
