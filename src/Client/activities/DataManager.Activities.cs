/*
 * Keeps flags and counters of activities, and answers questions about charges, rewards and the
 * team by asking script managers by name. Those answers aren't stored here, so a call asks the
 * script again, and the names in the strings have to match the scripts.
 */
namespace Client;

public sealed partial class DataManager
{
    const int PayButtonTrigger = 14;

    public int dailyVitalityScore;
    public bool needBackToToplist;

    public bool oneKeyGetRewardCompelete { get; set; }
    public bool isInSigeWarActive { get; set; }
    public bool operSerTotalPayHasAllReceived { get; set; }
    public uint dayChargeGold { get; set; }

    /// <summary>
    /// True when the trigger holds and not everything has been received. A call also logs both
    /// values, whatever the result.
    /// </summary>
    public bool getOperSerTotalPayBtnState()
    {
        bool triggered = UIMiscUtils.checkAutoTrigger(PayButtonTrigger);
        UIManager.getInstance().AddUserLogInPhone($"getOperSerTotalPayBtnState AllReceived:{operSerTotalPayHasAllReceived} trigger:{triggered}");
        return triggered && !operSerTotalPayHasAllReceived;
    }

    public bool hasCharge() => new ScriptManager("rechargeFirstManager").Is("hasChargeCSharp");
    public bool dailyBuyHasAllReceived() => new ScriptManager("dailyBuyManager").Is("hasAllReceives");
    public bool hasDayChargeCompelete() => new ScriptManager("businessActivityManager").Is("operSerTotalPayHasChargedCSharp");
    public bool hasReceiveAllLoginReward() => new ScriptManager("loginRewardManager").Is("hasReceiveAllRewardCSharp");
    public bool teamKuaFuIsOpen() => new ScriptManager("teamManager").Is("CheckKuaFuTimeLimit");
    public bool isDailyChargeGetFinish() => new ScriptManager("dailyChargeManager").Is("isDailyChargeGetFinish");
}
