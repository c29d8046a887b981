/*
 * Makes instances from a parsed tree of nodes, or by cloning a live object. The nodes lie in a
 * flat array, and the same index finds a node, its object and its components. Build creates all
 * objects and components first, then sets the transforms and finally the component fields, so a
 * reference may point to a later node. Filling turns each parsed value into a member's value and
 * leaves assets to a callback of Assets.Refer. Create and BuildRoots place the roots afterwards
 * and resume them last.
 */
namespace Engine;

/// <summary>A tree of objects with typed components, from which instances are made.</summary>
public sealed class ObjectTemplate : EngineObject
{
    /// <summary>
    /// Node 0 is the outermost element, and Parent is an index into this array, negative for none.
    /// The array is empty when live is set.
    /// </summary>
    readonly TemplateNode[] nodes;
    readonly SceneObject? live;

    ObjectTemplate(TemplateNode[] nodes) => this.nodes = nodes;
    ObjectTemplate(SceneObject live) : this([]) { this.live = live; Name = live.Name; }

    /// <summary>Reads the text form. Unknown classes, fields and references are logged and left out.</summary>
    public static ObjectTemplate Parse(string text, string source = "") => Read(TemplateElement.Parse(text, source));

    internal static ObjectTemplate Read(TemplateElement root)
    {
        var nodes = new TemplateReader(Log).Read(root);
        return new ObjectTemplate(nodes) { Name = nodes[0].Name };
    }

    static void Log(TemplateElement at, string error) => EngineLog.Error(new TemplateError(at.File, at.Line, error).ToString());

    /// <summary>A template that copies a live object.</summary>
    public static ObjectTemplate Of(SceneObject live) => new(live);

    /// <summary>An instance called template name + "(Clone)", complete before any callback.</summary>
    public SceneObject Create(Transform? parent = null, bool keepWorld = false)
    {
        if (live is not null) return Objects.Clone(live, parent, keepWorld);
        var root = Build(0)[0]!;
        root.Name = Name + "(Clone)";
        // With keepWorld the template's position is set before there is a parent, and SetParent
        // preserves it as a world position. Without it the position is set afterwards, relative to
        // the parent.
        if (keepWorld) PlaceNode(nodes[0], root.Transform);
        if (parent.Alive()) root.Transform.SetParent(parent, keepWorld);
        if (!keepWorld) PlaceNode(nodes[0], root.Transform);
        root.Resume();
        return root;
    }

    /// <summary>Creates an instance and returns the component of its root.</summary>
    public T Create<T>(Transform? parent = null, bool keepWorld = false) where T : class => Create(parent, keepWorld).GetComponent<T>()!;

    /// <summary>For scenes: the outermost element only holds the others, which all are complete before the first callback.</summary>
    internal void BuildRoots()
    {
        // Starting at 1 leaves objects[0] null, so the nodes directly below the outermost element
        // are built without a parent, as suspended roots.
        var objects = Build(1);
        for (var i = 1; i < nodes.Length; i++)
            if (nodes[i].Parent == 0) PlaceNode(nodes[i], objects[i]!.Transform);
        // Resuming is a loop of its own, because a callback of the first root may already look at
        // the others, which must have their places by then.
        for (var i = 1; i < nodes.Length; i++)
            if (nodes[i].Parent == 0) objects[i]!.Resume();
    }

    // The roots stay suspended, so that no callback comes before the last field is set.
    SceneObject?[] Build(int first)
    {
        var objects = new SceneObject?[nodes.Length];
        var parts = new Component?[nodes.Length][];
        for (var i = first; i < nodes.Length; i++)
        {
            var node = nodes[i];
            // Needs each parent to stand before its children in nodes, as its object is looked up
            // while the array is still being filled.
            var parent = node.Parent < 0 ? null : objects[node.Parent];
            var made = objects[i] = SceneObject.Build(node.Name, node.TransformClass, parent?.Transform, suspended: parent is null);
            if (!node.Active) made.Active = false;
            // A layer such as "12" is used as that number; other text is looked up by name.
            if (node.Layer.Length > 0) made.Layer = int.TryParse(node.Layer, out var number) ? number : LayerOf(node);
            if (node.Tag.Length > 0) made.Tag = node.Tag;
            made.Static = node.Static;
            var own = parts[i] = node.Parts.Count == 0 ? [] : new Component?[node.Parts.Count];
            for (var p = 0; p < own.Length; p++)
            {
                // A component that cannot be added leaves null in its slot. The slots after it
                // keep their index, and the filling pass skips the empty one.
                try
                {
                    own[p] = Add(made, node.Parts[p].Type, own.AsSpan(0, p));
                    if (!node.Parts[p].Enabled) own[p]!.Enabled = false;
                }
                catch (Exception e)
                {
                    EngineLog.Exception(e, $"{node.Parts[p].Element}");
                }
            }
        }

        var filling = new Filling(nodes, objects, parts);
        for (var i = first; i < nodes.Length; i++)
        {
            var node = nodes[i];
            var transform = objects[i]!.Transform;
            foreach (var (member, value) in node.TransformFields) filling.Set(transform, member, value, node.Element);
            if (node.Turn is { } turn) transform.LocalEuler = turn;
            if (node.Scale is { } scale) transform.LocalScale = scale;
            // Only children are placed here. Roots are left to the caller, which knows their final
            // parent.
            if (node.Parent >= first) PlaceNode(node, transform);
        }
        // All rectangles stand before the first component is filled: some measure when they are set.
        for (var i = first; i < nodes.Length; i++)
        {
            for (var p = 0; p < parts[i].Length; p++)
            {
                if (parts[i][p] is not { } part) continue;
                foreach (var (member, value) in nodes[i].Parts[p].Fields) filling.Set(part, member, value, nodes[i].Parts[p].Element);
            }
        }
        return objects;
    }

    /// <summary>A component that came along because an earlier one needs it is taken, not added twice.</summary>
    internal static Component Add(SceneObject to, Type type, ReadOnlySpan<Component?> before)
    {
        // Only the exact type counts. If a node lists the same type twice, the second call finds
        // the first component in before and adds another; one that came along with a different
        // component is not in before and is returned.
        foreach (var existing in to.Components)
            if (existing.GetType() == type && !before.Contains(existing)) return existing;
        return to.AddComponent(type);
    }

    // A rectangle's position counts from its anchors, so it is set once the parent is known.
    static void PlaceNode(TemplateNode node, Transform transform)
    {
        if (node.At is { } at)
        {
            TypeMembers.Of(transform.GetType()).ByName["AnchoredPosition"].Set(transform, at);
            // Beside an anchored position only a Z other than zero is used: from a Position of (3,
            // 4, 5) just the 5 is taken.
            if (node.Position is not { Z: not 0 } p) return;
            transform.LocalPosition = transform.LocalPosition with { Z = p.Z };
        }
        else if (node.Position is { } position)
        {
            transform.LocalPosition = position;
        }
    }

    static int LayerOf(TemplateNode node)
    {
        var layer = Layers.Of(node.Layer);
        // A negative index means that the name is unknown; the error is logged and the object gets
        // layer 0.
        if (layer >= 0) return layer;
        Log(node.Element, $"There is no layer \"{node.Layer}\"");
        return 0;
    }

    /// <summary>Sets the fields of a data record, or of a static class when there is no target.</summary>
    internal static void Fill(object? target, Type type, TemplateElement element)
    {
        var filling = new Filling([], [], []);
        foreach (var (member, value) in new TemplateReader(Log).ReadData(element, type)) filling.Set(target, member, value, element);
    }

    /// <summary>Gives one instance its values.</summary>
    sealed class Filling(TemplateNode[] nodes, SceneObject?[] objects, Component?[][] parts)
    {
        public void Set(object? target, TypeMember member, TemplateValue value, TemplateElement element)
        {
            try
            {
                // An asset reaches its member through the callback, so the member can't be relied
                // on to hold it when Set returns.
                if (value is AssetValue asset) Assets.Refer(asset.Path, asset.Type, target as EngineObject, found => member.Set(target, found));
                else if (member.CanWrite) member.Set(target, Make(value, element));
                else if (value is ListValue list && member.Get(target) is { } existing) Fill(existing, list, element);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"{new TemplateError(element.File, element.Line, member.Name)}");
            }
        }

        object? Make(TemplateValue value, TemplateElement element)
        {
            switch (value)
            {
                case ConstantValue constant:
                    return constant.Value;
                case NodeValue node:
                    return Find(node);
                case ListValue list:
                    var made = TemplateValues.NewList(list.Type, list.Element, list.Items.Length);
                    Fill(made, list, element);
                    return made;
                case RecordValue record:
                    var instance = Activator.CreateInstance(record.Type)!;
                    // Fields go through Set again, so a bad one is logged by itself and the record
                    // keeps the rest.
                    foreach (var (member, field) in record.Fields) Set(instance, member, field, element);
                    return instance;
                default:
                    return null;
            }
        }

        void Fill(object into, ListValue list, TemplateElement element)
        {
            for (var i = 0; i < list.Items.Length; i++)
            {
                // The callback needs its own copy, since the loop variable is shared by all rounds
                // and will have moved on if the callback runs later.
                var index = i;
                if (list.Items[i] is not AssetValue asset) { TemplateValues.Put(into, i, Make(list.Items[i], element)); continue; }
                // The null is put first: it holds the place for items that follow, and a callback
                // that runs at once is not overwritten. For an asset and then a constant, slot 0
                // is null until the asset is found, while slot 1 is filled directly.
                TemplateValues.Put(into, i, null);
                Assets.Refer(asset.Path, asset.Type, null, found => TemplateValues.Put(into, index, found));
            }
        }

        object? Find(NodeValue value)
        {
            // Also null for node 0 when building began at 1, since that element has no object.
            if (value.Node < 0 || objects[value.Node] is not { } found) return null;
            if (value.Type == typeof(SceneObject)) return found;
            if (value.Type == typeof(ObjectTemplate)) return Of(found);
            var wanted = value.Class ?? value.Type;
            if (typeof(Transform).IsAssignableFrom(wanted)) return wanted.IsInstanceOfType(found.Transform) ? found.Transform : null;
            var defined = nodes[value.Node].Parts;
            // The node's own components are tried in the order of the template, and one that
            // failed to be added gives null here. GetComponent is asked only when no listed type
            // fits, for instance for a component that another one brought along.
            for (var i = 0; i < defined.Count; i++)
                if (wanted.IsAssignableFrom(defined[i].Type)) return parts[value.Node][i];
            return found.GetComponent(wanted);
        }
    }
}
