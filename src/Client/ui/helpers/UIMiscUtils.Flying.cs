/*
 * Describes a flight as a PropFlayItem and gives it to PropFlyManager, which is told how to move
 * it. The script and bag variants fill in their defaults and end in setPropFlay. Scripts get their
 * callback through Arrived, while flights to the bag report to nobody. The target is a point
 * worked out when the flight is set up, so a bag button that moves later isn't followed.
 */
namespace Client;

// Items that fly across the screen.
public static partial class UIMiscUtils
{
    const float Gap = 0.05f;

    public static PropFlayItem setPropFlay(PropVo propvo, Vector3 srcPos, Vector3 targetPos, float duration, int flayType,
        Action<PropVo>? onFlayComplete, Ease easeType, float updateGapTime)
    {
        var item = new PropFlayItem
        {
            propVo = propvo,
            srcPos = srcPos,
            targetPos = targetPos,
            duration = duration,
            flayType = flayType,
            onFlayComplete = onFlayComplete,
            easeType = easeType,
        };
        // The manager has the item before the caller gets it back, and both hold the same object.
        // FlyFromPlayer relies on this when it sets the canvas afterwards.
        PropFlyManager.getInstance().addFlyProp(item, updateGapTime);
        return item;
    }

    public static PropFlayItem setLuaPropFlay(PropVo propvo, int flayType, Vector3 srcPos, Vector3 targetPos,
        LuaTableRef? luaObj, string lfunc, object? data, float duration) =>
        setPropFlay(propvo, srcPos, targetPos, duration, flayType, Arrived(luaObj, lfunc, data), Ease.InQuart, Gap);

    /// <summary>
    /// Only the number of OutQuart is honoured; any other ease becomes InQuart. The way of flying
    /// is fixed here, whereas setLuaPropFlay fixes the ease and takes the way from its caller.
    /// </summary>
    public static PropFlayItem setLuaPropFlayWithFlayType(PropVo propvo, Vector3 srcPos, Vector3 targetPos,
        LuaTableRef? luaObj, string lfunc, object? data, float duration, int ease) =>
        setPropFlay(propvo, srcPos, targetPos, duration, (int)FlayType.JUST_MOVE, Arrived(luaObj, lfunc, data),
            ease == (int)Ease.OutQuart ? Ease.OutQuart : Ease.InQuart, Gap);

    /// <summary>
    /// The script function gets the item that arrived first, then the data given at the start.
    /// </summary>
    static Action<PropVo> Arrived(LuaTableRef? luaObj, string lfunc, object? data) =>
        item => GameLuaClient.CallBack(luaObj, lfunc, item, data);

    public static void setPropFlayToBag(PropVo propvo, RectNode srcRect) =>
        setPropFlay(propvo, srcRect.Position, PointOf(ChatBar + "btnGroup/bag"), 1, (int)FlayType.JUST_BAG_MOVE, null, Ease.InQuart, Gap);

    /// <summary>Into the bag from above the own player's name.</summary>
    public static void FlyFromPlayer(PropVo item)
    {
        // Added to the body height: a player 1.8 high lets the item start 2.6 above its position.
        const float aboveHead = 0.8f;
        var ui = UIManager.getInstance();
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } player || ui.GetParentTransform((int)UICanvasType.TopPopupCanvas) is not { } canvas) return;
        // It would cross the window that one reads.
        if (ui.HasWindow((int)UICanvasType.FrameCanvas) || ui.HasWindow((int)UICanvasType.PopupCanvas)) return;
        var seen = ui.WorldPointToCanvasPos(player.getPos() + Vector3.UnitY * (player.getBodyHeight() + aboveHead));
        // A start point with a negative Z is given up before it is turned into a world position.
        if (seen.Z < 0) return;
        // Below a window that opens meanwhile.
        setPropFlay(item, canvas.PointToWorld(seen), PointOf(ChatBar + "btnGroup/bag"), 1, (int)FlayType.JUST_BAG_MOVE, null, Ease.InQuart, Gap)
            .canvas = UICanvasType.StaticCanvasTop;
    }

    public static void setLuaPropFlayToBag(ShowPropBase? showPropBase, RectNode? srcRect)
    {
        if (showPropBase == null || !srcRect.Alive()) return;
        // The flying item is a fresh PropVo that carries only the id and number of the shown one.
        var item = new PropVo { propId = showPropBase.propId };
        item.setNum(showPropBase.num);
        setPropFlayToBag(item, srcRect);
    }
}
