/*
 * Answers schedule questions in days since the server, its continent or the last merge began,
 * using the dates in ServerClock and the server's wall clock. Day counts are fractional, and cast
 * to int they give full 24-hour spans, so a new day begins at the opening's time of day and not at
 * midnight. Weekdays run from 0 for Sunday to 6 for Saturday, and lists of them are separated by
 * ";". The weekly schedules build on getZoneFirstDayTime, which finds the date their rounds are
 * counted from.
 */
namespace Client;

public static partial class TimeUtils
{
    static ServerDateInfo Dates => ServerClock.Current.Dates;

    public static double openDay() => (Now - Dates.openServerTime).TotalDays;
    public static int openWeek() => (int)Dates.openServerTime.DayOfWeek;
    public static double mergeDay(DateTime cur) => (cur - Dates.mergeServerTime).TotalDays;
    /// <summary>
    /// Without a merge the date is not after the clock's start, and 0 is returned instead of a huge
    /// count.
    /// </summary>
    public static double mergeDay() => Dates.mergeServerTime > ServerClock.Start ? mergeDay(Now) : 0;
    public static double openZoneDay(DateTime cur) => (cur - Dates.landOpenServerTime).TotalDays;
    public static double openZoneDay() => openZoneDay(Now);
    public static double getFaxOpenDay(string? timeStr) => (Now - getDateTimeByStr(timeStr)).TotalDays;
    public static double subDay(uint time) => (Now - ServerClock.Start.AddSeconds(time)).TotalDays;
    public static double getOpenServerTotalSeconds() => 0;

    /// <summary>The first zone day from <paramref name="zoneDay"/> on that falls on the weekday.</summary>
    public static int getOpenZoneDayAndWeek(int zoneDay, int week)
    {
        // Rounding up counts the opening day as 1. At 2.4 days today is day 3, so zoneDay 5 lies
        // two days ahead; if that is a Friday, weekday 1 is found three days later and gives 8.
        var first = Now.AddDays(zoneDay - Math.Ceiling(openZoneDay()));
        for (var i = 0; i <= 7; i++)
            if ((int)first.AddDays(i).DayOfWeek == week) return zoneDay + i;
        return zoneDay;
    }

    public static bool isZoneOpen(int day, string? startTime)
    {
        var n = (int)openZoneDay();
        if (n != day) return n > day;
        return Dates.landOpenServerTime.TimeOfDay >= getDateByStr(startTime).TimeOfDay;
    }

    /// <summary>
    /// An empty list means every day here, whereas checkDayOrTomarrowIsOpen reads it as never.
    /// </summary>
    public static bool checkWeek(string? days) => string.IsNullOrEmpty(days) || Array.IndexOf(WeekDays(days), curWeek()) >= 0;

    /// <summary>1 open today, 2 open tomorrow, 0 neither. A day for which the server is too young matches nothing.</summary>
    public static int checkDayOrTomarrowIsOpen(string? days, int forbidOpenServer)
    {
        if (string.IsNullOrEmpty(days)) return 0;
        const int forbidden = -1;
        var n = (int)openDay();
        var today = curWeek();
        var tomorrow = (today + 1) % 7;
        // Tomorrow is one day older, hence the different comparisons: with a limit of 3, day 2
        // forbids both, day 3 only today, and day 4 neither.
        if (n <= forbidOpenServer) today = forbidden;
        if (n < forbidOpenServer) tomorrow = forbidden;
        foreach (var day in WeekDays(days))
        {
            // Without this, an entry of -1 would equal a forbidden day and count as open.
            if (day == forbidden) continue;
            if (day == today) return 1;
            if (day == tomorrow) return 2;
        }
        return 0;
    }

    /// <summary>The first such weekday at or after a zone day, at the opening's time of day.</summary>
    public static DateTime getZoneFirstDayTime(int zeonOpenDay, int weekDay)
    {
        var time = Dates.landOpenServerTime.AddDays(zeonOpenDay);
        var days = weekDay - (int)time.DayOfWeek;
        // Wraps into the next week: from a Friday (5), weekday 1 gives -4, which becomes 3 days
        // later.
        return time.AddDays(days < 0 ? days + 7 : days);
    }

    /// <summary>Open on a weekly schedule that repeats every <paramref name="roundDay"/> days.</summary>
    public static bool checkDayIsOpen(int openServiceDay, int zoneDay, int zoneSpeicOpenDay, string weekDays, int roundDay)
    {
        if (openDay() < openServiceDay) return false;
        var n = (int)openZoneDay();
        // Before the weekly schedule begins, only the single day zoneDay is open.
        if (n < zoneSpeicOpenDay) return zoneDay == n;
        if (weekDays == "-1") return true;
        var days = WeekDays(weekDays);
        if (Array.IndexOf(days, curWeek()) < 0) return false;
        var now = Now;
        foreach (var day in days)
        {
            var passed = (int)(now - getZoneFirstDayTime(zoneSpeicOpenDay, day)).TotalDays;
            // With a period of 14, a listed weekday matches 0, 14 or 28 days after its first date,
            // but not 7 or 21. A period of 0 allows only the first round.
            if (roundDay == 0 ? passed == 0 : passed % roundDay == 0) return true;
        }
        return false;
    }

    /// <summary>Seconds until the next opening. With a period of 0 or less a date in the past is skipped.</summary>
    public static double getNextOpenTime(int needZoneOpenDay, int zoneOpenDay, string weekDays, int roundDay)
    {
        var now = Now;
        var opened = Dates.landOpenServerTime;
        if ((int)openZoneDay() < zoneOpenDay) return (opened.AddDays(zoneOpenDay) - now).TotalSeconds;
        if (weekDays == "-1" && roundDay == 1)
        {
            var time = opened.AddDays(needZoneOpenDay);
            return time > now ? (time - now).TotalSeconds : DaySeconds;
        }
        var next = double.MaxValue;
        foreach (var day in WeekDays(weekDays))
        {
            var time = getZoneFirstDayTime(needZoneOpenDay, day);
            if (time < now)
            {
                if (roundDay <= 0) continue;
                // Moves on by whole periods to the first date not in the past: 10 days late with a
                // period of 7 adds 14, leaving 4 days.
                time = time.AddDays(Math.Ceiling((now - time).TotalDays / roundDay) * roundDay);
            }
            next = Math.Min(next, (time - now).TotalSeconds);
        }
        // 0 also stands for no date found, as with an empty list or when each date was skipped.
        return next == double.MaxValue ? 0 : next;
    }

    /// <summary>
    /// An entry that is not a number throws, and so does the empty one after a trailing ";".
    /// </summary>
    static int[] WeekDays(string? days) => string.IsNullOrEmpty(days) ? [] : Array.ConvertAll(days.Split(';'), Number);
}
