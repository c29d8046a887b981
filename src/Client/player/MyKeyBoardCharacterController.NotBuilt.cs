namespace Client;

public partial class MyKeyBoardCharacterController : Component
{
    [NotBuilt] public bool enableKeyBoardController = true;
}
