namespace Practice;

public sealed partial class PracticeServer
{
    // Stands in place of a speed: the walker appears there instead of walking.
    const int ForcedPlace = 65535;
    const double Early = 0.7, Credit = 1;
    /// <summary>As long as news take on a slow line.</summary>
    const double HeardOf = 2;
    /// <summary>Players walk so many cells a second slower than their speed says.</summary>
    const double Slower = 0.5;
    const float Repair = 1.5f;

    bool HandleInGame(Session session, Role role, Frame frame)
    {
        var body = frame.Read();
        switch (frame.Key)
        {
            case "1/10":
                session.Close();
                return true;
            case "90/8":
                // As the hall has told: what the client says of it proves nothing.
                SetHallMember(role, session.Account!.HallMember);
                return true;
            case "2/3":
            case "3/47":
            case "134/14":
            case "134/16":
                return true;
            case "3/27":
                // A step of 0 ends the guide; others tell how far it has come.
                var guide = body.U32();
                if (body.U8() == 0) role.Guides.Add(guide);
                return true;
            case "38/78":
                BeReborn(role);
                return true;
            case "31/40":
                EnterDungeon(role, (int)body.U32());
                return true;
            case "31/41" when Data.Dungeons.ContainsKey(role.MapId):
                Travel(role, 100, 0, 0, 0);
                return true;
            case "31/41" when role.Area!.IsQuiet:
                Travel(role, role.MapId, role.Line, role.X, role.Y);
                return true;
            case "31/43" when role is { Dead: false, MapId: 100, Area.Type: 0 }:
                Travel(role, role.MapId, role.Line, 88, 168, Area.Quiet);
                return true;
            case "55/26":
                Tell(role, "You bow to the one who brought Old Horn down.");
                return true;
            case "5/131":
                session.AfterPreload?.Invoke();
                return true;
            case "6/1":
                Move(role, body);
                return true;
            case "6/22":
                var rotation = body.U16();
                var clockwise = body.U8();
                role.Rotation = rotation;
                ToOthers(role, 6, 23, () => new BodyWriter().U8(1).U64(role.Id).U16(rotation).U8(clockwise));
                return true;
            case "6/40":
                Jump(role, body.F32(), body.F32(), body.U8(), body.U16());
                return true;
            case "6/6":
                var kind = body.U8();
                Jump(role, body.U16(), body.U16(), kind);
                return true;
            case "6/42":
                SpeedUp(role, body.U8() != 0);
                return true;
            case "47/1":
                Ride(role, body.U8() != 0);
                return true;
            case "47/2":
                if (body.U8() == ChooseMount) Choose(role, body.U32());
                return true;
            case "32/73":
                Transfer(role, body);
                return true;
            case "5/109":
                Travel(role, 100, 0, 0, 0);
                return true;
            case "10/1":
                Chat(role, body);
                return true;
            case "10/2":
                Describe(role, body.U32());
                return true;
        }
        return HandleFight(role, frame, body) || HandleSkills(role, frame, body) || HandleItems(role, frame, body) || HandleForge(role, frame, body)
            || HandleTasks(role, frame, body) || HandleCompany(role, frame, body) || HandleGuilds(role, frame, body);
    }

    void Move(Role role, BodyReader body)
    {
        var rotation = body.U16();
        body.Skip(8);
        var x = body.F32();
        var y = body.F32();
        body.Skip(4);
        var step = body.U32();
        // Sent before the walker knew of its new place.
        if (step <= role.Step) return;
        if (role is { RidesWith: not null, Steers: false } or { Dead: true })
        {
            // The last step before it took its seat, or before it knew that it had fallen.
            role.Step = step;
            return;
        }
        var now = Clock.Running;
        // Reports may come in bunches: the time that a step takes counts, and not when it is told.
        var arrival = role.MovedAt + role.Distance(x, y) * Math.Max(50, role.Speed) / 1000;
        var sound = step == role.Step + 1 && float.IsFinite(x) && float.IsFinite(y) && !IsHeld(role, now)
            && arrival <= now + Early && role.Area!.Ground.FreeStep(role.X, role.Y, x, y);
        if (!sound)
        {
            role.Step = step;
            PutBack(role);
            return;
        }
        (role.X, role.Y, role.Rotation, role.Step, role.MovedAt) = (x, y, rotation, step, Math.Max(arrival, now - Credit));
        Carry(role);
        StopGathering(role);
        // The last step before a duel may come after its beginning.
        if (now - role.WatchesSince > Credit) role.WatchesSince = double.MaxValue;
        // The walker too learns from it where it stands, and in which zone.
        role.Session?.Send(6, 2, MoveBody(role, role.Speed));
        ToOthers(role, 6, 2, () => MoveBody(role, (int)Math.Ceiling(1000 / (1000.0 / role.Speed - Slower))));
        // The last step before it knew that it sits.
        if (role.States.ContainsKey(AtTheRod)) SitDown(role);
        Arrive(role);
    }

    /// <summary>Whoever is stunned stands still as soon as it knows, and then tells where.</summary>
    static bool IsHeld(Role role, double now) => role.States.ContainsKey(StunState) && now > role.StunnedAt + HeardOf;

    /// <summary>Tells a client where the server has its role.</summary>
    static void PutBack(Role role) => role.Session?.Send(6, 2, MoveBody(role, ForcedPlace));

    static BodyWriter MoveBody(Role role, int speed) =>
        new BodyWriter().U64(role.Id).U16(role.Rotation).U16(speed).F32(role.X).F32(role.Y).U32(role.Step);

    static BodyWriter JumpBody(Being being, float x, float y, int kind, int point = 0) =>
        new BodyWriter().U8(kind).U32((uint)point).U8(0).U8(being.Kind).U64(being.Id).U8(1).U8(0).U8(0).U32(0).U8(0).U8(0).U8(0).U64(0)
            .U16((int)being.X).U16((int)being.Y).U16((int)x).U16((int)y).U8(1).F32(x).F32(y);

    void Jump(Role role, float x, float y, int kind, int point = 0)
    {
        var ground = role.Area!.Ground;
        if (!float.IsFinite(x) || !float.IsFinite(y) || !ground.Free(x, y) || role.Distance(x, y) > 40 || role.Dead)
        {
            PutBack(role);
            return;
        }
        var w = JumpBody(role, x, y, kind, point);
        // Whoever stood in a wall is put beside it by his client, and goes on.
        if (role.Distance(x, y) > Repair) LeaveOff(role);
        (role.X, role.Y, role.MovedAt) = (x, y, Clock.Running);
        Carry(role);
        ToArea(role.Area, 6, 4, w);
    }

    void Ride(Role role, bool on)
    {
        if (!on) PartRiders(role);
        if (role.OnFoot != on
            || on && IsRefused(role, role.Dead ? Fallen : !role.Area!.MayRide ? NobodyRides : Fights(role) ? NotInAFight : Burdened(role))) return;
        if (role.Look.Horse == 0) return;
        if (on) LeaveOff(role);
        role.OnFoot = !on;
        ToArea(role.Area, 5, 95, Records.NewLook(role));
        FindPace(role);
    }

    const int ChooseMount = 4;

    /// <summary>Another mount, or the same one in another colour, which the role sits on at once.</summary>
    void Choose(Role role, uint mount)
    {
        if (!Data.Mounts.Contains(mount) || IsRefused(role, role.Dead ? Fallen : role.OnFoot && Fights(role) ? NotInAFight : null)) return;
        PartRiders(role);
        role.Look.Horse = mount;
        role.OnFoot = !role.Area!.MayRide || Burdened(role) is not null;
        if (!role.OnFoot) LeaveOff(role);
        ToArea(role.Area, 5, 95, Records.NewLook(role));
        FindPace(role);
    }

    void SpeedUp(Role role, bool on)
    {
        SetState(role, SpeedState, on, 0, 0);
        FindPace(role);
    }

    const int SpeedState = 45;

    /// <summary>A run is faster than a walk, and a mount is faster still. Haste helps them all.</summary>
    static void FindPace(Role role)
    {
        const uint haste = 5;
        role.Speed = role.Look.Horse != 0 && !role.OnFoot ? 150 : role.States.ContainsKey(SpeedState) ? 170 : 220;
        if (role.Buffs.Exists(buff => buff.Id == haste)) role.Speed = role.Speed * 7 / 10;
        SendSpeed(role);
    }

    static void SendSpeed(Role role) => role.Session?.Send(3, 225, new BodyWriter().U16(role.Speed));

    void Transfer(Role role, BodyReader body)
    {
        var type = body.U32();
        body.Skip(4);
        var map = (int)body.U32();
        float x = body.U32();
        float y = body.U32();
        if (!Data.Maps.ContainsKey(map) || Data.Dungeons.ContainsKey(map)) return;
        if (IsRefused(role, role.Dead ? Fallen : TooYoungFor(role, map))) return;
        if (type == 2 && !AreaOf(map, 0).Ground.Free(x, y)) (x, y) = (0, 0);
        Travel(role, map, 0, x, y);
    }
}
