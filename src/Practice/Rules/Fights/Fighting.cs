/*
 * Settles what a blow does once it reaches somebody, and what follows from it. HandleFight sends
 * the client's requests on; casts and arrivals end in Hit, which rolls the blow, takes the life,
 * tells the area, updates who fights whom and hands the dead to Die or Fall. Die pays out
 * experience, tasks and drops, while Fall lays a player down until Relive raises him. Conditions
 * such as fighting, stunned or dead are entries in a being's States, keyed by number and holding
 * the moment they end. SetState changes them and tells the area, so writing to States directly
 * changes them without the clients knowing.
 */
namespace Practice;

public sealed partial class PracticeServer
{
    /// <summary>
    /// Goes into the same byte of ResultBody as the refusals, such as TooFar, so it must differ
    /// from all of them.
    /// </summary>
    const int Landed = 11;
    const int DeadState = 1;
    /// <summary>
    /// Both are keys of States. The player's entry gets a new end with each blow, whereas the
    /// monster's has no end and stays until Fight takes it away.
    /// </summary>
    const int PlayerFights = 17, MonsterFights = 25;
    const int StunState = 126;
    /// <summary>No client holds its player longer.</summary>
    const uint StunSeconds = 5;
    /// <summary>
    /// Raised by Cast before use, so the first cast gets 101. The same number goes out with the
    /// cast and with its results, which ties them together.
    /// </summary>
    ulong lastAttack = 100;
    /// <summary>
    /// Tells apart two running buffs that share an Id.
    /// </summary>
    uint lastBuff = 1;
    int hits;

    /// <summary>
    /// False means that the key is none of these and nothing has been read from the body.
    /// </summary>
    bool HandleFight(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "4/27":
                Select(role, body.U8(), body.U64());
                return true;
            case "13/4":
                Cast(role, body);
                return true;
            case "13/5":
                body.Skip(4);
                Arrive(role, body.U32());
                return true;
            case "13/60":
                ChooseMode(role, body.U8());
                return true;
            case "9/3":
                Relive(role, body.U8());
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Kind 1 looks among players, and any other number among monsters. A dead monster isn't found
    /// but a dead player is, so callers that strike still need MayHit.
    /// </summary>
    static Being? Find(Area area, int kind, ulong id) =>
        kind == 1 ? area.Roles.Find(r => r.Id == id) : area.Monsters.Find(m => m.Id == id && !m.Dead);

    void Select(Role role, int kind, ulong id)
    {
        if (Find(role.Area!, kind, id) is not { } target) return;
        var w = new BodyWriter().U8(kind).U64(id).U32(target.Buffs.Count);
        foreach (var buff in target.Buffs) BuffBody(w, buff);
        role.Session?.Send(4, 32, w);
    }

    /// <summary>
    /// The seconds left are rounded up: 2.3 are told as 3, and a buff whose time has passed as 0.
    /// </summary>
    void BuffBody(BodyWriter w, (uint Temp, uint Id, double Until) buff) =>
        w.U32(buff.Temp).U32(buff.Id).U8(0).U32((long)Math.Ceiling(Math.Max(0, buff.Until - Clock.Running))).U8(1).U8(0);

    /// <summary>A boss that has lost half its life.</summary>
    const int Raging = 155;

    /// <summary>One hit: the new life first, then the result that the client shows.</summary>
    void Hit(Being from, Being target, uint skill, double damage, ulong attack)
    {
        // The kind is rolled first because it scales the damage. With 100 after defence, a plain
        // hit takes 90 to 110, a critical one 180 to 220 and a blocked one 36 to 44. A blow that
        // lands takes at least 1, a miss exactly 0.
        var kind = NextHit(from, target);
        if (target is Role defender) damage *= Through(NumbersOf(defender).Defence);
        damage *= (0.9 + random.NextDouble() * 0.2) * kind switch { HitKind.Critical => 2, HitKind.Blocked => 0.4, HitKind.Missed => 0, _ => 1 };
        var amount = kind == HitKind.Missed ? 0 : (ulong)Math.Max(1, damage);
        if (amount > 0)
        {
            // Life is unsigned, so it is compared before subtracting: 50 taken from 30 would wrap
            // round to a huge number instead of ending at 0.
            target.Hp = target.Hp > amount ? target.Hp - amount : 0;
            SendHp(target);
            if (target is Role wounded) wounded.StruckAt = Clock.Running;
        }
        ToArea(target.Area, 13, 6, ResultBody(skill, from, target, Landed, (uint)amount, attack, kind));
        // Runs after a miss too, since trying to strike is fighting. The dead are left out, or a
        // fallen player would be put back into the fight.
        foreach (var being in (ReadOnlySpan<Being>)[from, target])
            if (being is Role { Dead: false } fighter) KeepFighting(fighter);
        if (target is Monster monster && from is Role hunter)
        {
            // Must happen before Die, which rewards everybody in StruckBy and takes a boss's Enemy
            // for its owner. The first to strike stays the enemy while there is one; later hunters
            // only join the list.
            monster.StruckBy.Add(hunter);
            Fight(monster, monster.Enemy ?? hunter);
            // Fight returns early when the enemy stays the same, so the patience is renewed here
            // for each blow.
            monster.Patience = Clock.Running + MonsterWaits;
            // Half is a whole number and must be undercut: with 1001 life the rage begins at 499.
            // The check of States keeps it from being announced again with every blow.
            if (monster is { Dead: false, IsBoss: true } && monster.Hp < monster.MaxHp / 2 && !monster.States.ContainsKey(Raging)) SetState(monster, Raging, true, 0, 0);
        }
        if (target is Role struck && from is Role rival) Anger(struck, rival);
        if (!target.Dead) return;
        if (target is Monster dead) Die(dead, from as Role, skill);
        else if (target is Role fallen) Fall(fallen, from);
    }

    /// <summary>Whoever has just struck or been struck is in a fight for a while.</summary>
    void KeepFighting(Role role)
    {
        const double fightLasts = 4;
        // Only the first blow is announced. SetState with 0 seconds enters a state without end, so
        // the next line must follow to give it one; later blows merely move that end, without a
        // message.
        if (!role.States.ContainsKey(PlayerFights)) SetState(role, PlayerFights, true, 0, 0);
        role.States[PlayerFights] = Clock.Running + fightLasts;
    }

    /// <summary>
    /// Goes by the presence of the entry, not by its time, so a player counts as fighting until the
    /// entry is removed.
    /// </summary>
    static bool Fights(Role role) => role.States.ContainsKey(PlayerFights);

    /// <summary>Chooses whom a monster fights, if anybody. All see that it does, and a boss belongs to him.</summary>
    void Fight(Monster monster, Role? enemy)
    {
        // Without this, every further blow would set NextMove anew and hold the monster still for
        // another half second.
        if (monster.Enemy == enemy) return;
        const double wakesUp = 0.5;
        monster.Enemy = enemy;
        monster.Patience = Clock.Running + MonsterWaits;
        monster.NextMove = Clock.Running + wakesUp;
        // With an enemy, the state is set unless it is there already. Without one it is removed,
        // except from a living boss, which keeps it.
        if (enemy is null ? !monster.IsBoss || monster.Dead : !monster.States.ContainsKey(MonsterFights)) SetState(monster, MonsterFights, enemy is not null, 0, 0);
        if (monster.IsBoss) ToArea(monster.Area, 5, 39, OwnerOf(monster, enemy));
    }

    static BodyWriter OwnerOf(Monster boss, Role? owner) => new BodyWriter().U32(1).U64(boss.Id).Owner(owner, boss.What.Id);

    /// <summary>
    /// Serves refusals as well: Cast then passes the caster as both sides, with no damage and no
    /// attack number.
    /// </summary>
    BodyWriter ResultBody(uint skill, Being from, Being target, int code, uint damage, ulong attack, HitKind kind = HitKind.Plain)
    {
        var w = new BodyWriter().U32(skill).U64(target.Id).U8(target.Kind).U8(code).U16(target.Rotation).U8(from.Kind).U64(from.Id).U64(attack)
            .U32((long)Math.Min(target.Hp, uint.MaxValue));
        // The lengths of the three lists come from Data and have to match what the client reads.
        // Only the third figure and the first state carry something; the rest are filled with
        // zeros.
        for (var i = 0; i < Data.DamageFigures; i++) w.U32(i == 2 ? damage : 0);
        for (var i = 0; i < Data.DamageStates; i++) w.U8(i == 0 ? (int)kind : 0);
        for (var i = 0; i < Data.DamageInfos; i++) w.U8(0).U32(0);
        return w;
    }

    /// <summary>The first to bring a boss down is named to everybody.</summary>
    void Honour(Role killer, Monster boss)
    {
        // Add is false for a kind already in the set, so a second boss with the same What.Id is
        // passed over in silence.
        if (!honoured.Add(boss.What.Id)) return;
        var note = new BodyWriter().U32(1).U64(killer.Id).Fix(killer.Name, 33).U32(Clock.Seconds);
        Everyone(session => session.Send(55, 25, note));
    }

    readonly HashSet<uint> honoured = [];

    void SendHp(Being being)
    {
        switch (being)
        {
            case Monster m:
                ToArea(m.Area, 5, 53, new BodyWriter().U64(m.Id).U64(m.Hp).U64(m.MaxHp));
                break;
            case Role r:
                // The others get life and maximum under the being's id, while the player's own
                // client gets a different message without the maximum.
                ToOthers(r, 13, 42, () => new BodyWriter().U64(r.Id).U64(r.Hp).U64(r.MaxHp));
                r.Session?.Send(3, 3, new BodyWriter().U64(r.Hp).U32(100));
                break;
        }
    }

    void Die(Monster monster, Role? killer, uint skill)
    {
        var area = monster.Area!;
        monster.Hp = 0;
        monster.GoneAt = Clock.Running + 2;
        // Read before Fight clears Enemy in the next line; afterwards the owner of a boss would be
        // lost.
        var owner = monster.IsBoss ? monster.Enemy : killer;
        Fight(monster, null);
        ToArea(area, 13, 9, new BodyWriter().U64(monster.Id).U64(killer?.Id ?? 0).U8(killer is null ? 0 : 1).U8(0).U32(skill));
        // Stands before the return below, so a dungeon goes on even when no player made the kill.
        if (Data.Dungeons.ContainsKey(area.Id)) At(BetweenWaves, () => NextWave(area));
        if (killer is null) return;
        // From here on the owner counts as the killer. If A holds the boss and B strikes last, the
        // message above names B, but experience, score and drops go to A.
        killer = owner ?? killer;
        // Whoever helped has done the same deed, but the boss was the other's.
        if (monster.IsBoss)
            foreach (var helper in monster.StruckBy)
                if (helper != killer && TakesPart(helper, area)) Progress(helper, "slay", monster.What.Id);
        monster.SlainBy = killer.Name;
        if (area.Pk) Score(killer);
        GainExp(killer, (ulong)monster.What.Exp, monster.Id);
        Store(killer, (ulong)monster.What.Exp / 10);
        Count(killer, 1);
        if (monster.IsBoss) Honour(killer, monster);
        var spread = 0;
        foreach (var row in Data.Drops[monster.What.Drops])
        {
            // A row without a chance counts as 1 and passes this roll each time, because
            // NextDouble stays below 1.
            if (random.NextDouble() >= row.Number("chance", 1) || Superfluous(killer, (uint)row.Number("item")) is not null) continue;
            // Each thing that really drops starts its search one cell further along, so that they
            // don't all aim for the same spot.
            var (x, y) = area.Ground.Near(monster.X + spread++, monster.Y + 1);
            var drop = new Drop(++lastThing, (uint)row.Number("item"), (uint)row.Number("count", 1), x, y, monster.X, monster.Y, killer.Id, Clock.Running + Lies, true);
            area.Drops.Add(drop);
            // Robots take nothing, and it would lie at their feet for long.
            if (monster.IsBoss && killer.Session is not null) killer.Leavings.Add(drop);
            ToArea(area, 4, 20, DropBody(1, drop));
        }
        // Whoever goes on with a task by itself takes these things first.
        Progress(killer, "slay", monster.What.Id);
    }

    static BodyWriter DropBody(int act, Drop d) => new BodyWriter().U8(act).U32(d.Id).U32(d.PropId).U16((int)d.X).U16((int)d.Y)
        .U16((int)d.FromX).U16((int)d.FromY).U32(d.Count).U16(1).U8(0).U8(0).U8(1).U64(d.Owner).U32(60).U32(d.Until < Waits ? 0 : uint.MaxValue).U32(0).U32(0);

    /// <summary>What one brings down where guilds fight counts for all to see.</summary>
    static void Score(Role role)
    {
        role.Score++;
        TellScore(role);
    }

    static void TellScore(Role role) => ToArea(role.Area, 56, 25, new BodyWriter().U64(role.Id).U32(role.Score));

    /// <summary>The field is watched for a full hour, in which all begin alike.</summary>
    void CountAnew()
    {
        foreach (var role in accounts.Values.SelectMany(account => account.Roles).Concat(robots).Where(role => role.Score > 0))
        {
            role.Score = 0;
            TellScore(role);
        }
    }

    /// <summary>A run of kills goes on as long as the next one comes in time.</summary>
    void Count(Role role, int kills)
    {
        const double patience = 15;
        // Zero kills end the run. Otherwise a run of 2 becomes 3, and its 15 seconds begin again.
        role.Run = kills == 0 ? default : (role.Run.Kills + kills, Clock.Running + patience);
        role.Session?.Send(5, 68, Records.Renewed(role));
    }

    /// <summary>In percent, as the client tells it: whoever is behind the world's level learns still faster.</summary>
    static uint BonusBehindWorld(Role role)
    {
        const int from = 110;
        // Held at 0 before the cast, since a role above the world's level would otherwise become a
        // huge unsigned number.
        var behind = (uint)Math.Max(0, WorldLevel - role.Level);
        // Nobody is more than thirty levels behind from there on.
        return role.Level < from ? 0 : 2 * behind;
    }

    void GainExp(Role role, ulong amount, ulong from)
    {
        // Everybody in the practice world learns a tenth faster from monsters. What was promised comes as it was told.
        var bonus = from == 0 ? 0u : 10 + BonusBehindWorld(role);
        // Five levels behind, from level 110 on, the bonus is 10 + 10 percent, and 1000 becomes
        // 1200. Fractions are dropped, so 5 at 10 percent stays 5.
        amount += amount * bonus / 100;
        if (role.Level < TopLevel) role.Exp += amount;
        role.Session?.Send(13, 8, new BodyWriter().U64(from).U8(0).I64(bonus * 100).U64(amount).U64(role.Exp).U8(1));
        var risen = false;
        // One gain may cover several levels. The price is taken before the level rises because
        // ExpFor depends on it: if two levels cost 100 and 150, 270 raises the role twice and
        // leaves 20.
        while (role.Level < TopLevel && role.Exp >= ExpFor(role.Level))
        {
            role.Exp -= ExpFor(role.Level);
            SetLevel(role, role.Level + 1);
            risen = true;
        }
        // Told once after the loop, with the final level, however many were gained.
        if (risen)
        {
            SendOwn(role);
            Renew(role);
            ToOthers(role, 5, 70, () => Records.Appearance(role, true));
            TellAll($"{NameCode(role)} has reached level $G[{role.Level}].");
        }
    }

    void Fall(Role role, Being? killer)
    {
        role.Hp = 0;
        // What is still on its way strikes nobody.
        role.Casts.Clear();
        LeaveOff(role);
        Ride(role, false);
        var by = killer as Role;
        if (by is not null && role.Area!.Pk) Score(by);
        role.Session?.Send(9, 1, new BodyWriter().U16(0).U8(1).U8(by is null ? 0 : 1).U8(1).Fix(by?.Guild ?? "", 33)
            .Fix(by?.Name ?? (killer as Monster)?.What.Name ?? "", 33).U16(killer?.Level ?? 0).U16(3).U32(3).U32(10).U8(0));
        SetState(role, PlayerFights, false, 0, 0);
        SetState(role, DeadState, true, 0, 0);
        Ride(role, false);
        LetGo(role.Area!, role);
        role.Enemy = null;
        // Without a session no client will ask to rise, so the server does it, with the type that
        // leads to the gate.
        if (role.Session is null) At(RisesAfter, () => Relive(role, 1));
    }

    /// <summary>Nobody there fights the role any more.</summary>
    void LetGo(Area area, Role role)
    {
        foreach (var monster in area.Monsters)
            if (monster.Enemy == role) Fight(monster, null);
    }

    void Relive(Role role, int type)
    {
        const int here = 2;
        // Pay is reached only for a dead role that wants to rise on the spot, so the living are
        // never charged. If it fails, the role stays down.
        if (!role.Dead || type == here && !Pay(role, 0, 10)) return;
        if (type != here) (role.X, role.Y) = role.Area!.PlaceFor(role, role.Area.Gate);
        role.Hp = role.MaxHp;
        role.MovedAt = Clock.Running;
        role.Session?.Send(9, 2, new BodyWriter().U64(role.Id).U16((int)role.X).U16((int)role.Y).U16((int)role.Step));
        // Whoever looks on lets it stand up where it is known to be.
        ToOthers(role, 6, 3, () => new BodyWriter().U8(role.Kind).U64(role.Id).U16((int)role.X).U16((int)role.Y));
        SetState(role, DeadState, false, 0, 0);
        SendHp(role);
    }

    /// <summary>
    /// Zero seconds mean no end, except for a stun, which gets StunSeconds. Setting a state again
    /// replaces its end, even with an earlier one.
    /// </summary>
    void SetState(Being being, int state, bool on, uint buff, uint seconds)
    {
        if (on)
        {
            if (state == StunState && seconds == 0) seconds = StunSeconds;
            if (being is Role role && IsBurden(state))
            {
                LeaveOff(role);
                Ride(role, false);
            }
            // Has to precede the entry below, which would make each stun look like a renewed one.
            // Renewing keeps the moment at which the first began.
            if (state == StunState && being is Role stunned && !being.States.ContainsKey(state)) stunned.StunnedAt = Clock.Running;
            being.States[state] = seconds == 0 ? double.MaxValue : Clock.Running + seconds;
            // The client counts in milliseconds: 5 seconds go out as 5000, and a state without end
            // as 0.
            ToArea(being.Area, 5, 63, new BodyWriter().U8(being.Kind).U64(being.Id).U16(state).U32(buff).U32(seconds * 1000));
        }
        else if (being.States.Remove(state))
        {
            // Sent only if the state was really there, so callers such as Fall may switch one off
            // without asking first.
            ToArea(being.Area, 5, 64, new BodyWriter().U8(being.Kind).U64(being.Id).U16(state));
        }
    }

    void AddBuff(Being being, uint id, double seconds)
    {
        var buff = (++lastBuff, id, Clock.Running + seconds);
        // Doesn't look for a buff with the same Id; a second one runs beside the first with its
        // own Temp and end.
        being.Buffs.Add(buff);
        ToArea(being.Area, 4, 33, BuffOf(being, buff));
        if (being is Role role) FindPace(role);
    }

    BodyWriter BuffOf(Being being, (uint Temp, uint Id, double Until) buff)
    {
        var w = new BodyWriter().U8(being.Kind).U64(being.Id);
        BuffBody(w, buff);
        return w;
    }
}
