using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>
/// Makes the models that art/models*.txt ask for, one rule a line: path below the folder of creatures, kind, what differs.
/// <code>character/101  human style=blade height=1.8 hair=spiky top=#3E6FB0</code>
/// A model is a template with a mesh, a skeleton, its clips and a box that tells its height.
/// </summary>
static partial class ModelBuilder
{
    const string Creatures = "ProjectArt/Creatures/";
    // What models are made of lies together, so that one bundle serves all of them.
    const string Common = "Assets/Resources/ProjectArt/Creatures/common/";

    /// <summary>Further away nobody is recognised, and a name without a body would only float over the roofs.</summary>
    const int Far = 55;

    delegate void Make(Model model, ArtRule rule);

    static readonly SortedDictionary<string, Make> Kinds = new()
    {
        ["same"] = Same, ["human"] = Human, ["statue"] = Statue, ["beast"] = Beast, ["slime"] = Baked,
        ["thornling"] = Rigged(Critters.Thornling), ["wings"] = Rigged(Critters.Wings), ["chest"] = Rigged(Finds.Chest),
        ["pouch"] = Rigged(Finds.Pouch), ["herb"] = Rigged(Finds.Herb),
        ["sloop"] = Rigged(Ships.Sloop), ["lantern"] = Rigged(Critters.Lantern), ["cloud"] = Rigged(Critters.Cloud), ["grave"] = Rigid(Props.Grave), ["monument"] = Rigid(Props.Monument), ["crystal"] = Rigged(Props.Crystal),
        ["furnace"] = Rigged(Workshop.Furnace), ["medal"] = Rigged(Workshop.Medal),
        ["sky"] = Scenery(Stages.Sky, "Engine/Unlit"), ["coast"] = Scenery(Stages.Coast), ["dais"] = Scenery(Stages.Dais),
        ["sword"] = Rigid(Props.Sword), ["staff"] = Rigid(Props.Staff), ["bow"] = Rigid(Props.Bow), ["dagger"] = Rigid(Props.Dagger),
        ["bricks"] = Rigid(Props.Bricks), ["keg"] = Rigid(Props.Keg),
    };

    /// <summary>Another name for a model that stands above it.</summary>
    static void Same(Model model, ArtRule rule) => model.Repeat(rule.Text("model"));

    /// <summary>A model without bones.</summary>
    static Make Rigid(Func<ArtRule, Sculptor> form) => (model, rule) =>
    {
        var mesh = form(rule).ToMesh(model.Name);
        model.Show(mesh);
        var bounds = mesh.Bounds;
        model.Template($"""
            <object name="{model.Name}">
              <BoxShape Center="{V(bounds.Center)}" Size="{V(bounds.Size)}"/>
              <object name="body"> <MeshRenderer SeenWithin="{Far}" Mesh="@{model.Mesh(mesh)}" SharedMaterial="@{model.Material()}"/> </object>
            </object>
            """);
    };

    /// <summary>A model that nobody touches.</summary>
    static Make Scenery(Func<ArtRule, Sculptor> form, string shader = "Custom/Role/Diffuse") => (model, rule) =>
    {
        var mesh = form(rule).ToMesh(model.Name);
        model.Show(mesh);
        model.Template($"""<object name="{model.Name}"> <MeshRenderer Mesh="@{model.Mesh(mesh)}" SharedMaterial="@{model.Material(null, shader)}"/> </object>""");
    };

    /// <summary>With it a ship rams others.</summary>
    const string Bow = """<BoxShape Size="1.8,2,1.6" Trigger="true"/>""";

    static Make Rigged(Func<ArtRule, (Sculptor, SmallRig)> form) => (model, rule) =>
    {
        var (sculptor, rig) = form(rule);
        var mesh = sculptor.ToMesh(model.Name, rig.Skeleton);
        model.Show(mesh, null, rig.Skeleton, rig.Clips);
        var bounds = mesh.Bounds;
        var held = rig.Skeleton.Bones.Where(b => b.StartsWith("seat", StringComparison.Ordinal) || b is "Bip01" or "ShipHead" or "gd_x1");
        string bones = string.Concat(held.Select(b => $"""<object name="{b}" at="{V(rig[b])}">{(b == "ShipHead" ? Bow : "")}</object> """));
        model.Template($"""
            <object name="{model.Name}">
              <Animator Skeleton="@{model.Skeleton(rig.Skeleton)}" Graph="@{model.Graph(rig.Clips)}"/>
              <BoxShape Center="{V(bounds.Center)}" Size="{V(bounds.Size)}"/>
              <object name="body"> <SkinnedRenderer SeenWithin="{Far}" Mesh="@{model.Mesh(mesh)}" SharedMaterial="@{model.Material()}"/> </object>
              {bones}
            </object>
            """);
    };

    /// <summary>Where one sits on a slime.</summary>
    static readonly Vector3 SlimeBack = new(0, 0.5f, -0.02f);

    static void Baked(Model model, ArtRule rule)
    {
        var mesh = Slime.Shape(rule).ToMesh(model.Name);
        model.Show(mesh);
        float size = Slime.Size(rule);
        var (places, component) = Slime.Bake(mesh, size);
        var bounds = mesh.Bounds;
        bool mount = rule.Text("seat") == "yes";
        model.Template($"""
            <object name="{model.Name}">
              {component}
              {(mount ? Slime.Seat("seat1", SlimeBack, size) : "")}
              <BoxShape Center="{V(bounds.Center)}" Size="{V(bounds.Size)}"/>
              <object name="body"> <MeshRenderer SeenWithin="{Far}" Mesh="@{model.Mesh(mesh, true)}" SharedMaterial="@{model.BakedMaterial(places)}"/> </object>
              <object name="Bip01" at="{V(bounds.Center)}"/>
              {(mount ? $"""<object name="seat1" at="{V(SlimeBack * size)}"/>""" : "")}
            </object>
            """);
    }

    public static void Build(BuildContext build)
    {
        foreach (var row in build.ArtRules("models"))
            build.Try(row.Place, () =>
            {
                if (row.Words is not [var path, var kind]) throw row.Wrong("a model rule is a path, a kind and its values");
                if (!Kinds.TryGetValue(kind, out var make)) throw row.Wrong($"There is no kind of model \"{kind}\" ({string.Join(", ", Kinds.Keys)})");
                var rule = new ArtRule(row);
                try
                {
                    make(new(build, path), rule);
                }
                catch (ArgumentException e)
                {
                    throw row.Wrong(e.Message);
                }
                rule.End(kind);
            });
    }

    /// <summary>One model on its way into the project: its files, and the template that brings them together.</summary>
    sealed class Model(BuildContext build, string path)
    {
        readonly string stem = path.Replace('/', '_');

        /// <summary>How another model is made.</summary>
        public ArtRule Rule(string other) =>
            new(build.ArtRules("models").Find(row => row.Words is [var name, "human"] && name == other) ?? throw new ArgumentException($"There is no person \"{other}\""));

        public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

        /// <summary>Lets pictures show the model.</summary>
        public void Show(Mesh mesh, Painter? texture = null, Skeleton? skeleton = null, IReadOnlyList<AnimationClip>? clips = null) =>
            build.Models[path] = new(mesh, texture, skeleton, clips);

        /// <param name="baked">Its movements count on the order of the corners.</param>
        public string Mesh(Mesh mesh, bool baked = false)
        {
            if (mesh.TriangleCount > 1500) throw new ArgumentException($"{path} has {mesh.TriangleCount} triangles, 1500 are the most");
            return Write(stem + ".mesh", MeshFile.Write(baked ? mesh : Simplifier.WithLevels(mesh)));
        }

        public string Skeleton(Skeleton skeleton) => Write(stem + ".skeleton", skeleton.ToBytes());

        /// <summary>A graph whose states are named as their clips, but for those of riders.</summary>
        public string Graph(IEnumerable<AnimationClip> clips, IEnumerable<AnimationClip>? second = null, string secondName = "")
        {
            var text = new StringBuilder("<AnimatorGraph>\n <Layers>\n");
            Layer("base", clips, "idle");
            if (second != null) Layer(secondName, second, "-");
            text.Append(" </Layers>\n</AnimatorGraph>\n");
            return Write(stem + ".animator", Encoding.UTF8.GetBytes(text.ToString()));

            void Layer(string name, IEnumerable<AnimationClip> states, string start)
            {
                text.Append($"  <layer Name=\"{name}\" Default=\"{start}\">\n   <States>\n");
                foreach (var clip in states) text.Append($"    <state Name=\"{StateOf(clip.Name)}\" Clip=\"@{Write($"{stem}_{clip.Name}.clip", clip.ToBytes())}\"/>\n");
                text.Append("   </States>\n  </layer>\n");
            }

            static string StateOf(string clip) => clip switch { "idle_ride" => "ride_idle", "run_ride" => "ride_run", _ => clip };
        }

        /// <param name="large">It can hide the own player, whose outline then shines through: it is drawn before that.</param>
        public string Material(Painter? texture = null, string shader = "Custom/Role/Diffuse", bool large = false)
        {
            string text = $"shader {shader}\n{(large ? "queue 2004\n" : "")}";
            if (texture == null)
            {
                // One white material for everything that has its colours in the vertices.
                string plain = $"{Common}{shader.Replace('/', '_')}{(large ? "_large" : "")}.mat";
                if (build.Resolve(plain) == null) build.Write(plain, text);
                return plain;
            }
            build.Write(Common + stem + ".png", texture.ToPng(), ("filter", "Trilinear"), ("wrap", "Clamp"));
            return Write(stem + ".mat", Encoding.UTF8.GetBytes($"{text}_MainTex @{Common}{stem}.png\n"));
        }

        /// <summary>The same body for a shader that lets it appear out of nothing.</summary>
        public string AppearingMaterial() =>
            Write(stem + "_appearing.mat", Encoding.UTF8.GetBytes($"shader Custom/Role/Dissolve\n_MainTex @{Common}{stem}.png\n"));

        public string BakedMaterial(Texture places)
        {
            string texture = Write(stem + ".floats", places.EncodeFloats());
            return Write(stem + ".mat", Encoding.UTF8.GetBytes($"shader Custom/Role/Baked\n_AnimTex @{texture}\n"));
        }

        /// <summary>Clips that lie beside the model, for tables that name them.</summary>
        public void Loose(IEnumerable<AnimationClip> clips)
        {
            foreach (var clip in clips) build.Write($"Assets/Resources/{Creatures}{path}/anim/{clip.Name}.anim", clip.ToBytes());
        }

        string Write(string file, ReadOnlySpan<byte> bytes)
        {
            build.Write(Common + file, bytes);
            return Common + file;
        }

        public void Repeat(string other)
        {
            if (!build.Models.TryGetValue(other, out var made)) throw new ArgumentException($"There is no model \"{other}\" above");
            build.Models[path] = made;
            foreach (string twin in new[] { "", "_ui" })
                if (build.MadeTemplates.TryGetValue(Creatures + other + twin, out var template)) build.MadeTemplates[Creatures + path + twin] = template.Copy();
        }

        public void Template(string text, string twin = "")
        {
            var element = TemplateElement.Parse(text, path);
            build.MadeTemplates[Creatures + path + twin] = element;
        }
    }

    static string N(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);
    static string V(Vector3 v) => $"{N(v.X)},{N(v.Y)},{N(v.Z)}";
}
