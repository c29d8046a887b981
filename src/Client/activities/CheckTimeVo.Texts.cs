/*
 * Turns a time window into words for the player: its days and hours, the days still to wait, or
 * that it is open or over. getCheckTimeShowStr picks the short text in a fixed order: open now,
 * then days until the opening day, then a wording by kind of repetition, with help from DaysText
 * and StretchText. The texts that count days start from an opening of the server, its zone or the
 * merged server and read serverDayCondition, where a negative day means not set. The methods keep
 * no state of their own, so they need no order of calls.
 */
namespace Client;

// How windows tell their times.
public sealed partial class CheckTimeVo
{
    /// <summary>
    /// A whole composite format, as string.Format takes it: five past nine in the morning gives
    /// "09:05".
    /// </summary>
    const string Clock = "{0:HH:mm}";

    /// <summary>Names of the weekdays, from Sunday.</summary>
    public static string[] WeekNumArr => TimeUtils.weekChinse;


    /// <summary>
    /// formatStr has to hold a placeholder such as "{0:HH:mm}"; a bare "HH:mm" comes back
    /// unchanged, without the time.
    /// </summary>
    public string getStartTimeFormatStr(string formatStr) => string.Format(formatStr, startTime);

    /// <summary>The days that are missing until the server is old enough.</summary>
    public string getOpenServerDayMsg()
    {
        var days = serverDayCondition;
        var left = Left(days.needOpenServer, days.openServerDay, Dates.openServerTime);
        // The merge is asked about only when the first opening leaves nothing to wait for.
        if (left == 0 && DataManager.getInstance().isMerageServer()) left = Left(days.needMergeServerDay, days.mergeServerDay, Dates.mergeServerTime);
        return left > 0 ? left + ActivityTexts.DaysToGo : "";

        static int Left(int need, int first, DateTime opening)
        {
            // A begun day counts as passed: 1.5 days after the opening passed is 2, so a need of 3
            // leaves 1. Once the need is met, first decides, and Max turns a day gone by into 0.
            var passed = (int)Math.Ceiling((Now - opening).TotalDays);
            return need - passed >= 1 ? need - passed : Math.Max(0, first - passed);
        }
    }

    public string getTimeUIShowStr(string timeFormatStr)
    {
        var format = timeFormatStr.Length > 0 ? timeFormatStr : ActivityTexts.DayAndHour;
        var days = serverDayCondition;
        // The day after a merge goes before the one after the server's opening, and startTime
        // serves when neither is set. Day 0 counts as set and means the opening itself.
        var start = days.mergeServerDay >= 0 && DataManager.getInstance().isMerageServer() ? Dates.mergeServerTime.AddDays(days.mergeServerDay)
            : days.openServerDay >= 0 ? Dates.openServerTime.AddDays(days.openServerDay) : startTime;
        return $"{string.Format(format, start)} - {string.Format(format, start + Length)}";
    }

    /// <summary>When it opens, in short: the day, and the time or a word about it.</summary>
    public void getCheckTimeShowStr(out string dayStr, out string timeStr)
    {
        (dayStr, timeStr) = ("", "");
        if (check())
        {
            timeStr = ActivityTexts.OpenNow;
            return;
        }
        // The cast drops the begun day, unlike the rounding up in getOpenServerDayMsg: for day 5,
        // 2.9 days after the opening, this gives 5 - 2 = 3.
        if (serverDayCondition.openServerDay - (int)(Now - Dates.openServerTime).TotalDays is >= 1 and var days)
        {
            timeStr = string.Format(ActivityTexts.OpensInDays, days);
            return;
        }
        var isToday = Now.Day == endTime.Day;
        switch (Repeat)
        {
            case ErepeatType.EVERY_SINGLE:
                timeStr = $"{string.Format(ActivityTexts.MonthDayAndHour, startTime)}-{string.Format(startTime.Day == endTime.Day ? Clock : ActivityTexts.MonthDayAndHour, endTime)}";
                break;
            case ErepeatType.EVERY_DAY: timeStr = string.Format(ActivityTexts.FromTo, At(startTime), At(endTime)); break;
            case ErepeatType.EVERY_WEEK or ErepeatType.EVERY_MONTH: timeStr = StretchText(); break;
            case ErepeatType.EVERY_WEEK_MULTI_DAY or ErepeatType.EVERY_MONTH_MULTI_DAY:
                (dayStr, timeStr) = (DaysText(), $"{At(startTime)}-{At(endTime)}");
                // endTime lends such a window just its hour, so the set of days says whether today
                // is one of them.
                isToday = daySet.Contains(NumberOf(Now));
                break;
            // Rounds get no words here: both texts stay empty, and the check for being over is
            // skipped.
            default: return;
        }
        // Comes last because it overwrites what the switch wrote.
        if (isToday && getEndTimeOfDay() < Today) (dayStr, timeStr) = ("", ActivityTexts.OverForToday);
    }

    /// <summary>
    /// Puts both out values into one array, the day first, so a caller needs no out parameters.
    /// </summary>
    public string[] getCheckTimeShowStrLua()
    {
        getCheckTimeShowStr(out var day, out var time);
        return [day, time];
    }

    static string At(DateTime time) => string.Format(Clock, time);

    /// <summary>As the days of such a window are numbered.</summary>
    int NumberOf(DateTime day) => Repeat == ErepeatType.EVERY_WEEK_MULTI_DAY ? (int)day.DayOfWeek : day.Day;

    string DaysText()
    {
        // Tomorrow is numbered from its own date and not as today + 1, so that it wraps: after
        // Saturday 6 comes 0, after the 31st comes 1.
        int today = NumberOf(Now), tomorrow = NumberOf(Now.AddDays(1));
        foreach (var day in daySet)
            if (day == today || day == tomorrow) return day == today ? ActivityTexts.Today : CoreTexts.Tomorrow;
        // The remainder brings a Sunday stored as 7 to index 0, where its name is.
        return Repeat == ErepeatType.EVERY_WEEK_MULTI_DAY
            ? ActivityTexts.Every + string.Join("、", daySet.Select(day => WeekNumArr[day % 7])) : ActivityTexts.MonthlyOnDay + string.Join("、", daySet);
    }

    string StretchText()
    {
        var isWeek = Repeat == ErepeatType.EVERY_WEEK;
        // Held as object so that weekday names and day numbers share the code below. Equals then
        // compares their values, where == would compare references.
        object start = isWeek ? WeekNumArr[(int)startTime.DayOfWeek] : startTime.Day, end = isWeek ? WeekNumArr[(int)endTime.DayOfWeek] : endTime.Day;
        return start.Equals(end) ? string.Format(isWeek ? ActivityTexts.WeekdayHours : ActivityTexts.MonthDayHours, start, At(startTime), At(endTime))
            : string.Format(isWeek ? ActivityTexts.WeekdaysFromTo : ActivityTexts.MonthDaysFromTo, start, At(startTime), end, At(endTime));
    }

    /// <summary>The first day, when it counts from an opening.</summary>
    public string getOpenTimeStr()
    {
        var days = serverDayCondition;
        // The merge goes first, then the zone, then the server. The day is added to the opening
        // date, so 0 gives the opening day itself.
        var (opening, first) = isMarageAcitve ? (Dates.mergeServerTime, days.mergeServerDay)
            : HasZoneDays ? (Dates.landOpenServerTime, days.zoneServerDay) : (Dates.openServerTime, days.openServerDay);
        return first < 0 ? "" : TimeUtils.MonthAndDay(opening.AddDays(first));
    }
}
