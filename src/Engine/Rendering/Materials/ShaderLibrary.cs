/*
 * Looks shaders up by name and holds the global values that are set by property number. The first
 * Find reads the shader texts embedded in the engine's assembly; Register runs that step first and
 * then puts its shader in place of one with the same name.
 */
namespace Engine;

/// <summary>The shaders of one runtime by name, and the values that all of them share.</summary>
sealed class ShaderLibrary
{
    readonly Dictionary<string, Shader?> byName = new();
    readonly Dictionary<int, Vector4> vectors = new();
    readonly Dictionary<int, Texture?> textures = new();
    bool ownRead;

    public int MaxDetail = int.MaxValue;

    public Shader? Find(string name)
    {
        if (!ownRead)
        {
            ownRead = true;
            var assembly = typeof(Shader).Assembly;
            foreach (string file in assembly.GetManifestResourceNames())
            {
                if (!file.EndsWith(".shader", StringComparison.Ordinal)) continue;
                using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
                var shader = new Shader(reader.ReadToEnd());
                byName.TryAdd(shader.Name, shader);
            }
        }
        return byName.GetValueOrDefault(name).OrNull();
    }

    public void Register(Shader shader)
    {
        Find(shader.Name);
        byName[shader.Name] = shader;
    }

    /// <summary>The shader itself, or the first of its fallbacks that the detail limit allows.</summary>
    public Shader? Allowed(Shader? shader)
    {
        // Eight steps at most, so fallbacks that name each other in a circle still end.
        for (int i = 0; i < 8 && shader != null; i++)
        {
            int limit = shader!.OwnMaxDetail > 0 ? shader.OwnMaxDetail : MaxDetail;
            // With a limit of 200, a shader of detail 300 gives way to its fallback of detail 150.
            // Without a fallback that can be found, the shader stays although it is above the
            // limit.
            if (shader.Detail <= limit || shader.Fallback.Length == 0) return shader;
            if (Find(shader.Fallback) is not { } next) return shader;
            shader = next;
        }
        return shader;
    }

    public void SetGlobal(int id, Vector4 value) => vectors[id] = value;
    public void SetGlobal(int id, Texture? value) => textures[id] = value;
    public Vector4 GetGlobal(int id) => vectors.GetValueOrDefault(id);
    public Texture? GetGlobalTexture(int id) => textures.GetValueOrDefault(id).OrNull();
}
