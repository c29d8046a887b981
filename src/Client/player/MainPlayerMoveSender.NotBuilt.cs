/*
 * Takes the calls that report moves and turns without sending anything; moveSpeed is 0, so do not
 * divide by it.
 */
namespace Client;

public partial class MainPlayerMoveSender : Component
{
    [NotBuilt] public void move(bool force, float synchroDis) { }
    [NotBuilt] public void endMove() { }
    [NotBuilt] public void updateRotation() { }
    [NotBuilt] public void synLastRotation() { }
    [NotBuilt] public void updateLastPos() { }
    [NotBuilt] public float moveSpeed => 0;
}
