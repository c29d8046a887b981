/*
 * Answers how long a window still has to wait, on which days of the week or month it falls, and
 * whether two windows clash. It shares its fields and helpers with check(): Calendar, FirstDay and
 * checkDayIsOpen for rounds, ByServerDays for windows counted from an opening. Answers are worked
 * out from the server's time at each call, except where they go through check(), which may return
 * its kept one. Day conditions below 0 count as not set.
 */
namespace Client;

// What scripts ask about a window beyond whether it is open.
public sealed partial class CheckTimeVo
{
    /// <summary>What <see cref="checkMutualExclusion"/> compares.</summary>
    public enum MutualExclusionType { Time, Day, Week, Month, CurWeekDay }

    static ServerDateInfo Dates => DataManager.getInstance().serverDateInfo;
    static DateTime Now => DataManager.getInstance().serverDateTime;
    static double Today => Now.TimeOfDay.TotalSeconds;

    // The week has the ends of its days at the present time of day, like all that is compared with it.
    static DateTime Monday => Now.AddDays(1 - WeekDay(Now));
    static DateTime Sunday => Now.AddDays(7 - WeekDay(Now));

    ErepeatType Repeat => (ErepeatType)repeatType;
    TimeSpan Length => endTime - startTime;

    /// <summary>
    /// Only the first part of the text that DateAndTime matches reaches the conversion; what stands
    /// around it is dropped.
    /// </summary>
    public static void setDateTime(ref DateTime time, string text) => time = TimeUtils.getDateTimeByStr(DateAndTime.Match(text).Value);

    public double getStartTimeOfDay() => startTime.TimeOfDay.TotalSeconds;
    public double getEndTimeOfDay() => endTime.TimeOfDay.TotalSeconds;
    public double getCurTimeOfDay() => Today;
    /// <summary>
    /// The difference between the two times of day, whatever the dates. From Monday 10:00 to
    /// Tuesday 12:00 it is 7200 seconds, while Length is 26 hours.
    /// </summary>
    public double getOpenTotalSecond() => getEndTimeOfDay() - getStartTimeOfDay();
    public int getRoundy() => zRoundDay;
    public int getSpecialMegerServerDay() => serverDayCondition.mergeSpeicOpenServer;

    /// <summary>
    /// A window without merge days, all four at -1, passes on any server. One with a merge day set
    /// passes only after a merge.
    /// </summary>
    public bool isMarageConditionCheck()
    {
        var days = serverDayCondition;
        return days is { mergeServerDay: -1, needMergeServerDay: -1, mergeSpeicOpenServer: -1, mergeRoundServerDay: -1 } || isMarageAcitve;
    }

    /// <summary>
    /// The start and the end both have to lie at or after the opening of the zone plus the days; a
    /// window that merely reaches past that moment fails.
    /// </summary>
    public bool checkIsIncludeOpenZoneTime(int addOpenZoneDay) =>
        Dates.landOpenServerTime.AddDays(addOpenZoneDay) is var time && time <= startTime && time <= endTime;

    /// <summary>
    /// A day of 0 is not counted here, and FirstOpening is then the configured start. getTimeStamp
    /// and getCurWeekOpenDays do take 0, as the opening itself.
    /// </summary>
    bool CountsFromOpening => serverDayCondition.openServerDay >= 1;
    DateTime FirstOpening => CountsFromOpening ? Dates.openServerTime.AddDays(serverDayCondition.openServerDay) : startTime;

    public bool checkOpenTime() => FirstOpening <= Now;

    public bool checkOpenTime(out string info)
    {
        // Filled in whether or not the opening has passed, so callers have to go by the return
        // value.
        info = string.Format(CountsFromOpening ? ActivityTexts.OpensOnDay : ActivityTexts.OpensAtHour, FirstOpening, Now);
        return checkOpenTime();
    }

    /// <summary>
    /// Negative once the opening has passed.
    /// </summary>
    public double leftStartSeconds() => (FirstOpening - Now).TotalSeconds;

    /// <summary>
    /// The server's date is taken as it stands, because subtracting DateTimes ignores their time
    /// zone. Moments before the epoch become 0, like a day that is not set, since a uint cannot
    /// hold them.
    /// </summary>
    public uint getTimeStamp() => serverDayCondition.openServerDay < 0 ? 0
        : (uint)Math.Max(0, Math.Round((Dates.openServerTime.AddDays(serverDayCondition.openServerDay) - DateTime.UnixEpoch).TotalSeconds));

    public bool checkTimeOverStamp(uint timeStamp) => endTime > TimeUtils.GetDateTime(timeStamp);

    /// <summary>
    /// A single window is asked about this very moment, a round only about the day.
    /// </summary>
    public bool isTodayOpen() => Repeat switch
    {
        ErepeatType.EVERY_SINGLE => check(),
        ErepeatType.EVERY_ROUND_NEXT_WEEK => checkDayIsOpen(Now),
        _ => false,
    };

    /// <summary>2 open, 1 closed for now, 0 not before the server is older.</summary>
    public int checkTime()
    {
        if (check()) return 2;
        var (days, now) = (serverDayCondition, Now);
        // Merge conditions come before those of the zone, and these before the server's opening.
        var (opening, need) = isMarageAcitve ? (Dates.mergeServerTime, days.needMergeServerDay)
            : HasZoneDays ? (Dates.landOpenServerTime, days.needZoneServerDay) : (Dates.openServerTime, days.needOpenServer);
        // Parts of a day count: with a need of 3, two and a half days after the opening give 0,
        // and three full days give 1.
        return (now - opening).TotalDays >= need ? 1 : 0;
    }

    bool HasZoneDays => serverDayCondition is { zoneServerDay: >= 0 } or { zoneSpeicOpenServer: >= 0 } or { needZoneServerDay: >= 0 } or { zoneRoundServerDay: >= 0 };

    /// <summary>Seconds until the next round; of a single window the moment on the real-time clock, -1 when there is none.</summary>
    public double getNextOpenTime()
    {
        if (Repeat == ErepeatType.EVERY_ROUND_NEXT_WEEK) return getNextActiveOpenTime();
        // check() also renews changeTime, which the next line reads, so it has to run before it.
        if (Repeat != ErepeatType.EVERY_SINGLE || check()) return 0;
        return double.IsInfinity(changeTime) ? -1 : changeTime;
    }

    public string getNextOpenTimeStr(string formatStr) => Repeat == ErepeatType.EVERY_ROUND_NEXT_WEEK ? getNextOpenTimeFormatStr(formatStr) : "";
    public string getNextOpenTimeFormatStr(string formatStr) => NextRound.ToString(formatStr);
    public int getNextOpenTimeWeekday() => (int)NextRound.DayOfWeek;

    /// <summary>
    /// The second on top carries the moment past the start, so a result a fraction short of
    /// midnight still falls on the right day.
    /// </summary>
    DateTime NextRound => Now.AddSeconds(getNextActiveOpenTime() + 1);

    public double getNextRoundMinOpenTime()
    {
        if (Repeat != ErepeatType.EVERY_ROUND_NEXT_WEEK) return 0;
        // Goes by the lowest weekday, not the soonest: with Tuesday and Friday in the set it is
        // the time to the next Tuesday of the rounds, even if Friday comes first.
        return daySet.Count == 0 ? -1 : (NextOn(daySet.Min()) - Now).TotalSeconds;
    }

    /// <summary>The next day of the rounds that fall on a weekday. Rounds without a length are over after the first.</summary>
    DateTime NextOn(int weekDay)
    {
        var (day, now) = (FirstDay(weekDay), Now);
        // Goes forward by whole rounds. If the first day was 20 days ago and a round has 14,
        // Ceiling gives 2, so the next is 28 days after the first, 8 days from now. Without a
        // length the past day is returned, and callers get negative seconds.
        return day >= now || zRoundDay <= 0 ? day : day.AddDays(Math.Ceiling((now - day).TotalDays / zRoundDay) * zRoundDay);
    }

    double getNextActiveOpenTime()
    {
        var (rounds, now) = (Calendar, Now);
        // Until the special day is reached, that day is the next one, whatever the weekdays say.
        if ((int)(now - rounds.Opening).TotalDays < rounds.Special) return (rounds.Opening.AddDays(rounds.Special) - now).TotalSeconds;
        // The soonest of the weekdays counts. This applies only to rounds longer than a day with
        // fewer than seven weekdays; no weekdays at all give 0.
        if (daySet.Count != 7 && zRoundDay > 1) return daySet.Count == 0 ? 0 : daySet.Min(day => (NextOn(day) - now).TotalSeconds);
        // With all seven weekdays, or rounds of at most one day, it is the time to the beginning.
        // After that it is a flat 86400 seconds, not the time to midnight.
        var left = (rounds.Begin - now).TotalSeconds;
        return left > 0 ? left : DaySeconds;
    }

    /// <summary>
    /// Apart from rounds it compares calendar days only, so it stays true on a day whose hours are
    /// over, and days since an opening are not asked. Repeat types without a case, EVERY_DAY among
    /// them, give true.
    /// </summary>
    public bool checkDayIsTrigger()
    {
        var now = Now;
        return Repeat switch
        {
            ErepeatType.EVERY_SINGLE => startTime.Date <= now.Date && now.Date <= endTime.Date,
            ErepeatType.EVERY_WEEK => WeekDay(startTime) <= WeekDay(now) && WeekDay(now) <= WeekDay(endTime),
            ErepeatType.EVERY_MONTH => startTime.Day <= now.Day && now.Day <= endTime.Day,
            ErepeatType.EVERY_WEEK_MULTI_DAY => daySet.Contains((int)now.DayOfWeek),
            ErepeatType.EVERY_MONTH_MULTI_DAY => daySet.Contains(now.Day),
            ErepeatType.EVERY_ROUND_NEXT_WEEK => checkDayIsOpen(now),
            _ => true,
        };
    }

    /// <summary>
    /// The first three kinds fall in every week and skip the days altogether. For the others, null
    /// from getCurWeekOpenDays fails the pattern just as an empty set does.
    /// </summary>
    public bool checkWeekIsTrigger() =>
        Repeat is ErepeatType.EVERY_DAY or ErepeatType.EVERY_WEEK or ErepeatType.EVERY_WEEK_MULTI_DAY || getCurWeekOpenDays() is { Count: > 0 };

    public bool checkMonthIsTrigger()
    {
        // The month runs from its first midnight up to, but not including, the next one's. A span
        // from the 28th of last month to the 3rd of this one therefore counts.
        var month = new DateTime(Now.Year, Now.Month, 1);
        return Repeat switch
        {
            ErepeatType.EVERY_SINGLE => startTime < month.AddMonths(1) && endTime >= month,
            ErepeatType.EVERY_ROUND_NEXT_WEEK => checkDayIsOpen(Now) || Now.AddSeconds(getNextActiveOpenTime()) < month.AddMonths(1),
            _ => true,
        };
    }

    /// <summary>Whether the two get in each other's way.</summary>
    public bool checkMutualExclusion(CheckTimeVo timeVo, int type)
    {
        // Each && binds before the ||, so Time and Day clash either by BothMayOpen or when both
        // windows pass their own check. With CurWeekDay a window that waits for a merge has null
        // days and clashes with nothing.
        return (MutualExclusionType)type switch
        {
            MutualExclusionType.Time => BothMayOpen() || check() && timeVo.check(),
            MutualExclusionType.Day => BothMayOpen() || checkDayIsTrigger() && timeVo.checkDayIsTrigger(),
            MutualExclusionType.Week => checkWeekIsTrigger() && timeVo.checkWeekIsTrigger(),
            MutualExclusionType.Month => checkMonthIsTrigger() && timeVo.checkMonthIsTrigger(),
            MutualExclusionType.CurWeekDay => getCurWeekOpenDays() is { } own && timeVo.getCurWeekOpenDays() is { } other && own.Overlaps(other),
            _ => false,
        };

        // Goes by the days since the openings alone. A window without such conditions counts as
        // open here.
        bool BothMayOpen() => ByServerDays(Now, Dates).Open && timeVo.ByServerDays(Now, Dates).Open;
    }

    /// <summary>On which days of this week it is open, Monday 1 to Sunday 7. Null when it waits for a merge.</summary>
    public HashSet<int>? getCurWeekOpenDays()
    {
        var (days, now) = (serverDayCondition, Now);
        if (days.mergeServerDay >= 0 && !isMarageAcitve) return null;
        // Month days become dates by their distance from today: on the 10th, a start on the 12th
        // is two days ahead. Days the month lacks, such as 31 in a month of 30, are dropped first,
        // as AddDays would carry them into the next month. Sunday is 0 in the set of
        // EVERY_WEEK_MULTI_DAY and becomes 7.
        return Repeat switch
        {
            ErepeatType.EVERY_SINGLE => DaysOf(SpanStart()),
            ErepeatType.EVERY_DAY => Range(1, 7),
            ErepeatType.EVERY_WEEK => Range(WeekDay(startTime), WeekDay(endTime)),
            ErepeatType.EVERY_MONTH => DaysOf(now.AddDays(startTime.Day - now.Day)),
            ErepeatType.EVERY_WEEK_MULTI_DAY => [.. daySet.Select(day => day == 0 ? 7 : day)],
            ErepeatType.EVERY_MONTH_MULTI_DAY => [.. daySet.Where(day => day <= DateTime.DaysInMonth(now.Year, now.Month))
                .Select(day => now.AddDays(day - now.Day)).Where(day => Monday <= day && day <= Sunday).Select(WeekDay)],
            ErepeatType.EVERY_ROUND_NEXT_WEEK => RoundDays(),
            _ => [],
        };

        DateTime SpanStart()
        {
            // The first count that is set gives the start, in this order, and the configured date
            // serves only when none is.
            if (days.openServerDay >= 0) return Dates.openServerTime.AddDays(days.openServerDay);
            if (days.zoneServerDay >= 0) return Dates.landOpenServerTime.AddDays(days.zoneServerDay);
            return days.mergeServerDay >= 0 ? Dates.mergeServerTime.AddDays(days.mergeServerDay) : startTime;
        }

        HashSet<int> DaysOf(DateTime start)
        {
            var end = start + Length;
            if (start >= Sunday || end <= Monday) return [];
            // Cuts the stretch to this week: one from last Friday to this Tuesday gives 1 and 2,
            // one from Saturday into next week gives 6 and 7.
            return Range(WeekDay(start > Monday ? start : Monday), WeekDay(end < Sunday ? end : Sunday));
        }

        // The test keeps a negative count from Enumerable.Range, which would throw.
        static HashSet<int> Range(int first, int last) => last < first ? [] : [.. Enumerable.Range(first, last - first + 1)];
    }

    HashSet<int> RoundDays()
    {
        var rounds = Calendar;
        // This week as days since the opening, to compare with the need and the special day. If it
        // runs from 7 to 13, a need of 13 or more leaves it empty, and a special day of 9 is the
        // only day it has.
        int monday = (int)(Monday - rounds.Opening).TotalDays, sunday = (int)(Sunday - rounds.Opening).TotalDays;
        if (rounds.Need >= 0 && rounds.Need >= sunday) return [];
        if (monday <= rounds.Special && rounds.Special <= sunday) return [WeekDay(rounds.Opening.AddDays(rounds.Special))];
        return [.. daySet.Where(day => IsThisWeek(FirstDay(day)))];

        bool IsThisWeek(DateTime day)
        {
            // Moves a first day before this week on by whole rounds. If it lies 10 days before
            // Monday and a round has 14, one round brings it to Friday; a round of 21 carries it
            // past Sunday, so the weekday is left out. Whole dates are compared so that the time
            // of day cannot shift the edges.
            if (day.Date < Monday.Date && zRoundDay > 0) day = day.AddDays(Math.Ceiling((Monday.Date - day.Date).TotalDays / zRoundDay) * zRoundDay);
            return Monday.Date <= day.Date && day.Date <= Sunday.Date;
        }
    }

    /// <summary>Whether its start and its end have passed, and the seconds to what comes next of them.</summary>
    public void getTimeOutInfo(out bool startTimtOut, out double startLeftTime, out bool endTimeOut, out double endLeftTime)
    {
        var (now, today) = (Now, Today);
        // The three share one scale, whose zero is now, midnight, or a point fixed by the week or
        // month; only their differences matter.
        double start, end, at;
        // A window counted from an opening is already running here, so any start below the present
        // 0 marks it as begun.
        if (ByAnyServerDays(now) is { Open: true, ByServerDay: true } window) (start, end, at) = (-1, window.Left, 0);
        else if (Occurrence() is { } single) (start, end, at) = ((single - now).TotalSeconds, (single + Length - now).TotalSeconds, 0);
        else
            (start, end, at) = Repeat switch
            {
                ErepeatType.EVERY_DAY => (getStartTimeOfDay(), getEndTimeOfDay(), today),
                ErepeatType.EVERY_WEEK => (Place(startTime, WeekDay(startTime)), Place(endTime, WeekDay(endTime)), Place(now, WeekDay(now))),
                ErepeatType.EVERY_MONTH => (Place(startTime, startTime.Day), Place(endTime, endTime.Day), Place(now, now.Day)),
                ErepeatType.EVERY_WEEK_MULTI_DAY when daySet.Contains((int)now.DayOfWeek) => (getStartTimeOfDay(), getEndTimeOfDay(), today),
                ErepeatType.EVERY_MONTH_MULTI_DAY when daySet.Any(day => day >= now.Day) => NextDay(daySet.Where(day => day >= now.Day).Min()),
                ErepeatType.EVERY_ROUND_NEXT_WEEK when checkWeekIsTrigger() => (0, 0, 0),
                _ => (-2, -1, 0),
            };
        (startTimtOut, endTimeOut) = (at > start, at > end);
        // Daily from 10:00 to 12:00, at 11:00 the three are 36000, 43200 and 39600, so the start
        // has passed and 3600 seconds remain. The fallback of -2, -1 and 0 means both have passed,
        // and three zeros mean neither has, with nothing left to count.
        startLeftTime = startTimtOut ? 0 : start - at;
        // Counts only between start and end; before the start it is 0 too, not the time to the
        // end.
        endLeftTime = startTimtOut && !endTimeOut ? end - at : 0;

        (double, double, double) NextDay(int day) => (Place(startTime, day), Place(endTime, day), Place(now, now.Day));
    }

    /// <summary>When the one stretch begins that a single window has, or a round its special day.</summary>
    DateTime? Occurrence()
    {
        if (Repeat == ErepeatType.EVERY_SINGLE) return startTime;
        if (Repeat != ErepeatType.EVERY_ROUND_NEXT_WEEK || Calendar is not { Special: >= 0 } rounds) return null;
        // The date alone is taken, since the stretch begins at the start's time of day and not at
        // that of the opening. A special day outside this week gives null, and the caller goes on
        // to the repeat type.
        var special = rounds.Opening.AddDays(rounds.Special).Date;
        return Monday.Date <= special && special <= Sunday.Date ? special + startTime.TimeOfDay : null;
    }

    public void getOpenServerDayInfo(out int leftNeedOpenServerDay, out int leftOpenServerDay, out int leftNeedLandOpenServerDay,
        out int leftLandOpenServerDay, out int leftNeedMergeServerDay, out int leftMergeServerDay)
    {
        var days = serverDayCondition;
        (leftNeedOpenServerDay, leftOpenServerDay) = Left(days.needOpenServer, days.openServerDay, Dates.openServerTime);
        (leftNeedLandOpenServerDay, leftLandOpenServerDay) = Left(days.needZoneServerDay, days.zoneServerDay, Dates.landOpenServerTime);
        (leftNeedMergeServerDay, leftMergeServerDay) = DataManager.getInstance().isMerageServer()
            ? Left(days.needMergeServerDay, days.mergeServerDay, Dates.mergeServerTime) : default;

        static (int, int) Left(int need, int first, DateTime opening)
        {
            var passed = (int)(Now - opening).TotalDays;
            // A need of 7 after two full days leaves 5, and after nine it is -2, so a negative
            // number tells how long ago the day was. 0 stands both for a day that is not set and
            // for one reached today.
            return (need > 0 ? need - passed : 0, first > 0 ? first - passed : 0);
        }
    }
}
