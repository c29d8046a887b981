/*
 * Offers PlayJump and setLife, which take their arguments and do nothing.
 */
namespace Client;

public partial class JumpPoint : Component
{
    [NotBuilt] public void PlayJump(GameAvatar avatar) { }
}

public partial class jumpTrail : Component
{
    [NotBuilt] public void setLife(float seconds) { }
}
