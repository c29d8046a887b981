/*
 * Gives each caller of getUpdateServerConfig its own new, default-built configuration.
 */
namespace Client;

public sealed partial class DataManager
{
    [NotBuilt] public UpdateServerConfig getUpdateServerConfig() => new();
}
