using System.Text;
using Engine;

namespace ContentTool;

/// <summary>An effect under construction, as template text.</summary>
/// <param name="folder">Where the materials of its textures lie.</param>
sealed class Effect(Color color, Color second, float size, string folder)
{
    readonly StringBuilder text = new();
    int count;

    public Color Color => color;
    public Color Second => second;
    public float Size => size;
    /// <summary>What stands on the effect's own object.</summary>
    public string Components { get; set; } = "";

    public void Add(Emitter emitter) => emitter.Write(text, "part" + ++count, size, folder);

    public void AddRaw(string element) => text.Append(element);

    public override string ToString() => text.ToString();
}
