namespace Client;

// Once a frame, after the camera has moved, the plates follow their heads. Whatever stands still costs next to nothing.
public sealed partial class AvatarTitleManager
{
    bool enableAvatarTitle = true;
    bool needUpdateSelfTitlePositionMark;
    Vector3 lastCameraPosition, lastCameraEulerAngles;
    Vector2 lastCanvasSize;

    public void setAvatarTitleEnable(bool enable)
    {
        enableAvatarTitle = enable;
        if (!enable) ClearAllTitle(0);
    }

    /// <summary>For what no camera shows: another body, or another height of it.</summary>
    public void makeNeedUpdateMainPlayerTitlePosition() => needUpdateSelfTitlePositionMark = true;

    /// <summary>The follow camera calls the pass by itself, once it has taken its place.</summary>
    public override void OnAfterFrame()
    {
        if (!CameraFollowTarget.CameraFollowEnable) updateTitlePosition();
    }

    [LuaHidden]
    public void updateTitlePosition()
    {
        if (!enableAvatarTitle || GameMain.enableLowConsumpt() || CameraManager.getInstance().getMainCamera() is not { Running: true } camera) return;
        bool viewChanged = ViewChanged(camera.Transform);
        if (mainPlayerTitle?.isValid() == true && (needUpdateSelfTitlePositionMark || viewChanged || mainPlayerTitle.Driver != null))
        {
            needUpdateSelfTitlePositionMark = false;
            mainPlayerTitle.UpdatePosition();
        }
        foreach (var title in m_titleList.Values)
        {
            title.UpdateTitle();
            if (title == mainPlayerTitle || !title.isValid()) continue;
            if (!title.isNeedShow()) title.setActive(false);
            // Asked in any case: it remembers what it saw.
            else if (title.isNeedUpdate() | viewChanged) title.UpdatePosition();
        }
        ChooseNames();
    }

    [LuaHidden] public Vector2 CanvasSize => Transform is RectNode canvas ? canvas.Size : default;

    bool ViewChanged(Transform camera)
    {
        Vector3 position = camera.Position, angles = camera.Euler;
        var size = CanvasSize;
        bool changed = !Geo.Near(position, lastCameraPosition) || !Geo.Near(angles, lastCameraEulerAngles) || size != lastCanvasSize;
        if (changed) (lastCameraPosition, lastCameraEulerAngles, lastCanvasSize) = (position, angles, size);
        return changed;
    }
}
