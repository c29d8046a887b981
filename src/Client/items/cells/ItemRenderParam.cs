namespace Client;

/// <summary>How a list wants its item cells drawn. One record serves all cells of a list; most fields are for the cell's script.</summary>
[LuaVisible]
public sealed class ItemRenderParam
{
    public bool CanShowTips;
    public bool IsLock;
    public bool NeedScale;
    public string? GridImageName;
    public bool CanOperate;
    /// <summary>Cuts the cell's particles; null doesn't.</summary>
    public UIClipRect? clipRect;
    public bool isShowQuityEffect;
    public bool addState;
    public bool isBand = true;
    public bool isShowCompare;
    public string? iconEffectLayer;
    public int addQualityEffSortOrder;
    public object? exteralData;
    public bool isWatchPropvo;
    public bool isJipinShow;
    public int setDownId;
    /// <summary>A click is answered at once, never held back for a double click.</summary>
    public bool respondClick;
    /// <summary>What the item's details stand beside; null is the pointer.</summary>
    public RectNode? Offer;

    /// <summary>−1 is the nearest canvas above the cell.</summary>
    public int CanvasType { get; private set; } = (int)UICanvasType.UnKnow;

    public ItemRenderParam() { }

    public ItemRenderParam(int canvasType, bool canShowTips, bool needScale, string? gridImagName, UIClipRect? myRect,
        bool showQuityEffect, bool addstate, bool isband, bool isshowCompare) =>
        initParam(canvasType, canShowTips, needScale, gridImagName, myRect, showQuityEffect, addstate, isband, isshowCompare);

    public void initParam(int canvasType, bool canShowTips, bool needScale, string? gridImagName, UIClipRect? myRect,
        bool showQuityEffect, bool addstate, bool isband, bool isshowCompare)
    {
        (CanvasType, CanShowTips, NeedScale, GridImageName, clipRect) = (canvasType, canShowTips, needScale, gridImagName, myRect);
        (isShowQuityEffect, addState, isBand, isShowCompare, CanOperate) = (showQuityEffect, addstate, isband, isshowCompare, false);
    }

    public void setUICanvasType(int canvasType) => CanvasType = canvasType;

    /// <summary>Particles are cut to the rectangle of <paramref name="gameObject"/>.</summary>
    public static ItemRenderParam CreateDefealtItemRenderParam(int canvasType, bool canShowTips, SceneObject? gameObject = null, bool isBand = true) =>
        new(canvasType, canShowTips, false, "gridBg", gameObject.Alive() ? UIMiscUtils.getUIClipRect(gameObject, (UICanvasType)canvasType) : null,
            true, false, isBand, false);

    public static ItemRenderParam CreateDefealtItemRenderParam(UIBehaviour? controller, bool canShowTips, SceneObject? gameObject = null, bool isBand = true) =>
        CreateDefealtItemRenderParam(controller.Alive() && controller.bindInfo.type >= 1 ? controller.bindInfo.type : (int)UICanvasType.FrameCanvas,
            canShowTips, gameObject, isBand);
}
