namespace Client;

public partial class FingerTouchController : Component
{
}
