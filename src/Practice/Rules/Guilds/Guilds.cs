/*
 * Runs guilds from their founding until the last member leaves. HandleGuilds answers what anybody
 * may ask and hands members' requests to HandleOwnGuild, which checks their office. Found, Answer
 * and Accept bring roles in through Admit, and Remove lets them go. Membership is kept twice, as a
 * GuildMember in the guild and as fields of the Role, so both must change together. Some answers
 * run later through At, and check the state again by then.
 */
namespace Practice;

/// <summary>Guilds: finding, founding, offices and all that needs one. Who may do what is decided here, whatever a client shows.</summary>
public sealed partial class PracticeServer
{
    const int FoundingLevel = 10, NoticeLevel = 2, FreeNotices = 3, NoticeCost = 50, HighestGuildLevel = 3;
    const uint Helmet = 1107024, FoundingItem = 500, FoundingMoney = 1000, RenameCard = 3002;
    const int CameOnline = 0, WentOffline = 1, Left = 2, Joined = 3, NewOffice = 4;
    const int GuildShop = 8;
    const double AnswerSeconds = 4, RobotsWait = 15;
    const string GuildIsFull = "This guild has no room left", InvitationIsOver = "This invitation no longer holds";
    const int Alliances = 2;

    List<Guild> guilds = [];
    // Who has invited whom, with the officer who did; an answer without an invitation counts for nothing.
    readonly Dictionary<(ulong Guild, ulong Role), Role> guildInvitations = [];

    bool HandleGuilds(Role role, Frame frame, BodyReader body)
    {
        // The shop number is read only when the key fits, so other frames keep their body unread.
        if (frame.Key == "109/2" && body.U8() is var shop and (GuildShop or FeatShop))
        {
            if (shop == GuildShop) BuyForPoints(role, body.U32(), body.U32());
            else ExchangeFeat(role, body.U32(), body.U32());
            return true;
        }
        // False says that the frame isn't meant for guilds. True means handled, even if the
        // request was turned down.
        if (frame.Cmd != 19) return false;
        var guild = GuildOf(role);
        var me = guild?.Member(role.Id);
        switch (frame.Para)
        {
            case 2: Found(role, body.U8(), body.Fix(33)); return true;
            case 5:
                // Read from left to right, so the order must match the message. The third value is
                // read only to get past it.
                var (name, id, _, answer) = (body.Fix(33), body.U64(), body.Fix(33), body.U8());
                // Names change, but some players are known by nothing else.
                AnswerInvitation(role, guild, me, RoleWith(id) ?? Named(name), answer);
                return true;
            case 11:
                body.Skip(8 + 33);
                var (wanted, status) = (body.Fix(33), body.U8());
                // Status 3 takes the first guild in the ranking that is open and suits the role.
                // Otherwise the name must match exactly, and Apply answers a name that isn't
                // found.
                if (guild is null) Apply(role, status == 3 ? Open(role) : guilds.Find(g => g.Name == wanted));
                return true;
            case 21:
                // Pages count from 1, so a 0 is taken as the first.
                ShowRanking(role, guild, Math.Max(1, (int)body.Skip(1).U16()));
                return true;
        }
        // Whoever has just left may still ask for something.
        return guild is null || me is null || HandleOwnGuild(role, guild, me, frame, body);
    }

    /// <summary>
    /// A request whose condition fails falls through to the default, which still counts the numbers
    /// listed there as handled. Some conditions read from the body, so the check of the office
    /// stands before them.
    /// </summary>
    bool HandleOwnGuild(Role role, Guild guild, GuildMember me, Frame frame, BodyReader body)
    {
        switch (frame.Para)
        {
            // Only a lower office can be put out, which also keeps leaders from naming themselves
            // or their equals.
            case 6 when me.Leads() && guild.Member(body.Fix(33)) is { } fired && fired.Office < me.Office:
                Remove(guild, fired);
                if (RoleWith(fired.Id) is { } outside) LetKnow(outside, $"You have been put out of the guild {Unmarked(guild.Name)}");
                return true;
            case 9:
                Remove(guild, me);
                return true;
            case 10 when me.Leads() && guild.Level >= NoticeLevel:
                Announce(role, guild, body.U8() != 0, body.Fix(512));
                return true;
            case 12:
                if (me.Welcomes()) role.Session?.Send(19, 13, GuildRecords.Requests(guild));
                return true;
            case 14 when me.Welcomes():
                Answer(guild, body.U64(), body.Skip(33).U8() != 0, role);
                return true;
            case 23 when me.Leads():
                var (office, member) = (body.U8(), guild.Member(body.Fix(33)));
                // Both the present and the new office must lie below one's own, so nobody lifts
                // another to the same height.
                if (member is not null && member.Office < me.Office && office < me.Office) SetOffice(guild, member, office);
                return true;
            case 25 when me.Office == Offices.Master && guild.Member(body.Fix(33)) is { } heir && heir != me:
                // The old master steps down first, so that there are not two at once. TellBase
                // follows because the base data show the master.
                SetOffice(guild, me, 0);
                SetOffice(guild, heir, Offices.Master);
                TellBase(guild);
                return true;
            case 26 when me.Leads() && guild.Level < HighestGuildLevel && guild.Money >= PriceOfLevel(guild):
                // The price depends on the level, so it must be taken before the level rises.
                guild.Money -= PriceOfLevel(guild);
                guild.Level++;
                TellBase(guild);
                return true;
            case 83 when me.Leads():
                SetConditions(guild, body.U8(), body.U32(), body.U16());
                return true;
            case 107:
                SendMembers(role, guild);
                return true;
            case 120:
                // A 1 asks for the pay, anything else only for its state. It comes once a day, 500
                // for each level of the guild, so 1500 at level 3.
                if (body.U8() == 1 && role.GuildPaidOn != Today)
                {
                    role.GuildPaidOn = Today;
                    Earn(role, (ulong)guild.Level * 500, 0);
                }
                SendGuildPay(role);
                return true;
            case 143 when me.Office == Offices.Master:
                var renamed = body.Fix(33);
                // The name is checked before the card is taken, so a refused name costs nothing.
                if (!IsGuildName(renamed, guild)) RefuseGuildName(role, renamed);
                else if (!TakeKind(role, RenameCard, 1)) Refuse(role, $"That takes a {What(RenameCard)?["name"].ToLowerInvariant()}");
                else Rename(guild, renamed);
                return true;
            case 116 or 117: return HandleGuildStore(role, guild, me, frame, body);
            default:
                // Known, but not for this office.
                return frame.Para is 6 or 10 or 14 or 23 or 25 or 26 or 83 or 143;
        }
    }

    void SendGuildPay(Role role) => role.Session?.Send(19, 121, new BodyWriter().U32(role.GuildPaidOn == Today ? Clock.Seconds : 0));

    /// <summary>
    /// Null for a role without a guild, and also when no guild has the id that the role carries.
    /// </summary>
    Guild? GuildOf(Role role) => role.GuildId == 0 ? null : guilds.Find(g => g.Id == role.GuildId);

    void ShowRanking(Role role, Guild? own, int page) =>
        role.Session?.Send(19, 22, GuildRecords.Page(Ranking(), page, own, g => g.Requests.Exists(r => r.Id == role.Id), MostMembers));

    /// <summary>
    /// Equal power is settled by the lower id, which keeps pages and ranks steady between calls.
    /// </summary>
    List<Guild> Ranking() => [.. guilds.OrderByDescending(g => g.Power).ThenBy(g => g.Id)];

    int MostMembers(Guild guild) => Data.GuildLevels.GetValueOrDefault(guild.Level)?.Int("most") ?? 15;
    /// <summary>Answers take their time: the guild may have lost its last member meanwhile.</summary>
    bool HasRoom(Guild guild) => guilds.Contains(guild) && guild.Members.Count < MostMembers(guild);
    /// <summary>
    /// A level without a row gets the highest price there is, instead of being free.
    /// </summary>
    uint PriceOfLevel(Guild guild) => (uint)(Data.GuildLevels.GetValueOrDefault(guild.Level)?.Number("price") ?? uint.MaxValue);

    bool IsGuildName(string name, Guild? own = null) => name.Trim().Length <= 12 && IsName(name) && !GuildNameInUse(name, own);

    /// <summary>
    /// The exact name is refused even to the guild that bears it. Names that are alike only after
    /// Seen count for other guilds alone, so a guild may move between such forms of its own name.
    /// </summary>
    bool GuildNameInUse(string name, Guild? own) => guilds.Exists(g => g.Name == name || g != own && Seen(g.Name) == Seen(name));

    void RefuseGuildName(Role role, string name) =>
        Refuse(role, GuildNameInUse(name, GuildOf(role)) ? "Another guild has this name" : "A guild can't have this name");

    /// <summary>Any guild that takes the role at once.</summary>
    Guild? Open(Role role) => Ranking().Find(g => g.TakesAtOnce && Suits(role, g));

    bool Suits(Role role, Guild guild) => Objection(role, guild) is null;

    /// <summary>
    /// Null means that the role may join; otherwise the first objection that applies is told. An
    /// alliance of 0 on either side fits any other, so only two different ones that are both set
    /// clash.
    /// </summary>
    string? Objection(Role role, Guild guild) => !HasRoom(guild) ? GuildIsFull
        : role.Level < guild.NeedsLevel ? $"This guild takes players from level {guild.NeedsLevel} on"
        : PowerOf(role) < guild.NeedsPower ? $"This guild asks for a power of {guild.NeedsPower}. Yours is {PowerOf(role)}."
        : role.Alliance != 0 && guild.Alliance != 0 && role.Alliance != guild.Alliance ? "This guild belongs to another alliance" : null;

    /// <summary>
    /// Without guilds the highest id counts as 0, so the first guild gets 1. An id of 0 must stay
    /// free, since it marks a role without a guild.
    /// </summary>
    ulong NextGuild => guilds.Select(guild => guild.Id).DefaultIfEmpty().Max() + 1;

    void Found(Role role, int type, string name)
    {
        if (type != 0 || GuildOf(role) is not null) return;
        if (IsRefused(role, role.Level < FoundingLevel ? $"Nobody founds a guild below level {FoundingLevel}" : null)) return;
        if (!IsGuildName(name))
        {
            RefuseGuildName(role, name);
            return;
        }
        // The item is only looked for here and taken after the payment. So whoever lacks the item
        // loses no money, and whoever lacks the money keeps the item.
        if (IsRefused(role, Owned(role, FoundingItem) > 0 ? null : $"That takes a {What(FoundingItem)?["name"].ToLowerInvariant()}") || !Pay(role, FoundingMoney, 0)) return;
        TakeKind(role, FoundingItem, 1);
        var guild = new Guild { Id = NextGuild, Name = name, Alliance = role.Alliance };
        guilds.Add(guild);
        role.Session?.Send(19, 3);
        if (role.Alliance == 0)
        {
            // Picks the alliance with fewer guilds, and the first if they are equal: with 3 and 2
            // it is the second. The new guild is in the list already, but its alliance is still 0
            // and counts for neither.
            guild.Alliance = Enumerable.Range(1, Alliances).MinBy(alliance => guilds.Count(g => g.Alliance == alliance));
            role.Session?.Send(19, 142, new BodyWriter().U8(guild.Alliance));
        }
        // Admit copies the guild's alliance to the role, so it must be settled before.
        Admit(guild, role, Offices.Master);
        RobotsJoinIn(guild);
    }

    /// <summary>Robots like guilds that are led by a player: those without a guild apply, those who are in it give a helmet.</summary>
    void RobotsJoinIn(Guild guild) => At(RobotsWait, () =>
    {
        // This runs after the wait, so it goes by where the robots are then. Helmets stop once 15
        // of the 30 slots are filled, which leaves room for the players' pieces.
        foreach (var robot in robots.Where(r => r.Area is not null).ToList())
            if (robot.GuildId == 0) Apply(robot, guild);
            else if (guild.Member(robot.Id) is { } member && guild.Store.Count < StoreSlots / 2) Keep(guild, member, new() { PropId = Helmet });
        TellStore(guild);
    });

    void Apply(Role role, Guild? guild)
    {
        if (guild is null)
        {
            Refuse(role, "No guild takes you yet");
            return;
        }
        if (IsRefused(role, Objection(role, guild))) return;
        // Asking again adds no second request, though the members get the note once more.
        if (!guild.Requests.Exists(r => r.Id == role.Id))
            guild.Requests.Add(new GuildRequest { Id = role.Id, Name = role.Name, Level = role.Level, Job = role.Job, Vip = role.Vip, Power = PowerOf(role) });
        role.Session?.Send(19, 127, new BodyWriter().U64(guild.Id).Fix(guild.Name, 33));
        var note = new BodyWriter().U64(role.Id).Fix(role.Name, 33).Fix(guild.Name, 33).U8(0);
        foreach (var member in PlayersOf(guild)) member.Session?.Send(19, 11, note);
        // Robots that lead a guild think for a moment.
        if (guild.TakesAtOnce || !guild.Members.Exists(m => m.Welcomes() && RoleWith(m.Id) is { } officer && !robots.Contains(officer))) At(AnswerSeconds, () =>
        {
            // No officer is named here, so a guild that has filled up meanwhile turns the request
            // down instead of leaving it open.
            Answer(guild, role.Id, true);
            // PlayersOf goes by the role's guild id, so the lookup of the member relies on both
            // records agreeing.
            foreach (var member in PlayersOf(guild).Where(m => guild.Member(m.Id)!.Welcomes())) member.Session?.Send(19, 13, GuildRecords.Requests(guild));
        });
    }

    /// <summary>0 stands for everybody who has asked. For whom there is no room, the question stays.</summary>
    void Answer(Guild guild, ulong id, bool yes, Role? by = null)
    {
        // A copy is walked through, because requests are removed on the way, here and in Admit.
        foreach (var request in guild.Requests.Where(r => id == 0 || r.Id == id).ToList())
        {
            // With room for two and five requests, a yes to all admits two and stops here, and
            // three stay open.
            if (by is not null && yes && IsRefused(by, HasRoom(guild) ? null : "Your guild has no room left"))
            {
                by.Session?.Send(19, 13, GuildRecords.Requests(guild));
                return;
            }
            guild.Requests.Remove(request);
            // Whoever has found a guild meanwhile, or no longer exists, loses the request without
            // a word.
            if (RoleWith(request.Id) is not { GuildId: 0 } role) continue;
            if (yes && HasRoom(guild)) Admit(guild, role, 0);
            else
            {
                LetKnow(role, $"The guild {Unmarked(guild.Name)} doesn't take you");
                // The open list would still say that one has applied.
                ShowRanking(role, null, Ranking().IndexOf(guild) / GuildRecords.PageSize + 1);
            }
        }
    }

    /// <summary>
    /// Finds roles that aren't playing too, since it searches the accounts and not the sessions.
    /// Null when nobody has the id.
    /// </summary>
    Role? RoleWith(ulong id) => robots.Find(r => r.Id == id) ?? accounts.Values.SelectMany(a => a.Roles).FirstOrDefault(r => r.Id == id);

    /// <summary>
    /// Checks nothing itself: callers make sure that there is room and that the role has no guild.
    /// </summary>
    void Admit(Guild guild, Role role, int office)
    {
        foreach (var other in guilds)
        {
            // Joining ends the role's requests and invitations everywhere. Only officers of other
            // guilds are told, as the own guild sees the new member anyway.
            other.Requests.RemoveAll(r => r.Id == role.Id);
            if (guildInvitations.Remove((other.Id, role.Id), out var officer) && other != guild) LetKnow(officer, $"{Unmarked(role.Name)} has joined another guild");
        }
        var member = new GuildMember { Id = role.Id, Name = role.Name, Job = role.Job, Vip = role.Vip, Office = office };
        guild.Members.Add(member);
        Note(member, role);
        // A client greets its player with what it knows of the guild, so that comes first.
        (role.GuildId, role.Guild, role.Office, role.Alliance) = (guild.Id, guild.Name, office, guild.Alliance);
        // SendGuild finds the guild through the role's fields, so it works only once they are set.
        SendGuild(role);
        ShowNews(role);
        SendOwn(role);
        TellMember(guild, member, Joined);
        TellNumbers(guild);
        SendGuildLoop(role);
    }

    /// <summary>
    /// The time of leaving is renewed only while the role is in no area; otherwise the old one
    /// stays.
    /// </summary>
    void Note(GuildMember member, Role role) =>
        (member.Level, member.Power, member.Online, member.LeftAt) = (role.Level, PowerOf(role), role.Area is not null, role.Area is null ? Clock.Seconds : member.LeftAt);

    /// <summary>
    /// Without a guild the name and id are emptied, but the alliance stays. So a role that leaves
    /// is still refused by guilds of another alliance.
    /// </summary>
    static void Belong(Role role, Guild? guild, int office)
    {
        (role.GuildId, role.Guild, role.Office, role.Alliance) = (guild?.Id ?? 0, guild?.Name ?? "", office, guild?.Alliance ?? role.Alliance);
        ShowNews(role);
    }

    void Remove(Guild guild, GuildMember member)
    {
        // Sent before the role's guild id is cleared, so that the one who leaves gets it as well.
        TellMember(guild, member, Left);
        guild.Members.Remove(member);
        if (RoleWith(member.Id) is { } role) Belong(role, null, 0);
        TellNumbers(guild);
        if (guild.Members.Count == 0) guilds.Remove(guild);
        else if (member.Office == Offices.Master)
        {
            // Office counts before power: office 2 with a power of 100 goes before office 1 with
            // 900. Somebody is left here, so there is an heir.
            SetOffice(guild, guild.Members.MaxBy(m => (m.Office, m.Power))!, Offices.Master);
            TellBase(guild);
        }
    }

    /// <summary>
    /// Writes the office to the member and, if the role is found, to the role, which keeps its own
    /// copy.
    /// </summary>
    void SetOffice(Guild guild, GuildMember member, int office)
    {
        member.Office = office;
        if (RoleWith(member.Id) is { } role)
        {
            Belong(role, guild, office);
            // Whoever is here sees it in the news of the guild.
            if (role.Session is null) LetKnow(role, office == Offices.Master ? $"You are the master of the guild {Unmarked(guild.Name)} now" : $"You have a new office in the guild {Unmarked(guild.Name)}");
        }
        TellMember(guild, member, NewOffice);
    }

    void Rename(Guild guild, string name)
    {
        // Roles carry the guild's name themselves, so each one found is given the new name below.
        guild.Name = name;
        foreach (var member in guild.Members)
            if (RoleWith(member.Id) is { } role) Belong(role, guild, member.Office);
        TellBase(guild);
    }

    void SetConditions(Guild guild, int opt, uint power, int level)
    {
        const int on = 3, off = 4, set = 5;
        // 3 and 4 switch admission at once on and off, and 5 sets both limits together. Any other
        // value changes nothing, but the base data go out all the same.
        if (opt is on or off) guild.TakesAtOnce = opt == on;
        if (opt == set) (guild.NeedsPower, guild.NeedsLevel) = (power, level);
        TellBase(guild);
    }

    /// <summary>
    /// The answer decides who is who. With 0, role is the officer and other the one invited; with
    /// 1, role accepts what other has brought. Any other value declines.
    /// </summary>
    void AnswerInvitation(Role role, Guild? guild, GuildMember? me, Role? other, int answer)
    {
        const int invites = 0, accepts = 1;
        if (answer == invites)
        {
            if (guild is null || me?.Welcomes() != true) return;
            // The order matters: somebody absent is reported before guild and room are looked at.
            // A missing player gets a reason too, so the refusal below has a text in each case.
            var reason = other switch
            {
                null or { Area: null } => NotHere,
                { GuildId: not 0 } => "That player has a guild already",
                _ => guild.Members.Count >= MostMembers(guild) ? "Your guild has no room left" : null,
            };
            if (other is null || reason is not null)
            {
                Refuse(role, reason!);
                return;
            }
            // Kept by guild and role, so a second invitation replaces the officer instead of
            // adding an entry.
            guildInvitations[(guild.Id, other.Id)] = role;
            // Nobody sits at a role without a session, so it accepts by itself after a pause.
            if (other.Session is null) At(AnswerSeconds, () => Accept(other, guild));
            else other.Session.Send(19, 5, new BodyWriter().Fix(role.Name, 33).U64(role.Id).Fix(guild.Name, 33).U8(0));
            return;
        }
        // The guild's invitation stands, though whoever has brought it may have gone.
        if (other is null || GuildOf(other) is not { } theirs)
        {
            // Only an acceptance needs an answer; declining what is over changes nothing.
            if (answer == accepts) Refuse(role, InvitationIsOver);
            return;
        }
        // This is the guild that other belongs to now. If it has changed since, Accept refuses
        // unless the new guild has invited the role as well.
        if (answer == accepts) Accept(role, theirs);
        else if (guildInvitations.Remove((theirs.Id, role.Id))) LetKnow(other, $"{Unmarked(role.Name)} doesn't join your guild");
    }

    void Accept(Role role, Guild guild)
    {
        // The invitation is used up even when the entry is then refused, for instance because the
        // guild is full.
        var invited = guildInvitations.Remove((guild.Id, role.Id));
        // Guild and room are checked again, since both may have changed since the invitation.
        if (!IsRefused(role, role.GuildId != 0 ? "You have a guild already" : !invited ? InvitationIsOver : HasRoom(guild) ? null : GuildIsFull)) Admit(guild, role, 0);
    }

    /// <summary>
    /// Goes by the sessions, so members who aren't playing are left out. The list is a copy, so
    /// sessions may change while a caller walks through it.
    /// </summary>
    IEnumerable<Role> PlayersOf(Guild guild) => sessions.Select(s => s.Role).OfType<Role>().Where(r => r.GuildId == guild.Id).ToList();
}
