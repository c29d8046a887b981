/*
 * Turns a resolved element tree into a flat array of nodes that hold typed, parsed values. Read
 * first walks the tree with ReadObject, which makes one node per object, reads component fields
 * through ReadFields and has Place translate rectangle attributes into transform fields.
 * ReadFields, ReadNested and ReadEntry call each other for lists and records, and Note collects
 * the node references and assets met on the way. Only when all nodes exist does Resolve turn
 * reference paths into node indices. Mistakes go to the report callback and reading goes on.
 */
namespace Engine;

sealed class TemplatePart(Type type, TemplateElement element)
{
    public Type Type => type;
    public TemplateElement Element => element;
    public bool Enabled { get; set; } = true;
    public List<(TypeMember Member, TemplateValue Value)> Fields { get; } = [];
}

sealed class TemplateNode(TemplateElement element, int parent, int scope)
{
    public TemplateElement Element => element;
    public int Parent => parent;
    /// <summary>The root of the template that this node was written in: paths begin there.</summary>
    public int Scope => scope;
    public string Name { get; set; } = "";
    public string Layer { get; set; } = "";
    public string Tag { get; set; } = "";
    public bool Active { get; set; } = true;
    public bool Static { get; set; }
    public Type? TransformClass { get; set; }
    public List<(TypeMember Member, TemplateValue Value)> TransformFields { get; } = [];
    /// <summary>
    /// Worked out by Place for transform classes with an AnchoredPosition; Position keeps the "at"
    /// attribute as written.
    /// </summary>
    public Vector2? At { get; set; }
    public Vector3? Position { get; set; }
    public Vector3? Turn { get; set; }
    public Vector3? Scale { get; set; }
    public List<TemplatePart> Parts { get; } = [];
}

/// <summary>Turns elements into nodes, parents before children. Whatever it can't use is reported and left out.</summary>
sealed class TemplateReader(Action<TemplateElement, string> report)
{
    /// <summary>
    /// In depth-first order; a node's index is its identity, which Parent, Scope and NodeValue.Node
    /// hold.
    /// </summary>
    readonly List<TemplateNode> nodes = [];
    /// <summary>
    /// Kept until the whole tree is read, since a path may name an object that comes later.
    /// </summary>
    readonly List<(TemplateNode Node, TemplateElement Element, NodeValue Value)> references = [];

    public List<(TemplateElement Element, AssetValue Asset)> Assets { get; } = [];

    public static Type? RectClass => ComponentTypes.TryGet("RectNode", out var type) ? type : null;

    public TemplateNode[] Read(TemplateElement root)
    {
        nodes.Clear();
        ReadObject(root, -1, 0, "", false);
        foreach (var (node, element, value) in references) Resolve(node, element, value);
        return [.. nodes];
    }

    /// <summary>The fields of a data record or a static class, which stand outside any tree.</summary>
    public List<(TypeMember Member, TemplateValue Value)> ReadData(TemplateElement element, Type type)
    {
        var fields = new List<(TypeMember, TemplateValue)>();
        // This node joins no list and only gives ReadFields something to attach references to.
        // They aren't resolved here, so their Node stays -1.
        ReadFields(element, type, new(element, -1, 0), fields, null);
        return fields;
    }

    void ReadObject(TemplateElement element, int parent, int scope, string layer, bool inRect)
    {
        var index = nodes.Count;
        // The resolver marks the root of a placed template with "scope"; from there on, paths
        // begin at this node instead of the outer root.
        if (element["scope"] != null) scope = index;
        var node = new TemplateNode(element, parent, scope) { Layer = layer };
        nodes.Add(node);
        var rect = inRect;
        foreach (var (key, value) in element.Attributes)
        {
            switch (key)
            {
                case "name": node.Name = value; break;
                case "layer": node.Layer = value; break;
                case "tag": node.Tag = value; break;
                case "active": node.Active = Flag(element, value); break;
                case "static": node.Static = Flag(element, value); break;
                case "turn": node.Turn = Vector(element, value); break;
                case "scale": node.Scale = Vector(element, value); break;
                case "at": node.Position = Vector(element, value); break;
                // These only mark a rectangle; Place reads their values once the transform class
                // is known.
                case "size" or "pivot" or "anchor" or "stretch": rect = true; break;
                case "scope": break;
                default: report(element, $"An object has no \"{key}\""); break;
            }
        }

        // Child objects wait until the components are read, because the transform class found
        // there decides whether they lie in a rectangle.
        var children = new List<TemplateElement>();
        foreach (var child in element.Children)
        {
            if (child.Name == "object") { children.Add(child); continue; }
            if (child.Name is "use" or "set") { report(child, $"<{child.Name}> has to be resolved when the content is built"); continue; }
            if (!ComponentTypes.TryGet(child.Name, out var type)) { report(child, $"There is no component class \"{child.Name}\""); continue; }
            var part = new TemplatePart(type, child);
            // A transform is no part: it replaces the node's class and fills TransformFields. It
            // wins over a class that another component merely needs, whichever element comes
            // first.
            if (typeof(Transform).IsAssignableFrom(type))
            {
                node.TransformClass = type;
                ReadFields(child, type, node, node.TransformFields, part);
                continue;
            }
            foreach (var needed in ComponentClass.Of(type).Needed)
                if (typeof(Transform).IsAssignableFrom(needed)) node.TransformClass ??= needed;
            ReadFields(child, type, node, part.Fields, part);
            node.Parts.Add(part);
        }
        // The class is settled from strongest to weakest: written out, needed by a component, then
        // implied by a rectangle attribute or parent. A class that derives from RectClass in turn
        // makes the child objects rectangles.
        if (rect) node.TransformClass ??= RectClass;
        rect |= RectClass != null && RectClass.IsAssignableFrom(node.TransformClass);
        if (node.TransformClass is { } transform && transform != typeof(Transform)) Place(node, transform);
        foreach (var child in children) ReadObject(child, index, scope, node.Layer, rect);
    }

    // A stretched rectangle hangs on all four sides, any other on one point.
    void Place(TemplateNode node, Type transform)
    {
        var members = TypeMembers.Of(transform).ByName;
        if (!members.ContainsKey("AnchoredPosition")) return;
        Span<float> n = stackalloc float[4];
        var pivot = Pair("pivot") ?? new Vector2(0.5f);
        var at = node.Position is { } p ? new Vector2(p.X, p.Y) : default;
        if (node.Element["stretch"] is { } stretch)
        {
            var count = TemplateValues.Numbers(stretch, n);
            if (count == 1) n[1] = n[2] = n[3] = n[0];
            else if (count != 4) { report(node.Element, $"\"{stretch}\" has to be four margins"); return; }
            // Margins count inwards, so they make the size difference negative. With "10,20,30,40"
            // and pivot 0.5 the size is (-40,-60) and At becomes (10,20) + (-20,-30) = (-10,-10),
            // plus the "at" attribute if there is one.
            var size = new Vector2(-n[0] - n[2], -n[1] - n[3]);
            Add("AnchorMin", Vector2.Zero);
            Add("AnchorMax", Vector2.One);
            Add("Pivot", pivot);
            Add("SizeDelta", size);
            node.At = at + new Vector2(n[0], n[1]) + size * pivot;
            return;
        }
        if (Pair("anchor") is { } anchor)
        {
            Add("AnchorMin", anchor);
            Add("AnchorMax", anchor);
        }
        if (node.Element["pivot"] != null) Add("Pivot", pivot);
        if (Pair("size") is { } wanted) Add("SizeDelta", wanted);
        if (node.Position != null) node.At = at;

        // Null stands both for a missing attribute and for an unreadable one, but only the latter
        // is reported. One number serves both axes.
        Vector2? Pair(string key)
        {
            if (node.Element[key] is not { } text) return null;
            if (TemplateValues.TryConstant(text, typeof(Vector2), out var value)) return (Vector2)value!;
            report(node.Element, $"{key}=\"{text}\" has to be two numbers");
            return null;
        }

        void Add(string name, Vector2 value)
        {
            if (members.TryGetValue(name, out var member)) node.TransformFields.Add((member, new ConstantValue(value)));
        }
    }

    /// <summary>
    /// Attributes are read before child elements, and a field that fails is left out alone. The
    /// part is null for records and data, whose "Enabled" is a field like any other; a component's
    /// goes to the part.
    /// </summary>
    void ReadFields(TemplateElement element, Type type, TemplateNode node, List<(TypeMember, TemplateValue)> into, TemplatePart? part)
    {
        var members = TypeMembers.Of(type).ByName;
        foreach (var (key, text) in element.Attributes)
        {
            if (part != null && key == "Enabled") { part.Enabled = Flag(element, text); continue; }
            if (!members.TryGetValue(key, out var member)) { report(element, $"{type.Name} has no field \"{key}\""); continue; }
            if (!TemplateValues.TryParse(text, member.Type, out var value, out var error)) { report(element, $"{type.Name}.{key}: {error}"); continue; }
            Note(node, element, value);
            into.Add((member, value));
        }
        foreach (var child in element.Children)
        {
            if (!members.TryGetValue(child.Name, out var member)) { report(child, $"{type.Name} has no field \"{child.Name}\""); continue; }
            if (ReadNested(child, member.Type, node) is { } value) into.Add((member, value));
        }
    }

    TemplateValue? ReadNested(TemplateElement element, Type type, TemplateNode node)
    {
        if (TemplateValues.ElementOf(type) is { } item)
        {
            // Entries go by position, not by name; one that can't be read is left out and the list
            // gets shorter.
            var items = new List<TemplateValue>();
            foreach (var child in element.Children)
                if (ReadEntry(child, item, node) is { } value) items.Add(value);
            return new ListValue(type, item, [.. items]);
        }
        return ReadEntry(element, type, node);
    }

    TemplateValue? ReadEntry(TemplateElement element, Type type, TemplateNode node)
    {
        if (TemplateValues.IsRecord(type))
        {
            var record = new RecordValue(type, []);
            ReadFields(element, type, node, record.Fields, null);
            return record;
        }
        // An entry that is itself a list is read from its children if it has some, otherwise from
        // text such as "1,2,3".
        if (element.Children.Count > 0 && TemplateValues.ElementOf(type) != null) return ReadNested(element, type, node);
        var text = element["value"] ?? element.Text;
        if (!TemplateValues.TryParse(text, type, out var parsed, out var error))
        {
            report(element, text.Length == 0 ? $"{type.Name} can't be written as an element; a record class needs [Serializable]" : error);
            return null;
        }
        Note(node, element, parsed);
        return parsed;
    }

    /// <summary>
    /// Lists written as text arrive here whole and are opened. Nested entries and record fields
    /// were noted when they were read themselves.
    /// </summary>
    void Note(TemplateNode node, TemplateElement element, TemplateValue value)
    {
        if (value is NodeValue reference) references.Add((node, element, reference));
        else if (value is AssetValue asset) Assets.Add((element, asset));
        else if (value is ListValue list)
            foreach (var item in list.Items) Note(node, element, item);
    }

    /// <summary>
    /// Follows a path such as "^Lamp/Bulb:Light": up one template, down to the child Lamp and its
    /// child Bulb, where a Light has to be. An empty path or "." means the scope's root itself. A
    /// path that fails leaves Node at -1.
    /// </summary>
    void Resolve(TemplateNode from, TemplateElement element, NodeValue value)
    {
        var path = value.Path.AsSpan();
        var at = from.Scope;
        // Each "^" leaves one nested template.
        while (path.StartsWith("^"))
        {
            path = path[1..];
            // The outermost root has no parent, so a surplus "^" stays there.
            if (nodes[at].Parent >= 0) at = nodes[nodes[at].Parent].Scope;
        }
        var colon = path.LastIndexOf(':');
        if (colon >= 0)
        {
            if (!ComponentTypes.TryGet(path[(colon + 1)..].ToString(), out var chosen)) { report(element, $"There is no component class \"{path[(colon + 1)..]}\""); return; }
            value.Class = chosen;
            path = path[..colon];
        }
        if (path.Length > 0 && !path.SequenceEqual("."))
        {
            foreach (var range in path.Split('/'))
            {
                var name = path[range];
                // Children stand behind their parent in the list, so the search begins after it;
                // among equal names the first wins.
                var child = at;
                do child++;
                while (child < nodes.Count && !(nodes[child].Parent == at && name.SequenceEqual(nodes[child].Name)));
                if (child == nodes.Count) { report(element, $"\"#{value.Path}\" names no object"); return; }
                at = child;
            }
        }
        var target = nodes[at];
        var wanted = value.Class ?? value.Type;
        // Any object can stand for itself, its template or its transform. Another class has to be
        // a part, or one that a part needs even if the template doesn't write it out.
        if (wanted != typeof(SceneObject) && wanted != typeof(ObjectTemplate) && !typeof(Transform).IsAssignableFrom(wanted)
            && !target.Parts.Exists(p => wanted.IsAssignableFrom(p.Type) || Array.Exists(ComponentClass.Of(p.Type).Needed, wanted.IsAssignableFrom)))
        {
            report(element, $"\"#{value.Path}\" has no {wanted.Name}");
            return;
        }
        value.Node = at;
    }

    bool Flag(TemplateElement element, string text)
    {
        if (TemplateValues.TryConstant(text, typeof(bool), out var value)) return (bool)value!;
        report(element, $"\"{text}\" is neither true nor false");
        return true;
    }

    Vector3? Vector(TemplateElement element, string text)
    {
        // One number fills all three axes and two leave z at 0: "2" gives (2,2,2), "1,2" gives
        // (1,2,0).
        if (TemplateValues.TryConstant(text, typeof(Vector3), out var value)) return (Vector3)value!;
        report(element, $"\"{text}\" has to be numbers, as in 1,2,3");
        return null;
    }
}
