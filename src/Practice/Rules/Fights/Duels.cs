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
                role.Session!.SeesLadder = true;
                SendLadder(role);
                return true;
            case "38/73":
                Duel(role, body.U16(), body.Fix(33));
                return true;
            case "38/79":
                Watch(role, body.U8() != 0);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Who holds a place: a player, or somebody of the ring's own.</summary>
    sealed record Holder(Role? Role, Row? Row);

    /// <summary>One for all players, from the top. Those of the ring's own stand where no player does.</summary>
    List<Holder> Ladder()
    {
        List<Holder> ladder = [.. Data.Ladder.Select(row => new Holder(null, row))];
        foreach (var role in accounts.Values.SelectMany(account => account.Roles).Where(role => role.ArenaPlace > 0).OrderBy(role => role.ArenaPlace).ThenBy(role => role.Id))
            ladder.Insert(Math.Min(role.ArenaPlace - 1, ladder.Count), new(role, null));
        return ladder;
    }

    // Whoever has never fought stands below all others.
    static int PlaceOf(Role role, List<Holder> ladder) => ladder.FindIndex(holder => holder.Role == role) is >= 0 and var place ? place + 1 : ladder.Count + 1;

    // Those just above; who is first fights whoever comes next.
    static IEnumerable<int> Opponents(int own) =>
        own > 1 ? Enumerable.Range(Math.Max(1, own - Challenged), Math.Min(Challenged, own - 1)) : Enumerable.Range(2, Challenged);

    static string NameOf(Holder holder) => holder.Role?.Name ?? holder.Row!["name"];

    int DuelsLeft(Role role) => role.DuelDay == Today ? DuelsADay - role.Duels : DuelsADay;

    void SendLadder(Role role)
    {
        var ladder = Ladder();
        var own = PlaceOf(role, ladder);
        var places = Opponents(own).ToList();
        var w = new BodyWriter().U16(own).U8(DuelsLeft(role)).U8(places.Count);
        foreach (var place in places)
        {
            var (other, row) = ladder[place - 1];
            w.U16(place).Fix(NameOf(ladder[place - 1]), 33).U8(other?.Job ?? row!.Int("job")).U16(other?.Level ?? row!.Int("level"));
        }
        role.Session?.Send(38, 72, w);
    }

    /// <summary>Without a name, with whoever holds the place.</summary>
    void Duel(Role role, int place, string? name = null)
    {
        var ladder = Ladder();
        var own = PlaceOf(role, ladder);
        var refusal = role.Dead ? Fallen : Fights(role) ? "Not while you are fighting" : DuelsLeft(role) <= 0 ? "You have had your duels for today"
            : !Opponents(own).Contains(place) || name != null && name != NameOf(ladder[place - 1]) ? "The ladder has changed meanwhile" : null;
        if (refusal != null)
        {
            Refuse(role, refusal);
            SendLadder(role);
            return;
        }
        (role.Duels, role.DuelDay) = (DuelsADay - DuelsLeft(role) + 1, Today);
        var (other, row) = ladder[place - 1];
        var level = other?.Level ?? row!.Int("level");
        var hp = other?.MaxHp ?? (ulong)(200 + level * 60);
        var blows = new BodyWriter();
        var (strength, defence) = other is null ? (1 + level * 0.05, FirstDefence + level - 1) : (Strength(other, PlainSkill(other)), NumbersOf(other).Defence);
        var won = Decide(role, hp, strength, defence, blows, out var count);
        if (won && place < own)
        {
            ladder.RemoveAll(holder => holder.Role == role);
            ladder.Insert(place - 1, new(role, null));
            for (var i = 0; i < ladder.Count; i++) ladder[i].Role?.ArenaPlace = i + 1;
            own = place;
            foreach (var session in sessions)
                if (session is { SeesLadder: true, Role: { } reader } && reader != role) SendLadder(reader);
            if (other is not null) LetKnow(other, $"{Unmarked(role.Name)} has beaten you in the ring. You hold place {other.ArenaPlace} now.");
        }

        var w = new BodyWriter().Duellist(own, role.Job, role.Id, role.Name, role.Guild, role.Job, role.Hair, role.Level, role.Look, role.MaxHp).U16(own);
        if (other != null) w.Duellist(place, Math.Min(other.Job, 4), other.Id, other.Name, other.Guild, other.Job, other.Hair, level, other.Look, hp);
        else w.Duellist(place, row!.Int("job"), (ulong)place, row["name"], "", row.Int("job"), 0, level, LookOf(row), hp);
        role.Session?.Send(38, 74, w.U8(won ? 1 : 0).U8(count).Bytes(blows.ToArray()));
        role.HasDuel = true;
        if (won) Earn(role, (uint)(20 + level * 5), 0);
        SendLadder(role);
    }

    /// <summary>The first three have won the clothes of the ring.</summary>
    Look LookOf(Row row)
    {
        const int honoured = 3;
        uint[] clothes = [1120017, 1520017, 1320016, 1220016], weapons = [1140002, 1540002, 1340018, 1240018];
        var job = row.Int("job");
        return Data.Ladder.IndexOf(row) < honoured ? new() { Body = clothes[job - 1], Hand = weapons[job - 1] } : new() { Body = (uint)job, Hand = WeaponLooks[job - 1] };
    }

    /// <summary>Whoever looks at his duel can't defend himself on the map, where nobody strikes him meanwhile.</summary>
    void Watch(Role role, bool begins)
    {
        // A journey may have come between, after which it begins once more.
        (role.WatchesSince, role.HasDuel) = (begins && (role.HasDuel || role.Watches) ? Clock.Running : double.MaxValue, false);
        if (role.Watches) LetGo(role.Area!, role);
    }

    static uint PlainSkill(Role role) => (uint)role.Job * 100 + 1;

    // They strike in turn until one falls, or the one who has kept more of its life wins.
    bool Decide(Role role, ulong otherHp, double otherStrength, int otherDefence, BodyWriter blows, out int count)
    {
        double[] life = [role.MaxHp, otherHp], strength =
            [Strength(role, PlainSkill(role)) * Through(otherDefence), otherStrength * Through(NumbersOf(role).Defence)];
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
