namespace Practice;

/// <summary>What players do with each other: looking closely, and walking in a team.</summary>
public sealed partial class PracticeServer
{
    const int MostInTeam = 5;
    const string NotHere = "That player isn't here now";

    readonly List<List<Role>> teams = [];
    uint lastTeam;
    // Who has asked whom; an answer without a question counts for nothing.
    readonly HashSet<(Role From, Role To)> invitations = [];

    bool HandleCompany(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "3/6":
                if (Present(body.Fix(33)) is { } watched) role.Session?.Send(3, 7, new BodyWriter().Watched(watched, NumbersOf(watched), PowerOf(watched), Data.ItemTail));
                return true;
            case "17/1":
                Invite(role, Present(body.Fix(33)));
                return true;
            case "17/3":
                var from = Present(body.Fix(33));
                var known = from is not null && invitations.Remove((from, role));
                if (body.U8() == 0)
                {
                    if (known) LetKnow(from!, $"{Unmarked(role.Name)} doesn't join your team now");
                }
                else if (!IsRefused(role, !known ? InvitationIsOver : NoCompany(from!, role))) Join(from!, role);
                return true;
            case "17/5":
                LeaveTeam(role);
                return true;
            default:
                return HandleRides(role, frame, body) || HandleDuels(role, frame, body) || HandleBricks(role, frame) || HandleFishing(role, frame);
        }
    }

    Role? Present(string name) => Named(name) is { Area: not null } role ? role : null;

    List<Role>? TeamOf(Role role) => teams.Find(t => t.Contains(role));

    void Invite(Role role, Role? other)
    {
        var reason = other is null ? NotHere : other == role ? "You walk with yourself already"
            : TeamOf(other) is not null ? "That player walks with somebody already" : TeamOf(role)?.Count >= MostInTeam ? "Your team is full" : null;
        if (other is null || reason is not null)
        {
            Refuse(role, reason!);
            return;
        }
        if (other.Session is null)
        {
            // Robots like company.
            Join(role, other);
            return;
        }
        invitations.Add((role, other));
        other.Session.Send(17, 2, new BodyWriter().Fix(role.Name, 33));
    }

    /// <summary>What has come between an invitation and its answer.</summary>
    string? NoCompany(Role leader, Role other) =>
        TeamOf(other) is not null ? "You walk with somebody already" : TeamOf(leader)?.Count >= MostInTeam ? "This team is full by now" : null;

    void Join(Role leader, Role other)
    {
        if (TeamOf(leader) is not { } team)
        {
            teams.Add(team = [leader]);
            ShowTeam(leader, ++lastTeam);
        }
        team.Add(other);
        ShowTeam(other, leader.Team);
        TellTeam(team, team);
        // Whoever has company is asked no longer, and whoever still waits for the answer hears why.
        foreach (var (from, to) in invitations)
            if (team.Contains(to) && !team.Contains(from)) LetKnow(from, $"{Unmarked(to.Name)} walks with somebody else now");
        invitations.RemoveWhere(i => team.Contains(i.To));
    }

    /// <summary>So long others wait for whoever has lost the connection.</summary>
    const double Patience = 30;

    bool StaysAway(Role role) => role.Session is null && Clock.Running - role.GoneAt >= Patience;

    /// <summary>Whoever lacks the line for a moment takes part in what happens on his map, too.</summary>
    bool TakesPart(Role role, Area area) => role.Area == area
        || role.Session is null && (role.MapId, role.Line) == (area.Id, area.Line) && !StaysAway(role);

    /// <summary>Nobody can accept them any more, so nobody is asked any longer.</summary>
    void Withdraw(Role role)
    {
        foreach (var (from, to) in invitations)
            if (from == role) to.Session?.Send(17, 6, new BodyWriter().Fix(role.Name, 33));
        invitations.RemoveWhere(i => i.From == role || i.To == role);
    }

    void LeaveTeamLater(Role role)
    {
        Withdraw(role);
        At(Patience, () =>
        {
            if (StaysAway(role)) LeaveTeam(role);
        });
    }

    void LeaveTeam(Role role)
    {
        Withdraw(role);
        if (TeamOf(role) is not { } team) return;
        team.Remove(role);
        ShowTeam(role, 0);
        TellTeam([role], []);
        // Robots don't keep a team going.
        var goesOn = team.Count > 1 && team.Exists(r => r.Session is not null);
        if (!goesOn)
        {
            teams.Remove(team);
            foreach (var last in team) ShowTeam(last, 0);
        }
        TellTeam(team, goesOn ? team : []);
    }

    /// <summary>Everybody around sees who belongs together.</summary>
    static void ShowTeam(Role role, uint team)
    {
        role.Team = team;
        ShowNews(role);
    }

    static void TellTeam(List<Role> whom, List<Role> team)
    {
        var list = new BodyWriter().U8(team.Count);
        foreach (var member in team) list.U64(member.Id).Fix(member.Name, 33);
        foreach (var member in whom) member.Session?.Send(17, 4, list);
    }
}
