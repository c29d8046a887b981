namespace Client;

public enum ErefreshType { None = -1, UpRef, DownRef }

/// <summary>Pulling a list beyond its head or tail and letting it go asks for new data: "onScrollRectRefChange" with 0 or 1 once it is back.</summary>
[LuaVisible]
public sealed class ScrollRectRefresh : Component, IBeginDrag, IEndDrag
{
    public float upRefOffset = 100;
    public float downRefOffset = 100;

    ScrollView? scrollRect;
    RectNode? content;
    float contentStartPos;
    bool isDrag;
    ErefreshType erefreshType = ErefreshType.None;

    [LuaHidden]
    public override void OnCreated()
    {
        scrollRect = GetComponent<ScrollView>();
        content = scrollRect?.Content;
        contentStartPos = content?.TopEdge() ?? 0;
        scrollRect?.OnChanged.Add(OnScrolled);
    }

    public void OnBeginDrag(PointerEvent eventData)
    {
        scrollRect.OrNull()?.OnBeginDrag(eventData);
        isDrag = false;
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        scrollRect.OrNull()?.OnEndDrag(eventData);
        isDrag = true;
    }

    /// <summary>How far the content has moved when its last line is in view.</summary>
    public float getTailInitPos() => content.Alive() ? content.Height - scrollRect!.Viewport!.Height : 0;

    public bool isInHeadPos() => content.Alive() && (int)content.TopEdge() == (int)contentStartPos;
    public bool isInTailPos() => content.Alive() && content.TopEdge() <= getTailInitPos() + 0.5f;
    /// <summary>A list that fits its view has no tail to pull.</summary>
    public bool canDownRef() => getTailInitPos() >= 0;

    void OnScrolled(Vector2 position)
    {
        if (!isDrag || !content.Alive()) return;
        var y = content.TopEdge();
        if (erefreshType == ErefreshType.None)
        {
            if (y <= contentStartPos - upRefOffset) erefreshType = ErefreshType.UpRef;
            else if (canDownRef() && y >= getTailInitPos() + downRefOffset) erefreshType = ErefreshType.DownRef;
        }
        var back = erefreshType switch { ErefreshType.UpRef => isInHeadPos(), ErefreshType.DownRef => isInTailPos(), _ => false };
        if (!back) return;
        var type = (int)erefreshType;
        erefreshType = ErefreshType.None;
        isDrag = false;
        EventManager.getInstance().Send("onScrollRectRefChange", type);
    }
}
