/*
 * Clones a live tree in two passes. Build creates the objects and components and enters each
 * original with its counterpart in copies; Fill then copies the member values. The map turns
 * references inside the tree into references to the copy, while those to outside objects stay as
 * they are. Every counterpart must exist before the first Fill, because a component can refer to
 * one that is built after it. The root is suspended until Make resumes it at the end.
 */
using System.Collections;

namespace Engine;

/// <summary>Copies live trees. What a template could have written is copied; listeners, tweens and timed calls are not.</summary>
sealed class ObjectCopy
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> parts = [];

    public static SceneObject Make(SceneObject original, Transform? parent, bool keepWorld)
    {
        var copy = new ObjectCopy();
        var root = copy.Build(original, null);
        root.Name = original.Name + "(Clone)";
        // With keepWorld the original's local values are set while the root has no parent, so
        // SetParent keeps them as world values. Otherwise they are set after it and count from the
        // new parent.
        if (keepWorld) Place(original.Transform, root.Transform);
        if (parent.Alive()) root.Transform.SetParent(parent, keepWorld);
        if (!keepWorld) Place(original.Transform, root.Transform);
        foreach (var (from, to) in copy.parts) copy.Fill(from, to);
        root.Resume();
        return root;
    }

    SceneObject Build(SceneObject original, SceneObject? parent)
    {
        var made = SceneObject.Build(original.Name, original.Transform.GetType(), parent?.Transform, suspended: parent is null);
        copies[original] = made;
        copies[original.Transform] = made.Transform;
        if (!original.Active) made.Active = false;
        if (parent is not null) Place(original.Transform, made.Transform);
        made.Layer = original.Layer;
        made.Tag = original.Tag;
        made.Static = original.Static;
        var own = new List<Component?>();
        foreach (var part in original.Components)
        {
            if (part is Transform || part.Gone) continue;
            // The list own holds the counterparts already taken, so two components of one type do
            // not end up mapped to the same one.
            var added = ObjectTemplate.Add(made, part.GetType(), System.Runtime.InteropServices.CollectionsMarshal.AsSpan(own));
            if (!part.Enabled) added.Enabled = false;
            own.Add(added);
            copies[part] = added;
            parts.Add((part, added));
        }
        foreach (var child in original.Transform.Children) Build(child.Owner, made);
        return made;
    }

    static readonly string[] Rectangle = ["AnchorMin", "AnchorMax", "Pivot", "SizeDelta", "AnchoredPosition"];

    static void Place(Transform from, Transform to)
    {
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
        var members = TypeMembers.Of(from.GetType()).ByName;
        if (!members.ContainsKey("AnchoredPosition")) { to.LocalPosition = from.LocalPosition; return; }
        foreach (var name in Rectangle) members[name].Set(to, members[name].Get(from));
        var z = from.LocalPosition.Z;
        if (z != 0) to.LocalPosition = to.LocalPosition with { Z = z };
    }

    void Fill(object from, object to)
    {
        foreach (var member in TypeMembers.Of(from.GetType()).Copied)
        {
            // A member that fails is logged, and the remaining ones are still copied.
            try
            {
                if (TryCopy(member.Get(from), member.Type, out var value)) member.Set(to, value);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"copy of {from.GetType().Name}.{member.Name}");
            }
        }
    }

    // Runtime data in public fields stays with the original: a copied cell must not take itself for filled.
    bool TryCopy(object? value, Type type, out object? copy)
    {
        // False means that the member keeps what the new object already has. Strings are shared,
        // and a struct is taken whole, with the references inside it unchanged.
        copy = value;
        if (value is null or string || value.GetType().IsValueType) return true;
        if (value is EngineObject) { copy = copies.GetValueOrDefault(value, value); return true; }
        if (value is IList list && TemplateValues.ElementOf(type) is { } element)
        {
            var made = TemplateValues.NewList(type, element, list.Count);
            for (var i = 0; i < list.Count; i++)
            {
                // One item that cannot be copied rejects the whole list.
                if (!TryCopy(list[i], element, out var item)) return false;
                TemplateValues.Put(made, i, item);
            }
            copy = made;
            return true;
        }
        // Records are not entered in copies, so one that two members share becomes two.
        if (!TemplateValues.IsRecord(value.GetType())) return false;
        copy = Activator.CreateInstance(value.GetType())!;
        Fill(value, copy);
        return true;
    }
}
