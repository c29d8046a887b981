namespace Client;

public partial class MyKeyBoardCharacterController : Component
{
    [NotBuilt] public bool enableKeyBoardController = true;
    /// <summary>One step of a path walk; its end is told as "MoveToNext".</summary>
    [NotBuilt] public void MoveToPos(Vector3 pos) { }
    [NotBuilt] public bool getIsKeyDown() => false;
}
