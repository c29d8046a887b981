/*
 * Offers a jump type and a jump command that does nothing.
 */
namespace Client;

public partial class NormalJump : Component
{
    [NotBuilt] public int jumpType;

    [NotBuilt] public void onRecvJumpCmd(GameAvatar avatar, float gridx, float gridy, float speed, int jumpType) { }
}
