/*
 * Draws the minimap and keeps it centred on the own player. refreshMiniMap sets name and rotation
 * and asks for the picture; once that is loaded, onLoadFiniesh works out bigMapScale and places
 * arrow, dots and safe area with it. Everything that turns cells into points depends on that scale
 * and has to be placed again when it changes. Between loads, events move and recolour things,
 * while OnFrame turns the map, catches movement without steps and shrinks the safe area.
 */
namespace Client;

/// <summary>The map in the corner of the screen: it moves below the own player's arrow and turns with the camera. A press opens the large one.</summary>
public sealed partial class MinimapUI : UIControllerBase
{
    const string Picture = "miniMain/bkImg/mapImg";

    /// <summary>Of the map's picture.</summary>
    readonly float minMapScale = 0.5f;

    Image? bkImgComp;
    RectNode? mapImg;
    RectNode? roleIcon;
    Text? mapName;
    Text? coordinate;
    /// <summary>Points for each cell; 0 until there is a picture.</summary>
    Vector2 bigMapScale;
    Vector2 miniMapSize;
    /// <summary>
    /// The cell at the last call of updateMainRolePos, which FollowCarried compares with the
    /// present one.
    /// </summary>
    Vector2 gridPos;
    /// <summary>
    /// Kept between frames, so the map holds its last angle when no camera gives a new one.
    /// </summary>
    Vector3 targetEulerAngles;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static MapVo? CurrentMap => GameMain.getInstance().OrNull()?.currMapVo;
    /// <summary>
    /// Looked up on each use, so it follows a change of map by itself; null without a map or
    /// without a row for it.
    /// </summary>
    static MapCfgVo? CurrentRow => CurrentMap is { } map ? GameTblManager.getInstance().getMapBaseConfig(map.mapId) : null;

    public override void Init()
    {
        base.Init();
        bkImgComp = this.Part<Image>(Picture);
        mapImg = bkImgComp?.Transform as RectNode;
        roleIcon = this.Part(Picture + "/role")?.Transform as RectNode;
        mapElementIcon = this.Part(Picture + "/mapElementIcon");
        circleCenter = this.Part(Picture + "/circleCenter")?.Transform as RectNode;
        circle1 = this.Part(Picture + "/circleCenter/circle1")?.Transform as RectNode;
        circle2 = this.Part(Picture + "/circleCenter/circle2")?.Transform as RectNode;
        mapName = this.Part<Text>("MapNameBk/Mapname");
        coordinate = this.Part<Text>("coordinateText");
        // This is only the pattern for the dots. It stays hidden, and onNewElement switches each
        // clone on.
        SetActive(mapElementIcon, false);
        SetActive(circleCenter?.Owner, false);
        registerBtnClick("miniMain/bkImg", _ => GameLuaClient.Tell(UIManager.getInstance().luaUIManager, "OpenMapUI"));
        refreshMiniMap();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(RoleEvent.MAINROLE_GRIDCHANGE, (_, _) => updateMainRolePos());
        registEventListen(WorldEventName.mainRoleCreatedEvent, (_, _) => updateMainRolePos());
        registEventListen(SceneEvent.LOAD_MIRROR_MAP_START, (_, _) => refreshMiniMap());
        registEventListen(SceneEvent.LOAD_SCENE_COMPLETE, (_, _) =>
        {
            // Ends the circle of the former map and asks for the one of the new map. Its size is
            // set again when the new picture is loaded.
            clearSafeArea();
            return refreshMiniMap();
        });
        registEventListen(ElementEvent.CREATED_COMPLETE, (_, avatar) => onNewElement(avatar));
        registEventListen(ElementEvent.ELEMENT_DEL, (_, avatar) => onDelElement(avatar));
        registEventListen(ElementEvent.ELEMENT_UPDATE, (_, avatar) => onUpdateElement(avatar));
        registEventListen(RoleEvent.UPDATE_PLAYER_SCULPT, (_, avatar) => recolor(avatar));
        // These changes can alter the relation to everybody at once, so all dots are painted anew;
        // UPDATE_PLAYER_SCULPT above concerns a single avatar.
        foreach (string change in (string[])[RoleEvent.UPDATE_MAINUSER_ROLEVO, "EVENT_PKMODE_CHANGE", "TeamInfoChange"]) registEventListen(change, (_, _) => recolorAll());
        registEventListen("Event_SafeAreaDataChange", (_, text) => safeAreaDataChange(text as string));
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // Avatars that came before the window opened send no new event, so they are collected
        // here.
        initMapElement();
        findSafeArea();
        EventManager.getInstance().Send("EventOpenMiniMap", true);
    }

    public override void onClose()
    {
        base.onClose();
        // Nobody tells a closed window who comes, moves and goes.
        clearMapElement();
        EventManager.getInstance().Send("EventOpenMiniMap", false);
    }

    public override void OnFrame()
    {
        updateBkImgRotation();
        FollowCarried();
        // The last step returns false and ends the updates until safeAreaDataChange starts them
        // again.
        if (isPlayCurtailSafe) isPlayCurtailSafe = updateCurtailSafe();
    }

    /// <summary>Whoever jumps or sits behind another player is carried on without a step.</summary>
    void FollowCarried()
    {
        if (Self is not { } self || !self.IsCreated()) return;
        self.GetGridPos(out var now);
        // Ordinary steps already arrive through MAINROLE_GRIDCHANGE; this acts only once the
        // player is a whole cell or more from the last known place.
        if (Vector2.Distance(now, gridPos) >= 1) updateMainRolePos();
    }

    bool refreshMiniMap()
    {
        if (CurrentMap is not { } map || CurrentRow is not { } row || bkImgComp == null || mapImg == null) return true;
        mapName?.Value = map.getMapShowName();
        UIResManager.getInstance().changeImgSprite(bkImgComp, $"UITexture/{row.mapIcon}", true, onLoadFiniesh);
        targetEulerAngles = mapImg.LocalEuler with { Z = row.localRotation };
        mapImg.LocalEuler = targetEulerAngles;
        return true;
    }

    void onLoadFiniesh(SpriteResProxy proxy)
    {
        // Loading ends later than the request, so the map is looked up again here. The tile counts
        // must be above 0 because the scale is divided by them.
        if (proxy.getSprite() is not { } sprite || CurrentMap is not { tileCol: > 0, tileRow: > 0 } map) return;
        miniMapSize = sprite.Rect.Size * minMapScale;
        mapImg!.SetSize(miniMapSize);
        // A picture of 800 by 600 is shown as 400 by 300. With 200 by 150 cells that makes 2
        // points for each cell, so cell 50,30 lies at 100,60.
        bigMapScale = miniMapSize / new Vector2(map.tileCol, map.tileRow);
        // All three were placed with the old scale, or with none, and need the new one.
        updateMainRolePos();
        placeMapElements();
        placeSafeArea();
    }

    Vector2 gridPtToPixelPt(Vector2 grid) => grid * bigMapScale;

    /// <summary>Leaves the arrow where it is and moves the map below it.</summary>
    bool updateMainRolePos()
    {
        if (Self is not { } self || !self.IsCreated() || mapImg == null || roleIcon == null) return true;
        self.GetGridPos(out gridPos);
        coordinate?.Value = $"{(int)gridPos.X},{(int)gridPos.Y}";
        // The coordinates are written even without a picture, but the pivot below would divide by
        // a size of zero.
        if (miniMapSize == default) return true;
        roleIcon.AnchoredPosition = gridPtToPixelPt(gridPos);
        // The pivot is a share of the map's size: 100,60 on 400 by 300 gives 0.25,0.2. With the
        // position at zero, that point rests on the anchor, and the map also turns around the
        // player.
        mapImg.Pivot = roleIcon.AnchoredPosition / miniMapSize;
        mapImg.AnchoredPosition = default;
        return true;
    }

    /// <summary>What lies ahead on the screen lies above the arrow.</summary>
    void updateBkImgRotation()
    {
        if (mapImg == null) return;
        // The heading around the vertical axis becomes a turn in the plane of the picture, from Y
        // to Z.
        if (Self?.getTransformForDir() is { } heading) roleIcon?.LocalEuler = new(0, 180, heading.Euler.Y);
        var cameras = CameraManager.getInstance();
        // Without a camera transform, with its Y angle at 0 or without a follow camera, Z keeps
        // its last value, which after refreshMiniMap is the row's localRotation.
        if (cameras.GetTransformForPos() is { LocalEuler.Y: not 0 } && cameras.GetCameraFollowTargetCom() is { } camera) targetEulerAngles.Z = camera.rotateY;
        mapImg.LocalEuler = targetEulerAngles;
    }
}
