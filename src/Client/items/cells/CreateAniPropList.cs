/*
 * Fills a row of item cells and reveals them over several frames. The public entry points end in
 * Build, which turns the records into PropVos, reuses or creates a child cell for each and hides
 * the rest. With animation on, OnFrame then uncovers one cell at a time through PopIn until
 * addCount reaches the end of the list; otherwise all cells show at once. Set the public options
 * before the list, because Build reads most of them while it fills the cells.
 */
namespace Client;

/// <summary>One cell of a <see cref="CreateAniPropList"/>; all its parts stand below "render".</summary>
public sealed class CreateAniProp(Transform cell)
{
    public readonly Transform? baseRoot = cell.Find("render");
    public readonly SceneObject? effect = cell.Find("render/3000065").OrNull()?.Owner;
    public readonly UIItemRender? uiitemRender = Util.Get<UIItemPrefabCom>(cell, "render/UIItemBase")?.getItemRender();
    public readonly Text? itemNameText = Util.Get<Text>(cell, "render/nameText");
    public readonly Image? mark = Util.Get<Image>(cell, "render/mark");
    public readonly SceneObject? markEffect = cell.Find("render/mark/3000020").OrNull()?.Owner;
}

/// <summary>A row of rewards that pop in one after another, each with glow and sound. "CreatePropListComplete" tells when all are there.</summary>
[LuaVisible]
public sealed class CreateAniPropList : Component
{
    const int LandingSound = 13;
    const uint NeverBound = 10002;

    /// <summary>The least time between two cells.</summary>
    public float curTime = 0.1f;
    /// <summary>Before the first cell of the first list.</summary>
    public float readyTime = 0.1f;
    /// <summary>How long a cell shrinks to its size.</summary>
    public float intervalTime = 0.1f;
    public Vector2 ItemlocalScale = new(3);
    public bool needShowName = true;
    public bool needShowColorName = true;
    public bool needShowMark;
    /// <summary>Only so many cells glow; 0 is all.</summary>
    public int showEffNum;
    /// <summary>Off shows all at once.</summary>
    public bool needPlayAni = true;
    public bool needSetData = true;

    /// <summary>
    /// Shares its indices with uiItemRenderList: entry i here holds the parts that show item i
    /// there. Add fills both together.
    /// </summary>
    readonly Dictionary<int, CreateAniProp> renderItemDic = [];
    readonly List<PropVo> uiItemRenderList = [];
    ObjectTemplate? itemRender;
    AssetGameObjectProxy? itemRenderProxy;
    ItemRenderParam? param;
    float createTime;
    int addCount;
    bool isCreate;

    [NotStored]
    public ObjectTemplate? _itemRender
    {
        get
        {
            // The proxy also marks that loading was tried, so a failed load isn't repeated on each
            // access. A template set from outside before the first access prevents the load.
            if (itemRender != null || itemRenderProxy != null) return itemRender.OrNull();
            itemRenderProxy = AssetGameObjectProxy.Create();
            itemRender = itemRenderProxy.LoadRes("Prefab/UI/aniItemRender", GameAssetType.GameAsset_Prefab, needInstIfPrefabIn: false) as ObjectTemplate;
            return itemRender.OrNull();
        }
        set => itemRender = value;
    }

    public void createPropRenderList(List<PropVo>? dataList, object? param)
    {
        // Without a parameter the call does nothing, and the earlier list stays.
        if (param == null) return;
        this.param = (ItemRenderParam)param;
        Build(dataList);
    }

    public void createRenderList(object?[]? dataList, object? param)
    {
        if (param == null) return;
        this.param = (ItemRenderParam)param;
        Build(dataList);
    }

    /// <summary>The default look, cut to the rectangle of <paramref name="obj"/>.</summary>
    public void setParam(SceneObject obj) => param = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.PopupCanvas, true, obj, false);

    public void setPropList(object?[]? dataList) => Build(dataList);

    void Build(IReadOnlyList<object?>? dataList)
    {
        addCount = 0;
        renderItemDic.Clear();
        uiItemRenderList.Clear();
        // Stops a reveal still under way, also when the new list is null.
        isCreate = false;
        if (dataList == null) return;
        // What is no item leaves no gap: nothing would come behind it.
        foreach (var record in dataList)
            if (Item(record) is { } item) Add(item, uiItemRenderList.Count);
        // Children from a longer list are kept for reuse: with 5 children and 3 items, children 3
        // and 4 are hidden.
        for (var i = uiItemRenderList.Count; i < Transform.ChildCount; i++) Transform.Child(i).Owner.Active = false;
        createTime = GameTime.Now;
        isCreate = needPlayAni;
        // The event goes out before Build returns, so listeners must be registered before the list
        // is set.
        if (!needPlayAni) Complete();
    }

    static void Complete() => EventManager.getInstance().Send("CreatePropListComplete");

    static PropVo? Item(object? record)
    {
        // A PropVo is used as it is, so later changes reach the caller's object. A ShowPropBase is
        // copied into a new PropVo, and anything else gives null and is left out.
        if (record is PropVo item) return item;
        if (record is not ShowPropBase shown) return null;
        var copy = new PropVo { propId = shown.propId, isBind = shown.isBind, exprate = shown.exprate };
        copy.setNum(shown._num);
        return copy;
    }

    void Add(PropVo item, int index)
    {
        // Without a template no cell can be made, and the item is then not listed either, which
        // keeps the indices of both collections equal.
        var cell = index < Transform.ChildCount ? Transform.Child(index) : _itemRender?.Create(Transform).Transform;
        if (cell == null) return;
        cell.Owner.Active = true;
        var parts = renderItemDic[index] = new(cell);
        uiItemRenderList.Add(item);
        UIMiscUtils.setParticleEffectClipRect(parts.effect, param?.clipRect);
        UIMiscUtils.setParticleEffectClipRect(parts.markEffect, param?.clipRect);
        // While animating, the content waits hidden until PopIn. The glow inside it is switched on
        // already, so it appears together with the content.
        parts.baseRoot.OrNull()?.Owner.Active = !needPlayAni;
        parts.effect.OrNull()?.Active = needPlayAni;
        // Clears the mark on the record itself, before SetData draws the cell from it.
        if (item.propId == NeverBound) item.isBind = 0;
        ShowMark(parts, item.propId);
        if (needSetData && parts.uiitemRender.Alive()) parts.uiitemRender.SetData(index, item, param);
        if (!needShowName || !parts.itemNameText.Alive() || GameTblManager.getInstance().getPropBaseVo(item.propId) is not { } definition) return;
        parts.itemNameText.Value = needShowColorName ? definition.getNameWithQualityColor(false, "", "") : definition.name;
    }

    void ShowMark(CreateAniProp parts, uint propId)
    {
        if (!parts.mark.Alive()) return;
        // The dash belongs to the prefix, so item 12 doesn't match an entry for 1203. For item
        // 1203 the entry "1203-2" leads to the picture mark2.png.
        var prefix = $"{propId}-";
        var entry = needShowMark ? Array.Find(DataManager.getInstance().xunbaoItemInfoList ?? [], e => e.StartsWith(prefix, StringComparison.Ordinal)) : null;
        if (entry != null) UIResManager.getInstance().changeImgSourceSprite(parts.mark, $"UITexture/ui_findTreasure/mark{entry[prefix.Length..]}.png", false);
        parts.mark.Owner.Active = entry != null;
    }

    [LuaHidden]
    public override void OnFrame()
    {
        // The waiting time runs down only while a list is being revealed, since the first
        // condition cuts the second off.
        if (!isCreate || (readyTime -= GameTime.Delta) > 0) return;
        // Keeps the wait from being applied again, so later lists start without it unless
        // readyTime is set anew.
        readyTime = -1;
        // createTime was set in Build, so this gap and the initial wait run side by side: with 0.1
        // each, the first cell comes after about 0.1, not 0.2.
        if (GameTime.Now - createTime <= curTime) return;
        createTime = GameTime.Now;
        if (renderItemDic.GetValueOrDefault(addCount) is { } parts) PopIn(parts);
        // An empty list ends here on its first pass and sends the event too. For the last cell the
        // event is sent as its shrinking starts, not when it ends.
        if (++addCount < uiItemRenderList.Count) return;
        isCreate = false;
        Complete();
    }

    void PopIn(CreateAniProp parts)
    {
        if (!parts.baseRoot.Alive()) return;
        parts.baseRoot.Owner.Active = true;
        // addCount is still the index of this cell, as it is raised after PopIn. With showEffNum
        // 3, cells 0 to 2 keep their glow.
        if (showEffNum > 0 && addCount >= showEffNum) parts.effect.OrNull()?.Active = false;
        // Starts enlarged, at three times the size by default, and shrinks to normal; the sound
        // plays when the tween is done.
        parts.baseRoot.LocalScale = new(ItemlocalScale, 0);
        Tweens.Scale(parts.baseRoot, Vector3.One, intervalTime).OnComplete(() => doEffect(parts.baseRoot));
    }

    public void doEffect(Transform? effectParent) => UIMiscUtils.PlaySound(LandingSound);

    public void setItemRenderGray(uint propId, bool isGray)
    {
        foreach (var (index, parts) in renderItemDic)
        {
            // The same item can fill several cells, so the search goes on after a match.
            if (uiItemRenderList[index].propId != propId) continue;
            parts.uiitemRender.OrNull()?.setGrayState(isGray);
            if (parts.itemNameText.Alive() && GameTblManager.getInstance().getPropBaseVo(propId) is { } definition) parts.itemNameText.Value = definition.name;
        }
    }

    public UIItemRender? getItemRender(int index) => renderItemDic.GetValueOrDefault(index)?.uiitemRender.OrNull();

    public float getWidth()
    {
        var row = (RectNode)Transform;
        if (GetComponent<RowLayout>() is not { } layout) return row.Width;
        // One gap fewer than children: three children of width 80 with spacing 10 give 20 + 240 =
        // 260. Without a RowLayout the row's own width is returned above.
        var width = layout.Spacing * (row.ChildCount - 1);
        foreach (var child in row.Children) width += ((RectNode)child).Width;
        return width;
    }

    /// <summary>Puts higher quality first.</summary>
    public int sortItemList(object? a, object? b) => Quality(a) is { } one && Quality(b) is { } other ? other.CompareTo(one) : 0;

    /// <summary>
    /// Null for a record of another type or without a table row; sortItemList then treats the pair
    /// as equal.
    /// </summary>
    static int? Quality(object? record) => record is ShowPropBase item ? GameTblManager.getInstance().getPropBaseVo(item.propId)?.qualityLv : null;

    /// <summary>
    /// Releases the proxy if this list made one; a template set from outside has none.
    /// </summary>
    [LuaHidden] public override void OnDestroyed() => itemRenderProxy?.destroy();
}
