namespace Practice;

public sealed partial class PracticeServer
{
    const double PreloadSeconds = 60;
    const int WeddingState = 127;
    const int WorldLevel = 140, TopLevel = 260;
    readonly Dictionary<(int Map, int Line, int Mirror), Area> areas = [];

    internal static ulong ExpFor(int level) => (ulong)(level * level * 40 + 100);
    internal static ulong RewardFor(int level) => (ulong)level * 10;

    Area AreaOf(int map, int line, int mirror = 0)
    {
        if (areas.TryGetValue((map, line, mirror), out var area)) return area;
        var row = Data.Maps[map];
        areas[(map, line, mirror)] = area = new Area(row, Data.GroundOf(row), line, mirror);
        Populate(area);
        return area;
    }

    void Enter(Session session, Role role)
    {
        if (!Data.Maps.ContainsKey(role.MapId)) role.MapId = 100;
        var area = AreaOf(role.MapId, role.Line);
        // Whoever had fallen rises in safety.
        if (role.Dead || role.X <= 0 || role.Y <= 0 || !area.Ground.Free(role.X, role.Y)) (role.X, role.Y) = area.PlaceFor(role, area.Gate);
        if (role.Dead) role.Hp = role.MaxHp;
        session.Role = role;
        role.Session = session;
        role.HallMember = session.Account!.HallMember;
        foreach (var (state, until) in role.States.ToArray())
            if (!OutlastsConnection(state, until)) role.States.Remove(state);
        // Nobody was there to end what has run out meanwhile.
        EndStates(role, Clock.Running);
        // Whoever only lost the connection stands as before.
        if (role.GreetedFor != session.Account!.Key) role.Rotation = LooksOnArrival;
        role.Ticket = NewKey();
        session.Send(13, 25, Records.Time(Clock.Seconds, 0));
        session.Send(1, 23, new BodyWriter().U16(1).U16(31).U32(role.Ticket).Fix(session.Account!.Name, 33));
        session.Send(3, 249, new BodyWriter().U64(role.Id));
        SendOwn(role);
        session.Send(3, 148, new BodyWriter().U32(WorldLevel).U32(WorldLevel));
        SendGuides(role);
        PutInto(role, area, false);
        GuildSees(role, true);
        TellUnheard(role);
        if (role.GreetedFor == session.Account.Key) return;
        role.GreetedFor = session.Account.Key;
        Tell(role, $"Welcome, {NameCode(role)}. Whoever looks for work asks $G[Mara] in the town [1#smile]");
    }

    /// <summary>What runs out by itself goes on, and so does what one carries or wears. All else needs a player who ends it.</summary>
    static bool OutlastsConnection(int state, double until) => until < double.MaxValue || IsBurden(state);

    /// <summary>Clients turn their own player there when it comes to a scene.</summary>
    const int LooksOnArrival = 90;

    /// <summary>Takes a role to another place; a preload is asked for first when the scene changes.</summary>
    void Travel(Role role, int map, int line, float x, float y, int mirror = 0, Action? then = null)
    {
        var area = AreaOf(map, line, mirror);
        if (x <= 0 && y <= 0) (x, y) = area.Gate;
        void Go()
        {
            var isHere = role.Area is not null;
            LeaveArea(role);
            (x, y) = area.PlaceFor(role, (x, y));
            (role.MapId, role.Line, role.X, role.Y, role.MovedAt) = (map, line, x, y, Clock.Running);
            // Whoever lacks the line stands there once he is back.
            if (!isHere) return;
            PutInto(role, area, true);
            then?.Invoke();
        }

        if (role.Session is not { } session || role.Area?.File == area.File)
        {
            Go();
            return;
        }
        // A client that lacks the map asks its player first and downloads it. Without an answer nobody travels.
        void Depart()
        {
            session.AfterPreload = null;
            role.Rotation = LooksOnArrival;
            Go();
        }

        session.AfterPreload = Depart;
        session.Send(5, 131, new BodyWriter().U32(map));
        At(PreloadSeconds, () =>
        {
            if (session.AfterPreload == Depart) session.AfterPreload = null;
        });
    }

    void PutInto(Role role, Area area, bool again)
    {
        role.Area = area;
        role.MapId = area.Id;
        role.Step += 10;
        role.Casts.Clear();
        role.OnFoot |= !area.MayRide;
        if (Data.Dungeons.ContainsKey(area.Id) && (again || !GoesOn(area, role)))
        {
            if (area.Roles.Count == 0) Prepare(area);
            // The others have come to the end while he was on his way.
            else if (IsOver(area)) LeadOut(area, role);
        }
        const uint firstShip = 901, ships = 3;
        if (area.AtSea)
        {
            role.Look.MapModel = firstShip + (uint)role.ShipRank;
            // What makes another body of a player stays ashore, or he would walk on the water.
            foreach (var state in role.States.Keys.Where(IsBurden).ToList()) role.States.Remove(state);
        }
        else if (role.Look.MapModel - firstShip < ships) role.Look.MapModel = 0;
        if (role.Session is { } s)
        {
            s.Send(3, 28, Records.MapInit(area, role));
            SendSkills(role);
            SendRage(role);
            SendBag(role);
            SendTasks(role);
            if (role.StoredExp > 0) SendStored(role);
            s.Send(5, 70, Records.Appearance(role, false));
            TellHeld(role);
            SendHolders(role);
            var others = new BodyWriter().U32(0);
            foreach (var other in area.Roles) others.Player(other);
            s.Send(5, 91, others);
            var monsters = new BodyWriter().U32(0);
            foreach (var m in area.Monsters.Where(m => m is { Dead: false, What.Fights: true })) monsters.Npc(m, false);
            monsters.PatchU32(0, monsters.Length - 4);
            s.Send(5, 92, monsters);
            // Whoever is on its way goes on.
            foreach (var m in area.Monsters.Where(m => m is { Dead: false, What.Fights: true, Walks: true })) s.Send(6, 21, WayOf(m));
            foreach (var m in area.Monsters.Where(m => m is { IsBoss: true, Enemy: not null })) s.Send(5, 39, OwnerOf(m, m.Enemy));
            foreach (var m in area.Monsters.Where(m => m is { Dead: false, What.Fights: false }))
            {
                var (para, body) = EntryOf(m, false);
                s.Send(5, para, body);
            }
            foreach (var drop in area.Drops) s.Send(4, 20, DropBody(0, drop));
            SendMarks(role);
            s.Send(3, 255);
        }
        ToOthers(role, 5, 70, () => Records.Appearance(role, again));
        area.Roles.Add(role);
    }

    /// <summary>What a role still has beside its record. A client may have missed how it came, and how it went.</summary>
    void TellHeld(Role role)
    {
        FindPace(role);
        foreach (var buff in role.Buffs) role.Session?.Send(4, 33, BuffOf(role, buff));
        TellTeam([role], TeamOf(role) ?? []);
    }

    void LeaveArea(Role role)
    {
        if (role.Area is not { } area) return;
        if (role.RidesWith is { } companion)
            LetKnow(companion, $"{Unmarked(role.Name)} {(role.Session is null ? "isn't here now: you go on alone" : "has gone on without you")}");
        PartRiders(role);
        LeaveOff(role);
        rideQuestions.RemoveWhere(q => q.From == role || q.To == role);
        area.Roles.Remove(role);
        role.Area = null;
        foreach (var drop in role.Leavings) Vanish(area, drop);
        role.States.Remove(PlayerFights);
        LetGo(area, role);
        foreach (var other in area.Roles) other.Session?.Send(5, 11, new BodyWriter().U64(role.Id));
    }

    static void ToArea(Area? area, int cmd, int para, BodyWriter body, uint time = 0)
    {
        if (area is null) return;
        foreach (var role in area.Roles) role.Session?.Send(cmd, para, body, time);
    }

    static void ToOthers(Role role, int cmd, int para, Func<BodyWriter> body)
    {
        if (role.Area is not { } area || area.Roles.TrueForAll(r => r == role || r.Session is null)) return;
        var written = body();
        foreach (var other in area.Roles)
            if (other != role) other.Session?.Send(cmd, para, written);
    }

    /// <summary>Which hints for beginners it has seen.</summary>
    static void SendGuides(Role role)
    {
        var w = new BodyWriter().U32(role.Guides.Count);
        foreach (var guide in role.Guides) w.U32(guide);
        role.Session?.Send(3, 27, w);
    }

    void SendOwn(Role role)
    {
        role.Numbers = null;
        // Nothing comes after the last level.
        role.Session?.Send(3, 2, Records.Own(role, role.Level < TopLevel ? ExpFor(role.Level) : 0, NumbersOf(role)));
        Measure(role);
    }

    void SetLevel(Role role, int level)
    {
        role.Level = Math.Clamp(level, 1, TopLevel);
        role.Numbers = null;
        Learn(role);
        role.MaxHp = MostHp(role);
        // Nobody rises from the dead by it: the client would still lie there.
        if (!role.Dead) role.Hp = role.MaxHp;
    }

    /// <summary>A role knows all skills of its job up to its level.</summary>
    void Learn(Role role)
    {
        foreach (var (skill, row) in Data.Skills)
        {
            if ((skill / 100 != role.Job && !row.Has("all")) || row.Int("level", 1) > role.Level || !role.Skills.TryAdd(skill, 1)) continue;
            role.Session?.Send(4, 13, new BodyWriter().U8(1).U8(1).Skill(skill, 1, 0, []));
        }
    }

    void SendSkills(Role role)
    {
        var w = new BodyWriter().U8(0).U8(role.Skills.Count);
        foreach (var (id, level) in role.Skills) w.Skill(id, level, LastUse(role, id), SubSkillsOf(role, id));
        role.Session?.Send(4, 13, w);
    }
}
