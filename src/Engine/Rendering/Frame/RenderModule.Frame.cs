/*
 * Runs a frame from culling to the finished picture. DrawFrame places and culls everything, then
 * DrawCamera takes each camera through its notice, Prepare, Collect, the backend and its screen
 * effects; RenderOnce does this for a single camera on request. Passes are kept as a stack indexed
 * by depth, because one camera can be drawn in the middle of another, so each TakePass needs its
 * matching decrease of depth. Cameras without a target of their own draw into Picture, which
 * Present shows.
 */
namespace Engine;

sealed partial class RenderModule
{
    readonly List<Camera> drawing = [];
    readonly List<ScreenEffect> outerEffects = [];
    readonly List<DrawPass> passes = [];
    RenderTarget? front, back;
    int depth;

    /// <summary>How many drawings the current frame has taken.</summary>
    public int Drawings { get; private set; }

    /// <summary>The picture of the screen. An effect fills the other one of the two, and they change places.</summary>
    public RenderTarget Picture
    {
        get
        {
            // A changed size drops both pictures and what is in them; Other is made anew when an
            // effect next needs it.
            if (front != null && front!.Width == Width && front.Height == Height) return front;
            Objects.Destroy(front);
            Objects.Destroy(back);
            front = new(Width, Height) { Name = "screen" };
            back = null;
            return front;
        }
    }

    /// <summary>
    /// Built from front, so Picture must have been read before.
    /// </summary>
    RenderTarget Other => back == null ? back = new(front!.DepthOf ?? front) { Name = "screen" } : back!;

    void DrawFrame()
    {
        LocateAll();
        Drawings = 0;
        drawing.Clear();
        drawing.AddRange(SortedCameras());
        CullAll(drawing);
        if (drawing.Count == 0 && backend.Draws) Clear(Picture);
        bool first = true;
        foreach (var camera in drawing)
        {
            if (!camera.Alive() || !camera.Running) continue;
            var target = camera.Target.OrNull();
            // What no camera clears would show the last frame.
            if (target is null && first)
            {
                first = false;
                if (camera.Clear is CameraClear.Depth or CameraClear.Nothing || camera.Viewport != new Rect(0, 0, 1, 1)) Clear(Picture);
            }
            // Picture is read anew for each camera, because the effects of the one before may have
            // exchanged front and back.
            DrawCamera(camera, target ?? Picture, target is null);
        }
        // Direct draws last one frame, but must stay until the last camera has collected them.
        direct.Clear();
        Targets.Trim();
    }

    void Clear(RenderTarget target)
    {
        var pass = TakePass();
        (pass.Target, pass.Viewport) = (target, new(0, 0, target.Width, target.Height));
        (pass.ClearsColor, pass.ClearsDepth, pass.ClearColor) = (true, true, Color.Black);
        backend.Run(pass);
        depth--;
    }

    // Cameras may draw others from their notices.
    DrawPass TakePass()
    {
        // One pass for each level: a camera drawn from a notice gets passes[1] while the outer one
        // still uses passes[0]. Clear empties the lists only, so the caller must set the target,
        // viewport and what is to be cleared.
        if (depth == passes.Count) passes.Add(new());
        var pass = passes[depth++];
        pass.Clear();
        return pass;
    }

    public void RenderOnce(Camera camera, RenderTarget target)
    {
        LocateAll();
        var own = camera.Target;
        camera.Target = target;
        try
        {
            // Cull alone, not CullAll: what this camera sees does not count for the notices of
            // being seen.
            Cull(camera);
            DrawCamera(camera, target, false);
        }
        finally
        {
            camera.Target = own;
        }
    }

    void DrawCamera(Camera camera, RenderTarget target, bool onScreen)
    {
        var outer = DrawingCamera;
        DrawingCamera = camera;
        var pass = TakePass();
        try
        {
            // The notice comes before Prepare, so that changes it makes to the camera still enter
            // the pass.
            camera.TellBeforeDraw();
            Prepare(pass, camera, target);
            if (backend.Draws) Collect(pass, camera);
            backend.Run(pass);
            Drawings += pass.Drawings;
            ApplyEffects(camera, target, onScreen);
            camera.TellAfterDraw();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"drawing of camera {camera.Name}");
        }
        finally
        {
            depth--;
            DrawingCamera = outer;
        }
    }

    void Prepare(DrawPass pass, Camera camera, RenderTarget target)
    {
        pass.Target = target;
        pass.Viewport = camera.PixelRect;
        pass.ClearsColor = camera.Clear is CameraClear.Sky or CameraClear.Color;
        pass.ClearsDepth = camera.Clear != CameraClear.Nothing;
        pass.ClearColor = camera.Background;
        (pass.View, pass.Projection, pass.Eye) = (camera.View, camera.Projection, camera.Transform.Position);
        // A field of view of 60 degrees has M22 = 1.732, which at a height of 1080 gives 1.732 ×
        // 540 = 935 points for a unit at distance 1.
        pass.PointsPerUnit = Math.Abs(pass.Projection.M22) * pass.Viewport.Height / 2;
        pass.Ambient = Atmosphere.Ambient * Atmosphere.AmbientIntensity;
        // Distance means nothing to a parallel camera, such as those of the interface.
        (pass.Fog, pass.FogColor, pass.FogStart, pass.FogEnd) = (Atmosphere.Fog && !camera.Orthographic, Atmosphere.FogColor, Atmosphere.FogStart, Atmosphere.FogEnd);
        (pass.Replacement, pass.ReplacementTag) = (camera.Replacement.OrNull(), camera.ReplacementTag);
    }

    void ApplyEffects(Camera camera, RenderTarget target, bool onScreen)
    {
        // An effect may draw other cameras, which have effects of their own.
        List<ScreenEffect> effects = depth <= 1 ? outerEffects : [];
        effects.Clear();
        var components = camera.Owner.Components;
        foreach (var c in components)
            if (c is ScreenEffect { Running: true } effect) effects.Add(effect);
        // Backwards, so that removing one does not shift those still to be checked.
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            var effect = effects[i];
            if (effect.Checked) continue;
            effect.Checked = true;
            if (effect.CheckResources()) continue;
            effect.Enabled = false;
            effects.RemoveAt(i);
        }
        if (effects.Count == 0) return;
        foreach (var effect in effects)
        {
            if (!onScreen)
            {
                // The effect reads from a copy, since it writes its result over the target itself.
                var source = RenderTarget.Temporary(target.Width, target.Height);
                Copy(target, source, null, 0);
                Apply(effect, source, target);
                source.Release();
                continue;
            }
            // With two effects the first reads A and writes B, the second reads B and writes A;
            // after each exchange Picture is the newest result, without a copy.
            var next = Other;
            Apply(effect, Picture, next);
            (front, back) = (next, front);
        }
    }

    void Apply(ScreenEffect effect, RenderTarget source, RenderTarget destination)
    {
        try
        {
            effect.OnImage(source, destination);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{effect.GetType().Name}.OnImage, {effect.Owner.Path}");
            // Passes the picture on unchanged, since the destination is the source of the next
            // effect or the final result.
            Copy(source, destination, null, 0);
        }
    }

    public void Copy(Texture source, RenderTarget destination, Material? material, int pass) => backend.Copy(source, destination, material, pass);
    public void Read(RenderTarget target, Span<byte> into) => backend.Read(target, into);

    /// <summary>Opaque, as the window shows it.</summary>
    public Texture Capture()
    {
        var copy = Picture.ReadBack();
        foreach (ref var pixel in copy.Pixels) pixel.A = 255;
        return copy;
    }

    void Present() => backend.Present(Picture);
}
