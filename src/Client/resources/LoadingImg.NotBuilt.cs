/*
 * Starts the loading picture by telling its owner "init".
 */
namespace Client;

public partial class LoadingImg : Component
{
    [NotBuilt] public void startload() => Owner.Tell("init");
}
