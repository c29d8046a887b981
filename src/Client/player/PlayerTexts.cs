/*
 * Gives the player's messages and labels readable names in place of their numbers in the text
 * database. Each property calls getText anew on every read and keeps nothing itself;
 * CameraFollowTarget passes Speed, Duration and Resistance on through its own properties.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class PlayerTexts
{
    public static string ClickOnceMoreToWalk => getText(2932);
    public static string EnterName => getText(3116);
    public static string IsWorldsLevel => getText(3631);
    public static string YouAreGathering => getText(3784);
    public static string NoJob => getText(3891);
    public static string YouAreReborn => getText(4325);
    public static string Speed => getText(4336);
    public static string Duration => getText(4337);
    public static string Resistance => getText(4338);
    public static string OthersMayAttackYou => getText(4341);
    public static string YouStandOffTheMap => getText(4342);
    public static string NotTransformed => getText(4343);
    public static string NotWhileFightingByItself => getText(4459);
    public static string AfterFirstPurchase => getText(4513);
    public static string NotWithBrick => getText(4515);
}
