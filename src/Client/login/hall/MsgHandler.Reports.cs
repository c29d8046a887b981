/*
 * Translates a step's number into a hall action and passes it to the report log; steps without one
 * are dropped.
 */
namespace Client;

using Step = GameDataStatisticsNetSystem.EReprotStep;

// Some of the steps that every edition reports are actions to the hall.
public sealed partial class MsgHandler
{
    public void reportGameLog(int hookID)
    {
        // Without a reportLog, as in a test run, nothing happens. Logout alone brings its running
        // time, cut to whole seconds.
        if (getActionByHookID(hookID) is not -1 and var action)
            reportLog?.SendlLog((ReportLog.EAction)action, (Step)hookID == Step.LOGOUT ? (int)GameTime.UnscaledNow : 0);
    }

    /// <summary>
    /// Two steps may share an action: passing both creation steps reports 12 twice.
    /// </summary>
    public int getActionByHookID(int hookID) => (int)((Step)hookID switch
    {
        Step.CLICK_ENTERGAME => ReportLog.EAction.login,
        Step.REQUEST_CREATEROLE or Step.SERVER_CREATE_ENTER_MAINCITY => ReportLog.EAction.createCharacter,
        Step.ENTER_MAIN_CITY_ROLECREATE or Step.FIRST_ENTER_FIGHTMAP => ReportLog.EAction.characterLogin,
        Step.LOGOUT => ReportLog.EAction.logout,
        _ => ReportLog.EAction.unknow,
    });
}
