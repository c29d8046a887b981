namespace Client;

/// <summary>How a row stands when it has so many items.</summary>
[Serializable]
public sealed class ItemListLayoutParam
{
    public float starX;
    public float spacing = 10;
}

/// <summary>A row of up to five children, "item0" to "item4", spread by how many of them show.</summary>
public sealed class ItemListLayout : Component
{
    const int ITEM_MAX = 5;

    /// <summary>The first entry is for one item, the next for two, and so on.</summary>
    public List<ItemListLayoutParam> ItemListLayoutParamList = [];

    readonly List<RectNode> transFormList = [];

    [NotStored] public int curNum { get; private set; }

    public void init()
    {
        transFormList.Clear();
        while (transFormList.Count < ITEM_MAX && Transform.Find("item" + transFormList.Count) is RectNode item) transFormList.Add(item);
    }

    public void hide()
    {
        foreach (var item in transFormList) item.Owner.Active = false;
    }

    public void setData(int num)
    {
        hide();
        if (num < 1 || transFormList.Count == 0 || ItemListLayoutParamList.Count == 0) return;
        curNum = num;
        var param = ItemListLayoutParamList[Math.Min(num, Math.Min(ITEM_MAX, ItemListLayoutParamList.Count)) - 1];
        var width = transFormList[0].Width;
        for (var i = 0; i < Math.Min(num, transFormList.Count); i++)
        {
            var item = transFormList[i];
            item.Owner.Active = true;
            item.LocalPosition = new(param.starX + param.spacing * i + width * (i + 1), item.LocalPosition.Y, 0);
        }
    }
}
