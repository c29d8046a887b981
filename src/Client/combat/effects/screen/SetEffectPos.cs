namespace Client;

/// <summary>Turns an effect to the camera, about the vertical axis.</summary>
public sealed class SetEffectPos : Component
{
    Camera? mainCamera;

    public override void OnFirstFrame() => mainCamera = CameraManager.getInstance().getMainCamera();

    public override void OnFrame()
    {
        // An effect from the pool may have outlived the camera of its first map.
        if (!mainCamera.Alive()) OnFirstFrame();
        if (mainCamera.Alive() && Transform.Parent is { } parent) Transform.LookAt(mainCamera.Transform.Position with { Y = parent.Position.Y });
    }
}
