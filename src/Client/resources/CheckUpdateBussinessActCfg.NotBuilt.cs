/*
 * A component with one entry point, which returns without effect.
 */
namespace Client;

public partial class CheckUpdateBussinessActCfg : Component
{
    [NotBuilt] public void beginCheckResVersion() { }
}
