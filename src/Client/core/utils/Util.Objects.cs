/*
 * Finds objects and components by name or path, replaces components, and clears, counts or hides
 * parts of a hierarchy. The lookups give null when a step on the way is missing, so callers must
 * check the result.
 */
namespace Client;

public static partial class Util
{
    /// <summary>The child or, by a path with "/", the descendant of that name.</summary>
    public static SceneObject? Child(SceneObject go, string subnode) => Child(go.Transform, subnode);
    public static SceneObject? Child(Transform go, string subnode) => go.Find(subnode).OrNull()?.Owner;

    public static SceneObject? Peer(SceneObject go, string subnode) => Peer(go.Transform, subnode);
    /// <summary>
    /// Searches from the parent, so an object without one has no peers, and its own name can lead
    /// back to itself.
    /// </summary>
    public static SceneObject? Peer(Transform go, string subnode) => go.Parent.OrNull()?.Find(subnode).OrNull()?.Owner;

    public static T? Get<T>(SceneObject? go, string subnode) where T : class => go.OrNull()?.Transform.Find(subnode).OrNull()?.Owner.GetComponent<T>();
    public static T? Get<T>(Component? go, string subnode) where T : class => Get<T>(go.OrNull()?.Owner, subnode);

    /// <summary>A fresh component in place of all of its class.</summary>
    public static T? Add<T>(SceneObject? go) where T : Component
    {
        if (go == null) return null;
        // The old ones go before the new one is added, or the sweep would take that too.
        foreach (var old in go.GetComponents<T>()) Objects.Destroy(old);
        return go.AddComponent<T>();
    }

    public static T? Add<T>(Transform? go) where T : Component => Add<T>(go.OrNull()?.Owner);

    public static void ClearChild(Transform? go)
    {
        if (go == null) return;
        var children = go.Children;
        // From the last to the first, so that a removal can't shift the children still to come.
        for (var i = children.Length - 1; i >= 0; i--) Objects.Destroy(children[i].Owner);
    }

    /// <summary>
    /// Adds to the caller's count, which should start at 0; the node itself isn't counted.
    /// </summary>
    public static void getNodeChildCount(SceneObject node, ref int childcount)
    {
        foreach (var child in node.Transform.Children)
        {
            childcount++;
            getNodeChildCount(child.Owner, ref childcount);
        }
    }

    /// <summary>Shows or hides an object by its depth, so that it stays active.</summary>
    public static void SetRenderActive(Transform tran, bool flag)
    {
        var at = tran.LocalPosition;
        // Showing sets the depth to 0, not to an earlier value, so this suits objects that lie at
        // depth 0.
        tran.LocalPosition = new Vector3(at.X, at.Y, flag ? 0 : -100000);
    }

    public static void Vibrate() { }
}
