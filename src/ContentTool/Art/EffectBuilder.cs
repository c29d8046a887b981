/*
 * Turns effect rules into templates and writes the pictures, materials, meshes and animator that
 * those templates point to. Build writes the shared assets first; then, for each rule, it makes an
 * Effect, lets the method from Kinds append emitters to it as text, and parses the result into
 * build.MadeTemplates. The link between the two halves is only a path in a text, so the names that
 * Add composes must match the names that Build writes.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>
/// Makes the effects that art/effects*.txt ask for: path below "ProjectArt", kind, colours and size.
/// <code>skill/1000041  selection colour=#FF5A3C size=1.4</code>
/// An effect is a template of emitters. What it is about is at its place, what it strikes lies before it (+z).
/// </summary>
static partial class EffectBuilder
{
    /// <summary>
    /// Pictures and their materials are written to both folders; meshes, solid.mat and the
    /// projectile's animator lie only in the first.
    /// </summary>
    const string Shared = "Assets/Resources/ProjectArt/skill/shared/", WindowShared = "Assets/Resources/ProjectArt/UIeffect/shared/";

    public static void Build(BuildContext build)
    {
        var rules = build.ArtRules("effects");
        if (rules.Count == 0) return;
        foreach (var (name, draw) in EffectPictures.All)
        {
            // Drawn and encoded once, then written to both folders.
            var png = draw().ToPng();
            foreach (var folder in new[] { Shared, WindowShared })
            {
                build.Write($"{folder}{name}.png", png, ("wrap", "Clamp"));
                // Each picture gets an additive and an alpha-blended material; the mix flag of Add
                // chooses between them by the suffix.
                build.Write($"{folder}{name}_add.mat", $"shader Custom/Particles/Additive\n_MainTex @{folder}{name}.png\n");
                build.Write($"{folder}{name}_mix.mat", $"shader Custom/Particles/AlphaBlend\n_MainTex @{folder}{name}.png\n");
            }
        }
        build.Write(Shared + "solid.mat", "shader Custom/Common/MobileDiffuse\n");
        build.Write(Shared + "crescent.mesh", MeshFile.Write(Crescent()));
        build.Write(Shared + "shard.mesh", MeshFile.Write(Shard()));
        build.Write(Shared + "beam.mesh", MeshFile.Write(Beam()));
        // A projectile shows one of its two parts.
        foreach (var (state, fly, hit) in new[] { ("Fly", 1, 0), ("Hit", 0, 1), ("Death", 0, 0) })
            build.Write($"{Shared}{state}.clip", $"<clip name=\"{state}\" length=\"0.6\"> <curve path=\"fly\" field=\"Active\" keys=\"0:{fly}\" stepped=\"true\"/> <curve path=\"hit\" field=\"Active\" keys=\"0:{hit}\" stepped=\"true\"/> </clip>");
        // Each state plays the clip of the same name, which switches the children "fly" and "hit"
        // that Bolt creates.
        build.Write(Shared + "projectile.animator", $"<AnimatorGraph> <Layers> <layer Name=\"base\"> <States> {string.Concat(new[] { "Fly", "Hit", "Death" }.Select(s => $"<state Name=\"{s}\" Clip=\"@{Shared}{s}.clip\"/>"))} </States> </layer> </Layers> </AnimatorGraph>");
        foreach (var row in rules)
            build.Try(() =>
            {
                // Exactly two words are allowed: "skill/1000041 selection size=1.4" has the path
                // and the kind, and its named values are read through ArtRule.
                if (row.Words is not [var path, var kind]) throw row.Wrong("an effect rule is a path, a kind and its values");
                if (!Kinds.TryGetValue(kind, out var make)) throw row.Wrong($"There is no kind of effect \"{kind}\" ({string.Join(", ", Kinds.Keys)})");
                var rule = new ArtRule(row);
                var shared = path.StartsWith("UIeffect", StringComparison.Ordinal) ? WindowShared : Shared;
                var effect = new Effect(rule.Color("colour", "#FFD27A"), rule.Color("second", "#FFFFFF"), rule.Number("size", 1), shared);
                make(effect, rule);
                // Must follow make, because only then has the generator asked for the values it
                // knows.
                rule.End(kind);
                // "skill/1000041" gives "1000041". Without a slash LastIndexOf returns -1, so the
                // cut starts at 0 and keeps the whole path.
                var name = path[(path.LastIndexOf('/') + 1)..];
                build.MadeTemplates["ProjectArt/" + path] = TemplateElement.Parse($"<object name=\"{name}\">{effect.Components}{effect}</object>", path);
            });
    }

    /// <summary>A flat half-moon that opens to +z; its texture runs from one end to the other.</summary>
    static Mesh Crescent()
    {
        const int steps = 14;
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            // The angle runs from -1.45 to 1.45 radians, about 83 degrees to either side of +z; t
            // = 0.5 gives the point straight ahead.
            var (sin, cos) = MathF.SinCos((t - 0.5f) * 2.9f);
            // The inner edge lies at 0.62 in the middle and at 0.92 at the ends, while the outer
            // stays at 1, so the blade thins from 0.38 to 0.08.
            var inner = 0.62f + 0.3f * MathF.Pow(MathF.Abs(t - 0.5f) * 2, 2);
            vertices.Add(new(new(sin * inner, 0, cos * inner), Vector3.UnitY, new(t, 0)));
            vertices.Add(new(new(sin, 0, cos), Vector3.UnitY, new(t, 1)));
            // Joins this pair of vertices to the next with two triangles, 0, 1, 3 and 0, 3, 2 for
            // the first. The last pair has no next one.
            if (i < steps) indices.AddRange([i * 2, i * 2 + 1, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "crescent" };
    }

    /// <summary>
    /// A spike that narrows to a point at height 1. Its foot begins at -0.1, so that it stays in
    /// the ground when Spike leans it.
    /// </summary>
    static Mesh Shard()
    {
        var s = new Sculptor();
        s.Tube([new(new(0, -0.1f, 0), 0.16f, 0.13f, Color.White), new(new(0.02f, 0.4f, 0), 0.12f, 0.1f, Color.White), new(new(-0.02f, 1, 0.03f), 0.001f, 0.001f, Color.White)], 5, crease: 20);
        return s.ToMesh("shard");
    }

    /// <summary>Two crossed strips of length 1 along +z.</summary>
    static Mesh Beam()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        // The two directions are at right angles, so the beam keeps some width when seen from the
        // side or from above.
        foreach (var side in new[] { new Vector3(0.7f, 0.7f, 0), new Vector3(0.7f, -0.7f, 0) })
        {
            // Where this strip's vertices begin: 0 for the first strip and 4 for the second, whose
            // triangles are 4, 5, 7 and 4, 7, 6.
            var v = vertices.Count;
            foreach (var (z, u) in new[] { (0f, 0f), (1f, 1f) })
            {
                vertices.Add(new(new Vector3(0, 0, z) - side * 0.22f, Vector3.UnitY, new(u, 0)));
                vertices.Add(new(new Vector3(0, 0, z) + side * 0.22f, Vector3.UnitY, new(u, 1)));
            }
            indices.AddRange([v, v + 1, v + 3, v, v + 3, v + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "beam" };
    }

    /// <summary>Emitters under construction, as template text.</summary>
    sealed class Effect(Color color, Color second, float size, string shared)
    {
        readonly StringBuilder text = new();
        int count;

        public Color Color => color;
        public Color Second => second;
        public float Size => size;
        /// <summary>What stands on the effect's own object.</summary>
        public string Components { get; set; } = "";

        public override string ToString() => text.ToString();

        /// <summary>An emitter. Lengths are scaled with the effect; the attributes are those of the component.</summary>
        public Effect Add(string texture, string attributes, string lists = "", Vector3 at = default, Vector3 turn = default, bool mix = false, string? mesh = null, string children = "")
        {
            // Uses Shared and not the effect's own folder for solid.mat, since that material
            // exists only there.
            var material = texture == "solid" ? Shared + "solid.mat" : $"{shared}{texture}_{(mix ? "mix" : "add")}.mat";
            // A mesh brings its own Look, so the attributes of such an emitter must not hold
            // another.
            var look = mesh == null ? "" : $" Look=\"Mesh\" Mesh=\"@{Shared}{mesh}.mesh\"";
            // The place is scaled here, but the attributes go in as they are, so callers scale the
            // lengths in them. The running number keeps the names apart: part1, part2.
            text.Append($"<object name=\"part{++count}\" at=\"{V(at * size)}\" turn=\"{V(turn)}\"> <Particles SharedMaterial=\"@{material}\"{look} {attributes}>{lists}</Particles> {children}</object>\n");
            return this;
        }

        public Effect Raw(string element)
        {
            text.Append(element);
            return this;
        }

        /// <summary>
        /// Writes a range as the attributes expect it: 0.08 to 0.15 at size 2 becomes "0.16,0.3".
        /// </summary>
        public string Length(float from, float to) => $"{N(from * size)},{N(to * size)}";
        public string Length(float both) => Length(both, both);
    }

    /// <summary>
    /// The invariant culture keeps the decimal point, since a comma already separates values. At
    /// most four decimals remain, so a third becomes 0.3333.
    /// </summary>
    static string N(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);
    static string V(Vector3 v) => $"{N(v.X)},{N(v.Y)},{N(v.Z)}";
    static string C(Color color) => "#" + color.ToHex();

    static string Burst(int count, float time = 0) => $"<Bursts><burst Time=\"{N(time)}\" Count=\"{count}\"/></Bursts>";
    static string Sizes(params (float At, float Value)[] keys) => $"<SizeOverLife>{string.Concat(keys.Select(k => $"<key At=\"{N(k.At)}\" Value=\"{N(k.Value)}\"/>"))}</SizeOverLife>";
    static string Speeds(params (float At, float Value)[] keys) => $"<SpeedOverLife>{string.Concat(keys.Select(k => $"<key At=\"{N(k.At)}\" Value=\"{N(k.Value)}\"/>"))}</SpeedOverLife>";

    /// <summary>One colour that comes and goes.</summary>
    static string Fade(Color color, params (float At, float Light)[] keys) =>
        $"<ColorOverLife>{string.Concat(keys.Select(k => $"<key At=\"{N(k.At)}\" Color=\"{C(color.WithAlpha(k.Light))}\"/>"))}</ColorOverLife>";

    /// <summary>
    /// Unlike Fade, each key has a colour of its own, and its alpha is taken from that colour.
    /// </summary>
    static string Shift(params (float At, Color Color)[] keys) =>
        $"<ColorOverLife>{string.Concat(keys.Select(k => $"<key At=\"{N(k.At)}\" Color=\"{C(k.Color)}\"/>"))}</ColorOverLife>";

    /// <summary>Emits once and ends.</summary>
    const string Once = "Loop=\"false\" Duration=\"0.1\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\"";
}
