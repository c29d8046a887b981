namespace Client;

/// <summary>The map of the guilds' fight for resources: who owns which crystal.</summary>
public sealed class GuildHegameLocalMap : EventLocalMap
{
    const string Scripts = "guildActiveManager";
    const int Points = 5, EveryWaypoint = 3;
    const int Free = 3953, Ours = 3954, Theirs = 3955;

    readonly List<RectNode> elementIconList = [];

    protected override float PathPointSpace => 15;

    protected override void ShowMap(MapCfgVo row, Image picture)
    {
        var pictures = UIResManager.getInstance();
        pictures.changeImgSourceSprite(picture, "UITexture/BigMap/" + row.xmlfile, true);
        TakeScale(picture);
        if (this.Part<Image>("mapIcon") is { } icon) pictures.changeImgSourceSprite(icon, $"UITexture/BigMap/{row.mapIcon}.png", false);
        this.Part<Text>("mapIcon/Text")?.Value = row.getShowTypeStr();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen("UpdateGuildActiveSource", (_, _) => updateSourceIcon());
    }

    public override void Show(object? data) => updateSourceIcon();

    protected override void DrawPath(List<Vector3> way, Vector3 target)
    {
        for (var i = 0; i < way.Count; i++)
            if (i % EveryWaypoint == 0 || i == way.Count - 1) drawPathsPoint(way[i]);
        if (way.Count == 0 && target != default) drawPathsPoint(Self.getPos(), target, PixelsBetween(Self.getPos(), target) / PathPointSpace);
    }

    bool updateSourceIcon()
    {
        if (!elementIcon.Alive()) return true;
        for (var i = elementIconList.Count + 1; i <= Points; i++)
        {
            var mark = (RectNode)Objects.Clone(elementIcon.Owner, elementIcon.Parent).Transform;
            mark.Owner.Active = true;
            if (Ask("getResourcePosByIndex", i) is [{ } x, { } y, ..])
                mark.AnchoredPosition = gridPtToPixelPt(new(ToNumber(x), ToNumber(y)));
            elementIconList.Add(mark);
        }
        for (var i = 0; i < elementIconList.Count; i++) Draw(elementIconList[i], i + 1);
        return true;
    }

    void Draw(RectNode mark, int index)
    {
        var npc = Ask("getResourceNpcIdByIndex", index) is [{ } id, ..] ? GameTblManager.getInstance().getNpcBaseCfgData((uint)ToNumber(id)) : null;
        ulong.TryParse(Ask("getResourceVoByIndex", index) is [{ } guild, ..] ? guild.ToString() : "", out var owner);
        var (text, crystal) = owner == 0 ? (Free, 2) : owner == Self.dwGuildID ? (Ours, 3) : (Theirs, 1);
        mark.Part<Text>("Text")?.Value = PrefabTextDatabase.getText(text) + npc?.name;
        UIResManager.getInstance().changeImgSourceSprite(mark.GetComponent<Image>(), $"UITexture/ui_guildCraft/crystal{crystal}.png", false);
    }

    static object?[]? Ask(string function, int index) => DataManager.getInstance().CallLuaDataManagerFunction(Scripts, function, (object)index);

    static float ToNumber(object value) =>
        float.TryParse(Convert.ToString(value, System.Globalization.CultureInfo.InvariantCulture), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;
}
