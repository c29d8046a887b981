/*
 * Looks up the wordings for dates, durations and object errors at each read and keeps none of
 * them. Weekdays takes the ids 2892 to 2898, so its index 0 is Sunday, as in DayOfWeek; it builds
 * a new array each time.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class CoreTexts
{
    /// <summary>Follows the number of a day. The same sign as Sunday's, but not the same word.</summary>
    public static string DayOfMonth => Wording.Of("日");
    public static string Tomorrow => getText(2905);
    public static string CantWriteObject => getText(3031);
    public static string CantReadObject => getText(3032);
    public static string Days => getText(3047);
    public static string ShortHours => getText(3048);
    public static string Minutes => getText(3049);
    public static string Seconds => getText(3050);
    public static string NoSeconds => getText(3389);
    /// <summary>
    /// The ids follow no order of units, so none can be worked out from its neighbour.
    /// </summary>
    public static string NoMinutes => getText(3636);
    public static string Hours => getText(3637);
    public static string NoDays => getText(3638);
    public static string NoShortHours => getText(3639);
    public static string NoHours => getText(3640);
    public static string InDays => getText(3641);
    public static string Month => getText(3642);

    /// <summary>From Sunday on.</summary>
    public static string[] Weekdays => [.. Enumerable.Range(2892, 7).Select(getText)];
}
