/*
 * Shows the page of the current tab, loading it on first entry and keeping one holder per tab in
 * u_loadObjectUIElementList. showElement takes a kept holder, shares the instance of another tab
 * with the same template, or starts a load that ends in onFrameElementLoad. The holder remembers
 * whether its page is wanted, so a page that arrives late is shown or hidden to match. A base page
 * can lie under the tabs; it is loaded separately and hidden for tabs that ask for it.
 */
namespace Client;

// A page is loaded when its tab is entered first, and stays until another frame comes or the window closes.
public sealed partial class UIFrame
{
    readonly Dictionary<int, LoadObjectUiElement> u_loadObjectUIElementList = [];
    RectNode? u_content;
    AssetGameObjectProxy? elementBaseUIResProxy;
    /// <summary>The page that lies under all tabs.</summary>
    UIFrameElementBase? elementBase;

    void showElement()
    {
        if (ElementAt(curIndex) is not { } element) return;
        setCurrencyGroupState(element);
        SetCanvasBgInfo(element, element.bgColor.Length == 0 ? Color.White : UIMiscUtils.HexToColor(element.bgColor));
        SetActive(elementBase.OrNull()?.Owner, !element.hideBaseFrame);
        if (!u_loadObjectUIElementList.TryGetValue(curIndex, out var page))
        {
            var path = PathOf(element.prefabName);
            // Shares only an instance that has already arrived; the new holder has its own
            // visibility but the same proxy.
            if (u_loadObjectUIElementList.Values.FirstOrDefault(p => p.getGameObject() != null && p.proxy.resPathIn == path) is { } same)
                u_loadObjectUIElementList[curIndex] = new(same.proxy);
            else loadUIElementRes(element);
            // The load files its holder under tabID, so it is found here only if tabID equals
            // curIndex.
            u_loadObjectUIElementList.TryGetValue(curIndex, out page);
        }
        // Before the page shows: it may close the frame, which lets these words fly again.
        ExpFloatWordMgr.getInstance().disEnable = true;
        // Comes before SetActive, which hands the frame and the parameters on to the page.
        page?.setUIElementInfo(this, _openParam);
        // For a page still loading this only notes the wish, and updateActiveState fulfils it on
        // arrival. If the load came back inside the call, the page was hidden there and appears
        // now.
        page?.SetActive(true);
        SetActive(Part("titleGroup/closeBtn"), !element.hideCloseBtn);
        SetActive(rightBgImage?.Owner, !element.hideCloseBtn);
        ShowTitlePicture(element);
    }

    void hideElement()
    {
        // The page being left no longer holds up the close button.
        needDelayClose = false;
        if (u_loadObjectUIElementList.TryGetValue(curIndex, out var page)) page.SetActive(false);
    }

    void loadUIElementRes(UIFrameElementVo element)
    {
        var proxy = AssetGameObjectProxy.Create();
        // The callback receives only the proxy, so the record travels on it.
        proxy.addOnParam = element;
        // Kept before the load: it may come back inside the call.
        u_loadObjectUIElementList[element.tabID] = new(proxy);
        proxy.LoadRes(PathOf(element.prefabName), GameAssetType.GameAsset_Prefab, onFrameElementLoad);
    }

    void onFrameElementLoad(AssetGameObjectProxy proxy)
    {
        if (proxy.getInstObj() is not { } page || proxy.addOnParam is not UIFrameElementVo element) return;
        Place(page, u_content ?? Transform);
        // The controller must be attached before updateActiveState looks for it, or the page would
        // miss Init and OnShow.
        AddPage(page, element.useLuaScript, element.className, element.prefabName);
        if (u_loadObjectUIElementList.TryGetValue(element.tabID, out var holder)) holder.updateActiveState();
    }

    static void Place(SceneObject page, Transform parent)
    {
        page.Transform.SetParent(parent, false);
        page.Transform.LocalScale = Vector3.One;
        if (page.Layer != parent.Owner.Layer) page.SetLayerBelow(parent.Owner.Layer);
    }

    /// <summary>Null for a class that there isn't: the page then shows as its template is.</summary>
    UIFrameElementBase? AddPage(SceneObject page, bool isScript, string className, string name)
    {
        var controller = isScript ? page.AddComponent<UIFrameElementBase>() : page.AddComponent(className) as UIFrameElementBase;
        if (controller == null) return null;
        controller.uiName = name;
        if (isScript && controller.loadScript(className) is { } script) script["frame"] = this;
        return controller;
    }

    void addBaseFrame(UIFrameBaseVo record)
    {
        elementBaseUIResProxy = AssetGameObjectProxy.Create();
        // Uses the result of the call directly, without a callback; on failure elementBase stays
        // null and the tabs work without it.
        if (elementBaseUIResProxy.LoadRes(PathOf(record.prefabName), GameAssetType.GameAsset_Prefab) is not SceneObject page)
        {
            ZjDebug.DebugLog("找不到主框架UIFrameBase资源 " + record.prefabName);
            return;
        }
        Place(page, Transform);
        page.Transform.SiblingIndex = record.frameIndx;
        if (page.Transform is RectNode node) node.AnchoredPosition = default;
        elementBase = AddPage(page, record.useLuaScript, record.className, record.prefabName);
        if (record.useLuaScript) elementBase?.OnShow(this);
    }
}
