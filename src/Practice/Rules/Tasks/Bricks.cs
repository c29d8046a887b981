/*
 * Answers the requests of a small errand whose whole progress is the Carrying state on the role.
 * 38/75 sets it beside the mason, 38/76 clears it wherever the role is, and 38/77 clears it beside
 * the builder for BrickPay silver. Other keys give false.
 */
namespace Practice;

// The mason gives a brick to whoever asks, and the builder pays for it.
public sealed partial class PracticeServer
{
    const int Carrying = 145;
    const string TooFarAway = "You are too far away";
    const uint Mason = 1008, Builder = 1009, BrickPay = 80;

    bool HandleBricks(Role role, Frame frame)
    {
        switch (frame.Key)
        {
            case "38/75":
                if (role.Dead || Beside(role, Mason) is not { } mason)
                {
                    Refuse(role, role.Dead ? Fallen : TooFarAway);
                    return true;
                }
                if (IsRefused(role, Burdened(role, Carrying))) return true;
                // Chosen before the state is set; the other way round the mason would always say
                // mason.busy.
                CallOut(mason, role.States.ContainsKey(Carrying) ? "mason.busy" : "mason.gives");
                SetState(role, Carrying, true, 0, 0);
                return true;
            case "38/76":
                SetState(role, Carrying, false, 0, 0);
                return true;
            case "38/77":
                if (Beside(role, Builder) is not { } builder)
                {
                    Refuse(role, TooFarAway);
                    return true;
                }
                CallOut(builder, role.States.ContainsKey(Carrying) ? "builder.pays" : "builder.waits");
                if (!role.States.ContainsKey(Carrying)) return true;
                // Cleared before the pay, so a second 38/77 finds no brick and earns nothing.
                SetState(role, Carrying, false, 0, 0);
                Earn(role, BrickPay, 0);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Null when no such NPC stands within TalkReach; the role must be in an area.
    /// </summary>
    static Monster? Beside(Role role, uint npc) => role.Area!.Monsters.Find(m => m.What.Id == npc && m.Distance(role) <= TalkReach);

    void CallOut(Monster npc, string key) => ToArea(npc.Area, 5, 99, Speech(npc, string.Format(Data.Talks[key]["text"], BrickPay)));
}
