/*
 * Gives the login's texts readable names and fetches each by its number from PrefabTextDatabase.
 * The lookup runs at each access and nothing is stored here, so callers get what the database
 * returns at that moment.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class LoginTexts
{
    public static string OpensAt => getText(3368);
    public static string Recommended => getText(3810);
    public static string LastVisited => getText(3811);
    public static string ChooseJob => getText(4073);
    public static string EnterRoleName => getText(4074);
    public static string Version => getText(4075);
    public static string PlayingAlone => getText(4076);
    public static string NotOpenYet => getText(4077);
    public static string NoServerOpen => getText(4078);
    /// <summary>
    /// Separate from ServerClosed, which has a number of its own.
    /// </summary>
    public static string Closed => getText(4079);
    public static string Open => getText(4080);
    public static string LoginExpired => getText(4081);
    public static string EnterAccountName => getText(4082);
    public static string ServerClosed => getText(4083);
    /// <summary>
    /// The numbers aren't continuous: 4084 is left out, so don't derive one from its neighbour.
    /// </summary>
    public static string EnteringGame => getText(4085);
    public static string CantCopyTexts => getText(4461);
    public static string ServerListMissing => getText(9001);
    public static string TryAgain => getText(9002);
    public static string AccountNameTooLong => getText(9003);
    public static string RestOfGameLoads => getText(9071);
    public static string BackToLogin => getText(9072);
}
