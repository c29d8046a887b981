namespace Client;

public partial class AutoMoveVo
{
    [NotBuilt] public static AutoMoveVo getAutoMoveToGameAvatar(int type, Vector3 pos, GameAvatar? avatar) => new();
}
