/*
 * Looks up arena wording in the prefab text database at each access.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ArenaTexts
{
    public static string NamelessDefender => getText(3919);
}
