namespace Practice;

/// <summary>While the field is watched, a guild takes each crystal at which it stands alone. At the end the one that holds most of them is named.</summary>
public sealed partial class PracticeServer
{
    const uint Crystal = 5004;
    const double CrystalReach = 6, TakesHold = 5;

    readonly Dictionary<int, ulong> holders = [];
    /// <summary>Who stands at each of them, and since when.</summary>
    readonly Dictionary<int, (ulong Guild, double Since)> claims = [];
    bool isWatched;

    /// <summary>The hour of the activity "Field watch", as players read it.</summary>
    bool HasWatch => Clock.Shown is { Hour: 20, DayOfWeek: DayOfWeek.Monday or DayOfWeek.Wednesday or DayOfWeek.Friday };

    void WatchField(double now)
    {
        if (HasWatch != isWatched)
        {
            isWatched = HasWatch;
            if (isWatched) holders.Clear();
            else NameWinner();
            TellHolders();
        }
        if (!isWatched) return;
        // Guilds fight on all lines of the field for the same crystals.
        if (areas.Values.FirstOrDefault(area => CrystalsOf(area).Any()) is not { } first) return;
        var fields = areas.Values.Where(area => area.Id == first.Id).ToList();
        var crystals = CrystalsOf(first).ToList();
        for (var i = 0; i < crystals.Count; i++)
        {
            var there = fields.SelectMany(field => field.Roles).Where(role => role is { Dead: false, Watches: false } && role.GuildId != 0 && role.Distance(crystals[i].X, crystals[i].Y) <= CrystalReach)
                .Select(role => role.GuildId).Distinct().ToList();
            var guild = there.Count == 1 ? there[0] : 0;
            if (claims.GetValueOrDefault(i).Guild != guild) claims[i] = (guild, now);
            if (guild == 0 || guild == holders.GetValueOrDefault(i) || now - claims[i].Since < TakesHold) continue;
            holders[i] = guild;
            TellHolders();
            foreach (var role in fields.SelectMany(field => field.Roles)) Tell(role, $"{NameOfGuild(guild)} has taken a crystal.");
        }
    }

    static IEnumerable<Monster> CrystalsOf(Area area) => area.Monsters.Where(monster => monster.What.Id == Crystal);

    string NameOfGuild(ulong id) => Unmarked(guilds.Find(guild => guild.Id == id)?.Name ?? "Nobody");

    void NameWinner()
    {
        var held = holders.Values.CountBy(guild => guild).ToList();
        var most = held.Select(guild => guild.Value).DefaultIfEmpty().Max();
        TellAll(most == 0 ? "The field watch is over. Nobody holds a crystal."
            : $"The field watch is over. {string.Join(" and ", held.Where(guild => guild.Value == most).Select(guild => NameOfGuild(guild.Key)))} held most of the crystals: {most}.");
    }

    void TellHolders()
    {
        foreach (var role in areas.Values.SelectMany(area => area.Roles)) SendHolders(role);
    }

    void SendHolders(Role role)
    {
        var count = CrystalsOf(role.Area!).Count();
        if (count == 0) return;
        var body = new BodyWriter();
        for (var i = 0; i < count; i++) body.U64(holders.GetValueOrDefault(i));
        role.Session?.Send(38, 85, body);
    }
}
