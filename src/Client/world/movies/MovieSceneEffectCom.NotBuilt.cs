/*
 * Declares PlayEffect and Restore with empty bodies, both marked NotBuilt.
 */
namespace Client;

public partial class MovieSceneEffectCom : Component
{
    [NotBuilt] public void PlayEffect() { }
    [NotBuilt] public void Restore() { }
}
