/*
 * Fills a grid from a list and passes clicks on its cells to one callback. setListData makes only
 * the cells still lacking, hands out the elements and then fits the size. createItem clones
 * ItemPrefab, runs init before any data arrives and wires the cell's click to onItemClick, which
 * calls what SetClickFun stored. Cells are reused by later fills until DestroyAllItem.
 */
namespace Client;

/// <summary>A cell of a <see cref="ModuleItemAdapter{TCell,TData}"/>.</summary>
public class ModuleBaseItemRender<TData> : Component, IPointerClick
{
    public delegate void OnItemClickDown(TData? obj, Transform transForm);

    public OnItemClickDown? onClickDown;
    [NotStored] public TData? itemData;

    [NotStored] public int index { get; set; }

    public virtual void init() { }
    public virtual void setData(TData? element) => itemData = element;
    public virtual void OnPointerClick(PointerEvent e) => onClickDown?.Invoke(itemData, Transform);
    /// <summary>
    /// Replaces the listener, so a cell has one at a time.
    /// </summary>
    public void AddClickEventListen(OnItemClickDown? listener) => onClickDown = listener;
}

/// <summary>A grid with a cell of one class for each element of its data. A window derives its own, so that templates can name it.</summary>
public abstract class ModuleItemAdapter<TCell, TData> : Component where TCell : ModuleBaseItemRender<TData>
{
    public delegate void OnClickDown(TData? item_data, Transform transForm);

    public ObjectTemplate? ItemPrefab;

    readonly List<TCell> createdItemList = [];
    GridLayout? layoutGroup;
    Vector2 rootConutSize;
    OnClickDown? clickEvent;

    public void SetClickFun(OnClickDown? callback) => clickEvent = callback;

    /// <summary>Cells beyond the data stay and are given none.</summary>
    public void setListData(IReadOnlyList<TData>? dataList)
    {
        var adapter = (RectNode)Transform;
        // The size before the first fill is the least size. It is restored before each
        // adjustHeight, which only enlarges, so a shorter list lets the grid shrink back.
        if (rootConutSize == default) rootConutSize = adapter.Size;
        var len = dataList?.Count ?? 0;
        createItem(createdItemList.Count, len);
        for (var i = 0; i < createdItemList.Count; i++)
            if (createdItemList[i].Alive()) createdItemList[i].setData(i < len ? dataList![i] : default);
        adapter.SetSize(rootConutSize);
        adjustHeight(len);
    }

    public void updateListData(TData? data, int index) => getItemIndex(index)?.setData(data);

    /// <summary>
    /// Pass the present number of cells as star: getItemIndex looks cells up by their place in
    /// createdItemList, and that must match the index given here.
    /// </summary>
    public void createItem(int star, int end)
    {
        if (ItemPrefab == null) return;
        for (var k = star; k < end; k++)
        {
            var made = ItemPrefab!.Create(Transform);
            made.Name += k;
            made.Active = true;
            var cell = made.GetOrAdd<TCell>();
            cell.index = k;
            cell.init();
            cell.AddClickEventListen(onItemClick);
            createdItemList.Add(cell);
        }
    }

    public TCell? getItemIndex(int index) => index >= 0 && index < createdItemList.Count ? createdItemList[index].OrNull() : null;
    public Transform? getTransFrom(int index) => getItemIndex(index)?.Transform;

    /// <summary>Grows to hold so many cells.</summary>
    public void adjustHeight(int len)
    {
        if ((layoutGroup ??= GetComponent<GridLayout>()) is not { } grid || Transform is not RectNode adapter) return;
        var rows = grid.RowsFor(len);
        // Without rows the size stays as it is, and the division below cannot meet a zero.
        if (rows < 1) return;
        var perRow = grid.Columns > 0 ? grid.Columns : (len + rows - 1) / rows;
        // The last gap is taken off, as gaps lie only between cells: 3 rows of height 100 with
        // spacing 10 need 3 * 110 - 10 = 320.
        var needed = new Vector2((len - 1) % perRow + 1, rows) * (grid.Cell + grid.Spacing) - grid.Spacing;
        adapter.SetSize(Vector2.Max(adapter.Size, needed));
    }

    public void DestroyAllItem()
    {
        foreach (var cell in createdItemList)
            if (cell.Alive()) Objects.Destroy(cell.Owner);
        createdItemList.Clear();
    }

    public void onItemClick(TData? obj, Transform transForm) => clickEvent?.Invoke(obj, transForm);
}
