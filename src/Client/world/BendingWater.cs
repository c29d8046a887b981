namespace Client;

/// <summary>A surface of water that bends what lies behind it, for which the main camera keeps a copy of its picture.</summary>
public sealed class BendingWater : Component
{
    const int Detail = 512;

    Renderer? surface;
    GetBackImageForCam? back;

    public override void OnEnabled()
    {
        surface = Owner.GetComponent<Renderer>();
        if (surface != null) surface.WillDraw += Bend;
    }

    public override void OnDisabled()
    {
        if (surface.Alive()) surface.WillDraw -= Bend;
    }

    // What stands in a scene is there before the main camera.
    public override void OnFrame()
    {
        if (back.Alive() || CameraManager.getInstance().GetMainCameraObj() is not { } camera) return;
        EngineMgr.getInstance().checkWaterCamera();
        back = camera.GetOrAdd<GetBackImageForCam>();
        back.textureSize = Detail;
        camera.GetOrAdd<CheckBackImageForCam>();
    }

    void Bend(Camera drawing)
    {
        GetBackImageForCam.sWaterChunkNum++;
        if (!back.Alive() || !back.backTexture.Alive()) return;
        surface!.MaterialValues.SetTexture("_Behind", back.backTexture);
        surface.MaterialValues.SetVector("_View", new(drawing.PixelWidth, drawing.PixelHeight, 0, 0));
    }
}
