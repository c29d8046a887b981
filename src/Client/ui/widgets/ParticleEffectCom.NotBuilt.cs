/*
 * Offers an endCall to assign, but play neither starts anything nor calls it.
 */
namespace Client;

public partial class ParticleEffectCom : Component
{
    [NotBuilt] public Action? endCall;

    [NotBuilt] public void play() { }
}
