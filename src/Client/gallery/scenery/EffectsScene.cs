/*
 * Shows several ways of drawing that depend on which camera sees which layer, and in what order.
 * Layer 4 casts the shadow, layer 5 is drawn over the finished picture, and layer 6 is hidden from
 * the camera that films it. Open wires these up once; after that Vignette works on each picture of
 * the main camera, and Tufts draws its grass each frame.
 */
namespace Client;

/// <summary>A screen effect under a later camera, a projected shadow, a mirror picture, copies with their own colours, and a text in space.</summary>
public sealed class EffectsScene : GalleryScene
{
    public override void Open()
    {
        Atmosphere.Sky = new("Engine/Sky");
        AddSun(new(0.7f, -1, 0.4f), new(0.8f, 0.8f, 0.75f));
        AddMesh("Ground", Mesh.Ground(30, 30, 10), Colored("Engine/Lit", new(0.55f, 0.6f, 0.5f)), default);
        var box = AddMesh("Box", Mesh.Box(new(1.5f)), Colored("Engine/Lit", new(0.9f, 0.5f, 0.3f)), new(-2, 0.75f, 1));
        // The shadow camera sees this layer alone, and the projector leaves it out, so the box
        // doesn't get its own shadow.
        box.Owner.Layer = 4;
        box.Owner.AddComponent<Turning>();
        AddShadow(box.Transform.Position);

        var main = AddCamera("MainCamera", new(0, 3.2f, -6.5f), new(0, 1, 1));
        main.Owner.Tag = "MainCamera";
        // Without layer 5, which the next camera draws from the same spot without clearing, so
        // that the text isn't darkened by the vignette.
        main.CullingMask = ~(1 << 5);
        main.Owner.AddComponent<Vignette>();
        var clear = AddCamera("ClearCamera", main.Transform.Position, new(0, 1, 1), 1);
        (clear.Clear, clear.CullingMask) = (CameraClear.Nothing, 1 << 5);

        var label = new SceneObject("Label") { Layer = 5 }.AddComponent<Label3D>();
        (label.Value, label.FontSize, label.UnitsPerPixel) = ("in space 空间文字", 48, 0.012f);
        label.Transform.Position = new(-2, 2.2f, 1);

        // Eye draws into this and the frame shows it. Eye skips layer 6, the frame's own, or the
        // picture would be drawn while it is being read.
        var picture = new RenderTarget(256, 256);
        var eye = AddCamera("Eye", new(-3, 2.4f, -3.5f), new(-1.8f, 0.8f, 1), -1);
        (eye.Target, eye.CullingMask) = (picture, ~(1 << 6));
        var frame = AddMesh("Picture", Mesh.Quad(2.4f, 2.4f), Colored("Engine/Unlit", Color.White, picture), new(2.6f, 1.2f, 1.5f));
        frame.Owner.Layer = 6;
        new SceneObject("Grass").AddComponent<Tufts>();
    }

    static void AddShadow(Vector3 over)
    {
        var light = new SceneObject("Shadow");
        light.Transform.Forward = new(0.7f, -1, 0.4f);
        // Steps back four against the light. With Near 0 and Far 8, the given point lies halfway
        // through the depth that camera and projector cover.
        light.Transform.Position = over - light.Transform.Forward * 4;
        var camera = light.AddComponent<Camera>();
        (camera.Clear, camera.Background, camera.CullingMask, camera.Depth) = (CameraClear.Color, Color.Clear, 1 << 4, -2);
        (camera.Orthographic, camera.OrthographicSize, camera.Near, camera.Far) = (true, 2, 0, 8);
        camera.Target = new(256, 256, depth: false);
        // Whatever the box is made of, it is drawn as a plain silhouette.
        camera.SetReplacementShader(Shader.Find("Engine/Silhouette"), "RenderType");
        // Shares the camera's transform, size and range, so the silhouette is thrown along the
        // same lines on which it was taken.
        var projector = light.AddComponent<Projector>();
        (projector.Orthographic, projector.OrthographicSize, projector.Near, projector.Far, projector.IgnoredLayers) = (true, 2, 0, 8, 1 << 4);
        projector.Material = new("Engine/Shadow");
        projector.Material.SetTexture("_ShadowTex", camera.Target);
    }

    /// <summary>Darkens the picture towards its corners.</summary>
    sealed class Vignette : ScreenEffect
    {
        Material? material;

        public override void OnImage(RenderTarget source, RenderTarget destination)
        {
            // Made on the first picture and kept. The middle stays as it is; in a corner the
            // squared distance is 0.5, so 1 - 0.5 * 1.6 leaves a fifth of the brightness.
            material ??= new(new Shader("""
                shader Gallery/Vignette
                texture _MainTex
                fog off
                [fragment]
                vec4 fragment() {
                    vec2 from = uv - 0.5;
                    return vec4(texture(_MainTex, uv).rgb * (1.0 - dot(from, from) * 1.6), 1.0);
                }
                """));
            Copy(source, destination, material);
        }
    }

    /// <summary>
    /// Draws a thousand blades of grass from one small triangle. Index i in places and colors
    /// belongs to the same blade, and both are filled once, before the first draw.
    /// </summary>
    sealed class Tufts : Component
    {
        const int Count = 1000;
        readonly Matrix4x4[] places = new Matrix4x4[Count];
        readonly Vector4[] colors = new Vector4[Count];
        readonly MaterialValues values = new();
        Material? material;
        Mesh? mesh;

        public override void OnCreated()
        {
            for (int i = 0; i < Count; i++)
            {
                // Size and turn come before the move; the other way round they would shift the
                // blade's place as well.
                var turned = Matrix4x4.CreateScale(Rng.Float(0.5f, 1)) * Matrix4x4.CreateRotationY(Rng.Float(0, 3));
                places[i] = turned * Matrix4x4.CreateTranslation(Rng.Float(-6, 6), 0, Rng.Float(-3.5f, -0.8f));
                colors[i] = new(Rng.Float(0.2f, 0.5f), Rng.Float(0.5f, 0.9f), 0.2f, 1);
            }
            values.SetVectors("_Color", colors);
            var front = -Vector3.UnitZ;
            // The second texture coordinate goes from 0 at the foot to 1 at the tip, which the
            // shader turns into a brightness from 0.4 to 1.4.
            mesh = new([new(new(-0.05f, 0, 0), front, default), new(new(0, 0.4f, 0), front, new(0.5f, 1)), new(new(0.05f, 0, 0), front, new(1, 0))], [0, 1, 2]);
            // Blades are turned at random, so both sides have to be drawn.
            material = new(new Shader("""
                shader Gallery/Tuft
                cull off
                color _Color 1 1 1 1
                instanced _Color
                [fragment]
                vec4 fragment() { return _Color * vec4(vec3(0.4 + uv.y), 1.0); }
                """));
        }

        public override void OnFrame() => Draw.Instanced(mesh!, 0, material!, places, Count, values);
    }
}
