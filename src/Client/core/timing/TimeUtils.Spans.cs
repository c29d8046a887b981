namespace Client;

public static partial class TimeUtils
{
    // Time stamp to the second of the unscaled clock at which it runs out.
    static readonly Dictionary<double, double> timeStampDict = [];

    public static double getLeftTimeByStr(string? timeStr) => Math.Max(0, (getDateTimeByStr(timeStr) - Now).TotalSeconds);
    public static double getLeftTimeByScend(uint time) => Math.Max(0, (GetDateTime(time) - Now).TotalSeconds);

    /// <summary>Seconds since a time stamp.</summary>
    public static double getLastTimeByStr(uint timeStr) => Math.Max(0, (Now - GetDateTime(timeStr)).TotalSeconds);

    public static double getCurrDateTimeToLastDaySceonds(double lastDay)
    {
        var now = Now;
        return (now.Date.AddDays(lastDay) - now).TotalSeconds;
    }

    public static double getcCurrDateTimOverSceonds(uint timeStamp, double lastDay) =>
        (GetDateTime(timeStamp).Date.AddDays(lastDay) - Now).TotalSeconds;

    public static double getOpenLastTotalSecond(uint startTimeStamp, double day) =>
        (GetDateTime(startTimeStamp).Date.AddDays(day) - Now).TotalSeconds;

    /// <summary>Calendar days from the stamp's date to today.</summary>
    public static int dateDiff(uint endTime) => endTime == 0 ? 0 : (Now.Date - GetDateTime(endTime).Date).Days;

    public static TimeSpan GetTimeStampSpan(double timeStamp) => TimeSpan.FromSeconds(timeStamp - UnixNow);
    public static double GetTimeTotalSeconds(double timeStamp) => timeStamp == 0 ? 0 : GetTimeStampSpan(timeStamp).TotalSeconds;

    /// <summary>0 never runs out. Each stamp is computed once and then compared with the unscaled clock.</summary>
    public static bool IsTimeStampOut(double timeStamp) => IsTimeStampOut(timeStamp, 0);

    public static bool IsTimeStampOut(double timeStamp, double second)
    {
        if (timeStamp == 0) return false;
        double clock = GameTime.UnscaledNow;
        if (timeStampDict.TryGetValue(timeStamp, out var deadline)) return deadline < clock + second;
        var left = GetTimeStampSpan(timeStamp).TotalSeconds;
        timeStampDict[timeStamp] = left + clock;
        return left < second;
    }
}
