/*
 * Loads quality effects by name, keeps one shared template for each name and gives a cell its own
 * instance under the icon. getQualityEffectObj uses a template that has arrived, joins those
 * waiting for one, or starts the load; each way leads to onQualityEffectCreate. That method
 * compares the name with curQualityEffectName, so the name has to be set before the template is
 * handed over. The instance then gets its layer, its visibility, its clipping and its sorting
 * order.
 */
namespace Client;

// The glow of the item's quality, a particle effect on its icon.
public partial class UIItemRender
{
    static readonly UIClipRect notClipped = new(0, 0, 1, 1);

    /// <summary>Each effect is loaded once, however many cells ask; its template stays.</summary>
    static readonly Dictionary<string, QualityEffectLoadInfo> qualityEffectRecDict = [];

    sealed class QualityEffectLoadInfo
    {
        public readonly AssetGameObjectProxy proxy = AssetGameObjectProxy.Create();
        public AssetGameObjectProxy.OnAssetGameObjectProxyCreate? proxyCreateCall;
        /// <summary>
        /// True once the load has called back, even if it brought no asset; until then callers
        /// queue in proxyCreateCall.
        /// </summary>
        public bool arrived;
    }

    /// <summary>This cell's own instance.</summary>
    [NotStored] public SceneObject? qualityEffectObject;
    /// <summary>The script's choice.</summary>
    [NotStored] public string curQualityEffectName = "";
    /// <summary>
    /// Remembers a wish to hide or show that comes before the instance exists.
    /// </summary>
    bool qualityEffectActive = true;

    public void getQualityEffectObj(string effectName)
    {
        if (string.IsNullOrEmpty(effectName)) return;
        if (qualityEffectRecDict.TryGetValue(effectName, out var load))
        {
            if (load.arrived) onQualityEffectCreate(effectName, load.proxy);
            else load.proxyCreateCall += proxy => onQualityEffectCreate(effectName, proxy);
            return;
        }
        // Entered before LoadRes starts, so a second cell that asks meanwhile joins this load
        // instead of starting another.
        qualityEffectRecDict[effectName] = load = new();
        load.proxyCreateCall = proxy => onQualityEffectCreate(effectName, proxy);
        load.proxy.addOnParam = effectName;
        load.proxy.LoadRes($"ProjectArt/UIeffect/Prefabs/{effectName}", GameAssetType.GameAsset_Prefab, proxy =>
        {
            load.arrived = true;
            // The next cell that wants it tries again.
            if (proxy.getAssetItem() == null) qualityEffectRecDict.Remove(effectName);
            var waiting = load.proxyCreateCall;
            load.proxyCreateCall = null;
            waiting?.Invoke(proxy);
        }, needInstIfPrefabIn: false);
    }

    // The cell may be gone by now, or show another item.
    void onQualityEffectCreate(string effectName, AssetGameObjectProxy proxy)
    {
        // An effect asked for under one name is dropped when the cell has since changed to
        // another, or to none through DropQualityEffect.
        if (Gone || !icon.Alive() || curQualityEffectName != effectName || proxy.getAssetItem() is not ObjectTemplate template) return;
        // Everything below the icon goes, so nothing but the effect may live there.
        foreach (var old in icon.Transform.Children) Objects.Destroy(old.Owner);
        qualityEffectObject = template.Create(icon.Transform);
        qualityEffectObject.Name = effectName;
        qualityEffectObject.Transform.LocalPosition = default;
        setItemEffectLayer(qualityEffectObject);
        qualityEffectObject.Active = qualityEffectActive;
        refreshQualityEffect();
    }

    void DropQualityEffect()
    {
        Objects.Destroy(qualityEffectObject);
        qualityEffectObject = null;
        curQualityEffectName = "";
        qualityEffectActive = true;
    }

    /// <summary>
    /// A known canvas type in paramVo wins over the hierarchy; otherwise the search goes upward
    /// from the given object.
    /// </summary>
    Canvas? CanvasOf(SceneObject part) => paramVo is { CanvasType: not (int)UICanvasType.UnKnow and var type }
        ? UIManager.getInstance().GetParentCanvas(type) : part.FindAbove<Canvas>();

    public void setItemEffectLayer(SceneObject? effObj)
    {
        if (!effObj.Alive()) return;
        if (CanvasOf(Owner) is { } canvas && canvas.Owner.Layer != effObj.Layer) effObj.SetLayerBelow(canvas.Owner.Layer);
        // Comes last, so the effect's root ends on the UI layer whatever layer the canvas has.
        effObj.Layer = EngineConfig.uiLayerId;
    }

    /// <summary>Clips the effect and puts it just above its canvas.</summary>
    public void refreshQualityEffect()
    {
        if (!qualityEffectObject.Alive()) return;
        UIMiscUtils.setParticleEffectClipRect(qualityEffectObject, paramVo?.clipRect ?? notClipped);
        // A canvas order of 100 and an addition of 5 give 106; without paramVo it is 101.
        var order = getCanvasSortingOrder() + (paramVo?.addQualityEffSortOrder ?? 0) + 1;
        foreach (var renderer in qualityEffectObject.FindAllBelow<Renderer>(true)) renderer.SortingOrder = order;
    }

    /// <summary>
    /// A canvas above the cell with an order of its own decides first, then the one from CanvasOf;
    /// where there is none the order is 0.
    /// </summary>
    public int getCanvasSortingOrder() =>
        Owner.FindAbove<Canvas>() is { OwnOrder: true } window ? window.SortingOrder : CanvasOf(qualityEffectObject.OrNull() ?? Owner)?.SortingOrder ?? 0;

    public void setQualityEffVisible(bool b)
    {
        if (qualityEffectObject.Alive()) qualityEffectObject.Active = b;
        qualityEffectActive = b;
    }

    public void recoverQualityEffVisible()
    {
        if (qualityEffectObject.Alive() && paramVo is { isShowQuityEffect: true } && curQualityEffectName.Length > 0) setQualityEffVisible(true);
    }
}
