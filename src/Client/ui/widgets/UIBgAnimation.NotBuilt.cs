/*
 * Takes an animation name in setAnimation and does nothing with it.
 */
namespace Client;

public partial class UIBgAnimation : Component
{
    [NotBuilt] public void setAnimation(string name) { }
}
