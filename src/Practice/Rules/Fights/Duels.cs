namespace Practice;

/// <summary>The ladder of the ring. A duel is decided at once, and both sides' blows are told for the client to show.</summary>
public sealed partial class PracticeServer
{
    const int DuelsADay = 10, Challenged = 4, MostBlows = 40;

    bool HandleDuels(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "38/71":
                SendLadder(role);
                return true;
            case "38/73":
                Duel(role, body.U16());
                return true;
            default:
                return false;
        }
    }

    // Whoever has never fought stands below all others.
    int PlaceOf(Role role) => role.ArenaPlace > 0 ? role.ArenaPlace : Data.Ladder.Count + 1;

    // Those just above; who is first fights whoever comes next.
    IEnumerable<int> Opponents(Role role) =>
        PlaceOf(role) is > 1 and var own ? Enumerable.Range(Math.Max(1, own - Challenged), Math.Min(Challenged, own - 1)) : Enumerable.Range(2, Challenged);

    // The player stands between them, so that those below have moved down by one.
    Row On(Role role, int place) => Data.Ladder[place - (place > PlaceOf(role) ? 2 : 1)];

    int DuelsLeft(Role role) => role.DuelDay == Clock.Seconds / 86400 ? DuelsADay - role.Duels : DuelsADay;

    void SendLadder(Role role)
    {
        var places = Opponents(role).ToList();
        var w = new BodyWriter().U16(PlaceOf(role)).U8(DuelsLeft(role)).U8(places.Count);
        foreach (var place in places)
        {
            var row = On(role, place);
            w.U16(place).Fix(row["name"], 33).U8(row.Int("job")).U16(row.Int("level"));
        }
        role.Session?.Send(38, 72, w);
    }

    void Duel(Role role, int place)
    {
        if (role.Dead || DuelsLeft(role) <= 0 || !Opponents(role).Contains(place))
        {
            Refuse(role, role.Dead ? Fallen : DuelsLeft(role) <= 0 ? "You have had your duels for today" : "The ladder has changed meanwhile");
            SendLadder(role);
            return;
        }
        (role.Duels, role.DuelDay) = (DuelsADay - DuelsLeft(role) + 1, Clock.Seconds / 86400);
        var row = On(role, place);
        var level = row.Int("level");
        var hp = (ulong)(200 + level * 60);
        var blows = new BodyWriter();
        var won = Decide(role, hp, level, blows, out var count);
        if (won && place < PlaceOf(role)) role.ArenaPlace = place;

        var kept = row.Int("kept") != 0;
        var w = new BodyWriter().Duellist(PlaceOf(role), role.Job, role.Id, role.Name, role.Guild, role.Job, role.Hair, role.Level, role.Look, role.MaxHp)
            .U16(PlaceOf(role))
            .Duellist(place, kept ? row.Int("job") : 0, (ulong)place, row["name"], "", row.Int("job"), 0, level, new Look(), hp);
        role.Session?.Send(38, 74, w.U8(won ? 1 : 0).U8(count).Bytes(blows.ToArray()));
        if (won) Earn(role, (uint)(20 + level * 5), 0);
        SendLadder(role);
    }

    // They strike in turn until one falls, or the one who has kept more of its life wins.
    bool Decide(Role role, ulong otherHp, int otherLevel, BodyWriter blows, out int count)
    {
        double[] life = [role.MaxHp, otherHp], strength =
            [Strength(role, (uint)role.Job * 100 + 1) * Through(FirstDefence + otherLevel - 1), (1 + otherLevel * 0.05) * Through(NumbersOf(role).Defence)];
        for (count = 0; count < MostBlows && life.Min() > 0; count++)
        {
            const int missed = 0, hit = 1, defended = 2;
            var side = count % 2;
            var kind = random.Next(12) switch { 0 => missed, 1 => defended, _ => hit };
            var damage = kind == missed ? 0 : (uint)(45 * strength[side] * (0.8 + random.NextDouble() * 0.4) / kind);
            life[1 - side] -= damage;
            blows.U8(side).U8(kind).U32(damage);
        }
        return life[0] / role.MaxHp > life[1] / otherHp;
    }
}
