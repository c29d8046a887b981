/*
 * Holds plain values for callers to read and set, while its two methods ignore their arguments;
 * game_playerLevel starts at 1.
 */
namespace Client;

public partial class MsgHandler
{
    [NotBuilt] public static bool LOCAL_TEST;
    [NotBuilt] public static bool ISTEST;
    [NotBuilt] public string openID = "";
    [NotBuilt] public string openKey = "";

    [NotBuilt] public void SendCmdToPzGame(string cmd) { }
    [NotBuilt] public void reportGameLog(int hookID) { }
    [NotBuilt] public ulong game_playerId;
    [NotBuilt] public int game_playerLevel = 1;
}
