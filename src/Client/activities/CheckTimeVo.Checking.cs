/*
 * Decides whether a window is open and how long that answer holds. check() returns the kept answer
 * until changeTime or the next sync, and otherwise has Find work it out from the server's time.
 * Find asks the days counted from openings and merges first; the repeat type and dates are looked
 * at only when those leave the window open without having decided it themselves. The seconds found
 * on the server's clock are kept as moments on the real-time clock.
 */
namespace Client;

// Asked in every frame by many, so an answer is kept until it can change. A time sync makes all of them void.
public sealed partial class CheckTimeVo
{
    const int DaySeconds = 86400;
    /// <summary>
    /// Added to the present time it stays infinite, so such an answer holds until the next sync.
    /// getNextOpenTime recognises it by that.
    /// </summary>
    const double Never = double.PositiveInfinity;

    /// <summary>Seconds until the answer can change, and until the window ends.</summary>
    /// <param name="ByServerDay">A window that counts from an opening decided, so that the dates don't matter.</param>
    readonly record struct Answer(bool Open, double Changes, double Left, bool ByServerDay = false);

    /// <summary>
    /// Starts at 1 while askedAfter starts at 0, so a window that was never asked does not take its
    /// empty fields for an answer.
    /// </summary>
    static int syncs = 1;

    int askedAfter;
    bool open;
    // On the real-time clock.
    double changeTime, closeTime;

    public static void ClearCheckResultInfo() => syncs++;

    /// <summary>The window is open now.</summary>
    public bool check()
    {
        double now = GameTime.RealNow;
        if (askedAfter == syncs && now < changeTime) return open;
        var answer = Find(DataManager.getInstance().serverDateTime);
        askedAfter = syncs;
        (open, changeTime, closeTime) = (answer.Open, now + answer.Changes, now + answer.Left);
        return open;
    }

    /// <summary>Seconds until the window ends; 0 when it is over.</summary>
    public double getLeftTime()
    {
        // Brings closeTime up to date first. A window that has yet to start gives the time to its
        // end as well, so a positive result does not mean that it is open.
        check();
        return Math.Max(closeTime - GameTime.RealNow, 0);
    }

    Answer Find(DateTime now)
    {
        var answer = ByAnyServerDays(now);
        return answer is { Open: true, ByServerDay: false } ? ByDates(now) : answer;
    }

    Answer ByAnyServerDays(DateTime now)
    {
        var data = DataManager.getInstance();
        // What was open at a merge goes on by the days of the old server.
        var wasOpen = data.isMerageServer() && ByServerDays(data.serverDateInfo.mergeServerTime, data.serverDateInfoLast).Open;
        // The default answer is closed, so a window that was not open at the merge, or has run out
        // since, goes on to the dates of the present server.
        var answer = wasOpen ? ByServerDays(now, data.serverDateInfoLast) : default;
        return answer.Open ? answer : ByServerDays(now, data.serverDateInfo);
    }

    /// <summary>
    /// The first condition with something to say decides: server opening before zone opening, and a
    /// need still ahead before a window. On a merged server the merge conditions are asked whenever
    /// these did not give an open answer.
    /// </summary>
    Answer ByServerDays(DateTime now, ServerDateInfo dates)
    {
        var days = serverDayCondition;
        var leftToday = (endTime.TimeOfDay - now.TimeOfDay).TotalSeconds;
        var merged = DataManager.getInstance().isMerageServer();
        if (!merged && (days.needMergeServerDay >= 0 || days.mergeServerDay >= 0)) return new(false, Never, leftToday);
        var answer = Wait(days.needOpenServer, dates.openServerTime) ?? Window(days.openServerDay, dates.openServerTime)
            ?? Wait(days.needZoneServerDay, dates.landOpenServerTime) ?? Window(days.zoneServerDay, dates.landOpenServerTime);
        if (merged && answer is not { Open: true })
            answer = Window(days.mergeServerDay, dates.mergeServerTime) ?? Wait(days.needMergeServerDay, dates.mergeServerTime) ?? answer;
        // No condition objects. The 0 is not kept by check(), since Find goes on to ByDates from
        // here.
        return answer ?? new(true, 0, leftToday);

        // With a need of 3 and an opening on Monday at 10:00 this is closed until Thursday at
        // 10:00; after that it is null and leaves the decision to the next condition.
        Answer? Wait(int need, DateTime opening) =>
            need > 0 && (opening.AddDays(need) - now).TotalSeconds is > 0 and var wait ? new(false, wait, leftToday) : null;

        // Only the length of the configured span matters here, not its dates: a first day of 2
        // after an opening on Monday at 0:00, with three days between start and end, is open from
        // Wednesday to Saturday at 0:00.
        Answer? Window(int first, DateTime opening) =>
            first < 0 ? null : Between(now, opening.AddDays(first), opening.AddDays(first) + (endTime - startTime)) with { ByServerDay = true };
    }

    /// <summary>
    /// Both ends belong to the window. Once the end has passed, the answer holds until the next
    /// sync.
    /// </summary>
    static Answer Between(DateTime now, DateTime start, DateTime end)
    {
        var left = (end - now).TotalSeconds;
        if (now < start) return new(false, (start - now).TotalSeconds, left);
        return left < 0 ? new(false, Never, left) : new(true, left, left);
    }

    Answer ByDates(DateTime now)
    {
        return (ErepeatType)repeatType switch
        {
            ErepeatType.EVERY_SINGLE => Between(now, startTime, endTime),
            ErepeatType.EVERY_DAY => Stretch(0, 0, 0),
            ErepeatType.EVERY_WEEK => Stretch(WeekDay(startTime), WeekDay(endTime), WeekDay(now)),
            ErepeatType.EVERY_MONTH => Stretch(startTime.Day, endTime.Day, now.Day),
            ErepeatType.EVERY_WEEK_MULTI_DAY => Today(daySet.Contains((int)now.DayOfWeek)),
            ErepeatType.EVERY_MONTH_MULTI_DAY => Today(daySet.Contains(now.Day)),
            ErepeatType.EVERY_ROUND_NEXT_WEEK => Today(checkDayIsOpen(now)),
            _ => new(false, Never, 0),
        };

        // Compares places in seconds within one day, week or month. For Tuesday 10:00 to Thursday
        // 12:00, a Wednesday at 10:00 gives 208800, 388800 and 295200, so 93600 seconds are left.
        // The end must not come before the start in the same unit. After the end it is asked again
        // at midnight, when a new day, week or month may begin.
        Answer Stretch(int firstDay, int lastDay, int today)
        {
            double start = Place(startTime, firstDay), end = Place(endTime, lastDay), at = Place(now, today);
            if (at < start) return new(false, start - at, end - at);
            return at > end ? new(false, DaySeconds - now.TimeOfDay.TotalSeconds, end - at) : new(true, end - at, end - at);
        }

        Answer Today(bool isDay) => isDay ? Stretch(0, 0, 0) : Stretch(0, 0, 0) with { Open = false, Changes = DaySeconds - now.TimeOfDay.TotalSeconds };
    }

    static double Place(DateTime time, int day) => time.TimeOfDay.TotalSeconds + day * DaySeconds;

    /// <summary>
    /// Sunday is 7 so that a week runs from 1 to 7. Rounds compare their daySet with this number,
    /// but EVERY_WEEK_MULTI_DAY uses DayOfWeek, where Sunday is 0.
    /// </summary>
    static int WeekDay(DateTime time) => time.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)time.DayOfWeek;

    /// <summary>
    /// The alternatives are patterns of one test, so the server has to be merged for each of them.
    /// </summary>
    bool isMarageAcitve => DataManager.getInstance().isMerageServer()
        && serverDayCondition is { mergeServerDay: >= 0 } or { needMergeServerDay: >= 0 } or { mergeSpeicOpenServer: >= 0 } or { mergeRoundServerDay: >= 0 };

    /// <summary>Days since an opening: none of the rounds before the need, only the special day until they begin.</summary>
    readonly record struct Rounds(DateTime Opening, int Need, int Round, int Special, int First)
    {
        public DateTime Begin => Opening.AddDays(First >= 0 ? First : Round);
    }

    /// <summary>Rounds count from the merge where a condition on it is set, else from the opening of the zone.</summary>
    Rounds Calendar
    {
        get
        {
            var (dates, days) = (DataManager.getInstance().serverDateInfo, serverDayCondition);
            return isMarageAcitve
                ? new(dates.mergeServerTime, days.needMergeServerDay, days.mergeRoundServerDay, days.mergeSpeicOpenServer, days.mergeServerDay)
                : new(dates.landOpenServerTime, days.needZoneServerDay, days.zoneRoundServerDay, days.zoneSpeicOpenServer, days.zoneServerDay);
        }
    }

    /// <summary>
    /// The first such weekday on or after the beginning, at its time of day. From a Thursday,
    /// Tuesday is (2 - 4 + 7) % 7 = 5 days on.
    /// </summary>
    DateTime FirstDay(int weekDay)
    {
        var begin = Calendar.Begin;
        return begin.AddDays((weekDay - WeekDay(begin) + 7) % 7);
    }

    bool checkDayIsOpen(DateTime now)
    {
        var rounds = Calendar;
        var passed = (int)(now - rounds.Opening).TotalDays;
        if (passed < rounds.Need) return false;
        if (passed < rounds.Round) return passed == rounds.Special;
        if (!daySet.Contains(WeekDay(now))) return false;
        foreach (var weekDay in daySet)
        {
            // With rounds of 14 days a weekday is open on its first date and 14, 28 and so on days
            // later. A length of 0 leaves only the first date.
            var since = (int)(now - FirstDay(weekDay)).TotalDays;
            if (zRoundDay == 0 ? since == 0 : since % zRoundDay == 0) return true;
        }
        return false;
    }
}
