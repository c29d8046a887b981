/*
 * Compiles a shader pass for one set of keywords and one variant, and remembers where its uniforms
 * lie. Compile takes the source text from GlslText, builds each half in Stage, links them, and
 * only then calls the private constructor, which looks up each location once through Place.
 * Failures are logged and give null, so an instance always holds a linked program. All of it needs
 * Gl.Load to have run and a current OpenGL context.
 */
using System.Text;

namespace Engine;

/// <summary>
/// The values are single bits and can be joined: Skinned with LightMap is 5.
/// </summary>
[Flags]
enum Variant { Plain = 0, Skinned = 1, Copies = 2, LightMap = 4, Sky = 8, Interface = 16, Projected = 32 }

/// <summary>One compiled variant of a shader's pass, with the places of its values.</summary>
sealed unsafe class CardProgram
{
    public readonly uint Id;
    /// <summary>
    /// Properties and Scales run in step with shader.Properties, and Globals with shader.Globals.
    /// An entry is -1 where the linked program has no such uniform or, in Scales, where the
    /// property is no texture.
    /// </summary>
    public readonly int[] Properties, Scales, Globals;
    public readonly int World, Onto, ViewProjection, Eye, Fog, FogColor, Ambient, Time, Lights, LightCounts, LightMap, LightMapPlace;

    CardProgram(uint id, Shader shader)
    {
        Id = id;
        Properties = new int[shader.Properties.Length];
        Scales = new int[shader.Properties.Length];
        for (int i = 0; i < Properties.Length; i++)
        {
            // A float is looked up under its name with _4 added, so _Gloss is sought as _Gloss_4;
            // other kinds keep their name.
            Properties[i] = Place(shader.Properties[i].Kind == PropertyKind.Float ? shader.Properties[i].Name + "_4" : shader.Properties[i].Name);
            Scales[i] = shader.Properties[i].Kind == PropertyKind.Texture ? Place(shader.Properties[i].Name + "_ST") : -1;
        }
        Globals = [.. shader.Globals.Select(g => Place(g.Name))];
        World = Place("world");
        Onto = Place("onto");
        ViewProjection = Place("viewProjection");
        Eye = Place("eye");
        Fog = Place("fogRange");
        FogColor = Place("fogColor");
        Ambient = Place("ambient");
        Time = Place("time");
        Lights = Place("lights");
        LightCounts = Place("lightCounts");
        LightMap = Place("_LightMap");
        LightMapPlace = Place("_LightMap_ST");
        uint bones = BlockIndex("Bones"u8);
        // uint.MaxValue means that the program has no such block. Otherwise it reads from binding
        // point 0, so the buffer with the bones has to be bound there.
        if (bones != uint.MaxValue) Gl.UniformBlockBinding(id, bones, 0);
    }

    int Place(string name)
    {
        fixed (byte* n = Encoding.ASCII.GetBytes(name + '\0')) return Gl.GetUniformLocation(Id, n);
    }

    uint BlockIndex(ReadOnlySpan<byte> name)
    {
        // The compiler puts a zero byte behind a u8 literal, which ends the name for OpenGL. Place
        // has to add its own.
        fixed (byte* n = name) return Gl.GetUniformBlockIndex(Id, n);
    }

    /// <summary>Null when it does not compile; the reason is logged.</summary>
    public static CardProgram? Compile(Shader shader, ShaderPass pass, uint keywords, Variant variant)
    {
        string head = GlslText.Head(shader, keywords, variant);
        uint vertex = Stage(Gl.VertexShader, GlslText.Vertex(head, pass, shader), shader.Name);
        uint fragment = Stage(Gl.FragmentShader, GlslText.Fragment(head, pass, shader), shader.Name);
        if (vertex == 0 || fragment == 0) return null;
        uint id = Gl.CreateProgram();
        Gl.AttachShader(id, vertex);
        Gl.AttachShader(id, fragment);
        Gl.LinkProgram(id);
        // The program still holds both shaders, so this only marks them; they go when the program
        // does.
        Gl.DeleteShader(vertex);
        Gl.DeleteShader(fragment);
        int linked;
        Gl.GetProgramiv(id, Gl.LinkStatus, &linked);
        if (linked != 0) return new(id, shader);
        byte* log = stackalloc byte[2048];
        int length;
        Gl.GetProgramInfoLog(id, 2048, &length, log);
        EngineLog.Error($"Shader {shader.Name} does not link: {Line(log, length)}");
        Gl.DeleteProgram(id);
        return null;
    }

    static string Line(byte* log, int length) => Encoding.UTF8.GetString(log, length).Trim().ReplaceLineEndings("; ");

    /// <summary>
    /// Gives the id of the compiled shader, or 0, which OpenGL never uses for one.
    /// </summary>
    static uint Stage(int kind, string text, string name)
    {
        uint id = Gl.CreateShader(kind);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        fixed (byte* t = bytes)
        {
            byte* start = t;
            int length = bytes.Length, good;
            // The length is passed along, so the text needs no closing zero. OpenGL copies it
            // during the call, and the pin may end with the block.
            Gl.ShaderSource(id, 1, &start, &length);
            Gl.CompileShader(id);
            Gl.GetShaderiv(id, Gl.CompileStatus, &good);
            if (good != 0) return id;
        }
        byte* log = stackalloc byte[2048];
        int size;
        Gl.GetShaderInfoLog(id, 2048, &size, log);
        EngineLog.Error($"Shader {name} does not compile ({(kind == Gl.VertexShader ? "vertex" : "fragment")}): {Line(log, size)}");
        Gl.DeleteShader(id);
        return 0;
    }
}
