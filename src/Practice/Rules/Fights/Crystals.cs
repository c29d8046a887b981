namespace Practice;

/// <summary>While the field is watched, a guild takes each crystal at which it stands alone. At the end the one that holds most of them is named.</summary>
public sealed partial class PracticeServer
{
    const uint Crystal = 5004;
    const int Crystals = 5;
    const double CrystalReach = 6, TakesHold = 5;

    readonly ulong[] holders = new ulong[Crystals];
    /// <summary>Who stands at each of them, and since when.</summary>
    readonly (ulong Guild, double Since)[] claims = new (ulong, double)[Crystals];
    bool isWatched;

    /// <summary>The hour of the activity "Field watch", as players read it.</summary>
    bool HasWatch => Clock.Shown is { Hour: 20, DayOfWeek: DayOfWeek.Monday or DayOfWeek.Wednesday or DayOfWeek.Friday };

    void WatchField(double now)
    {
        if (HasWatch != isWatched)
        {
            isWatched = HasWatch;
            if (isWatched) Array.Clear(holders);
            else NameWinner();
            TellHolders();
        }
        if (!isWatched) return;
        // Guilds fight on all lines of the field for the same crystals.
        var fields = areas.Values.Where(area => area.Pk).ToList();
        if (fields.Count == 0) return;
        var crystals = fields[0].Monsters.Where(monster => monster.What.Id == Crystal).ToList();
        for (var i = 0; i < crystals.Count; i++)
        {
            var there = fields.SelectMany(field => field.Roles).Where(role => !role.Dead && role.GuildId != 0 && role.Distance(crystals[i].X, crystals[i].Y) <= CrystalReach)
                .Select(role => role.GuildId).Distinct().ToList();
            var guild = there.Count == 1 ? there[0] : 0;
            if (claims[i].Guild != guild) claims[i] = (guild, now);
            if (guild == 0 || guild == holders[i] || now - claims[i].Since < TakesHold) continue;
            holders[i] = guild;
            TellHolders();
            foreach (var role in fields.SelectMany(field => field.Roles)) Tell(role, $"{NameOfGuild(guild)} has taken a crystal.");
        }
    }

    string NameOfGuild(ulong id) => Unmarked(guilds.Find(guild => guild.Id == id)?.Name ?? "Nobody");

    void NameWinner()
    {
        var held = holders.Where(guild => guild != 0).CountBy(guild => guild).ToList();
        var most = held.Select(guild => guild.Value).DefaultIfEmpty().Max();
        TellAll(most == 0 ? "The field watch is over. Nobody holds a crystal."
            : $"The field watch is over. {string.Join(" and ", held.Where(guild => guild.Value == most).Select(guild => NameOfGuild(guild.Key)))} held most of the crystals: {most}.");
    }

    void TellHolders()
    {
        foreach (var role in areas.Values.Where(area => area.Pk).SelectMany(area => area.Roles)) SendHolders(role);
    }

    void SendHolders(Role role)
    {
        var body = new BodyWriter();
        foreach (var guild in holders) body.U64(guild);
        role.Session?.Send(38, 85, body);
    }
}
