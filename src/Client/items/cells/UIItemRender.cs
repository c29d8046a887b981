/*
 * Ties a cell to its table in the scripts and forwards the drawing to it by function name. Script
 * makes these calls and turns a failing one into null, and Ask reads a yes or no from the first
 * result. Init finds the child objects, SetData stores the data and then lets the script draw, and
 * Clear empties the cell for its next use. The fields icon, propVo and paramVo also serve the
 * clicks and the quality effect, so they have to be in place before those run.
 */
namespace Client;

/// <summary>
/// The item icon of bags, rewards and tooltips. What it draws, its script decides; this side owns quality effect, flights, breathing light
/// and clicks.
/// </summary>
[LuaVisible]
public partial class UIItemRender : UIRenderBase, IPointerClick
{
    /// <summary>A free value for the scripts.</summary>
    public static int curShowTipsObjId;

    /// <summary>
    /// Static, so that many cells failing with the same message count as one fault.
    /// </summary>
    static (string Text, float At) lastFault = ("", -1);

    LuaTableRef? _luaUIItemRender;

    [NotStored] public Transform? itemInfoGroup;
    [NotStored] public Image? icon;
    [NotStored] public ShowPropBase? showPropVo;
    [NotStored] public PropVo? propVo;
    [NotStored] public ItemRenderParam? paramVo;

    /// <summary>The table that the scripts keep for this cell.</summary>
    [NotStored]
    public LuaTableRef? luaUIItemRender
    {
        // Asked for at the first use and then kept. When the scripts give no table the field stays
        // null, and the next use asks again.
        get => _luaUIItemRender ??= GameLuaClient.callMememberFuncWithResult(UIManager.getInstance().luaUIManager, "GetUIItemRender", this) is [LuaTableRef table, ..] ? table : null;
        set => _luaUIItemRender = value;
    }

    public override void Init()
    {
        base.Init();
        // Both lookups come before the script's Init, which can then already use them.
        itemInfoGroup = Transform.Find("itemInfoGroup");
        icon = Util.Get<Image>(itemInfoGroup, "icon");
        Script("Init");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        SetItemRenderData(index, data, otherParam);
        // The script gets no arguments here, so index, data and paramVo must be stored before this
        // call.
        setItemInfo();
        setTipsShowMarkImgActive(false);
    }

    /// <summary>
    /// Stores without drawing. A null otherParam is logged and leaves the former paramVo in place;
    /// an object of another type fails on the cast.
    /// </summary>
    public void SetItemRenderData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (otherParam == null) Util.LogError("UIItemRender SetData 参数不能为Null");
        else paramVo = (ItemRenderParam)otherParam;
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        Script("UpdateData", data);
    }

    /// <summary>Empty again, for other data.</summary>
    public override void Clear()
    {
        // Listeners below the cell belong to its former use and would otherwise answer for the
        // next item.
        foreach (var listener in Owner.FindAllBelow<EventTriggerListener>(true)) Objects.Destroy(listener);
        base.Clear();
        disableShowToolTipsMark = false;
        showPropVo = null;
        baseData = null;
        DropQualityEffect();
        // By now showPropVo and baseData are null, so a script that asks for getPropID gets 0.
        Script("Clear");
        StopFlight();
        alphaTweener?.Kill();
        // Set to null as well as killed, so a later clearRespireLightEffect does not repaint the
        // cell.
        alphaTweener = null;
    }

    /// <summary>Without what its window has changed in its looks.</summary>
    internal void Renew() => Script("Renew");

    public override void OnDestroyed()
    {
        StopFlight();
        alphaTweener?.Kill();
        // Covers the onClick that a single click may have left waiting while the warehouse is
        // open.
        CancelCalls();
        // Goes through the field, because the property's getter would ask the scripts for a new
        // table if there were none.
        _luaUIItemRender?.Release();
        _luaUIItemRender = null;
    }

    public PropVo? getPropVo() => propVo;
    public ShowPropBase? getShowPropBase() => showPropVo;
    /// <summary>
    /// Reads showPropVo, not propVo; 0 means that no item is shown.
    /// </summary>
    public uint getPropID() => showPropVo?.propId ?? 0;
    public object? getBaseData() => BaseData;
    /// <summary>
    /// Gives 0 when the data is empty or is not a PropVo.
    /// </summary>
    public uint getBaseDataThisId() => (BaseData as PropVo)?.thisId ?? 0;

    [LuaHidden] public void setItemInfo() => Script("setItemInfo");
    [LuaHidden] public void setItemBaseInfo() => Script("setItemBaseInfo");
    public override void SetSelectState(bool state) => Script("SetSelectState", state);
    public bool isSelect() => Ask("isSelect");
    public void setSelectImage(string imagePath) => Script("setSelectImage", imagePath);
    [LuaHidden] public void setSelectImageActive(bool b) => Script("setSelectImageActive", b);
    [LuaHidden] public bool getSelectImageActiveState() => Ask("getSelectImageActiveState");
    public void setSpecialSelcet(bool b) => Script("setSpecialSelcet", b);
    public void setTipsShowMarkImgActive(bool b) => Script("setTipsShowMarkImgActive", b);
    public void setGridBgActive(bool b) => Script("setGridBgActive", b);
    public void setGridBgImage(string imgPath) => Script("setGridBgImage", imgPath);
    public void setGridBgVisible(bool b) => Script("setGridBgVisible", b);
    public void setGridBgRaycast(bool b) => Script("setGridBgRaycast", b);
    public void clearGridBgAlpha() => Script("clearGridBgAlpha");
    /// <summary>
    /// Takes the first result of the script; a failed call or a result of another type gives null.
    /// </summary>
    public SceneObject? getGridBgObject() => Script("getGridBgObject") is [SceneObject ground, ..] ? ground : null;
    public void setPropNumText(string numStr, string? color = null) => Script("setPropNumText", numStr, color);
    public void setNumTextSize(int size) => Script("setNumTextSize", size);
    public void setNumTextVisible(bool b) => Script("setNumTextVisible", b);
    public void setIconVisible(bool b) => Script("setIconVisible", b);
    public void setIconSize(Vector2 size) => Script("setIconSize", size);
    public void setCompareImageVisible(bool b) => Script("setCompareImageVisible", b);
    public void setGrayState(bool gray) => Script("setGrayState", gray);
    public void setScale(float scale) => Script("setScale", scale);
    public void setAddState(bool b) => Script("setAddState", b);
    [LuaHidden] public void setLockImgActive(bool b) => Script("setLockImgActive", b);
    public bool isAddBtnActive() => Ask("isAddBtnActive");

    /// <summary>
    /// Only the boolean true as first result counts. A number, an empty result, a failed call or
    /// scripts that have ended all give false.
    /// </summary>
    bool Ask(string function) => Script(function) is [true, ..];

    // A script that fails in one cell fails in all cells of the list: that is one line in the log, and the list goes on.
    object?[]? Script(string function, params object?[] arguments)
    {
        // The scripts may end before the last window.
        if (GameLuaClient.GetInstance() == null) return null;
        // The table is fetched inside the try too, so a script error while it is made is handled
        // alike. Exceptions other than LuaException go on to the caller.
        try
        {
            return GameLuaClient.callMememberFunc(luaUIItemRender, function, arguments);
        }
        catch (LuaException e)
        {
            // Logs a new message, or the same one after more than a second of quiet. The time
            // moves on with each repeat, logged or not: a fault that returns every 0.5 seconds is
            // logged only the first time, as long as no other message comes between.
            if (e.Message != lastFault.Text || GameTime.RealNow - lastFault.At > 1) EngineLog.Exception(e, $"item cell, {function}");
            lastFault = (e.Message, GameTime.RealNow);
            return null;
        }
    }
}
