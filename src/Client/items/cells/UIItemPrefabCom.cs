namespace Client;

/// <summary>A place for one item cell. The cell comes with the first use and waits in a small pool when the place is gone.</summary>
public sealed class UIItemPrefabCom : Component
{
    const int PoolSize = 10;

    static AssetGameObjectProxy? baseItem;
    static SceneObject? sItemPoolNode;

    public string uiPrefabPath = "Prefab/UI/UIItemBase";

    UIItemRender? itemRender;

    /// <summary>Null where the template is missing.</summary>
    [LuaVisible]
    public UIItemRender? getItemRender()
    {
        checkObjectProxy();
        return itemRender.OrNull();
    }

    /// <summary>The icon gets the size of the place.</summary>
    [LuaVisible]
    public void fitSize()
    {
        if (Transform is RectNode place) getItemRender()?.setIconSize(place.Size);
    }

    public void checkObjectProxy()
    {
        if (itemRender.Alive()) return;
        itemRender = Owner.FindBelow<UIItemRender>(true) ?? Parked() ?? Made();
        if (!itemRender.Alive()) return;
        var cell = itemRender.Owner;
        cell.Transform.SetParent(Transform, false);
        cell.Active = true;
        if (cell.Layer != Owner.Layer) cell.SetLayerBelow(Owner.Layer);
    }

    static UIItemRender? Parked() =>
        sItemPoolNode.Alive() && sItemPoolNode.Transform.ChildCount > 0 ? sItemPoolNode.Transform.Child(0).GetComponent<UIItemRender>() : null;

    // All places share the template that was loaded first.
    UIItemRender? Made()
    {
        if (baseItem == null)
        {
            baseItem = AssetGameObjectProxy.Create();
            baseItem.LoadRes(uiPrefabPath, GameAssetType.GameAsset_Prefab, needInstIfPrefabIn: false);
        }
        return (baseItem.getAssetItem() as ObjectTemplate)?.Create<UIItemRender>(Transform);
    }

    public override void OnDestroyed()
    {
        if (EventManager.getInstance().ApplicationQuitMark || !itemRender.Alive()) return;
        if (!sItemPoolNode.Alive())
        {
            sItemPoolNode = new SceneObject("GameItemPool", typeof(RectNode)) { Active = false };
            Objects.Stay(sItemPoolNode);
        }
        if (sItemPoolNode.Transform.ChildCount >= PoolSize) return;
        itemRender.Transform.SetParent(sItemPoolNode.Transform, false);
        itemRender.Clear();
        itemRender.Renew();
    }
}
