/*
 * Keeps the member list in step with the server's news and clears up when the player leaves the
 * guild. updateMemberInfo finds the listed member by name, applies the change and, where online
 * state, power or membership of the list has changed, sorts again. The player is also recognised
 * by name, and a dismissal of the player goes through LeaveGuild.
 */
namespace Client;

// Who belongs to the guild.
public sealed partial class GuildManager
{
    public GuildMemberVo? getMemberVo(string name) => memberList.Find(member => member.memberName == name);

    [LuaHidden]
    public void updateMemberInfo(int byType, GuildMemberVo? news)
    {
        if (news == null) return;
        // From here on member is the listed record, or null, and news is the one just received;
        // most cases copy single values from the second to the first.
        var member = getMemberVo(news.memberName);
        switch ((GuildMemberStatus)byType)
        {
            // For an unlisted member the guard fails and the default case returns, without a sort.
            case GuildMemberStatus.GUILD_MEMBER_STATUS_ONLINE when member != null:
                member.byOnline = 1;
                break;
            case GuildMemberStatus.GUILD_MEMBER_STATUS_OFFLINE when member != null:
                (member.byOnline, member.lastOfflineTime) = (0, TimeUtils.GetTimeStamp());
                break;
            case GuildMemberStatus.GUILD_MEMBER_STATUS_FIRE:
                // Runs before the count is lowered: for the player it sets guildBaseInfo to null,
                // so the next line then leaves the count alone.
                if (IsMe(news)) LeaveGuild();
                if (member != null && memberList.Remove(member) && guildBaseInfo is { userNum: > 0 } smaller) smaller.userNum--;
                return;
            case GuildMemberStatus.GUILD_MEMBER_STATUS_NEWMEMBER:
                // Set here so that the newcomer sorts among those online, whatever the message
                // carried.
                news.byOnline = 1;
                // Who is told of twice counts once.
                if (member != null) memberList.Remove(member);
                else if (!IsMe(news) && guildBaseInfo is { } larger) larger.userNum++;
                // The new record takes the place of an older one, so references to the old one no
                // longer follow the list.
                memberList.Add(news);
                break;
            case GuildMemberStatus.GUILD_MEMBER_STATUS_ALIASCHANGE:
                if (member != null) member.rank = news.rank;
                if (IsMe(news)) UIManager.getInstance().ShowHintMsg(string.Format(GuildTexts.YourNewOffice, OfficeName(news.rank)), "F4F1E6FF");
                return;
            case GuildMemberStatus.GUILD_MEMBER_STATUS_UPDATEPOWER when member != null:
                member.equipValue = news.equipValue;
                break;
            default: return;
        }
        // Online state, time of leaving and power are sort keys. Of two members offline since 400
        // and 500, the second comes first, as -500 is less than -400.
        sortMemberList();
    }

    static bool IsMe(GuildMemberVo member) => member.memberName == Own?.name;

    [LuaHidden]
    public void LeaveGuild()
    {
        const int guildFrame = 7;
        // Lets a second call pass without closing windows or sending QUIT_GUILD again.
        if (guildBaseInfo == null) return;
        guildBaseInfo = null;
        var ui = UIManager.getInstance();
        if (ui.isFrameElementOpen(guildFrame))
        {
            ui.Show(UINameDict.GuildList);
            ui.HideMainFrame();
        }
        ui.Close(UINameDict.RedBag);
        EventManager.getInstance().Send(GuildEvent.QUIT_GUILD);
    }

    /// <summary>Who is there first, then who left last; among equals office and power decide.</summary>
    public void sortMemberList() => memberList.Sort((a, b) => Rank(a).CompareTo(Rank(b)));

    // The smallest comes first.
    static (int, long, int, ulong, ulong) Rank(GuildMemberVo member) =>
        (member.byOnline == 1 ? -256 : -member.byOnline, member.byOnline == 0 ? -member.lastOfflineTime : 0, -member.rank,
            ulong.MaxValue - member.equipValue, member.tempID);
}

/// <summary>What has become of a member.</summary>
public enum GuildMemberStatus
{
    /// <summary>
    /// updateMemberInfo casts a plain number to this type, so the order, from 0 to 5, carries the
    /// meaning; a new value belongs at the end.
    /// </summary>
    GUILD_MEMBER_STATUS_ONLINE, GUILD_MEMBER_STATUS_OFFLINE, GUILD_MEMBER_STATUS_FIRE, GUILD_MEMBER_STATUS_NEWMEMBER,
    GUILD_MEMBER_STATUS_ALIASCHANGE, GUILD_MEMBER_STATUS_UPDATEPOWER,
}
