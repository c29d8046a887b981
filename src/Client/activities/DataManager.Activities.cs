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

    public bool getOperSerTotalPayBtnState()
    {
        bool triggered = UIMiscUtils.checkAutoTrigger(PayButtonTrigger);
        UIManager.getInstance().AddUserLogInPhone($"getOperSerTotalPayBtnState AllReceived:{operSerTotalPayHasAllReceived} trigger:{triggered}");
        return triggered && !operSerTotalPayHasAllReceived;
    }

    public bool hasCharge() => Ask("rechargeFirstManager", "hasChargeCSharp");
    public bool dailyBuyHasAllReceived() => Ask("dailyBuyManager", "hasAllReceives");
    public bool hasDayChargeCompelete() => Ask("businessActivityManager", "operSerTotalPayHasChargedCSharp");
    public bool hasReceiveAllLoginReward() => Ask("loginRewardManager", "hasReceiveAllRewardCSharp");
    public bool teamKuaFuIsOpen() => Ask("teamManager", "CheckKuaFuTimeLimit");
    public bool isDailyChargeGetFinish() => Ask("dailyChargeManager", "isDailyChargeGetFinish");
}
