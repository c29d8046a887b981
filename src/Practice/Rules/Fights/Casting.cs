namespace Practice;

// Who may cast what, and whom it hits.
public sealed partial class PracticeServer
{
    const int Allowed = -1, Failed = 0, Vanished = 9, NotAllowed = 14, TooFar = 16;
    const int AtPoint = 2, AtOneself = 4;
    /// <summary>How the client tells of hits: later, by a direction skill for each whom it meets, or with the cast.</summary>
    const int HitsLater = 0, Meets = 1, HitsAtOnce = 2;
    const int FullRage = 100, RageOfBlow = 4;
    const double CastLasts = 5;
    /// <summary>No plain strike follows another sooner, whatever a client asks for. Other skills have a rest of their own, and may follow at once.</summary>
    const double BetweenCasts = 0.15;
    /// <summary>The client's clock may be a little ahead.</summary>
    const double EarlyCast = 0.9;
    /// <summary>Both have moved since the client looked, and it names whole cells.</summary>
    const float Slack = 4;

    void Cast(Role role, BodyReader body)
    {
        const int size = 49;
        var sent = body.Rest();
        new BodyReader(sent).Skip(size);
        var r = new BodyReader(sent);
        r.Skip(4);
        var select = r.U8();
        int kind = r.U8();
        var id = r.U64();
        r.Skip(9);
        var skill = r.U32();
        float x = r.U16();
        float y = r.U16();
        r.Skip(3);
        var hits = r.U8();
        var now = Clock.Running;
        role.Casts.RemoveAll(c => now > c.Until);
        if (hits == Meets)
        {
            Meet(role, skill, kind, id);
            return;
        }
        var target = id == 0 ? null : Find(role.Area!, kind, id);
        if (Refusal(role, skill, id, target, x, y) is not Allowed and var reason)
        {
            role.Session?.Send(13, 6, ResultBody(skill, role, role, reason, 0, 0));
            return;
        }
        LeaveOff(role);
        var row = Data.Skills[skill];
        role.ReadyAt[skill] = now + row.Number("cool") * EarlyCast;
        if (!Rests(row)) role.NextCast = now + BetweenCasts;
        if (row.Has("rage")) Anger(role, -FullRage);
        var cast = new Cast(skill, kind, id, x, y, ++lastAttack, now + CastLasts);
        // Clients play a cast only at somebody or at a point.
        if (id == 0 && select != AtOneself) sent[4] = AtPoint;
        BitConverter.GetBytes(role.Id).CopyTo(sent, 15);
        BitConverter.GetBytes(cast.Attack).CopyTo(sent, 40);
        if (row.Has("dash") && target is not null) DashTo(role, target);
        if (Adds(role, skill, "heals") is > 0 and var percent) Heal(role, percent);
        ToArea(role.Area, 13, 4, new BodyWriter().Bytes(sent));
        if (row.Has("rams")) role.Casts.Add(cast with { Skill = (uint)row.Number("rams") });
        else if (row.Has("buff")) AddBuff(role, (uint)row.Int("buff"), 10);
        else if (row.Has("dance")) return;
        else if (hits == HitsAtOnce && !row.Has("aimed")) Strike(role, cast, row.Number("after"));
        else role.Casts.Add(cast);
    }

    /// <summary>In milliseconds of the Unix time; 0 for a skill that doesn't rest.</summary>
    ulong LastUse(Role role, uint skill)
    {
        var left = role.ReadyAt.GetValueOrDefault(skill) - Clock.Running;
        return left > 0 ? (ulong)((Clock.Seconds + left - Data.Skills[skill].Number("cool") * EarlyCast) * 1000) : 0;
    }

    /// <summary>How the client tells why.</summary>
    int Refusal(Role role, uint skill, ulong id, Being? target, float x, float y)
    {
        var now = Clock.Running;
        if (Faults.Refuses("13/4")) return NotAllowed;
        if (Data.Skills.GetValueOrDefault(skill) is not { } row || !Knows(role, skill, row) || role.Dead || role.States.ContainsKey(StunState)
            || (row.Has("rage") && role.Rage < FullRage) || (!Rests(row) && now < role.NextCast) || now < role.ReadyAt.GetValueOrDefault(skill)) return Failed;
        if (target is null) return id != 0 ? Vanished : role.Distance(x, y) > row.Number("reach") + Slack ? TooFar : Allowed;
        if (target == role) return Allowed;
        if (!MayHit(role, target)) return NotAllowed;
        return role.Distance(target) > Reach(row, target) ? TooFar : Allowed;
    }

    static bool Rests(Row row) => row.Number("cool") > 0;

    bool Knows(Role role, uint skill, Row row) => role.Skills.ContainsKey(skill) || (role.Lent.Skill == skill && Clock.Running < role.Lent.Until)
        || row.Has("dance") || (row.Has("brick") && role.States.ContainsKey(Carrying));

    void Lend(Role role, uint skill)
    {
        const uint buff = 21;
        const double seconds = 60;
        role.Lent = (skill, Clock.Running + seconds);
        AddBuff(role, buff, seconds);
    }

    static double Reach(Row row, Being target) => row.Number("reach") + Slack + Size(target);

    /// <summary>Nobody fights from inside a boss.</summary>
    static double Size(Being being) => being is Monster { IsBoss: true } ? 2 : 0;

    /// <summary>Clients walk up to a monster's edge.</summary>
    static double Radius(Being being) => being is Monster monster ? monster.What.Radius : 0;

    bool MayHit(Role role, Being target) => !target.Dead && target != role && target switch
    {
        Monster monster => monster.What.Fights,
        Role enemy => MayFight(role, enemy),
        _ => false,
    };

    void DashTo(Role role, Being target)
    {
        const int dash = 4;
        var before = 1.5 + Size(target);
        var way = role.Distance(target);
        if (way <= before) return;
        var part = (float)(1 - before / way);
        var (x, y) = (role.X + (target.X - role.X) * part, role.Y + (target.Y - role.Y) * part);
        if (role.Area!.Ground.FreeLine(role.X, role.Y, x, y)) Jump(role, x, y, dash);
    }

    /// <summary>The effect of a cast has reached its target.</summary>
    void Arrive(Role role, uint skill)
    {
        var cast = role.Casts.Find(c => c.Skill == skill && Clock.Running <= c.Until);
        if (cast is null || Data.Skills[skill].Has("aimed")) return;
        role.Casts.Remove(cast);
        Land(role, cast);
    }

    /// <summary>A skill with a direction has met somebody, each once.</summary>
    void Meet(Role role, uint skill, int kind, ulong id)
    {
        if (role.Casts.FindLast(c => c.Skill == skill) is not { } cast || Find(role.Area!, kind, id) is not { } target) return;
        if (role.Distance(target) <= Reach(Data.Skills[skill], target) && cast.Met.Add(id)) HitFrom(role, target, cast);
    }

    /// <summary>Whoever has fallen or left before the blow arrives strikes nobody.</summary>
    void Strike(Role role, Cast cast, double after)
    {
        var area = role.Area;
        if (after == 0) Land(role, cast);
        else At(after, () =>
        {
            if (role.Area == area && !role.Dead) Land(role, cast);
        });
    }

    void Land(Role role, Cast cast)
    {
        var target = cast.Target == 0 ? null : Find(role.Area!, cast.TargetKind, cast.Target);
        if (target is not null) HitFrom(role, target, cast);
        var row = Data.Skills[cast.Skill];
        var (x, y) = target is null ? (cast.X, cast.Y) : (target.X, target.Y);
        Func<Being, bool>? meets = row switch
        {
            _ when row.Number("area") + Adds(role, cast.Skill, "wider") is > 0 and var radius => other => other.Distance(x, y) <= radius,
            _ when row.Number("line") is > 0 and var width =>
                other => FromLine(other, role, x, y, row.Number("reach") + Radius(other)) <= width + Adds(role, cast.Skill, "broader"),
            _ => null,
        };
        if (meets is null) return;
        // Whoever fights with his own people aims at them.
        foreach (var other in role.Area!.Monsters.Concat<Being>(role.Area.Roles)
            .Where(b => b != target && MayHit(role, b) && !(b is Role player && AreFriends(role, player)) && meets(b)).ToList()) HitFrom(role, other, cast);
    }

    /// <summary>How far somebody stands from the line that begins at the caster and leads through a point.</summary>
    static double FromLine(Being other, Being caster, float x, float y, double length)
    {
        var (dx, dy) = (x - caster.X, y - caster.Y);
        var way = Math.Sqrt(dx * dx + dy * dy);
        if (way < 0.1) return other.Distance(caster);
        var along = Math.Clamp(((other.X - caster.X) * dx + (other.Y - caster.Y) * dy) / way, 0, length);
        return other.Distance((float)(caster.X + dx / way * along), (float)(caster.Y + dy / way * along));
    }

    void HitFrom(Role role, Being target, Cast cast)
    {
        if (!MayHit(role, target)) return;
        var boss = target is Monster { IsBoss: true } ? 1 + NumbersOf(role).AgainstBosses / Rates : 1;
        Hit(role, target, cast.Skill, Data.Skills[cast.Skill].Number("damage") * Strength(role, cast.Skill) * boss, cast.Attack);
        if (!Data.Skills[cast.Skill].Has("rage")) Anger(role, RageOfBlow);
        if (Data.Skills[cast.Skill].Number("push") is > 0 and var cells) PushBack(role, target, cells);
    }

    /// <summary>Nobody is pushed through a wall, and a boss not at all.</summary>
    void PushBack(Role role, Being target, double cells)
    {
        const int hitBack = 3;
        var way = role.Distance(target);
        if (target.Dead || target is Monster { IsBoss: true } || way < 0.1) return;
        var (x, y) = (target.X + (target.X - role.X) / way * cells, target.Y + (target.Y - role.Y) / way * cells);
        if (!target.Area!.Ground.FreeLine(target.X, target.Y, (float)x, (float)y)) return;
        if (target is Role pushed) Jump(pushed, (float)x, (float)y, hitBack);
        else if (target is Monster monster)
        {
            ToArea(monster.Area, 6, 4, JumpBody(monster, (float)x, (float)y, hitBack));
            monster.PutAt((float)x, (float)y);
            monster.NextMove = Clock.Running + 0.8;
        }
    }

    /// <summary>The client's scripts show it.</summary>
    static void Anger(Role role, int more)
    {
        var rage = Math.Clamp(role.Rage + more, 0, FullRage);
        if (rage == role.Rage) return;
        role.Rage = rage;
        SendRage(role);
    }

    static void SendRage(Role role) => role.Session?.Send(13, 90, new BodyWriter().U8(role.Rage));
}
