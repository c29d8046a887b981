/*
 * Brings a connection from its first frame to a role on a map, and out again. Handle passes frames
 * to HandleLogin until the session has a role with an area, and to HandleInGame from then on. The
 * order is fixed: Gateway gives an account a key, GameLogin wants that key or a role's ticket and
 * ties session and account together, and then a role is chosen or created and enters. TakeOut
 * undoes these ties. Known accounts, refusals and robots come from data tables. Threads that
 * answer web requests read the accounts too, so a role list is replaced and not added to.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Practice;

public sealed partial class PracticeServer
{
    // Why a login or a new role is refused.
    const int WrongKey = 21;
    const int NoRole = 13;
    const int NameTaken = 12;
    const int BadName = 42;
    const int BadJob = 43;
    const int NoSlot = 44;
    // Web requests look here too, from threads of their own.
    readonly ConcurrentDictionary<string, Account> accounts = [];
    /// <summary>
    /// By account name, the reason that Gateway sends instead of a key.
    /// </summary>
    readonly Dictionary<string, int> refusals = [];
    /// <summary>
    /// They belong to no account, so NameInUse has to look here as well.
    /// </summary>
    readonly List<Role> robots = [];
    /// <summary>
    /// Raised before it is used: the first account gets 1001.
    /// </summary>
    ulong lastUser = 1000;

    // Above 2^53, so that an id that passed through a double shows at once.
    ulong lastRole = 0x0031_0000_0000_0001;
    uint lastThing = 5000;

    /// <summary>
    /// Makes the account if there is none. GameLogin looks names up by itself instead, so an
    /// unknown name there leaves no account behind.
    /// </summary>
    Account AccountOf(string name)
    {
        if (!accounts.TryGetValue(name, out var account)) accounts[name] = account = new Account { Name = name, UserId = ++lastUser };
        return account;
    }

    /// <summary>
    /// Rows with the same name add to one account, in the order of the table.
    /// </summary>
    void AddKnownAccounts()
    {
        foreach (var row in Data.Accounts)
        {
            var name = row["account"];
            if (row.Has("refuse"))
            {
                refusals[name] = row.Int("refuse");
                continue;
            }
            var account = AccountOf(name);
            account.DirectEnter |= row.Int("direct") != 0;
            // They may have other names by now.
            if (account.Roles.Count > Data.Accounts.TakeWhile(other => other != row).Count(other => other["account"] == name)) continue;
            // An account that already has two roles skips its first two rows; a third row makes
            // its third role, in slot 2.
            var role = NewRole(row["role"], row.Int("job", 1), account.Roles.Count);
            role.Money = (uint)row.Number("money", role.Money);
            role.Gold = (uint)row.Number("gold", role.Gold);
            SetLevel(role, row.Int("level", 1));
            // Nobody explains the first steps to them.
            role.Guides.UnionWith(Enumerable.Range(1, 20).Select(guide => (uint)guide));
            // Five of each item at most, or a full stack where that is less: 1 of what doesn't
            // stack, 5 of what stacks to 99.
            if (row.Int("full") != 0)
                foreach (var item in Data.Items.Keys.Where(item => LiesInBags(item) && SuitsJob(role, item))) Give(role, item, Math.Min(Stack(item), 5), false);
            foreach (var pile in row["gives"].Split(' ', StringSplitOptions.RemoveEmptyEntries)) Give(role, Pile(pile), false);
            // A new list, because a web thread may be going through the old one in RolesAsJson.
            account.Roles = [.. account.Roles, role];
        }
    }

    void AddRobots()
    {
        foreach (var row in Data.Robots) AddRobot(row);
    }

    Role AddRobot(Row row)
    {
        var role = NewRole(row["name"], row.Int("job", 1), 0);
        role.MapId = row.Int("map", 100);
        role.JumpsAtCorners = row.Int("jumps") != 0;
        role.HallMember = row.Int("member");
        role.Look.Horse = (uint)row.Number("horse");
        SetLevel(role, row.Int("level", 1));
        role.Walk.AddRange(Cells("walk"));
        role.Tour.AddRange(Cells("tour"));
        // The place is the cell in "at", or else the first cell of the walk, or else the gate of
        // the area. So the walk must have been read by now, and the area found.
        var area = AreaOf(role.MapId, 0);
        (role.X, role.Y) = row.Has("at") ? Practice.Area.Cell(row["at"]) : role.Walk.Count > 0 ? role.Walk[0] : area.Gate;
        role.Area = area;
        area.Roles.Add(role);
        robots.Add(role);
        return role;

        IEnumerable<(float X, float Y)> Cells(string field) => row[field].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Practice.Area.Cell);
    }

    /// <summary>What the first weapon of each job looks like.</summary>
    static readonly uint[] WeaponLooks = [1140001, 1540001, 1340001, 1240001, 8250001, 8260001];

    /// <summary>
    /// Checks nothing and enters the role nowhere: the caller sees to the name and the slot first,
    /// and puts the role in its account or among the robots afterwards.
    /// </summary>
    Role NewRole(string name, int job, int slot)
    {
        var role = new Role { Id = ++lastRole, Name = name, Slot = slot, CreatedAt = Clock.Seconds };
        TakeUp(role, job);
        SetLevel(role, 1);
        Give(role, 1001, 5, false);
        return role;
    }

    /// <summary>Gives a role its job, with the weapon and the skills.</summary>
    void TakeUp(Role role, int job)
    {
        role.Job = job;
        // A role that had another job before would keep those skills otherwise.
        role.Skills.Clear();
        Learn(role);
        Dress(role);
        Arm(role);
        Dress(role);
    }

    /// <summary>Routes a frame by what its connection has shown itself to be; the first command decides that.</summary>
    bool Handle(Session session, Frame frame)
    {
        // Answered before anything else is looked at, so it works on a report connection, during
        // login and in the game alike.
        if (frame.Key is "2/14")
        {
            session.Send(2, 15);
            return true;
        }
        // Comes before the look at the role, so a connection that has sent 134/11 no longer gets
        // into the game rules.
        if (session.IsReport) return frame.Key is "134/13" || HandleLogin(session, frame);
        if (session.Role is { Area: not null } role) return HandleInGame(session, role, frame);
        return HandleLogin(session, frame);
    }

    bool HandleLogin(Session session, Frame frame)
    {
        var body = frame.Read();
        switch (frame.Key)
        {
            case "1/2":
            case "1/6":
                Gateway(session, body.Fix(body.U16()));
                return true;
            case "1/5":
                GameLogin(session, body);
                return true;
            case "1/10":
                session.Close();
                return true;
            case "134/11":
                session.IsReport = true;
                session.Send(134, 12, new BodyWriter().U8(0).U8(1).U8(1).U32(Clock.Seconds));
                return true;
            case "134/14":
            case "134/16":
            case "2/3":
                return true;
        }
        // What follows needs the account that GameLogin has set. Before that, these commands count
        // as unknown.
        if (session.Account is not { } account) return false;
        switch (frame.Key)
        {
            case "16/19":
                session.Send(16, 20, new BodyWriter().Fix(FreeName(body.U8()), 33));
                return true;
            case "16/2":
                CreateRole(session, account, frame);
                return true;
            case "16/3":
                var id = body.U64();
                // Searched among the account's own roles, so the id of somebody else's role is
                // refused like one that doesn't exist.
                if (account.Roles.Find(r => r.Id == id) is { } role) Enter(session, role);
                else Refuse(session, NoRole);
                return true;
            default:
                return false;
        }
    }

    // The token of a tester's login proves nothing, which is why this server listens on loopback only. Who comes from the game hall has its key.
    void Gateway(Session session, string token)
    {
        // "uid=ann&pf=a%3Db" gives ann and "a=b". Only the first equals sign parts name and value,
        // a piece without one is dropped, and a missing field gives an empty sequence instead of
        // an exception.
        var fields = token.Split('&').Select(p => p.Split('=', 2)).Where(p => p.Length == 2).ToLookup(p => p[0], p => Uri.UnescapeDataString(p[1]));
        // The first field that is there wins, even a blank one, which the check of the length then
        // refuses.
        var name = fields["uid"].FirstOrDefault() ?? fields["userid"].FirstOrDefault() ?? fields["auth"].FirstOrDefault() ?? fields["openid"].FirstOrDefault() ?? "";
        if (name.Length is 0 or > 48)
        {
            Refuse(session, BadName);
            return;
        }
        if (fields["pf"].Contains("pzgame") && !Hall.Lets(name, fields["openkey"].FirstOrDefault()))
        {
            Refuse(session, WrongKey);
            return;
        }
        if (refusals.TryGetValue(name, out var code))
        {
            Refuse(session, code);
            return;
        }
        // Stays behind the refusals, so that a refused login makes no account.
        var account = AccountOf(name);
        account.Key = NewKey();
        session.Send(1, 4, new BodyWriter().Fix("127.0.0.1", 33).U16(20410).U16(1).U16(31).U64(account.UserId).U32(account.Key));
    }

    void GameLogin(Session session, BodyReader body)
    {
        body.Skip(3);
        var name = body.Fix(49);
        body.Skip(2);
        var user = body.U64();
        var key = body.U32();
        var account = accounts.GetValueOrDefault(name);
        // The other way in: a role's ticket in place of the account's key, with the role's id in
        // place of the user's. A ticket of 0 matches nothing.
        var ticket = account?.Roles.Find(r => r.Ticket != 0 && r.Ticket == key && r.Id == user);
        // NewKey never gives 0, so such a key can't have come from Gateway.
        if (account is null || key == 0 || (account.Key != key && ticket is null))
        {
            Say($"a login for {name} with a wrong key");
            Refuse(session, WrongKey);
            return;
        }
        // The older connection must be taken out before the new one is entered below. When Leave
        // comes for it later, TakeOut finds another session in the account and leaves that alone.
        if (account.Session is { Closed: false } other && other != session)
        {
            other.Send(1, 11);
            TakeOut(other);
            other.Close();
        }
        account.Session = session;
        session.Account = account;
        // The session has its account by now, so the client can go on to create a role after this
        // refusal.
        if (account.Roles.Count == 0)
        {
            Refuse(session, NoRole);
            return;
        }
        session.Send(16, 1, Records.RoleList(account));
    }

    void CreateRole(Session session, Account account, Frame frame)
    {
        // The bytes themselves are needed to find the closing zero and broken UTF-8. A short frame
        // gives a shorter span instead of an exception.
        var raw = frame.Body.AsSpan(0, Math.Min(33, frame.Body.Length));
        var body = frame.Read();
        var name = body.Fix(33);
        int job = body.U16();
        int head = body.U16();
        int face = body.U16();
        // The lowest free slot: with 0, 1 and 3 taken it is 2. The -1 tells a full account from a
        // free slot 0.
        var slot = Enumerable.Range(0, 4).FirstOrDefault(i => account.Roles.All(r => r.Slot != i), -1);
        var end = raw.IndexOf((byte)0);
        // The zero must come after 1 to 32 bytes; 33 bytes without one are refused.
        var valid = end is > 0 and <= 32 && IsUtf8(raw[..end]) && IsName(name);
        // The first reason that holds is the one told, and names are compared only when all else
        // is in order.
        int refusal = !valid ? BadName : job is < 1 or > 4 ? BadJob : slot < 0 ? NoSlot : NameInUse(name) ? NameTaken : 0;
        if (refusal != 0)
        {
            Refuse(session, refusal);
            return;
        }
        var role = NewRole(name, job, slot);
        role.Hair = head;
        role.Face = face;
        account.Roles = [.. account.Roles, role];
        SaveSoon();
        session.Send(16, 22, Records.NewRole(role));
        session.Send(3, 35);
        Enter(session, role);
    }

    /// <summary>
    /// Leaves the connection open, so the caller has to return by itself.
    /// </summary>
    static void Refuse(Session session, int reason) => session.Send(1, 3, new BodyWriter().U8(reason));

    /// <summary>A full stop would part it from the name of a server, and marks could act in a chat line.</summary>
    static bool IsName(string name) => Seen(name).Length > 0 && !name.Any(c => char.IsControl(c) || "<>[]#$&.;".Contains(c));

    /// <summary>A name as others read it. Nobody passes for somebody else by a blank more, or by signs that aren't drawn.</summary>
    static string Seen(string name)
    {
        // Unicode doesn't class these as format signs, so the test of the category alone would let
        // them through.
        const string empty = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";
        // Goes by runes and not by chars, since the last of these ranges lies beyond 16 bits.
        var drawn = name.EnumerateRunes().Where(sign => Rune.GetUnicodeCategory(sign) != UnicodeCategory.Format && !empty.Contains(sign.ToString())
            && sign.Value is not (>= 0x180B and <= 0x180F or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF));
        // "  Ann   Lee " becomes "Ann Lee", and a name of blanks becomes empty, which IsName
        // refuses. Capitals still count as different.
        return string.Join(' ', string.Concat(drawn).Split(default(char[]), StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>Whoever changes his name may leave out what nobody saw of it.</summary>
    bool NameInUse(string name, Role? by = null)
    {
        // The role in "by" is spared only the comparison as seen. It may go from "Ann  Lee" to
        // "Ann Lee", but the very name it has counts as taken.
        var seen = Seen(name);
        return accounts.Values.SelectMany(a => a.Roles).Concat(robots).Any(r => r.Name == name || r != by && Seen(r.Name) == seen);
    }

    string FreeName(int sex)
    {
        // The client's field holds six characters.
        string[] first = sex == 0 ? ["Arn", "Bra", "Cor", "Dor", "Eva", "Fin"] : ["Ada", "Bri", "Cara", "Del", "Edda", "Fia"];
        string[] last = ["da", "fo", "ho", "me", "sa", "wi"];
        for (var tries = 0; ; tries++)
        {
            // After 20 tries two digits take the place of the ending, which keeps to six
            // characters: "Cara" and "da", or "Cara" and 57. Nothing reserves the name, so
            // CreateRole checks it again.
            var name = first[random.Next(first.Length)] + (tries < 20 ? last[random.Next(last.Length)] : random.Next(10, 100));
            if (!NameInUse(name)) return name;
        }
    }

    // Asked by the threads that answer web requests.
    internal string RolesAsJson(string user)
    {
        // An unknown user gets an empty list.
        var account = accounts.GetValueOrDefault(user);
        return System.Text.Json.JsonSerializer.Serialize((account?.Roles ?? []).Select(r => new
        {
            platzone = "31", account = user, role_id = r.Id.ToString(), role_name = r.Name, role_level = r.Level.ToString(),
            role_job = r.Job.ToString(), last_login_time = r.CreatedAt.ToString(),
        }));
    }

    /// <summary>
    /// The lower bound is 1 because GameLogin takes 0 for no key.
    /// </summary>
    uint NewKey() => (uint)random.NextInt64(1, uint.MaxValue);

    static bool IsUtf8(ReadOnlySpan<byte> bytes)
    {
        try
        {
            // The second argument makes broken bytes throw; otherwise they would quietly turn into
            // replacement signs.
            _ = new UTF8Encoding(false, true).GetCharCount(bytes);
            return true;
        }
        catch (DecoderFallbackException)
        {
            return false;
        }
    }

    /// <summary>
    /// Also right for a session that GameLogin has already taken out: TakeOut then finds nothing
    /// left to undo.
    /// </summary>
    internal void Leave(Session session)
    {
        session.Close();
        sessions.Remove(session);
        TakeOut(session);
        SaveSoon();
    }

    void TakeOut(Session session)
    {
        if (session.Account is { } account && account.Session == session) account.Session = null;
        // A role that another session holds by now stays in the game.
        if (session.Role is not { } role || role.Session != session) return;
        role.Session = null;
        session.Role = null;
        role.GoneAt = Clock.Running;
        LeaveTeamLater(role);
        LeaveArea(role);
        GuildSees(role, false);
        storeWatchers.Remove(role);
    }
}
