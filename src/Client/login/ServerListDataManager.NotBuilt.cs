/*
 * Answers server queries through one shared object: getServerInfo returns null, which callers must
 * handle, and isComebackServer false.
 */
namespace Client;

public partial class ServerListDataManager
{
    static ServerListDataManager? _instance;

    public static ServerListDataManager getInstance() => _instance ??= new ServerListDataManager();

    [NotBuilt] public ClientServerInfo? getServerInfo(int id) => null;
    [NotBuilt] public bool isComebackServer(uint platzone) => false;
}
