namespace Practice;

/// <summary>Membership, the experience that is put by for members, and what comes from the game hall for money.</summary>
public sealed partial class PracticeServer
{
    static void Enrol(Role role, int level)
    {
        role.Vip = level;
        role.Session?.Send(3, 70, new BodyWriter().U16(level).U32(0).U32(Records.EndOf(role)));
    }

    void SetHallMember(Role role, int member)
    {
        role.HallMember = member;
        role.Session?.Send(3, 31, new BodyWriter().U32(member));
        ToOthers(role, 5, 70, () => Records.Appearance(role, true));
    }

    // Asked by the threads that answer web requests.
    internal int HallMembership(string user) => accounts.GetValueOrDefault(user)?.HallMember ?? 0;

    internal void JoinHall(string user, int member)
    {
        AccountOf(user).HallMember = member;
        SaveSoon();
    }

    /// <summary>What was paid for in the hall or at the publisher's.</summary>
    internal void Bought(ulong id, uint gold)
    {
        if (accounts.Values.SelectMany(account => account.Roles).FirstOrDefault(role => role.Id == id) is not { } buyer) return;
        Earn(buyer, 0, gold);
        SaveSoon();
        LetKnow(buyer, $"{gold} diamonds have come");
    }

    static void Store(Role role, ulong amount)
    {
        if (amount == 0) return;
        role.StoredExp += amount;
        SendStored(role);
    }

    void TakeStored(Role role)
    {
        if (IsRefused(role, role.Vip < MemberLevel ? $"Only members of level {MemberLevel} get it" : null) || role.StoredExp == 0) return;
        if (role.Level >= TopLevel)
        {
            Refuse(role, "You have the highest level");
            return;
        }
        var stored = role.StoredExp;
        role.StoredExp = 0;
        SendStored(role);
        GainExp(role, stored, 0);
    }

    static void SendStored(Role role) => role.Session?.Send(3, 61, new BodyWriter().U64(role.StoredExp));
}
