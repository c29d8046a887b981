using System.Text;

namespace Client;

public static partial class TimeUtils
{
    // Texts of the units, by id. Sunday's also stands behind a day of the month, and behind a number of days.
    const int Sunday = 2892, DayOfMonth = Sunday, Day = 3047, ShortHour = 3048, Minute = 3049, Second = 3050, Hour = 3637, Month = 3642;

    static readonly StringBuilder sb = new();
    static string[]? _weekChinse;

    public static string[] weekChinse => _weekChinse ??= [.. Enumerable.Range(Sunday, 7).Select(id => Text(id))];

    /// <summary>Names of the weekdays in a ";" list, joined by ",".</summary>
    public static string weekStr(string? days) => string.Join(",", WeekDays(days).Select(day => weekChinse[day]));

    /// <summary>HH:MM:SS; the hours may pass 24.</summary>
    public static string time2StringSimple(int time, string split = ":")
    {
        if (time < 1) time = 0;
        sb.Clear();
        return TwoDigits(time / 3600).Append(split).TwoDigits(time % 3600 / 60).Append(split).TwoDigits(time % 60).ToString();
    }

    /// <summary>MM:SS; whole hours are dropped.</summary>
    public static string time3StringSimple(int time, string split = ":", string prefix = "", string suffix = "")
    {
        if (time < 1) return "00:00";
        sb.Clear().Append(prefix);
        return TwoDigits(time % 3600 / 60).Append(split).TwoDigits(time % 60).Append(suffix).ToString();
    }

    /// <summary>Days, hours and minutes with their units.</summary>
    public static string time4StringSimple(int time)
    {
        if (time < 1) return Text(3636);
        sb.Clear();
        if (time >= DaySeconds) sb.Append(time / DaySeconds).Append(Text(Day));
        if (time >= 3600) sb.Append(time % DaySeconds / 3600).Append(Text(Hour));
        return sb.Append(time % 3600 / 60).Append(Text(Minute)).ToString();
    }

    /// <summary>Days with their unit, then HH:MM:SS.</summary>
    public static string time5StringSimple(int time)
    {
        if (time < 1) return "00:00:00";
        sb.Clear();
        if (time >= DaySeconds) sb.Append(time / DaySeconds).Append(Text(Day)).Append(' ');
        return TwoDigits(time % DaySeconds / 3600).Append(':').TwoDigits(time % 3600 / 60).Append(':').TwoDigits(time % 60).ToString();
    }

    /// <summary>With units down to days (0), hours (1), minutes (2) or seconds (3).</summary>
    public static string timetoString(int time, bool simpleFomart, int prec)
    {
        if (time < 1) return Text(prec switch { 0 => 3638, 1 => simpleFomart ? 3639 : 3640, 2 => 3636, _ => 3389 });
        sb.Clear();
        int d = time / DaySeconds, h = time % DaySeconds / 3600, m = time % 3600 / 60, s = time % 60;
        if (d > 0)
        {
            sb.Append(d).Append(Text(Day));
            if (prec < 1) return sb.ToString();
        }
        if (h > 0)
        {
            sb.Append(h).Append(Text(simpleFomart ? ShortHour : Hour));
            if (prec < 2) return sb.ToString();
            sb.Append(m).Append(Text(Minute));
            if (prec < 3) return sb.ToString();
        }
        else if (m > 0)
        {
            sb.Append(m).Append(Text(Minute));
            if (prec < 3) return sb.ToString();
        }
        if (s > 0) sb.Append(s).Append(Text(Second));
        return sb.ToString();
    }

    /// <summary>
    /// The time left until a stamp, from its largest unit down to the unit <paramref name="precision"/>, zeros left out.
    /// False with <paramref name="timeOutStr"/> when it has passed.
    /// </summary>
    public static bool GetLeftTimeStr(double timeStamp, int precision, string timeOutStr, out string timeStr)
    {
        if (!LiesAhead(timeStamp, timeOutStr, out var span, out timeStr)) return timeStamp == 0;
        sb.Clear();
        ReadOnlySpan<(int Value, int Unit)> parts = [(span.Days, DayOfMonth), (span.Hours, ShortHour), (span.Minutes, Minute), (span.Seconds, Second)];
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i].Value <= 0) continue;
            sb.Append(parts[i].Value).Append(Text(parts[i].Unit));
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
        var more = span.Hours > 0 || span.Minutes > 0 || span.Seconds > 0;
        timeStr = string.Format(Text(3641), span.Days + (more ? 1 : 0));
        return true;
    }

    /// <summary>No stamp at all is 0 and has no text; one that has passed has <paramref name="timeOutStr"/>.</summary>
    static bool LiesAhead(double timeStamp, string timeOutStr, out TimeSpan span, out string text)
    {
        span = timeStamp == 0 ? TimeSpan.Zero : GetTimeStampSpan(timeStamp);
        var ahead = span > TimeSpan.Zero;
        text = ahead || timeStamp == 0 ? "" : timeOutStr;
        return ahead;
    }

    public static string changeOpenServer(int day) => day < 0 ? "" : MonthAndDay(Dates.openServerTime.AddDays(day));
    public static string changeCurServer(string? timeStr, int day) => MonthAndDay(getDateTimeByStr(timeStr).AddDays(day));

    [LuaHidden] public static string MonthAndDay(DateTime date) => date.Month + Text(Month) + date.Day + Text(DayOfMonth);
    static string Text(int id) => PrefabTextDatabase.getText(id);
    static StringBuilder TwoDigits(int number) => sb.TwoDigits(number);

    static StringBuilder TwoDigits(this StringBuilder text, int number)
    {
        if (number < 10) text.Append('0');
        return text.Append(number);
    }
}
