/*
 * Builds four skinned figures on a strip of land without loading a model: skeleton, body mesh and
 * clips are computed here. Open makes one skeleton, one mesh and one animator graph and gives them
 * to the figures, which differ in colour and in what they play. The first is left in the graph's
 * starting state, the second runs, the third gets a Striking component, and the fourth sees the
 * graph through an override that puts the dance in place of idle. Bones, Parents and Places tie
 * clips and mesh together by bone name and index.
 */
namespace Client;

/// <summary>Figures with one skeleton: standing, walking, striking with a cross-fade, and one with an exchanged clip.</summary>
public sealed class AnimationScene : GalleryScene
{
    static readonly string[] Bones = ["Hips", "Chest", "Head", "ArmL", "HandL", "ArmR", "HandR", "LegL", "FootL", "LegR", "FootR", "Sword"];
    /// <summary>
    /// Runs parallel to Bones and Places: entry i of the three describes one bone. A parent stands
    /// before its children, and −1 marks the root. Sword, entry 11, has parent 6, which is HandR.
    /// </summary>
    static readonly int[] Parents = [-1, 0, 1, 1, 3, 1, 5, 0, 7, 0, 9, 6];
    /// <summary>
    /// Offsets from the parent, not from the ground. The head rests at 1 + 0.25 + 0.45 = 1.7.
    /// </summary>
    static readonly Vector3[] Places =
    [
        new(0, 1, 0), new(0, 0.25f, 0), new(0, 0.45f, 0), new(-0.3f, 0.3f, 0), new(0, -0.35f, 0), new(0.3f, 0.3f, 0), new(0, -0.35f, 0),
        new(-0.13f, -0.05f, 0), new(0, -0.45f, 0), new(0.13f, -0.05f, 0), new(0, -0.45f, 0), new(0, -0.3f, 0.05f),
    ];

    public override void Open()
    {
        AddLand(20, new(0.5f, 0.7f, 0.4f));

        var skeleton = new Skeleton(Bones, Parents, Places, [.. Bones.Select(_ => Quaternion.Identity)]);
        var body = MakeBody(skeleton);
        // The t given to these functions is the value of a sine wave, not the time. It goes 0, 1,
        // 0, −1, 0 over a clip, so the right arm in "strike" turns −80, −150, −80, −10, −80. In
        // "run" an arm swings with the opposite leg, and the feet stay between 5 and 55 so that
        // the knees bend one way only.
        AnimationClip idle = Clip("idle", 2, true, (t, bone) => bone is "ArmL" or "ArmR" ? new(6 * t, 0, 0) : bone == "Chest" ? new(3 * t, 0, 0) : default),
            run = Clip("run", 0.7f, true, (t, bone) => bone switch
            {
                "LegL" or "ArmR" => new(45 * t, 0, 0), "LegR" or "ArmL" => new(-45 * t, 0, 0),
                "FootL" => new(30 + 25 * t, 0, 0), "FootR" => new(30 - 25 * t, 0, 0), "HandL" or "HandR" => new(-60, 0, 0), "Chest" => new(12, 0, 0), _ => default,
            }),
            strike = Clip("strike", 0.9f, false, (t, bone) => bone switch { "ArmR" => new(-80 - 70 * t, 0, 0), "Chest" => new(0, 30 * t, 0), _ => default }),
            dance = Clip("dance", 1.5f, true, (t, bone) => bone switch
            {
                "ArmL" => new(0, 0, -110 + 30 * t),
                "ArmR" => new(0, 0, 110 + 30 * t),
                "Hips" => new(0, 40 * t, 0),
                _ => default,
            });
        // States take the names of their clips, and Play, CrossFade and the override below find
        // them by these names. The dance has no state of its own.
        var graph = new AnimatorGraph { Layers = [new() { States = [.. new[] { idle, run, strike }.Select(c => new AnimatorState { Name = c.Name, Clip = c })] }] };

        for (int i = 0; i < 4; i++)
        {
            var figure = new SceneObject("figure" + i);
            figure.Transform.Position = new(i * 1.5f - 2.25f, 0, 0);
            figure.Transform.Euler = new(0, 200, 0);
            var skin = figure.AddComponent<SkinnedRenderer>();
            (skin.Mesh, skin.SharedMaterial) = (body, Colored("Engine/Lit", new(0.9f - i * 0.15f, 0.6f, 0.4f + i * 0.15f)));
            // The sword follows the bone of its name.
            var sword = AddMesh("Sword", Mesh.Box(new(0.06f, 0.06f, 0.9f)), Colored("Engine/Lit", new(0.9f, 0.9f, 1)), default);
            sword.Transform.SetParent(figure.Transform, false);
            var animator = figure.AddComponent<Animator>();
            (animator.Skeleton, animator.Graph) = (skeleton, graph);
            if (i == 1) animator.Play("run");
            if (i == 2) figure.AddComponent<Striking>();
            // Replaces the graph for this figure alone; the others keep the shared one unchanged.
            if (i == 3) animator.Graph = new ClipOverrides(graph) { ["idle"] = dance };
        }
        AddCamera("MainCamera", new(0, 1.5f, -3.9f), new(0, 0.95f, 0)).Owner.Tag = "MainCamera";
    }

    /// <summary>The turns of each bone by a wave from −1 to 1.</summary>
    static AnimationClip Clip(string name, float length, bool loops, Func<float, string, Vector3> turn)
    {
        // Thirty samples a second, rounded to a whole number: 0.7 seconds give 21. The wave
        // divides by this count, so a clip must be long enough for at least one sample.
        int samples = (int)MathF.Round(length * 30);
        // The rate comes from the rounded count, so the keys fill the length exactly. There is one
        // key more than samples, because the last one repeats the first and closes the loop.
        return new(name, length, loops)
        {
            Rate = samples / length,
            Bones = [.. Bones.Select(bone => new BoneTrack(bone, [],
                [.. Enumerable.Range(0, samples + 1).Select(i => Geo.FromEuler(turn(MathF.Sin(i * MathF.Tau / samples), bone)))], []))],
        };
    }

    /// <summary>
    /// Hangs each box rigidly on one bone. Centers are measured from the bone's joint: the upper
    /// arm's box reaches from 0.01 above it to 0.35 below, where the hand's joint lies.
    /// </summary>
    static Mesh MakeBody(Skeleton skeleton)
    {
        (string Bone, Vector3 Center, Vector3 Size)[] boxes =
        [
            ("Hips", new(0, 0.05f, 0), new(0.34f, 0.2f, 0.2f)), ("Chest", new(0, 0.12f, 0), new(0.42f, 0.4f, 0.24f)),
            ("Head", new(0, 0.13f, 0), new(0.27f, 0.3f, 0.27f)), ("Head", new(0, -0.08f, 0), new(0.1f, 0.14f, 0.1f)),
            ("ArmL", new(0, -0.17f, 0), new(0.12f, 0.36f, 0.12f)), ("HandL", new(0, -0.15f, 0), new(0.1f, 0.32f, 0.1f)),
            ("ArmR", new(0, -0.17f, 0), new(0.12f, 0.36f, 0.12f)), ("HandR", new(0, -0.15f, 0), new(0.1f, 0.32f, 0.1f)),
            ("LegL", new(0, -0.22f, 0), new(0.16f, 0.46f, 0.16f)), ("FootL", new(0, -0.22f, 0), new(0.13f, 0.46f, 0.13f)),
            ("LegR", new(0, -0.22f, 0), new(0.16f, 0.46f, 0.16f)), ("FootR", new(0, -0.22f, 0), new(0.13f, 0.46f, 0.13f)),
        ];
        var rest = skeleton.RestPose();
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        foreach (var (name, center, size) in boxes)
        {
            var box = Mesh.Box(size);
            byte bone = (byte)skeleton.IndexOf(name);
            // Must run before this box's corners are added, since vertices.Count is then the index
            // of its first corner.
            indices.AddRange(box.Indices.Select(i => i + vertices.Count));
            // Only the position is moved to the rest pose. That is enough as long as the rest
            // rotations are identity.
            foreach (var corner in box.Vertices)
                vertices.Add(corner with { Position = Vector3.Transform(corner.Position + center, rest[bone]), Bones = new(bone, 0, 0, 0), Weights = new(255, 0, 0, 0) });
        }
        // The bind pose undoes the rest pose, so a figure in rest shows the vertices just as they
        // were placed above.
        return new([.. vertices], [.. indices])
        {
            Name = "Figure", BoneNames = skeleton.Bones,
            BindPoses = [.. rest.Select(m => Matrix4x4.Invert(m, out var inverse) ? inverse : Matrix4x4.Identity)],
        };
    }

    /// <summary>Strikes every two seconds and fades back.</summary>
    sealed class Striking : Component
    {
        /// <summary>
        /// The method is named by a string, so a new name for Strike has to be changed here too.
        /// </summary>
        public override void OnFirstFrame() => CallEvery("Strike", 0.5f, 2);
        void Strike() => GetComponent<Animator>()!.Play("strike", -1, 0);

        public override void OnFrame()
        {
            var animator = GetComponent<Animator>()!;
            // Of the graph's clips only "strike" doesn't loop, so this holds once the blow has
            // ended. Without the transition check the fade would be started anew while it is still
            // under way. Blow and fade take 0.9 + 0.3 seconds and fit between two strikes.
            if (animator.Current() is { Loops: false, Time: >= 1 } && !animator.InTransition()) animator.CrossFade("idle", 0.3f);
        }
    }
}
