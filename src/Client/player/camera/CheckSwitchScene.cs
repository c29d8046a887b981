namespace Client;

/// <summary>Keeps the picture out of the notch of wide phones: every camera gives up a strip of the screen, which turns black.</summary>
public sealed class CheckSwitchScene : Component
{
    const int LandscapeLeft = 3;

    /// <summary>Width of the strip in pixels.</summary>
    public static float OffsetX = 85;
    static bool extra;

    int screenOrientationKind;
    float offsetRate;
    Camera? bgCamera;

    public static bool isLiuHai() => Screen is { Height: 1080, Width: 2280 or 2244 or 2240 or 2340 };

    static (int Width, int Height) Screen => (Engine.Screen.Width, Engine.Screen.Height);

    public override void OnCreated()
    {
        if (extra)
        {
            Objects.Destroy(Owner);
            return;
        }
        extra = true;
        Objects.Stay(Owner);
    }

    /// <summary>Called by the platform with the size of the screen as text.</summary>
    public void ScreenAdaptation(string size)
    {
        Util.Log("ScreenAdaptation:" + Device.Orientation);
        Util.Log("size:" + size);
        offsetRate = OffsetX / Screen.Width;
        screenOrientationKind = Device.Orientation;
        if (!bgCamera.Alive())
        {
            bgCamera = Owner.AddComponent<Camera>();
            (bgCamera.Orthographic, bgCamera.Clear, bgCamera.Background) = (true, CameraClear.Color, Color.Black);
            (bgCamera.CullingMask, bgCamera.Depth) = (0, 1000);
        }
        InitView();
    }

    /// <summary>What reaches beyond the screen is cut off.</summary>
    public void InitView()
    {
        bool left = screenOrientationKind == LandscapeLeft;
        CameraManager.getInstance().setCameraViewRect(left ? new Rect(offsetRate, 0, 1, 1) : new Rect(0, 0, 1 - offsetRate, 1));
        if (bgCamera.Alive()) bgCamera.Viewport = left ? new Rect(0, 0, offsetRate, 1) : new Rect(1 - offsetRate, 0, 1, 1);
    }
}

/// <summary>Widens its object on screens that are wider than the one it was made for.</summary>
public sealed class ScaleWithSceenSize : Component
{
    static readonly Vector2 defaultScreenSize = new(1387, 640);

    public override void OnFirstFrame()
    {
        float usual = defaultScreenSize.X / defaultScreenSize.Y, shown = (float)Screen.Width / Screen.Height;
        if (usual < shown) Transform.LocalScale *= shown / usual;
    }
}

/// <summary>Gives a scene's own camera the part of the screen that all others have.</summary>
public sealed class GameCameraCom : Component
{
    Camera? useCamera;

    public override void OnFirstFrame()
    {
        useCamera = Owner.GetComponent<Camera>();
        CameraManager.getInstance().regestCamera(useCamera);
        EventManager.getInstance().Add(SceneEvent.CAMERA_VIEWRECT_CHANGE, OnViewRectChange);
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(SceneEvent.CAMERA_VIEWRECT_CHANGE, OnViewRectChange);

    bool OnViewRectChange(string eventName, object? data)
    {
        CameraManager.getInstance().regestCamera(useCamera);
        return true;
    }
}

/// <summary>Its camera draws without the scene's fog.</summary>
public sealed class CameraRenderComponent : Component
{
    Camera? rendered;

    public override void OnEnabled()
    {
        rendered = Owner.GetComponent<Camera>();
        if (rendered == null) return;
        rendered.BeforeDraw += FogOff;
        rendered.AfterDraw += FogOn;
    }

    public override void OnDisabled()
    {
        if (rendered is null) return;
        rendered.BeforeDraw -= FogOff;
        rendered.AfterDraw -= FogOn;
    }

    static void FogOff(Camera camera) => Atmosphere.Fog = false;
    static void FogOn(Camera camera) => Atmosphere.Fog = true;
}
