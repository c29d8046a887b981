/*
 * Replaces nested templates by their content before the reader sees the tree. Resolve copies
 * objects recursively and hands each "use" to Place, which resolves the named source, applies the
 * attributes of the "use" to its root and lets Set and Merge apply its children. As references of
 * the outer template then lie inside an inner one, Lift and its helpers put a "^" before them for
 * each template to leave, which TemplateReader follows back out. Check runs a resolved tree
 * through that reader for its reports and asset list.
 */
namespace Engine;

/// <summary>
/// Resolves nested templates when content is built: each &lt;use&gt; becomes a copy of the template that it names, changed by its &lt;set&gt;
/// elements. The finder gives the parsed source of "Assets/Snippets/button", or null when there is none.
/// </summary>
public sealed class TemplateResolver(Func<string, TemplateElement?> find, Action<TemplateError> report)
{
    /// <summary>
    /// Paths now being expanded; meeting one of them again means a cycle.
    /// </summary>
    readonly Stack<string> open = new();

    /// <summary>Paths of all templates that were placed so far.</summary>
    public HashSet<string> Used { get; } = [];

    /// <summary>A resolved copy; the given element stays as it is.</summary>
    public TemplateElement Resolve(TemplateElement element)
    {
        if (element.Name == "use") return Place(element);
        var result = new TemplateElement(element.Name, element.File, element.Line) { Text = element.Text };
        result.Attributes.AddRange(element.Attributes);
        foreach (var child in element.Children)
            result.Children.Add(child.Name is "object" or "use" ? Resolve(child) : child.Copy());
        return result;
    }

    TemplateElement Place(TemplateElement use)
    {
        var path = use["template"]?.TrimStart('@') ?? "";
        var source = path.Length == 0 ? null : find(path);
        // An empty object takes the place of a template that can't be used, so that resolving can
        // go on and report more.
        var missing = new TemplateElement("object", use.File, use.Line);
        if (source == null)
        {
            Report(use, path.Length == 0 ? "<use> needs a template" : $"There is no template \"{path}\"");
            return missing;
        }
        if (open.Contains(path))
        {
            Report(use, $"\"{path}\" contains itself");
            return missing;
        }
        open.Push(path);
        Used.Add(path);
        var root = Resolve(source);
        // Closed before the children of the "use" are merged: they belong to the outer template
        // and may place the same template again.
        open.Pop();

        // Only the presence of "scope" counts, here and in the reader, not its value.
        root["scope"] = "1";
        foreach (var (key, value) in use.Attributes)
            if (key != "template") root[key] = value;
        foreach (var child in use.Children)
            if (child.Name == "set") Set(root, child);
            else Merge(root, child, 1);
        return root;
    }

    void Set(TemplateElement root, TemplateElement set)
    {
        var target = root;
        // Counts the templates to leave from the target to the one that holds the "set": one for
        // the root, one more for each placed template on the path. If "Panel/Button" ends at a
        // placed template, "#Lamp" becomes "#^^Lamp".
        var levels = 1;
        if (set["at"] is { Length: > 0 } path)
        {
            foreach (var name in path.Split('/'))
            {
                var next = target.Children.Find(c => c.Name == "object" && c["name"] == name);
                if (next == null) { Report(set, $"\"{path}\" names no object in the template"); return; }
                target = next;
                if (target["scope"] != null) levels++;
            }
        }
        foreach (var (key, value) in set.Attributes)
        {
            if (key == "at") continue;
            // A key without a dot or with "object." sets an attribute of the object, "Light.Range"
            // a field of its component Light. Since a bare "at" is the path, the position is
            // written "object.at".
            var dot = key.IndexOf('.');
            if (dot < 0) { target[key] = value; continue; }
            var (owner, field) = (key[..dot], key[(dot + 1)..]);
            if (owner == "object") { target[field] = value; continue; }
            var component = target.Children.Find(c => c.Name == owner);
            if (component == null) { Report(set, $"The object has no {owner}"); continue; }
            component[field] = Lift(value, TypeOf(owner, field), levels);
        }
        foreach (var child in set.Children) Merge(target, child, levels);
    }

    // What the outer template adds refers to objects of the outer template.
    void Merge(TemplateElement target, TemplateElement added, int levels)
    {
        if (added.Name is "object" or "use")
        {
            // Resolved first, so that templates placed inside already carry "scope" when
            // LiftObject looks for it.
            var child = Resolve(added);
            LiftObject(child, levels);
            target.Children.Add(child);
            return;
        }
        var copy = added.Copy();
        if (ComponentTypes.TryGet(copy.Name, out var type)) LiftFields(copy, type, levels);
        var existing = target.Children.Find(c => c.Name == copy.Name);
        if (existing == null) { target.Children.Add(copy); return; }
        foreach (var (key, value) in copy.Attributes) existing[key] = value;
        foreach (var child in copy.Children)
        {
            // A nested field is replaced as a whole: a list of two entries takes the place of one
            // with five, and nothing is appended.
            existing.Children.RemoveAll(c => c.Name == child.Name);
            existing.Children.Add(child);
        }
    }

    void LiftObject(TemplateElement element, int levels)
    {
        // A nested template's own references stay inside it.
        if (element["scope"] != null) return;
        foreach (var child in element.Children)
            if (child.Name == "object") LiftObject(child, levels);
            else if (ComponentTypes.TryGet(child.Name, out var type)) LiftFields(child, type, levels);
    }

    static void LiftFields(TemplateElement element, Type type, int levels)
    {
        var members = TypeMembers.Of(type).ByName;
        // By index, since replacing an entry inside a foreach over the same list would raise an
        // exception.
        for (var i = 0; i < element.Attributes.Count; i++)
        {
            var (key, value) = element.Attributes[i];
            if (members.TryGetValue(key, out var member)) element.Attributes[i] = new(key, Lift(value, member.Type, levels));
        }
        foreach (var child in element.Children)
            if (members.TryGetValue(child.Name, out var member)) LiftNested(child, member.Type, levels);
    }

    /// <summary>
    /// Follows the shape that the reader's ReadEntry expects: entries of a list, fields of a
    /// record, then "value" before the text.
    /// </summary>
    static void LiftNested(TemplateElement element, Type type, int levels)
    {
        if (TemplateValues.ElementOf(type) is { } item)
        {
            foreach (var child in element.Children) LiftNested(child, item, levels);
            return;
        }
        if (TemplateValues.IsRecord(type)) { LiftFields(element, type, levels); return; }
        if (element["value"] is { } value) element["value"] = Lift(value, type, levels);
        else element.Text = Lift(element.Text, type, levels);
    }

    /// <summary>
    /// With two levels, "#Lamp" becomes "#^^Lamp" and "#^Lamp" becomes "#^^^Lamp"; a list of
    /// references written as text is lifted entry by entry. Asset paths, other values and fields of
    /// unknown type stay as they are.
    /// </summary>
    static string Lift(string value, Type? type, int levels)
    {
        if (type == null) return value;
        if (TemplateValues.ElementOf(type) is { } item && TemplateValues.IsNodeType(item))
            return string.Join(',', value.Split(',').Select(part => Lift(part.Trim(), item, levels)));
        return value.StartsWith('#') && TemplateValues.IsReference(type, value) ? "#" + new string('^', levels) + value[1..] : value;
    }

    static Type? TypeOf(string component, string field) =>
        ComponentTypes.TryGet(component, out var type) && TypeMembers.Of(type).ByName.TryGetValue(field, out var member) ? member.Type : null;

    void Report(TemplateElement at, string text) => report(new(at.File, at.Line, text));

    /// <summary>Checks classes, fields, values and references of a resolved template, and lists the assets that it names.</summary>
    public static List<AssetMention> Check(TemplateElement resolved, Action<TemplateError> report)
    {
        var reader = new TemplateReader((element, text) => report(new(element.File, element.Line, text)));
        reader.Read(resolved);
        return reader.Assets.ConvertAll(a => new AssetMention(a.Asset.Path, a.Asset.Type, a.Element.File, a.Element.Line));
    }
}

/// <summary>An asset that a template refers to, and the class it is wanted as.</summary>
public readonly record struct AssetMention(string Path, Type Type, string File, int Line);
