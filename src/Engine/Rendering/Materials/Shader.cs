namespace Engine;

public enum PropertyKind { Float, Vector, Color, Texture, Vectors }

/// <summary>One property that a shader's head declares.</summary>
public sealed record ShaderProperty(string Name, int Id, PropertyKind Kind, Vector4 Default, string DefaultTexture = "", int Length = 1);

public enum CullMode { Off, Front, Back }
public enum DepthTest { Less, LessEqual, Equal, Greater, GreaterEqual, NotEqual, Always, Never }
public enum BlendFactor { Zero, One, SrcColor, OneMinusSrcColor, DstColor, OneMinusDstColor, SrcAlpha, OneMinusSrcAlpha, DstAlpha, OneMinusDstAlpha }

/// <summary>How the pixels of one pass meet those that are there.</summary>
public sealed record ShaderPass
{
    public bool Blends { get; init; }
    public BlendFactor Source { get; init; } = BlendFactor.One;
    public BlendFactor Destination { get; init; } = BlendFactor.Zero;
    public CullMode Cull { get; init; } = CullMode.Back;
    public bool WritesDepth { get; init; } = true;
    public DepthTest Depth { get; init; } = DepthTest.LessEqual;
    public bool WritesColor { get; init; } = true;
    /// <summary>Shifts the depth, for marks that lie on a surface.</summary>
    public float Offset { get; init; }
    public string Vertex { get; init; } = "";
    public string Fragment { get; init; } = "";
}

/// <summary>
/// A text with head lines, then GLSL. The head names the shader, its queue, blending, culling and properties; see ShaderReader
/// for all lines and for the functions that the engine provides.
/// </summary>
public sealed class Shader : EngineObject
{
    readonly Dictionary<string, int> indices = new();

    public const int Background = 1000, Geometry = 2000, CutOut = 2450, Transparent = 3000, Front = 4000;

    /// <summary>Throws a <see cref="FormatException"/> with the line where the text is wrong.</summary>
    public Shader(string text)
    {
        ShaderReader.Read(this, text);
        for (int i = 0; i < Properties.Length; i++) indices.TryAdd(Properties[i].Name, i);
    }

    public int Queue { get; internal set; } = Geometry;
    public IReadOnlyDictionary<string, string> Tags { get; internal set; } = new Dictionary<string, string>();
    public ShaderProperty[] Properties { get; internal set; } = [];
    /// <summary>Read from the values that <see cref="SetGlobal(string, Vector4)"/> sets.</summary>
    public ShaderProperty[] Globals { get; internal set; } = [];
    public string[] Keywords { get; internal set; } = [];
    public ShaderPass[] Passes { get; internal set; } = [];
    /// <summary>Vectors that each copy of an instanced drawing has for itself.</summary>
    public string[] Instanced { get; internal set; } = [];
    /// <summary>0 none, 1 towards the fog's colour, 2 towards black (added light).</summary>
    internal int Fog = 1;

    /// <summary>False after it failed to compile; what uses it is drawn in magenta.</summary>
    public bool Supported { get; internal set; } = true;

    /// <summary>The level that this shader asks for; above its limit it is replaced by its fallback.</summary>
    public int Detail { get; internal set; }
    public string Fallback { get; internal set; } = "";
    /// <summary>0 follows <see cref="MaxDetail"/>.</summary>
    public int OwnMaxDetail { get; set; }
    public static int MaxDetail { get => State.MaxDetail; set => State.MaxDetail = value; }

    internal object? Card;

    public int IndexOf(string property) => indices.TryGetValue(property, out int i) ? i : -1;

    /// <summary>By the name in its head, among the engine's own and those that were registered; null when there is none.</summary>
    public static Shader? Find(string name) => State.Find(name);

    /// <summary>Makes a shader known to <see cref="Find"/>; a later one with the same name replaces it.</summary>
    public static void Register(Shader shader) => State.Register(shader);

    /// <summary>A number that stands for the property's name in this run.</summary>
    public static int PropertyId(string name) => ShaderNames.IdOf(name);

    public static void SetGlobal(string name, Vector4 value) => State.SetGlobal(PropertyId(name), value);
    public static void SetGlobal(string name, Color value) => State.SetGlobal(PropertyId(name), value.ToVector4());
    public static void SetGlobal(string name, float value) => State.SetGlobal(PropertyId(name), new Vector4(value));
    public static void SetGlobal(string name, Texture? value) => State.SetGlobal(PropertyId(name), value);
    public static Vector4 GetGlobal(string name) => State.GetGlobal(PropertyId(name));

    static ShaderLibrary State => Runtime.Current.Module<RenderModule>().Shaders;
}

/// <summary>Numbers for property names, the same for all runtimes of the process.</summary>
static class ShaderNames
{
    static readonly Dictionary<string, int> Ids = new();
    static readonly List<string> Names = [""];

    // Runtimes of several test threads share the table.
    static readonly Lock Gate = new();

    public static int IdOf(string name)
    {
        lock (Gate)
        {
            if (Ids.TryGetValue(name, out int id)) return id;
            Ids[name] = id = Names.Count;
            Names.Add(name);
            return id;
        }
    }

    public static string NameOf(int id)
    {
        lock (Gate) return id > 0 && id < Names.Count ? Names[id] : "";
    }
}
