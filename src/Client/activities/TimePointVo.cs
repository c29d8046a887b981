/*
 * Holds an announced moment and tells how long it is until then and how to word it. Left reckons
 * by kind of repetition against the server's time; getLeftSeconds hands the result on, and
 * getDayTimeShowStr uses its sign to choose between the bare time and the fuller wording. The
 * static methods word a moment given in seconds and need no instance.
 */
using System.Xml;

namespace Client;

/// <summary>A moment that comes once, or every day, week or month, and the words that announce it.</summary>
[LuaVisible]
public sealed class TimePointVo
{
    /// <summary>
    /// Seconds added before the hour is read, so that a rest slightly short doesn't name the hour
    /// before: at 18:00:10 with 3585 seconds left, 18:59:55 becomes 19:00:55 and reads as 19.
    /// </summary>
    const int Margin = 60;

    /// <summary>Only its time of day, weekday or day of the month counts when it comes again.</summary>
    public DateTime timePoint;
    public int repeatType;
    public HashSet<int> daySet = [];
    [LuaHidden] public readonly int openServerDay = -1, needOpenServer = -1;

    static DateTime Now => DataManager.getInstance().serverDateTime;

    /// <summary>
    /// Leaves the server days at -1 and daySet empty; the other constructor fills them.
    /// </summary>
    [LuaHidden]
    public TimePointVo(XmlElement element)
    {
        CheckTimeVo.setDateTime(ref timePoint, element.GetAttribute("startTime"));
        repeatType = element.Int("repeatType");
    }

    public TimePointVo(string time, string repeatTp, int pOpenServerDay, int pNeedOpenServer, string daysStr)
    {
        (timePoint, repeatType, openServerDay, needOpenServer) = (TimeUtils.getDateTimeByStr(time), ConfigXml.Int(repeatTp), pOpenServerDay, pNeedOpenServer);
        // Pieces that are no number are skipped, and a day named twice is kept once.
        foreach (var piece in daysStr.Split(';'))
            if (ConfigXml.TryInt(piece, out var day)) daySet.Add(day);
    }

    /// <summary>
    /// A daily moment compares times of day alone and doesn't roll over to tomorrow: for 20:00 it
    /// is 5400 seconds at 18:30 and -3600 at 21:00.
    /// </summary>
    TimeSpan Left
    {
        get
        {
            var now = Now;
            return (ErepeatType)repeatType switch
            {
                ErepeatType.EVERY_DAY => timePoint.TimeOfDay - now.TimeOfDay,
                ErepeatType.EVERY_WEEK => (timePoint.DayOfWeek < now.DayOfWeek ? timePoint.AddDays(7) : timePoint) - now,
                ErepeatType.EVERY_MONTH => (timePoint.Day < now.Day ? timePoint.AddMonths(1) : timePoint) - now,
                _ => timePoint - now,
            };
        }
    }

    /// <summary>Negative once it has passed.</summary>
    public double getLeftSeconds() => Left.TotalSeconds;

    public string getTimeShowStr() => timePoint.Hour + ActivityTexts.OClock;

    public static string getDayTimeShowStrByLeftTime(double leftSeconds, out bool isCurrentDay) => DayAndHour(Now.AddSeconds(leftSeconds + Margin), out isCurrentDay);
    public static string getDayTimeShowStrByAbsoluteTime(double absoluteTime, out bool isCurrentDay) => DayAndHour(ServerClock.Start.AddSeconds(absoluteTime), out isCurrentDay);

    /// <summary>
    /// Past dates count as the current day too; a later date gets the word for tomorrow.
    /// </summary>
    static string DayAndHour(DateTime time, out bool isCurrentDay)
    {
        isCurrentDay = time.Date <= Now.Date;
        return (isCurrentDay ? "" : CoreTexts.Tomorrow) + time.Hour + ActivityTexts.OClock;
    }

    public string getDayTimeShowStr()
    {
        if (Left <= TimeSpan.Zero) return $"{timePoint:HH:mm}";
        return (ErepeatType)repeatType switch
        {
            ErepeatType.EVERY_SINGLE or ErepeatType.EVERY_DAY => $"{timePoint.Hour} {ActivityTexts.OClock}",
            ErepeatType.EVERY_WEEK => $"{ActivityTexts.Every} {CheckTimeVo.WeekNumArr[(int)timePoint.DayOfWeek]}{timePoint.Hour}{ActivityTexts.OClockOnWeekday}",
            ErepeatType.EVERY_MONTH => $"{ActivityTexts.MonthlyOnDay} {timePoint.Day}{CoreTexts.DayOfMonth}{timePoint.Hour}{ActivityTexts.OClock}",
            _ => "",
        };
    }
}
