/*
 * Sends the first requests of an entry; GameMain.setEnterGameFinishState calls it after the last
 * awaited thing has arrived.
 */
namespace Client;

/// <summary>What the client asks once for each entry.</summary>
public sealed class FirstEnterRqstManager
{
    static FirstEnterRqstManager? instance;

    public static FirstEnterRqstManager getInstance() => instance ??= new FirstEnterRqstManager();

    public void senCmd()
    {
        RonglianManager.getInstance().rqRongLianInfo();
        PropManager.getInstance().rqWarehouseItemList();
        // The open functions must be known by now, or the guild step is skipped.
        if (DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.Guild)) GuildManager.getInstance().onFirstEnter();
    }
}
