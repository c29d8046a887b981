namespace Client;

/// <summary>Keeps a copy of the camera's picture while water is in view, for the water to bend.</summary>
public sealed class GetBackImageForCam : ScreenEffect
{
    /// <summary>Water surfaces drawn since the last copy.</summary>
    public static int sWaterChunkNum;

    public int textureSize = 256;
    public RenderTarget? backTexture;

    public override void OnImage(RenderTarget source, RenderTarget destination)
    {
        if (sWaterChunkNum != 0)
        {
            backTexture ??= new RenderTarget(textureSize, textureSize) { Name = "backImage" + Id };
            Copy(source, backTexture);
            sWaterChunkNum = 0;
        }
        Copy(source, destination);
    }

    public override void OnDestroyed()
    {
        if (backTexture.Alive()) Objects.Destroy(backTexture);
    }
}

/// <summary>Switches the copy on only while there is water to draw.</summary>
public sealed class CheckBackImageForCam : Component
{
    GetBackImageForCam? camGetBackComp;
    Camera? camera;

    public override void OnCreated()
    {
        camera = GetComponent<Camera>();
        if (camera != null) camera.BeforeDraw += check;
    }

    void check(Camera drawing)
    {
        camGetBackComp ??= GetComponent<GetBackImageForCam>();
        if (camGetBackComp.Alive()) camGetBackComp.Enabled = GetBackImageForCam.sWaterChunkNum != 0;
    }

    public override void OnDestroyed()
    {
        if (camera is not null) camera.BeforeDraw -= check;
    }
}
