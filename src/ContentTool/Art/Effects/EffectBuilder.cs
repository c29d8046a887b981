using Engine;

namespace ContentTool;

/// <summary>
/// Makes the effects that art/effects*.txt ask for: path below "ProjectArt", kind, colours and size.
/// <code>skill/1000041  selection colour=#FF5A3C size=1.4</code>
/// An effect is a template of emitters. What it is about is at its place, what it strikes lies before it (+z).
/// </summary>
static partial class EffectBuilder
{
    /// <summary>What all effects share. Effects of windows have their textures in a folder of their own: the client asks for one bundle each.</summary>
    public const string Shared = "Assets/Resources/ProjectArt/skill/shared/";

    const string WindowShared = "Assets/Resources/ProjectArt/UIeffect/shared/";

    public static void Build(BuildContext build)
    {
        var rules = build.ArtRules("effects");
        if (rules.Count == 0) return;
        foreach (var (name, draw) in EffectPictures.All)
        {
            byte[] png = draw().ToPng();
            foreach (string folder in new[] { Shared, WindowShared })
            {
                build.Write($"{folder}{name}.png", png, ("wrap", "Clamp"));
                build.Write($"{folder}{name}_add.mat", $"shader Custom/Particles/Additive\n_MainTex @{folder}{name}.png\n");
                build.Write($"{folder}{name}_mix.mat", $"shader Custom/Particles/AlphaBlend\n_MainTex @{folder}{name}.png\n");
            }
        }
        build.Write(Shared + "solid.mat", "shader Custom/Common/MobileDiffuse\n");
        foreach (var mesh in EffectMeshes.All()) build.Write($"{Shared}{mesh.Name}.mesh", MeshFile.Write(mesh));
        BuildProjectile(build);
        foreach (var row in rules)
            build.Try(row.Place, () =>
            {
                if (row.Words is not [var path, var kind]) throw row.Wrong("an effect rule is a path, a kind and its values");
                if (!Kinds.TryGetValue(kind, out var make)) throw row.Wrong($"There is no kind of effect \"{kind}\" ({string.Join(", ", Kinds.Keys)})");
                var rule = new ArtRule(row);
                string shared = path.StartsWith("UIeffect", StringComparison.Ordinal) ? WindowShared : Shared;
                var effect = new Effect(rule.Color("colour", "#FFD27A"), rule.Color("second", "#FFFFFF"), rule.Number("size", 1), shared);
                make(effect, rule);
                rule.End(kind);
                string name = path[(path.LastIndexOf('/') + 1)..];
                build.MadeTemplates["ProjectArt/" + path] = TemplateElement.Parse($"<object name=\"{name}\">{effect.Components}{effect}</object>", path);
            });
    }
    /// <summary>What moves a projectile from one state to the next: it shows one of its two parts, and at last none.</summary>
    static void BuildProjectile(BuildContext build)
    {
        string states = "";
        foreach (var (state, fly, hit) in new[] { ("Fly", 1, 0), ("Hit", 0, 1), ("Death", 0, 0) })
        {
            build.Write($"{Shared}{state}.clip", $"""
                <clip name="{state}" length="0.6">
                  <curve path="fly" field="Active" keys="0:{fly}" stepped="true"/>
                  <curve path="hit" field="Active" keys="0:{hit}" stepped="true"/>
                </clip>
                """);
            states += $"""<state Name="{state}" Clip="@{Shared}{state}.clip"/>""";
        }
        string layer = $"""<layer Name="base"> <States> {states} </States> </layer>""";
        build.Write(Shared + "projectile.animator", $"<AnimatorGraph> <Layers> {layer} </Layers> </AnimatorGraph>");
    }
}
