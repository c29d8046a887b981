/*
 * Turns template and scene sources into the prefabs and scenes of the project. A Run first
 * announces the path of each template, then checks the snippets, writes the templates and last the
 * scenes. Each tree goes the same way: parsed and repeated, resolved with its nested templates,
 * checked for mistakes and asset mentions, and given exact paths by Point before it becomes text.
 * Find and its cache serve both the resolver and the Run, so a template is parsed once however
 * many others use it.
 */
using Engine;

namespace ContentTool;

/// <summary>Object templates and scenes: ranges are repeated, nested templates placed, classes, fields and references checked.</summary>
static class TemplateBuilder
{
    const string Templates = "templates/", Scenes = "scenes/", SceneRoot = "Assets/Resources/ProjectArt/Scene/";

    public static void Build(BuildContext build) => new Run(build).All();

    /// <summary>Names what can't be read, before anything takes long.</summary>
    public static void Read(BuildContext build)
    {
        // The trees are dropped again; this pass only brings parse errors to light, and Build
        // reads the files anew.
        foreach (string file in build.Sources.Files(Templates, ".xml").Concat(build.Sources.Files(Scenes, ".xml"))) build.Try(file, () => TemplateElement.Parse(build.Sources.Read(file), file));
    }

    sealed class Run(BuildContext build)
    {
        /// <summary>
        /// Templates by key, such as "UI/Bag", before nesting is resolved. A null is kept too and
        /// records that there is no such template.
        /// </summary>
        readonly Dictionary<string, TemplateElement?> parsed = new(StringComparer.Ordinal);
        readonly HashSet<string> maps = [.. MapLines.Values(build, "map").Select(map => map.Value)];

        public void All()
        {
            var resolver = new TemplateResolver(Find, build.Error);
            var all = build.Sources.Files(Templates, ".xml").ToLookup(f => f.StartsWith(Templates + "Snippets/", StringComparison.Ordinal));
            // Announcing comes before the first Write because Point looks up references with
            // build.Resolve, and a template may name one whose turn comes later.
            var files = all[false].ToList();
            // Templates name each other as assets.
            foreach (string file in files) build.Announce(ProjectPath(file));
            foreach (var (path, _) in build.MadeTemplates) build.Announce($"Assets/Resources/{path}.prefab");

            // Snippets only live inside others, but a fault is theirs.
            foreach (string file in all[true])
                build.Try(file, () =>
                {
                    // Nothing is written for a snippet: it is resolved and pointed only so that
                    // its mistakes are reported.
                    var source = Find(Key(file))!;
                    var snippet = resolver.Resolve(source);
                    Point(snippet, TemplateResolver.Check(snippet, error => Report(source, error)), source);
                });
            foreach (string file in files)
                build.Try(file, () => Write(ProjectPath(file), resolver.Resolve(Find(Key(file))!), Find(Key(file))!));
            foreach (var (path, made) in build.MadeTemplates)
                build.Try(path, () => Write($"Assets/Resources/{path}.prefab", resolver.Resolve(made), made));
            foreach (string file in build.Sources.Files(Scenes, ".xml")) build.Try(file, () => Scene(file, resolver));
        }

        /// <summary>
        /// "templates/UI/Bag.xml" has the key "UI/Bag" and the project path
        /// "Assets/Resources/UI/Bag.prefab".
        /// </summary>
        static string Key(string file) => file[Templates.Length..^".xml".Length];
        static string ProjectPath(string file) => $"Assets/Resources/{Key(file)}.prefab";

        TemplateElement? Find(string path)
        {
            string key = BuildContext.WithoutRoot(path);
            if (key.EndsWith(".prefab", StringComparison.Ordinal)) key = key[..^".prefab".Length];
            if (parsed.TryGetValue(key, out var known)) return known;
            string file = $"{Templates}{key}.xml";
            // A source file wins over a template made by the build. The made one is copied, so the
            // cached tree is separate from that in MadeTemplates, and its ranges are not expanded,
            // since only Read does that.
            var element = build.Sources.Find(file) == null ? build.MadeTemplates.GetValueOrDefault(key)?.Copy() : Read(file);
            return parsed[key] = element;
        }

        TemplateElement Read(string file)
        {
            var element = TemplateElement.Parse(build.Sources.Read(file), file);
            Repeater.Expand(element);
            return element;
        }

        /// <summary>
        /// What "use" and "set" write into a template stands in it afterwards as if it were its own: a mistake there is that of the line which
        /// says so.
        /// </summary>
        void Report(TemplateElement source, TemplateError error)
        {
            // An error from another file may be caused by a value written here, so the writer that
            // matches the message best takes the blame. If none matches, the error keeps its own
            // place.
            if (error.File != source.File && Writers(source).Where(writer => Says(writer, error.Text) > 0).MaxBy(writer => Says(writer, error.Text)) is { } writer)
                error = new(writer.File, writer.Line, error.Text);
            build.Error(error);
        }

        static IEnumerable<TemplateElement> Writers(TemplateElement element, bool isUsed = false)
        {
            isUsed |= element.Name == "use";
            // Children come before their element, and MaxBy keeps the first of equals, so the
            // innermost writer wins a tie. Below a "use" everything counts as a writer.
            return element.Children.SelectMany(child => Writers(child, isUsed)).Concat(isUsed ? [element] : []);
        }

        /// <summary>2 when a message names a value that the element writes, 1 when only its field, 0 when neither.</summary>
        static int Says(TemplateElement writer, string message) => writer.Attributes.Select(attribute =>
        {
            if (attribute.Key is "template" or "name" || attribute.Key == "at" && writer.Name == "set") return 0;
            // "Text.color" gives "color", and a key without a dot stays whole. The marks before a
            // value are cut off.
            string field = attribute.Key[(attribute.Key.IndexOf('.') + 1)..], value = attribute.Value.TrimStart('@', '#', '^');
            bool isNamed = message.Contains($"\"{field}\"") || message.Contains($".{field}:") || message.StartsWith(field + "=", StringComparison.Ordinal);
            // An empty value can't score 2, as it would match any quotation mark. The closing mark
            // is not asked for, so a message may go on after the value.
            return value.Length > 0 && message.Contains($"\"{value}") ? 2 : isNamed ? 1 : 0;
        }).DefaultIfEmpty().Max();

        void Write(string path, TemplateElement resolved, TemplateElement source)
        {
            if (resolved["name"] == null) resolved["name"] = Path.GetFileNameWithoutExtension(path);
            // Point has to run before ToText, as it changes the tree that is written.
            Point(resolved, TemplateResolver.Check(resolved, error => Report(source, error)), source);
            build.Write(path, resolved.ToText());
        }

        // The launcher's scenes run before any bundle is there, so they belong to the program.
        void Scene(string file, TemplateResolver resolver)
        {
            string name = file[Scenes.Length..^".xml".Length];
            var source = Read(file);
            // Added before resolving, so that made parts can nest templates, but after Read, so
            // their ranges are not expanded.
            if (build.SceneParts.TryGetValue(name, out var made)) source.Children.AddRange(made);
            var scene = resolver.Resolve(source);
            if (maps.Contains(name) && !HasCamera(scene))
                build.Error($"{file}({scene.Line}): an object \"MainCamera\" with a <Camera/> is missing: no journey there would ever end");
            // The roots name each other, so they are checked as one tree.
            var objects = new TemplateElement("object", file, scene.Line);
            // Only objects go under the shared root; the other children are settings with a check
            // of their own. The mentions of both end in one list for Point.
            objects.Children.AddRange(scene.Children.Where(c => c.Name == "object"));
            var mentions = TemplateResolver.Check(objects, error => Report(source, error));
            foreach (var child in scene.Children)
                if (child.Name != "object") mentions.AddRange(Engine.Scenes.CheckSettings(child, build.Error));
            Point(scene, mentions, source);
            if (name != "Launcher" && !name.StartsWith("Launcher/", StringComparison.Ordinal))
            {
                build.Write($"{SceneRoot}{name}.scene", scene.ToText());
                return;
            }
            build.WriteFile($"{ProgramFiles.Folder}{name}.scene", System.Text.Encoding.UTF8.GetBytes(scene.ToText()));
            // Comes after Point, because Take looks for files under the exact paths that Point has
            // written into the scene.
            ProgramFiles.Take(build, scene);
        }

        /// <summary>
        /// Name and camera have to be on the same element, at any depth.
        /// </summary>
        static bool HasCamera(TemplateElement element) =>
            element["name"] == "MainCamera" && element.Children.Exists(child => child.Name == "Camera") || element.Children.Exists(HasCamera);

        /// <summary>Writes the exact project path into every reference to an asset.</summary>
        void Point(TemplateElement element, List<AssetMention> mentions, TemplateElement source)
        {
            var exact = new Dictionary<string, string>();
            foreach (var mention in mentions)
            {
                // A path that was found is looked up once. One that wasn't is not recorded, so
                // each place that mentions it gets its own error.
                if (exact.ContainsKey("@" + mention.Path)) continue;
                string[] extensions = Assets.FormatsOf(mention.Type).Select(f => "." + f).ToArray();
                string? found = build.Resolve(mention.Path, extensions) ?? Missing(mention);
                if (found == null) Report(source, new TemplateError(mention.File, mention.Line, $"Nothing makes \"{mention.Path}\" ({mention.Type.Name})"));
                else exact["@" + mention.Path] = "@" + found;
            }
            if (exact.Count > 0) Replace(element, exact);
        }

        string? Missing(AssetMention mention)
        {
            // Only with the option set, and only for pictures, a tile takes the place of what is
            // missing: "UI/x" becomes "Assets/UI/x.png", and the reference then points there.
            if (!build.Options.Missing || mention.Type != typeof(Sprite) && mention.Type != typeof(Texture)) return null;
            string path = Path.HasExtension(mention.Path) ? mention.Path : mention.Path + ".png";
            if (!path.StartsWith("Assets/", StringComparison.Ordinal)) path = "Assets/" + path;
            build.Write(path, PictureBuilder.Tile(Path.GetFileNameWithoutExtension(path)));
            return path;
        }

        static void Replace(TemplateElement element, Dictionary<string, string> exact)
        {
            for (int i = 0; i < element.Attributes.Count; i++)
            {
                var (key, value) = element.Attributes[i];
                if (!value.StartsWith('@')) continue;
                string[] parts = value.Split(',');
                for (int p = 0; p < parts.Length; p++) parts[p] = exact.GetValueOrDefault(parts[p].Trim(), parts[p]);
                element.Attributes[i] = new(key, string.Join(',', parts));
            }
            if (element.Text.StartsWith('@')) element.Text = exact.GetValueOrDefault(element.Text, element.Text);
            foreach (var child in element.Children) Replace(child, exact);
        }
    }
}
