/*
 * Fetches the text that the skill bar formats with the rank a locked skill needs, anew on each
 * access.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ShipTexts
{
    public static string FromRank => getText(4089);
}
