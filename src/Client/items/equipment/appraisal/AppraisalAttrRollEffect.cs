namespace Client;

/// <summary>Attribute lines that roll like the drums of a slot machine until it is known which one has been drawn.</summary>
[LuaVisible]
public sealed class AppraisalAttrRollEffect : Component
{
    public delegate void OnRollEndEvent();

    const float Slow = 1, Fast = 10, Endless = 9999;

    public ObjectTemplate? RollItem;
    /// <summary>Units in a fixed step.</summary>
    [NotStored] public float Speed;
    public int RollItemHeight = 40;
    /// <summary>Seconds from the result to the end.</summary>
    public float RollTotalTime = 1;

    readonly List<AttributeRollItem> rollItemList = [];
    OnRollEndEvent? rollEndEvent;
    int targetIndex, inUse;
    bool isRolling;
    float endTime;

    /// <summary>It is about to stop.</summary>
    public bool IsAborning { get; private set; }

    /// <summary>Each entry is a name and a value, joined by "-".</summary>
    public void SetRollItemList(List<string>? rollList, OnRollEndEvent? completeEvent)
    {
        if (rollList == null || RollItem == null) return;
        Owner.Active = true;
        for (int i = 0; i < rollList.Count; i++)
        {
            if (i == rollItemList.Count) rollItemList.Add(new(RollItem.Create(Transform), i));
            rollItemList[i].SetData(rollList[i]);
            rollItemList[i].SetItemPosition(i * RollItemHeight);
        }
        // Lines of a longer list were never on offer here.
        for (int i = 0; i < rollItemList.Count; i++) rollItemList[i].BaseRoot.Owner.Active = i < rollList.Count;
        (inUse, rollEndEvent, isRolling, IsAborning, Speed, endTime) = (rollList.Count, completeEvent, true, false, Slow, GameTime.Now + Endless);
    }

    [LuaHidden]
    public override void OnFixedStep()
    {
        if (!isRolling) return;
        foreach (var line in rollItemList.Take(inUse))
        {
            line.SetRollPosition(-Speed);
            if (line.BaseRoot.AnchoredPosition.Y <= -RollItemHeight) line.SetRollPosition(inUse * RollItemHeight);
        }
        if (GameTime.Now < endTime) return;
        StopRoll();
        rollEndEvent?.Invoke();
    }

    public void SetRollIndex(int endIndex)
    {
        if (!isRolling || IsAborning) return;
        (targetIndex, IsAborning, Speed, endTime) = (endIndex, true, Fast, GameTime.Now + RollTotalTime);
    }

    /// <summary>The drawn line stands above the lower edge, the others around it in their order.</summary>
    public void StopRoll()
    {
        if (!isRolling) return;
        isRolling = IsAborning = false;
        for (int i = 0; i < inUse; i++) rollItemList[i].SetItemPosition((i - targetIndex + 1) * RollItemHeight);
        targetIndex = 0;
    }

    public void HideRollItem()
    {
        isRolling = IsAborning = false;
        Owner.Active = false;
    }
}

/// <summary>One line of it.</summary>
public sealed class AttributeRollItem(SceneObject line, int index)
{
    readonly Text? attrTypeName = line.Part<Text>("attrName/Text");
    readonly Text? attrValue = line.Part<Text>("attrVal/Text");

    public RectNode BaseRoot { get; } = (RectNode)line.Transform;
    public int ItemIndex => index;

    public void SetData(string data)
    {
        var parts = data.Split('-');
        attrTypeName.OrNull()?.Value = parts[0];
        attrValue.OrNull()?.Value = parts.Length > 1 ? parts[1] : "";
    }

    public void SetItemPosition(float y) => BaseRoot.AnchoredPosition = BaseRoot.AnchoredPosition with { Y = y };
    public void SetRollPosition(float dy) => SetItemPosition(BaseRoot.AnchoredPosition.Y + dy);
}
