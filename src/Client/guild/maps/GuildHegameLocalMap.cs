/*
 * Shows the five resource points of the guild fight, with one mark each that tells whether the
 * crystal is free, the own guild's or another's. The positions, npc ids and owners come from the
 * guildActiveManager script. Show and the UpdateGuildActiveSource event both call
 * updateSourceIcon, which clones the missing marks once and then redraws all of them. The base
 * class must have run Init first, since the marks need its template and its scale.
 */
namespace Client;

/// <summary>The map of the guilds' fight for resources: who owns which crystal.</summary>
public sealed class GuildHegameLocalMap : EventLocalMap
{
    /// <summary>
    /// A dot at every third waypoint is enough on this map; Points is also the highest index asked
    /// of the script, which counts from 1.
    /// </summary>
    const int Points = 5, EveryWaypoint = 3;

    static readonly ScriptManager scripts = new("guildActiveManager");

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
        // Without waypoints the way is a straight line to the target. 100 pixels at a spacing of
        // 15 make a count of 6.67, and so 7 dots, the first at the player. A default target means
        // there is none.
        if (way.Count == 0 && target != default) drawPathsPoint(Self.getPos(), target, PixelsBetween(Self.getPos(), target) / PathPointSpace);
    }

    bool updateSourceIcon()
    {
        if (!elementIcon.Alive()) return true;
        // Starts behind the marks that exist, so later calls clone nothing.
        for (var i = elementIconList.Count + 1; i <= Points; i++)
        {
            var mark = (RectNode)Objects.Clone(elementIcon.Owner, elementIcon.Parent).Transform;
            // A map may have fewer of them.
            if (scripts.Call("getResourcePosByIndex", i) is [{ } x, { } y, ..])
            {
                mark.Owner.Active = true;
                mark.AnchoredPosition = gridPtToPixelPt(new(ToNumber(x), ToNumber(y)));
            }
            // Added even without a position: list place i must stand for point i + 1. Such a mark
            // stays hidden, as its template is.
            elementIconList.Add(mark);
        }
        for (var i = 0; i < elementIconList.Count; i++) Draw(elementIconList[i], i + 1);
        return true;
    }

    void Draw(RectNode mark, int index)
    {
        var npc = GameTblManager.getInstance().getNpcBaseCfgData((uint)scripts.Int("getResourceNpcIdByIndex", index));
        var owner = (ulong)(scripts.Number("getResourceVoByIndex", index) ?? 0);
        // Zero is tested first, so that a player with guild id 0 doesn't see free crystals as the
        // own guild's. A missing answer from the script counts as 0 too.
        var (text, crystal) = owner == 0 ? (GuildTexts.FreeCrystal, 2) : owner == Self.dwGuildID ? (GuildTexts.OurCrystal, 3) : (GuildTexts.TheirCrystal, 1);
        mark.Part<Text>("Text")?.Value = text + npc?.name;
        UIResManager.getInstance().changeImgSourceSprite(mark.GetComponent<Image>(), $"UITexture/ui_guildCraft/crystal{crystal}.png", false);
    }

    /// <summary>
    /// Converts to text and back with the invariant culture, so a decimal comma in the user's
    /// settings can't spoil it. What isn't a number becomes 0.
    /// </summary>
    static float ToNumber(object value) =>
        float.TryParse(Convert.ToString(value, System.Globalization.CultureInfo.InvariantCulture), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;
}
