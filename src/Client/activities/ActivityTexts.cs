/*
 * Gives names to the activity texts that PrefabTextDatabase holds by number. Each read calls
 * getText again, so nothing is kept here. Some texts serve as format strings and must fit their
 * callers: OpensOnDay and OpensAtHour receive the first opening as argument 0 and the present
 * server time as 1, and GameState receives the current state.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ActivityTexts
{
    public static string OpensOnDay => getText(2901);
    public static string OpensAtHour => getText(2902);
    public static string DayAndHour => getText(2903);
    public static string Today => getText(2904);
    public static string Every => getText(2906);
    public static string MonthlyOnDay => getText(2907);
    public static string WeekdaysFromTo => getText(2908);
    public static string WeekdayHours => getText(2909);
    public static string MonthDaysFromTo => getText(2910);
    public static string MonthDayHours => getText(2911);
    public static string MonthDayAndHour => getText(2912);
    public static string FromTo => getText(2913);
    public static string OpenNow => getText(3535);
    public static string OverForToday => getText(3749);
    public static string OClock => getText(3757);
    public static string OClockOnWeekday => getText(3758);
    public static string NoOwnPlayer => getText(3786);
    public static string GameState => getText(3787);
    public static string StillLocked => getText(4219);
    public static string OpensInDays => getText(4395);
    public static string DaysToGo => getText(4429);
}
