/*
 * Builds the guild's messages and sends them to its players. TellBase, TellNumbers and TellMember
 * make one body for all of them, while SendGuild and SendMembers answer a single role. TellBase
 * and TellNumbers read the guild as it is at the call, so they belong after the change that they
 * report.
 */
namespace Practice;

/// <summary>What members see of their guild.</summary>
public sealed partial class PracticeServer
{
    static void ShowNews(Role role) => ToArea(role.Area, 5, 68, Records.Renewed(role));

    void Announce(Role role, Guild guild, bool toAll, string notice)
    {
        // Pay is reached only once the three free notices are used up. If it fails, the old notice
        // stays.
        if (toAll && guild.Notices >= FreeNotices && !Pay(role, 0, NoticeCost)) return;
        guild.Notice = notice;
        var body = new BodyWriter().U8(toAll ? 1 : 0).Fix(notice, 512);
        foreach (var member in PlayersOf(guild)) member.Session?.Send(19, 10, body);
        if (!toAll) return;
        guild.Notices++;
        foreach (var member in PlayersOf(guild))
        {
            member.Session?.Send(19, 124, new BodyWriter().U16(guild.Notices));
            if (notice.Length > 0) Tell(member, $"{Unmarked(guild.Name)}: {Unmarked(notice).Replace('\n', ' ')}");
        }
    }

    void SendGuild(Role role)
    {
        if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } me) return;
        role.Session?.Send(19, 8, BaseOf(guild));
        SendPoints(role, guild, me);
    }

    BodyWriter BaseOf(Guild guild)
    {
        var master = guild.Master;
        // Without a role for the master, the look is made from the job. Jobs count from 1 and the
        // array from 0, so job 1 takes the first weapon.
        var look = RoleWith(master?.Id ?? 0)?.Look ?? new Look { Body = (uint)(master?.Job ?? 1), Hand = WeaponLooks[(master?.Job ?? 1) - 1] };
        return GuildRecords.Base(guild, look, MostMembers(guild), Ranking().IndexOf(guild) + 1);
    }

    void TellBase(Guild guild)
    {
        var body = BaseOf(guild);
        foreach (var member in PlayersOf(guild)) member.Session?.Send(19, 8, body);
    }

    void TellNumbers(Guild guild)
    {
        var body = new BodyWriter().U64(guild.Power).U32(guild.Members.Count);
        foreach (var member in PlayersOf(guild)) member.Session?.Send(19, 109, body);
    }

    void SendMembers(Role role, Guild guild)
    {
        var w = new BodyWriter().U16(guild.Members.Count);
        foreach (var member in guild.Members)
        {
            // Refreshes the stored numbers first; a member whose role isn't found is listed with
            // the last ones noted.
            if (RoleWith(member.Id) is { } known) Note(member, known);
            w.Member(member, Clock.Week);
        }
        role.Session?.Send(19, 4, w);
    }

    /// <summary>Members know each other by their names, so a new one takes a new list.</summary>
    void TellName(Role role)
    {
        foreach (var request in guilds.SelectMany(g => g.Requests).Where(r => r.Id == role.Id)) request.Name = role.Name;
        if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } renamed) return;
        renamed.Name = role.Name;
        // Goes by index because entries of the list are replaced on the way.
        for (var i = 0; i < guild.Deeds.Count; i++)
            if (guild.Deeds[i].Who == role.Id) guild.Deeds[i] = guild.Deeds[i] with { Name = role.Name };
        foreach (var member in PlayersOf(guild)) SendMembers(member, guild);
        TellBase(guild);
        TellStore(guild);
    }

    void TellMember(Guild guild, GuildMember member, int what)
    {
        var body = new BodyWriter().U8(what).Member(member, Clock.Week);
        foreach (var player in PlayersOf(guild)) player.Session?.Send(19, 7, body);
    }

    /// <summary>A member has come or gone.</summary>
    void GuildSees(Role role, bool there)
    {
        if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } member) return;
        if (there) SendGuild(role);
        if (there && member.Welcomes()) RobotsJoinIn(guild);
        // Note sets Online from the role's area, so the value given by the caller must be written
        // after it.
        Note(member, role);
        member.Online = there;
        TellMember(guild, member, there ? CameOnline : WentOffline);
    }
}
