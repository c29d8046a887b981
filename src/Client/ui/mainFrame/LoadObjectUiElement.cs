namespace Client;

/// <summary>A page of the main frame from its request to its release. Two tabs with one template share the page.</summary>
public sealed class LoadObjectUiElement(AssetGameObjectProxy proxy)
{
    public readonly AssetGameObjectProxy proxy = proxy;
    /// <summary>Wanted visibility: the page may still be loading.</summary>
    public bool isActive { get; private set; }

    UIFrameElementBase? frameElementBase;
    int[]? openParam;
    UIFrame? uiFrame;

    public void setUIElementInfo(UIFrame uiFrame, int[]? openParam) => (this.uiFrame, this.openParam) = (uiFrame, openParam);

    public SceneObject? getGameObject() => proxy.getInstObj();
    public Transform? getTransform() => proxy.getTransform();
    public UIFrameElementBase? getUIFrameElementBase() => frameElementBase ??= getGameObject()?.GetComponent<UIFrameElementBase>();

    public void SetActive(bool active)
    {
        bool wasActive = isActive;
        isActive = active;
        getGameObject()?.Active = active;
        if (getUIFrameElementBase().OrNull() is not { } page) return;
        if (active)
        {
            page.SetUIFrame(uiFrame!);
            if (page.IsFirstShow) page.Init();
            page.OnShow(openParam);
        }
        else
        {
            page.OnHide();
            if (wasActive) UIManager.getInstance().CloseSmallWindows();
        }
        EventManager.getInstance().Send(active ? UIEvent.FRAMEELEMENT_OPEN : UIEvent.FRAMEELEMENT_CLOSE, new UIFrameEventVo(page));
    }

    /// <summary>The page has arrived. Nobody has seen it yet, so that there is nothing to tell it when its tab was left meanwhile.</summary>
    public void updateActiveState()
    {
        if (isActive) SetActive(true);
        else getGameObject()?.Active = false;
    }

    /// <summary>The frame has done with it.</summary>
    public void Close()
    {
        if (getUIFrameElementBase().OrNull() is not { } page) return;
        page.OnCloseMainFrame();
        if (isActive) UIManager.getInstance().CloseSmallWindows();
        EventManager.getInstance().Send(UIEvent.FRAMEELEMENT_CLOSE, new UIFrameEventVo(page));
    }

    public void destroy() => proxy.destroy();
}
