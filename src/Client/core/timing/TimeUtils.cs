using System.Globalization;

namespace Client;

/// <summary>Every question about game time, answered on the server's clock. "Now" is the server's wall clock.</summary>
[LuaVisible]
public static partial class TimeUtils
{
    const int DaySeconds = 86400;

    static readonly DateTime UnixStart = new(1970, 1, 1);

    static long _localSpanTime = -1;

    static DateTime Now => ServerClock.Current.Now;

    /// <summary>
    /// Unix time with fraction. The server's wall clock starts at <see cref="ServerClock.Start"/>; before the first
    /// time sync only the device's UTC clock is known.
    /// </summary>
    internal static double UnixNow
    {
        get
        {
            var clock = ServerClock.Current;
            return clock.Synced ? (clock.Now - ServerClock.Start).TotalSeconds : (GameTime.UtcNow - UnixStart).TotalSeconds;
        }
    }

    /// <summary>The server's Unix time in whole seconds.</summary>
    public static uint GetTimeStamp() => Convert.ToUInt32(UnixNow);

    /// <summary>Seconds between the device's time zone and the server's; -1 before the first time sync.</summary>
    public static long getSpanTime()
    {
        var zone = ServerClock.Current.Zone;
        if (_localSpanTime == -1 && zone != ServerClock.ZoneUnknown)
            _localSpanTime = (long)DeviceOffset.TotalSeconds - zone * 3600;
        return _localSpanTime;
    }

    // To whole minutes: the two clocks are read one after the other.
    static TimeSpan DeviceOffset => TimeSpan.FromMinutes(Math.Round((GameTime.LocalNow - GameTime.UtcNow).TotalMinutes));

    /// <summary>A time stamp on the server's wall clock.</summary>
    public static DateTime GetDateTime(uint timeStamp)
    {
        var zone = ServerClock.Current.Zone;
        var offset = zone != ServerClock.ZoneUnknown ? TimeSpan.FromHours(zone) : DeviceOffset;
        return UnixStart + offset + TimeSpan.FromSeconds(timeStamp);
    }

    public static string GetDateTimeStr(uint timeStamp, string formatStr) => GetDateTime(timeStamp).ToString(formatStr);
    public static string getCurDateTimeFormatStr(string formatStr) => GetDateTimeStr(GetTimeStamp(), formatStr);

    /// <summary>Reads "YYYYMMDD H:M:S".</summary>
    public static DateTime getDateTimeByStr(string? timeStr)
    {
        if (string.IsNullOrEmpty(timeStr)) return ServerClock.Start;
        var parts = timeStr.Split(' ');
        if (parts.Length != 2 || parts[0].Length != 8) throw new FormatException("not a date and time: " + timeStr);
        var date = parts[0];
        var time = parts[1].Split(':');
        if (time.Length != 3) throw new FormatException("not a date and time: " + timeStr);
        return new DateTime(Number(date[..4]), Number(date[4..6]), Number(date[6..]), Number(time[0]), Number(time[1]), Number(time[2]));
    }

    public static uint getUTCTime(string? timeStr) => (uint)Math.Max(0, (getDateTimeByStr(timeStr) - ServerClock.Start).TotalSeconds);

    /// <summary>Reads a time of day "H:M:S" whose end may be missing.</summary>
    public static DateTime getDateByStr(string? timeStr)
    {
        if (string.IsNullOrEmpty(timeStr)) return UnixStart;
        var parts = timeStr.Split(':');
        return new DateTime(1970, 1, 1, Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0, parts.Length > 2 ? Number(parts[2]) : 0);
    }

    public static double getTimeSeconds(string? timeStr) => getDateByStr(timeStr).TimeOfDay.TotalSeconds;

    /// <summary>Seconds from now to a time of this day; negative once it has passed.</summary>
    public static double getLeftTimeSceonds(string? timeStr) => getTimeSeconds(timeStr) - Now.TimeOfDay.TotalSeconds;

    public static int getStarTimeSecond(string starTime)
    {
        var parts = starTime.Split(':');
        return Number(parts[0]) * 3600 + (parts.Length > 1 ? Number(parts[1]) * 60 : 0) + (parts.Length > 2 ? Number(parts[2]) : 0);
    }

    public static double getTimeSceonds(string? startTime, string? endTime) => getTimeSeconds(endTime) - getTimeSeconds(startTime);
    public static double getDateSecondByStr(string? timeStr) => getDateTimeByStr(timeStr).TimeOfDay.TotalSeconds;
    public static int curWeek() => (int)Now.DayOfWeek;
    public static int curHour() => Now.Hour;

    /// <summary>0 before the start, 2 inside with both ends, 1 after it.</summary>
    public static int checkTime(string? starTime, string? endTime)
    {
        var now = Now.TimeOfDay.TotalSeconds;
        if (now < getTimeSeconds(starTime)) return 0;
        return now > getTimeSeconds(endTime) ? 1 : 2;
    }

    /// <summary>Whether now lies inside, and the seconds until the next change: the start, the end, or midnight.</summary>
    public static bool getCheckDayTimeInfo(string? starTime, string? endTime, out int nextCheckLeftTime)
    {
        var now = Now.TimeOfDay.TotalSeconds;
        var start = getTimeSeconds(starTime);
        var end = getTimeSeconds(endTime);
        var inside = now >= start && now <= end;
        nextCheckLeftTime = (int)((now < start ? start : inside ? end : DaySeconds) - now);
        return inside;
    }

    public static bool checkTimeInfoBySec(double startTimeSec, double endTimeSec)
    {
        var now = Now.TimeOfDay.TotalSeconds;
        return startTimeSec <= now && now <= endTimeSec;
    }

    static int Number(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
