using System.Globalization;

namespace Engine;

/// <summary>
/// Reads shader files. Head lines come first, "#" begins a comment:
/// <code>
/// shader Custom/DefaultGray
/// queue Transparent+10            Background, Geometry, CutOut, Transparent, Front, or a number
/// tag RenderType Transparent
/// float _Amount 0.5
/// color _Color 1 1 1 1
/// vector _LightArgs 0 0 0 0
/// vectors _Frames 16              an array
/// texture _MainTex white          white or black without a texture
/// global _RolePosition            set with Shader.SetGlobal; "global texture _Name" for a texture
/// instanced _Color _UV0Offset     vectors that each copy of an instanced drawing has
/// keyword LIGHTMAP_ON             defined in the GLSL where a material has it on
/// fog on                          off, or black for added light
/// detail 300                      skipped for its fallback above the detail limit
/// fallback Custom/Common/MobileDiffuse
/// </code>
/// and for each pass (a line "pass" begins a further one):
/// <code>
/// blend alpha                     off, alpha, add, premultiplied, multiply, or two factors
/// cull back                       front, off
/// depthwrite on
/// depthtest lessequal             always, less, equal, …
/// colorwrite on
/// offset -1
/// [vertex]                        may change position, normal, uv, color before the camera: void vertex()
/// [fragment]                      vec4 fragment()
/// </code>
/// </summary>
static class ShaderReader
{
    public static void Read(Shader shader, string text)
    {
        List<ShaderProperty> properties = [], globals = [];
        List<string> keywords = [], instanced = [];
        List<ShaderPass> passes = [];
        Dictionary<string, string> tags = [];
        var pass = new ShaderPass();
        var vertex = new List<string>();
        var fragment = new List<string>();
        List<string>? body = null;
        bool fogSet = false;

        void EndPass()
        {
            passes.Add(pass with { Vertex = string.Join('\n', vertex), Fragment = string.Join('\n', fragment) });
            vertex.Clear();
            fragment.Clear();
            body = null;
        }

        int number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            number++;
            var line = raw.Trim();
            if (line is "[vertex]") { body = vertex; continue; }
            if (line is "[fragment]") { body = fragment; continue; }
            if (line is "pass")
            {
                if (vertex.Count + fragment.Count > 0) EndPass();
                continue;
            }
            if (body != null) { body.Add(raw.ToString()); continue; }
            if (line.Length == 0 || line[0] == '#') continue;
            var words = line.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            try
            {
                ReadLine(words);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException or OverflowException)
            {
                throw new FormatException($"{(shader.Name.Length > 0 ? shader.Name : "shader")}, line {number}: {line}", e);
            }
        }
        EndPass();

        // Every shader can stand in a scroll list: the backend cuts the drawing to this part of the camera's picture.
        if (!properties.Exists(p => p.Name == "_ClipRange0")) properties.Add(new("_ClipRange0", Shader.PropertyId("_ClipRange0"), PropertyKind.Vector, new(0, 0, 1, 1)));
        shader.Properties = [.. properties];
        shader.Globals = [.. globals];
        shader.Keywords = [.. keywords];
        shader.Instanced = [.. instanced];
        shader.Passes = [.. passes];
        shader.Tags = tags;

        void ReadLine(string[] w)
        {
            switch (w[0])
            {
                case "shader": shader.Name = string.Join(' ', w[1..]); break;
                case "queue": shader.Queue = Queue(w[1]); break;
                case "tag": tags[w[1]] = w.Length > 2 ? w[2] : ""; break;
                case "float": Property(w[1], PropertyKind.Float, w[2..]); break;
                case "color": Property(w[1], PropertyKind.Color, w[2..]); break;
                case "vector": Property(w[1], PropertyKind.Vector, w[2..]); break;
                case "vectors": properties.Add(new(w[1], Shader.PropertyId(w[1]), PropertyKind.Vectors, default, "", Math.Clamp(int.Parse(w[2]), 1, 64))); break;
                case "texture": properties.Add(new(w[1], Shader.PropertyId(w[1]), PropertyKind.Texture, new(1, 1, 0, 0), w.Length > 2 ? w[2] : "white")); break;
                case "global":
                    bool texture = w[1] == "texture";
                    string name = texture ? w[2] : w[1];
                    globals.Add(new(name, Shader.PropertyId(name), texture ? PropertyKind.Texture : PropertyKind.Vector, default));
                    break;
                case "instanced": instanced.AddRange(w[1..]); break;
                case "keyword": keywords.AddRange(w[1..]); break;
                case "fog": (shader.Fog, fogSet) = (w[1] switch { "off" => 0, "on" => 1, "black" => 2, _ => throw new FormatException(w[1]) }, true); break;
                case "detail": shader.Detail = int.Parse(w[1]); break;
                case "fallback": shader.Fallback = string.Join(' ', w[1..]); break;
                case "blend": pass = Blend(pass, w); if (!fogSet && w[1] == "add") shader.Fog = 2; break;
                case "cull": pass = pass with { Cull = Enum.Parse<CullMode>(w[1], true) }; break;
                case "depthwrite": pass = pass with { WritesDepth = On(w[1]) }; break;
                case "depthtest": pass = pass with { Depth = Enum.Parse<DepthTest>(w[1], true) }; break;
                case "colorwrite": pass = pass with { WritesColor = On(w[1]) }; break;
                case "offset": pass = pass with { Offset = Number(w[1]) }; break;
                default: throw new FormatException("unknown word " + w[0]);
            }
        }

        void Property(string name, PropertyKind kind, string[] parts)
        {
            Vector4 value = kind == PropertyKind.Color ? Vector4.One : default;
            for (int i = 0; i < parts.Length && i < 4; i++) value[i] = Number(parts[i]);
            properties.Add(new(name, Shader.PropertyId(name), kind, value));
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    static bool On(string text) => text switch { "on" => true, "off" => false, _ => throw new FormatException(text) };

    static int Queue(string text)
    {
        int sign = text.IndexOfAny(['+', '-']);
        string name = sign < 0 ? text : text[..sign];
        int shift = sign < 0 ? 0 : int.Parse(text[sign..], CultureInfo.InvariantCulture);
        return shift + name switch
        {
            "Background" => Shader.Background, "Geometry" => Shader.Geometry, "CutOut" => Shader.CutOut,
            "Transparent" => Shader.Transparent, "Front" => Shader.Front, _ => int.Parse(name, CultureInfo.InvariantCulture),
        };
    }

    static ShaderPass Blend(ShaderPass pass, string[] w)
    {
        var (source, destination) = w[1] switch
        {
            "off" => (BlendFactor.One, BlendFactor.Zero),
            "alpha" => (BlendFactor.SrcAlpha, BlendFactor.OneMinusSrcAlpha),
            "add" => (BlendFactor.SrcAlpha, BlendFactor.One),
            "premultiplied" => (BlendFactor.One, BlendFactor.OneMinusSrcAlpha),
            "multiply" => (BlendFactor.DstColor, BlendFactor.Zero),
            _ => (Enum.Parse<BlendFactor>(w[1], true), Enum.Parse<BlendFactor>(w[2], true)),
        };
        return pass with { Blends = w[1] != "off", Source = source, Destination = destination };
    }
}
