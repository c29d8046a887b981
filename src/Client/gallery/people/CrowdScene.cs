/*
 * Puts a heavy load on drawing, skinning and the interface at once. Two cameras share the work by
 * layer: the main camera draws the world, and the canvas camera lays the controls over it. Fill
 * builds both halves under one root and then moves the controls to layer 5. After that Swaying
 * bends each body every frame, and Titled moves its name to where the body appears on the screen.
 */
namespace Client;

/// <summary>As much as a busy map holds: ground of 20,000 triangles, 25 bodies of 1,500 with a skeleton and a title each, and a full screen of controls.</summary>
public sealed class CrowdScene : InterfaceScene
{
    /// <summary>
    /// A body has 50 * 15 squares of two triangles, which makes 1,500.
    /// </summary>
    const int Bodies = 25, Bones = 40, Rings = 50, Around = 15;

    protected override void Fill(RectNode root)
    {
        // Drawn after the world. Clearing only the depth leaves the world's picture in place, and
        // the mask lets nothing but layer 5 through.
        var camera = Canvas.Camera!;
        (camera.Depth, camera.Clear, camera.CullingMask) = (1, CameraClear.Depth, 1 << 5);
        FillWorld(root);
        FillScreen(root);
        // Has to come last, because the panels, texts and name titles must already hang below the
        // root to get the layer.
        root.Owner.SetLayerBelow(5);
    }

    void FillScreen(RectNode root)
    {
        var glass = new Color(1, 1, 1, 0.6f);
        AddPanel(root, "role", -440, 270, 240, 80, glass);
        AddText(root, "Level 57 勇士", -420, 280, 160, 30);
        AddPanel(root, "map", 490, 240, 140, 140, glass);
        AddPanel(root, "chat", -360, -240, 400, 140, glass);
        for (int i = 0; i < 5; i++) AddText(root, $"<color=#2050A0>[世界]</color> player {i}: a line of chat 聊天内容 {i}", -355, -190 - i * 25, 380, 26, 16);
        AddPanel(root, "tasks", -480, 60, 170, 200, glass);
        for (int i = 0; i < 6; i++) AddText(root, $"Task 任务 {i + 1}", -480, 140 - i * 30, 150, 26, 16);
        for (int i = 0; i < 12; i++) AddButton(root, "功能", -100 + i % 6 * 80, 285 - i / 6 * 50, 70, 40);
        // Two lines of three, counted from the right edge to the left and from the bottom up.
        for (int i = 0; i < 6; i++) AddButton(root, $"技能{i}", 520 - i % 3 * 85, -270 + i / 3 * 85, 75, 75);
    }

    static void FillWorld(RectNode root)
    {
        Atmosphere.Sky = new("Engine/Sky");
        AddSun(new(0.4f, -1, 0.6f), new(0.8f, 0.8f, 0.75f));
        var grass = Colored("Engine/Lit", new(0.45f, 0.65f, 0.35f), Squares());
        // One chunk has 20 * 20 * 2 = 800 triangles and is used 25 times.
        var chunk = Mesh.Ground(10, 10, 20);
        for (int i = 0; i < 25; i++) AddMesh("Ground", chunk, grass, new(i % 5 * 10 - 20, 0, i / 5 * 10 - 5));

        var body = MakeBody();
        for (int i = 0; i < Bodies; i++)
        {
            var o = new SceneObject("Body");
            o.Transform.Position = new(i % 5 * 2.5f - 5, 0, i / 5 * 2.5f);
            var renderer = o.AddComponent<SkinnedRenderer>();
            renderer.Mesh = body;
            renderer.SharedMaterial = Colored("Engine/Lit", new(0.5f + i % 3 * 0.2f, 0.6f, 0.9f - i % 4 * 0.2f));
            // The mesh is shared, but each body needs a pose of its own, or all would sway alike.
            renderer.Pose = new(body.BoneNames);
            o.AddComponent<Swaying>().Phase = i;
            var title = AddText(root, $"玩家 {i + 1}", 0, 0, 120, 24, 16, Align.Center, Color.White);
            o.AddComponent<Titled>().Title = title.Node;
        }
        var main = AddCamera("MainCamera", new(0, 7, -7), new(0, 0.8f, 3));
        (main.Owner.Tag, main.CullingMask) = ("MainCamera", ~(1 << 5));
    }

    // Half the width of a robed figure from foot to crown, eleven places up.
    static readonly float[] Outline = [0.34f, 0.32f, 0.28f, 0.24f, 0.2f, 0.21f, 0.25f, 0.24f, 0.08f, 0.17f, 0.15f, 0];

    // A figure with one bone above the other.
    static Mesh MakeBody()
    {
        // One ring and one column more than there are squares. The last column lies on the first
        // but has the texture's other edge, so the seam closes.
        var vertices = new MeshVertex[(Rings + 1) * (Around + 1)];
        var indices = new List<int>();
        for (int y = 0, v = 0; y <= Rings; y++)
            for (int x = 0; x <= Around; x++, v++)
            {
                // Along runs from 0 to 11 through Outline. Halfway up it is 5.5, and the width
                // lies between 0.21 and 0.25, at 0.23.
                float yaw = x * MathF.Tau / Around, up = y / (float)Rings, along = up * (Outline.Length - 1);
                float width = Geo.Lerp(Outline[(int)along], Outline[Math.Min((int)along + 1, Outline.Length - 1)], along % 1);
                Vector3 normal = new(MathF.Sin(yaw), 0, MathF.Cos(yaw));
                // Halfway up this is bone 20. The very top would give 40, so it is held at 39.
                byte bone = (byte)Math.Min(Bones - 1, up * Bones);
                vertices[v] = new(normal * width + new Vector3(0, up * 1.8f, 0), normal, new(x / (float)Around, up)) { Bones = new(bone, 0, 0, 0), Weights = new(255, 0, 0, 0) };
                // The topmost ring and the last column begin no square, but their vertices are
                // needed by the squares before them.
                if (y == Rings || x == Around) continue;
                int above = v + Around + 1;
                indices.AddRange([v, v + 1, above + 1, v, above + 1, above]);
            }
        // Bones rest 1.8 / 40 = 0.045 apart, and each bind pose takes its bone's height away
        // again.
        return new(vertices, [.. indices])
        {
            Name = "Body", BoneNames = [.. Enumerable.Range(0, Bones).Select(b => "bone" + b)],
            BindPoses = [.. Enumerable.Range(0, Bones).Select(b => Matrix4x4.CreateTranslation(0, -b * 1.8f / Bones, 0))],
        };
    }

    sealed class Titled : Component
    {
        public RectNode Title { get; set; } = null!;

        public override void OnAfterFrame()
        {
            // A little above the crown, which is at 1.8. Done after the frame, so that the title
            // uses the positions of this frame.
            var at = Camera.Main!.WorldToScreen(Transform.Position + new Vector3(0, 2.1f, 0));
            // If the point can't be turned into the parent's coordinates, the title stays where it
            // was.
            if (RectNode.ScreenToLocal((RectNode)Title.Parent!, new(at.X, at.Y), Title.Owner.FindAbove<Canvas>()!.Camera, out var place)) Title.AnchoredPosition = place;
        }
    }

    sealed class Swaying : Component
    {
        public float Phase { get; set; }
        SkinnedRenderer? renderer;

        public override void OnFrame()
        {
            renderer ??= GetComponent<SkinnedRenderer>()!;
            var matrices = renderer.Pose!.Matrices;
            // One bone's step from the one below: a turn of at most 0.02 radians, then up by the
            // distance used in the bind poses. The turns add up along the chain, to 39 * 0.02 =
            // 0.78 at the top.
            var bend = Matrix4x4.CreateRotationZ(MathF.Sin(GameTime.Now * 2 + Phase) * 0.02f) * Matrix4x4.CreateTranslation(0, 1.8f / Bones, 0);
            // Each matrix builds on the one before, so the order matters. Bone 0 isn't touched and
            // keeps the feet in place.
            for (int i = 1; i < matrices.Length; i++) matrices[i] = bend * matrices[i - 1];
        }
    }
}
