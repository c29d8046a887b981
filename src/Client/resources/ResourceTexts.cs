/*
 * Gives texts by their number, looked up again at each read, so no text is cached here.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ResourceTexts
{
    public static string Ok => getText(2919);
    public static string Cancel => getText(2920);
    public static string FetchingPlace => getText(3793);
    public static string PreparingPlace => getText(3794);
    public static string WantsPackage => getText(3795);
}
