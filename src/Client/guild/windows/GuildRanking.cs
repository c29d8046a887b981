namespace Client;

/// <summary>The ranking of guilds in a list of a window: ten on a page, each page asked for when the one before it comes into view.</summary>
sealed class GuildRanking(ScrollList? list)
{
    const int PageSize = 10, AsksAhead = 2;

    readonly HashSet<int> rqPageDict = [];

    static GuildManager Guilds => GuildManager.getInstance();

    public ScrollList? List => list.OrNull();

    public void Begin()
    {
        Guilds.requestGuildList(1);
        Guilds.requestGuildList(2);
    }

    public static int Count => Guilds.guildListDict.Values.Sum(page => page.Count);

    public void Take(object? page)
    {
        if (page is ushort number) rqPageDict.Add(number);
        List?.SetChildCount(Count, false);
        List?.UpdateAllChild();
    }

    /// <summary>The guild of an entry; null while its page is on the way, or when the list has become shorter.</summary>
    public GuildSortInfoVo? At(int index)
    {
        var (page, place) = (index / PageSize + 1, index % PageSize);
        var last = Guilds.guildListInfo?.totalPage ?? 0;
        if (!Guilds.guildListDict.TryGetValue(page, out var guilds))
        {
            if (page - 1 < last) Ask(page);
            return null;
        }
        if (place >= guilds.Count) return null;
        if (place == AsksAhead && page < last) Ask(page + 1);
        return guilds[place];
    }

    void Ask(int page)
    {
        if (rqPageDict.Add(page)) Guilds.requestGuildList((ushort)page);
    }

    /// <summary>Shows an entry in a cell, or hides the cell.</summary>
    public GuildListItemRender? Draw(int index, Transform cell, Action<GuildListItemRender>? prepare = null)
    {
        var guild = At(index);
        cell.Owner.Active = guild != null;
        if (guild == null || cell.GetComponent<GuildListItemRender>() is not { } render) return null;
        prepare?.Invoke(render);
        render.SetData(index + 1, guild, null);
        return render;
    }
}
