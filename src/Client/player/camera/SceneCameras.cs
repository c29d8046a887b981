/*
 * Holds two components for cameras. GameCameraCom registers its camera with CameraManager in the
 * first frame and again at every change of the view rectangle. CameraRenderComponent turns the
 * shared fog switch off just before its camera draws and on again right after, so cameras drawn
 * later still get fog.
 */
namespace Client;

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
        // This tests the bare reference, past any overloaded comparison, so the handlers come off
        // whichever camera OnEnabled had found.
        if (rendered is null) return;
        rendered.BeforeDraw -= FogOff;
        rendered.AfterDraw -= FogOn;
    }

    static void FogOff(Camera camera) => Atmosphere.Fog = false;
    static void FogOn(Camera camera) => Atmosphere.Fog = true;
}
