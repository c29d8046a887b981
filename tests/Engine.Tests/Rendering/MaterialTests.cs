/*
 * Checks how a shader is parsed from line-based text, how a material holds values for what its
 * shader declares, and how a renderer parts from shared materials. The first two tests build on
 * the same Text, whose values reappear in their assertions, so a change there must be carried into
 * both. The third uses a registered shader and needs no text.
 */
namespace Engine.Tests;

public class MaterialTests : EngineTest
{
    const string Text = """
        # a comment
        shader Test/One
        queue Transparent+10
        tag RenderType Glass
        float _Amount 0.5
        color _Color 1 0 0 1
        texture _MainTex white
        keyword SHINY
        blend add
        cull off
        [fragment]
        vec4 fragment() { return _Color; }
        pass
        blend alpha
        [fragment]
        vec4 fragment() { return vec4(1.0); }
        """;

    [Fact]
    public void Shaders_are_read_from_text()
    {
        var shader = new Shader(Text);
        // Transparent+10 becomes 3010, so the named queue stands at 3000.
        Assert.Equal(("Test/One", 3010, "Glass"), (shader.Name, shader.Queue, shader.Tags["RenderType"]));
        // Lines after "pass" belong to the second pass: "add" gives the first pair, "alpha" the
        // second.
        Assert.Equal([(BlendFactor.SrcAlpha, BlendFactor.One), (BlendFactor.SrcAlpha, BlendFactor.OneMinusSrcAlpha)], shader.Passes.Select(p => (p.Source, p.Destination)));
        Shader.Register(shader);
        Assert.Same(shader, Shader.Find("Test/One"));
        Assert.Null(Shader.Find("Test/None"));
        // The word "zero" does not parse as a number, and the message counts lines from 1.
        var error = Assert.Throws<FormatException>(() => new Shader("shader X\nfloat _A zero"));
        Assert.Contains("line 2", error.Message);
    }

    [Fact]
    public void Materials_keep_what_their_shader_has()
    {
        var material = new Material(new Shader(Text));
        Assert.Equal((0.5f, Color.Red), (material.GetFloat("_Amount"), material.Color));
        // Setting a property the shader lacks is ignored without an exception, and reading it
        // gives 0.
        material.SetFloat("_Missing", 3);
        Assert.False(material.Has("_Missing"));
        Assert.Equal(0, material.GetFloat("_Missing"));
        material.Color = Color.Green;
        material.SetKeyword("SHINY", true);
        material.SetTextureOffset("_MainTex", new(0.5f, 0));
        var copy = new Material(material);
        // A new shader keeps the values whose properties it has too and drops the keyword it
        // lacks, in this copy only.
        copy.Shader = Shader.Find("Engine/Lit");
        Assert.Equal(Color.Green, copy.Color);
        Assert.Equal(new(0.5f, 0), copy.GetTextureOffset("_MainTex"));
        Assert.False(copy.HasKeyword("SHINY"));
        Assert.True(material.HasKeyword("SHINY"));
    }

    [Fact]
    public void A_renderer_copies_materials_at_the_first_access()
    {
        var shared = new Material("Engine/Lit");
        var a = new SceneObject("A").AddComponent<MeshRenderer>();
        var b = new SceneObject("B").AddComponent<MeshRenderer>();
        a.SharedMaterials = b.SharedMaterials = [shared, shared];
        // Reading Material puts a copy into the first slot, so the red reaches neither b nor a's
        // second slot, though they began with the same material.
        a.Material!.Color = Color.Red;
        Assert.NotSame(shared, a.Material);
        Assert.Same(a.Material, a.Materials[0]);
        Assert.Equal((Color.White, Color.White), (b.SharedMaterial!.Color, a.Materials[1]!.Color));
        Assert.Same(shared, b.SharedMaterials[1]);
    }
}
