/*
 * Builds a meadow in which a runner circles through instanced grass, with lit stones, a dissolving
 * block, a sign and a storm around it. Open sets the stage and needs the game's files for the
 * rest; it prepares the grass, then lets Round move the runner while GpuGrassTest, on the same
 * object, gets the grass component and the data from Sown. AddStones, AddBlock and AddSign are
 * independent of each other and of the grass.
 */
namespace Client;

/// <summary>Grass that gives way to somebody who runs through it, in a ring of stones drawn as copies with baked light; clouds of noise eat a block. A storm blows over it.</summary>
public sealed class MeadowScene : ModelScene
{
    const string Grass = "Assets/Resources/ProjectArt/Scene/grass/";
    const int Tufts = 2500, Stones = 24;
    const float Reach = 9;

    public override void Open()
    {
        var camera = Stage(new(0, 4.2f, -9), new(0, 0.6f, 0));
        if (Files is not { } files) return;
        AppConst.useABModel = false;
        EngineConfig.initLayer();
        CameraManager.getInstance().InitMainCamera(null);
        CameraManager.getInstance().SetCameraFollowTarget(false);
        // The object stays inactive until its mesh, three wind materials and camera are set, so
        // that nothing starts with a half-filled component.
        var meadow = new SceneObject("Meadow") { Active = false };
        var grass = meadow.AddComponent<GrassInstance>();
        grass._CurMesh = files.Load<Mesh>(Grass + "tuft.mesh");
        foreach (float wind in new[] { 0, 0.5f, 1 })
        {
            var material = new Material("Custom/Scene/Grass");
            material.SetFloat("_Wind", wind);
            grass._GrassMaterialList.Add(material);
        }
        grass.RenderCamera = camera;
        meadow.Active = true;

        var runner = AddPerson(101, default);
        runner?.GetComponent<Animator>()?.Play("run");
        // Without a person an empty object runs the circle, so the grass driver still has an owner
        // that moves.
        var walk = (runner ?? new SceneObject("Runner")).AddComponent<Round>();
        var driver = walk.Owner.AddComponent<GpuGrassTest>();
        (driver.GrassInstanceObj, driver.GrassDataInfo) = (grass, Sown(files));
        AddStones();
        AddBlock();
        AddSign();
        new SceneObject("Weather").AddComponent<teststorm>();
    }

    static GrassData Sown(BundleFile files)
    {
        string[] looks = ["lawn", "lawn", "tall", "yellow", "white", "rose", "violet"];
        var data = new GrassData { BlockXMax = 1, BlockYMax = 1, BlockList = [new()] };
        // "lawn" stands twice in the list only to be picked more often; Distinct keeps its texture
        // from being loaded twice.
        foreach (string name in looks.Distinct()) data.GrassTextures.Add(files.Load<Texture>($"{Grass}{name}.png"));
        for (int i = 0; i < Tufts; i++)
        {
            // The square root spreads the tufts evenly over the area: a random 0.25 gives 4.5,
            // half the reach, and that inner circle holds just a quarter of the area.
            float angle = Rng.Float(0, MathF.Tau), far = Reach * MathF.Sqrt(Rng.Float(0, 1));
            Vector3 at = new(MathF.Cos(angle) * far, 0, MathF.Sin(angle) * far);
            // Scale and rotation come before the translation, so a tuft grows and turns about its
            // own root. One tuft in five picks from all seven names, the others from the first
            // three, which makes about 286 of the 2500 coloured flowers.
            data.BlockList[0].GrassItems.Add(new()
            {
                TransformMatrix = Matrix4x4.CreateScale(Rng.Float(0.7f, 1.3f)) * Matrix4x4.CreateRotationY(Rng.Float(0, 6)) * Matrix4x4.CreateTranslation(at),
                ColorInfo = new(Rng.Float(0.48f, 0.56f), Rng.Float(0.64f, 0.69f), 0.38f),
                TextureName = looks[i % 5 == 0 ? Rng.Int(0, looks.Length) : Rng.Int(0, 3)],
            });
        }
        return data;
    }

    /// <summary>The light map is a row of colours, of which each stone takes one.</summary>
    static void AddStones()
    {
        var ring = new SceneObject("Stones");
        var light = new Texture(Stones, 1) { Name = "light" };
        for (int i = 0; i < Stones; i++)
        {
            float angle = i * MathF.Tau / Stones, warm = 0.5f + 0.5f * MathF.Cos(angle);
            light.SetPixel(i, 0, Color.Lerp(new(0.24f, 0.27f, 0.4f), new(0.62f, 0.5f, 0.36f), warm));
            // The factor also applies to the height: 0.025 * 9.4 is 0.235, slightly less than half
            // of the box's 0.5.
            var stone = AddMesh("Stone", Mesh.Box(new(0.7f, 0.5f, 0.5f)), Colored("Engine/Lit", Color.White), new Vector3(MathF.Cos(angle), 0.025f, MathF.Sin(angle)) * (Reach + 0.4f));
            stone.Transform.SetParent(ring.Transform, true);
            // Turns each stone with the ring: the first, on +x, gets 90 degrees, and the seventh,
            // on +z, gets 0.
            stone.Transform.LocalEuler = new(0, 90 - angle * Geo.ToDegrees, 0);
            // A scale of zero makes the whole stone read one point, and the half hits the middle
            // of its pixel: stone 0 reads at 0.5 / 24, about 0.021. The index must match the one
            // given to SetPixel.
            stone.LightMapScaleOffset = new(0, 0, (i + 0.5f) / Stones, 0.5f);
        }
        light.Apply();
        var copies = ring.AddComponent<Custom>();
        (copies.material, copies.lightmapTexture) = (new("Custom/Scene/Copies"), light);
    }

    static void AddBlock()
    {
        var material = new Material("Custom/Role/Dissolve");
        material.SetFloat("_Amount", 0.3f);
        material.Color = new(0.62f, 0.6f, 0.66f);
        AddMesh("Block", Mesh.Box(new(1.6f)), material, new(3.4f, 0.8f, 3)).Owner.AddComponent<Turning>();
        // Noise gets the very material that the block wears, so what it changes there shows on the
        // block.
        var noise = new SceneObject("Noise").AddComponent<Noise>();
        (noise.mat, noise.width_, noise.heigh_, noise.scale_) = (material, 128, 128, 6);
    }

    static void AddSign()
    {
        var label = new SceneObject("Sign").AddComponent<Label3D>();
        (label.Value, label.FontSize, label.UnitsPerPixel) = ("always seen from the front", 40, 0.012f);
        label.Transform.Position = new(-3.4f, 2, 3);
        label.Owner.AddComponent<CpuBillBoard>();
    }

    sealed class Round : Component
    {
        const float Pace = 4.5f, Radius = 4;

        public override void OnFrame()
        {
            // Distance over radius gives the angle: 1.125 radians a second, a lap in about 5.6
            // seconds. Taking it from the clock, not from the last position, keeps rounding errors
            // from adding up.
            float angle = GameTime.Now * Pace / Radius;
            Transform.Position = new(MathF.Cos(angle) * Radius, 0, MathF.Sin(angle) * Radius);
            // This is the derivative of the position's circle, already of length one, so the
            // runner looks along its path.
            Transform.Forward = new(-MathF.Sin(angle), 0, MathF.Cos(angle));
        }
    }
}
