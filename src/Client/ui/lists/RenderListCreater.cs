/*
 * Maps each index to a cell in createdRenderList and reuses that cell on later fills. The fill
 * methods go through addListRender, which makes a missing cell, activates it, connects its click
 * and sets its data; adjustHeight follows. A click reaches OnCellClick, which records the
 * selection and then calls clickEvent with the cell's index and data. Surplus cells are hidden and
 * kept until one of the destroy methods removes them.
 */
namespace Client;

/// <summary>
/// Fills a grid with cells cloned from a template, one for each index, which keeps its cell for good. Grows with them. For long lists
/// there is <see cref="ScrollList"/>.
/// </summary>
[LuaVisible]
public sealed class RenderListCreater : Component
{
    public delegate void OnClickDown(int index, object? data);

    public ObjectTemplate? RenderPrefab;

    readonly Dictionary<int, SceneObject> createdRenderList = [];
    /// <summary>
    /// Read it through CurrSelectRender, which gives null once the cell has been destroyed.
    /// </summary>
    SceneObject? _curSelRender;
    GridLayout? layoutGroup;
    bool needMutex = true;
    OnClickDown? clickEvent;
    UIRenderBase.OnItemClickDown? cellClick;

    /// <summary>A script that listens to its own list would keep both for ever.</summary>
    public override void OnDestroyed() => clickEvent = null;

    public SceneObject? CurrSelectRender => _curSelRender.OrNull();

    /// <summary>
    /// With false, a click leaves the former cell selected, so several can be selected at once.
    /// setSelectRender deselects the former one either way.
    /// </summary>
    public void setMutex(bool b) => needMutex = b;
    public void SetClickFun(OnClickDown? callback) => clickEvent = callback;
    public OnClickDown? GetClickFun() => clickEvent;

    [LuaHidden]
    public void addListRender(object? data, int index, object? otherParam)
    {
        // A destroyed cell counts as missing, and its entry is overwritten by the new clone.
        if (GetRenderByIndex(index) is not { } cell)
        {
            if (RenderPrefab == null) return;
            cell = RenderPrefab!.Create(Transform);
            cell.Transform.LocalPosition = default;
            createdRenderList[index] = cell;
            // Set only when a cell is made, and before SetData below receives otherParam.
            if (otherParam is ItemRenderParam param) param.iconEffectLayer = Layers.NameOf(Owner.Layer);
        }
        cell.Active = true;
        if (cell.GetComponent<UIRenderBase>() is not { } render) return;
        render.AddClickEventListen(cellClick ??= OnCellClick);
        render.SetData(index, data, otherParam);
    }

    /// <summary>Makes the cells while the window opens.</summary>
    public void PreCreateRenderList(int count, object? otherParam)
    {
        if (count <= 0) return;
        // Existing cells at these indexes are given null as well, so call this before the real
        // data is filled in.
        for (var i = 0; i < count; i++) addListRender(null, i, otherParam);
        adjustHeight();
    }

    public void CreateRenderList(List<PropVo>? list, object? otherParam, int maxCount) => Fill(list, otherParam, maxCount);
    public void CreateRenderList(List<object?>? list, object? otherParam) => Fill(list, otherParam, -1);

    /// <summary>
    /// A null list changes nothing, while an empty one hides the cells. A negative maxCount means
    /// no limit: 8 entries with maxCount 5 fill indexes 0 to 4 and hide the cells from 5 on.
    /// </summary>
    void Fill<T>(List<T>? list, object? otherParam, int maxCount)
    {
        if (list == null) return;
        var wanted = maxCount < 0 ? list.Count : Math.Min(list.Count, maxCount);
        for (var i = 0; i < wanted; i++) addListRender(list[i], i, otherParam);
        foreach (var (index, cell) in createdRenderList)
            if (index >= wanted && cell.Alive()) cell.Active = false;
        adjustHeight();
    }

    /// <summary>An empty array changes nothing.</summary>
    public void CreateRenderList(object?[]? array, object? otherParam, bool excessHide)
    {
        if (array is not { Length: > 0 }) return;
        for (var i = 0; i < array.Length; i++) addListRender(array[i], i, otherParam);
        // Goes by place among the children, not by the index in createdRenderList. Without
        // excessHide, cells past the array keep their state and data.
        for (var i = Transform.ChildCount - 1; excessHide && i >= array.Length; i--) Transform.Child(i).Owner.Active = false;
        adjustHeight();
    }

    public void CreateOrUpdateRender(object? data, int index, object? otherParam)
    {
        addListRender(data, index, otherParam);
        adjustHeight();
    }

    /// <summary>
    /// Does nothing where the index has no cell; CreateOrUpdateRender makes one.
    /// </summary>
    public void UpdateRenderData(int index, object? data) => GetRenderCompent(index)?.UpdateData(data);

    public SceneObject? GetRenderByIndex(int index) => createdRenderList.GetValueOrDefault(index).OrNull();
    public UIRenderBase? GetRenderCompent(int index) => GetRenderByIndex(index)?.GetComponent<UIRenderBase>();
    public object? GetRenderCompentData(int idx) => GetRenderCompent(idx)?.BaseData;
    /// <summary>Hidden cells count too.</summary>
    public int GetCreateRenderLength() => createdRenderList.Count;

    /// <summary>
    /// Selects from code without calling clickEvent. An index without a cell leaves the old
    /// selection. The old cell is deselected first, so choosing the same one again ends with it
    /// selected.
    /// </summary>
    public void setSelectRender(int index)
    {
        if (GetRenderCompent(index) is not { } render) return;
        SelectedCell?.SetSelectState(false);
        _curSelRender = render.Owner;
        render.SetSelectState(true);
    }

    public void clearSelectRender()
    {
        SelectedCell?.SetSelectState(false);
        _curSelRender = null;
    }

    UIRenderBase? SelectedCell => CurrSelectRender?.GetComponent<UIRenderBase>();

    void OnCellClick(SceneObject cell)
    {
        if (!cell.Alive() || cell.GetComponent<UIRenderBase>() is not { } clicked) return;
        // A second click on the selected cell leaves its state alone. The clicked cell's own
        // SetSelectState is not called here.
        if (needMutex && SelectedCell is { } selected && selected.ItemIndex != clicked.ItemIndex) selected.SetSelectState(false);
        // Recorded before the callback runs, so a listener that reads CurrSelectRender gets the
        // clicked cell.
        _curSelRender = cell;
        clickEvent?.Invoke(clicked.ItemIndex, clicked.BaseData);
    }

    public void setRenderActive(int index, bool state) => GetRenderByIndex(index)?.Active = state;

    public void HideAllRender()
    {
        foreach (var cell in createdRenderList.Values)
            if (cell.Alive()) cell.Active = false;
    }

    public void ClearRenderByIndex(int index) => GetRenderCompent(index)?.Clear();

    public void ClearAllRenderData()
    {
        foreach (var index in createdRenderList.Keys) ClearRenderByIndex(index);
    }

    public void DestroyRenderByIndex(int index)
    {
        if (GetRenderByIndex(index) is not { } cell) return;
        // Clear needs the entry and the living cell, so it comes before both are removed. A later
        // fill of this index clones a new cell.
        ClearRenderByIndex(index);
        Objects.Destroy(cell);
        createdRenderList.Remove(index);
        adjustHeight();
    }

    public void DestroyAllRender()
    {
        foreach (var cell in createdRenderList.Values) Objects.Destroy(cell);
        createdRenderList.Clear();
    }

    // It never shrinks.
    void adjustHeight()
    {
        if (Transform is not RectNode list || (layoutGroup ??= GetComponent<GridLayout>()) is not { } grid) return;
        // Hidden cells count too. With 3 rows, cells 100 high and gaps of 10, the height is 100 *
        // 3 + 10 * 2 = 320.
        var rows = grid.RowsFor(createdRenderList.Count);
        var height = grid.Cell.Y * rows + grid.Spacing.Y * (rows - 1);
        if (height > list.Height) list.Height = height;
    }
}
