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
