/*
 * Keeps the brick errand wholly in the Carrying state: 38/75 sets it beside the Mason, 38/76
 * clears it, and 38/77 turns it into BrickPay beside the Builder.
 */
namespace Practice;

// The mason gives a brick to whoever asks, and the builder pays for it.
public sealed partial class PracticeServer
{
    const int Carrying = 145;
    const uint Mason = 1008, Builder = 1009, BrickPay = 80;

    /// <summary>
    /// True means that the key is one of these three, even when the request was refused without a
    /// word.
    /// </summary>
    bool HandleBricks(Role role, Frame frame)
    {
        switch (frame.Key)
        {
            case "38/75":
                if (!role.Dead && StandsBeside(role, Mason)) SetState(role, Carrying, true, 0, 0);
                return true;
            case "38/76":
                SetState(role, Carrying, false, 0, 0);
                return true;
            case "38/77":
                if (!role.States.ContainsKey(Carrying) || !StandsBeside(role, Builder)) return true;
                // Clearing the state lets one brick pay once: a repeated 38/77 finds none.
                SetState(role, Carrying, false, 0, 0);
                role.Money += BrickPay;
                SendMoney(role);
                return true;
            default:
                return false;
        }
    }

    static bool StandsBeside(Role role, uint npc) => role.Area!.Monsters.Exists(m => m.What.Id == npc && m.Distance(role) <= TalkReach);
}
