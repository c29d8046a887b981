/*
 * Hands out one message manager, created on the first getInstance call; its methods leave state
 * unchanged, and GetSpace answers 0.
 */
namespace Client;

public partial class MessageEventsMgr : IUpdate
{
    static MessageEventsMgr? instance;

    public static MessageEventsMgr getInstance() => instance ??= new MessageEventsMgr();

    [NotBuilt] public LuaTableRef? luaNetCmdManager;
    [NotBuilt] public static float NetDelay;

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void Clear() { }
    [NotBuilt] public void ReturnLogin(bool clearAccount) { }
}
