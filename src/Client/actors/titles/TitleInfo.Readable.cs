/*
 * Decides which names give way where several would overlap. Weigh makes a key to rank the plates
 * by, and FindRoom asks the shared ReadableNames for the space of the name and the rows above it.
 * A plate that gets none sets makesRoom, which RefreshTextRoot reads to hide the texts and
 * PutAwayBesideName to hide the parts beside them. placeOfName has to be up to date before
 * FindRoom.
 */
namespace Client;

// A name that lies under others isn't drawn.
public sealed partial class TitleInfo
{
    const int Chosen = 0, OfPeople = 1, Own = 2, OfPlaces = 3, OfBeasts = 4, OfThings = 5;
    /// <summary>
    /// LineHeight is in the units of the texts' width, ComesBack in seconds.
    /// </summary>
    const float LineHeight = 20, ComesBack = 0.5f;

    /// <summary>What belongs to the name. The HP bar stays, and so do the signs of tasks and fights.</summary>
    static readonly TitleShowElementType[] besideName =
        [TitleShowElementType.ModeTitle, TitleShowElementType.BadgeModeTitle, TitleShowElementType.STAR, TitleShowElementType.NAME_LEFT_ICON, TitleShowElementType.PLAT_VIP];

    bool saysName, makesRoom;
    Vector2 placeOfName;
    float lastCovered;

    /// <summary>
    /// Goes by saysName, which leaves makesRoom out: a name that gave way still counts as one and
    /// can come back.
    /// </summary>
    internal bool HasName => saysName && Says(TitleTextElementType.title);

    /// <summary>
    /// Compared from left to right, with the lower value first. Plainness is the negative Worth, so
    /// a prop worth 3 gets -3 and comes before one worth 1; other actors get 0. The id settles what
    /// is still equal.
    /// </summary>
    internal (int Kind, int Plainness, bool MadeRoom, uint Id) Importance { get; private set; }

    /// <summary>Of equals, those stay that could be read before.</summary>
    internal void Weigh() => Importance = (_gameAvatar == World.getInstance().curSelAvatar ? Chosen : avatarTitleType switch
    {
        AvatarTitleType.MAINPLAYER_TITLE => Own,
        AvatarTitleType.DROPITEM_TITLE => OfThings,
        // Whoever and whatever always stands there is known by its place.
        AvatarTitleType.FUNNPC_TITLE or AvatarTitleType.HUMANNPC_TITLE => OfPlaces,
        AvatarTitleType.NPC_TITLE or AvatarTitleType.NPC_NORMAL or AvatarTitleType.PET_TITLE => OfBeasts,
        _ => OfPeople,
    }, -(_gameAvatar as MapPropActor)?.Worth ?? 0, makesRoom, uuid);

    internal void FindRoom(ReadableNames names)
    {
        var name = ReadableNames.Line(placeOfName, new(WidthOf(TitleTextElementType.title), LineHeight));
        bool free = heightOfRows == 0 ? names.Take(name) : names.Take(name, LinesAbove());
        // A name gives way at once but comes back late. Covered at 10.0 and free at 10.3, it stays
        // away, as 0.3 < 0.5; at 10.6 it shows. The selected avatar's name doesn't wait.
        if (!free) lastCovered = GameTime.Now;
        // Whoever passes by makes nobody's name flicker.
        bool makes = !free || makesRoom && Importance.Kind != Chosen && GameTime.Now - lastCovered < ComesBack;
        if (makes == makesRoom) return;
        // Must be set before the two calls below, since RefreshTextRoot reads it.
        makesRoom = makes;
        RefreshTextRoot();
        refreshSelfPosition();
    }

    Rect LinesAbove()
    {
        float width = Math.Max(WidthOf(TitleTextElementType.guild), WidthOf(TitleTextElementType.mateName));
        if (Shown(TitleShowElementType.ModeTitle) is { } honour) width = Math.Max(width, honour.Width);
        // The centre lies half a line and half the rows above the name's. Rows of 40 are centred
        // 30 higher and reach from 10 to 50, just above the name's own -10 to 10.
        return ReadableNames.Line(placeOfName + new Vector2(0, (LineHeight + heightOfRows) / 2), new(width, heightOfRows));
    }

    float WidthOf(TitleTextElementType kind) => Says(kind) ? TextOf(kind)!.PreferredWidth : 0;

    /// <summary>
    /// The place is measured from the middle of the line: a name 60 wide is hit less than 30 to
    /// either side and less than 10 up or down. A hidden root is never hit.
    /// </summary>
    internal bool IsNameAt(Vector2 place) => Shown(TitleShowElementType.Root) != null && TextOf(TitleTextElementType.title) is { Transform: RectNode line } name
        && RectNode.ScreenToLocal(line, place, UIManager.getInstance().GetParentCanvas((int)UICanvasType.SceneCanvas)?.ShownBy, out var at)
        && Math.Abs(at.X) < name.PreferredWidth / 2 && Math.Abs(at.Y) < LineHeight / 2;

    void PutAwayBesideName()
    {
        if (!makesRoom) return;
        foreach (var kind in besideName)
            if (Shown(kind) is { } part) Util.SetRenderActive(part, false);
    }
}
