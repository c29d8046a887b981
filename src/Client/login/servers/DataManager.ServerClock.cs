namespace Client;

// The server's clock, as features and scripts ask for it.
public sealed partial class DataManager
{
    /// <summary>The last time sync.</summary>
    public stTimeSyncRspdCmd timeRspd = new();
    public ServerDateInfo serverDateInfo => ServerClock.Current.Dates;
    /// <summary>The same three dates before the last merge.</summary>
    public ServerDateInfo serverDateInfoLast = new();
    /// <summary>Hours east of Greenwich, once the first time sync has come.</summary>
    public long serverTimeZone { get => ServerClock.Current.Zone; set => ServerClock.Current.Zone = value; }
    public TimeSpan timeOffset { get => ServerClock.Current.Offset; set => ServerClock.Current.Offset = value; }

    /// <summary>The server's wall clock, which counts from <see cref="zeroTime"/>.</summary>
    public DateTime serverDateTime => ServerClock.Current.Now;

    public bool isMerageServer() => serverDateInfo.mergeServerTime > zeroTime;
    public bool isMultiMerageServer() => serverDateInfoLast.mergeServerTime > zeroTime;

    static DateTime DateOf(uint seconds) => zeroTime.AddSeconds(seconds);
    DateTime DayOf(uint seconds) => DateOf(getZeroTime(seconds));

    public void setTimeSyncRspd(stTimeSyncRspdCmd pTimeRspd)
    {
        timeRspd = pTimeRspd;
        BaseRequest.serverStartTime = pTimeRspd.serverTime;
        BaseRequest.beginSynchroDateTime = GameTime.LocalNow;
        BaseRequest.forceSynchrunTimeStamp = true;

        serverDateInfoLast.openServerTime = DayOf(pTimeRspd.zoneTimeLast);
        serverDateInfoLast.landOpenServerTime = DayOf(pTimeRspd.landZoneTimeLast);
        serverDateInfoLast.mergeServerTime = DayOf(pTimeRspd.landMergeTimeLast);
        serverDateInfo.openServerTime = DateOf(pTimeRspd.zoneTime_0);
        serverDateInfo.landOpenServerTime = DateOf(pTimeRspd.landZoneTime_0);
        serverDateInfo.mergeServerTime = DayOf(pTimeRspd.landMergeTime);
        timeOffset = DateOf(pTimeRspd.serverTime) - GameTime.LocalNow;
        serverTimeZone = -pTimeRspd.timeZone / 3600;

        CheckTimeVo.ClearCheckResultInfo();
        if (pTimeRspd.kuaTian == 1) EventManager.getInstance().Send(SceneEvent.KUATIAN_EVENT);
        EventManager.getInstance().Send(SceneEvent.SERVER_SYN_TIME);
        UIManager.getInstance().AddUserLogInPhone($"当前开服时间：{serverDateInfo.openServerTime},当前大陆开服时间：{serverDateInfo.landOpenServerTime},"
            + $"当前合大陆时间：{serverDateInfo.mergeServerTime},当前开服天数：{TimeUtils.openDay()},当前大陆开服天数：{TimeUtils.openZoneDay()}");
    }

    /// <summary>The start of the day, in seconds since <see cref="zeroTime"/>.</summary>
    [LuaHidden]
    public uint getZeroTime(uint orgTime) => orgTime == 0 ? 0 : (uint)(orgTime - DateOf(orgTime).TimeOfDay.TotalSeconds);

    /// <summary>The day of the zone; its opening day is 1.</summary>
    public int getZoneTime() => timeRspd.zoneTime == 0 ? 0 : (int)(serverDateTime - TimeUtils.GetDateTime(timeRspd.zoneTime)).TotalDays + 1;

    /// <summary>Seconds until a server time; 0 once it has passed.</summary>
    public uint getLeftTime(uint time)
    {
        var now = TimeUtils.GetTimeStamp();
        return now < time ? time - now : 0;
    }

    public static double getLeftTimeByAbsoluteTime(uint absoluteTime) => (DateOf(absoluteTime) - getInstance().serverDateTime).TotalSeconds;
    public double getEffectTime(uint overDue) => (TimeUtils.GetDateTime(overDue) - serverDateTime).TotalSeconds;
    public int getServiceMonth() => serverDateTime.Month;

    // For the console and for tests: "YYYYMMDD H:M:S".
    public void setTestCurServerTime(string value) => timeOffset = DateOf(TimeUtils.getUTCTime(value)) - GameTime.LocalNow;

    public void setTestOpenServerTime(string value) =>
        serverDateInfo.openServerTime = serverDateInfo.landOpenServerTime = DateOf(TimeUtils.getUTCTime(value));

    public void setTestMergeServerTime(string value) => serverDateInfo.mergeServerTime = DayOf(TimeUtils.getUTCTime(value));
}
