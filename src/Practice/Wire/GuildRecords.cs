namespace Practice;

/// <summary>What the commands about guilds carry.</summary>
public static class GuildRecords
{
    public const int PageSize = 10;

    public static BodyWriter Base(Guild guild, Look master, int most, int place) =>
        new BodyWriter().U64(guild.Master?.Id ?? 0).Fix(guild.Name, 33).Fix(guild.Master?.Name ?? "", 33).Look(master, true)
            .U16(guild.Master?.Job ?? 1).U8(0).U16(guild.Level).U32(guild.Money).U16(guild.Members.Count).U16(most).Fix(guild.Notice, 512)
            .U16(place).U64(guild.Power).Zeros(3 * 4).U8(0).U8(guild.TakesAtOnce ? 1 : 0).U16(guild.NeedsLevel).U32(guild.NeedsPower)
            .U16(guild.Notices).U8(0).U8(guild.Group);

    public static BodyWriter Member(this BodyWriter w, GuildMember m, uint week) => w.U64(m.Id).Fix(m.Name, 33).U16(m.Level).U8(m.Online ? 1 : 0).U8(m.Job)
        .U16(0).U8(m.Job % 2).U8(m.Vip).U32(m.Contribution).U8(m.Office).U8(0).U64(m.Power).U32(m.LeftAt).U32(0).U32(0).U32(m.In(week)).U32(0);

    public static BodyWriter Page(IReadOnlyList<Guild> ranking, int page, Guild? own, Func<Guild, bool> asked, Func<Guild, int> most)
    {
        var shown = ranking.Skip((page - 1) * PageSize).Take(PageSize).ToList();
        var w = new BodyWriter().U8(0).U16(page).U16((ranking.Count + PageSize - 1) / PageSize).U32(shown.Count);
        foreach (var guild in shown)
            w.Fix(guild.Name, 33).Fix(guild.Master?.Name ?? "", 33).U32(0).U16(guild.Level).U16(guild.Members.Count).U16((int)guild.Id).U8(guild.Alliance)
                .U16(guild != own && asked(guild) ? 1 : 0).U64(guild.Power).U8(guild.Master?.Vip ?? 0).U32(guild.NeedsPower).U16(guild.NeedsLevel)
                .U16(most(guild)).U8(0).U8(guild.Group).Fix(guild.Notice, 512);
        return w;
    }

    public static BodyWriter Requests(Guild guild)
    {
        var w = new BodyWriter().U16(guild.Requests.Count);
        foreach (var r in guild.Requests) w.U64(r.Id).Fix(r.Name, 33).U16(r.Level).U32(r.Vip).U16(r.Job).U32(0).U64(r.Power).U32(0);
        return w;
    }

    public static BodyWriter Store(Guild guild, int tail, uint now)
    {
        var w = new BodyWriter().U8(1).U16(guild.Store.Count);
        foreach (var item in guild.Store) w.U32(item.Slot).Item(item, "", tail).U32(now);
        return w;
    }

    public static BodyWriter Deeds(Guild guild, int tail)
    {
        var w = new BodyWriter().U8(1).U8(guild.Deeds.Count);
        foreach (var deed in guild.Deeds)
            w.U8(deed.What).U64(deed.Who).Fix(deed.Name, 33).Item(deed.Item, "", tail).U32(deed.Points).U32(deed.At);
        return w;
    }
}
