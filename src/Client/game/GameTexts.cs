/*
 * Gives readable names to numbered texts of the prefab text table. Each read calls getText again,
 * so no text is kept here.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class GameTexts
{
    public static string LeaveTheGame => getText(2923);
    public static string ConnectingToServer => getText(2936);
    public static string LookingForUpdates => getText(2937);
    public static string Loading => getText(2938);
    public static string PlayersHere => getText(3799);
    public static string PlayerName => getText(3800);
    public static string Platform => getText(3812);
    public static string DebugVersion => getText(3813);
    public static string ScreenAndDevice => getText(3814);
}
