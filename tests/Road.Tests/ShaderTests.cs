using System.Numerics;
using Engine;
using Xunit;

namespace Road.Tests;

public class ShaderTests(WindowThread window)
{
    /// <summary>Every shader of the engine and of the content, on a mesh, on a body, as copies, under a projector and with a light map.</summary>
    [Fact]
    public void All_shaders_compile_in_every_use() => window.Run(run =>
    {
        var errors = new List<string>();
        void Note(LogLine line) { if (line.Level >= LogLevel.Warning) errors.Add(line.Text); }
        EngineLog.Written += Note;
        try
        {
            List<Shader> shaders = [.. new[] { "Lit", "Unlit", "CutOut", "Transparent", "Additive", "Sprite", "Interface", "Sky", "Text", "Line", "Shadow", "Silhouette" }.Select(n => Shader.Find("Engine/" + n)!)];
            foreach (string file in Directory.GetFiles(Repository.At("content/art/Shader"), "*.shader", SearchOption.AllDirectories))
                shaders.Add(new(File.ReadAllText(file)));

            var camera = new SceneObject("Camera").AddComponent<Camera>();
            var mesh = Mesh.Quad();
            var body = Mesh.Quad();
            (body.BoneNames, body.BindPoses) = (["root"], [Matrix4x4.Identity]);
            Atmosphere.LightMaps.Add(new Texture(1, 1));
            var plain = Add<MeshRenderer>();
            var mapped = Add<MeshRenderer>();
            var skinned = Add<SkinnedRenderer>();
            (plain.Mesh, mapped.Mesh, skinned.Mesh, mapped.LightMapIndex) = (mesh, mesh, body, 0);
            foreach (var shader in shaders)
            {
                var material = new Material(shader);
                plain.SharedMaterial = mapped.SharedMaterial = skinned.SharedMaterial = material;
                Draw.Instanced(mesh, 0, material, [Matrix4x4.CreateTranslation(0, 0, 5)], 1);
                for (int pass = 0; pass < shader.Passes.Length; pass++) ScreenEffect.Copy(Texture.White, new RenderTarget(4, 4), material, pass);
                run.Step(0.02f);
                Assert.True(shader.Supported, $"{shader.Name}: {string.Join("; ", errors)}");
            }
        }
        finally
        {
            EngineLog.Written -= Note;
        }
        Assert.Empty(errors);

        static T Add<T>() where T : Renderer
        {
            var renderer = new SceneObject("Quad").AddComponent<T>();
            renderer.Transform.Position = new(0, 0, 5);
            return renderer;
        }
    });
}
