/*
 * Draws the main camera's view into a texture and fades it in on the owner's SpriteRenderer within
 * a second. Setting setCameraBg has the next OnFrame do this once. The texture is reused from
 * picture to picture until releaseScreenShot destroys it, at the latest with the component.
 */
namespace Client;

/// <summary>Shows the last view of the main camera as a still picture while a map loads.</summary>
public sealed class CameraBgImageCom : Component
{
    const int Width = 1387, Height = 640;

    /// <summary>Takes the picture in the next frame.</summary>
    public bool setCameraBg;
    Texture? screenShot;

    public override void OnFrame()
    {
        if (!setCameraBg) return;
        SetCameraBg();
        // Cleared even if there was no camera, so such a request is dropped and not tried again.
        setCameraBg = false;
    }

    public void SetCameraBg()
    {
        if (CameraManager.getInstance().getMainCamera() is not { } camera) return;
        if (!screenShot.Alive()) screenShot = new Texture(Width, Height) { Name = "screenShot" };
        var target = RenderTarget.Temporary(Width, Height, true);
        camera.RenderTo(target);
        screenShot.SetPixels(target.Pixels);
        screenShot.Apply();
        target.Release();
        if (Owner.GetComponent<SpriteRenderer>() is not { } image) return;
        image.Sprite = new Sprite(screenShot, new Rect(0, 0, Width, Height), new Vector2(0.5f));
        image.Color = image.Color with { A = 0 };
        Tweens.Value(() => image.Color, color => image.Color = color, Color.White, 1, image);
    }

    public void releaseScreenShot()
    {
        if (screenShot.Alive()) Objects.Destroy(screenShot);
        screenShot = null;
    }

    public override void OnDestroyed() => releaseScreenShot();
}
