/*
 * Renders in a small window to check shaders. One test draws each shader in several ways and fails
 * on any warning in the log or an unsupported shader. The other pictures one mesh twice from the
 * same eye, with the Ground and the Near shader, and counts differing points to tell whether it
 * fades before the player. Both run through window.Run, which gives each case a fresh runtime,
 * while the shader files come from the repository and the second test's meshes from the built
 * content.
 */
using System.Numerics;
using Client.Tests;
using Engine;
using Xunit;

namespace Road.Tests;

public class ShaderTests(WindowThread window, BuiltContent content) : IClassFixture<BuiltContent>
{
    /// <summary>Every shader of the engine and of the content, on a mesh, on a body, as copies, under a projector and with a light map.</summary>
    [Fact]
    public void All_shaders_compile_in_every_use() => window.Run(run =>
    {
        var errors = new List<string>();
        // Gathers warnings and worse across all shaders, so a failure message may also hold lines
        // from earlier ones.
        void Note(LogLine line) { if (line.Level >= LogLevel.Warning) errors.Add(line.Text); }
        EngineLog.Written += Note;
        try
        {
            List<Shader> shaders = [.. new[] { "Lit", "Unlit", "CutOut", "Transparent", "Additive", "Sprite", "Interface", "Sky", "Text", "Line", "Shadow", "Silhouette" }.Select(n => Shader.Find("Engine/" + n)!)];
            foreach (string file in Directory.GetFiles(Repository.At("content/art/Shader"), "*.shader", SearchOption.AllDirectories))
                shaders.Add(new(File.ReadAllText(file)));

            var camera = new SceneObject("Camera").AddComponent<Camera>();
            var mesh = Mesh.Quad();
            // A second quad, because this one gets a bone while the other must stay without.
            var body = Mesh.Quad();
            (body.BoneNames, body.BindPoses) = (["root"], [Matrix4x4.Identity]);
            // Gives the light map index 0, set on the mapped renderer below, something to point
            // at.
            Atmosphere.LightMaps.Add(new Texture(1, 1));
            var plain = Add<MeshRenderer>();
            var mapped = Add<MeshRenderer>();
            var skinned = Add<SkinnedRenderer>();
            (plain.Mesh, mapped.Mesh, skinned.Mesh, mapped.LightMapIndex) = (mesh, mesh, body, 0);
            foreach (var shader in shaders)
            {
                var material = new Material(shader);
                // All three renderers change together, so a single step draws the shader plain,
                // light-mapped and skinned.
                plain.SharedMaterial = mapped.SharedMaterial = skinned.SharedMaterial = material;
                Draw.Instanced(mesh, 0, material, [Matrix4x4.CreateTranslation(0, 0, 5)], 1);
                // Each pass is run by its own number, so one that the renderers do not use is
                // covered too.
                for (int pass = 0; pass < shader.Passes.Length; pass++) ScreenEffect.Copy(Texture.White, new RenderTarget(4, 4), material, pass);
                run.Step(0.02f);
                Assert.True(shader.Supported, $"{shader.Name}: {string.Join("; ", errors)}");
            }
        }
        finally
        {
            // The event is static and outlives the test, so the handler must go even when an
            // assertion fails.
            EngineLog.Written -= Note;
        }
        // A shader can count as supported and still have logged a warning; that fails here.
        Assert.Empty(errors);

        static T Add<T>() where T : Renderer
        {
            var renderer = new SceneObject("Quad").AddComponent<T>();
            renderer.Transform.Position = new(0, 0, 5);
            return renderer;
        }
    });

    /// <summary>
    /// Each row gives a mesh, the player's x and z, whether the mesh should fade there, and
    /// optionally how many times farther the eye stands.
    /// </summary>
    [Theory]
    [InlineData("beside the fountain", "things_3_6", 84.5f, 167.5f, false)]
    [InlineData("behind the fountain", "things_3_6", 85.5f, 164.5f, false)]
    [InlineData("below a tree", "things_3_6", 75.5f, 155.5f, true)]
    [InlineData("behind a stall", "stall_7", 89, 64.5f, true)]
    [InlineData("some steps behind a stall", "stall_7", 88, 62, false)]
    [InlineData("before the house that one can enter", "roof_1", 66, 165, false)]
    [InlineData("behind its corner", "roof_1", 72, 153, true)]
    [InlineData("beside the fountain, from afar", "things_3_6", 84.5f, 167.5f, false, 2.5f)]
    [InlineData("right behind a pine, from afar", "things_0_1", 8.5f, 48.5f, true, 2.5f)]
    [InlineData("beside a tree", "things_3_6", 81.5f, 149.5f, false)]
    [InlineData("beside a tree, from afar", "things_0_5", 12.5f, 131, false, 2.5f)]
    public void Only_what_hides_the_player_fades(string place, string mesh, float x, float z, bool fades, float far = 1)
    {
        string assets = Path.Combine(content.Folder, "Assets");
        window.Run(run =>
        {
            var player = new Vector3(x, 2, z);
            var eye = new SceneObject("Camera").AddComponent<Camera>();
            // The eye is about 9.4 units from the player's position; with far at 2.5 it is about
            // 23.6, in the same direction.
            eye.Transform.Position = player + new Vector3(5.03f, 6.2f, 5.03f) * far;
            eye.Transform.LookAt(player + new Vector3(0, 1.2f, 0));
            Atmosphere.Ambient = Color.White;
            foreach (string point in new[] { "_RolePosition", "_FightPosition" }) Shader.SetGlobal(point, new Vector4(player, 1));
            var square = new SceneObject("Square").AddComponent<MeshRenderer>();
            square.Mesh = Assets.Mount(assets).Load<Mesh>($"Assets/Resources/ProjectArt/Scene/town/harbour_town/{mesh}.mesh");
            // Mesh, eye and player stay the same for both pictures, so only the shader can make
            // them differ. The material must be complete before the step that draws it.
            Texture[] pictures = [.. new[] { "Ground", "Near" }.Select(name =>
            {
                square.SharedMaterial = new(new Shader(File.ReadAllText(Repository.At($"content/art/Shader/{name}.shader"))));
                if (mesh == "roof_1") square.SharedMaterial.SetVector("_Whole", new(67.5f, 160, 6.9f, 4.4f));
                run.Step(0.02f);
                return Screen.Capture();
            })];
            int other = 0;
            // Walks the picture row by row: i = 641 is column 1 of row 2. The 320 and 200 must
            // match the default window size of Run.
            for (int i = 0; i < 320 * 200; i++)
                if (Vector4.Distance(pictures[0].GetPixel(i % 320, i / 320).ToVector4(), pictures[1].GetPixel(i % 320, i / 320).ToVector4()) > 0.03f) other++;
            // From far times the distance a thing covers about 1/far² of the points, so the limit
            // shrinks alike: 1000 up close, 160 at 2.5.
            Assert.True(other > 1000 / (far * far) == fades, $"{place}: {other} points");
        });
    }
}
