/*
 * Shows the guild ranking in a window; GuildRanking asks for the pages and draws the cells, and
 * each UPDATE_GUILD_LIST event goes to its Take, which redraws the list.
 */
namespace Client;

/// <summary>The ranking of all guilds, to look at.</summary>
public sealed class GuildViewList : UIControllerBase
{
    /// <summary>
    /// Has no list until Init replaces it, so redraws before that do nothing.
    /// </summary>
    GuildRanking ranking = new(null);

    public override void Init()
    {
        base.Init();
        ranking = new(this.Part<ScrollList>("guildList"));
        ranking.List?.onItemRender = (index, cell) => ranking.Draw(index, cell);
        registerBtnClick("CloseButton", _ => Close());
        ranking.Begin();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_GUILD_LIST, updateGuildList);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        ranking.List?.UpdateAllChild();
    }

    bool updateGuildList(string eventName, object? page)
    {
        ranking.Take(page);
        return true;
    }
}
