/*
 * Keeps the interface's cameras by type and gives them and the scene's cameras one shared part of
 * the screen. initUICamera finds them below the interface's root and notes their first place, to
 * which resetCamera returns them. setCameraViewRect stores the rectangle and applies it at once,
 * or waits for the event that the root exists. Cameras made later get it through regestCamera.
 */
namespace Client;

/// <summary>The cameras of the interface, from the back to the front.</summary>
public enum UICameraType { UIBG, UI3DObject, UIBlur, UICamera, UIPopCamera, MaxSize }

// The cameras of the interface and the part of the screen that all cameras share.
public sealed partial class CameraManager
{
    /// <summary>
    /// Indexed by UICameraType, so names and enum values must keep the same order, with one name
    /// for each value before MaxSize.
    /// </summary>
    static readonly string[] uiCameraNames = ["UIBjCamera", "UI3DObjCamera", "UIBlurCamera", "UICamera", "UIPopCamera"];

    readonly Dictionary<int, UICameraInfo> uiCameraDict = [];
    Rect uiCameraRect;

    /// <summary>A camera of the interface with the place it had at first.</summary>
    sealed class UICameraInfo(Camera? camera)
    {
        public readonly Camera? camera = camera;
        public readonly float depth = camera?.Depth ?? 0;
        public readonly Vector3 srcPos = camera?.Transform.LocalPosition ?? default;
        public readonly Vector3 srcRotation = camera?.Transform.LocalEuler ?? default;
    }

    public void initUICamera()
    {
        var root = UIManager.getInstance().m_UIRoot;
        // A camera that isn't found still gets an entry, with null and zeros, so getUICamera gives
        // null and getUICameraDepth 0 for it.
        for (int type = 0; type < (int)UICameraType.MaxSize; type++) uiCameraDict[type] = new UICameraInfo(Util.Get<Camera>(root, uiCameraNames[type]));
    }

    public Camera? getUICamera(int type) => uiCameraDict.GetValueOrDefault(type)?.camera.OrNull();
    public float getUICameraDepth(int type) => uiCameraDict.GetValueOrDefault(type)?.depth ?? 0;

    public void setCameraInfo(int type, Vector3 position, Vector3 rotation)
    {
        if (getUICamera(type) is not { } camera) return;
        camera.Transform.LocalPosition = position;
        camera.Transform.LocalEuler = rotation;
    }

    public void resetCamera(int type)
    {
        if (uiCameraDict.TryGetValue(type, out var info)) setCameraInfo(type, info.srcPos, info.srcRotation);
    }

    /// <summary>
    /// Flips each camera by its own state: if one is on and another off, they change places rather
    /// than becoming alike.
    /// </summary>
    public void SwitchUICamera()
    {
        foreach (var info in uiCameraDict.Values)
            if (info.camera.Alive()) info.camera.Enabled = !info.camera.Enabled;
    }

    /// <summary>Gives every camera its part of the screen, now or as soon as there is an interface.</summary>
    public void setCameraViewRect(Rect rect)
    {
        // Stored before anything else, because the delayed call and regestCamera both read it from
        // here.
        uiCameraRect = rect;
        if (UIManager.getInstance().m_UIRoot.Alive()) ApplyCameraViewRect();
        else EventManager.getInstance().Add(UIEvent.UI_ROOT_CREATE, OnUIRootCreate);
    }

    bool OnUIRootCreate(string eventName, object? data)
    {
        // Listens only once; a later change of the rectangle finds the root and is applied
        // directly.
        EventManager.getInstance().Rem(UIEvent.UI_ROOT_CREATE, OnUIRootCreate);
        ApplyCameraViewRect();
        return true;
    }

    void ApplyCameraViewRect()
    {
        if (uiCameraRect == default) return;
        foreach (var info in uiCameraDict.Values) regestCamera(info.camera);
        regestCameras(SceneCameras());
        // Sent after all cameras have their new viewport, so that listeners measure with the new
        // values.
        EventManager.getInstance().Send(SceneEvent.CAMERA_VIEWRECT_CHANGE);
    }

    public void regestCamera(Camera? camera)
    {
        // An unset rectangle is all zeros and would leave the camera no area to draw in, so the
        // viewport then stays as it is.
        if (camera.Alive() && uiCameraRect != default) camera.Viewport = uiCameraRect;
    }

    [LuaHidden]
    public void regestCameras(List<Camera> cameras)
    {
        foreach (var camera in cameras) regestCamera(camera);
    }
}
