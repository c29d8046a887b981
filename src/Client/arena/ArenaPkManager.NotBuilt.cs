/*
 * Creates one shared arena manager on first use, with empty map settings and a clearing step that
 * does nothing.
 */
namespace Client;

public partial class ArenaPkManager : IGameDataManager
{
    static ArenaPkManager? _instance;

    public static ArenaPkManager getInstance() => _instance ??= new ArenaPkManager();

    [NotBuilt] public static bool IsInArenaScene;
    [NotBuilt] public ArenaMapCfgVo arenaMapCfgVo = new(null);

    [NotBuilt] public void onClearGameData() { }
}
