/*
 * Declares the automatic pick-up with empty methods, and isCanPick answers false.
 */
namespace Client;

public partial class AutoPickUpProp : Component
{
    [NotBuilt] public void action() { }
    [NotBuilt] public void clean() { }
    [NotBuilt] public bool isCanPick() => false;
}
