namespace Client;

/// <summary>A shadow for a role: a camera that looks along the light draws its shape, and a projector lays that on the ground.</summary>
public sealed class ShadowProjector : Component
{
    public float boundsOffset = 1;
    public Shader? shadowReplaceShader;
    public float deltaToRole = -4.08f;
    public Vector3 boxSize = new(12, 2, 12);
    public string cameraLayerMask = "MyRole";

    Projector? _projector;
    Camera? _lightCamera;
    RenderTarget? _shadowTex;

    /// <summary>From now on the shadow is that of this layer alone.</summary>
    public void SetCameraLayerMask(string layerName)
    {
        cameraLayerMask = layerName;
        if (_lightCamera.Alive()) _lightCamera.CullingMask = Layers.Mask(layerName);
    }

    // Without a shape it would darken everything.
    public override void OnCreated()
    {
        _projector = GetComponent<Projector>();
        if (_projector.Alive()) _projector.Enabled = false;
    }

    public override void OnFirstFrame()
    {
        if (!_projector.Alive() || _projector.Material == null)
        {
            Enabled = false;
            return;
        }
        _shadowTex = new RenderTarget(Screen.Width / 2, Screen.Height / 2);
        _lightCamera = Owner.AddComponent<Camera>();
        // The shape is ready when the first camera of the screen lays it on the ground.
        (_lightCamera.Orthographic, _lightCamera.Clear, _lightCamera.Background, _lightCamera.Depth) = (true, CameraClear.Color, Color.Clear, -100);
        _lightCamera.CullingMask = Layers.Mask("MyRole", cameraLayerMask);
        _lightCamera.Target = _shadowTex;
        _lightCamera.SetReplacementShader(shadowReplaceShader, "RenderType");
        _projector.Material!.SetTexture("_ShadowTex", _shadowTex);
        _projector.IgnoredLayers = ~Layers.Mask("Terrain");
        _projector.Enabled = true;
    }

    public override void OnAfterFrame()
    {
        if (!_projector.Alive() || !_lightCamera.Alive() || Transform.Parent is not { } role) return;
        var center = role.Position + new Vector3(0, 1, deltaToRole);
        ShadowUtils.SetLightCamera(new Bounds(center, boxSize + new Vector3(2 * boundsOffset)), _lightCamera);
        (_projector.Aspect, _projector.OrthographicSize, _projector.Near, _projector.Far) =
            (_lightCamera.Aspect, _lightCamera.OrthographicSize, _lightCamera.Near, _lightCamera.Far);
        _projector.Orthographic = true;
    }

    public override void OnDestroyed()
    {
        if (_lightCamera is not null) _lightCamera.Target = null;
        Objects.Destroy(_shadowTex);
    }
}

public static class ShadowUtils
{
    /// <summary>Puts an orthographic camera around a box as tightly as its direction allows.</summary>
    public static void SetLightCamera(Bounds b, Camera lightCamera)
    {
        var camera = lightCamera.Transform;
        camera.Position = b.Center;
        float x = 0, y = 0, near = float.MaxValue, far = float.MinValue;
        for (int corner = 0; corner < 8; corner++)
        {
            var half = b.Size / 2 * new Vector3((corner & 1) == 0 ? -1 : 1, (corner & 2) == 0 ? -1 : 1, (corner & 4) == 0 ? -1 : 1);
            var p = camera.PointToLocal(b.Center + half);
            x = Math.Max(x, Math.Abs(p.X));
            y = Math.Max(y, Math.Abs(p.Y));
            near = Math.Min(near, p.Z);
            far = Math.Max(far, p.Z);
        }
        if (near < 0)
        {
            camera.Position += camera.Forward * near;
            far -= near;
        }
        (lightCamera.Orthographic, lightCamera.Aspect, lightCamera.OrthographicSize, lightCamera.Near, lightCamera.Far) = (true, x / y, y, 0, Math.Abs(far));
    }
}
