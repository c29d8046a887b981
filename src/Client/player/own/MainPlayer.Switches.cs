/*
 * Finds scene objects and components by name, type or index and switches them, or reports their
 * state, mostly through Tell. Nothing is remembered between calls: each one searches afresh, so an
 * index holds only while the player's children and components stay the same. The numbers for
 * SetPlayerChilder come from DebugPlayerChilder, those for SetPlayerComEnableByIdx from
 * DebugPlayerCom, and those for SetPlayerMonoEnableByIdx from DebugPlayerMono. The setters
 * silently pass over an index out of range or a missing body.
 */
namespace Client;

// Switches for scripts, and looks inside for the debug console.
public partial class MainPlayer
{
    /// <summary>
    /// Names need not be unique: the callers switch every point that matches.
    /// </summary>
    static IEnumerable<JumpPoint> JumpPoints(string name) => Components<JumpPoint>().Where(point => point.Owner.Name == name);
    static List<T> Components<T>() where T : Component => [.. Objects.FindAll<T>(true)];

    public void SetJumpPointColliderTrigger(string name, bool trigger)
    {
        foreach (var point in JumpPoints(name))
            if (point.GetComponent<BoxShape>() is { } box) box.Trigger = trigger;
    }

    /// <summary>
    /// Switches the component alone, while setJumpPointActive switches the whole object that
    /// carries it.
    /// </summary>
    public void setJumpPointEnable(string name, bool enabl)
    {
        foreach (var point in JumpPoints(name)) point.Enabled = enabl;
    }

    public void setJumpPointActive(string name, bool active)
    {
        foreach (var point in JumpPoints(name)) point.Owner.Active = active;
    }

    public void SetBoxCollider(bool enable, bool setChild)
    {
        if (!transGameObject.Alive()) return;
        SetBoxColliderEnable(transGameObject, enable);
        // Without setChild, the boxes on objects below are left as they are.
        if (!setChild) return;
        foreach (var box in transGameObject.FindAllBelow<BoxShape>(true)) box.Enabled = enable;
    }

    static void Tell(string text) => UIManager.getInstance().AddUserLogInPhone(text);

    public void dumpVisibleInfo()
    {
        // The order is fixed, and a missing node keeps its place in each list. Without a model,
        // LayerInfo ends in "null" and VisibleInfo in a bare comma.
        SceneObject?[] nodes = [transGameObject.OrNull(), dirGameObject.OrNull(), Model];
        string Each(Func<SceneObject, object?> what, string missing) => string.Join(',', nodes.Select(node => node == null ? missing : what(node)));
        Tell($"LayerInfo:{Each(node => Layers.NameOf(node.Layer), "null")} VisibleInfo:{Each(node => node.Active, "")}");
        Tell($"PositionInfo:{Each(node => node.Transform.LocalPosition, "")}");
        Tell($"RenderInfo:{(Model?.FindBelow<Renderer>() != null ? "render vaild" : "render null")}");
    }

    public string dumpMeshInfo()
    {
        // The two messages tell a body without a renderer from a renderer without a mesh.
        if (getBodyTransform()?.Owner.GetComponent<SkinnedRenderer>() is not { } renderer) return "MeshRenderer is null";
        return renderer.Mesh == null ? "SharedMesh is null" : $"MainPlayer Mesh:{renderer.Mesh.Name}";
    }

    public void DebugPlayerChilder()
    {
        if (transGameObject.OrNull()?.Transform is not { } node) return;
        // Lists direct children only, with the index that SetPlayerChilder takes.
        for (int i = 0; i < node.ChildCount; i++) Tell($"index:{i} name:{node.Child(i).Owner.Name} active:{node.Child(i).Owner.Active}");
    }

    public void SetPlayerChilder(int index, bool active)
    {
        // The unsigned comparison also rejects negative indexes.
        if (transGameObject.OrNull()?.Transform is { } node && (uint)index < (uint)node.ChildCount) node.Child(index).Owner.Active = active;
    }

    // Those of the game are the ones that scripts call "mono".
    List<Component> Parts(bool gameOnly) =>
        transGameObject.Alive() ? [.. transGameObject.FindAllBelow<Component>(true).Where(part => !gameOnly || part.GetType().Assembly == typeof(MainPlayer).Assembly)] : [];

    static void Tell(List<Component> parts)
    {
        for (int i = 0; i < parts.Count; i++) Tell($"index:{i} name:{parts[i].Owner.Name} type:{parts[i].GetType().Name}");
    }

    /// <summary>
    /// The two lists number differently. If the components are engine, game, engine, game, the last
    /// one has index 3 here but index 1 in DebugPlayerMono.
    /// </summary>
    public void DebugPlayerCom() => Tell(Parts(false));
    public void DebugPlayerMono() => Tell(Parts(true));

    /// <summary>
    /// Despite its name it switches the owning object, and with it everything else on that object.
    /// The Mono setters below switch only the component's Enabled.
    /// </summary>
    public void SetPlayerComEnableByIdx(int index, bool active)
    {
        var parts = Parts(false);
        if ((uint)index < (uint)parts.Count) parts[index].Owner.Active = active;
    }

    public void SetPlayerComActiveByType(string name, bool active)
    {
        // Parts returns a finished list, so switching objects inside the loop doesn't disturb the
        // search.
        foreach (var part in Parts(false))
            if (part.GetType().Name == name) part.Owner.Active = active;
    }

    public void SetPlayerMonoEnableByIdx(int index, bool enable)
    {
        var parts = Parts(true);
        if ((uint)index < (uint)parts.Count) parts[index].Enabled = enable;
    }

    /// <summary>
    /// Compares the name of the owning object, so all game components on that object are switched;
    /// SetPlayerMonoEnableByType compares the exact class name instead.
    /// </summary>
    public void SetPlayerMonoEnableByName(string name, bool enable)
    {
        foreach (var part in Parts(true))
            if (part.Owner.Name == name) part.Enabled = enable;
    }

    public void SetPlayerMonoEnableByType(string name, bool enable)
    {
        foreach (var part in Parts(true))
            if (part.GetType().Name == name) part.Enabled = enable;
    }

    public void DebugJumpPoint()
    {
        var text = new System.Text.StringBuilder();
        // Without a living controller this section is left out and the report goes on.
        if (characterControl.OrNull() is { } body)
            text.Append($"controller: t:{body.Trigger} {body.SlopeLimit},{body.StepHeight},{body.SkinWidth},{body.ShortestMove},")
                .AppendLine($"{body.Center},{body.Radius},{body.Height} tag:{body.Owner.Tag}");
        // Searches beyond the player, so other walking bodies are listed as well.
        var bodies = Components<WalkBody>();
        text.AppendLine($"CharacterController num:{bodies.Count}");
        foreach (var other in bodies) text.Append($"name:{other.Owner.Name} {other.Owner.Tag} {other.Trigger} ");
        var boxes = Components<BoxShape>();
        text.AppendLine($"BoxCollider num:{boxes.Count}");
        foreach (var box in boxes)
            text.AppendLine($"name:{box.Owner.Name} {box.Owner.Tag} {box.Trigger} layer:{getLayerId()}-{box.Owner.Layer} Collision{!Layers.Touch(getLayerId(), box.Owner.Layer)}");
        foreach (var point in Components<JumpPoint>()) text.AppendLine(point.getDebugLog());
        // The whole report goes out as a single log entry, unlike the lists above, which write one
        // per item.
        Tell(text.ToString());
    }
}
