namespace Client;

public partial class AvatarAnimation : Component
{
}
