/*
 * Keeps the world moving. Step runs what is due by the clock, from the day's change and the queued
 * actions to the heartbeat, and then lets the monsters and roles of all areas live once. Beings
 * keep their own times, such as NextMove, Patience and WalkAt, in seconds of Clock.Running, and a
 * turn that comes too early does little or nothing. Monsters pass from wandering to Pursue, back
 * home and, once dead, to Decay, which queues their return with At or LayToRest. Roles with a
 * session only get upkeep here, while the others are also walked and made to fight.
 */
namespace Practice;

public sealed partial class PracticeServer
{
    const double HeartbeatSeconds = 30;
    /// <summary>So long a monster stands before an enemy whom it can't get at.</summary>
    const double MonsterWaits = 8;
    /// <summary>So many cells of the way to an enemy a monster tells at once. Whoever chooses a skill takes it for being there already.</summary>
    const double ToldAtOnce = 3;
    /// <summary>So many cells from its home a monster follows its enemy.</summary>
    const double Follows = 20;
    /// <summary>
    /// Ordered by the moment of Clock.Running at which each is due.
    /// </summary>
    readonly PriorityQueue<Action, double> later = new();
    double heartbeatAt = HeartbeatSeconds;
    /// <summary>
    /// The hour starts at 0, so the first heartbeat after a start usually finds it changed and
    /// calls CountAnew.
    /// </summary>
    uint heartbeat, hour;

    /// <summary>
    /// Never runs the action at once: a Step that finds the time reached does, under Guard.
    /// </summary>
    void At(double seconds, Action action) => later.Enqueue(action, Clock.Running + seconds);

    void Populate(Area area)
    {
        // Such a row needs four words at least: the second is the number of the kind, the fourth
        // the cell. Other rows are passed over.
        foreach (var row in area.Ground.Spawns.Where(r => r.Words.Count > 3 && r.Words[0] is "npc" or "monster"))
        {
            var words = row.Words;
            if (!Data.Npcs.TryGetValue(uint.Parse(words[1]), out var kind))
            {
                Say($"{area.Name}: nobody with the number {words[1]}");
                continue;
            }
            var (x, y) = Area.Cell(words[3]);
            var facing = After(words, "facing", 180);
            var like = words.IndexOf("like") is > 0 and var at && at + 1 < words.Count ? LikeOf(() => Named(words[at + 1])) : null;
            for (var i = 0; i < After(words, "count", 1); i++)
            {
                // The first stands on the very cell, the others up to 6 cells away along either
                // axis, since the upper bound of Next is exclusive.
                var place = i == 0 ? (x, y) : area.Ground.Near(x + random.Next(-6, 7), y + random.Next(-6, 7));
                AddMonster(area, kind, place.Item1, place.Item2, facing, false, like);
            }
        }
    }

    /// <summary>
    /// The number behind a word, as 5 in "count 5". A missing word, one at the end or one without a
    /// number behind it gives the fallback.
    /// </summary>
    static int After(List<string> words, string word, int otherwise)
    {
        var at = words.IndexOf(word);
        return at >= 0 && at + 1 < words.Count && int.TryParse(words[at + 1], out var n) ? n : otherwise;
    }

    /// <summary>
    /// Whether it is announced also decides its afterlife: announced monsters are marked Spawned,
    /// and Decay doesn't bring those back. The first move comes 2 to 8 seconds from now, so that a
    /// group doesn't set out as one.
    /// </summary>
    Monster AddMonster(
        Area area, NpcKind kind, float x, float y, int yaw, bool announced, Func<Monster, (int Para, BodyWriter Body)>? entry = null, Role? master = null,
        Action? rise = null)
    {
        var monster = new Monster
        {
            Id = ++lastRole, What = kind, HomeX = x, HomeY = y, X = x, Y = y, Rotation = (450 - yaw) % 360, Level = kind.Level,
            Hp = kind.Hp, MaxHp = kind.Hp, Speed = kind.Speed, Area = area, NextMove = Clock.Running + 2 + random.NextDouble() * 6, Spawned = announced,
            Entry = entry, Master = master, Rise = rise,
        };
        area.Monsters.Add(monster);
        if (announced)
        {
            var (para, body) = EntryOf(monster, true);
            ToArea(area, 5, para, body);
        }
        return monster;
    }

    /// <summary>
    /// A monster with an entry of its own is shown by that instead of the common message.
    /// </summary>
    static (int Para, BodyWriter Body) EntryOf(Monster m, bool born) => m.Entry?.Invoke(m) ?? (69, new BodyWriter().Npc(m, born));

    /// <summary>A tenth of a second of the world.</summary>
    void Step()
    {
        var now = Clock.Running;
        if (day != Today)
        {
            // The day is 0 until the first Step, so a start alone doesn't begin a new one.
            if (day != 0) Guard(() => BeginDay());
            day = Today;
        }
        while (later.TryPeek(out _, out var due) && due <= now) Guard(later.Dequeue());
        if (now >= heartbeatAt)
        {
            // Counted from now and not from when it was due, so a long pause isn't followed by a
            // burst of heartbeats. The hour is looked at only here and may be noticed up to 30
            // seconds late.
            heartbeatAt = now + HeartbeatSeconds;
            heartbeat++;
            if (hour != Clock.Seconds / 3600) Guard(CountAnew);
            hour = Clock.Seconds / 3600;
            Everyone(s =>
            {
                if (s.Role is not null) s.Send(2, 2, new BodyWriter().U32(heartbeat));
            });
        }
        // What fails in one rule or being is its own matter: the world goes on.
        Guard(() => Chatter(now));
        Guard(() => WatchField(now));
        Guard(HoldFair);
        foreach (var area in areas.Values.ToArray())
        {
            LetLive(area.Monsters, Live, now);
            LetLive(area.Roles, Live, now);
            foreach (var drop in area.Drops.Where(d => d.Until <= now).ToArray()) Vanish(area, drop);
        }
    }

    void LetLive<T>(List<T> beings, Action<T, double> live, double now)
    {
        // A copy, since beings come and go while others live, as in Decay. The try is inside the
        // loop, so one that fails doesn't cost the rest their turn.
        foreach (var being in beings.ToArray())
            try
            {
                live(being, now);
            }
            catch (Exception e)
            {
                TellFailure(e);
            }
    }

    void EndStates(Being being, double now)
    {
        if (being.States.Count > 0)
            foreach (var (state, until) in being.States.ToArray())
                if (until <= now) SetState(being, state, false, 0, 0);
        // Backwards, because RemoveAt moves the later ones down. The message needs the buff and
        // goes before the removal; the pace is found after it, without the buff.
        for (var i = being.Buffs.Count - 1; i >= 0; i--)
        {
            if (being.Buffs[i].Until <= now)
            {
                ToArea(being.Area, 4, 40, new BodyWriter().U8(being.Kind).U64(being.Id).U32(being.Buffs[i].Temp));
                being.Buffs.RemoveAt(i);
                if (being is Role role) FindPace(role);
            }
        }
    }

    void Live(Monster m, double now)
    {
        // Comes first, so a stun that has run out no longer holds the monster in this turn.
        EndStates(m, now);
        m.GoOn(now);
        if (m.Dead)
        {
            Decay(m, now);
            return;
        }
        // One with a master only follows here, and never gets to the wandering and fighting below.
        if (m.Master is { } master && now >= m.NextMove)
        {
            Follow(m, master);
            return;
        }
        if (!m.What.Fights || now < m.NextMove || m.States.ContainsKey(StunState)) return;
        if (m is { IsBoss: true, Enemy: { } leaving } && leaving.Distance(m.HomeX, m.HomeY) > Follows && NextAfter(leaving, m) is { } next) Fight(m, next);
        // The fight goes on while the enemy lives in the same area, the monster itself is within
        // 20 cells of its home, and its patience lasts. Pursue renews that patience.
        if (m.Enemy is { Dead: false } enemy && enemy.Area == m.Area && m.Distance(m.HomeX, m.HomeY) <= Follows && now < m.Patience)
        {
            Pursue(m, enemy, now);
            return;
        }
        // Giving up undoes the fight: full health, and nobody is remembered as having struck.
        if (m.Enemy is not null)
        {
            Fight(m, null);
            m.Hp = m.MaxHp;
            m.StruckBy.Clear();
            SendHp(m);
            SetState(m, Raging, false, 0, 0);
        }
        if (m.IsBoss)
        {
            GoHome(m);
            return;
        }
        // Aims up to 8 cells from home along either axis, but goes 4 cells at most in one go. The
        // next try is 4 to 12 seconds off, even if this one failed.
        MoveMonster(m, m.HomeX + random.Next(-8, 9), m.HomeY + random.Next(-8, 9), 4);
        m.NextMove = now + 4 + random.NextDouble() * 8;
    }

    /// <summary>Whoever walks away leaves a boss to those who have struck him, too, and stay nearer to his home.</summary>
    static Role? NextAfter(Role leaving, Monster boss)
    {
        double FromHome(Role role) => role.Distance(boss.HomeX, boss.HomeY);
        // The nearest to the boss of those who qualify, or null. The strict comparison also rules
        // out the one who leaves.
        return boss.StruckBy.Where(r => r is { Dead: false, Watches: false } && r.Area == boss.Area && FromHome(r) < FromHome(leaving)).MinBy(boss.Distance);
    }

    /// <summary>A boss waits where he belongs. He has no gait but that of his fights, which end there.</summary>
    void GoHome(Monster m)
    {
        const float near = 1;
        bool GoesTo((float X, float Y) place) => MoveMonster(m, place.X, place.Y, double.MaxValue);
        // Waits for the end of a leg before choosing the next.
        if (m.Walks) return;
        if (m.Distance(m.HomeX, m.HomeY) > near)
        {
            if (GoesTo((m.HomeX, m.HomeY))) return;
            // Around a corner he goes back as he came.
            var back = m.Trail.FindIndex(GoesTo);
            // The search has already set him off, since GoesTo moves him where it can. It begins
            // with the oldest place. If the third of five is the first within reach, it and the
            // later two are dropped, and the two before it are left for the next leg.
            if (back >= 0)
            {
                m.Trail.RemoveRange(back, m.Trail.Count - back);
                return;
            }
        }
        // He also ends here when neither home nor any place of the trail can be reached.
        m.Trail.Clear();
        SetState(m, MonsterFights, false, 0, 0);
    }

    void Decay(Monster m, double now)
    {
        // GoneAt is 0 while no time is set, and is put back to 0 so that this happens once.
        if (m.GoneAt > 0 && now >= m.GoneAt)
        {
            m.GoneAt = 0;
            ToArea(m.Area, 5, 51, new BodyWriter().U64(m.Id));
            m.Area!.Monsters.Remove(m);
            if (!m.Spawned)
            {
                var area = m.Area;
                void Return()
                {
                    // Not announced, because that would mark it Spawned and it would come back
                    // only this once. So the message is sent by hand below. It is a new monster
                    // with a new id and full health.
                    var back = AddMonster(area, m.What, m.HomeX, m.HomeY, 180, false);
                    ToArea(area, 5, 69, new BodyWriter().Npc(back, true));
                }

                // A boss leaves the field to whoever beat it for a while.
                if (m.IsBoss) LayToRest(m, 30, Return);
                else At(8, Return);
            }
        }
    }

    void Pursue(Monster m, Role enemy, double now)
    {
        var row = Data.Skills.GetValueOrDefault(m.What.Skill);
        // Without a row, or a value in it, reach and cooldown are both 2.
        var reach = (row?.Number("reach", 2) ?? 2) + Size(m);
        if (m.Distance(enemy) > reach)
        {
            var place = ((int)m.X, (int)m.Y);
            // Aims to stop at 0.6 of its reach, so that a small step of the enemy doesn't set it
            // off again. With a reach of 3 and 4 cells between them it goes 2.2; at 5 cells it
            // would be 3.2, which is cut to 3.
            if (MoveMonster(m, enemy.X, enemy.Y, Math.Min(ToldAtOnce, m.Distance(enemy) - reach * 0.6)))
            {
                // Only a move that succeeded renews the patience. A monster that is blocked runs
                // out of it after 8 seconds, and Live ends the fight.
                m.Patience = now + MonsterWaits;
                if (m.IsBoss) m.Trail.Add(place);
            }
            m.NextMove = now + 0.5;
            return;
        }
        m.Patience = now + MonsterWaits;
        if (now < m.NextAttack)
        {
            m.NextMove = now + 0.2;
            return;
        }
        Halt(m);
        m.NextAttack = now + (row?.Number("cool", 2) ?? 2);
        var attack = ++lastAttack;
        m.Rotation = Facing(enemy.X - m.X, enemy.Y - m.Y);
        ToArea(m.Area, 13, 4, Records.Cast(m, enemy, m.What.Skill, attack));
        Hit(m, enemy, m.What.Skill, m.What.Damage, attack);
        // One hit in five stuns, and only an enemy who has outlived it.
        if (row?.Int("stun") is > 0 and var stun && random.Next(5) == 0 && !enemy.Dead) SetState(enemy, stun, true, 0, 2);
    }

    /// <summary>As fast as it can, or so that the way from where it is now takes some seconds. False when it can't go there.</summary>
    bool MoveMonster(Monster m, float x, float y, double most, double seconds = 0)
    {
        var distance = m.Distance(x, y);
        // Less than half a cell counts as being there, which also keeps the division below away
        // from zero.
        if (distance < 0.5) return true;
        var part = (float)Math.Min(1, most / distance);
        (x, y) = (MathF.Round(m.X + (x - m.X) * part), MathF.Round(m.Y + (y - m.Y) * part));
        // Only the shortened way must be free, not all of it: from (10, 10) to (20, 10) with 4 at
        // most, that is the line to (14, 10).
        if (!m.Area!.Ground.FreeLine(m.X, m.Y, x, y)) return false;
        // Who only wanders keeps clear of the others.
        if (m is { Enemy: null, Master: null, IsBoss: false } && m.Area.Monsters.Exists(o => o != m && o.Distance(x, y) < 2)) return false;
        // Speed is in milliseconds per cell, so more is slower: 4 cells in one second make 250. It
        // keeps this value after the move.
        if (seconds > 0) m.Speed = (int)Math.Clamp(1000 * seconds / m.Distance(x, y), 90, 500);
        SendTo(m, x, y);
        return true;
    }

    /// <summary>Whoever strikes on its way goes no further.</summary>
    void Halt(Monster m)
    {
        if (m.Walks) SendTo(m, (int)m.X, (int)m.Y);
    }

    void SendTo(Monster m, float x, float y)
    {
        // Goes first, because WayOf reads the goal from the monster.
        m.SetOut(x, y, Clock.Running);
        ToArea(m.Area, 6, 21, WayOf(m));
    }

    static BodyWriter WayOf(Monster m) => new BodyWriter().U64(m.Id).U16(m.Speed).U16((int)m.Goal.X).U16((int)m.Goal.Y);

    void Live(Role role, double now)
    {
        EndStates(role, now);
        if (role.Run.Kills > 0 && now >= role.Run.Until) Count(role, 0);
        if (role.Gathering.Herb != 0 && now >= role.Gathering.Until) Gathered(role);
        if (now >= role.HealsAt) Recover(role, now);
        Recount(role);
        if (role.Leavings.Count > 0) BringLeavings(role, drop => Comes(role, drop));
        // From here on it is for roles without a session only. A player's client moves him itself,
        // and a passenger who doesn't steer is carried.
        if (role.Session is not null || now < role.WalkAt || role.Dead || role is { RidesWith: not null, Steers: false }) return;
        if (role.Hunts) role.Enemy ??= Prey(role);
        if (role.Enemy is { } enemy)
        {
            StrikeBack(role, enemy, now);
            return;
        }
        if (role.Walk.Count == 0) return;
        var goal = role.Walk[role.WalkIndex];
        if (role.Distance(goal.X, goal.Y) < 0.5)
        {
            // The way is a circle: after the last corner comes the first.
            role.WalkIndex = (role.WalkIndex + 1) % role.Walk.Count;
            role.WalkAt = now + (role.JumpsAtCorners ? 1.5 : 0.5);
            if (role.JumpsAtCorners) Jump(role, role.X, role.Y, 12);
            return;
        }
        StepTo(role, goal.X, goal.Y, now);
    }

    /// <summary>Wounds close slowly in a fight, and soon after it.</summary>
    void Recover(Role role, double now)
    {
        const double interval = 3, peace = 6;
        const ulong afterwards = 6;
        // Set before the check, so the dead and the healthy, too, are looked at only every 3
        // seconds.
        role.HealsAt = now + interval;
        if (role.Dead || role.Hp >= role.MaxHp) return;
        // The quick rate begins 6 seconds after the last blow. With 1000 at most it is 166 a time,
        // as the division drops the rest.
        role.Hp = Math.Min(role.MaxHp, role.Hp + (now - role.StruckAt < peace ? role.HealsInFight : role.MaxHp / afterwards));
        SendHp(role);
    }

    /// <summary>A role without a player goes on in steps of a few cells, as a player's own client would send them.</summary>
    void StepTo(Role role, float x, float y, double now)
    {
        var distance = role.Distance(x, y);
        var part = Math.Min(1, 3 / distance);
        var (fromX, fromY) = (role.X, role.Y);
        // The role is at the end of the step at once, while the others are told a pace at which to
        // show it walking there.
        role.X += (float)((x - role.X) * part);
        role.Y += (float)((y - role.Y) * part);
        role.Rotation = Facing(role.X - fromX, role.Y - fromY);
        role.Step++;
        Carry(role);
        // The next one comes with a turn of the world, and nobody should see it wait for that.
        var way = distance * part;
        // Rounded up to whole turns of the world. If a turn is 0.1 seconds, 3 cells at 250 take
        // 0.75 and become 0.8, and the pace sent is 266 instead of 250.
        var takes = Math.Max(1, Math.Ceiling(way * role.Speed / 1000 / StepSeconds)) * StepSeconds;
        // Half a turn early, so that a slightly early Step doesn't put the next one off by a whole
        // turn.
        role.WalkAt = now + takes - StepSeconds / 2;
        ToOthers(role, 6, 2, () => MoveBody(role, (int)Math.Clamp(takes * 1000 / way, 1, ForcedPlace - 1)));
    }

    /// <summary>
    /// Whole degrees from 0 to 359, turned so that growing x is 0, growing y is 90 and falling y is
    /// 270.
    /// </summary>
    static int Facing(double x, double y) => ((int)(450 - Math.Atan2(x, y) * 180 / Math.PI) % 360 + 360) % 360;
}
