/*
 * Creates one GuildService on first use; its ready() does nothing.
 */
namespace Client;

public partial class GuildService
{
    static GuildService? _instance;

    public static GuildService getInstance() => _instance ??= new GuildService();

    [NotBuilt] public void ready() { }
}
