/*
 * Fades a model by swapping its renderers' materials for transparent copies and tweening the alpha
 * of those copies. fadeOut stores the old materials and starts the tween; fadeIn runs it back, and
 * its completion restores the old materials and destroys the copies. The stored dictionary doubles
 * as the faded flag: while it is null, setAlpha and fadeIn do nothing.
 */
namespace Client;

/// <summary>Makes a model see-through and solid again. While it is faded its renderers wear transparent copies.</summary>
public sealed class AlphaFadeHelper
{
    static Material? transparentMat;
    static AssetGameObjectProxy? matProxy;

    readonly List<Material> matInstList = [];
    SceneObject? gameObject;
    Dictionary<Renderer, Material?[]>? oldMaterials;

    public void attachObject(SceneObject obj) => gameObject = obj;

    /// <summary>To full transparency, whatever the end value says; null while it is faded already.</summary>
    public Tween? fadeOut(float endValue, float timeInSecs)
    {
        if (oldMaterials != null || !gameObject.Alive()) return null;
        checkTransMat();
        // Leaves before the flag is set, so a failed load keeps the model solid and a later call
        // can try again.
        if (transparentMat == null) return null;
        oldMaterials = [];
        GameObjectUtil.getAllMeshMaterials(oldMaterials, gameObject);
        foreach (var (renderer, materials) in oldMaterials) renderer.Materials = [.. materials.Select(old => getTransmatInst(old))];
        return fade(1, 0, timeInSecs);
    }

    public Tween? fadeIn(float timeInSecs) => oldMaterials == null ? null : fade(0, 1, timeInSecs).OnComplete(onFadeInComplete);

    Tween fade(float from, float to, float seconds)
    {
        var alpha = from;
        return Tweens.Value(() => alpha, value => setAlpha(alpha = value), to, seconds, gameObject);
    }

    public void setAlpha(float alpha)
    {
        if (oldMaterials == null) return;
        foreach (var material in matInstList) material.Color = material.Color with { A = alpha };
    }

    /// <summary>
    /// Renderers destroyed during the fade are skipped. The others get their old materials back
    /// before the copies are destroyed, so none is left wearing a destroyed material.
    /// </summary>
    public void onFadeInComplete()
    {
        if (oldMaterials == null) return;
        foreach (var (renderer, materials) in oldMaterials)
            if (renderer != null) renderer.Materials = materials;
        clearAllTransmat();
        oldMaterials = null;
    }

    /// <summary>
    /// The base material is static and loaded once for every helper; each model only wears copies
    /// of it, so their alphas stay separate.
    /// </summary>
    public static void checkTransMat()
    {
        if (transparentMat != null) return;
        matProxy ??= AssetGameObjectProxy.Create();
        transparentMat = matProxy.LoadRes("Materials/transmat", GameAssetType.GameAsset_Materials) as Material;
    }

    Material getTransmatInst(Material? old)
    {
        // What is transparent already goes on as it looks.
        var copy = old is { Shader.Queue: >= Shader.Transparent - 100 } ? new Material(old) : new Material(transparentMat!) { MainTexture = old.OrNull()?.MainTexture };
        matInstList.Add(copy);
        return copy;
    }

    void clearAllTransmat()
    {
        foreach (var material in matInstList) Objects.Destroy(material);
        matInstList.Clear();
    }
}
