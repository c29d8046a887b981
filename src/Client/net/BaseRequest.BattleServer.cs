/*
 * Refuses a request on the battle server when battleServerDisableSendCmd contains its key.
 */
namespace Client;

public partial class BaseRequest
{
    partial void Check(ref bool refused) => refused = GameMain.isInBattleServer
        && DataManager.getInstance().battleServerDisableSendCmd.Contains(MessageEventsMgr.GET_MESSAGE_KEY(Cmd, Para));
}
