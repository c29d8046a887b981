using System.Globalization;
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// Draws the pictures that art/sprites*.txt ask for, one rule a line or a whole family: path, kind, then what differs.
/// <code>UITexture/common/panel.png  panel colour=#26324A radius=12
/// UITexture/skillIcons/{101..105}.png  icon shape=burst label={n}
/// UITexture/npc/12_head.png  portrait model=npc/wolf</code>
/// Every picture is PNG data, whatever its extension says.
/// </summary>
static partial class PictureBuilder
{
    static readonly Color Night = new(0.06f, 0.07f, 0.12f), Gold = new(0.86f, 0.69f, 0.38f);

    public static void Build(BuildContext build)
    {
        var rules = new List<(SourceRow Row, string Path, string Kind, Draw Draw, ArtRule Rule)>();
        foreach (var row in build.ArtRules("sprites"))
            build.Try(row.Place, () =>
            {
                if (row.Words is not [var path, var kind]) throw row.Wrong("a picture rule is a path, a kind and its values");
                if (!Kinds.TryGetValue(kind, out var draw)) throw row.Wrong($"There is no kind of picture \"{kind}\" ({string.Join(", ", Kinds.Keys)})");
                string folder = path.StartsWith("UITexture/", StringComparison.Ordinal) ? "Assets/" : "Assets/Resources/";
                rules.Add((row, folder + path, kind, draw, new(row, build.Models)));
            });
        // Pictures know nothing of each other, so they are drawn side by side and written in order.
        var drawn = new (byte[] Png, (string, string)[] Settings, Exception? Error)[rules.Count];
        Parallel.For(0, rules.Count, i =>
        {
            try
            {
                var (painter, settings) = rules[i].Draw(rules[i].Rule);
                rules[i].Rule.End(rules[i].Kind);
                drawn[i] = (painter.ToPng(), settings, null);
            }
            catch (Exception e)
            {
                drawn[i].Error = e as ContentException ?? rules[i].Row.Wrong(e.Message);
            }
        });
        for (int i = 0; i < drawn.Length; i++)
            if (drawn[i].Error is { } error) build.Error(error.Message);
            else build.Try(rules[i].Row.Place, () => build.Write(rules[i].Path, drawn[i].Png, drawn[i].Settings));
    }

    /// <summary>The stand-in for a picture that nobody has made yet.</summary>
    public static byte[] Tile(string name)
    {
        var painter = new Painter(64, 64);
        painter.Fill(Shapes.Box(painter.Center, new(64), 6), new Color(0.45f, 0.45f, 0.45f));
        painter.Outline(Shapes.Box(painter.Center, new(64), 6), 2, new Color(0.3f, 0.3f, 0.3f));
        string[] lines = name.Chunk(8).Select(c => new string(c)).Take(5).ToArray();
        for (int i = 0; i < lines.Length; i++) painter.Text(lines[i], new(32, 32 + (lines.Length - 1) * 5 - i * 10), 6, Color.White);
        return painter.ToPng();
    }

    /// <summary>What a rule makes, with the settings for its import.</summary>
    readonly record struct Picture(Painter Painter, params (string, string)[] Settings);

    delegate Picture Draw(ArtRule rule);

    static readonly SortedDictionary<string, Draw> Kinds = new()
    {
        ["panel"] = Panel, ["frame"] = Frame, ["title"] = Title, ["button"] = Button, ["bar"] = Bar, ["icon"] = Icon,
        ["portrait"] = Portrait, ["card"] = Card, ["symbol"] = Symbol, ["text"] = Label,
        ["background"] = Background, ["ground"] = Ground, ["glow"] = Glow, ["rim"] = Rim, ["plain"] = Plain, ["arrow"] = Arrow,
        ["porthole"] = Porthole,
    };

    static Func<Vector2, float> Shape(ArtRule rule, string otherwise, Vector2 center, float radius) =>
        Shapes.Symbol(rule.Text("shape", otherwise), center, radius) ?? throw rule.Wrong($"There is no shape \"{rule.Text("shape")}\"");

    static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? Color.Black : Color.White, Math.Abs(by)).WithAlpha(color.A);

    static (string, string)[] Border(float width) => [("border", string.Create(CultureInfo.InvariantCulture, $"{width},{width},{width},{width}"))];
}
