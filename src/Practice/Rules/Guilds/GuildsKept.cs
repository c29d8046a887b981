namespace Practice;

/// <summary>The guilds that are there from the start, and those that players have made of them.</summary>
public sealed partial class PracticeServer
{
    void LoadGuilds()
    {
        foreach (var row in Data.Guilds.Where(g => g.Has("name") && guilds.All(known => known.Name != g["name"]))) guilds.Add(GuildFrom(row));
        // Whoever has asked is forgotten with the role.
        foreach (var guild in guilds) guild.Requests.RemoveAll(request => RoleWith(request.Id)?.Name != request.Name);
        // Robots are new with each start, and so are their numbers.
        foreach (var guild in guilds)
            foreach (var member in guild.Members)
                if (robots.Find(r => r.Name == member.Name) is { } robot)
                {
                    member.Id = robot.Id;
                    Belong(robot, guild, member.Office);
                }
        foreach (var role in accounts.Values.SelectMany(account => account.Roles))
        {
            var guild = guilds.Find(g => g.Member(role.Id) is not null);
            var member = guild?.Member(role.Id);
            // A world that was killed has saved its guilds an instant after the roles, or before.
            if (role.GuildId != (guild?.Id ?? 0)) Belong(role, guild, member?.Office ?? 0);
            // It may have ended while he played.
            if (member is { Online: true }) (member.Online, member.LeftAt) = (false, Clock.Seconds);
        }
    }

    Guild GuildFrom(Row row)
    {
        var id = NextGuild;
        var guild = new Guild
        {
            Id = id, Name = row["name"], Level = row.Int("level", 1), Money = 2500, Alliance = row.Int("alliance"), Group = row.Int("group"),
            Notice = row["notice"].Replace("\\n", "\n"), TakesAtOnce = row.Has("take"), NeedsLevel = row.Int("take"), NeedsPower = (uint)row.Int("power"),
        };
        for (var i = 0; i < Math.Min(row.Int("members", 1), MostMembers(guild)); i++)
        {
            var level = Math.Max(5, 70 - (int)id * 2 - i * 3);
            guild.Members.Add(new GuildMember
            {
                Id = id << 16 | (uint)i, Name = i == 0 ? row["master"] : MemberName((int)id * 16 + i), Level = level, Job = 1 + (row.Int("job", 1) - 1 + i) % 4,
                Office = i switch { 0 => 4, < 3 => 3, < 5 => 2, < 8 => 1, _ => 0 }, Online = i % 3 != 2, LeftAt = i % 3 == 2 ? Clock.Seconds - (uint)(i * i * 3600) : 0,
                Power = (ulong)(level * 55), Contribution = (uint)(level * 7), InWeek = (uint)level, Week = Clock.Week, Vip = i % 5 == 1 ? 2 : 0,
            });
        }
        foreach (var item in Data.Guilds.Where(r => r.Has("store"))) Store(guild, new Item { PropId = (uint)item.Number("store") });
        return guild;
    }

    static string MemberName(int number)
    {
        string[] first = ["Al", "Bre", "Cas", "Dun", "El", "Far", "Gri", "Hol", "In", "Jas", "Kel", "Lor", "Mar", "Nor", "Os", "Pel"];
        string[] last = ["a", "den", "ec", "fin", "gar", "ho", "is", "ko", "la", "mir", "na", "ow", "ric", "sa", "tan", "us"];
        var (a, b, c) = (first[number % 16], last[number / 16 % 16], number / 256);
        return a + b + (c == 0 ? "" : last[c % 16]);
    }
}
