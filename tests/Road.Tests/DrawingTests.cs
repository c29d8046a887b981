/*
 * Checks the engine's drawing by building small scenes, stepping the Runtime and comparing single
 * pixels of the picture. AddCamera and AddQuad set up the scene, window.Run hands a test its
 * Runtime, and AssertPixel compares. Places follow from one scale: an orthographic size of 10 is
 * half the height, so 200 pixels show 20 units and a point lies at pixel 160 + 10x, 100 + 10y,
 * with y upwards. Tests that change the size, the resolution or the projection reckon anew.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Road.Tests;

public class DrawingTests(WindowThread window)
{
    /// <summary>
    /// The mask is a set of bits, one for each layer: 1 shows layer 0, 2 shows layer 1 and -1 shows
    /// them all. The blue background marks the pixels where nothing was drawn.
    /// </summary>
    static Camera AddCamera(float depth, CameraClear clear, int mask)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.Depth, camera.Clear, camera.CullingMask, camera.Background) = (depth, clear, mask, Color.Blue);
        (camera.Orthographic, camera.OrthographicSize) = (true, 10);
        return camera;
    }

    static MeshRenderer AddQuad(string shader, Color color, Vector3 at, float size, int layer = 0)
    {
        var renderer = new SceneObject("Quad").AddComponent<MeshRenderer>();
        renderer.Mesh = Mesh.Quad(size, size);
        renderer.SharedMaterial = new(shader) { Color = color };
        renderer.Transform.Position = at;
        renderer.Owner.Layer = layer;
        return renderer;
    }

    /// <summary>
    /// The distance is taken over all four channels, with the wanted alpha set to 1. In a single
    /// channel, 7 steps of 255 are 0.027 and pass, 8 are 0.031 and fail.
    /// </summary>
    static void AssertPixel(Texture picture, int x, int y, Color wanted)
    {
        var got = picture.GetPixel(x, y);
        var difference = got.ToVector4() - wanted.WithAlpha(1).ToVector4();
        Assert.True(difference.Length() < 0.03f, $"pixel {x}, {y}: wanted {wanted}, got {got}");
    }

    sealed class Exchange : ScreenEffect
    {
        /// <summary>
        /// Red and blue change places, so a red or blue pixel tells whether the effect ran over it;
        /// green and white would look the same.
        /// </summary>
        static readonly Shader Swap = new("shader Test/Swap\ntexture _MainTex\n[fragment]\nvec4 fragment() { return texture(_MainTex, uv).bgra; }");
        public override void OnImage(RenderTarget source, RenderTarget destination) => Copy(source, destination, new(Swap));
    }

    [Fact]
    public void Cameras_effects_and_later_cameras_share_one_picture() => window.Run(run =>
    {
        // 320 × 200 pixels show 32 × 20 units around the middle.
        var first = AddCamera(0, CameraClear.Color, 1);
        AddQuad("Engine/Unlit", Color.Red, new(-8, 0, 10), 6);
        AddQuad("Engine/Transparent", new(0, 1, 0, 0.5f), new(-8, 0, 5), 3);
        Atmosphere.Ambient = Color.White;
        first.Owner.AddComponent<Exchange>();
        // Nothing is cleared, so this camera draws over the first one's exchanged picture and is
        // held back by its depth.
        AddCamera(1, CameraClear.Nothing, 2);
        // Partly behind the red square, which the effect has turned blue without touching the depth.
        AddQuad("Engine/Unlit", Color.White, new(-5, 0, 15), 4, layer: 1);
        run.Step(0.02f);

        var picture = Screen.Capture();
        AssertPixel(picture, 160, 100, Color.Red);                  // the blue background, exchanged
        // Half green over red is (0.5, 0.5, 0) before red and blue change places.
        AssertPixel(picture, 160 - 80, 100, new(0, 0.5f, 0.5f));    // green over red, exchanged
        AssertPixel(picture, 160 - 80, 100 + 25, Color.Blue);       // the red square, exchanged
        // The white square spans x 90 to 130 and the red one 50 to 110, so 105 lies behind red and
        // 120 is clear of it.
        AssertPixel(picture, 160 - 55, 100, Color.Blue);            // the later square is hidden here
        AssertPixel(picture, 160 - 40, 100, Color.White);           // and stands out here
    });

    [Fact]
    public void A_camera_that_looks_forward_shows_the_right_side_on_the_right() => window.Run(run =>
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.Clear, camera.Background) = (CameraClear.Color, Color.Black);
        AddQuad("Engine/Unlit", Color.White, new(3, 1, 10), 1);
        run.Step(0.02f);
        // WorldToScreen must place the point right of the middle and above it, with its distance
        // of 10 as Z, and the picture must be white at that very pixel; sides swapped in just one
        // of the two would fail.
        var at = camera.WorldToScreen(new(3, 1, 10));
        Assert.True(at.X > 160 && at.Y > 100 && Math.Abs(at.Z - 10) < 1e-3f, at.ToString());
        AssertPixel(Screen.Capture(), (int)at.X, (int)at.Y, Color.White);
    });

    [Fact]
    public void Equal_things_are_drawn_at_once_each_at_its_place() => window.Run(run =>
    {
        AddCamera(0, CameraClear.Color, -1);
        Atmosphere.Ambient = Color.White;
        // Ten boxes share this mesh and one material, and ten sprites share one picture; with the
        // ten glows that makes 30 renderers for the four draw calls counted at the end.
        var mesh = Mesh.Quad(1, 1);
        Material opaque = new("Engine/Unlit") { Color = Color.Red }, glass = new("Engine/Transparent");
        var spot = new Sprite(new Texture(2, 2, [.. Enumerable.Repeat(new Color32(255, 255, 255), 4)]));
        // The ids of the ten pass a multiple of 1024, where their last bits begin anew.
        while (new SceneObject("Before").Id % 1024 < 1000) { }
        for (int i = -5; i < 5; i++)
        {
            var box = new SceneObject("Box").AddComponent<MeshRenderer>();
            (box.Mesh, box.SharedMaterial, box.Transform.Position) = (mesh, opaque, new(i * 2, 4, 10));
            // Two of the ten are of another colour.
            var shade = new SceneObject("Shade").AddComponent<SpriteRenderer>();
            (shade.Sprite, shade.Color, shade.Transform.Position) = (spot, i < 3 ? Color.Green : Color.White, new(i * 2, 0, 10));
            shade.Transform.LocalScale = new(50, 50, 1);
            var glow = new SceneObject("Glow").AddComponent<Particles>();
            (glow.SharedMaterial, glow.Rate, glow.Shape, glow.Speed, glow.Size, glow.Life) = (glass, 1000, EmitterShape.Point, default, new(1, 1), new(9, 9));
            glow.Transform.Position = new(i * 2, -4, 5);
        }
        run.Step(0.02f);
        run.Step(0.02f);
        var picture = Screen.Capture();
        for (int i = -5; i < 5; i++)
        {
            int x = 160 + i * 20;
            AssertPixel(picture, x, 140, Color.Red);
            AssertPixel(picture, x, 100, i < 3 ? Color.Green : Color.White);
            AssertPixel(picture, x, 60, Color.White);
            // Boxes are 10 pixels wide and stand 20 apart, so halfway to the next place the
            // background must show.
            AssertPixel(picture, x + 10, 140, Color.Blue);
        }
        // The red ones, the green ones, the white ones, the glow.
        Assert.Equal(4, Draw.Calls);
    });

    [Fact]
    public void The_simpler_form_shows_where_it_differs_by_less_than_a_point_or_two_and_does_not_flicker() => window.Run(run =>
    {
        var camera = AddCamera(0, CameraClear.Color, -1);
        var shape = AddQuad("Engine/Unlit", Color.White, new(0, 0, 10), 4);
        shape.Mesh!.Simpler = Mesh.Quad(2, 2);
        // A deviation of 0.1 units is 1 pixel at size 10, about 1.8 at 5.6 and 2.5 at 4. The size
        // 5.6 comes twice and must keep whichever form was shown before, which is what prevents
        // flicker.
        shape.Mesh.Simpler.Deviation = 0.1f;
        // Half the height of the picture in units, and whether the fine form with its wider sides shows.
        foreach (var (size, fine) in new[] { (10f, false), (5.6f, false), (4f, true), (5.6f, true), (10f, false) })
        {
            camera.OrthographicSize = size;
            run.Step(0.02f);
            // A point 1.5 units from the middle lies inside the fine quad, which reaches 2, and
            // outside the simpler one, which reaches 1. At size 4 that is pixel 160 + 37.
            AssertPixel(Screen.Capture(), 160 + (int)(1.5f * 100 / size), 100, fine ? Color.White : Color.Blue);
        }
    });

    [Fact]
    public void A_canvas_shows_its_pictures_in_sibling_order_inside_its_mask() => window.Run(run =>
    {
        var camera = AddCamera(0, CameraClear.Color, -1);
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(Canvas)).GetComponent<Canvas>()!;
        canvas.Camera = camera;
        var mask = Add(canvas.Node, new(100, 100), Color.Green);
        mask.Owner.AddComponent<RectMask>();
        // Uncut it would reach from x 60 to 260; the mask keeps 110 to 210, which is why 220 must
        // be blue.
        Add(mask.Node, new(200, 40), Color.White);
        // One that is longer than any screen has its middle far above the part that shows.
        Add(mask.Node, new(20, 20000), Color.Red).Node.AnchoredPosition = new(-30, 9000);
        run.Step(0.02f);
        var picture = Screen.Capture();
        AssertPixel(picture, 130, 100, Color.Red);
        AssertPixel(picture, 160, 100, Color.White);
        AssertPixel(picture, 160, 130, Color.Green);
        AssertPixel(picture, 160 + 60, 100, Color.Blue);

        static Image Add(RectNode parent, Vector2 size, Color color)
        {
            var node = (RectNode)new SceneObject("Image", typeof(RectNode)).Transform;
            node.SetParent(parent, false);
            node.SizeDelta = size;
            var image = node.Owner.AddComponent<Image>();
            image.Color = color;
            return image;
        }
    });

    [Fact]
    public void A_paragraph_shows_Latin_and_Chinese_words() => window.Run(run =>
    {
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(Canvas)).GetComponent<Canvas>()!;
        canvas.Camera = AddCamera(0, CameraClear.Color, -1);
        canvas.Camera.Background = Color.White;
        var text = new SceneObject("Text", typeof(RectNode)).AddComponent<Text>();
        text.Transform.SetParent(canvas.Transform, false);
        (text.Node.SizeDelta, text.FontSize, text.Color, text.Align) = (new(300, 120), 30, Color.Black, Align.TopLeft);
        // The tag's characters count as well: 战 stands at index 24 of the raw text, and the
        // generator keeps four vertices for each raw character, so Ink can take that same index.
        text.Value = "Brave 勇士\n<color=#FF0000>战斗</color>";
        run.Step(0.02f);
        var picture = Screen.Capture();

        // The ink in the cell of each character, as a part of the cell.
        float Ink(int i, Func<Color, bool> counts)
        {
            var corners = text.Generator.Vertices;
            Vector3 high = corners[i * 4 + 1].Position, low = corners[i * 4 + 3].Position;
            int found = 0, all = 0;
            for (int y = (int)low.Y; y < high.Y; y++)
                for (int x = (int)low.X; x < high.X; x++, all++)
                    if (counts(picture.GetPixel(160 + x, 100 + y))) found++;
            return found / (float)all;
        }
        bool Dark(Color c) => c.R < 0.4f;
        bool Red(Color c) => c.R > 0.8f && c.G < 0.5f;
        // Index 5 is the space and has no ink. The range shuts out an empty cell, which gives 0,
        // and a filled one, which gives 1.
        foreach (int i in new[] { 0, 1, 2, 3, 4, 6, 7 }) Assert.InRange(Ink(i, Dark), 0.1f, 0.7f);
        int fight = text.Value.IndexOf('战');
        foreach (int i in new[] { fight, fight + 1 }) Assert.Equal((0, true), (Ink(i, Dark), Ink(i, Red) is > 0.1f and < 0.7f));
        // If the font lacked both signs and drew one substitute for each, their shares would be
        // equal.
        Assert.NotEqual(Ink(6, Dark), Ink(7, Dark));
    });

    [Fact]
    public void A_target_can_be_read_back_and_drawn_again() => window.Run(run =>
    {
        var camera = AddCamera(0, CameraClear.Color, 1);
        // Switched off, it draws when RenderTo asks, and run.Step leaves the screen to the second
        // camera.
        camera.Enabled = false;
        AddQuad("Engine/Unlit", Color.Yellow, new(0, 0, 10), 10);
        var target = new RenderTarget(64, 64);
        camera.RenderTo(target);
        // 64 pixels show 20 units here, so the square of 10 units covers 16 to 48.
        AssertPixel(target, 32, 32, Color.Yellow);
        AssertPixel(target, 2, 2, Color.Blue);

        AddCamera(0, CameraClear.Color, 2);
        AddQuad("Engine/Unlit", Color.White, new(0, 0, 10), 20, layer: 1).SharedMaterial!.MainTexture = target;
        run.Step(0.02f);
        AssertPixel(Screen.Capture(), 160, 100, Color.Yellow);
    });

    sealed class Witness : Component
    {
        public int Seen, Unseen;
        public override void OnSeen() => Seen++;
        public override void OnUnseen() => Unseen++;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Leaving_and_entering_the_view_is_told_once_each(bool headless)
    {
        if (!headless)
        {
            window.Run(Check);
            return;
        }
        var folder = Directory.CreateTempSubdirectory("headless-").FullName;
        using (var run = new Runtime(new() { Seed = 7, Folder = folder })) Check(run);
        Directory.Delete(folder, true);

        static void Check(Runtime run)
        {
            AddCamera(0, CameraClear.Color, -1);
            var quad = AddQuad("Engine/Unlit", Color.White, new(0, 0, 10), 2);
            var witness = quad.Owner.AddComponent<Witness>();
            (int, int) After(float x)
            {
                quad.Transform.Position = new(x, 0, 10);
                // Three steps for each place, so a report repeated in each frame would raise the
                // counts too far. At x = 100 the quad is well outside the 16 units that show to
                // the right.
                for (int i = 0; i < 3; i++) run.Step(0.02f);
                return (witness.Seen, witness.Unseen);
            }
            Assert.Equal((1, 0), After(0));
            Assert.Equal((1, 1), After(100));
            Assert.False(quad.SeenByAnyCamera);
            Assert.Equal((2, 1), After(0));
            Assert.True(quad.SeenByAnyCamera);
        }
    }

    [Fact]
    public void Bodies_follow_their_skeleton() => window.Run(run =>
    {
        AddCamera(0, CameraClear.Color, -1);
        var mesh = Mesh.Quad(4, 4);
        // All the weight lies on one bone, so moving the root by 5 units moves the whole quad by
        // 50 pixels, from 140-180 to 190-230.
        for (int i = 0; i < 4; i++) mesh.Vertices[i].Weights = new(255, 0, 0, 0);
        (mesh.BoneNames, mesh.BindPoses) = (["root"], [Matrix4x4.Identity]);
        mesh.Apply();
        var body = new SceneObject("Body").AddComponent<SkinnedRenderer>();
        (body.Mesh, body.SharedMaterial, body.Pose) = (mesh, new("Engine/Unlit"), new(["root"]));
        body.Transform.Position = new(0, 0, 10);
        body.Pose.Matrices[0] = Matrix4x4.CreateTranslation(5, 0, 0);
        run.Step(0.02f);
        var picture = Screen.Capture();
        AssertPixel(picture, 160, 100, Color.Blue);
        AssertPixel(picture, 160 + 50, 100, Color.White);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_film_fills_the_picture_below_later_cameras(bool orthographic) => window.Run(run =>
    {
        var camera = AddCamera(0, CameraClear.Color, 1);
        camera.Orthographic = orthographic;
        camera.Transform.Euler = new(10, 30, 0);
        AddQuad("Engine/Unlit", Color.Red, camera.Transform.PointToWorld(new(0, 0, 5)), 30);
        AddCamera(1, CameraClear.Nothing, 2);
        AddQuad("Engine/Unlit", Color.White, new(0, 0, 5), 4, layer: 1);
        var video = new SceneObject("Film").AddComponent<Video>();
        video.Camera = camera;
        video.Frames.Add(new(1, 1, [new(0, 255, 0)]));
        run.Step(0.02f);
        run.Step(0.02f);
        var picture = Screen.Capture();
        // A single green pixel is stretched over the picture, so the four corners tell whether the
        // film fits the tilted camera in both projections.
        foreach (var (x, y) in new[] { (1, 1), (318, 1), (1, 198), (318, 198) }) AssertPixel(picture, x, y, Color.Green);
        AssertPixel(picture, 160, 100, Color.White);
    });

    [Fact]
    public void A_smaller_picture_is_scaled_into_the_window() => window.Run(run =>
    {
        Screen.SetResolution(160, 100);
        var camera = AddCamera(0, CameraClear.Color, 1);
        AddQuad("Engine/Unlit", Color.Red, new(8, 0, 5), 8);
        run.Step(0.02f);
        Assert.Equal((160, 100, new Vector2(320, 200)), (Screen.Width, Screen.Height, Screen.WindowSize));
        // Half the resolution gives 5 pixels to a unit: 80 + 8 × 5 = 120. The capture has the size
        // of the picture, not of the window, where red would begin at 200.
        AssertPixel(Screen.Capture(), 120, 50, Color.Red);
        Assert.Equal(120, camera.WorldToScreen(new(8, 0, 5)).X, 2);
    });

    [Fact]
    public void What_had_a_shader_that_was_destroyed_shows_magenta() => window.Run(run =>
    {
        AddCamera(0, CameraClear.Color, -1);
        var quad = AddQuad("Engine/Unlit", Color.Green, new(0, 0, 5), 10);
        var shader = new Shader("shader Test/Passing\nfog off\n[fragment]\nvec4 fragment() { return vec4(0.0, 1.0, 0.0, 1.0); }");
        quad.SharedMaterial = new(shader);
        run.Step(0.02f);
        AssertPixel(Screen.Capture(), 160, 100, new(0, 1, 0));
        Objects.Destroy(shader);
        for (int i = 0; i < 20; i++) run.Step(0.02f);
        AssertPixel(Screen.Capture(), 160, 100, Color.Magenta);
        // No result is checked: it is enough that copying with the destroyed shader's material
        // doesn't throw.
        ScreenEffect.Copy(Texture.White, new RenderTarget(4, 4), quad.SharedMaterial);
    });

    [Fact]
    public void Copied_text_reaches_the_next_program()
    {
        window.Run(_ => Device.Clipboard = "名字 x");
        // A separate run reads what the first one wrote, so the text must outlive that run, with
        // its Chinese signs whole.
        window.Run(_ => Assert.Equal("名字 x", Device.Clipboard));
    }
}
