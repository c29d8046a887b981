/*
 * Finds the plate's point on the canvas and arranges its parts around it. UpdatePosition projects
 * the avatar's head, hides the plate behind the camera, steadies the point and passes it to
 * setPosition, which stacks the rows, keeps a model title on the screen and then places the rest.
 * isNeedShow and isNeedUpdate answer whether that work is worthwhile. currentPosition keeps the
 * last projected point, so refreshSelfPosition can arrange the parts again without projecting, and
 * heightOfRows tells a passenger's plate how high the driver's reaches.
 */
namespace Client;

// Where the plate stands on the canvas, and where its parts stand around that point.
public sealed partial class TitleInfo
{
    /// <summary>
    /// Steady is the shift on the canvas below which the old point is kept; the others are
    /// distances between parts.
    /// </summary>
    const float RowStep = 20, StarStep = 25, BelongAbove = 40, BubbleAbove = 30, Steady = 0.05f;
    const int ShortName = 7;
    static readonly Vector3 firstRow = new(0, 10, 0), badgeOffset = new(-140, -25, 0), besideVip = new(-30, 0, 0);

    internal Vector3 currentPosition;
    Vector3 lastAvatarPosition;
    int lastShowElementValue;
    bool lastAvatarRenderVisible;

    const float LookAgain = 0.2f;
    float nextLook;
    bool behindWall, behindCamera;
    float heightOfRows;

    bool Seen => _avatarRender.Alive() && _avatarRender.SeenByAnyCamera && !IsBehindWall();

    /// <summary>Whether a house or a hill hides the avatar's head. Looked at a few times a second.</summary>
    bool IsBehindWall()
    {
        // The own plate is never hidden by a wall, and without an avatar there is no head to look
        // at.
        if (IsOwn || _gameAvatar == null || !_avatarTrans.Alive()) return false;
        // Between two looks the last answer holds, so each plate casts at most about five rays a
        // second.
        if (GameTime.Now < nextLook) return behindWall;
        nextLook = GameTime.Now + LookAgain;
        if (CameraManager.getInstance().getMainCamera() is not { } camera) return behindWall = false;
        var eye = camera.Transform.Position;
        var way = _avatarTrans.Position + new Vector3(0, _gameAvatar.getBodyHeight(), 0) - eye;
        float length = way.Length();
        // The ray ends half a unit before the head, so terrain right at the head doesn't count:
        // from 10 away it runs 9.5. Up to a length of 1 nothing is cast, which also avoids
        // dividing by 0.
        return behindWall = length > 1 && Physics.Ray(eye, way / length, length - 0.5f, Layers.Mask("Terrain"), out _);
    }

    /// <summary>
    /// forceActive goes past both the validity and the sight test.
    /// </summary>
    public bool isNeedShow() => forceActive || isValid() && Seen;

    /// <summary>Whether avatar or plate have changed since the last question.</summary>
    public bool isNeedUpdate()
    {
        // The avatar's transform must be set before this is called; unlike in UpdatePosition,
        // nothing checks it here.
        var position = _avatarTrans!.Position;
        bool seen = Seen, changed = !Geo.Near(position, lastAvatarPosition) || lastAvatarRenderVisible != (seen && rootActave)
            || lastShowElementValue != showElementMark.getStateValue();
        lastShowElementValue = showElementMark.getStateValue();
        lastAvatarRenderVisible = seen;
        // Stored only on a change. Small steps are thus measured from the same old place and add
        // up until they count.
        if (changed) lastAvatarPosition = position;
        return changed;
    }

    /// <summary>The head is at another height though the feet stand still.</summary>
    [LuaHidden] public void PlaceAnew() => lastAvatarPosition = new(float.NaN);

    [LuaHidden] public PlayerBase? Driver => (_gameAvatar as PlayerBase)?.mainDriver;

    /// <summary>Follows the avatar's head. Two on one mount would lie over each other: the passenger's plate stands on the driver's.</summary>
    public void UpdatePosition()
    {
        if (!_avatarTrans.Alive() || _gameAvatar == null) return;
        var driver = Driver;
        var head = (driver?.getTransformForPos().OrNull() ?? _avatarTrans).Position;
        head.Y += (driver ?? _gameAvatar).getBodyHeight();
        var point = UIManager.getInstance().WorldPointToCanvasPos(head);
        // A driver with guild and mate rows has a heightOfRows of 40, so the passenger's plate
        // stands 60 above the driver's head. Without a plate for the driver it is 20. The value is
        // from the driver's last setPosition.
        if (driver != null) point.Y += RowStep + (titleManager.getTitleInfo(driver.avaterTitleUUid)?.heightOfRows ?? 0);
        // A point behind the camera would still project onto the canvas, so the sign of Z decides.
        // currentPosition then keeps the last point in front.
        behindCamera = point.Z < 0;
        setActive(!behindCamera);
        if (!behindCamera)
        {
            // What moves along with the camera stands still on the screen.
            if (Vector2.Distance(new(point.X, point.Y), new(currentPosition.X, currentPosition.Y)) < Steady) (point.X, point.Y) = (currentPosition.X, currentPosition.Y);
            // Z is the avatar's place in the world, not the projected depth tested above.
            currentPosition = point with { Z = _avatarTrans.Position.Z };
            setPosition(currentPosition);
        }
    }

    public void refreshSelfPosition() => setPosition(currentPosition);

    /// <summary>Above the plates of all others.</summary>
    public void setTitleToTop()
    {
        NodeOf(TitleShowElementType.Root)?.SetAsLast();
        ImageRoot.OrNull()?.SetAsLast();
    }

    /// <summary>
    /// The order matters: the rows give the height, the height limits the point for a model title,
    /// and all that follows uses the limited point.
    /// </summary>
    public void setPosition(Vector3 point)
    {
        float height = 0;
        // Only rows that are there take up room. With guild, mate and stars they stand at 30, 50
        // and 75; without a guild the mate's row moves down to 30.
        if (Says(TitleTextElementType.guild)) TextOf(TitleTextElementType.guild)!.Transform.LocalPosition = Row(ref height, RowStep);
        if (Says(TitleTextElementType.mateName)) TextOf(TitleTextElementType.mateName)!.Transform.LocalPosition = Row(ref height, RowStep);
        if (Shown(TitleShowElementType.STAR) is { } stars) stars.LocalPosition = Row(ref height, StarStep);
        heightOfRows = height;
        float half = 0;
        if (Shown(TitleShowElementType.ModeTitle) is { } model)
        {
            half = model.SizeDelta.Y / 2;
            // An honour is read also where its owner's head touches the upper edge.
            float top = height + half + (model.Find("mod")?.LocalPosition.Y ?? 0);
            // On a canvas 720 high with a top of 100 the point goes no higher than 260. The whole
            // plate comes down with it, not just the model.
            point.Y = MathF.Min(point.Y, titleManager.CanvasSize.Y / 2 - top);
            model.LocalPosition = point with { Y = point.Y + height };
            heightOfRows = top;
        }
        // Taken after the limit, so it is where the name is really drawn.
        placeOfName = new(point.X, point.Y);
        if (Shown(TitleShowElementType.Root) is { } block) block.LocalPosition = point;
        if (ImageRoot.Alive()) ImageRoot.LocalPosition = point;
        // Relative to ImageRoot, hence without the point. With no rows and no model it is 60 up.
        if (Shown(TitleShowElementType.BelongIcon) is { } belong) belong.LocalPosition = new(0, height + RowStep + half + BelongAbove, 0);
        PlaceBubble(point);
        PlaceLeftIcon();
        PlaceVip(point);
        PutAwayBesideName();
    }

    static Vector3 Row(ref float height, float step)
    {
        height += step;
        return firstRow with { Y = firstRow.Y + height };
    }

    /// <summary>
    /// Null also for a part that is to be shown but has no node yet, so the placing steps simply
    /// pass over it.
    /// </summary>
    RectNode? Shown(TitleShowElementType kind) => Of(kind) is { Shown: true, Node: var node } ? node.OrNull() : null;

    void PlaceBubble(Vector3 point)
    {
        if (showBubbleTime == 0 || !_npcBubbleGroupObj.Alive()) return;
        // Whoever stands far up on the screen is heard too.
        float top = titleManager.CanvasSize.Y / 2 - _npcBubbleGroupObj.Height;
        _npcBubbleGroupObj.LocalPosition = point with { Y = MathF.Min(point.Y + BubbleAbove, top) };
    }

    // Left of the name, however long that is.
    void PlaceLeftIcon()
    {
        if (Shown(TitleShowElementType.NAME_LEFT_ICON) is not { } icon || TextOf(TitleTextElementType.title) is not { } text
            || titleManager.getSrcTitleElement(TitleShowElementType.NAME_LEFT_ICON) is not { } template) return;
        // Counted from the template, not from the icon's present place, so repeated calls don't
        // shift it further. With a text 200 wide, an icon of 40 and a usual X of -90 it goes to
        // -120; with a text of 60 it stays at -90.
        var usual = template.LocalPosition;
        icon.LocalPosition = usual with { X = MathF.Min(usual.X, -(text.PreferredWidth + icon.Width) / 2) };
    }

    // The icon of a member stands before the name and pushes what is there aside.
    void PlaceVip(Vector3 point)
    {
        var badge = Shown(TitleShowElementType.BadgeModeTitle);
        if (Shown(TitleShowElementType.PLAT_VIP) is not { } vip || titleManager.getSrcTitleElement(TitleShowElementType.PLAT_VIP) is not { } template)
        {
            if (badge != null) badge.LocalPosition = point + badgeOffset;
            return;
        }
        bool yearly = vip.ChildCount > 0 && vip.Child(0).Owner.Active;
        // One to seven characters add 35, a membership that isn't yearly adds 18: together 53, and
        // 0 for a long name with a yearly one.
        float aside = (_gameAvatar?.getName() is { Length: > 0 and <= ShortName } ? 35 : 0) + (yearly ? 0 : 18);
        vip.LocalPosition = template.LocalPosition + new Vector3(aside, 0, 0);
        var left = Shown(TitleShowElementType.NAME_LEFT_ICON);
        // Comes after PlaceLeftIcon, so beside a member's icon this place is the one that holds.
        Aside(left, titleManager.getSrcTitleElement(TitleShowElementType.NAME_LEFT_ICON));
        Aside(Shown(TitleShowElementType.SCOREIMG), titleManager.getSrcTitleElement(TitleShowElementType.SCOREIMG));
        Aside(TextOf(TitleTextElementType.scoreValue)?.Transform, titleManager.getSrcTextElement(TitleTextElementType.scoreValue));
        // With an icon at the left the badge stands 175 left of the point, otherwise 150.
        if (badge != null) badge.LocalPosition = point + badgeOffset - new Vector3(left != null ? 35 : 10, 0, 0);
    }

    static void Aside(Transform? node, Transform? template)
    {
        // Starts from the template each time, so the 30 to the left are not added again at every
        // placement.
        if (node != null && template != null) node.LocalPosition = template.LocalPosition + besideVip;
    }
}
