namespace Client;

/// <summary>Turns its object as the main camera is turned, so that one sees it from the front.</summary>
public sealed class CpuBillBoard : Component
{
    Renderer? shown;

    public override void OnEnabled()
    {
        shown = Owner.GetComponent<Renderer>();
        if (shown != null) shown.WillDraw += Face;
    }

    public override void OnDisabled()
    {
        if (shown.Alive()) shown.WillDraw -= Face;
    }

    void Face(Camera drawing)
    {
        if (CameraManager.getInstance().getMainCamera() is { } camera) Transform.Rotation = camera.Transform.Rotation;
    }
}
