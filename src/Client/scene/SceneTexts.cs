/*
 * Looks up scene messages by number through getText on every read, so no text is cached here.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class SceneTexts
{
    public static string YouAreStunned => getText(4366);
    public static string CannotMove => getText(4367);
    public static string CannotAttack => getText(4369);
    public static string InvitesToRide => getText(4468);
    public static string AsksToRide => getText(4469);
    public static string RefusesToRide => getText(4470);
}
