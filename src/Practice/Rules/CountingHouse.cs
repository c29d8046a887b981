/*
 * Keeps StoredExp in step with the client: Store and TakeStored both send the new amount after
 * changing it.
 */
namespace Practice;

/// <summary>Membership, and the experience that is put by for members.</summary>
public sealed partial class PracticeServer
{
    static void Enrol(Role role, int level)
    {
        role.Vip = level;
        role.Session?.Send(3, 70, new BodyWriter().U16(level).U32(0).U32(Records.EndOf(role)));
    }

    static void Store(Role role, ulong amount)
    {
        if (amount == 0) return;
        role.StoredExp += amount;
        SendStored(role);
    }

    void TakeStored(Role role)
    {
        // Anyone may have experience stored, but only from MemberLevel on is it paid out, whole,
        // through GainExp.
        if (role.Vip < MemberLevel || role.StoredExp == 0) return;
        var stored = role.StoredExp;
        role.StoredExp = 0;
        SendStored(role);
        GainExp(role, stored, 0);
    }

    static void SendStored(Role role) => role.Session?.Send(3, 61, new BodyWriter().U64(role.StoredExp));
}
