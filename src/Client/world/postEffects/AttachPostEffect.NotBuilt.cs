namespace Client;

public partial class AttachPostEffect : Component
{
}
