namespace Engine;

public enum CameraClear { Sky = 1, Color = 2, Depth = 3, Nothing = 4 }

/// <summary>
/// Cameras draw in order of depth, ties by creation, into one shared picture. Screen points are in pixels of the render size,
/// origin bottom left, z the distance in front of the camera, negative behind it.
/// </summary>
public sealed partial class Camera : Component
{
    float? aspect;
    Matrix4x4? cullingMatrix, projection;

    public float Depth { get; set; }
    public CameraClear Clear { get; set; } = CameraClear.Sky;
    public Color Background { get; set; } = new(0.19f, 0.3f, 0.47f, 0);
    public int CullingMask { get; set; } = -1;
    public bool Orthographic { get; set; }
    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>Half the height of the picture.</summary>
    public float OrthographicSize { get; set; } = 5;
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// <summary>In fractions of the screen. What lies beyond the screen is cut off, not squeezed.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Draws here instead of on the screen.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>One distance for each layer beyond which its objects are not drawn; 0 is the far plane.</summary>
    public float[] LayerCullDistances { get; set; } = new float[Layers.Count];
    /// <summary>Measures them as a sphere around the camera instead of along its view.</summary>
    public bool LayerCullSpherical { get; set; }

    /// <summary>Kept for settings; the picture always has eight bits a colour and no multisampling.</summary>
    public bool HighRange { get; set; }
    public bool Multisampling { get; set; }

    /// <summary>The first enabled camera tagged "MainCamera".</summary>
    public static Camera? Main => Runtime.Current.Module<RenderModule>().MainCamera();
    /// <summary>All that run, in drawing order.</summary>
    public static IReadOnlyList<Camera> All => Runtime.Current.Module<RenderModule>().SortedCameras();
    /// <summary>The one that draws at this moment.</summary>
    public static Camera? Drawing => Runtime.Current.Module<RenderModule>().DrawingCamera;

    /// <summary>Raised before and after it draws.</summary>
    public event Action<Camera>? BeforeDraw, AfterDraw;
    /// <summary>Its listeners may change what it shows, the fog among it.</summary>
    internal bool Watched => BeforeDraw != null;
    internal void TellBeforeDraw() => BeforeDraw?.Invoke(this);
    internal void TellAfterDraw() => AfterDraw?.Invoke(this);

    internal Shader? Replacement;
    internal string ReplacementTag = "";

    /// <summary>Draws everything with this shader. With a tag, only what has the same value of it.</summary>
    public void SetReplacementShader(Shader? shader, string tag = "") => (Replacement, ReplacementTag) = (shader, tag);

    /// <summary>Width by height of the picture; follows the viewport unless set.</summary>
    [NotCopied] public float Aspect
    {
        get => aspect ?? (PixelHeight > 0 ? PixelWidth / PixelHeight : 1);
        set => aspect = value;
    }

    Vector2 Surface => Target != null ? Target!.Size : new(Screen.Width, Screen.Height);
    public float PixelWidth => Viewport.Width * Surface.X;
    public float PixelHeight => Viewport.Height * Surface.Y;
    /// <summary>The viewport in pixels of the render size.</summary>
    public Rect PixelRect => new(Viewport.X * Surface.X, Viewport.Y * Surface.Y, PixelWidth, PixelHeight);

    /// <summary>From the world to the camera's own space, z forward.</summary>
    public Matrix4x4 View
    {
        get
        {
            var t = Transform;
            Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(t.Rotation) * Matrix4x4.CreateTranslation(t.Position), out var view);
            return view;
        }
    }

    /// <summary>Depth from 0 to 1. Follows the fields unless set.</summary>
    [NotCopied] public Matrix4x4 Projection
    {
        get
        {
            if (projection is { } own) return own;
            float near = Near, far = Math.Max(Far, near + 0.001f);
            if (Orthographic)
            {
                float height = Math.Max(Math.Abs(OrthographicSize) * 2, 1e-5f);
                return Matrix4x4.CreateOrthographicLeftHanded(height * Math.Max(Aspect, 1e-5f), height, near, far);
            }
            near = Math.Max(near, 0.001f);
            return Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Math.Clamp(FieldOfView, 0.01f, 179) * Geo.ToRadians,
                Math.Max(Aspect, 1e-5f), near, Math.Max(far, near + 0.001f));
        }
        set => projection = value;
    }

    public Matrix4x4 ViewProjection => View * Projection;

    /// <summary>What culling uses in place of view × projection.</summary>
    [NotCopied] public Matrix4x4 CullingMatrix { get => cullingMatrix ?? ViewProjection; set => cullingMatrix = value; }

    public Vector3 WorldToViewport(Vector3 world)
    {
        var view = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(view, 1), Projection);
        float w = Math.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new(clip.X / w / 2 + 0.5f, clip.Y / w / 2 + 0.5f, view.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var p = Projection;
        float x = viewport.X * 2 - 1, y = viewport.Y * 2 - 1, z = viewport.Z;
        float w = z * p.M34 + p.M44;
        Vector3 view = new((x * w - z * p.M31 - p.M41) / p.M11, (y * w - z * p.M32 - p.M42) / p.M22, z);
        return Transform.Position + Vector3.Transform(view, Transform.Rotation);
    }

    public Vector3 ScreenToViewport(Vector3 screen)
    {
        var r = PixelRect;
        return new((screen.X - r.X) / r.Width, (screen.Y - r.Y) / r.Height, screen.Z);
    }

    public Vector3 ViewportToScreen(Vector3 viewport)
    {
        var r = PixelRect;
        return new(r.X + viewport.X * r.Width, r.Y + viewport.Y * r.Height, viewport.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    /// <summary>From the near plane into the scene.</summary>
    public Ray ScreenRay(Vector2 screen)
    {
        var at = ScreenToViewport(new(screen, 0));
        Vector3 near = ViewportToWorld(new(at.X, at.Y, Near)), far = ViewportToWorld(new(at.X, at.Y, Near + 1));
        return new(near, Geo.Normalized(far - near));
    }

    /// <summary>Draws once into the target, also when the camera is disabled.</summary>
    public void RenderTo(RenderTarget target) => Runtime.Current.Module<RenderModule>().RenderOnce(this, target);

    public void CopyFrom(Camera other)
    {
        (Depth, Clear, Background, CullingMask) = (other.Depth, other.Clear, other.Background, other.CullingMask);
        (Orthographic, FieldOfView, OrthographicSize, Near, Far) = (other.Orthographic, other.FieldOfView, other.OrthographicSize, other.Near, other.Far);
        (Viewport, Target, LayerCullSpherical, aspect) = (other.Viewport, other.Target, other.LayerCullSpherical, other.aspect);
        other.LayerCullDistances.CopyTo(LayerCullDistances, 0);
    }
}
