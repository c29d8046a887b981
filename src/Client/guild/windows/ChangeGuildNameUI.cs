/*
 * Fits the shared rename window to guilds by supplying its rules, its empty-name text and its
 * request. Show adds the price for the guild master and closes the window for anybody else.
 */
namespace Client;

/// <summary>Gives the own guild a new name.</summary>
public sealed class ChangeGuildNameUI : RenameWindow
{
    private protected override RenameVo Rules => DataManager.getInstance().guildRenameCfg;
    private protected override string NothingTyped => GuildTexts.EnterName;
    private protected override BaseRequest Request(string name) => new rqChangeGuildNameCmd { guildName = name };

    public override void Show(object? data)
    {
        base.Show(data);
        if (GuildManager.getInstance().isGuildMaster()) this.Part<Text>("cost/priceText")?.Value = Rules.sellPrice.ToString();
        else Close();
    }
}
