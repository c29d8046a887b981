namespace Client;

/// <summary>How an icon flies; the item cell plays it.</summary>
public enum FlayType
{
    JUST_MOVE = 1,
    JUST_SCALE,
    MOVE_SCALE,
    Drop_Item,
    JUST_BAG_MOVE,
    MOVE_SCALE1,
}

/// <summary>One item icon that is to fly across the screen.</summary>
public sealed class PropFlayItem
{
    public PropVo? propVo;
    public Vector3 srcPos;
    public Vector3 targetPos;
    public Vector3 scaleVec = Vector3.One;
    public float duration = 1;
    public int flayType;
    public UICanvasType canvas = UICanvasType.TopPopupCanvas;
    /// <summary>The start is given on the canvas, not in the world.</summary>
    public bool isUseLocalPos;
    public Ease easeType = Ease.InQuart;
    public AssetGameObjectProxy? autoPickUpEffectObjRes;
    public AssetGameObjectProxy? itemObjProxy;
    public Action<PropVo>? onFlayComplete;

    /// <summary>The flight is over: its objects go.</summary>
    public void Destroy()
    {
        onFlayComplete = null;
        autoPickUpEffectObjRes?.destroy();
        itemObjProxy?.destroy();
        autoPickUpEffectObjRes = itemObjProxy = null;
    }
}
