/*
 * Fetches link wording by number at each read; RegMatString formats the first four and inserts the
 * last two as they are.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ChatTexts
{
    public static string ChooseLink => getText(3655);
    public static string JoinGuildLink => getText(3656);
    public static string JoinTeamLink => getText(3657);
    public static string GoThereLink => getText(3658);
    public static string LendAHand => getText(3747);
    public static string HaveALook => getText(3748);
}
