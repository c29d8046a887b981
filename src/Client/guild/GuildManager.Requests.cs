namespace Client;

// What the guild's server is asked for.
public sealed partial class GuildManager
{
    const float InvitationSeconds = 10;
    const byte Invite = 0;

    /// <summary>Until when nobody is invited again.</summary>
    public Dictionary<string, float>? invitedUserTimeDict;

    public void requestGuildList(ushort page) => new rqGuildSortListCmd { page = page }.SendCmd();

    public void sendGuildRequestList() => new rqGuildRequestListCmd().SendCmd();

    public void requestMemberList()
    {
        if (Own is { dwGuildID: not 0 }) new rqGuildMemberListUserCmd().SendCmd();
    }

    /// <summary>0 asks whether today's award is taken, 1 takes it.</summary>
    public void sendDailyAwardCmd(byte opt) => new rqGetGuildDailyAward { opt = opt }.SendCmd();

    public void sendExchangeGuildShopItem(uint itemId, uint num) =>
        new reTreasureShopBuyRqst { type = (byte)TreausureShopType.Guild_Shop, itemId = itemId, num = num }.SendCmd();

    /// <summary>0 invites; 1 and 2 accept and refuse an invitation.</summary>
    public void handleGuildInvite(string userName, ulong userId, string guildName, byte opt)
    {
        if (opt == Invite)
        {
            invitedUserTimeDict ??= [];
            if (invitedUserTimeDict.TryGetValue(userName, out var until) && until > GameTime.Now)
            {
                Refuse(GuildTexts.JustInvited);
                return;
            }
            invitedUserTimeDict[userName] = GameTime.Now + InvitationSeconds;
        }
        new rqAddMemberToGuildCmd { userName = userName, userId = userId, guildName = guildName, optType = opt }.SendCmd();
    }

    /// <summary>A hint in red.</summary>
    [LuaHidden] public static void Refuse(string reason) => UIManager.getInstance().ShowHintMsg(reason);
}
