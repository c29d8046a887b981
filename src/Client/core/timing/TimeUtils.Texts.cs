/*
 * Turns seconds and time stamps into texts for display, with words from CoreTexts. The methods
 * that take an int split a duration by division, while the GetLeftTimeStr pair first lets
 * LiesAhead compare a stamp with the present. Most texts are built in one shared StringBuilder, so
 * each method clears it first and must finish its string before another one starts. For the same
 * reason two threads must not build texts at once.
 */
using System.Text;

namespace Client;

public static partial class TimeUtils
{
    static readonly StringBuilder sb = new();
    static string[]? _weekChinse;

    /// <summary>
    /// Read from CoreTexts on first use and then kept, so a later change of that property does not
    /// show. Weekday numbers index this array, and one outside it throws in weekStr.
    /// </summary>
    public static string[] weekChinse => _weekChinse ??= CoreTexts.Weekdays;

    /// <summary>Names of the weekdays in a ";" list, joined by ",".</summary>
    public static string weekStr(string? days) => string.Join(",", WeekDays(days).Select(day => weekChinse[day]));

    /// <summary>HH:MM:SS; the hours may pass 24.</summary>
    public static string time2StringSimple(int time, string split = ":")
    {
        if (time < 1) time = 0;
        sb.Clear();
        // The first TwoDigits writes to the shared builder and returns it, and the extension
        // method carries on the chain. 90061 gives 25:01:01.
        return TwoDigits(time / 3600).Append(split).TwoDigits(time % 3600 / 60).Append(split).TwoDigits(time % 60).ToString();
    }

    /// <summary>MM:SS; whole hours are dropped.</summary>
    public static string time3StringSimple(int time, string split = ":", string prefix = "", string suffix = "")
    {
        // Returns the bare text, without prefix, suffix or the caller's separator.
        if (time < 1) return "00:00";
        sb.Clear().Append(prefix);
        // 3725 seconds give 02:05, since the full hour is cut off by the remainder.
        return TwoDigits(time % 3600 / 60).Append(split).TwoDigits(time % 60).Append(suffix).ToString();
    }

    /// <summary>Days, hours and minutes with their units.</summary>
    public static string time4StringSimple(int time)
    {
        if (time < 1) return CoreTexts.NoMinutes;
        sb.Clear();
        if (time >= DaySeconds) sb.Append(time / DaySeconds).Append(CoreTexts.Days);
        // Tests the whole time and not the remainder, so zero hours are still written after days:
        // 86460 gives 1 day, 0 hours and 1 minute.
        if (time >= 3600) sb.Append(time % DaySeconds / 3600).Append(CoreTexts.Hours);
        return sb.Append(time % 3600 / 60).Append(CoreTexts.Minutes).ToString();
    }

    /// <summary>Days with their unit, then HH:MM:SS.</summary>
    public static string time5StringSimple(int time)
    {
        if (time < 1) return "00:00:00";
        sb.Clear();
        if (time >= DaySeconds) sb.Append(time / DaySeconds).Append(CoreTexts.Days).Append(' ');
        return TwoDigits(time % DaySeconds / 3600).Append(':').TwoDigits(time % 3600 / 60).Append(':').TwoDigits(time % 60).ToString();
    }

    /// <summary>With units down to days (0), hours (1), minutes (2) or seconds (3).</summary>
    public static string timetoString(int time, bool simpleFomart, int prec)
    {
        // From here on at least one unit is above zero, so the text below cannot come out empty.
        if (time < 1) return prec switch { 0 => CoreTexts.NoDays, 1 => simpleFomart ? CoreTexts.NoShortHours : CoreTexts.NoHours, 2 => CoreTexts.NoMinutes, _ => CoreTexts.NoSeconds };
        sb.Clear();
        int d = time / DaySeconds, h = time % DaySeconds / 3600, m = time % 3600 / 60, s = time % 60;
        if (d > 0)
        {
            sb.Append(d).Append(CoreTexts.Days);
            // Reached only with full days. A shorter time goes on to its largest unit even with
            // prec 0, so 7200 gives 2 hours.
            if (prec < 1) return sb.ToString();
        }
        if (h > 0)
        {
            sb.Append(h).Append(simpleFomart ? CoreTexts.ShortHours : CoreTexts.Hours);
            if (prec < 2) return sb.ToString();
            // After hours the minutes are written even when zero: 3605 gives 1 hour, 0 minutes and
            // 5 seconds, while 86405 gives just 1 day and 5 seconds.
            sb.Append(m).Append(CoreTexts.Minutes);
            if (prec < 3) return sb.ToString();
        }
        else if (m > 0)
        {
            sb.Append(m).Append(CoreTexts.Minutes);
            if (prec < 3) return sb.ToString();
        }
        if (s > 0) sb.Append(s).Append(CoreTexts.Seconds);
        return sb.ToString();
    }

    /// <summary>
    /// The time left until a stamp, from its largest unit down to the unit <paramref name="precision"/>, zeros left out.
    /// False with <paramref name="timeOutStr"/> when it has passed.
    /// </summary>
    public static bool GetLeftTimeStr(double timeStamp, int precision, string timeOutStr, out string timeStr)
    {
        // LiesAhead is false both for a passed stamp and for none, and the comparison tells them
        // apart: stamp 0 returns true with an empty text.
        if (!LiesAhead(timeStamp, timeOutStr, out var span, out timeStr)) return timeStamp == 0;
        sb.Clear();
        ReadOnlySpan<(int Value, string Unit)> parts = [(span.Days, CoreTexts.Days), (span.Hours, CoreTexts.ShortHours), (span.Minutes, CoreTexts.Minutes), (span.Seconds, CoreTexts.Seconds)];
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i].Value <= 0) continue;
            sb.Append(parts[i].Value).Append(parts[i].Unit);
            // Checked only after a unit was written, so a short time still shows something: 40
            // seconds with precision 0 gives the seconds. 1 day, 2 hours and 5 minutes with
            // precision 1 stops after the hours.
            if (precision <= i) break;
        }
        timeStr = sb.ToString();
        return true;
    }

    /// <summary>HH:MM:SS under a day, else a count of days, rounded up.</summary>
    public static bool GetLeftTimeStr(double timeStamp, string timeOutStr, out string timeStr)
    {
        if (!LiesAhead(timeStamp, timeOutStr, out var span, out timeStr)) return timeStamp == 0;
        if (span.Days < 1)
        {
            timeStr = $"{span.Hours:D2}:{span.Minutes:D2}:{span.Seconds:D2}";
            return true;
        }
        // One day and one second shows as 2 days, and exactly two days stays 2. Fractions of a
        // second do not round up.
        var more = span.Hours > 0 || span.Minutes > 0 || span.Seconds > 0;
        timeStr = string.Format(CoreTexts.InDays, span.Days + (more ? 1 : 0));
        return true;
    }

    /// <summary>No stamp at all is 0 and has no text; one that has passed has <paramref name="timeOutStr"/>.</summary>
    static bool LiesAhead(double timeStamp, string timeOutStr, out TimeSpan span, out string text)
    {
        span = timeStamp == 0 ? TimeSpan.Zero : GetTimeStampSpan(timeStamp);
        var ahead = span > TimeSpan.Zero;
        // The text is final only when the stamp is not ahead; otherwise the caller replaces the
        // empty one.
        text = ahead || timeStamp == 0 ? "" : timeOutStr;
        return ahead;
    }

    public static string changeOpenServer(int day) => day < 0 ? "" : MonthAndDay(Dates.openServerTime.AddDays(day));
    /// <summary>
    /// An empty timeStr counts from the clock's start, and a malformed one throws.
    /// </summary>
    public static string changeCurServer(string? timeStr, int day) => MonthAndDay(getDateTimeByStr(timeStr).AddDays(day));

    [LuaHidden] public static string MonthAndDay(DateTime date) => date.Month + CoreTexts.Month + date.Day + CoreTexts.DayOfMonth;
    static StringBuilder TwoDigits(int number) => sb.TwoDigits(number);

    static StringBuilder TwoDigits(this StringBuilder text, int number)
    {
        // Pads but never cuts, so 125 hours keep three digits. The number must not be negative,
        // which callers ensure by handling times below 1 first.
        if (number < 10) text.Append('0');
        return text.Append(number);
    }
}
