/*
 * Sets up a load scene in which ground chunks share one mesh and material, and bodies share one
 * mesh but have their own material and pose. Open builds everything once; after that each Swaying
 * component rewrites the bone matrices of its body in every frame.
 */
namespace Client;

/// <summary>As much as a busy map holds: ground of 20,000 triangles and 25 bodies of 1,500, each with a skeleton.</summary>
public sealed class CrowdScene : GalleryScene
{
    const int Bodies = 25, Bones = 40, Rings = 50, Around = 15;

    public override void Open()
    {
        Atmosphere.Sky = new("Engine/Sky");
        AddSun(new(0.4f, -1, 0.6f), new(0.8f, 0.8f, 0.75f));
        var grass = Colored("Engine/Lit", new(0.45f, 0.65f, 0.35f), Squares());
        var chunk = Mesh.Ground(10, 10, 20);
        // Five columns and five rows at a spacing of 10: x runs from -20 to 20, z from -5 to 35.
        for (int i = 0; i < 25; i++) AddMesh("Ground", chunk, grass, new(i % 5 * 10 - 20, 0, i / 5 * 10 - 5));

        var body = MakeBody();
        for (int i = 0; i < Bodies; i++)
        {
            var o = new SceneObject("Body");
            o.Transform.Position = new(i % 5 * 2.5f - 5, 0, i / 5 * 2.5f);
            var renderer = o.AddComponent<SkinnedRenderer>();
            renderer.Mesh = body;
            // Red has three steps and blue four, so the colours repeat after 12 bodies.
            renderer.SharedMaterial = Colored("Engine/Lit", new(0.5f + i % 3 * 0.2f, 0.6f, 0.9f - i % 4 * 0.2f));
            // Needed before the first frame, because Swaying uses the pose without a null check.
            renderer.Pose = new(body.BoneNames);
            o.AddComponent<Swaying>().Phase = i;
        }
        AddCamera("MainCamera", new(0, 6, -9), new(0, 1, 4)).Owner.Tag = "MainCamera";
    }

    // A pillar with one bone above the other.
    static Mesh MakeBody()
    {
        // 51 rings of 16 vertices make 816. The 16th column repeats the position of the first, so
        // the texture coordinate can reach 1 there instead of wrapping.
        var vertices = new MeshVertex[(Rings + 1) * (Around + 1)];
        var indices = new List<int>();
        for (int y = 0, v = 0; y <= Rings; y++)
            for (int x = 0; x <= Around; x++, v++)
            {
                float yaw = x * MathF.Tau / Around, up = y / (float)Rings, width = 0.25f + 0.15f * MathF.Sin(up * 9);
                Vector3 normal = new(MathF.Sin(yaw), 0, MathF.Cos(yaw));
                // Ring 25 is halfway up and gets bone 20. The top ring would get 40, so it is
                // limited to 39, the last bone. The weight of 255 binds each vertex wholly to that
                // bone.
                byte bone = (byte)Math.Min(Bones - 1, up * Bones);
                vertices[v] = new(normal * width + new Vector3(0, up * 1.8f, 0), normal, new(x / (float)Around, up)) { Bones = new(bone, 0, 0, 0), Weights = new(255, 0, 0, 0) };
                // The last ring and the last column only close quads begun earlier, which leaves
                // 50 * 15 quads, or 1,500 triangles.
                if (y == Rings || x == Around) continue;
                int above = v + Around + 1;
                indices.AddRange([v, v + 1, above + 1, v, above + 1, above]);
            }
        // Each bind pose moves its bone's rest height back to 0: bone 20 rests at 0.9 and gets
        // -0.9.
        return new(vertices, [.. indices])
        {
            Name = "Body", BoneNames = [.. Enumerable.Range(0, Bones).Select(b => "bone" + b)],
            BindPoses = [.. Enumerable.Range(0, Bones).Select(b => Matrix4x4.CreateTranslation(0, -b * 1.8f / Bones, 0))],
        };
    }

    sealed class Swaying : Component
    {
        public float Phase { get; set; }
        SkinnedRenderer? renderer;

        public override void OnFrame()
        {
            renderer ??= GetComponent<SkinnedRenderer>()!;
            var matrices = renderer.Pose!.Matrices;
            // A joint turns by at most 0.02 radians and then moves up by one bone length, 0.045.
            // The turns add up along the chain, so the top bone reaches 39 * 0.02 = 0.78. Phase
            // keeps the bodies out of step.
            var bend = Matrix4x4.CreateRotationZ(MathF.Sin(GameTime.Now * 2 + Phase) * 0.02f) * Matrix4x4.CreateTranslation(0, 1.8f / Bones, 0);
            // Ascending order matters, as each bone builds on the finished matrix below it. Matrix
            // 0 is the root and is left as it is.
            for (int i = 1; i < matrices.Length; i++) matrices[i] = bend * matrices[i - 1];
        }
    }
}
