/*
 * Turns one typed line into an action on the running world and a text to answer with. RunLine
 * splits the line and catches numbers that can't be read. Answer picks the role that the line acts
 * on and offers the words in turn to the faults, the web, the hall, WorldLine, RoleLine and
 * BelongingsLine. From the last three, null means that the word isn't theirs, so a refusal must be
 * a text, or the search would go on.
 */
using System.Globalization;

namespace Practice;

public sealed partial class PracticeServer
{
    string RunLine(string line, Role? by)
    {
        var words = Row.Split(line.Trim()).ToArray();
        if (words.Length == 0 || words[0] == "help") return ConsoleHelp.Text;
        try
        {
            return Answer(words, by);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return ConsoleHelp.Of(words.First(word => word[0] != '@')) ?? e.Message;
        }
    }

    /// <summary>
    /// A role named with @ outranks the one passed in. Without either, the line acts on the role of
    /// the last session in the list that has one.
    /// </summary>
    string Answer(string[] words, Role? by)
    {
        if (Faults.Run(words)) return "ok";
        if (words[0] == "web" && words.Length > 2)
        {
            web.SetFault(words[1], words[2], words.Length > 3 ? int.Parse(words[3], CultureInfo.InvariantCulture) : 0);
            return "ok";
        }
        if (words[0] == "hall") return Hall.Run(words);
        if (words[0][0] == '@')
        {
            by = Named(words[0][1..]);
            if (by is null) return $"nobody is called {words[0][1..]}";
            words = words[1..];
        }
        by ??= sessions.LastOrDefault(s => s.Role is not null)?.Role;
        if (words.Length == 0) return "what?";
        // World lines come first because they work with nobody playing. Without a role, all other
        // words get the answer that nobody is playing, even unknown ones.
        return WorldLine(words) ?? (by is null ? "nobody is playing" : RoleLine(by, words) ?? BelongingsLine(by, words))
            ?? $"unknown: {words[0]} (help lists the words)";
    }

    /// <summary>
    /// A robot wins over an account's role of the same name, and upper and lower case differ. An
    /// account's role is found even while its player is away, so its Area and Session may be null.
    /// </summary>
    Role? Named(string name) =>
        robots.Find(r => r.Name == name) ?? accounts.Values.SelectMany(a => a.Roles).FirstOrDefault(r => r.Name == name);

    string? WorldLine(string[] words)
    {
        switch (words[0])
        {
            case "look" or "go" or "jump" or "cast":
                // These lines carry the name as their second word and ignore the role that Answer
                // chose. The pattern also turns away a role that exists but stands on no map.
                return Named(words.Word(1)) is { Area: not null } player ? Steer(player, words) : $"nobody around is called \"{words.Word(1)}\"";
            case "time":
                // Seconds are added to the lead the clock already has: "time 3600" goes an hour
                // on, "time -60" a minute back. A missing number throws and so brings up the help,
                // where Number would quietly read 0.
                Clock.Ahead += int.Parse(words.Word(1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
                return SendTime(0);
            case "day":
                // One day in seconds. BeginDay sends the new time itself, marked as a new day.
                Clock.Ahead += 86400;
                return BeginDay();
            case "kick":
                Everyone(s => s.Send(1, 11));
                return "ok";
            case "cells":
                Data.ReadCells();
                return "ok";
            case "notice":
                Everyone(s => s.Send(1, 26, new BodyWriter().U8(words.Number(1, 1))));
                return "ok";
            case "update":
                Everyone(s => s.Send(49, 2, new BodyWriter().U32(0)));
                return "ok";
            case "battle":
                Everyone(s => s.Send(50, 1, new BodyWriter().U8(words.Number(1, 1)).U8(0)));
                return "ok";
            // With another second word neither clock case matches, and the line goes on as one
            // that WorldLine doesn't know.
            case "clock" when words.Word(1) == "stop":
                Clock.Stop();
                return "ok";
            case "clock" when words.Word(1) == "step":
                Clock.Step(words.Number(2, 1));
                return "ok";
            default:
                return null;
        }
    }

    string Steer(Role player, string[] words)
    {
        switch (words[0])
        {
            case "look":
                // Each change reads field=value with a whole number. The length is tested first,
                // so a word without "=" is refused before its missing value is read. The new look
                // goes out once, after the last change.
                foreach (var change in words.Skip(2).Select(w => w.Split('=')))
                    if (change.Length != 2 || !player.Look.Set(change[0], uint.Parse(change[1], CultureInfo.InvariantCulture)))
                        return $"no such field: {change[0]}";
                ToArea(player.Area, 5, 95, Records.NewLook(player));
                break;
            case "go":
                // The walk becomes a single goal. The index has to go back to 0 with it, or one
                // left from a longer walk would point past the only cell.
                player.Walk.Clear();
                player.Walk.Add(Area.Cell(words.Word(2)));
                player.WalkIndex = 0;
                break;
            case "jump":
                Jump(player, player.X, player.Y, 12);
                break;
            default:
                var skill = (uint)words.Number(2);
                // A known skill whose reach reads 0 is cast on the caster; one with a reach, or an
                // unknown one, goes out without a target.
                var onItself = Data.Skills.TryGetValue(skill, out var kind) && kind.Number("reach") == 0;
                ToArea(player.Area, 13, 4, Records.Cast(player, onItself ? player : null, skill, ++lastAttack));
                break;
        }
        return "ok";
    }

    string SendTime(int newDay)
    {
        Everyone(s => s.Send(13, 25, Records.Time(Clock.Seconds, newDay)));
        return $"{Clock.Shown:yyyy-MM-dd HH:mm:ss}";
    }

    /// <summary>What is counted by the day begins anew, also for whoever plays on.</summary>
    string BeginDay()
    {
        day = Today;
        var time = SendTime(1);
        // The list is copied first, since a session that came or went during the loop would break
        // the enumeration.
        foreach (var role in sessions.Select(s => s.Role).OfType<Role>().ToList())
        {
            Renew(role);
            SendLadder(role);
            if (role.GuildId != 0) SendGuildPay(role);
        }
        return time;
    }

    /// <summary>
    /// Number doesn't throw, so a missing or unreadable number becomes 0 or the default given
    /// beside it: "level" alone means level 1.
    /// </summary>
    string? RoleLine(Role role, string[] words)
    {
        switch (words[0])
        {
            case "where":
                return $"{role.Name} on {role.Area?.Name} at {role.X:0.#},{role.Y:0.#}";
            case "level":
                // SetLevel keeps the level within 1 and TopLevel, so "level 999" answers "level
                // 260".
                SetLevel(role, words.Number(1, 1));
                SendOwn(role);
                Renew(role);
                ToOthers(role, 5, 70, () => Records.Appearance(role, true));
                return $"level {role.Level}";
            case "exp":
                GainExp(role, (ulong)words.Number(1), 0);
                return "ok";
            case "gold":
                role.Gold += (uint)words.Number(1);
                SendGold(role);
                return $"{role.Gold} gold";
            case "money":
                role.Money += (uint)words.Number(1);
                SendMoney(role);
                return $"{role.Money} money";
            case "vip":
                Enrol(role, words.Number(1));
                return "ok";
            case "stored":
                Store(role, (ulong)words.Number(1));
                return "ok";
            case "hp":
                if (role.Dead) return $"{role.Name} is dead (relive)";
                // The least is 1, so this can't bring about a death that skips Fall; "hp 0" leaves
                // 1.
                role.Hp = (ulong)Math.Clamp(words.Number(1, 1), 1, (int)role.MaxHp);
                SendHp(role);
                return "ok";
            case "duel":
                Duel(role, words.Number(1, Opponents(PlaceOf(role, Ladder())).Last()));
                return "ok";
            case "give":
                if (What((uint)words.Number(1)) is null) return $"no item has the number {words.Word(1)}";
                Give(role, (uint)words.Number(1), (uint)words.Number(2, 1));
                return "ok";
            case "things":
                return $"{role.Money} money, {role.Gold} gold\n" + string.Join('\n', role.Items.OrderBy(i => i.ThisId).Select(i => $"{i.ThisId}: {i.PropId} x{i.Count} at {i.Grid}.{i.Slot}"));
            case "job":
                // A missing number reads as 0 and is refused here too.
                if (words.Number(1) is not (>= 1 and <= 6 and var job)) return "the jobs are 1 to 6";
                TakeUp(role, job);
                // The client knows its skills by its job.
                ToArea(role.Area, 5, 70, Records.Appearance(role, true));
                SendSkills(role);
                return "ok";
            case "rage":
                Anger(role, words.Number(1, FullRage));
                return "ok";
            case "learn":
                // This also puts a skill known at a higher level back to 1, unlike Learn, which
                // leaves known skills alone.
                role.Skills[(uint)words.Number(1)] = 1;
                SendSkills(role);
                return "ok";
            case "speed":
                role.Speed = words.Number(1, 220);
                SendSpeed(role);
                return "ok";
            case "kill":
                // The first fighting monster on the map counts as the killer, or nobody if there
                // is none.
                Fall(role, role.Area?.Monsters.Find(m => m.What.Fights));
                return "ok";
            case "relive":
                Relive(role, 1);
                return "ok";
            case "map":
                // AreaOf looks the map up by its index and would throw on an unknown number, which
                // RunLine doesn't catch. Places left out read as 0,0, which Travel takes for the
                // gate.
                if (!Data.Maps.ContainsKey(words.Number(1))) return $"no map has the number {words.Word(1)}";
                Travel(role, words.Number(1), 0, words.Number(2), words.Number(3));
                return "ok";
            case "route":
                if (Named(words.Word(1)) is not { } walker) return $"nobody around is called \"{words.Word(1)}\"";
                var route = new BodyWriter().U16(walker.Walk.Count);
                foreach (var (x, y) in walker.Walk) route.U16((int)x).U16((int)y);
                role.Session?.Send(131, 21, route);
                return $"{walker.Walk.Count} places";
            case "line":
                Travel(role, role.MapId, Math.Max(0, words.Number(1, 1) - 1), role.X, role.Y);
                return "ok";
            case "mirror":
                Travel(role, role.MapId, role.Line, role.X, role.Y, words.Number(1));
                return "ok";
            case "preload":
                role.Session?.Send(5, 131, new BodyWriter().U32(words.Number(1, 101)));
                return "ok";
            case "spawn" or "boss":
                var id = words[0] == "boss" ? 2010u : (uint)words.Number(1);
                if (!Data.Npcs.TryGetValue(id, out var kind)) return $"nobody has the number {id}";
                // A boss is one monster of kind 2010. "spawn 2010 3 40 50" puts all three at
                // 40,50; without both numbers each gets a place of its own, from x less 0 to 3 and
                // y less 2 to 4.
                for (var i = 0; i < (words[0] == "boss" ? 1 : words.Number(2, 1)); i++)
                {
                    // The usual camera looks to the south-west.
                    var (x, y) = words.Length > 4 ? (words.Number(3), words.Number(4))
                        : role.Area!.Ground.Near(role.X - random.Next(4), role.Y - random.Next(2, 5));
                    AddMonster(role.Area!, kind, x, y, 180, true);
                }
                return "ok";
            case "robot":
                Join(role, words.Word(1));
                return "ok";
            case "hunt":
                for (var i = words.Number(1, 5); i > 0; i--) Join(role, "Hunter" + robots.Count).Hunts = true;
                return "ok";
            case "state":
                // Any second word but "del" sets the state: "state add 145" hands over a brick
                // without the Mason, "state del 145" takes it away.
                SetState(role, words.Number(2), words.Word(1) != "del", (uint)words.Number(3), 0);
                return "ok";
            case "buff":
                AddBuff(role, (uint)words.Number(1, 1), 30);
                return "ok";
            case "taunt":
                role.Session?.Send(13, 46, new BodyWriter().U8(0).U64(role.Area!.Monsters[0].Id).U64((ulong)words.Number(1, 5000)));
                return "ok";
            case "task":
                if (!Data.Tasks.TryGetValue((uint)words.Number(1), out var task)) return $"no task has the number {words.Word(1)}";
                StartAt(role, task);
                return "ok";
            case "expel":
                if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } member) return $"{role.Name} has no guild";
                Remove(guild, member);
                return "ok";
            case "rounds":
                SkipRounds(role, words.Number(1));
                return $"{role.Daily.Done} daily tasks are done";
            case "drop":
                Lay(role, (uint)words.Number(1, 1001), 1, Lies, true);
                return "ok";
            case "say":
                if (role.Area!.Monsters.Find(m => m.What.Id == words.Number(1)) is not { } speaker)
                    return $"nobody with the number {words.Word(1)} is on this map (say 1001 Fresh bread)";
                ToArea(role.Area, 5, 99, Speech(speaker, string.Join(' ', words.Skip(2))));
                return "ok";
            default:
                return null;
        }
    }

    /// <summary>
    /// Makes a robot of the role's level near it, starting from an offset of -8 to 3 on each axis.
    /// Jobs go round from 1 to 4 by the number of robots: with 5 there, 1 + 5 % 4 gives job 2. The
    /// robot is returned so that hunt can set Hunts on it.
    /// </summary>
    Role Join(Role role, string name)
    {
        var (x, y) = role.Area!.Ground.Near((int)role.X + random.Next(-8, 4), (int)role.Y + random.Next(-8, 4));
        var robot = AddRobot(Row.Parse($"name={name} job={1 + robots.Count % 4} level={role.Level} map={role.MapId} at={x},{y}"));
        ToOthers(robot, 5, 70, () => Records.Appearance(robot, false));
        return robot;
    }
}
