/*
 * Answers queries about fight souls with null or false and loads no config, so a caller finds no
 * soul, no effect rule and nothing to hide. The one instance is made on first use.
 */
namespace Client;

public partial class FightSoulDataManager
{
    static FightSoulDataManager? _instance;

    public static FightSoulDataManager getInstance() => _instance ??= new FightSoulDataManager();

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public FightSoulReplaceMagicVo? getReplaceMagicVo(uint fightSoulId, int magicId) => null;
    [NotBuilt] public bool needHideTitleElement(int element) => false;
    [NotBuilt] public bool needHidePlayerParts(int part) => false;
    [NotBuilt] public bool needHideFollowObj(int followType) => false;
    [NotBuilt] public FightSoulVo? getFightSoulVo(uint id) => null;
}
