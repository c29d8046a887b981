/*
 * Creates the one shared instance on the first getInstance call and keeps it.
 */
namespace Client;

public partial class FightSoulDataManager
{
    static FightSoulDataManager? _instance;

    public static FightSoulDataManager getInstance() => _instance ??= new FightSoulDataManager();

    [NotBuilt] public void onLoadConfig() { }
}
