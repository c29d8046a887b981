/*
 * Draws an event's map and keeps the player's icon and the dotted way on it up to date. Init finds
 * the parts, has the subclass load the picture through ShowMap, and hooks updateMyRolePos to the
 * movement of the character; onClose unhooks it. On each move updateMyRolePos calls the subclass's
 * DrawPath, which places dots through drawPathsPoint. All places go through bigMapScale, so
 * ShowMap has to call TakeScale before anything is drawn. A press on the picture takes the
 * opposite way, from pixels to a tile, and sends the player there.
 */
namespace Client;

/// <summary>A picture of the map of an event: the own player on it, the way ahead as dots, and a press that walks there.</summary>
public abstract class EventLocalMap : UIControllerBase
{
    protected Image? mapImage;
    protected RectNode? elementIcon, mainPlayerIcon;
    protected MapVo? mapVo;
    RectNode? mouseClickIcon, pathPointIcon, pathGroupTransform;
    CharacterControlHelper? cc;
    /// <summary>
    /// Pixels per tile on each axis. It stays zero until TakeScale succeeds, and presses are
    /// ignored until then.
    /// </summary>
    Vector2 bigMapScale;
    /// <summary>
    /// Dots placed in the current drawing, and so also the index of the next child to reuse.
    /// </summary>
    int dots;

    protected static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    protected abstract float PathPointSpace { get; }

    public override void Init()
    {
        base.Init();
        mapVo = GameMain.getInstance().currMapVo;
        if (mapVo == null) return;
        mapImage = this.Part<Image>("mapImg");
        mainPlayerIcon = this.Part<RectNode>("mapImg/npcPointGroup/mainPlayerIcon");
        elementIcon = this.Part<RectNode>("mapImg/npcPointGroup/elementIcon");
        pathGroupTransform = this.Part<RectNode>("mapImg/pathPointGroup");
        pathPointIcon = this.Part<RectNode>("mapImg/pathPointGroup/pathPoint");
        mouseClickIcon = this.Part<RectNode>("mapImg/MouseClickIcon");
        // Templates stay hidden; the marks and dots cloned from them are switched on one by one.
        foreach (var icon in new[] { elementIcon, pathPointIcon, mouseClickIcon }) SetActive(icon?.Owner, false);
        if (mapImage != null) EventTriggerListener.Get(mapImage.Owner).onClick = _ => onBigMapClick();
        // Must come before updateMyRolePos, which needs the scale to place the icon.
        if (GameTblManager.getInstance().getMapBaseConfig(mapVo.mapId) is { } row && mapImage != null) ShowMap(row, mapImage);
        registerBtnClick("CloseButton", _ => Close());
        updateMyRolePos();
        cc = Self.GetCharacterControlHelp().OrNull();
        if (cc == null) return;
        cc.onMoveUpdate += updateMyRolePos;
        cc.onMoveFinish += onMyRoleMoveEnd;
        cc.onMoveStop += onMyRoleMoveEnd;
    }

    /// <summary>Gives the picture of the map.</summary>
    protected abstract void ShowMap(MapCfgVo row, Image picture);

    /// <summary>
    /// Needs the picture's sprite to be set already, and both tile counts above zero, as it divides
    /// by them. A sprite of 1024 x 512 over 256 x 128 tiles gives 4 pixels per tile, so tile (10,
    /// 20) lies at (40, 80).
    /// </summary>
    protected void TakeScale(Image picture)
    {
        if (picture.OverrideSprite is not { } sprite || mapVo is not { tileCol: > 0, tileRow: > 0 } map) return;
        picture.Node.SizeDelta = sprite.Size;
        bigMapScale = sprite.Size / new Vector2(map.tileCol, map.tileRow);
    }

    public override void onClose()
    {
        base.onClose();
        if (!cc.Alive()) return;
        // Each handler added in Init has to go again, or the helper, which belongs to the player,
        // would go on calling a closed window.
        cc.onMoveUpdate -= updateMyRolePos;
        cc.onMoveFinish -= onMyRoleMoveEnd;
        cc.onMoveStop -= onMyRoleMoveEnd;
        cc = null;
    }

    protected Vector2 gridPtToPixelPt(Vector2 grid) => grid * bigMapScale;
    /// <summary>
    /// The map is flat: X and Z of the world make up the tile, and the height Y is dropped.
    /// </summary>
    protected Vector2 worldPtToPixelPt(Vector3 at) => gridPtToPixelPt(new(MapLoader.pos3DToGridX(at.X), MapLoader.pos3DToGridY(at.Z)));

    void onMyRoleMoveEnd() => pathGroupTransform.OrNull()?.Owner.Active = false;

    void updateMyRolePos()
    {
        if (!mainPlayerIcon.Alive()) return;
        mainPlayerIcon.AnchoredPosition = gridPtToPixelPt(Self.GetGridPos());
        mainPlayerIcon.LocalEuler = new(0, 180, Self.getTransformForDir().OrNull()?.Euler.Y ?? 0);
        // Starting again from 0 makes Dot reuse the children in order. If this drawing places 7
        // dots and the group has 10 children, the loop below hides children 7 to 9.
        dots = 0;
        DrawPath(Self.getWillPaths() ?? [], Self.getMoveTarget());
        if (!pathGroupTransform.Alive()) return;
        for (var i = dots; i < pathGroupTransform.ChildCount; i++) pathGroupTransform.Child(i).Owner.Active = false;
        pathGroupTransform.Owner.Active = dots > 0;
    }

    protected abstract void DrawPath(List<Vector3> way, Vector3 target);

    protected void drawPathsPoint(Vector3 at) => Dot(worldPtToPixelPt(at));

    /// <summary>Dots from the first place to just before the second.</summary>
    protected void drawPathsPoint(Vector3 from, Vector3 to, float count)
    {
        var (a, b) = (worldPtToPixelPt(from), worldPtToPixelPt(to));
        // The count may be a fraction: 2.5 gives dots at 0, 0.4 and 0.8 of the way. The end itself
        // gets none, so pieces that follow each other don't double a dot.
        for (var k = 0; k < count; k++) Dot(Vector2.Lerp(a, b, k / count));
    }

    protected float PixelsBetween(Vector3 from, Vector3 to) => Vector2.Distance(worldPtToPixelPt(from), worldPtToPixelPt(to));

    void Dot(Vector2 at)
    {
        if (!pathGroupTransform.Alive() || !pathPointIcon.Alive()) return;
        // Clones only when the children run out, so the group grows to the longest way drawn and
        // is then reused.
        var dot = (RectNode)(dots < pathGroupTransform.ChildCount ? pathGroupTransform.Child(dots) : Objects.Clone(pathPointIcon.Owner, pathGroupTransform).Transform);
        dot.Owner.Active = true;
        dot.AnchoredPosition = at;
        dots++;
    }

    void onBigMapClick()
    {
        if (!mapImage.Alive() || !mouseClickIcon.Alive() || bigMapScale == default) return;
        var camera = UIManager.getInstance().GetParentCanvas((int)UICanvasType.PopupCanvas)?.ShownBy;
        if (!RectNode.ScreenToWorld(mapImage.Node, Input.PointerPosition, camera, out var at)) return;
        // The icon serves as a converter: set to the pressed place in world space, its anchored
        // position gives the same place in map pixels. It stays hidden all the while.
        mouseClickIcon.Position = at;
        var grid = mouseClickIcon.AnchoredPosition / bigMapScale;
        var (x, y) = ((int)grid.X, (int)grid.Y);
        // The row comes first here, so y goes before x. A press on a blocked tile does nothing.
        if (World.getInstance().IsObtacle(y, x, false, false, false)) return;
        Self.StopMoveAndAttack($"{GetType().Name} - onBigMapClick", true, false);
        Self.OnUserOptionMove();
        Self.MoveToAttack(x, y, 0, 0, 0, "Big map click", userManualMoveClear: true);
    }
}
