/*
 * Scales transforms, fades materials, and gathers the renderers or objects of a hierarchy into
 * collections that the caller supplies. Fading and material gathering both take their renderers
 * from one helper, skinned ones first.
 */
namespace Client;

public static class GameObjectUtil
{
    public static void scaleGameObject(Transform trans, float scale) => trans.LocalScale = new Vector3(scale);
    public static void setGameObjectLocalXScale(Transform trans, float scaleX) => trans.LocalScale = trans.LocalScale with { X = scaleX };
    public static void setGameObjectLocalYScale(Transform trans, float scaleY) => trans.LocalScale = trans.LocalScale with { Y = scaleY };
    public static void setGameObjectLocalZScale(Transform trans, float scaleZ) => trans.LocalScale = trans.LocalScale with { Z = scaleZ };

    /// <summary>
    /// Only alpha changes; red, green and blue stay as each material has them.
    /// </summary>
    public static void alphaGameObject(SceneObject go, float alpha)
    {
        foreach (var renderer in MeshRenderers(go))
        {
            foreach (var material in renderer.Materials)
            {
                if (material.Alive()) material.Color = material.Color with { A = alpha };
            }
        }
    }

    /// <summary>
    /// Adds to the dictionary without clearing it; a renderer already in it gets its entry
    /// replaced.
    /// </summary>
    public static void getAllMeshMaterials(Dictionary<Renderer, Material?[]> matList, SceneObject go)
    {
        foreach (var renderer in MeshRenderers(go)) matList[renderer] = renderer.Materials;
    }

    static IEnumerable<Renderer> MeshRenderers(SceneObject go) => [.. go.FindAllBelow<SkinnedRenderer>(), .. go.FindAllBelow<MeshRenderer>()];

    /// <summary>The object, then everything below it, parents first.</summary>
    public static void getAllChild(ref List<SceneObject> childList, SceneObject go)
    {
        // Appends to the caller's list, so what it held before stays in front.
        childList.Add(go);
        foreach (var child in go.Transform.Children) getAllChild(ref childList, child.Owner);
    }
}
