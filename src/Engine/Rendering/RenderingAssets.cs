/*
 * Teaches the asset system to turn file bytes into textures, sprites, meshes, materials and
 * shaders. Register runs when the assembly loads and ties each reader to its file endings. The
 * readers build on each other: Cut asks for the texture of the same name, and Materials asks for
 * textures by path and for shaders by name. Find looks among the registered shaders first and then
 * loads those of the open bundles.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>How pictures, meshes, materials and shaders are made from their files.</summary>
static class RenderingAssets
{
    // Kinds belong to the process and have to be known before the first bundle is asked for one.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Register()
    {
        Scenes.Register(typeof(Atmosphere), Atmosphere.Reset);
        string[] pictures = ["png", "jpg", "jpeg", "bmp"];
        // The same picture file serves two kinds, Texture through Picture and Sprite through Cut;
        // "floats" files have no sprite reader.
        Assets.Register(Picture, [.. pictures, "floats"]);
        Assets.Register(Cut, pictures);
        Assets.Register(static d => MeshFile.Read(d.Bytes.Span), "mesh");
        Assets.Register(Materials, "mat");
        Assets.Register(static d =>
        {
            var shader = new Shader(d.Text);
            // Registering by name here is what lets Find answer from Shader.Find without going
            // through the bundles again.
            Shader.Register(shader);
            return shader;
        }, "shader");
    }

    static Texture? Picture(AssetData data)
    {
        if (Texture.Decode(data.Bytes.Span, Path.GetFileNameWithoutExtension(data.Name)) is not { } texture) return null;
        // A missing or unknown setting fails to parse, so the texture keeps the filter it was
        // decoded with.
        if (Enum.TryParse<TextureFilter>(data.Setting("filter"), true, out var filter)) texture.Filter = filter;
        if (Enum.TryParse<TextureWrap>(data.Setting("wrap"), true, out var wrap)) texture.Wrap = wrap;
        return texture;
    }

    static Sprite? Cut(AssetData data)
    {
        if (data.Find<Texture>(data.Name) is not { } texture) return null;
        var border = data.Setting("border") is { } b && TemplateValues.TryConstant(b, typeof(Vector4), out var margins) ? (Vector4)margins! : default;
        var pivot = data.Setting("pivot") is { } p && TemplateValues.TryConstant(p, typeof(Vector2), out var point) ? (Vector2)point! : new Vector2(0.5f);
        // Without a "ppu" setting 100 pixels make one unit, so a picture 200 pixels wide becomes 2
        // units wide.
        var scale = float.TryParse(data.Setting("ppu"), CultureInfo.InvariantCulture, out var ppu) ? ppu : 100;
        return new Sprite(texture, new(0, 0, texture.Width, texture.Height), pivot, scale, border);
    }

    /// <summary>One line for each value: "shader Custom/DefaultGray", "queue 3000", "keyword GLOW", "_Color #FF8000",
    /// "_MainTex @Assets/Textures/grass.png 4,4 0,0" (repetition and offset).</summary>
    static Material Materials(AssetData data)
    {
        var material = new Material((Shader?)null);
        Span<float> numbers = stackalloc float[4];
        foreach (var line in data.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var (key, value) = (words[0], words.Length > 1 ? words[1] : "");
            if (key == "shader")
            {
                // Taken from the whole line behind the six letters of "shader", so a name may
                // contain spaces.
                var name = line[6..].Trim();
                material.Shader = Find(name);
                if (material.Shader == null) EngineLog.Warning($"{data.Name}: there is no shader \"{name}\"");
            }
            else if (key == "queue") material.Queue = int.Parse(value, CultureInfo.InvariantCulture);
            else if (key == "keyword") material.SetKeyword(value, true);
            else if (value.StartsWith('@'))
            {
                // The texture arrives through a callback; key belongs to this turn of the loop, so
                // a later call still sets the right property.
                data.Refer<Texture>(value[1..], texture => material.SetTexture(key, texture));
                if (words.Length > 2 && TemplateValues.TryConstant(words[2], typeof(Vector2), out var scale)) material.SetTextureScale(key, (Vector2)scale!);
                if (words.Length > 3 && TemplateValues.TryConstant(words[3], typeof(Vector2), out var offset)) material.SetTextureOffset(key, (Vector2)offset!);
            }
            else if (value.StartsWith('#') && Color32.TryParse(value, out var color)) material.SetColor(key, color);
            else
            {
                // The buffer serves all lines, so without clearing, a short value would keep
                // components of an earlier line.
                numbers.Clear();
                if (TemplateValues.Numbers(value, numbers) > 0) material.SetVector(key, new(numbers));
                else EngineLog.Warning($"{data.Name}: \"{line}\" is no value");
            }
        }
        return material;
    }

    // A shader registers itself when it is read; one that nobody has read yet may lie in an open bundle.
    static Shader? Find(string name)
    {
        if (Shader.Find(name) is { } known) return known;
        // Loops over a copy, so the list of bundles may change while shaders load. The first
        // bundle with a matching name wins.
        foreach (var bundle in AssetsModule.Current.Bundles.ToArray())
            if (Array.Find(bundle.LoadAll<Shader>(), s => s.Name == name) is { } found) return found;
        return null;
    }
}
